/// <summary>A frame of the battle: its phases, and the timers that they wait for.</summary>
public partial class gameSystem
{
    /// <summary>One frame of the battle, as its phase (btl_pha) asks.</summary>
    public void btl_main_ctrl(GameLib app) => app.gamPha = Pha.BattleResult; // later:

    /// <summary>The action under way, in the phase of actions.</summary>
    public void BtlActionCtrl(GameLib app) { } // later:

    /// <summary>Counts the phases' timers down.</summary>
    public void BtlTimeCtrl(GameLib app) { } // later:

    /// <summary>The device shakes some frames after a critical hit.</summary>
    public void BtlCritiaclVibrationCtrl(GameLib app) { } // later:

    /// <summary>The shown number of hits follows the real one.</summary>
    public void BtlComboDrawControl(GameLib app) { } // later:

    /// <summary>A frame while the screen of formations is open.</summary>
    public void BtlJinkeiCtrl(GameLib app) { } // later:
}
