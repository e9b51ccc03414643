/// <summary>Fingers on the virtual screen: points of the frame, presses for the soft keys, pinches, double taps and flicks.</summary>
public partial class gameSystem
{
    /// <summary>The touch looked at last; -1 for both when there is none.</summary>
    public int all_touch_pos_x = -1, all_touch_pos_y = -1;

    /// <summary>0 no pinch, 1 two fingers, 2 closing, 3 opening.</summary>
    public int pinch_flg;

    public float pinch_dist, pinch_old_dist = 9999;

    public bool double_touch_chk_flg;

    public byte flick_end_flg;

    public void onTouchEvent() { }

    public void onTouchEventSub(int idx, int x, int y, int ev) { }

    public int getPointerId(int x, int y, int ofs, int ofs_add) => default;

    public void set_touch_pos(int idx, int x, int y) { }

    public void set_first_touch_pos(int idx, int x, int y) { }

    public void set_last_touch_pos(int idx, int x, int y) { }

    public void set_all_touch_pos(int x, int y) { }

    public void touch_ctrl_init() { }

    public void double_touch_init(int mode) { }

    public void double_touch_ctrl() { }

    public bool double_touch_chk(int tid) => default;

    public bool touch_posi_ctrl() => default;

    public void touch_posi_idx_free(int idx) { }

    public int flick_chk(int key_idx, int x, int y, int mode, int st_x, int st_y, int st_wh, int st_ht) => default;

    public bool IsMouthWheelUp() => default;

    public bool IsMouthWheelDown() => default;
}
