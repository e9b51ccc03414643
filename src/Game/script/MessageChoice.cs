using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

/// <summary>The open choice of a message.</summary>
public partial class gameSystem
{
    /// <summary>Keys of the options' messages begin here: 10 for each depth (\U and a digit), then the option.</summary>
    const int OptionKeys = 98990, KeysOfDepth = 10;

    /// <summary>Who is asked in a hurry gives the answer under the cursor when this has passed.</summary>
    const int TimeToAnswer = 270;

    void StepChoice(GameLib app)
    {
        // Half a picture is no choice: the options have been drawn once.
        var options = app.uin_cnt / 2;
        if (options == 0)
            return;
        if (app.scr_msg_sel_wait > 0)
        {
            if (--app.scr_msg_sel_wait == 0 || !IsSelectable(app, app.sel_idx))
                ChooseOrRefuse(app);
            return;
        }
        if (((app.joyTrg & Keys.Back) != 0 || IsButtonDownSoftKey(SoftKey.CancelChoice)) && OptionOfCancel(app, options) is >= 0 and var cancelled)
        {
            snd_req_sub(app, Se.Decide, Slb.AudioTable.CH_SE);
            Choose(app, cancelled, isMixed: false);
            return;
        }
        FollowMouse(app, options);
        var isTapped = TakeTappedOption(app, options);
        if (app.kaiwa_sel_flg != 0)
            app.kaiwa_time += app.kaiwa_time_add;
        if (isTapped || ((app.joyTrg & Keys.Confirm) != 0 && !IsOfferClosed(app)))
        {
            if (!MayCost(app, options) || !IgnoresPayment(app, isTapped))
                ConfirmOption(app, isTapped);
        }
        else if (app.kaiwa_sel_flg != 0 && app.kaiwa_time >= TimeToAnswer)
            ChooseOrRefuse(app);
        else
            MoveChoice(app, options);
    }

    /// <summary>The mouse takes the cursor along.</summary>
    void FollowMouse(GameLib app, int options)
    {
        for (var option = 0; option < options; option++)
            if (IsPointedAt(TouchKey.First + option))
                app.sel_idx = (short)option;
        if (IsBoxShown(app) && Runtime.Current.Input.IsMouseLeading)
            FollowMouseInBox(app);
    }

    /// <summary>A box has its answers on a screen: that of the cursor is lit, where the mouse has lit none.</summary>
    void FollowMouseInBox(GameLib app)
    {
        var screens = Bridge.Instance;
        if (screens.GetView(screens.ContainPrefab(EPrefab.Game02_tbox00)) is not Game02_tbox00_View { IsChoosing: true } box)
            return;
        if (Array.FindIndex(box.YesNoButton, static answer => answer.RectTransform.IsLit) is >= 0 and var lit)
            app.sel_idx = (short)lit;
        box.SetCursor(-1);
        Driver.Pointers!.LightUp(IsPointedAt(TouchKey.Second) ? null : box.YesNoButton[app.sel_idx].Root);
    }

    static bool IsSelectable(GameLib app, int option) => (uint)option >= 8 || app.scr_hensu[Hensu.OptionStates + option] == 0;

    /// <summary>The option that cancelling chooses, -1 when there is no way out.</summary>
    int OptionOfCancel(GameLib app, int options)
    {
        const int LeavesShop = 3;
        var last = options - 1;
        if ((app.mnuFlg & MnuFlg.Asleep) != 0)
            return app.can_idx != -1 ? app.can_idx : last;
        return app.scr_hensu[Hensu.EventKind] switch
        {
            EventKind.Inn => app.can_idx != -1 ? app.can_idx : last,
            _ when scr_eve_shop_chk(app) => LeavesShop,
            EventKind.Message when app.scr_flg[Flg.LastOption] != 0 => last,
            _ => app.can_idx == -1 && app.mes_quest_data_draw != 0 ? 1 : app.can_idx,
        };
    }

    /// <summary>The party sees what it has to pay with, and the cursor is not on the way out.</summary>
    static bool MayCost(GameLib app, int options) => (app.gold_plate_flg != 0 || app.yad_plate_flg != 0) && app.sel_idx < options - 1;

    bool TakeTappedOption(GameLib app, int options)
    {
        if ((app.joy & Keys.Directions) != 0 || IsClickForPageBefore(app))
            return false;
        for (var option = 0; option < Math.Min(options, key_def_tbl.Length); option++)
        {
            if ((app.joyTrg & key_def_tbl[option]) == 0)
                continue;
            app.sel_idx = (short)option;
            return true;
        }
        if (app.scr_tbox_msg_flg == 0 || app.TboxAnswer is 0 or 99)
            return false;
        (app.sel_idx, app.TboxAnswer) = ((short)(app.TboxAnswer - 1), 0);
        return true;
    }

    /// <summary>A quest whose goal is not reached can only be left.</summary>
    bool IsOfferClosed(GameLib app) => app.sel_idx != 1 && IsOfferWithoutGoal(app);

