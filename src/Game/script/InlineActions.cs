using System.Numerics;
using GDATA;
using Slb;
using Valtena.Engine;

/// <summary>Commands of one letter: flags, items, sounds, effects, jumps, warps, portraits.</summary>
public partial class gameSystem
{
    /// <summary>Numbers that a command has in parentheses.</summary>
    readonly int[] commandNumbers = new int[12];

    /// <summary>Runs the command at the walk's place, or steps over it. False for a letter that is none of these.</summary>
    public bool RunActionCommand(GameLib app, InlineWalk walk)
    {
        var (start, letter) = (walk.idx, walk.At(1));
        if (letter is 'E' or 'e' or 'T')
            walk.isWaiting = true;
        else if (letter == 'd')
            app.gamPha = Pha.TitleSetUp;
        if (!walk.IsExecute && letter != 'X')
        {
            walk.idx = EndOfAction(walk, letter);
            return true;
        }
        switch (letter)
        {
            case 'A' or 'H' or 'u' or 'x' or 'D' or 'U' or 'F' or 'f' or 'P' or 'S':
                if (ReadNumbers(app, walk, 2) > 0)
                    ChangeState(app, letter, commandNumbers[0], commandNumbers[1]);
                break;
            case 'I' or 'i':
                TakeOrGive(app, walk, isGiven: letter == 'i');
                break;
            case 'K' or 'y':
                if (ReadNumbers(app, walk, 2) > 0)
                    PayOut(app, letter, commandNumbers[0]);
                break;
            case 'V' when app.mes_vib_flg == 0:
                vib_time_set(app, Digits(walk, 2, 2));
                app.mes_vib_flg = 1;
                break;
            case 'M' when ReadNumbers(app, walk, 2) > 0: // "(channel,number)" has room for all numbers
                PlaySound(app, commandNumbers[0], commandNumbers[1], walk.IsFirst);
                break;
            case 'M':
                PlaySound(app, walk.Digit(2), Digits(walk, 3, 2), walk.IsFirst);
                break;
            case 'E':
                ShowScreenEffect(app, walk);
                break;
            case 'e':
                if (ReadNumbers(app, walk, 2) > 0)
                    ShowParticles(app, walk, start);
                break;
            case 'T':
                PostNotice(app, walk);
                break;
            case 'J' or 'R' or 'Z':
                AskForJump(app, walk, letter);
                break;
            case 'j':
                ChooseJump(app, walk);
                break;
            case 't':
                AskForWarp(app, walk);
                break;
            case 'v':
                walk.isNameMode |= walk.IsFirst;
                break;
            case 'N':
                SetSpeaker(app, walk, Digits(walk, 2, 3));
                break;
            case 'h':
                PlacePortrait(app, walk);
                break;
            case 'l' when walk.IsFirst:
                PlaceFace(app, walk);
                break;
            case 'X':
                ReadNumbers(app, walk, 3);
                FollowWithView(app, walk.text[Math.Min(start + 2, walk.text.Length - 1)], hasNumbers: walk.At(3) == '(');
                break;
            case 'a' when walk.IsFirst:
                LiftCharacter(app, walk);
                break;
            case 'z':
                if (ReadNumbers(app, walk, 2) > 0)
                    CallFairy(app, comes: commandNumbers[0] is 0 or 2);
                break;
        }
        walk.idx = start;
        walk.idx = EndOfAction(walk, letter);
        return true;
    }

    /// <summary>The command's last character.</summary>
    static int EndOfAction(InlineWalk walk, char letter)
    {
        var open = letter == 'X' ? 3 : 2;
        if (walk.At(open) == '(' || letter is 'j' or 'a' or 't')
            return walk.text.IndexOf(')', walk.idx) is >= 0 and var end ? end : walk.text.Length;
        return walk.idx + letter switch { 'v' => 1, 'I' or 'i' or 'V' => 3, 'M' or 'N' or 'h' => 4, 'l' => 8, 'E' => 10, _ => 2 };
    }

    // Arguments

    /// <summary>Reads what stands in the parentheses that open at a distance from the "%". Answers how many numbers there are.</summary>
    int ReadNumbers(GameLib app, InlineWalk walk, int open)
    {
        Array.Clear(commandNumbers);
        return walk.At(open) == '(' ? ReadNumbersFrom(app, walk.text, walk.idx + open + 1) : 0;
    }

