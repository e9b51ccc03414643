using Valtena.Engine;

/// <summary>Moves inside texts, %m: who goes where, step by step.</summary>
public partial class gameSystem
{
    /// <summary>Letters of a step that only shift what follows.</summary>
    const string MoveOffsets = "Bbc";

    /// <summary>Reads the command at the walk's place, and in the first pass begins the moves.</summary>
    public void RunMoveCommand(GameLib app, InlineWalk walk)
    {
        var (text, at) = (walk.text, walk.idx + 2);
        if (walk.IsFirst && walk.At(2) == '(')
        {
            if (walk.At(3) == 'w')
                app.scr_msg_wait_time = app.scr_hensu[Hensu.DoubleSpeed] != 0 ? 0 : str_num_get(app, text, at + 2, ")", 0);
        }
        else if (walk.IsFirst)
        {
            var number = str_num_get(app, text, at, ":(", 0);
            var range = app.str_end_cod == ':' ? str_num_get(app, text, app.str_num_idx, "(", -1) : -1;
            if (app.str_end_cod == '(')
                ReadSteps(app, walk, number, range);
        }
        walk.idx = EndOfMoves(text, at);
    }

    /// <summary>The last character of all steps with what is added to them by "+".</summary>
    static int EndOfMoves(string text, int at)
    {
        while (true)
        {
            for (var depth = 0; at < text.Length; at++)
            {
                depth += text[at] switch { '(' => 1, ')' => -1, _ => 0 };
                if (depth == 0 && text[at] == ')')
                    break;
            }
            while (at + 2 < text.Length && text[at + 1] == '+' && text[at + 2] is 'E' or 'A' or 'L')
                at += 4;
            if (at + 2 >= text.Length || text[at + 1] != '+' || text[at + 2] != '(')
                return Math.Min(at, text.Length);
            at += 2;
        }
    }

    void ReadSteps(GameLib app, InlineWalk walk, int number, int range)
    {
        const int LeaderToo = 256;
        var (text, mover) = (walk.text, isStepBack ? app.plyIdx : gchr_idx_chg(app, number));
        isStepBack = false;
        if (!IsCharacter(mover) && mover is not (ViewToCorner or ViewToMiddle or ViewToLeader))
        {
            Log.Once($"{ScriptTitle(app)}: a text moves number {number}, who is nobody");
            return;
        }
        (app.wk_scr_ofs_x, app.wk_scr_ofs_y, app.wk_scr_ofs_chr) = (0, 0, 0);
        BeginSteps(app, walk, mover);
        var (startX, startY, count, loops) = (app.wk_move_pos_x[0], app.wk_move_pos_y[0], 0, false);
        while (true)
        {
            var isOffset = app.str_num_idx < text.Length && MoveOffsets.Contains(text[app.str_num_idx])
                && !text.AsSpan(app.str_num_idx).StartsWith("BU");
            if (count > 0)
                ClearStep(app, count);
            ReadStep(app, walk, mover, count);
            if (IsCharacter(mover) && app.wk_move_spd[count] == 0
                && (app.wk_move_pos_x[count] != app.gchr_x[mover] || app.wk_move_pos_y[count] != app.gchr_y[mover]))
                app.wk_move_spd[count] = 12;
            count += isOffset ? 0 : 1;
            var at = app.str_num_idx;
            for (; at + 1 < text.Length && text[at] == '+' && text[at + 1] is 'E' or 'A' or 'L'; at += 4)
            {
                loops |= text[at + 1] == 'L';
                if (text[at + 1] == 'E')
                    app.move_aft_eve = mover;
                if (text[at + 1] != 'L')
                    app.move_act_flg |= 1;
            }
            if (at + 1 >= text.Length || text[at] != '+' || text[at + 1] != '(')
                break;
            if (count == GameLib.MoveSteps)
            {
                Log.Once($"{ScriptTitle(app)}: a text gives somebody more than {GameLib.MoveSteps} steps");
                break;
            }
            app.str_num_idx = at + 2;
        }
        if (count == 0)
            return;
        GiveSteps(app, walk, mover, range, count, startX, startY, loops);
        if (number == LeaderToo && mover != 0)
            GiveSteps(app, walk, 0, -1, count, startX, startY, loops);
    }

