using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Fights as players see them, from the first command to the way back, with one device alone.</summary>
public sealed class FightScreensTests
{
    const int Capsule = 0, Ampoule = 4, RevivalStone = 511;

    /// <summary>The party acts long before the enemies.</summary>
    internal static (BattleStage Stage, MenuHands Player) Begin(Hand hand, int members = 2, int enemyHp = 5000)
    {
        var stage = new BattleStage(members);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Core.item_set(stage.App, Capsule, 3, 0);
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        stage.Begin([.. Enumerable.Repeat(new FighterValues(Agility: 90), Math.Min(members, 3))], [new(Hp: enemyHp, Agility: 5), new(Hp: enemyHp, Agility: 5, Area: 4)]);
        stage.App.normalBtlMode = true;
        var player = new MenuHands(stage.Game, hand);
        if (hand != Hand.Mouse)
            stage.Core.icade_btn_on_cnt = PadTimer.InUse; // the party has come by keys
        AwaitCommands(stage, hand);
        return (stage, player);
    }

    static void AwaitCommands(BattleStage stage, Hand hand)
    {
        stage.ReadLessons(() => MenuHands.IsAwake(EPrefab.Btl00_TOP) && !stage.App.isBtlCommandMove, hand);
        stage.Step(30); // all of them stand still
    }

    /// <summary>Decides for what is aimed at.</summary>
    static void Strike(BattleStage stage, MenuHands player, Hand hand)
    {
        const float FirstCellX = 1058, FirstCellY = 280;
        stage.ReadLessons(() => stage.Phase == BtlPha.ChooseEnemy && !stage.App.isBtlChartDraw, hand);
        stage.Step(10);
        if (hand == Hand.Mouse)
            player.Click(FirstCellX, FirstCellY);
        else
            stage.Game.Press(hand, Valtena.Engine.Key.Enter);
    }

