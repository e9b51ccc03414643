using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

file static class MessageControl
{
    /// <summary>Pages of commands in one frame. More means that they call each other without end.</summary>
    public const int MostPages = 500;

    /// <summary>Frames before the switch of the speed works again.</summary>
    public const int SpeedSwitchWait = 15;
}

/// <summary>The open message from frame to frame: typing, waiting, turning the page.</summary>
public partial class gameSystem
{
    /// <summary>The frame's step of the open message. False without one.</summary>
    public bool MessageStep(GameLib app)
    {
        if (app.scr_msg_idx == -1 && app.scr_msg_wait == MsgWait.Nothing)
            return false;
        if (IsHeldByMapName(app))
            return true;
        if (app.scr_msg_wait_time > 0)
        {
            StepPause(app);
            return true;
        }
        var hasRead = ReadPages(app);
        AskForWindow(app);
        StepDoubleSpeed(app);
        if (!OpensLog(app))
            StepByWait(app, hasRead);
        return true;
    }

    /// <summary>While a map's name comes up only the effect under it goes on.</summary>
    bool IsHeldByMapName(GameLib app)
    {
        if (app.map_name_pha == 0 || app.scr_flg[Flg.NameDelay] != 0 || app.efe_draw_flg == 0)
            return false;
        StepScreenEffect(app);
        return true;
    }

    void StepScreenEffect(GameLib app)
    {
        if ((app.efe_draw_flg & Efe.IsOver) != 0)
            app.efe_draw_flg = 0;
        else
            disp_efe_ctrl(app);
    }

    /// <summary>A text has asked for some frames of rest.</summary>
    void StepPause(GameLib app)
    {
        if (app.scr_hensu[Hensu.DoubleSpeed] != 0)
            app.scr_msg_wait_time = 0;
        else if (!IsPictureHeld(app))
            app.scr_msg_wait_time--;
        StepDoubleSpeed(app);
        if (app.scr_hensu[Hensu.DoubleSpeed] == 0 && app.c_menu_return[1] == LogKey && IsLogAsked(app))
            OpenLog(app);
    }

    /// <summary>Reads on until something has to be waited for. True when there was anything to read.</summary>
    bool ReadPages(GameLib app)
    {
        if (app.scr_msg_wait == MsgWait.CommandsAtOnce) // a pause lay between them
            RunCommandsAtOnce(app);
        var hasRead = false;
        for (var pages = 0; app.scr_msg_idx != -1 && app.scr_msg_wait == MsgWait.Nothing && app.scr_msg_wait_time == 0; pages++)
        {
            if (pages == MessageControl.MostPages)
            {
                Log.Once($"{ScriptTitle(app)}: messages call each other without end, at {app.scr_msg_idx}");
                (app.scr_msg_idx, app.scr_msg_wait) = (-1, MsgWait.Key);
                next_msg_set(app, 0);
                return true;
            }
            ReadMessagePage(app);
            hasRead = true;
            if (app.scr_msg_wait != MsgWait.CommandsAtOnce)
                break;
            RunCommandsAtOnce(app);
        }
        return hasRead;
    }

    void RunCommandsAtOnce(GameLib app)
    {
        app.msg_not_clr_cnt = 0;
        scr_msg_code_set(app, false);
        if (app.scr_msg_wait_time > 0)
            return;
        if (app.msg_not_clr_cnt != 0)
        {
            ForgetOnceMarks(app);
            scr_msg_clr(app);
            msg_jmp_chk(app);
        }
        else
            next_msg_set(app, 0);
        if (app.scr_msg_wait == MsgWait.CommandsAtOnce)
            app.scr_msg_wait = MsgWait.Nothing;
    }

    // What is shown

    void AskForWindow(GameLib app)
    {
        if (app.scr_msg_idx == -1 && app.scr_msg_wait == MsgWait.Nothing)
            return;
        app.cptDrw |= (ushort)app.msgFlg;
        if (!app.mov_next_flg && IsCoveredByEffect(app))
            app.cptDrw &= ~(Cpt.Portraits | Cpt.Message | Cpt.Cockpit);
        app.map_rewrite_flg = 1;
    }

    bool IsCoveredByEffect(GameLib app)
        => (app.efe_draw_flg & ~Efe.IsOver) is Efe.Flash or Efe.CurtainOpens or Efe.CurtainCloses || IsEffectAwaited(app);

