/// <summary>Where the short form of a saved game (<see cref="gameSystem.GameLib.sav_tmp_dat"/>) has what, for the title and the screens that save and load.</summary>
static class SlotRow
{
    /// <summary>0: no game; else bit 0, and above it how often the story was finished.</summary>
    public const int State = 0;

    public const int Map = 1, Hours = 2, Minutes = 3, Quest = 4, Step = 5, Gold = 6, Difficulty = 121, Area = 122, Guidance = 123, Coins = 125;

    /// <summary>+ the member's place in the party.</summary>
    public const int Party = 8, Level = 16, Hp = 24, Mp = 32, MaxHp = 48, MaxMp = 56, HpHigh = 89, MaxHpHigh = 97, SkillGauge = 105, Formation = 113, Charge = 127;

    /// <summary>+ place; nothing reads it.</summary>
    public const int Unread = 64;
}
