using GDATA;

namespace Valtena.Game.Tests;

/// <summary>Skills from their choice to the end of the action, in running battles.</summary>
public class SkillActionTests
{
    const int Enemy = BattleStage.Enemy, Friend = 1, Charge = 5, MostCharge = 10;

    /// <summary>Every skill of the tables by somebody who can use it, on whom it is for. The battle goes on, and nothing leaves its limits.</summary>
    [Fact]
    public void Every_skill_can_be_used_and_the_battle_goes_on()
    {
        using var stage = Begin();
        var faults = new List<string>();
        for (var skill = 0; skill < 312; skill++)
        {
            if (GDAT.skill_data_tbl[skill][SkillColumn.Kind] == SkillKind.Passive || skill is >= 144 and < SkillNumbers.EnemySkills)
                continue;
            Restore(stage);
            var user = skill < SkillNumbers.EnemySkills ? 0 : Enemy;
            var what = $"{skill} {stage.Core.GetSkillName(stage.App, skill)}";
            try
            {
                Use(stage, user, skill);
                if (stage.App.isSkillActionMiss)
                    faults.Add($"{what}: {stage.App.btl_msg_log_tbl}{stage.App.btl_msg_log_tbl2}");
                faults.AddRange(BeyondLimits(stage.App).Select(fault => $"{what}: {fault}"));
                stage.StepUntil(() => stage.IsOver || stage.Phase is BtlPha.Command or BtlPha.WaitForActor, 1200);
            }
            catch (Exception fault)
            {
                faults.Add($"{what}: {fault.Message}");
                break;
            }
        }
        Assert.Empty(faults);
    }

    static IEnumerable<string> BeyondLimits(gameSystem.GameLib app)
    {
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
        {
            if (app.btl_chr_hp[fighter] < 0 || app.btl_chr_hp[fighter] > app.btl_chr_hp_max[fighter])
                yield return $"fighter {fighter} has {app.btl_chr_hp[fighter]} HP";
            if (app.btl_chr_sp[fighter] < 0 || app.btl_chr_sp[fighter] > app.btl_chr_sp_max[fighter])
                yield return $"fighter {fighter} has {app.btl_chr_sp[fighter]} GP";
            if (app.btl_chr_bp_write[fighter] is < 0 or > MostCharge)
                yield return $"fighter {fighter} has {app.btl_chr_bp_write[fighter]} of charge";
            foreach (var change in new[] { app.btl_chr_add_agl, app.btl_chr_add_str, app.btl_chr_add_def, app.btl_chr_add_int, app.btl_chr_add_mdef })
                if (Math.Abs(change[fighter]) > BtlValue.Most)
                    yield return $"a value of fighter {fighter} has changed by {change[fighter]}";
        }
    }

    /// <summary>Magic takes GP and gives a point of charge, special skills take charge, and dolls only their battery.</summary>
    [Theory]
    [InlineData(0, 300, 285, 6)]
    [InlineData(0, 4, 0, 6)] // it was chosen with more
    [InlineData(82, 300, 300, 2)]
    [InlineData(123, 300, 300, 5)]
    public void Skills_take_what_they_cost(int skill, int gp, int gpLeft, int chargeLeft)
    {
        using var stage = Begin();
        Restore(stage);
        stage.App.btl_chr_sp_write[0] = stage.App.btl_chr_sp[0] = gp;
        Use(stage, 0, skill);
        Assert.Equal((gpLeft, chargeLeft), (stage.App.btl_chr_sp[0], stage.App.btl_chr_bp_write[0]));
        var character = stage.Core.GetCharaID(stage.App, 0);
        Assert.Equal(chargeLeft, stage.Vars[Hensu.Charge + character]);
    }

    /// <summary>While its beginning is seen the skill waits: 7 frames at speed 2 end in the fourth. Without effects nothing waits.</summary>
    [Theory]
    [InlineData(1, 4)]
    [InlineData(0, 1)]
    public void A_skill_waits_until_its_beginning_was_seen(int effects, int frames)
    {
        using var stage = Begin();
        Restore(stage);
        var (core, app) = (stage.Core, stage.App);
        Choose(stage, 0, 0);
        (core.ply_speed, app.sys_save[SysByte.BattleEffects], app.btlCountTime) = (2, (sbyte)effects, 7);
        for (var frame = 1; frame <= frames; frame++)
        {
            Assert.Equal(BtlPha.Command, app.btl_pha);
            core.BtlSkillActionDataSet(app);
        }
        Assert.Equal(BtlPha.Action, app.btl_pha);
    }

