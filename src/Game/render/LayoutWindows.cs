/// <summary>Windows of a layout, and which key it has.</summary>
public partial class gameSystem
{
    /// <param name="rect">Takes the place of a window that is a key.</param>
    /// <param name="act">The window can be touched.</param>
    /// <param name="sel">Not 0: it is one of several to choose from, and lit while it can be touched.</param>
    public void drawLayoutWin(GameLib app, LayoutItem li, LayoutItem lir, ref RectInt rect, bool act = true, int sca = 100, int alp = 100, int rgb = 100, int sel = 0)
    {
        int width = sca * lir.scax * li.scax / 10000, height = sca * lir.scay * li.scay / 10000;
        var x = PlaceOfWindow(li.x, lir.x, width, rect.x, rect.width);
        var y = PlaceOfWindow(li.y, lir.y, height, rect.y, rect.height);
        var (mode, ground, brightness) = sel == 0
            ? (li.ptn, li.col, rgb * lir.rgb * li.rgb / 10000)
            : (act ? li.ptn | WindowStyle.Lit : li.ptn & ~WindowStyle.Lit, li.cols, act ? 100 : 50);
        window_draw(app, x, y, width, height, mode, ground, brightness, 100);
        if (li.key == 0)
            return;
        rect = new RectInt(x, y, width, height);
        if (act)
            sys_key_req(li.key, x, y, width, height, 1, 2, true);
    }

    static int PlaceOfWindow(int own, int reference, int length, int around, int aroundLength)
        => own == LayoutPlace.Middle ? PlaceOf(own, reference, 100, length, around, aroundLength) : own + reference;

    /// <summary>The key of the first picture or window that has one; 0 for none.</summary>
    public static int getKeyLayoutItem(LayoutItem[] layout)
        => Array.Find(layout, static item => item.IsPictureOrWindow && item.key != 0)?.key ?? 0;
}