    /// <summary>The shown quest is one whose goal the party has not reached.</summary>
    bool IsOfferWithoutGoal(GameLib app)
    {
        const int FirstOffer = 166, FirstQuest = 131;
        return app.mes_quest_data_draw != 0 && app.scr_hensu[Hensu.QuestOrderPhase] is >= FirstOffer and var phase && !SubQuestClearCheck(app, phase - FirstQuest);
    }

    void ConfirmOption(GameLib app, bool isTapped)
    {
        const int Guild = 3, MostOfInn = 2;
        var isShop = app.scr_msg_shop_msg_flg != 0;
        int kind = app.scr_hensu[Hensu.ShopKind];
        if ((isShop && kind == Guild && app.sel_idx != 0) || (app.yad_plate_flg > MostOfInn))
        {
            snd_req_sub(app, Se.Decide, Slb.AudioTable.CH_SE);
            Choose(app, app.sel_idx, isMixed: false);
            return;
        }
        if (IsSelectable(app, app.sel_idx))
            snd_req_sub(app, Se.Decide, Slb.AudioTable.CH_SE);
        app.mov_next_flg = false;
        var isQuick = isShop && kind is 0 or 1 or Guild or 5;
        app.tap_key_select = isQuick && isTapped;
        app.scr_msg_sel_wait = (short)(isQuick ? 1 : 15);
    }

    void ChooseOrRefuse(GameLib app)
    {
        app.scr_msg_sel_wait = 0;
        if (IsSelectable(app, app.sel_idx))
        {
            Choose(app, app.sel_idx, isMixed: true);
            return;
        }
        app.joyTrg &= ~Keys.Confirm;
        app.kaiwa_time = 0;
        snd_req_sub(app, Se.Refused, Slb.AudioTable.CH_SE);
    }

    /// <summary>In a mixed choice the cursor's row is not the option's number.</summary>
    int OptionOfRow(GameLib app, int row)
        => app.rnd_idx != -1 && row < rnd_sel_tbl[app.rnd_idx].Length ? rnd_sel_tbl[app.rnd_idx][row] : row;

    /// <summary>Goes on with the option's message.</summary>
    void Choose(GameLib app, int option, bool isMixed)
    {
        const int RestoresPicture = 34;
        if (IsMemberAsked(app))
        {
            ChooseMember(app, option);
            return;
        }
        if (isMixed)
            option = OptionOfRow(app, option);
        app.scr_hensu[Hensu.Choice] = (short)option;
        app.hasLeftChoice = option == OptionOfCancel(app, app.uin_cnt / 2);
        var key = OptionKeys + KeysOfDepth * app.uin_sindo + option;
        var text = chk_scr_msg(app, app.scr_msg_idx == -1 ? app.scr_msg_idx_mem : app.scr_msg_idx, key);
        for (var i = 0; i < 8; i++)
            if (app.scr_hensu[Hensu.OptionStates + i] == 1)
                app.scr_hensu[Hensu.OptionStates + i] = 2;
        ForgetOnceMarks(app);
        if (app.mes_quest_data_draw != 0)
            SubQuestOrderEnd(app);
        app.scr_msg_idx = text;
        if (IsBoxShown(app))
            Bridge.Instance.SendCommand(ECommand.TboxKeySelect, EPrefab.Game02_tbox00, [1]);
        app.TboxAnswer = 0; // a key that gives what the mouse has lit also presses the button: that is no answer to the next question
        if (text == -1)
        {
            Log.Once($"{ScriptTitle(app)} has no message {key} for an option");
            next_msg_set(app, 0);
            return;
        }
        scr_msg_clr(app);
        app.sel_idx = (short)option;
        app.cptDrw &= ~Cpt.Message;
        app.map_rewrite_flg = 1;
        bup_set(app, 0, 3, -1, 0);
        if (app.scr_hensu[Hensu.EventKind] is var kind and not RestoresPicture)
            HoldPicture(app, kind is EventKind.Counter or EventKind.SecondCounter or EventKind.FourthCounter ? 4 : 3);
    }

    public partial class GameLib
    {
        /// <summary>Directions in which the player was still walking when he was asked.</summary>
        internal long heldSinceBeforeQuestion;
    }

    /// <summary>Who is asked while he walks does not choose another answer by that: a key counts once it has been let go.</summary>
    void MoveChoice(GameLib app, int options)
    {
        app.heldSinceBeforeQuestion &= real_ana_key | app.joy; // joy is blank in a question's first frames, but keeps a key for one more when it is let go
        var keys = app.joyCnt & ~app.heldSinceBeforeQuestion;
        var (next, previous) = IsBoxShown(app) ? (Keys.Right | Keys.Down, Keys.Left | Keys.Up) : (Keys.Down, Keys.Up); // a box has its options side by side
        var move = (keys & next) != 0 ? 1 : (keys & previous) != 0 ? options - 1 : 0;
        if (options < 2 || move == 0 || OnlyShowsCursor)
            return;
        app.sel_idx = (short)((app.sel_idx + move) % options);
        snd_req_sub(app, Se.Cursor, Slb.AudioTable.CH_SE);
    }
}
