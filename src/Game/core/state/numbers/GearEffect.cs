/// <summary>
/// What gear does: the effects of soubi_kouka_tbl. Values are percent, of damage where nothing else is said; (steps) raises or lowers a
/// parameter by so many steps, (yes) only has to be there.
/// </summary>
public static class GearEffect
{
    // Parameters, in and out of battle. Those for one parameter: OfParameter
    public const int
        SkillGauge = 49, // charge rises faster
        AllParameters = 408, // points for each of STR to SPD that has none of its own
        Pair1 = 314, Pair2 = 315, // two that only work together
        WeaponAttack = 145, // attack of the weapon, in battle
        ArmourDefence = 146, // defence of the armour, in battle
        BattleAgility = 148, // agility, in battle
        TurnAgility = 208, // agility in the order of turns
        OthersTurnAgility = 209; // the same for all others, from the middle of the formation

    /// <summary>Points for a parameter.</summary>
    public static int OfParameter(int idx) => idx < Para.Str ? 409 + idx : 403 + idx - Para.Str;

    // As a battle begins
    public const int
        PartyBegins = 2, // the party has the first turns more often
        AttackAtStart = 21, // (steps)
        AgilityAtStart = 23, // (steps)
        IntelligenceAtStart = 24, // (steps)
        MagicDefenceAtStart = 25, // (steps)
        AllAtStart = 26, // (steps) all five
        AnyTwoAtStart = 27, // (steps) two by chance, in each battle of a chain
        DefenceAtStart = 28, // (steps)
        EnemiesLoseAttack = 260, // (steps)
        EnemiesLoseDefence = 261, // (steps)
        EnemiesLoseAgility = 263, // (steps)
        EnemiesLoseAll = 580, // (steps)
        RevivesItself = 68, // comes back once with so much HP
        BeginsTheBattle = 71, // (yes) acts before everybody
        ActsSoonerAtStart = 255, // of a turn, without BeginsTheBattle
        ReflectsAll = 310, // (yes) attacks and jin forces, for the whole battle
        PartyReflectsJin = 586, // for so many turns
        DefencesStayUp = 421, // points of defence and magic defence, for the whole battle
        ChargeAtStart = 560, // so much
        SavedByGuts = 561; // (yes) may be saved from a blow that would fell it

    // Whom normal attacks strike, and how often
    public const int
        AttacksSideAtTimes = 12, // chance
        AttacksSide = 13, // (yes)
        AttacksColumn = 14, // (yes) with AttacksRow: the whole side
        AttacksRow = 15, // (yes)
        AttacksSquare = 16, // (yes) two by two
        AttacksMore = 17, // so many further hits
        AttacksUpToMore = 18, // up to so many further hits
        SplitsAttack = 67, // its damage comes in so many parts
        MissesMore = 54,
        StrongerEachHit = 518; // misses more, and gets stronger with each hit

    // What normal attacks do besides
    public const int
        Steals = 127, // chance
        StealsAtTimes = 581, // steals, and never fails with skills that steal
        StealsWhenCritical = 550, // (yes) with skills, too
        GivesVirus = 135, // chance
        KnocksOut = 220, // chance
        LowersAny = 226, // chance
        TurnsAway = 353, // chance
        Delays = 381; // of a turn

    // After each hit, of attacks and skills
    public const int
        AttackGrows = 551, // its attack, up to a half more
        AgilityGrows = 552,
        DelaysStruck = 576, // of a turn
        VirusWhenHit = 589, // chance
        AnyAilmentWhenHit = 591; // chance
    public static ReadOnlySpan<int> AfterHitsOnUser => [AttackGrows, AgilityGrows];
    public static ReadOnlySpan<int> AfterHitsOnTarget => [DelaysStruck, VirusWhenHit, AnyAilmentWhenHit];

