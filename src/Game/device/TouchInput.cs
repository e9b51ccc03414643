using System.Numerics;
using GKey;
using Valtena.Engine;

static class TouchEvent
{
    /// <summary>Touches that the game follows; further fingers are ignored.</summary>
    public const int Slots = 3;
    public const int Press = 0, Release = 1, Move = 2;
}

file static class Pinch
{
    public const float None = 9999;
}

/// <summary>Fingers on the virtual screen: points of the frame, presses for the soft keys, pinches, double taps and flicks.</summary>
public partial class gameSystem
{
    /// <summary>The touch looked at last; -1 for both when there is none.</summary>
    public int all_touch_pos_x = -1, all_touch_pos_y = -1;

    /// <summary>In this step a finger or a mouse button came down. A held one is reported in every step, too.</summary>
    bool hasTouchBegun;

    /// <summary>The first finger or the mouse button is down, but only for a moment and at one place: that is still a click.</summary>
    bool isClicking;

    int clickX, clickY, clickSteps;

    /// <summary>The party has been on its way since the button went down.</summary>
    bool hasClickLed;

    /// <summary>The last click began at the same place as the one before it.</summary>
    bool isClickWhereLastOneWas;

    /// <summary>The second of two quick clicks on one spot began in this step. One more click belongs to somebody who clicks his way along.</summary>
    bool isDoubleClick;

    int clickedAt, clicksInRow;

    /// <summary>0 no pinch, 1 two fingers, 2 closing, 3 opening.</summary>
    public int pinch_flg;

    public float pinch_dist, pinch_old_dist = Pinch.None;

    public bool double_touch_chk_flg;

    public byte flick_end_flg;

    /// <summary>The touch step, and before it the keys that belong to the device.</summary>
    public void onTouchEvent()
    {
        if (not_back_cnt > 0)
            not_back_cnt--;
        touch_pos_clr();
        flick_end_flg = 0;
        hasTouchBegun = isDoubleClick = false;
        NoteBackOnPage(gameLibWork);
        WatchHeldBackInFight(gameLibWork);
        WatchBackOnTheWay(gameLibWork);
        if (GKEY.GetKeyDown(BackKey))
        {
            areKeysUsed = true;
            onKeyEventBack(0);
        }
        else if (Runtime.Current.Input.WasPressed(MouseButton.Right))
            TakeRightButton(gameLibWork);
        else if (GKEY.GetKeyDown(MenuKey))
            onKeyEventMenu();
        else
            icade_key_event_chk();

        var count = Math.Min(GKEY.touchCount, TouchEvent.Slots);
        var down = 0;
        for (var i = 0; i < count; i++)
            if (TakeTouch(i))
                down++;
        sys_key_old_cnt = down;
        if (count == 0)
            FreeTouchSlots(); // one whose end nobody has told, as after a pause, would hold its key for ever
        for (var i = 0; i < GKEY.touchCount; i++)
            GKEY.GetTouch(i, 2);
        WatchPinch();
    }

    /// <summary>Follows one touch of the frame. False when it ended.</summary>
    bool TakeTouch(int no)
    {
        var touch = GKEY.GetTouch(no, 0);
        var (x, y) = PlaceOnScreen(touch.position);
        (key_newx[no], key_newy[no]) = (x, y);
        if (gameLibWork.sys_save[SysByte.TouchSlotsOff] == 0)
            key_newidx[no] = SlotOf(touch, x, y);
        var slot = key_newidx[no];
        var active = old_mv_x[slot] != -1;
        set_all_touch_pos(x, y);
        if (touch.phase == TouchPhase.Ended)
        {
            if (active)
                onTouchEventSub(slot, old_mv_x[slot], old_mv_y[slot], TouchEvent.Release);
            set_last_touch_pos(slot, x, y);
            isClicking &= slot != 0;
            return false;
        }
        var pressed = touch.phase == TouchPhase.Began || !active;
        onTouchEventSub(slot, x, y, pressed ? TouchEvent.Press : TouchEvent.Move);
        set_touch_pos(slot, x, y);
        hasTouchBegun |= pressed;
        if (pressed)
            set_first_touch_pos(slot, x, y);
        if (slot == 0)
            WatchClick(pressed, x, y);
        if (no < 2)
        {
            (last_tap_x, last_tap_y) = (x, y);
            if (pressed && gameLibWork.sys_save[SysByte.TapEffect] != 0)
                Glb.Wk.touch_particle?.make_particle(x, y);
        }
        return true;
    }