    /// <summary>Enemies of some groups bring their fallen back.</summary>
    [Fact]
    public void A_fallen_enemy_can_be_brought_back()
    {
        const int Revives = 294;
        using var stage = Begin();
        Restore(stage);
        stage.Vars[Hensu.MonsterGroup] = BtlGroup.LastBattle;
        stage.Core.BtlDeathSet(stage.App, Enemy + Friend, 0, 0);
        Use(stage, Enemy, Revives);
        Assert.InRange(stage.Hp(Enemy + Friend), 1, 50_000);
        Assert.Contains((sbyte)(Enemy + Friend), stage.App.area_emy_idx_tbl);
    }

    [Fact]
    public void Called_fighters_fall_with_their_caller()
    {
        const int Doll = 2;
        using var stage = Begin();
        stage.Core.SetActQueData(stage.App, new(Enemy, 0, -1, -1, -1), 0);
        var called = stage.Core.HitogataSet(stage.App, Enemy, Doll, true);
        Assert.InRange(stage.Hp(called), 1, 50_000);
        Assert.InRange(stage.App.btl_chr_height[called], 20, 300); // its figure was measured: pointer and numbers are above its head
        stage.Core.BtlDeathSet(stage.App, Enemy, 0, 0);
        Assert.Equal(0, stage.Hp(called));
    }

    static BattleStage Begin()
    {
        var stage = new BattleStage(3);
        stage.Begin([.. Enumerable.Repeat(new FighterValues(Hp: 50_000, Gp: 300), 3)], [.. Enumerable.Repeat(new FighterValues(Hp: 50_000, Gp: 300), 3)]);
        return stage;
    }

    /// <summary>All fighters are well, and the party knows everything.</summary>
    static void Restore(BattleStage stage)
    {
        var app = stage.App;
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
        {
            if (app.btl_chr_hp_max[fighter] == 0)
                continue;
            if (app.btl_chr_hp[fighter] <= 0)
                stage.Core.BtlRevivalSet(app, fighter, 100, 0);
            stage.Core.BtlChangeParameterClear(app, fighter, 0);
            app.btl_chr_hp[fighter] = app.btl_chr_hp_write[fighter] = app.btl_chr_hp_max[fighter];
            app.btl_chr_sp[fighter] = app.btl_chr_sp_write[fighter] = app.btl_chr_sp_max[fighter];
            app.btl_chr_bp_write[fighter] = 0;
        }
        for (var member = 0; member < 3; member++)
        {
            var character = stage.Core.GetCharaID(app, member);
            app.btl_chr_bp_write[member] = stage.Vars[Hensu.Charge + character] = Charge;
            for (var element = 0; element < 4; element++)
                stage.Vars[GDAT.zoku_lv_idx[element] + character] = 98;
        }
        Array.Clear(app.hajaUseFlg);
        app.turnQuickSkillUseFlg = false;
    }

    /// <summary>A fighter uses a skill. Ends when everything counts.</summary>
    static void Use(BattleStage stage, int user, int skill)
    {
        Choose(stage, user, skill);
        stage.StepUntil(() => stage.Phase is BtlPha.ActionEnd or BtlPha.WaitForActor || stage.IsOver, 900);
    }

    /// <summary>A fighter's turn has come, and it has chosen.</summary>
    static void Choose(BattleStage stage, int user, int skill)
    {
        var (core, app, row) = (stage.Core, stage.App, GDAT.skill_data_tbl[skill]);
        app.actionUnderWay = null;
        core.BtlInitEveryTurn(app);
        var isForFriends = core.IsSupportTypeSkill(skill);
        var others = user < Enemy ? Enemy : 0;
        var target = !isForFriends ? others : row[SkillColumn.Range] == 2 ? user : user + Friend;
        if (core.IsRevivalSkill(app, skill))
            app.btl_chr_hp[target] = app.btl_chr_hp_write[target] = 0;
        app.BtlActionQueDataList.Clear();
        app.BtlActionQueDataList.Add(new(user, 0, -1, -1, -1));
        app.dollActionFlg = core.IsDollSkill(skill);
        app.btl_chr_flg[user] |= BtlFlg.SkillWaits;
        (app.btl_chr_skill[user], app.btl_chr_skill_tag[user]) = ((short)skill, (sbyte)app.btl_chr_area[target]);
        (app.btl_pha, app.command_ini_wait_time, app.BtlSkillActionDataSetFlg) = (BtlPha.Command, 0, false);
    }
}
