namespace Valtena.Game.Tests;

/// <summary>The town whose gates are as wide as one person, so that somebody has to step aside.</summary>
public class KengulTests
{
    [Fact]
    public void Who_wins_the_gates_gets_to_the_sand_and_out_again()
    {
        using var way = new StoryWay();
        way.BeginAt("kengul", 2, 80);
        Assert.Empty(way.OutOfReach());
        StoryRoad.Kengul(way);
        Assert.Empty(way.OutOfReach()); // whoever has gone home from his gate stands in nobody's way
        way.OpenBoxesNearby();
        way.TalkTo("ゆずるお父さん", "いえ、どうぞ", "じゃあ、お先に");
        way.GoTo("world");
    }

    [Fact]
    public void Who_loses_the_gates_gets_through_all_the_same()
    {
        using var way = new StoryWay();
        way.BeginAt("kengul", 2, 80);
        way.TalkTo("まばたきの子", "まばたきする");
        way.TalkTo("食堂の門番", "たおす", "こらえる", "もう少し", "まだ、こらえる");
        way.TalkTo("闘技場の受付");
        Assert.Equal(86, way.Act2);
    }

    [Theory]
    [InlineData(2, 84, "食堂のおかみさん", 134, 430, 3, 37, "わからない")]
    [InlineData(3, 55, "雨ぎらいの挑戦者", 133, 429, 2, 33)]
    public void Who_brings_what_people_wish_for_is_thanked_once(
        int act, int value, string person, int quest, int wish, int count, int thanks, params string[] answers)
    {
        using var way = new StoryWay();
        way.BeginAt("kengul:before-kitchen", act, value);
        way.TalkTo(person, "取ってくる");
        way.Game.Core.item_set(way.App, wish, count, 0);
        var had = way.Game.Core.item_get(way.App, thanks);
        way.TalkTo(person, answers);
        way.TalkTo(person);
        Assert.Equal((QuestState.Rewarded, 0, had + 3), (way.App.scr_flg[Flg.Quests + quest], way.Game.Core.item_get(way.App, wish), way.Game.Core.item_get(way.App, thanks)));
    }

    /// <summary>The cups are shown.</summary>
    static GameDriver AtArena()
    {
        var game = new GameDriver();
        game.GoTo(3, 13, 18);
        game.Core.BeginStoryAt(game.App, new StoryTime(3, 90));
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        game.GoTo("kengul:receptionist");
        game.Step(60);
        ReadUntil(game, static () => MenuHands.IsAwake(RoREZ.Config.EPrefab.Game01_Arena));
        return game;
    }

    static void ReadUntil(GameDriver game, Func<bool> isSo) => game.StepUntil(() =>
    {
        game.Press(Engine.Key.Enter);
        game.Step(40);
        return isSo();
    });

    [Fact]
    public void Whoever_comes_out_of_the_arena_hears_the_town_again()
    {
        using var game = AtArena();
        game.Core.battleScreens = new PlainBattleScreens(); // the party fights by itself
        var music = game.Core.shared_data.bgm_no;
        new MenuHands(game, Hand.Keys).Do("decide decide left decide");
        ReadUntil(game, () => game.App.gamPha == Pha.Battle);
        game.StepUntil(() => game.App.gamPha == Pha.Field, 60_000);
        game.Step(120);
        Assert.Equal(music, game.Core.shared_data.bgm_no);
    }

    [Fact]
    public void The_cups_are_seen_until_the_hall_is_there_again()
    {
        using var game = AtArena();
        var isEmpty = false;
        game.Runtime.AfterCameras += _ => isEmpty |= game.App.menuBackDrawFlg && !RoREZ.Bridge.Instance.IsRunning;
        game.Hold(Engine.Key.X);
        game.StepUntil(() => !game.App.menuBackDrawFlg, 20);
        Assert.False(isEmpty); // there was more than the backdrop in each picture
    }

    [Theory]
    [InlineData("パー")]
    [InlineData("グー", "チョキ", "パー")]
    public void Who_opens_his_hand_wins_against_a_fist(params string[] hands)
    {
        const int Hands = 160;
        using var way = new StoryWay();
        way.BeginAt("kengul:fist-watcher", 6, 60);
        way.App.scr_flg[Flg.Quests + Hands] = QuestState.UnderWay;
        way.TalkTo("負けたい人", hands);
        Assert.Equal(QuestState.Rewarded, way.App.scr_flg[Flg.Quests + Hands]);
    }
}
