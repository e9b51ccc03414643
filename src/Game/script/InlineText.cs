using System.Globalization;
using System.Runtime.InteropServices;
using GDATA;

/// <summary>A walk over a text with commands, as the command families see it. One for the core: a walk allocates nothing.</summary>
public sealed class InlineWalk
{
    /// <summary>The passes that draw nothing, and the one that draws all.</summary>
    public const int First = 0xFFFFF, Repeat = 0xFFFE, DrawAll = 0xFFFF;

    /// <summary>The pass: 0xFFFFF runs all commands, 0xFFFE repeats, 0xFFFF draws all, less types so many characters.</summary>
    public int put_cnt;
    public string text = "";

    /// <summary>Place of the "%"; whoever runs a command leaves that of its last character.</summary>
    public int idx;

    /// <summary>The text's caller has to wait.</summary>
    public bool isWaiting;

    /// <summary>Portraits are those of the speaker's name.</summary>
    public bool isNameMode;
    public int speaker = -1, face, mouth, tere, face_sub, mouth_sub;

    /// <summary>Somebody moves; somebody turned.</summary>
    public bool hasMove, hasTurn;

    public bool IsFirst => put_cnt == First;
    public bool IsExecute => put_cnt is First or Repeat;

    // Layout, for the walk itself: letters that are not drawn yet, and where and how they will be

    /// <summary>Around which x a line is centred: none, the middle of the screen, or the cursor.</summary>
    internal const int NotCentred = 0, OnScreen = 1, OnCursor = 2;

    internal readonly List<char> run = new(64);
    internal int x, y, lineX, lineHeight, ofsx, ofsy, lower, centre, colour, style, width, letters;
    internal bool isPlaceOpen, isByLetter, isLineFull, isDrawn, isStopped;

    internal ReadOnlySpan<char> Run => CollectionsMarshal.AsSpan(run);

    internal bool IsTyping => put_cnt < Repeat;

    internal void Begin(string newText, int start, int pass)
    {
        (text, idx, put_cnt) = (newText, start, pass);
        (isWaiting, isNameMode, hasMove, hasTurn) = (false, false, false, false);
        (speaker, face, mouth, tere, face_sub, mouth_sub) = (-1, -1, -1, -1, -1, -1);
        run.Clear();
        (lower, letters) = (0, 0);
        (isPlaceOpen, isByLetter, isLineFull, isStopped) = (false, false, false, false);
    }

    /// <summary>The character so many places behind the "%"; 0 behind the text's end.</summary>
    internal char At(int distance) => idx + distance < text.Length ? text[idx + distance] : '\0';

    internal int Digit(int distance) => At(distance) is >= '0' and <= '9' and var digit ? digit - '0' : 0;
}

/// <summary>Texts with commands: drawn, measured, or walked through to run the commands.</summary>
public partial class gameSystem
{
    public readonly InlineWalk inlineWalk = new();

    /// <summary>1 when the caller has to wait, -1 when the whole text was walked, 0 when it stopped before.</summary>
    public int _code_drawString(
        GameLib app, string menustr, int start, int len, int x, int y, int put_flg, int put_cnt, int addH = 0, int strW = 0,
        int no_uin_put = 0, int put_ofs = 0, int col_half = 100, bool draw_flg = true)
    {
        _setColorPer(col_half);
        var result = _code_drawStringSub(app, menustr, start, len, x, y, put_flg, put_cnt, addH, strW, no_uin_put, put_ofs, draw_flg);
        _setColorPer(100);
        return result;
    }

