using Slb;

/// <summary>Columns and rows of the grid. Further buttons are out of the cursor's reach.</summary>
file static class CursorGrid
{
    public const int Size = 10;
}

/// <summary>The cursor that keys and pads move over the buttons of the screen.</summary>
public partial class gameSystem
{
    /// <summary>This frame's grid of buttons: columns and rows as it is built and when it is done, and the button placed last.</summary>
    public int check_key_dim_x, check_key_dim_y, check_key_dim_x_max, check_key_dim_y_max, check_key_dim_min_idx = -1,
        check_key_dim_min_x = 9999, check_key_dim_min_y = 9999, check_key_dim_sx, check_key_dim_sy;

    /// <summary>The cursor's cell, the button number that it is asked to go to (-1 none), and how many frames later.</summary>
    public int check_dim_key_csr_x, check_dim_key_csr_y, check_dim_key_csr_num = -1, check_dim_key_csr_num_chg_wait;

    /// <summary>Tags of the buttons registered in this frame, and whether the cursor is on.</summary>
    public int tag_typ_flg, dim_key_flg;

    /// <summary>A step of the cursor became a page key; the cell that it reached.</summary>
    public int icade_page_over, icade_page_over_x, icade_page_over_y;

    /// <summary>Lays the buttons of the last frame out in rows, and puts the cursor where a screen asked for it.</summary>
    public void check_dim_key_get()
    {
        check_key_dim_x = check_key_dim_y = check_key_dim_x_max = check_key_dim_y_max = 0;
        check_key_dim_min_idx = -1;
        for (var next = chk_dim_near_idx(-1); next >= 0; next = chk_dim_near_idx(next))
        {
            if (check_key_dim_min_idx >= 0 && RowOf(next) > RowOf(check_key_dim_min_idx))
                CloseRow();
            if (check_key_dim_x < CursorGrid.Size && check_key_dim_y < CursorGrid.Size)
                check_key_dim_tbl[check_key_dim_x++][check_key_dim_y] = next;
            check_key_dim_min_idx = next;
        }
        if (check_key_dim_x > 0)
            CloseRow();
        if (check_dim_key_csr_num != -1)
            GoWhereAsked();
    }

    /// <summary>Buttons whose places differ by less than 4 units stand in one row.</summary>
    static long RowOf(int key) => sys_button_key[key, KeyColumn.HitY] / 4;

    void CloseRow()
    {
        if (check_key_dim_y >= CursorGrid.Size)
            return;
        check_key_dim_x_max = Math.Max(check_key_dim_x_max, check_key_dim_x);
        for (; check_key_dim_x < CursorGrid.Size; check_key_dim_x++)
            check_key_dim_tbl[check_key_dim_x][check_key_dim_y] = -1;
        check_key_dim_x = 0;
        check_key_dim_y_max = ++check_key_dim_y;
    }

    void GoWhereAsked()
    {
        var empty = check_key_dim_y_max == 0;
        if (check_dim_key_csr_num_chg_wait == -1)
        {
            if (empty)
                return;
            check_dim_key_csr_num_chg_wait = 0;
        }
        else if (check_dim_key_csr_num_chg_wait > 0)
        {
            check_dim_key_csr_num_chg_wait--;
            return;
        }
        (check_dim_key_csr_x, check_dim_key_csr_y) = CellOf(check_dim_key_csr_num);
        check_dim_key_csr_num = -1;
        if (isBackOnTitle && IsRecent(gameLibWork, lastStepAt, LongestClosing))
            dim_key_csr_move(lastStep.X, lastStep.Y);
        isBackOnTitle = false;
    }

    /// <summary>Frames in which a screen over the title closes.</summary>
    const int LongestClosing = 10;

    /// <summary>The last step that was asked of the cursor.</summary>
    (int X, int Y) lastStep;

    int lastStepAt = Never;

    /// <summary>
    /// A screen over the title has closed. A step that was asked for meanwhile counts when the cursor is there again: were it lost, the Enter after it
    /// would open the same screen once more.
    /// </summary>
    bool isBackOnTitle;