    /// <summary>Somebody waits for effects that are still on their way.</summary>
    bool IsEffectAwaited(GameLib app) => app.tefe_lock_cnt < shared_data.effect_req_cnt;

    void HideWindow(GameLib app) => cptDraw_clr(app, app.bup_not_clr ? 1 : 0);

    // Double speed

    void StepDoubleSpeed(GameLib app)
    {
        if (!scr_skip_chk(app))
        {
            HideSpeedButton(app);
            return;
        }
        if (app.scr_msg_skip_disp_wait > 0)
            app.scr_msg_skip_disp_wait -= (short)(IsPictureHeld(app) ? 0 : 1);
        else if (!IsHardlyHeld)
            app.scr_msg_skip_disp_flg = 1;
        var isAsked = ((app.joyTrg & Keys.Skip) != 0 && !IsKeyPad(app)) || IsButtonDownSoftKey(SoftKey.MessageSpeed);
        if (isAsked && app.scr_msg_skip_key_wait == 0)
        {
            var isOn = app.scr_hensu[Hensu.DoubleSpeed] == 0;
            app.scr_hensu[Hensu.DoubleSpeed] = (short)(isOn ? 1 : 0);
            snd_req_sub(app, Se.Decide, isOn ? 2 : 1);
            app.scr_msg_skip_key_wait = MessageControl.SpeedSwitchWait;
        }
        if (app.scr_hensu[Hensu.DoubleSpeed] != 0)
            app.mov_next_chk = app.mov_next_flg = false;
    }

    /// <summary>Many talks end with an answer, and what somebody steps on often has no words: a button would only flash up.</summary>
    static void HideSpeedButton(GameLib app) => (app.scr_msg_skip_disp_flg, app.scr_msg_skip_disp_wait) = (0, 5);

    // The log

    bool OpensLog(GameLib app)
    {
        if (app.scr_flg[Flg.NoLog] != 0 && app.sftKeyNum2 == LogKey)
            app.sftKeyChg2 = 0; // a button that was there before goes, too
        if (!MayOpenLog(app) || !isDrawMenuIcon(app, LogKey))
            return false;
        if (app.scr_flg[Flg.NoStepWaits] != 0 || app.scr_flg[Flg.LogKeyAlone] != 0)
            (app.sftKeyChg, app.sftKeyNum) = (0, 2);
        if (!IsHardlyHeld && app.scr_msg_wait != MsgWait.Choice && (app.scr_msg_idx != -1 || scr_msg_line_chg(app, 1) != 0))
            app.sftKeyChg2 = LogKey;
        if (!IsLogAsked(app))
            return false;
        OpenLog(app);
        return true;
    }

    static bool MayOpenLog(GameLib app)
        => app.scr_flg[Flg.NoLog] == 0 && app.scr_flg[Flg.NoStepWaits] != 2 && app.scr_hensu[Hensu.DoubleSpeed] == 0 && app.rireki_disp_flg == 0
            && app.scr_hensu[Hensu.ShopRunning] == 0 && app.scr_msg_shop_msg_flg == 0 && app.mes_quest_data_draw == 0
            && app.scr_hensu[Hensu.MessageGameKind] switch
            {
                MessageGame.Strategy or MessageGame.Renaming or MessageGame.Arena or (>= MessageGame.Members and <= MessageGame.Crafting)
                    or MessageGame.Dolls or MessageGame.PrizeBox => false, // screens, over which it would lie
                var kind when kind == MessageGame.Shop || MessageGame.IsBattle(kind) => app.scr_hensu[Hensu.MessageGameState] == 0,
                _ => true,
            };

    bool IsLogAsked(GameLib app) => (app.joyTrg & Keys.Second) != 0 || hp_history_btn_chk(app, 1);

    void OpenLog(GameLib app)
    {
        snd_req_sub(app, Se.Decide, Slb.AudioTable.CH_SE);
        (app.itemIdxKeepFlag, app.genFlgKeep) = (true, app.genFlg);
        rireki_init(app);
        if (app.scr_msg_wait == MsgWait.Choice)
            (app.uin_cnt_copy, app.uin_cnt) = (app.uin_cnt, 0);
        else if (MsgWait.IsBetweenPages(app.scr_msg_wait))
            HideWindow(app);
    }

    // By what is waited for

