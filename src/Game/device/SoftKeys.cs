/// <summary>Areas of the screen that act as keys. Whoever draws a button registers its area in the same frame.</summary>
public partial class gameSystem
{
    /// <summary>Cursor number and tag of the next area that is registered.</summary>
    public int sys_key_req_num = -1, sys_key_req_tag;

    public void sys_key_req(int key_dir, int x, int y, int szx, int szy, int draw_prog, int proc_prog, bool diswait = false) { }

    public void sys_key_req_num_tag(int num, int tag) { }

    public void sys_key_req_sub(int key_dir, int x, int y, int szx, int szy, int ana_x, int ana_y, int draw_prog, int proc_prog, int enableKey) { }

    public void sys_key_req_ana(int key_dir, int x, int y, int szx, int szy, int ana_x, int ana_y, int draw_prog, int proc_prog) { }

    public void sys_key_reqS(int key_dir, int x, int y, int szx, int szy, int draw_prog, int proc_prog) { }

    public void sys_key_release(int key_dir) { }

    public void sys_touch_ctrl() { }

    public void sys_key_button_on(int x, int y, int mode) { }

    public void sys_key_button_move(int x, int y, int mode) { }

    public void sys_key_button_off(int x, int y, int mode) { }

    public void key_on_proc(int key_idx, int key_mode) { }

    public void key_on_proc_ana(int key_idx, int key_mode) { }

    public void key_on_proc_menu(int key_idx, int key_mode) { }

    public int touch_posi_key_chk(int xw, int yw) => default;

    public bool touch_posi_idx_chk(int x, int y, int mode) => default;

    public bool chk_key_req_ana() => default;

    public int sys_button_key_idx_get(int typ, int dat) => default;

    public bool last_move_chk(int sx, int sy, int ex, int ey) => default;

    public void sys_key_time_chk() { }

    public void sys_key_all_draw_proc() { }
}
