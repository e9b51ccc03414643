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
        app.triedAnswers[app.openQuestion] = app.triedAnswers.GetValueOrDefault(app.openQuestion) | 1 << option;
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
        /// <summary>The open question, by its place in the script.</summary>
        internal int openQuestion;

        /// <summary>Directions in which the player was still walking when he was asked.</summary>
        internal long heldSinceBeforeQuestion;

        /// <summary>The last question with an answer that was paid for, and where the leader stood after that talk; -1 once he has left.</summary>
        internal int paidQuestion = -1, paidAtX = -1, paidAtY = -1;

        /// <summary>[question]: which of its answers were given in this talk, a bit for each.</summary>
        internal readonly Dictionary<int, int> triedAnswers = [];
    }

    /// <summary>
    /// A question that is asked again within the same talk begins on the first answer that was not tried: who presses on does not give the
    /// wrong one for ever. Mixed answers are a riddle, which nobody solves by that: it begins on a wrong one, that of the script's first line
    /// or one that was tried.
    /// </summary>
    void BeginOnUntriedAnswer(GameLib app)
    {
        app.openQuestion = app.scr_msg_idx;
        app.heldSinceBeforeQuestion = Keys.Directions;
        var tried = app.triedAnswers.GetValueOrDefault(app.openQuestion);
        var options = app.sel_cnt / 2;
        if (app.openQuestion == app.paidQuestion && options > 0)
        {
            app.sel_idx = (short)(options - 1);
            return;
        }
        var isRiddle = app.rnd_idx != -1;
        if (isRiddle && tried == 0)
            tried = 1;
        for (var row = 0; tried != 0 && row < options; row++)
        {
            if ((tried & 1 << OptionOfRow(app, row)) != 0 != isRiddle)
                continue;
            app.sel_idx = (short)row;
            return;
        }
    }

    /// <summary>
    /// What costs something is never the answer of a press too many: who has just paid finds the same question on its last answer, the way
    /// out, until he has taken a step.
    /// </summary>
    static void NoteCost(GameLib app) => (app.paidQuestion, app.paidAtX) = (app.openQuestion, -1);

    /// <summary>In each step in which the player leads the party.</summary>
    static void ForgetCostAfterStep(GameLib app)
    {
        if (app.paidQuestion == -1)
            return;
        var (x, y) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        if (app.paidAtX == -1)
            (app.paidAtX, app.paidAtY) = (x, y);
        else if ((x, y) != (app.paidAtX, app.paidAtY))
            app.paidQuestion = -1;
    }

    static void BeginNextOnSameAnswer(GameLib app)
    {
        app.triedAnswers.Clear();
        app.triedAnswers[app.openQuestion] = ~(1 << app.scr_hensu[Hensu.Choice]);
    }

    /// <summary>Who has chosen other fighters means to go on.</summary>
    static void BeginNextOnOtherAnswer(GameLib app) => app.triedAnswers[app.openQuestion] = 1 << app.scr_hensu[Hensu.Choice];

    /// <summary>Who is asked while he walks does not choose another answer by that: a key counts once it has been let go.</summary>
    void MoveChoice(GameLib app, int options)
    {
        app.heldSinceBeforeQuestion &= app.joy;
        var keys = app.joyCnt & ~app.heldSinceBeforeQuestion;
        var move = (keys & Keys.Down) != 0 ? 1 : (keys & Keys.Up) != 0 ? options - 1 : 0;
        if (options < 2 || move == 0)
            return;
        app.sel_idx = (short)((app.sel_idx + move) % options);
        snd_req_sub(app, Se.Cursor, Slb.AudioTable.CH_SE);
    }
}
