using RoREZ.Config;
using Valtena.Engine;
using GameLib = gameSystem.GameLib;

namespace Valtena.Game.Tests;

/// <summary>The ways on from a lost battle.</summary>
public class BattleLostTests
{
    const int Revive = 0, Retry = 1, Leave = 2, Group = 5, Capsule = 0, RevivalStone = 511;

    /// <summary>The first battle has an enemy that is more than its kind; the party was surprised, and has used an item.</summary>
    [Fact]
    public void A_battle_that_is_fought_again_is_the_same_and_nothing_is_used_up()
    {
        using var stage = new BattleStage(3);
        var (core, app) = (stage.Core, stage.App);
        core.battleScreens = new Screens(Retry);
        stage.Vars[1] = 10; // the story has begun
        core.AddItem(app, Capsule, 5);
        var held = core.item_get(app, Capsule);
        do
            stage.Begin(Group);
        while (!EnemiesOf(app).Any(static enemy => enemy.Variant != 0));
        var enemies = EnemiesOf(app);
        (app.sensei_flg, app.fuiuchi_flg) = (false, true);
        stage.StepUntil(() => core.item_get(app, Capsule) < held);

        Lose(stage);
        stage.StepUntil(() => app.btl_retry_flg != 0);
        stage.StepUntil(() => app.gamPha == Pha.Battle);

        Assert.Equal(held, core.item_get(app, Capsule));
        Assert.Equal(enemies, EnemiesOf(app));
        Assert.Equal("不意をつかれた！", app.btl_msg_log_tbl);
        Assert.InRange(stage.Hp(0), 1, int.MaxValue);
        stage.StepUntil(() => core.item_get(app, Capsule) < held);
    }

