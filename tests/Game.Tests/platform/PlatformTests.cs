using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>What leads out of the game, and what the system around it is asked for.</summary>
public class PlatformTests
{
    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("http://example.org/", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("steam://run", false)]
    [InlineData("", false)]
    public void Only_safe_pages_are_opened(string address, bool opens)
    {
        using var stage = FieldPhaseTests.OnField();
        Assert.Equal(opens, Binding.open_page(address));
        Assert.Equal(opens ? 1 : 0, ((NullBackend)stage.Runtime.Backend).OpenedAddresses.Count);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void The_title_asks_for_a_review_and_comes_back(int answer, int reviewed)
    {
        using var game = new GameDriver();
        var platform = new FakePlatform();
        Binding.Platform = platform;
        game.PassTitle();
        foreach (var key in (Key[])[Key.Right, Key.Right, Key.Down, Key.Enter])
            game.Press(key);
        game.StepUntil(() => game.Text.Contains("レビューを書いてみませんか"), 60);
        game.Step(20);
        if (answer == 0) // the cursor begins on "back"
            game.Press(Key.Left);
        game.Press(Key.Enter);

        game.StepUntil(() => game.App.gamPha == Pha.Title && game.Text.Contains("ニューゲーム"), 60);
        Assert.Equal((reviewed, reviewed), (game.App.sys_save[SysByte.Reviewed], platform.Opened.Count));
        Assert.Equal(0, game.App.scr_flg[Flg.Reviewed]);
    }

    [Fact]
    public void Without_a_page_for_reviews_the_title_says_so()
    {
        using var game = new GameDriver();
        Binding.Platform = new FakePlatform { ReviewPage = "" };
        game.PassTitle();
        foreach (var key in (Key[])[Key.Right, Key.Right, Key.Down, Key.Enter])
            game.Press(key);
        game.StepUntil("開くページがありません。", 60);
        Assert.Equal(0, game.App.sys_save[SysByte.Reviewed]);
    }

    /// <summary>A minimised game hides them for as long.</summary>
    [Fact]
    public void Back_closes_what_the_player_reads_of_the_news_and_only_then_asks_to_quit()
    {
        using var game = new GameDriver();
        var platform = new FakePlatform();
        Binding.Platform = platform;
        game.PassTitle();
        game.Step(5);
        var place = Assert.Single(platform.News);
        platform.AreNewsOpen = true;
        game.Press(Key.Escape);
        Assert.Equal([place, place], platform.News);
        Assert.Equal((false, 0), (platform.AreNewsOpen, game.App.game_end_flg));
        platform.AreNewsOpen = true;
        Minimise(game, true);
        Assert.False(platform.AreNewsOpen);
        Minimise(game, false);
        game.Step(20);
        Assert.Equal([place, place, place], platform.News);
        game.Press(Key.Escape);
        game.StepUntil("ゲームを終了しますか？", 30);
    }

    static void Minimise(GameDriver game, bool on)
    {
        game.Minimise(on);
        game.Step(2);
    }

    /// <summary>Versions of the system; what was granted and asked for before, and what the share button then does.</summary>
    [Theory]
    [InlineData(22, "", "picture")]
    [InlineData(23, "WRITE", "picture")]
    [InlineData(23, "READ", "asks WRITE")]
    [InlineData(25, "WRITE", "asks READ WRITE")]
    [InlineData(25, "READ WRITE", "picture")]
    public void A_picture_needs_the_permission_to_keep_it(int version, string granted, string outcome)
    {
        using var game = new GameDriver();
        var platform = new FakePlatform { SystemVersion = version };
        Binding.Platform = platform;
        game.GoToTitle();
        platform.Granted.AddRange(granted.Split(' '));
        game.Core.share_update_Android(game.App);
        Assert.Equal(outcome, game.Core.share_req_wait ? "picture" : "asks " + string.Join(' ', platform.Asked));
        game.Core.share_req_wait = false; // or the next step keeps one among the player's own

        // The player allows it outside the game
        platform.Granted.AddRange(platform.Asked);
        Minimise(game, true);
        Minimise(game, false);
        var isAsked = outcome != "picture";
        Assert.Equal((isAsked, true), (gameSystem.requestedActionFlag, RuntimePermissionHelper.RequestedAction == null));
        Assert.Equal(isAsked ? 1 : 0, Record(game)[SysByte.PermissionAsked]);
    }

    static byte[] Record(GameDriver game) => File.ReadAllBytes(Path.Combine(game.Folder, "savedata0"));

    /// <summary>The window that asks again: whoever says yes is asked by the system, or led to its settings when it does not ask any more.</summary>
    [Theory]
    [InlineData("Enter", 1, true, "")]
    [InlineData("Left Enter", 0, false, "READ WRITE")]
    [InlineData("Left Enter", 1, true, "READ WRITE")]
    [InlineData("Left Enter", 1, false, "settings")]
    public void A_refused_permission_can_be_given_after_all(string keys, int askedBefore, bool wantsExplanation, string asked)
    {
        using var game = new GameDriver();
        var platform = new FakePlatform { SystemVersion = 30, IsPatient = wantsExplanation };
        Binding.Platform = platform;
        game.PassTitle();
        game.Press(Hand.Keys, "Right Right Enter"); // a window needs a screen below
        game.App.sys_save[SysByte.PermissionAsked] = (sbyte)askedBefore;
        game.Core.permissionWindowFlag = gameSystem.share_updateFlag = true;
        game.Core.share_update(game.App);
        game.StepUntil("許可しますか？", 60);
        game.Step(30);
        game.Press(Hand.Keys, keys);
        Assert.Equal((asked, false), (string.Join(' ', platform.Asked), game.Core.permissionWindowFlag));
    }

    [Fact]
    public void Players_are_reminded_after_three_seven_and_thirty_one_days()
    {
        Statics.ResetAll();
        var platform = new FakePlatform();
        Binding.Platform = platform;
        Assert.True(Reminders.almOn());
        Assert.Equal([3, 7, 31], platform.Reminders.Select(static one => one.Days));
        Assert.All(platform.Reminders, static one => Assert.Equal("ヴァルテナ: 冒険が君を待っている！", one.Text));
        Reminders.almOff();
        Assert.Empty(platform.Reminders);
        Assert.Equal(["ombra-", "valtena"], new[] { "tolva.quillon.ombra.premium", "valtena" }.Select(Reminders.TopicOf));
        Statics.ResetAll();
    }

    /// <summary>The options lead to the dialog of the platform. The desktop has none: there the game tells what it does with the player's data.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_options_show_the_terms(bool hasDialog)
    {
        using var game = new GameDriver();
        var platform = new FakePlatform();
        if (hasDialog)
            Binding.Platform = platform;
        game.PassTitle();
        Assert.Equal(1, Record(game)[SysByte.TermsAccepted]);
        game.Press(Hand.Keys, "Right Right Enter");
        game.StepUntil("ＢＧＭボリューム");
        game.Step(30);
        game.Click("規約等同意事項");
        game.Step(60);
        Assert.Equal((hasDialog ? "Consent" : "", !hasDialog), (string.Join(' ', platform.Dialogs), game.Text.Contains("このゲームは、あなたの情報を集めません。")));

        var terms = new tolvaEulaBridge();
        Assert.Equal(("", false), (terms.eulaVer(), terms.eulaCheck()));
        terms.eulaInit();
        Assert.Equal((hasDialog ? "3" : "", hasDialog), (terms.eulaVer(), terms.eulaCheck()));
        terms.eulaCheckOK();
        Assert.False(terms.eulaCheck());
        Assert.Equal(("", false), (GSYS.eulaVer(), GSYS.eulaCheck()));
    }

    /// <summary>The start, saving, the way to another map and to the title take as long as without servers.</summary>
    [Fact]
    public void Nobody_waits_for_servers_that_never_answer()
    {
        using var silent = new SilentServer();
        Assert.Equal(Play(null), Play(silent));
        Assert.InRange(silent.Asked, 2, 100);
        Statics.ResetAll();

        static long Play(SilentServer? server)
        {
            using var way = new StoryWay(); // puts all settings back
            if (server != null)
            {
                (Web.Transport, NoticeCache.Server, DateServer.Address) = (server, "notices.example", "https://date.example/");
                _ = NoticeCache.Renew(way.Game.Runtime.Files);
                way.Game.Core.keepUtcTimeReset(way.App);
            }
            way.Game.BeginNewGame();
            var begun = way.Game.Runtime.Clock.Frame;
            way.ReadOn("カボチャのスープ");
            var fought = way.Game.Runtime.Clock.Frame - begun; // fights are never equally long
            way.TalkTo("玄関");
            way.Save();
            way.LeaveMenus();
            way.Game.Press(Key.Escape, 70);
            way.Game.StepUntil("タイトル", 60);
            way.Game.Step(20);
            way.Game.Press(Key.Left);
            way.Game.Press(Key.Enter);
            way.Game.StepUntil(() => way.App.gamPha == Pha.Title);
            return way.Game.Runtime.Clock.Frame - fought;
        }
    }

    sealed class SilentServer : HttpMessageHandler
    {
        int asked;

        public int Asked => asked;

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            Interlocked.Increment(ref asked);
            await Task.Delay(Timeout.Infinite, cancellation);
            throw new InvalidOperationException();
        }
    }
}
