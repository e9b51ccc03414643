using RoREZ;
using RoREZ.Examples;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Whatever the player has done on a screen, it then shows the same as when it is opened anew.</summary>
public sealed class ShownAnewTests
{
    const int Menu = 0, Buys = 1, Sells = 2, Coins = 7;

    const string Shop = "Up Up Up Up Enter Enter Left Enter Enter ";

    /// <summary>From the menu or a shop: the keys that lead to a place, and those of the deed, which end there again.</summary>
    static readonly (int From, string Way, string Deed)[] deeds =
    [
        (Menu, "Enter Enter", "Enter Enter X"), // an item for アルト
        (Menu, "Enter Enter Enter", "Enter"), // the same, and its window stays
        (Menu, "", "Enter Enter Enter Enter X X X"), // the same, and back to the menu
        (Menu, "Down Enter Enter", "Enter Enter"), // a chip for his doll
        (Menu, "Down Down Enter Enter", "Enter Enter X X"), // makes a chip
        (Menu, "Down Down Down Enter Enter", "Enter X X"), // a reward
        (Menu, "Down Down Down Enter P", "Enter X X"), // one of the pass
        (Menu, "Up Up Enter Enter", "Enter Left Enter Enter"), // saves
        (Menu, "Up Enter E Enter", "Enter Right Enter"), // louder music
        (Menu, "Right Enter Right Right Enter Enter", "Enter"), // a passive skill less
        (Menu, "Right Enter Enter Enter", "V Down Enter Enter Enter"), // tactics for everybody
        (Menu, "Right Enter Enter Enter", "Enter Right Enter"), // for one
        (Menu, "Right Enter Enter E Enter", "Enter Down Enter Up"), // another place in the party
        (Menu, "Right Enter Enter E V", "Down Enter"), // another formation
        (Menu, "Right Enter Right Enter Enter", "Enter Down Enter"), // another weapon
        (Menu, "Right Enter Right Enter Enter", "Enter Enter"), // none
        (Menu, "Right Enter Right", "Enter Enter Enter Down Enter X X"), // one again, and back to his card
        (Menu, "Right Enter Right Enter Enter", "V Left Enter Enter"), // the best gear
        (Menu, Shop + "Enter", "Enter Enter Right Enter Left Enter Enter"), // for premium stones
        (Menu, Shop + "Down Enter Left", "Enter Enter Enter"), // in the secret room
        (Buys, "", "Enter Enter Right Enter Left Enter Enter"),
        (Sells, "Enter", "Enter Enter Right Enter Left Enter Enter"),
        (Coins, "", "Enter Enter Right Enter Left Enter Enter"),
    ];

    [Fact]
    public void Nothing_on_a_screen_stays_as_it_was_before_a_deed()
    {
        using var game = new GameDriver();
        game.GoTo("katze:inn-door");
        RoREZ.Info.Chart.SetAllShown(game.App);
        ExampleParty.EarnTrophies(game.Core);
        ExampleParty.SetExtraSkills(game.Core);
        game.Core.kakin_dat_set(game.App, 900, 0);
        game.Step(90);
        Open(game, Menu, "Up Up Up Up Enter"); // the first time, the shop tells that it saves
        Leave(game);
        var faults = new List<string>();
        foreach (var (from, way, deed) in deeds)
        {
            Open(game, from, way);
            var before = Shown(game);
            game.Press(Hand.Keys, deed);
            game.Step(30);
            var after = Shown(game);
            Leave(game);
            Open(game, from, way);
            var anew = Shown(game);
            Leave(game);
            if (after.SetEquals(before))
                faults.Add($"{way}, {deed}: nothing happens");
            faults.AddRange(after.Except(anew).Select(shown => $"{way}, {deed}: still {shown}"));
            faults.AddRange(anew.Except(after).Select(shown => $"{way}, {deed}: not yet {shown}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static void Open(GameDriver game, int from, string way)
    {
        if (from == Menu)
            game.Press(Hand.Keys, "V");
        else
            game.Core.shop_req(game.App, from, from == Coins ? ShopNumbers.Guild : 0, 0, from == Sells ? 1 : 0, 0, false);
        game.Step(40);
        if (way != "")
            game.Press(Hand.Keys, way.Trim());
    }

    static void Leave(GameDriver game)
    {
        while (Bridge.Instance.IsActive)
            game.Press(Hand.Keys, "X");
        game.Step(30);
    }

    /// <summary>Texts, pictures and gauges with their colours and places, during the four steps of those who walk on the spot.</summary>
    static HashSet<string> Shown(GameDriver game)
    {
        var shown = new HashSet<string>();
        for (var step = 0; step < 4; step++)
        {
            game.Step(30);
            var parts = new List<UiGraphic>();
            Driver.m_MainObj!.CollectInTree(parts);
            shown.UnionWith(parts.Where(static part => part.IsActive && !Moves(part)).Select(Describe));
        }
        return shown;
    }

    /// <summary>Arrows bounce, and the clock of the menu goes on.</summary>
    static bool Moves(UiGraphic part) => part is UiImage { Sprite.Name: "next" } || part.Object.Parent!.Name == "TIME";

    static string Describe(UiGraphic part)
    {
        var what = part is UiText text ? text.VisibleText : part is UiImage image ? $"{image.Sprite?.Name} {image.Fill}" : "";
        var place = part.Object.Parent!.Get<UiRect>()!.OnCanvas.Center;
        return $"{part.Object.Parent.Name}/{part.Object.Name} {what} {part.Color with { A = 1 }} {place.X:0} {place.Y:0}";
    }
}