    /// <summary>Within so much a mouse is at the same place.</summary>
    const int Trembles = 20;

    static bool IsSamePlace(int x, int y, int otherX, int otherY) => Math.Abs(x - otherX) <= Trembles && Math.Abs(y - otherY) <= Trembles;

    /// <summary>The button, or the finger, is down and has gone on from where it came down.</summary>
    bool IsDragging => old_mv_x[0] != -1 && !IsSamePlace(clickX, clickY, old_mv_x[0], old_mv_y[0]);

    void WatchClick(bool begins, int x, int y)
    {
        if (begins)
        {
            var now = gameLibWork.sysTim;
            clicksInRow = clicksInRow > 0 && now - clickedAt <= ClickTime.Double ? clicksInRow + 1 : 1;
            isClickWhereLastOneWas = IsSamePlace(x, y, clickX, clickY);
            isDoubleClick = clicksInRow == 2 && isClickWhereLastOneWas;
            (isClicking, clickX, clickY, clickSteps, clickedAt, hasClickLed) = (true, x, y, 0, now, false);
            NoteClick(gameLibWork);
        }
        var (app, leader) = (gameLibWork, gameLibWork.plyIdx);
        var isOnTheWay = HasTapTarget(app) && (app.gchr_x[leader], app.gchr_y[leader]) != (app.ply_next_pos_disp_x, app.ply_next_pos_disp_y);
        hasClickLed |= isOnTheWay;
        isClicking &= ++clickSteps <= (hasClickLed && !isOnTheWay ? ClickTime.LongestAtGoal : ClickTime.Longest) && IsSamePlace(x, y, clickX, clickY);
    }

    /// <summary>From pixels of the window to units of the virtual screen.</summary>
    internal (int X, int Y) PlaceOnScreen(Vector2 pixels)
    {
        var display = Runtime.Current.Display;
        var place = display.WindowToPicture(pixels);
        return ((int)MathF.Floor(place.X * screen_width / display.Picture.Width), (int)MathF.Floor(place.Y * screen_height / display.Picture.Height));
    }

    int SlotOf(in TouchRecord touch, int x, int y)
    {
        if (touch.fingerId < TouchEvent.Slots)
            return touch.fingerId;
        var (near, far) = touch.phase == TouchPhase.Moved ? (0, 80) : (26, 26);
        var slot = getPointerId(x, y, near, far);
        if (slot < 0)
            slot = getPointerId(x, y, 2 * near, 2 * far);
        return slot < 0 ? TouchEvent.Slots - 1 : slot;
    }

    /// <summary>The slot whose last point is within ofs + ofs_add; else a free one, unless ofs is 0; else the nearest; else -1.</summary>
    public int getPointerId(int x, int y, int ofs, int ofs_add)
    {
        if (x == 0 && y == 0)
            return -1;
        var (free, nearest, distance) = (-1, -1, 9999);
        for (var i = 0; i < TouchEvent.Slots; i++)
        {
            if (old_mv_x[i] == -1)
            {
                if (free < 0)
                    free = i;
                continue;
            }
            var (dx, dy) = (Math.Abs(x - old_mv_x[i]), Math.Abs(y - old_mv_y[i]));
            if (dx <= ofs + ofs_add && dy <= ofs + ofs_add)
                return i;
            if (dx + dy < distance)
                (nearest, distance) = (i, dx + dy);
        }
        return ofs != 0 && free >= 0 ? free : nearest;
    }

