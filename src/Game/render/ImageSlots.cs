using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Valtena.Engine;

/// <summary>What the texture of a slot came from: bytes, which are destroyed with it, or the resources.</summary>
file static class PictureSource
{
    public const sbyte Bytes = 0, Resources = 1;
}

/// <summary>The slots that game code keeps its pictures in, and the patterns cut from them.</summary>
public partial class gameSystem
{
    /// <summary>
    /// Loads picture "name_num" of the resources into a slot, and its patterns from a first number on. Pattern tables have
    /// four entries a pattern: x, y, width, height.
    /// </summary>
    public void image_ptn_set_name_png(GameLib app, string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal, int pngx2)
    {
        java_image_ptn_set_file_png(app, PictureName(name, num), imgIdx, ptnTbl, ptnIdx, pal, 0, pngx2);
        app.img_type_tbl[imgIdx] = 1;
    }

    public void image_ptn_set_png(GameLib app, string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal, int png2x)
        => image_ptn_set_name_png(app, name, imgIdx, ptnTbl, ptnIdx, num, pal, png2x);

    public void image_ptn_set2(GameLib app, string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal, int png2x)
        => image_ptn_set_name_png(app, name, imgIdx, ptnTbl, ptnIdx, num, pal, png2x);

    /// <summary>The same from a data file.</summary>
    public void image_ptn_set_name(GameLib app, string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal)
    {
        java_image_ptn_set_file(app, PictureName(name, num), imgIdx, ptnTbl, ptnIdx, pal, 0);
        app.img_type_tbl[imgIdx] = 1;
    }

    static string PictureName(string name, int num) => $"{name}_{num.ZeroFill(3)}";

    /// <param name="cen_flg">Not 0: six entries a pattern, the last two a centre that nobody needs.</param>
    public void java_image_ptn_set_file_png(GameLib app, string file, int imgIdx, short[]? ptnTbl, int ptnIdx, int pal, int cen_flg, int png2x)
    {
        Iimage_free(imgIdx);
        var texture = -1;
        if (!japan && file.StartsWith("set", StringComparison.Ordinal))
            texture = makeTexture_png(imgIdx, "e" + file, 1, png2x);
        if (texture == -1)
            texture = makeTexture_png(imgIdx, file, 1, png2x);
        FillSlot(app, imgIdx, texture, PictureSource.Resources, ptnTbl, ptnIdx, cen_flg);
    }

    public void java_image_ptn_set_file(GameLib app, string file, int imgIdx, short[]? ptnTbl, int ptnIdx, int pal, int cen_flg)
    {
        Iimage_free(imgIdx);
        FillSlot(app, imgIdx, makeTexture(imgIdx, file, 1), PictureSource.Bytes, ptnTbl, ptnIdx, cen_flg);
    }

    void FillSlot(GameLib app, int slot, int texture, sbyte source, short[]? patterns, int first, int cen_flg)
    {
        shared_data.all_img[slot] = texture;
        img_load_type[slot] = source;
        if (texture != -1 && patterns != null && first is >= 0 and < GameLib.PatternCount)
            CopyPatterns(app, slot, patterns, first, cen_flg != 0 ? 6 : 4);
    }

    static void CopyPatterns(GameLib app, int slot, short[] patterns, int first, int entries)
    {
        var count = patterns.Length / entries;
        if (first + count > GameLib.PatternCount)
        {
            Log.Once($"Picture slot {slot} has {count} patterns from {first} on, more than there is room for");
            count = GameLib.PatternCount - first;
        }
        for (var i = 0; i < count; i++)
        {
            app.all_idx[first + i] = (short)slot;
            patterns.AsSpan(i * entries, 4).CopyTo(app.all_ptn.AsSpan((first + i) * 4));
        }
    }

    // Pictures without patterns

