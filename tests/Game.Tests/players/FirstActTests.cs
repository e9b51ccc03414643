using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>
/// The whole first act, from the title to the morning after the gate, played with nothing but keys: in talks, shops, menus and fights.
/// It shows that the story leads on and that nothing is out of reach at any of its points, with all that has happened until then.
/// Only levels are given to him. With VALTENA_ALL_FIGHTS=1 he earns them, which takes minutes and shows whether the act's fights and
/// purse are enough: ./test --filter FirstAct --logger "console;verbosity=detailed" tells for each quest how long it took, with which
/// strength and purse it ended, how many fights he had to look for, and how many were lost; one of them he loses on purpose.
/// </summary>
public class FirstActTests(ITestOutputHelper output)
{
    readonly List<string> outOfReach = [];

    [Fact]
    public void The_first_act_can_be_played_to_its_end()
    {
        using var way = new StoryWay(fightsWithKeys: true) { EarnsLevels = StoryWay.HasTime };
        Play(way);
    }

    /// <summary>Before each step of the story he saves, ends the program and loads; or he walks out or travels away, and comes back.</summary>
    [LongTheory]
    [InlineData("saves")]
    [InlineData("walks out")]
    [InlineData("travels")]
    public void The_first_act_bears_a_player_who_breaks_off_before_each_step(string what)
    {
        using var way = new StoryWay();
        way.Before = () =>
        {
            const int AtTheFrontDoor = 75; // to walk out is the step itself, and nobody comes back
            if (what == "saves")
                way.SaveAndLoad();
            else if (way.Act2 != AtTheFrontDoor && (what == "travels" ? way.TravelFarAndBack() : way.GoOutAndBack()))
                journeys++;
        };
        Play(way);
        Assert.True(what == "saves" || journeys > 30);
    }

    int journeys;

