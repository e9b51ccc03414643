using System.Globalization;
using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>
/// The whole first act, from the title to the morning after the gate, played with keys; only levels and skills are given to him, see StoryWay.Grow. Tells for each quest how long it took, with which
/// strength and purse it ended and how many fights were lost: ./test --filter FirstAct --logger "console;verbosity=detailed"
/// </summary>
public class FirstActTests(ITestOutputHelper output)
{
    [Fact]
    public void The_first_act_can_be_played_to_its_end()
    {
        using var way = new StoryWay();
        way.Game.BeginNewGame();
        way.ReadOn("カボチャのスープ");
        way.GoTo("katze");
        way.TalkTo("隊長", "おばけ");
        way.BuyGear("武具屋のカウンター");
        way.BuySupplies("道具屋");
        Tell(way, "ねこの町");
        way.GoTo("small-house");
        way.TalkTo("玄関");
        way.TalkTo("手帳");
        Tell(way, "小さな家");
        way.GoTo("zomer-mine");
        way.TalkTo("鉱夫頭");
        way.TalkTo("大きな穴");
        way.TalkTo("鉱夫頭");
        Tell(way, "眠れない鉱夫たち");

        way.Avoid("noise-1", "noise-2");
        way.TalkTo("夜番の鉱夫", "メエ");
        way.Open("70");
        way.Open("72");
        way.Roam();
        way.GoTo("katze");
        way.TalkTo("隊長");
        way.BuyGear("武具屋のカウンター");
        way.BuySupplies("道具屋");
        way.GoTo("zomer-mine");
        way.Avoid();
        way.TalkTo("赤いポイント");
        way.TalkTo("古いランプ", "ひと休み");
        way.TalkTo("二番の緑");
        way.TalkTo("一番の赤");
        way.TalkTo("三番の赤");
        way.LeaveMenus(); // he looks at his first doll
        Assert.Equal(75, way.Story);
        Tell(way, "止まらない穴");

        way.LeaveBy("outside-west");
        way.GoTo("seehund");
        way.TalkTo("学者");
        way.TalkTo("おかみさん");
        way.TalkTo("学者");
        Assert.Equal(90, way.Story);
        Tell(way, "港町の学者");
        way.Grow();
        way.SaveAndLoad();
        way.TalkTo("一つ目の石碑");
        way.TalkTo("二つ目の石碑");
        way.TalkTo("三つ目の石碑");
        Tell(way, "西の丘の石碑");
        way.Grow();
        way.TalkTo("町長", "見はろう");
        way.TalkTo("ガンテツ", "行くぞ");
        way.TalkTo("たき火", "焼いた魚");
        Assert.Equal(150, way.Story);
        Tell(way, "缶詰の主");
        way.Grow();

        way.GoTo("ear");
        way.TalkTo("一の扉", "いつでも", "おとりになった");
        way.StepOn("first-plate");
        way.TalkTo("二の扉のラッパ", "黒パン");
        way.TalkTo("アルトの声");
        foreach (var plate in new[] { "plate-right", "plate-left", "plate-middle" })
            way.StepOn(plate);
        way.Avoid("grate-1", "grate-2", "grate-3");
        way.TalkTo("五の壁のラッパ", "見に行く", "腹がへった");
        way.TalkTo("古い灯");
        way.TalkTo("六の壁のラッパ", "レイナ", "エド");
        way.StepOn("core-edge");
        way.Avoid();
        Tell(way, "聞き耳を立てる基地");
        way.Grow();
        way.TalkTo("停止棒の台");
        way.TalkTo("炉心");
        way.TalkTo("クモガネ", "小さく");
        Assert.Equal(210, way.Story);
        Tell(way, "炉心の番人");
        way.Grow();

        way.GoTo("world");
        way.LeaveBy("to-mine-west");
        way.LeaveBy("outside");
        way.GoTo("katze");
        way.TalkTo("隊長");
        Tell(way, "名前を呼ぶ声");
        way.Grow();
        way.SaveAndLoad();

        way.GoTo("zomer-mine");
        way.LeaveBy("outside-west");
        way.GoTo("ruins");
        way.StepOn("pit-edge");
        way.TalkTo("数える人", "いっしょに");
        Assert.InRange(way.App.scr_hensu[Hensu.Level + 3], way.App.scr_hensu[Hensu.Level] - 2, way.App.scr_hensu[Hensu.Level] + 2); // who joins late can fight beside the others
        Tell(way, "元気な遭難者");
        way.Grow();
        way.StepOn("before-court");
        way.TalkTo("王の机", "聞く");
        way.StepOn("from-court");
        Assert.Equal(30, way.Act2);
        Tell(way, "からっぽの王");
        way.Grow();

        way.GoTo("mouth");
        way.TalkTo("ソファ", "すわる");
        way.StepOn("right-way");
        way.TalkTo("灰色の男");
        way.TalkTo("大きなラッパ");
        way.StepOn("back");
        way.TalkTo("灰色の男", "はい", "じゃあ", "行きたい");
        way.StepOn("throat-edge");
        Assert.Equal(40, way.Act2);
        way.StepOn("gate");
        Assert.Equal(("gate-room", 45), (way.Map, way.Act2));
        Tell(way, "やさしい命令");
        way.Grow();
        way.GoTo("hirsch");
        foreach (var mouth in new[] { "奥さん", "パン屋", "狩人", "郵便屋", "農夫", "女の子", "うわさの大なべ", "狩人", "郵便屋", "農夫" })
            way.TalkTo(mouth);
        way.StepOn("plaza");
        Assert.Equal(60, way.Act2);
        Tell(way, "知らない空の下");
        way.Grow();
        way.SaveAndLoad();

        way.GoTo("gate-room");
        way.TalkTo("手の形の台");
        way.TalkTo("受付");
        way.TalkTo("コートかけ");
        way.TalkTo("むこうのコートかけ");
        way.TalkTo("むこうのロッカー");
        way.TalkTo("受付のベル");
        way.TalkTo("コートかけ");
        way.TalkTo("番人の受付");
        way.TalkTo("ロッカー");
        way.TalkTo("手の形の台");
        Assert.Equal(("small-house", 65), (way.Map, way.Act2));
        way.TalkTo("夕方の玄関");
        way.TalkTo("青いベッド");
        way.StepOn("doormat");
        Assert.Equal(80, way.Act2);
        Assert.All(Bench.Journey.Party, member => Assert.InRange(way.App.scr_hensu[Hensu.Column + member], 0, 2)); // else a saved game forgets where the fourth stands
        Tell(way, "ただいまの門");
    }

    void Tell(StoryWay way, string quest)
    {
        var party = Bench.Journey.Party;
        output.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{quest}: {way.Minutes:0} min, level {party.Average(member => way.App.scr_hensu[Hensu.Level + member] + 1):0.0}, {Bench.Journey.Gold} gold, {way.App.scr_hensu[Hensu.Battles]} fights, {way.Defeats} lost"));
    }
}
