/// <summary>
/// What scripts remember place by place: every map has a block of bits and one of variables of its own, so that two people who write
/// two places never need the same number. Bits below the first block belong to the whole story and to the game (Hensu.ScriptBits).
/// </summary>
public static class PlaceMemory
{
    /// <summary>For what is remembered, and for scenes that have been seen.</summary>
    public const int BitsPerMap = 240;

    /// <summary>For what is counted.</summary>
    public const int NumbersPerMap = 25;

    public static int FirstBit(int map) => BitsPerMap * (map + 1);

    public static int FirstNumber(int map) => Hensu.PlaceNumbers + NumbersPerMap * map;

    public static bool IsBit(int bit) => bit >= BitsPerMap && bit < FirstBit(gameSystem.MapCount);

    public static bool IsNumber(int variable) => variable >= Hensu.PlaceNumbers && variable < FirstNumber(gameSystem.MapCount);
}
