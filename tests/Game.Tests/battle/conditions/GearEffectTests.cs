using GDATA;

namespace Valtena.Game.Tests;

/// <summary>What gear and passive skills do as a battle or a turn begins, at a hit, and as an action ends.</summary>
public class GearEffectTests
{
    const int Enemy = BattleStage.Enemy, Back = 6;

    /// <summary>Item 219 raises attack by a step, 78 gives 2 charge, 240 weakens every enemy; in a chain only the last works again.</summary>
    [Fact]
    public void Gear_works_once_as_the_battle_begins()
    {
        using var stage = new BattleStage(2);
        var (core, app) = (stage.Core, stage.App);
        foreach (var (member, slot, item) in ((int, int, int)[])[(0, GearSlot.Armour, 219), (0, GearSlot.Weapon, 78), (1, GearSlot.Armour, 240)])
            stage.Vars[core.GetSoubiIdxHensu(app, core.GetCharaID(app, member), slot, 0)] = (short)item;
        var charge = stage.Vars[Hensu.Charge + core.GetCharaID(app, 0)] = 3;
        stage.Begin([new(), new()], [new(), new()]);
        Assert.Equal((10, 0), (app.btl_chr_add_str[0], app.btl_chr_add_str[1]));
        Assert.Equal((charge + 2, charge + 2), (stage.Vars[Hensu.Charge + core.GetCharaID(app, 0)], app.btl_chr_bp_write[0]));
        Assert.Equal([-10, -10], app.btl_chr_add_mdef.AsSpan(Enemy, 2).ToArray());

        app.btl_mayose_next_btl_flg = 1;
        var wait = 0;
        core.BtlStartSoubiKoukaExection(app, 0, ref wait);
        core.BtlStartSoubiKoukaExection(app, 1, ref wait);
        Assert.Equal((10, charge + 2, -20), (app.btl_chr_add_str[0], app.btl_chr_bp_write[0], app.btl_chr_add_mdef[Enemy]));
    }

    /// <summary>HP are 300 of 1000, GP 10 of 100. 587 fills HP at its share, and not above it.</summary>
    [Theory]
    [InlineData(84, 5, 350, 10, 300)]
    [InlineData(174, 4, 300, 14, 300)]
    [InlineData(428, 3, 330, 10, 330)]
    [InlineData(507, 10, 400, 20, 400)]
    [InlineData(587, 30, 1000, 10, 300)]
    [InlineData(587, 29, 300, 10, 300)]
    [InlineData(596, 100, 1000, 10, 300)]
    [InlineData(566, 5, 300, 10, 300)]
    public void Gear_gives_points_back_as_a_turn_starts(int effect, int value, int hp, int gp, int hpOfNeighbour)
    {
        using var fight = new Fight(Back);
        var app = fight.App;
        fight.Wear(0, effect, value);
        for (var member = 0; member < 2; member++)
            (app.btl_chr_hp[member], app.btl_chr_hp_write[member], app.btl_chr_sp[member], app.btl_chr_sp_write[member]) = (300, 300, 10, 10);
        (app.other_flg, var wait) = (0, 12);
        fight.Core.BtlActStartSoubiKoukaExection(app, 0, ref wait);
        Assert.Equal(hp + gp != 310, (app.other_flg & OtherFlg.TurnChanges) != 0);
        fight.Core.BtlDamageCommit(app, 1);
        Assert.Equal((hp, gp, hpOfNeighbour), (app.btl_chr_hp[0], app.btl_chr_sp[0], app.btl_chr_hp[1]));
    }

    /// <summary>551 raises attack with every blow, up to half of what it was.</summary>
    [Fact]
    public void Blows_make_stronger_up_to_a_limit()
    {
        using var fight = new Fight(Back);
        fight.Wear(0, 551, 5);
        var values = new List<int>();
        for (var i = 0; i < 20; i++)
        {
            Assert.Equal(1, fight.Core.BtlSoubiKoukaExection(fight.App, 0, 551));
            values.Add(fight.App.btl_chr_atk3[0]);
        }
        Assert.Equal((5, 10, 50), (values[0], values[1], values[^1]));
    }

    /// <summary>583 acts once more, and not once more after that; 569 hurries the others; 572 costs HP, but only after jin force.</summary>
    [Fact]
    public void Gear_works_as_an_action_ends()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        fight.Wear(0, 583, 75);
        End();
        Assert.Equal([0, 0], fight.Stage.Queue);
        app.BtlActionQueDataList.RemoveAt(0);
        app.actionUnderWay = app.BtlActionQueDataList[0];
        End();
        Assert.Equal([0], fight.Stage.Queue);

        fight.Wear(0, 569, 15);
        (app.btlChrAverageSpd, app.btl_act_que_time_cnt[0], app.btl_act_que_time_cnt[1]) = (50, 2000, 2000);
        End();
        Assert.Equal((2000, 1700), (app.btl_act_que_time_cnt[0], app.btl_act_que_time_cnt[1]));

