using Glb;
using RoREZ;
using Valtena.Bench;

namespace Valtena.Game.Tests;

/// <summary>He buys what he can afford and puts it on, with keys.</summary>
sealed partial class StoryWay
{
    const int KeptForSupplies = 400;

    /// <summary>Better weapons and armour for whoever can wear them, those who fight first. Half of the purse is kept for the others.</summary>
    public void BuyGear(string counter)
    {
        TalkTo(counter, "買");
        var bought = 0;
        foreach (var member in Journey.Party)
            foreach (var slot in (ReadOnlySpan<int>)[GearSlot.Weapon, GearSlot.Armour])
            {
                var better = Goods().Where(one => one.Item is >= ItemNumbers.Weapons and < ItemNumbers.Accessories && Journey.SlotOf(one.Item) == slot && Game.Core.CanSoubiItem(member, one.Item)
                    && one.Price <= Math.Max(Journey.Gold / 2, KeptForSupplies) && one.Price <= Journey.Gold - KeptForSupplies && Game.Core.get_soubi_dat(App, one.Item) > Journey.Worn(member, slot)).ToList();
                if (better.Count > 0)
                    bought += Buy(better.MaxBy(one => Game.Core.get_soubi_dat(App, one.Item)).Item, 1);
            }
        LeaveMenus("店を出る");
        if (bought > 0)
            WearTheBest();
    }

    /// <summary>What heals and revives, a few of each.</summary>
    public void BuySupplies(string counter)
    {
        const int Carried = 6;
        TalkTo(counter, "買");
        foreach (var item in Tactics.Supplies)
            if (Goods().FirstOrDefault(one => one.Item == item) is { Price: > 0 } one)
                Buy(item, Math.Min(Journey.Gold / one.Price, Carried - Game.Core.get_have_item_num(App, item, 0)));
        LeaveMenus("店を出る");
    }

    /// <summary>What the open shop sells.</summary>
    static IEnumerable<(int Item, int Price)> Goods()
        => Enumerable.Range(0, Wk.get_item_list.Length).Select(static i => ((int)Wk.get_item_list[i], (int)Wk.get_item_list_price[i])).Where(static one => one.Item2 > 0);

    int Buy(int item, int count)
    {
        const int List = 1, MostRows = 20, Tabs = 4, MostPresses = 5;
        if (count <= 0)
            return 0;
        Game.Step(30); // the shop may just be opening
        var flavour = new RoREZ.Info.Item().GetItemFlavorText(item)!.OfType<string>().Where(static line => line.Length > 0).ToArray(); // many share their description
        GoToList(List);
        for (var presses = 0; !flavour.All(line => Game.Text.Contains(line, StringComparison.Ordinal)); presses++)
        {
            Assert.True(presses < MostRows * Tabs, $"The shop has no {Game.Core.GetItemName(App, item)}. {Where}\n{Game.Text}");
            Press(presses % MostRows == MostRows - 1 ? "E" : "Down");
            GoToList(List);
        }
        Press("Enter");
        if (Game.Text.Contains("いくつ", StringComparison.Ordinal))
        {
            for (var more = 1; more < count; more++)
                Press("Right");
            Press("Enter");
        }
        Press("Right"); // from the list to the button
        for (var presses = 0; !Game.Text.Contains("購入しました。", StringComparison.Ordinal); presses++)
        {
            Assert.True(presses < MostPresses, $"He can't buy {Game.Core.GetItemName(App, item)}. {Where}\n{Game.Text}");
            Press(Bridge.Instance.IsDialogRunning ? "Left Enter" : "Enter");
        }
        Press("Enter");
        return count;
    }

    /// <summary>Somebody could wear something better out of the bag.</summary>
    bool HasBetterGear()
        => Enumerable.Range(ItemNumbers.Weapons, ItemNumbers.Accessories - ItemNumbers.Weapons).Any(item => Game.Core.GetItemHaveNum(App, item, false) > 0
            && Journey.Party.Any(member => Game.Core.CanSoubiItem(member, item) && Game.Core.get_soubi_dat(App, item) > Journey.Worn(member, Journey.SlotOf(item))));

    void WearTheBest()
    {
        OpenMenu();
        Press("Right Enter Right Enter V Right Enter");
        Game.StepUntil("全員の武具を", 60);
        Press("Enter");
        LeaveMenus();
    }
}
