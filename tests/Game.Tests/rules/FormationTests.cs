using RoREZ.Info;

namespace Valtena.Game.Tests;

/// <summary>Formations and tactics.</summary>
public sealed class FormationTests
{
    /// <param name="cells">Who stands on cells 0 to 8.</param>
    [Theory]
    [InlineData(1, "012354...", "0123.4...")]
    [InlineData(2, "0512.3.4.", "0.12.3.4.")]
    [InlineData(3, "015.23.4.", "01..23.4.")]
    [InlineData(4, "015.2..34", "01..2..34")]
    [InlineData(5, "50.123.4.", ".0.123.4.")]
    [InlineData(6, "051...234", "0.1...234")]
    [InlineData(7, "012534...", "012.34...")]
    [InlineData(8, "015.2.3.4", "01..2.3.4")]
    [InlineData(9, "5...01234", "....01234")]
    public void Six_members_have_six_cells_and_take_them_all(int formation, string cells, string ofFive)
    {
        foreach (var (members, expected) in new[] { (6, cells), (5, ofFive) })
        {
            using var stage = new SkillStage(members);
            var (core, app) = (stage.Core, stage.App);
            (stage.Vars[Hensu.Formation], stage.Vars[Hensu.Formation + 3]) = (3, 0); // the order of the party changes nothing
            core.JinkeiDataInit(app);
            core.SetJinkeiState(app, formation, false);
            core.SetJinkeiBtlPos(app, formation);
            Assert.Equal(expected, Text(core.GetJinkeiNarabi(app, formation)));
            Assert.Equal(expected, Text([.. Enumerable.Range(0, 9).Select(cell => core.GetNarabiPosChr(app, cell))]));
            Assert.Equal((members == 6, formation), (core.IsValidJinkei(app), new Jinkei().GetNowJinkeiID));
        }
    }

    static string Text(int[] members) => string.Concat(members.Select(chr => chr < 0 ? "." : $"{chr}"));

    [Fact]
    public void Members_change_cells_and_the_grid_follows_the_formation_in_use()
    {
        using var stage = new SkillStage();
        var (core, app, formations) = (stage.Core, stage.App, new Jinkei());
        core.JinkeiDataInit(app);
        formations.SetJinkeiState(6);
        formations.ChangeJinkeiNarabiPos(6, 0, 8); // 0 and 4
        formations.ChangeJinkeiNarabiPos(6, 3, 5); // nobody there: 4, before it, goes
        formations.ChangeJinkeiNarabiPos(6, 3, 0); // within a column nothing is there to go
        Assert.Equal(".51..4230", Text(core.GetJinkeiNarabi(app, 6)));
        Assert.Equal(0, core.GetNarabiPosChr(app, 8));
        formations.ChangeJinkeiNarabiPos(5, 0, 1);
        Assert.Equal(("05.123.4.", 0), (Text(core.GetJinkeiNarabi(app, 5)), core.GetNarabiPosChr(app, 8)));
        core.JinkeiStandardUpDate(app);
        Assert.Equal(".51..4230", Text(core.GetJinkeiNarabi(app, 0)));
        Assert.Equal([229, 229, 234, 229, 229, 229, 234, 229, 234], formations.GetJinkeiAreaIconTbl(5));

        Assert.Equal([0, 1, 2], formations.GetHaveJinkeiList(false));
        core.SetJinkeiMaster(app, 5);
        Assert.Equal([0, 1, 2, 5], formations.GetHaveJinkeiList(false));
        Assert.Equal(10, formations.GetHaveJinkeiList(true).Count);
    }

    /// <summary>The last row of the order is for those who wait, that of a formation for anybody.</summary>
    [Fact]
    public void The_order_still_shows_everybody_after_a_formation()
    {
        using var stage = new SkillStage();
        var (core, app) = (stage.Core, stage.App);
        core.JinkeiDataInit(app);
        for (var formation = 1; formation < 10; formation++)
        {
            core.SetJinkeiState(app, formation, false);
            core.SetJinkeiBtlPos(app, formation);
            var order = new Tairetu();
            Assert.Equal([0, 1, 2, 3, 4, 5], order.NarabiList.Where(chr => chr >= 0).Order());
            Assert.Equal([3, 4, 5], order.NarabiList[6..]);
        }
    }

