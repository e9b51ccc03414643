/// <summary>
/// What skills do: the effects of skill_data_tbl, two for each skill with a value each; "further" is the row's last value. Values are
/// percent, of damage where nothing else is said; (steps) raises or lowers a parameter by so many steps, (yes) only has to be there.
/// Passive skills have those of <see cref="PassiveEffect"/>.
/// </summary>
public static class SkillEffect
{
    // The target's parameters
    public const int
        RaisesAgility = 0, RaisesAttack = 1, RaisesDefence = 2, RaisesIntelligence = 3, RaisesMagicDefence = 4, // (steps)
        LowersAgility = 5, LowersAttack = 6, LowersDefence = 7, LowersIntelligence = 8, LowersMagicDefence = 9, // (steps)
        RaisesAll = 27, // (steps) further 99: without those of magic
        RaisesAny = 287, // (steps) so many as further tells
        RaisesDefences = 413, // (steps)
        LowersAll = 71, // (steps)
        LowersAny = 377, // (steps) so many as further tells
        LowersAttacks = 383, // (steps) attack and intelligence
        LowersDefences = 385, // (steps)
        TurnsLoweredUp = 405, // (yes) of the user
        RestoresLowered = 129, // (yes)
        EndsRaised = 130, // (yes)
        EndsRaised2 = 40, // (yes)
        EndsAnyRaised = 374, // (yes) one of them
        EndsAnyBoon = 398, // (yes) one of what strengthens the target otherwise
        EndsAllBoons = 419, // (yes) and all raised parameters
        MaximumIsOne = 312, // (yes) maximum HP
        MakesGiant = 124; // (yes) of an enemy

    // Ailments
    public const int
        GivesVirus = 11, GivesParalysis = 12, GivesSleep = 13, GivesDarkness = 19, // chance
        GivesAny = 336, // chance of so many as further tells
        GivesAnyHarm = 420, // (yes) an ailment, all HP but one, or half of a doll's battery
        BreaksAndGivesAny = 421, // (yes) three quarters of the HP, and an ailment
        Stops = 101, // chance: the target misses its next turn
        CuresAny = 282; // (yes) one

    // What lasts for some turns, or until it is used up
    public const int
        Regenerates = 30, // for so many turns; further: percent of HP
        ReflectsSkills = 31, // for so many turns; with a power, attacks too
        KeepsAilmentsAway = 50, // for so many turns
        StopsNextJin = 197, // (yes)
        StopsAllDamage = 202, // for so many turns, or once
        TakesLess = 386, // for so many turns; further: percent
        TakesLessOnce = 412, // further: percent
        DoesMoreOnce = 411, // further: percent
        DoesAndTakesMore = 402, // for so many turns; further: percent
        StrikesHarder = 409, // for so many turns; further: percent
        MagicHarder = 410, // for so many turns; further: percent
        DrawsAttacks = 397, // for so many turns
        Dodges = 404, // for so many turns
        StrikesDoOne = 414, // for so many turns
        StopsPassives = 422; // for so many turns

    // Life
    public const int
        Revives = 22, // (yes) power: percent of HP
        Revives2 = 79, Revives3 = 265, Revives4 = 373, // (yes)
        KnocksOut = 23, // chance
        KnocksOutSurely = 428, // (yes)
        FellsUser = 112; // (yes)

    // HP, GP, charge and batteries
    public const int
        Heals = 56,
        HealsBoth = 306, // HP by the power, percent of GP
        HealsShare = 144, HealsShare2 = 281, // shown as a part of the target's
        GivesGp = 54,
        GivesHpOrGp = 423,
        GivesAllGp = 400, // (yes) of the user
        GivesEverything = 427, // (yes) the user keeps 1 HP and 1 GP
        GivesCharge = 424, // so much
        TakesCharge = 381, // so much
        TakesBattery = 425, // below 0 it is a gift
        Drains = 24; // value 2: percent of the damage, as HP or GP

