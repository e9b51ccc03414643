using Valtena.Engine;

namespace RoREZ;

/// <summary>What screens read of the core's state.</summary>
public sealed partial class Bridge
{
    const int Width = 1136, Height = 640;

    static gameSystem? core;

    /// <summary>The core object. It is asked for anew with every call.</summary>
    public static gameSystem game_system => core ??= new gameSystem(); // later: Glb.Wk.game_system

    public static gameSystem.GameLib app => game_system.gameLibWork;

    /// <summary>Distance in depth between two of the core's cameras.</summary>
    static int DepthStep => 10; // later: Glb.Wk.depth_mul

    /// <summary>Width of the virtual screen in units: 1136, or more where the picture is wider.</summary>
    public static int ScreenWidth => Width + 2 * ScreenOffsetX;

    public static int ScreenHeight => Height + 2 * ScreenOffsetY;

    /// <summary>Units beyond 1136 on either side.</summary>
    public static int ScreenOffsetX // later: the core's screen_ofx
    {
        get
        {
            var picture = Driver.WindowRect;
            return Math.Max(0, (int)MathF.Ceiling((picture.Width / picture.Height * Height - Width) / 2));
        }
    }

    public static int ScreenOffsetY => 0; // later: the core's screen_ofy

    public static bool IsBattle => app.battle_flg;

    /// <summary>The player steers with keys or a pad, not with mouse or fingers.</summary>
    public static bool IsKeyInput => app.sys_save[SysByte.KeyCursor] != 0;

    static void ResetCore() => core = null;
}