    /// <summary>Where the first step begins.</summary>
    void BeginSteps(GameLib app, InlineWalk walk, int mover)
    {
        const int Speed = 10;
        int x, y, height = 0;
        if (IsCharacter(mover))
            (x, y, height) = (app.gchr_x[mover], app.gchr_y[mover], app.gchr_height[mover][0]);
        else
        {
            if (mover == ViewToLeader)
            {
                (x, y) = (app.scr_now_x, app.scr_now_y);
                ClearViewMove();
            }
            else
                (x, y) = (scrViewX == ViewFollows ? app.v2_scr_x[0] : scrViewX, scrViewY == ViewFollows ? app.v2_scr_y[0] : scrViewY);
            (app.view_x, app.view_y, app.view_object_x, app.view_object_y) = (x, y, x, y);
            walk.hasMove = true;
        }
        (app.wk_move_pos_x[0], app.wk_move_pos_y[0], app.wk_move_spd[0], app.wk_move_height[0]) = ((short)x, (short)y, Speed, (sbyte)height);
        ClearStepWork(app, 0);
    }

    /// <summary>A step goes on from where the one before it has led.</summary>
    static void ClearStep(GameLib app, int s)
    {
        if (s >= GameLib.MoveSteps)
            return;
        (app.wk_move_pos_x[s], app.wk_move_pos_y[s]) = (app.wk_move_pos_x[s - 1], app.wk_move_pos_y[s - 1]);
        (app.wk_move_spd[s], app.wk_move_height[s]) = (app.wk_move_spd[s - 1], app.wk_move_height[s - 1]);
        ClearStepWork(app, s);
    }

    static void ClearStepWork(GameLib app, int s)
    {
        const sbyte Ahead = 127, NoSound = 99;
        app.wk_move_muki[s] = Ahead;
        app.wk_move_alpha[s] = app.wk_move_blend_add[s] = -1;
        app.wk_move_pefe_req[s] = app.wk_move_pefe_chr[s] = app.wk_move_ptn_num[s] = -1;
        app.wk_move_ptn_spd[s] = 1;
        app.wk_gchr_scaleW[s] = app.wk_gchr_scaleH[s] = 100;
        app.wk_gchr_color[s] = Color.White;
        Array.Clear(app.wk_move_efe_para[s]);
        (app.wk_move_snd_para[s][0], app.wk_move_snd_para[s][1]) = (NoSound, 0);
        foreach (var list in (ReadOnlySpan<short[][]>)[app.wk_move_fset_para[s], app.wk_move_hset_para[s], app.wk_move_cmd_para[s]])
            foreach (var entry in list)
                Array.Fill(entry, (short)-1);
        app.wk_move_jmp[s] = app.wk_gchr_muki_cnt[s] = app.wk_move_pyon_cnt[s] = app.wk_move_pyon_rot[s] = app.wk_move_pru_cnt[s] = 0;
        app.wk_move_ang[s] = app.wk_move_ang_cnt[s] = app.wk_move_pyon_rot_frame[s] = app.wk_move_draw_ofx[s] = app.wk_move_draw_ofy[s] = 0;
        app.wk_move_blend_add_cnt[s] = 0;
        app.wk_move_wait[s] = app.wk_move_alpha_time[s] = app.wk_move_blend_add_time[s] = 0;
        app.wk_move_kubifuri_cnt[s] = app.wk_move_kubifuri_wait[s] = app.wk_move_kubifuri_img[s] = 0;
        app.wk_move_pefe_x[s] = app.wk_move_pefe_y[s] = app.wk_move_pefe_id[s] = 0;
        app.wk_move_pyon_wait[s] = app.wk_move_flg_set[s] = app.wk_move_flg_clr[s] = app.wk_move_flg2_set[s] = app.wk_move_flg2_clr[s] = 0;
        app.wk_move_pos_z[s] = app.wk_move_zspd[s] = app.wk_gchr_scale_time[s] = app.wk_gchr_color_time[s] = 0;
        app.wk_move_pyon_rot_cnt[s] = 0;
        app.wk_move_muki_wait[s] = 0;
        app.wk_move_furu_dat[s] = 0;
    }

    // A step's commands. str_num_idx is where to read on, str_end_cod what ended the command before.