    /// <summary>The cell of the button with this number; the first cell when there is none.</summary>
    (int X, int Y) CellOf(int number)
    {
        for (var y = 0; y < check_key_dim_y_max; y++)
            for (var x = 0; x < check_key_dim_x_max; x++)
                if (icade_pos_num_get(x, y) == number)
                    return (x, y);
        return (0, 0);
    }

    /// <summary>The button after this one in reading order, -1 for none. -1 asks for the first.</summary>
    public int chk_dim_near_idx(int idx)
    {
        var after = idx < 0 ? -1 : ReadingOrder(idx);
        var (nearest, lowest) = (-1, long.MaxValue);
        for (var i = 0; i < SoftKeys; i++)
        {
            if (sys_button_key[i, KeyColumn.CursorNumber] == -1
                || sys_button_key[i, KeyColumn.Number] is not (TouchKey.Confirm or (>= TouchKey.First and < TouchKey.Last)))
                continue;
            var order = ReadingOrder(i);
            if (order > after && order < lowest)
                (nearest, lowest) = (i, order);
        }
        return nearest;
    }

    static long ReadingOrder(int key) => RowOf(key) * 1024 + sys_button_key[key, KeyColumn.HitX] / 4;

    int KeyAt(int x, int y)
        => x >= 0 && x < CursorGrid.Size && y >= 0 && y < check_key_dim_y_max ? check_key_dim_tbl[x][y] : -1;

    int KeyUnderCursor => KeyAt(check_dim_key_csr_x, check_dim_key_csr_y);

    /// <summary>The number of the button in a cell, -1 for an empty one.</summary>
    public int icade_pos_num_get(int x, int y) => KeyAt(x, y) is var key and >= 0 ? (int)sys_button_key[key, KeyColumn.CursorNumber] : -1;

    /// <summary>The number of the button under the cursor, -1 while there is none.</summary>
    public int check_dim_csr_idx() => icade_pos_num_get(check_dim_key_csr_x, check_dim_key_csr_y);

    /// <summary>One step of the cursor. Past the last button of a row it goes on at the first one.</summary>
    public void dim_key_csr_move(int addx, int addy)
    {
        if ((addx, addy) != (0, 0))
            (lastStep, lastStepAt) = ((addx, addy), gameLibWork.sysTim);
        if (check_key_dim_y_max == 0 || (addx == 0 && addy == 0))
            return;
        var x = check_dim_key_csr_x + addx;
        if (x < 0)
            x = CursorGrid.Size - 1;
        var y = (check_dim_key_csr_y + addy + check_key_dim_y_max) % check_key_dim_y_max;
        var wrap = 0;
        while (x > 0 && KeyAt(x, y) < 0)
            (x, wrap) = addx > 0 ? (0, 1) : (x - 1, -1);

        long page = wrap == 1 && HasTag(TouchTag.TakesRight) ? Keys.Right : wrap == -1 && HasTag(TouchTag.TakesLeft) ? Keys.Left : 0;
        if (page != 0)
        {
            PressByPad(page);
            icade_page_over = 1;
            (icade_page_over_x, icade_page_over_y) = (x, y);
        }
        var moved = (x, y) != (check_dim_key_csr_x, check_dim_key_csr_y);
        (check_dim_key_csr_x, check_dim_key_csr_y) = (x, y);
        if (moved && dim_key_flg != 0)
            icade_csr_move_num_set(x, y, page == 0 ? 1 : 0);
    }

    bool HasTag(int tag) => (tag_typ_flg & 1 << tag) != 0;

    void PressByPad(long keys)
    {
        var app = gameLibWork;
        app.joyTrg |= keys;
        app.joyAddTrg |= keys;
        app.joyNowTrg |= keys;
        icade_joy_mem |= keys;
    }