    public int _code_drawStringSub(
        GameLib app, string menustr, int start, int len, int x, int y, int put_flg, int put_cnt, int addH = 0, int strW = 0,
        int ofsx = 0, int ofsy = 0, bool draw_flg = true)
    {
        const int MostSteps = 512, ByLetter = 0x8000, CentredByLetter = 0x8001, CentreBits = 0x80FF;
        var walk = inlineWalk;
        walk.Begin(menustr, start, put_cnt);
        if ((put_flg & CentreBits) == CentredByLetter)
            x -= get_str_width(menustr) / 2;
        (walk.x, walk.y, walk.lineX, walk.ofsx, walk.ofsy) = (x, y, x, ofsx, ofsy);
        (walk.centre, walk.colour, walk.style) = (put_flg & 0xFF, put_flg >> 8 & 15, put_flg >> 12 & 7);
        (walk.lineHeight, walk.width, walk.isDrawn) = (addH == 0 ? app.fontHeight : addH, strW, draw_flg);
        walk.isByLetter = (put_flg & ByLetter) != 0;

        for (var step = len == 0 ? MostSteps : len; step > 0 && walk.idx < menustr.Length; step--)
        {
            StepThroughText(app, walk);
            if (walk.isStopped)
                break;
            walk.idx++;
        }
        if (walk.IsFirst && app.scr_msg_wait_cnt == 0 && !walk.hasMove && walk.letters == 0 && walk.hasTurn)
            no_move_flg = true;
        else if (walk.hasMove)
            app.move_chr_flg = true;
        if (!walk.IsExecute && walk.run.Count > 0)
            DrawRun(app, walk, walk.centre, walk.isDrawn);
        return walk.isWaiting ? 1 : walk.idx >= menustr.Length ? -1 : 0;
    }

    /// <summary>A text has only turned somebody; nobody is on his way.</summary>
    public bool no_move_flg;

    void StepThroughText(GameLib app, InlineWalk walk)
    {
        var letter = walk.text[walk.idx];
        if (walk.isLineFull)
        {
            BreakLine(app, walk);
            walk.idx--; // the letter itself comes next
        }
        else if (letter == '\n')
            BreakLine(app, walk);
        else if (letter == '\\' && walk.At(1) == 'n')
        {
            BreakLine(app, walk);
            walk.idx++;
        }
        else if (letter == '%')
        {
            var command = walk.At(1);
            RunInlineCommand(app, walk, command);
            if (command != 'G')
                DrawWhatIsReady(app, walk);
        }
        else
        {
            PutLetter(app, walk, letter);
            DrawWhatIsReady(app, walk);
        }
    }

    void BreakLine(GameLib app, InlineWalk walk)
    {
        if (!walk.IsExecute && walk.run.Count > 0)
            DrawRun(app, walk, walk.centre, isDrawn: true);
        (walk.x, walk.y, walk.isLineFull) = (walk.lineX, walk.y + walk.lineHeight, false);
        walk.run.Clear();
    }

    void PutLetter(GameLib app, InlineWalk walk, char letter)
    {
        if (walk.centre != InlineWalk.NotCentred && walk.isPlaceOpen)
        {
            LeaveOutMissingIcon(app, walk.text.Contains("C7"));
            walk.x = VirtualScreen.MiddleX - app.cur_msg_len / 2;
            (walk.centre, walk.isPlaceOpen) = (InlineWalk.NotCentred, false);
        }
        app.scr_msg_on = true;
        walk.run.Add(letter);
        walk.letters++;
        if (walk.width >= 1)
            walk.isLineFull = str_getWidth(walk.Run) + font_size >= walk.width;
    }

    /// <summary>The measured line has room for an icon that will not be drawn.</summary>
    void LeaveOutMissingIcon(GameLib app, bool hasIcon)
    {
        if (hasIcon && app.item_col_idx2 == -1)
            app.cur_msg_len -= (short)getItemIconSize();
    }

    /// <summary>While a text is typed its letters are drawn one by one, so that none moves when the next one comes.</summary>
    void DrawWhatIsReady(GameLib app, InlineWalk walk)
    {
        if (walk.IsExecute || (walk.put_cnt == InlineWalk.DrawAll && !walk.isByLetter))
            return;
        if (walk.run.Count == 0)
            walk.centre = InlineWalk.NotCentred;
        if (walk.centre != InlineWalk.NotCentred || walk.run.Count == 0)
            return;
        if (walk.IsTyping && walk.put_cnt < walk.letters)
        {
            walk.run.Clear();
            walk.isStopped = true;
            return;
        }
        DrawRunAndGoOn(app, walk, 0);
        walk.isStopped = walk.IsTyping && walk.put_cnt == walk.letters;
    }

    void DrawRunAndGoOn(GameLib app, InlineWalk walk, int centre)
    {
        DrawRun(app, walk, centre, walk.isDrawn);
        walk.x += str_getWidth(walk.Run);
        walk.run.Clear();
    }

    void DrawRun(GameLib app, InlineWalk walk, int centre, bool isDrawn)
        => code_string_draw(app, walk.Run, walk.ofsx + walk.x, walk.ofsy + walk.lower + walk.y, walk.colour, centre, walk.style, isDrawn);

