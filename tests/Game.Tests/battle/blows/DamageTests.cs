namespace Valtena.Game.Tests;

/// <summary>What a hit does, who shields whom, and what counts when the action ends.</summary>
public class DamageTests
{
    const int Enemy = BattleStage.Enemy, Front = 0, Middle = 3, Back = 6;

    /// <summary>Attack 100 against defence 50.</summary>
    [Theory]
    [InlineData(0, Front, false, 198, 242)]
    [InlineData(0, Front, true, 248, 302)]
    [InlineData(0, Middle, false, 162, 198)]
    [InlineData(0, Back, false, 180, 220)]
    [InlineData(Enemy, Front, false, 99, 121)] // the member guards
    public void A_blow_varies_by_a_tenth_and_reaches_both_ends(int attacker, int area, bool isCritical, long least, long most)
    {
        using var fight = new Fight(area);
        var (core, app) = (fight.Core, fight.App);
        var target = attacker == Enemy ? 0 : Enemy;
        app.atk_critical_flg = isCritical;
        if (target == 0)
            app.btl_chr_flg[0] |= BtlFlg.StandsBy;
        var (lowest, highest) = (long.MaxValue, 0L);
        for (var i = 0; i < 1000; i++)
        {
            var damage = core.BtlBaceDamageGet(app, attacker, target, AtkType.Struck, 0, false);
            (lowest, highest) = (Math.Min(lowest, damage), Math.Max(highest, damage));
        }
        Assert.Equal((least, most), (lowest, highest));
    }

    /// <summary>Attack 100 and magic 120 against defence 50 and magic defence 60, from behind to behind.</summary>
    [Theory]
    [InlineData(-1, AtkType.Struck, 180, 220)]
    [InlineData(-1, AtkType.Magic, 216, 264)]
    [InlineData(SkillEffect.MagicHelpsAttack, AtkType.Struck, 461, 563)] // attack 160
    [InlineData(SkillEffect.AttackHelpsMagic, AtkType.Magic, 433, 529)] // magic 170
    [InlineData(SkillEffect.ShareOfDefence, AtkType.Struck, 360, 440)] // defence 25
    [InlineData(SkillEffect.ShareOfMagicDefence, AtkType.Magic, 432, 528)] // magic defence 30
    public void Strikes_and_magic_have_values_of_their_own_which_skills_can_mix(int effect, int type, long least, long most)
    {
        using var fight = new Fight(Back, effect, value: 50);
        var draws = Enumerable.Range(0, 1000).Select(_ => fight.Core.BtlBaceDamageGet(fight.App, 0, Enemy, type, 0, false)).ToArray();
        Assert.Equal((least, most), (draws.Min(), draws.Max()));
    }

    [Fact]
    public void Three_hits_of_a_hundred_are_critical_and_a_sure_one_is_so_once()
    {
        using var fight = new Fight(Back);
        fight.App.btl_chr_flg2[0] |= BtlFlg2.NextCritical;
        Assert.Equal([100, 3, 3], new[] { 0, 0, 0 }.Select(member => fight.Core.BtlCommonCriticalCheck(fight.App, member, Enemy)));
    }

