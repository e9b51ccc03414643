using System.Text;

/// <summary>What the open message waits for (scr_msg_wait).</summary>
public static class MsgWait
{
    public const int Nothing = 0; // its page is being read
    public const int Key = 1;
    public const int Choice = 2;
    public const int Moves = 3; // of characters and effects, after a page of commands
    public const int Commands = 4; // the page has commands only
    public const int Game = 5; // something that the message has begun, such as a shop
    public const int CommandsAtOnce = 6; // as Commands, and reading goes on in the same frame
    public const int Commands2 = 8; // as Commands and Moves
    public const int Moves2 = 9;

    public static bool IsForMoves(int wait) => wait is Moves or Moves2;

    public static bool IsBetweenPages(int wait) => wait is Moves or Commands or Commands2 or Moves2;
}

file static class MessageBytes
{
    public const int LastLine = 9;

    /// <summary>Reveal counts of a letter (scr_msg_put_cnt).</summary>
    public const int CountsOfLetter = 20;
}

/// <summary>Reads messages from the script, page by page.</summary>
public partial class gameSystem
{
    /// <summary>The last command on the page; 0 without one.</summary>
    char lastPageCommand;

    // A notice for the top of the picture is being read: letters and reveal counts of the page before it
    int lettersBeforeNotice, countsBeforeNotice;
    bool wasEmptyBeforeNotice;

    /// <summary>Reads the next page of the open message.</summary>
    public void ReadMessagePage(GameLib app)
    {
        do
            ReadMessageLetter(app);
        while (app.scr_msg_idx != -1 && app.scr_msg_wait == MsgWait.Nothing && app.scr_msg_spd == 0 && app.scr_msg_wait_cnt == 0);
        if (app.scr_msg_wait == MsgWait.Key && app.scr_msg_line == 0 && string.IsNullOrEmpty(app.scr_msg[0]))
            CloseEmptyMessage(app);
    }

    void CloseEmptyMessage(GameLib app)
    {
        ForgetMoveOffsets(app);
        app.scr_msg_idx = -1;
        next_msg_set(app, 0);
        bup_set(app, 0, 3, -1, 0);
        app.not_flip_cnt++;
    }

    void ReadMessageLetter(GameLib app)
    {
        var at = app.scr_msg_idx;
        if (at >= app.all_scr_size || IsLabelMark(app, at))
        {
            if (app.old_scr_msg_wait == 0)
                app.scr_msg_wait = MsgWait.Key;
            (app.scr_msg_idx_mem, app.scr_msg_idx) = (at, -1);
            return;
        }
        if (app.scr_msg_wait_cnt > 0)
            app.scr_msg_wait_cnt--;
        app.scr_msg_idx++;
        switch (get_byte_code(app, at))
        {
            case 0:
                EndLine(app);
                break;
            case '\\':
                ReadEscape(app);
                break;
            case '%':
                ReadPageCommand(app, at);
                break;
            case var letter:
                if (IsFirstOfTwo(letter))
                    app.scr_msg_idx++;
                if (LetterOfScript(letter, get_byte_code(app, at + 1)) is { } typed)
                    TypeText(app, [typed]);
                break;
        }
        app.old_scr_msg_wait = 0;
    }

    bool IsLabelMark(GameLib app, int at) => get_byte_code(app, at) == ScriptCode.Mark && get_byte_code(app, at + 1) >= ScriptCode.LabelMark;

    // Lines

    void TypeText(GameLib app, ReadOnlySpan<char> text)
    {
        if (app.scr_msg_line <= MessageBytes.LastLine)
            app.scr_msg[app.scr_msg_line] = string.Concat(app.scr_msg[app.scr_msg_line], text);
        CountText(app, text);
    }

    /// <summary>Text that a command of the line will draw.</summary>
    void CountText(GameLib app, ReadOnlySpan<char> text)
    {
        if (app.scr_msg_line > MessageBytes.LastLine || text.IsEmpty)
            return;
        app.a_msg[app.scr_msg_line].Append(text);
        app.scr_msg_cnt[app.scr_msg_line] += text.Length;
        app.scr_msg_cnt_max += text.Length * MessageBytes.CountsOfLetter;
        app.msg_null_flg = 0;
    }

