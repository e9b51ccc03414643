/// <summary>Dashes in place of numbers, and how many icons a condition takes.</summary>
public partial class gameSystem
{
    public void minus_draw_img(
        GameLib app, int x, int y, int count, int mode, int step, int color) { } // later: draws dashes, from right to left
    public void minus_draw_imgF(GameLib app, float x, float y, int count, int mode, int step, int color) { } // later: the same
    public void draw_minus_middle(GameLib app, int x, int y, int count, int step, int color)
        => minus_draw_img(app, x, y, count, 1, step, color);
    public void minus_draw_str(GameLib app, int x, int y, int count, int mode, int type, int step) { } // later: the same as text

    /// <summary>Icons for what a fighter suffers and enjoys: 0 parameters changed, 1 suffering, 2 resistance and boons, 3 others.</summary>
    public int st_icon_draw_num_get(GameLib app, int stat, int mode, int index) => 0; // later: counts them
}