    int ReadNumbersFrom(GameLib app, string text, int at)
    {
        var count = 0;
        app.str_num_idx = at;
        do
        {
            var number = str_num_get(app, text, app.str_num_idx, ",)", 0);
            if (count < commandNumbers.Length)
                commandNumbers[count++] = number;
        }
        while (app.str_end_cod == ',');
        return count;
    }

    /// <summary>A number with a fixed count of digits.</summary>
    static int Digits(InlineWalk walk, int distance, int count)
    {
        var number = 0;
        for (var i = 0; i < count; i++)
            number = number * 10 + walk.Digit(distance + i);
        return number;
    }

    /// <summary>
    /// A page is walked through again and again, and each of its commands runs once. All count, also those that have run:
    /// otherwise the first one of a line that comes later would be taken for one of them.
    /// There is room for 32 of a kind: scripts have a page for each line, so only a "raw" one could have more.
    /// </summary>
    static bool IsNew(ref int count, ref int done)
    {
        var bit = 1 << count++;
        var isNew = (done & bit) == 0;
        done |= bit;
        return isNew;
    }

    // Flags, variables, belongings

    void ChangeState(GameLib app, char letter, int number, int value)
    {
        var isFlag = letter is 'D' or 'U' or 'F' or 'f';
        if (!(isFlag ? IsNew(ref app.mes_flg_cnt, ref app.mes_flg_bit) : IsNew(ref app.mes_hen_cnt, ref app.mes_hen_bit)))
            return;
        if (letter is 'P' or 'S')
            SetHenBit(app, number, letter == 'P' ? 1 : 0);
        else if (isFlag)
            scr_flg_set(app, number, letter switch { 'D' => 0, 'U' => 1, 'F' => value, _ => FlagOf(number) + value });
        else
        {
            var written = letter switch
            {
                'A' => hensu_min_max_chk(app, number, VariableOf(number) + value),
                'x' => hensu_min_max_chk(app, number, VariableOf(number) + VariableOf(value)),
                'u' => VariableOf(value),
                _ => value,
            };
            scr_hensu_set(app, number, written);
        }
        MapChrUpdateChkFlgON(app);

        int FlagOf(int flag) => (uint)flag < GameLib.FlagByteCount ? app.scr_flg[flag] : 0;
        int VariableOf(int variable) => (uint)variable < GameLib.VariableCount ? app.scr_hensu[variable] : 0;
    }

    void TakeOrGive(GameLib app, InlineWalk walk, bool isGiven)
    {
        const int FirstColour = 10;
        var count = ReadNumbers(app, walk, 2);
        if (!(isGiven ? IsNew(ref app.item_set_cnt, ref app.item_set_flg) : IsNew(ref app.item_clr_cnt, ref app.item_clr_flg)))
            return;
        var (item, pieces) = (Digits(walk, 2, 2), 1);
        if (count > 0)
        {
            var group = commandNumbers[0];
            if ((uint)group >= (uint)GDAT.item_base_tbl.Length)
            {
                Log.Once($"{ScriptTitle(app)}: a text names an item of group {group}");
                return;
            }
            (item, pieces) = (GDAT.item_base_tbl[group] + commandNumbers[1], count > 2 ? commandNumbers[2] : 1);
            app.item_col_idx2 = item_icon_ptn_get(app, item);
            app.item_col_idx = getColIdxItemTbxPicChangeTbl(app, item, 1) is not -1 and var colour ? colour : group + FirstColour;
        }
        app.item_chk_cnt = pieces;
        app.scr_flg[Flg.ItemCheck] = (sbyte)item_chk(app, item, isGiven ? 1 : 0, isGiven);
    }

    void PayOut(GameLib app, char letter, int amount)
    {
        ref var isDone = ref letter == 'K' ? ref app.mes_medal_flg : ref app.mes_gold_flg;
        if (isDone != 0)
            return;
        isDone = 1;
        if (letter == 'y')
        {
            hen_gold_add(app, amount);
            return;
        }
        var coins = sint_get(app, app.scr_hensu, Hensu.GuildCoins) + (long)amount;
        if (amount >= 1)
            coins += (long)amount * Math.Max(get_have_item_num(app, ItemNumbers.Formation, 1), 0);
        else
            sint_set(app, app.scr_hensu, Hensu.GuildCoinsPaid, (int)Math.Min(sint_get(app, app.scr_hensu, Hensu.GuildCoinsPaid) - (long)amount, Purse.MostGold));
        sint_set(app, app.scr_hensu, Hensu.GuildCoins, (int)Math.Clamp(coins, 0, Purse.MostCoins));
    }

