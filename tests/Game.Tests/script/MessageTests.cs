using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Pages of messages: how they come up and how the player turns them.</summary>
public sealed class MessageTests : IDisposable
{
    readonly MessageStage stage = new();

    gameSystem.GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    /// <summary>Letters of the page that can be seen.</summary>
    int Letters => stage.Game.Text.Count("あいうえおかきくけこさし".Contains);

    [Theory]
    [InlineData(0, 48)]
    [InlineData(1, 24)]
    public void A_page_comes_up_at_the_speed_that_the_player_likes(int speed, int frames)
    {
        App.sys_save[SysByte.TextSpeed] = (sbyte)speed;
        stage.Core.txt_spd_chg(App);
        stage.Say("あいうえおかきくけこさし\\E");
        stage.Step(frames - 1);
        Assert.True(Letters < 12);
        stage.Step();
        Assert.Equal(12, Letters);
    }

    [Fact]
    public void At_the_highest_speed_all_of_a_page_comes_at_once()
    {
        App.sys_save[SysByte.TextSpeed] = 2;
        stage.Say("あいうえおか|きくけこさし\\E");
        stage.Game.StepUntil(() => Letters > 0, 6);
        Assert.Equal(12, Letters);
    }

    /// <summary>Not in the strip of the buttons, where a finger may just have missed one.</summary>
    [Theory]
    [InlineData(300, 2)]
    [InlineData(70, 2)]
    [InlineData(50, 3)]
    public void A_tap_turns_the_page(int y, int letters)
    {
        stage.Say("あいう\\K|あい\\E");
        stage.Step(40);
        stage.Game.Tap(500, y);
        stage.Step(20);
        Assert.Equal(letters, Letters);
    }

    [Fact]
    public void At_double_speed_pages_turn_by_themselves_up_to_a_choice()
    {
        stage.Say("あいう\\K|あい\\K|\\Pう\\P|\\Pえ\\P|\\U|\\99000|あ\\E|");
        stage.Step(30);
        stage.Game.Click(1050, 40);
        stage.Game.StepUntil(() => App.scr_msg_wait == MsgWait.Choice, 60);
        Assert.Equal(0, App.scr_hensu[Hensu.DoubleSpeed]);
    }

    [Fact]
    public void A_confirm_half_way_only_completes_the_page_and_the_next_one_turns_it()
    {
        App.sys_save[SysByte.TextSpeed] = 0;
        stage.Core.txt_spd_chg(App);
        stage.Say("あいうえおかきくけこさし\\K|あい\\E");
        stage.Step(24);
        stage.Game.Press(Key.Enter);
        Assert.Equal(12, Letters);
        stage.Step(12);
        Assert.Equal(12, Letters);
        stage.Game.Press(Key.Enter);
        stage.Step(20);
        Assert.Equal(2, Letters);
        stage.Game.Press(Key.Enter);
        stage.Step(3);
        Assert.Equal((-1, MsgWait.Nothing), (App.scr_msg_idx, App.scr_msg_wait));
    }

    [Fact]
    public void Whoever_has_listened_stands_still()
    {
        stage.Say("あ\\E");
        stage.Step(30);
        stage.Game.Hold(Key.Enter);
        for (var frame = 0; frame < 12; frame++)
        {
            stage.Step();
            Assert.True(stage.Core.IsIdling(App, App.plyIdx), $"frame {frame}");
        }
        Assert.Equal((-1, MsgWait.Nothing), (App.scr_msg_idx, App.scr_msg_wait));
    }

    [Fact]
    public void Pages_of_commands_need_no_key()
    {
        stage.Say("%k(1,2)%\\K|%k(1,2)%\\k|あい\\E");
        Assert.InRange(stage.Game.StepUntil(() => App.scr_msg_wait == MsgWait.Key, 20), 3, 12);
        Assert.Equal("あい", App.scr_msg[0]);
    }

    [Fact]
    public void A_pause_holds_the_text_and_every_command_runs_once()
    {
        stage.Say("%m(w30)%|%A(150,1)%\\K|%A(150,1)%あい\\E");
        Assert.InRange(stage.Game.StepUntil(() => App.scr_msg_wait == MsgWait.Key, 60), 30, 45);
        stage.Step(20);
        Assert.Equal(("あい", 2), (App.a_msg[0].ToString(), App.scr_hensu[150]));
    }

    [Fact]
    public void A_line_that_looks_like_a_key_is_none()
    {
        // The second byte of 表 is a backslash.
        stage.Load("\\12|あ\\E|表12|い\\E|\\12|う\\E|\\9999|え\\E|$foo|お\\E|");
        var text = App.scr_label[1];
        var first = stage.Core.chk_scr_msg(App, text, 12);
        Assert.Equal("あ", TextAt(first));
        Assert.Equal("う", TextAt(stage.Core.chk_scr_msg(App, first, 12)));
        Assert.Equal("え", TextAt(stage.Core.chk_scr_msg(App, text, 7)));
        Assert.Equal("お", TextAt(stage.Core.chk_scr_msg(App, text, -1, "foo")));
        Assert.Equal(-1, stage.Core.chk_scr_msg(App, text, -1, "bar"));
    }

    string TextAt(int place) => stage.Core.sjis_to_unicode(App.scr_data, place, 2);

    [Fact]
    public void Values_and_names_are_typed_into_the_text()
    {
        App.scr_hensu[1500] = 41;
        App.ply_name_tbl[1] = "レイナ";
        stage.Say("%q(11,1500)%人、%n12%、%q(1x,1)%\\E");
        stage.Step(2);
        Assert.Equal("42人、レイ、##エラー##", App.a_msg[0].ToString());
        Assert.Equal(14 * 20, App.scr_msg_cnt_max);
    }

