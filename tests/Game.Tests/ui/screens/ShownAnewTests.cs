using RoREZ;
using RoREZ.Examples;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Whatever the player has done on a screen, it then shows the same as when it is opened anew.</summary>
public sealed class ShownAnewTests
{
    const int Menu = 0, Buys = 1, Sells = 2, Coins = 7;

    const string Shop = "Up Up Up Up Enter Enter Left Enter Enter ";

    /// <summary>What is done; where that begins, the keys that lead to a place, and those of the deed, which end there again. Each finds what those before it have left.</summary>
    static readonly (string Deed, int From, string Way, string Keys)[] deeds =
    [
        ("an item for アルト", Menu, "Enter Enter", "Enter Enter X"),
        ("an item for アルト, whose window stays", Menu, "Enter Enter Enter", "Enter"),
        ("an item for アルト, and back to the menu", Menu, "", "Enter Enter Enter Enter X X X"),
        ("a chip for his doll", Menu, "Down Enter Enter", "Enter Enter"),
        ("makes a chip", Menu, "Down Down Enter Enter", "Enter Enter X X"),
        ("a reward", Menu, "Down Down Down Enter Enter", "Enter X X"),
        ("a reward of the pass", Menu, "Down Down Down Enter P", "Enter X X"),
        ("saves", Menu, "Up Up Enter Enter", "Enter Left Enter Enter"),
        ("louder music", Menu, "Up Enter E Enter", "Enter Right Enter"),
        ("a passive skill less", Menu, "Right Enter Right Right Enter Enter", "Enter"),
        ("tactics for everybody", Menu, "Right Enter Enter Enter", "V Down Enter Enter Enter"),
        ("tactics for one", Menu, "Right Enter Enter Enter", "Enter Right Enter"),
        ("another place in the party", Menu, "Right Enter Enter E Enter", "Enter Down Enter Up"),
        ("another formation", Menu, "Right Enter Enter E V", "Down Enter"),
        ("another formation, and back to the party's places", Menu, "Right Enter Enter E Enter", "V Down Down Enter X Up"),
        ("another weapon", Menu, "Right Enter Right Enter Enter", "Enter Down Enter"),
        ("no weapon", Menu, "Right Enter Right Enter Enter", "Enter Enter"),
        ("a weapon again, and back to his card", Menu, "Right Enter Right", "Enter Enter Enter Down Enter X X"),
        ("the best gear", Menu, "Right Enter Right Enter Enter", "V Left Enter Enter"),
        ("buys for premium stones", Menu, Shop + "Enter", "Enter Enter Right Enter Left Enter Enter"),
        ("buys in the secret room", Menu, Shop + "Down Enter Left", "Enter Enter Enter"),
        ("buys in a shop", Buys, "", "Enter Enter Right Enter Left Enter Enter"),
        ("sells", Sells, "Enter", "Enter Enter Right Enter Left Enter Enter"),
        ("buys for coins", Coins, "", "Enter Enter Right Enter Left Enter Enter"),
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
        foreach (var (deed, from, way, keys) in deeds)
        {
            Open(game, from, way);
            var before = Shown(game);
            game.Press(Hand.Keys, keys);
            game.Step(30);
            var after = Shown(game);
            Leave(game);
            Open(game, from, way);
            var anew = Shown(game);
            Leave(game);
            if (after.SetEquals(before) && anew.SetEquals(before))
                faults.Add($"{deed}: nothing happens");
            faults.AddRange(after.Except(anew).Select(shown => $"{deed}: still {shown}"));
            faults.AddRange(anew.Except(after).Select(shown => $"{deed}: not yet {shown}"));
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
