using RoREZ.Config;
using static RoREZ.Utility.ETabType;

namespace RoREZ.Utility;

/// <summary>Which tabs a bar has, what is written on them and which screen each opens.</summary>
public static partial class Setting
{
    static readonly ETabType[] elements = [SkillAttributeHi, SkillAttributeMizu, SkillAttributeTuti, SkillAttributeKaze, SkillUnique];

    /// <summary>From left to right. Bars that are not here have no tabs of their own.</summary>
    public static readonly IReadOnlyDictionary<EComTab, ETabType[]> TabSet = new Dictionary<EComTab, ETabType[]>
    {
        [EComTab.ItemBattle] = [SuppliesHp, SuppliesMp, SuppliesOther, SuppliesSupport, SuppliesAttack],
        [EComTab.ItemReward] = [Supplies, Ornament, Valuables],
        [EComTab.ItemMenu] = [Supplies, Weapon, Armor, Ornament, Chip, Material, Valuables],
        [EComTab.ItemGatya] = [Weapon, Armor, Chip],
        [EComTab.StrategyMenu] = [Tactics, Procession],
        [EComTab.StrategyMenu2] = [Tactics, Formation],
        [EComTab.KyoukaMenu] = [KyoukaMajyoyaku, KyoukaRelic, KyoukaSkill],
        [EComTab.KyoukaMenu2] = [KyoukaMajyoyaku, KyoukaRelic, KyoukaSkill, KyoukaHyousei],
        [EComTab.SkillMenu] = elements,
        [EComTab.MagicMenu] = elements,
        [EComTab.SkillBattle] = [SkillUnique],
        [EComTab.MagicBattle] = [SkillAttributeHi, SkillAttributeMizu, SkillAttributeKaze, SkillAttributeTuti, SkillAttributeHikari, SkillAttributeYami],
        [EComTab.MSAllBattle] = elements,
        [EComTab.CustomMan] = [CustomMan],
        [EComTab.Quest] = [QuestStory, QuestQuest],
        [EComTab.Hosiban] = [KyoukaHosiban],
        [EComTab.CustomMain] = [CustomHoujyu, RankUpHoujyu, KyoukaAceHoujyu, FavoriteHoujyu, DecompositionHoujyu],
        [EComTab.EquipWeapon] = [EquipWeapon],
        [EComTab.EquipArmor] = [EquipArmor],
        [EComTab.EquipAce] = [EquipAce],
        [EComTab.EquipMagyoku] = [EquipMagyoku],
        [EComTab.EquipRunic] = [EquipRunic],
        [EComTab.EquipHoujyu] = [Chip],
        [EComTab.EquipOrnament] = [Ornament],
        [EComTab.CookingMenu] = [CookingRecipe, CookingCreative],
        [EComTab.CraftMenu] = [CraftExpansionChip, CraftSkillChip, CraftDollParst, CraftBoost],
        [EComTab.DollEquipSC] = [CraftSkillChip],
        [EComTab.DollEquipEC] = [CraftExpansionChip],
        [EComTab.DollEquipParts] = [CraftDollParst],
        [EComTab.StrategyScript] = [Procession],
    };

