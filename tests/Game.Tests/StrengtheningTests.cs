using RoREZ;
using RoREZ.Config;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Gear that is to be strengthened, and what with. There are no rules for it yet.</summary>
public class StrengtheningTests
{
    [Fact]
    public void Worn_gear_is_only_used_up_when_asked_for_and_nothing_is_said_that_is_not_so()
    {
        const int Armour = 4;
        using var game = new GameDriver();
        game.GoToTitle();
        ExampleParty.Fill(game.Core);
        game.App.gamPha = Pha.ScreenPreview;
        game.Step();
        short[] variables = [.. game.Variables];
        Bridge.Instance.RoREZBegin(EPrefab.Menu01_ItemBuguKyouka, 2, Armour);
        var player = new MenuHands(game, Hand.Keys);
        player.Do("up down decide");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu02_CustomBugu));

        player.Do("menu"); // all that are free
        Assert.Contains("素材にする武具が１つもありません。", game.Text);
        player.Do("decide decide");
        game.Press(Key.C);
        game.StepUntil("装備中の武具が素材として選択されていますが、強化を行いますか？", 60);
        game.Step(20);
        player.Do("left decide");
        game.StepUntil(static () => MenuHands.IsAwake(EPrefab.Menu01_ItemBuguKyouka), 300); // its effect is seen first
        Assert.DoesNotContain("武具を強化しました！", game.Text);
        Assert.Equal(variables, game.Variables);
    }
}
