using GKey;
using RoREZ;
using Valtena.Engine;

/// <summary>How far the stick must lean.</summary>
file static class PadStick
{
    /// <summary>To count as a direction button.</summary>
    public const float AsButton = 0.4f;

    /// <summary>In thousandths, to move a cursor, and to be at rest again: a calm flick is one step, and letting go is none.</summary>
    public const int MovesCursor = 500, LetsGo = 350;
}

/// <summary>What icade_btn_on_cnt tells while keys or a pad lead.</summary>
static class PadTimer
{
    public const int InUse = 99999;
}

/// <summary>Game pad and keyboard as one pad: logical buttons 0 to 13, the stick, and what they add to the frame's keys.</summary>
public partial class gameSystem
{
    /// <summary>[logical button]: its keys.</summary>
    static readonly Key[][] keysOfButtons =
    [
        [Key.Up, Key.W], [Key.Down, Key.S], [Key.Right, Key.D], [Key.Left, Key.A],
        [Key.Enter, Key.Space, Key.Z, Key.PadEnter], [Key.X, Key.B, Key.Backspace], [Key.V], [Key.C],
        [Key.E, Key.R], [Key.Q, Key.L], [Key.P], [Key.LeftShift, Key.RightShift], [Key.H], [Key.Tab],
    ];

    /// <summary>Directions of the stick or the direction buttons: now, one frame ago, and newly pressed.</summary>
    public long real_ana_key, real_ana_key_old, real_ana_key_trg, chk_real_ana_key, chk_real_ana_key_old, chk_real_ana_key_trg;

    /// <summary>Frames during which a button does not act as the back key.</summary>
    public int menu_ok_wait;

    /// <summary>Direction buttons held in the last frame, both of opposite ones included.</summary>
    long heldDirections;

    public bool Input_GetButton(int no)
    {
        if (GKEY.CheckGamePad(ama_key[no]) != 0 || LeansTowards(no))
            return true;
        foreach (var key in keysOfButtons[no])
            if (GKEY.GetKey(key))
                return true;
        return false;
    }

    public bool Input_GetButtonDown(int no)
    {
        if (GKEY.CheckGamePadDown(ama_key[no]) != 0 || LeansTowards(no))
            return true;
        foreach (var key in keysOfButtons[no])
            if (GKEY.GetKeyDown(key))
                return true;
        return false;
    }

    /// <summary>Buttons read as released for two frames after one of them has chosen something.</summary>
    public bool Input_GetButtonUp(int no)
    {
        if (sys_key_clr_time > 0 || GKEY.CheckGamePadUp(ama_key[no]) != 0)
            return true;
        foreach (var key in keysOfButtons[no])
            if (GKEY.GetKeyUp(key))
                return true;
        return false;
    }

    /// <summary>The stick leads nobody: it chooses in a screen, among answers or on the title.</summary>
    bool StickChooses => Bridge.Instance.IsActive || gameLibWork.scr_msg_wait == MsgWait.Choice || IsOnTitle(gameLibWork);

    /// <summary>Not for a cursor, which asks more of the stick.</summary>
    bool LeansTowards(int button) => sys_key_clr_time <= 0 && !StickChooses && button switch
    {
        PadKey.Up => GKEY.GetAxis("DpadY") > PadStick.AsButton,
        PadKey.Down => GKEY.GetAxis("DpadY") < -PadStick.AsButton,
        PadKey.Right => GKEY.GetAxis("DpadX") > PadStick.AsButton,
        PadKey.Left => GKEY.GetAxis("DpadX") < -PadStick.AsButton,
        _ => false,
    };

    public bool Input_GetKeyDown(int key) => false;

    public float get_ana_key_x() => GKEY.GetAxis("LeftStickX");

    public float get_ana_key_y() => GKEY.GetAxis("LeftStickY");

    /// <summary>The prefix of the pad's names; there is none.</summary>
    public string GetPlatformPrefix() => "";

