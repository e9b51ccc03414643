/// <summary>Shops. Each town has three of shop_name_tbl, one of each kind; some are no ordinary ones and do not stand there.</summary>
public static class ShopNumbers
{
    public const int FirstOfArms = 15, FirstOfSmiths = 24, FirstOfOtherThings = 29; // before them those for items

    public const int OpenOne = -1; // whichever is open
    public const int Premium = 99; // for premium stones
    public const int GuildItems = 998, Guild = 999; // for guild coins

    public static bool IsGuild(int shop) => shop is GuildItems or Guild;
}
