using GDATA;

namespace RoREZ.Utility;

public sealed partial class ScreenSession
{
    internal ETabType[]? MadeTabs;
    internal bool MadeTabsAreOfShop;
}

/// <summary>Tabs made for what a shop or a list of rewards holds. While they are there every bar shows them.</summary>
public static partial class Setting
{
    const int PremiumShop = 99, CoinShopOfItems = 998, CoinShop = 999;

    /// <summary>From left to right. One group has no fixed tab: what can be used stands first, under a name of the shop.</summary>
    static readonly (EItemGroup Group, ETabType Tab)[] tabsOfGroups =
    [
        (EItemGroup.Weapon, ETabType.Weapon), (EItemGroup.Armor, ETabType.Armor), (EItemGroup.Chip, ETabType.Chip),
        (EItemGroup.Accessory, ETabType.Ornament), (EItemGroup.ChipEC, ETabType.ChipEC), (EItemGroup.ChipSC, ETabType.ChipSC),
        (EItemGroup.ChipAC, ETabType.ChipAC), (EItemGroup.Material, ETabType.Material), (EItemGroup.Event, ETabType.Valuables),
    ];

    /// <summary>None: bars show their own tabs.</summary>
    public static ETabType[]? TabSetCreate => ScreenSession.Current.MadeTabs;

    /// <summary>Tabs open the screens of shops.</summary>
    public static bool IsTabSetCustom => ScreenSession.Current.MadeTabsAreOfShop;

    /// <summary>Sets the tabs and answers the first one.</summary>
    public static ETabType GeneratePrefabTab(ETabType[] gen_tbl)
    {
        GeneratePrefabTab(gen_tbl, gen_tbl.Length);
        return gen_tbl.Length > 0 ? gen_tbl[0] : ETabType.Supplies;
    }

    public static void GeneratePrefabTab(ETabType[] makeTabList, int cnt)
        => (ScreenSession.Current.MadeTabs, ScreenSession.Current.MadeTabsAreOfShop) = (makeTabList[..cnt], true);

    /// <summary>Bars show their own tabs again.</summary>
    public static void InitPrefabTab() => (ScreenSession.Current.MadeTabs, ScreenSession.Current.MadeTabsAreOfShop) = (null, false);

    /// <summary>Sets one tab for each kind of item in a list and answers the first one. Some items have no tab.</summary>
    /// <param name="shop_lv">Above 0: a general store, which parts chips by their kind.</param>
    public static ETabType GeneratePrefabTabFromItem(int[] item, int cnt, int shop_no, int shop_lv)
    {
        var groups = new HashSet<EItemGroup>();
        foreach (var one in item.AsSpan(0, cnt))
            groups.Add(GroupInShop(one, shop_no, shop_lv));
        var tabs = new List<ETabType>();
        if (groups.Contains(EItemGroup.Use))
            tabs.Add(shop_no switch
            {
                CoinShopOfItems => ETabType.ShopGuildItem,
                PremiumShop => ETabType.SpcSupplies,
                _ => ETabType.Supplies,
            });
        foreach (var (group, tab) in tabsOfGroups)
            if (groups.Contains(group))
                tabs.Add(tab);
        return GeneratePrefabTab([.. tabs]);
    }

    static EItemGroup GroupInShop(int item, int shop, int level)
    {
        var group = GroupOf(item);
        if (shop == PremiumShop)
            return group is EItemGroup.Weapon or EItemGroup.Armor ? group : EItemGroup.Use;
        return shop == CoinShop || level <= 0 || group != EItemGroup.Chip ? group : item switch
        {
            >= ItemNumbers.SkillChips and < ItemNumbers.EquipmentChips => EItemGroup.ChipSC,
            >= ItemNumbers.EquipmentChips and < ItemNumbers.DollParts => EItemGroup.ChipEC,
            >= ItemNumbers.DollParts and < ItemNumbers.KeyItems => EItemGroup.ChipAC,
            _ => group,
        };
    }

    /// <summary>By the first word of an item's data.</summary>
    // later: Bridge.Menu.GetItemGroup
    static EItemGroup GroupOf(int item)
    {
        var kind = (uint)item < (uint)GDAT.item_dat_tbl.Length ? GDAT.item_dat_tbl[item][0] : 0;
        return kind switch
        {
            _ when (kind & 1) != 0 => EItemGroup.Weapon,
            _ when (kind & 4) != 0 => EItemGroup.Armor,
            _ when (kind & 0x20) != 0 => EItemGroup.Accessory,
            _ when (kind & 8) != 0 => EItemGroup.Chip,
            _ when (kind & 0x80) != 0 => item is >= 281 and <= 305 ? EItemGroup.Material : item is >= 51 and <= 55 ? EItemGroup.Use : EItemGroup.Event,
            _ when (kind & 0x140) != 0 => EItemGroup.Use,
            _ => EItemGroup.Other,
        };
    }
}
