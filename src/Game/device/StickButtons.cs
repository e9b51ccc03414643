using System.Numerics;
using Valtena.Engine;

/// <summary>Buttons 0 to 3 are up, right, down and left; the others do what the player chose.</summary>
static class StickButton
{
    public const int FirstAction = 4;
}

/// <summary>Columns of <see cref="gameSystem.icade_key_code_tbl"/>.</summary>
file static class StickEvent
{
    public const int Code = 0, IsRelease = 1, Button = 2, Kind = 4;
}

/// <summary>Twelve buttons, of an external stick or of the pad, and what the player has them do.</summary>
public partial class gameSystem
{
    /// <summary>Presses of the pad that wait for their frame: a bit for each row of the event table.</summary>
    int waitingPresses;

    /// <summary>0 idle, 1 pressed in this frame, 2 held, 3 released: of all buttons together; and frames since a press.</summary>
    public int sys_key_flg, sys_key_wait;

    /// <summary>The button pressed last (-1 none), and the direction of the last step for screens that ask for it.</summary>
    public int icade_btn_num = -1, icade_btn_num_trg = -1;

    /// <summary>The step that the cursor is to take, and the one it repeats.</summary>
    public int sys_menu_csr_add_x, sys_menu_csr_add_y, sys_menu_csr_add_x_old, sys_menu_csr_add_y_old;

    /// <summary>0 idle, 1 select pressed, 2 held after it acted, -1 released; the soft key that it acted on; frames since a press.</summary>
    public int sys_menu_csr_select, sys_menu_csr_select_idx = -1, sys_move_key_timer;

    /// <summary>Buttons are listened to; and the button of this frame is the back key.</summary>
    public bool icade_active, code_escape_on;

    /// <summary>Above 0 while keys or a pad lead.</summary>
    public int icade_btn_on_cnt
    {
        get => Runtime.Current.Input.AreKeysLeading ? PadTimer.InUse : 0;
        set => Runtime.Current.Input.SettleLead(value > 0);
    }

    /// <summary>All keys that pad and keyboard gave in this frame.</summary>
    public long icade_joy_mem;

    /// <summary>Kind of the pad's event that is being applied, -1 for none.</summary>
    public short icade_button_type_now = -1;

    /// <summary>A button pressed over an option row, and the row.</summary>
    public int icade_opt_chg_btn = -1, icade_opt_chg_num;

    /// <summary>A button of an external stick went down: 1, 2, 4 and so on to 2048.</summary>
    public void icade_buttonDown(int button) => icade_setState(1, button);

    public void icade_buttonUp(int button) => icade_setState(0, button);

    public void icade_setState(int state, int button)
    {
        if (!icade_active || !BitOperations.IsPow2(button) || button >= 1 << StickButtons)
            return;
        var number = BitOperations.Log2((uint)button);
        if (icade_button_type_now >= 0)
            icade_button_type[number] = (short)(state == 1 ? (ushort)icade_button_type[number] | 1 << icade_button_type_now : 0);
        if (icade_button_selected[number] == (state == 1))
            return;
        icade_button_selected[number] = state == 1;
        if (state == 1 && m_SysKeyFlg[number] == 0)
            PressStickButton(number);
        else
            ReleaseStickButton(number);
    }

    void PressStickButton(int number)
    {
        SetSysKeyFlg(number, 1);
        sys_key_wait = 12;
        icade_btn_num = number;
        var isDialogUp = IsWaitingFinishDialog || gameLibWork.titleDataLoadErr;
        if (number >= StickButton.FirstAction)
        {
            if (!isDialogUp && number == gameLibWork.sys_save[SysByte.StickButtons])
                sys_menu_csr_select = 1;
            return;
        }
        var step = number switch
        {
            0 => (0, -1),
            1 => (1, 0),
            2 => (0, 1),
            _ => (-1, 0),
        };
        if (isDialogUp)
            (lastStep, lastStepAt) = (step, gameLibWork.sysTim); // it may just be closing
        else
            (sys_menu_csr_add_x, sys_menu_csr_add_y) = step;
    }

    void ReleaseStickButton(int number)
    {
        if (m_SysKeyFlg[number] != 0)
            SetSysKeyFlg(number, 3);
        if (number >= StickButton.FirstAction)
            sys_menu_csr_select = sys_menu_csr_select == 2 ? -1 : 0;
    }

    /// <summary>Hands one event of the pad to the buttons. Further presses of the frame wait for the next one.</summary>
    public void icade_key_event_chk()
    {
        icade_active = true;
        var row = icade_key_idx_get();
        if (row < 0)
        {
            icade_key_err_release_chk();
            return;
        }
        waitingPresses &= ~(1 << row);
        ApplyEvent(row);
    }

    void ApplyEvent(int row)
    {
        var happened = icade_key_code_tbl[row];
        icade_button_type_now = happened[StickEvent.Kind];
        icade_setState(happened[StickEvent.IsRelease] == 0 ? 1 : 0, 1 << icade_key_code_idx_get(row));
        icade_button_type_now = -1;
    }

