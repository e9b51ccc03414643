using RoREZ.Config;
using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// The logic of one screen. It stands beside the screen's view on the root of the screen's template. In order:
/// <see cref="Initialize"/>, <see cref="Setup"/> in the first step that finds the view, then <see cref="Run"/> in every frame.
/// </summary>
public abstract class ControllerBase : Component
{
    /// <summary>A command that waits until the screen is set up. The parameters are the sender's own array.</summary>
    readonly record struct CommandStack(int Command, int[] Param);

    List<CommandStack>? m_CommandStack;

    /// <summary>What the player used when the screen last ran.</summary>
    bool hadKeys;

    protected ControllerBase() => (Disable, EnableCommand) = (false, false);

    public override int Order => FrameOrder.Controllers;

    /// <summary>None until the first per-frame step.</summary>
    public ViewBase? ViewBase { get; private set; }

    /// <summary>From <see cref="Setup"/> on. Before that nothing that happens to the screen is told to it.</summary>
    public bool IsSetUp => ViewBase != null;

    /// <summary>The layer that the screen runs on.</summary>
    public int Layer { get; set; }

    /// <summary>Neither steps nor commands reach the screen.</summary>
    public bool Disable { get; set; }

    /// <summary>Commands arrive inside the sender's call; before that they wait.</summary>
    public bool EnableCommand { get; set; }

    /// <summary>Before everything else; the view may still be missing.</summary>
    protected virtual void Initialize() { }

    /// <summary>Once, when the view is there. Commands arrive at once from here on.</summary>
    protected virtual void Setup() { }

    /// <summary>Every frame after <see cref="Setup"/>.</summary>
    protected virtual void Run() { }

    /// <summary>The screen begins to end; it may still be seen for some frames.</summary>
    public virtual void EndStart() { }

    /// <summary>The screen is about to be destroyed.</summary>
    public virtual void DestroyBegin() { }

    protected virtual void DestroyEnd() { }

    /// <summary>The layer slept and is awake again.</summary>
    public virtual void WakeupEnd() { }

    protected virtual void RecieveCommand(int command, int[] param) { }

    public void RequestCommand(ECommand command, int[] param) => RequestCommand((int)command, param);

    public void RequestCommand(int command, int[] param)
    {
        if (EnableCommand)
            RecieveCommand(command, param);
        else
            (m_CommandStack ??= []).Add(new CommandStack(command, param));
    }

    /// <summary>Delivers what waited, in the order of the requests.</summary>
    public void CommandRun()
    {
        if (!EnableCommand || m_CommandStack is not { } waiting)
            return;
        for (var i = 0; i < waiting.Count; i++)
            RecieveCommand(waiting[i].Command, waiting[i].Param);
        m_CommandStack = null;
    }

    protected sealed override void OnStart()
    {
        ViewBase = null;
        Disable = Layer != Driver.DialogLayer && Driver.IsDialogRunning; // a dialog stops what comes up below it, too
        EnableCommand = false;
        m_CommandStack = null;
        Initialize();
    }

    protected sealed override void OnFrame()
    {
        if (ViewBase == null)
        {
            ViewBase = Object.Get<ViewBase>();
            if (ViewBase == null)
                return;
            (EnableCommand, hadKeys) = (true, Driver.KeyInputFlag);
            Setup();
            return;
        }
        if (Disable)
            return;
        Bridge.Sound.ClearSeSkip();
        CommandRun();
        Driver.isKeyInputFlagChange = Driver.KeyInputFlag != hadKeys; // below a dialog it has not heard of it
        hadKeys = Driver.KeyInputFlag;
        Run();
    }

    protected sealed override void OnDestroyed()
    {
        if (HasStarted)
            DestroyEnd();
        ViewBase = null;
    }
}
