using RoREZ.Utility;
using static RoREZ.Info.Item;

/// <summary>The list of items for each screen.</summary>
public partial class gameSystem
{
    /// <summary>In lists of equipment callmode is who wears it, itemListBridgeIdx the place that it is for.</summary>
    public List<HaveItem> GetHaveItemList(GameLib app, EItemType type, int callmode, int itemListBridgeIdx) => type switch
    {
        EItemType.MenuSupplies => GetItemUseList(app, callmode),
        EItemType.MenuKyouka => GetItemKyoukaList(app, 0),
        EItemType.MenuWeapon => GetItemWepList(app, callmode),
        EItemType.MenuArmor => GetItemAmrList(app, callmode),
        EItemType.MenuOrnament => GetItemAceList(app, callmode),
        EItemType.MenuChip => GetItemChipList(app, callmode),
        EItemType.MenuMaterial => GetItemMaterialList(app, callmode),
        EItemType.MenuValuables => GetItemEveList(app, callmode),

        EItemType.GatyaSupplies => GetItemUseList(app, ItemListMode.GatyaList),
        EItemType.GatyaWeapon => GetItemWepList(app, ItemListMode.GatyaList),
        EItemType.GatyaArmor => GetItemAmrList(app, ItemListMode.GatyaList),
        EItemType.GatyaHoujyu => GetItemChipList(app, ItemListMode.GatyaList),
        EItemType.GatyaValuables => GetItemEveList(app, ItemListMode.GatyaList),
        EItemType.GatyaResultSupplies => GetItemUseList(app, ItemListMode.GatyaResult),
        EItemType.GatyaResultWeapon => GetItemWepList(app, ItemListMode.GatyaResult),
        EItemType.GatyaResultArmor => GetItemAmrList(app, ItemListMode.GatyaResult),
        EItemType.GatyaResultHoujyu => GetItemChipList(app, ItemListMode.GatyaResult),
        EItemType.GatyaResultValuables => GetItemEveList(app, ItemListMode.GatyaResult),

        >= EItemType.BattleSupplies and <= EItemType.BattleSuppliesAttack => GetBtlHaveItemList(app, type - EItemType.BattleSupplies),
        EItemType.BattleDropItem => GetBattleDropList(app, false, EItemCategory.TYPE_NULL),
        >= EItemType.DropDetailSupplies and <= EItemType.DropDetailMaterial
            => GetBattleDropList(app, false, (EItemCategory)(type - EItemType.DropDetailSupplies)),

        EItemType.MenuEquipWeapon => GetEquipWeaList(app, callmode),
        EItemType.MenuEquipArmor => GetEquipArmList(app, callmode),
        EItemType.MenuEquipOrnament => GetEquipAceList(app, callmode, itemListBridgeIdx),
        EItemType.KyoukaMajyoyaku => GetItemKyoukaList(app, 1),
        EItemType.MenuCustomStrWeapon => GetCustomWepList(app, callmode),
        EItemType.MenuCustomStrArmor => GetCustomArmList(app, itemListBridgeIdx),
        EItemType.MenuCustomStrOrnament => GetCustomAceList(app),
        EItemType.MenuCustomMaterialWeapon => GetKyoukaWepList(app, callmode),
        EItemType.MenuCustomMaterialArmor => GetKyoukaArmList(app),

        EItemType.MenuTrophyItem or EItemType.MenuHatakeItem => GetHatakeItemList(app, 0, (int)EItemCategory.TYPE_NULL),
        >= EItemType.MenuHatakeSupplies and <= EItemType.MenuHatakeValuables => GetHatakeItemList(app, 1, type - EItemType.MenuHatakeSupplies),
        EItemType.MenuHatakeMaterial => GetHatakeItemList(app, 1, (int)EItemCategory.TYPE_MATERIAL),

        EItemType.MenuDollEquipEC => GetEChipList(app, callmode, itemListBridgeIdx),
        EItemType.MenuDollEquipSC => GetSChipList(app, callmode),
        EItemType.MenuDollEquipParts => GetPartsList(app, callmode),
        >= EItemType.MenuShopEC and <= EItemType.MenuShopParts => GetShopChipList(app, (int)type),
        _ => [],
    };
}
