namespace Valtena.Engine.Tests;

public sealed class FrameOrderTests
{
    /// <summary>Runs before all others, though it is younger.</summary>
    sealed class EarlyTeller : Teller
    {
        public override int Order => -10;
    }

    sealed class TellingBackend(Func<List<string>> trace) : IBackend
    {
        public IAudioDevice Audio { get; } = new SilentAudioDevice();

        public void PollDevices(Runtime runtime) => trace().Add("devices");

        public void Draw(DrawList list, Display display) => trace().Add("picture");

        public Texture ReadBack(Texture target) => Texture.White;

        public void SetTextInput(bool open, Rect area) { }

        public void Rumble(float strength, double seconds) { }

        public void SetFullScreen(bool on) { }

        public bool OpenAddress(Uri address) => false;

        public void Dispose() { }
    }

    [Fact]
    public void A_frame_happens_in_one_order()
    {
        TestGame game = null!;
        game = new TestGame(new TellingBackend(() => game.Trace));
        using var _ = game;
        var runtime = game.Runtime;
        runtime.HostStep = () => game.Trace.Add("game step");
        runtime.Layout += () => game.Trace.Add("layout");
        var old = game.AddTeller("old");
        game.AddTeller("young");
        new SceneObject("early").Add(new EarlyTeller { Game = game });
        IEnumerator<Wait> Work()
        {
            yield return Wait.NextFrame;
            game.Trace.Add("task goes on");
            old.InFrame = null;
            old.Destroy();
            game.AddTeller("new");
            yield return Wait.EndOfFrame;
            game.Trace.Add("task sees the picture");
            runtime.Scene.Find("young")!.Destroy();
        }
        old.InFrame = () => runtime.Tweens.Start(null, 0, 1, 1, "", _ => game.Trace.Add("tween"));
        runtime.Tasks.Start(null, Work());
        game.Trace.Clear();

        game.Run();
        Assert.Equal("""
            devices
            game step
            early starts
            old starts
            young starts
            early steps
            old steps
            young steps
            task goes on
            new is created
            new is on
            tween
            early follows
            old follows
            young follows
            old is off
            old ends
            new starts
            layout
            picture
            task sees the picture
            young is off
            young ends
            """, string.Join(Environment.NewLine, game.Trace));
    }

    [Fact]
    public void Frames_that_are_not_drawn_do_all_the_rest()
    {
        TestGame game = null!;
        game = new TestGame(new TellingBackend(() => game.Trace));
        using var _ = game;
        game.AddTeller("door");
        game.Take();
        game.Runtime.RunFrame(draw: false);
        Assert.Equal("devices, door starts, door steps, door follows", game.Take());
    }
}
