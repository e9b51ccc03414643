using Valtena.Game.Data;

namespace GDATA;

/// <summary>How characters move, slide, jump and fall.</summary>
public static partial class GDAT
{
    /// <summary>[direction]: probes that let a character slide round a corner, walking: x, y, direction; -1 begins a mark.</summary>
    public static readonly short[][][] nuru_chk_tbl_base = Table.Blocks<short>(Each.Direction);

    /// <summary>[direction]: probes that let a character slide round a corner, walking on the world map: x, y, direction; -1 begins a mark.</summary>
    public static readonly short[][][] nuru_chk_tbl_world = Table.Blocks<short>(Each.Direction);

    /// <summary>[direction]: probes that let a character slide round a corner, running: x, y, direction; -1 begins a mark.</summary>
    public static readonly short[][][] nuru_chk_tbl_dash = Table.Blocks<short>(Each.Direction);

    /// <summary>[direction]: corners that lead a move (0 top left, 1 top right, 2 bottom left, 3 bottom right).</summary>
    public static readonly sbyte[][] move_point_tbl = Table.Rows<sbyte>(Each.Direction, 2, 3);

    /// <summary>[direction]: all corners, the leading ones first.</summary>
    public static readonly sbyte[][] move_point_tbl2 = Table.Rows<sbyte>(Each.StraightDirection, 4);

    /// <summary>[direction]: where the second corner of a jump is tested, x, y.</summary>
    public static readonly short[][] jmp_chk_hosei_tbl = Table.Rows<short>(Each.StraightDirection, 2);

    /// <summary>[corner][corner]: edge to which a talk check snaps; 127 none.</summary>
    public static readonly short[][] chr_ver_chk_tbl = Table.Rows<short>(4, 4);

    /// <summary>[jump][frame]: vertical step.</summary>
    public static readonly int[][] ply_act_ach_tbl = Table.Rows<int>(4, 5, 8);

    /// <summary>Moving floors: 4 x map + place, floor, axis, cell A, cell B, movement, timer, flag; -1 ends the list.</summary>
    public static readonly short[][] flo_thk_tbl = Table.Rows<short>(.., 8);

    /// <summary>Number of moving floors of each place.</summary>
    public static readonly sbyte[][] map_flo_max_tbl = Table.Rows<sbyte>(1, 2);

    /// <summary>Where the player falls: left, top, right, bottom, 4 x map + place, off; -1 ends the list.</summary>
    public static readonly short[][] fall_area_tbl = Table.Rows<short>(.., 1, 6);

    /// <summary>[area]: where the fall leads: kind (0 nowhere), target.</summary>
    public static readonly short[][] fall_worp_tbl = Table.Rows<short>(.., 1, 4);
}
