using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Choices in messages: what the player chooses and where the text goes on.</summary>
public sealed class MessageChoiceTests : IDisposable
{
    const string Options = "\\Pあああ\\P|\\Pいいい\\P|\\Pううう\\P|", Answers = "\\99000|あ\\E|\\99001|い\\E|\\99002|う\\E|";

    readonly MessageStage stage = new();

    gameSystem.GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    void Open(string choice)
    {
        stage.Say(choice + Answers);
        stage.Game.StepUntil(() => App.scr_msg_wait == MsgWait.Choice && App.uin_cnt == 6, 20);
        stage.Step(10);
    }

    /// <summary>The option that the text went on with.</summary>
    int Chosen()
    {
        stage.Game.StepUntil(() => App.scr_msg_wait == MsgWait.Key, 40);
        return "あいう".IndexOf(App.scr_msg[0]!, StringComparison.Ordinal);
    }

    [Fact]
    public void Keys_move_round_the_options_and_choose_one()
    {
        Open(Options + "\\U|");
        stage.Game.Press(Key.Up);
        stage.Game.Press(Key.Enter);
        Assert.Equal((2, 2), (Chosen(), App.scr_hensu[Hensu.Choice]));
    }

    [Fact]
    public void Who_is_asked_while_he_walks_keeps_the_first_answer()
    {
        stage.Game.Hold(Key.Up);
        Open(Options + "\\U|");
        stage.Step(60);
        stage.Game.Release(Key.Up);
        stage.Step(2);
        stage.Game.Press(Key.Enter);
        Assert.Equal(0, Chosen());
    }

    /// <summary>For a quarter of a second it leans more or less.</summary>
    [Fact]
    public void A_calm_flick_of_the_stick_leads_to_the_next_answer()
    {
        Open(Options + "\\U|");
        stage.Game.Runtime.Input.Post(new InputEvent(InputEventKind.PadPresence) { On = true });
        for (var frame = 0; frame <= 16; frame++)
        {
            stage.Game.Runtime.Input.Post(InputEvent.OfStick(0, new(0, Math.Abs(frame - 8) / 8f - 1)));
            stage.Step();
        }
        stage.Game.Press(PadButton.South);
        Assert.Equal(1, Chosen());
    }

    /// <summary>What the mouse has lit stays so when it goes on. After a finger nothing is lit: the first key only shows the cursor.</summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("mouse", 1)]
    [InlineData("keys mouse", 1)]
    [InlineData("mouse leaves", 1)]
    [InlineData("finger Enter", 0)]
    [InlineData("finger Down", 0)]
    public void Enter_gives_the_answer_that_is_lit(string hand, int answer)
    {
        Open(Options + "\\U|");
        if (hand.Contains("keys"))
            stage.Game.Press(Key.Up);
        if (hand.Contains("mouse"))
            Point(500, 180 + 80 + 20);
        if (hand.Contains("leaves"))
            Point(1100, 40);
        if (hand.Contains("finger"))
        {
            stage.Game.Tap(1100, 40);
            stage.Game.Press(hand.Contains("Down") ? Key.Down : Key.Enter);
            stage.Step(40);
            Assert.Equal(MsgWait.Choice, App.scr_msg_wait);
        }
        stage.Game.Press(Key.Enter);
        Assert.Equal(answer, Chosen());
    }

    void Point(float x, float y)
    {
        stage.Game.MoveMouse(x, y);
        stage.Step(2);
    }

    [Fact]
    public void A_tapped_row_is_chosen()
    {
        Open(Options + "\\U|");
        stage.Game.Tap(500, 180 + 80 + 20);
        Assert.Equal(1, Chosen());
    }

