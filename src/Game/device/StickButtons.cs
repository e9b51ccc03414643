/// <summary>Twelve buttons, of an external stick or of the pad, and what the player has them do.</summary>
public partial class gameSystem
{
    /// <summary>0 idle, 1 pressed in this frame, 2 held, 3 released: of all buttons together; and frames since a press.</summary>
    public int sys_key_flg, sys_key_wait;

    /// <summary>The button pressed last (-1 none), and the direction of the last step for screens that ask for it.</summary>
    public int icade_btn_num = -1, icade_btn_num_trg = -1;

    /// <summary>The step that the cursor is to take, and the one it repeats.</summary>
    public int sys_menu_csr_add_x, sys_menu_csr_add_y, sys_menu_csr_add_x_old, sys_menu_csr_add_y_old;

    /// <summary>0 idle, 1 select pressed, 2 held after it acted, -1 released; and the soft key that it acted on.</summary>
    public int sys_menu_csr_select, sys_menu_csr_select_idx, sys_move_key_timer;

    public bool icade_active, code_escape_on;

    /// <summary>Above 0 while the player uses keys or a pad; a touch ends it.</summary>
    public int icade_btn_on_cnt;

    /// <summary>All keys that pad and keyboard gave in this frame.</summary>
    public long icade_joy_mem;

    /// <summary>Kind of the event being applied, -1 for none.</summary>
    public short icade_button_type_now = -1;

    /// <summary>A button pressed over an option row, and the row.</summary>
    public int icade_opt_chg_btn = -1, icade_opt_chg_num;

    public void icade_buttonDown(int button) { }

    public void icade_buttonUp(int button) { }

    public void icade_setState(int state, int button) { }

    public void icade_key_event_chk() { }

    public int icade_key_idx_get() => default;

    public void icade_key_err_release_chk() { }

    public int icade_key_code_tbl_idx_get(int keyCode) => default;

    public int icade_key_code_idx_get(int id) => default;

    public long icade_joy_data_get(int btnNum) => default;

    public long icase_joy_act_chk(int idx) => default;

    public void icase_joy_act_req_set(int idx, int type) { }

    public void xplay_btn_act_req(int keyCode, int type) { }

    public void icase_joy_act_clr() { }

    public void InitSysKeyFlg() { }

    public void SetSysKeyFlg(int idx, int flg) { }

    public int GetSysKeyFlg(int idx) => default;

    public void icade_init() { }

    public int b_up_icade_col_par_get_sub(int wait, int time) => default;
}
