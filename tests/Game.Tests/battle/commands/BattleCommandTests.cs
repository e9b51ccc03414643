using GDATA;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using GameLib = gameSystem.GameLib;

namespace Valtena.Game.Tests;

/// <summary>The player chooses a command, aims, changes his mind, and flees.</summary>
public class BattleCommandTests
{
    const int Enemy = BattleStage.Enemy;

    /// <summary>Each button opens its phase, and back leads to the buttons again, with the same member.</summary>
    [Theory]
    [InlineData(BtlButton.Attack, BtlPha.ChooseEnemy)]
    [InlineData(BtlButton.Magic, BtlPha.Skills)]
    [InlineData(BtlButton.SpSkill, BtlPha.Skills)]
    [InlineData(BtlButton.Item, BtlPha.Items)]
    [InlineData(BtlButton.Escape, BtlPha.EscapeQuestion)]
    [InlineData(BtlButton.Formation, BtlPha.Formation)]
    public void A_command_can_be_given_up(int button, int phase)
    {
        using var turn = new Turn(enemies: 2);
        var (core, app) = (turn.Core, turn.App);
        turn.Choose(button);
        Assert.Equal(phase, app.btl_pha);
        if (phase is BtlPha.Skills or BtlPha.Items)
            core.BtlSelectItemAndSkillEnd(app);
        else if (phase == BtlPha.EscapeQuestion)
            core.EscapeDeclined(app);
        else
            turn.Press(Keys.Back);
        Assert.Equal((BtlPha.Command, 0, 0), (app.btl_pha, app.ret_btl_pha_idx, core.GetActQueHeadChara(app)));
        turn.Choose(BtlButton.Attack);
        Assert.Equal(BtlPha.ChooseEnemy, app.btl_pha);
    }

    /// <summary>Revival and what supports want to be chosen each time.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(23, false)]
    [InlineData(1, false)]
    public void The_last_skill_is_repeated_if_it_may_be(int skill, bool isRepeated)
    {
        using var turn = new Turn(enemies: 2);
        var (core, app) = (turn.Core, turn.App);
        var (keeps, isSet) = (true, false);
        core.SemAutoDataSet(app, 0, BtlChoice.Magic, skill, 0);
        core.BtlSemiAutoSkillSet(app, 0, ref keeps, ref isSet);
        Assert.Equal(isRepeated, isSet);
    }

    /// <summary>From the aim of a skill back leads to the list, and from there to the buttons. Nothing is used.</summary>
    [Fact]
    public void The_aim_of_a_skill_can_be_given_up_too()
    {
        using var turn = new Turn(enemies: 2);
        var (core, app) = (turn.Core, turn.App);
        turn.Choose(BtlButton.Magic);
        core.SetSkillItemNum(app, 0);
        turn.Press(0);
        Assert.Equal((BtlPha.ChooseEnemy, BtlFlg.SkillWaits), (app.btl_pha, app.btl_chr_flg[0] & BtlFlg.SkillWaits));
        turn.Press(Keys.Back);
        Assert.Equal((BtlPha.Skills, 0), (app.btl_pha, app.btl_chr_flg[0] & BtlFlg.SkillWaits));
        core.BtlSelectItemAndSkillEnd(app);
        Assert.Equal(BtlPha.Command, app.btl_pha);
    }

    /// <summary>Areas of a side lie three to a row, the front row first. Keys wrap round.</summary>
    [Theory]
    [InlineData(9, Keys.Down, 10)]
    [InlineData(9, Keys.Up, 11)]
    [InlineData(9, Keys.Right, 15)]
    [InlineData(17, Keys.Left, 11)]
    [InlineData(12, Keys.Left, 15)]
    public void Keys_move_the_aim_over_the_enemies(int from, long key, int to)
    {
        using var turn = new Turn(enemies: 9);
        turn.Choose(BtlButton.Attack);
        turn.App.area_check = (sbyte)from;
        turn.Press(key);
        Assert.Equal((to, BtlPha.ChooseEnemy), (turn.App.area_check, turn.App.btl_pha));
        Assert.Equal([Enemy + to - 9], turn.Targets);
    }

