namespace RoREZ.Utility;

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
