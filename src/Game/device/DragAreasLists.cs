file static class GlideSpeed
{
    /// <summary>Units of a speed, and the slowest glide in them.</summary>
    public const int Unit = 65535, Slowest = Unit * 25 / 2;

    /// <summary>Units a frame in which a list comes to rest.</summary>
    public const int SnapStep = 5;
}

/// <summary>
/// Lists that scroll in a drag area: they follow the finger, glide on after a flick and come to rest on a whole cell. A drum is
/// a list whose end is followed by its beginning.
/// </summary>
public partial class gameSystem
{
    // The axis along which a list moves: glide speed, offset of the drag or glide, way back to a whole cell and its step, and
    // the offset to draw with.
    ref int Speed(int list) => ref drag_btn_mode[list] == 0 ? ref drag_btn_spdx[list] : ref drag_btn_spdy[list];
    ref int Offset(int list) => ref drag_btn_mode[list] == 0 ? ref drag_btn_addx[list] : ref drag_btn_addy[list];
    ref int Snap(int list) => ref drag_btn_mode[list] == 0 ? ref drag_btn_hoseix[list] : ref drag_btn_hoseiy[list];
    ref int SnapBy(int list) => ref drag_btn_mode[list] == 0 ? ref drag_btn_hosei_addx[list] : ref drag_btn_hosei_addy[list];
    ref int DrawnAt(int list) => ref drag_btn_mode[list] == 0 ? ref drag_btn_add_posx[list] : ref drag_btn_add_posy[list];

    int ListCell(int list) => Math.Max(drag_btn_mode[list] == 0 ? drag_btn_width[list] : drag_btn_height[list], 1);

    int ItemsPerRow(int list) => drag_btn_mode[list] == 0 ? 1 : Math.Max(drag_btn_retu[list], 1);

    int LastStart(int list)
    {
        var row = ItemsPerRow(list);
        return Math.Max((drag_btn_list_all_num[list] + row - 1) / row - drag_btn_gyo[list], 0) * row;
    }

    /// <summary>Sets a list up: mode 0 scrolls sideways, 1 up and down; cell size, items, rows shown, items in a row, first item.</summary>
    public void drag_button_init(int drag_id, int mode, int width, int height, int list_all_num, int dsp_max, int retu, int idx)
    {
        (drag_btn_mode[drag_id], drag_btn_width[drag_id], drag_btn_height[drag_id]) = (mode, width, height);
        (drag_btn_list_all_num[drag_id], drag_btn_gyo[drag_id], drag_btn_retu[drag_id]) = (list_all_num, dsp_max, retu);
        drag_btn_idx[drag_id] = idx;
        drag_btn_stat[drag_id] = drag_btn_select_roll_cnt[drag_id] = 0;
        StopList(drag_id);
    }

    void StopList(int list)
    {
        Speed(list) = Offset(list) = Snap(list) = SnapBy(list) = 0;
        drag_btn_add_idx[list] = DrawnAt(list) = 0;
    }

    bool IsAtRest(int list) => drag_btn_stat[list] is Drag.Nothing or Drag.Tap && Speed(list) == 0 && Snap(list) == 0;

    /// <summary>The list in this area moves.</summary>
    public bool drag_button_stat_chk(int drag_id) => drag_set_flg[drag_id] != 0 && !IsAtRest(drag_id);

    /// <summary>A list at rest follows the first item that its owner shows.</summary>
    public void drag_button_idx_chk(int drag_id, int list_start)
    {
        if (drag_set_flg[drag_id] != 0 && IsAtRest(drag_id))
            drag_btn_idx[drag_id] = list_start;
    }

    /// <summary>One frame of a list. Answers the cell that was tapped, else -1.</summary>
    public int drag_button_ctrl(int drag_id, ref int list_start, ref int list_idx, int flick_on, int dist)
    {
        if (!TrackList(drag_id, flick_on, dist, out var movement, out var tapped))
            return -1;
        var all = drag_btn_list_all_num[drag_id];
        if (tapped >= 0 ? drag_btn_idx[drag_id] + tapped >= all : LastStart(drag_id) == 0)
            return -1;
        MoveList(drag_id, movement, isDrum: false);
        list_start = drag_btn_idx[drag_id];
        if (IsAtRest(drag_id))
            BringIntoWindow(drag_id, list_start, ref list_idx);
        return tapped;
    }

    void BringIntoWindow(int list, int start, ref int item)
    {
        var row = ItemsPerRow(list);
        while (item < start)
            item += row;
        while (item >= start + row * drag_btn_gyo[list] && item >= row)
            item -= row;
    }