    void ReadStep(GameLib app, InlineWalk walk, int mover, int s)
    {
        var text = walk.text;
        do
        {
            if (app.str_num_idx >= text.Length)
                return;
            var letter = text[app.str_num_idx++];
            if (letter == ')')
                return;
            app.str_end_cod = ',';
            if (letter is 'U' or 'D' or 'L' or 'R')
                walk.hasTurn |= !SetCommandMoveMuki(app, mover, text, app.str_num_idx, s, letter);
            else if (!ReadPlace(app, walk, mover, s, letter) && !ReadLook(app, text, s, letter))
                ReadBits(app, text, s, letter);
        }
        while (app.str_end_cod == ',');
    }

    static char NextLetter(GameLib app, string text) => app.str_num_idx < text.Length ? text[app.str_num_idx] : ')';

    /// <summary>Reads on behind a letter if it comes next.</summary>
    static bool Takes(GameLib app, string text, char letter)
    {
        if (NextLetter(app, text) != letter)
            return false;
        app.str_num_idx++;
        return true;
    }

    int NextNumber(GameLib app, string text)
    {
        var number = str_num_get(app, text, app.str_num_idx, ",)", 0);
        if (app.str_end_cod == '\0')
            app.str_num_idx = text.Length;
        return number;
    }

    static void EndWithoutNumber(GameLib app, string text) => (app.str_end_cod, app.str_num_idx) = (NextLetter(app, text), app.str_num_idx + 1);

    /// <summary>Where, when and how fast.</summary>
    bool ReadPlace(GameLib app, InlineWalk walk, int mover, int s, char letter)
    {
        const int AtOnce = 1, Special = 2, Cell = GameLib.CellSize;
        var text = walk.text;
        switch (letter)
        {
            case 'X' or 'Y':
                ReadCell(app, text, mover, s, letter == 'X');
                return true;
            case 'S':
                var speed = NextNumber(app, text);
                if (speed is 99 or 999)
                    app.wk_move_jmp[s] = Special;
                else
                    app.wk_move_spd[s] = (short)speed;
                return true;
            case 'W':
                var wait = NextNumber(app, text);
                app.wk_move_wait[s] = (short)(app.scr_hensu[Hensu.DoubleSpeed] != 0 ? 1 : wait);
                return true;
            case 'J':
                app.wk_move_jmp[s] = AtOnce;
                EndWithoutNumber(app, text);
                return true;
            case 'F':
                SetTarget(app, s, app.scr_hensu[Hensu.ArrivalX] - app.wk_scr_ofs_x, app.scr_hensu[Hensu.ArrivalY] - app.wk_scr_ofs_y);
                (app.wk_move_muki[s], app.wk_move_jmp[s]) = ((sbyte)app.scr_hensu[Hensu.ArrivalFacing], AtOnce);
                EndWithoutNumber(app, text);
                return true;
            case 'B' when Takes(app, text, 'U'):
                (app.wk_move_kubifuri_cnt[s], app.wk_move_kubifuri_wait[s], app.wk_move_kubifuri_img[s]) = ((short)(NextNumber(app, text) + 2), 10, 98);
                return true;
            case 'B':
                app.wk_scr_ofs_x = NextNumber(app, text) * Cell;
                return true;
            case 'b':
                app.wk_scr_ofs_y = NextNumber(app, text) * Cell;
                return true;
            case 'c':
                app.wk_scr_ofs_chr = NextNumber(app, text);
                return true;
            case 'V':
                GoBeyondScreen(app, text, s);
                return true;
            case 'M':
                ReadMeeting(app, text, mover, s);
                return true;
            case 'N': // "NL": beside the leader, on his left if there is room
                var (x, y) = FreeBesideLeader(app, GetMukiChar2Vec(NextLetter(app, text), ')'));
                SetTarget(app, s, x, y);
                app.str_num_idx++;
                EndWithoutNumber(app, text);
                return true;
            case 'P' when NextLetter(app, text) is 'O' or 'C' or 'D':
                GoToSomebody(app, text, mover, s, text[app.str_num_idx++]);
                return true;
            default:
                return false;
        }
    }

    static void SetTarget(GameLib app, int s, int x, int y) => (app.wk_move_pos_x[s], app.wk_move_pos_y[s]) = ((short)x, (short)y);