        fight.Wear(0, 572, 5);
        End();
        app.btl_com_dat = BtlCommand.Magic;
        End();
        core.BtlDamageCommit(app, 1);
        Assert.Equal(950, app.btl_chr_hp[0]);

        void End()
        {
            var wait = 0;
            core.BtlPhaActEndKoukaChk(app, ref wait);
        }
    }

    /// <summary>Whoever lies there as the next battle of a chain begins was avenged when he fell.</summary>
    [Theory]
    [InlineData(0, 50)]
    [InlineData(1, 0)]
    public void The_fallen_are_avenged_once(int isNextOfChain, int thousandths)
    {
        const int Avenges = 280, Silently = 3;
        using var fight = new Fight(Back);
        fight.Wear(1, Avenges, 50);
        fight.App.btl_mayose_next_btl_flg = (sbyte)isNextOfChain;
        fight.Core.BtlDeathSet(fight.App, 0, Silently, -1);
        Assert.Equal(thousandths, fight.App.AvengeParUp[1]);
    }

    [Fact]
    public void Damage_suffered_comes_back_on_every_enemy_once()
    {
        using var fight = new Fight(Back, enemies: 2);
        var (core, app, wait) = (fight.Core, fight.App, 0);
        app.soubi_counter_damage[core.GetCharaID(app, 0)] = -120;
        Assert.True(core.BtlPhaActEndKoukaChk(app, ref wait));
        Assert.False(core.BtlPhaActEndKoukaChk(app, ref wait));
        core.BtlDamageCommit(app, 1);
        Assert.Equal((1000, 880, 880), (app.btl_chr_hp[0], app.btl_chr_hp[Enemy], app.btl_chr_hp[Enemy + 1]));
    }

    [Theory]
    [InlineData(584, 0, 0, 750, true)]
    [InlineData(584, 0, 0, 749, false)]
    [InlineData(593, 80, 0, 1000, true)]
    [InlineData(593, 81, 0, 1000, false)]
    [InlineData(202, 0, 0, 1000, false)]
    [InlineData(372, 0, 81, 1000, true)]
    [InlineData(575, 81, 0, 1000, true)]
    [InlineData(575, 9, 0, 1000, false)]
    public void Some_gear_works_only_at_times(int effect, int data, int data2, int hp, bool works)
    {
        using var fight = new Fight(Back);
        var app = fight.App;
        fight.Wear(0, effect, 1);
        (app.btl_chr_hp_write[0], app.btl_tag_set_tbl[0], app.tag_set_idx_max) = (hp, Enemy, 1);
        Assert.Equal(works, fight.Core.IsBtlSoubiKoukaExection(app, 0, effect, data, data2));
        Assert.False(fight.Core.IsBtlSoubiKoukaExection(app, 1, effect, data, data2));
    }

    /// <summary>Every piece and every skill of the tables goes through all moments, and nobody's points leave their limits.</summary>
    [Fact]
    public void Everything_that_can_be_worn_or_used_goes_through_a_battle()
    {
        using var fight = new Fight(Back, enemies: 2);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_tag_set_tbl[0], app.tag_set_idx_max) = (Enemy, 1);
        foreach (var row in GDAT.soubi_kouka_tbl.Where(static row => row[0] != 0).Select(static row => (row[0], row[1])).Distinct().ToArray())
        {
            fight.Act(0);
            fight.Wear(0, row.Item1, row.Item2);
            var wait = 0;
            core.BtlStartSoubiKoukaExection(app, 0, ref wait);
            core.BtlActStartSoubiKoukaExection(app, 0, ref wait);
            core.BtlTaikiSoubiKoukaExection(app, 0);
            core.BtlSoubiKoukaExection(app, 0, row.Item1, Enemy);
            app.btl_com_dat = BtlCommand.Magic;
            core.BtlPhaActEndKoukaChk(app, ref wait);
            Settle();
        }
        for (var skill = 0; skill < GDAT.skill_data_tbl.Length; skill++)
        {
            fight.Act(skill < SkillNumbers.EnemySkills ? 0 : Enemy);
            (app.btl_com_dat, app.selectSkillIdx, var wait) = (core.BtlSkillModeGet(app, skill), skill, 0);
            core.BtlPhaActEndKoukaChk(app, ref wait);
            Settle();
        }

        void Settle()
        {
            core.BtlDamageCommit(app, 1);
            foreach (var fighter in (int[])[0, 1, Enemy, Enemy + 1])
            {
                Assert.InRange(app.btl_chr_hp[fighter], 0, app.btl_chr_hp_max[fighter]);
                Assert.InRange(app.btl_chr_sp[fighter], 0, app.btl_chr_sp_max[fighter]);
                foreach (var value in (short[])[app.btl_chr_add_agl[fighter], app.btl_chr_add_str[fighter], app.btl_chr_add_mdef[fighter]])
                    Assert.InRange(value, -20, 20);
                app.btl_chr_hp[fighter] = app.btl_chr_hp_write[fighter] = 500;
            }
        }
    }
}