    [Fact]
    public void While_the_player_is_asked_whether_to_leave_the_fight_stands_still_behind_the_question()
    {
        const string Question = "タイトルへ戻りますか？";
        var (stage, player) = Begin(Hand.Keys);
        using var _ = stage;
        player.Do("decide", "攻撃");
        Strike(stage, player, Hand.Keys);
        stage.StepUntil(() => stage.Phase == BtlPha.Action);
        foreach (var hand in new[] { Hand.Mouse, Hand.Pad, Hand.Keys })
        {
            var leaves = hand == Hand.Keys;
            Hold(hand, 2);
            stage.Step(20);
            Assert.DoesNotContain(Question, stage.Game.Text); // it only came a moment too late
            Hold(hand, 62);
            stage.Game.StepUntil(Question);
            stage.Step(20);
            Assert.NotNull(Behind());
            stage.Game.Press(leaves ? Key.Left : Key.Escape);
            stage.Step(10);
            if (leaves)
                stage.Game.Press(Key.Enter);
            stage.Step(40);
            Assert.Null(Behind());
            if (!leaves)
                stage.StepUntil(() => stage.Hp(BattleStage.Enemy) < 5000);
        }
        stage.Game.StepUntil(() => stage.App.gamPha == Pha.Title);

        void Hold(Hand hand, int frames)
        {
            if (hand == Hand.Mouse)
                stage.Game.Click(568, 100, frames, MouseButton.Right);
            else if (hand == Hand.Pad)
                stage.Game.Press(PadButton.East, frames);
            else
                stage.Game.Press(Key.Escape, frames);
        }

        static SceneObject? Behind() => Runtime.Current.Scene.RootObjects.Select(static thing => thing.FindDeep("picture behind")).FirstOrDefault(static found => found != null);
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void A_fight_is_fought_by_hand(Hand hand)
    {
        var (stage, player) = Begin(hand);
        using var _ = stage;
        Assert.Equal(0, Allocated.Least(() => stage.Step(), 200)); // while he thinks
        Assert.True(IsMarked());
        player.Do("decide", "攻撃");
        Assert.Equal(BtlPha.ChooseEnemy, stage.Phase);
        player.ReturnTo(EPrefab.Btl00_TOP); // he has thought better of it
        player.Do("decide", "攻撃");
        Strike(stage, player, hand);
        stage.StepUntil(() => stage.Hp(BattleStage.Enemy) < 5000);
        Assert.False(IsMarked());

        AwaitCommands(stage, hand);
        player.Do("up up up decide", "アイテム");
        Assert.Equal((true, false), (MenuHands.IsAwake(EPrefab.Menu01_item), IsStripShown()));
        player.ReturnTo(EPrefab.Btl00_TOP);
        AwaitCommands(stage, hand);
        Assert.True(IsStripShown());
        var (turns, charge) = (stage.App.btl_all_trun, Charge());
        player.Do("up decide", "防御"); // from the items on
        stage.StepUntil(() => stage.App.btl_all_trun != turns);
        Assert.Equal(charge + 1, Charge());
        Assert.Equal((false, 0), (stage.App.dam_bar_write_flg[BattleStage.Enemy], stage.App.btlTotalDamage)); // they were there for the blow

        foreach (var enemy in (int[])[BattleStage.Enemy, BattleStage.Enemy + 1])
            stage.App.btl_chr_hp[enemy] = stage.App.btl_chr_hp_write[enemy] = 1;
        AwaitCommands(stage, hand);
        player.Do("left up decide", "オート");
        stage.StepUntil(() => stage.Phase == BtlPha.Victory);
        stage.StepUntil(() =>
        {
            if (hand == Hand.Mouse) // anywhere
                stage.Game.Click(568, 300);
            else
                stage.Game.Press(hand, Valtena.Engine.Key.Enter);
            return stage.App.gamPha == Pha.Field;
        }, 900);
        Assert.False(Bridge.Instance.IsActive);

        int Charge() => stage.Vars[Hensu.Charge] + stage.Vars[Hensu.Charge + 1];

        bool IsMarked() => stage.Core.actorMark.OrNull()?.Active == true;

        static bool IsStripShown() => Bridge.Instance.GetView(3)!.Object.FindDeep("btl_header_layout")!.Active;
    }

    [Fact]
    public void Quick_hands_give_an_item_with_three_presses()
    {
        var (stage, _) = Begin(Hand.Keys);
        using var fight = stage;
        stage.Game.Press(Hand.Keys, "Up Up Up");
        for (var presses = 0; presses < 3; presses++)
        {
            stage.Game.Press(Valtena.Engine.Key.Enter);
            stage.Step(5);
        }
        stage.StepUntil(() => stage.Core.GetItemHaveNum(stage.App, Capsule, false) == 2, 200);
    }

    /// <summary>In fast fights others take their place in the next frame, or come a few frames after them.</summary>
    [Fact]
    public void Words_in_a_fight_never_blink()
    {
        const int Least = 10, Gap = 3, Usual = 60;
        const string First = "はじめの言葉", Second = "次の言葉", Last = "終わりの言葉";
        var (stage, player) = Begin(Hand.Keys);
        using var _ = stage;
        player.Do("decide", "攻撃");
        Strike(stage, player, Hand.Keys);
        stage.StepUntil(() => stage.Phase == BtlPha.Action);
        stage.Step(Least);
        var seen = new List<string>();
        Tell(First, 1);
        Tell(Second, 2 * Least);
        stage.Core.BtlMessageClear(stage.App);
        Look(Gap);
        Tell(Last, 1);
        Assert.Equal([.. Enumerable.Repeat(First, Least), .. Enumerable.Repeat(Second, seen.Count - Least - 1), Last], seen);

        void Tell(string words, int frames)
        {
            stage.Core.BtlMessageReq(stage.App, words, "", Usual);
            Look(frames);
        }

        void Look(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                stage.Step();
                seen.Add(FightPicture.Text(FightPicture.Screen(EPrefab.Btl00_BASE, 3)!, "message1/TEXT1"));
            }
        }
    }

    [Fact]
    public void Until_the_fight_is_seen_again_the_formations_are()
    {
        var (stage, _) = Begin(Hand.Keys);
        using var _ = stage;
        var app = stage.App;
        (app.ret_btl_pha[0], app.ret_btl_pha_idx, app.btl_pha) = (BtlPha.Command, 1, BtlPha.Formation);
        stage.Core.battleScreens.OpenFormations(app);
        stage.Step(10);
        stage.Game.Hold(Valtena.Engine.Key.Enter);
        stage.StepUntil(() =>
        {
            Assert.True(!app.menuBackDrawFlg || Bridge.Instance.IsContainPrefab(EPrefab.Menu_Jinkei) || Driver.Instance!.NotFlipCount > 0, "only the backdrop is seen");
            return !app.menuBackDrawFlg;
        }, 10);
        Assert.Equal(BtlPha.Command, stage.Phase);
    }