    // Sounds and effects

    void PlaySound(GameLib app, int channel, int number, bool isFirst)
    {
        const int OfMap = 90, Remembered = 96, Remember = 97;
        if (channel == 0 && number == Remember)
        {
            if (isFirst) // later passes would remember what the page itself plays
                scr_snd_memo = SndDrv.last_snd_no;
            return;
        }
        if (channel == 0)
            app.map_bgm_req_flg = false;
        ref var isDone = ref channel == 0 ? ref app.scr_bgm_req_flg : ref app.scr_snd_req_flg;
        if (isDone != 0)
            return;
        isDone = 1;
        if (channel == 0 && number == OfMap && IsMapSilent(app))
            bgm_stop(app);
        else if (channel == 0 && number == OfMap)
            bgm_req(app, map_bgm_no_get(app, app.scr_hensu[Hensu.Map]), PlaceMusicWait);
        else
            scr_snd_req(app, channel, channel != 0 ? ChgSoundSeIdx(number) : number == Remembered ? scr_snd_memo : number);
    }

    void ShowScreenEffect(GameLib app, InlineWalk walk)
    {
        const int AsVariable = 9, None = 99, KeyPressed = 2;
        if (!walk.IsFirst || (app.efe_draw_flg != 0 && app.efe_fade_draw_flg != 0))
        {
            if ((sbyte)app.efe_draw_flg < 0)
                return;
            disp_efe_ctrl(app);
            if ((sbyte)app.efe_draw_flg < 0 && app.efe_draw_key_wait != 0)
                app.efe_draw_key_wait = KeyPressed;
            return;
        }
        if (ReadNumbers(app, walk, 2) is var count && count == 0)
        {
            commandNumbers[0] = walk.Digit(2);
            for (var i = 0; i < 4; i++)
                commandNumbers[i + 1] = Digits(walk, 3 + 2 * i, 2);
        }
        efe_set(app, commandNumbers[0], commandNumbers[1], commandNumbers[2], commandNumbers[3], commandNumbers[4], false, isScr: count > 0);
        if (app.efe_draw_next_bg == AsVariable)
            app.efe_draw_next_bg = app.scr_hensu[Hensu.EffectBackground];
        else if (app.efe_draw_next_bg == None)
            app.efe_draw_next_bg = 0;
    }

    void ShowParticles(GameLib app, InlineWalk walk, int start)
    {
        const int Removes = 9999, AsSaved = -1, Depth = 5000, OnMap = 1;
        var (effect, place, who) = (commandNumbers[0], commandNumbers[3] - 1, commandNumbers[4]);
        if (!IsNew(ref app.tefe_set_cnt, ref app.tefe_set_flg))
            return;
        var isKept = place >= 0 && place < app.tefe_lock_tbl.Length;
        if (effect == Removes)
        {
            if (isKept)
            {
                RemoveLockedEffect(app, place);
                shared_data.back_shake = 0;
            }
            return;
        }
        var character = who == -1 ? -1 : gchr_idx_chg(app, who);
        var follows = IsCharacter(character) && (app.gchr_flg[character] & ChrFlg.InUse) != 0;
        str_num_get(app, walk.text, start + 3, ",)", 0);
        int x = Coordinate(Hensu.SavedX), y = Coordinate(Hensu.SavedY);
        var at = new Vector3(x + app.map_write_ofx + app.map_stop_err_ofx - app.scr_x, y - app.scr_y + app.map_write_ofy, Depth);
        if (follows)
            at += new Vector3(app.gchr_x[character], app.gchr_y[character], 0);
        var layer = cam_layer;
        cam_layer = OnMap;
        var made = efe_particle_set_sub(app, effect, at, 0, 1, at, at, "2D", 0, true, 0);
        cam_layer = layer;
        if (isKept && made != null)
            LockEffect(app, place, made, follows ? character : -1, x, y);

        int Coordinate(int saved)
        {
            var value = str_num_get(app, walk.text, app.str_num_idx, ",)", 0);
            return value == AsSaved ? app.scr_hensu[saved] : follows ? value : value * GameLib.CellSize + FractionOfCell(app);
        }
    }