    public int image_set_png(GameLib app, string name, int imgIdx, int png2x)
    {
        java_image_ptn_set_file_png(app, name, imgIdx, null, -1, 0, 0, png2x);
        return MarkPicture(app, imgIdx);
    }

    public int image_set(GameLib app, sbyte[] buf, int imgIdx, int size)
    {
        java_image_set(buf, imgIdx, size);
        return MarkPicture(app, imgIdx);
    }

    int MarkPicture(GameLib app, int slot)
    {
        if (shared_data.all_img[slot] != -1)
            app.img_type_tbl[slot] = 1;
        return shared_data.all_img[slot];
    }

    /// <summary>Makes the picture of a slot from the first bytes of a buffer.</summary>
    public int java_image_set(sbyte[] buf, int imgIdx, int size)
    {
        Iimage_free(imgIdx);
        return shared_data.all_img[imgIdx] = makeTexture(imgIdx, MemoryMarshal.AsBytes(buf.AsSpan(0, size)).ToArray(), 1);
    }

    public void Iimage_free(int num)
    {
        var texture = shared_data.all_img[num];
        if (texture == -1)
            return;
        if (img_load_type[num] == PictureSource.Resources)
            deleteTexture2(texture);
        else
            deleteTexture(texture);
        (shared_data.all_img[num], img_load_type[num]) = (-1, PictureSource.Bytes);
        AskToUnload();
    }

    /// <summary>Moves the picture of slot <paramref name="imgIdx2"/> into slot <paramref name="imgIdx"/>.</summary>
    public void image_copy(GameLib app, int imgIdx, int imgIdx2)
    {
        var texture = shared_data.all_img[imgIdx2];
        if (texture == -1 || imgIdx == imgIdx2)
            return;
        app.img_type_tbl[imgIdx] = app.img_type_tbl[imgIdx2];
        img_load_type[imgIdx] = img_load_type[imgIdx2];
        shared_data.all_img[imgIdx] = SetTexture(imgIdx, tex_tbl[texture]);
        SetTexture(texture, null);
        (shared_data.all_img[imgIdx2], img_load_type[imgIdx2]) = (-1, PictureSource.Bytes);
    }

    /// <summary>Height when the flag is not 0, else width.</summary>
    public int get_image_size(GameLib app, int imgIdx, int get_size_flg)
        => get_size_flg != 0 ? tex_getHeight(shared_data.all_img[imgIdx]) : tex_getWidth(shared_data.all_img[imgIdx]);

    /// <summary>The sheet of people of single places, for maps without one of their own.</summary>
    const int SharedPeople = 46;

    /// <summary>The pictures of the people on the map.</summary>
    public void map_chr_img_set(GameLib app)
    {
        LoadSheet(app, "set", ImageSlot.Party, null, SheetStart.None, 2);
        LoadSheet(app, "set1", ImageSlot.People, null, SheetStart.None, 21);
        LoadSheet(app, "set1", ImageSlot.SinglePeople, null, SheetStart.None, SharedPeople);
        LoadSheet(app, "set1", ImageSlot.Robot, null, SheetStart.None, 47);
        app.load_npc_img_no = -1;
    }

    // Numbers in buffers, low byte first

    public static short get_s_data_buff(sbyte[] buff, int pos) => BinaryPrimitives.ReadInt16LittleEndian(BytesAt(buff, pos));

    public static void set_s_data_buff(int data, sbyte[] buff, int pos) => BinaryPrimitives.WriteInt16LittleEndian(BytesAt(buff, pos), (short)data);

    public static int get_i_data_buff(sbyte[] buff, int pos) => BinaryPrimitives.ReadInt32LittleEndian(BytesAt(buff, pos));

    public static void set_i_data_buff(int data, sbyte[] buff, int pos) => BinaryPrimitives.WriteInt32LittleEndian(BytesAt(buff, pos), data);

    static Span<byte> BytesAt(sbyte[] buff, int pos) => MemoryMarshal.AsBytes(buff.AsSpan(pos));
}
