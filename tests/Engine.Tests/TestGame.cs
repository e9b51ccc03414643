// There is one running game at a time, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Valtena.SharedRun", "Valtena.Engine.Tests")]

namespace Valtena.Engine.Tests;

/// <summary>A running game without a window, and a list in which its parts write down what happens.</summary>
sealed class TestGame : IDisposable
{
    public readonly List<string> Trace = [];

    public TestGame(IBackend? backend = null)
        => Runtime = new Runtime(backend ?? new NullBackend(), new ResourceStore("nowhere"), new PlayerFiles("nowhere"));

    public Runtime Runtime { get; }

    public void Run(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Runtime.RunFrame();
    }

    /// <summary>What was written since the last call.</summary>
    public string Take()
    {
        var text = string.Join(", ", Trace);
        Trace.Clear();
        return text;
    }

    public Teller AddTeller(string name, SceneObject? parent = null)
        => (Teller)new SceneObject(name, parent).Add(new Teller { Game = this });

    public void Dispose() => Runtime.Dispose();
}

/// <summary>Writes down each moment it takes part in, as in "door starts".</summary>
class Teller : Component
{
    public TestGame Game = null!;
    public Action? InFrame;
    public Action? InEnd;

    /// <summary>Another object of the same tree, or of none.</summary>
    public Teller? Friend;

    protected internal override void OnCreated() => Tell("is created");

    protected internal override void OnStart() => Tell("starts");

    protected internal override void OnFrame()
    {
        Tell("steps");
        InFrame?.Invoke();
    }

    protected internal override void OnAfterFrame() => Tell("follows");

    protected internal override void OnEnabled() => Tell("is on");

    protected internal override void OnDisabled() => Tell("is off");

    protected internal override void OnDestroyed()
    {
        Tell("ends");
        InEnd?.Invoke();
    }

    protected internal override void OnCopied(CopyMap map) => Friend = map.Of(Friend);

    void Tell(string what) => Game.Trace.Add($"{Object.Name} {what}");
}
