namespace RoREZ.Info;

public partial class Item
{
    /// <summary>What a list of items holds, and for which screen.</summary>
    public enum EItemType
    {
        MenuSupplies, MenuKyouka, MenuWeapon, MenuArmor, MenuOrnament, MenuChip, MenuMaterial, MenuValuables, GatyaSupplies, GatyaWeapon,
        GatyaArmor, GatyaHoujyu, GatyaOrnament, GatyaValuables, GatyaResultSupplies, GatyaResultWeapon, GatyaResultArmor,
        GatyaResultHoujyu, GatyaResultOrnament, GatyaResultValuables, BattleSupplies, BattleSuppliesMp, BattleSuppliesOther,
        BattleSuppliesSupport, BattleSuppliesAttack, BattleDropItem, DropDetailSupplies, DropDetailKyouka, DropDetailWeapon,
        DropDetailArmor, DropDetailOrnament, DropDetailValuables, DropDetailHoujyu, DropDetailMaterial, MenuEquipWeapon, MenuEquipArmor,
        MenuEquipOrnament, MenuEquipHoujyu, KyoukaMajyoyaku, MenuCustomManWeapon, MenuCustomManArmor, MenuCustomStrWeapon,
        MenuCustomStrArmor, MenuCustomStrOrnament, MenuCustomMaterialWeapon, MenuCustomMaterialArmor, MenuTrophyItem, MenuHatakeItem,
        MenuHatakeSupplies, MenuHatakeKyouka, MenuHatakeWeapon, MenuHatakeArmor, MenuHatakeOrnament, MenuHatakeValuables,
        MenuHatakeMaterial, MenuCustomBaseHoujyu, MenuCustomMaterialHoujyu, MenuRankUpHoujyu, MenuKyoukaAceHoujyu, MenuDecompositionHoujyu,
        MenuDollEquipEC, MenuDollEquipSC, MenuDollEquipParts, MenuShopEC, MenuShopSC, MenuShopParts, MenuBoostTuning,
    }
}
