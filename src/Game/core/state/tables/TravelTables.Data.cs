using Valtena.Game.Data;

namespace GDATA;

/// <summary>What people edit of the world map: its places, where warps lead, and the treasure boxes. The core shows these tables as its own.</summary>
public static partial class GDAT
{
    /// <summary>The places on the world map.</summary>
    public static readonly gameSystem.WorldPointData[] world_point_table = Table.Records(.., static row => new gameSystem.WorldPointData(
        posX: row.Next<int>(), posY: row.Next<int>(), type: row.Next<int>(), hide: row.Next<int>(), destNum: row.Next<int>(),
        kaisou: 0, listIcon: row.Next<int>(), command: 0, workNum: 0, workDat: 0, commandTbl: []));

    /// <summary>[destination]: its place on the world map, and where ship and airship wait after a warp there.</summary>
    public static readonly short[][]
        map_pos_tbl = Table.Rows<short>(Each.Destination, 2),
        ship_jump_pos_tbl = Table.Rows<short>(Each.Destination, 2),
        air_ship_jump_pos_tbl = Table.Rows<short>(Each.Destination, 2);

    /// <summary>[destination]: where a warp arrives: map, x, y, two free values, facing, two free values.</summary>
    public static readonly short[][] map_escape_tbl = Table.Rows<short>(Each.Destination, 8);

    /// <summary>[box]: map, x, y, item and amount; a sixth value multiplies gold and coins or is the number of a shop + 1.</summary>
    public static readonly short[][] treasure_boxes = Table.Rows<short>(245, 5, 6);
}
