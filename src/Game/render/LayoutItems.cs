/// <summary>A place that means: in the middle.</summary>
static class LayoutPlace
{
    public const int Middle = -99999;
}

/// <summary>Pictures and texts of a layout. Each stands against a reference item, or in the middle of the last one that is a key.</summary>
public partial class gameSystem
{
    /// <param name="rect">Takes the place of an item that is a key.</param>
    /// <param name="act">Bit 0: keys can be touched.</param>
    public void drawLayoutPtn(GameLib app, LayoutItem li, LayoutItem lir, RectInt rect, int act, int sca, int alp, int rgb, int ofsx, int ofsy)
    {
        int zoomx = sca * lir.scax * li.scax / 10000, zoomy = sca * lir.scay * li.scay / 10000;
        int width = zoomx * get_ptn_width(app, li.ptn) / 100, height = zoomy * get_ptn_height(app, li.ptn) / 100;
        var x = PlaceOf(li.x, lir.x, zoomx, width, rect.x, rect.width);
        var y = PlaceOf(li.y, lir.y, zoomy, height, rect.y, rect.height);
        draw_ptn_sub2(app, li.ptn, ofsx + x, ofsy + y, zoomx, zoomy, 0, alp * lir.alp * li.alp / 10000, rgb * lir.rgb * li.rgb / 10000);
        if (li.key == 0)
            return;
        (rect.x, rect.y, rect.width, rect.height) = (x, y, width, height);
        if ((act & 1) != 0)
            sys_key_req(li.key, x, y, width, height);
    }

    static int PlaceOf(int own, int reference, int zoom, int length, int around, int aroundLength)
        => own != LayoutPlace.Middle ? reference + zoom * own / 100
            : aroundLength > 0 ? around + (aroundLength - length) / 2
            : reference - length / 2;

    /// <param name="col">White or -1: the item's own colour.</param>
    /// <param name="cols">Colour of the shadow; 0: the item's own, as with <paramref name="dtype"/>.</param>
    public void drawLayoutStr(GameLib app, LayoutItem li, LayoutItem lir, RectInt rect, int sca, int col, int cols, int dtype, int ofs)
    {
        int scale = sca * lir.scax / 100, previous = font_size;
        setFont(0, li.fsize * scale / 100);
        var x = li.x == LayoutPlace.Middle ? rect.x + rect.width / 2 : lir.x + scale * li.x / 100;
        var y = li.y == LayoutPlace.Middle ? rect.y + (rect.height - font_size) / 2 : lir.y + li.y * (sca * lir.scay / 100) / 100;
        __setColor(app, col == Rgb.White || col == -1 ? li.col : col);
        setShadowColor(app, cols != 0 ? cols : li.cols, 255);
        drawString_sub(app, li.str, ofs + x, ofs + y, dtype != 0 ? dtype : li.dtype);
        setFont(0, previous);
    }

    /// <summary>A label in one of two colours, beside the middle or, with an offset, kept to the edge of a wide screen.</summary>
    public void drawStringLabel(GameLib app, string text, int x, int y, int col, int ofs)
    {
        __setColor(app, strLabelColTbl[col]);
        _drawStringWidth(text, x + ofs, y);
        __setColor(app, Rgb.White);
    }

    /// <summary>The picture that thanks the player, as wide as a gliding one is now.</summary>
    public void drawThanksDialog(GameLib app, ImgCtrl ctrl)
        => drawLayoutPtn(app, new(0, LayoutPlace.Middle, LayoutPlace.Middle, 100, 100, 100, 100, 0), layoutItemThanksDialog[0], new RectInt(), 0, ctrl.sca.x, 100, 100, 0, 0);
}