    /// <summary>What stood behind the point of the number read last, in map units.</summary>
    static int FractionOfCell(GameLib app) => Num.Div(app.str_num_dec * GameLib.CellSize, app.str_num_car);

    /// <summary>A notice at the top of the screen. Its text follows the command.</summary>
    void PostNotice(GameLib app, InlineWalk walk)
    {
        const int Shown = 200;
        if (walk.At(2) != '(')
            return;
        var hasEffect = walk.At(3) == 'e';
        ReadNumbersFrom(app, walk.text, walk.idx + (hasEffect ? 4 : 3));
        var bit = 1ul << app.top_msg_set_cnt++;
        var row = get_top_msg_idx(app);
        if ((app.top_msg_set_flg & bit) != 0 || row < 0)
            return;
        app.top_msg_set_flg |= bit;
        var (notice, numbers) = (app.top_msg_tbl[row], commandNumbers);
        (notice[0], notice[1], notice[2]) = ((short)numbers[0], (short)numbers[1], (short)row);
        (notice[3], notice[4], notice[5]) = ((short)numbers[3], (short)numbers[4], (short)numbers[5]);
        notice[6] = notice[7] = (short)numbers[6];
        (notice[8], notice[9]) = hasEffect ? ((short)numbers[8], (short)numbers[7]) : ((short)numbers[7], (short)0);
        HangNotice(app, notice);
        app.key_zero_cnt_time = 0;
        app.top_msg_tbl_cnt++;
        app.not_key_zero_cnt_time = Shown;
    }

    // Jumps, calls and warps, for when the page is turned

    void AskForJump(GameLib app, InlineWalk walk, char letter)
    {
        if (app.msg_jmp_flg != MsgJump.None || walk.At(2) != '(')
            return;
        var (text, at) = (walk.text, walk.idx + 3);
        var isVariable = at < text.Length && text[at] == 'H';
        at += isVariable ? 1 : 0;
        var isName = at < text.Length && text[at] == 'L';
        (app.msg_jmp_lavel_str, app.msg_jmp_lavel_num) = ("", "");
        if (isName)
            app.msg_jmp_lavel_str = str_str_get(app, text, at + 1, ",)");
        var isPlace = !isName && text.IndexOf('\'', at, Math.Max(0, EndOfAction(walk, letter) - at)) >= 0;
        var count = !isName ? ReadNumbersFrom(app, text, at) : app.str_end_cod == ',' ? ReadNumbersFrom(app, text, app.str_num_idx) : 0;
        if (letter == 'Z')
        {
            AskForCall(app, isName, isVariable, count);
            return;
        }
        var hasPlace = !isName && count >= 5;
        var label = isName ? -1 : commandNumbers[hasPlace ? 4 : 0];
        app.msg_jmp_lavel = isVariable ? LabelIn(app, label) : label;
        (app.msg_jmp_map, app.msg_jmp_x, app.msg_jmp_y, app.msg_jmp_muki)
            = hasPlace ? (commandNumbers[0], commandNumbers[1], commandNumbers[2], commandNumbers[3]) : (app.scr_hensu[Hensu.Map], -1, -1, -1);
        app.msg_jmp_flg = (sbyte)(isPlace ? MsgJump.ToPlace : letter == 'R' ? MsgJump.ToKeyOfMap : MsgJump.ToKey);
    }

    static int LabelIn(GameLib app, int variable) => (uint)variable < GameLib.VariableCount ? (ushort)app.scr_hensu[variable] : 0;

    /// <summary>Another message speaks and comes back. Label 0 is the way back.</summary>
    void AskForCall(GameLib app, bool isName, bool isVariable, int count)
    {
        var label = isName ? -1 : isVariable ? LabelIn(app, commandNumbers[0]) : commandNumbers[0];
        if (isName && count > 0)
            app.msg_jmp_lavel_num = $"{LabelIn(app, commandNumbers[0]):00000}";
        var who = count > 1 ? commandNumbers[1] : -1;
        app.msg_jmp_flg = MsgJump.Call;
        if (label == 0)
        {
            app.not_flip_cnt = Math.Max(app.not_flip_cnt, app.scr_hensu[Hensu.MessageHold]);
            app.scr_hensu[Hensu.MessageHold] = 0;
            app.msg_jmp_flg = MsgJump.Return;
        }
        app.msg_not_clr_cnt = 1;
        app.not_flip_cnt += 2;
        if (who != -1 || app.wk_scr_gosub_cnt < 0)
            app.wk_scr_gosub_chr = who;
        (app.msg_jmp_lavel, app.wk_scr_gosub_ret_key, app.scr_msg_wait) = (label, count > 2 ? commandNumbers[2] : -1, MsgWait.CommandsAtOnce);
    }

