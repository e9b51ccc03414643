using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>What the battle's phases wait for, and the ways out of a battle.</summary>
public class BattleStepTests
{
    const int Training = 265, Usual = 1;

    /// <summary>Frames for which the message can be read, and what follows.</summary>
    [Theory]
    [InlineData(Usual, 0, 0, "戦いに勝利しました！", BtlPha.ResultStart, Pha.Battle)]
    [InlineData(Usual, 10, 0, "敵を圧倒し、勝利しました！！", BtlPha.ResultStart, Pha.Battle)]
    [InlineData(Training, 0, 0, "そこまで、終了よ！", BtlPha.Start, Pha.BattleResult)]
    [InlineData(Usual, 0, 1, null, BtlPha.Start, Pha.BattleRetry)]
    public void A_victory_is_told_and_leads_to_its_result_or_to_the_next_battle(int group, int skipped, int battlesLeft, string? message, int phase, int gamePhase)
    {
        using var stage = Begin(BtlPha.Victory);
        var app = stage.App;
        stage.Vars[Hensu.MonsterGroup] = (short)group;
        (app.btlWinFlg, app.btlCountTime, app.btl_short_cut_num, app.mayose_btl_num) = (true, 60, skipped, (sbyte)battlesLeft);
        stage.Step();
        Assert.Equal(message ?? "", app.btl_msg_log_tbl ?? "");

        var frames = 0;
        for (; frames < 200 && app.btl_pha is BtlPha.Victory or BtlPha.EndFade && app.gamPha == Pha.Battle; frames++)
            stage.Core.btl_main_ctrl(app);

        Assert.InRange(frames, 58, 100);
        Assert.Equal((phase, gamePhase, false, true), (app.btl_pha, app.gamPha, app.battle_flg, app.battle_end_flg));
    }

