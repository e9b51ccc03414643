using System.Numerics;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>At whom the player aims: with the mouse on the stage, and who comes first when somebody is to be helped.</summary>
public sealed class AimTests
{
    const int Capsule = 0, Enemy = BattleStage.Enemy;

    static BattleStage Begin(int members, Key? held = null)
    {
        var stage = new BattleStage(members);
        if (held is { } key)
            stage.Game.Hold(key);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Core.item_set(stage.App, Capsule, 3, 0);
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1);
        stage.Begin([.. Enumerable.Repeat(new FighterValues(Hp: 200, Agility: 90), members)], [new(Hp: 5000, Agility: 5), new(Hp: 5000, Agility: 5, Area: 4)]);
        stage.App.normalBtlMode = true;
        stage.ReadLessons(() => MenuHands.IsAwake(EPrefab.Btl00_TOP) && !stage.App.isBtlCommandMove);
        stage.Step(30); // all commands stand still
        return stage;
    }

    [Fact]
    public void Who_still_walks_when_a_fight_begins_stays_on_the_attack()
    {
        using var stage = Begin(2, held: Key.Down);
        for (var frame = 0; frame < 60; frame++)
        {
            stage.Step(1);
            Assert.Equal(BtlChoice.Attack, stage.App.selBtlBk);
        }
        stage.Game.Runtime.Input.Post(InputEvent.OfKey(Key.Down, false));
        stage.Step(2);
        stage.Game.Press(Key.Down);
        Assert.NotEqual(BtlChoice.Attack, stage.App.selBtlBk);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Enter_gives_the_command_that_the_mouse_has_come_to(bool hasUsedKeys)
    {
        using var stage = Begin(2);
        if (hasUsedKeys)
            stage.Game.Press(Key.Up);
        var items = ViewBase.GetScreenRect(stage.Game.Find("アイテム").Rect, isReverseY: true).Center;
        stage.Game.MoveMouse(items.X, items.Y);
        stage.Step(3);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.Phase == BtlPha.Items);
    }

    /// <summary>The commands that are lit, by the mouse or by the cursor of keys.</summary>
    static string Lit()
    {
        var texts = new List<UiText>();
        Bridge.Instance.GetView(0)!.Object.CollectInTree(texts);
        return string.Join(' ', texts.Where(static text => text.Object.Parent is { } button && (button.Get<UiRect>()!.IsLit || button.FindDeep("CursorSA") is { Active: true })).Select(static text => text.Text));
    }

    static void Point(BattleStage stage, params ReadOnlySpan<string> commands)
    {
        foreach (var command in commands)
        {
            var place = command == "" ? new(568, 100) : ViewBase.GetScreenRect(stage.Game.Find(command).Rect, isReverseY: true).Center;
            stage.Game.MoveMouse(place.X, place.Y);
            stage.Step(3);
        }
    }

    /// <summary>The mouse goes on to empty ground. A finger has lit nothing.</summary>
    [Theory]
    [InlineData("", "攻撃", BtlChoice.Guard)]
    [InlineData("アイテム", "アイテム", BtlChoice.SpSkill)]
    [InlineData("速さ ×1", "速さ ×1", BtlChoice.Escape)]
    [InlineData("速さ ×1", "速さ ×1", BtlChoice.Repeat, Key.Up)]
    [InlineData("速さ ×1", "速さ ×1", BtlChoice.Guard, Key.Right)]
    [InlineData("finger", "", BtlChoice.Attack)]
    [InlineData("finger list", "", BtlChoice.Item)]
    public void Arrows_go_on_from_what_is_lit(string pointed, string lit, int command, Key arrow = Key.Down)
    {
        using var stage = Begin(2);
        if (pointed == "finger list") // he has opened that of the items, and left it
        {
            var items = ViewBase.GetScreenRect(stage.Game.Find("アイテム").Rect, isReverseY: true).Center;
            stage.Game.Tap(items.X, items.Y);
            stage.StepUntil(() => stage.Phase == BtlPha.Items, 10);
            stage.Step(30);
            stage.Game.Tap(1080, 574);
            stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl00_TOP), 60);
            stage.Step(20);
        }
        else if (pointed == "finger")
            stage.Game.Tap(568, 100);
        else
            Point(stage, pointed, "");
        Assert.Equal(lit, Lit());
        stage.Game.Press(arrow);
        Assert.Equal((command, command + 1), (stage.App.selBtlBk, stage.App.hard_key_now)); // which Enter gives
    }

    /// <summary>Commands lie on the way to the enemies. Of them none is lit then.</summary>
    [Fact]
    public void Enter_strikes_the_enemy_that_is_lit()
    {
        const int Other = Enemy + 1;
        using var stage = Begin(2);
        Point(stage, "防御", "");
        Assert.Equal("防御", Lit());
        stage.Game.MoveMouse(stage.App.btl_chr_down_x[Other], stage.App.btl_chr_down_y[Other] - 20);
        stage.Step(3);
        Assert.Equal("", Lit());
        Point(stage, "");
        Assert.Equal("攻撃", Lit());
        stage.Game.MoveMouse(stage.App.btl_chr_down_x[Other], stage.App.btl_chr_down_y[Other] - 20);
        stage.Step(3);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.Hp(Other) < 5000, 200);
        Assert.Equal(5000, stage.Hp(Enemy));
    }

    /// <summary>The desk has shaken. The mouse lies where an enemy stands.</summary>
    [Fact]
    public void A_mouse_that_only_trembles_takes_nothing_from_the_keys()
    {
        using var stage = Begin(2);
        var (x, y) = (stage.App.btl_chr_down_x[Enemy + 1], stage.App.btl_chr_down_y[Enemy + 1] - 20);
        stage.Game.MoveMouse(x, y);
        stage.Game.Press(Hand.Keys, "Down Up Down"); // the first one brings the cursor back from him
        for (var moves = 0; moves < 4; moves++)
            stage.Game.MoveMouse(x + moves % 2, y);
        stage.Step(3);
        Assert.Equal("攻撃", Lit());
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy, 10);
    }

    [Fact]
    public void Whoever_leaves_a_list_by_a_click_finds_its_command_lit_and_Enter_opens_it_again()
    {
        using var stage = Begin(2);
        for (var times = 0; times < 2; times++)
        {
            if (times == 0)
                stage.Game.Click("アイテム");
            else
                stage.Game.Press(Key.Enter);
            stage.StepUntil(() => stage.Phase == BtlPha.Items, 10);
            stage.Step(30);
            stage.Game.Click(1080, 574);
            stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl00_TOP), 60);
            stage.Step(20);
            Assert.Equal("アイテム", Lit());
        }
    }

    /// <summary>Enemies are marked while he aims, and the mouse may light the speed instead: then Enter is for that.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Enter_strikes_who_is_marked_after_a_click_on_the_attack(int who)
    {
        using var stage = Begin(2);
        stage.Game.Click("攻撃");
        stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy, 10);
        stage.Step(20);
        if (who != 0)
            stage.Game.MoveMouse(stage.App.btl_chr_down_x[Enemy + who], stage.App.btl_chr_down_y[Enemy + who] - 20);
        stage.Step(3);
        Point(stage, "速さ ×1");
        stage.Game.Press(Key.Enter);
        Assert.Equal((BtlPha.ChooseEnemy, 2f), (stage.Phase, stage.Core.ply_speed));
        Point(stage, "");
        Assert.Equal((short)(Enemy + who), stage.App.btl_tag_set_tbl[0]);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.Hp(Enemy + who) < 5000, 200);
    }

    /// <summary>The list sleeps behind the aim.</summary>
    [Fact]
    public void Enter_changes_the_speed_or_goes_back_when_that_is_lit_while_he_aims()
    {
        using var stage = Begin(2);
        stage.Game.Click("アイテム");
        stage.Step(30);
        stage.Game.Click(stage.Core.GetItemName(stage.App, Capsule));
        stage.StepUntil(() => stage.Phase == BtlPha.ChooseFriend, 30);
        stage.Step(20);
        Point(stage, "速さ ×1");
        stage.Game.Press(Key.Enter);
        Assert.Equal((BtlPha.ChooseFriend, 2f), (stage.Phase, stage.Core.ply_speed));
        stage.Game.MoveMouse(1080, 574);
        stage.Step(3);
        stage.Game.Press(Key.Enter);
        stage.Step(10);
        Assert.Equal(BtlPha.Items, stage.Phase);
    }

    /// <summary>The mouse rests where a command comes.</summary>
    [Fact]
    public void After_a_lesson_that_a_click_has_closed_the_attack_is_lit_and_Enter_gives_it()
    {
        using var stage = new BattleStage(1);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Begin([new(Hp: 200, Agility: 90)], [new(Hp: 5000, Agility: 5), new(Hp: 5000, Agility: 5, Area: 4)]);
        ClickToLastPage(stage);
        stage.Game.Click(1030, 309);
        stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl00_TOP) && !stage.App.isBtlCommandMove);
        stage.Step(30);
        Assert.Equal("攻撃", Lit());
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.App.btl_com_dat == BtlCommand.Attack, 10);
    }

    /// <summary>The attack comes first, and its words can be read before it stands still. The place of a command is known before it comes.</summary>
    [Theory]
    [InlineData("Enter", BtlPha.ChooseEnemy)]
    [InlineData("enemy", BtlPha.Action)]
    [InlineData("アイテム", BtlPha.Items)]
    public void Who_is_quick_need_not_wait_until_the_commands_stand_still(string pressed, int phase)
    {
        using var stage = Begin(2);
        var (app, items) = (stage.App, ViewBase.GetScreenRect(stage.Game.Find("アイテム").Rect, isReverseY: true).Center);
        var first = stage.Actor;
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy);
        stage.Step(10);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.Actor != first && MenuHands.IsAwake(EPrefab.Btl00_TOP));
        stage.Step(pressed == "アイテム" ? 1 : 7);
        if (pressed == "Enter")
            stage.Game.Press(Key.Enter);
        else if (pressed == "enemy")
            stage.Game.Click(app.btl_chr_down_x[Enemy], app.btl_chr_down_y[Enemy] - 20);
        else
            stage.Game.Click(items.X, items.Y);
        stage.StepUntil(() =>
        {
            Assert.False(pressed == "アイテム" && Lit() == "攻撃");
            return stage.Phase == phase;
        }, 20);
        if (pressed != "アイテム")
            return;
        stage.Step(30);
        stage.Game.Press(Hand.Keys, "Escape Enter"); // it has the cursor
        Assert.Equal(phase, stage.Phase);
    }

    [Fact]
    public void Who_is_under_the_mouse_is_named_and_one_click_on_him_strikes()
    {
        using var stage = Begin(2);
        var (app, other) = (stage.App, Enemy + 1);
        Point();
        Assert.True(app.BtlMessageDisp[0]);
        Assert.Equal(stage.Core.BtlChrNameGet(app, other), app.BtlMessage[0]);

        stage.Game.Press(Hand.Keys, "Up Enter"); // the arrow brings the cursor back from him
        stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy);
        stage.Step(20);
        Assert.Equal(app.btl_chr_area[Enemy], app.area_check); // nobody has moved the mouse since
        stage.Game.Press(Key.Escape);
        stage.StepUntil(() => stage.Phase == BtlPha.Command && !app.isBtlCommandMove);
        stage.Step(10);
        Point(4);
        stage.Game.Click(Middle().X + 4, Middle().Y); // before any command: an attack on him
        stage.StepUntil(() => stage.Hp(other) < 5000);
        Assert.Equal(5000, stage.Hp(Enemy));

        (float X, float Y) Middle() => (app.btl_chr_down_x[other], app.btl_chr_down_y[other] - app.btl_chr_height[other] / 2);

        void Point(float aside = 0)
        {
            stage.Game.MoveMouse(Middle().X + aside, Middle().Y);
            stage.Step(3);
        }
    }

    /// <summary>In the next turn the mouse still lies where it struck.</summary>
    [Fact]
    public void Who_clicks_again_without_moving_the_mouse_strikes_again()
    {
        using var stage = Begin(1);
        var (app, other) = (stage.App, Enemy + 1);
        float x = app.btl_chr_down_x[other], y = app.btl_chr_down_y[other] - app.btl_chr_height[other] / 2;
        stage.Game.MoveMouse(x - 9, y);
        stage.Step(3);
        for (var hp = 5000; hp > 0; hp = hp == 5000 ? stage.Hp(other) : 0)
        {
            stage.ReadLessons(() => MenuHands.IsAwake(EPrefab.Btl00_TOP) && !app.isBtlCommandMove);
            stage.Step(20);
            stage.Game.Click(x, y);
            stage.StepUntil(() => stage.Hp(other) < hp, 600);
        }
    }

    /// <summary>A fast fight: the next member's commands are there before he has moved the mouse to the only enemy, whom nobody has asked for.</summary>
    [Fact]
    public void Who_clicks_on_an_enemy_for_a_command_that_is_done_already_does_not_attack_with_the_next_member()
    {
        using var stage = new BattleStage(2);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1);
        stage.Begin([new(Hp: 2000, Agility: 90), new(Hp: 2000, Agility: 88)], [new(Hp: 5000, Agility: 5)]);
        stage.Core.ply_speed = 3;
        stage.ReadLessons(IsAsked);
        var (app, first) = (stage.App, stage.Actor);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.Actor != first && stage.Actor < Enemy && IsAsked(), 119);
        var hp = stage.Hp(Enemy);
        ClickOnEnemy();
        stage.Step(60);
        Assert.Equal((hp, BtlPha.Command), (stage.Hp(Enemy), stage.Phase));
        ClickOnEnemy();
        stage.StepUntil(() => stage.Hp(Enemy) < hp, 200);

        bool IsAsked() => MenuHands.IsAwake(EPrefab.Btl00_TOP) && !stage.App.isBtlCommandMove;

        void ClickOnEnemy() => stage.Game.Click(app.btl_chr_down_x[Enemy], app.btl_chr_down_y[Enemy] - 40);
    }

    /// <summary>A finger has pointed at nobody before.</summary>
    [Fact]
    public void Two_taps_on_an_enemy_before_any_command_strike_him()
    {
        using var stage = Begin(1);
        var (app, other) = (stage.App, Enemy + 1);
        Tap();
        stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy, 60);
        stage.Step(20);
        Assert.Equal(app.btl_chr_area[other], app.area_check);
        Tap();
        stage.StepUntil(() => stage.Hp(other) < 5000, 600);

        void Tap() => stage.Game.Tap(app.btl_chr_down_x[other], app.btl_chr_down_y[other] - app.btl_chr_height[other] / 2);
    }

    /// <summary>Two enemies stand on nine places.</summary>
    [Theory]
    [InlineData(SkillRange.One, 1)]
    [InlineData(SkillRange.Row, 3)]
    [InlineData(SkillRange.Side, 9)]
    public void Every_place_that_is_reached_is_marked_with_somebody_there_or_not(int range, int marks)
    {
        using var stage = Begin(1);
        var app = stage.App;
        app.sys_save[SysByte.TargetMode] = 1;
        stage.Core.BtlSkillUseInit(app, Enumerable.Range(0, SkillNumbers.Passives).First(skill => GDATA.GDAT.skill_data_tbl[skill][SkillColumn.Range] == range && !stage.Core.IsSupportTypeSkill(skill)));
        stage.Step(10);
        Assert.Equal(marks, app.targetAreaEfe.Count(static mark => mark is { Active: true }));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_ring_of_the_aim_is_red_among_enemies_and_blue_in_the_party(int side, bool isRed)
    {
        using var stage = Begin(1);
        stage.Core.TargetAreaEfectRset(stage.App, side);
        foreach (var half in (string[])["far", "near"])
            Assert.Equal(isRed, stage.App.targetAreaEfe[0]!.Find(half + "/ring")!.Get<SpriteRenderer>()!.Color is var color && color.R > color.B);
    }

    /// <summary>His boots, his belt and his face.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(70)]
    [InlineData(120)]
    public void A_member_is_pointed_at_from_head_to_foot(int aboveGround)
    {
        const int Who = 1;
        using var stage = Begin(3);
        var app = stage.App;
        app.btl_chr_hp.AsSpan(0, 3).Fill(100);
        app.selBtl = BtlChoice.Item;
        stage.Core.btl_use_item(app, Capsule, stage.Actor);
        stage.Step(10);
        foreach (var aside in (int[])[4, 0])
        {
            stage.Game.MoveMouse(app.btl_chr_down_x[Who] - aside, app.btl_chr_down_y[Who] - aboveGround);
            stage.Step(3);
        }
        Assert.Equal((Who, app.btl_chr_area[Who]), (stage.Core.PointedFighter, app.area_check));
    }

    [Fact]
    public void A_click_on_a_face_of_the_strip_strikes_him()
    {
        using var stage = Begin(2);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy);
        stage.Step(20);
        var icons = new List<UiImage>();
        Bridge.Instance.GetView(3)!.Object.CollectInTree(icons);
        var faces = icons.Where(static icon => icon.Object.Name == "MonSicon" && icon.Sprite != null).Select(static icon => ViewBase.GetScreenRect(icon.Rect, isReverseY: true).Center);
        foreach (var face in faces.ToArray())
        {
            stage.Game.MoveMouse(face.X - 3, face.Y);
            stage.Step(3);
            stage.Game.MoveMouse(face.X, face.Y);
            stage.Step(3);
        }
        var aimed = stage.Core.PointedFighter;
        Assert.Equal(stage.App.btl_chr_area[aimed], stage.App.area_check);
        stage.Game.Click(faces.Last().X, faces.Last().Y);
        stage.StepUntil(() => stage.Hp(aimed) < 5000, 600);
    }

    /// <summary>The first member is down and lies before the others; he is revived by a click on his body, close beside it, or on his panel.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(false, 50)]
    [InlineData(true)]
    public void One_click_helps_whom_it_points_at(bool isOnPanel, int aside = 0)
    {
        const int Fallen = 1, Revives = 13;
        using var stage = Begin(3);
        var app = stage.App;
        stage.Core.item_set(app, Revives, 1, 0);
        (app.btl_chr_hp[Fallen], app.btl_chr_hp_write[Fallen]) = (0, 0);
        stage.Step(60);
        app.selBtl = BtlChoice.Item;
        stage.Core.btl_use_item(app, Revives, stage.Actor);
        Assert.Equal(app.btl_chr_area[Fallen], app.area_check);
        app.area_check = (sbyte)app.btl_chr_area[0];
        stage.Step(10);
        var panels = new List<UiButtonPart>();
        Bridge.Instance.GetView(3)!.Object.CollectInTree(panels);
        var panel = ViewBase.GetScreenRect(panels.Where(static panel => panel.Object.Name.StartsWith("cha_waku", StringComparison.Ordinal)).ElementAt(Fallen).Object.Get<UiRect>()!, isReverseY: true).Center;
        var (x, y) = isOnPanel ? (panel.X, panel.Y) : (app.btl_chr_down_x[Fallen] + aside, app.btl_chr_down_y[Fallen] - 10);
        stage.Game.Click(x, y);
        stage.StepUntil(() => stage.Hp(Fallen) > 0, 600);
    }

    [Fact]
    public void A_click_on_bare_ground_chooses_nobody()
    {
        using var stage = Begin(2);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy);
        stage.Step(40);
        var aimed = stage.App.area_check;
        foreach (var x in (int[])[60, 560, 620])
        {
            stage.Game.Click(x, 480);
            stage.Step(40);
            Assert.Equal((BtlPha.ChooseEnemy, aimed), (stage.Phase, stage.App.area_check));
        }
    }

    /// <summary>For a skill that strikes a column, the ground has areas of its own, and they lie elsewhere than those who stand on them.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_click_right_below_an_enemy_strikes_his_column(int who)
    {
        const int Riot = 3, Below = 12;
        using var stage = Begin(1);
        var (app, enemy) = (stage.App, Enemy + who);
        ref var range = ref GDATA.GDAT.skill_data_tbl[Riot][SkillColumn.Range];
        var before = range;
        try
        {
            range = SkillRange.Column;
            stage.Core.SetCharaSkillFlag(app, 0, Riot, true);
            stage.Vars[Hensu.ElementRank] = 50;
            stage.Game.Press(Key.Up);
            stage.Game.Press(Key.Enter);
            stage.StepUntil(() => stage.Phase == BtlPha.Skills);
            stage.Step(30);
            stage.Game.Press(Key.Enter);
            stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy);
            stage.Step(20);
            foreach (var aside in (int[])[4, 0])
            {
                stage.Game.MoveMouse(app.btl_chr_down_x[enemy] + aside, app.btl_chr_down_y[enemy] + Below);
                stage.Step(3);
            }
            Assert.Equal([(short)enemy], app.btl_tag_set_tbl.Take(app.tag_set_idx_max));
            stage.Game.Click(app.btl_chr_down_x[enemy], app.btl_chr_down_y[enemy] + Below);
            stage.StepUntil(() => stage.Hp(enemy) < 5000, 600);
            Assert.Equal(5000, stage.Hp(Enemy + 1 - who));
        }
        finally
        {
            range = before;
        }
    }

    /// <summary>The commands are not there yet when he clicks where they always are.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(12)]
    [InlineData(24)]
    public void A_click_right_after_a_lesson_counts(int frames)
    {
        using var stage = new BattleStage(1);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Begin([new(Hp: 200, Agility: 90)], [new(Hp: 5000, Agility: 5), new(Hp: 5000, Agility: 5, Area: 4)]);
        stage.App.normalBtlMode = true;
        ClickToLastPage(stage);
        stage.Game.Click(1030, 509); // the commands' own place does not count yet
        Assert.False(stage.App.isBtlChartDraw);
        stage.Step(frames);
        stage.Game.Click(1030, 459);
        stage.StepUntil(() => stage.Phase == BtlPha.Skills, 90);
    }

    /// <summary>The first lesson has three.</summary>
    static void ClickToLastPage(BattleStage stage)
    {
        stage.StepUntil(() => Driver.IsDialogRunning);
        stage.Step(60);
        for (var page = 1; page < 3; page++)
        {
            stage.Game.Click(568, 300);
            stage.Step(60);
        }
    }

    /// <summary>The second half comes before the commands, with them, or after them, when Enter is for what he sees. Later an enemy can be clicked as always.</summary>
    [Theory]
    [InlineData(Hand.Mouse, 3, 6, 12, 20, 26)]
    [InlineData(Hand.Keys, 3, 6, 12, 20)]
    public void One_press_too_many_on_a_lesson_strikes_nobody(Hand hand, params int[] framesBetween)
    {
        foreach (var between in framesBetween)
        {
            using var stage = new BattleStage(1);
            stage.Core.battleScreens = new SeenBattleScreens();
            stage.Begin([new(Hp: 900, Agility: 90)], [new(Hp: 5000, Agility: 5)]);
            stage.App.normalBtlMode = true;
            ClickToLastPage(stage);
            Press();
            Assert.False(stage.App.isBtlChartDraw);
            stage.Step(between);
            Press();
            stage.Step(100);
            Assert.Equal((5000, BtlPha.Command), (stage.Hp(BattleStage.Enemy), stage.Phase));
            Press();
            stage.StepUntil(() => stage.Hp(BattleStage.Enemy) < 5000, 600);

            void Press()
            {
                if (hand == Hand.Mouse)
                    stage.Game.Click(stage.App.btl_chr_down_x[BattleStage.Enemy], stage.App.btl_chr_down_y[BattleStage.Enemy] - 40, 2);
                else
                    stage.Game.Press(Key.Enter);
            }
        }
    }

    /// <summary>The mouse rests on the second skill while keys choose the first one.</summary>
    [Theory]
    [InlineData(SkillRange.Row, 3, new[] { 4, 5 })]
    [InlineData(SkillRange.Column, 1, new[] { 4, 7 })]
    [InlineData(SkillRange.Square, 0, new[] { 1, 3, 4 })]
    public void One_click_on_a_skill_aims_it_and_its_sign_lies_as_what_is_framed(int range, int aimed, int[] besides)
    {
        const int Bash = 0, Riot = 3, List = 1, FirstKey = 26, Free = 234;
        using var stage = Begin(1);
        var (game, app, core) = (stage.Game, stage.App, stage.Core);
        ref var ownRange = ref GDATA.GDAT.skill_data_tbl[Riot][SkillColumn.Range];
        var before = ownRange;
        try
        {
            ownRange = (short)range;
            foreach (var skill in (int[])[Bash, Riot])
                core.SetCharaSkillFlag(app, 0, skill, true);
            stage.Vars[Hensu.ElementRank] = 50;
            game.Press(Key.Enter);
            stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy);
            stage.Step(5);
            var cells = Enumerable.Range(FirstKey, 9).Select(static key => new Vector2(gameSystem.sys_button_key[key, KeyColumn.HitX], gameSystem.sys_button_key[key, KeyColumn.HitY])).ToArray();
            game.Press(Key.Escape);
            stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl00_TOP) && !app.isBtlCommandMove);
            game.Press(Hand.Keys, "Up Enter");

            var images = new List<UiImage>();
            Bridge.Instance.GetView(List)!.Object.CollectInTree(images);
            var sign = images.Where(static image => image.Object.Parent!.Name == "area_icon_enemy" && image.Object.ActiveInTree).TakeLast(9).ToArray();
            var places = sign.Select(static image => ViewBase.GetScreenRect(image.Rect, isReverseY: true).Center).ToArray();
            var marked = InGrid(places).Where((_, i) => sign[i].Sprite != Bridge.Sprite.GetSkillTargetAreaIcon(Free));

            var row = ViewBase.GetScreenRect(game.Find(core.GetSkillName(app, Riot)).Rect, isReverseY: true).Center;
            game.MoveMouse(row.X, row.Y);
            game.Press(Hand.Keys, "Up");
            game.Click(row.X, row.Y);
            stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy, 60);
            stage.Step(5);
            Assert.Equal(Riot, app.selectSkillIdx);
            Assert.Equal(marked.Order(), InGrid(cells).Where((_, cell) => app.selAreaPtnID[cell] >= 0).Order());

            app.area_check = (sbyte)(Enemy + aimed); // the frame there fades and swells, the others stay
            stage.Step(3);
            Assert.Equal(besides, Enumerable.Range(0, 9).Where(cell => StrengthOfFrame(cells[cell]) == 1));
            Assert.InRange(StrengthOfFrame(cells[aimed]), 0.4f, 0.8f);
        }
        finally
        {
            ownRange = before;
        }

        static (int Column, int Row)[] InGrid(Vector2[] places)
        {
            var (least, most) = (places.Aggregate(Vector2.Min), places.Aggregate(Vector2.Max));
            return [.. places.Select(place => 2 * (place - least) / (most - least)).Select(static place => ((int)MathF.Round(place.X), (int)MathF.Round(place.Y)))];
        }

        float StrengthOfFrame(Vector2 cell) => Enumerable.Range(1, 11).Select(game.Layer).SelectMany(static layer => Enumerable.Range(0, layer.Count).Select(request => layer.CornersOf(request)[0]))
            .LastOrDefault(corner => Vector2.Distance(new(corner.Position.X, corner.Position.Y), cell + Vector2.One) < 3).Color.A;
    }
}