    /// <summary>The keyboard alone: attack, the enemy to the side, back, and again to the end.</summary>
    [Fact]
    public void Real_keys_lead_through_an_attack()
    {
        using var turn = new Turn(enemies: 2);
        var app = turn.App;
        turn.Type(Key.Enter);
        Assert.Equal((BtlPha.ChooseEnemy, 9), (app.btl_pha, app.area_check));
        turn.Type(Key.Down);
        Assert.Equal(10, app.area_check);
        turn.Type(Key.Escape);
        Assert.Equal(BtlPha.Command, app.btl_pha);
        turn.Type(Key.Enter);
        turn.Type(Key.Enter);
        Assert.False(app.btl_pha is BtlPha.Command or BtlPha.ChooseEnemy && turn.Core.GetActQueHeadChara(app) == 0);
    }

    [Fact]
    public void A_tap_aims_and_a_second_one_decides()
    {
        const long ThirdEnemy = 0x4000L << 11 + 3, BesideThem = 0x4000000000;
        using var turn = new Turn(enemies: 3);
        var app = turn.App;
        turn.Choose(BtlButton.Attack);
        turn.Press(ThirdEnemy);
        Assert.Equal((11, BtlPha.ChooseEnemy), (app.area_check, app.btl_pha));
        (app.btlEmyTapPosData[0], app.btlEmyTapPosData[1], app.btlEmyTapAreaDataMax) = (new(100, 100), new(300, 100), 2);
        (app.btlEmyTapAreaData[0], app.btlEmyTapAreaData[1], gameSystem.last_tap_x, gameSystem.last_tap_y) = (9, 10, 260, 110);
        turn.Press(BesideThem);
        Assert.Equal((10, BtlPha.ChooseEnemy), (app.area_check, app.btl_pha));
        turn.Press(BesideThem);
        Assert.NotEqual(BtlPha.ChooseEnemy, app.btl_pha);
        Assert.Equal([Enemy + 1], turn.Targets);
    }

    /// <summary>Range 5 is the back row: a tap before it brings the aim there, one inside decides. Range 24 is the whole side.</summary>
    [Theory]
    [InlineData(5, 12, false, 15)]
    [InlineData(5, 16, true, 16)]
    [InlineData(9, 13, false, 9)]
    [InlineData(15, 13, true, 13)]
    [InlineData(28, 10, false, 13)]
    public void Some_skills_are_aimed_at_one_shape_only(int range, int tapped, bool isInside, int aim)
    {
        using var turn = new Turn(enemies: 9);
        var app = turn.App;
        using var skill = new SkillOf(range);
        (app.btl_com_dat, app.selectSkillIdx, app.area_check) = (BtlCommand.Magic, 0, (sbyte)tapped);
        Assert.Equal((isInside, aim), (turn.Core.IsBtlAtkAreaKoteiType(app), app.area_check));
    }

    /// <summary>The enemies' side is mirrored; an enemy that fills it needs a large mark.</summary>
    [Theory]
    [InlineData(0, EnemySize.All, 1, 1)]
    [InlineData(1, EnemySize.One, -1, -1)]
    [InlineData(1, EnemySize.All, -3, -1)]
    public void Marks_lie_on_the_side_that_is_aimed_at(int side, int size, float aimWidth, float areaWidth)
    {
        using var turn = new Turn(enemies: 1);
        var app = turn.App;
        app.monster_dat_tbl[0][EnemyColumn.Size] = size;
        for (var mark = 0; mark < app.targetAreaEfe.Length; mark++)
        {
            app.targetAreaEfe[mark] = new SceneObject("mark");
            app.targetAreaTrans[mark] = app.targetAreaEfe[mark]!.Transform;
        }
        turn.Core.TargetAreaEfectRset(app, side);
        var place = app.targetAreaTrans[5]!.LocalPosition;
        Assert.Equal((aimWidth, areaWidth), (app.targetAreaTrans[0]!.LocalScale.X, app.targetAreaTrans[5]!.LocalScale.X));
        Assert.Equal(side == 0 ? turn.Core.GetBtlchrPosData(app, 4, 0) : GDAT.btl_emy_pos_dat[4, 0], place.X);
        turn.Core.TargetAreaEfectInvalid(app);
        Assert.DoesNotContain(app.targetAreaEfe, static mark => mark!.Active);
    }

