using RoREZ.Utility;
using Valtena.Engine;

/// <summary>
/// The panel with the buttons lies over the map. For the mouse it stays in the lower corner, where few ways lead, and is always seen; fingers have
/// their own big button there, so that for them it lies at the middle of the edge.
/// </summary>
public partial class gameSystem
{
    const int PanelSlide = 8;

    /// <summary>How far it has left the screen to make room for the leader, 0 to <see cref="PanelSlide"/>.</summary>
    int panelSlide;

    bool IsPanelSliding => panelSlide != 0;

    /// <summary>How far the panel is from the middle of the edge.</summary>
    public (int X, int Y) PanelAside
    {
        get
        {
            const int OffScreen = 200, ToCorner = 200;
            var slide = panelSlide == 0 ? 0 : (int)Common.ExponentValueGet(OffScreen, panelSlide, PanelSlide);
            if (IsBetweenHalves)
                return (VirtualScreen.MiddleX - FieldPanel.Width / 2 - FieldPanel.Left - screen_ofx, ToCorner + slide);
            var isCornerTaken = IsPadShown(gameLibWork) || select_btn_typ_get(gameLibWork) != 0;
            return (slide, isCornerTaken ? 0 : ToCorner);
        }
    }

    /// <summary>Where two are led, each in his half of the picture, the panel takes a little of either, and no corner of one.</summary>
    bool IsBetweenHalves => gameLibWork.scr_hensu[Hensu.ViewLast] != 0 && !GKey.GKEY.fingersInUse;

    /// <summary>Once a frame. An open panel stays where it is.</summary>
    void KeepPanelOffLeader(GameLib app)
    {
        if (app.menu_open_flg || app.menu_open_anime != 0)
            panelSlide = 0;
        else
            panelSlide = Math.Clamp(panelSlide + (IsLeaderBelowPanel(app) ? 1 : -1), 0, PanelSlide);
    }

    /// <summary>He stands below the panel or is about to.</summary>
    bool IsLeaderBelowPanel(GameLib app)
    {
        const int Near = 3 * GameLib.CellSize, Head = 30, Hair = 20;
        if (IsBetweenHalves)
            return IsBelowMiddlePanel(app, 0) || IsBelowMiddlePanel(app, 1);
        int x = app.gchr_x[app.plyIdx] - app.scr_x, y = app.gchr_y[app.plyIdx] - app.scr_y, top = screen_ofy + FieldPanel.Top + PanelAside.Y;
        return x + GameLib.CellSize > screen_ofx + FieldPanel.Left - Near && y + GameLib.CellSize > top && y - Head < top + FieldPanel.Height - Hair;
    }

    bool IsBelowMiddlePanel(GameLib app, int view)
    {
        const int Cell = GameLib.CellSize, Wide = FieldPanel.Width / 2 + Cell / 2;
        int who = app.scr_hensu[Hensu.ViewCharacters + view], middle = app.gchr_x[who] - app.v2_scr_x[view] + app.v2_scr_ofs_x[view] + Cell / 2;
        return Math.Abs(middle - screen_width / 2) < Wide + Cell / 2 && app.gchr_y[who] - app.v2_scr_y[view] + Cell > screen_height - FieldPanel.Height - Cell / 2;
    }

    /// <summary>The mouse always finds the buttons; for fingers, which lead the leader at the same place, they fade while he walks.</summary>
    static bool AreButtonsSteady => Runtime.Current.Input.IsMouseLeading;
}
