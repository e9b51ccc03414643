/// <summary>What a used item does (item_dat_tbl, third value). How much it does stands in btlItemDataTbl.</summary>
public static class ItemEffect
{
    public const int
        LastHp = 10, // HP, as those before it
        LastMp = 19,
        Both = 21, LastBoth = 24,
        FirstCure = 27, // of ailments
        Revives = 34,
        Strikes = 36,
        MaxHp = 38, MaxMp = 39, Str = 40, Vit = 41, Int = 42, Mvit = 43, Spd = 44, Spd2 = 47, Spd3 = 48, // for good
        AllFive = 45, // STR to SPD, for good
        Maximums = 46, // HP and MP, for good
        FullMp = 50,
        FindsBoxes = 51,
        MoreDrops = 52,
        ShowsPassages = 72,
        Charge = 90, Charge2 = 91,
        Battery = 92, Battery2 = 93;

    /// <summary>Parameters that it raises for good.</summary>
    public static ReadOnlySpan<int> Raises(int effect) => effect switch
    {
        MaxHp => [Para.MaxHp],
        MaxMp => [Para.MaxMp],
        Str => [Para.Str],
        Vit => [Para.Vit],
        Int => [Para.Int],
        Mvit => [Para.Mvit],
        Spd or Spd2 or Spd3 => [Para.Spd],
        AllFive => [Para.Str, Para.Vit, Para.Int, Para.Mvit, Para.Spd],
        Maximums => [Para.MaxHp, Para.MaxMp],
        _ => [],
    };

    /// <summary>It raises the maximum of HP or MP for good.</summary>
    public static bool RaisesMaximum(int effect) => effect is MaxHp or MaxMp or Maximums;

    /// <summary>It works where the party walks, and needs nobody.</summary>
    public static bool IsForField(int effect) => effect is FindsBoxes or MoreDrops or ShowsPassages;

    /// <summary>The menu offers to use as many as are needed. No item has 76 to 79, 84, 88 and 89 so far.</summary>
    public static bool IsUsedInNumbers(int effect, bool isForAll)
        => effect is < FirstCure or 84 or 88 or 89 || !isForAll && (effect is >= 76 and <= 79 or Charge2 || Raises(effect).Length > 0);
}
