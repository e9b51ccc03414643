using RoREZ;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>A new player reads which keys he needs, until he has used them.</summary>
public class FirstWordsTests
{
    [Fact]
    public void Each_key_is_told_until_it_was_used_also_after_a_load()
    {
        using var game = new GameDriver();
        new SceneObject("visitor").Add<PlaceVisitor>().Go(PlaceVisit.Find(game.Runtime.Resources, "small-house:waking:1/1").Visit!);
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        game.Step(400); // no time makes them go
        Assert.Equal((true, true, true), Told());

        game.Press(Key.Right, 20);
        game.Step(40);
        Assert.Equal((false, true, true), Told());

        Assert.True(game.Core.game_save(game.App, 0, gameSystem.AutoSaveSlot) > 0);
        game.Flags[Flg.FirstWords] = 0;
        Assert.True(game.Core.game_load(game.App, gameSystem.AutoSaveSlot));
        game.Step(5);
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        game.Step(60);
        Assert.Equal((false, true, true), Told());

        var told = game.Text[game.Text.IndexOf("メニュー", StringComparison.Ordinal) - 1]; // the key stands before what it does
        game.Press(Enum.Parse<Key>($"{(char)(told - 'Ａ' + 'A')}"));
        game.StepUntil("システム", 100);
        for (var i = 0; i < 5 && game.Variables[Hensu.MenuOpen] != 0; i++) // the menu explains itself first
        {
            game.Press(Key.Escape);
            game.Step(30);
        }
        game.Step(60);
        Assert.Equal((false, true, false), Told());

        Assert.Contains("Ｓｈｉｆｔ走るＣセーブなど", game.Text);
        game.Press(Key.C);
        game.Step(30);
        Assert.DoesNotContain("話す", game.Text);
        Assert.Contains("靴のボタン走る", game.Text);
        game.Press(Key.C);
        game.Step(60);
        Assert.DoesNotContain("セーブ", game.Text);
        Assert.Contains("Ｓｈｉｆｔ走る", game.Text); // he has not yet run
        game.Press(Key.LeftShift);
        game.Step(30);
        Assert.DoesNotContain("走る", game.Text);
        game.Press(Key.LeftShift); // he walks again
        game.Step(60);
        Assert.Equal((false, true, false), Told());
        Assert.DoesNotContain("走る", game.Text);

        (bool, bool, bool) Told() => (game.Text.Contains("歩く"), game.Text.Contains("話す"), game.Text.Contains("メニュー"));
    }

    /// <summary>Each has its place from the first frame on, and lies over no other.</summary>
    [Fact]
    public void Words_that_come_together_only_become_clearer()
    {
        using var game = new GameDriver();
        new SceneObject("visitor").Add<PlaceVisitor>().Go(PlaceVisit.Find(game.Runtime.Resources, "small-house:waking:1/1").Visit!);
        game.StepUntil("メニュー");
        var first = PlaceOfLast();
        game.Step(60);
        Assert.Equal(PlaceOfLast(), first);

        float PlaceOfLast() => Enumerable.Range(1, Layer.Last).Select(game.Layer)
            .SelectMany(static layer => Enumerable.Range(0, layer.Count).Where(i => layer.Requests[i].Letter == 'メ').Select(i => layer.CornersOf(i)[0].Position.X)).Single();
    }

    /// <summary>He has known the other keys for long by then.</summary>
    [Theory]
    [InlineData(Key.Tab, "Ｔａｂ世界地図")]
    [InlineData(Key.E, "Ｅ靴を履きかえる")]
    public void What_opens_later_is_told_from_then_on_until_it_was_used(Key key, string words)
    {
        const int Calling = 505, Repelling = 506;
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        game.Flags[Flg.ItemsFrom414 + Calling] = game.Flags[Flg.ItemsFrom414 + Repelling] = 0;
        game.Flags[Flg.FirstWords] = FirstWord.WorldMap | FirstWord.Shoes;
        game.Step(40);
        Assert.DoesNotContain(words, game.Text);

        game.Flags[key == Key.Tab ? Flg.WorldMap : Flg.ItemsFrom414 + Calling] = 1;
        game.Step(40);
        Assert.Contains(words, game.Text);

        game.Press(key);
        game.Step(40);
        for (var i = 0; i < 5 && (stage.App.gmenu_open_flg || Bridge.Instance.IsActive); i++) // the map explains itself first
        {
            game.Press(Key.Escape);
            game.Step(60);
        }
        game.Step(60);
        Assert.DoesNotContain(words, game.Text);
    }

    /// <summary>With the keys on the screen neither the ground nor people answer a tap.</summary>
    [Theory]
    [InlineData(MoveMode.Route, "タップ話す・調べる右下のボタンメニュー", "右下のボタンメニュー右下の矢印走る")]
    [InlineData(MoveMode.Stick, "方向キー歩く決定ボタン話す・調べる右端のボタンメニュー", "右端のボタンメニュー右端の矢印走る")]
    public void A_finger_reads_where_to_tap(int mode, string words, string then)
    {
        using var game = new GameDriver();
        new SceneObject("visitor").Add<PlaceVisitor>().Go(PlaceVisit.Find(game.Runtime.Resources, "small-house:waking:1/1").Visit!);
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        game.App.sys_save[SysByte.MoveMode] = (sbyte)mode;
        game.Step(60);
        game.Tap(568, 20);
        Assert.Contains(words, game.Text);
        game.Flags[Flg.FirstWords] = FirstWord.Menu | FirstWord.Run;
        game.Step(60);
        Assert.Contains(then, game.Text);
        if (mode != MoveMode.Stick)
            return;
        game.Tap(1068, 312); // the buttons at the edge, and among them the menu
        game.Step(40);
        Assert.Contains("靴のボタン走る", game.Text);
        game.Tap(1068, 386);
        game.StepUntil("システム", 100);
    }
}
