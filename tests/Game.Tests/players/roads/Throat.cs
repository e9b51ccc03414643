using Valtena.Engine;

namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 3/40, before the gate, to 3/55, when all run to the harbour.</summary>
    public static void Throat(StoryWay way)
    {
        way.GoTo("throat");
        PartBeforeTowers(way);
        ClimbTowers(way);
        way.TalkTo("青い鐘", "ふたつ");
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.StepOn("bridge-edge");
        Assert.Equal((50, -1), (way.Act3, way.Game.Core.ChkUseMapWorp(way.App))); // all run
        way.Avoid();
        way.StepOn("gate-in");
        Assert.Equal(("world", 55, 1), (way.Map, way.Act3, way.Game.Core.ChkUseMapWorp(way.App)));
    }

    /// <summary>Round the wind to the organ, where only two may go on.</summary>
    public static void PartBeforeTowers(StoryWay way)
    {
        way.Avoid("wind-way", "organ-row-0", "organ-row-1", "organ-row-2", "organ-row-3", "organ-row-4", "organ-row-5", "organ-row-6");
        way.StepOn("hall-south");
        way.Push(Key.Up);
    }

    /// <summary>アルト in the west, レイナ in the east: who stands on a plate opens the other's way, and then it is the other one's turn.</summary>
    static void ClimbTowers(StoryWay way)
    {
        way.StepOn("plate-a");
        way.StepOn("plate-b");
        way.StepOn("west-second");
        ClimbFromSecondFloor(way);
    }

    public static void ClimbFromSecondFloor(StoryWay way)
    {
        way.StepOn("plate-c");
        way.StepOn("before-lid-a");
        way.Push(Key.Right); // the wind takes her up
        way.StepOn("plate-e");
        way.StepOn("plate-f");
        way.StepOn("before-lid-b");
        way.Push(Key.Up);
        LeadOther(way);
        way.StepOn("terrace-west");
    }

    public static void LeadOther(StoryWay way)
    {
        way.Game.Step(30);
        way.Game.Press(Key.X);
        way.Game.Step(30);
    }

    /// <summary>From 3/70, at night before the open gate, to 3/85.</summary>
    public static void DeepThroat(StoryWay way)
    {
        way.StepOn("before-throat");
        way.Push(Key.Up);
        way.StepOn("lane-end-left");
        way.Game.Step(60);
        LeadOther(way);
        way.StepOn("lane-end-right");
        Assert.Equal(85, way.Act3);
        way.LeaveBy("back");
        Assert.Equal("world", way.Map);
    }
}
