using System.Reflection;

namespace Valtena.Game.Tests;

/// <summary>No two things that a game remembers share a variable. Whoever adds a block to <see cref="Hensu"/> tells its width here.</summary>
public class SavedVariablesTests
{
    const int Characters = 8, Six = 6;

    /// <summary>Blocks of more than one variable: how many, from which on.</summary>
    static readonly Dictionary<string, (int Width, int From)> blocks = new()
    {
        [nameof(Hensu.SkillBoosts)] = (81 * Six, 0),
        [nameof(Hensu.SharedSkillBoosts)] = (105, 81),
        [nameof(Hensu.DollParts)] = (6 * Six, 0),
        [nameof(Hensu.DollBattery)] = (Six, 0),
        [nameof(Hensu.ShopStock)] = (101, 0),
        [nameof(Hensu.MovingFloors)] = (60, 0),
        [nameof(Hensu.Skills)] = (27 * Six, 0),
        [nameof(Hensu.ExtraSkills)] = (3 * Six, 0),
        [nameof(Hensu.Elements)] = (3 * Characters, 0),
        [nameof(Hensu.ElementRank)] = (8 * 6, 0),
        [nameof(Hensu.ElementExperience)] = (8 * 6, 0),
        [nameof(Hensu.FormationPlaces)] = (10 * Six, 0),
        [nameof(Hensu.FormationsMastered)] = (Hensu.FormationsMasteredLength, 0),
        [nameof(Hensu.Tactics)] = (Six, 0),
        [nameof(Hensu.CustomTactics)] = (6 * Six, 0),
        [nameof(Hensu.Experience)] = (2 * Characters, 0),
        [nameof(Hensu.Party)] = (Six, 0),
        [nameof(Hensu.Formation)] = (Six, 0),
        [nameof(Hensu.Relics)] = (7 * Six, 0),
        [nameof(Hensu.Stones)] = (12, 0),
        [nameof(Hensu.PlayTime)] = (4, 0),
        [nameof(Hensu.Story)] = (5, 0),
        [nameof(Hensu.Charts)] = (Hensu.ChartsLength, 0),
        [nameof(Hensu.SubQuests)] = (Hensu.SubQuestCount, 0),
        [nameof(Hensu.SubQuestNotices)] = (Hensu.SubQuestCount, 0),
        [nameof(Hensu.ScriptBits)] = (Hensu.ScriptBitsLength, 0),
        [nameof(Hensu.WarpQuests)] = (99, 0),
        [nameof(Hensu.ItemsFound)] = (595, 0),
        [nameof(Hensu.WeaponsSoldOut)] = (19, 0),
        [nameof(Hensu.ArmourSoldOut)] = (22, 0),
        [nameof(Hensu.MapWork)] = (Hensu.MapWorkLength, 0),
        [nameof(Hensu.MapPoints)] = (Hensu.MapPointsLength, 0),
        [nameof(Hensu.MapSeen)] = (45 * Hensu.MapSeenLength, Hensu.MapSeenLength),
        [nameof(Hensu.WorldSeen)] = (Hensu.WorldSeenLength, 0),
        [nameof(Hensu.ManaSpots)] = (Hensu.ManaSpotsLength, 0),
        [nameof(Hensu.MissionClears)] = (40, 0),
        [nameof(Hensu.MissionCounters)] = (40, 0),
        [nameof(Hensu.PassRewards)] = (Hensu.PassRewardsLength, 0),
        [nameof(Hensu.PassPremiumRewards)] = (Hensu.PassRewardsLength, 0),
        [nameof(Hensu.FarmRandom)] = (16, 0),
        [nameof(Hensu.FarmPlots)] = (12, 0),
        [nameof(Hensu.FarmStarts)] = (72, 0),
        [nameof(Hensu.FarmMinutes)] = (12, 0),
        [nameof(Hensu.TotalDamage)] = (3, 0),
        [nameof(Hensu.MostDamage)] = (3, 0),
        [nameof(Hensu.MostDamageTaken)] = (3, 0),
        [nameof(Hensu.ShopOffers)] = (17, 0),
        [nameof(Hensu.ShopOneTimeOffers)] = (6, 0),
        [nameof(Hensu.ShopOneTimeOffers2)] = (11, 0),
    };

    static readonly string[]
        ofEachCharacter =
        [
            nameof(Hensu.Row), nameof(Hensu.Column), nameof(Hensu.Level), nameof(Hensu.Hp), nameof(Hensu.HpHigh), nameof(Hensu.MaxHp), nameof(Hensu.MaxHpHigh),
            nameof(Hensu.MaxHpAdded), nameof(Hensu.MaxHpAddedHigh), nameof(Hensu.MaxHpAdded2), nameof(Hensu.MaxHpAdded2High), nameof(Hensu.Mp), nameof(Hensu.MaxMp),
            nameof(Hensu.MaxMpAdded), nameof(Hensu.MaxMpAdded2), nameof(Hensu.AttackAdded), nameof(Hensu.DefenceAdded), nameof(Hensu.SkillGauge), nameof(Hensu.Charge),
            nameof(Hensu.Defeats), nameof(Hensu.Weapon), nameof(Hensu.Armour), nameof(Hensu.Helm), nameof(Hensu.HelmParam), nameof(Hensu.Accessory),
            nameof(Hensu.Accessory2), nameof(Hensu.Accessory3), nameof(Hensu.LastSkill), nameof(Hensu.LastUniqueSkill), nameof(Hensu.RepeatSkill),
        ],
        of32Bits =
        [
            nameof(Hensu.Gold), nameof(Hensu.GoldPaid), nameof(Hensu.GuildCoins), nameof(Hensu.GuildCoinsPaid), nameof(Hensu.Tint), nameof(Hensu.TintBefore),
            nameof(Hensu.Steps), nameof(Hensu.EnemiesDefeated), nameof(Hensu.SpecialSkillsUsed), nameof(Hensu.GeneForcesUsed),
        ];

    [Fact]
    public void No_two_uses_share_a_variable()
    {
        var owners = new Dictionary<int, string>();
        var shared = new List<string>();
        foreach (var field in typeof(Hensu).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            // Counts; and the signs of events, which are those of the quests on the warp list, counted from 1.
            if (field.Name.EndsWith("Length") || field.Name is nameof(Hensu.PartySlots) or nameof(Hensu.SubQuestCount) or nameof(Hensu.EventSigns))
                continue;
            var (width, from) = ofEachCharacter.Contains(field.Name) ? (Characters, 0) : of32Bits.Contains(field.Name) ? (2, 0) : blocks.GetValueOrDefault(field.Name, (1, 0));
            var first = (int)field.GetRawConstantValue()! + from;
            for (var variable = first; variable < first + width; variable++)
                if (!owners.TryAdd(variable, field.Name))
                    shared.Add($"{variable}: {owners[variable]}, {field.Name}");
        }
        Assert.Empty(shared);
    }
}
