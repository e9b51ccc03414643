using RoREZ;
using RoREZ.Config;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Gear that is to be strengthened, and what with. There are no rules for it yet.</summary>
public class StrengtheningTests
{
    [Fact]
    public void Who_would_gain_nothing_is_told_so_and_loses_nothing()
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
        game.StepUntil("この素材では、武具は強くなりません。", 60);
        game.Step(60);
        Assert.DoesNotContain("武具を強化しました！", game.Text);
        Assert.Equal(variables, game.Variables);
    }
}