    /// <summary>Events of the pad by number: 24 to 27 directions, 28 to 33 buttons, 34 to 40 keys. This one: it was pressed.</summary>
    public bool key_code_event_down_chk(int code) => code switch
    {
        >= 24 and <= 27 => (chk_real_ana_key_trg & DirectionOfEvent(code)) != 0,
        >= 28 and <= 33 => Input_GetButtonDown(ButtonOfEvent(code)),
        >= 34 and <= 40 => GKEY.GetKeyDown(KeyOfEvent(code)),
        _ => false,
    };

    public bool key_code_event_up_chk(int code) => code switch
    {
        >= 24 and <= 27 => (chk_real_ana_key_old & ~chk_real_ana_key & DirectionOfEvent(code)) != 0,
        >= 28 and <= 33 => Input_GetButtonUp(ButtonOfEvent(code)),
        >= 34 and <= 40 => GKEY.GetKeyUp(KeyOfEvent(code)),
        _ => false,
    };

    public bool key_code_event_now_chk(int code) => code switch
    {
        >= 24 and <= 27 => (chk_real_ana_key & DirectionOfEvent(code)) != 0,
        >= 28 and <= 33 => Input_GetButton(ButtonOfEvent(code)),
        >= 34 and <= 40 => GKEY.GetKey(KeyOfEvent(code)),
        _ => false,
    };

    static long DirectionOfEvent(int code) => code switch { 24 => Keys.Up, 25 => Keys.Right, 26 => Keys.Down, _ => Keys.Left };

    static int ButtonOfEvent(int code)
        => code switch { 28 => PadKey.A, 29 => PadKey.X, 30 => PadKey.Y, 31 => PadKey.B, 32 => PadKey.LB, _ => PadKey.RB };

    static int KeyOfEvent(int code) => code == 34 ? 13 : 282 + code - 35;

    public bool xplay_key_down_chk(int keycode) => GKEY.GetKeyDown(keycode);

    /// <summary>Keys or buttons have meant something since the last step.</summary>
    bool areKeysUsed;

    /// <summary>Once a step, after the keys and before anything that goes by who leads.</summary>
    void SettleLead()
    {
        Runtime.Current.Input.SettleLead(areKeysUsed);
        areKeysUsed = false;
        xplay_ctrl();
    }

    /// <summary>While keys or a pad lead the menus show a cursor and the on-screen pad is away.</summary>
    public void xplay_ctrl() => gameLibWork.sys_save[SysByte.KeyCursor] = (sbyte)(Runtime.Current.Input.AreKeysLeading ? 1 : 0);

    public void icade_key_ctrl()
    {
        check_dim_key_get();
        dim_key_move_ctrl();
    }

    /// <summary>The pad step: what stick and buttons add to the keys of the frame, and the cursor.</summary>
    public void dim_key_move_ctrl()
    {
        if (menu_ok_wait > 0)
            menu_ok_wait--;
        if (sys_key_clr_time > 0)
            sys_key_clr_time--;
        code_escape_on = false;
        icade_page_over = 0;
        icade_joy_mem = 0;
        icade_opt_chg_btn = -1;

        var confirms = ReadDirections();
        TakeOptionButton();
        PressSelected();
        PressButton();
        HoldButtons();
        StepCursor();

        sys_move_key_timer++;
        dim_key_flg = tag_typ_flg = 0; // screens set them again with their buttons
        icase_joy_act_clr();
        areKeysUsed |= icade_joy_mem != 0;
        RepeatConfirm(confirms);
    }