    /// <summary>Draws letters in one colour and style, and notes them for the log.</summary>
    public void code_string_draw(GameLib app, ReadOnlySpan<char> str, int x, int y, int col, int cen, int bold, bool draw_flg = true)
    {
        const int Finished = 0xBFBFBF;
        if (app.scr_msg_wait is MsgWait.Commands or MsgWait.Commands2)
            return;
        if (app.scr_msg_shop_msg_flg == 0)
            NoteForLog(app, str);
        if (!draw_flg)
            return;
        var isPlainChoice = col == 0 && app.scr_msg_wait == MsgWait.Choice;
        var rgb = isPlainChoice ? Rgb.White : (uint)col < (uint)col_tbl.Length ? col_tbl[col] : col_tbl[0];
        var flags = bold switch { 0 => !isPlainChoice && col is >= 1 and <= 9 ? TextFlg.Shadowed : 0, 1 or 7 => TextFlg.Bold, _ => TextFlg.Outlined };
        if (bold is 2 or 5)
            rgb = Rgb.White;
        if (bold is 0 or 2 && app.quest_gray_flg)
            rgb = Finished;
        if (flags == TextFlg.Outlined)
            (app.huti_col, app.huti_alpha) = (Rgb.Black, 255);
        __setColor(app, rgb);
        BeginTyped(app, flags);
        if (cen != 0)
            x -= str_getWidth(str) / 2;
        _drawStringWidthF(str, x + app.cur_ofs_x, y + app.fonty);
        underlay = Underlay.None;
    }

    /// <summary>The page is drawn again in each frame; only what was not there before is new.</summary>
    static void NoteForLog(GameLib app, ReadOnlySpan<char> letters)
    {
        int line = app.scr_keep_msg_idx2;
        if ((uint)line >= (uint)app.now_scr_msg.Length)
            return;
        var isBlankOfBox = app.scr_tbox_msg_flg != 0 && letters is "\u3000";
        var noted = app.now_scr_msg[line];
        if (app.scr_keep_msg_line[line] >= (noted?.Length ?? 0) && !isBlankOfBox)
            app.now_scr_msg[line] = string.Concat(noted, letters);
        app.scr_keep_msg_line[line] += letters.Length;
    }

    // Commands

    void RunInlineCommand(GameLib app, InlineWalk walk, char command)
    {
        var start = walk.idx;
        switch (command)
        {
            case '\0':
                break;
            case '@':
                MarkChoice(app, walk);
                walk.idx = start + 1;
                break;
            case 'B' or 'C' or 'G' or 'Y':
                ChangeLook(app, walk, command, walk.Digit(2));
                walk.idx = start + 2;
                break;
            case 'W' or 'w' or 'b':
                InsertText(app, walk, command, walk.Digit(2));
                walk.idx = start + 2;
                break;
            case 'L' or 'O' or 'p' or 'k' or 'o':
                RunWithNumbers(app, walk, command);
                break;
            case '~':
                walk.idx = start + 4;
                break;
            case 'm':
                RunMoveCommand(app, walk);
                if (walk.idx == start)
                    walk.idx = EndOfCommand(walk);
                break;
            case 'c':
                RunNamedCommands(app, walk);
                if (walk.idx == start)
                    walk.idx = EndOfCommand(walk);
                break;
            case < '@' or > '~' or 'Q' or (>= '[' and <= '`') or 'g' or 'n' or 'q' or 'r' or 's' or '{' or '|' or '}':
                walk.idx = start + 2;
                break;
            default:
                if (!RunActionCommand(app, walk) || walk.idx == start)
                    walk.idx = EndOfCommand(walk);
                break;
        }
    }

    /// <summary>Last character of a command that nobody has run.</summary>
    static int EndOfCommand(InlineWalk walk)
    {
        if (walk.At(2) != '(' && walk.At(3) != '(')
            return walk.idx + 2;
        var end = walk.text.IndexOf(')', walk.idx);
        while (end >= 0 && end + 1 < walk.text.Length && walk.text[end + 1] == '+')
            end = walk.text.IndexOf(')', end + 1);
        return end < 0 ? walk.text.Length : end;
    }