    /// <summary>The first event of the table that happened, -1 for none.</summary>
    public int icade_key_idx_get()
    {
        var first = -1;
        for (var row = 0; icade_key_code_tbl[row][StickEvent.Code] != -1; row++)
        {
            var code = icade_key_code_tbl[row][StickEvent.Code];
            bool happened;
            if (icade_key_code_tbl[row][StickEvent.IsRelease] == 0)
            {
                if (key_code_event_down_chk(code))
                    waitingPresses |= 1 << row;
                happened = (waitingPresses & 1 << row) != 0;
            }
            else
                happened = icade_button_selected[icade_key_code_idx_get(row)] && key_code_event_up_chk(code);
            if (happened && first < 0)
                first = row;
        }
        return first;
    }

    /// <summary>Lets go of buttons whose release was missed.</summary>
    public void icade_key_err_release_chk()
    {
        var (held, missed) = (0, 0);
        for (var row = 0; icade_key_code_tbl[row][StickEvent.Code] != -1; row++)
        {
            var happens = icade_key_code_tbl[row];
            var button = icade_key_code_idx_get(row);
            if (happens[StickEvent.IsRelease] == 0 || !icade_button_selected[button] || (icade_button_type[button] & 1 << happens[StickEvent.Kind]) == 0)
                continue;
            if (key_code_event_now_chk(happens[StickEvent.Code]))
                held |= 1 << button;
            else
                missed |= 1 << button;
        }
        icade_button_type_now = 1;
        for (var button = 0; button < StickButtons; button++)
            if ((missed & ~held & 1 << button) != 0)
                icade_setState(0, 1 << button);
        icade_button_type_now = -1;
    }

    /// <summary>The first row of the event table with that event, -1 for none.</summary>
    public int icade_key_code_tbl_idx_get(int keyCode)
    {
        for (var row = 0; icade_key_code_tbl[row][StickEvent.Code] != -1; row++)
            if (icade_key_code_tbl[row][StickEvent.Code] == keyCode)
                return row;
        return -1;
    }

    /// <summary>The button of a row of the event table.</summary>
    public int icade_key_code_idx_get(int id)
    {
        // A button in the table with this bit stands in the system record
        const int ButtonInRecord = 0x1000;
        int button = icade_key_code_tbl[id][StickEvent.Button];
        if ((button & ButtonInRecord) != 0)
            button = gameLibWork.sys_save[button & ButtonInRecord - 1];
        return Math.Clamp(button, 0, StickButtons - 1);
    }

    /// <summary>The keys of a button that is down, or of all (12). The back key is no bit: it sets <see cref="code_escape_on"/>.</summary>
    public long icade_joy_data_get(int btnNum)
    {
        // In place of keys: the button is the back key
        const long ActsAsBackKey = -2;
        code_escape_on = false;
        if (btnNum < 0)
            return 0;
        long keys = 0;
        for (var i = 0; i < StickButtons; i++)
        {
            if (!icade_button_selected[i] || (btnNum < StickButtons && btnNum != i))
                continue;
            var own = icase_joy_act_chk(i);
            if (own == ActsAsBackKey)
                code_escape_on = true;
            else
                keys |= own;
        }
        return keys;
    }

    /// <summary>The keys of a button: at once, or for some functions as the screen asked for in this frame.</summary>
    public long icase_joy_act_chk(int idx)
    {
        var row = icade_joy_data_idx[idx];
        if (idx >= StickButton.FirstAction && row < StickButton.FirstAction)
            return 0; // the player gave this button nothing to do
        var asked = icade_joy_act_chk[idx] == 0 ? 1 : icade_joy_act[idx];
        return asked < 1 ? 0 : icade_joy_tbl[row][asked - 1];
    }

    /// <summary>A screen has the button act in this frame, with its first (0) or second (1) meaning.</summary>
    public void icase_joy_act_req_set(int idx, int type)
    {
        if (idx is >= StickButton.FirstAction and < StickButtons && type is 0 or 1 && icade_joy_act_chk[idx] != 0)
            icade_joy_act[idx] = (sbyte)(type + 1);
    }

    /// <summary>The same for the button that an event of the pad presses.</summary>
    public void xplay_btn_act_req(int keyCode, int type)
    {
        if (icade_key_code_tbl_idx_get(keyCode) is var row and >= 0)
            icase_joy_act_req_set(icade_key_code_idx_get(row), type);
    }

    public void icase_joy_act_clr() => Array.Clear(icade_joy_act);

    public void InitSysKeyFlg()
    {
        sys_key_flg = 0;
        Array.Clear(m_SysKeyFlg);
    }

    /// <summary>The state of a button, which is also that of all together. Button -1 with state 0 puts all back.</summary>
    public void SetSysKeyFlg(int idx, int flg)
    {
        sys_key_flg = flg;
        if (idx is >= 0 and < StickButtons)
            m_SysKeyFlg[idx] = flg;
        else if (idx == -1 && flg == 0)
            InitSysKeyFlg();
    }

    /// <summary>The state of a button, -1 for all together.</summary>
    public int GetSysKeyFlg(int idx) => idx == -1 ? sys_key_flg : idx is >= 0 and < StickButtons ? m_SysKeyFlg[idx] : 0;

    /// <summary>Nothing is pressed.</summary>
    public void icade_init()
    {
        Array.Clear(icade_button_selected);
        Array.Clear(icade_button_type);
        dim_key_reset();
        icade_joy_mem = 0;
        waitingPresses = 0;
        code_escape_on = false;
        icade_button_type_now = -1;
    }
}
