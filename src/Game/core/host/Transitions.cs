/// <summary>Effects over the whole picture: fades, curtains, zooms. Two can run at a time.</summary>
public partial class gameSystem
{
    /// <summary>Begins an effect of 2 × <paramref name="time"/> frames.</summary>
    public void efe_set(GameLib app, int flg, int time, int spd, int bg, int key_wait, bool isEfeDrawTopLayer = false, bool isScr = false) { }

    /// <summary>Once a frame. True while an effect runs.</summary>
    public bool disp_efe_ctrl(GameLib app) => default;

    public void efe_draw(GameLib app) { }
}
