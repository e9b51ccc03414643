using RoREZ;

/// <summary>
/// A page stands for a moment before it can be turned: while people still walk under it, and where nobody may hurry. Whoever presses
/// meanwhile has read it, and it turns as soon as it can.
/// </summary>
public partial class gameSystem
{
    /// <summary>Someone has pressed although the page could not be turned yet.</summary>
    bool isPageTurnAsked;

    /// <summary>Where nobody may hurry: a glance, and for who presses during it as long as one reads a short line.</summary>
    void BeginLook(GameLib app)
    {
        const int ShortLine = 90;
        isPageTurnAsked = false;
        if (app.scr_flg[Flg.NoSkip] != 0)
            app.msgSendWait = ShortLine;
    }

    void StepLook(GameLib app)
    {
        const int AfterGlance = 50;
        if (app.msgSendWait > 0)
            app.msgSendWait--;
        if (app.msgSendWait <= AfterGlance && !isPageTurnAsked && app.scr_flg[Flg.NoSkip] != 0)
            app.msgSendWait = 0;
    }

    /// <summary>The first press shows the whole text, the next one asks for the next page. True for the first one: it has done what it was for.</summary>
    bool TakesEarlyPress(GameLib app)
    {
        if (!IsTextStanding(app) || MayTurnPage(app) || IsCoveredByEffect(app) || !(IsConfirmed(app) || (app.joyTrg & Keys.Back) != 0))
            return false;
        isPageTurnAsked = app.scr_msg_put_cnt >= app.scr_msg_cnt_max;
        if (!isPageTurnAsked)
            (app.scr_msg_put_cnt, app.joy_wait) = (app.scr_msg_cnt_max, 3);
        return !isPageTurnAsked;
    }

    /// <summary>While a scene pauses nothing lies below a click: it opens nothing, and the next one is not the second half of it.</summary>
    static bool IsClickBetweenPages(GameLib app, int key)
        => key < 0 && (app.scr_msg_wait != MsgWait.Nothing || app.scr_msg_idx != -1) && !app.battle_flg && app.dialogFlg == 0 && !Bridge.Instance.IsActive;

    bool IsTurnDue(GameLib app) => isPageTurnAsked && AsksForNextPage(app);

    static bool IsTextStanding(GameLib app)
        => app.scr_msg_wait == MsgWait.Key && app.msg_null_flg == 0 && app.scr_tbox_msg_flg == 0 && app.rireki_disp_flg == 0;

    static bool MayTurnPage(GameLib app) => !app.mov_next_flg && app.msgSendWait == 0 && (app.efe_draw_flg == 0 || (app.efe_draw_flg & Efe.IsOver) != 0);

    /// <summary>All of the page is there, and a press turns it.</summary>
    public bool AsksForNextPage(GameLib app)
        => app.scr_msg_wait == MsgWait.Key && app.msg_null_flg == 0 && MayTurnPage(app) && app.scr_msg_put_cnt >= app.scr_msg_cnt_max && app.scr_msg_draw_chk == 0;
}