    void ReadCell(GameLib app, string text, int mover, int s, bool isX)
    {
        const int Leader = 255, Chosen = 256, Partner = 257, Remembered = 258, PartnersMiddle = 259, Cell = GameLib.CellSize;
        var cell = NextNumber(app, text);
        var fraction = FractionOfCell(app);
        var isSomebody = fraction == 0 && cell is >= Leader and <= PartnersMiddle;
        var position = isX ? app.wk_move_pos_x : app.wk_move_pos_y;
        if (!isSomebody)
        {
            var offset = cell == 0 && IsCharacter(mover) ? 0 : isX ? app.map_move_ofs_x : app.map_move_ofs_y;
            position[s] = (short)(cell * Cell + fraction + offset - (isX && !IsCharacter(mover) ? screen_ofx : 0));
            return;
        }
        if (cell == Remembered)
        {
            var row = chk_record_chridx(app, mover);
            if (row < 0)
                return;
            position[s] = app.scr_hensu[GetChrIdxChgData(row, isX ? 1 : 2)];
            app.wk_move_muki[s] = (sbyte)app.scr_hensu[GetChrIdxChgData(row, 3)];
            return;
        }
        if (cell == Leader && mover == ViewToCorner)
        {
            scrViewX = scrViewY = ViewFollows;
            view_move_wait = UntilViewStands;
        }
        var who = cell switch { Leader => app.plyIdx, Chosen => app.scr_hensu[Hensu.LeadersInOrder], _ => app.eve_chr_num };
        if (!IsCharacter(who))
            return;
        int place = isX ? app.gchr_x[who] : app.gchr_y[who];
        if (cell == PartnersMiddle)
            place += ((isX ? app.gchr_atr_size_x[who] : app.gchr_atr_size_y[who]) / Cell - 1) / 2 * Cell;
        if (cell is Partner or PartnersMiddle || (cell == Leader && mover == 0))
            place = place / Cell * Cell;
        position[s] = (short)place;
        if (cell is Chosen or PartnersMiddle)
            app.wk_move_muki[s] = app.gchr_muki[who];
    }

    void GoBeyondScreen(GameLib app, string text, int s)
    {
        const int Cell = GameLib.CellSize;
        var side = NextLetter(app, text);
        app.str_num_idx++;
        var distance = NextNumber(app, text) * Cell;
        distance += FractionOfCell(app);
        switch (side)
        {
            case 'U':
                app.wk_move_pos_y[s] = (short)(Math.Max(app.scr_min_y, app.scr_y) - distance - Cell);
                break;
            case 'D':
                app.wk_move_pos_y[s] = (short)(Math.Min(app.scr_y + app.scr_put_dot_size_y, app.scr_max_y) + distance);
                break;
            case 'L':
                app.wk_move_pos_x[s] = (short)(Math.Max(app.scr_min_x, app.scr_x) - distance - Cell);
                break;
            case 'R':
                app.wk_move_pos_x[s] = (short)(Math.Min(app.scr_x + app.scr_put_dot_size_x, app.scr_max_x) + distance);
                break;
        }
    }

    /// <summary>"MC=5" goes to somebody, "MCX=" and "MCY=" in one direction only, "MCM=" looks at him; "MR1" is mirrored.</summary>
    void ReadMeeting(GameLib app, string text, int mover, int s)
    {
        const int Gradually = 16;
        if (Takes(app, text, 'R'))
        {
            SetBit(app.wk_move_flg2_set, app.wk_move_flg2_clr, s, ChrFlg2.Mirrored, NextNumber(app, text) == 1);
            return;
        }
        var isMeeting = Takes(app, text, 'C');
        var what = isMeeting ? NextLetter(app, text) : ' ';
        if (!isMeeting || what is not ('=' or 'X' or 'Y' or 'M'))
        {
            NextNumber(app, text);
            return;
        }
        for (; NextLetter(app, text) is not ('=' or ')'); app.str_num_idx++)
        {
            var letter = NextLetter(app, text);
            if (letter is '+' or '-')
                app.wk_move_flg2_clr[s] |= letter == '+' ? ChrFlg2.Clockwise : ChrFlg2.CounterClockwise;
            else if (char.IsAsciiDigit(letter))
                app.wk_move_muki_wait[s] = (sbyte)(letter - '0');
        }
        app.str_num_idx += NextLetter(app, text) == '=' ? 1 : 0;
        var number = NextNumber(app, text);
        var who = gchr_idx_chg(app, number);
        if (!IsCharacter(who))
            return;
        if (what == 'M')
        {
            app.wk_move_muki[s] = (sbyte)(Gradually + FacingTo(app, mover, s, who));
            return;
        }
        if (number == 0 && mover == ViewToCorner)
            view_move_wait = UntilViewStands;
        SetTarget(app, s, what == 'Y' ? app.wk_move_pos_x[s] : app.gchr_x[who], what == 'X' ? app.wk_move_pos_y[s] : app.gchr_y[who]);
    }

