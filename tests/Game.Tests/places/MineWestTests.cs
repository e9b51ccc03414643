namespace Valtena.Game.Tests;

/// <summary>The mine's west, from the sleeping foreman to the sea.</summary>
public class MineWestTests
{
    [Fact]
    public void The_drill_is_led_into_a_circle_and_the_way_to_the_sea_is_free()
    {
        using var way = new StoryWay();
        way.Game.GoTo("katze:inn-desk");
        way.App.scr_hensu[Hensu.Features] = 0;
        way.ContinueAt("zomer-mine", 1, 50);
        way.TalkTo("鉱夫頭");
        way.Avoid("noise-1", "noise-2");
        way.TalkTo("夜番の鉱夫", "メエ");
        way.Avoid();
        way.TalkTo("赤いポイント");
        way.TalkTo("二番の緑"); // now it is red
        way.TalkTo("一番の赤"); // which turns the second, too
        way.TalkTo("三番の赤");
        way.StepOn("digs-here");
        var before = way.App.gchr_y[way.App.plyIdx];
        way.Push(Valtena.Engine.Key.Up);
        Assert.Equal(before, way.App.gchr_y[way.App.plyIdx]); // its hole leads nowhere before it is beaten
        way.TalkTo("考える穴掘り機");
        way.LeaveMenus(); // they look at their first doll
        Assert.Equal((75, 1), (way.Story, way.App.scr_hensu[Hensu.Features]));
        way.TalkTo("西口の立て札");
        way.Game.GoTo("zomer-mine:inside-west");
        Assert.Equal("world", way.Push(Valtena.Engine.Key.Down));
        way.GoTo("seehund");
    }
}