    /// <summary>Tells the soft keys of a press (0), a release (1) or a move (2).</summary>
    public void onTouchEventSub(int idx, int x, int y, int ev)
    {
        if (ev == TouchEvent.Move && Math.Abs(x - old_mv_x[idx]) <= 2 && Math.Abs(y - old_mv_y[idx]) <= 2)
            return;
        (old_mv_x[idx], old_mv_y[idx]) = (x, y);
        (old_mv_x2[idx], old_mv_y2[idx]) = ((int)((x - touch_offwidth) / canvas_scale), (int)((y - touch_offheight) / canvas_scale));
        QueueTouch(ev, idx, old_mv_x2[idx], old_mv_y2[idx]);
        if (ev == TouchEvent.Press)
            shared_data.touch_sensor_flg = 1;
        else if (ev == TouchEvent.Release)
            FreeTouchSlot(idx);
    }

    void FreeTouchSlot(int slot) => old_mv_x[slot] = old_mv_y[slot] = old_mv_x2[slot] = old_mv_y2[slot] = -1;

    void FreeTouchSlots()
    {
        for (var i = 0; i < TouchEvent.Slots; i++)
            FreeTouchSlot(i);
    }

    public void set_touch_pos(int idx, int x, int y) => (touch_pos_x[idx], touch_pos_y[idx]) = OnScreen(x, y);

    public void set_first_touch_pos(int idx, int x, int y) => (first_touch_pos_x[idx], first_touch_pos_y[idx]) = OnScreen(x, y);

    public void set_last_touch_pos(int idx, int x, int y) => (last_touch_pos_x[idx], last_touch_pos_y[idx]) = OnScreen(x, y);

    (int, int) OnScreen(int x, int y) => (Math.Clamp(x, 0, screen_width), Math.Clamp(y, 0, screen_height));

    public void set_all_touch_pos(int x, int y) => (all_touch_pos_x, all_touch_pos_y) = x == 0 || y == 0 ? (-1, -1) : (x, y);

    public void touch_ctrl_init()
    {
        for (var i = 0; i < TouchEvent.Slots; i++)
            touch_posi_idx_free(i);
        end_off_key = 0;
        for (var i = 0; i < flick_time.Length; i++)
            ForgetFlick(i);
        double_touch_init(0);
    }

    public void touch_posi_idx_free(int idx)
    {
        for (var i = 0; i < touch_posi_work.GetLength(1); i++)
            touch_posi_work[idx, i] = -1;
    }

    /// <summary>A finger was down in this frame or the one before.</summary>
    public bool touch_posi_ctrl()
    {
        var down = sys_key_old_cnt != 0 || sys_key_old_cnt_w != 0;
        sys_key_old_cnt_w = sys_key_old_cnt;
        return down;
    }

    void WatchPinch()
    {
        // Pixels that two fingers part before it is a pinch, and then a frame before it opens or closes
        const float PinchStart = 50, PinchStep = 3;
        if (GKEY.touchCount < 2)
        {
            if (pinch_flg != 0)
                touch_pos_clr();
            pinch_flg = 0;
            pinch_old_dist = Pinch.None;
            return;
        }
        pinch_dist = Vector2.Distance(GKEY.GetTouch(0, 0).position, GKEY.GetTouch(1, 0).position);
        if (pinch_old_dist == Pinch.None)
        {
            pinch_old_dist = pinch_dist;
            return;
        }
        var change = pinch_dist - pinch_old_dist;
        if (pinch_flg != 0)
        {
            pinch_flg = change > PinchStep ? 3 : change < -PinchStep ? 2 : 1;
            pinch_old_dist = pinch_dist;
        }
        else if (Math.Abs(change) > PinchStart)
        {
            pinch_flg = 1;
            pinch_old_dist = pinch_dist;
            touch_pos_clr();
        }
    }

