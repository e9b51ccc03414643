/// <summary>
/// What passive skills do while they are set: the effects 600 to 644 of skill_data_tbl. Values are percent, of damage where nothing else
/// is said; (yes) only has to be there.
/// </summary>
public static class PassiveEffect
{
    // Parameters
    public const int
        Reckless = 611, // a fifth less vitality and agility
        Swift = 620, // twice the agility
        ExchangesAttackAndDefence = 612, // (yes) in battle
        ExchangesMagicAndItsDefence = 627, // (yes) in battle
        ExchangesAttackAndMagic = 634; // (yes) in battle

    // Damage
    public const int
        DoesMore = 605,
        DoesMore2 = 610,
        TakesLess = 606,
        AttacksHarder = 607, // normal attacks
        StrikesHarder = 613, // everything but magic
        MagicHarder = 636,
        HarderOnLowered = 608, // on who has a lowered parameter
        MagicDoesOne = 614, // (yes)
        DrainsDamage = 631, // of the damage it does, as HP or GP
        EverybodyIsWeak = 643, // (yes) every hit finds a weak element
        WeaknessDelays = 639; // of a turn, who was hit on a weak element

    // Attacks and skills
    public const int
        AttacksMore = 615, // so many further hits
        AttacksRow = 623, // (yes) with AttacksColumn: the whole side
        AttacksColumn = 630, // (yes)
        NeverMisses = 641, // more critical hits, too
        AlwaysCounters = 616, // (yes) attacks and special skills
        SecondBlow = 609, // (yes) skill 3 follows skill 6
        RepeatsSkills = 619, // (yes) while they can be paid
        StopsEverybody = 618, // (yes) skills that stop work on great enemies, too
        HealsMore = 622,
        HealsEverybody = 625; // (yes) skill 16 reaches the whole side

    // Ailments and raised or lowered parameters
    public const int
        NoVirus = 600, NoParalysis = 601, NoDarkness = 602, NoSleep = 603, NoAilments = 604, // (yes)
        GivesAilmentsMore = 637, // chance
        GivesVirusSurely = 633, // (yes) whatever resistance there is
        RaisedLonger = 626, // by so many turns
        LoweredLonger = 632; // ailments and lowered parameters, by so many turns

    // Turns, HP and GP
    public const int
        ActsTwice = 621, // (yes)
        HpAtTurn = 624,
        GpAtTurn = 629,
        LosesHpAtTurn = 642,
        SurvivesBlows = 628, // keeps 1 HP after a blow of at least so much
        UntouchedAtTimes = 644; // chance

    // What skills cost, and how long they hold the user
    public const int
        CostsLess = 635,
        ChargeLess = 640, // charge
        MagicFreeAtTimes = 638, // chance
        MagicWaitsLess = 617; // of a turn, for whoever is faster than all enemies
}