    /// <summary>An option lies between two marks; the whole page is there at once.</summary>
    void MarkChoice(GameLib app, InlineWalk walk)
    {
        const int WholePage = 1980;
        if (walk.IsExecute)
            return;
        var (option, side) = (app.uin_cnt / 2, app.uin_cnt % 2);
        if (option < app.uin_posi.Length)
            (app.uin_posi[option][2 * side], app.uin_posi[option][2 * side + 1]) = ((short)(walk.x + str_getWidth(walk.Run)), (short)walk.y);
        if (side == 0 && IsLit(app, TouchKey.First + option, option == app.sel_idx))
            walk.style = 2;
        app.uin_cnt++;
        if (walk.IsTyping)
        {
            app.scr_msg_put_cnt = app.scr_msg_cnt_max;
            walk.put_cnt = WholePage;
        }
        walk.lower = 2;
    }

    void ChangeLook(GameLib app, InlineWalk walk, char command, int digit)
    {
        if (command == 'G')
        {
            (walk.x, walk.isByLetter, walk.centre, walk.isPlaceOpen) = (VirtualScreen.MiddleX, false, InlineWalk.OnScreen, true);
            if (walk.IsTyping && digit == 0 && app.scr_msg_wait == MsgWait.Choice)
            {
                app.scr_msg_put_cnt = app.scr_msg_cnt_max;
                walk.isPlaceOpen = false;
            }
            return;
        }
        if (command != 'B')
            PlaceCentredLine(app, walk, hasIcon: command == 'C' && digit == 7);
        if (!walk.IsExecute && !walk.isByLetter && walk.run.Count > 0)
            DrawRunAndGoOn(app, walk, command == 'B' ? walk.centre : 0);
        if (command == 'B')
            walk.style = digit;
        else if (command == 'Y')
            DrawSymbol(app, walk, digit);
        else if (digit is 4 or 7)
        {
            DrawItemIcon(app, walk, digit);
            walk.colour = app.item_col_idx;
        }
        else
            walk.colour = digit;
        walk.isByLetter = true;
    }

    /// <summary>A centred line begins where its measured width says, options of a row in the middle of their buttons.</summary>
    void PlaceCentredLine(GameLib app, InlineWalk walk, bool hasIcon)
    {
        if (walk.centre == InlineWalk.NotCentred)
            return;
        LeaveOutMissingIcon(app, hasIcon);
        var half = app.cur_msg_len / 2;
        walk.x = walk.centre == InlineWalk.OnCursor ? walk.x - half : VirtualScreen.MiddleX - half;
        if (app.scr_msg_disp_up_flg == 0 && app.scr_msg_wait == MsgWait.Choice)
        {
            if (!walk.IsExecute && !walk.isByLetter && walk.run.Count > 0)
                walk.x = VirtualScreen.MiddleX - half;
            else if (app.uin_cnt_max >= 2 && app.uin_cnt_max - 2 < GDAT.sel_btn_pos_tbl.GetLength(0))
            {
                var row = app.uin_cnt_max - 2;
                walk.x = GDAT.sel_btn_pos_tbl[row, 0] + GDAT.sel_btn_pos_tbl[row, 2] * (app.uin_cnt / 2) + GDAT.sel_btn_pos_tbl[row, 1] / 2 - half;
            }
        }
        app.cur_msg_len = 0;
    }

    void DrawSymbol(GameLib app, InlineWalk walk, int digit)
    {
        const int Coin = 250, Stone = 251, Mark = 14, Size = 30;
        if (walk.IsExecute || digit > 2)
            return;
        var height = digit == 2 ? get_ptn_height(app, Mark) : 0;
        var scale = digit < 2 ? 100 : Num.Div(Size * 100, height);
        if (walk.isDrawn)
            draw_ptn_sub(app, digit switch { 0 => Coin, 1 => Stone, _ => Mark }, walk.x, walk.lower + walk.y, scale, scale, 0);
        walk.x += Size;
    }

    void DrawItemIcon(GameLib app, InlineWalk walk, int digit)
    {
        const int Letter = 414;
        if (walk.IsExecute || app.item_col_idx2 == -1 || app.scr_tbox_msg_flg != 0)
            return;
        var size = getItemIconSize();
        var icon = digit == 4 ? item_icon_ptn_get(app, Letter) : app.item_col_idx2;
        if (digit == 7 && SMINC_IsGetIcon(walk.text, walk.idx, out var ofNotice, out var itsSize))
            (icon, size) = (ofNotice, itsSize);
        var zoom = get_ptn_height(app, icon) is > 0 and var height ? size * 100f / height : 0;
        if (walk.isDrawn)
            draw_ptn_sub2F(app, icon, walk.x + app.cur_ofs_x, walk.lower + walk.y + (font_size - size) * 0.5f, zoom, zoom, 0, 100, 100);
        walk.x += size;
    }

