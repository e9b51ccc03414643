namespace Valtena.Game.Tests;

/// <summary>Normal attacks, the strikes that answer them, and what thieves get.</summary>
public class NormalAttackTests
{
    const int Enemy = BattleStage.Enemy, Back = 6;

    [Theory]
    [InlineData(true, 1, 780, 820)]
    [InlineData(false, 0, 1000, 1000)]
    public void An_attack_hits_at_its_moment_and_counts_when_it_has_ended(bool hits, int combo, int least, int most)
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        Aim(app, Enemy);
        (app.nor_atk_hit_flg[Enemy, 0], app.btl_pha, app.btlCountTime) = (hits, BtlPha.Action, 1);
        core.BtlActionNorAttack(app);
        Assert.Equal((0, BtlPha.Action), (app.dam_req_idx_max, app.btl_pha));

        app.btlCountTime = 0;
        core.BtlActionNorAttack(app);
        Assert.Equal((1, BtlPha.ActionWait, combo), (app.dam_req_idx_max, app.btl_pha, app.skl_combo_num)); // a miss is shown, too
        core.BtlDamageCommit(app, 0);
        Assert.InRange(app.btl_chr_hp[Enemy], least, most);
    }

    [Fact]
    public void One_critical_hit_does_not_make_the_others_critical()
    {
        using var fight = new Fight(Back, enemies: 2);
        var app = fight.App;
        Aim(app, Enemy, Enemy + 1);
        app.nor_atk_hit_flg[Enemy, 0] = app.nor_atk_hit_flg[Enemy + 1, 0] = app.nor_atk_cri_flg[Enemy, 0] = app.atk_critical_flg = true;
        fight.Core.BtlActionNorAttack(app);
        fight.Core.BtlDamageCommit(app, 0);
        Assert.InRange(1000 - app.btl_chr_hp[Enemy], 225, 275);
        Assert.InRange(1000 - app.btl_chr_hp[Enemy + 1], 180, 220);
    }

    /// <summary>Effect 67 shares a hit out over three numbers.</summary>
    [Theory]
    [InlineData(10, 3)]
    [InlineData(3, 0)]
    public void A_hit_can_be_shared_out(int hit, int part)
    {
        using var fight = new Fight(Back);
        fight.Core.BtlNormalAttackMultiDamageSet(fight.App, Enemy, hit > 3 ? hit : 0, 0, 3, 0, DamKind.Attack);
        Assert.Equal([-part, -part, -part], fight.App.req_dam_tbl_num.Take(3));
    }

    /// <summary>Gear 210 strikes back always, 418 after a dodge, 211 when hurt.</summary>
    [Theory]
    [InlineData(210, 100, 0, false, false, true)]
    [InlineData(0, 0, 0, false, false, false)]
    [InlineData(210, 100, BtlStat.Sleep, false, false, false)]
    [InlineData(210, 100, 0, true, false, false)] // turned away
    [InlineData(418, 1, 0, false, true, true)]
    [InlineData(0, 0, 0, false, true, false)] // somebody else has dodged
    public void Whoever_can_strikes_back_once(int effect, int value, int condition, bool isAway, bool hasDodged, bool counters)
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        fight.Act(Enemy);
        fight.Wear(0, effect, value);
        (app.btl_chr_stat[0], app.btl_chr_vector[0], app.soubi_natk_kaihi_hangeki_flg) = (condition, (sbyte)(isAway ? 1 : 0), hasDodged);
        core.BtlCounterAttackChk(app, Enemy, 0);
        core.BtlCounterAttackChk(app, Enemy, 0);
        Assert.Equal(counters ? [Enemy, 0] : [Enemy], fight.Stage.Queue);
    }

    [Fact]
    public void Nobody_answers_a_counter_attack()
    {
        const int Counter = 32;
        using var fight = new Fight(Back);
        fight.Wear(0, 210, 100);
        fight.App.actionUnderWay = fight.App.BtlActionQueDataList[0] = new(Enemy, Counter, -1, 0, Back);
        fight.Core.BtlCounterAttackChk(fight.App, Enemy, 0);
        Assert.Equal([Enemy], fight.Stage.Queue);
    }

    /// <summary>Gear of the attacker calls them; without any nobody follows.</summary>
    [Theory]
    [InlineData(GearEffect.CallsFollowers, true)]
    [InlineData(GearEffect.Counters, false)]
    public void Whose_gear_calls_companions_is_followed(int effect, bool isFollowed)
    {
        using var fight = new Fight(Back);
        fight.Wear(0, effect, 100);
        fight.Core.BtlNormalAttackDataSet(fight.App, 0, fight.App.btl_chr_area[Enemy]);
        Assert.Equal(isFollowed, (fight.App.btl_chr_flg2[1] & BtlFlg2.FollowUp) != 0);
    }

    /// <summary>Companions strike half as hard, whatever the first hit was.</summary>
    [Fact]
    public void Companions_follow_up_with_half_a_blow()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        app.isNorAtkTuigeki = true;
        for (var i = 0; i < 100 && (app.btl_chr_flg2[0] & BtlFlg2.FollowUp) == 0; i++)
            core.BtlTuigekiChk(app, 0, Enemy);
        Assert.NotEqual(0, app.btl_chr_flg2[1] & BtlFlg2.FollowUp);
        (app.renkei_atk_hit_flg[1, 0], app.renkei_atk_clr_flg[1, 0], app.atk_critical_flg) = (true, false, true);
        core.BtlTuigekiDamageSet(app, Enemy, 0);
        core.BtlDamageCommit(app, 0);
        Assert.InRange(1000 - app.btl_chr_hp[Enemy], 90, 110);
        Assert.Equal(0, (app.btl_chr_flg2[0] | app.btl_chr_flg2[1]) & BtlFlg2.FollowUp);
    }

    /// <summary>The enemy holds nothing common, item 1 as a rare thing and item 2 as its best.</summary>
    [Theory]
    [InlineData(StealMode.Common, 100, "から盗めなかった", "から盗めなかった")]
    [InlineData(StealMode.OneAfterAnother, 100, "を盗んだ", "を盗んだ", "は盗める物がない")]
    [InlineData(StealMode.Best, 100, "を盗んだ", "から盗めなかった")]
    [InlineData(StealMode.OneAfterAnother, 0, "から盗めなかった")]
    public void Each_thing_can_be_stolen_once(int mode, int chance, params string[] messages)
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        ((int[])[-1, 1, 2]).CopyTo(app.monster_dat_tbl[0], EnemyColumn.Drop);
        Array.Clear(app.steal_end_chk[0]);
        var before = core.item_get(app, 1) + core.item_get(app, 2);
        foreach (var message in messages)
        {
            core.BtlSkillStealSet(app, Enemy, mode, chance);
            Assert.EndsWith(message, app.steal_msg[app.steal_msg_idx - 1]);
        }
        Assert.Equal(messages.Count(static message => message == "を盗んだ"), core.item_get(app, 1) + core.item_get(app, 2) - before);
        for (var i = 0; i < 40; i++)
            core.BtlSkillStealSet(app, Enemy, mode, chance);
        Assert.Equal(app.steal_msg.Length, app.steal_msg_idx);
    }

    /// <summary>Gear 550 steals with critical hits.</summary>
    [Fact]
    public void A_skill_goes_on_after_its_user_has_stolen_something()
    {
        using var fight = new Fight(Back, enemies: 2);
        var app = fight.App;
        fight.Wear(0, 550, 1);
        Aim(app, Enemy, Enemy + 1);
        (app.btl_com_dat, app.btl_chr_flg2[0], app.monster_dat_tbl[0][EnemyColumn.Drop], app.steal_end_chk[0][0]) = (BtlCommand.SpSkill, BtlFlg2.AllCritical, 1, false);
        app.battle_efe_idx = -1;
        fight.Core.BtlActionSkill(app);
        fight.Core.BtlDamageCommit(app, 1);
        Assert.EndsWith("を盗んだ", app.steal_msg[0]);
        Assert.Equal((0, 0), (app.btl_chr_hp[Enemy], app.btl_chr_hp[Enemy + 1]));
    }

    [Fact]
    public void Everything_that_lies_on_the_ground_has_its_effect()
    {
        using var fight = new Fight(Back);
        for (var item = 0; item < GDATA.GDAT.item_dat_tbl.Length; item++)
            for (var rare = 0; rare < 3; rare++)
                Assert.InRange(fight.Core.BtlDropItemEffectNoGet(fight.App, item, rare), 18, 922);
    }

    static void Aim(gameSystem.GameLib app, params ReadOnlySpan<short> targets)
    {
        targets.CopyTo(app.btl_tag_set_tbl);
        app.tag_set_idx_max = (short)targets.Length;
        (app.norAtkCount, app.skl_combo_num) = (0, 0);
        Array.Clear(app.isBtlNorAtkChk);
    }
}
