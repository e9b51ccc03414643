/// <summary>Shops that are no ordinary ones. All others are those of shop_name_tbl.</summary>
public static class ShopNumbers
{
    public const int OpenOne = -1; // whichever is open
    public const int Premium = 99; // for premium stones
    public const int GuildItems = 998, Guild = 999; // for guild coins

    public static bool IsGuild(int shop) => shop is GuildItems or Guild;
}
