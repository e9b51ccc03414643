using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The whole story can be walked: each place opens in its own time, and one gets out again.</summary>
public class PlacesInTimeTests
{
    [Fact]
    public void Every_place_opens_in_its_own_time_and_lets_one_out_again()
    {
        using var way = new StoryWay();
        var wrong = new List<string>();
        way.Game.GoTo("world:katze");
        Assert.Contains(("world", "to-seehund", "seehund", 1, 75), StoryWay.Gates);
        foreach (var (from, gate, place, act, value) in StoryWay.Gates)
        {
            way.SetStory(act, value - 1);
            if (way.Try(from, gate) != from)
                wrong.Add($"{from}:{gate} leads to {way.Map} before {act}/{value}");
            way.SetStory(act, value);
            if (place == "plateau") // one asks, and searches the wood below it first
            {
                way.TalkTo("綱の番");
                way.StepOn("wood-edge");
            }
            if (way.Try(from, gate) != place && way.Try(from, gate) != place) // a scene before the gate may hold him up once
                wrong.Add($"{from}:{gate} leads nowhere at {act}/{value}");
            else if (StoryWay.HasWay(place, from) && way.Push(Key.Down) != from && (way.Try(from, gate) != place || way.Push(Key.Down) != from)) // so may one behind it
                wrong.Add($"no way leads from {place} back through {from}:{gate}");
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Fact]
    public void Everybody_and_everything_is_within_reach_and_answers_whenever_a_place_changes()
    {
        using var way = new StoryWay();
        way.Game.GoTo("world:katze");
        var missing = new List<string>();
        foreach (var map in StoryWay.Maps)
            foreach (var (act, value) in StoryWay.Changes(map))
            {
                way.ContinueAt(map, act, value);
                if (way.Map == map) // else what happens there leads on
                    missing.AddRange(way.OutOfReach().Concat(way.Silent()).Select(one => $"{map} at {act}/{value}: {one}"));
            }
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    [Fact]
    public void Who_saves_in_a_place_of_the_finished_game_is_there_again()
    {
        using var way = new StoryWay();
        way.Game.GoTo("world:katze");
        var lost = new List<string>();
        foreach (var map in StoryWay.Maps)
        {
            way.ContinueAt(map, 6, 60);
            var (here, cell) = (way.Map, way.CellOf(way.App.plyIdx));
            way.SaveAndLoad();
            if ((way.Map, way.CellOf(way.App.plyIdx)) != (here, cell))
                lost.Add($"{map}: saved in {here} at {cell}, back in {way.Map} at {way.CellOf(way.App.plyIdx)}");
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// <summary>They know what has just happened, and let go of what is over.</summary>
    [Theory]
    [InlineData("seehund", "町長", 2, 155, "もとに戻した")] // the eye's light comes no more
    [InlineData("seehund", "町長", 3, 200, "まだ、見とる")] // the choir is gone, and the head looks down
    [InlineData("seehund", "港の男の子", 3, 200, "おたから")] // the captain is back
    [InlineData("seehund", "町長", 4, 75, "小声")] // before that nobody comes down from the stars
    [InlineData("hirsch", "掲示板の係", 4, 75, "そろうと")]
    [InlineData("small-house", "お掃除ロボット", 4, 75, "ぬき足")]
    [InlineData("autumn-mine:inside-west", "新しい板の山", 5, 20, "読めるように")] // ホノ-ホノ has written back
    [InlineData("plateau", "帽子の木", 4, 5, "取りに来ない")] // those whose they are still want nothing
    [InlineData("world:throat", "塔の立て札", 3, 150, "明日")]
    [InlineData("throat", "合唱団のはり紙", 3, 62, "あと三日")]
    [InlineData("gate-room", "門の部屋の時計", 4, 75, "三時")] // he knows where he has seen it
    [InlineData("belly", "穴のあいた立て札", 6, 60, "ゼーフント")] // all letters have flown home
    [InlineData("belly-below", "畑の立て札", 6, 60, "ヒルシュ")]
    [InlineData("seehund", "工場長", 3, 200, "いちばん買うのも")] // what was news in the first acts is told no more
    [InlineData("seehund", "魚を知らない子", 6, 60, "ふたが、ない")]
    [InlineData("seehund", "灰色の部屋の食卓", 6, 60, "フォーク")] // they are back
    [InlineData("katze", "プラチナ軍兵士", 3, 85, "出世")]
    [InlineData("katze", "たるの上のねこ", 3, 200, "インク")] // the choir's notice is gone
    [InlineData("hirsch", "怪物の掲示板", 6, 60, "六人")]
    [InlineData("hirsch", "吟遊詩人", 3, 200, "ごいっしょに")]
    [InlineData("hirsch", "お父さん", 6, 60, "返事が来る")]
    [InlineData("hirsch", "娘とないしょ話", 6, 60, "夫婦")]
    [InlineData("kengul:waiting", "待つ人", 6, 60, "席の取りあい")]
    [InlineData("kengul:inn-guest-2", "宿のおばあさん", 6, 60, "早起き")]
    [InlineData("starnet", "校庭の子", 6, 60, "次の遠足")]
    public void People_speak_of_what_has_just_happened(string map, string person, int act, int value, string words)
    {
        using var way = new StoryWay();
        way.BeginAt(map, act, value);
        way.TalkTo(person);
        Assert.Contains(words, way.LastPage);
    }

    /// <summary>A hundred who were grey wait up there for a ship. Until it has brought them nobody meets one in the towns below.</summary>
    [Theory]
    [InlineData(75, true)]
    [InlineData(76, false)]
    public void Who_was_grey_is_either_among_the_stars_or_down_in_the_towns(int value, bool isUp)
    {
        using var way = new StoryWay();
        way.BeginAt("starnet", 4, value);
        Assert.Equal(isUp, way.IsThere("起きた百人"));
        foreach (var (map, person) in new[] { ("katze", "農夫"), ("katze", "おかみさん"), ("seehund", "缶詰屋"), ("seehund", "工場長"), ("delphin", "散歩の人") })
        {
            way.ContinueAt(map, 4, value);
            way.TalkTo(person);
            Assert.Equal((person, !isUp), (person, way.LastPage.Contains("灰色だった") || way.LastPage.Contains("もと灰色") || way.LastPage.Contains("何でもします")));
        }
    }

    /// <summary>Menu, quest book and saved games don't ask for what is done, nor yet for what comes later.</summary>
    [Theory]
    [InlineData(2, 40, "光の門")] // the voice is silent
    [InlineData(5, 120, "おはよう")] // it is night, and nobody has come to the meadow
    [InlineData(5, 130, "好きなもの")]
    public void The_goal_is_what_is_left_to_do(int act, int value, string words)
    {
        using var way = new StoryWay();
        way.Game.GoTo("world:katze");
        way.SetStory(act, value);
        Assert.Contains(words, way.Game.Core.GoalNow(way.App).Purpose);
    }

    /// <summary>What lies behind can't be reached without it.</summary>
    [Theory]
    [InlineData("autumn-mine", 3, 100, "plate-1", "studio-1")]
    [InlineData("eye:before-hall", 2, 140, "hall-edge", "hall-1")]
    [InlineData("mouth", 2, 30, "beds", "by-bed-1")]
    [InlineData("ruins:defence", 2, 20, "from-court way-out", "outside")] // until then nobody can travel, and so with the next
    [InlineData("throat:lift-sign", 3, 50, "gate-in", "inside")]
    [InlineData("hidden-village", 4, 122, "deck-foot", "elder-1")] // who has travelled away comes back from below
    public void Nobody_walks_round_what_the_story_needs(string from, int act, int value, string needed, string behind)
    {
        using var way = new StoryWay();
        way.BeginAt(from, act, value);
        way.Avoid(needed.Split(' '));
        Assert.Contains("No way leads to " + behind, Assert.ThrowsAny<Xunit.Sdk.XunitException>(() => way.StepOn(behind)).Message);
    }

    /// <summary>Until it rises there is only the sea.</summary>
    [Fact]
    public void The_last_island_rises_from_the_sea_and_the_airship_can_land_on_it()
    {
        const int Free = 0;
        using var way = new StoryWay();
        way.Game.GoTo("world:katze");
        var shore = way.Game.Before("world:belly");
        foreach (var (act, isThere) in new[] { (4, false), (5, true) })
        {
            way.SetStory(act, 5);
            way.App.scr_hensu[Hensu.LateIsland] = 0; // their last evening at home raises it
            way.Game.GoTo("small-house:doormat");
            way.ReadOn();
            way.Game.GoTo("world:katze");
            Assert.Equal(isThere, way.Game.Core.spc_land_hit_chk(way.App, 0, shore.X, shore.Y) == Free);
        }
        way.Game.GoTo(shore.Map, shore.X, shore.Y + 1);
        way.ReadOn();
        way.App.scr_flg[Flg.Vehicle] = Vehicle.Airship;
        Assert.True(way.Game.Core.airship_oriru_chk(way.App, 0));
    }

    /// <summary>The gate of light throws the party to the other end of the land, and until it opens from there, too, nobody travels home.</summary>
    [Fact]
    public void From_the_gate_of_light_no_way_leads_home_until_it_opens()
    {
        const int Katze = 0;
        using var way = new StoryWay();
        way.Game.GoTo("mouth:before-gate");
        way.SetStory(2, 45);
        Assert.Equal(("gate-room", -1), (way.Try("mouth", "gate"), way.Game.Core.ChkUseMapWorp(way.App)));
        way.GoTo("hirsch");
        Assert.Equal(-1, way.Game.Core.ChkUseMapWorp(way.App));

        way.SetStory(2, 65);
        way.GoTo("gate-room");
        Assert.Equal(1, way.Game.Core.ChkUseMapWorp(way.App));
        Assert.False(way.Game.Core.IsWarpLock(way.App, Katze));
        way.GoTo("mouth");
    }

    [Fact]
    public void Who_comes_only_after_the_story_is_still_taught_and_given_what_nobody_else_has()
    {
        const int Seats = 3, Wings = 6, BookOfChips = 474;
        using var way = new StoryWay();
        way.BeginAt("hase:clerk", 6, 60);
        way.TalkTo("書記");
        way.ContinueAt("starnet", 6, 60);
        way.TalkTo("三十年の技師");
        way.TalkTo("学校の先生");
        Assert.Equal((true, true, 1), (way.Game.Core.IsJinkeiMaster(way.App, Seats), way.Game.Core.IsJinkeiMaster(way.App, Wings), way.Game.Core.item_get(way.App, BookOfChips)));
    }

    /// <summary>Two roads lead into the first town, and it sits on one of them.</summary>
    [Fact]
    public void The_only_mushroom_of_its_kind_waits_for_whoever_came_by_the_other_road()
    {
        const int Mushroom = 310;
        using var way = new StoryWay();
        way.BeginAt("world:katze", 6, 60);
        way.TalkTo("待つきのこ", "相手をする");
        Assert.Equal((true, false), (way.Game.Core.IsEmyZukanTouroku(way.App, Mushroom), way.IsThere("待つきのこ")));
    }
}