    [Fact]
    public void An_empty_place_is_refused_and_any_key_ends_the_reason()
    {
        using var turn = new Turn(enemies: 2);
        var app = turn.App;
        turn.Choose(BtlButton.Attack);
        app.area_check = 17;
        turn.Press(Keys.Confirm);
        Assert.Equal(("そこには対象になる敵がいません", BtlPha.ChooseEnemy), (app.btl_msg_log_tbl, app.btl_pha));
        turn.Press(Keys.Confirm);
        Assert.Equal(("", BtlPha.ChooseEnemy), (app.btl_msg_log_tbl, app.btl_pha));
    }

    [Theory]
    [InlineData(BtlButton.Magic, "沈黙の効果で使用できません。")]
    [InlineData(BtlButton.Escape, "今、逃げ出すわけにはいかない")]
    [InlineData(BtlButton.Formation, "2ターン経過しないと陣形を変更できません")]
    public void What_cannot_be_chosen_is_explained(int button, string reason)
    {
        using var turn = new Turn(enemies: 1);
        var app = turn.App;
        (app.btl_chr_stat[0], app.normalBtlMode, app.btl_jinkei_cng_wait) = (BtlStat.SkillLock, false, 2);
        turn.Choose(button);
        Assert.Equal((BtlPha.Command, reason, 60), (app.btl_pha, app.btl_msg_log_tbl, app.btlCountTime));
        turn.Choose(BtlButton.Attack); // not read yet
        Assert.Equal(BtlPha.Command, app.btl_pha);
        turn.Press(Keys.Confirm);
        app.BtlComSel = -1;
        turn.Choose(BtlButton.Guard);
        Assert.NotEqual(BtlPha.Command, app.btl_pha);
    }

    [Fact]
    public void A_reason_can_be_read_in_a_fast_fight_too()
    {
        using var turn = new Turn(enemies: 1);
        (turn.App.normalBtlMode, turn.Core.ply_speed) = (false, 3);
        turn.Choose(BtlButton.Escape);
        for (var i = 0; i < 50; i++)
            turn.Press(0);
        Assert.Equal("今、逃げ出すわけにはいかない", turn.App.btl_msg_log_tbl);
    }

    [Fact]
    public void One_key_lets_the_party_fight_by_itself_and_ends_it()
    {
        using var turn = new Turn(enemies: 1);
        turn.Type(Key.E);
        Assert.True(turn.App.btl_auto_flg_keep);
        turn.Type(Key.E);
        Assert.False(turn.App.btl_auto_flg_keep);
    }

    [Fact]
    public void The_button_of_speed_goes_round_and_chooses_nothing()
    {
        using var turn = new Turn(enemies: 1);
        var speeds = new List<float>();
        for (var i = 0; i < 4; i++)
        {
            turn.Choose(BtlButton.Speed);
            speeds.Add(turn.Core.ply_speed);
        }
        Assert.Equal([2, 3, 1, 2], speeds);
        Assert.Equal(BtlPha.Command, turn.App.btl_pha);
    }

