using Valtena.Game.Data;

namespace GDATA;

/// <summary>Names of places and people.</summary>
public static partial class GDAT
{
    /// <summary>[map]: its name.</summary>
    public static readonly string[] map_str = Table.List<string>(Each.Map.OrMore);

    /// <summary>[map][area]: name of a part of a map.</summary>
    public static readonly string[][] map_str_sub = Table.Rows<string>(Each.Map, 1..);

    /// <summary>[speaker]: name; the first six are the party.</summary>
    public static readonly string[] chr_name_tbl = Table.List<string>(PlaceSpeakers.First);

    /// <summary>Fields of a profile.</summary>
    public static readonly string[] personal_data_idx = Table.List<string>(5);

    /// <summary>[profile]: age, height, likes, dislikes.</summary>
    public static readonly string[,] personal_data = Table.Grid<string>(Hensu.Members.., 5);

    /// <summary>[character]: variable, the value from which, and the profile that is then shown.</summary>
    public static readonly short[][] parsonalJyoukenTbl = Table.Rows<short>(Each.Member, ..);

    /// <summary>[character]: titles in the order of the story.</summary>
    public static readonly string[][] shougouNameTbl = Table.Rows<string>(Each.Member, 1..);

    /// <summary>[character]: variable and value from which the next title is shown.</summary>
    public static readonly short[][] shougouNameJyoukenTbl = Table.Rows<short>(Each.Member, ..);
}
