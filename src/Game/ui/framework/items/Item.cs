/*
 * Turns what an item screen was opened with into what it shows: titles, picture, the item type of
 * its list and the screens behind its tabs. SelectTab hands a phase array to the screen it opens;
 * GetTabType, GetItemType and GetItemListBridgeIdx read its first element only, the last as a slot
 * and the others as a tab. The answer of GetItemType is of the type that GetTitle, GetEmptyText,
 * IsBukiMode and GetItemList work from. No state is kept here, but outside the normal and lottery
 * modes GetItemType depends on the tab that Tab.GetTabNo answers.
 */
using RoREZ.Config;
using RoREZ.Parts;
using Valtena.Engine;
using static RoREZ.Info.Item;

namespace RoREZ.Utility;

/// <summary>Titles and words of the item screens, which list they show, and their tabs.</summary>
public static partial class Item
{
    const string JunkShop = "ジャンクショップ", Lottery = "アイテム錬成";

    /// <summary>Which marks the rows of a list show.</summary>
    public readonly record struct SViewSet(bool IsRemoveDisp, bool IsLockDisp, bool IsCheckIcon, bool IsEquipIcon);

    public static int GetTabMax(EComTab mode) => Tab.GetMax(mode);

    public static ETabType GetTabType(EComTab mode, int index) => Tab.GetType(mode, index);

    /// <summary>
    /// EPrefab.None stands for a tab without a screen; SelectTab tests for it before it changes
    /// anything.
    /// </summary>
    public static EPrefab GetTabPrefab(ETabType type) => Tab.GetPrefab(type, false);

    /// <summary>Replaces the screen on a layer by that of a tab. Nothing happens when the tab has none.</summary>
    public static void SelectTab(int layer, ETabType type, int[]? phaseArray) => SelectTab(layer, type, 0, phaseArray);

    /// <summary>
    /// For an item screen the phase is what ComposePhase packs. The 0 of the shorter overload
    /// unpacks to mode 0 and EItemView.Menu.
    /// </summary>
    public static void SelectTab(int layer, ETabType type, int phase, int[]? phaseArray)
    {
        if (GetTabPrefab(type) is var screen and not EPrefab.None)
            Bridge.Instance.RoREZChange(screen, layer, phase, phaseArray);
    }

    /// <summary>
    /// The first arm that fits wins, so the order matters. Equipment beats each list mode, and the
    /// narrower ShopBuyItem arms must precede the plain one. The lottery arm compares a range, so
    /// it relies on the order of EItemType; it stands before ShopZakkaya, so GatyaWeapon under
    /// ShopZakkaya is titled as a lottery, but under ShopBuyItem as 道具屋.
    /// </summary>
    public static string GetTitle(ECall ListMode, EItemType itemType, bool isEquip, string defaultText) => ListMode switch
    {
        _ when isEquip => "装　備",
        ECall.QuestReward => "報　酬",
        ECall.ShopBuyItem when itemType is EItemType.MenuWeapon or EItemType.MenuArmor => "武具屋",
        ECall.ShopBuyItem when itemType == EItemType.MenuOrnament => "装飾屋",
        ECall.ShopBuyItem => "道具屋",
        ECall.ShopSellItem => "売　却",
        ECall.ShopBuyKakin => "希少品交換",
        ECall.ShopGuild => "コイン交換屋",
        _ when itemType is >= EItemType.GatyaSupplies and <= EItemType.GatyaResultValuables => Lottery,
        ECall.ShopZakkaya => JunkShop,
        _ => defaultText,
    };

    /// <summary>
    /// A view without an arm of its own, such as Menu or Battle, gets the general title.
    /// </summary>
    public static string GetTitleText(EItemView view) => view switch
    {
        EItemView.CustomMain => "スキル強化",
        EItemView.MenuEquipAce or EItemView.MenuEquipHoujyu => "装　備",
        EItemView.MenuEquipRunic => "ルーン",
        EItemView.KyoukaMajyoyaku => "魔女薬",
        EItemView.Makaizou => "アイテム魔改造",
        _ => "アイテム",
    };

