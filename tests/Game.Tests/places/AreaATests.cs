namespace Valtena.Game.Tests;

/// <summary>In the light one sees the holes, in the dark the gates are open.</summary>
public class AreaATests
{
    [Fact]
    public void Whoever_has_looked_walks_through_the_dark()
    {
        using var way = new StoryWay();
        way.BeginAt("area-a", 4, 65);
        Assert.Empty(way.OutOfReach());
        way.Before = way.SaveAndLoad;
        way.TalkTo("消えた一の灯");
        Assert.True(way.IsThere("灯の門") && way.IsThere("床の穴"));
        way.TalkTo("一の灯");
        way.Open("209");
        way.GoThrough("fall1-2"); // and he climbs out beside the lamp
        Assert.Equal((10, 47), way.CellOf(0));
        way.Avoid([.. Enumerable.Range(1, 8).Select(static n => $"fall1-{n}"), .. Enumerable.Range(1, 11).Select(static n => $"fall2-{n}"), .. Enumerable.Range(1, 12).Select(static n => $"fall3-{n}")]);
        foreach (var box in (string[])["210", "211", "212", "213"])
            way.Open(box);
        way.TalkTo("消えた三の灯");
        way.TalkTo("三の古い灯", "ひと休み", "行く");
        way.StepOn("under-stars");
        way.TalkTo("大きなランプ", "火をつける");
        way.TalkTo("上のはしご", "おりる");
        way.GoTo("world");
    }
}
