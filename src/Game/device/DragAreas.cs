static class Drag
{
    public const int Areas = 3;

    /// <summary>
    /// What a drag says of a frame. Flicks follow in four grades each, by the distance: 2 to the right, 6 up, 10 to the left,
    /// 14 down.
    /// </summary>
    public const int Nothing = 0, Moves = 1, Tap = 18, Cancelled = 19, FlickRight = 2, FlickUp = 6, FlickLeft = 10, FlickDown = 14;
}

/// <summary>Areas of the screen that a finger drags. Whoever draws a list registers its area in the same frame.</summary>
public partial class gameSystem
{
    /// <summary>Registers a drag area for this frame, with the cells in it that can be tapped. A drag may begin in either rectangle.</summary>
    public void drag_area_set_sub(int drag_id, int x, int y, int wh, int ht, int x2, int y2, int wh2, int ht2, int key_area_ofx, int key_area_ofy,
        int key_area_max, int key_area_xlen, int key_area_width, int key_area_height, int key_area_addx, int key_area_addy)
    {
        drag_set_flg[drag_id] = 1;
        drag_reset_flg[drag_id] = 0;
        (drag_area_x[drag_id], drag_area_y[drag_id], drag_area_wh[drag_id], drag_area_ht[drag_id]) = (x + screen_ofx, y + screen_ofy, wh, ht);
        (drag_area_x2[drag_id], drag_area_y2[drag_id], drag_area_wh2[drag_id], drag_area_ht2[drag_id]) = (x2 + screen_ofx, y2 + screen_ofy, wh2, ht2);
        (drag_key_area_ofx[drag_id], drag_key_area_ofy[drag_id]) = (key_area_ofx, key_area_ofy);
        (drag_key_area_max[drag_id], drag_key_area_xlen[drag_id]) = (key_area_max, key_area_xlen);
        (drag_key_area_width[drag_id], drag_key_area_height[drag_id]) = (key_area_width, key_area_height);
        (drag_key_area_addx[drag_id], drag_key_area_addy[drag_id]) = (key_area_addx, key_area_addy);
    }

    public void drag_area_set(int drag_id, int x, int y, int wh, int ht, int key_area_ofx, int key_area_ofy, int key_area_max, int key_area_xlen,
        int key_area_width, int key_area_height, int key_area_addx, int key_area_addy)
        => drag_area_set_sub(drag_id, x, y, wh, ht, x, y, wh, ht, key_area_ofx, key_area_ofy, key_area_max, key_area_xlen, key_area_width,
            key_area_height, key_area_addx, key_area_addy);

    /// <summary>Early in a step: areas that are not registered again will go.</summary>
    public void drag_area_reset() => Array.Fill(drag_reset_flg, 1);

    /// <summary>Late in a step: they go.</summary>
    public void drag_area_clr()
    {
        for (var i = 0; i < Drag.Areas; i++)
            if (drag_set_flg[i] != 0 && drag_reset_flg[i] != 0)
                ClearDragArea(i);
    }

    public void drag_area_init()
    {
        for (var i = 0; i < Drag.Areas; i++)
            ClearDragArea(i);
    }

    void ClearDragArea(int area)
    {
        // Frames during which an area that has just come ignores the finger
        const int DragWaitAfterReset = 5;
        drag_set_flg[area] = drag_reset_flg[area] = drag_key_area_max[area] = 0;
        drag_wait[area] = DragWaitAfterReset;
        EndDrag(area);
    }

    void EndDrag(int area)
    {
        drag_start_x[area] = drag_start_y[area] = drag_end_x[area] = drag_end_y[area] = drag_idx[area] = -1;
        drag_mode[area] = drag_time[area] = 0;
    }

