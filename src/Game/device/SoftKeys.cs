using Valtena.Engine;
using Valtena.Engine.Ui;

/// <summary>
/// Columns of <see cref="gameSystem.sys_button_key"/>: the area that answers, the area as it was registered with what the edge of the
/// screen cut off, key number, number and tag for the cursor, frames to live, and whether the cursor may press it.
/// </summary>
static class KeyColumn
{
    public const int HitX = 0, HitY = 1, HitWidth = 2, HitHeight = 3, AreaX = 4, AreaY = 5, AreaWidth = 6, AreaHeight = 7, CutLeft = 8,
        CutTop = 9, Number = 11, CursorNumber = 12, CursorTag = 13, LifeLeft = 14, CursorMayPress = 15;
}

/// <summary>States of a pressed key, and why its handler runs.</summary>
static class PressState
{
    public const int None = -1, Pressed = 256, Left = 512, Moved = 768;
}

/// <summary>Areas of the screen that act as keys. Whoever draws a button registers its area in the same frame.</summary>
public partial class gameSystem
{
    /// <summary>[touch]: the soft key that it pressed, -1 for none.</summary>
    readonly int[] keyOfTouch = [-1, -1, -1];

    SecondClick<int> secondClick;

    /// <summary>[queue, event]: the touch that the event belongs to.</summary>
    readonly int[,] touchOfEvent = new int[2, SYS_TOUCH_MAX];

    /// <summary>Cursor number and tag of the next area that is registered.</summary>
    public int sys_key_req_num = -1, sys_key_req_tag;

    /// <summary>Registers the touch area of a key for this frame. Small areas grow to the size of a finger when that is switched on.</summary>
    public void sys_key_req(int key_dir, int x, int y, int szx, int szy, int draw_prog = 1, int proc_prog = 2, bool diswait = false)
    {
        if (key_dir >= 0 && gameLibWork.sys_key_req_cancel)
        {
            ForgetTag();
            return;
        }
        if (gameLibWork.sys_key_req_hosei_flg != 0)
        {
            Widen(ref x, ref szx);
            Widen(ref y, ref szy);
        }
        sys_key_req_ana(key_dir, x, y, szx, szy, 0, 0, draw_prog, proc_prog);
    }

    static void Widen(ref int start, ref int size)
    {
        // Smallest side of a button for a finger
        const int FingerSize = 40;
        if (size is <= 0 or >= FingerSize)
            return;
        start -= (FingerSize - size) / 2;
        size = FingerSize;
    }

    /// <summary>Gives the next area a number for the cursor and a tag, which tells screens and cursor what it is.</summary>
    public void sys_key_req_num_tag(int num, int tag)
    {
        if (tag == 1)
            dim_key_flg = 1;
        if (tag != 0)
            tag_typ_flg |= 1 << (tag & 31);
        (sys_key_req_num, sys_key_req_tag) = (num, tag);
    }

    void ForgetTag() => (sys_key_req_num, sys_key_req_tag) = (-1, 0);

    /// <summary>The same for places and sizes at half scale.</summary>
    public void sys_key_reqS(int key_dir, int x, int y, int szx, int szy, int draw_prog, int proc_prog)
        => sys_key_req(key_dir, 2 * x, 2 * y, 2 * szx, 2 * szy, draw_prog, proc_prog);

    public void sys_key_req_ana(int key_dir, int x, int y, int szx, int szy, int ana_x, int ana_y, int draw_prog, int proc_prog)
        => sys_key_req_sub(key_dir, x, y, szx, szy, ana_x, ana_y, draw_prog, proc_prog, 1);

    /// <summary>
    /// Registers soft key key_dir, or releases it when x, y and both sizes are -1. Below 0 it means the keys 0 to 57: -2 marks
    /// them, -3 releases those that are still marked, any other number applies the call to each.
    /// </summary>
    public void sys_key_req_sub(int key_dir, int x, int y, int szx, int szy, int ana_x, int ana_y, int draw_prog, int proc_prog, int enableKey)
    {
        const int OnlyForgetTag = 0x7FFFFFFF;
        // What a key number below 0 asks for
        const int KeepBits = -5;
        // Soft keys 0 to 57 live as long as they are drawn; those above 58 serve only the cursor
        const int DrawnSoftKeys = 58;
        switch (key_dir)
        {
            case OnlyForgetTag:
                break;
            case TouchKey.MarkAll:
                Array.Fill(sys_req_release_req, 1, 0, DrawnSoftKeys);
                break;
            case TouchKey.ReleaseMarked:
                for (var i = 0; i < DrawnSoftKeys; i++)
                    if (sys_req_release_req[i] != 0)
                        ReleaseSoftKey(i, keepBits: false);
                break;
            default:
                if (szx != -1 && szy != -1)
                {
                    x += (int)draw_ofx;
                    y += (int)draw_ofy;
                    if (x == -1)
                        x = 0;
                }
                var (first, end) = key_dir < 0 ? (0, DrawnSoftKeys) : (key_dir, Math.Min(key_dir + 1, SoftKeys));
                for (var i = first; i < end; i++)
                    if (x == -1 && y == -1 && szx == -1 && szy == -1)
                        ReleaseSoftKey(i, key_dir == KeepBits);
                    else
                        RegisterSoftKey(i, x, y, szx, szy, ana_x, ana_y, draw_prog, proc_prog, enableKey);
                break;
        }
        ForgetTag();
    }