    /// <summary>Conditions, ":" and where to go when they hold, ":" and where else; "#" begins others in case they don't.</summary>
    void ChooseJump(GameLib app, InlineWalk walk)
    {
        if (app.msg_if_jyoken != -1)
            return;
        var text = walk.text;
        app.str_num_idx = walk.idx + 3;
        int result;
        do
        {
            (app.msg_if_jmp_cnt, result) = (0, 0);
            do
            {
                msg_cmd_get(app, text, app.str_num_idx, "&:,)");
                if (ScrIfChk(app, app.msg_cmd_str ?? "", Value(app, 0), Value(app, 1), Value(app, 2)))
                    result = 1;
            }
            while (app.str_end_cod == '&');
            while (app.str_end_cod == ':')
                ReadJump(app, text);
        }
        while (app.str_end_cod == '#' && (result != 0 || app.msg_if_jmp_lavel[0] == 0));
        if (result >= app.msg_if_jmp_cnt)
            return;
        if (app.msg_if_jmp_lavel[result] != 0)
            app.msg_if_jyoken = result;
        else
            app.msg_if_jmp_cnt = 0;
    }

    void ReadJump(GameLib app, string text)
    {
        var (count, isPlace) = (0, false);
        do
        {
            isPlace |= app.str_num_idx < text.Length && text[app.str_num_idx] == '\'';
            var number = str_num_get(app, text, app.str_num_idx, ",:#)", 0);
            if (count < commandNumbers.Length)
                commandNumbers[count++] = number;
        }
        while (app.str_end_cod == ',');
        var jump = app.msg_if_jmp_cnt;
        if (jump >= app.msg_if_jmp_lavel.Length)
            return;
        var hasPlace = count >= 5;
        (app.msg_if_jmp_map[jump], app.msg_if_jmp_x[jump], app.msg_if_jmp_y[jump], app.msg_if_jmp_muki[jump])
            = hasPlace ? (commandNumbers[0], commandNumbers[1], commandNumbers[2], commandNumbers[3]) : (app.scr_hensu[Hensu.Map], -1, -1, -1);
        (app.msg_if_jmp_lavel[jump], app.msg_if_jmp_lavel_adr[jump]) = (commandNumbers[hasPlace ? 4 : 0], (short)(isPlace ? 1 : 0));
        app.msg_if_jmp_cnt++;
    }

    /// <summary>"X10,Y5,L": to a cell, and where to look there. "0x..." is another map.</summary>
    void AskForWarp(GameLib app, InlineWalk walk)
    {
        const int ThisMap = 207, Same = 255, Boarding = 3;
        if (app.mes_worp_flg != 0)
            return;
        var (text, end, leader, map) = (walk.text, EndOfAction(walk, 't'), app.plyIdx, ThisMap);
        int facing = app.gchr_muki[leader], x = app.gchr_x[leader] / GameLib.CellSize * GameLib.CellSize, y = app.gchr_y[leader] / GameLib.CellSize * GameLib.CellSize;
        for (var at = walk.idx + 2; at < end;)
        {
            var letter = text[at++];
            if (letter is 'L' or 'R' or 'U' or 'D')
            {
                facing = GetMukiChar2Vec(letter, text[at]);
                at += facing > Direction.Down ? 1 : 0;
            }
            else if (letter is 'X' or 'Y')
            {
                var cell = str_num_get(app, text, at, ",)", 0);
                var offset = cell is 0 or Same ? 0 : letter == 'X' ? app.map_move_ofs_x : app.map_move_ofs_y;
                var place = cell * GameLib.CellSize + FractionOfCell(app) + offset;
                (x, y) = letter == 'X' ? (place, y) : (x, place);
                at = Math.Max(at, app.str_num_idx);
            }
            else if (letter == '0' && text[at] == 'x')
            {
                map = str_num_get(app, text, at - 1, ",)", 0);
                at = Math.Max(at, app.str_num_idx);
            }
        }
        whiteFog?.FadeOut(0);
        (app.worpMuki, app.worpMap, app.worpFlg, app.worpPosX, app.worpPosY, app.mes_worp_flg) = ((sbyte)facing, map, WarpKind.Message, x, y, 1);
        var (flags, variables) = (app.scr_flg, app.scr_hensu);
        if (flags[Flg.WarpEffect] == 1)
            LeadEscape(app);
        else if (flags[Flg.AirshipLanding] != 0)
            flags[Flg.WarpEffect] = Boarding;
        else if (flags[Flg.WarpKeepsPosition] != 0)
        {
            (app.worpPosX, app.worpPosY, app.worpMuki) = (variables[Hensu.SavedX], variables[Hensu.SavedY], (sbyte)variables[Hensu.SavedFacing]);
            flags[Flg.WarpKeepsPosition] = 0;
        }
        if (variables[Hensu.MapEvent] != AnyKey)
            flg_eve_sys_set(app, variables[Hensu.MapEvent]);
    }