    int FacingTo(GameLib app, int mover, int s, int who)
        => IsCharacter(mover) ? GetMoveMuki(app, mover, app.wk_move_pos_x[s], app.wk_move_pos_y[s], app.gchr_x[who], app.gchr_y[who], app.gchr_muki[mover]) : 0;

    void GoToSomebody(GameLib app, string text, int mover, int s, char how)
    {
        int who = how == 'D' ? app.scr_hensu[Hensu.LeadersInOrder] : app.plyIdx;
        EndWithoutNumber(app, text);
        if (!IsCharacter(who))
            return;
        app.wk_move_muki[s] = how == 'O' ? app.gchr_muki[who] : (sbyte)FacingTo(app, mover, s, who);
        if (how == 'O')
            app.wk_move_jmp[s] = 1;
        SetTarget(app, s, app.gchr_x[who] - app.wk_scr_ofs_x, app.gchr_y[who] - app.wk_scr_ofs_y);
    }

    /// <summary>Hops, turns, fades, sizes and colours.</summary>
    bool ReadLook(GameLib app, string text, int s, char letter)
    {
        const int Fixed = 4096, UsualFade = 12;
        switch (letter)
        {
            case 'K' when Takes(app, text, 'O'):
                (app.wk_move_kubifuri_cnt[s], app.wk_move_kubifuri_wait[s], app.wk_move_kubifuri_img[s]) = ((short)(NextNumber(app, text) + 2), 10, 100);
                return true;
            case 'K':
                var turns = NextNumber(app, text);
                (app.wk_move_pyon_rot[s], app.wk_move_pyon_rot_cnt[s]) = turns switch
                {
                    >= 30 => ((sbyte)(turns % 2 != 0 ? 2 : 1), (sbyte)0),
                    >= 10 => ((sbyte)(turns / 10), (sbyte)Math.Max(turns % 10 - 1, 0)),
                    _ => ((sbyte)turns, (sbyte)0),
                };
                return true;
            case 'G':
                var isMirrored = Takes(app, text, 'M');
                var side = "URDL".IndexOf(NextLetter(app, text));
                app.str_num_idx++;
                app.wk_move_ang[s] = (sbyte)(Math.Max(side, 0) + (isMirrored ? 4 : 0));
                if (NextLetter(app, text) is ',' or ')')
                    EndWithoutNumber(app, text);
                else
                    app.wk_move_ang_cnt[s] = (sbyte)NextNumber(app, text);
                return true;
            case 'P' when Takes(app, text, 'R'):
                app.wk_move_pru_cnt[s] = (sbyte)NextNumber(app, text);
                return true;
            case 'P' when Takes(app, text, 'T'):
                (Takes(app, text, 'S') ? app.wk_move_ptn_spd : app.wk_move_ptn_num)[s] = (short)NextNumber(app, text);
                return true;
            case 'P':
                var hops = NextNumber(app, text);
                (app.wk_move_pyon_cnt[s], app.wk_move_pyon_wait[s]) = ((sbyte)(hops % 100), hops / 100);
                return true;
            case 'f' when NextLetter(app, text) is not ('l' or 'r'):
                if (!char.IsAsciiDigit(NextLetter(app, text)) && NextLetter(app, text) is not (',' or ')'))
                    app.str_num_idx++;
                if (NextLetter(app, text) is ',' or ')')
                {
                    EndWithoutNumber(app, text);
                    return true;
                }
                (app.wk_move_alpha[s], app.wk_move_alpha_time[s], app.wk_move_wait[s]) = ((sbyte)NextNumber(app, text), UsualFade, -1);
                if (app.str_end_cod == ',' && char.IsAsciiDigit(NextLetter(app, text)))
                    app.wk_move_alpha_time[s] = (short)NextNumber(app, text);
                return true;
            case 'f' when Takes(app, text, 'r'):
                app.wk_move_furu_dat[s] = (sbyte)(NextNumber(app, text) is >= 1 and var looks ? looks : 11);
                return true;
            case 'Z':
                (app.wk_gchr_scaleW[s], app.wk_gchr_scaleH[s]) = (NextNumber(app, text) / 100f, LabelledNumber() / 100f);
                app.wk_gchr_scale_time[s] = Math.Max(LabelledNumber(), 1);
                return true;
            case 'E':
                app.wk_gchr_color[s] = new(NextNumber(app, text) / 255f, NextNumber(app, text) / 255f, NextNumber(app, text) / 255f);
                app.wk_gchr_color_time[s] = Math.Max(NextNumber(app, text), 1);
                return true;
            case 'A':
                ReadFade(app, text, s);
                return true;
            case 'k':
                app.wk_move_pyon_rot_frame[s] = (sbyte)NextNumber(app, text);
                return true;
            case 'o':
                app.wk_move_draw_ofy[s] = (sbyte)NextNumber(app, text);
                return true;
            case 'O':
                app.wk_move_draw_ofx[s] = (sbyte)NextNumber(app, text);
                return true;
            case 'z':
                var rises = Takes(app, text, 's') ? app.wk_move_zspd : app.wk_move_pos_z;
                Takes(app, text, 'a');
                rises[s] = NextNumber(app, text) * Fixed;
                rises[s] += Num.Div(app.str_num_dec * Fixed, app.str_num_car);
                return true;
            case '*':
                ReadAction(app, text, s);
                return true;
            default:
                return false;
        }

        // The second and third number may have a letter before them
        int LabelledNumber()
        {
            if (app.str_end_cod != ',')
                return 0;
            app.str_num_idx += char.IsAsciiLetter(NextLetter(app, text)) ? 1 : 0;
            return NextNumber(app, text);
        }
    }