    // Turns
    public const int
        Delays = 69, // of a turn; further tells how it is reckoned
        DelaysHalfATurn = 241, // (yes) works on the last target first
        DelaysMoreInGroups = 394, // (yes) twice as long when at most value 2 enemies live
        GivesNextTurn = 75, // (yes)
        SoonerAfterwards = 302, // of a turn
        OnceABattle = 88, // (yes)
        StepsBack = 429, // (yes) an enemy, behind the others
        Charges = 186; // (yes) it works in the next turn

    // How a hit is reckoned
    public const int
        TakesShareOfHp = 37,
        TakesShareOfMaximum = 263,
        TakesFixedDamage = 43, // 0 to 3: one of four
        TakesItsPower = 111, // (yes)
        LeavesOne = 64, // chance: all HP but one
        IgnoresDefence = 233,
        ShareOfDefence = 407, // what counts of it
        ShareOfMagicDefence = 408, // what counts of it
        AttackHelpsMagic = 94,
        MagicHelpsAttack = 358,
        RaisedMagicHelps = 334, // (yes) raised intelligence strengthens a strike, too
        CountsAsMagic = 191, // (yes)
        FixedOnShells = 70, // so much on hard shells
        BreaksShells = 183, // (yes)
        ScratchesShells = 350, // (yes) always 1
        PassesShields = 259, // (yes) neither stopped nor thrown back
        PassesHardening = 224, // (yes) does its damage to who takes only 1 of strikes
        NotFelt = 120, // (yes) members don't flinch
        NextIsCritical = 269, // (yes)
        CriticalDamage = 194,
        OneMoreInChain = 288, // (yes)
        StrongerChain = 294; // of what hits in a row add

    // Elements
    public const int
        AlwaysWeak = 344, // (yes) finds a weakness in everybody
        WeakWithElement = 343, // (yes) in everybody with an element
        WeakWithElement5 = 395, WeakWithElement6 = 396, // (yes)
        IgnoresResistance = 391; // (yes)

    // How often it strikes
    public const int
        MoreHits = 97, // up to further more
        MoreHitsByLevel = 92, // the same, and more with the level, up to value 2
        HitsWhenWell = 349, // as often as further tells, on who has so much of its HP
        SometimesNothing = 119, // value 2: chance
        FirstHitsDoOne = 342; // value 2: so many

    // More power
    public const int
        NoPower = 371, // (yes) none is shown
        PowerByAgility = 148, // of the user's
        PowerByLevel = 296, // so much for each level, up to further. A skill that delays: by value 2
        PowerByLevelShare = 297, // one for so many levels, up to further
        PowerByCharge = 121, // so much for each
        PowerIsCharge = 137, // (yes)
        PowerByLostHp = 181, // (yes) up to twice as much
        PowerByLostGp = 245, // (yes)
        PowerByWeapon = 246, // of its attack
        PowerWhenWell = 99, // further, at full HP and GP
        PowerByHitsTaken = 329, // for each hit of this kind in the turn
        PowerByUses = 333, // for each time that it was used
        PowerByLowered = 330, // for each step that the target's parameters are lowered
        PowerByElements = 332, // for each element used
        PowerOnOne = 203, // on a single target
        PowerInFront = 315, // from the front row
        PowerOnAiling = 317,
        PowerOnElement2 = 321,
        PowerOnElement = 325, // on the element in further
        PowerAtFullHp = 327, // further 100: of the whole party
        PowerAtHighestAttack = 335,
        PowerAtFullGp = 337,
        PowerOnBackRow = 338,
        PowerOnFrontRow = 339,
        PowerOnStopped = 341,
        PowerOnGreatEnemies = 357,
        PowerBesideLeader = 372; // beside character 0

    // More damage, by where somebody stands
    public const int
        HarderOnFirstOfRow = 363,
        HarderOnSecondOfRow = 364, // members
        HarderOnThirdOfRow = 49,
        HarderOnFrontRow = 163,
        HarderOnMiddleRow = 162, // members
        HarderOnBackRow = 164,
        WeakerOnBackRow = 147,
        HarderInFront = 235, // from the front row
        HarderByNeighbours = 283, // for each
        HarderByCompanions = 286, // for each
        HarderOnLarge = 252; // for each area that the target covers