    internal void Play(StoryWay way)
    {
        way.Game.BeginNewGame();
        way.ReadOn("カボチャのスープ");
        way.GoTo("katze");
        way.TalkTo("隊長", "おばけ");
        Shop(way);
        Tell(way, "ねこの町");
        way.GoTo("small-house");
        way.TalkTo("玄関");
        way.TalkTo("手帳");
        Tell(way, "小さな家");
        way.GoTo("zomer-mine");
        way.OpenBoxesNearby();
        way.TalkTo("鉱夫頭");
        way.TalkTo("大きな穴");
        way.TalkTo("鉱夫頭");
        Tell(way, "眠れない鉱夫たち");

        way.Avoid("noise-1", "noise-2");
        way.TalkTo("夜番の鉱夫", "メエ");
        way.OpenBoxesNearby();
        GrowStronger(way);
        way.GoTo("katze");
        way.TalkTo("隊長");
        Shop(way);
        way.GoTo("zomer-mine");
        way.Avoid("bore-way"); // it is still too hot
        way.TalkTo("赤いポイント");
        way.TalkTo("古いランプ", "ひと休み", "行く");
        way.TalkTo("二番の緑");
        way.TalkTo("一番の赤");
        way.TalkTo("三番の赤");
        way.LoseNextGreatFight();
        way.TalkTo("考える穴掘り機");
        Assert.Equal((50, 1), (way.Story, way.Defeats)); // who leaves a lost fight has not won it
        way.TalkTo("古いランプ", "ひと休み", "行く");
        way.TalkTo("考える穴掘り機"); // without the scene that led to it
        way.LeaveMenus(); // he looks at his first doll
        Assert.Equal(75, way.Story);
        Tell(way, "止まらない穴");

        way.Avoid();
        way.LeaveBy("outside-west");
        GrowStronger(way);
        way.GoTo("seehund");
        way.OpenBoxesNearby();
        way.TalkTo("学者");
        way.TalkTo("おかみさん");
        way.TalkTo("学者");
        Assert.Equal(90, way.Story);
        Tell(way, "港町の学者");
        way.SaveAndLoad();
        way.TalkTo("一つ目の石碑");
        way.TalkTo("二つ目の石碑");
        way.TalkTo("三つ目の石碑");
        Tell(way, "西の丘の石碑");
        way.GoTo("world");
        GrowStronger(way);
        way.GoTo("seehund");
        way.BuySupplies("道具屋のカウンター");
        way.TalkTo("町長", "見はろう");
        way.TalkTo("ガンテツ", "行くぞ");
        way.TalkTo("たき火", "焼いた魚");
        Assert.Equal(150, way.Story);
        Tell(way, "缶詰の主");
        way.BuySupplies("道具屋のカウンター");

        way.GoTo("ear");
        way.TalkTo("一の扉", "助かった", "おとりになった");
        way.StepOn("first-plate");
        way.TalkTo("二の扉のラッパ", "黒パン");
        way.TalkTo("アルトの声");
        way.OpenBoxesNearby();
        foreach (var plate in new[] { "plate-right", "plate-left", "plate-middle" })
            way.StepOn(plate);
        way.Avoid("grate-1", "grate-2", "grate-3");
        way.TalkTo("五の壁のラッパ", "見に行く", "腹がへった");
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.OpenBoxesNearby();
        GrowStronger(way);
        way.TalkTo("六の壁のラッパ", "レイナ", "エド");
        way.StepOn("core-edge");
        way.Avoid();
        Tell(way, "聞き耳を立てる基地");
        way.TalkTo("停止棒の台");
        way.TalkTo("炉心");
        way.TalkTo("クモガネ", "小さく");
        Assert.Equal(210, way.Story);
        Tell(way, "炉心の番人");

        way.GoTo("world");
        way.LeaveBy("to-mine-west");
        way.LeaveBy("outside");
        way.GoTo("katze");
        way.TalkTo("隊長");
        Shop(way);
        Tell(way, "名前を呼ぶ声");
        way.SaveAndLoad();

        way.GoTo("zomer-mine");
        way.LeaveBy("outside-west");
        way.GoTo("ruins");
        way.OpenBoxesNearby();
        way.StepOn("pit-edge");
        way.StepOn("around-pit");
        way.TalkTo("数える人", "いっしょに");
        Assert.InRange(way.App.scr_hensu[Hensu.Level + 3], way.App.scr_hensu[Hensu.Level] - 2, way.App.scr_hensu[Hensu.Level] + 2); // who joins late can fight beside the others
        Assert.Contains(Enumerable.Range(SkillNumbers.Passives, SkillNumbers.OwnSkills - SkillNumbers.Passives), skill => way.Game.Core.GetCharaSkillFlag(way.App, 3, skill));
        Tell(way, "元気な遭難者");
        way.OpenBoxesNearby();
        GrowStronger(way);
        way.StepOn("before-court");
        way.TalkTo("王の机", "聞く");
        Assert.Equal(-1, way.Game.Core.ChkUseMapWorp(way.App)); // only who walks out hears the horns
        way.StepOn("from-court");
        Assert.Equal((30, 1), (way.Act2, way.Game.Core.ChkUseMapWorp(way.App)));
        Tell(way, "からっぽの王");

        way.GoTo("mouth");
        way.TalkTo("ソファ", "すわる");
        way.StepOn("right-way");
        way.TalkTo("灰色の男");
        way.TalkTo("大きなラッパ");
        way.StepOn("back");
        way.TalkTo("灰色の男", "はい", "じゃあ", "行きたい");
        GrowStronger(way);
        way.StepOn("throat-edge");
        Assert.Equal(40, way.Act2);
        way.StepOn("gate");
        Assert.Equal(("gate-room", 45), (way.Map, way.Act2));
        Tell(way, "やさしい命令");
        way.GoTo("hirsch");
        way.OpenBoxesNearby();
        way.BuyGear("武具屋のカウンター");
        way.BuySupplies("道具屋のカウンター");
        foreach (var mouth in new[] { "奥さん", "パン屋", "狩人", "郵便屋", "農夫", "女の子", "うわさの大なべ" })
            way.TalkTo(mouth);
        way.StepOn("gate-crowd");
        way.StepOn("plaza");
        Assert.Equal(60, way.Act2);
        Tell(way, "知らない空の下");
        way.SaveAndLoad();

        way.GoTo("world");
        GrowStronger(way);
        way.GoTo("gate-room");
        way.TalkTo("手の形の台");
        way.TalkTo("受付");
        way.TalkTo("コートかけ");
        way.TalkTo("むこうのコートかけ");
        way.TalkTo("むこうのロッカー");
        way.TalkTo("受付のベル");
        way.TalkTo("番人の受付");
        way.TalkTo("ロッカー");
        way.TalkTo("手の形の台");
        Assert.Equal(("small-house", 65), (way.Map, way.Act2));
        way.TalkTo("夕方の玄関");
        way.TalkTo("青いベッド");
        way.StepOn("before-door");
        Assert.Equal(("gate-room", 80), (way.Map, way.Act2));
        Assert.All(Bench.Journey.Party, member => Assert.InRange(way.App.scr_hensu[Hensu.Column + member], 0, 2)); // else a saved game forgets where the fourth stands
        Tell(way, "ただいまの門");
        Assert.True(outOfReach.Count == 0, string.Join('\n', outOfReach));
    }

    static void Shop(StoryWay way)
    {
        way.BuyGear("武具屋のカウンター");
        way.BuySupplies("道具屋のカウンター");
    }

    static void GrowStronger(StoryWay way)
    {
        way.Roam();
        way.LearnMagic();
    }

    void Tell(StoryWay way, string quest)
    {
        outOfReach.AddRange(way.OutOfReach().Select(one => $"{way.Map} after {quest}: {one}"));
        output.WriteLine($"{quest}: {way.Tally}");
    }
}
