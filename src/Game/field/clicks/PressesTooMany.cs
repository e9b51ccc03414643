using RoREZ;

/// <summary>
/// Whoever presses or clicks his way out of a talk, a menu or a fight easily does so once too often. For a moment such a press means
/// nothing: it neither begins the talk anew nor leads anywhere, opens no menu and puts nobody else in front.
/// </summary>
public partial class gameSystem
{
    /// <summary>In place of a step, for what has not happened yet.</summary>
    const int Never = -1000;

    /// <summary>The step in which the last talk or fight ended.</summary>
    int talkEndedAt = Never;

    /// <summary>The step since which the player leads the party: after a talk, a menu or a fight, or on another map.</summary>
    int freeSince = Never;

    /// <summary>The step in which he could last do so.</summary>
    int ledAt;

    /// <summary>The step in which back has last ended a page. On the way the same key opens the menu, one step later.</summary>
    int pageLeftAt = Never;

    /// <summary>Whether something has happened in this step or in the last ones.</summary>
    static bool IsRecent(GameLib app, int happenedAt, int steps) => (uint)(app.sysTim - happenedAt) < steps;

    /// <summary>Where something was clicked last that has nothing to do with the way: a page, a button of a menu or of a fight.</summary>
    (int X, int Y)? clickedPage;

    /// <summary>The button of the mouse went down there, and perhaps it is still held. That leads nowhere, however long it takes.</summary>
    bool isClickForPage;

    /// <summary>Somebody speaks, or a menu or a fight has the picture.</summary>
    static bool HasPage(GameLib app)
        => app.scr_msg_wait != 0 || app.scr_msg_idx != -1 || app.dialogFlg != 0 || app.battle_flg || app.battle_end_flg || Bridge.Instance.IsActive;

    /// <summary>A click begins.</summary>
    void NoteClick(GameLib app)
    {
        isClickForPage = HasPage(app) && !IsMereSound(app);
        if (isClickForPage)
            clickedPage = (clickX, clickY);
        else if (app.gamPha == Pha.Field && !IsClickTooMany(app))
            clickedPage = null;
    }

    void NoteEndOfPages(GameLib app) => talkEndedAt = freeSince = app.sysTim;

    /// <summary>The step in which the map has begun to come out of the black after the last fight.</summary>
    int fightLeftAt = Never;

    void NoteEndOfFight(GameLib app)
    {
        NoteEndOfPages(app);
        fightLeftAt = app.sysTim;
    }

    /// <summary>Nothing has happened since the last fight.</summary>
    bool HasJustFought(GameLib app) => fightLeftAt == talkEndedAt && IsRecent(app, fightLeftAt, ClickTime.AfterFight);

    /// <summary>
    /// The press that has ended a fight is long past when one sees the map again: whoever clicks then wants to go on. Only where the hand
    /// still lies a click neither begins a talk nor leads through a door.
    /// </summary>
    bool IsMeantAfterFight(GameLib app)
    {
        if (!HasJustFought(app) || IsRecent(app, fightLeftAt, ClickTime.StillBlack))
            return false;
        var (x, y) = CellAt(app, clickX, clickY);
        return !IsClickOnPage || RouteTarget(app, x, y) == TapTarget.Nothing;
    }

    /// <summary>The last step in which there was a page to press away, or an answer to choose.</summary>
    int pressAskedAt = Never;

    void NoteWhetherPressIsAsked(GameLib app)
    {
        if (app.scr_msg_wait is MsgWait.Key or MsgWait.Choice or MsgWait.Game)
            pressAskedAt = app.sysTim;
    }

    /// <summary>A board that sounds below one's feet is over at once, and there is nothing to press away.</summary>
    bool IsMereSound(GameLib app)
        => pressAskedAt <= ledAt && IsRecent(app, ledAt, ClickTime.MereSound) && app.dialogFlg == 0 && !app.battle_flg && !app.battle_end_flg && !Bridge.Instance.IsActive;

    void NoteEndOfMessage(GameLib app)
    {
        if (IsMereSound(app))
            app.ply_next_pos_wait = 0; // he walks on at once
        else
            NoteEndOfPages(app);
    }

    /// <summary>Whenever the player can lead the party, by whatever he does so.</summary>
    void NotePause(GameLib app)
    {
        if (!IsRecent(app, ledAt, ClickTime.AStep) && !IsMereSound(app))
            freeSince = app.sysTim;
        ledAt = app.sysTim;
    }

    /// <summary>The key that confirms has led through a talk. Whoever goes on pressing has not rested yet.</summary>
    bool IgnoresConfirm(GameLib app)
    {
        if (!IsRecent(app, talkEndedAt, ClickTime.TooManyOfConfirm))
            return false;
        NoteEndOfPages(app);
        return true;
    }

    bool IsClickOnPage => clickedPage is var (x, y) && IsSamePlace(x, y, clickX, clickY);

