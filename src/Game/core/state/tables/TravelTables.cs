using System.Buffers.Binary;
using Valtena.Engine;

file static class Travel
{
    /// <summary>The fourth story, which takes the party where no warp leads back from.</summary>
    public const short FourthStory = Hensu.Story + 3;

    /// <summary>Variables of the treasuries in the towns, not 0 once their boxes can be reached.</summary>
    public const short Treasuries = 180;
}

/// <summary>
/// The world map, ways to travel and treasure boxes. Destinations are numbered as the places of the world map; destination 0
/// is map 1. Numbers beyond a table: <see cref="RowOf{T}"/>.
/// </summary>
public partial class gameSystem
{
    public WorldPointData[] world_point_table => GDATA.GDAT.world_point_table;

    /// <summary>Treasuries by destination, listed while their variable is 0.</summary>
    public readonly WorldTreasuryData[] worldTreasuryData =
    [
        new(0, Travel.Treasuries, []), new(1, Travel.Treasuries + 1, []), new(3, Travel.Treasuries + 2, []), new(4, Travel.Treasuries + 3, []),
        new(5, Travel.Treasuries + 4, []), new(6, Travel.Treasuries + 5, []), new(7, Travel.Treasuries + 6, []), new(8, Travel.Treasuries + 7, []),
    ];

    /// <summary>Orb shops on the world map: there are none.</summary>
    public readonly WorldHoujyuShopData[] worldHoujyuShopData = [];

    // Warps

    public short[][] map_pos_tbl => GDATA.GDAT.map_pos_tbl;

    public short[][] ship_jump_pos_tbl => GDATA.GDAT.ship_jump_pos_tbl;

    public short[][] air_ship_jump_pos_tbl => GDATA.GDAT.air_ship_jump_pos_tbl;

    public short[][] map_escape_tbl => GDATA.GDAT.map_escape_tbl;

    /// <summary>[map]: where the airship lands when it warps there.</summary>
    public readonly short[][] air_ship_worp_pos_tbl = Repeated<short[]>(50, [-1, -1]);

    /// <summary>[map]: no warping from there while a variable has at least the second value and less than the third (-1: any).</summary>
    public readonly short[][] map_rura_kinsi_tbl =
        [.. Enumerable.Range(0, 36).Select(static map => map is 8 or 21 or 23 or 24 ? new short[] { Travel.FourthStory, 10, 65 } : [-1])];

    /// <summary>[destination]: no warping there while a variable has at least the second value and another one less than the fourth.</summary>
    public readonly short[][] world_not_rura_tbl =
        [.. Enumerable.Range(0, 35).Select(static destination => destination switch
        {
            7 or 22 or 23 => new short[] { Travel.FourthStory, 10, Travel.FourthStory, 65 },
            20 => [Travel.FourthStory, 10, Travel.FourthStory, 65, Travel.FourthStory, 100, Travel.FourthStory, 110],
            _ => [-1],
        })];

    /// <summary>[destination]: its icon on the core's own warp buttons.</summary>
    public readonly int[] map_button_icon_tbl =
    [
        69, 63, 63, 63, 64, 65, 65, 66, 65, 66, 66, 66, 0, 72, 71, 71, 68,
        73, 72, 67, 72, 67, 68, 67, 68, 68, 68, 67, 70, 70, 70, 70, 73, 73,
    ];

    /// <summary>[map]: escapes that lead elsewhere than usual, and goals inside of maps: no map has any.</summary>
    public readonly sbyte[][] map_escape_chg_tbl = Repeated<sbyte[]>(MapCount, [-1]), mokuteki_map_in_map_tbl = Repeated<sbyte[]>(MapCount, [-1]);
    public readonly short[][] map_escape_change_tbl = [], map_escape_chg_ex_tbl = [], map_escape_ex_tbl = [], rura_seigen_tbl = [];
    public readonly short[] map_escape_ex_idx_tbl = [], sub_quest_rura_chk_map = [];

    // Pictures of the world map and the small map

    /// <summary>Images and, by kind of place, patterns of the world map.</summary>
    public readonly int[] mapImageTbl = [2, 15], map_ptn_tbl = [124, 125];

    /// <summary>Variables that hold a goal of the story, and the two patterns of its mark.</summary>
    public readonly int[] mokutekiChkHensuuTbl = [Hensu.NextDestination], mokutekiChkIconTbl = [121, 118];

    /// <summary>Small map: icons of shops, inns and the like, and when each map shows them (-1: always).</summary>
    public readonly short[] mini_map_sisetu_icon_tbl = [130, 129, 128, 127, 131, 246];
    public readonly short[][] mini_map_sisetu_icon_jyouken = Repeated<short[]>(MapCount, [-1]);

