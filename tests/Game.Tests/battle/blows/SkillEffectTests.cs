using GDATA;

namespace Valtena.Game.Tests;

/// <summary>What a skill does to its target. It has a power of 180 percent: 389 to 475 at magic 120 against 60, a quarter more where the target is weak.</summary>
public class SkillEffectTests
{
    const int Enemy = BattleStage.Enemy, Front = 0, Power = 1, PowerElement = 1, SpeedElement = 2, LowersDefence = 7;

    /// <summary>Magic of the element power on somebody with 5000 of 9000 HP. Marks are those of the target.</summary>
    [Theory]
    [InlineData("strikes", 0, PowerElement, 0, 0, 389, 475, 0, 0)]
    [InlineData("strikes the weak", 0, SpeedElement, 0, 0, 486, 594, 0, 0)]
    [InlineData("is thrown back", 0, PowerElement, BtlFlg.ReflectsJin, 0, 0, 0, 389, 475)]
    [InlineData("misses", 0, PowerElement, 0, 0, 0, 0, 0, 0)]
    [InlineData("is absorbed", Enemy, PowerElement, 0, BtlFlg3.AbsorbsElement1, -475, -389, 0, 0)]
    [InlineData("is stopped", 0, PowerElement, 0, BtlFlg3.StopsNextJin, 0, 0, 0, 0)]
    public void Magic(string does, int user, int elementOfEnemy, int flags, int flags3, int least, int most, int leastBack, int mostBack)
    {
        using var fight = new Fight(Front, LowersDefence, value: 1, Power);
        var (core, app) = (fight.Core, fight.App);
        var target = user == Enemy ? 0 : Enemy;
        foreach (var fighter in new[] { 0, Enemy })
            (app.btl_chr_hp[fighter], app.btl_chr_hp_write[fighter], app.btl_chr_hp_max[fighter]) = (5000, 5000, 9000);
        (app.btl_emy_zoku[0], app.btl_chr_flg[target], app.btl_chr_flg3[target]) = ((sbyte)elementOfEnemy, flags, flags3);
        Prepare(fight, user, target, BtlCommand.Magic);
        app.btl_kaihi_flg[target] = does == "misses";

        core.BtlActionSkill(app);
        var percent = 100 + (app.atk_critical_flg ? CriticalHit.MoreDamage : 0);
        core.BtlDamageCommit(app, 0);
        Assert.InRange(5000 - app.btl_chr_hp[target], Math.Min(least, least * percent / 100), Math.Max(most, most * percent / 100));
        Assert.InRange(5000 - app.btl_chr_hp[user], leastBack, mostBack * percent / 100);
        var lowered = new[] { 0, Enemy }.Where(fighter => app.btl_chr_add_def[fighter] == -BtlValue.Step);
        Assert.Equal(does == "misses" ? [] : does == "is thrown back" ? [user] : new[] { target }, lowered);
    }