    /// <summary>A column is one fighter's: who comes in while a formation is in force has the other's place when it is left, too.</summary>
    [Fact]
    public void Who_came_in_during_a_formation_has_a_place_in_the_own_order()
    {
        for (var fighter = 0; fighter < 3; fighter++)
            for (var waiting = 6; waiting < 9; waiting++)
            {
                using var stage = new SkillStage();
                var (core, app, formations) = (stage.Core, stage.App, new Jinkei());
                core.JinkeiDataInit(app);
                TakeUp(1);
                formations.MoveInLine(waiting, fighter);
                TakeUp(0);
                var people = new Tairetu().NarabiList;
                Assert.Equal([0, 1, 2, 3, 4, 5], people.Where(chr => chr >= 0).Order());
                Assert.All(Enumerable.Range(0, 3), column => Assert.Equal(1, (people[column] >= 0 ? 1 : 0) + (people[column + 3] >= 0 ? 1 : 0)));

                void TakeUp(int formation)
                {
                    formations.SetJinkeiState(formation);
                    formations.SetJinkeiBtlPos(formation);
                }
            }
    }

    [Fact]
    public void Formations_work_in_a_party_of_six_only()
    {
        using var stage = new SkillStage();
        var (core, app) = (stage.Core, stage.App);
        stage.BeginBattle(formation: 2);
        (app.btl_chr_pos[0], app.btl_chr_pos[1]) = (0, 1);
        int Damage(int from, int to) => core.BtlDamageChgJinkeiKoukaExection(app, from, to);
        Assert.Equal((-30, 0, -30), (Damage(0, SkillStage.Enemy), Damage(1, SkillStage.Enemy), Damage(SkillStage.Enemy, 0)));
        app.btl_jinkei_type = 5;
        Assert.Equal((-25, 0, 50), (Damage(1, SkillStage.Enemy), Damage(SkillStage.Enemy, 1), core.GetBtlJinkeiKoukaValue(app, 5, 9, 1)));
        (app.btl_jinkei_type, app.btl_chr_atk[2], app.btl_chr_agl[2]) = (4, 259, 9);
        core.BtlJinkeiChangeKoukaChk(app, 5, 1, false);
        Assert.Equal((25, 0), (app.btl_chr_atk3[2], app.btl_chr_agl3[2]));
        app.btl_jinkei_type = 6;
        app.btl_chr_pos[2] = 0;
        core.BtlJinkeiChangeKoukaChk(app, 4, 1, false);
        Assert.Equal(51, app.btl_chr_atk3[2]);
        app.HenPlayer_back[^1] = -1; // one of those who stand by is missing
        Assert.Equal((0, false), (Damage(1, 0), core.IsValidJinkei(app)));
        core.BtlJinkeiChangeKoukaChk(app, 6, 1, false);
        Assert.Equal(0, app.btl_chr_atk3[2]);
    }

    /// <summary>What it heals counts when the member has acted who has chosen it, and is shown at once.</summary>
    [Fact]
    public void Healing_by_a_formation_stays_in_sight_until_it_counts()
    {
        const int Healed = 100, RevivalSigns = 7;
        using var stage = new BattleStage(2);
        var (core, app) = (stage.Core, stage.App);
        stage.Begin([new(), new()], [new()]);
        app.btl_chr_hp[1] = app.btl_chr_hp_write[1] = 500;
        core.BtlDamageReqCtrl(app, 1, Healed, DamKind.Hp, 28, 0);
        core.BtlDamageDraw(app);
        (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, RevivalSigns); // so it goes on from a command to its action
        core.BtlPhaEnd(app);
        Assert.Equal((500, 500 + Healed), (app.btl_chr_hp[1], app.btl_chr_hp_write[1]));
    }

    /// <summary>It holds at once, the way there takes 20 frames, and nobody can change again in the next turn.</summary>
    [Fact]
    public void The_party_takes_up_a_formation_in_the_midst_of_a_fight()
    {
        const int Command = 8, Before = 1, Chosen = 4;
        using var stage = new SkillStage();
        var (core, app) = (stage.Core, stage.App);
        core.JinkeiDataInit(app);
        stage.BeginBattle(Before);
        Assert.False(core.IsBtlSelectCommandErr(app, Command));
        (app.btl_pha, app.ret_btl_pha[0], app.ret_btl_pha_idx, app.btl_chr_atk[2]) = (BtlPha.Formation, BtlPha.Command, 1, 250);
        RoREZ.Bridge.Battle.BtlJinkeiEnd(Chosen);
        Assert.Equal((Chosen, BtlPha.Command, 25), (app.btl_jinkei_type, app.btl_pha, app.btl_chr_atk3[2]));
        Assert.Equal([0, 1, 4, 7, 8, 2], app.btl_chr_area[..6]);
        Assert.Equal([0, 0, 1, 2, 2, 0], app.btl_chr_pos[..6]);
        Assert.True(core.IsBtlSelectCommandErr(app, Command));
        for (var frame = 0; frame <= 20; frame++)
        {
            app.chr_move_flg = false;
            core.BtlObjPositionChgReqChk(app);
        }
        core.BtlObjPositionChgReqChk(app);
        app.chr_move_flg = false;
        core.BtlObjPositionChgReqChk(app);
        Assert.False(app.chr_move_flg);
    }