    [Fact]
    public void A_repeated_skill_is_aimed_at_once_and_back_from_there_is_its_list()
    {
        using var turn = new Turn(enemies: 2);
        var (core, app) = (turn.Core, turn.App);
        (app.scr_hensu[Hensu.Formation], app.scr_hensu[Hensu.Formation + 1]) = (1, 0); // each repeats what was his own
        core.SetCharaSkillFlag(app, core.GetCharaID(app, 0), 0, true);
        core.SemAutoDataSet(app, 0, BtlChoice.Magic, 0, 0);
        turn.Choose(BtlButton.Repeat);
        Assert.Equal(BtlPha.ChooseEnemy, app.btl_pha);
        turn.Press(Keys.Back);
        Assert.Equal((BtlPha.Skills, BtlChoice.Magic), (app.btl_pha, turn.Screens.OpenedList));
        core.BtlSelectItemAndSkillEnd(app);
        Assert.Equal((BtlPha.Command, 0), (app.btl_pha, app.ret_btl_pha_idx));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Lists_remember_what_was_chosen_if_the_player_likes_and_commands_begin_on_the_attack(sbyte remembers)
    {
        using var turn = new Turn(enemies: 1);
        turn.App.sys_save[SysByte.RememberCommand] = remembers;
        turn.App.scr_hensu[Hensu.LastBattleItem] = 13;
        turn.Choose(BtlButton.Item);
        Assert.Equal(remembers == 0 ? -1 : 13, turn.Screens.Cursor);
        turn.Core.BtlSelectItemAndSkillEnd(turn.App);
        turn.Core.SemAutoDataSet(turn.App, 0, BtlChoice.SpSkill, 0, 0);
        turn.BeginNext();
        Assert.Equal(BtlChoice.Attack, turn.App.selBtlBk);
    }

    [Fact]
    public void Who_was_on_guard_repeats_what_he_did_before()
    {
        using var turn = new Turn(enemies: 2);
        turn.App.sys_save[SysByte.RememberCommand] = 1;
        turn.Core.SemAutoDataSet(turn.App, 0, BtlChoice.Attack, 0, 0);
        turn.Choose(BtlButton.Guard);
        turn.BeginNext();
        turn.Choose(BtlButton.Repeat);
        Assert.Equal((BtlChoice.Attack, 0), (turn.App.selBtl, turn.App.btl_chr_flg[0] & BtlFlg.StandsBy));
    }

    [Fact]
    public void Why_nobody_can_be_aimed_at_is_read()
    {
        using var turn = new Turn(enemies: 1);
        turn.Choose(BtlButton.Attack);
        turn.App.area_check = Enemy + 8;
        turn.Core.SetTragetErrMessageSet(turn.App);
        turn.Game.Step(50);
        Assert.Equal("そこには対象になる敵がいません", turn.App.btl_msg_log_tbl);
    }

    /// <summary>The button that ends it, pressed as an earlier battle was over, means that one.</summary>
    [Fact]
    public void Automatic_battle_begins_with_the_next_frame()
    {
        using var turn = new Turn(enemies: 1);
        turn.Core.battle_auto_cancel = 1;
        turn.Choose(BtlButton.Auto);
        Assert.Equal((BtlPha.Command, false, true), (turn.App.btl_pha, turn.App.btl_auto_flg, turn.App.btl_auto_flg_keep));
        turn.Press(0);
        Assert.True(turn.App.btl_auto_flg);
    }

    /// <summary>A capsule that heals, one that revives, and a bow, which is no item for a battle.</summary>
    [Theory]
    [InlineData(0, 1000, 0)]
    [InlineData(13, 1000, 3)]
    [InlineData(13, 0, 0)]
    [InlineData(200, 1000, 4)]
    public void Items_are_used_where_they_help(int item, int hpOfOther, int reason)
    {
        using var turn = new Turn(enemies: 1);
        turn.App.btl_chr_hp[1] = hpOfOther;
        Assert.Equal((reason == 0, reason), (turn.Core.IsBtlItemUseOK(turn.App, item), turn.App.skl_use_err_code));
    }

    // Flight

    /// <summary>In a training battle the player ends it instead of fleeing.</summary>
    [Theory]
    [InlineData(BtlGroup.FirstFixed, "戦闘から離脱しますか？", "離脱しない", BtlPha.Command)]
    [InlineData(BtlGroup.Dummy, "戦闘を終了しますか？", "終了する", BtlPha.Escape)]
    public void Flight_is_asked_for(int group, string question, string answer, int phase)
    {
        using var turn = new Turn(enemies: 1);
        turn.App.scr_hensu[Hensu.MonsterGroup] = (short)group;
        turn.Choose(BtlButton.Escape);
        Bridge.Instance.RoREZBegin(EPrefab.Menu_Base, 0); // dialogs lie over screens
        turn.Game.Step(10);
        new SeenBattleScreens().AskEscape(turn.App);
        turn.Game.StepUntil(question, 60);
        turn.Game.Step(30);
        Assert.Contains(answer, turn.Game.Text);
        turn.Type(Key.Enter); // the first key shows the cursor, on no
        if (phase == BtlPha.Escape)
            turn.Type(Key.Left);
        turn.Type(Key.Enter);
        turn.Game.StepUntil(() => turn.App.btl_pha == phase, 30);
    }

    /// <summary>It takes 48 frames of battle time. Where it is not allowed it only costs the turn.</summary>
    [Theory]
    [InlineData(1, true, 48, "アルトたちは逃げ出した", BtlPha.End)]
    [InlineData(3, true, 16, "アルトたちは逃げ出した", BtlPha.End)]
    [InlineData(1, false, 69, "まわりこまれた！", BtlPha.ActionEnd)]
    public void The_party_flees_where_it_can(int speed, bool isOrdinary, int frames, string message, int phase)
    {
        using var turn = new Turn(enemies: 1);
        var (core, app) = (turn.Core, turn.App);
        app.ply_name_tbl[core.GetCharaID(app, 0)] = "アルト";
        (core.ply_speed, app.normalBtlMode, app.btl_get_exp, app.btl_get_gold, app.btl_pha) = (speed, isOrdinary, 50, 60, BtlPha.Escape);
        core.BtlPlyEscapeCtrl(app);
        Assert.Equal((message, isOrdinary ? 0 : 50, isOrdinary), (app.btl_msg_log_tbl, app.btl_get_exp, app.battle_end_flg));
        var count = 0;
        for (; count < 200 && app.btl_pha == BtlPha.Escape; count++)
            core.BtlPlyEscapeCtrl(app);
        Assert.Equal((frames, phase), (count, app.btl_pha));
    }

    /// <summary>The first command of a battle; magic ends it. An area of -1 is that of the first enemy.</summary>
    [Theory]
    [InlineData(BtlChoice.Attack, -1, -1)]
    [InlineData(BtlChoice.Magic, 0, -1)]
    [InlineData(BtlChoice.Magic, 16, 1)] // heals
    [InlineData(BtlChoice.SpSkill, 81, -1)]
    [InlineData(BtlChoice.Item, 0, 1)]
    [InlineData(BtlChoice.Item, 16, -1)] // a bomb
    [InlineData(BtlChoice.Guard, -1, -1)]
    [InlineData(BtlChoice.Repeat, -1, -1)]
    [InlineData(BtlChoice.Formation, -1, -1)]
    [InlineData(BtlChoice.Auto, -1, -1)]
    public void Every_command_is_carried_out(int choice, int number, int area)
    {
        using var stage = new BattleStage(2);
        var (core, app) = (stage.Core, stage.App);
        var (orders, isHurt) = (0, false);
        stage.Orders = _ =>
        {
            var enemy = app.btl_chr_area[core.BtlEmyFastAreaTargetGet(app)];
            isHurt |= orders == 1 && Math.Min(stage.Hp(Enemy), stage.Hp(Enemy + 1)) < 300;
            return orders++ == 0 ? new(choice, number, area < 0 ? enemy : area) : new(BtlChoice.Magic, 0, enemy);
        };
        stage.Begin([new(Gp: 999), new(Gp: 999)], [new(Hp: 300, Agility: 40), new(Hp: 300, Agility: 30)]);
        stage.StepUntil(() => app.btl_pha == BtlPha.Victory, 6000);
        Assert.True(isHurt || choice != BtlChoice.Attack);
    }

    /// <summary>Nobody stands there, and nobody can flee: the members stand by, and the enemies come to their turns.</summary>
    [Theory]
    [InlineData(BtlChoice.Attack, 17)]
    [InlineData(BtlChoice.Escape, -1)]
    public void Impossible_orders_hold_no_battle(int choice, int area)
    {
        using var stage = new BattleStage(2);
        stage.Orders = _ => new(choice, -1, area);
        stage.Begin([new(), new()], [new(Agility: 30)]);
        stage.App.normalBtlMode = false;
        stage.StepUntil(() => stage.Actor >= Enemy, 3000);
    }

    /// <summary>The first member chooses. Keys are given as the battle gets them.</summary>
    sealed class Turn : IDisposable
    {
        readonly BattleStage stage = new(2);

        public Turn(int enemies)
        {
            stage.Begin([new(Agility: 90), new()], [.. Enumerable.Repeat(new FighterValues(Agility: 10), enemies)]);
            Core.battleScreens = Screens;
            stage.StepUntil(() => App.btl_pha == BtlPha.Command && App.command_ini_wait_time == 0);
            App.normalBtlMode = true;
        }

        public QuietScreens Screens { get; } = new();

        public GameDriver Game => stage.Game;

        public gameSystem Core => stage.Core;

        public GameLib App => stage.App;

        public int[] Targets => [.. App.btl_tag_set_tbl.Take(App.tag_set_idx_max)];

        /// <summary>The first member's next turn.</summary>
        public void BeginNext()
        {
            App.BtlActionQueDataList[0] = new(0, 0, -1, -1, -1);
            Core.BtlInitEveryTurn(App);
            (App.btl_pha, App.btl_chr_flg[0]) = (BtlPha.Command, 0);
        }

        public void Choose(int button)
        {
            Core.SetBtlCommandSel(App, button);
            Press(0);
        }

        public void Press(long key)
        {
            App.joyOldOffTrg = App.joyTrg = App.joyCnt = key;
            Core.btl_main_ctrl(App);
            App.joyOldOffTrg = App.joyTrg = App.joyCnt = 0;
        }

        public void Type(Key key)
        {
            stage.Game.Press(key);
            stage.Step(8);
        }

        public void Dispose() => stage.Dispose();
    }

    /// <summary>Everything is there at once, and nobody answers but the test.</summary>
    sealed class QuietScreens : IBattleScreens
    {
        public int OpenedList { get; private set; } = -1;

        public void OpenStrip(GameLib app) { }
        public bool ShowCommands(GameLib app, int fighter)
        {
            app.isBtlCommandMove = false;
            return true;
        }
        public void HideCommands(GameLib app) { }
        public int Cursor { get; private set; }

        public void OpenList(GameLib app, int fighter, int choice, int cursor, int tab) => (OpenedList, Cursor) = (choice, cursor);
        public void CloseList(GameLib app) { }
        public void WakeList(GameLib app) { }
        public void Aim(GameLib app, int fighter) { }
        public void AskEscape(GameLib app) { }
        public void OpenFormations(GameLib app) { }
        public void ReadResult(GameLib app) { }
        public void AskAfterDefeat(GameLib app) { }
    }

    /// <summary>Skill 0 strikes with another range.</summary>
    sealed class SkillOf : IDisposable
    {
        readonly short before = GDAT.skill_data_tbl[0][SkillColumn.Range];

        public SkillOf(int range) => GDAT.skill_data_tbl[0][SkillColumn.Range] = (short)range;

        public void Dispose() => GDAT.skill_data_tbl[0][SkillColumn.Range] = before;
    }
}