    /// <summary>What the finger does to a list. False when there is nothing to do.</summary>
    bool TrackList(int list, int flick, int distance, out int movement, out int tapped)
    {
        // Frames in which a finger must have come and gone for a flick
        const int FlickTime = 7;
        var result = drag_ctrl(list, out var x, out var y, out tapped, out _, out _, flick, FlickTime, distance);
        movement = drag_btn_mode[list] == 0 ? x : y;
        drag_btn_stat[list] = result == Drag.Cancelled ? Drag.Nothing : result;
        return drag_set_flg[list] != 0 && (result != Drag.Cancelled || Speed(list) != 0 || Snap(list) != 0);
    }

    void MoveList(int list, int movement, bool isDrum)
    {
        var state = drag_btn_stat[list];
        if (drag_idx[list] >= 0 && (Speed(list) != 0 || Snap(list) != 0))
            movement = Catch(list);
        if (drag_mode[list] != 0)
        {
            Offset(list) = movement;
            TakeWholeCells(list, isDrum);
            if (Offset(list) != movement)
                MoveDragStart(list);
        }
        else if (GlideOf(list, state, isDrum) is var speed and not 0)
            Speed(list) = speed;
        else if (Speed(list) == 0 && Offset(list) != 0)
            SnapToCell(list, GlideSpeed.SnapStep, isDrum);

        if (Speed(list) != 0)
            Glide(list, isDrum);
        else if (Snap(list) != 0)
            Settle(list);
        ShowOffset(list, Speed(list) != 0 || drag_mode[list] != 0 ? Offset(list) : Snap(list));
    }

    /// <summary>A finger stops a moving list; what is left of its way belongs to the drag.</summary>
    int Catch(int list)
    {
        Offset(list) = Speed(list) != 0 ? Offset(list) : Snap(list);
        (Speed(list), Snap(list)) = (0, 0);
        drag_mode[list] = 1;
        MoveDragStart(list);
        return Offset(list);
    }

    void MoveDragStart(int list)
    {
        var sideways = drag_btn_mode[list] == 0;
        drag_ctrl_start_pos_set(list, sideways ? Offset(list) : 0, sideways ? 0 : Offset(list));
    }

    /// <summary>The speed that a flick along the list gives it.</summary>
    int GlideOf(int list, int state, bool isDrum)
    {
        var (forward, back) = drag_btn_mode[list] == 0 ? (Drag.FlickRight, Drag.FlickLeft) : (Drag.FlickDown, Drag.FlickUp);
        if (state >= forward && state < forward + 4)
            return SpeedOf(state - forward);
        return state >= back && state < back + 4 ? -SpeedOf(state - back) : 0;

        int SpeedOf(int grade) => GlideSpeed.Unit * (!RollsEvenly(list, isDrum) ? 20 + 10 * grade : grade == 1 ? 60 : 30);
    }

    /// <summary>Only a drum that turns up and down has no ends.</summary>
    bool Wraps(int list, bool isDrum) => isDrum && drag_btn_mode[list] != 0;

    /// <summary>A drum that turns sideways gets slower evenly, by 5 units a frame; everything else brakes hard.</summary>
    bool RollsEvenly(int list, bool isDrum) => isDrum && drag_btn_mode[list] == 0;

    void Glide(int list, bool isDrum)
    {
        var speed = Speed(list);
        Offset(list) += speed / GlideSpeed.Unit;
        TakeWholeCells(list, isDrum);
        if (Speed(list) == 0)
            return; // it met its end
        var rolls = RollsEvenly(list, isDrum);
        Speed(list) = rolls ? speed - Math.Sign(speed) * 5 * GlideSpeed.Unit : Num.Pct(speed, 40);
        if (Math.Abs(speed) > (rolls ? 9 * GlideSpeed.Unit : GlideSpeed.Slowest))
            return;
        Speed(list) = 0;
        SnapToCell(list, drag_btn_mode[list] == 0 ? GlideSpeed.SnapStep : Math.Max(Math.Abs(speed / GlideSpeed.Unit) * 40 / 100, 1), isDrum);
    }

    /// <summary>Turns whole cells of the offset into another first item. A list that is no drum stops at its ends.</summary>
    void TakeWholeCells(int list, bool isDrum)
    {
        var cell = ListCell(list);
        MoveFirstItem(list, -Offset(list) / cell, isDrum);
        Offset(list) %= cell;
        var (first, last) = (drag_btn_idx[list], LastStart(list));
        if (Wraps(list, isDrum) || !((first == 0 && Offset(list) > 0) || (first == last && Offset(list) < 0)))
            return;
        Speed(list) = Offset(list) = 0;
    }