    void ReadFade(GameLib app, string text, int s)
    {
        if (Takes(app, text, 'L'))
            app.wk_move_alpha[s] = (sbyte)Math.Clamp(NextNumber(app, text), 0, 100);
        else if (Takes(app, text, 'S'))
            app.wk_move_alpha_time[s] = (short)Math.Max(NextNumber(app, text), 0);
        else if (Takes(app, text, 'A'))
        {
            if (Takes(app, text, 'N'))
                app.wk_move_blend_add[s] = (sbyte)Math.Clamp(NextNumber(app, text), 0, 100);
            else if (Takes(app, text, 'C'))
                app.wk_move_blend_add_cnt[s] = (sbyte)NextNumber(app, text);
            else if (Takes(app, text, 'S'))
                app.wk_move_blend_add_time[s] = (short)NextNumber(app, text);
        }
    }

    /// <summary>What happens with the step: "*U(5)" switches flag 5 on, "*M199" plays a sound.</summary>
    void ReadAction(GameLib app, string text, int s)
    {
        const int Vibrates = 86;
        var letter = NextLetter(app, text);
        app.str_num_idx++;
        switch (letter)
        {
            case 'D' or 'U' or 'F' or 'H' or 'E' or 'e':
                Takes(app, text, '(');
                scr_eve_move_para_set(app, text, app.str_num_idx, letter, s, 0, letter switch { 'D' or 'U' => 1, 'F' or 'H' => 2, _ => 5 });
                break;
            case 'M':
                var sound = NextNumber(app, text);
                app.wk_move_snd_para[s][0] = (sbyte)(sound / 100);
                app.wk_move_snd_para[s][1] = (sbyte)(sound >= 100 ? ChgSoundSeIdx(sound % 100) : sound);
                break;
            case 'V':
                (app.wk_move_cmd_para[s][0][0], app.wk_move_cmd_para[s][0][1]) = (Vibrates, (short)NextNumber(app, text));
                break;
        }
    }

