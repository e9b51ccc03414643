using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The question whether to quit, as the player meets it.</summary>
public class HostQuitTests
{
    /// <summary>A phase that does nothing, as the field without a map.</summary>
    const int Nothing = 200;

    [Fact]
    public void On_the_title_the_game_ends_or_goes_on()
    {
        using var game = new GameDriver();
        game.StepUntil(() => game.App.gamPha == Pha.Title);
        game.Step(200);

        game.Press(Key.Escape);
        game.Step(20);
        Assert.Contains("ゲームを終了しますか？", game.Text);

        // A pause hides the screens; afterwards the question is there again.
        game.Minimise(true);
        game.Step(5);
        Assert.False(RoREZ.Driver.Camera!.Enabled);
        game.Minimise(false);
        game.Step(60);
        Assert.True(RoREZ.Driver.Camera!.Enabled);

        game.Press(Key.Escape);
        game.StepUntil(() => game.App.game_end_flg == 0);
        Assert.DoesNotContain("ゲームを終了しますか？", game.Text);
        Assert.False(game.Runtime.WantsToQuit);

        game.Step(30);
        game.Press(Key.Escape);
        game.Step(20);
        AnswerYes(game);
        game.StepUntil(() => game.Runtime.WantsToQuit, 60);
    }

    /// <summary>Neither the menu nor the field's buttons, which the mouse leaves open behind it, keep the key.</summary>
    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    public void On_the_title_back_asks_at_once_also_who_has_left_through_the_menu(Hand hand)
    {
        using var game = new GameDriver();
        game.GoTo("katze:fountain");
        game.Step(60);
        new MenuHands(game, hand).OpenMenu();
        RoREZ.Bridge.GuiCommand = Glb.GCOM.GUICOM_TITLE_RET; // as the options do
        game.StepUntil(() => game.App.gamPha == Pha.Title);
        game.Step(200);
        game.Press(Key.Escape);
        game.StepUntil("ゲームを終了しますか？", 60);
    }