    /// <summary>The direction of the stick, or else of the buttons. Answers whether confirm is held.</summary>
    bool ReadDirections()
    {
        real_ana_key_old = real_ana_key;
        real_ana_key = 0;
        var (x, y) = ((int)(get_ana_key_x() * 1000), (int)(get_ana_key_y() * 1000));
        var movesCursor = StickChooses;
        var centred = movesCursor ? Math.Max(Math.Abs(x), Math.Abs(y)) < (real_ana_key_old != 0 ? PadStick.LetsGo : PadStick.MovesCursor)
            : Math.Abs(x) <= 99 && Math.Abs(y) <= 99;
        if (centred)
        {
            var held = DirectionButton(PadKey.Up, Keys.Up) | DirectionButton(PadKey.Down, Keys.Down) | DirectionButton(PadKey.Right, Keys.Right)
                | DirectionButton(PadKey.Left, Keys.Left);
            real_ana_key = held & ~OlderOpposite(held, Keys.Up | Keys.Down) & ~OlderOpposite(held, Keys.Right | Keys.Left);
            heldDirections = held;
        }
        else
        {
            var angle = search_deg4096(100, 100, (x + 1000) / 10, (y + 1000) / 10);
            var straight = movesCursor ? 1024 : 566; // a cursor never goes slantwise: in lists, sideways means a whole page
            real_ana_key = DirectionOf(straight / 2 - angle & 4095, straight);
        }
        (chk_real_ana_key, chk_real_ana_key_old) = (real_ana_key, real_ana_key_old);
        chk_real_ana_key_trg = real_ana_key_trg = real_ana_key & ~real_ana_key_old;
        return centred && Input_GetButton(PadKey.A);
    }

    long DirectionButton(int button, long key) => Input_GetButton(button) || Input_GetButtonDown(button) ? key : 0;

    /// <summary>A keyboard can hold opposite directions. The one pressed last counts; this answers the other.</summary>
    long OlderOpposite(long held, long both)
    {
        if ((held & both) != both)
            return 0;
        var before = heldDirections & both;
        return before == both ? both & ~real_ana_key_old : before != 0 ? before : both;
    }

    /// <summary>Over a row of options the buttons change the option.</summary>
    void TakeOptionButton()
    {
        if (!HasTag(TouchTag.OptionRow) || sys_key_flg != 1 || icade_btn_num <= 3)
            return;
        var key = KeyUnderCursor;
        if (key < 0 || sys_button_key[key, KeyColumn.CursorTag] != TouchTag.OptionRow)
            return;
        icade_opt_chg_btn = icade_btn_num;
        icade_opt_chg_num = (int)sys_button_key[key, KeyColumn.CursorNumber];
        InitSysKeyFlg();
    }

    /// <summary>The select button presses what the cursor stands on; without a cursor it is a key like the others.</summary>
    void PressSelected()
    {
        if (sys_menu_csr_select == 1)
        {
            sys_key_clr_time = 2;
            InitSysKeyFlg();
            sys_menu_csr_select = 2;
            sys_menu_csr_select_idx = KeyUnderCursor;
            if (dim_key_flg == 0)
                PressWithoutCursor();
            else
                PressSoftKey(sys_menu_csr_select_idx, 1);
        }
        else if (sys_menu_csr_select < 0)
        {
            InitSysKeyFlg();
            sys_menu_csr_select = 0;
            if (dim_key_flg != 0)
                PressSoftKey(sys_menu_csr_select_idx, 2);
        }
        else
            return;
        sys_menu_csr_add_x = sys_menu_csr_add_y = 0;
    }

    void PressWithoutCursor()
    {
        var app = gameLibWork;
        var keys = icade_joy_data_get(icade_btn_num);
        icade_joy_mem |= keys;
        if (IsChoiceUnseen(app))
            return; // the first press only shows the cursor, as in KeyCursor.cs
        if (KeyOfConfirm(app) is >= 0 and var key)
        {
            keys = 1L << key;
            app.joy |= keys;
            if (AreButtonsChosen(app))
                app.joyOldOffTrg |= keys; // on the way keys are forgotten after a step in which buttons are open
        }
        app.joyTrg |= keys;
        app.joyNowTrg |= keys;
    }

    /// <summary>
    /// Who chooses something presses with confirm the soft key that is lit: 戻る, the log, one of the open buttons on the way. -1: none is, or he only
    /// walks or reads, and confirm means itself. Answers, enemies and the controls of screens are no such keys: there the mouse takes the cursor along.
    /// </summary>
    int KeyOfConfirm(GameLib app)
    {
        var lit = pointedKey >= 0 && IsPointedAt(pointedKey) ? pointedKey : -1;
        if (AreButtonsChosen(app))
            return lit >= 0 ? lit : app.hard_key_now + TouchKey.First;
        var isReading = app.scr_msg_idx != -1 && app.scr_msg_wait is MsgWait.Nothing or MsgWait.Key;
        return !isReading && (app.scr_msg_wait == MsgWait.Choice || Bridge.Instance.IsActive) && lit is TouchKey.Back or TouchKey.Second ? lit : -1;
    }

