using quest_inf;

namespace Valtena.Game.Tests;

/// <summary>The story's first hour, from the title to the hole that nobody dug.</summary>
public class FirstHourTests
{
    [Fact]
    public void The_first_hour_can_be_played_with_keys()
    {
        using var way = new StoryWay();
        way.Game.BeginNewGame();
        way.ReadOn("カボチャのスープ");
        Assert.Equal(Music.Town, Slb.SndDrv.old_bgm_no); // a new game begins in silence
        way.TalkTo("玄関");
        way.GoTo("katze");
        way.TalkTo("隊長", "おばけ");
        Assert.Equal(25, way.Story);

        way.TalkTo("武具屋のカウンター", "買　う");
        way.Game.Step(60);
        way.Press("E Enter Down Enter Enter Right Enter Left Enter Enter"); // the second piece of armour
        way.LeaveMenus("店を出る");
        way.OpenMenu();
        way.Press("Right Enter Right Enter Right Down Enter Down Enter");
        way.LeaveMenus();
        Assert.Equal("革の上着", Worn());
        for (var night = 0; night < 2; night++)
        {
            way.App.scr_hensu[Hensu.Mp] = way.App.scr_hensu[Hensu.DollBattery] = 0;
            way.TalkTo("宿のカウンター", "泊まる");
            Assert.Equal((way.Game.Core.GetCharaMaxMP(way.App, 0), 1000), (way.App.scr_hensu[Hensu.Mp], way.App.scr_hensu[Hensu.DollBattery]));
        }
        way.SaveAndLoad();
        Assert.Equal(("katze", "革の上着"), (way.Map, Worn()));

        way.GoTo("small-house");
        way.TalkTo("玄関");
        way.TalkTo("手帳");
        way.GoTo("zomer-mine");
        way.TalkTo("鉱夫頭");
        way.Open("70");
        way.TalkTo("大きな穴");
        Assert.Equal(50, way.Story);
        Assert.InRange(way.App.scr_hensu[Hensu.Battles], 1, 30); // enemies live in the mine

        string Worn() => way.Game.Core.GetItemName(way.App, way.App.scr_hensu[Hensu.Armour]);
    }

    [Fact]
    public void The_cats_errand_is_taken_done_and_rewarded()
    {
        const int Errand = 130, Capsule = 0;
        using var way = new StoryWay();
        way.Game.BeginNewGame();
        way.ReadOn();
        way.ContinueAt("katze", 1, 35);
        var capsules = way.Game.Core.item_get(way.App, Capsule);
        way.TalkTo("おばあさん", "ねこと");
        way.TalkTo("魚屋");
        way.TalkTo("ミケ");
        way.TalkTo("おばあさん", "山を見てくる");
        Assert.Equal((QesutTab.LIST_STATUS_END, capsules + 2), (way.App.scr_flg[Flg.Quests + Errand], way.Game.Core.item_get(way.App, Capsule)));
        way.TalkTo("おばあさん");
        Assert.Equal(capsules + 2, way.Game.Core.item_get(way.App, Capsule));
    }
}
