/// <summary>Formations that are asked for by what only they do.</summary>
public static class FormationNumber
{
    public const int HawkEye = 1, Whirlwind = 3, AllTogether = 4, Spring = 5, Wings = 6, RoughSea = 7, Learning = 8, TreasureHunt = 9;
}

/// <summary>What formations do, each by effects that no other has (jinkei_kouka_tbl). Values are percent. Nothing asks for 13, 16 and 19.</summary>
public static class FormationEffect
{
    public const int
        Critical = 0,
        CriticalDamage = 1,
        FrontDealsLess = 2,
        FrontTakesLess = 3,
        HealsAtChange = 4,
        PartyBegins = 5,
        Speed = 6,
        AllParameters = 7,
        MagicCostsMore = 8,
        HealsMore = 9,
        DealsLess = 10,
        FrontAttack = 11,
        BackIntelligence = 12,
        Charge = 14, // on half of the gains
        TakesMore = 15,
        SkillPoints = 17,
        Drops = 18;
}
