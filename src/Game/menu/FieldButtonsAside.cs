using RoREZ.Utility;
using Valtena.Engine;

/// <summary>
/// The panel with the buttons lies over the map. For the mouse it stays in the lower corner, where few ways lead, and is always seen; fingers have
/// their own big button there, so that for them it lies at the middle of the edge. So it is aboard a ship, where a button comes and goes.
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
            var isCornerTaken = IsPadShown(gameLibWork) || select_btn_typ_get(gameLibWork) != 0 || gameLibWork.scr_flg[Flg.Vehicle] != Vehicle.OnFoot;
            return (slide, isCornerTaken ? 0 : ToCorner);
        }
    }

    /// <summary>Two are led, each in his half of the picture.</summary>
    bool AreHalvesClicked => gameLibWork.scr_hensu[Hensu.ViewLast] != 0 && !Runtime.Current.Input.IsFingerLeading;

    /// <summary>Once a frame. An open panel stays where it is.</summary>
    void KeepPanelOffLeader(GameLib app)
    {
        if (app.menu_open_flg || app.menu_open_anime != 0)
            panelSlide = 0;
        else
            panelSlide = Math.Clamp(panelSlide + (IsLeaderBelowPanel(app) ? 1 : -1), 0, PanelSlide);
    }

    /// <summary>
    /// He stands below the panel or, for the mouse, is about to: fingers see it only while he rests, and have no other way to the menu.
    /// With two halves that is whoever has the right one.
    /// </summary>
    bool IsLeaderBelowPanel(GameLib app)
    {
        const int Head = 30, Hair = 20, Right = 1;
        var near = AreButtonsSteady ? 3 * GameLib.CellSize : 0;
        var (who, left, upper) = AreHalvesClicked
            ? (app.scr_hensu[Hensu.ViewCharacters + Right], app.v2_scr_x[Right] - app.v2_scr_ofs_x[Right], app.v2_scr_y[Right] - app.v2_scr_ofs_y[Right])
            : (app.plyIdx, app.scr_x, app.scr_y);
        int x = app.gchr_x[who] - left, y = app.gchr_y[who] - upper, top = screen_ofy + FieldPanel.Top + PanelAside.Y;
        return x + GameLib.CellSize > screen_ofx + FieldPanel.Left - near && y + GameLib.CellSize > top && y - Head < top + FieldPanel.Height - Hair;
    }

    /// <summary>The mouse always finds the buttons; for fingers, which lead the leader at the same place, they fade while he walks.</summary>
    static bool AreButtonsSteady => Runtime.Current.Input.IsMouseLeading;
}
