using Valtena.Game.Data;

namespace MENUSTR;

/// <summary>Names of enemies, summoned dolls and places.</summary>
public static partial class MSTR
{
    /// <summary>[enemy]: name, also in the bestiary; may hold the name code of a party member.</summary>
    public static readonly string[] monster_name_tbl = Table.List<string>(Each.Enemy);

    /// <summary>[enemy - 999]: name of an enemy that looks like a box or a rock.</summary>
    public static readonly string[] hako_name_tbl = Table.List<string>(5);

    /// <summary>[kind]: name of a doll fighter that a battle summons.</summary>
    public static readonly string[] hitogataNameTbl = Table.List<string>(Each.DollFighter);

    /// <summary>[habitat]: heading of a section of the bestiary.</summary>
    public static readonly string[] seisoku_point_name = Table.List<string>(Each.BestiarySection);

    /// <summary>[warp destination]: name in the list of places.</summary>
    public static readonly string[] mini_map_str = Table.List<string>(Each.Destination);

    /// <summary>[formation]: name.</summary>
    public static readonly string[] jinkei_name_tbl = Table.List<string>(Each.Formation);

    /// <summary>[formation]: what it does, in lines of 21 letters at most.</summary>
    public static readonly string[][] jinkei_setumei_tbl = Table.Rows<string>(Each.Formation, 1, 3);
}