    void RegisterSoftKey(int key, int x, int y, int width, int height, int stickX, int stickY, int drawing, int kind, int mayPress)
    {
        sys_req_release_req[key] = 0;
        if (sys_button_key[key, KeyColumn.HitX] == -1)
            sys_button_set_idx[key] = PressState.None;
        sys_button_key[key, KeyColumn.CutLeft] = CutAtEdge(ref x, ref width, screen_ofx);
        sys_button_key[key, KeyColumn.CutTop] = CutAtEdge(ref y, ref height, screen_ofy);
        SetArea(key, x, y, width, height);
        (sys_key_ana[key, 0], sys_key_ana[key, 1]) = (stickX, stickY);
        (sys_key_draw_proc[key], sys_key_proc[key]) = (drawing, kind);
        sys_button_key[key, KeyColumn.Number] = key;
        sys_button_key[key, KeyColumn.CursorNumber] = sys_key_req_num;
        sys_button_key[key, KeyColumn.CursorTag] = sys_key_req_tag;
        sys_button_key[key, KeyColumn.LifeLeft] = 2;
        sys_button_key[key, KeyColumn.CursorMayPress] = mayPress;
    }

    /// <summary>Cuts off what lies beyond the left or upper edge and answers how much that was.</summary>
    static int CutAtEdge(ref int start, ref int size, int offset)
    {
        if (start >= -offset)
            return 0;
        var cut = -(start + offset);
        start = offset == 1 ? 0 : -offset;
        size -= cut;
        return cut;
    }

    void SetArea(int key, int x, int y, int width, int height)
    {
        (sys_button_key[key, KeyColumn.AreaX], sys_button_key[key, KeyColumn.AreaY]) = (x, y);
        (sys_button_key[key, KeyColumn.AreaWidth], sys_button_key[key, KeyColumn.AreaHeight]) = (width, height);
        ResetHitArea(key);
    }

    void ResetHitArea(int key)
    {
        for (var i = KeyColumn.HitX; i <= KeyColumn.HitHeight; i++)
            sys_button_key[key, i] = sys_button_key[key, i + KeyColumn.AreaX];
    }

    void ReleaseSoftKey(int key, bool keepBits)
    {
        sys_req_release_req[key] = 0;
        if (sys_button_key[key, KeyColumn.HitX] == -1)
            return;
        if (key == TouchKey.OnScreenPad)
            ForgetPadDirection();
        else if (key is >= TouchKey.Gauges and < TouchKey.Gauges + 4)
        {
            shared_data.analog_gage_x_w[key - TouchKey.Gauges] = shared_data.analog_gage_y_w[key - TouchKey.Gauges] = shared_data.analog_gage_y = 0;
            SetTouchPoint(key, 2, -1, -1);
        }
        if (!keepBits && key < key_idx_flg_tbl.Length)
            LetGo(key_idx_flg_tbl[key]);
        SetArea(key, -1, -1, -1, -1);
        sys_button_key[key, KeyColumn.CutLeft] = sys_button_key[key, KeyColumn.CutTop] = 0;
        sys_button_key[key, KeyColumn.CursorNumber] = -1;
        sys_button_key[key, KeyColumn.CursorTag] = 0;
    }

    /// <summary>A key that is no longer there is not held either.</summary>
    static void LetGo(long bits)
    {
        for (var i = 0; i < 2; i++)
        {
            sys_off_key_buff[i] |= bits;
            sys_on_key_buff[i] &= ~bits;
        }
    }

