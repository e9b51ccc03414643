namespace Valtena.Game.Tests;

/// <summary>Whom ranges reach, and who takes the place of a fallen target.</summary>
public class TargetListsTests
{
    const int E0 = BattleStage.Enemy;

    /// <summary>
    /// Members 0 to 2 stand on areas 0, 1 and 3, and 0 acts. Enemy 9 fills 9 and 10, 10 stands on 11, 11 on 13, and 12, who has fallen, on 14.
    /// </summary>
    [Theory]
    [InlineData(13, 0, new[] { 11 })] // one
    [InlineData(14, 0, new int[0])]
    [InlineData(10, 3, new[] { 9, 10 })] // the row to the right, the wide one once
    [InlineData(10, 14, new[] { 9, 10, 11 })] // a cross
    [InlineData(0, 14, new[] { 0, 1, 2 })] // as much of it as lies on the field
    [InlineData(0, 18, new[] { 1, 2 })] // neighbours
    [InlineData(13, 18, new[] { 9 })]
    [InlineData(9, 24, new[] { 9, 10, 11 })] // a side
    [InlineData(9, 26, new[] { 0, 1, 9, 10 })] // both front rows
    [InlineData(-1, 3, new int[0])] // where somebody has stood who fell
    [InlineData(-1, 24, new int[0])]
    public void A_range_reaches_those_who_live_in_its_cells(int area, int range, int[] reached)
    {
        using var stage = Begin();
        stage.Core.BtlTargetSetRange(stage.App, area, range, 0);
        Assert.Equal(reached, Targets(stage));
        stage.Core.BtlTargetReset(stage.App);
        Assert.Empty(Targets(stage));
    }

    [Fact]
    public void A_fallen_target_is_replaced_by_its_own_side()
    {
        using var stage = Begin();
        var (core, app) = (stage.Core, stage.App);
        app.btl_chr_hp[0] = 0;
        Assert.Equal([1, 2, 9], [core.BtlChangeDeathTarget(app, 0, 0), core.BtlChangeDeathTarget(app, 2, 0), core.BtlChangeDeathTarget(app, 12, 0)]);
        for (var i = 0; i < 20; i++)
            Assert.InRange(core.BtlChangeDeathTarget(app, 12, 1), 9, 11);
        app.btl_chr_hp.AsSpan(E0).Clear();
        Assert.Equal([12, 9], [core.BtlChangeDeathTarget(app, 12, 0), core.BtlChangeDeathTarget(app, 12, 1)]);
    }

    /// <summary>Then it can show other effects.</summary>
    [Fact]
    public void With_some_gear_an_item_for_one_reaches_everybody()
    {
        const int Capsule = 0, ForAll = 15;
        using var fight = new Fight(6);
        Assert.Equal((SkillRange.One, false), Reached(Capsule));
        fight.Wear(0, GearEffect.ItemsForAll, 1);
        Assert.Equal((SkillRange.Side, true), Reached(Capsule));
        Assert.Equal((SkillRange.Side, false), Reached(ForAll));

        (int, bool) Reached(int item) => (fight.Core.BtlGetItemTarget(fight.App, 0, item), fight.Core.IsItemHaniChg(fight.App, item, 0));
    }

    static IEnumerable<int> Targets(BattleStage stage) => stage.App.btl_tag_set_tbl.Take(stage.App.tag_set_idx_max).Select(static target => (int)target);

    static BattleStage Begin()
    {
        const int Wide = 1;
        var stage = new BattleStage(3);
        stage.Begin([new(Area: 0), new(Area: 1), new(Area: 3)], [new(Area: 0), new(Area: 2), new(Area: 4), new(Area: 5)]);
        var app = stage.App;
        app.btl_chr_size.AsSpan(E0, 4).Fill(-1);
        (app.btl_chr_size[E0], app.area_emy_idx_tbl[1]) = (Wide, E0);
        app.btl_chr_hp[E0 + 3] = 0;
        (app.battle_flg, app.btl_com_dat) = (true, BtlCommand.Magic);
        stage.Core.ActQueDataInit(app);
        app.btl_act_que_tbl[0] = 0;
        stage.Core.BtlTargetReset(app);
        return stage;
    }
}