    void InsertText(GameLib app, InlineWalk walk, char command, int slot)
    {
        if (!walk.IsExecute)
            walk.run.AddRange(command == 'b' ? StrKeta(PlainNotice(SMINC_GetName(slot)), 0) : PreparedText(app, command, slot));
        if (command == 'W')
            return;
        if (command == 'w' && slot < 2)
            walk.x -= str_getWidth(walk.Run) / 2;
        if (walk.isDrawn && app.scr_hensu[Hensu.BoxAmount] != 0 && !walk.IsExecute)
            walk.colour = app.item_col_idx;
    }

    void RunWithNumbers(GameLib app, InlineWalk walk, char command)
    {
        if (walk.At(2) != '(')
        {
            walk.idx += 2;
            return;
        }
        app.str_num_idx = walk.idx + 3;
        var first = str_num_get(app, walk.text, app.str_num_idx, ",)", 0);
        var second = app.str_end_cod == ',' ? str_num_get(app, walk.text, app.str_num_idx, ",)", 0) : 0;
        if (app.str_end_cod == ',')
            str_num_get(app, walk.text, app.str_num_idx, ")", 0);
        walk.idx = Math.Max(app.str_num_idx - 1, walk.idx + 2);
        if (command == 'L' && !walk.IsExecute)
            app.cur_ofs_x = (short)-first;
        else if (command == 'O' && !walk.IsExecute)
            setFont(0, first);
        else if (command == 'p')
        {
            if (walk.IsExecute)
                (app.scr_msg_user_x, app.scr_msg_user_y) = (first, second);
            (walk.x, walk.y) = (first - screen_ofx, second + screen_ofy + 472);
        }
    }

    // Arguments

    /// <summary>Reads "NAME=1,0x1F,2.5" into msg_cmd_str, msg_num and msg_numF.</summary>
    public void msg_cmd_get(GameLib app, string str, int idx, string end)
    {
        (app.str_end_cod, app.msg_num_cnt) = ('\0', 0);
        var (start, hasName) = (idx, false);
        for (; idx < str.Length; idx++)
        {
            var letter = str[idx];
            if (letter == '=')
            {
                if (hasName)
                    return;
                (app.msg_cmd_str, start, hasName) = (NameOfCommand(str.AsSpan(start, idx - start)), idx + 1, true);
            }
            else if (end.Contains(letter))
            {
                StoreArgument(app, str.AsSpan(start, idx - start));
                (app.str_num_idx, app.str_end_cod) = (idx + 1, letter);
                if (letter != ',')
                    return;
                start = idx + 1;
            }
        }
    }

    /// <summary>Names of commands that were read before: pages are walked in every frame.</summary>
    readonly HashSet<string> commandNames = [];

    string NameOfCommand(ReadOnlySpan<char> name)
    {
        var known = commandNames.GetAlternateLookup<ReadOnlySpan<char>>();
        if (known.TryGetValue(name, out var found))
            return found;
        known.Add(name);
        return name.ToString();
    }

    static void StoreArgument(GameLib app, ReadOnlySpan<char> text)
    {
        if (app.msg_num_cnt >= app.msg_num.Length)
            return;
        var (whole, part) = (0, 0f);
        if (text.StartsWith("0x"))
        {
            foreach (var digit in text[2..])
                whole = whole * 16 + (char.IsAsciiHexDigit(digit) ? Convert.ToInt32($"{digit}", 16) : 0);
        }
        else if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            whole = number;
        else if (double.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var broken) && broken > 0)
            (whole, part) = ((int)broken, (float)(broken - Math.Floor(broken)));
        (app.msg_num[app.msg_num_cnt], app.msg_numF[app.msg_num_cnt]) = (whole, part);
        app.msg_num_cnt++;
    }

    /// <summary>The text from a place up to one of the characters of end; none without one.</summary>
    public string str_str_get(GameLib app, string str, int idx, string end)
    {
        app.str_end_cod = '\0';
        var length = str.AsSpan(Math.Min(idx, str.Length)).IndexOfAny(end);
        if (length < 0)
            return "";
        (app.str_num_idx, app.str_end_cod) = (idx + length + 1, str[idx + length]);
        return str.Substring(idx, length);
    }
}
