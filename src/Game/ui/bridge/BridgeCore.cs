namespace RoREZ;

/// <summary>What screens read of the core's state.</summary>
public sealed partial class Bridge
{
    static gameSystem? core;

    /// <summary>The core object. It is asked for anew with every call.</summary>
    public static gameSystem game_system => core ??= new gameSystem(); // later: Glb.Wk.game_system

    public static gameSystem.GameLib app => game_system.gameLibWork;

    /// <summary>Distance in depth between two of the core's cameras.</summary>
    static int DepthStep => 10; // later: Glb.Wk.depth_mul

    /// <summary>Units of the virtual screen: 1136 × 640, wider where the picture is wider.</summary>
    public static int ScreenWidth => game_system.screen_width;

    public static int ScreenHeight => game_system.screen_height;

    /// <summary>Units beyond 1136 × 640 on either side.</summary>
    public static int ScreenOffsetX => game_system.screen_ofx;

    public static int ScreenOffsetY => game_system.screen_ofy;

    public static bool IsBattle => app.battle_flg;

    /// <summary>The player steers with keys or a pad, not with mouse or fingers.</summary>
    public static bool IsKeyInput => app.sys_save[SysByte.KeyCursor] != 0;

    static void ResetCore() => core = null;
}
