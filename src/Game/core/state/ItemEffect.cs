/// <summary>What a used item does (item_dat_tbl, third value).</summary>
public static class ItemEffect
{
    public const int
        LastHp = 10, LastMp = 19, Both = 21, LastBoth = 24, Revives = 34, Strikes = 36, FullMp = 50, Charge = 90, Charge2 = 91, Battery = 92, Battery2 = 93,
        FindsBoxes = 51, MoreDrops = 52, ShowsPassages = 72;

    /// <summary>Parameters that it raises for good.</summary>
    public static ReadOnlySpan<int> Raises(int effect) => effect switch
    {
        38 => [Para.MaxHp],
        39 => [Para.MaxMp],
        40 => [Para.Str],
        41 => [Para.Vit],
        42 => [Para.Int],
        43 => [Para.Mvit],
        44 or 47 or 48 => [Para.Spd],
        45 => [Para.Str, Para.Vit, Para.Int, Para.Mvit, Para.Spd],
        46 => [Para.MaxHp, Para.MaxMp],
        _ => [],
    };
}