    [Fact]
    public void Elsewhere_the_picture_turns_black_and_the_title_begins()
    {
        using var game = new GameDriver();
        game.StepUntil(() => game.App.gamPha == Pha.Title);
        game.App.gamPha = Nothing;
        game.App.game_end_flg = 1;
        game.Step(30);
        Assert.Contains("タイトルへ戻りますか？", game.Text);
        AnswerYes(game);
        game.StepUntil(() => game.App.gamPha == Pha.Title, 120);
        Assert.Equal(0, game.App.game_end_flg);
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_a_talk_has_his_keys_again_on_the_title()
    {
        using var game = new GameDriver();
        game.BeginNewGame();
        game.StepUntil(() => game.App.scr_msg_wait == MsgWait.Key);
        LeaveForTitle(game);
        game.Step(200);
        game.Click(950, 467);
        game.StepUntil("サウンド設定", 60);
        game.Step(40);
        game.Press(Key.X);
        game.StepUntil(() => game.App.gamPha == Pha.Title, 120);
    }

    /// <summary>The view stood still there, on every map, until another scene led it.</summary>
    [Fact]
    public void Who_leaves_while_a_scene_leads_the_view_sees_himself_in_the_next_game()
    {
        using var game = new GameDriver();
        var scene = new SceneObject("visitor").Add<SceneVisitor>();
        scene.Go(SceneTake.Find(game.Runtime.Resources, "area-c:結ばれた道").Takes[0]);
        game.StepUntil(game.Core.IsMoveViewPosition);
        scene.Object.Destroy();
        LeaveForTitle(game);

        game.GoTo("katze:fountain");
        game.Step(10);
        var leader = game.PlaceInView(game.App.gchr_x[0], game.App.gchr_y[0]);
        Assert.InRange(leader.X, 500, 600);
        Assert.InRange(leader.Y, 250, 350);
    }

    /// <summary>Whoever closes the window in the middle of a game may have meant another one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_window_closes_after_a_question_while_a_game_is_on(bool isMenuOpen)
    {
        using var game = new GameDriver();
        game.GoToTitle();
        Assert.True(game.Core.MayCloseWindow());
        game.GoTo("katze:fountain");
        game.Step(60);
        if (isMenuOpen)
        {
            gameSystem.sint_bit_set(game.App, game.Variables, Hensu.Charts, Hensu.ChartsLength, 1, 1); // the menu was explained
            game.Press(Key.V);
            game.StepUntil("メニュー");
            game.Step(60);
        }
        game.AskToQuit();
        game.Press(Key.Escape);
        game.Step(60);
        Assert.Equal((false, false), (game.Runtime.WantsToQuit, game.Text.Contains("ゲームを終了しますか？")));
        Assert.Equal(isMenuOpen, RoREZ.Bridge.Instance.IsActive);

        game.AskToQuit();
        AnswerYes(game);
        game.StepUntil(() => game.Runtime.WantsToQuit, 60);
    }

    /// <summary>There is room for one dialog: what the game has just said or asked gives way.</summary>
    [Fact]
    public void Who_closes_the_window_over_a_message_or_a_question_is_asked_at_once()
    {
        using var way = new StoryWay();
        way.BeginAt("katze:fountain", 1, 35);
        way.ReadOn();
        way.Save();
        var game = way.Game;
        foreach (var text in (ReadOnlySpan<string>)["セーブしました。", "上書きしますか？"])
        {
            game.StepUntil(text, 60);
            game.Step(20);
            game.AskToQuit();
            Assert.DoesNotContain(text, game.Text);
            game.Press(Key.Escape);
            game.StepUntil(() => !RoREZ.Driver.IsDialogRunning, 60);
            game.Step(30);
            Assert.True(MenuHands.IsAwake(RoREZ.Config.EPrefab.Menu_save_load));
            game.Press(Key.Enter); // the slot again
        }
        Assert.False(game.Runtime.WantsToQuit);
    }

    /// <summary>The key that would otherwise hurry the scene.</summary>
    [Fact]
    public void Who_closes_the_window_in_a_scene_finds_back_to_it_with_the_back_key()
    {
        using var game = new GameDriver();
        game.BeginNewGame();
        game.StepUntil(() => game.Core.scr_skip_chk(game.App) && game.App.scr_msg_wait != MsgWait.Key);
        game.Core.MayCloseWindow();
        game.StepUntil("ゲームを終了しますか？");
        game.Step(40);
        game.Press(Key.Escape);
        game.StepUntil(() => game.App.game_end_flg == 0, 60);
    }

    /// <summary>It has told already what is lost.</summary>
    [Fact]
    public void Who_closes_the_window_while_he_is_asked_whether_to_leave_has_answered()
    {
        using var game = new GameDriver();
        game.GoTo("katze:fountain");
        game.Step(60);
        game.App.game_end_flg = QuitStep.Wanted;
        game.StepUntil("タイトルへ戻りますか？");
        Assert.True(game.Core.MayCloseWindow());
    }

    /// <summary>An explanation leaves no room for the question. Who doesn't read to its end closes the window once more.</summary>
    [Fact]
    public void The_window_closes_while_a_fight_is_being_explained()
    {
        using var game = new GameDriver();
        BeginFight(game);
        game.StepUntil(() => game.App.isBtlChartDraw);
        game.Runtime.Input.Post(new InputEvent(InputEventKind.CloseRequest));
        game.Step(60);
        Assert.False(game.Runtime.WantsToQuit);
        game.Runtime.Input.Post(new InputEvent(InputEventKind.CloseRequest));
        game.Step();
        Assert.True(game.Runtime.WantsToQuit);
    }

    /// <summary>Back usually means that the player takes over.</summary>
    [Fact]
    public void Back_answers_also_who_closes_the_window_while_the_party_fights_by_itself()
    {
        using var game = new GameDriver();
        BeginFight(game);
        RoREZ.Info.Chart.SetAllShown(game.App);
        game.App.btl_auto_flg_keep = true;
        game.AskToQuit();
        game.Press(Key.X);
        game.StepUntil(() => !RoREZ.Driver.IsDialogRunning, 60);
        Assert.True(game.App.btl_auto_flg_keep);
    }

    [Fact]
    public void Who_closes_the_window_after_a_fight_and_stays_reads_its_result_where_he_was()
    {
        using var game = new GameDriver();
        BeginFight(game);
        RoREZ.Info.Chart.SetAllShown(game.App);
        game.StepUntil(() => game.App.btl_pha == BtlPha.Command);
        for (var enemy = game.App.btl_ply_max; enemy < game.App.btl_chr_max; enemy++)
            game.App.btl_chr_hp[enemy] = game.App.btl_chr_hp_write[enemy] = 1;
        game.App.btl_auto_flg_keep = true;
        game.StepUntil("獲得GOLD", 6000);
        game.Step(60);
        var before = (game.App.gamPha, game.App.btl_pha, game.App.selPha);

        foreach (var key in (ReadOnlySpan<Key>)[Key.Escape, Key.Enter])
        {
            game.AskToQuit();
            game.Press(key);
            game.StepUntil(() => !RoREZ.Driver.IsDialogRunning, 60);
            game.Step(60);
            Assert.Equal((before, false), ((game.App.gamPha, game.App.btl_pha, game.App.selPha), game.Runtime.WantsToQuit));
        }
        for (var i = 0; i < 5 && game.App.gamPha != Pha.Field; i++)
        {
            game.Press(Key.Enter);
            game.Step(100);
        }
        Assert.Equal(Pha.Field, game.App.gamPha);
    }

    static void BeginFight(GameDriver game)
    {
        game.GoTo("katze:fountain");
        (game.Variables[Hensu.MessageGameState], game.Variables[Hensu.MonsterGroup], game.App.gamPha) = (1, 12, Pha.BattleEntry);
        game.StepUntil(() => game.App.gamPha == Pha.Battle);
    }

    /// <summary>In the middle of whatever happens on the map.</summary>
    internal static void LeaveForTitle(GameDriver game)
    {
        game.App.game_end_flg = 1;
        game.StepUntil("タイトルへ戻りますか？");
        game.Step(20);
        AnswerYes(game);
        game.StepUntil(() => game.App.gamPha == Pha.Title);
    }

    /// <summary>The cursor begins on the answer that changes nothing.</summary>
    static void AnswerYes(GameDriver game)
    {
        if (game.Runtime.Input.Leading == Device.None)
            game.Press(Key.Left); // nobody has used anything yet: the first key shows the cursor
        foreach (var key in new[] { Key.Left, Key.Enter })
        {
            game.Press(key);
            game.Step(10);
        }
    }
}
