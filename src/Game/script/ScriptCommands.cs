using Slb;

/// <summary>Numbers by which scripts ask for music.</summary>
file static class ScriptMusic
{
    public const int Remembered = 9996, Remember = 9997, OfMap = 9998, Stop = 9999;
}

/// <summary>The commands of the event scripts.</summary>
public partial class gameSystem
{
    /// <summary>The Effect command that has begun the effect over the picture; -1 for none.</summary>
    int effectCommand = -1;

    // Operands

    int NextSlot(GameLib app, int mode)
    {
        var number = get_scr_code(app, app.scr_idx, mode);
        app.scr_idx += ScriptCode.SlotLength;
        return number;
    }

    int NextValue(GameLib app) => NextSlot(app, ScriptRead.Value);

    int NextNumber(GameLib app) => NextSlot(app, ScriptRead.Number);

    /// <summary>The place of a label, where nothing else makes sense.</summary>
    int NextAddress(GameLib app) => NeedAddress(NextSlot(app, ScriptRead.Address));

    int NeedAddress(int address)
    {
        if (address == -1)
            scriptFault ??= "has a number where a label belongs";
        return address;
    }

    /// <summary>An operand that is read and then written.</summary>
    (int Cell, int Value) NextCell(GameLib app)
    {
        var value = get_scr_code(app, app.scr_idx, ScriptRead.Value);
        return (NextAddress(app), value);
    }

    /// <summary>The label in a table, by a number behind another label.</summary>
    int NextFromTable(GameLib app)
    {
        var table = NextAddress(app);
        var index = get_scr_code(app, NextAddress(app), ScriptRead.Value);
        return NeedAddress(get_scr_code(app, table + index * ScriptCode.SlotLength, ScriptRead.Address));
    }

    // Commands

    /// <summary>Runs the next command. False when it ends the slice.</summary>
    bool RunCommand(GameLib app)
    {
        var op = get_scr_code(app, app.scr_idx, ScriptRead.Byte);
        app.scr_idx++;
        switch (op)
        {
            case ScriptOp.EndSlice:
                mes_chr_make_chk(app);
                return false;
            case ScriptOp.Jump:
                app.scr_idx = NextAddress(app);
                break;
            case ScriptOp.Message:
                BeginMessage(app, NextAddress(app));
                break;
            case ScriptOp.SetAtLeastOne:
            {
                var (value, cell) = (NextValue(app), NextSlot(app, ScriptRead.Address));
                if (cell != -1)
                    set_scr_work(app, cell, Math.Max(value, 1));
                break;
            }
            case ScriptOp.JumpTable:
                app.scr_idx = NextFromTable(app);
                break;
            case ScriptOp.ScanPeople or ScriptOp.ScanEvents or ScriptOp.ScanMessages:
                return ScanTable(app, op, NextSlot(app, ScriptRead.Address));
            case >= ScriptOp.JumpEqual and <= ScriptOp.JumpGreaterOrEqual:
                JumpIf(app, Compare(op, NextValue(app), NextValue(app)));
                break;
            case >= ScriptOp.Add and <= ScriptOp.Remainder:
            {
                var (cell, value) = NextCell(app);
                set_scr_work(app, cell, Reckon(op, value, NextValue(app)));
                break;
            }
            case ScriptOp.Set:
                set_scr_work(app, NextAddress(app), NextValue(app));
                break;
            case ScriptOp.MessageByKey:
                BeginMessageByKey(app, NextAddress(app), NextValue(app));
                break;
            case ScriptOp.MessageByKeyAt:
                BeginMessageByKey(app, NextValue(app), NextValue(app));
                break;
            case ScriptOp.SetFlag:
            {
                var (flag, value) = (NextValue(app), NextValue(app));
                if (IsFlag(flag))
                    SetFlagByScript(app, flag, value);
                break;
            }
            case ScriptOp.SetVariable:
            {
                var (variable, value) = (NextNumber(app), NextValue(app));
                if (IsVariable(variable))
                    SetVariableByScript(app, variable, value);
                break;
            }
            case ScriptOp.JumpFlag:
            {
                var (flag, value) = (NextValue(app), NextValue(app));
                JumpIf(app, IsFlag(flag) && app.scr_flg[flag] == value);
                break;
            }
            case ScriptOp.JumpVariable:
            {
                var (mode, variable, number) = (NextValue(app), NextNumber(app), NextValue(app));
                JumpIf(app, IsVariable(variable) && chk_hensu(app, variable, number, mode));
                break;
            }
            case ScriptOp.GetFlag:
            {
                var (cell, flag) = (NextAddress(app), NextValue(app));
                set_scr_work(app, cell, IsFlag(flag) ? app.scr_flg[flag] : 0);
                break;
            }
            case ScriptOp.GetVariable:
            {
                var (cell, variable) = (NextAddress(app), NextNumber(app));
                set_scr_work(app, cell, IsVariable(variable) ? app.scr_hensu[variable] : 0);
                break;
            }
            case ScriptOp.Call:
                Call(app, NextAddress(app));
                break;
            case ScriptOp.CallPosition:
                Call(app, NextValue(app));
                break;
            case ScriptOp.CallTable:
                Call(app, NextFromTable(app));
                break;
            case ScriptOp.Return:
                if (app.ret_cnt > 0)
                    app.scr_idx = app.ret_idx[--app.ret_cnt];
                break;
            case ScriptOp.PositionOf:
                set_scr_work(app, NextAddress(app), NextAddress(app));
                break;
            case ScriptOp.PositionFromTable:
                set_scr_work(app, NextAddress(app), NextFromTable(app));
                break;
            case ScriptOp.Warp:
                WarpByScript(app, NextValue(app));
                break;
            case ScriptOp.Move:
            {
                var at = app.scr_idx - 1;
                var moves = NextAddress(app);
                return scriptFault == null && (chr_mov_ctrl(app, moves) || WaitAt(app, at));
            }
            case ScriptOp.CheckItem:
                CheckItem(app, NextValue(app), NextValue(app), NextValue(app));
                break;
            case ScriptOp.EventKey:
            {
                var (cell, kind) = NextCell(app);
                if (GetEventMessageKey(app, kind) is var key and not -1)
                    set_scr_work(app, cell, key);
                break;
            }
            case ScriptOp.OpenBox:
            {
                var cell = NextAddress(app);
                if (OpenBoxContents(app) is var item and not -1)
                    set_scr_work(app, cell, item);
                break;
            }
            case ScriptOp.Parameter:
            {
                var (index, cell) = (NextValue(app), NextAddress(app));
                if (index < app.makParCnt)
                    set_scr_work(app, cell, app.makParDat[index]);
                break;
            }
            case ScriptOp.Effect:
                return RunEffect(app);
            case ScriptOp.Music:
                PlayMusic(app, NextValue(app));
                break;
            case ScriptOp.Sound:
                PlaySound(app, NextValue(app));
                break;
            case ScriptOp.BuildTable:
                BuildTable(app, NextValue(app), NextSlot(app, ScriptRead.Address));
                break;
            case ScriptOp.Nothing or ScriptOp.Label:
                app.scr_idx += ScriptCode.SlotLength;
                break;
        }
        return true;
    }