    /// <summary>Chooses the button in a cell, with a sound when snd is not 0.</summary>
    public void icade_csr_move_num_set(int x, int y, int snd)
    {
        if (KeyAt(x, y) < 0)
            return;
        Choose(icade_pos_num_get(x, y));
        if (snd != 0)
            snd_req_sub(gameLibWork, Se.Cursor, AudioTable.CH_SE);
    }

    void Choose(int number) => gameLibWork.selNum = shared_data._selNum = number;

    /// <summary>Presses the buttons at a point as the cursor does: 1 presses, 3 holds, 2 only gives the buttons their areas.</summary>
    public void sys_key_chk(int x, int y, int action)
    {
        if (action is < 1 or > 3)
            return;
        sys_key_resize();
        if (action == 2)
            return;
        var app = gameLibWork;
        var pressed = false;
        for (var i = 0; i < SoftKeys; i++)
        {
            if (sys_button_key[i, KeyColumn.CursorNumber] == -1 || sys_button_key[i, KeyColumn.CursorMayPress] == 0 || !Covers(i, x, y))
                continue;
            if (sys_button_key[i, KeyColumn.CursorTag] == TouchTag.Choice)
                Choose((int)sys_button_key[i, KeyColumn.CursorNumber]);
            if (pressed && sys_button_key[i, KeyColumn.CursorTag] == TouchTag.Alone)
                return;
            var key = 1L << (int)sys_button_key[i, KeyColumn.Number];
            // The first press only shows the cursor to a player who did not see where it stands.
            if (IsCursorSeen)
            {
                app.joy |= key;
                app.joyAdd |= key;
                if (action == 1)
                {
                    PressByPad(key);
                    shared_data.menu_select_flg = 1;
                }
                pressed = true;
            }
            icade_joy_mem |= key;
        }
    }

    static bool Covers(int key, int x, int y)
    {
        var (left, top) = (x - sys_button_key[key, KeyColumn.HitX], y - sys_button_key[key, KeyColumn.HitY]);
        return left >= 0 && top >= 0 && left < sys_button_key[key, KeyColumn.HitWidth] && top < sys_button_key[key, KeyColumn.HitHeight];
    }

    /// <summary>Lets the areas of the buttons grow by up to 15 units a side where nothing is in their way.</summary>
    public void sys_key_resize()
    {
        for (var i = 0; i < SoftKeys; i++)
            if (sys_button_key[i, KeyColumn.CursorNumber] != -1)
                ResetHitArea(i);
        for (var round = 0; round < 15; round++)
            for (var i = 0; i < SoftKeys; i++)
                if (sys_button_key[i, KeyColumn.CursorNumber] != -1)
                {
                    Grow(i, KeyColumn.HitX, KeyColumn.HitWidth, -1);
                    Grow(i, KeyColumn.HitY, KeyColumn.HitHeight, -1);
                    Grow(i, KeyColumn.HitX, KeyColumn.HitWidth, 0);
                    Grow(i, KeyColumn.HitY, KeyColumn.HitHeight, 0);
                }
    }

    static void Grow(int key, int start, int size, int shift)
    {
        sys_button_key[key, start] += shift;
        sys_button_key[key, size]++;
        for (var i = 0; i < SoftKeys; i++)
            if (i != key && sys_button_key[i, KeyColumn.CursorNumber] != -1 && sys_button_key[i, KeyColumn.CursorTag] != TouchTag.Alone && Overlap(i, key))
            {
                sys_button_key[key, start] -= shift;
                sys_button_key[key, size]--;
                return;
            }
    }

    static bool Overlap(int a, int b)
        => Overlap(a, b, KeyColumn.HitX, KeyColumn.HitWidth) && Overlap(a, b, KeyColumn.HitY, KeyColumn.HitHeight);

    static bool Overlap(int a, int b, int start, int size)
        => sys_button_key[a, start] < sys_button_key[b, start] + sys_button_key[b, size]
            && sys_button_key[b, start] < sys_button_key[a, start] + sys_button_key[a, size];