    void StepByWait(GameLib app, bool hasRead)
    {
        switch (app.scr_msg_wait)
        {
            case MsgWait.Choice:
                StepChoice(app);
                break;
            case MsgWait.Moves or MsgWait.Moves2:
                StepMoves(app);
                break;
            case MsgWait.Commands or MsgWait.Commands2:
                RunPageOfCommands(app);
                break;
            case MsgWait.Game:
                StepGame(app);
                break;
            default:
                StepPage(app, hasRead);
                break;
        }
    }

    void StepPage(GameLib app, bool hasRead)
    {
        if (hasRead)
            BeginLook(app);
        var isTooEarly = hasRead || TakesEarlyPress(app);
        if (app.mov_next_flg)
        {
            HurryMoves(app);
            app.mov_next_flg = IsMovePending(app);
        }
        var isEffectRunning = app.efe_draw_flg != 0 && (app.efe_draw_flg & Efe.IsOver) == 0;
        var isConfirmed = false;
        if (!isTooEarly && !isEffectRunning && !IsEffectAwaited(app))
        {
            StepLook(app);
            var isLeft = (IsFarewell(app) || IsPageShown(app)) && (app.joyTrg & Keys.Back) != 0;
            if (isLeft)
                pageLeftAt = app.sysTim;
            isConfirmed = ((IsScrMsgSelect(app) || isLeft) && IsConfirmForPage(app)) || IsTurnDue(app);
        }
        if (isConfirmed)
            Confirm(app);
        else if (app.not_flip_cnt == 0)
            Reveal(app);
        if (app.scr_msg_idx == -1 && app.scr_msg_wait == MsgWait.Nothing && IsViewMove())
            CreateResetEventViewMove(app);
    }

    /// <summary>The page after the way out of a choice, a shopkeeper's for instance: who pressed back to get here does so again.</summary>
    static bool IsFarewell(GameLib app) => app.hasLeftChoice && app.scr_msg_wait == MsgWait.Key && app.rireki_disp_flg == 0;

    /// <summary>Somebody is speaking: back goes on, as the key that confirms.</summary>
    static bool IsPageShown(GameLib app)
        => app.scr_msg_wait == MsgWait.Key && app.rireki_disp_flg == 0 && app.scr_tbox_msg_flg == 0
            && app.msg_null_flg == 0 && !app.mov_next_flg && app.msgSendWait == 0;

    /// <summary>What a treasure box holds is on a screen of its own, whose button the player presses.</summary>
    bool IsConfirmForPage(GameLib app)
    {
        if (app.scr_tbox_msg_flg == 0 || app.scr_msg_draw_chk >= 1)
            return true;
        var isDetails = app.SyousaiSel != 0;
        if (!isDetails && !IsButtonDownSoftKey(SoftKey.NextPage) && app.scr_hensu[Hensu.DoubleSpeed] == 0
            && !(IsKeyPad(app) && IsConfirmed(app)))
            return false;
        if (app.scr_msg_put_cnt == app.scr_msg_cnt_max || app.sys_save[SysByte.TextSpeed] == 2)
        {
            Bridge.Instance.SendCommand(ECommand.TboxKeySelect, EPrefab.Game02_tbox00, [isDetails ? 3 : 0]);
            app.SyousaiSel = 0;
        }
        return true;
    }

    void Confirm(GameLib app)
    {
        if (app.joyPad == 0)
            app.joyCntPadCnt = 30;
        if ((app.efe_draw_flg & Efe.IsOver) != 0 && app.efe_draw_key_wait != 0)
            app.scr_msg_put_cnt = app.scr_msg_cnt_max;
        app.mov_next_flg = false;
        if (app.scr_msg_draw_chk >= 1)
            return;
        if (app.scr_msg_put_cnt < app.scr_msg_cnt_max)
        {
            app.scr_msg_put_cnt = app.scr_msg_cnt_max;
            app.joy_wait = 3;
            return;
        }
        snd_stop(app, 1);
        app.hasLeftChoice = false;
        next_msg_set(app, 0);
        ClearListBupSetNow();
    }

    static void Reveal(GameLib app)
    {
        app.scr_msg_put_cnt += app.scr_msg_cnt_add;
        if (app.scr_msg_put_cnt >= app.scr_msg_cnt_max || app.scr_hensu[Hensu.DoubleSpeed] != 0 || app.sys_save[SysByte.TextSpeed] == 2 || app.next_key_wait_off)
            app.scr_msg_put_cnt = app.scr_msg_cnt_max;
    }

