using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Every screen that there is, opened as the table of openings says, with everything on it as long as it gets.</summary>
public class ScreenOpeningsTests
{
    static ScreenPreview Begin(GameDriver game) => new SceneObject("screen preview").Add<ScreenPreview>();

    [Fact]
    public void Every_template_can_be_built()
    {
        using var game = new GameDriver();
        var templates = Path.Combine(ResourceStore.FindFolder()!, "templates");
        var failures = new List<string>();
        foreach (var file in Directory.GetFiles(templates, "*", SearchOption.AllDirectories))
        {
            var path = Path.ChangeExtension(Path.GetRelativePath(templates, file).Replace('\\', '/'), null);
            if (uGUIObject.Templates!.Create(path) is { } made)
                made.Destroy();
            else
                failures.Add(path);
        }
        Assert.Empty(failures);
    }

    [Theory]
    [InlineData(1136)]
    [InlineData(1389)] // as wide as the picture gets: the back key stays with the middle
    public void Every_screen_opens_and_has_room_for_the_longest_names(int width)
    {
        using var names = new LongestNames();
        var failures = new List<string>();
        GameDriver? game = null;
        ScreenPreview? preview = null;
        // Screens of other tests have no templates here.
        foreach (var opening in ScreenOpenings.All.Where(static opening => opening.Name != UiDriverStage.Quiet && !opening.Name.StartsWith('_')))
            try
            {
                if (game == null)
                    preview = Begin(game = new GameDriver(width: width));
                Open(game, preview!, opening);
                failures.AddRange(ScreenLayout.Check().Select(fault => $"{opening}: {fault}"));
                if (Allocated.Least(() => game.Step(), 300) is var bytes and > 0) // a game that has just begun still reads its music
                    failures.Add($"{opening}: {bytes} bytes in a frame in which nothing happens");
            }
            catch (Exception error)
            {
                failures.Add($"{opening}: {error.Message}");
                game?.Dispose(); // whatever state it is in: the next screen gets a new game
                game = null;
            }
        game?.Dispose();
        Assert.True(failures.Count == 0, string.Join("\n", failures));
    }

    static void Open(GameDriver game, ScreenPreview preview, ScreenOpening opening)
    {
        preview.Show(opening);
        game.StepUntil(() => preview.IsOpen || preview.HasFailed);
        Assert.True(preview.IsOpen, $"cannot be built: ./play --screen {opening} says why");
        game.Step(40);
    }

    /// <summary>A click at a place, or Enter where the cursor is after it has moved down.</summary>
    [Theory]
    [InlineData("Menu00_TOP", 149, 376)] // the shop, for the first time
    [InlineData("Menu11_ShopHimitu", 924, 206)]
    [InlineData("Menu04_Status_00", 0, 0)] // from the faces to the buttons
    public void What_was_pressed_is_heard_once(string screen, int x, int y)
    {
        using var game = new GameDriver();
        Open(game, Begin(game), ScreenOpenings.Find(screen)!);
        if (x == 0)
            game.Press(Hand.Keys, "Down Down");
        else
            game.MoveMouse(x, y);
        game.Step(20);
        var heard = new List<int>();
        Bridge.Sound.Player = heard.Add;
        if (x == 0)
            game.Press(Key.Enter);
        else
            game.Click(x, y);
        game.Step(20);
        Assert.Single(heard);
    }

    [Fact]
    public void Of_the_pass_no_reward_is_marked_while_the_mouse_lights_a_button_beside_them()
    {
        using var game = new GameDriver();
        Open(game, Begin(game), ScreenOpenings.Find("Menu12_BtlPass00")!);
        foreach (var (x, y, marked) in ((int, int, int)[])[(568, 2, 1), (1080, 574, 0), (568, 2, 1), (0, 0, 0)])
        {
            var place = x != 0 ? new(x, y) : ViewBase.GetScreenRect(game.Find("表彰画面へ").Rect, isReverseY: true).Center;
            game.MoveMouse(place.X, place.Y);
            game.Step(4);
            var pictures = new List<UiImage>();
            Driver.m_MainObj!.CollectInTree(pictures);
            Assert.Equal(marked, pictures.Count(static picture => picture is { ShowsWhenLit: true, IsActive: true }));
        }
    }

    [Fact]
    public void In_the_secret_room_the_mark_goes_to_the_button_that_the_mouse_has_lit()
    {
        using var game = new GameDriver();
        Open(game, Begin(game), ScreenOpenings.Find("Menu11_ShopHimitu")!);
        game.MoveMouse(924, 206); // the right one
        game.Step(4);
        var pictures = new List<UiImage>();
        Driver.m_MainObj!.CollectInTree(pictures);
        Assert.True(pictures.Single(static picture => picture is { ShowsWhenLit: true, IsActive: true }).Object.Parent!.Get<UiRect>()!.IsLit);
    }