    /// <summary>The tabs of the list before are gone, and no cursor stands on them.</summary>
    [Theory]
    [InlineData("up", "up up up up")]
    [InlineData("up up up", "up up")]
    public void After_a_list_with_tabs_the_formations_have_their_cursor(string before, string after)
    {
        const int List = 1, Power = 0, Speed = 8;
        var (stage, player) = Begin(Hand.Keys, Hensu.PartySlots);
        using var _ = stage;
        stage.Core.JinkeiDataInit(stage.App);
        stage.Core.SetCharaSkillFlag(stage.App, 0, Power, true);
        stage.Core.SetCharaSkillFlag(stage.App, 0, Speed, true);
        player.Do(before + " decide");
        player.ReturnTo(EPrefab.Btl00_TOP);
        AwaitCommands(stage, Hand.Keys);
        player.Do(after + " decide down");
        var formations = (Btl_Jinkei_View)Bridge.Instance.GetView(List)!;
        Assert.Equal(1, formations.m_Selected);
        Assert.Equal([false, true, false], FightPicture.Parts(formations.Object, "formation_button").Select(static row => FightPicture.IsShown(row, "CursorSA")));
    }

    /// <summary>What was used last is remembered. Of the bombs nothing is left, of the drinks there is another one.</summary>
    [Theory]
    [InlineData(16, -1)]
    [InlineData(3, Ampoule)]
    public void The_items_open_on_the_tab_of_the_last_one_at_its_top_when_that_is_used_up(short last, int chosen)
    {
        const int LastBomb = 23;
        var (stage, player) = Begin(Hand.Keys);
        using var _ = stage;
        for (var item = Capsule + 1; item <= LastBomb; item++)
            stage.Core.item_set(stage.App, item, item == Ampoule ? 1 : 0, 0);
        stage.Vars[Hensu.LastBattleItem] = last;
        player.Do("up up up decide", "アイテム");
        var list = (Menu01_item_View)Bridge.Instance.GetView(1)!;
        Assert.Equal((chosen, 0, Bridge.Menu.GetItemUseType(last)), (list.SelectItemId, list.m_Selected, list.m_ItemType - RoREZ.Info.Item.EItemType.BattleSupplies));
        player.Do("right previous");
        Assert.True(InputFocus.Instance!.GetIsTabMode(1)); // whoever turns the page goes through the tabs
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void The_panels_of_the_result_begin_where_those_of_the_fight_stood(int members)
    {
        var (stage, player) = Begin(Hand.Keys, members, enemyHp: 1);
        using var _ = stage;
        var before = FirstPanel(EPrefab.Btl00_BASE);
        player.Do("left up decide", "オート");
        stage.StepUntil(() => stage.Phase == BtlPha.Victory);
        stage.Game.Hold(Valtena.Engine.Key.Enter);
        stage.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.Btl07_Result), 600);
        Assert.Equal(before, FirstPanel(EPrefab.Btl07_Result), 2f);

