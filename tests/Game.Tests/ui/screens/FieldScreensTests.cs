using System.Numerics;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Screens that lie over the field: the places to travel to, what a treasure box held, and help.</summary>
public class FieldScreensTests
{
    const int World = 0, Mine = 11, Cell = gameSystem.GameLib.CellSize;

    static Game01_Walk_View Places => (Game01_Walk_View)Bridge.Instance.GetView(0)!;

    /// <summary>The list of places over a map, with some that the party knows.</summary>
    static GameDriver OpenPlaces(bool byKey, params ReadOnlySpan<int> known)
    {
        var game = new GameDriver();
        game.GoTo(Mine, 10, 30);
        game.App.scr_flg[Flg.WorldMap] = 1;
        gameSystem.sint_bit_set(game.App, game.Variables, Hensu.Charts, Hensu.ChartsLength, RoREZ.Info.Chart.CHART_MAP_WARP + 1, 1);
        foreach (var place in known)
            game.Core.MapBitSet(game.App, place);
        game.Step(60);
        if (byKey)
            game.Press(Key.Tab);
        else
            game.Press(PadButton.Start);
        game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.Game01_Walk), 60);
        game.Step(40);
        return game;
    }

    static void Click(GameDriver game, string text)
    {
        game.Click(text);
        game.Step(20);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_chooses_a_place_is_asked_and_yes_leads_there(bool byMouse)
    {
        using var game = OpenPlaces(byKey: true, 0, 1, 2, 10);
        if (!byMouse)
        {
            game.Press(Hand.Keys, "X E"); // back, and to the window of the shoes
            Assert.True(game.App.gmenu_open_flg);
            game.Press(Hand.Keys, "Tab");
            game.Step(40);
        }
        Assert.Equal(("カッツェの町", 1), (Places.SelectedPlace!.Name, Places.m_Selected));
        if (byMouse)
        {
            Click(game, "町"); // a heading
            Assert.Equal(1, Places.m_Selected);
            Click(game, "小さな家");
            Assert.Equal((3, true), (Places.m_Selected, Bridge.Instance.IsDialogRunning));
        }
        else
        {
            game.Press(Key.Down);
            game.Press(Key.Down);
            game.Press(Key.Enter);
            game.Step(20);
        }
        Assert.Contains("小さな家へ移動しますか？", game.Text);
        if (byMouse)
            Click(game, "はい");
        else
            game.Press(Hand.Keys, "Left Enter");
        game.Step(10);
        Assert.NotEqual(0, game.App.efe_draw_flg);
        game.StepUntil(() => !Bridge.Instance.IsActive, 200);
        game.StepUntil(() => game.App.gamPha == Pha.Field && game.Variables[Hensu.Map] == World, 600);
        game.Step(60);
        var leader = game.App.plyIdx;
        Assert.Equal((197, 39), (game.App.gchr_x[leader] / Cell, game.App.gchr_y[leader] / Cell));
        game.Press(Key.Down, 30);
        Assert.NotEqual(39, game.App.gchr_y[leader] / Cell); // no window keeps the keys
    }

    /// <summary>A click on the picture of the world means the place there, however far down the list it stands, or says that nobody has been there.</summary>
    [Fact]
    public void Places_and_the_goal_can_be_chosen_on_the_picture_of_the_world()
    {
        const int Far = 17, Unknown = 16;
        using var game = OpenPlaces(byKey: true, 0, 1, 2, 3, 4, 5, 6, 8, 10, 11, 12, 13, 15, Far, 18, 19);
        ClickOnWorld(Far);
        Assert.Contains("オルヒデの寝床へ移動しますか？", game.Text);
        Assert.InRange(Places.m_Selected, Places.Top, Places.Top + 6);
        game.Press(Key.X);
        game.Step(30);
        game.Press(Key.X);
        game.StepUntil(() => game.App.gamPha == Pha.Field && !Bridge.Instance.IsActive, 60);

        game.Variables[Hensu.NextDestination] = Unknown;
        game.Step(30);
        game.Press(Key.Tab);
        game.Step(60);
        ClickOnWorld(Unknown);
        Assert.Contains("アオゲベースには、まだ行ったことがありません。", game.Text);

        void ClickOnWorld(int place)
        {
            var land = ViewBase.GetScreenRect(game.Runtime.Scene.Find("map_place")!.Get<UiRect>()!, isReverseY: true);
            var (first, last, size) = (new Vector2(10, 50), new Vector2(416, 456), new Vector2(604, 438)); // point_icon1 and 2 of the template
            var spot = (first + (last - first) * new Vector2(game.Core.world_point_table[place].PosX, game.Core.world_point_table[place].PosY) / 280) / size;
            game.Click(land.X + land.Width * spot.X, land.Y + land.Height * spot.Y, frames: 6);
            game.Step(30);
        }
    }

    /// <summary>Whatever moves the selection, it never rests on a heading.</summary>
    [Fact]
    public void Headings_are_stepped_over()
    {
        using var game = OpenPlaces(byKey: false, 0, 1, 2, 3, 4, 5, 6, 8, 10, 11, 12, 13, 15, 16, 17, 18, 19);
        var list = new List<int>();
        for (var step = 0; step < 20; step++)
        {
            game.Press(PadButton.Down);
            list.Add(Places.SelectedPlace!.MapId);
        }
        Assert.DoesNotContain(list, static place => place < 0);
        Assert.Equal(17, list.Distinct().Count());

        for (var top = 0; top < 12; top++)
        {
            game.Drag(200, 400, 200, 400 - 56, 12);
            game.Step(60);
            Assert.True(Places.SelectedPlace!.MapId >= 0, $"after drag {top}");
        }
        Assert.True(Places.Top > 3);
    }

    [Fact]
    public void Back_leads_to_the_field_again()
    {
        using var game = OpenPlaces(byKey: true, 0);
        game.Press(Key.X);
        game.StepUntil(() => game.App.gamPha == Pha.Field && !Bridge.Instance.IsActive, 60);
    }

    /// <summary>The field holds until what was found has been read.</summary>
    [Theory]
    [InlineData(2, "を手に入れた！")]
    [InlineData(70, "ATK")]
    [InlineData(200, "DEF")]
    [InlineData(450, "を手に入れた！")]
    public void A_box_in_the_field_shows_what_it_held_and_the_field_goes_on(int item, string shown)
    {
        using var game = new GameDriver();
        game.GoTo(Mine, 10, 30);
        var (core, app) = (game.Core, game.App);
        const int Length = 19, ItemAt = 3;
        var box = Enumerable.Range(0, core.tbox_data.Length / Length).First(row => core.tbox_data[row * Length] == Mine) * Length;
        core.tbox_data[box + ItemAt] = (short)item;
        game.Step(60);
        var held = core.item_get(app, item);
        app.scr_hensu[Hensu.TreasureLock] = 1;
        Assert.False(core.Scr_event_go_chk_sub(app, app.tboxIdx, 0));
        app.scr_hensu[Hensu.TreasureLock] = 0;
        core.Scr_event_go_chk_sub(app, app.tboxIdx, 0);
        var turnsDark = false;
        game.StepUntil(() => (turnsDark |= game.Runtime.Scene.RootObjects.Any(static root => root.FindDeep("Overlap") is { Active: true }))
            || Bridge.Instance.IsContainPrefab(EPrefab.Game02_tbox00), 120);
        Assert.False(turnsDark);
        game.Step(60);
        Assert.Contains(ITEMSTR.ISTR.item_nam_tbl[item], game.Text);
        Assert.Contains(shown, game.Text);
        if (shown is "ATK" or "DEF")
            game.Click(shown); // gear is shown as in a list, but a click on it leads on
        else
            game.Press(Key.Enter);
        game.Step(40);
        Assert.False(Bridge.Instance.IsActive);
        Assert.Equal((Pha.Field, 0), (app.gamPha, core.Scr_lock_chk(app)));
        Assert.True(core.item_get(app, item) > held);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, false, true)]
    [InlineData(true, true, true)]
    public void What_does_not_fit_is_thrown_away_or_stays_in_the_box(bool byMouse, bool throwsAway, bool answersByEnter = false)
    {
        const int Item = 2, Length = 19, ItemAt = 3;
        using var game = new GameDriver();
        game.GoTo(Mine, 10, 30);
        var (core, app) = (game.Core, game.App);
        var box = Enumerable.Range(0, core.tbox_data.Length / Length).First(row => core.tbox_data[row * Length] == Mine) * Length;
        (core.tbox_data[box + ItemAt], core.tbox_data[box + ItemAt + 1]) = (Item, 3);
        core.item_set(app, Item, 98, 0);
        game.Step(60);
        core.Scr_event_go_chk_sub(app, app.tboxIdx, 0);
        game.StepUntil("持ちきれない");
        game.Step(60);
        GoOn();
        game.StepUntil("全て箱に戻す");
        game.Step(10);
        if (!byMouse && !throwsAway)
        {
            game.Press(Key.Right);
            Assert.Equal(1, app.sel_idx);
            game.Press(Key.Escape);
        }
        else
            GoOn(throwsAway ? "捨てる" : "全て箱に戻す");
        if (throwsAway)
        {
            game.StepUntil("捨てた");
            game.Step(60);
            GoOn();
        }
        game.Step(60);
        Assert.False(Bridge.Instance.IsActive);
        Assert.Equal((Pha.Field, 0), (app.gamPha, core.Scr_lock_chk(app)));
        Assert.Equal((throwsAway ? 99 : 98, throwsAway), (core.item_get(app, Item), core.tbox_open_chk(app, Mine, 0)));
        Assert.True(app.TboxAnswer is 0 or 99); // none is left for the next box

        void GoOn(string? option = null)
        {
            if (!byMouse)
                game.Press(Key.Enter);
            else if (option != null && answersByEnter)
            {
                if (!throwsAway) // the other answer is lit from the start
                {
                    var place = ViewBase.GetScreenRect(game.Find(option).Rect, isReverseY: true).Center;
                    game.MoveMouse(place.X, place.Y);
                    game.Step(3);
                    game.MoveMouse(568, 560);
                    game.Step(3);
                }
                Assert.Equal(option, string.Concat(Driver.Pointers!.Lit!.Children.Select(static part => part.Get<UiText>()?.Text).Distinct()));
                game.Press(Key.Enter);
            }
            else if (option != null)
                game.Click(option);
            else
                game.Click(568, 320);
        }
    }

    /// <summary>From the first line of a page to its last one, and back to the same topic.</summary>
    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Help_can_be_read_to_its_end(Hand hand)
    {
        using var game = new GameDriver();
        game.PassTitle();
        game.Step(30);
        game.Click(740, 530); // on the title
        game.StepUntil("その他");
        game.Step(30);
        var last = MENUSTR.MSTR.help[2].Last(static line => line.Length > 8 && char.IsLetter(line[^2]));
        var end = last[^8..];
        if (hand == Hand.Mouse)
            Click(game, "ジンフォース、スキルについて");
        else
            game.Press(hand, "Down Enter");
        game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.HelpInfo), 60);
        game.Step(20);
        Assert.DoesNotContain(end, game.Text);
        for (var page = 0; page < 40 && !game.Text.Contains(end); page++)
        {
            if (hand == Hand.Mouse)
                game.Drag(500, 450, 500, 150, 8);
            else
                game.Press(hand, Key.Right);
            game.Step(40);
        }
        Assert.Contains(end, game.Text);
        if (hand == Hand.Mouse)
            return;
        game.Press(hand, "Up Up");
        if (hand == Hand.Pad)
            game.Press(PadButton.Down, 120);
        else
            game.Press(Key.Down, 120);
        Assert.Contains(end, game.Text); // only another press begins anew
        game.Press(hand, Key.Down);
        Assert.DoesNotContain(end, game.Text);
    }

    /// <summary>The list of topics goes along.</summary>
    [Theory]
    [InlineData(Hand.Keys, "R")]
    [InlineData(Hand.Pad, "L")]
    public void Help_turns_to_the_neighbouring_topic(Hand hand, string key)
    {
        using var game = new GameDriver();
        game.PassTitle();
        game.Step(30);
        game.Click(740, 530);
        game.StepUntil("その他");
        game.Step(30);
        game.Press(hand, "Enter Enter"); // the first shows the cursor
        game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.HelpInfo), 60);
        game.Step(20);
        game.Press(hand, key == "R" ? Key.E : Key.Q);
        game.Step(20);
        var topic = key == "R" ? 1 : 9;
        Assert.Equal(topic, Topic());
        game.Press(hand, Key.X);
        game.StepUntil(() => !Bridge.Instance.IsContainPrefab(EPrefab.HelpInfo), 60);
        game.Step(20);
        game.Press(hand, Key.Enter);
        game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.HelpInfo), 60);
        Assert.Equal(topic, Topic());

        static int Topic() => Bridge.Instance.GetPhase(Enumerable.Range(0, 10).First(static layer => Bridge.Instance.GetPrefab(layer) == EPrefab.HelpInfo));
    }

    /// <summary>It shows as a box's contents do, says how much there is, and the talk goes on after it.</summary>
    [Theory]
    [InlineData("small-house:haystack", "ヒールカプセル × 2を手に入れた！", "")]
    [InlineData("small-house:scarecrow", "１２０ ＧＯＬＤを手に入れた！", "おこづかい")]
    public void What_lies_about_is_found_as_in_a_box(string place, string found, string next)
    {
        using var game = new GameDriver();
        game.GoTo(place);
        game.Step(60);
        for (var pages = 0; pages < 6 && !Bridge.Instance.IsContainPrefab(EPrefab.Game02_tbox00); pages++)
        {
            game.Press(Key.Enter);
            game.Step(40);
        }
        Assert.Contains(found, game.Text);
        game.Click(568, 320);
        game.StepUntil(() => !Bridge.Instance.IsActive, 60);
        game.StepUntil(next, 60);
    }

    /// <summary>What does not fit into the bag is thrown away or left where it was: one answer, given once.</summary>
    [Fact]
    public void What_does_not_fit_is_thrown_away_or_put_back()
    {
        const int Potion = 2, ByTap = 3, Away = 1;
        using var game = new GameDriver();
        game.GoTo(Mine, 10, 30);
        game.App.scr_msg[0] = "もう持てない。";
        Bridge.Instance.RoREZBegin(EPrefab.Game02_tbox00, 0, [Potion | Game02_tbox00_View.NoRoom]);
        game.StepUntil("もう持てない。", 60);
        Bridge.Instance.SendCommand(ECommand.TboxKeySelect, EPrefab.Game02_tbox00, [ByTap]);
        game.StepUntil("全て箱に戻す", 30);
        game.Step(5);
        Click(game, "捨てる");
        Assert.Equal(Away, game.App.TboxAnswer);
        game.App.TboxAnswer = 0; // the game has taken it
        Click(game, "全て箱に戻す");
        Assert.Equal(0, game.App.TboxAnswer);
    }
}