    [Fact]
    public void The_player_cuts_the_victory_short_but_not_at_its_first_moment()
    {
        using var stage = Begin(BtlPha.Victory);
        var app = stage.App;
        (app.btlWinFlg, app.btlCountTime) = (true, 400);
        stage.Game.Press(Key.Enter);
        Assert.InRange(app.btlCountTime, 380, 399);
        stage.StepUntil(() => app.btlCountTime < 370);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => app.btl_pha != BtlPha.Victory, 10);
    }

    [Theory]
    [InlineData(true, Pha.GameOverSetUp)]
    [InlineData(false, Pha.BattleResult)]
    public void A_defeat_is_the_end_only_in_ordinary_battles(bool isOrdinary, int gamePhase)
    {
        using var stage = Begin(BtlPha.Defeat);
        var app = stage.App;
        (app.normalBtlMode, app.btlCountTime) = (isOrdinary, 0);
        var frames = 0;
        for (; frames < 600 && app.gamPha == Pha.Battle; frames++)
            stage.Core.btl_main_ctrl(app);
        Assert.Equal(gamePhase, app.gamPha);
        Assert.InRange(frames, 240, 320);
    }

    [Theory]
    [InlineData(BtlMsg.FirstStrike)]
    [InlineData(BtlMsg.Surprise)]
    public void Who_strikes_first_is_read_before_anybody_acts(int message)
    {
        using var stage = Begin(BtlPha.Start);
        var app = stage.App;
        (app.btl_moji_flg, app.moji_time) = (message, 40);
        stage.Step(30);
        Assert.Equal(BtlPha.Start, app.btl_pha);
        stage.StepUntil(() => app.btl_pha != BtlPha.Start, 20);
    }

    /// <summary>Nothing that is shown can hold a battle for ever.</summary>
    [Fact]
    public void What_is_never_over_is_given_up()
    {
        using var stage = Begin(BtlPha.ActionWait);
        var app = stage.App;
        (app.moji_time, app.btl_act_end_kouka_chk, app.mov_chk_cnt) = (10_000, true, 0);
        var frames = 0;
        for (; frames < 600 && app.btl_pha == BtlPha.ActionWait; frames++)
            stage.Core.btl_main_ctrl(app);
        Assert.Equal((322, BtlPha.Commit), (frames, app.btl_pha));
    }

    [Fact]
    public void At_triple_speed_messages_and_talks_are_over_three_times_as_soon_but_not_the_shaking_of_the_device()
    {
        using var stage = Begin(BtlPha.EnemyEvent);
        var (core, app) = (stage.Core, stage.App);
        core.ply_speed = 3;
        (app.btlCountTime, app.btlCritiaclVibrationWait) = (30, 30);
        core.BtlMessageReq(app, "アルト", "の攻撃！", 20);
        (app.btl_msg_log_tbl2, app.btl_msg_log_time2) = ("弱点！", 27);
        for (var frame = 0; frame < 9; frame++)
        {
            core.BtlMessageCtrl(app);
            core.BtlTimeCtrl(app);
            core.BtlCritiaclVibrationCtrl(app);
        }
        Assert.Equal((3, 3, 21), (app.btlCountTime, app.btl_msg_log_time, app.btlCritiaclVibrationWait));
        Assert.Equal(("アルトの攻撃！", ""), (app.btl_msg_log_tbl, app.btl_msg_log_tbl2));
    }

    [Fact]
    public void Back_from_the_formations_the_cursor_is_on_their_command()
    {
        const int CommandOfFormation = 8, ButtonOfFormation = 9;
        using var stage = Begin(BtlPha.Formation);
        var app = stage.App;
        (app.ret_btl_pha[0], app.ret_btl_pha_idx, app.selBtlBk) = (BtlPha.Command, 1, CommandOfFormation);
        stage.Step(5);
        Assert.Equal(BtlPha.Formation, app.btl_pha);
        stage.Core.battleScreens.OpenFormations(app);
        stage.StepUntil(() => app.btl_pha != BtlPha.Formation, 5);
        Assert.Equal((BtlPha.Command, 0, ButtonOfFormation), (app.btl_pha, app.ret_btl_pha_idx, app.selBtlBk));
    }

    [Fact]
    public void Screens_learn_who_acts_next_and_who_is_aimed_at()
    {
        const int P0 = 0, P1 = 1, E0 = BattleStage.Enemy, E1 = E0 + 1, Aimed = gameSystem.AimedInOrder, Attack = 2;
        using var stage = new BattleStage(2);
        stage.Begin([new(Agility: 90), new(Agility: 60)], [new(Agility: 40), new(Agility: 20)]);
        var (core, app) = (stage.Core, stage.App);
        stage.StepUntil(() => app.btl_pha == BtlPha.Command);
        Assert.Equal([E1, E0, P1, P0], core.GetActQueTblData(app));
        Assert.Equal([E1, E0, P1, P0], core.GetActQueTblList(app).Select(static place => place.Fighter));
        Assert.Equal(0, core.GetActQueTblList(app)[^1].Position);

        (app.btl_pha, app.btl_com_dat, app.tag_set_idx_max) = (BtlPha.ChooseEnemy, BtlCommand.Magic, 2);
        (app.btl_tag_set_tbl[0], app.btl_tag_set_tbl[1], app.btl_chr_hp[P1]) = (E0, E1, 0);
        Assert.Equal([P0, E0 | Aimed, E1 | Aimed], core.GetActQueTblData(app));
        Assert.Equal(-1, core.GetActQueTblList(app).Single(static place => place.Fighter == P1).Position);
        Assert.True(core.IsZokuYuuretuDraw(app));

        app.btl_emy_zoku[1] = 3;
        app.btl_chr_add_str[E0] = -20;
        core.BtlMessageReq(app, "ハイブースト", "", 40);
        app.btl_skl_msg_flg = true;
        stage.Step();
        Assert.Equal(("ハイブースト", 0xFFC22F), (app.BtlMessage[0], app.BtlMessageColor[0])); // skills are golden
        Assert.Equal((2, 3, 2), (core.GetEnemyParamList(app, false).Count, core.GetEnemyParamList(app, false)[1].Zoku, core.GetBtlStatUpdownRank(app, E0, Attack)));
    }

    /// <summary>Members have the figures of their characters, wherever these stand in the party.</summary>
    [Fact]
    public void Figures_belong_to_characters_and_enemies()
    {
        using var stage = Begin(BtlPha.Command);
        var (core, app) = (stage.Core, stage.App);
        (stage.Vars[Hensu.Formation], stage.Vars[Hensu.Formation + 1]) = (1, 0);
        Assert.Equal([1, 0, 2, 9], new[] { 0, 1, 2, BattleStage.Enemy }.Select(fighter => core.BtlChrObjIdxGet(app, fighter)));
        Assert.Equal([46, 45, 47, 60], new[] { 0, 1, 2, BattleStage.Enemy }.Select(fighter => core.BtlChrObjIdxGetKage(app, fighter)));
    }

    static BattleStage Begin(int phase)
    {
        var stage = new BattleStage(2);
        stage.Begin([new(), new()], [new()]);
        var app = stage.App;
        (app.battle_flg, app.btl_pha, app.battle_efe_idx, app.btl_moji_flg, app.moji_time) = (true, phase, -1, 0, 0);
        stage.Core.BtlMessageClear(app);
        return stage;
    }
}