    void AddCommand(GameLib app, string command)
    {
        if (app.scr_msg_line <= MessageBytes.LastLine)
            app.scr_msg[app.scr_msg_line] += command;
    }

    static void EndLine(GameLib app)
    {
        if (app.old_scr_msg_wait != 0)
            return;
        if (app.scr_msg_line > MessageBytes.LastLine)
            app.scr_msg_wait = MsgWait.Key;
        else if (!string.IsNullOrEmpty(app.scr_msg[app.scr_msg_line]))
            app.scr_msg_line++;
    }

    // Ends of pages and texts

    /// <summary>A backslash and a letter.</summary>
    void ReadEscape(GameLib app)
    {
        var at = app.scr_msg_idx;
        var letter = (char)get_byte_code(app, at);
        if (letter == 0)
            return;
        if (char.IsAsciiDigit(letter) && app.scr_msg_line <= MessageBytes.LastLine && string.IsNullOrEmpty(app.scr_msg[app.scr_msg_line]))
        {
            // The key of a message: nobody is to see it.
            while (at < app.all_scr_size && get_byte_code(app, at) != 0)
                at++;
            app.scr_msg_idx = at + 1;
            return;
        }
        app.scr_msg_idx++;
        switch (letter)
        {
            case 'K' or 'k' or 'B' or 'b' or 'N' or 's':
                EndPage(app, letter);
                break;
            case 'E' or 'F':
                EndText(app, letter, at);
                break;
            case 'P':
                MarkOption(app);
                break;
            case 'U':
                OpenChoice(app);
                break;
            case 'R':
                MixOptions(app);
                break;
            case 'C':
                app.can_idx = ReadDigit(app) ?? app.can_idx;
                break;
            case 'S':
                app.sel_idx = (short)(ReadDigit(app) ?? app.sel_idx);
                if (app.sel_idx < app.uin_posi.Length)
                    Array.Clear(app.uin_posi[app.sel_idx]);
                break;
            case 'M':
                app.uin_cnt_max = (short)(ReadDigit(app) ?? app.uin_cnt_max);
                break;
            case 'T':
                var time = (ReadDigit(app) ?? 0) * 100 + (ReadDigit(app) ?? 0) * 10 + (ReadDigit(app) ?? 0);
                (app.kaiwa_sel_flg, app.kaiwa_time, app.kaiwa_time_add) = (1, 0, (short)((sbyte)time / 10));
                break;
            case 'Q':
                SubQuestOrderDataSet(app);
                break;
            case 'W':
                (app.scr_msg_wait_cnt, app.scr_msg_wait, app.scr_msg_wait_mode) = (30, MsgWait.Key, 0);
                break;
            case 'G':
                msg_game_set(app);
                app.scr_msg_wait = MsgWait.Game;
                app.mov_next_chk = app.mov_next_flg = false;
                break;
        }
    }

    int? ReadDigit(GameLib app)
        => get_byte_code(app, app.scr_msg_idx) is >= '0' and <= '9' and var digit ? Taken(app, digit - '0') : null;

    static int Taken(GameLib app, int digit)
    {
        app.scr_msg_idx++;
        return digit;
    }

    /// <summary>Shows the last picture for so many frames at least.</summary>
    static void HoldPicture(GameLib app, int frames) => app.not_flip_cnt = Math.Max(app.not_flip_cnt, (short)frames);

    /// <summary>Nobody sees this step.</summary>
    static bool IsPictureHeld(GameLib app) => app.not_flip_cnt != 0 || app.not_flip_cnt_w != 0;

    void EndPage(GameLib app, char letter)
    {
        StoreNotice(app);
        if (next_command_search(app, app.scr_msg_idx, 'N', 100) is >= 0 and var speaker)
            app.scr_hensu[Hensu.NextSpeaker] = (short)str_num_get(app, sjis_to_unicode(app.scr_data, speaker + 2, 3) + ")", 0, ")", 0);
        if (letter is 'B' or 'b')
            (app.bup_not_clr, app.bup_disp_no_msg) = (true, letter == 'b');
        else if (letter == 's')
        {
            app.next_key_wait_off = true;
            HoldPicture(app, 8);
        }
        else if (letter == 'N' && app.scr_hensu[Hensu.DoubleSpeed] == 0)
        {
            app.mov_next_chk = true;
            HoldPicture(app, 2);
            HoseiBupNameEnN(app);
        }
        m_IsBupKeep = false;
        if (app.msg_null_flg == 0)
            app.scr_msg_wait = MsgWait.Key;
        else if (lastPageCommand is '\0' or 'R' or 'Z' or 'j')
            app.scr_msg_wait = MsgWait.CommandsAtOnce;
        else
            (app.scr_msg_wait, app.scr_msg_wait_mode) = (MsgWait.Commands, letter == 'k' ? 1 : 0);
    }