    // More damage, by what the target is like
    public const int
        HarderOnNoElement = 206, HarderOnElement1 = 284, HarderOnElement2 = 267, // enemies
        HarderOnMembersElement2 = 366, HarderOnMembersElement1 = 367,
        HarderOnDolls = 254, // called ones
        HarderOnLast = 266, // the last enemy
        HarderOnSoMany = 354, // as many targets as further tells
        HarderOnAiling = 66, // always 30
        HarderOnVirus = 310,
        HarderOnLowered = 352,
        HarderByLoweredDefence = 331, // for each step
        HarderOnLoweredAttack = 378,
        HarderOnWeak = 353, // further, on who has less than that of its HP
        HarderOnWell = 403; // further, on who has more than that of its HP

    // More damage, by how the user is, and how the battle has gone
    public const int
        HarderByOwnLowered = 232, // for each lowered parameter
        HarderByRaised = 248, HarderByRaised2 = 289, // for each raised parameter
        HarderWithDefence = 244, HarderWithMagic = 301, HarderWithAgility = 305, // raised
        HarderAtHighestAttack = 276, HarderAtHighestDefence = 326,
        HarderAtFullHp = 258,
        HarderByLostHp = 308, // the nearer to death, the more of it
        HarderWhenWell = 348, // further, with so much HP
        HarderAtFirstHit = 215,
        HarderInChain = 250, // after further hits in a row
        HarderByCount = 216, // 15 for each use
        HarderAtFirst = 291, HarderAtSecond = 273, // turn of the user
        HarderByHits = 272; // when it strikes value 2 times

    // For the user or its side, after the action
    public const int
        RaisesOwnAll = 127, // (steps)
        RaisesOwnAgility = 219, // (steps)
        RaisesOwnAttack = 262, // (steps)
        RaisesOwnDefence = 311, // (steps) further 98: of magic, too
        RaisesOwnAny = 285, // (steps) so many as further tells
        RaisesOwnAttackAndDefence = 384, // (steps)
        RaisesOwnMagicAndAgility = 416, // (steps)
        RaisesOwnMagicAndAttack = 417, // (steps)
        RaisesOwnDefences = 418, // (steps)
        RaisesAgilityOfSide = 323, // (steps) further 100: of the user
        RaisesMagicOfSide = 351, RaisesMagicDefenceOfSide = 355, // (steps) further 99: by chance of all, else of the user
        RaisesDefencesOfNeighbours = 360, // (steps)
        HurriesCompanions = 324, // of a turn
        HurriesNeighbours = 361, // of a turn
        ShorterWaitWhenSwift = 393, // (yes) with raised agility
        CastsAgainAtFullHp = 406, // (yes)
        Recoils = 136, // further: percent of HP
        HealsUser = 238,
        GivesUserGp = 375,
        Shields = 379, // 1: the whole side, else the user; from one hit
        LooksClosely = 271; // chance

    // When it has felled somebody
    public const int
        ActsAgain = 270, // (yes)
        StrengthensMagic = 278, // (yes) for two turns
        CastsAgain = 303, // chance
        GivesCostBack = 322, // so much more than the cost
        MoreDrops = 195; // further: chance

    // Stealing, and calling others
    public const int
        Steals = 67, // chance
        StealsBest = 426, // chance
        Calls = 226, // a doll
        CallsAgain = 268, // (yes) the doll that was called
        Divides = 44, // an enemy
        CallsEnemies = 46;

    // Second effects that tell enemies when to use it, and on whom
    public const int
        OnlyWatches = 58, // (yes)
        NeedsOthers = 36, // (yes)
        OnItselfWhenAlone = 217, // further: the skill that is used then
        OnKind = 218; // further: the enemy

    // Of no use on dolls that are called; nothing else asks for them
    public const int NotOnDolls = 21, NotOnDolls2 = 57, NotOnDolls3 = 227;
}
