namespace Valtena.Engine.Tests;

public sealed class TaskTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    void Tell(string what) => game.Trace.Add($"{what} at {game.Runtime.Clock.Frame}");

    [Fact]
    public void Tasks_wait_for_each_other_and_never_take_two_turns_in_a_frame()
    {
        IEnumerator<Wait> Inner()
        {
            Tell("inner begins");
            yield return Wait.NextFrame;
            Tell("inner ends");
        }
        IEnumerator<Wait> Outer(FrameTask other)
        {
            yield return Wait.For(Inner());
            Tell("outer goes on");
            yield return Wait.For(other);
            Tell("other is done");
            yield return Wait.NextFrame;
            Tell("outer ends");
        }
        IEnumerator<Wait> Other()
        {
            for (var i = 0; i < 3; i++)
                yield return Wait.NextFrame;
            Tell("other ends");
        }
        var other = game.Runtime.Tasks.Start(null, Other());
        var outer = game.Runtime.Tasks.Start(null, Outer(other));
        game.Run(5);
        Assert.Equal("inner begins at 0, inner ends at 1, outer goes on at 1, other ends at 3, other is done at 3, outer ends at 4", game.Take());
        Assert.True(outer.IsDone);
        Assert.Equal(0, game.Runtime.Tasks.Count);
    }

    [Fact]
    public void A_wait_begins_with_the_frame_it_is_asked_in()
    {
        var teller = game.AddTeller("door");
        IEnumerator<Wait> Work()
        {
            Tell("begins");
            yield return Wait.NextFrame;
            Tell("next frame");
            yield return Wait.EndOfFrame;
            Tell("end of frame");
            yield return Wait.EndOfFrame;
            Tell("end of frame");
            yield return Wait.Seconds(0.5);
            Tell("half a second later");
        }
        teller.InFrame = () =>
        {
            teller.InFrame = null;
            game.Trace.Clear();
            teller.StartTask(Work());
        };
        game.Run(40);
        Assert.Equal("begins at 1, next frame at 2, end of frame at 2, end of frame at 3, half a second later at 33",
            string.Join(", ", game.Trace.Where(static line => line.Contains(" at "))));
    }

    [Fact]
    public void A_task_ends_with_its_owner_or_by_its_own_hand_and_cleans_up()
    {
        var door = game.AddTeller("door");
        IEnumerator<Wait> Work(string name, Action during)
        {
            try
            {
                yield return Wait.NextFrame;
                during();
                yield return Wait.NextFrame;
                Tell($"{name} runs too long");
            }
            finally
            {
                Tell($"{name} cleans up");
            }
        }
        game.Take();
        door.StartTask(Work("owned", static () => { }));
        FrameTask stopping = null!;
        stopping = game.Runtime.Tasks.Start(null, Work("stopping", () => stopping.Stop()));
        game.Run();
        door.Object.DestroyNow();
        game.Run(3);
        Assert.Equal(["stopping cleans up at 1", "owned cleans up at 1"], game.Trace.Where(static line => line.Contains(" at ")));
        Assert.True(door.StartTask(Work("late", static () => { })).IsDone);
    }

    [Fact]
    public void Tweens_take_as_many_frames_as_their_time_has()
    {
        var values = new List<float>();
        var done = 0L;
        game.Runtime.Tweens.Start(null, 10, 20, 0.5, "", values.Add).After(0.5).WhenDone(() => done = game.Runtime.Clock.Frame);
        game.Run(70);
        Assert.Equal(60, done);
        Assert.Equal(31, values.Count);
        Assert.Equal((10f, 20f), (values[0], values[^1]));
        Assert.Equal(0, game.Runtime.Tweens.Count);
    }
}
