using Valtena.Engine;

namespace Valtena.Window.Tests;

public class FramePaceTests
{
    /// <summary>Ten seconds on machines of different speed: frames go on at 60 a second, only pictures become fewer.</summary>
    [Theory]
    [InlineData(1, 5, 600, 600)]
    [InlineData(1, 24, 600, 385)]
    [InlineData(1, 120, 600, 75)]
    [InlineData(18, 5, 540, 66)] // too slow even without drawing: the game slows down but is still seen
    public void A_late_machine_leaves_out_pictures_and_not_frames(int stepCost, int drawCost, int frames, int pictures)
    {
        const ulong millisecond = 1_000_000;
        var now = 5 * millisecond;
        var pace = new FramePace(now);
        int ran = 0, drawn = 0;
        while (now < 10_005 * millisecond)
        {
            ran++;
            now += (ulong)stepCost * millisecond;
            if (pace.Begin(now - (ulong)stepCost * millisecond))
            {
                drawn++;
                now += (ulong)drawCost * millisecond;
            }
            now = Math.Max(now, pace.Next);
        }
        Assert.InRange(ran, frames - 8, frames + 8);
        Assert.InRange(drawn, pictures - 8, pictures + 8);
    }

    [Fact]
    public void A_display_that_is_hardly_slower_shows_every_frame()
    {
        const ulong shown = FramePace.Step * 1001 / 1000;
        var pace = new FramePace(0);
        for (ulong picture = 0; picture < 60 * 60; picture++)
            Assert.True(pace.Begin(Math.Max(picture * shown, pace.Next)), $"picture {picture} is left out");
    }

    [Fact]
    public void After_a_long_stop_the_game_goes_on_from_there()
    {
        var pace = new FramePace(0);
        pace.Begin(0);
        Assert.True(pace.Begin(9_000_000_000));
        Assert.Equal(9_000_000_000 + FramePace.Step, pace.Next);
    }
}