    /// <summary>The page before was clicked where the second answer is now. A click beside all answers chooses none, either.</summary>
    [Fact]
    public void Only_a_click_on_an_answer_that_one_could_read_chooses()
    {
        const int SecondRowY = 280, WindowY = 560;
        using var story = new StoryStage("""
            scene 道 when story1 = 0
                story1 becomes 1
                農夫: 「道は三つ。」
                choice 農夫: 「どれにする？」
                    「上」
                        農夫: 「上だね。」
                    「右」
                        農夫: 「右だね。」
                    「下」
                        農夫: 「下だね。」
            """);
        var (game, app) = (story.Game, story.App);
        game.StepUntil(() => app.scr_msg_wait == MsgWait.Key, 200);
        game.Step(60);
        game.Click(500, SecondRowY);
        game.StepUntil(() => app.scr_msg_wait == MsgWait.Choice && app.uin_cnt == 6, 60);
        game.Click(500, SecondRowY);
        game.Step(40);
        game.Click(500, WindowY);
        game.Step(40);
        Assert.Equal(MsgWait.Choice, app.scr_msg_wait);
        game.Click(500, SecondRowY);
        game.StepUntil("右だね", 60);
    }

    [Fact]
    public void Cancelling_takes_the_option_that_the_text_names()
    {
        Open(Options + "\\C1\\U|");
        stage.Game.Press(PadButton.East);
        Assert.Equal(1, Chosen());
    }

