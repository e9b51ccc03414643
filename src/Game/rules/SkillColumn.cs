/// <summary>What a row of skill_data_tbl holds.</summary>
public static class SkillColumn
{
    public const int
        Needs = 0, Cost = 1, Elements = 2, Kind = 3, Range = 4, Hits = 5, Wait = 6, Power = 7, Effect = 8, Effect2 = 9, Value = 10, Value2 = 11,
        Extra = 12;

    /// <summary>What it needs when only the story teaches it.</summary>
    public const int ByStory = 999;

    /// <summary>Value2 of skills that are not for their user.</summary>
    public const int NotForUser = -6;
}

/// <summary>Kinds of skills (skill_data_tbl).</summary>
public static class SkillKind
{
    public const int
        Damage = 0, Several = 1, Random = 2, Struck = 3, StruckAtRandom = 4, StruckOnce = 6, StruckOnce2 = 10, AilmentStruck = 11, Ailment = 12,
        Heals = 13, StruckOnce3 = 14, Supports = 15, SupportsStruck = 16, Passive = 17;

    /// <summary>The last kind that does damage.</summary>
    public const int LastDamage = StruckOnce2;
}
