using Valtena.Engine;

/// <summary>Portraits that are put together pixel by pixel.</summary>
public partial class gameSystem
{
    const int PortraitSize = 1024;

    /// <summary>The portrait that is being put together; none before the first piece.</summary>
    public Texture? m_ColBufBup;

    /// <summary>Keeps the expression of one of three places.</summary>
    public void SetTypeBustupBase(int idx, int chr, int face, int mouth, int tere)
    {
        if ((uint)idx < (uint)m_TypeBustupBase.Length)
            m_TypeBustupBase[idx].Set(chr, face, mouth, tere);
    }

    /// <summary>Makes patterns known for the picture of a slot, from a number on. With <paramref name="cen_flg"/> their rows have two more values.</summary>
    public void SetPtnTbl(GameLib app, int imgIdx, short[] ptnTbl, int ptnIdx, int cen_flg)
    {
        if (shared_data.all_img[imgIdx] != -1 && ptnIdx is >= 0 and < GameLib.PatternCount)
            CopyPatterns(app, imgIdx, ptnTbl, ptnIdx, cen_flg != 0 ? 6 : 4);
    }

    /// <summary>Copies a part of a picture into the portrait; what would lie outside of it is left out.</summary>
    public void WriteBustupBase(GameLib app, Texture bupImg, int wx, int wy, int ww, int wh, int sx, int sy, int sw, int sh)
    {
        const int BytesOfPixel = 4;
        var portrait = m_ColBufBup ??= new Texture(PortraitSize, PortraitSize, name: "portrait");
        int left = Math.Max(0, Math.Max(-wx, -sx)), top = Math.Max(0, Math.Max(-wy, -sy));
        var width = Math.Min(ww, Math.Min(portrait.Width - wx, bupImg.Width - sx)) - left;
        var bottom = Math.Min(wh, Math.Min(portrait.Height - wy, bupImg.Height - sy));
        if (width < 1 || top >= bottom)
            return;
        for (var row = top; row < bottom; row++)
            Row(bupImg, sx + left, sy + row).CopyTo(Row(portrait, wx + left, wy + row));
        portrait.MarkChanged(wy + top, wy + bottom);

        Span<byte> Row(Texture picture, int x, int y) => picture.Pixels.AsSpan((y * picture.Width + x) * BytesOfPixel, width * BytesOfPixel);
    }
}