    static bool Compare(int op, int a, int b) => op switch
    {
        ScriptOp.JumpEqual => a == b,
        ScriptOp.JumpUnequal => a != b,
        ScriptOp.JumpLess => a < b,
        ScriptOp.JumpGreater => a > b,
        ScriptOp.JumpLessOrEqual => a <= b,
        _ => a >= b,
    };

    static int Reckon(int op, int a, int b) => op switch
    {
        ScriptOp.Add => a + b,
        ScriptOp.Subtract => a - b,
        ScriptOp.Multiply => a * b,
        _ when b == 0 => 0,
        ScriptOp.Divide => a / b,
        _ => a % b,
    };

    bool IsFlag(int flag) => Exists(flag, GameLib.FlagByteCount, "names a flag that does not exist");

    bool IsVariable(int variable) => Exists(variable, GameLib.VariableCount, "names a variable that does not exist");

    bool Exists(int number, int count, string otherwise)
    {
        if ((uint)number < (uint)count)
            return true;
        scriptFault ??= otherwise;
        return false;
    }

    void JumpIf(GameLib app, bool holds)
    {
        var target = NextAddress(app);
        if (holds)
            app.scr_idx = target;
    }

    /// <summary>With seven calls open the script goes on behind the next one.</summary>
    static void Call(GameLib app, int target)
    {
        const int MostCalls = 7;
        if (app.ret_cnt >= MostCalls)
            return;
        app.ret_idx[app.ret_cnt++] = app.scr_idx;
        app.scr_idx = target;
    }

    /// <summary>The command runs again in the next frame.</summary>
    static bool WaitAt(GameLib app, int at)
    {
        app.scr_idx = at;
        return false;
    }

    void BeginMessage(GameLib app, int text)
    {
        app.joy_wait = 3;
        app.scr_msg_idx = text;
        scr_msg_clr(app);
    }

