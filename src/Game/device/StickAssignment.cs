/// <summary>What the buttons of an external stick do, and small operations on keys.</summary>
public partial class gameSystem
{
    const int StickDirections = 4;

    /// <summary>Functions of the stick's buttons that act as one key; the others have several actions.</summary>
    const int PlainFunctions = 3;

    /// <summary>Row of icade_joy_tbl without a key.</summary>
    const sbyte NoFunction = 6;

    /// <summary>Buttons 4 to 11 for confirm, cancel and five more functions.</summary>
    static readonly sbyte[] icade_btn_data = [9, 11, 4, 8, 10, 7, 5];

    Span<sbyte> StickAssignment => gameLibWork.sys_save.AsSpan(SysByte.StickButtons, SysByte.StickButtonsLength);

    /// <summary>Stores the default assignment.</summary>
    public void icade_btn_data_init() => icade_btn_data.CopyTo(StickAssignment);

    /// <summary>The stored assignment is incomplete: the default one is due.</summary>
    public bool icade_btn_data_init_chk() => StickAssignment.Contains((sbyte)0);

    /// <summary>Builds the tables of the stick from the stored assignment.</summary>
    public void icade_joy_data_work_set()
    {
        for (var button = 0; button < icade_joy_data_idx.Length; button++)
        {
            var function = StickAssignment.IndexOf((sbyte)button);
            var isDirection = button < StickDirections;
            icade_joy_data_idx[button] = isDirection ? (sbyte)button : function < 0 ? NoFunction : (sbyte)(function + StickDirections);
            icade_joy_act_chk[button] = (sbyte)(isDirection || function < PlainFunctions ? 0 : 1);
        }
        icase_joy_act_clr();
    }

    public bool icade_move_key_on() => icade_button_selected.AsSpan(0, StickDirections).Contains(true);

    // The cursor that keys and pads move over buttons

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

    /// <summary>Brightness in percent of something that pulses, a step every <paramref name="wait"/> frames.</summary>
    public int b_icade_col_par_get_sub(int wait, int time) => b_col_par_tbl[Num.Div(time, wait) % (b_col_par_tbl.Length - 1)];

    /// <summary>Moves the on-screen pad; 9999 leaves a coordinate as it is.</summary>
    public void key_pos_chg(int ofx, int ofy)
    {
        const int AsItIs = 9999;
        var pad = shared_data.key_disp_ofs[0];
        if (ofx != AsItIs)
            pad.ofsX = (short)ofx;
        if (ofy != AsItIs)
            pad.ofsY = (short)ofy;
    }

    /// <summary>The soft key of a key word, -1 for none.</summary>
    public static int get_sc_key_idx(long key) => Array.FindIndex(sc_key_tbl, bit => (key & bit) != 0);

    /// <summary>Whether a key (0 to 30) is held that was not pressed in this frame.</summary>
    public static bool IsKeyIdxOshikomi(GameLib app, int keyIdx) => keyIdx is >= 0 and <= 30 && (app.joy & ~app.joyTrg & 1L << keyIdx) != 0;

    /// <summary>Begins all input anew, for a screen of that size.</summary>
    void sys_key_init(int sx, int sy)
    {
        (SysScreenSizeX, SysScreenSizeY) = (sx, sy);
        icade_init();
        sys_key_work_init();
        drag_area_init();
        sys_katamuki_deg_init();
    }

    /// <summary>Forgets all areas that act as keys, and the cursor on them. The next ones take no touch for a moment.</summary>
    public void sys_key_work_init()
    {
        touch_ctrl_init();
        ForgetSoftKeys();
        Array.Clear(last_sys_key_buff);
        sys_key_req_wait = 10;
        ForgetKeyCursor();
    }

    static void ForgetSoftKeyAreas()
    {
        for (var area = 0; area < SoftKeys; area++)
        {
            for (var i = 0; i < 8; i++)
                sys_button_key[area, i] = -1;
            sys_button_key[area, 12] = -1;
            for (var touch = 0; touch < 3; touch++)
                sys_button_set_move[area, touch, 0] = sys_button_set_move[area, touch, 1] = -1;
        }
        Array.Clear(sys_key_ana);
        Array.Clear(sys_key_proc);
        Array.Clear(sys_key_draw_proc);
        Array.Fill(sys_button_set_idx, -1);
    }

    void ForgetKeyCursor()
    {
        sys_menu_csr_select = 0;
        check_key_dim_sx = check_key_dim_sy = 0;
        check_key_dim_min_x = check_key_dim_min_y = 9999;
        (sys_key_req_num, sys_key_req_tag) = (-1, 0);
        check_dim_key_init();
    }
}
