/// <summary>What the buttons of pad and external stick do: as the player assigned them.</summary>
public partial class gameSystem
{
    /// <summary>Buttons 4 to 11 for confirm, cancel and five more functions.</summary>
    static readonly sbyte[] icade_btn_data = [9, 11, 4, 8, 10, 7, 5];

    Span<sbyte> StickAssignment => gameLibWork.sys_save.AsSpan(SysByte.StickButtons, SysByte.StickButtonsLength);

    /// <summary>Stores the default assignment.</summary>
    public void icade_btn_data_init() => icade_btn_data.CopyTo(StickAssignment);

    /// <summary>The stored assignment is incomplete: the default one is due.</summary>
    public bool icade_btn_data_init_chk()
    {
        foreach (var button in StickAssignment)
            if (!PadAssignment.IsNumber(button))
                return true;
        return false;
    }

    /// <summary>Builds the tables of the stick from the stored assignment.</summary>
    public void icade_joy_data_work_set()
    {
        // Row of icade_joy_tbl without a key
        const sbyte NoFunction = 6;
        // Functions of the stick's buttons that act as one key; the others have several actions
        const int PlainFunctions = 3;
        for (var button = 0; button < icade_joy_data_idx.Length; button++)
        {
            var function = StickAssignment.IndexOf((sbyte)button);
            var isDirection = button < StickButton.FirstAction;
            icade_joy_data_idx[button] = isDirection ? (sbyte)button : function < 0 ? NoFunction : (sbyte)(function + StickButton.FirstAction);
            icade_joy_act_chk[button] = (sbyte)(isDirection || function < PlainFunctions ? 0 : 1);
        }
        icase_joy_act_clr();
        PadAssignment.Take(StickAssignment);
    }

    public bool icade_move_key_on() => icade_button_selected.AsSpan(0, StickButton.FirstAction).Contains(true);
}