    void MoveFirstItem(int list, int rows, bool isDrum)
    {
        var first = drag_btn_idx[list] + rows * ItemsPerRow(list);
        drag_btn_idx[list] = Wraps(list, isDrum) ? Wrap(first, Math.Max(drag_btn_list_all_num[list], 1)) : Math.Clamp(first, 0, LastStart(list));
    }

    /// <summary>Lets the list come to rest on the nearer cell.</summary>
    void SnapToCell(int list, int step, bool isDrum)
    {
        var (cell, rest) = (ListCell(list), Offset(list));
        Offset(list) = 0;
        if (Math.Abs(rest) > cell / 2)
        {
            MoveFirstItem(list, -Math.Sign(rest), isDrum);
            rest -= Math.Sign(rest) * cell;
        }
        Snap(list) = rest;
        SnapBy(list) = -Math.Sign(rest) * step;
    }

    void Settle(int list)
    {
        if (Math.Abs(Snap(list)) <= Math.Abs(SnapBy(list)))
            Snap(list) = 0;
        else
            Snap(list) += SnapBy(list);
    }

    /// <summary>A list that has moved forward is drawn from the row before its first one, so that no gap opens.</summary>
    void ShowOffset(int list, int offset)
    {
        drag_btn_add_idx[list] = offset > 0 ? -ItemsPerRow(list) : 0;
        DrawnAt(list) = offset > 0 ? offset - ListCell(list) : offset;
    }

    /// <summary>While the list moves: where to draw it and from which item. False at rest.</summary>
    public bool drag_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start)
    {
        if (!drag_button_stat_chk(drag_id))
            return false;
        x += drag_btn_add_posx[drag_id];
        y += drag_btn_add_posy[drag_id];
        list_start = drag_btn_idx[drag_id] + drag_btn_add_idx[drag_id];
        return true;
    }

    /// <summary>One frame of a drum, which the keys up and down turn as well. Answers the cell that was tapped, else -1.</summary>
    public int dram_button_ctrl(int drag_id, ref int list_start, ref int list_idx, int flick_on, long key)
    {
        // Before the finger, whose drag a held key ends.
        if ((key & (Keys.Up | Keys.Down)) != 0 && drag_set_flg[drag_id] != 0 && IsAtRest(drag_id))
            TurnDrum(drag_id, (key & Keys.Up) != 0 ? -1 : 1);
        if (!TrackList(drag_id, flick_on, 0, out var movement, out var tapped))
            return -1;
        tapped = TapOnDrum(drag_id, tapped);
        MoveList(drag_id, movement, isDrum: true);
        list_start = drag_btn_idx[drag_id];
        list_idx = Wrap(list_start + Math.Max(drag_btn_select_idx[drag_id], 0), Math.Max(drag_btn_list_all_num[drag_id], 1));
        return tapped;
    }

    /// <summary>With a chosen cell only that one can be tapped; its neighbours first turn the drum, unless that is switched off.</summary>
    int TapOnDrum(int list, int tapped)
    {
        var chosen = drag_btn_select_idx[list];
        if (drag_btn_select_roll_cnt[list] != 0)
        {
            drag_btn_select_roll_cnt[list] = 0;
            return chosen;
        }
        if (tapped < 0 || chosen < 0 || tapped == chosen)
            return tapped;
        if (dram_roll_move_flg[list] == 0 && Math.Abs(tapped - chosen) == 1 && TurnDrum(list, tapped - chosen))
            drag_btn_select_roll_cnt[list] = 1;
        return -1;
    }

    /// <summary>Turns a drum by one cell. False where it ends.</summary>
    bool TurnDrum(int list, int rows)
    {
        var first = drag_btn_idx[list];
        MoveFirstItem(list, rows, isDrum: true);
        if (drag_btn_idx[list] == first)
            return false;
        Snap(list) = rows * ListCell(list);
        SnapBy(list) = -rows * GlideSpeed.SnapStep;
        return true;
    }

    /// <summary>As for a list; at rest it still tells the first item.</summary>
    public bool dram_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start)
    {
        if (drag_button_draw_ctrl(drag_id, ref x, ref y, ref list_start))
        {
            list_start = Wrap(list_start, Math.Max(drag_btn_list_all_num[drag_id], 1));
            return true;
        }
        list_start = drag_btn_idx[drag_id];
        return false;
    }
}