    /// <summary>Whoever holds the key does not want to watch people walk.</summary>
    void HurryMoves(GameLib app)
    {
        var isHeld = (app.joy & Keys.Confirm) != 0 && touch_pos_x[0] == -1 && app.scr_flg[Flg.NoSkip] == 0;
        app.msg_skip_cnt = isHeld ? Math.Min(app.msg_skip_cnt + 1, MsgChrMoveSkipCnt) : 0;
        if (app.msg_skip_cnt > MsgChrMoveSkipCnt - 6)
            chr_move_finish(app, app.msg_skip_cnt / 3);
    }

    /// <summary>Those who follow do so in a page's moves, too, instead of waiting for the end of the scene.</summary>
    bool othersComeAlong;

    void StepMoves(GameLib app)
    {
        HideWindow(app);
        HurryMoves(app);
        if (app.efe_draw_flg != 0)
        {
            StepScreenEffect(app);
            if (app.efe_draw_flg != 0)
                return;
        }
        if (IsEffectAwaited(app))
            return;
        if (app.fairy_end_flg != 0 && app.scr_flg[Flg.FairyMayLeave] != 0)
        {
            fairy_end_ctrl(app);
            return;
        }
        if (othersComeAlong)
            fairy_move_chk(app);
        if (IsMovePending(app) && app.scr_msg_wait_mode == 0)
            return;
        othersComeAlong = false;
        var goesOn = app.mov_next_chk;
        next_msg_set(app, 0);
        if (goesOn)
            (app.mov_next_flg, app.mov_next_chk) = (true, false);
    }

    void RunPageOfCommands(GameLib app)
    {
        var (next, mode) = (app.scr_msg_wait == MsgWait.Commands ? MsgWait.Moves : MsgWait.Moves2, app.scr_msg_wait_mode);
        scr_msg_code_set(app, true);
        HideWindow(app);
        if (app.scr_msg_wait_time > 0)
            return;
        scr_msg_clr(app);
        (app.old_scr_msg_wait, app.scr_msg_wait, app.scr_msg_wait_mode) = (1, next, next == MsgWait.Moves ? mode : 0);
        mes_chr_make_chk(app);
        if (mode == 0 && !app.bup_not_clr && app.move_chr_cnt != 0)
            bup_set(app, 0, 3, -1, 0);
        if (msg_show_flg > 0 && app.scr_msg_idx != -1 && app.efe_draw_flg == 0 && (mode != 0 || !IsMovePending(app)))
            HoldPicture(app, 1); // the next page follows at once, and the window would blink
    }

    void StepGame(GameLib app)
    {
        if (app.scr_hensu[Hensu.MessageGameState] != MessageGame.Ended)
            return;
        app.scr_hensu[Hensu.MessageGameState] = 0;
        next_msg_set(app, 0);
        bup_init(app);
        app.sel_idx = app.uin_cnt = app.uin_cnt_max = 0;
        app.cptDrw &= ~Cpt.Message;
        app.map_rewrite_flg = 1;
    }

    // Turning the page

    /// <summary>Turns the page or closes the message.</summary>
    public void next_msg_set(GameLib app, int snd_flg)
    {
        app.bup_not_clr = app.next_key_wait_off = app.bup_disp_no_msg = false;
        if (!app.mov_next_flg && !app.mov_next_chk)
            app.efe_draw_flg = 0;
        app.msg_null_flg = 1;
        if (app.scr_msg_wait == MsgWait.Nothing)
        {
            app.scr_msg_spd = 0;
            return;
        }
        if (app.scr_msg_wait == MsgWait.Key)
            SMINC_ActiveReset();
        var wasFind = EndFind(app);
        if (app.gamPha == Pha.Field)
            app.joy_wait = 3;
        else
            HoldPicture(app, 2);
        ForgetOnceMarks(app);
        var (mode, slowLetters) = (app.scr_msg_wait_mode, app.scr_msg_wait_cnt);
        scr_msg_clr(app);
        if (wasFind)
        {
            const int UntilItsScreenHasGone = 2; // another find shows its own only then, and would stand in the window for a frame
            app.msg_draw_wait = UntilItsScreenHasGone;
            ForgetPageBefore(app); // else the window would show it for a frame
        }
        (app.old_scr_msg_wait, app.scr_msg_wait_mode, app.scr_msg_wait_cnt) = (1, mode, slowLetters);
        if (app.scr_msg_idx == -1 && !IsViewMove())
            CloseMessage(app);
        else
        {
            if (app.scr_msg_idx == -1)
                CreateResetEventViewMove(app);
            mes_worp_chk(app);
            msg_jmp_chk(app);
        }
        app.scr_now_chk_msg = -1;
    }