    /// <summary>Frees one soft key.</summary>
    public void sys_key_release(int key_dir)
    {
        if (key_dir is < 0 or >= SoftKeys)
            return;
        SetArea(key_dir, -1, -1, -1, -1);
        for (var i = 0; i < 3; i++)
            SetTouchPoint(key_dir, i, -1, -1);
        sys_key_proc[key_dir] = 0;
    }

    /// <summary>Frees every soft key, with all that was pressed.</summary>
    void ForgetSoftKeys()
    {
        Array.Clear(sys_on_key_buff);
        Array.Fill(sys_off_key_buff, -1);
        Array.Clear(up_sys_key_buff);
        sys_key_buff_idx = 0;
        Array.Fill(keyOfTouch, -1);
        for (var key = 0; key < SoftKeys; key++)
        {
            sys_key_release(key);
            sys_button_key[key, KeyColumn.CursorNumber] = -1;
        }
        Array.Clear(sys_key_ana);
        Array.Clear(sys_key_draw_proc);
        Array.Fill(sys_button_set_idx, PressState.None);
    }

    void QueueTouch(int kind, int touch, int x, int y)
    {
        ref var count = ref sys_touch_on_cnt[sys_touch_swap];
        (sys_touch_on_buff[sys_touch_swap, count, 0], sys_touch_on_buff[sys_touch_swap, count, 1], sys_touch_on_buff[sys_touch_swap, count, 2])
            = (kind, x, y);
        touchOfEvent[sys_touch_swap, count] = touch;
        count = (count + 1) % SYS_TOUCH_MAX;
    }

    /// <summary>This frame's touches press, hold and release the soft keys that the last frame drew.</summary>
    public void sys_touch_ctrl()
    {
        var now = sys_touch_now_idx = sys_touch_swap;
        sys_touch_swap = 1 - now;
        sys_touch_on_cnt[sys_touch_swap] = 0;
        for (var i = 0; i < sys_touch_on_cnt[now]; i++)
        {
            var (touch, x, y) = (touchOfEvent[now, i], sys_touch_on_buff[now, i, 1], sys_touch_on_buff[now, i, 2]);
            switch (sys_touch_on_buff[now, i, 0])
            {
                case TouchEvent.Press:
                    var key = touch_posi_key_chk(x, y);
                    if (!IsButtonTooMany(gameLibWork, key) && (IsClickBetweenPages(gameLibWork, key) || secondClick.MayPress(key, new(x, y), Runtime.Current.Clock.Frame)))
                        sys_key_button_on(x, y, 1, touch);
                    break;
                case TouchEvent.Move:
                    sys_key_button_move(x, y, 1, touch);
                    break;
                case TouchEvent.Release:
                    sys_key_button_off(x, y, 1, touch);
                    break;
            }
        }
        sys_touch_on_cnt[now] = 0;
        if (shared_data.analog_key_dir_flg != 0 && chk_key_req_ana() && !IsTouched(TouchKey.OnScreenPad))
        {
            shared_data.analog_key_dir_flg = 0;
            LetGo(key_idx_flg_tbl[TouchKey.OnScreenPad]);
        }
    }

    bool SoftKeysWait => sys_key_req_wait > 0 || shared_data.sys_key_req_wait > 0;

    /// <summary>A touch went down: the first key under it is pressed.</summary>
    public void sys_key_button_on(int x, int y, int mode, int touch = 0)
    {
        ReleaseKeyOf(touch, x, y, fires: false);
        if (SoftKeysWait || (gameLibWork.fieldDialogFlg == 1 && RoREZ.Bridge.Instance.IsActive))
            return;
        var key = touch_posi_key_chk(x, y);
        if (key < 0)
            return;
        keyOfTouch[touch] = key;
        SetTouchPoint(key, 0, x, y);
        SetTouchPoint(key, 1, -1, -1);
        if (sys_button_set_idx[key] == PressState.None)
            SetTouchPoint(key, 2, x, y);
        sys_button_set_idx[key] = PressState.Pressed;
        HoldKey(key, PressState.Pressed);
    }

    void HoldKey(int key, int reason)
    {
        RunKeyHandler(key, reason);
        var bits = key_idx_flg_tbl[key];
        sys_off_key_buff[0] &= ~bits;
        sys_off_key_buff[1] &= ~bits;
        sys_on_key_buff[sys_key_buff_idx] |= bits;
    }

    void RunKeyHandler(int key, int reason)
    {
        // Kinds of keys: an ordinary one, and the on-screen pad
        const int PlainKey = 2, OnScreenPadKey = 3;
        if (sys_key_proc[key] == OnScreenPadKey)
            key_on_proc_ana(key, reason);
        else if (sys_key_proc[key] == PlainKey)
            key_on_proc(key, reason);
    }