    /// <summary>The first Enter shows the cursor.</summary>
    [Fact]
    public void Whoever_has_healed_somebody_with_a_finger_heals_the_next_one_with_Enter()
    {
        using var game = new GameDriver();
        Open(game, Begin(game), ScreenOpenings.Find("Menu01_item")!);
        game.Press(Hand.Keys, "Down Down Down Enter");
        var last = ViewBase.GetScreenRect(game.Find("HP").Rect, isReverseY: true).Center;
        game.Tap(last.X, last.Y);
        game.Step(30);
        Assert.Contains("\n42\n", game.Text);
        game.Press(Hand.Keys, "Enter Enter");
        Assert.Contains("\n41\n", game.Text);
    }

    /// <summary>With a mouse in hand something is lit, and Enter gives it. After a finger the first key only shows the cursor.</summary>
    [Theory]
    [InlineData("Dialog_Select2")]
    [InlineData("Game01_Arena")]
    [InlineData("HelpBase")]
    [InlineData("Menu00_Option02_Pad")]
    [InlineData("Menu09_strategy03")]
    [InlineData("Menu11_ShopGatya_Top")]
    [InlineData("Menu11_ShopRoulette")]
    public void Enter_gives_what_one_sees(string screen)
    {
        foreach (var isFinger in (bool[])[false, true])
        {
            using var game = new GameDriver();
            Open(game, Begin(game), ScreenOpenings.Find(screen)!);
            game.Press(Key.Down);
            game.MoveMouse(1080, 574);
            game.Step(4);
            Assert.True(Bridge.BackBtn.IsLit && !InputFocus.Instance!.Focused!.IsSelected); // there are never two
            if (isFinger)
                game.Tap(568, 2);
            else
                game.Click(568, 2);
            game.Step(10);
            game.Press(Key.LeftAlt); // he has looked at another window
            Assert.Equal(isFinger, Driver.Pointers!.Lit == null);
            var heard = new List<int>();
            Bridge.Sound.Player = heard.Add;
            game.Press(Key.Enter);
            game.Step(20);
            Assert.Equal(isFinger, heard.Count == 0);
            game.Press(Key.Enter);
            game.Step(60);
            Assert.NotEmpty(heard);
        }
    }

    /// <summary>A click has opened the message.</summary>
    [Fact]
    public void Below_a_message_that_a_key_has_closed_the_cursor_shows()
    {
        using var game = new GameDriver();
        Open(game, Begin(game), ScreenOpenings.Find("Game01_Arena")!);
        game.Press(Key.Down);
        game.Click("シルバーカップ"); // not yet
        game.Step(40);
        game.Press(Key.Enter);
        game.Step(40);
        var pictures = new List<UiImage>();
        Driver.m_MainObj!.CollectInTree(pictures);
        Assert.Single(pictures, static picture => picture is { Object.Name: "CursorSA", IsActive: true });
    }

    [Fact]
    public void What_is_too_crowded_is_told()
    {
        const string Crowded = """
            <screen>
              <image name="frame" kind="sliced" left="100" width="600" top="100" height="300">
                <text name="long" font-size="20" left="10" width="60" top="10" height="30">とても長い名前</text>
                <text name="price" font-size="20" left="10" width="200" top="60" height="30">１２３４５</text>
                <text name="unit" font-size="20" left="90" width="100" top="65" height="30">ゴールド</text>
                <text name="edge" font-size="20" left="540" width="200" top="150" height="30">はみだす</text>
                <text name="below" font-size="20" left="10" width="200" top="200" height="30">下</text>
              </image>
              <image name="window" left="100" width="300" top="280" height="60"/>
              <text name="above" font-size="20" left="110" width="200" top="300" height="30">上</text>
              <button name="buy" right="20" width="100" bottom="60" height="40"/>
            </screen>
            """;
        using var game = new GameDriver();
        System.Runtime.CompilerServices.RuntimeHelpers.RunClassConstructor(typeof(UiDriverStage).TypeHandle); // has classes for any screen
        uGUIObject.Templates!.Add($"screens/{UiDriverStage.First}", Crowded);
        Open(game, Begin(game), new ScreenOpening { Name = UiDriverStage.Quiet, Template = UiDriverStage.First });
        Assert.Equal(
            [
                "'とても長い名前' (___Empty_02___/frame/long) is 140 wide, its place 60",
                "'はみだす' (___Empty_02___/frame/edge) runs over the edge of its window",
                "the button ___Empty_02___/buy lies under the back key",
                "'１２３４５' (___Empty_02___/frame/price) and 'ゴールド' (___Empty_02___/frame/unit) lie over each other",
            ], ScreenLayout.Check());
    }

    [Theory]
    [InlineData("title06_newgame00", "Title06_newgame00")]
    [InlineData("Title06_newgame00:3", "Title06_newgame00:3")]
    [InlineData("Titel06", null)]
    public void A_screen_is_found_by_its_name(string wanted, string? found)
    {
        Assert.Equal(found, ScreenOpenings.Find(wanted)?.ToString());
        Assert.Equal("Title06_newgame00", ScreenOpenings.Near(wanted).First());
    }
}
