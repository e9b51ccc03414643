using GDATA;
using Glb;
using RoREZ;

namespace Valtena.Game.Tests;

/// <summary>The mouse was in use, points at the answer to a question, and a key gives it.</summary>
public class PointedAnswerTests
{
    [Theory]
    [InlineData("ゲームを終了する")] // by itself
    [InlineData("購入する")] // in a shop
    [InlineData("離脱する")] // in a fight
    public void The_first_Enter_gives_the_answer_that_is_lit(string answer)
    {
        if (answer == "離脱する")
        {
            var (stage, player) = FightScreensTests.Begin(Hand.Mouse);
            using var _ = stage;
            player.Do("", "逃げる");
            Give(stage.Game, answer);
            Assert.NotEqual(BtlPha.Command, stage.Phase);
            return;
        }
        using var game = new GameDriver();
        game.GoTo(3, 13, 18);
        game.Step(90);
        if (answer == "購入する")
            ChooseArms(game);
        else
            Assert.False(game.Core.MayCloseWindow());
        game.Step(40);
        Give(game, answer);
        if (answer == "購入する")
            Assert.Contains("購入しました。", game.Text);
        else
            Assert.True(game.Runtime.WantsToQuit);
    }

    static void ChooseArms(GameDriver game)
    {
        const int Buys = 1, Weapons = 1;
        gameSystem.sint_set(game.App, game.Variables, Hensu.Gold, 50_000);
        game.Variables[Hensu.ShopKind] = Weapons;
        game.Core.shop_req(game.App, Buys, 2, 0, 0, 0, false);
        game.StepUntil("所持");
        game.Step(40);
        game.Click(game.Core.GetItemName(game.App, Wk.get_item_list[0]));
        game.Step(30);
        Assert.Contains("いくつ購入しますか？", game.Text);
        PointAt(game, "＋１");
        game.Press(Hand.Keys, "Enter");
        Assert.Contains("\n2\n", game.Text);
        game.Press(Hand.Keys, "Enter"); // as many as it shows
        Assert.DoesNotContain("いくつ購入しますか？", game.Text);
        game.Click("購入する");
    }

    static void Give(GameDriver game, string answer)
    {
        Assert.False(Driver.KeyInputFlag);
        PointAt(game, answer);
        game.Press(Hand.Keys, "Enter");
        Assert.DoesNotContain("しますか？", game.Text);
    }

    static void PointAt(GameDriver game, string text)
    {
        var place = ViewBase.GetScreenRect(game.Find(text).Rect, isReverseY: true).Center;
        game.MoveMouse(place.X, place.Y);
        game.Step(10);
    }
}
