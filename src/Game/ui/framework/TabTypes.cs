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

/// <summary>What a tab shows.</summary>
public enum ETabType
{
    None = -1,
    Supplies, Weapon, Armor, Chip, Ornament, Valuables, Material, ChipSC, ChipEC, ChipAC, Magyoku, Tactics, Procession, Formation,
    KyoukaMajyoyaku, KyoukaRelic, KyoukaSkill, KyoukaHyousei, SkillAttributeHi, SkillAttributeMizu, SkillAttributeKaze, SkillAttributeTuti,
    SkillAttributeHikari, SkillAttributeYami, SkillUnique, SkillSpecial, CustomMan, CustomStr, CustomArmMan, CustomArmStr, CustomArmDis,
    CustomArmFav, PartyMember, SpcSupplies, SuppliesHp, SuppliesMp, SuppliesOther, SuppliesSupport, SuppliesAttack, QuestStory, QuestQuest,
    KyoukaHosiban, EquipWeapon, EquipArmor, EquipAce, EquipMagyoku, EquipRunic, CustomFavWep1, CustomFavWep2, CustomFavWep3, CustomFavWep4,
    CustomFavArm, CustomFavAce, CustomHoujyu, RankUpHoujyu, KyoukaAceHoujyu, FavoriteHoujyu, DecompositionHoujyu, Versatility,
    ZakkaSupplies, ShopBugu, ShopGuildItem, ShopGuildBugu, CookingRecipe, CookingCreative, CraftSkillChip, CraftExpansionChip,
    CraftDollParst, CraftBoost,
}