    [Fact]
    public void Gear_saves_its_wearer_from_one_deadly_blow()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        fight.Wear(0, GearEffect.SurvivesOnce, 1);
        Assert.Equal([1, 0], new[] { 0, 0 }.Select(member =>
        {
            core.BtlDamageReqCtrl_O(app, member, -5000, 0, DamKind.Attack);
            core.BtlDamageCommit(app, 0);
            return app.btl_chr_hp[member];
        }));
    }

    /// <summary>Skills that ask for nobody's strength, on a target with 900 of 1000 HP.</summary>
    [Theory]
    [InlineData(37, 25, 0, 0, 225)]
    [InlineData(37, 25, BtlFlg.StandsBy, 0, 56)]
    [InlineData(263, 25, BtlFlg.StandsBy, 0, 125)]
    [InlineData(43, 0, BtlFlg.StandsBy, 0, 499)]
    [InlineData(43, 3, 0, 2, 999_999)]
    [InlineData(43, 3, BtlFlg.StandsBy, 2, 49_999)]
    [InlineData(43, 9, 0, 2, 99_999)]
    [InlineData(111, 0, 0, 0, 777)]
    [InlineData(64, 100, 0, 0, 899)]
    public void Some_skills_do_fixed_damage(int effect, int value, int flags, int difficulty, long expected)
    {
        using var fight = new Fight(Front, effect, value);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_chr_hp_write[0], app.btl_chr_flg[0], app.normalBtlMode, app.scr_flg[Flg.Difficulty]) = (900, flags, true, (sbyte)difficulty);
        Assert.Equal(expected, core.BtlBaceDamageGet(app, Enemy, 0, AtkType.Struck, 0, false));
    }

    [Fact]
    public void A_hard_shell_lets_little_through_until_a_critical_hit_breaks_it()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        app.btl_chr_def[Enemy] = -1;
        var scratches = 0;
        for (var i = 0; i < 1000; i++)
        {
            app.attack_hit_flg = true;
            var damage = core.BtlBaceDamageGet(app, 0, Enemy, AtkType.Struck, 0, false);
            Assert.Equal(app.attack_hit_flg ? 1 : 0, damage);
            scratches += (int)damage;
        }
        Assert.InRange(scratches, 240, 360);

        app.atk_critical_flg = true;
        Assert.InRange(core.BtlBaceDamageGet(app, 0, Enemy, AtkType.Struck, 0, false), 90, 110); // 100² / 125, and a quarter
        app.monster_dat_tbl[0][EnemyColumn.Traits] = EnemyTrait.Treasure;
        Assert.Equal(2, core.BtlBaceDamageGet(app, 0, Enemy, AtkType.Struck, 0, false));
    }

    /// <summary>What becomes of 1000.</summary>
    [Theory]
    [InlineData(50, -20, 0, 0, 1200)] // one after the other
    [InlineData(-100, 0, 0, 0, 270)] // from -70 on ten count one
    [InlineData(-75, 0, 0, 0, 300)]
    [InlineData(0, 0, 9, 0, 1080)]
    [InlineData(0, 0, 104, 0, 3500)]
    [InlineData(0, 0, 0, BtlFlg2.Doll, 500)]
    public void Percentages_change_damage_in_their_order(int percent, int raised, int combo, int flags, long expected)
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_turn_dam_up[0], app.btl_chr_add_str[0], app.skl_combo_num, app.btl_chr_flg2[0]) = ((short)percent, (short)raised, (short)combo, flags);
        Assert.Equal(expected, core.BtlDamageChangeKoukaChk(app, 0, Enemy, 1000, AtkType.Struck));
    }

    /// <summary>The enemy has element 1, which is weak against the skill element with bit 2.</summary>
    [Theory]
    [InlineData(2, 0, 1250)]
    [InlineData(1, 0, 1000)]
    [InlineData(1, EnemyTrait.ResistsElements, 750)]
    public void Elements_change_the_damage_of_skills(int element, int trait, long expected)
    {
        using var fight = new Fight(Back, elements: element);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_com_dat, app.btl_emy_zoku[0], app.monster_dat_tbl[0][EnemyColumn.Traits]) = (BtlCommand.Magic, 1, trait);
        Assert.Equal(expected, core.BtlDamageChangeKoukaChk(app, 0, Enemy, 1000, AtkType.Magic));
        Assert.Equal(expected > 1000 ? DamKind.WeaknessMark : -1, app.req_dam_tbl[0][DamColumn.Kind]);
    }

    /// <summary>Effects of gear and of skills that have conditions.</summary>
    [Theory]
    [InlineData(573, 10, 0)] // the target has lost more than half
    [InlineData(129, 100, 40)] // the wearer has lost 40 %
    [InlineData(248, 10, 10)] // in front
    [InlineData(122, 10, 0)] // for the others only
    [InlineData(124, 15, 15)]
    [InlineData(90, 15, 0)]
    public void Gear_strengthens_when_its_condition_is_met(int effect, int value, int expected)
    {
        using var fight = new Fight(Front);
        fight.Wear(0, effect, value);
        fight.App.btl_chr_hp_write[0] = 600;
        Assert.Equal(expected, fight.Core.BtlDamageChgSoubiKoukaExection(fight.App, 0, Enemy, AtkType.Struck));
    }

    /// <summary>Skills with conditions and a further value of 2.</summary>
    [Theory]
    [InlineData(354, 30, 30)] // so many are aimed at
    [InlineData(308, 50, 20)] // the user has lost 40 %
    [InlineData(331, 10, 20)] // the target's defence has fallen by two steps
    [InlineData(250, 30, 0)] // hits in a row
    public void Skills_strengthen_when_their_condition_is_met(int effect, int value, int expected)
    {
        using var fight = new Fight(Front, effect, value);
        var app = fight.App;
        GDATA.GDAT.skill_data_tbl[0][SkillColumn.Extra] = 2;
        (app.tag_set_idx_max_kp, app.btl_chr_hp_write[0], app.btl_chr_add_def[Enemy], app.skl_combo_draw_num) = (2, 600, -20, 1);
        Assert.Equal(expected, fight.Core.BtlDamageChgSkillKoukaExection(app, 0, Enemy));
    }

    /// <summary>What becomes of 150 that hit an enemy with 1000 HP, and of the attacker.</summary>
    [Theory]
    [InlineData(BtlCommand.Attack, 0, 0, 0, 0, 850, 1000)]
    [InlineData(BtlCommand.Attack, BtlFlg.StandsBy, 0, 0, 0, 999, 1000)]
    [InlineData(BtlCommand.Attack, BtlFlg.Untouchable, 0, 0, 0, 1000, 1000)]
    [InlineData(BtlCommand.Attack, BtlFlg.ReflectsAttacks, 0, 0, 0, 1000, 850)]
    [InlineData(BtlCommand.Magic, BtlFlg.ReflectsAttacks, 0, 0, 0, 850, 1000)]
    [InlineData(BtlCommand.Magic, BtlFlg.ReflectsJin, 0, 0, 0, 1000, 850)]
    [InlineData(BtlCommand.Magic, 0, BtlFlg2.ThrowsHalfBack, 0, 0, 850, 925)]
    [InlineData(BtlCommand.SpSkill, 0, BtlFlg2.AttacksDoOne, 0, 0, 999, 1000)]
    [InlineData(BtlCommand.Attack, 0, 0, BtlFlg3.StopsNextAttack, 0, 1000, 1000)]
    [InlineData(BtlCommand.Magic, 0, 0, BtlFlg3.StopsNextAttack, 0, 850, 1000)]
    [InlineData(BtlCommand.Attack, 0, 0, 0, BtlGroup.Treasure, 999, 1000)]
    [InlineData(BtlCommand.Attack, 0, 0, 0, BtlGroup.Dummy, 1000, 1000)]
    public void Shields_stop_damage_or_throw_it_back(int command, int flags, int flags2, int flags3, int group, int hp, int hpOfAttacker)
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        app.btl_com_dat = command;
        (app.btl_chr_flg[Enemy], app.btl_chr_flg2[Enemy], app.btl_chr_flg3[Enemy], app.scr_hensu[Hensu.MonsterGroup]) = (flags, flags2, flags3, (short)group);
        core.BtlDamageReqCtrl_O(app, Enemy, -150, 0, DamKind.Attack);
        Assert.Equal((1000, 1000), (app.btl_chr_hp[Enemy], app.btl_chr_hp[0])); // it only counts later
        core.BtlDamageCommit(app, 0);
        Assert.Equal((hp, hpOfAttacker), (app.btl_chr_hp[Enemy], app.btl_chr_hp[0]));
        Assert.Equal(0, app.btl_chr_flg3[Enemy] & (command == BtlCommand.Magic ? 0 : BtlFlg3.StopsNextAttack));
        Assert.All(app.req_dam_tbl, row => Assert.Equal(-1, row[DamColumn.Target]));
    }

    /// <summary>A member with 10 of 1000 HP and 90 of 100 GP.</summary>
    [Theory]
    [InlineData(DamKind.Hp, -500, 0, 90)]
    [InlineData(DamKind.CannotKill, -500, 1, 90)]
    [InlineData(DamKind.Hp, 5000, 1000, 90)]
    [InlineData(DamKind.Gp, 60, 10, 100)]
    [InlineData(DamKind.GpChange, -60, 10, 30)]
    [InlineData(DamKind.Charge, 3, 10, 90)]
    [InlineData(DamKind.ValueUp, 0, 10, 90)]
    public void Points_stay_within_their_limits(int kind, long amount, int hp, int gp)
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_chr_hp[0], app.btl_chr_sp[0]) = (10, 90);
        core.BtlDamageReqCtrl_O(app, 0, amount, 0, kind);
        core.BtlDamageCommit(app, 1);
        Assert.Equal((hp, gp), (app.btl_chr_hp[0], app.btl_chr_sp[0]));
    }

    /// <summary>An enemy takes 100 from a member whose gear grows stronger with each hit (567), or gives a fifth of the damage back (595).</summary>
    [Theory]
    [InlineData(567, 10, DamKind.Attack, 900, 10)]
    [InlineData(567, 10, DamKind.Charge, 1000, 0)]
    [InlineData(595, 20, DamKind.Attack, 920, 0)]
    public void Gear_answers_what_hurts_its_wearer(int effect, int value, int kind, int hp, int stronger)
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        fight.Act(Enemy);
        fight.Wear(0, effect, value);
        core.BtlDamageReqCtrl_O(app, 0, -100, 0, kind);
        core.BtlDamageCommit(app, 1);
        Assert.Equal((hp, stronger), (app.btl_chr_hp[0], app.BtlSoubiDamUpValue[0]));
    }

    /// <summary>A tenth of what is healed beyond the maximum.</summary>
    [Theory]
    [InlineData(1000, 950, 1005)]
    [InlineData(9998, 9998, 9999)]
    public void Some_gear_makes_healing_raise_the_maximum(int most, int before, int expected)
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        fight.Wear(0, 338, 1);
        (app.btl_chr_hp_max[0], app.btl_chr_hp[0]) = (most, before);
        core.BtlDamageReqCtrl_O(app, 0, 100, 0, DamKind.Hp);
        core.BtlDamageCommit(app, 1);
        Assert.Equal((expected, expected), (app.btl_chr_hp_max[0], app.btl_chr_hp[0]));
    }

    [Fact]
    public void A_companion_takes_the_hit_once_and_strikes_back()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        fight.Act(Enemy);
        (app.btl_chr_flg[1], app.KabauTargetFlg[0]) = (BtlFlg.Covers, true);
        core.BtlDamageReqCtrl_O(app, 0, -100, 0, DamKind.Attack);
        core.BtlDamageReqCtrl_O(app, 0, -100, 0, DamKind.Attack);
        core.BtlDamageCommit(app, 0);
        Assert.Equal((1000, 850), (app.btl_chr_hp[0], app.btl_chr_hp[1]));
        Assert.Equal([Enemy, 1], fight.Stage.Queue);
        Assert.True(app.BtlActionQueDataList[1].isCounter);
    }

    /// <summary>"先制攻撃！" and "不意をつかれた！" are read first.</summary>
    [Fact]
    public void An_action_waits_for_numbers_that_wait_for_a_message()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        app.sensei_msg_wait = 2;
        core.BtlDamageReqCtrl_O(app, Enemy, -150, 0, DamKind.Attack);
        int[] shown = [1000, 1000, 850];
        foreach (var hp in shown)
        {
            core.btl_main_draw(app);
            Assert.Equal((true, hp), (app.draw_dam_num_chk, app.btl_chr_hp_write[Enemy]));
        }
    }

    /// <summary>The most that one turn has done to it, and what its owner asks for.</summary>
    [Theory]
    [InlineData(999_999, 1, 0)]
    [InlineData(1_000_000, 1, 1)]
    [InlineData(400, 0, 0)]
    public void Damage_to_the_dummy_is_a_record(int damage, int isRecord, int isGreat)
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        (app.scr_hensu[Hensu.MonsterGroup], app.scr_flg[Flg.DummyGreatRecord], app.scr_flg[Flg.DummyRecord]) = (BtlGroup.Dummy, 0, 0);
        gameSystem.slong_set(app.scr_hensu, Hensu.TotalDamage, 500);
        core.BtlDamageReqCtrl_O(app, Enemy, -damage, 0, DamKind.Attack);
        core.btl_main_draw(app);
        Assert.Equal((isRecord, isGreat), (app.scr_flg[Flg.DummyRecord], app.scr_flg[Flg.DummyGreatRecord]));
        Assert.Equal(Math.Max(damage, 500), gameSystem.slong_get(app.scr_hensu, Hensu.TotalDamage));
    }

    [Fact]
    public void Shown_totals_climb_to_the_real_ones()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        for (var hit = 0; hit < 5; hit++)
            core.BtlDamageReqCtrl_O(app, Enemy, -150, 0, DamKind.Attack);
        var totals = new List<long>();
        for (var frame = 0; frame < 100; frame++)
        {
            core.btl_main_draw(app);
            core.BtlComboDrawControl(app);
            core.AddTotalDamageReqCtrl(app);
            totals.Add(app.btlTotalDamage);
        }
        Assert.Equal(5 * 3, totals.Distinct().Count()); // 150 in three parts
        Assert.Equal((750L, 5, 0), (app.btlTotalDamage, (int)app.skl_combo_draw_num, (int)app.tdamFadeTime));
    }

    [Fact]
    public void Numbers_on_one_fighter_follow_each_other()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        app.sys_save[SysByte.BattleEffects] = 1;
        core.BtlDamageReq(app, -12_345, 28, 0, Enemy, DamKind.Attack, 5);
        core.BtlDamageReq(app, -7, 28, 0, Enemy, DamKind.Attack, 5);
        Assert.Equal([(31, 5, 0), (28, 6, 1)], app.req_dam_tbl.Take(2).Select(static row => ((int)row[DamColumn.Frames], (int)row[DamColumn.Wait], (int)row[DamColumn.Place])));
        Assert.Equal([5, 4, 3, 2, 1], app.btl_dam_moji[0].Take(5).Select(static digit => (int)digit[0]));
    }
}