    /// <summary>
    /// One frame of a drag area: what the finger did, how far it is from its start, the cell it tapped, and its place in the
    /// area. A drag begins when it has moved further than dist.
    /// </summary>
    public int drag_ctrl(int drag_id, out int move_add_pos_x, out int move_add_pos_y, out int key_on_area, out int move_ofs_x, out int move_ofs_y,
        int flick_on, int flick_time, int dist)
    {
        (move_add_pos_x, move_add_pos_y, key_on_area, move_ofs_x, move_ofs_y) = (0, 0, -1, -1, -1);
        if (drag_set_flg[drag_id] == 0)
            return Drag.Nothing;
        if (drag_wait[drag_id] > 0)
        {
            drag_wait[drag_id]--;
            return Drag.Nothing;
        }
        drag_reset_flg[drag_id] = 0;
        if ((gameLibWork.joy & Keys.Directions) != 0)
        {
            EndDrag(drag_id);
            return Drag.Cancelled;
        }
        if (drag_idx[drag_id] < 0 && !BeginDrag(drag_id))
            return Drag.Nothing;

        var touch = drag_idx[drag_id];
        var down = touch_pos_x[touch] != -1;
        if (down)
            (drag_end_x[drag_id], drag_end_y[drag_id]) = (touch_pos_x[touch], touch_pos_y[touch]);
        else if (last_touch_pos_x[touch] != -1)
            (drag_end_x[drag_id], drag_end_y[drag_id]) = (last_touch_pos_x[touch], last_touch_pos_y[touch]);
        (move_add_pos_x, move_add_pos_y) = (drag_end_x[drag_id] - drag_start_x[drag_id], drag_end_y[drag_id] - drag_start_y[drag_id]);
        (move_ofs_x, move_ofs_y) = (drag_end_x[drag_id] - drag_area_x[drag_id], drag_end_y[drag_id] - drag_area_y[drag_id]);
        if (Math.Abs(move_add_pos_x) > dist || Math.Abs(move_add_pos_y) > dist)
            drag_mode[drag_id] = 1;
        if (down)
        {
            drag_time[drag_id] = Math.Min(drag_time[drag_id] + 1, 100);
            return drag_mode[drag_id] != 0 ? Drag.Moves : Drag.Nothing;
        }
        var (dragged, time) = (drag_mode[drag_id] != 0, drag_time[drag_id]);
        EndDrag(drag_id);
        if (dragged)
            return flick_on != 0 && time <= flick_time ? FlickOf(move_add_pos_x, move_add_pos_y) : Drag.Nothing;
        key_on_area = CellAt(drag_id, move_ofs_x, move_ofs_y);
        return key_on_area >= 0 ? Drag.Tap : Drag.Nothing;
    }

    bool BeginDrag(int area)
    {
        for (var i = 0; i < TouchEvent.Slots; i++)
        {
            var (x, y) = (first_touch_pos_x[i], first_touch_pos_y[i]);
            if (x == -1 || !(IsIn(x - drag_area_x[area], y - drag_area_y[area], drag_area_wh[area], drag_area_ht[area])
                || IsIn(x - drag_area_x2[area], y - drag_area_y2[area], drag_area_wh2[area], drag_area_ht2[area])))
                continue;
            drag_idx[area] = i;
            (drag_start_x[area], drag_start_y[area]) = (x, y);
            return true;
        }
        return false;
    }

    static bool IsIn(int x, int y, int width, int height) => x >= 0 && y >= 0 && x < width && y < height;

    static int FlickOf(int x, int y)
    {
        var distance = Math.Max(Math.Abs(x), Math.Abs(y));
        if (distance <= 20)
            return Drag.Nothing;
        var grade = distance > 100 ? 3 : distance > 70 ? 2 : distance > 30 ? 1 : 0;
        return grade + (Math.Abs(x) >= Math.Abs(y) ? x > 0 ? Drag.FlickRight : Drag.FlickLeft : y < 0 ? Drag.FlickUp : Drag.FlickDown);
    }

    int CellAt(int area, int x, int y)
    {
        for (var i = 0; i < drag_key_area_max[area]; i++)
        {
            var left = drag_key_area_ofx[area] + Num.Mod(i, drag_key_area_xlen[area]) * drag_key_area_addx[area];
            var top = drag_key_area_ofy[area] + Num.Div(i, drag_key_area_xlen[area]) * drag_key_area_addy[area];
            if (IsIn(x - left, y - top, drag_key_area_width[area], drag_key_area_height[area]))
                return i;
        }
        return -1;
    }

    /// <summary>Puts the start of a running drag where the finger would have come from with this movement.</summary>
    public void drag_ctrl_start_pos_set(int drag_id, int ofx, int ofy)
    {
        if (drag_idx[drag_id] >= 0)
            (drag_start_x[drag_id], drag_start_y[drag_id]) = (drag_end_x[drag_id] - ofx, drag_end_y[drag_id] - ofy);
    }
}
