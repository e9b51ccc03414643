using Valtena.Engine;

file static class TextureNo
{
    public const int FirstOfSystem = 71, LastFree = 197;
}

/// <summary>
/// The textures that drawing code knows by number: 0 to 70 pictures of the image slots, from 71 the on-screen controls,
/// 100 to 120 those of 3D models.
/// </summary>
public partial class gameSystem
{
    /// <summary>Width in units; 0 when it is not loaded.</summary>
    public int tex_getWidth(int no) => IsTextureLoaded(no) ? tex_width[no] : 0;

    public int tex_getHeight(int no) => IsTextureLoaded(no) ? tex_height[no] : 0;

    public int Iget_image_width(int no) => tex_getWidth(no);

    public int Iget_image_height(int no) => tex_getHeight(no);

    bool IsTextureLoaded(int no) => (uint)no < TextureSlots && isTexLoadSuccess[no];

    /// <summary>Puts a texture under a number, or nothing. Answers the number, or -1 for nothing.</summary>
    public int SetTexture(int no, Texture? texture)
    {
        tex_tbl[no] = texture;
        isTexLoadSuccess[no] = texture != null;
        cobj_tex_del_flg[no] = false;
        image_size_set(no);
        return texture == null ? -1 : no;
    }

    public void image_size_set(int imgIdx)
    {
        if (isTexLoadSuccess[imgIdx] && tex_tbl[imgIdx] is { } texture)
            (tex_width[imgIdx], tex_height[imgIdx]) = ((int)MathF.Round(texture.Width / texture.Scale), (int)MathF.Round(texture.Height / texture.Scale));
    }

    /// <summary>Makes a texture from the bytes of a PNG or JPEG file.</summary>
    /// <param name="type">0: pixels keep hard edges.</param>
    public int makeTexture(int no, byte[] buff, int type)
    {
        deleteTexture(no);
        var texture = PictureFile.Decode(buff, $"texture {no}");
        if (texture != null)
            texture.Filter = type == 0 ? Filter.Sharp : Filter.Smooth;
        return SetTexture(no, texture);
    }

    /// <summary>The same from a data file.</summary>
    public int makeTexture(int no, string name, int type)
    {
        var buffer = sysFile.fread_buff(name, out var length, japan, 0);
        return makeTexture(no, buffer[..length], type);
    }

    /// <summary>Takes a picture of the resources.</summary>
    public int makeTexture_png(int no, string name, int type, int png2x_enable)
    {
        deleteTexture2(no);
        var texture = Runtime.Current.Resources.LoadTexture(name);
        if (GSYS.IsLoadingScene(gameLibWork) || gameLibWork.gamPha == Pha.BattleReturn)
            texture?.Prepare(whole: false);
        return SetTexture(no, texture);
    }

    /// <summary>Destroys a texture made from bytes.</summary>
    public void deleteTexture(int no)
    {
        if (!IsTextureLoaded(no))
            return;
        tex_tbl[no]?.Dispose();
        SetTexture(no, null);
    }

    /// <summary>Lets go of a texture of the resources.</summary>
    public void deleteTexture2(int no)
    {
        if (!IsTextureLoaded(no))
            return;
        SetTexture(no, null);
        keep_read_tex_name[no] = "";
        AskToUnload();
    }

    /// <summary>The host lets go of the texture at the start of its next step.</summary>
    public void deleteTexRec(int no)
    {
        if (IsTextureLoaded(no))
            cobj_tex_del_flg[no] = true;
    }

    public void keep_read_tex_name_reset() => Array.Fill(keep_read_tex_name, "");

    // On-screen controls

    /// <summary>Loads one under its own texture number.</summary>
    public void image_set_tbl(int idx)
        => shared_data.sys_tex_font[idx] = SystemPictureName(idx) is { } name ? makeTexture_png(TextureNo.FirstOfSystem + idx, name, 1, 0) : -1;

    public void app_image_load()
    {
        for (var idx = 0; idx <= 10; idx++)
            image_set_tbl(idx);
    }

    string? SystemPictureName(int idx)
    {
        var names = japan ? texture_tbl : e_texture_tbl;
        return (uint)idx < names.Length ? names[idx] : null;
    }

    /// <summary>Loads one under the first free number; -1 when there is none.</summary>
    public int FontReq(int idx)
    {
        for (var no = TextureNo.FirstOfSystem; no <= TextureNo.LastFree; no++)
            if (!isTexLoadSuccess[no])
                return SystemPictureName(idx) is { } name ? makeTexture_png(no, name, 1, 0) : -1;
        return -1;
    }

    public void FontFree(int no) => deleteTexture2(no);

    public int get_sys_image_size(int idx, int size_flg) => image_file_size[2 * idx + (size_flg == 1 ? 1 : 0)];
}