    void EndText(GameLib app, char letter, int at)
    {
        StoreNotice(app);
        ForgetMoveOffsets(app);
        (app.scr_msg_idx_mem, app.scr_msg_idx) = (at, -1);
        var isOnlyCommands = app.msg_null_flg != 0 && lastPageCommand != 0;
        if (app.old_scr_msg_wait != 0 && app.msg_null_flg != 0 && !isOnlyCommands)
        {
            bup_set(app, 0, 3, -1, 0);
            app.not_flip_cnt += 2;
        }
        else
            app.scr_msg_wait = isOnlyCommands ? MsgWait.Commands : MsgWait.Key;
        if (letter == 'F')
            HoldPicture(app, 3);
    }

    /// <summary>Moves count from their characters again, and no call waits for its return.</summary>
    static void ForgetMoveOffsets(GameLib app)
        => (app.wk_scr_ofs_x, app.wk_scr_ofs_y, app.wk_scr_ofs_chr, app.wk_scr_gosub_cnt, app.wk_scr_gosub_chr) = (0, 0, 0, -1, -1);

    // Choices

    /// <summary>An option lies between two marks.</summary>
    void MarkOption(GameLib app)
    {
        if (app.scr_msg_line > MessageBytes.LastLine)
            return;
        app.sel_cnt++;
        app.rnd_line_sta = Math.Min(app.rnd_line_sta, app.scr_msg_line);
        app.rnd_line_end = Math.Max(app.rnd_line_end, app.scr_msg_line);
        AddCommand(app, "%@");
    }

    void OpenChoice(GameLib app)
    {
        app.uin_sindo = (short)((ReadDigit(app) ?? 0) + 1);
        app.scr_msg_wait = MsgWait.Choice;
        app.heldSinceBeforeQuestion = Keys.Directions;
        NoteChoice(app);
        app.scr_hensu[Hensu.DoubleSpeed] = 0;
        HoldPicture(app, Math.Max(1, (int)app.shop_sel_wait));
    }

    /// <summary>Without options the answer alone is mixed.</summary>
    void MixOptions(GameLib app)
    {
        var options = Math.Min(app.rnd_line_end - app.rnd_line_sta + 1, 4);
        if (options == 1)
            return;
        app.rnd_idx = srnd(app) & (options == 2 ? 1 : 7);
        if (options < 1)
            return;
        var first = app.rnd_line_sta;
        Array.Copy(app.scr_msg, first, app.rnd_msg_tmp, 0, options);
        var (letters, counts) = (app.a_msg[first..(first + options)], app.scr_msg_cnt[first..(first + options)]);
        for (var i = 0; i < options; i++)
            if (rnd_sel_tbl[app.rnd_idx][i] is var from && from < options)
                (app.scr_msg[first + i], app.a_msg[first + i], app.scr_msg_cnt[first + i]) = (app.rnd_msg_tmp[from], letters[from], counts[from]);
    }

    // Commands

    /// <summary>Commands stay in the line, where drawing it runs them. Some bring text along, which is typed here.</summary>
    void ReadPageCommand(GameLib app, int at)
    {
        var end = at + 1;
        while (end < app.all_scr_size && get_byte_code(app, end) is not (0 or '%' or ScriptCode.Mark))
            end++;
        app.scr_msg_idx = get_byte_code(app, end) == '%' ? end + 1 : end;
        var command = sjis_to_unicode(app.scr_data, at, end - at);
        if (command.Length < 2)
            return;
        lastPageCommand = command[1];
        switch (command[1])
        {
            case 'Q' or 'q':
                TypeText(app, ValueText(app, command));
                break;
            case 'n':
                TypeText(app, MemberText(app, command));
                break;
            case 'W' or 'w' when command.Length > 2 && char.IsAsciiDigit(command[2]):
                AddCommand(app, command);
                CountText(app, PreparedText(app, command[1], command[2] - '0'));
                break;
            case 'b' when command.Length > 2:
                var notice = SMINC_GetName(command[2] - '0');
                var hasColour = notice.Length > 3 && notice.StartsWith("%C");
                AddCommand(app, hasColour ? $"%C{notice[2]}{command}%C0" : command);
                CountText(app, PlainNotice(notice));
                break;
            default:
                if (command[1] == 'T')
                    BeginNotice(app);
                AddCommand(app, command);
                break;
        }
    }