    /// <summary>A heal that is thrown back heals its user.</summary>
    [Fact]
    public void Help_can_be_thrown_back_too()
    {
        const int HealsHalf = 18, Friend = 1;
        using var fight = new Fight(Front);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_chr_hp[0], app.btl_chr_hp[Friend], app.btl_chr_flg[Friend]) = (100, 100, BtlFlg.ReflectsJin);
        app.btl_stat_chk_start_cnt[Friend][BtlCounter.Reflection] = 99;
        Prepare(fight, 0, Friend, BtlCommand.Magic, HealsHalf);
        core.BtlActionSkill(app);
        core.BtlDamageCommit(app, 0);
        Assert.Equal((600, 100, 0), (app.btl_chr_hp[0], app.btl_chr_hp[Friend], app.btl_chr_flg[Friend]));
    }

    /// <summary>Twice the healer's magic, 120, by the power, or a share of what the other one can have.</summary>
    [Theory]
    [InlineData(-1, 0, 432)]
    [InlineData(SkillEffect.Heals, 30, 1500)]
    public void Healing_asks_for_the_healers_magic_and_the_others_HP(int effect, int value, int healed)
    {
        const int Friend = 1;
        using var fight = new Fight(Front, effect, value);
        var app = fight.App;
        GDAT.skill_data_tbl[0][SkillColumn.Kind] = SkillKind.Heals;
        (app.btl_chr_hp[Friend], app.btl_chr_hp_max[Friend], app.btl_chr_int[Friend]) = (100, 5000, 10);
        Prepare(fight, 0, Friend, BtlCommand.Magic);
        fight.Core.BtlActionSkill(app);
        fight.Core.BtlDamageCommit(app, 0);
        Assert.Equal((1000, 100 + healed), (app.btl_chr_hp[0], app.btl_chr_hp[Friend]));
    }

    /// <summary>The first of three enemies throws it back. The others are struck by the one who used it all the same, and his gear rests, as does that of the next to act.</summary>
    [Fact]
    public void Who_falls_to_his_own_skill_still_strikes_the_others()
    {
        const int FellsSurely = 428, Next = 1, HurriesItsWearer = 571, Weak = 1;
        using var fight = new Fight(Front, FellsSurely, enemies: 3);
        var (core, app, wait) = (fight.Core, fight.App, 0);
        fight.Wear(Next, HurriesItsWearer, 50);
        (app.btl_chr_flg[Enemy], app.btl_chr_int[Next], app.btl_act_que_time_cnt[Next]) = (BtlFlg.ReflectsJin, Weak, 2000);
        Prepare(fight, 0, [Enemy, Enemy + 1, Enemy + 2], BtlCommand.Magic);
        app.BtlActionQueDataList.Add(new(Next, 0, -1, -1, -1));
        core.BtlActionSkill(app);
        Assert.Equal(0, app.btl_chr_hp[0]);
        foreach (var target in new[] { Enemy + 1, Enemy + 2 })
        {
            var hit = Enumerable.Range(0, app.dam_req_idx_max).Single(i => app.req_dam_tbl[i][DamColumn.Target] == target && app.req_dam_tbl_num[i] != 0);
            Assert.Equal(0, app.req_dam_tbl[hit][DamColumn.Actor]);
            Assert.True(app.req_dam_tbl_num[hit] < -300); // the weak one who acts next would not strike as hard
        }

        core.BtlPhaActEndKoukaChk(app, ref wait);
        Assert.Equal(2000, app.btl_act_que_time_cnt[Next]);
    }

    /// <summary>Skills that only harm in other ways than by damage. Who can never be harmed so has a word of his own.</summary>
    [Theory]
    [InlineData(SkillKind.Ailment, 11, 0, DamKind.NoEffect)]
    [InlineData(SkillKind.Ailment, 11, 100, null)]
    [InlineData(SkillKind.Ailment, 101, 0, DamKind.Hp)]
    [InlineData(SkillKind.Ailment, 101, 100, DamKind.NoEffect, true)]
    [InlineData(SkillKind.Ailment, 398, 0, null)]
    [InlineData(SkillKind.Damage, 11, 0, null)]
    public void It_is_seen_that_nothing_took_hold(int kind, int effect, int percent, int? word, bool isGreat = false)
    {
        using var fight = new Fight(Front, effect, percent);
        GDAT.skill_data_tbl[0][SkillColumn.Kind] = (short)kind;
        fight.App.normalBtlMode = !isGreat;
        fight.Core.BtlUseSkillKoukaExection(fight.App, Enemy, 0, 0);
        var shown = fight.App.req_dam_tbl.Where(static row => row[DamColumn.Target] == Enemy).Select(static row => (int?)row[DamColumn.Kind]);
        Assert.Equal(word, shown.FirstOrDefault(static one => one is DamKind.Hp or DamKind.NoEffect));
    }

    /// <summary>Of two members the first evades every hit. The other gets what the skill brings.</summary>
    [Theory]
    [InlineData(SkillKind.Damage)]
    [InlineData(SkillKind.Several)]
    public void Who_evades_a_skill_protects_only_himself(int kind)
    {
        const int GivesVirus = 11, Surely = 100, Evades = 103;
        using var fight = new Fight(Front, GivesVirus, Surely);
        var (core, app, skill) = (fight.Core, fight.App, GDAT.skill_data_tbl[0]);
        fight.Wear(0, Evades, Surely);
        Prepare(fight, Enemy, [0, 1], BtlCommand.Magic);
        (skill[SkillColumn.Kind], skill[SkillColumn.Hits]) = ((short)kind, 3);
        core.BtlMultiAttackSkillCtrl(app);
        core.BtlActionSkill(app);
        Assert.Equal((0, BtlStat.Virus), (app.btl_chr_stat[0], app.btl_chr_stat[1]));
    }

    /// <summary>The first time it has felled its target.</summary>
    [Fact]
    public void A_skill_used_again_looks_for_somebody_else()
    {
        const int WholeSide = 24, Again = 0x1090;
        using var fight = new Fight(Front, enemies: 2);
        var (core, app) = (fight.Core, fight.App);
        core.BtlDeathSet(app, Enemy, 0, 0);
        GDAT.skill_data_tbl[0][SkillColumn.Range] = WholeSide;
        app.actionUnderWay = new(0, Again, 0, Enemy, app.btl_chr_area[Enemy]);
        core.BtlInterruptSkillSet(app, 0);
        core.BtlTargetSetRange(app, app.btl_chr_skill_tag[0], WholeSide, 0);
        Assert.Equal([Enemy + 1], app.btl_tag_set_tbl.Take(app.tag_set_idx_max).Select(static target => (int)target));
    }

    /// <summary>A skill reaches nobody twice.</summary>
    [Fact]
    public void Who_stands_in_the_list_twice_is_struck_once()
    {
        using var fight = new Fight(Front);
        Prepare(fight, 0, Enemy, BtlCommand.Magic);
        (fight.App.btl_tag_set_tbl[1], fight.App.btl_tag_set_tbl[2], fight.App.tag_set_idx_max) = (-1, Enemy, 3);
        fight.Core.BtlActionSkill(fight.App);
        Assert.Single(fight.App.req_dam_tbl_num, static number => number < 0);
    }

    /// <summary>Skills that fell: who falls of 200 targets.</summary>
    [Theory]
    [InlineData(23, 100, BtlFlg2.Giant, true, 0, 200, 200)]
    [InlineData(23, 50, 0, true, 0, 70, 130)]
    [InlineData(23, 50, BtlFlg2.Giant, true, 0, 25, 75)]
    [InlineData(23, 100, 0, false, 0, 0, 0)]
    [InlineData(428, 0, 0, false, 0, 200, 200)]
    [InlineData(428, 0, 0, true, 204, 0, 0)]
    public void Some_skills_fell(int effect, int value, int flags2, bool isUsualBattle, int group, int least, int most)
    {
        using var fight = new Fight(Front, effect, value);
        var (core, app) = (fight.Core, fight.App);
        (app.normalBtlMode, app.scr_hensu[Hensu.MonsterGroup]) = (isUsualBattle, (short)group);
        var fallen = 0;
        for (var i = 0; i < 200; i++)
        {
            (app.btl_chr_flg2[Enemy], app.btl_chr_hp[Enemy], app.btl_chr_hp_write[Enemy], app.skillCountDownDeathFlg) = (flags2, 1000, 1000, false);
            core.BtlUseSkillKoukaExection(app, Enemy, 0, 0);
            fallen += app.skillCountDownDeathFlg ? 1 : 0;
        }
        Assert.InRange(fallen, least, most);
    }

    /// <summary>What lasts, and for how many turns the counter runs.</summary>
    [Theory]
    [InlineData(31, BtlCounter.Reflection, 3, "3ターンの間、ジンフォースを反射するようになった！")]
    [InlineData(197, BtlCounter.Reflection, 99, "１度だけ、ジンダメージを無効化するようになった！")]
    [InlineData(402, BtlCounter.AllDamageUp, 3, "2ターンの間、与・被ダメージがアップするようになった！")]
    [InlineData(412, BtlCounter.DamageTakenDown, 99, "被ダメージがダウンするようになった！")]
    public void Some_effects_last(int effect, int counter, int turns, string message)
    {
        using var fight = new Fight(Front, effect, value: 3);
        var app = fight.App;
        app.btl_chr_flg[0] = BtlFlg.ReflectsJin;
        fight.Core.BtlUseSkillKoukaExection(app, 0, 0, 0);
        Assert.Equal(turns, app.btl_stat_chk_start_cnt[0][counter]);
        Assert.Contains(message, app.btl_msg_log_tbl + app.btl_msg_log_tbl2);
        Assert.Equal(effect != 197, (app.btl_chr_flg[0] & BtlFlg.ReflectsJin) != 0); // one protection ends the other
    }

    /// <summary>Skills that take away what strengthens the target tell of it only when there was something.</summary>
    [Theory]
    [InlineData(130, false)]
    [InlineData(374, false)]
    [InlineData(398, true)]
    [InlineData(419, false)]
    [InlineData(419, true)]
    public void What_was_taken_away_is_told(int effect, bool isBoon)
    {
        using var fight = new Fight(Front, effect);
        var app = fight.App;
        fight.Core.BtlUseSkillKoukaExection(app, Enemy, 0, 0);
        Assert.Equal("", app.btl_msg_log_tbl + app.btl_msg_log_tbl2);

        if (isBoon)
            app.btl_chr_flg3[Enemy] = BtlFlg3.Regenerates;
        else
            (app.btl_chr_stat[Enemy], app.btl_chr_add_str[Enemy]) = (BtlStat.AttackUp, 10);
        fight.Core.BtlUseSkillKoukaExection(app, Enemy, 0, 0);
        Assert.Contains("解除", app.btl_msg_log_tbl + app.btl_msg_log_tbl2);
        Assert.Equal((0, 0, 0), (app.btl_chr_flg3[Enemy], app.btl_chr_stat[Enemy], app.btl_chr_add_str[Enemy]));
    }

    /// <summary>Passive skill 54 doubles a member's own agility. It stops once, however often it is stopped.</summary>
    [Fact]
    public void Passive_skills_can_be_stopped()
    {
        const int StopsPassives = 422, DoublesAgility = 54, Member = 1;
        using var fight = new Fight(Front, StopsPassives, value: 4);
        var (core, app) = (fight.Core, fight.App);
        var character = core.GetCharaID(app, Member);
        core.SetCharaSkillFlag(app, character, DoublesAgility, true);
        core.SetExSkill(app, character, DoublesAgility, true);
        app.btl_chr_agl[Member] = 900;
        core.BtlUseSkillKoukaExection(app, Member, 0, 0);
        core.BtlUseSkillKoukaExection(app, Member, 0, 0);
        Assert.Equal(900 - core.get_stat(app, character, Para.Spd, 2, 0), app.btl_chr_agl[Member]);
        Assert.False(core.BtlPassiveKoukaExection(app, Member, 614));
    }

    [Fact]
    public void Everything_can_be_given_away()
    {
        const int GivesEverything = 427, Friend = 1;
        using var fight = new Fight(Front, GivesEverything);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_chr_hp[Friend], app.btl_chr_sp[Friend]) = (5, 5);
        core.BtlUseSkillKoukaExection(app, Friend, 0, 0);
        core.BtlDamageCommit(app, 0);
        Assert.Equal((1, 1, 1000, 100), (app.btl_chr_hp[0], app.btl_chr_sp[0], app.btl_chr_hp[Friend], app.btl_chr_sp[Friend]));
        Assert.Equal(1, app.scr_hensu[Hensu.Mp + core.GetCharaID(app, 0)]);
    }

    /// <summary>A drain of GP takes a tenth of the damage, but 1 at least.</summary>
    [Theory]
    [InlineData(120, 38, 47)]
    [InlineData(1, 1, 1)]
    public void Gp_can_be_drained(int magic, int least, int most)
    {
        const int Drains = 24, Gp = 6;
        using var fight = new Fight(Front, Drains, Gp);
        var (core, app) = (fight.Core, fight.App);
        GDAT.skill_data_tbl[0][SkillColumn.Value2] = 10;
        app.btl_chr_int[0] = (short)magic;
        Prepare(fight, 0, Enemy, BtlCommand.Magic);
        core.BtlActionSkill(app);
        Assert.Equal((BtlPha.Action, BtlAction.Drain), (app.btl_pha, app.btlAction));
        Assert.InRange(-app.btl_chr_drain_damage[Enemy], least, app.atk_critical_flg ? most * (100 + CriticalHit.MoreDamage) / 100 + 1 : most);
    }

    /// <summary>The result speaks of it once more.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void That_GP_were_eaten_is_told_to_who_had_some(int gp, int told)
    {
        const int Drains = 24, Gp = 6;
        using var fight = new Fight(Front, Drains, Gp);
        fight.App.btl_chr_sp[0] = fight.App.btl_chr_sp_write[0] = gp;
        Prepare(fight, Enemy, 0, BtlCommand.Magic);
        fight.Core.BtlActionSkill(fight.App);
        Assert.Equal(told, fight.App.losses.Count);
    }

    /// <summary>Only special skills are missed in darkness, two of five times.</summary>
    [Theory]
    [InlineData(BtlCommand.SpSkill, 84, 340, 460)]
    [InlineData(BtlCommand.Magic, 0, 0, 0)]
    public void Darkness_makes_strikes_miss(int command, int skill, int least, int most)
    {
        using var fight = new Fight(Front);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_com_dat, app.btl_chr_stat[0]) = (command, BtlStat.Darkness);
        Assert.InRange(Enumerable.Range(0, 1000).Count(_ => core.IsSkillMiss(app, skill, Enemy)), least, most);
    }

    /// <summary>Special skills of the party grow with the moment, those of others don't.</summary>
    [Theory]
    [InlineData(0, 81, 181, 0, 300)] // twice, and once more at 0 HP
    [InlineData(0, 81, 339, 40, 140)]
    [InlineData(0, 81, 338, 40, 100)]
    [InlineData(0, 81, 330, 40, 220)] // three lowered steps
    [InlineData(0, 0, 339, 40, 100)]
    [InlineData(Enemy, 81, 339, 40, 100)]
    public void Power_grows_with_the_moment(int user, int skill, int effect, int value, int power)
    {
        using var fight = new Fight(Front);
        var (core, app) = (fight.Core, fight.App);
        var row = GDAT.skill_data_tbl[skill];
        var before = (short[])row.Clone();
        (row[SkillColumn.Power], row[SkillColumn.Effect], row[SkillColumn.Value]) = (100, (short)effect, (short)value);
        fight.Act(user);
        (app.selectSkillIdx, app.btl_chr_hp_write[0], app.btl_chr_hp_max[0]) = (skill, 0, 1000);
        (app.btl_chr_add_def[Enemy], app.btl_chr_add_agl[Enemy]) = (-20, -3);
        var grown = core.BtlSkillIryokuGet(app, user, Enemy);
        before.CopyTo(row, 0);
        Assert.Equal(power, grown);
    }

    /// <summary>Enemies make room for each other, and in later battles of a chain nobody has told them their row.</summary>
    [Theory]
    [InlineData(SkillEffect.PowerOnBackRow, 140)]
    [InlineData(SkillEffect.PowerOnFrontRow, 100)]
    public void A_row_is_where_somebody_stands_now(int effect, int power)
    {
        const int Special = 81;
        using var fight = new Fight(Front);
        var (app, row) = (fight.App, GDAT.skill_data_tbl[Special]);
        var before = (short[])row.Clone();
        (row[SkillColumn.Power], row[SkillColumn.Effect], row[SkillColumn.Value]) = (100, (short)effect, 40);
        (app.selectSkillIdx, app.btl_chr_area[Enemy]) = (Special, Enemy + 6);
        var grown = fight.Core.BtlSkillIryokuGet(app, 0, Enemy);
        before.CopyTo(row, 0);
        Assert.Equal(power, grown);
    }

    /// <summary>Each hit of a turn makes the next one harder; the next turn begins with none.</summary>
    [Fact]
    public void Power_grows_with_every_hit_of_a_turn()
    {
        const int Special = 81;
        using var fight = new Fight(Front);
        var (core, app, row) = (fight.Core, fight.App, GDAT.skill_data_tbl[Special]);
        var before = (short[])row.Clone();
        (row[SkillColumn.Power], row[SkillColumn.Effect], row[SkillColumn.Value]) = (100, SkillEffect.PowerByHitsTaken, 40);
        int[] Turn()
        {
            core.BtlInitEveryTurn(app);
            app.selectSkillIdx = Special;
            return [.. Enumerable.Range(0, 3).Select(_ => core.BtlSkillIryokuGet(app, 0, Enemy))];
        }
        int[][] turns = [Turn(), Turn()];
        before.CopyTo(row, 0);
        Assert.All(turns, static powers => Assert.Equal([100, 140, 180], powers));
    }

    /// <summary>Each element that the user's ring opens adds to it, wherever the user stands in the order.</summary>
    [Fact]
    public void Power_grows_with_the_elements_of_a_ring()
    {
        const int GrowsByElements = 332, Special = 81;
        using var fight = new Fight(Front);
        var (core, app, row) = (fight.Core, fight.App, GDAT.skill_data_tbl[Special]);
        var before = (short[])row.Clone();
        (row[SkillColumn.Power], row[SkillColumn.Effect], row[SkillColumn.Value]) = (100, GrowsByElements, 10);
        (app.scr_hensu[Hensu.Formation], app.scr_hensu[Hensu.Formation + 1]) = (app.scr_hensu[Hensu.Formation + 1], app.scr_hensu[Hensu.Formation]);
        (app.selectSkillIdx, app.chrUseZokuNum[0], app.chrUseZokuNum[1]) = (Special, 0, 3);
        var grown = core.BtlSkillIryokuGet(app, 0, Enemy);
        before.CopyTo(row, 0);
        Assert.Equal(130, grown);
    }

    /// <summary>Some skills strike more often at a target that is well.</summary>
    [Theory]
    [InlineData(500, 3)]
    [InlineData(499, 1)]
    public void A_target_that_is_well_is_struck_more_often(int hp, int hits)
    {
        const int Half = 50;
        using var fight = new Fight(Front, SkillEffect.HitsWhenWell, Half);
        Prepare(fight, 0, Enemy, BtlCommand.Magic);
        var row = GDAT.skill_data_tbl[0];
        (row[SkillColumn.Kind], row[SkillColumn.Hits], row[SkillColumn.Extra]) = (SkillKind.Several, 1, 3);
        fight.App.btl_chr_hp_write[Enemy] = hp;
        fight.Core.BtlMultiAttackSkillCtrl(fight.App);
        Assert.Equal(hits, fight.App.req_dam_tbl_num.Count(static number => number < 0));
    }

    [Theory]
    [InlineData("威力&180&%", 180, "威力１８０%")]
    [InlineData("普通", 0, "普通")]
    public void Descriptions_tell_powers(string text, int power, string told)
    {
        using var fight = new Fight(Front);
        Assert.Equal(told, fight.Core.skl_setumei_chk(fight.App, power == 0 ? 0 : -1, text, 0));
    }

    /// <summary>A skill is under way and has reached its target.</summary>
    static void Prepare(Fight fight, int user, int target, int command, int skill = 0) => Prepare(fight, user, [(short)target], command, skill);

    static void Prepare(Fight fight, int user, short[] targets, int command, int skill = 0)
    {
        var app = fight.App;
        fight.Act(user);
        GDAT.skill_data_tbl[0][SkillColumn.Power] = 180;
        (app.btl_com_dat, app.selectSkillIdx, app.btlAction, app.battle_efe_idx, app.btl_moji_flg) = (command, skill, BtlAction.Skill, -1, 0);
        app.main_koudou_data[0, 1] = BtlChoice.SkillOfTurn;
        targets.CopyTo(app.btl_tag_set_tbl, 0);
        app.tag_set_idx_max = (short)targets.Length;
    }
}