    /// <summary>A defeat in the second battle of a chain leads back to the first one, and the second comes again as it was.</summary>
    [Fact]
    public void A_chain_of_battles_is_fought_again_from_its_start()
    {
        using var stage = new BattleStage(3);
        var app = stage.App;
        stage.Core.battleScreens = new Screens(Retry);
        stage.Vars[Hensu.LastMonsterGroup] = Group;
        stage.Begin(BtlGroup.Chain);
        var first = EnemiesOf(app);
        WinChained(stage);
        var second = EnemiesOf(app);
        Lose(stage);
        stage.StepUntil(() => app.gamPha == Pha.Battle);
        Assert.Equal(first, EnemiesOf(app));
        WinChained(stage);
        Assert.Equal(second, EnemiesOf(app));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void In_the_arena_trying_again_leads_back_to_the_first_team_and_says_so(int won)
    {
        const int FirstTeam = 208;
        using var stage = new BattleStage(3);
        var app = stage.App;
        app.scr_flg[Flg.ArenaStart] = 2;
        stage.Begin(FirstTeam);
        for (var fight = 0; fight < won; fight++)
            WinChained(stage);
        Assert.Equal(FirstTeam + won, stage.Vars[Hensu.MonsterGroup]);
        stage.Core.battleScreens = new SeenBattleScreens();
        Lose(stage);
        stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl03_GameOver));
        stage.Step(70);
        var player = new MenuHands(stage.Game, Hand.Keys);
        player.Do("down decide");
        stage.Step(20);
        Assert.Contains("今回の闘技場で最初に戦った敵チームから再挑戦します。", stage.Game.Text);
        player.Do("left decide");
        stage.StepUntil(() => app.gamPha == Pha.Battle);
        Assert.Equal(FirstTeam, stage.Vars[Hensu.MonsterGroup]);
    }

    static void WinChained(BattleStage stage)
    {
        var app = stage.App;
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            app.btl_chr_hp[enemy] = app.btl_chr_hp_write[enemy] = 1;
        stage.StepUntil(() => app.gamPha != Pha.Battle);
        stage.StepUntil(() => app.gamPha == Pha.Battle);
    }

    /// <summary>A revival stone is used before premium stones.</summary>
    [Theory]
    [InlineData(1, 500, 0, 0)]
    [InlineData(0, 120, 0, -120)]
    public void With_a_stone_everybody_stands_up_and_the_battle_goes_on(int revivalStones, int premium, int stonesLeft, int cost)
    {
        using var stage = new BattleStage(2);
        var (core, app) = (stage.Core, stage.App);
        core.battleScreens = new Screens(Revive);
        core.item_set(app, RevivalStone, revivalStones, 0);
        core.kakin_dat_set(app, premium, 0);
        stage.Begin([new(), new()], [new(Hp: 400)]);
        Lose(stage);
        stage.StepUntil(() => stage.Hp(0) > 0 && stage.Hp(1) > 0);
        Assert.Equal((stonesLeft, premium, cost), (core.item_get(app, RevivalStone), core.kakin_dat_get(app), app.btl_shouhi_agp_num));
        stage.StepUntil(() => app.btl_pha == BtlPha.Victory);
    }

    [Theory]
    [InlineData(0, 119, 0, "契刻石が足りないため復活できません。")]
    [InlineData(1, 500, 1, "この戦闘は復活できません。")]
    [InlineData(1, 0, 0, "")]
    public void Who_cannot_pay_or_must_not_is_told_so(int revivalStones, int premium, int isForbidden, string reason)
    {
        using var stage = new SkillStage();
        var (core, app) = (stage.Core, stage.App);
        core.item_set(app, RevivalStone, revivalStones, 0);
        core.kakin_dat_set(app, premium, 0);
        app.scr_flg[Flg.NoRevival] = (sbyte)isForbidden;
        Assert.Equal((reason.Length > 0, reason), (core.IsGameOverGrayDown(app, Revive), core.GetGrayDownDialog(app)));
        Assert.False(core.IsGameOverGrayDown(app, Retry));
        Assert.Equal(3, core.GetBtlGameOverHintText(app).Distinct().Count());
    }

    [Theory]
    [InlineData(155, "ムントの腕が上がったら")]
    [InlineData(185, "アナザレイナが")] // by the name that the player has given
    public void After_a_great_fight_its_trick_is_told_and_no_other_way_to_win(int group, string trick)
    {
        using var stage = new SkillStage();
        stage.Vars[Hensu.MonsterGroup] = (short)group;
        for (var i = 0; i < 50; i++)
        {
            var hints = stage.Core.GetBtlGameOverHintText(stage.App);
            Assert.Contains(trick, hints[0]);
            Assert.DoesNotContain(hints[1..], static hint => hint.Contains("させるスキル", StringComparison.Ordinal) || hint.Contains("ジンフォース", StringComparison.Ordinal));
        }
    }

    /// <summary>An ordinary battle leads to the last automatic save, or to the title where there is none; one of the story back to the map.</summary>
    [Theory]
    [InlineData(true, Pha.Title)]
    [InlineData(false, Pha.Field)]
    public void A_lost_battle_can_be_left(bool isOrdinary, int phase)
    {
        using var stage = new BattleStage(2);
        stage.Core.battleScreens = new Screens(Leave);
        stage.Begin([new(), new()], [new()]);
        stage.App.normalBtlMode = isOrdinary;
        stage.App.gamPha = Pha.GameOverSetUp;
        stage.StepUntil(() => stage.App.gamPha == phase);
    }

    [Fact]
    public void Who_tries_again_has_the_GP_and_batteries_with_which_he_began()
    {
        using var stage = new BattleStage(2);
        stage.Core.battleScreens = new Screens(Retry);
        int[] strength = [Hensu.Mp, Hensu.Mp + 1, Hensu.Charge, Hensu.DollBattery];
        foreach (var one in strength)
            stage.Vars[one] = 30;
        stage.Begin(Group);
        stage.App.normalBtlMode = false;
        foreach (var one in strength)
            stage.Vars[one] = 2;
        stage.App.gamPha = Pha.GameOverSetUp;
        stage.StepUntil(() => stage.App.gamPha == Pha.Battle);
        Assert.All(strength, one => Assert.InRange(stage.Vars[one], 30, 1000));
    }

    /// <summary>Whoever hurries the enemy's blow along still reads the advice, and chooses one of the ways himself. A key that he holds chooses nothing.</summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(17, false)]
    [InlineData(17, true)]
    [InlineData(0, false)]
    public void Who_presses_on_while_the_party_falls_sees_that_it_has_fallen(int pause, bool byMouse)
    {
        const int Readable = 55, Longest = 100;
        using var stage = new BattleStage(1);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1);
        stage.Begin([new(Hp: 1, Agility: 1)], [new(Agility: 99, Attack: 999)]);
        stage.App.normalBtlMode = true;
        var seen = 0;
        for (var frame = 0; frame < 1200 && seen < Longest && (seen == 0 || stage.App.gamPha == Pha.GameOver); frame++)
        {
            if (byMouse)
            {
                if (frame % pause == 0)
                    stage.Game.Click(568, 360, 2); // there is the first way
            }
            else if (pause == 0 || frame % pause == 0)
                stage.Game.Hold(Key.Enter);
            else if (frame % pause == 2)
                stage.Game.Release(Key.Enter);
            stage.Step();
            if (MenuHands.IsAwake(EPrefab.Btl03_GameOver))
                seen++;
        }
        Assert.InRange(seen, byMouse ? Readable / 3 : pause == 0 ? Longest : Readable, Longest); // a click takes three frames
    }

    [Fact]
    public void Whoever_has_lost_reads_only_that_all_have_fallen()
    {
        using var stage = new BattleStage(1);
        var app = stage.App;
        app.sys_save[SysByte.BattleEffects] = 1; // else there is one line for all messages
        stage.Begin([new(Hp: 1, Agility: 1)], [new(Agility: 99, Attack: 999)]);
        stage.StepUntil(() => stage.Phase == BtlPha.Defeat);
        Assert.Equal(("全滅した・・・", ""), (app.btl_msg_log_tbl, app.btl_msg_log_tbl2));
    }

    static void Lose(BattleStage stage)
    {
        const int AtOnce = 3;
        for (var member = 0; member < stage.App.btl_ply_max - stage.App.btl_ply_kara_num; member++)
            stage.Core.BtlDeathSet(stage.App, member, AtOnce, -1);
        stage.StepUntil(() => stage.App.gamPha == Pha.GameOver);
    }

    static (int Number, int Area, int Variant)[] EnemiesOf(GameLib app)
        => [.. Enumerable.Range(0, app.btl_emy_max).Select(enemy => ((int)app.btl_emy_no[enemy], (int)app.btl_chr_area[BattleStage.Enemy + enemy],
            app.btl_chr_flg2[BattleStage.Enemy + enemy] & (BtlFlg2.Giant | BtlFlg2.Fleet)))];

    /// <summary>Members use capsules as long as there are some; after a defeat the way is clear.</summary>
    sealed class Screens(int way) : PlainBattleScreens, IBattleScreens
    {
        protected override BattleOrder Choose(GameLib app, int fighter)
            => Glb.Wk.game_system.item_get(app, Capsule) > 0 ? new(BtlChoice.Item, Capsule, app.btl_chr_area[fighter]) : new(BtlChoice.Attack);

        void IBattleScreens.AskAfterDefeat(GameLib app)
        {
            Glb.Wk.game_system.GetGameOverSelectText(app, way);
            Glb.Wk.game_system.SetGameOverFadeOut(app);
        }
    }
}
