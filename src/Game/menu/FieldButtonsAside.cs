using RoREZ.Utility;
using Valtena.Engine;

/// <summary>The panel with the buttons at the right edge lies over the map, and there may be a way out below it. It makes room for the leader.</summary>
public partial class gameSystem
{
    const int PanelSlide = 8;

    /// <summary>The panel lies lower than usual.</summary>
    bool isPanelBelow;

    /// <summary>How far it has left the screen on its way from one place to the other, 0 to <see cref="PanelSlide"/>.</summary>
    int panelSlide;

    bool IsPanelSliding => panelSlide != 0;

    /// <summary>
    /// Frames for which the panel stays away from the mouse: while the party walks by clicks, and a little longer, since the next click
    /// there means the ground, too. Who stands still sees it again.
    /// </summary>
    int panelAwayFromMouse;

    /// <summary>How far the panel is from its usual place.</summary>
    public (int X, int Y) PanelAside
    {
        get
        {
            const int OffScreen = 200, Lower = 200;
            return (panelSlide == 0 ? 0 : (int)Common.ExponentValueGet(OffScreen, panelSlide, PanelSlide), isPanelBelow ? Lower : 0);
        }
    }

    /// <summary>Once a frame. An open panel stays where it is.</summary>
    void KeepPanelOffLeader(GameLib app)
    {
        if (app.menu_open_flg || app.menu_open_anime != 0)
        {
            panelSlide = 0;
            return;
        }
        const int AfterWalk = 120;
        panelAwayFromMouse = !Runtime.Current.Input.IsMouseLeading || !IsMouseOnPanel() ? 0 : IsLedByTap(app) ? AfterWalk : Math.Max(panelAwayFromMouse - 1, 0);
        if (panelAwayFromMouse > 0)
        {
            panelSlide = Math.Min(panelSlide + 1, PanelSlide);
            return;
        }
        // Before it comes back it looks for a free place. While it is seen, only the leader makes it move.
        var isInTheWay = IsLeaderBelowPanel(app) || (AreButtonsFadedAway(app) ? HidesSomebody(app) : isPanelBelow);
        // The lower place is that of the big button for fingers: there the panel waits outside until he is gone.
        var mayReturn = isPanelBelow == isInTheWay && !(isInTheWay && IsPadShown(app));
        panelSlide = Math.Clamp(panelSlide + (mayReturn ? -1 : 1), 0, PanelSlide);
        if (panelSlide == PanelSlide)
            isPanelBelow = isInTheWay;
    }

    static bool IsLedByTap(GameLib app) => MoveModeNow(app) < MoveMode.Stick && (HasTapTarget(app) || app.ply_move_wait > 0);

    bool IsMouseOnPanel()
    {
        const int Margin = 30;
        var (x, y) = PlaceOnScreen(Runtime.Current.Input.MousePlace);
        return Contains(
            x - (int)draw_ofx, y - (int)draw_ofy, screen_ofx + FieldPanel.Left - Margin, screen_ofy + FieldPanel.Top + PanelAside.Y - Margin,
            FieldPanel.Width + 3 * Margin, FieldPanel.Height + 2 * Margin);
    }

    /// <summary>Somebody to talk to, a thing to look at or a door is below the panel's usual place, and nothing of that kind below its other one.</summary>
    bool HidesSomebody(GameLib app)
    {
        const int Lower = 200;
        return IsAnythingBelow(FieldPanel.Top) && !IsAnythingBelow(FieldPanel.Top + Lower);

        bool IsAnythingBelow(int top)
        {
            int left = app.scr_x + screen_ofx + FieldPanel.Left, y = app.scr_y + screen_ofy + top;
            for (var i = 2; i < app.eveChrCnt; i++)
                if (app.gchr_spc_type[i] is 1 or 2 && app.gchr_move_type[i] == 0 && IsMet(app, i)
                    && Covers(app.gchr_x[i], app.gchr_y[i], app.gchr_atr_size_x[i], app.gchr_atr_size_y[i]))
                    return true;
            for (var i = 0; i < app.worp_chr_cnt; i++)
                if (app.worp_flg[i] != 0 && Covers(app.worp_x[i], app.worp_y[i], app.worp_atr_size_x[i], app.worp_atr_size_y[i]))
                    return true;
            return false;

            bool Covers(int x, int at, int width, int height)
                => x + width > left && x < left + FieldPanel.Width && at + height > y && at < y + FieldPanel.Height;
        }
    }

    /// <summary>He stands below the panel's usual place or is about to.</summary>
    bool IsLeaderBelowPanel(GameLib app)
    {
        const int Bottom = FieldPanel.Top + FieldPanel.Height, Near = 3 * GameLib.CellSize, Head = 30, Hair = 20;
        int x = app.gchr_x[app.plyIdx] - app.scr_x, y = app.gchr_y[app.plyIdx] - app.scr_y;
        return x + GameLib.CellSize > screen_ofx + FieldPanel.Left - Near && y + GameLib.CellSize > screen_ofy + FieldPanel.Top && y - Head < screen_ofy + Bottom - Hair;
    }
}