    bool IsClickTooMany(GameLib app) => IsTooSoon(app, IsClickOnPage);

    bool IsTooSoon(GameLib app, bool isOnPage) => IsRecent(app, freeSince, isOnPage ? ClickTime.TooManyOnPage : ClickTime.TooMany);

    /// <summary>The same for the ground.</summary>
    bool IsTapTooMany(GameLib app)
        => IsTapped && (isClickForPage || (isClicking && (HasJustFought(app) ? IsClickTooMany(app) && !IsMeantAfterFight(app) : IsOneOfQuickClicks(app))));

    /// <summary>Whoever turns pages by quick clicks easily gives one too many. Who has taken his time means the next one, also where the last one was.</summary>
    bool IsOneOfQuickClicks(GameLib app) => clicksInRow > 2 && IsRecent(app, freeSince, ClickTime.TooMany);

    /// <summary>The step in which the map's buttons were last opened or closed: then another one lies below the hand.</summary>
    int buttonsMovedAt = Never;

    /// <summary>The map's buttons lie where those of other screens were. The pad on the screen is for fingers, which rest there.</summary>
    bool IsButtonTooMany(GameLib app, int key) => IsButtonTooMany(app, key, IsClickOnPage, isClickWhereLastOneWas);

    bool IsButtonTooMany(GameLib app, int key, bool isOnPage, bool isWhereLastOneWas)
        => key is >= 0 and not TouchKey.OnScreenPad && app.gamPha == Pha.Field && !HasPage(app)
            && (IsTooSoon(app, isOnPage) || (isWhereLastOneWas && IsRecent(app, buttonsMovedAt, ClickTime.TooMany)));

    /// <summary>A click would be one where the mouse is: nothing lights up there yet.</summary>
    bool WouldBeTooMany(GameLib app, int key)
    {
        var (x, y) = pointedFrom;
        return IsButtonTooMany(app, key, clickedPage is var (pageX, pageY) && IsSamePlace(pageX, pageY, x, y), IsSamePlace(clickX, clickY, x, y));
    }

    /// <summary>The last step in which back was held on a page, and in which it was pressed once too often after it.</summary>
    int backOnPageAt = Never, backIgnoredAt = Never;

    void NoteBackOnPage(GameLib app)
    {
        if (IsBackHeld && HasPage(app))
            backOnPageAt = app.sysTim;
    }

    /// <summary>
    /// The key, or the right button of the mouse, that also leads out of menus and talks. Whoever has left them by another one means what he
    /// presses, however soon.
    /// </summary>
    bool IgnoresBack(GameLib app, int steps = ClickTime.TooMany)
    {
        if (!IsRecent(app, backOnPageAt, steps) && !IsRecent(app, backIgnoredAt, ClickTime.TooMany))
            return false;
        backIgnoredAt = app.sysTim; // only a hand that goes on at once is ignored further
        return true;
    }

    /// <summary>The same key changes who is in front, and one would not see at once who that is: it rests for a second.</summary>
    bool IgnoresFrontChange(GameLib app) => IgnoresBack(app, ClickTime.TooManyOfFrontChange);

    /// <summary>The step from which on a press pays, and from which on a click does so that comes where the last one was.</summary>
    int pressPaysFrom, clickPaysFrom;

    /// <summary>The step in which the last choice came up.</summary>
    public int askedAt = Never;

    /// <summary>A choice comes up, perhaps below a hand that was still leading through the talk.</summary>
    void NoteChoice(GameLib app)
        => (pressPaysFrom, clickPaysFrom, askedAt) = (app.sysTim + ClickTime.TooMany, app.sysTim + ClickTime.TalkForgotten, app.sysTim);

    /// <summary>Nobody has read the answer that has just appeared below his click: that was meant for the page before.</summary>
    bool IsClickForPageBefore(GameLib app) => IsRecent(app, askedAt, isClickWhereLastOneWas ? ClickTime.UnreadBelowHand : ClickTime.Unread);

    /// <summary>
    /// What costs something is never the answer of a press too many. Whoever means it moves the mouse, or rests a moment; the first click
    /// where the last one was only sounds as if it chose the row.
    /// </summary>
    bool IgnoresPayment(GameLib app, bool isTapped)
    {
        if (isTapped && !isClickWhereLastOneWas)
            return false;
        ref var paysFrom = ref isTapped ? ref clickPaysFrom : ref pressPaysFrom;
        if (app.sysTim >= paysFrom)
            return false;
        paysFrom = app.sysTim + (isTapped ? ClickTime.BetweenClicks : ClickTime.BetweenPresses);
        if (isTapped)
            snd_req_sub(app, Se.Cursor, Slb.AudioTable.CH_SE);
        return true;
    }

    bool HasJustLeftPage(GameLib app) => IsRecent(app, pageLeftAt, ClickTime.PageLeft);
}