    /// <summary>Value of a flag or a variable: "%Q(", 0 for a flag, what is added to it, ",", its number, ")".</summary>
    string ValueText(GameLib app, string command)
    {
        const string Broken = "##エラー##";
        if (command.Length < 8 || !char.IsAsciiDigit(command[3]) || !char.IsAsciiDigit(command[4]) || !int.TryParse(command.AsSpan(6, command.Length - 7), out var number))
            return Broken;
        var isFlag = command[3] == '0';
        if ((uint)number >= (isFlag ? GameLib.FlagByteCount : GameLib.VariableCount))
            return Broken;
        var value = (isFlag ? app.scr_flg[number] : app.scr_hensu[number]) + command[4] - '0';
        return command[1] == 'Q' ? get_str_large_num(app, value, 1) : $"{value}";
    }

    static string MemberText(GameLib app, string command)
    {
        const int Damage = 8;
        // Which total the text means
        if (command.Length < 3)
            return "";
        var member = command[2] - '0';
        if (member == Damage)
            return app.scr_flg[Flg.ShowsGivenTotal] != 0 ? $"{(ushort)app.scr_hensu[Hensu.GivenTotal]}"
                : app.scr_flg[Flg.ShowsBattleTotal] != 0 ? $"{sint_get2(app, app.scr_hensu, Hensu.TotalDamage, Hensu.TotalDamage + 1, Hensu.TotalDamage + 2)}" : "";
        var name = (uint)member < (uint)app.ply_name_tbl.Length ? app.ply_name_tbl[member] ?? "" : "";
        var most = command.Length < 4 ? name.Length : command[3] == 'A' ? 10 : Math.Max(0, command[3] - '0');
        return name[..Math.Min(most, name.Length)];
    }

    string PreparedText(GameLib app, char kind, int slot)
        => kind == 'W' ? NumKeta(app.code_put_work[slot], 0) : app.code_put_work_str[slot >= 2 ? slot - 2 : slot] ?? "";

    /// <summary>Names of items can bring a colour: "%C", its digit, the name, "%C".</summary>
    static string PlainNotice(string notice)
    {
        if (notice.Length <= 3 || !notice.StartsWith("%C"))
            return notice;
        var end = notice.IndexOf("%C", 3, StringComparison.Ordinal);
        return end < 0 ? notice[3..] : notice[3..end];
    }

    // Notices: what follows "%T" up to the page's end goes to the top of the picture

    void BeginNotice(GameLib app)
    {
        app.top_msg_flg = 1;
        wasEmptyBeforeNotice = app.msg_null_flg != 0;
        lettersBeforeNotice = app.scr_msg_line <= MessageBytes.LastLine ? app.scr_msg_cnt[app.scr_msg_line] : 0;
        countsBeforeNotice = app.scr_msg_cnt_max;
    }

    void StoreNotice(GameLib app)
    {
        if (app.top_msg_flg == 0 || app.scr_msg_line > MessageBytes.LastLine)
            return;
        var line = app.scr_msg_line;
        var text = app.scr_msg[line] ?? "";
        del_msg_com(app, text);
        app.scr_msg[line] = del_msg_str(app, text);
        var typed = app.scr_msg_cnt[line] - lettersBeforeNotice;
        app.a_msg[line].Length = Math.Max(0, app.a_msg[line].Length - typed);
        (app.scr_msg_cnt[line], app.scr_msg_cnt_max) = (lettersBeforeNotice, countsBeforeNotice);
        (app.msg_null_flg, app.top_msg_flg) = (wasEmptyBeforeNotice ? 1 : 0, 0);
    }

    // What a message begins besides its text