    /// <summary>Commands that run once in a message may run again.</summary>
    static void ForgetOnceMarks(GameLib app)
    {
        CountCommandsAnew(app);
        app.mes_flg_bit = app.mes_hen_bit = app.mes_befe_bit = app.mes_fuki_bit = app.mes_flg_hen_rnd_bit = app.mes_gen_bit = 0;
        app.item_set_flg = app.item_clr_flg = app.tefe_set_flg = 0;
        app.top_msg_set_flg = 0;
        app.mes_vib_flg = app.mes_gold_flg = app.mes_medal_flg = app.mes_kakin_point_flg = app.mes_clear_save_flg = 0;
        app.scr_snd_req_flg = app.scr_bgm_req_flg = 0;
    }

    static void CountCommandsAnew(GameLib app)
    {
        app.mes_flg_cnt = app.mes_hen_cnt = app.mes_befe_cnt = app.mes_fuki_cnt = app.mes_flg_hen_rnd_cnt = app.mes_gen_cnt = 0;
        app.item_set_cnt = app.item_clr_cnt = app.tefe_set_cnt = app.top_msg_set_cnt = 0;
    }

    void CloseMessage(GameLib app)
    {
        const int OnlyLooking = 99;
        var variables = app.scr_hensu;
        app.mov_next_chk = app.mov_next_flg = false;
        variables[Hensu.EventCharacter] = variables[Hensu.EventPartner] = GameLib.Nobody;
        app.cptDrw &= ~Cpt.Message;
        app.map_rewrite_flg = 1;
        HideNamePlate(app);
        bup_set(app, 0, 3, -1, 0);
        app.scr_msg_disp_up_flg = 0;
        app.yad_plate_flg = app.gold_plate_flg = app.scr_msg_win_put_flg = app.scr_msg_fuki_cancel_flg = 0;
        app.scr_flg[Flg.LastOption] = 0;
        fukidasi_ctrl(app, 253);
        TurnBack(app, app.eve_chr_num);
        evePtnCtrl?.Clear();
        if (IsMovePending(app))
            app.scr_msg_wait = MsgWait.Moves;
        else
            app.scr_flg[Flg.ViewLock] = 0;
        if (app.scr_tbox_msg_flg != 0)
            syuukaku_time_err_chk(app);
        (app.scr_unprotect_flg, app.ply_next_pos_wait, app.scr_tbox_msg_flg, app.mini_map_draw_wait) = (0, 5, 0, (sbyte)(IsHardlyHeld ? 0 : 3));
        HideSpeedButton(app);
        shared_data.sys_window_flg &= ~SysWindow.Loading;
        variables[Hensu.BoxAmount] = variables[Hensu.BoxMessage] = 0;
        if (sp_chr_save_chk(app) && variables[Hensu.SaveLock] == 0)
            game_save(app, now_get_game_time(app), AutoSaveSlot);
        app.bk_talk_id = (short)talk_chk(app, app.plyIdx, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], app.gchr_muki[app.plyIdx], OnlyLooking);
        if (Bridge.Instance.IsActive)
        {
            Bridge.Instance.FadeSpeed = 1;
            Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
        }
        clearUpdateBustupPosition();
        scrViewX = scrViewY = ViewFollows;
        clearSelScrMsg(app);
        ForgetPageBefore(app);
        m_IsBupKeep = false;
        m_IsEnableMessageWindow = true;
        m_IsEnableScriptSkip = variables[Hensu.DoubleSpeed] != 0;
        variables[Hensu.DoubleSpeed] = 0;
        SMINC_Clear();
        DeleteBustupBase(app);
        mes_worp_chk(app);
        msg_jmp_chk(app);
        NoteEndOfMessage(app);
        if (app.scr_msg_idx != -1)
            variables[Hensu.DoubleSpeed] = (short)(m_IsEnableScriptSkip ? 1 : 0);
        else if (map_bgm_area_req_chk(app))
            map_bgm_req_set(app);
    }

    static void ForgetPageBefore(GameLib app)
    {
        Array.Clear(app.bk_scr_msg);
        Array.Clear(app.bk_a_msg);
    }

    static void HideNamePlate(GameLib app)
        => (app.name_win_cod, app.name_win_chg, app.name_win_cod_old, app.name_kao_set_flg) = (NoName, NoName, NoName, 0);

    /// <summary>In place of a speaker.</summary>
    const short NoName = 999;

    /// <summary>Whoever was spoken to looks again where he looked before.</summary>
    void TurnBack(GameLib app, int num)
    {
        const int Things = 41;
        if ((uint)num < GameLib.MapCharacters && num != app.plyIdx && (app.gchr_flg[num] & (ChrFlg.Hidden | ChrFlg.Off)) == 0
            && (app.gchr_image_num[num] < Things || IsReigaiTalkChr(app, app.gchr_image_num[num])))
            app.gchr_talk_flg[num] = -1;
    }

    // Commands of a page

    /// <summary>Runs the commands of the page's lines: once in full, afterwards what goes on from frame to frame.</summary>
    public void scr_msg_code_set(GameLib app, bool move_chk)
    {
        CountCommandsAnew(app);
        for (var line = 0; line <= app.scr_msg_line && line < app.scr_msg.Length && app.scr_msg_wait_time == 0; line++)
        {
            if (app.scr_msg[line] is not { Length: > 0 } text || !text.Contains('%'))
                continue;
            MeasureLine(app, text, app.a_msg[line]);
            var pass = app.scr_keep_msg_code_flg[line] == 0 ? InlineWalk.First : InlineWalk.Repeat;
            app.scr_keep_msg_code_flg[line] = 1;
            _code_drawString(app, text, 0, 0, app.scr_msg_x, app.scr_msg_y + line * app.fontHeight, 0, pass);
        }
        if (move_chk)
            AwaitPlainMoves(app);
    }

    /// <summary>People who only walk are followed by the next page at once, in the same window.</summary>
    void AwaitPlainMoves(GameLib app)
    {
        var hasMove = false;
        for (var line = 0; line <= app.scr_msg_line && line < app.scr_msg.Length; line++)
        {
            var text = app.scr_msg[line] ?? "";
            for (var at = text.IndexOf("%m", StringComparison.Ordinal); at >= 0; at = text.IndexOf("%m", at + 2, StringComparison.Ordinal))
            {
                hasMove = true;
                if (IsPlainMove(text, at))
                    continue;
                app.mov_next_chk = false;
                return;
            }
        }
        if (!hasMove || app.scr_msg_idx == -1 || app.scr_hensu[Hensu.DoubleSpeed] != 0)
            return;
        app.mov_next_chk = true;
        HoseiBupNameEnN(app);
        HoldPicture(app, 3);
    }

    /// <summary>Its steps lead up, down, right and left, or are pauses of the people themselves.</summary>
    static bool IsPlainMove(string text, int at)
    {
        var next = text.IndexOf('%', at + 1);
        var command = next < 0 ? text.AsSpan(at) : text.AsSpan(at, next - at);
        while (command.IndexOf('(') is >= 0 and var open)
        {
            command = command[(open + 1)..];
            var close = command.IndexOf(')');
            var steps = close < 0 ? command : command[..close];
            foreach (var range in steps.Split(','))
                if (steps[range] is not ("" or " " or "U" or "D" or "R" or "L") && !steps[range].StartsWith("P") && !steps[range].Contains("PR", StringComparison.Ordinal))
                    return false;
            command = close < 0 ? [] : command[(close + 1)..];
        }
        return true;
    }

    /// <summary>Sets the size that a line asks for and measures what will be seen of it.</summary>
    void MeasureLine(GameLib app, string text, System.Text.StringBuilder letters)
    {
        if (text.IndexOf("%O(", StringComparison.Ordinal) is >= 0 and var size)
            setFont(0, str_num_get(app, text, size + 3, ")", 0));
        var width = 0;
        foreach (var part in letters.GetChunks())
            width += str_getWidth(part.Span);
        app.cur_msg_len = (short)(width + (text.Contains("%C7") ? getItemIconSize() : 0));
    }

    /// <summary>A portrait that was put off while skipping.</summary>
    public void Bup_skip_reset(GameLib app)
    {
        if (!bustup_skip || app.scr_hensu[Hensu.DoubleSpeed] != 0)
            return;
        bustup_skip = false;
        bup_set(app, skil_butup_num, skil_butup_pos, -1, 0);
    }
}