    /// <summary>The key of the first button with this tag, as a bit.</summary>
    public long dim_key_tag_joy_get(int tag)
    {
        var key = tag == 0 ? -1 : sys_button_key_idx_get(KeyColumn.CursorTag, tag);
        return key < 0 || sys_button_key[key, KeyColumn.Number] == 0 ? 0 : 1L << (int)sys_button_key[key, KeyColumn.Number];
    }

    /// <summary>The page keys of the directions that are held: tagFlg has bit 0x80 for up, 0x100 right, 0x200 down, 0x400 left.</summary>
    public long dim_key_tag_dir_btn_get(int tagFlg)
    {
        long keys = 0;
        for (var direction = 0; direction < 4; direction++)
            if ((tagFlg & 1 << (TouchTag.PageUp + direction)) != 0 && icade_button_selected[direction])
                keys |= dim_key_tag_joy_get(TouchTag.PageUp + direction);
        return keys;
    }

    /// <summary>A step of the cursor may turn a page, or be reported to a screen that asks for it.</summary>
    public void btntrg_tag_typ_set()
    {
        var (x, y) = (sys_menu_csr_add_x, sys_menu_csr_add_y);
        var direction = x < 0 ? 3 : x > 0 ? 1 : y < 0 ? 0 : y > 0 ? 2 : -1;
        if (direction < 0)
            return;
        if (HasTag(TouchTag.ReportsSteps))
            icade_btn_num_trg = direction;
        if (HasTag(TouchTag.PageUp + direction))
            PressByPad(dim_key_tag_dir_btn_get(1 << (TouchTag.PageUp + direction)));
    }

    public void check_dim_key_init()
    {
        check_key_dim_x = check_key_dim_y = check_key_dim_x_max = check_key_dim_y_max = 0;
        check_key_dim_min_idx = -1;
        check_dim_key_csr_init();
        dim_key_flg = menu_ok_wait = 0;
        ForgetCursorSteps();
        icade_btn_num = icade_btn_num_trg = -1;
    }

    public void check_dim_key_csr_init()
    {
        check_dim_key_csr_x = check_dim_key_csr_y = check_dim_key_csr_num_chg_wait = 0;
        check_dim_key_csr_num = -1;
    }

    void ForgetCursorSteps()
        => sys_menu_csr_add_x = sys_menu_csr_add_y = sys_menu_csr_add_x_old = sys_menu_csr_add_y_old = 0;

    public void dim_key_reset()
    {
        sys_key_wait = 0;
        ForgetCursorSteps();
        InitSysKeyFlg();
    }

    // Screens ask for a place, and where the cursor is

    public void icade_key_csr_init() => shared_data._selNum = -1;

    public void icade_key_csr_set(int csr)
    {
        shared_data._selNum = check_dim_key_csr_num = csr;
        check_dim_key_csr_num_chg_wait = -1;
    }

    /// <summary>Where the cursor is. When it is nowhere it is put on <paramref name="csr"/>.</summary>
    public int icade_key_csr_get(int csr)
    {
        if (shared_data._selNum == -1)
            icade_key_csr_set(csr);
        return shared_data._selNum;
    }

    void ForgetKeyCursor()
    {
        sys_menu_csr_select = 0;
        check_key_dim_sx = check_key_dim_sy = 0;
        check_key_dim_min_x = check_key_dim_min_y = 9999;
        (sys_key_req_num, sys_key_req_tag) = (-1, 0);
        check_dim_key_init();
    }

    /// <summary>Brightness in percent of something that pulses, a step every <paramref name="wait"/> frames.</summary>
    public int b_icade_col_par_get_sub(int wait, int time) => b_col_par_tbl[Num.Div(time, wait) % (b_col_par_tbl.Length - 1)];

    /// <summary>Brightness of the cursor in percent, as it rises every `wait` frames.</summary>
    public int b_up_icade_col_par_get_sub(int wait, int time)
        => b_up_col_par_tbl[Num.Div(time, wait) % (b_up_col_par_tbl.Length - 1)];
}