    /// <summary>Reads a list like "(G=0,P=3)": kind, parameter, place of battle, and the turn with which its enemies begin.</summary>
    public void msg_game_set(GameLib app)
    {
        app.scr_hensu[Hensu.MessageGameState] = MessageGame.Requested;
        var isLast = false;
        while (!isLast && app.scr_msg_idx < app.all_scr_size)
        {
            var before = app.scr_msg_idx;
            isLast = cmd_dat_get(app, app.scr_data, before, 0);
            switch (app.get_cmd)
            {
                case "G":
                    (app.scr_hensu[Hensu.MessageGameKind], app.scr_btl_field, app.scr_btl_turn) = ((short)app.get_dat, -1, 0);
                    break;
                case "P":
                    app.scr_hensu[Hensu.MonsterGroup] = (short)app.get_dat;
                    break;
                case "F":
                    app.scr_btl_field = (short)app.get_dat;
                    break;
                case "T":
                    app.scr_btl_turn = (short)(app.get_dat - 1);
                    break;
            }
            app.scr_msg_idx = Math.Max(app.str_num_idx, before + 1);
        }
        EndGameText(app);
        if (app.scr_hensu[Hensu.MessageGameKind] != MessageGame.Arena)
            HideNamePlate(app);
        bup_set(app, 0, 3, -1, 0);
        app.sftKeyChg = app.sftKeyChg2 = 0;
    }

    void EndGameText(GameLib app)
    {
        if (get_byte_code(app, app.scr_msg_idx) != '\\')
            return;
        var letter = get_byte_code(app, app.scr_msg_idx + 1);
        if (letter == 'K')
            app.scr_msg_idx += 2;
        else if (letter == 'E')
        {
            (app.scr_msg_idx_mem, app.scr_msg_idx) = (app.scr_msg_idx, -1);
            if (app.scr_hensu[Hensu.DoubleSpeed] != 0)
                HoldPicture(app, 3);
        }
    }

    // Pages

    /// <summary>An empty page. The last one is kept, to be seen until the new one has text.</summary>
    public void scr_msg_clr(GameLib app)
    {
        for (var option = 0; option < 8; option++)
            if (app.scr_hensu[Hensu.OptionStates + option] == 2)
                app.scr_hensu[Hensu.OptionStates + option] = 0;
        msg_name_last_set = 0;
        msg_skip_wait = app.scr_hensu[Hensu.DoubleSpeed] != 0 ? 0 : 5;
        lastPageCommand = '\0';
        ForgetDrawnLines(app);
        KeepPage(app);
        fukidasi_ctrl(app, 254);
        (app.rnd_line_sta, app.rnd_line_end, app.rnd_idx, app.can_idx, app.sel_cnt) = (10, 0, -1, -1, 0);
        (app.scr_msg_cnt_max, app.scr_msg_put_cnt, app.kaiwa_sel_flg, app.uin_cnt, app.uin_cnt_max, app.sel_idx) = (0, 0, 0, 0, 0, 0);
        (app.scr_msg_line, app.scr_msg_wait_cnt, app.scr_msg_wait, app.scr_msg_wait_mode) = (0, 0, MsgWait.Nothing, 0);
        (app.next_key_wait_off, app.msg_null_flg, app.top_msg_flg, app.cur_ofs_x, app.cur_msg_len) = (false, 1, 0, 0, 0);
        var layout = app.scr_hensu[Hensu.MenuOpen] == 0 ? 0 : 1;
        (app.scr_msg_x, app.scr_msg_y) = layout == 0 ? (64, 186) : (76, 191);
        app.msgFlg = GDATA.GDAT.msgDrw[layout];
        (app.scr_yad_flg, app.scr_msg_user_x, app.scr_msg_user_y, app.scr_work32, app.scr_msg_sel_wait) = (0, -1, 0, 0, 0);
        (app.bup_all_clr_flg, app.bup_update_flg, app.msg_locate_flg) = (0, 0, 0);
    }

    static void ForgetDrawnLines(GameLib app)
    {
        (app.scr_keep_msg_idx2, app.scr_msg_draw_chk, app.scr_msg_record) = (0, 0, 0);
        Array.Clear(app.now_scr_msg);
        Array.Clear(app.save_now_scr_msg);
        Array.Clear(app.scr_keep_msg_code_flg);
        Array.Clear(app.scr_keep_msg_line);
        Array.Clear(app.scr_msg_draw_flg);
    }