        static float FirstPanel(EPrefab screen)
            => ViewBase.GetScreenRect(FightPicture.Parts(Driver.GetView(Bridge.Instance.ContainPrefab(screen))!.Object, "cha_waku")[0].Root.Get<UiRect>()!, isReverseY: true).X;
    }

    /// <summary>They stand where they stand among the commands.</summary>
    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void While_others_act_or_somebody_is_aimed_at_the_party_can_be_left_alone_and_the_speed_changed(Hand hand)
    {
        const int Power = 0;
        const float Side = 64, SpeedY = 270, AutoY = 358;
        var (stage, player) = Begin(hand);
        using var _ = stage;
        player.Do("decide", "攻撃");
        Press(Key.Q, SpeedY);
        Assert.Equal((2, BtlPha.ChooseEnemy), (stage.Core.ply_speed, stage.Phase));
        Strike(stage, player, hand);
        stage.StepUntil(() => stage.Phase == BtlPha.Action);
        stage.Step(2);
        var speed = stage.Core.ply_speed;
        Press(Key.Q, SpeedY);
        Assert.Equal(speed + 1, stage.Core.ply_speed);
        Press(Key.E, AutoY);
        Assert.True(stage.App.btl_auto_flg_keep);
        Press(Key.E, AutoY);
        Assert.False(stage.App.btl_auto_flg_keep);

        AwaitCommands(stage, hand);
        stage.Core.SetCharaSkillFlag(stage.App, stage.Core.GetCharaID(stage.App, stage.Core.GetActQueHeadChara(stage.App)), Power, true);
        player.Do("up decide", "ジンフォース");
        player.Do("decide", stage.Core.GetSkillName(stage.App, Power));
        Assert.Equal(BtlPha.ChooseEnemy, stage.Phase);
        Press(Key.E, AutoY);
        var turns = stage.App.btl_all_trun;
        stage.StepUntil(() => stage.App.btl_all_trun > turns + 2);
        Assert.True(stage.App.btl_auto_flg);

        void Press(Key key, float y)
        {
            if (hand == Hand.Mouse)
                player.Click(Side, y);
            else
                stage.Game.Press(hand, key);
            stage.Step(2);
        }
    }

    [Fact]
    public void The_speed_stays_in_sight_when_the_party_begins_to_fight_by_itself()
    {
        var (stage, _) = Begin(Hand.Keys);
        using var __ = stage;
        stage.Game.Hold(Key.E);
        for (var frame = 0; frame < 10; frame++)
        {
            stage.Step();
            Assert.Contains("速さ ×1", stage.Game.Text);
        }
        Assert.True(stage.App.btl_auto_flg);
    }

    /// <summary>アルト and レイナ would quarrel here, too.</summary>
    [Fact]
    public void What_an_enemy_warns_of_stands_while_one_chooses()
    {
        const int Husband = 306, Wife = 307;
        using var stage = new BattleStage(2);
        var app = stage.App;
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1);
        stage.Begin([new(Agility: 90), new(Agility: 90)], [new(Hp: 5000, Agility: 120), new(Hp: 5000, Agility: 5, Area: 4)], Husband, Wife);
        stage.StepUntil(() => gameSystem.IsBlowAnnounced(app));
        AwaitCommands(stage, Hand.Keys);
        stage.Step(20);
        Assert.Equal("けんか夫は両手をふり上げている", app.BtlMessage[0]);
        Assert.Contains("防御", app.BtlMessage[1]);
    }

    /// <summary>レイナ stands in front, and has fallen.</summary>
    [Fact]
    public void Only_who_still_stands_calls_out_what_helps()
    {
        const int Husband = 306, Wife = 307;
        using var stage = new BattleStage(2);
        var app = stage.App;
        (stage.Vars[Hensu.Formation], stage.Vars[Hensu.Formation + 1]) = (1, 0);
        stage.Begin([new(), new(Hp: 90_000)], [new(Hp: 5000, Agility: 120), new(Hp: 5000, Agility: 5, Area: 4)], Husband, Wife);
        stage.Core.BtlDeathSet(app, 0, 0, BattleStage.Enemy);
        stage.StepUntil(() => gameSystem.IsBlowAnnounced(app));
        Assert.Contains("\nアルト「", app.words[0]);
    }

    /// <summary>Who wants to take over is heard at once.</summary>
    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Automatic_fighting_ends_also_while_somebody_speaks(Hand hand)
    {
        const int Digger = 151;
        using var stage = new BattleStage(2);
        var app = stage.App;
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1);
        stage.Begin(Digger);
        app.btl_auto_flg_keep = true;
        stage.StepUntil(() =>
        {
            app.btl_chr_hp_max.CopyTo(app.btl_chr_hp, 0);
            app.btl_chr_hp_max.CopyTo(app.btl_chr_hp_write, 0);
            return app.kaiwa_flg;
        }, 9000);
        stage.Step(30);
        if (hand == Hand.Mouse)
            stage.Game.Click(64, 358);
        else
            stage.Game.Press(hand, Key.E);
        stage.Step(2);
        Assert.False(app.btl_auto_flg_keep);
    }

    [Fact]
    public void The_key_of_automatic_battle_counts_while_the_commands_slide_in()
    {
        using var stage = new BattleStage(1);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        stage.Begin([new(Agility: 90)], [new(Hp: 5000, Agility: 5)]);
        stage.StepUntil(() => stage.App.isBtlCommandMove);
        stage.Game.Press(Key.E);
        Assert.True(stage.App.isBtlCommandMove);
        stage.StepUntil(() => stage.App.btl_auto_flg_keep, 60);
    }

    /// <summary>The first key meets commands that still slide in, or that lie below a question on its way out.</summary>
    [Theory]
    [InlineData("", "Up Enter", BtlPha.Skills)]
    [InlineData("", "Enter", BtlPha.ChooseEnemy)]
    [InlineData("", "Enter", BtlPha.ChooseEnemy, true)] // as among the commands
    [InlineData("Left Up Up Enter", "V Enter", BtlPha.EscapeQuestion)]
    [InlineData("Left Up Up Enter", "Enter Enter", BtlPha.Command)] // a double press does not ask again
    public void Quick_keys_count_before_the_commands_are_there(string slowly, string quickly, int phase, bool hasTapped = false)
    {
        using var stage = new BattleStage(1);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        stage.Begin([new(Agility: 90)], [new(Hp: 5000, Agility: 5), new(Hp: 5000, Agility: 5, Area: 4)]);
        if (hasTapped)
            stage.Game.Tap(568, 100);
        stage.StepUntil(() => stage.App.isBtlCommandMove);
        if (slowly.Length > 0)
        {
            stage.Step(30);
            stage.Game.Press(Hand.Keys, slowly);
        }
        foreach (var key in quickly.Split(' '))
            stage.Game.Press(Enum.Parse<Key>(key));
        stage.Step(30);
        Assert.Equal(phase, stage.Phase);
    }

    /// <summary>The arrow was meant for the enemies, who can be aimed at only a moment later.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void Quick_keys_strike_whom_slow_ones_strike(int between)
    {
        using var stage = new BattleStage(1);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        stage.Begin([new(Agility: 90)], [new(Hp: 5000, Agility: 5), new(Hp: 5000, Agility: 5)]);
        stage.StepUntil(() => stage.App.isBtlCommandMove);
        foreach (var key in (ReadOnlySpan<Key>)[Key.Enter, Key.Down, Key.Enter])
        {
            stage.Game.Press(key);
            stage.Step(between);
        }
        stage.StepUntil(() => stage.Hp(BattleStage.Enemy) < 5000 || stage.Hp(BattleStage.Enemy + 1) < 5000, 300);
        Assert.Equal(5000, stage.Hp(BattleStage.Enemy));
    }

    /// <summary>As among the commands, where the second half meets "やめる" too.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_double_click_on_auto_leaves_the_party_alone(bool isActing)
    {
        var (stage, player) = Begin(Hand.Mouse);
        using var _ = stage;
        if (isActing)
        {
            player.Do("decide", "攻撃");
            Strike(stage, player, Hand.Mouse);
            stage.StepUntil(() => stage.Phase == BtlPha.Action);
        }
        for (var clicks = 0; clicks < 2; clicks++)
        {
            stage.Game.Click(64, 358);
            stage.Step(6);
        }
        Assert.True(stage.App.btl_auto_flg_keep);
    }

    /// <summary>Whatever is on its way is counted to its end, and the party is taken over and left alone again and again.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void A_fight_bears_another_speed_at_any_moment(int seed)
    {
        const int Longest = 60 * 120;
        var random = new Random(seed);
        using var stage = new BattleStage(3);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        stage.Begin([new(Agility: 60), new(Agility: 50), new(Agility: 55)], [new(Hp: 2500, Agility: 45), new(Hp: 2500, Agility: 40, Area: 4)]);
        stage.App.normalBtlMode = stage.App.btl_auto_flg_keep = true;
        var watch = new FightWatch(stage);
        for (var frame = 0; stage.App.gamPha != Pha.Field && stage.Phase != BtlPha.Defeat; frame++)
        {
            Assert.InRange(frame, 0, Longest);
            if (random.Next(7) == 0)
                Press(random.Next(4) == 0 ? Key.E : Key.Q);
            if (!stage.App.btl_auto_flg_keep && random.Next(25) == 0)
                Press(Key.Enter);
            LookOn(1);
        }
        Assert.True(watch.Differences.Length == 0, watch.Differences);

        void Press(Key key)
        {
            stage.Game.Hold(key);
            LookOn(2);
            stage.Game.Release(key);
            LookOn(2);
        }

        void LookOn(int frames) // at the highest speed a number is gone after five
        {
            for (var i = 0; i < frames; i++)
            {
                stage.Step();
                watch.Look();
            }
        }
    }

    /// <summary>Victory, what it has brought, new levels, the things.</summary>
    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    public void Each_step_of_the_result_waits_for_a_press(Hand hand)
    {
        var (stage, player) = Begin(hand, enemyHp: 1);
        using var _ = stage;
        player.Do("decide", "攻撃");
        Strike(stage, player, hand);
        stage.StepUntil(() => stage.Core.CanLeaveVictory(stage.App), 600);
        GoOn();
        stage.StepUntil(() => stage.App.BtlResultDrawFlg, 10);
        AwaitPress(ResultStep.Rewards);
        AwaitPress(ResultStep.Read);
        AwaitPress(ResultStep.Things, 1070, 574); // "マップ"
        Assert.Equal(ResultStep.End, stage.App.selPha);

        void AwaitPress(int step, float x = 568, float y = 300)
        {
            stage.Step(600);
            Assert.Equal(step, stage.App.selPha);
            GoOn(x, y);
        }

        void GoOn(float x = 568, float y = 300)
        {
            if (hand == Hand.Mouse)
                stage.Game.Click(x, y);
            else
                stage.Game.Press(Key.Enter);
            stage.Step(4);
        }
    }

    /// <summary>Three pages before the first command, one on aiming before the first aim is seen; what special skills need is told in the next turn.</summary>
    [Fact]
    public void A_turn_has_one_lesson()
    {
        using var stage = new BattleStage(2);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Begin([new(Agility: 90), new(Agility: 90)], [new(Hp: 5000, Agility: 5), new(Hp: 5000, Agility: 5, Area: 4)]);
        var player = new MenuHands(stage.Game, Hand.Keys);
        Read("行動順リスト", "【オート】", "【リピート】");
        Aim(lesson: true);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => !Driver.IsDialogRunning);
        player.Do("decide");
        Read("ＣＨＧゲージ", "次の戦闘に持ち越します");
        Aim(lesson: false);

        void Read(params string[] pages)
        {
            stage.StepUntil(() => Driver.IsDialogRunning);
            StepOn(); // the window is still on its way
            foreach (var page in pages)
            {
                stage.Step(30);
                Assert.Contains(page, stage.Game.Text);
                stage.Game.Press(Key.Enter);
            }
            while (Driver.IsDialogRunning)
                StepOn();
        }

        void StepOn()
        {
            stage.Step();
            Assert.DoesNotContain("戻る", stage.Game.Text); // without the window there is nothing to leave
        }

        void Aim(bool lesson)
        {
            stage.Step(10);
            stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl00_TOP) && !stage.App.isBtlCommandMove);
            stage.Step(2);
            Assert.False(Driver.IsDialogRunning);
            Assert.Equal(0, Bridge.Battle.ComboNumData.Value); // the last blow is over
            player.Do("decide");
            Assert.Equal((BtlPha.ChooseEnemy, lesson), (stage.Phase, Driver.IsDialogRunning));
        }
    }

    [Fact]
    public void Automatic_fighting_is_not_held_up_by_lessons()
    {
        var (stage, player) = Begin(Hand.Keys);
        using var _ = stage;
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Clear();
        player.Do("left up decide");
        stage.StepUntil(() => stage.Hp(BattleStage.Enemy) < 5000 && stage.App.btl_auto_flg);
        stage.StepUntil(() => stage.App.btl_all_trun > 4);
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1);
        stage.Game.Press(Key.Enter); // enough of it
        AwaitCommands(stage, Hand.Keys);
    }

    /// <summary>The one page that he needs just then: automatic fighting does not guard.</summary>
    [Fact]
    public void Who_fights_automatically_is_told_once_of_an_announced_blow_and_takes_over()
    {
        var (stage, player) = Begin(Hand.Keys);
        using var _ = stage;
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Clear();
        FightAutomatically();
        stage.App.skill_fore_use_flg[0] = 1;
        stage.StepUntil(() => Driver.IsDialogRunning);
        stage.Step(20);
        Assert.Contains("赤いマーク", stage.Game.Text);
        stage.Game.Press(Key.Enter);
        stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl00_TOP) && !Driver.IsDialogRunning && !stage.App.isBtlCommandMove);
        Assert.False(stage.App.btl_auto_flg);

        FightAutomatically();
        var turns = stage.App.btl_all_trun;
        stage.App.skill_fore_use_flg[0] = 1;
        stage.StepUntil(() => stage.App.btl_all_trun > turns + 2);
        Assert.True(stage.App.btl_auto_flg && !Driver.IsDialogRunning);

        void FightAutomatically()
        {
            stage.Game.Press(Key.E);
            stage.StepUntil(() => stage.App.btl_auto_flg, 120);
        }
    }

    [Fact]
    public void The_right_button_of_the_mouse_goes_back()
    {
        var (stage, player) = Begin(Hand.Mouse);
        using var _ = stage;
        player.Do("", "ジンフォース");
        stage.StepUntil(() => stage.Phase == BtlPha.Skills);
        stage.Step(30);
        stage.Game.Click(568, 300, button: MouseButton.Right);
        stage.StepUntil(() => stage.Phase == BtlPha.Command, 90);
        player.Do("", "攻撃");
        stage.StepUntil(() => stage.Phase == BtlPha.ChooseEnemy);
        stage.Step(20);
        stage.Game.Click(568, 300, button: MouseButton.Right);
        stage.StepUntil(() => stage.Phase == BtlPha.Command, 90);
    }

    [Fact]
    public void Remembered_commands_open_the_list_of_skills_a_turned_page_its_tabs_and_charge_is_explained_at_the_first_look()
    {
        const int List = 1, Power = 0, Speed = 8, Own = 81;
        var (stage, player) = Begin(Hand.Keys);
        using var _ = stage;
        stage.App.sys_save[SysByte.RememberCommand] = 1;
        foreach (var skill in new[] { Power, Speed, Own })
            stage.Core.SetCharaSkillFlag(stage.App, 0, skill, true);
        player.Do("up decide");
        stage.Step(30);
        foreach (var begins in new[] { (RoREZ.Info.Skill.ESkillType.MenuAttributeHi, false), (RoREZ.Info.Skill.ESkillType.MenuAttributeMizu, true) })
        {
            Assert.Equal(begins, (((Menu02_skill_View)Bridge.Instance.GetView(List)!).m_SkillTyp, InputFocus.Instance!.GetIsTabMode(List)));
            stage.Game.Press(Key.E);
            stage.Step(30);
        }
        stage.Game.Press(Key.Escape);
        AwaitCommands(stage, Hand.Keys);

        gameSystem.sint_bit_set(stage.App, stage.Vars, Hensu.Charts, Hensu.ChartsLength, RoREZ.Info.Chart.CHART_BREAK + 1, 0);
        player.Do("up decide");
        stage.Step(30);
        Assert.Contains("ＣＨＧゲージ", stage.Game.Text);
    }

    [Theory]
    [InlineData(81, "ＣＨＧが足りません。")]
    [InlineData(8, "ＧＰが足りません。")]
    public void Who_cannot_pay_for_the_same_skill_again_finds_it_in_its_list_and_is_told_so(int skill, string reason)
    {
        const int Power = 0, Own = 81;
        var (stage, player) = Begin(Hand.Mouse);
        using var _ = stage;
        stage.Core.SetCharaSkillFlag(stage.App, 0, Power, true);
        stage.Core.SetCharaSkillFlag(stage.App, 0, skill, true);
        stage.Core.SemAutoDataSet(stage.App, 0, skill < Own ? BtlChoice.Magic : BtlChoice.SpSkill, skill, 0);
        stage.App.btl_chr_sp_write[0] = stage.App.btl_chr_bp_write[0] = 0;
        player.Do("", "リピート");
        stage.StepUntil(() => Driver.IsDialogRunning, 120);
        stage.Step(20);
        Assert.Contains(reason, stage.Game.Text);
        Assert.Equal(skill, ((Menu02_skill_View)Bridge.Instance.GetView(1)!).SelectSkillId);
    }

    [Fact]
    public void Whose_doll_lies_there_reads_in_his_turn_how_it_wakes()
    {
        var (stage, player) = Begin(Hand.Keys);
        using var _ = stage;
        stage.Vars[Hensu.Features] = 1;
        stage.Vars.AsSpan(Hensu.DollBattery, Hensu.PartySlots).Clear();
        gameSystem.sint_bit_set(stage.App, stage.Vars, Hensu.Charts, Hensu.ChartsLength, RoREZ.Info.Chart.EMPTY_DOLL + 1, 0);
        player.Do("decide decide");
        stage.StepUntil(() => Driver.IsDialogRunning);
        stage.Step(20);
        Assert.Contains("満タンに戻ります", stage.Game.Text);
    }

    /// <summary>The panel of enemies opens where the command was.</summary>
    [Fact]
    public void A_double_click_chooses_only_the_command_and_empty_places_cannot_be_aimed_at()
    {
        const float AttackX = 1058, AttackY = 509, CellsY = 264, EmptyX = 900, EmptyY = 440;
        var (stage, _) = Begin(Hand.Mouse);
        using var end = stage;
        for (var clicks = 0; clicks < 2; clicks++)
        {
            stage.Game.Click(AttackX, AttackY);
            stage.Step(8);
        }
        stage.Step(40);
        Assert.Equal(BtlPha.ChooseEnemy, stage.Phase);
        var aim = stage.App.area_check;
        for (var clicks = 0; clicks < 2; clicks++)
        {
            stage.Game.Click(EmptyX, EmptyY);
            stage.Step(40);
        }
        Assert.Equal((aim, BtlPha.ChooseEnemy), (stage.App.area_check, stage.Phase));
        stage.Game.Click(AttackX, CellsY);
        stage.StepUntil(() => stage.Hp(BattleStage.Enemy) < 5000);
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Who_flees_is_asked_first(Hand hand)
    {
        var (stage, player) = Begin(hand);
        using var _ = stage;
        player.Do("left up up decide", "逃げる");
        Assert.Contains("離脱しない", stage.Game.Text);
        if (hand == Hand.Mouse)
            player.Click(1080, 574);
        else
            player.Do("back");
        Assert.DoesNotContain("離脱しない", stage.Game.Text);
        foreach (var isSure in (bool[])[false, true])
        {
            AwaitCommands(stage, hand);
            player.Do("decide", "逃げる");
            player.Do(isSure ? "left decide" : "decide", isSure ? "離脱する" : "離脱しない");
            Assert.Equal(isSure, stage.Phase != BtlPha.Command);
        }
        stage.StepUntil(() => stage.App.gamPha == Pha.Field);
    }

    /// <summary>What the strip of turns and the panels show under a name.</summary>
    static List<Sprite?> Images(string name)
    {
        var images = new List<UiImage>();
        Bridge.Instance.GetView(3)!.Object.CollectInTree(images);
        return [.. images.Where(image => image.Object.Name == name && image.Sprite != null).Select(static image => image.Sprite)];
    }

    [Fact]
    public void Strip_and_panels_show_each_fighter_as_it_is()
    {
        using var stage = new BattleStage(2);
        stage.Core.battleScreens = new SeenBattleScreens();
        foreach (var order in (int[])[Hensu.Party, Hensu.Formation])
            (stage.Vars[order], stage.Vars[order + 1]) = (1, 0);
        (stage.Vars[Hensu.DollBattery], stage.Vars[Hensu.DollBattery + 1]) = (700, 300);
        stage.Begin([new(), new()], [new(), new()], 0, 1);
        stage.Step(60);
        Assert.Equal(2, Images("MonSicon").Distinct().Count());
        var texts = new List<UiText>();
        Bridge.Instance.GetView(3)!.Object.CollectInTree(texts, includeInactive: true);
        Assert.EndsWith("30 ％ 70 ％", string.Join(' ', texts.Where(static text => text.Object.Parent!.Name == "BPbar").Select(static text => text.Text)));
    }

    /// <summary>Each way on is taken, and the first is refused to whoever cannot pay.</summary>
    [Theory]
    [InlineData(Hand.Keys, 0)]
    [InlineData(Hand.Mouse, 0)]
    [InlineData(Hand.Keys, 1)]
    [InlineData(Hand.Pad, 2)]
    [InlineData(Hand.Mouse, 2)]
    public void A_lost_battle_has_three_ways_on(Hand hand, int way)
    {
        const int AtOnce = 3;
        var (stage, player) = Begin(hand);
        using var _ = stage;
        stage.Core.kakin_dat_set(stage.App, 0, 0);
        stage.Core.item_set(stage.App, RevivalStone, way == 0 ? 1 : 0, 0);
        var usual = Image("HPbar");
        (stage.App.btl_chr_hp[0], stage.App.btl_chr_hp_write[0]) = (190, 190); // of 1000
        stage.StepUntil(() => Image("HPbar") != usual, 60); // it is red now
        var hurt = Image("cha_face");
        for (var member = 0; member < 2; member++)
            stage.Core.BtlDeathSet(stage.App, member, AtOnce, -1);
        stage.Step(2);
        Assert.NotEqual(hurt, Image("cha_face"));
        player.Do("down decide", "防御");
        stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl03_GameOver));
        stage.Step(70);

        var captions = stage.Core.GetGameOverButtonText(stage.App);
        if (way != 0)
        {
            player.Do("decide", captions[0]);
            player.Do("decide", stage.Core.GetGrayDownDialog(stage.App));
            player.Do("down");
        }
        player.Do(way == 2 ? "back" : "decide", captions[way]); // back means the last way
        player.Do("back decide", "いいえ", captions[way]);
        player.Do("left decide", "はい");
        stage.StepUntil(() => way switch
        {
            0 => stage.Hp(0) > 0 && stage.App.gamPha == Pha.Battle,
            1 => stage.App.btl_retry_flg == 0 && stage.App.gamPha == Pha.Battle,
            _ => stage.App.gamPha == Pha.Title, // nothing was saved
        });
        if (way == 2)
            return;
        stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl00_TOP) || Driver.IsDialogRunning);
        Assert.False(Driver.IsDialogRunning); // nothing is explained again
        stage.Step(60);
        Assert.Equal(usual, Image("HPbar"));

        static Sprite? Image(string name) => Images(name)[0]; // of the first panel
    }
}