    // Blows that follow
    public const int
        CallsFollowers = 6, // companions follow its attacks more often
        DistantFollow = 7, // (yes) all who don't stand beside it follow its attacks
        Follows = 8, // it follows attacks of companions more often
        FollowsHarder = 9,
        FollowsHarder2 = 10,
        DollsFollow = 546, // (yes) called dolls and who calls them always follow
        Counters = 210, // chance
        CountersWhenHurt = 211, // (yes)
        CountersWhenMissed = 418, // (yes)
        CountersWhenStopped = 419, // (yes) when its gear or a barrier stopped the damage
        CountersHarder = 340,
        PartyVirusAndCounters = 391; // virus and counter-attacks of the whole party do more

    // More damage done
    public const int
        DoesAndTakesMore = 63,
        DoesMore = 152,
        AttacksHarder = 98, // normal attacks
        AttacksUncertainly = 19, // normal attacks: from 70 less to so much more
        StrikesHarder = 201, // everything but magic
        MagicHarder = 150,
        SkillsHarder = 151,
        SingleSkillsHarder = 158, // skills for one target
        SpCommandHarder = 55, // special skills, by their command
        SpSkillsHarder = 556, // special skills, by their number
        OwnElementHarder = 531, // skills of the wearer's element
        HarderAtTimes = 434, // with a chance of 5
        HarderEachTurn = 125, // for each turn that anybody has had
        HarderAtFirst = 175, // in its first turn
        StrikesHarderAtFirst = 176,
        MagicHarderAtFirst = 177,
        HarderInLongChain = 564, // after ten hits in a row
        HarderAtFullHp = 128,
        HarderByLostHp = 129, // the nearer to death, the more of it
        HarderWhenWell = 585, // with 80 % of its HP
        HarderWhenAiling = 159,
        HarderInFront = 248, // in the front row
        HarderByRaised = 578, // for each step that its parameters are raised
        HarderWhenHit = 567, // each blow that it takes makes its own stronger
        HarderByOverheal = 212, // of the HP that healing gave beyond the maximum
        HarderByDefeats = 191, // (yes) attack in the first turn: one more for each enemy ever felled
        HarderUnlessWeakened = 590, // with skills that don't find a weakness by themselves
        MagicHelpsAttack = 219, // of its magic
        HarderOnVariants = 33, // on giants and fleet enemies
        HarderOnAiling = 161,
        StrikesHarderOnAiling = 180,
        HarderOnLowered = 162, // on who has a lowered parameter
        HarderOnWeakened = 179, // on enemies with an ailment or a lowered parameter
        HarderByLowered = 577, // for each step that the target's parameters are lowered
        HarderOnHalfDead = 573, // on who has less than half of its HP
        HarderOnWeakness = 320, // on a weak element
        PlainFindsWeakness = 331, // (yes) skills without an element on enemies without one
        LongerChain = 39, // so many hits more for each
        StrongerChain = 223, // of what hits in a row add
        StrongerChanges = 435, // of what raised and lowered parameters do
        BreaksShells = 85; // (yes)

    // More damage done by others
    public const int
        CompanionsHarder = 122,
        PartyMagicHarder = 123,
        PartyStrikesHarder = 124,
        NeighboursHarder = 264,
        NeighboursStrikeHarder = 510,
        OtherRowsHarder = 534; // from the back row, those before it

    // Critical hits
    public const int
        Critical = 87, // chance
        Critical2 = 553, // chance; normal attacks have it twice
        CriticalAttacks = 99, // chance, of normal attacks
        CriticalWhenWell = 584, // chance, with 75 % of its HP
        CriticalAtFullHp = 89, // (yes) always
        CriticalWhenAllRaised = 351, // (yes) always, with all parameters at their highest
        CriticalOnShells = 86, // chance
        CriticalDamage = 88,
        CriticalDamageAtTimes = 516, // with a chance of 5
        CriticalDamageOfPower = 500, // skills of this element
        CriticalDamageOfSpeed = 501,
        CriticalDamageOfDark = 502,
        CriticalDamageOfLight = 503;

