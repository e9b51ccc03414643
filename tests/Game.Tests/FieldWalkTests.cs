using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The leader walks as the keys say, and neither walls nor people let him through.</summary>
public class FieldWalkTests
{
    [Fact]
    public void A_held_key_turns_the_leader_first_and_then_leads_him_a_cell_in_ten_frames()
    {
        using var stage = new FieldStage([".....", ".....", "....."]);
        stage.Add(1, 1);
        stage.Game.Step();
        stage.Game.Hold(Key.Right);
        stage.Game.Step(2); // the key is heard, then he turns
        Assert.Equal((60, Direction.Right), (stage.LeaderX, stage.App.gchr_muki[0]));
        for (var frame = 1; frame <= 10; frame++)
        {
            stage.Game.Step();
            Assert.Equal(60 + 6 * frame, stage.LeaderX);
        }
    }

    [Theory]
    [InlineData("#", 0)]
    [InlineData("~", 0)]
    [InlineData(".", 60)]
    public void Only_floors_let_him_through(string before, int way)
    {
        using var stage = new FieldStage(["####", "#." + before + "#", "####"]);
        stage.Add(1, 1);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(30);
        Assert.Equal((60 + way, 60), (stage.LeaderX, stage.LeaderY));
    }

    [Fact]
    public void Nobody_walks_through_somebody()
    {
        using var stage = new FieldStage(["......", "......", "......"]);
        stage.Add(1, 1);
        stage.Add(3, 1, image: 12, kind: 1);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(40);
        Assert.InRange(stage.LeaderX, 61, 120);
    }
}
