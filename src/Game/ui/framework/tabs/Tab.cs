using RoREZ.Config;
using static RoREZ.Info.Item;

namespace RoREZ.Utility;

public sealed partial class ScreenSession
{
    /// <summary>-1 until a tab was chosen.</summary>
    internal int SelectedTab = -1;

    /// <summary>First row and selected entry of the list below each kind of tab.</summary>
    internal readonly Dictionary<ETabType, (int Index, int Selected)> TabPlaces = [];
}

/// <summary>The bar of tabs that is up: its tabs, the chosen one, and where the player was in the lists below them.</summary>
public static class Tab
{
    /// <summary>Calls have larger numbers than all bars.</summary>
    const int FirstCall = 100;

    static ScreenSession Session => ScreenSession.Current;

    public static int m_SelectNo { get => Session.SelectedTab; set => Session.SelectedTab = value; }

    public static void SetTabNo(int no) => m_SelectNo = no;

    public static int GetTabNo() => m_SelectNo = Math.Max(m_SelectNo, 0);

    /// <summary>A new bar begins with its first tab.</summary>
    public static void TabNoReset(EPrefab prefab)
    {
        if (prefab == EPrefab.Menu_ComTab)
            m_SelectNo = 0;
    }

    static ETabType[] TabsOf(EComTab mode) => Setting.TabSetCreate ?? Setting.TabSet.GetValueOrDefault(mode) ?? [];

    public static int GetMax(EComTab mode) => TabsOf(mode).Length;

    public static ETabType GetType(EComTab mode, int index) => At(TabsOf(mode), index);

    static ETabType At(ETabType[] tabs, int index) => (uint)index < (uint)tabs.Length ? tabs[index] : ETabType.None;

    /// <summary>Japanese and English; none for a tab with a picture.</summary>
    public static string[]? GetText(ETabType type) => Setting.TabText.GetValueOrDefault(type);

    public static EPrefab GetPrefab(ETabType type, bool isShopTab)
        => isShopTab || Setting.IsTabSetCustom ? Setting.TabPrefabShop(type) : Setting.TabPrefabNor(type);

    /// <summary>Number of a skill tab's picture.</summary>
    public static int GetSkillIconIndex(ETabType type) => type switch
    {
        ETabType.SkillAttributeHi => 1,
        ETabType.SkillAttributeMizu => 2,
        ETabType.SkillAttributeKaze => 3,
        ETabType.SkillAttributeTuti => 4,
        ETabType.SkillSpecial => 7,
        _ => 0,
    };

    /// <summary>The phase with which the screen of a bar is opened.</summary>
    public static int ComTab2Int(EComTab tab, ECall call) => (int)tab | (int)call;

    public static EComTab Int2ComTab(int value, out ECall call)
    {
        call = value < FirstCall ? ECall.None : (ECall)value;
        return value < FirstCall ? (EComTab)value : EComTab.None;
    }

    public static int TabType2Int(ETabType tab) => (int)tab;

    /// <summary>A place in the tabs that were made for a shop, or the tab itself.</summary>
    public static ETabType Int2TabType(int value) => Setting.TabSetCreate is { } made ? At(made, value) : (ETabType)value;

    /// <summary>What the list below a tab of the menu or a shop holds.</summary>
    public static EItemType ChangeItemType(ETabType type) => type switch
    {
        ETabType.Weapon => EItemType.MenuWeapon,
        ETabType.Armor => EItemType.MenuArmor,
        ETabType.Chip => EItemType.MenuChip,
        ETabType.Ornament => EItemType.MenuOrnament,
        ETabType.Valuables => EItemType.MenuValuables,
        ETabType.Material => EItemType.MenuMaterial,
        ETabType.ChipSC => EItemType.MenuShopSC,
        ETabType.ChipEC => EItemType.MenuShopEC,
        ETabType.ChipAC => EItemType.MenuShopParts,
        _ => EItemType.MenuSupplies,
    };

    public static void InitStoredInfoAll() => Session.TabPlaces.Clear();

    public static void InitStoredInfo(ETabType type) => SetStoredInfo(type, 0, 0);

    /// <summary>Remembers a list's first row and its selected entry.</summary>
    public static void SetStoredInfo(ETabType type, int index, int selected) => Session.TabPlaces[type] = (index, selected);

    public static void SetStoredInfoIndex(ETabType type, int index) => SetStoredInfo(type, index, GetStoredInfoSelected(type));

    public static void SetStoredInfoSelected(ETabType type, int selected) => SetStoredInfo(type, GetStoredInfoIndex(type), selected);

    public static int GetStoredInfoIndex(ETabType type) => Session.TabPlaces.GetValueOrDefault(type).Index;

    public static int GetStoredInfoSelected(ETabType type) => Session.TabPlaces.GetValueOrDefault(type).Selected;
}