    /// <summary>A touch moved. Keys that it slides onto stay as they are, except the on-screen pad.</summary>
    public void sys_key_button_move(int x, int y, int mode, int touch = 0)
    {
        if (SoftKeysWait)
            return;
        var (under, own) = (touch_posi_key_chk(x, y), keyOfTouch[touch]);
        if (under == TouchKey.OnScreenPad && sys_button_set_idx[under] == PressState.None)
            sys_key_button_on(x, y, mode, touch);
        else if (own >= 0 && own == under && sys_button_set_idx[own] != PressState.None)
        {
            sys_button_set_idx[own] = PressState.Moved;
            SetTouchPoint(own, 2, x, y);
            HoldKey(own, PressState.Moved);
        }
        else if (own >= 0)
            LeaveKey(own, x, y);
    }

    void LeaveKey(int key, int x, int y)
    {
        SetTouchPoint(key, 1, x, y);
        SetTouchPoint(key, 2, x, y);
        RunKeyHandler(key, PressState.Left);
    }

    /// <summary>A touch lifted: the key that it pressed is released, and fires when the touch is still over it.</summary>
    public void sys_key_button_off(int x, int y, int mode, int touch = 0) => ReleaseKeyOf(touch, x, y, fires: !SoftKeysWait);

    void ReleaseKeyOf(int touch, int x, int y, bool fires)
    {
        var key = keyOfTouch[touch];
        if (key < 0)
            return;
        keyOfTouch[touch] = -1;
        LeaveKey(key, x, y);
        sys_button_set_idx[key] = PressState.None;
        sys_off_key_buff[sys_key_buff_idx] |= key_idx_flg_tbl[key];
        if (fires && touch_posi_key_chk(x, y) == key)
            up_sys_key_buff[sys_key_buff_idx] |= key_idx_flg_tbl[key];
    }

    void SetTouchPoint(int key, int point, int x, int y)
        => (sys_button_set_move[key, point, 0], sys_button_set_move[key, point, 1]) = (x, y);

    /// <summary>What an ordinary key does besides its bit: sliders keep the place of the finger.</summary>
    public void key_on_proc(int key_idx, int key_mode)
    {
        if (key_idx is < TouchKey.Gauges or >= TouchKey.Gauges + 4 || key_mode is not (PressState.Pressed or PressState.Moved))
            return;
        shared_data.analog_gage_x_w[key_idx - TouchKey.Gauges] = sys_button_set_move[key_idx, 2, 0];
        shared_data.analog_gage_y_w[key_idx - TouchKey.Gauges] = sys_button_set_move[key_idx, 2, 1];
    }

    /// <summary>The first soft key whose area has the point, edges included; -1 for none.</summary>
    public int touch_posi_key_chk(int xw, int yw)
    {
        for (var i = 0; i < key_idx_flg_tbl.Length; i++)
        {
            var (left, top) = (xw - sys_button_key[i, KeyColumn.HitX], yw - sys_button_key[i, KeyColumn.HitY]);
            if (sys_button_key[i, KeyColumn.HitX] != -1 && left >= 0 && top >= 0
                && left <= sys_button_key[i, KeyColumn.HitWidth] && top <= sys_button_key[i, KeyColumn.HitHeight])
                return i;
        }
        return -1;
    }

    /// <summary>The first key for the cursor with this value in a column of the table, -1 for none.</summary>
    public int sys_button_key_idx_get(int typ, int dat)
    {
        for (var i = 0; i < SoftKeys; i++)
            if (sys_button_key[i, KeyColumn.CursorNumber] != -1 && sys_button_key[i, typ] == dat)
                return i;
        return -1;
    }

    /// <summary>A finger is in this part of the screen.</summary>
    public bool last_move_chk(int sx, int sy, int ex, int ey)
    {
        for (var i = 0; i < TouchEvent.Slots; i++)
            if (old_mv_x[i] != -1 && old_mv_x2[i] >= sx && old_mv_x2[i] < ex && old_mv_y2[i] >= sy && old_mv_y2[i] < ey)
                return true;
        return false;
    }

    /// <summary>Keys for the cursor that were not registered again lose their number.</summary>
    public void sys_key_time_chk()
    {
        for (var i = 0; i < SoftKeys; i++)
            if (sys_button_key[i, KeyColumn.CursorNumber] != -1 && --sys_button_key[i, KeyColumn.LifeLeft] < 1)
                sys_button_key[i, KeyColumn.CursorNumber] = -1;
    }
}
