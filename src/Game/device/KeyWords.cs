using Valtena.Engine;

/// <summary>The keys of a frame as bits of a few numbers, whatever device they came from.</summary>
public partial class gameSystem
{
    /// <summary>Captions under the soft keys that mean "back".</summary>
    public readonly string[] chkLabelTbl = ["戻る", "キャンセル", "BACK"], chkLabelTbl2 = ["戻る", "BACK"];

    /// <summary>Not 0: this game step and the next share a display frame, and the player sees nothing of this one.</summary>
    public int not_render_flg;

    /// <summary>Frames during which the back key is ignored.</summary>
    public int key_event_back_wait;

    /// <summary>The back key was pressed during an automatic battle.</summary>
    public byte sys_key_back_button;

    /// <summary>Frames without a key; the host counts.</summary>
    public int no_sys_touch_cnt, no_sys_touch_cnt_add;

    /// <summary>Frames during which touches leave no stars.</summary>
    public sbyte star_efe_destroy;

    void StartKeyLayer()
    {
        GKey.GKEY.init();
        key_buf_clear();
        touch_pos_clr();
    }

    /// <summary>Makes the frame's key words of the soft keys. Pad and cursor add theirs afterwards.</summary>
    public void key_ctrl()
    {
        var app = gameLibWork;
        var shared = shared_data;
        shared.analog_gage_y = shared.analog_gage_y_w[0];
        app.menu_return[0] = MeansBack(app.soft_label[0], chkLabelTbl);
        app.menu_return[1] = MeansBack(app.soft_label[1], chkLabelTbl2);
        sys_key_buff_idx_chg();
        if (!chk_key_req_ana())
            shared.analog_key_dir_flg = 0;
        sys_katamui_sensor_ctrl();

        var direction = shared.analog_key_dir_flg;
        app.joyOldOffTrg = app.joyTrg;
        long lifted = 0;
        var held = sys_key_ctrl(0, ref lifted);
        if (held == -1)
        {
            shared.analog_key_dir_flg = app.joyTrg = app.joyNowTrg = 0;
            held = lifted = direction = 0;
        }
        _key_set(app, held | direction, lifted);
        _key_make(app);
        if ((app.joy & Keys.Directions) != 0)
            old_key = 0;
        if (GSYS.IsShowingTolvaAds())
            clearKeyData();
    }

    static sbyte MeansBack(string? caption, string[] captions)
        => (sbyte)(!string.IsNullOrEmpty(caption) && Array.IndexOf(captions, caption) >= 0 ? 1 : 0);

    /// <summary>The soft keys held, -1 while they are held off. A key lifted in this frame still counts as held.</summary>
    public long sys_key_ctrl(int idx, ref long up_key)
    {
        if (sys_key_req_wait > 0 || !touch_posi_ctrl())
        {
            ForgetPadDirection();
            sys_on_key_buff[0] = sys_on_key_buff[1] = 0;
        }
        var held = sys_on_key_buff[0] | sys_on_key_buff[1];
        end_off_key = held & (sys_off_key_buff[0] | sys_off_key_buff[1]);
        up_key = held & (up_sys_key_buff[0] | up_sys_key_buff[1]);
        Array.Clear(sys_off_key_buff);
        Array.Clear(up_sys_key_buff);
        if (shared_data.sys_key_req_wait >= 1)
        {
            shared_data.sys_key_req_wait--;
            return -1;
        }
        if (sys_key_req_wait >= 1)
        {
            sys_key_req_wait--;
            return -1;
        }
        return held;
    }

    /// <summary>What is pressed, held on and released, from the keys held now and a frame ago.</summary>
    public void _key_make(GameLib app)
    {
        var now = app.joy;
        app.joyTrg = now & ~app.joyOld;
        app.joyAdd = now | app.joyOld;
        app.joyAddTrg = app.joyAdd & ~app.joyAddOld;
        backKeyOnFlg = (byte)(backKeyTrg != 0 && backKeyPadFlg != 0 ? 1 : 0);
        backKeyPadFlg = 0;
        app.joyNowTrg = app.joyTrg;
        app.joyTrg = backKeyTrg | (now & app.joyOffTrg) | menuKeyTrg;
        backKeyTrg = menuKeyTrg = 0;
        if (now != 0)
            no_sys_touch_cnt = 0;
        else
            no_sys_touch_cnt_add = 1;

        app.joyOld = now;
        if (IsPictureHeld(app))
        {
            BlankKeys(app);
            app.joy_wait = 4;
        }
        else if (app.joy_wait > 0 && app.joy_wait-- != 1) // the last frame of the wait lets keys through
            BlankKeys(app);
        app.joyAddOld = app.joyAdd;
    }

    static void BlankKeys(GameLib app) => app.joy = app.joyTrg = app.joyNowTrg = app.joyAdd = app.joyAddTrg = 0;

    public void _key_set(GameLib app, long now_key, long up_key)
    {
        app.joy = now_key;
        app.joyOffTrg = up_key;
    }

    /// <summary>Before this time of the player no key repeats itself, however many frames a late machine has caught up with.</summary>
    double repeatsFrom;