    void KeepPage(GameLib app)
    {
        if (Array.TrueForAll(app.scr_msg, string.IsNullOrEmpty))
            return;
        var hasText = !Array.TrueForAll(app.a_msg, static line => line.Length == 0);
        for (var line = 0; line <= MessageBytes.LastLine; line++)
        {
            (app.bk_scr_msg[line], app.bk_a_msg[line]) = (app.scr_msg[line], app.a_msg[line].ToString());
            (app.scr_msg[line], app.scr_msg_cnt[line]) = ("", 0);
            app.a_msg[line].Clear();
        }
        if (hasText) // what was said stays above a choice when only commands came between
            setSelScrMsg(app, app.bk_scr_msg, app.bk_a_msg);
        (app.bk_scr_msg_up_flg, app.bk_scr_msg_user_x, app.bk_scr_msg_user_y) = (app.scr_msg_up_flg, app.scr_msg_user_x, app.scr_msg_user_y);
    }

    /// <summary>
    /// 1: whether any line of this page or the last has text. 0: blank lines at the top go; answers how many are left, -1 for a
    /// choice, -2 for none.
    /// </summary>
    public int scr_msg_line_chg(GameLib app, int chk)
    {
        var last = Math.Min(app.scr_msg_line, MessageBytes.LastLine);
        if (chk != 0)
        {
            for (var line = 0; line <= last; line++)
                if (!IsBlank(app.a_msg[line]) || !IsBlank(app.bk_a_msg[line]))
                    return 1;
            return 0;
        }
        var (first, lines) = (-1, 0);
        for (var line = 0; line <= last; line++)
        {
            if (app.scr_msg[line]?.Contains("%@") == true)
                return -1;
            if (!string.IsNullOrEmpty(app.scr_msg[line]))
                lines = line + 1;
            if (first < 0 && !IsBlank(app.a_msg[line]))
                first = line;
        }
        if (first < 0)
            return -2;
        if (first > 0)
            RemoveLinesAbove(app, first);
        return lines - first;
    }

    /// <summary>Their commands stay: the first line takes them over.</summary>
    static void RemoveLinesAbove(GameLib app, int first)
    {
        app.scr_msg[first] = string.Concat(app.scr_msg.AsSpan(0, first + 1)).TrimStart(' ', '\u3000');
        var blank = app.a_msg[..first];
        for (var line = 0; line + first <= MessageBytes.LastLine; line++)
            (app.scr_msg[line], app.a_msg[line], app.scr_msg_cnt[line])
                = (app.scr_msg[line + first], app.a_msg[line + first], app.scr_msg_cnt[line + first]);
        for (var line = 0; line < first; line++)
        {
            var last = MessageBytes.LastLine - line;
            (app.scr_msg[last], app.a_msg[last], app.scr_msg_cnt[last]) = ("", blank[line].Clear(), 0);
        }
        app.scr_msg_line -= first;
    }

    static bool IsBlank(StringBuilder text) => text.Length == 0 || (text.Length == 1 && text[0] is ' ' or '\u3000');

    static bool IsBlank(string? text) => text is null or "" or " " or "\u3000";

    public void txt_spd_chg(GameLib app) => app.scr_msg_cnt_add = app.sys_save[SysByte.TextSpeed] switch { 0 => 5, 1 => 10, _ => app.scr_msg_cnt_add };

    // Letters

    static bool IsFirstOfTwo(int letter) => letter >= 0x80 && letter is < 0xA0 or > 0xDF;

    public string sjis_to_unicode(sbyte[] buff, int start, int length)
    {
        var text = new StringBuilder(Math.Max(0, length));
        var end = Math.Min(start + length, buff.Length);
        for (var i = Math.Max(0, start); i < end; i++)
        {
            var letter = (byte)buff[i];
            var isFirst = IsFirstOfTwo(letter);
            if (LetterOfScript(letter, isFirst && i + 1 < end ? (byte)buff[i + 1] : 0) is { } found)
                text.Append(found);
            if (isFirst)
                i++;
        }
        return text.ToString();
    }

    char? LetterOfScript(int letter, int next)
        => uni.TryGetValue(IsFirstOfTwo(letter) ? letter << 8 | next : letter, out var found) ? found : null;
}
