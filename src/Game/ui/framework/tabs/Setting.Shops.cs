namespace RoREZ.Utility;

public sealed partial class ScreenSession
{
    internal ETabType[]? MadeTabs;
    internal bool MadeTabsAreOfShop;
}

/// <summary>Tabs made for what a shop or a list of rewards holds. While they are there every bar shows them.</summary>
public static partial class Setting
{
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
                ShopNumbers.GuildItems => ETabType.ShopGuildItem,
                ShopNumbers.Premium => ETabType.SpcSupplies,
                _ => ETabType.Supplies,
            });
        foreach (var (group, tab) in tabsOfGroups)
            if (groups.Contains(group))
                tabs.Add(tab);
        return GeneratePrefabTab([.. tabs]);
    }

    static EItemGroup GroupInShop(int item, int shop, int level)
    {
        var group = Bridge.Menu.GetItemGroup(item);
        if (shop == ShopNumbers.Premium)
            return group is EItemGroup.Weapon or EItemGroup.Armor ? group : EItemGroup.Use;
        return shop == ShopNumbers.Guild || level <= 0 ? group : (EItemGroup)Bridge.game_system.GetItemChipGrp(item, (int)group);
    }
}