    void BeginMessageByKey(GameLib app, int block, int key)
    {
        app.joy_wait = 3;
        if (app.scr_work32 != 0)
            (key, app.scr_work32) = (app.scr_work32, 0);
        app.scr_msg_idx = chk_scr_msg(app, block, key);
        if (app.scr_msg_idx != -1)
            scr_msg_clr(app);
    }

    bool ScanTable(GameLib app, int op, int table)
    {
        var kind = op - ScriptOp.ScanPeople;
        if (op != ScriptOp.ScanEvents && NeedAddress(table) == -1)
            return true;
        var found = scr_action_chk(app, table, tbl_make_base[kind], tbl_make_makFlg[kind]);
        if (found < 0)
            return true;
        switch (op)
        {
            case ScriptOp.ScanPeople:
                char_make_ctrl(app);
                break;
            case ScriptOp.ScanMessages:
                BeginMessage(app, NeedAddress(get_scr_code(app, found + 1, ScriptRead.Address)));
                break;
            case ScriptOp.ScanEvents:
                var type = get_byte_code(app, found + 1);
                app.scr_hensu[Hensu.EventKind] = (short)type;
                if (app.gchr_flg[app.plyIdx] != 0 || type is not (EventKind.MapMessage or EventKind.Message))
                    break;
                // Looking for the event has emptied the lists of people.
                app.chrMakChk = true;
                mes_chr_make_chk(app);
                return false;
        }
        return true;
    }

    void CheckItem(GameLib app, int item, int mode, int count)
    {
        const int Forget = 65535;
        app.item_chk_cnt = count;
        if (item == Forget)
            app.scr_hensu[Hensu.LastItem] = 0;
        else
            app.scr_flg[Flg.ItemCheck] = (sbyte)item_chk(app, item, mode);
    }

    void WarpByScript(GameLib app, int how)
    {
        const int KeepsFade = 99, ChangeMap = 6, OtherEnd = 3;
        var request = app.makParDat;
        worp_chr_clr(app);
        DropRoute();
        if (app.gchr_hp[app.plyIdx] == 0)
            return;
        efe_wait_set(app, 1);
        app.worpPosX = -1;
        app.worpFlg = (sbyte)(how == KeepsFade ? WarpKind.KeepsFade : WarpKind.Script);
        var end = ChangeMap;
        switch (app.makParCnt)
        {
            case 0:
                app.worpMap = app.scr_hensu[Hensu.Map] * 4 + app.scr_hensu[Hensu.Place];
                break;
            case 1 when request[0] is >= 192 and <= 196:
                end = OtherEnd;
                break;
            case 1:
                app.worpMap = request[0];
                break;
            case 2:
                return;
            case 3:
                chara_worp(app, request[0], request[1], request[2]);
                if (app.scr_tobi_flg != 0)
                    app.scr_tobi_flg = 2;
                return;
            default:
                (app.worpPosX, app.worpPosY, app.worpMuki, app.worpMap) = (request[0], request[1], (sbyte)request[2], request[3]);
                break;
        }
        app.scr_hensu[Hensu.SceneEnd] = (short)end;
    }

    /// <summary>Begins an effect over the picture and waits for its end.</summary>
    bool RunEffect(GameLib app)
    {
        var at = app.scr_idx - 1;
        var (kind, time, speed, background, key) = (NextValue(app), NextValue(app), NextValue(app), NextValue(app), NextValue(app));
        if (app.efe_draw_flg == 0 && effectCommand != at)
        {
            effectCommand = at;
            efe_set(app, kind, time, speed, background, key);
            return WaitAt(app, at);
        }
        // The field ends effects too, when nothing holds it.
        if (app.efe_draw_flg != 0 && !disp_efe_ctrl(app))
            return WaitAt(app, at);
        app.efe_draw_flg = 0;
        effectCommand = -1;
        return true;
    }

    void PlayMusic(GameLib app, int number)
    {
        switch (number)
        {
            case ScriptMusic.Remembered: bgm_req(app, scr_snd_memo, 0); break;
            case ScriptMusic.Remember: scr_snd_memo = SndDrv.last_snd_no; break;
            case ScriptMusic.OfMap: map_bgm_req_set(app); break;
            case ScriptMusic.Stop: snd_stop(app, 0); break;
            default: bgm_req(app, number, 0); break;
        }
    }

    void PlaySound(GameLib app, int number)
    {
        const int OfEvent = 5555;
        if (number == OfEvent)
            number = app.makParDat[0] & 0xFF;
        snd_req_sub(app, number, 1);
    }

    void BuildTable(GameLib app, int kind, int table)
    {
        if (table == -1)
            return;
        if (kind == 0)
            make_eve_field_map_tbl(app, table);
        else if (kind == 1)
            makeItemNumTbxTbl(app);
    }
}
