namespace RoREZ.Utility;

/// <summary>What an item screen is opened for.</summary>
public enum EItemView
{
    None = -1,
    Menu, Gatya, GatyaResult, Battle, Makaizou, Reward, DropDetail, DropHatake, DropTrophy, CustomMain, MenuEquip, MenuEquipAce, MenuEquipHoujyu,
    MenuEquipRunic, KyoukaMajyoyaku, MenuCooking, MenuEquipDoll,
}
