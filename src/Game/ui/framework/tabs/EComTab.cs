namespace RoREZ.Utility;

/// <summary>The bars of tabs that stand above lists.</summary>
public enum EComTab
{
    None = -1,
    ItemBattle, ItemReward, ItemMenu, ItemGatya, StrategyMenu, StrategyMenu2, KyoukaMenu, KyoukaMenu2, SkillMenu, MagicMenu, SkillBattle,
    MagicBattle, MSAllBattle, CustomMan, CustomStr, CustomArmMan, CustomArmStr, CustomArmDis, CustomArmFav, StatusChar, TrophyMenu, Quest,
    Hosiban, EquipWeapon, EquipArmor, EquipAce, EquipMagyoku, EquipRunic, CustomMaterialWep, DrawOnlyTab, DropDetail, HatakeDetail,
    CustomMain, EquipHoujyu, EquipOrnament, CookingMenu, CraftMenu, DollEquipSC, DollEquipEC, DollEquipParts, StrategyScript,
}
