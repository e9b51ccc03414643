using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The way down the great beast, where things become what one calls them.</summary>
public class BellyTests
{
    [Fact]
    public void Who_finds_the_right_names_gets_past_the_belly_s_guard_and_a_general()
    {
        using var way = new StoryWay();
        way.BeginAt("world:belly", 5, 20);
        way.Before = way.SaveAndLoad;
        StoryRoad.Belly(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
        way.GoTo("belly-depth");
        way.GoTo("belly");
        Assert.Equal(6, Bench.Journey.Party.Count());
    }

    /// <summary>Elsewhere they would walk with him, while here they wait as lumps.</summary>
    [Fact]
    public void Nobody_travels_away_as_long_as_his_companions_have_no_names()
    {
        const int Companion = 1;
        using var way = new StoryWay();
        way.BeginAt("belly:names-begin", 5, 25);
        way.Push(Key.Up);
        way.StepOn("names-begin");
        Assert.True(way.IsThere("迷ったレイナ"));
        Assert.Equal(-1, way.Game.Core.ChkUseMapWorp(way.App));
        Assert.Single(Bench.Journey.Party); // the menu doesn't tell who they are
        way.App.scr_hensu[Hensu.Mp + Companion] = 0;
        way.TalkTo("食堂の前の古い灯", "ひと休み", "行く"); // the others are as well as he is when they are back
        way.TalkTo("迷ったリバール", "最後の行");
        way.TalkTo("迷ったレイナ", "えり");
        way.TalkTo("迷ったスフィア", "ふた");
        way.TalkTo("迷ったホノ-ホノ", "あて名");
        Assert.Equal(1, way.Game.Core.ChkUseMapWorp(way.App));
        Assert.Equal(6, Bench.Journey.Party.Count());
        Assert.NotEqual(0, way.App.scr_hensu[Hensu.Mp + Companion]);
    }

    [Fact]
    public void The_guard_lets_nobody_past_his_table_but_back_to_it()
    {
        const int Leader = 0, BeforeStore = 24;
        using var way = new StoryWay();
        way.BeginAt("belly:before-store", 5, 40);
        way.Push(Key.Left);
        Assert.Equal(BeforeStore, way.CellOf(Leader).X);
        way.BeginAt("belly:from-depth", 5, 40); // an older saved game can lie behind him
        way.TalkTo("倉の前の古い灯", "行く");
    }

    /// <summary>Whoever comes by the list of places arrives inside, and has left it on the other shore.</summary>
    [Fact]
    public void The_airship_waits_for_who_walks_out()
    {
        const int Airship = 2;
        using var way = new StoryWay();
        way.BeginAt("belly", 5, 40);
        way.GoTo("world");
        Assert.Equal((266, 32), way.CellOf(Airship));
    }
}