    [Fact]
    public void The_log_has_each_speaker_once_and_keeps_150_lines()
    {
        stage.Say("あ|い\\K|う\\E");
        stage.Step(30);
        stage.Game.Press(Key.Enter);
        stage.Step(30);
        Assert.Equal(["", "あ", "い", "", "う"], stage.Core.GetRirekiText(App));
        Assert.Equal([2, -1, -1, 2, -1], stage.Core.GetRirekiNameIdx(App));

        App.name_win_chg = 3;
        for (var line = 0; line < 150; line++)
        {
            (App.save_now_scr_msg[0], App.save_now_scr_msg[1]) = (line == 0 ? "だれか" : "", $"{line}");
            stage.Core.msg_rireki_set(App);
        }
        var log = stage.Core.GetRirekiText(App);
        Assert.Equal((150, "0", "149"), (log.Count, log[0], log[^1]));
    }

    /// <summary>Who asks and what, but not the options. What nobody says stands apart, and then the speaker is named again.</summary>
    [Fact]
    public void The_log_tells_who_says_and_asks_what()
    {
        using var story = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                アルト: 「朝だ。」
                「鳥が鳴いた。」
                アルト: 「腹がへった。」
                choice レイナ: 「パンとスープ、どっち？」
                    「パン」
                        レイナ: 「はい。」
                    「スープ」
                        レイナ: 「あついよ。」
            """);
        story.Core.msg_rireki_init(story.App);
        story.ReadUntil("どっち");
        story.Answer(1);
        story.ReadOn();
        Assert.Equal(["●アルト", "朝だ。", "", "鳥が鳴いた。", "●アルト", "腹がへった。", "●レイナ", "パンとスープ、どっち？", "あついよ。"], story.Core.GetRirekiText(story.App));
    }

    [Fact]
    public void The_log_opens_over_the_message_and_gives_it_back()
    {
        stage.Say("あいう\\K|え\\E");
        stage.Step(40);
        foreach (var close in (Key[])[Key.Enter, Key.Escape])
        {
            stage.Game.Press(Key.Q);
            stage.Step(30);
            Assert.Contains("会話履歴", stage.Game.Text);
            stage.Game.Click(500, 300); // drags and wheels move it; a click means nothing
            stage.Step(30);
            Assert.Contains("会話履歴", stage.Game.Text);
            stage.Game.Press(close);
            stage.Step(30);
            Assert.DoesNotContain("会話履歴", stage.Game.Text);
            Assert.Equal("あいう", App.scr_msg[0]);
        }
        stage.Game.Press(Key.Enter);
        stage.Step(10);
        Assert.Equal("え", App.scr_msg[0]);
    }

    [Theory]
    [InlineData(Key.X)]
    [InlineData(Key.Escape)]
    public void Back_turns_the_page_also_for_whoever_has_just_used_the_mouse(Key back)
    {
        stage.Say("あ\\K|い\\K|う\\E");
        stage.Step(40);
        stage.Game.Click(500, 300);
        stage.Step(40);
        Assert.Equal("い", App.scr_msg[0]);
        stage.Game.Press(back);
        stage.Step(10);
        Assert.Equal("う", App.scr_msg[0]);
    }

    [Fact]
    public void A_notice_goes_to_the_top_and_the_text_goes_on()
    {
        stage.Say("%T(568,100,0,0,0,0,40,1)%お知らせ\\K|あい\\E");
        stage.Step(20);
        Assert.Equal(("お知らせ", "あい"), (App.top_msg[0], App.scr_msg[0]));
        stage.Step(40);
        Assert.Contains("お知らせ", stage.Core.GetRirekiText(App));
    }

    [Fact]
    public void A_word_for_a_sound_hangs_where_it_was_heard()
    {
        const int Half = gameSystem.GameLib.CellSize / 2;
        var heard = App.gchr_x[App.plyIdx] + Half;
        stage.Say("%T(0,0,0,0,5,0,90,30)%ピン\\E");
        stage.Step(10);
        App.gchr_x[App.plyIdx] += 200;
        stage.Step();
        var letters = Enumerable.Range(1, 11).Select(stage.Game.Layer).SelectMany(static layer => Enumerable.Range(0, layer.Count)
            .Where(request => layer.Requests[request].Letter is 'ピ' or 'ン').Select(request => layer.CornersOf(request)[0].Position.X + layer.CornersOf(request)[2].Position.X));
        Assert.InRange(letters.Average() / 2 + App.scr_x - heard, -3, 3);
    }

    [Theory]
    [InlineData("%C2%あいうえおかきくけこさし%C0%|あいうえおかきくけこさし|あいうえおかきくけこさし\\E")]
    [InlineData("あいう？|\\Pあ\\P|\\Pい\\P|\\C1\\U|\\99000|あ\\E|")]
    public void An_open_message_allocates_nothing_while_nothing_changes(string text)
    {
        stage.Say(text);
        stage.Step(200);
        Assert.Equal(0, Allocated.Least(() =>
        {
            for (var frame = 0; frame < 100; frame++)
                ShowMessage();
        }));

        void ShowMessage()
        {
            stage.Core.req_init();
            stage.Core.g2d_req_init(1, -1);
            stage.Core.scr_go(App, 0);
            stage.Core.cock_disp(App);
        }
    }
}