    // Elements. Of those that give one, the first counts
    public const int
        NoElement = 118, // (yes) the wearer has none
        AttacksWithPower = 368, // (yes)
        AttacksWithSpeed = 369, // (yes)
        AttacksWithElement6 = 370, // (yes)
        AttacksWithElement5 = 371, // (yes)
        SpSkillsWithPower = 372, // (yes) special skills without one of their own
        SpSkillsWithSpeed = 373, // (yes)
        SpSkillsWithElement6 = 374, // (yes)
        SpSkillsWithElement5 = 375; // (yes)

    // Less damage taken
    public const int
        TakesMore = 64,
        TakesLess = 90,
        TakesLessMagic = 198,
        TakesLessStruck = 199, // of everything but magic
        TakesLessOfSkills = 559, // of skills without the elements 5 and 6
        TakesLessEachTurn = 566, // a bit more protection with each turn, up to 25
        TakesLessAfterMagic = 565, // until its next turn
        OtherRowsTakeLess = 533, // from the front row, those behind it
        SingleHitsDoOne = 166, // (yes) what is aimed at it alone
        StopsDamage = 94, // chance
        StopsAttacks = 192, // chance, of enemies
        StopsJin = 193, // chance, of enemies
        StopsElements = 390, // (yes) the first four
        ThrowsAttacksBack = 430, // chance
        ThrowsJinBack = 431, // chance
        EvadesAttacks = 101, // normal attacks
        PartyEvadesAttacks = 102, // normal attacks
        EvadesDamage = 103, // chance
        EvadesStrikes = 95, // struck skills of enemies
        EvadesMagic = 96, // magic of enemies
        EvadesSkills = 97, // all skills of enemies
        ShieldsNeighbours = 568, // (yes) at its turn, from one hit
        FixedHp = 542, // (yes) damage does 1, and healing nothing
        SurvivesOnce = 91, // (yes) keeps 1 HP
        NeverFalls = 79, // (yes)
        NoCountdown = 93; // (yes) no death by a count-down

    // When it was hit, healed, or has felled somebody
    public const int
        HurriesWhenHit = 272, // of a turn
        LoweredWhenHit = 594, // (steps) any parameter
        RegainsDamage = 595,
        GivesDamageBack = 600, // to every enemy, after the action
        HarderAfterEvasion = 579, // for three turns
        SharesDamageWithDoll = 544, // (yes) a called doll takes some
        SharesHealing = 202, // (yes) healing by others goes to all
        HpGrowsByHealing = 338, // (yes) healing beyond the maximum raises it
        GrowsByDefeats = 249, // (yes)
        HurriesAfterDefeat = 282, // of a turn
        GpByOverkill = 549, // of the damage beyond what was needed
        Avenges = 280, // its values grow when a companion falls
        HurriesForItsDoll = 283; // (yes) when a called doll falls

    // Ailments and lowered parameters
    public const int
        GivesAilmentsMore = 40, // chance
        GivesAilmentsSurely = 592, // (yes) whatever resistance there is
        AilmentsEndSooner = 69, // those it gives, by so many turns; they leave no resistance
        LoweredLonger = 337, // ailments and lowered parameters that it gives, by so many turns
        RaisedLonger = 335, // by so many turns
        AilmentsHalved = 57, // (yes) chance to get one
        AilmentsLess = 58, // chance to get one
        AilmentsLessAtLast = 59, // points off what is left of that chance
        VirusLess = 41, VirusLess2 = 44, VirusLess3 = 47, // the same for virus
        NoAilments = 304, // (yes)
        ResistsAfterAilment = 296, // (yes) the one it had
        NeverLowered = 200, // (yes) its parameters
        LoweringRaises = 420, // (yes)
        AgilityWhenAiling = 349,
        AgilityWhenHighest = 348; // with agility raised to its highest

