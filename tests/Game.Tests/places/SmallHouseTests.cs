using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The small house, to which the story comes back: what happened there once, its evenings, and its last morning.</summary>
public class SmallHouseTests
{
    [Fact]
    public void Whoever_saves_within_a_memory_goes_on_there_and_has_his_party_back_behind_it()
    {
        using var way = new StoryWay();
        way.BeginAt("gate-room", 4, 5);
        way.App.scr_hensu[Hensu.Leader] = Hensu.Members - 1;
        way.Before = way.SaveAndLoad;
        StoryRoad.Memories(way);
        Assert.Equal((10, 6), (way.App.scr_hensu[Hensu.Story + 3], Bench.Journey.Party.Count()));
        Assert.Equal(1, way.App.scr_flg[Flg.FairyMayLeave]);
        way.GoTo("starnet");
    }

    [Fact]
    public void Four_marks_of_one_day_tell_who_grew_up_here()
    {
        using var way = new StoryWay();
        way.BeginAt("small-house", 4, 110);
        way.Before = () =>
        {
            way.SaveAndLoad();
            if (way.App.scr_flg[Flg.FairyMayLeave] != 0)
                return;
            way.Push(Key.Down); // to the front door, while all others wait at the table
            Assert.Equal((-1, 8), (way.Game.Core.ChkUseMapWorp(way.App), way.CellOf(0).Y));
        };
        StoryRoad.GrownDoll(way);
        Assert.Equal((new(4, 120), 1), (gameSystem.StoryNow(way.App), way.App.scr_flg[Flg.FairyMayLeave]));
        Assert.Empty(way.OutOfReach());
    }

    /// <summary>Two ways lead home from カッツェ, and one through a free day.</summary>
    [Theory]
    [InlineData(4, 140, "切り株", "", 4, 150)]
    [InlineData(4, 160, "最後の夜の玄関", "", 5, 5)]
    [InlineData(5, 5, "切り株", "夕方まで", 5, 20)]
    [InlineData(5, 5, "青いベッド", "寝る", 5, 20)]
    public void An_evening_at_home_leads_on(int act, int value, string to, string answer, int nextAct, int next)
    {
        using var way = new StoryWay();
        way.BeginAt("small-house", act, value);
        way.TalkTo(to, answer.Length > 0 ? [answer] : []);
        Assert.Equal((new(nextAct, next), 1), (gameSystem.StoryNow(way.App), way.App.scr_flg[Flg.FairyMayLeave]));
    }

    [Fact]
    public void A_coat_and_a_flag_have_waited_long_enough()
    {
        using var way = new StoryWay();
        way.BeginAt("hirsch", 5, 5);
        way.TalkTo("丘の管", "さがして");
        way.TravelTo("small-house");
        way.TalkTo("手帳");
        way.TalkTo("歩く軍旗", "いっしょに", "待つ");
        way.TravelTo("gate-room");
        way.TalkTo("コートの列");
        Assert.All([153, 157], quest => Assert.Equal(QuestState.Rewarded, way.App.scr_flg[Flg.Quests + quest]));
    }

    /// <summary>Whatever the player has chosen or left out in three acts, they come, and he can ask them all.</summary>
    [Fact]
    public void The_last_morning_comes_to_its_end_and_the_finished_game_is_kept()
    {
        using var way = new StoryWay();
        way.BeginAt("small-house", 5, 120);
        way.Before = way.SaveAndLoad;
        StoryRoad.LastMorning(way);
        Assert.Equal((StoryTime.End, "belly-below", 1), (gameSystem.StoryNow(way.App), way.Map, way.App.scr_flg[Flg.FairyMayLeave]));
        way.OpenMenu();
    }
}