    /// <summary>The list of places, each number twice: headings (-1 towns, -2 dungeons) and destinations. Second entrances follow their first ones.</summary>
    public readonly int[][] mini_map_draw_narabi_tbl = Array.ConvertAll<int, int[]>(
    [
        -1, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9,
        -2, 10, 31, 11, 12, 13, 14, 34, 15, 16, 32, 17, 18, 19, 33, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30,
    ], static place => [place, place]);

    // Ship, airship and a third vehicle

    /// <summary>[kind of ride]: the flag that it is there.</summary>
    public readonly short[] world_ride_map_flg_idx_tbl = [Flg.WorldMap, Flg.ShipParked, Flg.AirshipParked, 146];

    /// <summary>Variables of x and y, vehicle after vehicle, then the flag of each one's facing.</summary>
    public readonly short[] world_ride_pos_idx_tbl =
    [
        Hensu.ShipX, Hensu.ShipY, Hensu.AirshipX, Hensu.AirshipY, Hensu.ThirdVehicleX, Hensu.ThirdVehicleY,
        1567, Flg.AirshipFacing, 1570,
    ];

    /// <summary>Parts of the world map where one can leave the airship and the ship: layer, first and last part (-1: any).</summary>
    public readonly int[,] airship_trw_ptn_tbl =
    {
        { 0, 147, 183 }, { 0, 306, 321 }, { 0, 340, 355 }, { 0, 374, 424 },
        { 1, 1, 1 }, { 1, 1298, 1299 }, { 1, 1332, 1335 }, { 1, 1368, 1369 },
    };
    public readonly int[,] ship_trw_ptn_tbl = { { 0, -1, -1 } };

    // Treasure boxes

    /// <summary>All boxes, one after another; -1 ends them.</summary>
    public short[] tbox_data => field ??= AllBoxes();

    /// <summary>Boxes that do not count for a place while a variable (kind 0) or flag (1) is 0: its number, boxes, kind, place.</summary>
    public readonly short[][] takara_sousuu_minus_chk =
    [
        [Travel.Treasuries, 4, 0, 1], [Travel.Treasuries + 1, 4, 0, 2], [Travel.Treasuries + 2, 4, 0, 4], [Travel.Treasuries + 3, 4, 0, 5],
        [Travel.Treasuries + 4, 4, 0, 6], [Travel.Treasuries + 5, 4, 0, 7], [Travel.Treasuries + 6, 4, 0, 8], [Travel.Treasuries + 7, 4, 0, 9],
    ];

    /// <summary>Closed and open picture by what is inside. The first that fits holds.</summary>
    public readonly ItemTbxPicChangeTbl[] itemTbxPicChangeTbl =
    [
        new(49, 50, 4001), new(45, 46, 4000), new(45, 46, 3000), new(45, 46, 2000),
        new(45, 46, 0, 60), new(47, 48, 60, 243), new(49, 50, 243, 281), new(47, 48, 281, 306),
        new(49, 50, 306, 414), new(45, 46, 414, 418), new(49, 50, 418, GDATA.GDAT.item_base_tbl[^1]),
    ];

    /// <summary>Boxes that move, that keep their state elsewhere, and areas that are places of their own: there are none.</summary>
    public readonly int[][] tbox_move_tbl = [];
    public readonly int[] tboxHensuChgTbl = [];
    public readonly short[][] map_scroll_no_tbl = [];

    static short[] AllBoxes()
    {
        // Values of a box: map, x, y, item, amount, factor of gold and coins or number of a shop + 1, free ones
        const int BoxValues = 19;
        var boxes = GDATA.GDAT.treasure_boxes;
        var values = new short[boxes.Length * BoxValues + 1];
        for (var i = 0; i < boxes.Length; i++)
            boxes[i].CopyTo(values, i * BoxValues);
        values[^1] = -1;
        for (var first = 0; first < boxes.Length; first += boxes.Count(box => box[0] == boxes[first][0]))
            if ($"map_boxes{boxes[first][0]}" is var name && Runtime.Current.Resources.Has(name + ".bytes"))
                TakeCells(values.AsSpan(first * BoxValues), Runtime.Current.Resources.LoadBytes(name) ?? [], BoxValues);
        return values;
    }

    /// <summary>A drawn map says itself where its boxes lie: x and y of one after another.</summary>
    static void TakeCells(Span<short> boxes, ReadOnlySpan<byte> cells, int boxLength)
    {
        const int BytesPerBox = 4;
        for (var i = 0; (i + 1) * BytesPerBox <= cells.Length; i++)
            for (var axis = 0; axis < 2; axis++)
                boxes[i * boxLength + 1 + axis] = BinaryPrimitives.ReadInt16LittleEndian(cells[(i * BytesPerBox + axis * 2)..]);
    }
}