    // HP and GP
    public const int
        HpAtTurn = 84,
        GpAtTurn = 174,
        PartyHpAtTurn = 428,
        PartyGpAtTurn = 429,
        HpAndGpWithNeighbours = 507, // at its turn
        FullHpWhenWeak = 587, // at its turn, with at most so much HP
        FullHpAtTimes = 596, // chance at its turn
        FullGpAtTimes = 597, // chance at its turn
        LosesGpAtTurn = 173,
        StrongerVirus = 265,
        DrainsDamage = 163, // of the damage it does, as HP
        DrainsMore = 141, // skills that drain
        HealsMoreBySkills = 233, // and more of the cost comes back from skills that give it back
        HealsMore = 277, // by skills and items
        HealsOnTop = 574, // of the maximum, after healing by magic
        HealsHealer = 557, // whoever heals others
        HealsWhenHarmless = 318, // the party, after an action without damage
        ItemsHealFully = 325, // (yes)
        ItemsForAll = 333, // (yes) items for one reach the whole side
        HpOfRevival = 324,
        GpOfRevival = 548,
        GpAfterBattle = 332;

    // Standing by
    public const int
        HpAndGpOnGuard = 525,
        HpOnGuard = 526,
        RisesOnGuard = 527, // (steps) any parameter
        RecoversOnGuard = 528; // (yes) from lowered parameters

    // Turns
    public const int
        NoWaits = 50, // (yes) after skills
        NoWaitsOfMagic = 51, // (yes)
        SoonerAfterAttack = 214, // of a turn
        SoonerAfterItem = 281, // of a turn
        SoonerAfterAilment = 352, // of a turn, when it gave one
        SoonerAfterMagic = 571, // of a turn
        SideSoonerAfterMagic = 570, // of a turn
        CompanionsSooner = 569, // of a turn, after each action
        HelpedSooner = 276, // of a turn: whom it helps with skills and items
        EnemiesLater = 289, // of a turn
        CompanionNext = 562, // (yes) another one acts next after its special skills
        ActsAgain = 554, // chance
        ActsAgain2 = 555, // chance
        ActsAgainWhenWell = 583, // with at least so much HP
        RisesAfterMagic = 582, // (steps) any parameter
        RecoilOfMagic = 572; // of its HP

    // What skills cost, and how long they hold the user
    public const int
        CostsMore = 81,
        MagicCostsMore = 82,
        MagicDearerAndHarder = 588, // magic costs more and does more
        MagicCostsLess = 52,
        MagicCostsLess2 = 53,
        MagicPointsMore = 83, // GP
        MagicPointsMore2 = 80, // GP
        ElementCostsLess = 358, // + number of the element, from 0
        ChargeLess = 563, // charge
        ChargeLessWhenWell = 575, // charge, when a target has 80 % of its HP
        FreeAtTimes = 522, // chance
        SpSkillsFreeAtTimes = 558, // chance
        Allowance = 599, // points for passive skills
        WaitsLess = 227, // of a turn
        WaitsLessAfterStrikes = 228, // of a turn
        WaitsLessAfterMagic = 229, // of a turn
        MagicWaitShare = 230, // of the wait
        NoWaitOfSpeed = 356, // (yes) magic of this element
        NoWaitOfElement6 = 357, // (yes)
        NoWaitOfMagic = 593; // (yes)

    // Enemies, and dolls that are called
    public const int
        DrawsAttacks = 294, // chance
        EnemiesFail = 339, // chance: their skills
        SharpensEye = 346, // chance of skills that look closely
        DollHp = 167,
        DollValues = 168,
        DollsActTwice = 328; // (yes)

    // Spoils
    public const int
        Experience = 34,
        Gold = 35,
        GoldEachTenth = 330, // after every tenth battle: so much for each level
        ElementPoints = 36,
        ElementPointsMore = 37, // so many
        ElementPointsOfBase = 38,
        ElementPointsLess = 598,
        Drops = 74, // chance
        RareDrops = 75, // chance, of the whole party
        RareDrops2 = 76, // chance, of who fells the enemy
        RareDropsMost = 78; // chance, of the whole party, before the others

    /// <summary>On the way: (yes) ice does not slide.</summary>
    public const int NoSliding = 134;

    // Tables can hold them, but nothing asks for them now
    public const int ByChance = 60, InFirstTurn = 62;
}