    /// <summary>How somebody is from this step on.</summary>
    void ReadBits(GameLib app, string text, int s, char letter)
    {
        int[] set = app.wk_move_flg_set, clear = app.wk_move_flg_clr, set2 = app.wk_move_flg2_set, clear2 = app.wk_move_flg2_clr;
        switch (letter)
        {
            case 'C':
                SetBit(set, clear, s, ChrFlg.Off, NextNumber(app, text) == 1);
                break;
            case 'Q':
                SetBit(set, clear, s, ChrFlg.Idle, NextNumber(app, text) == 1);
                break;
            case 'H' when Takes(app, text, 'I'):
                Takes(app, text, 'G');
                app.wk_move_height[s] = (sbyte)NextNumber(app, text);
                break;
            case 'H':
                SetBit(set, clear, s, ChrFlg.NoShadow, NextNumber(app, text) == 1);
                break;
            case 'T' when Takes(app, text, 'O'):
                Takes(app, text, 'P');
                SetBit(set2, clear2, s, ChrFlg2.OnTop, NextNumber(app, text) == 1);
                break;
            case 'T':
                SetBit(set, clear, s, ChrFlg.Blinks, NextNumber(app, text) == 1);
                break;
            case 'f' when Takes(app, text, 'l'):
                SetBit(set2, clear2, s, ChrFlg2.Floats, NextNumber(app, text) != 0);
                break;
            case 'r':
                var turns = NextNumber(app, text);
                app.wk_gchr_muki_cnt[s] = (sbyte)(turns / 10);
                SetBit(set, clear, s, ChrFlg.TurnsLeft, turns % 10 == 2);
                SetBit(set, clear, s, ChrFlg.TurnsRight, turns % 10 == 1);
                break;
            case 'p' when Takes(app, text, 'r'):
                var shivers = NextNumber(app, text) == 1;
                SetBit(set, clear, s, ChrFlg.Shivers, shivers);
                app.wk_move_pru_cnt[s] = (sbyte)(shivers ? 1 : 0);
                break;
            case 'p':
                var hops = NextNumber(app, text);
                SetBit(set, clear, s, ChrFlg.Hops, hops != 0);
                (app.wk_move_pyon_cnt[s], app.wk_move_pyon_wait[s]) = ((sbyte)(hops % 100), hops / 100);
                break;
        }
    }

    static void SetBit(int[] set, int[] clear, int s, int bit, bool isOn) => (isOn ? set : clear)[s] |= bit;

    // Giving the steps to whoever makes them

    void GiveSteps(GameLib app, InlineWalk walk, int mover, int range, int count, int startX, int startY, bool loops)
    {
        var slot = move_chr_make_idx_get(app, mover + app.wk_scr_ofs_chr, range);
        if (slot < 0)
            return;
        var queued = app.move_pos_cnt[slot];
        var fits = Math.Min(count, GameLib.MoveSteps - queued);
        if (fits < count)
            Log.Once($"{ScriptTitle(app)}: a text gives somebody more than {GameLib.MoveSteps} steps");
        var (x, y) = (app.wk_scr_ofs_x, app.wk_scr_ofs_y);
        if (queued >= 1)
            (x, y) = (x + app.move_pos_x[slot][queued - 1] - startX, y + app.move_pos_y[slot][queued - 1] - startY);
        if (loops)
            (app.move_lop_flg[slot], app.move_lop_chr) = (1, mover);
        app.move_wait_time[slot] = app.move_pos_idx[slot] = 0;
        app.move_pos_cnt[slot] += fits;
        walk.hasMove |= count >= 2;
        if (IsView(mover))
            app.scr_flg[Flg.ViewLock] = 1; // it stays there while people talk
        else if (IsCharacter(mover))
        {
            app.move_chr_spd_mem[slot] = app.gchr_spd[mover];
            if (mover != app.plyIdx)
                (app.gchr_make_base_x[mover], app.gchr_make_base_y[mover]) = ((short)app.map_move_ofs_x, (short)app.map_move_ofs_y);
        }
        for (var s = 0; s < fits; s++)
        {
            var step = queued + s;
            CopyStep(app, s, slot, step);
            app.move_pos_x[slot][step] = (short)(app.wk_move_pos_x[s] + x);
            app.move_pos_y[slot][step] = (short)(app.wk_move_pos_y[s] + y);
            walk.hasMove |= IsCharacter(mover) && (app.move_pos_x[slot][step] != app.gchr_x[mover] || app.move_pos_y[slot][step] != app.gchr_y[mover]);
            if (app.wk_move_jmp[s] != 0 && (mover == app.plyIdx || IsView(mover)))
                chk_area_move(app, 0, app.move_pos_x[slot][step] - app.map_move_ofs_x, app.move_pos_y[slot][step] - app.map_move_ofs_y);
        }
    }

    static bool IsView(int mover) => mover is ViewToCorner or ViewToMiddle;

