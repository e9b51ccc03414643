using Glb;

namespace RoREZ;

/// <summary>What screens read of the core's state.</summary>
public sealed partial class Bridge
{
    /// <summary>The core object. It is asked for anew with every call; screens work without a host, too.</summary>
    public static gameSystem game_system => Wk.game_system ??= new gameSystem();

    public static gameSystem.GameLib app => game_system.gameLibWork;

    /// <summary>Units of the virtual screen: 1136 × 640, wider where the picture is wider.</summary>
    public static int ScreenWidth => game_system.screen_width;

    public static int ScreenHeight => game_system.screen_height;

    /// <summary>Units beyond 1136 × 640 on either side.</summary>
    public static int ScreenOffsetX => game_system.screen_ofx;

    public static int ScreenOffsetY => game_system.screen_ofy;

    public static bool IsBattle => app.battle_flg;

    /// <summary>The player steers with keys or a pad, not with mouse or fingers.</summary>
    public static bool IsKeyInput => game_system.IsKeyPad(app);

    /// <summary>What a screen asks the core to do that only the core's own step can do. Set the parameters with it.</summary>
    public static GCOM GuiCommand { get => Wk.gui_command; set => Wk.gui_command = value; }

    public static int GuiCommandMode { get => Wk.gui_command_mode; set => Wk.gui_command_mode = value; }

    public static int GetGuiCommandParam(int index) => Wk.gui_command_param[index];

    public static void SetGuiCommandParam(int index, int value) => Wk.gui_command_param[index] = value;
}
