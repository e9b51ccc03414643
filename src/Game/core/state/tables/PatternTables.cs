using System.Runtime.InteropServices;
using Valtena.Engine;

/// <summary>
/// The patterns of the picture sheets (x, y, width and height each), as the sheets bring them along, and which patterns make up
/// the digits, signs and icons of the screens.
/// </summary>
public partial class gameSystem
{
    /// <summary>Icons, frames and buttons.</summary>
    public short[] nsys00_ptn => field ??= SheetPatterns("set_011", 280);

    /// <summary>Battle.</summary>
    public short[] sys01_ptn => field ??= SheetPatterns("set_006", 339);

    public short[] sys02_ptn => field ??= SheetPatterns("set_018", 6);

    public short[] sys03_ptn => field ??= SheetPatterns("set_019", 1);

    /// <summary>Digits, signs and words of the menus.</summary>
    public short[] sys04_ptn => field ??= SheetPatterns("set_020", 171);

    /// <summary>Shops.</summary>
    public short[] sys05_ptn => field ??= SheetPatterns("set_021", 34);

    public short[] sys06_ptn => field ??= SheetPatterns("set_022", 40);

    public short[] tap_start_ptn => field ??= SheetPatterns("set_009", 1);

    /// <summary>The party in the status screen.</summary>
    public short[] st_bup_p_ptn => field ??= SheetPatterns("set_013", 36);

    /// <summary>A page of help: two columns of 34 lines.</summary>
    public readonly short[] help_ptn = [.. Enumerable.Range(0, 68).SelectMany(static line => new short[] { (short)(line / 34 * 512), (short)(line % 34 * 30), 512, 30 })];

    readonly short[]?[] portraitPatterns = new short[]?[PortraitNumbers.FirstPicture - 1];

    public short[] bup00_ptn => PortraitPatterns(0);
    public short[] bup01_ptn => PortraitPatterns(1);
    public short[] bup02_ptn => PortraitPatterns(2);
    public short[] bup03_ptn => PortraitPatterns(3);
    public short[] bup04_ptn => PortraitPatterns(4);
    public short[] bup05_ptn => PortraitPatterns(5);
    public short[] bup06_ptn => PortraitPatterns(6);
    public short[] bup07_ptn => PortraitPatterns(7);
    public short[] bup08_ptn => PortraitPatterns(8);
    public short[] bup09_ptn => PortraitPatterns(9);
    public short[] bup10_ptn => PortraitPatterns(10);
    public short[] bup11_ptn => PortraitPatterns(11);
    public short[] bup12_ptn => PortraitPatterns(12);
    public short[] bup13_ptn => PortraitPatterns(13);
    public short[] bup14_ptn => PortraitPatterns(14);

    /// <summary>Body, faces and mouths of a portrait; null for one without a sheet.</summary>
    public short[]? GetBupPtn(int num)
        => (uint)num < (uint)portraitPatterns.Length ? PortraitPatterns(num) : PlaceFacePatterns(num + 1);

    short[] PortraitPatterns(int num) => portraitPatterns[num] ??= SheetPatterns($"set1_{num:000}", 58);

    /// <summary>A missing sheet has empty patterns, which show nothing.</summary>
    static short[] SheetPatterns(string sheet, int count)
    {
        var patterns = new short[count * 4];
        if (Runtime.Current.Resources.LoadBytes(sheet + "_ptn") is not { } bytes)
            return patterns;
        var found = MemoryMarshal.Cast<byte, short>(bytes);
        if (found.Length != patterns.Length)
            Log.Once($"Sheet {sheet} has {found.Length / 4} patterns, not {count}");
        found[..Math.Min(found.Length, patterns.Length)].CopyTo(patterns);
        return patterns;
    }

    // Digits 0 to 9, a blank (-1), then signs

    public readonly int[] _menu_num =
        [673, 674, 675, 676, 677, 678, 679, 680, 681, 682, -1, 685, 686, 684, -1, -1, 683, -1, 690, 691, -1, -1];
    public readonly int[] _menu_num_red = [673, 674, 675, 676, 677, 678, 679, 680, 681, 682, -1, 685, 686];
    public readonly int[] _menu_num_blue = [673, 674, 675, 676, 677, 678, 679, 680, 681, 682, -1, 685, 686];
    public readonly int[] btl_number_tbl = [332, 333, 334, 335, 336, 337, 338, 339, 340, 341, -1];
    public readonly int[] btl_sml_number_tbl = [316, 317, 318, 319, 320, 321, 322, 323, 324, 325, -1];
    public readonly int[] btl_tdamage_number_tbl = [810, 811, 812, 813, 814, 815, 816, 817, 818, 819, -1];

    /// <summary>Minus and plus.</summary>
    public readonly int[] _menu_sign = [686, 685];

    // Icons and words

    public readonly int[] _menu_status_mj = [743, 744, 752, 745, 746, 747, 749, 750, 751, 955, 956];
    public readonly int[] _face_icon_tbl = [.. PlaceGoals.Faces.Select(static one => one.Icon)];

    /// <summary>[member]: icons of the entries below the status screen.</summary>
    public readonly int[][] _sub_menu_icon = Repeated<int[]>(6, [32, 26, 43, 29, 42]);

    /// <summary>All icons that an item can have.</summary>
    public readonly int[] _item_icon =
    [
        0, 15, 17, 19, 16, 18, 81, 3, 4, 5, 96, 31, 161, 193, 194, 264, 9, 10,
        11, 13, 14, 20, 21, 22, 23, 78, 92, 265, 266, 268, 269, 270, 271, 272, 273,
        196, 197, 198, 199, 200, 201, 202, 204, 205, 206, 207, 208, 209, 210, 211, 212, 213,
    ];
    public readonly int[] _menu_item_use_tab = [0, 1];

    /// <summary>Elements: in battle, of an orb, and in the bestiary.</summary>
    public readonly int[]
        _skill_cockpit_icon = [20, 21, 22, 23], _skill_inf_icon = [248, 20, 21, 23, 22, 78, 92],
        _zukan_zoku_icon = [24, 20, 21, 22, 23, 78, 92, 248];
    public readonly int[] _quest_icon_tbl = [40, 41];
    public readonly int[] _item_rarity = [1020, 1024, 1023, 1022, 1021];
    public readonly int[] _kakin_top_icon = [1025, 1026, 1028, 1027, 1031, 1030];

    /// <summary>[member]: the first weapon that is made for it.</summary>
    public readonly int[] chr_wep_start_no = [60, 83, 106, 129, 152, 172];
}
