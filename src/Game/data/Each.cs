namespace Valtena.Game.Data;

/// <summary>
/// What several tables have a row for. All tables of one kind are equally long; who adds an enemy adds it to each of them, and no number
/// here changes. Only where saved games or the code go by a length it is fixed, or has a least or a most.
/// </summary>
static class Each
{
    // Grows with the story
    public static readonly TableLength
        Enemy = new(Most: 4 * Flg.BestiaryLength) { Of = "enemy" }, // two bits of the bestiary each
        EnemyModel = new() { Of = "model of enemies" },
        EncounterArea = new() { Of = "encounter area" },
        BestiarySection = new() { Of = "section of the bestiary" },
        Item = new(Least: ItemNumbers.Gold + 1, Most: ItemNumbers.KeyItems + 180) { Of = "item" }, // Flg.ItemsFrom414 counts 180
        UsableItem = new(Most: ItemNumbers.Weapons + 1) { Of = "usable item" },
        Skill = new(Least: SkillNumbers.EnemySkills) { Of = "skill" },
        Recipe = new() { Of = "recipe" },
        Quest = new(Least: QuestNumber.FirstDaily, Most: 169) { Of = "quest" }, // Flg.Quests
        StoryQuest = new(Most: QuestNumber.StoryRows) { Of = "quest of the story" },
        Destination = new() { Of = "destination" },
        Stage = new() { Of = "stage of battles" },
        StageLight = new() { Of = "light of a stage" },
        DollFighter = new() { Of = "doll fighter" },
        PartsSet = new(gameSystem.PartsSets, gameSystem.PartsSets) { Of = "parts set of maps" },
        HelpPage = new() { Of = "page of help" },
        RecordLine = new() { Of = "line of the records" };

    // Saved games, screens and rules know exactly so many
    public static readonly TableLength
        Map = Exactly(gameSystem.MapCount, "map"),
        MapFile = Exactly(gameSystem.MapCount + 1, "map file"),
        MapButWorld = Exactly(gameSystem.MapCount - 1, "map but that of the world"),
        SubQuest = Exactly(Hensu.SubQuestCount, "quest that somebody asks for"),
        Formation = Exactly(10, "formation"), // Hensu.FormationPlaces
        Mission = Exactly(40, "mission"), // four tabs of ten
        ArenaMatch = Exactly(12, "match of the arena"),
        Prize = Exactly(8, "prize of the roulette"),
        Member = Exactly(Hensu.Members, "member"),
        Parameter = Exactly(Para.Count, "parameter"),
        RaisedParameter = Exactly(5, "parameter that can be raised"),
        Level = Exactly(99, "level"),
        Element = Exactly(6, "element"),
        Ailment = Exactly(4, "ailment"),
        Difficulty = Exactly(4, "difficulty"),
        GearSlot = Exactly(7, "slot of gear"),
        Option = Exactly(38, "option"),
        QualityItem = Exactly(8, "item of the picture's quality"),
        Direction = Exactly(8, "direction"),
        StraightDirection = Exactly(4, "straight direction"),
        BattleCell = Exactly(9, "cell of a side"),
        CommandKey = Exactly(10, "key of a command"),
        Weapon = Exactly(ItemNumbers.Armour - ItemNumbers.Weapons, "weapon"),
        Armour = Exactly(ItemNumbers.Accessories - ItemNumbers.Armour, "piece of armour"),
        Gear = Exactly(ItemNumbers.Materials - ItemNumbers.Weapons, "weapon, piece of armour and accessory"),
        EquipmentChip = Exactly(ItemNumbers.DollParts - ItemNumbers.EquipmentChips, "equipment chip"),
        Magic = Exactly(SkillNumbers.Passives, "magic"),
        SkillOfParty = Exactly(SkillNumbers.EnemySkills, "skill of the party"),
        SkillWithText = Exactly(SkillNumbers.NotInUse, "skill that can be learned");

    static TableLength Exactly(int count, string of) => new(count, count) { Of = of };
}