    static bool AreButtonsChosen(GameLib app) => IsMenuOpen(app) && app.gamPha == Pha.Field && app.scr_msg_idx == -1 && !Bridge.Instance.IsActive;

    /// <summary>Confirm would choose something that is not lit.</summary>
    static bool IsChoiceUnseen(GameLib app) => !IsCursorSeen && (AreButtonsChosen(app) || (app.scr_msg_wait == MsgWait.Choice && !Bridge.Instance.IsActive));

    void PressSoftKey(int key, int action)
    {
        if (key >= 0)
            sys_key_chk((int)sys_button_key[key, KeyColumn.HitX], (int)sys_button_key[key, KeyColumn.HitY], action);
    }

    void PressButton()
    {
        if (sys_key_flg != 1)
            return;
        sys_move_key_timer = 0;
        sys_key_flg = 2;
        areKeysUsed = true; // also for a button that only means something on this screen
        PressByPad(icade_joy_data_get(icade_btn_num) & ~KeysOfPages());
        btntrg_tag_typ_set();
        if (!code_escape_on || menu_ok_wait >= 1)
            return;
        menu_ok_wait = 2;
        onKeyEventBack(1);
    }

    /// <summary>Directions that the screen has taken from the pad.</summary>
    long KeysOfPages()
        => (HasTag(TouchTag.TakesRight) ? Keys.Right : 0) | (HasTag(TouchTag.TakesLeft) ? Keys.Left : 0) | (HasTag(TouchTag.TakesDown) ? Keys.Down : 0)
            | (HasTag(TouchTag.TakesUp) ? Keys.Up : 0);

    void HoldButtons()
    {
        var keys = (icade_joy_data_get(StickButtons) | dim_key_tag_dir_btn_get(0x780)) & ~KeysOfPages();
        gameLibWork.joy |= keys;
        gameLibWork.joyAdd |= keys;
        icade_joy_mem |= keys;
    }

    /// <summary>A step of the cursor at once, again after 12 frames and then every 8.</summary>
    void StepCursor()
    {
        if (sys_key_flg == 0)
        {
            if (sys_key_wait > 0)
                sys_key_wait--;
            return;
        }
        if (sys_move_key_timer == 0)
        {
            (sys_menu_csr_add_x_old, sys_menu_csr_add_y_old) = (sys_menu_csr_add_x, sys_menu_csr_add_y);
            if (IsCursorSeen)
                dim_key_csr_move(sys_menu_csr_add_x, sys_menu_csr_add_y);
            sys_menu_csr_add_x = sys_menu_csr_add_y = 0;
        }
        else if (sys_move_key_timer > 11)
        {
            sys_move_key_timer = 4;
            (sys_menu_csr_add_x, sys_menu_csr_add_y) = (sys_menu_csr_add_x_old, sys_menu_csr_add_y_old);
            btntrg_tag_typ_set();
            dim_key_csr_move(sys_menu_csr_add_x, sys_menu_csr_add_y);
            sys_menu_csr_add_x = sys_menu_csr_add_y = 0;
        }
        if (sys_key_flg == 3)
            InitSysKeyFlg();
    }

    /// <summary>Confirm on the pad: at once, after 16 frames and then every 15.</summary>
    void RepeatConfirm(bool held)
    {
        var app = gameLibWork;
        app.joyCntPad = app.joyPad = 0;
        if (app.joyCntPadCnt > 0)
            app.joyCntPadCnt--;
        if (!held)
            return;
        app.joyPad = Keys.Confirm;
        if (app.joyCntPadCnt > 14)
            return;
        app.joyCntPad = Keys.Confirm;
        app.joyCntPadCnt = app.joyCntPadCnt == 0 ? 30 : app.joyCntPadCnt + 15;
    }
}