    /// <summary>Japanese and English. Tabs that are not here show a picture.</summary>
    public static readonly IReadOnlyDictionary<ETabType, string[]> TabText = new Dictionary<ETabType, string[]>
    {
        [Supplies] = ["消耗品", "Supplies"],
        [Weapon] = ["武器", "Weapon"],
        [Armor] = ["防具", "Armor"],
        [Chip] = ["チップ", "Chip"],
        [Ornament] = ["装飾品", "Ornament"],
        [Valuables] = ["貴重品", "Valuables"],
        [Material] = ["素材", "Material"],
        [ChipSC] = ["ＳＣ", ""],
        [ChipEC] = ["ＥＣ", ""],
        [ChipAC] = ["外装", ""],
        [Tactics] = ["作戦", "Tactics"],
        [Procession] = ["隊列", "Procession"],
        [Formation] = ["隊列", "Procession"],
        [KyoukaMajyoyaku] = ["魔女薬", "Doping"],
        [KyoukaRelic] = ["レリック", "Relic"],
        [KyoukaSkill] = ["スキル", "Skill"],
        [KyoukaHyousei] = ["氷精", "Icefairy"],
        [CustomMan] = ["装備製造", "Manufacture"],
        [CustomStr] = ["強化", "Strengthen"],
        [SpcSupplies] = ["商品", "Supplies"],
        [ZakkaSupplies] = ["商品", "Supplies"],
        [ShopBugu] = ["商品", "Supplies"],
        [ShopGuildItem] = ["商品", "Supplies"],
        [ShopGuildBugu] = ["商品", "Supplies"],
        [SuppliesHp] = ["HP回復", "HP回復"],
        [SuppliesMp] = ["GP回復", "GP回復"],
        [SuppliesOther] = ["その他", "その他"],
        [SuppliesSupport] = ["サポート", "サポート"],
        [SuppliesAttack] = ["攻撃系", "攻撃系"],
        [QuestStory] = ["ストーリー", "Story"],
        [QuestQuest] = ["クエスト", "Quest"],
        [KyoukaHosiban] = ["星盤", "StarDisk"],
        [EquipWeapon] = ["武器", "武器"],
        [EquipArmor] = ["防具", "防具"],
        [EquipAce] = ["装飾品", "装飾品"],
        [CraftBoost] = ["装飾品", "装飾品"],
        [EquipMagyoku] = ["魔玉", "魔玉"],
        [CustomFavAce] = ["魔玉", "魔玉"],
        [EquipRunic] = ["ルーン", "ルーン"],
        [CustomFavWep1] = ["エストック", "エストック"],
        [CustomFavWep2] = ["杖", "Stick"],
        [CustomFavWep3] = ["魔導鋸", "ChainSaw"],
        [CustomFavWep4] = ["魔砲", "Bazooka"],
        [CustomFavArm] = ["防具", "Armor"],
        [CustomHoujyu] = ["スキル強化", ""],
        [RankUpHoujyu] = ["魔宝珠解放", ""],
        [KyoukaAceHoujyu] = ["装飾宝珠解放", ""],
        [FavoriteHoujyu] = ["お気に入り", ""],
        [DecompositionHoujyu] = ["分解", ""],
        [CookingRecipe] = ["レシピ", "レシピ"],
        [CookingCreative] = ["創作料理", "創作料理"],
        [CraftSkillChip] = ["ＳＣ", "ＳＣ"],
        [CraftExpansionChip] = ["ＥＣ", "Ｅ"],
        [CraftDollParst] = ["外装", "外装"],
    };

    /// <summary>The screen of a tab in ordinary menus.</summary>
    public static EPrefab TabPrefabNor(ETabType type) => type switch
    {
        Supplies or Chip or Ornament or Valuables or Material or KyoukaMajyoyaku => EPrefab.Menu01_item,
        Weapon or Armor => EPrefab.Menu01_ItemBugu,
        Tactics or KyoukaSkill or KyoukaHyousei => EPrefab.Menu09_strategy02,
        Procession => EPrefab.Menu09_Strategy,
        Formation => EPrefab.Menu09_Strategy04,
        KyoukaRelic => EPrefab.Menu11_Relic,
        SpcSupplies or ZakkaSupplies or ShopGuildItem => EPrefab.Menu01_itemShop,
        ShopBugu or ShopGuildBugu => EPrefab.Menu01_ItemBuguShop,
        CustomFavWep1 or CustomFavWep2 or CustomFavWep3 or CustomFavWep4 or CustomFavArm => EPrefab.Menu01_ItemBuguKyouka,
        CustomFavAce => EPrefab.Menu01_itemKyouka,
        QuestStory or QuestQuest => EPrefab.Menu08_Quest,
        CustomHoujyu or RankUpHoujyu or KyoukaAceHoujyu or FavoriteHoujyu => EPrefab.Menu_Houjyu_Kyouka_Top,
        DecompositionHoujyu => EPrefab.Menu_Houjyu_Decomposition,
        CookingRecipe => EPrefab.Menu06_Cooking_Recipe,
        CookingCreative => EPrefab.Menu06_Cooking_Creative,
        CraftSkillChip or CraftExpansionChip or CraftDollParst or CraftBoost => EPrefab.Menu_Craft,
        _ => EPrefab.None,
    };

    /// <summary>The screen of a tab in shops.</summary>
    public static EPrefab TabPrefabShop(ETabType type) => type switch
    {
        Supplies or Chip or Ornament or Valuables or Material or ChipSC or ChipEC or ChipAC or SpcSupplies or ZakkaSupplies or
            ShopGuildItem => EPrefab.Menu01_itemShop,
        Weapon or Armor or ShopBugu or ShopGuildBugu => EPrefab.Menu01_ItemBuguShop,
        _ => EPrefab.None,
    };
}
