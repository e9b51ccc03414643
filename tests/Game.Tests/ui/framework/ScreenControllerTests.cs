using RoREZ;
using RoREZ.Config;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public class ScreenControllerTests
{
    const string Name = "__Traced";

    /// <summary>The game sends Back to the one; the other watches the key.</summary>
    const EPrefab Sent = EPrefab.Kenri, Watching = EPrefab.Game01_Walk;

    static readonly List<string> trace = [];

    static ScreenControllerTests() => ScreenRegistry.Add(Name, static () => new TracedView(), static () => new TracedController());

    sealed class TracedView : ScreenView;

    sealed class TracedController : ScreenController<TracedView>
    {
        int steps;

        /// <summary>The screen's parameter: frames that it is busy before it runs on.</summary>
        int BusyFor => Bridge.Instance.GetParam(Layer, 0);

        protected override bool IsReady => ++steps > 2;

        protected override void Opened()
        {
            Say($"opened after {steps}");
            steps = 0;
            if (BusyFor > 0)
                m_Phase = EPhase.Busy;
        }

        protected override void StepBusy()
        {
            Assert.True(m_View.DisableButton);
            if (++steps == BusyFor)
                m_Phase = EPhase.Run;
        }

        protected override void Back()
        {
            Assert.False(m_View.DisableButton);
            Say("back");
            m_Phase = EPhase.Exit;
            Bridge.Instance.RoREZEndLayer(Layer);
        }

        void Say(string what) => trace.Add($"{Layer} {what}");
    }

    static GameDriver Open(EPrefab screen, EPrefab above, int busyFor = 0)
    {
        var game = new GameDriver();
        foreach (var each in new[] { screen, above })
            uGUIObject.Templates!.Add($"screens/{each}", "<screen/>");
        var preview = new SceneObject("screen preview").Add<ScreenPreview>();
        preview.Show(new ScreenOpening(0, busyFor) { Name = Name, Template = screen, With = [new ScreenOpening { Name = Name, Template = above, Layer = 1 }] });
        trace.Clear();
        game.StepUntil(() => preview.IsOpen);
        return game;
    }

    [Theory]
    [InlineData(Sent, Watching)]
    [InlineData(Watching, Sent)]
    [InlineData(Watching, Watching)]
    [InlineData(EPrefab.Menu06_Cooking_Recipe, EPrefab.Menu06_Recipe_Select)]
    [InlineData(EPrefab.Menu06_Cooking_Creative, EPrefab.Menu06_Recipe_Select)]
    public void Back_counts_once_and_for_the_upper_screen(EPrefab screen, EPrefab above)
    {
        using var game = Open(screen, above);
        game.Step(20);
        Assert.Equal(["0 opened after 3", "1 opened after 3"], trace.Order());
        trace.Clear();
        game.Press(Key.Escape);
        game.Step(20);
        Assert.Equal(["1 back"], trace);
        game.Press(Key.Escape);
        game.Step(2);
        Assert.Equal(["1 back", "0 back"], trace);
    }

    [Fact]
    public void Nothing_counts_while_a_screen_is_busy()
    {
        using var game = Open(Watching, Sent, busyFor: 60);
        Bridge.Instance.RoREZEndLayer(1);
        game.Step(20);
        trace.Clear();
        game.Press(Key.Escape);
        game.Step(60);
        Assert.Empty(trace);
        game.Press(Key.Escape);
        Assert.Equal(["0 back"], trace);
    }
}