    /// <summary>Watches for double taps (1) or not (0).</summary>
    public void double_touch_init(int mode)
    {
        double_touch_chk_flg = mode != 0;
        Array.Clear(double_touch_chk_time);
        Array.Clear(double_touch_stat);
    }

    public void double_touch_ctrl()
    {
        if (!double_touch_chk_flg)
            return;
        for (var i = 0; i < TouchEvent.Slots; i++)
            if (double_touch_stat[i] == 2)
                double_touch_stat[i] = 0;
        if (GKEY.touchCount == 0 && Input_GetButtonDown(PadKey.A))
            WatchDoubleTap(0, true);
        for (var i = 0; i < GKEY.touchCount; i++)
            if (GKEY.GetTouch(i, 0) is { fingerId: < TouchEvent.Slots } touch)
                WatchDoubleTap(touch.fingerId, touch.phase == TouchPhase.Began);
    }

    void WatchDoubleTap(int slot, bool began)
    {
        // Seconds between the taps of a double tap
        const double DoubleTapTime = 0.3;
        var now = Runtime.Current.Clock.RealSinceStart();
        var second = double_touch_stat[slot] == 1;
        if (second && now - double_touch_chk_time[slot] >= DoubleTapTime)
            double_touch_chk_time[slot] = (float)now; // too late for the last tap. A finger that stays down gets here until it lifts
        else if (began)
        {
            double_touch_stat[slot] = (byte)(second ? 2 : 1);
            double_touch_chk_time[slot] = second ? 0 : (float)now;
        }
    }

    /// <summary>A double tap in this frame: of touch 0 to 2, or of any.</summary>
    public bool double_touch_chk(int tid)
        => double_touch_chk_flg && (tid is >= 0 and < TouchEvent.Slots ? double_touch_stat[tid] == 2 : Array.IndexOf(double_touch_stat, (byte)2) >= 0);

    /// <summary>A flick that began on the area of slider key 50 to 53: a Direction, -1 for none.</summary>
    public int flick_chk(int key_idx, int x, int y, int mode, int st_x, int st_y, int st_wh, int st_ht)
    {
        var slot = key_idx - TouchKey.Gauges;
        flick_end_flg = 0;
        if ((gameLibWork.joy & Keys.Directions) != 0)
        {
            ForgetFlick(slot);
            return -1;
        }
        if (touch_pos_x[0] == -1)
        {
            var flick = flick_start_x[slot] != -1 && flick_time[slot] <= 9 && last_touch_pos_x[0] != -1
                ? FlickDirection(flick_start_x[slot] - last_touch_pos_x[0], flick_start_y[slot] - last_touch_pos_y[0])
                : -1;
            if (flick >= 0)
                flick_end_flg = 1;
            ForgetFlick(slot);
            return flick;
        }
        var (left, top) = (touch_pos_x[0] - screen_ofx - st_x, touch_pos_y[0] - screen_ofy - st_y);
        if (left > 0 && left < st_wh && top > 0 && top < st_ht)
        {
            if (flick_start_x[slot] == -1)
                (flick_start_x[slot], flick_start_y[slot]) = (touch_pos_x[0], touch_pos_y[0]);
            flick_time[slot] = 1;
        }
        else
            flick_time[slot] = Math.Min(flick_time[slot] + 1, 10);
        return -1;
    }

    static int FlickDirection(int dx, int dy)
    {
        if (Math.Abs(dx) <= 20 && Math.Abs(dy) <= 20)
            return -1;
        if (Math.Abs(dx) < Math.Abs(dy))
            return dy < 0 ? Direction.Down : Direction.Up;
        return dx < 0 ? Direction.Right : Direction.Left;
    }

    void ForgetFlick(int slot)
    {
        flick_start_x[slot] = flick_start_y[slot] = -1;
        flick_time[slot] = 0;
    }

    public bool IsMouthWheelUp() => GKEY.GetAxis("Mouse ScrollWheel") > 0;

    public bool IsMouthWheelDown() => GKEY.GetAxis("Mouse ScrollWheel") < 0;
}
