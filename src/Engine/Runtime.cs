namespace Valtena.Engine;

/// <summary>
/// One running game: everything the engine knows, and the order in which a frame happens.
/// There is one at a time; <see cref="Current"/> leads to it.
/// </summary>
public sealed class Runtime : IDisposable
{
    static Runtime? current;

    readonly FrameDrawing drawing = new();
    readonly DrawList drawList = new();

    public Runtime(IBackend backend, ResourceStore resources, PlayerFiles files)
    {
        current = this;
        Backend = backend;
        Texture.AreSeen = backend is not NullBackend;
        Resources = resources;
        Files = files;
        Tasks = new TaskRunner(Clock);
        Tweens = new Tweens(Clock);
        Scene = new Scene();
        Audio = new AudioMixer(backend.Audio);
        Fonts = new FontSet(resources);
    }

    public static Runtime Current => current ?? throw new InvalidOperationException("No game is running");

    public IBackend Backend { get; }

    public ResourceStore Resources { get; }

    public PlayerFiles Files { get; }

    public Clock Clock { get; } = new();

    public Scene Scene { get; }

    public TaskRunner Tasks { get; }

    public Tweens Tweens { get; }

    public Display Display { get; } = new();

    public InputState Input { get; } = new();

    public AudioMixer Audio { get; }

    public FontSet Fonts { get; }

    /// <summary>What the last drawn frame consisted of.</summary>
    public DrawList DrawList => drawList;

    /// <summary>Its number.</summary>
    public long DrawnFrame { get; private set; }

    /// <summary>The host's frame step: one or more game steps.</summary>
    public Action? HostStep { get; set; }

    /// <summary>Places what depends on other places, after everything moved and before drawing.</summary>
    public event Action? Layout;

    /// <summary>May add passes after the cameras: effects over the whole picture.</summary>
    public event Action<DrawList>? AfterCameras;

    /// <summary>
    /// Asked when the player closes the window. False keeps the game open: it asks the player first and then calls
    /// <see cref="Quit"/> itself. Without it the game ends.
    /// </summary>
    public Func<bool>? MayClose { get; set; }

    /// <summary>Set to leave the main loop after this frame.</summary>
    public bool WantsToQuit { get; private set; }

    public void Quit() => WantsToQuit = true;

    /// <summary>
    /// One frame. This is the only place that fixes the order; everything else relies on it.
    /// A frame that is not drawn (the machine is late, or a test does not look) does all the rest.
    /// </summary>
    public void RunFrame(bool draw = true)
    {
        // 1. the devices, once
        Clock.Step();
        Backend.PollDevices(this);
        Input.BeginFrame();
        TellWindowChanges();
        if (Input.CloseRequested && MayClose?.Invoke() != false)
            Quit();

        // 2. the host's game steps
        HostStep?.Invoke();

        // 3. components
        Scene.StartNew();
        Scene.RunFrame();

        // 4. tasks, then tweens
        Tasks.ResumeAfterFrameStep();
        Tweens.Step();

        // 5. what follows others
        Scene.RunAfterFrame();

        // 6. endings, beginnings, layout
        Scene.CarryOutDestruction();
        Scene.StartNew();
        Layout?.Invoke();

        // 7. the picture
        if (draw)
            Draw();

        // 8. tasks that waited for the picture
        Tasks.ResumeAtEndOfFrame();
        Scene.CarryOutDestruction();
        Files.WriteWaiting();
        Audio.Step();
    }

    /// <summary>Writes the draw list and has the backend show it.</summary>
    public void Draw()
    {
        DrawnFrame = Clock.Frame;
        drawList.Clear();
        drawing.Collect(Scene, drawList);
        AfterCameras?.Invoke(drawList);
        Backend.Draw(drawList, Display);
    }

    void TellWindowChanges()
    {
        if (Input.PauseChanged)
            Scene.TellPause(Input.IsMinimised);
        if (Input.FocusChanged)
            Scene.TellFocus(Input.HasFocus);
    }

    public void Dispose()
    {
        Files.WriteWaiting();
        Audio.Dispose();
        Backend.Dispose();
        if (current == this)
            current = null;
    }
}
