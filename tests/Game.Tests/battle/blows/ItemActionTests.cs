using GDATA;

namespace Valtena.Game.Tests;

/// <summary>Items in battle, drains, and skills that strike several times.</summary>
public class ItemActionTests
{
    const int Enemy = BattleStage.Enemy, Back = 6, Medicine = 6, Revival = 13, Recovery = 14, Drug = 24, Charge = 30;

    /// <summary>HP are 100 of 5000, GP 10 of 900; the heal that the item's set-up works out is 250. Gear 277 adds to what revives, 325 revives fully.</summary>
    [Theory]
    [InlineData(0, 100, 0, 350, 10)]
    [InlineData(3, 100, 0, 100, 260)]
    [InlineData(Recovery, 100, 0, 5000, 900)]
    [InlineData(Revival, 0, 0, 2500, 10)]
    [InlineData(Revival, 0, 277, 4000, 10)]
    [InlineData(Revival, 0, 325, 5000, 10)]
    [InlineData(Recovery, 0, 0, 5000, 900)]
    public void Items_heal_and_revive(int item, int before, int gear, int hp, int gp)
    {
        using var fight = new Fight(Back);
        Assert.Equal((hp, gp), PointsAfter(fight, item, before, gear));
    }

    [Fact]
    public void Medicine_gives_what_its_row_says()
    {
        const int Amount = 3, Amount2 = 4;
        using var fight = new Fight(Back);
        var row = GDAT.btlItemDataTbl[Medicine];
        Assert.Equal((100 + row[Amount], 10 + row[Amount2]), PointsAfter(fight, Medicine, 100, 277));
    }

    static (int Hp, int Gp) PointsAfter(Fight fight, int item, int before, int gear)
    {
        var (core, app) = (fight.Core, fight.App);
        fight.Wear(0, gear, 60);
        (app.btl_chr_hp_max[1], app.btl_chr_sp_max[1]) = (5000, 900);
        if (before == 0)
            core.BtlDeathSet(app, 1, 0, Enemy);
        (app.btl_chr_hp[1], app.btl_chr_hp_write[1], app.btl_chr_sp[1], app.btl_chr_sp_write[1]) = (before, before, 10, 10);
        Use(fight, item, 1);
        Assert.Equal(BtlPha.ActionWait, app.btl_pha);
        core.BtlDamageCommit(app, 1);
        return (app.btl_chr_hp[1], app.btl_chr_sp[1]);
    }

    [Fact]
    public void Items_raise_values_cure_and_charge()
    {
        using var fight = new Fight(Back);
        var app = fight.App;
        Use(fight, Drug, 0, 1);
        Assert.Equal((10, 10, 10, 0), (app.btl_chr_add_str[0], app.btl_chr_add_str[1], app.btl_chr_add_int[1], app.btl_chr_add_def[1]));
        app.btl_chr_stat[1] = BtlStat.Virus | BtlStat.Sleep | BtlStat.AttackUp;
        Use(fight, 8, 1);
        Assert.Equal(BtlStat.Virus | BtlStat.AttackUp, app.btl_chr_stat[1]);
        Use(fight, 12, 1);
        Assert.Equal(BtlStat.AttackUp, app.btl_chr_stat[1]);
        Use(fight, Charge, 1);
        Assert.Contains(3, app.req_dam_tbl_num);
    }

    /// <summary>On a friend who lives, on one who has fallen, and on an enemy; nobody's points leave their limits.</summary>
    [Fact]
    public void Every_item_for_battles_can_be_used()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        var items = Enumerable.Range(0, GDAT.btlItemDataTbl.Length).Where(item => core.IsBtlItem(app, item)).ToArray();
        Assert.NotEmpty(items);
        foreach (var item in items)
        {
            Use(fight, item, core.IsAttakItem(app, item) ? (short)Enemy : (short)1);
            Assert.Equal(BtlPha.ActionWait, app.btl_pha);
            core.BtlDamageCommit(app, 1);
            core.BtlDeathSet(app, 1, 0, Enemy);
            Use(fight, item, 1);
            core.BtlDamageCommit(app, 1);
            if (app.btl_chr_hp[1] == 0)
                core.BtlRevivalSet(app, 1, 100, 0);
            Assert.InRange(app.btl_chr_hp[1], 1, 1000);
            Assert.InRange(app.btl_chr_sp[1], 0, 100);
            app.btl_chr_hp[Enemy] = app.btl_chr_hp_write[Enemy] = 1000;
        }
    }

    /// <summary>Hits of a drain add up: the drainer gets its share of all of them, once.</summary>
    [Fact]
    public void A_drain_heals_by_what_was_really_taken()
    {
        const int Skill = 0, Drains = 24, Half = 50;
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        var row = GDAT.skill_data_tbl[Skill];
        (row[SkillColumn.Kind], row[SkillColumn.Hits], row[SkillColumn.Effect], row[SkillColumn.Power]) = (SkillKind.Several, 3, Drains, 100);
        (row[SkillColumn.Value], row[SkillColumn.Value2]) = (0, Half);
        (app.btl_com_dat, app.btl_chr_hp[0], app.btl_chr_hp_write[0], app.btl_chr_hp_max[0]) = (BtlCommand.Magic, 100, 100, 9000);
        app.btl_chr_hp[Enemy] = app.btl_chr_hp_write[Enemy] = app.btl_chr_hp_max[Enemy] = 9000;
        Aim(app, Enemy);
        core.BtlMultiAttackSkillCtrl(app);
        Assert.Equal((BtlPha.Action, BtlAction.Drain), (app.btl_pha, app.btlAction));
        core.BtlActionDrain(app);
        core.BtlDamageCommit(app, 1);
        var taken = 9000 - app.btl_chr_hp[Enemy];
        Assert.InRange(taken, 1, 8999);
        Assert.Equal(100 + taken / 2, app.btl_chr_hp[0]);
    }

    /// <summary>Five hits: one on each enemy each time, or each time on anybody.</summary>
    [Theory]
    [InlineData(SkillKind.Several, 15)]
    [InlineData(SkillKind.Random, 5)]
    public void Several_hits_strike_all_or_anyone(int kind, int expected)
    {
        using var fight = new Fight(Back, enemies: 3);
        var app = fight.App;
        var row = GDAT.skill_data_tbl[0];
        (row[SkillColumn.Kind], row[SkillColumn.Hits], row[SkillColumn.Power]) = ((short)kind, 5, 100);
        app.btl_com_dat = BtlCommand.Magic;
        Aim(app, Enemy, Enemy + 1, Enemy + 2);
        fight.Core.BtlMultiAttackSkillCtrl(app);
        Assert.Equal(expected, app.BtlMultiAttackTargetCnt.Sum());
    }

    static void Use(Fight fight, int item, params ReadOnlySpan<short> targets)
    {
        var app = fight.App;
        (app.btl_com_dat, app.btl_damage_point, app.have_item_list[0], app.itemIdx) = (BtlCommand.Item, 250, (short)item, 0);
        (app.btlCountTime, app.battle_efe_idx, app.btl_pha) = (0, -1, BtlPha.Action);
        Aim(app, targets);
        fight.Core.BtlActionItem(app);
    }

    static void Aim(gameSystem.GameLib app, params ReadOnlySpan<short> targets)
    {
        targets.CopyTo(app.btl_tag_set_tbl);
        app.tag_set_idx_max = (short)targets.Length;
    }
}