    [Fact]
    public void Nobody_slides_to_his_new_place()
    {
        const int Chosen = 4;
        using var stage = new BattleStage(3);
        var (core, app) = (stage.Core, stage.App);
        core.JinkeiDataInit(app);
        stage.Begin([new(), new(), new()], [new()]);
        core.BtlJinkeiChange(app, Chosen);
        var animator = (Valtena.Engine.FigureAnimator)GSYS.obj_animator[core.GetCharaID(app, 1)]!;
        for (var frame = 0; frame < 18; frame++)
        {
            stage.Step();
            Assert.Equal("run", animator.Motion);
        }
        stage.Step(10);
        Assert.NotEqual("run", animator.Motion);
    }

    [Fact]
    public void A_formation_has_no_effect_while_somebody_lies_there()
    {
        const int All = 4;
        using var stage = new BattleStage();
        var (core, app) = (stage.Core, stage.App);
        core.JinkeiDataInit(app);
        core.SetJinkeiState(app, All, false);
        stage.Begin(BtlGroup.FirstFixed);
        stage.StepUntil(() => stage.Phase == BtlPha.Command);
        var (given, givenToHim) = (app.btl_chr_atk3[0], app.btl_chr_atk3[1]);
        core.BtlDeathSet(app, 1, 0, -1);
        var left = app.btl_chr_atk3[0];
        core.BtlRevivalSet(app, 1, 50, 0);
        Assert.True(given > 0);
        Assert.Equal((0, given, givenToHim), (left, app.btl_chr_atk3[0], app.btl_chr_atk3[1]));
    }

    /// <summary>Fights that were called, and the three teams of the arena: what it gives is not given again in each.</summary>
    [Fact]
    public void A_formation_lasts_through_a_chain_of_fights()
    {
        const int All = 4, Group = 5;
        using var stage = new BattleStage();
        var (core, app) = (stage.Core, stage.App);
        core.JinkeiDataInit(app);
        core.SetJinkeiState(app, All, false);
        stage.Vars[Hensu.LastMonsterGroup] = Group;
        stage.Begin(BtlGroup.Chain);
        for (var fight = 1; fight <= 3; fight++)
        {
            Assert.Equal((All, app.btl_chr_atk[0] / 10), (app.btl_jinkei_type, app.btl_chr_atk3[0]));
            for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
                app.btl_chr_hp[enemy] = app.btl_chr_hp_write[enemy] = 1;
            stage.StepUntil(() => app.gamPha != Pha.Battle);
            stage.StepUntil(() => app.gamPha is Pha.Battle or Pha.Field);
        }
    }

    [Fact]
    public void Tactics_are_kept_by_a_save()
    {
        using var stage = new SkillStage();
        var (core, app, tactics) = (stage.Core, stage.App, new Sakusen());
        Assert.Equal([1, 1, 1, 1, 1, 3], Levels(0));
        Assert.Equal(10, core.GetSakusenTypeTblTotalValue(app, 0));
        tactics.SetCharaSakusen(0, -1);
        Assert.Equal("カスタム", tactics.GetSakusenName(0));
        tactics.SetTypeCopyCustom(0, 2);
        tactics.SetSakusenCustomValue(0, 1, 1); // 3 and round to 0
        tactics.SetSakusenCustomValue(0, 2, -1); // 0 and round to 3
        tactics.SetCharaSakusenType(3, 1);
        core.game_save(app, 0, 1);
        core.SetSakusenChangeIndex(app, 3);
        new SakusenDialog().SetSakusen();
        Assert.Equal(("節約タイプ", true), (tactics.GetSakusenName(0), tactics.IsSakusenAllChange));
        Assert.True(core.game_load(app, 1));
        Assert.Equal([3, 0, 3, 3, 0, 0], Levels(0));
        Assert.Equal(("攻撃タイプ", "バランスタイプ"), (tactics.GetSakusenName(3), tactics.GetSakusenName(1)));
        for (var kind = 0; kind < 6; kind++)
            core.SetCharaSakusenIdxValue(app, 0, kind, 3);
        stage.Vars[Hensu.Tactics + 1] = -1;
        Assert.Equal((1, 0), (core.GetSakusenTypeTblTotalValue(app, 0), tactics.GetCharaSakusenNo(1)));

        core.SetSakusenChangeIndex(app, 1);
        Assert.Equal(["通常攻撃　　　　　　：〇普通", "攻撃ＳＰスキル　　　：◎よく使う"], new SakusenDialog().dialogTextTbl[..2]);
        core.SetSakusenChangeIndex(app, 4);
        Assert.All(new SakusenDialog().dialogTextTbl, line => Assert.EndsWith("：－－－", line));

        int[] Levels(int chr) => [.. Enumerable.Range(0, 6).Select(kind => tactics.GetCharaSakusen(chr, kind))];
    }
}
