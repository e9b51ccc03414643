using MENUSTR;
using RoREZ;
using RoREZ.Info;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>What screens are told of places, lessons, dishes and pictures.</summary>
public sealed class InfoWorldTests : IDisposable
{
    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("町 ゼーフントの町", 1)]
    [InlineData("ダンジョン ゾマー鉱山 東口 ゾマー鉱山 西口", 10, 31, 23)] // 23 is a part of 22
    [InlineData("町 カッツェの町 ダンジョン オーアベース", 0, 11)]
    public void Only_what_is_open_can_be_warped_to(string expected, params int[] open)
    {
        Vars.AsSpan(Hensu.MapPoints, Hensu.MapPointsLength).Clear();
        foreach (var place in open)
            gameSystem.sint_bit_set(App, Vars, Hensu.MapPoints, Hensu.MapPointsLength, place + 1, 1);
        Vars[Hensu.LastMapName] = 12;
        var map = new Map(0);
        Assert.Equal(expected, string.Join(' ', map.WorldPlaceList.Select(place => place.Name)));
        Assert.Equal(Enumerable.Range(0, map.WorldPlaceMax), map.WorldPlaceList.Select(place => place.Index));
        Assert.Equal(open.Contains(11) ? [11] : [], map.WorldPlaceList.Where(place => place.laston).Select(place => place.MapId));
    }

    [Fact]
    public void Conditions_look_at_variables_flags_and_items()
    {
        (Vars[5], App.scr_flg[5]) = (3, 1);
        Core.item_set(App, 5, 3, 0);
        foreach (var (kind, passes, fails) in new[] { (512, 3, 4), (1024, 3, 2), (2048, 3, 2), (16384, 3, 4) })
            Assert.Equal((true, false), (Core.IsEnableCommand(App, kind, 5, passes), Core.IsEnableCommand(App, kind, 5, fails)));
        Assert.Equal((false, true, true), (Core.IsEnableCommand(App, 4096, 5, 0), Core.IsEnableCommand(App, 8192, 5, 0), Core.IsEnableCommandData(App, null)));
    }

    [Fact]
    public void Ships_are_on_the_map_while_nobody_is_aboard()
    {
        (Vars[Hensu.Map], App.scr_flg[Flg.ShipParked], Vars[Hensu.ShipX], Vars[Hensu.WorldX]) = (0, 1, 90, 119);
        var map = new Map(0);
        Assert.Equal((1.5f, -1f, 1f), (map.ship_posx, map.air_ship_posx, map.get_ply_posx(0, 0)));
        App.scr_flg[Flg.Vehicle] = Vehicle.Ship;
        Assert.Equal(-1, map.ship_posx);
    }

    [Fact]
    public void The_story_can_lead_to_three_places()
    {
        var map = new Map(0);
        (Vars[Hensu.NextDestination], Vars[Hensu.NextDestination2], Vars[Hensu.NextDestination3]) = (10, 0, 1);
        Assert.Equal(
            (Core.GetIdxWorldPointData(App, 10, 0), -1, Core.GetIdxWorldPointData(App, 1, 0)),
            (map.GetIdxWorldPointDataObj(0), map.GetIdxWorldPointDataObj2(0), map.GetIdxWorldPointDataObj3(0)));
        Assert.True(map.GetIdxWorldPointDataObj3(0) >= 0);
    }

    /// <summary>A place that no script has named is that of the quest under way.</summary>
    [Fact]
    public void The_map_marks_where_the_quest_leads()
    {
        const int Octopus = 5, Harbour = 1;
        Vars[Hensu.NextDestination] = -1;
        App.scr_flg[Flg.Quests + Octopus] = QuestState.UnderWay;
        Assert.Equal((Harbour, Core.GetIdxWorldPointData(App, Harbour, 0)), (new Map(0).get_next_dest, new Map(0).GetIdxWorldPointDataObj(0)));
    }

    [Fact]
    public void Every_lesson_has_its_picture_and_comes_once()
    {
        (App.battle_flg, App.emy_heni_flg, App.tap_key_select, App.sys_save[SysByte.TargetMode], Vars[Hensu.BattlesWon]) = (true, true, true, 0, 6);
        (App.btl_ply_max, App.btl_chr_max, App.btl_chr_hp[1], App.skill_fore_use_flg[0]) = (1, 2, 1, 1); // an enemy that has announced a blow
        (Vars[Hensu.Features], Vars[Hensu.DollBattery]) = (1, 0);
        var lessons = MSTR.MenuChart.Select(page => page.Lesson).Distinct().ToArray();
        foreach (var lesson in lessons)
        {
            Assert.True(Chart.IsChartDraw(lesson, 0), $"lesson {lesson}");
            var page = 0;
            for (; !Chart.IsChartTextLineEnd(lesson, page); page++)
            {
                Assert.Equal(3, Chart.GetChartText(lesson, page).Length);
                var (picture, number) = Chart.GetChartImage(lesson, page);
                Assert.True(picture?.Cut.Width > 500, $"picture {number}");
                Assert.Same(picture, Chart.GetChartImage(lesson, page).Picture);
            }
            Assert.Equal(MSTR.MenuChart.Count(one => one.Lesson == lesson), page);
            Chart.SetChartEnd(lesson);
            Assert.False(Chart.IsChartDraw(lesson, 0), $"lesson {lesson}");
        }
        Vars[Hensu.Charts] = Vars[Hensu.Charts + 1] = 0;
        (App.battle_flg, App.emy_heni_flg, App.tap_key_select, Vars[Hensu.WarpLock]) = (false, false, false, 1);
        int[] notNow =
        [
            Chart.CHART_MAP_WARP, Chart.CHART_AUTO_BTL, Chart.CHART_BREAK, Chart.CHART_BTMG, Chart.CHART_KOUCHOKU,
            Chart.CHART_HENI, Chart.CHART_KANI_SELECT, Chart.HEAVY_BLOW,
        ];
        Assert.Equal(notNow, lessons.Where(lesson => !Chart.IsChartDraw(lesson, -1)));
    }

    [Fact]
    public void Pictures_are_cut_where_their_patterns_lie()
    {
        (Sprite? Picture, short[] Patterns, int Number)[] cuts =
        [
            (Bridge.Sprite.GetSys00(59), Core.nsys00_ptn, 59),
            (Bridge.Sprite.GetStatusTabChrSprite(5), Core.sys04_ptn, 842 - 673),
            (Bridge.Sprite.GetMenuGatyaRaritySprite(1), Core.sys05_ptn, 1024 - 999),
        ];
        foreach (var (picture, patterns, number) in cuts)
            Assert.Equal(new Rect(patterns[4 * number], patterns[4 * number + 1], patterns[4 * number + 2], patterns[4 * number + 3]), picture!.Cut);
        Assert.All([Bridge.Sprite.GetMenuQuestTabIcon(2), Bridge.Sprite.GetMenuGatyaRaritySprite(5), Bridge.Sprite.GetMenuItemUseTabIcon(-1)], Assert.Null);
        Assert.Equal((6, 12, 48), (Bridge.Sprite.GetCharaWalkSprite(false).Count, Bridge.Sprite.GetCharaWalkSprite(true).Count, Bridge.Sprite.GetCharaWalkSpriteTairetu(true).Count));
        Assert.Empty(Bridge.Sprite.GetTitleMenuSprite(6));
        Assert.Equal(0, Allocated.Least(static () => Bridge.Sprite.GetSys00(59)));
    }

    [Fact]
    public void A_dish_and_its_better_ones_are_told_in_order()
    {
        var item = new Item();
        Assert.Equal(("", -1), (item.GetCookingDialogData(3, true).DialogText, item.GetCookingDialogData(3, true).DefaultItemID));
        App.CookingItemList.AddRange([new(5, 3, true), new(3, 1, false)]);
        var told = item.GetCookingDialogData(3, true);
        Assert.Equal($"料理成功\n「{item.GetName(3)}」を作りました！\n「{item.GetName(5)}」を3個作りました！", told.DialogText);
        Assert.Equal((3, -1, 5, $"\n「{item.GetName(3)}」のレシピが解放されました！", ""), (told.DefaultItemID, told.HighItemID, told.HigherItemID, told.DialogText2, told.DialogText3));
    }
}
