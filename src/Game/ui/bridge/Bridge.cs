using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// Between the core and the screens: the core opens, changes and ends screens through it, and screens reach the core. While
/// there is no manager, or no screen, its operations do nothing and answer false, 0, -1 or none.
/// </summary>
public sealed partial class Bridge
{
    public static readonly Color COLOR_WHITE = new(1, 1, 1), COLOR_HALF_WHITE = new(1, 1, 1, 0.5f), COLOR_BLACK = new(0, 0, 0),
        COLOR_HALF_BLACK = new(0, 0, 0, 0.5f), COLOR_YELLOW = new(1, 1, 0), COLOR_RED = new(1, 0, 0),
        COLOR_LIGHT_RED = new(1, 0.49f, 0.49f), COLOR_LIGHT_BLUE = new(0, 1, 1), COLOR_MAGENTA = new(1, 0.35f, 0.91f);

    Manager? m_Manager;

    static Bridge() => Statics.OnReset(static () =>
    {
        Instance = new Bridge();
        m_IsDialogEffect = false;
        Sound.Reset();
        BackBtn.backBtnWait = 0;
    });

    Bridge() { }

    public static Bridge Instance { get; private set; } = new();

    /// <summary>The manager tells of itself when it starts.</summary>
    public void Init(Manager manager) => m_Manager = manager;

    /// <summary>Templates can be looked up. The game's start waits for it.</summary>
    public bool IsInitDone => ResourceCache.IsInitDone;

    /// <summary>Screens are there, until the transition of their end is over: keys belong to them.</summary>
    public bool IsActive => Driver.IsActive;

    /// <summary>Some layer holds a screen.</summary>
    public bool IsRunning => Driver.IsRunning;

    public bool IsRunnig => IsRunning;

    /// <summary>A screen, or all of them, are ending.</summary>
    public bool IsEnding => m_Manager?.IsEnding == true;

    /// <summary>A screen left a value; reading <see cref="Result"/> takes the mark away.</summary>
    public bool IsResult => Driver.IsResult;

    public int Result => Driver.Result;

    public bool IsResponse => Driver.IsResponse;

    public int Response => Driver.Response;

    /// <summary>Shows or hides all screens.</summary>
    public void SetEnable(bool enable) => Driver.Enabled = enable;

    /// <summary>Scales a rectangle of the picture's pixels into a space of another size.</summary>
    public static Rect ConvertRect(Rect rect, float width, float height)
    {
        var picture = Driver.WindowRect;
        var (across, down) = (width / picture.Width, height / picture.Height);
        return new Rect(rect.X * across, rect.Y * down, rect.Width * across, rect.Height * down);
    }

    /// <summary>
    /// After every successful begin: puts the screens into the picture, directly over the core's fourth layer. What the core
    /// draws on later layers lies over the screens.
    /// </summary>
    public static void RoREZUserInit()
    {
        if (Driver.Camera is { } camera)
        {
            camera.Depth = Glb.Wk.depth_mul * (IsBattle ? 4 : 3);
            // Without the core's layers the screens are the whole picture.
            // A driver that outlived its last screen is in the picture already.
            if (URP.UrpCameraStackApi.bCam is { } bottom && !bottom.Stack.Contains(camera))
                URP.UrpCameraStackApi.InsertToStack(null, game_system.gcamtblComp[3], camera);
        }
        if (Driver.RootMask is { } mask)
            mask.Enabled = false;
    }

    /// <summary>After every end: the core's keys and buttons begin anew.</summary>
    static void RoREZUserEnd()
    {
        BackBtn.End();
        game_system.sys_key_work_init();
    }
}