    /// <summary>What an empty list has none of.</summary>
    public static string GetEmptyText(EItemType type) => type switch
    {
        EItemType.MenuKyouka => "強化アイテム",
        EItemType.MenuOrnament or EItemType.MenuEquipOrnament or EItemType.MenuKyoukaAceHoujyu => "装飾品",
        EItemType.MenuChip or EItemType.MenuEquipHoujyu or EItemType.MenuCustomBaseHoujyu or EItemType.MenuCustomMaterialHoujyu
            or EItemType.MenuRankUpHoujyu or EItemType.MenuDecompositionHoujyu => "チップ",
        EItemType.MenuMaterial => "素材",
        EItemType.MenuValuables => "貴重品",
        EItemType.KyoukaMajyoyaku => "魔女薬",
        EItemType.MenuCustomStrOrnament => "魔玉",
        EItemType.MenuDollEquipEC => "EC",
        EItemType.MenuDollEquipSC => "SC",
        EItemType.MenuDollEquipParts => "外装",
        _ => "消耗品",
    };

    /// <summary>The picture beside the title.</summary>
    public static Sprite? GetTitleSprite(bool isEquip, bool isHoujyu, bool isGatya, bool isShop)
    {
        // The icons are loaded before a sprite is asked of them. The flags are tested from left to
        // right: isEquip together with isShop gives 26, and no flag at all gives 0.
        UiPattern.LoadTexture(UiPattern.Icons);
        return UiPattern.GetSprite(UiPattern.Icons, isEquip ? 26 : isHoujyu ? 43 : isGatya ? 50 : isShop ? 60 : 0);
    }

    /// <summary>The tab that a screen was opened with.</summary>
    public static ETabType GetTabType(int[]? phaseArray) => TabOf(phaseArray) switch
    {
        { } tab and ((>= ETabType.Weapon and <= ETabType.ChipAC) or (>= ETabType.CustomHoujyu and <= ETabType.DecompositionHoujyu)) => tab,
        _ => ETabType.Supplies,
    };

    /// <summary>
    /// Null for a missing or empty array, which callers tell apart from a real tab. The cast checks
    /// nothing, so a number outside ETabType comes through and has to be caught by their default
    /// arms.
    /// </summary>
    static ETabType? TabOf(int[]? phaseArray) => phaseArray is [var tab, ..] ? (ETabType)tab : null;

    /// <summary>What the list of a screen holds, by the screen's view and its tab; in shops by the shop's tab.</summary>
    public static EItemType GetItemType(EItemView view, int[]? phaseArray, int itemUseType, int callMode)
    {
        // Any mode but these two, so rewards and GatyaResult as well as shops, ignores view,
        // phaseArray and itemUseType.
        if (callMode is not (ItemListMode.Normal or ItemListMode.GatyaList))
            return Tab.ChangeItemType(Tab.Int2TabType(Tab.GetTabNo()));
        var tab = TabOf(phaseArray);
        // A missing tab counts differently by view: as weapons in the lottery views, as the base
        // list in CustomMain, as supplies in most others. In the Menu arm a comparison with null
        // is false, so tab.Value is read only when there is a tab. Battle and Makaizou add
        // itemUseType to BattleSupplies, so the members after it must keep the order of the use
        // types; 0, which DecomposePhase answers for no item, gives BattleSupplies itself.
        // MenuEquip with a tab other than weapon or armor ends in the last arm.
        return view switch
        {
            EItemView.Menu or EItemView.Reward => tab <= ETabType.Material ? Tab.ChangeItemType(tab.Value) : EItemType.MenuSupplies,
            EItemView.Gatya => tab switch
            {
                ETabType.Supplies => EItemType.GatyaSupplies,
                ETabType.Weapon or null => EItemType.GatyaWeapon,
                ETabType.Armor => EItemType.GatyaArmor,
                ETabType.Chip => EItemType.GatyaHoujyu,
                ETabType.Ornament => EItemType.GatyaOrnament,
                ETabType.Valuables => EItemType.GatyaValuables,
                _ => EItemType.MenuSupplies,
            },
            EItemView.GatyaResult => tab switch
            {
                ETabType.Supplies => EItemType.GatyaResultSupplies,
                ETabType.Weapon or null => EItemType.GatyaResultWeapon,
                ETabType.Armor => EItemType.GatyaResultArmor,
                ETabType.Chip => EItemType.GatyaResultHoujyu,
                ETabType.Ornament => EItemType.GatyaResultOrnament,
                ETabType.Valuables => EItemType.GatyaResultValuables,
                _ => EItemType.MenuSupplies,
            },
            EItemView.DropDetail => tab switch
            {
                ETabType.Weapon => EItemType.DropDetailWeapon,
                ETabType.Armor => EItemType.DropDetailArmor,
                ETabType.Chip => EItemType.DropDetailHoujyu,
                ETabType.Ornament => EItemType.DropDetailOrnament,
                ETabType.Valuables => EItemType.DropDetailValuables,
                ETabType.Material => EItemType.DropDetailMaterial,
                _ => EItemType.DropDetailSupplies,
            },
            EItemView.DropHatake or EItemView.DropTrophy => tab switch
            {
                ETabType.Weapon => EItemType.MenuHatakeWeapon,
                ETabType.Armor => EItemType.MenuHatakeArmor,
                ETabType.Ornament => EItemType.MenuHatakeOrnament,
                ETabType.Valuables => EItemType.MenuHatakeValuables,
                ETabType.Material => EItemType.MenuHatakeMaterial,
                _ => EItemType.MenuHatakeSupplies,
            },
            EItemView.Battle or EItemView.Makaizou => EItemType.BattleSupplies + itemUseType,
            EItemView.CustomMain => tab switch
            {
                ETabType.CustomHoujyu or ETabType.FavoriteHoujyu or null => EItemType.MenuCustomBaseHoujyu,
                ETabType.RankUpHoujyu => EItemType.MenuRankUpHoujyu,
                ETabType.KyoukaAceHoujyu => EItemType.MenuKyoukaAceHoujyu,
                ETabType.DecompositionHoujyu => EItemType.MenuDecompositionHoujyu,
                _ => EItemType.MenuSupplies,
            },
            EItemView.MenuEquip when tab == ETabType.Weapon => EItemType.MenuEquipWeapon,
            EItemView.MenuEquip when tab == ETabType.Armor => EItemType.MenuEquipArmor,
            EItemView.MenuEquipAce => EItemType.MenuEquipOrnament,
            EItemView.MenuEquipHoujyu => EItemType.MenuEquipHoujyu,
            EItemView.KyoukaMajyoyaku => EItemType.KyoukaMajyoyaku,
            EItemView.MenuEquipDoll => tab switch
            {
                ETabType.CraftSkillChip => EItemType.MenuDollEquipSC,
                ETabType.CraftExpansionChip => EItemType.MenuDollEquipEC,
                ETabType.CraftDollParst => EItemType.MenuDollEquipParts,
                ETabType.CraftBoost => EItemType.MenuBoostTuning,
                _ => EItemType.MenuSupplies,
            },
            _ => EItemType.MenuSupplies,
        };
    }