    /// <summary>An escape leads out of the map, to the place that its last way in belongs to.</summary>
    void LeadEscape(GameLib app)
    {
        const int Several = 9999, Places = 4, OtherWay = 4;
        var variables = app.scr_hensu;
        app.scr_flg[Flg.WarpEffect] = 2;
        app.worpFlg = WarpKind.Script;
        if ((uint)app.escapePosChgTblIdx < (uint)map_escape_chg_ex_tbl.Length)
        {
            var other = map_escape_chg_ex_tbl[app.escapePosChgTblIdx];
            Lead(other[4], other[5], other[6], other[7]);
            app.scr_flg[Flg.WarpEffect] = OtherWay;
            return;
        }
        var from = variables[Hensu.MapName] - 1;
        if ((uint)from >= (uint)map_escape_tbl.Length)
        {
            Lead(0, 0, 0, 0);
            return;
        }
        var way = map_escape_tbl[from];
        if (way[0] != Several)
        {
            var changed = MapEscapeChgChk(app, way[0]);
            var place = (uint)changed < (uint)map_escape_change_tbl.Length ? map_escape_change_tbl[changed] : way;
            Lead(way[0], place[1], place[2], way[6]);
            return;
        }
        for (var i = way[1]; i < way[1] + way[2] && i < map_escape_ex_tbl.Length; i++)
            if (map_escape_ex_idx_tbl[i] + 1 == variables[Hensu.WarpPoint])
            {
                Lead(map_escape_ex_tbl[i][0], map_escape_ex_tbl[i][1], map_escape_ex_tbl[i][2], map_escape_ex_tbl[i][6]);
                return;
            }
        (app.worpMap, app.worpPosX, app.worpPosY) = (variables[Hensu.Map] * Places, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        app.worpMuki = app.gchr_muki[app.plyIdx];

        void Lead(int map, int x, int y, int name)
        {
            (app.worpMap, app.worpPosX, app.worpPosY) = (map * Places, x * GameLib.CellSize, y * GameLib.CellSize);
            if (name >= 0)
                variables[Hensu.MapName] = (short)name;
        }
    }

    // Who speaks, and who is seen

    /// <summary>Marks a number that is a portrait and no speaker.</summary>
    const int NoSpeaker = 0x8000;

    /// <summary>The walk has shown a portrait of its own: the speaker brings none.</summary>
    static bool HasOwnPortrait(InlineWalk walk) => walk.speaker != -1 && (walk.speaker & NoSpeaker) != 0;

    void SetSpeaker(GameLib app, InlineWalk walk, int name)
    {
        const int Nobody = 998, FirstOther = 12, Other = 13;
        (msg_name_last, msg_name_last_set) = (name, 1);
        if (app.bup_all_clr_flg != 0)
        {
            bup_set(app, 0, 3, -1, 0);
            return;
        }
        var changesPlate = !walk.isNameMode;
        if (!walk.IsFirst)
            changesPlate &= app.msg_not_clr_cnt == 0;
        else if (!HasOwnPortrait(walk))
        {
            if (walk.speaker != -1 && walk.speaker != name)
                bup_set(app, 0, 3, -1, 0);
            if (changesPlate)
                app.msg_not_clr_cnt = 0;
        }
        if (!HasOwnPortrait(walk))
            walk.speaker = name;
        if (!changesPlate)
        {
            if (walk.IsFirst && name != NoName && name != app.name_win_cod)
                app.not_flip_cnt = Math.Max(app.not_flip_cnt, (short)3);
            return;
        }
        app.name_win_cod_old = NoName;
        if (app.next_clear_pos != -1)
        {
            bup_set(app, 0, 3, chk_name_bust_up(app, name, app.next_clear_pos) != 0 ? app.next_clear_pos : -1, 0);
            app.next_clear_pos = -1;
        }
        if (name != app.name_win_cod)
        {
            (app.name_win_cod, app.name_kao_set_flg) = ((short)name, 1);
            (app.name_win_idx, app.bup_active_num) = name >= Nobody ? ((short)-1, (short)-1) : ((short)name, (short)(name >= FirstOther ? Other : name));
        }
        if (app.bup_update_flg == 0 && app.name_win_idx is not -1 and not NoName)
            ShowSpeaker(app, walk.speaker, walk.IsFirst);
    }

    void ShowSpeaker(GameLib app, int speaker, bool holdsPicture)
    {
        const int Unknown = -1, Absent = 0;
        switch (chk_name_bust_up(app, speaker, -1))
        {
            case Unknown:
                bup_set(app, 0, 3, -1, 0);
                break;
            case Absent:
                (app.bup_active_on, app.bup_active_alpha, app.name_kao_set_flg) = (0, 0, 1);
                break;
        }
        ref var expression = ref app.scr_hensu[Hensu.Expression];
        var shown = expression != -1 ? set_name_bust_up(app, speaker, expression / 100, expression % 100)
            : app.name_kao_set_flg != 0 ? set_name_bust_up(app, speaker, -1, -1) : 0;
        expression = -1;
        if (holdsPicture && shown is (1 or 2) && app.not_flip_cnt < 2)
            app.not_flip_cnt += 2;
        app.name_kao_set_flg = 0;
    }

    /// <summary>A place with what is added to it: 4 and above blushes, 7 and above has faces of two digits.</summary>
    static (int Place, int Kind) SplitPlace(int pos) => pos < 4 ? (pos, 0) : pos < 7 ? (pos - 4, 1) : ((pos - 7) % 3, 2);

    void PlacePortrait(GameLib app, InlineWalk walk)
    {
        const int All = 3;
        changeBustupPosition(app, walk.text, walk.idx + 2, out var pos, out var chr, 0);
        if (pos == -1 || chr == -1)
            return;
        var (place, kind) = SplitPlace(pos);
        if (place == All)
        {
            if (app.bup_all_clr_flg != 0)
                return;
            if (walk.isNameMode)
            {
                req_name_bust_up(app, walk.speaker, 0, All, 0, 0, 0, 0, 0);
                return;
            }
            ForgetFaces(app);
        }
        else
            (app.face_type[place], app.mouth_type[place], app.tere_type[place]) = (0, 0, (sbyte)(kind == 1 ? 1 : 0));
        ShowOrKeep(app, chr, place);
    }

    static void ForgetFaces(GameLib app)
    {
        Array.Clear(app.face_type);
        Array.Clear(app.mouth_type);
        Array.Clear(app.tere_type);
        app.bup_all_clr_flg = 1;
    }

    /// <summary>A whole picture that is there already stays as it is.</summary>
    bool ShowOrKeep(GameLib app, int chr, int place)
    {
        if (place < app.bupOldNum.Length && PortraitNumbers.IsPicture(chr) && app.bupOldNum[place] == chr)
        {
            app.cptDrw |= Cpt.Portraits | Cpt.Cockpit;
            m_IsBupKeep = true;
            return false;
        }
        app.bup_update_flg = 1;
        bup_set(app, chr, place, -1, 0);
        return true;
    }

    void PlaceFace(GameLib app, InlineWalk walk)
    {
        const int All = 3, Hides = 99, KeepsPicture = 98, OfSpeaker = 100, AllGo = 200;
        changeBustupPosition(app, walk.text, walk.idx + 2, out var pos, out var chr, walk.isNameMode ? 1 : 0);
        int face = Digits(walk, 5, 2), mouth = Digits(walk, 7, 2);
        if (Digits(walk, 3, 2) == Hides)
        {
            app.name_win_cod = app.name_win_chg = NoName;
            app.next_clear_pos = (short)pos;
            clearUpdateBustupPosition();
            bup_set(app, Hides, pos, -1, 0);
            app.not_flip_cnt += 2;
            return;
        }
        if (pos == -1 || chr == -1)
            return;
        var (place, kind) = SplitPlace(pos is >= OfSpeaker and < AllGo ? pos - OfSpeaker : pos);
        var (face2, mouth2) = kind == 2 ? (face / 10, mouth / 10) : (0, 0);
        if (kind == 2)
            (face, mouth) = (face % 10, mouth % 10);
        if (walk.isNameMode)
        {
            var ofSpeaker = pos == AllGo ? AllGo : pos >= OfSpeaker ? OfSpeaker : place;
            req_name_bust_up(app, walk.speaker, chr, ofSpeaker, face, mouth, kind, face2, mouth2);
            return;
        }
        if (place == All)
        {
            if (app.bup_all_clr_flg == 0)
                ForgetFaces(app);
            if (!HasOwnPortrait(walk) && walk.speaker == -1)
            {
                app.name_win_cod = app.name_win_chg = NoName;
                if (app.not_flip_cnt < 2)
                    app.not_flip_cnt += 2;
            }
            clearUpdateBustupPosition();
            if (chr == KeepsPicture)
                return;
            bup_set(app, chr, All, -1, 0);
            app.bup_update_flg = 1;
            return;
        }
        (app.face_type[place], app.mouth_type[place], app.tere_type[place]) = ((sbyte)face, (sbyte)mouth, (sbyte)kind);
        (app.face_sub_type[place], app.mouth_sub_type[place]) = ((sbyte)face2, (sbyte)mouth2);
        if (chr == KeepsPicture)
            app.bup_update_flg = 1;
        else if (!ShowOrKeep(app, chr, place))
            return;
        walk.speaker = chr | NoSpeaker;
    }

    // The view, and people on the map

    void FollowWithView(GameLib app, char mode, bool hasNumbers)
    {
        const int SecondHalf = 150, Cell = GameLib.CellSize;
        var variables = app.scr_hensu;
        int width = (screen_width + Cell - 1) / Cell, height = (screen_height + Cell - 1) / Cell;
        var (first, second) = hasNumbers ? (commandNumbers[0], commandNumbers[1]) : (0, 1);
        var isSplit = mode == '0';
        if (!IsCharacter(first) || (isSplit && !IsCharacter(second)) || ((variables[Hensu.ViewLast] != 0) == isSplit
            && variables[Hensu.ViewCharacters] == first && (!isSplit || variables[Hensu.ViewCharacters + 1] == second)))
            return;
        v2_scr_cnt_set(app, isSplit ? 1 : 0);
        v2_scr_data_set(app, 0, first, 0, 0, isSplit ? (width + 2) / 2 : width, height);
        if (isSplit)
            v2_scr_data_set(app, 1, second, SecondHalf, 0, (width + 2) / 2, height);
        char_view_change(app, first);
        if (isSplit)
        {
            char_view_change(app, second);
            app.scr_flg[Flg.ViewLock] = 0;
        }
        app.map_rewrite_flg = 1;
    }

    /// <summary>"(c,height,time)" lifts somebody's picture, "(t,c)" lets him hop.</summary>
    void LiftCharacter(GameLib app, InlineWalk walk)
    {
        const int Hopping = 33, HopRow = 3;
        var hops = walk.At(3) == 't';
        ReadNumbersFrom(app, walk.text, walk.idx + (hops ? 5 : 3));
        var num = gchr_idx_chg(app, commandNumbers[0]);
        if (!IsCharacter(num))
            return;
        if (!hops)
        {
            app.gchr_ofy[num] = (short)commandNumbers[1];
            app.gchr_ofy_tim[num] = (sbyte)commandNumbers[2];
            return;
        }
        app.gchr_old_z[num] = Hopping;
        app.gchr_make_z[num] = app.gchr_object_z[num] = pyon_spd_tbl[HopRow][0];
        app.gchr_bef_z[num] = 0;
        (app.gchr_rot_add_frame[num], app.gchr_rot_add_frame_add[num]) = (1, 0);
    }

    void CallFairy(GameLib app, bool comes)
    {
        const int Held = 4;
        if (comes)
        {
            fairy_init(app);
            return;
        }
        if (app.scr_flg[Flg.FairyMayLeave] != 0)
            app.fairy_end_flg = 1;
        if (msg_show_flg >= 1 && !chr_move_chk(app, 0) && app.not_flip_cnt < Held)
            (app.not_flip_cnt, msg_show_flg) = (Held, Held);
    }
}