    static void CopyStep(GameLib app, int s, int slot, int step)
    {
        app.move_spd[slot][step] = app.wk_move_spd[s];
        app.move_height[slot][step] = app.wk_move_height[s];
        app.move_muki[slot][step] = app.wk_move_muki[s];
        app.move_muki_wait[slot][step] = app.wk_move_muki_wait[s];
        app.move_muki_cnt[slot][step] = app.wk_gchr_muki_cnt[s];
        app.move_jmp[slot][step] = app.wk_move_jmp[s];
        app.move_wait[slot][step] = app.wk_move_wait[s];
        app.move_ang[slot][step] = app.wk_move_ang[s];
        app.move_ang_cnt[slot][step] = app.wk_move_ang_cnt[s];
        app.move_flg_set[slot][step] = app.wk_move_flg_set[s];
        app.move_flg_clr[slot][step] = app.wk_move_flg_clr[s];
        app.move_flg2_set[slot][step] = app.wk_move_flg2_set[s];
        app.move_flg2_clr[slot][step] = app.wk_move_flg2_clr[s];
        app.move_pyon_cnt[slot][step] = app.wk_move_pyon_cnt[s];
        app.move_pyon_wait[slot][step] = app.wk_move_pyon_wait[s];
        app.move_pyon_rot[slot][step] = app.wk_move_pyon_rot[s];
        app.move_pyon_rot_cnt[slot][step] = app.wk_move_pyon_rot_cnt[s];
        app.move_pyon_rot_frame[slot][step] = app.wk_move_pyon_rot_frame[s];
        app.move_furu_dat[slot][step] = app.wk_move_furu_dat[s];
        app.move_draw_ofx[slot][step] = app.wk_move_draw_ofx[s];
        app.move_draw_ofy[slot][step] = app.wk_move_draw_ofy[s];
        app.move_pru_cnt[slot][step] = app.wk_move_pru_cnt[s];
        app.move_ptn_num[slot][step] = app.wk_move_ptn_num[s];
        app.move_ptn_spd[slot][step] = app.wk_move_ptn_spd[s];
        app.move_alpha[slot][step] = app.wk_move_alpha[s];
        app.move_alpha_time[slot][step] = app.wk_move_alpha_time[s];
        app.move_blend_add[slot][step] = app.wk_move_blend_add[s];
        app.move_blend_add_cnt[slot][step] = app.wk_move_blend_add_cnt[s];
        app.move_blend_add_time[slot][step] = app.wk_move_blend_add_time[s];
        app.move_pos_z[slot][step] = app.wk_move_pos_z[s];
        app.move_zspd[slot][step] = app.wk_move_zspd[s];
        app.move_kubifuri_cnt[slot][step] = app.wk_move_kubifuri_cnt[s];
        app.move_kubifuri_wait[slot][step] = app.wk_move_kubifuri_wait[s];
        app.move_kubifuri_img[slot][step] = app.wk_move_kubifuri_img[s];
        app.move_pefe_req[slot][step] = app.wk_move_pefe_req[s];
        app.move_pefe_x[slot][step] = app.wk_move_pefe_x[s];
        app.move_pefe_y[slot][step] = app.wk_move_pefe_y[s];
        app.move_pefe_id[slot][step] = app.wk_move_pefe_id[s];
        app.move_pefe_chr[slot][step] = app.wk_move_pefe_chr[s];
        app.move_scaleW[slot][step] = app.wk_gchr_scaleW[s];
        app.move_scaleH[slot][step] = app.wk_gchr_scaleH[s];
        app.move_scale_time[slot][step] = app.wk_gchr_scale_time[s];
        app.move_color[slot][step] = app.wk_gchr_color[s];
        app.move_color_time[slot][step] = app.wk_gchr_color_time[s];
        app.wk_move_efe_para[s].CopyTo(app.move_efe_para[slot][step], 0);
        app.wk_move_snd_para[s].CopyTo(app.move_snd_para[slot][step], 0);
        app.wk_move_fset_para[s][0].CopyTo(app.move_fset_para[slot][step][0], 0);
        app.wk_move_hset_para[s][0].CopyTo(app.move_hset_para[slot][step][0], 0);
        app.wk_move_cmd_para[s][0].CopyTo(app.move_cmd_para[slot][step][0], 0);
    }
}