    [Fact]
    public void The_key_that_opens_the_log_closes_it()
    {
        using var story = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                農夫: 「いい天気だ。」
            """);
        story.ReadUntil("いい天気");
        foreach (var isOpen in (int[])[1, 0])
        {
            story.Game.Step(30);
            story.Game.Press(Key.Q);
            story.Game.Step(30);
            Assert.Equal(isOpen, story.App.rireki_disp_flg);
        }
        Assert.Contains("いい天気", story.Game.Text);
    }

    [Fact]
    public void Enter_opens_the_log_that_is_lit_beside_a_question()
    {
        using var story = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                農夫: 「いい天気だ。」
                choice 農夫: 「そうだろう？」
                    「ええ」
                        農夫: 「だろう。」
            """);
        story.ReadUntil("そうだろう");
        story.Game.Step(20);
        story.Game.MoveMouse(95, 110); // below the name of the place
        story.Game.Step(3);
        story.Game.Press(Key.Enter);
        story.Game.Step(30);
        Assert.Equal((1, MsgWait.Choice), (story.App.rireki_disp_flg, story.App.scr_msg_wait));
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.X)]
    [InlineData(null)] // the right button of the mouse
    public void Who_backs_out_of_a_choice_backs_out_of_the_last_words_too(Key? back)
    {
        using var story = new StoryStage("""
            scene 店 when story1 = 0
                story1 becomes 1
                choice 農夫: 「買うかい？」
                    「買う」
                        農夫: 「まいど。」
                    「またにする」
                        農夫: 「また来な。」
            """);
        story.ReadUntil("買うかい");
        story.Game.Step(20);
        GoBack();
        story.Game.StepUntil("また来な", 60);
        story.Game.Step(30);
        GoBack();
        story.Game.Step(60);
        Assert.Equal((false, 0), (story.IsEventRunning, story.App.rireki_disp_flg));

        void GoBack()
        {
            if (back is { } key)
                story.Game.Press(key);
            else
                story.Game.Click(568, 300, button: MouseButton.Right);
        }
    }

    [Fact]
    public void Who_only_presses_Enter_never_pays_and_is_not_kept()
    {
        using var story = BeforeInnkeeper();
        var timesFree = 0;
        for (var press = 0; press < 24 || story.App.scr_msg_wait != MsgWait.Choice; press++)
        {
            story.Game.Press(Key.Enter);
            story.Game.Step(45);
            timesFree += story.App.scr_msg_wait == MsgWait.Nothing ? 1 : 0;
        }
        Assert.Equal(100, story.Gold);
        Assert.InRange(timesFree, 4, 12);
        story.Game.Press(Key.Up);
        story.Game.Press(Key.Enter);
        story.Game.StepUntil(() => story.Gold == 70, 60);
    }

    /// <summary>The row that pays lies where the last click was. Whoever moves the mouse means it.</summary>
    [Theory]
    [InlineData(28, 8)]
    [InlineData(80, 1)]
    public void A_click_too_many_never_pays(int pause, int clicksTooMany)
    {
        const int FirstRowY = 240;
        using var story = BeforeInnkeeper();
        var (game, app) = (story.Game, story.App);
        game.Step(20);
        game.Press(Key.Enter);
        game.StepUntil(() => app.scr_msg_wait == MsgWait.Key, 60);
        game.StepUntil(() => GoOn(0) && app.scr_msg_wait == MsgWait.Choice, 60);
        for (var click = 0; click < clicksTooMany; click++)
            GoOn(0);
        Assert.Equal((MsgWait.Choice, 100), (app.scr_msg_wait, story.Gold));
        GoOn(60);
        game.StepUntil(() => story.Gold == 70, 60);

        bool GoOn(int aside)
        {
            game.Step(pause);
            game.Click(500 + aside, FirstRowY);
            return true;
        }
    }

    /// <summary>With 100 gold, beside somebody who wants 30 for a night.</summary>
    static StoryStage BeforeInnkeeper()
    {
        var story = new StoryStage("""
            person 農夫 at well facing left, looks farmer
                「やあ。」
                inn 30
            """);
        gameSystem.sint_set(story.App, story.App.scr_hensu, Hensu.Gold, 100);
        story.Core.gctrl_chara_worp(story.App, 0, 4 * 60, 60, Direction.Right);
        return story;
    }

    [Fact]
    public void Who_offers_a_quest_shows_its_sheet_until_he_has_an_answer()
    {
        const string Sheet = "依頼人：ねこ好きのおばあさん";
        Open("たのめる？|" + Options + "\\Q\\C1\\U|");
        stage.Game.StepUntil(Sheet, 60);
        Assert.Contains("たのめる？", stage.Game.Text);
        stage.Game.Press(Key.Down);
        stage.Game.Press(Key.Enter);
        Assert.Equal(1, Chosen());
        stage.Game.StepUntil(() => !stage.Game.Text.Contains(Sheet), 60);
    }

    /// <summary>He is cut off only where a frame hides it.</summary>
    [Theory]
    [InlineData("", 503)]
    [InlineData("\\Q\\C1", 640)]
    public void Who_asks_stands_behind_the_frame_or_on_the_lower_edge(string offer, int end)
    {
        const int Reina = 2, Right = 2;
        stage.Core.bup_set(App, Reina, Right, -1, 0);
        Open(Options + offer + "\\U|");
        var portrait = stage.Core.shared_data.all_img[ImageSlot.Portraits + Right];
        var corners = Enumerable.Range(1, 11).Select(stage.Game.Layer).SelectMany(layer => Enumerable.Range(0, layer.Count)
            .Where(request => layer.Requests[request].Texture == portrait).SelectMany(request => layer.CornersOf(request).ToArray()));
        Assert.Equal(end, corners.Max(static corner => corner.Position.Y));
    }

    [Fact]
    public void A_mixed_choice_answers_with_the_options_own_number()
    {
        for (var seed = 1; seed < 6; seed++)
        {
            gameSystem.set_seed(App, 0, seed);
            Open(Options + "\\R\\U|");
            stage.Game.Press(Key.Down);
            var under = App.scr_msg[App.sel_idx]!;
            stage.Game.Press(Key.Enter);
            Assert.Contains("あいう"[Chosen()], under);
        }
    }

    [Fact]
    public void A_closed_option_is_refused_and_the_choice_stays()
    {
        App.scr_hensu[Hensu.OptionStates] = 1;
        Open(Options + "\\U|");
        stage.Game.Press(Key.Enter);
        stage.Step(20);
        Assert.Equal(MsgWait.Choice, App.scr_msg_wait);
        stage.Game.Press(Key.Down);
        stage.Game.Press(Key.Enter);
        Assert.Equal((1, 0), (Chosen(), App.scr_hensu[Hensu.OptionStates]));
    }

    [Fact]
    public void Without_an_answer_in_the_text_the_message_ends()
    {
        stage.Say(Options + "\\U|");
        stage.Step(20);
        stage.Game.Press(Key.Enter);
        stage.Step(30);
        Assert.Equal((-1, MsgWait.Nothing, 999), (App.scr_msg_idx, App.scr_msg_wait, App.name_win_cod));
    }

    [Fact]
    public void Time_runs_out()
    {
        Open(Options + "\\T100\\S2\\U|"); // 10 a frame up to 270
        Assert.Equal(2, Chosen());
    }
}