    /// <summary>The slot for which an equipment screen lists what fits.</summary>
    public static int GetItemListBridgeIdx(EItemView view, int[]? phaseArray)
    {
        // Without an array the value is 0, which is then mapped like any other: MenuEquipRunic
        // answers 0, MenuEquipHoujyu 2 and MenuEquipAce 1. With a first element of 5,
        // MenuEquipHoujyu answers 1.
        var first = phaseArray is [var value, ..] ? value : 0;
        return view switch
        {
            EItemView.MenuEquipRunic => first,
            EItemView.MenuEquipHoujyu => first switch { 4 => 0, 5 => 1, _ => 2 },
            EItemView.MenuEquipAce => first == 2 ? 0 : 1,
            _ => 0,
        };
    }

    /// <summary>
    /// Selling or buying; the ShopHoujyu calls are neither.
    /// </summary>
    public static bool IsShopMode(ECall ListMode) => IsShopSellMode(ListMode) || IsShopBuyMode(ListMode);

    public static bool IsShopSellMode(ECall ListMode) => ListMode == ECall.ShopSellItem;

    /// <summary>
    /// GetItemList gives these same four calls their buying modes, with ShopZakkaya sharing that of
    /// ShopBuyItem. A new call for buying needs an entry in both places, or its rows and this
    /// answer disagree.
    /// </summary>
    public static bool IsShopBuyMode(ECall ListMode) => ListMode is ECall.ShopBuyItem or ECall.ShopBuyKakin or ECall.ShopGuild or ECall.ShopZakkaya;

    /// <summary>The list shows weapons.</summary>
    public static bool IsBukiMode(EItemType itemType)
        => itemType is EItemType.MenuWeapon or EItemType.MenuCustomManWeapon or EItemType.GatyaWeapon or EItemType.GatyaResultWeapon
            or EItemType.MenuCustomMaterialWeapon or EItemType.MenuCustomStrWeapon or EItemType.MenuEquipWeapon or EItemType.DropDetailWeapon
            or EItemType.MenuHatakeWeapon;
}