    /// <summary>Keys with repeats: a press at once, then again after 12 frames and every 8; confirm after 33 and every 3.</summary>
    public void key_proc(GameLib app)
    {
        const double Frame = 0.9 * Clock.StepSeconds;
        var (last, back) = (app.joy & Keys.Confirm) != 0 ? (32, 30) : (11, 4);
        var now = Runtime.Current.Clock.OfPlayer();
        app.joyCnt = app.joyNowTrg;
        if (app.joy != 0 && app.joy == app.joy_mem)
        {
            app.joyCnt_cnt = (sbyte)Math.Min(app.joyCnt_cnt + 1, last + 1);
            if (app.joyCnt_cnt > last && now >= repeatsFrom)
            {
                (app.joyCnt_cnt, repeatsFrom) = ((sbyte)back, now + (last - back) * Frame);
                app.joyCnt = app.joy;
            }
        }
        else if (app.joy != app.joy_mem && app.not_flip_cnt == 0 && app.joy_wait == 0)
        {
            (app.joy_mem, app.joyCnt_cnt, repeatsFrom) = (app.joy, 0, now + last * Frame);
        }
        // A finger that drags a list never confirms.
        if ((app.joy & Keys.Confirm) != 0 && (drag_button_stat_chk(0) || drag_button_stat_chk(1) || drag_button_stat_chk(2)))
        {
            app.joyCnt &= ~Keys.Confirm;
            app.joyNowTrg &= ~Keys.Confirm;
            app.joy &= ~Keys.Confirm;
            app.joyTrg &= ~Keys.Confirm;
        }
    }

    /// <summary>Changes to the other buffer of soft keys and answers the one left.</summary>
    public int sys_key_buff_idx_chg()
    {
        var left = sys_key_buff_idx;
        sys_key_buff_idx = 1 - left;
        return left;
    }

    public void sys_key_ctrl_end()
    {
        sys_key_back_button = 0;
        sys_on_key_buff[0] &= ~end_off_key;
        sys_on_key_buff[1] &= ~end_off_key;
    }

    /// <summary>Forgets every soft key and every finger, with flicks and double taps.</summary>
    public void key_buf_clear()
    {
        ForgetPadDirection();
        sys_key_old_cnt = sys_key_old_cnt_w = 0;
        touch_ctrl_init();
        ForgetSoftKeys();
        FreeTouchSlots();
    }

    /// <summary>Begins all input anew, for a screen of that size.</summary>
    void sys_key_init(int sx, int sy)
    {
        (SysScreenSizeX, SysScreenSizeY) = (sx, sy);
        icade_init();
        sys_key_work_init();
        drag_area_init();
        sys_katamuki_init(0, 9);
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

    /// <summary>No key is pressed, held or waits for its repeat.</summary>
    public void clearKeyData()
    {
        var app = gameLibWork;
        app.joyCnt = app.joyCntPad = app.joyCntPadCnt = app.joyPad = app.joy_mem = 0;
        app.joy = app.joyTrg = app.joy_wait = app.joyOld = app.joyNowTrg = app.joyOldOffTrg = 0;
        key_buf_clear();
        touch_pos_clr();
    }

    /// <summary>The device's menu key acts as the keys that the frame step gave it.</summary>
    public void onKeyEventMenu()
    {
        menuKeyTrg |= shared_data.menuKeyChk;
        shared_data.menuKeyChk = 0;
    }

    public bool IsBackKey() => false;

    /// <summary>The left soft key is being held down.</summary>
    public bool IsBackKeyOsikomi(GameLib app) => (app.joy & ~app.joyTrg & Keys.Back) != 0;

    public void key_old_posi_work_init()
    {
        FreeTouchSlots();
        sys_key_old_cnt = -1;
    }

    /// <summary>After every game step: a wish for n unseen steps has the next n + 1 run within one display frame.</summary>
    public void not_flip_cnt_ctrl()
    {
        var app = gameLibWork;
        not_render_flg = 0;
        if (app.not_flip_cnt > 0)
        {
            app.not_flip_cnt_w = (short)(app.not_flip_cnt + 1);
            app.not_flip_cnt = 0;
        }
        if (app.not_flip_cnt_w > 0)
        {
            app.not_flip_cnt_w--;
            not_render_flg = 1;
        }
    }

    /// <summary>Nothing is marked for deletion yet.</summary>
    public void obj_del_flg_ini()
    {
        Array.Clear(cobj_data_del_flg);
        Array.Clear(cobj_tex_del_flg);
        GSYS.game_btl_flg = GSYS.suspendReleaseModeBtl = false;
    }

    /// <summary>The soft key of a key word, -1 for none.</summary>
    public static int get_sc_key_idx(long key) => Array.FindIndex(sc_key_tbl, bit => (key & bit) != 0);

    /// <summary>Whether a key (0 to 30) is held that was not pressed in this frame.</summary>
    public static bool IsKeyIdxOshikomi(GameLib app, int keyIdx) => keyIdx is >= 0 and <= 30 && (app.joy & ~app.joyTrg & 1L << keyIdx) != 0;
}
