/// <summary>Constant tables of the input code: directions, pictures of the on-screen controls, the external stick.</summary>
public partial class gameSystem
{
    /// <summary>Pictures of the on-screen controls.</summary>
    public readonly string[] texture_tbl =
    [
        "sousa_button", "sousa_button_push", "sousa_key", "key_right", "key_up", "key_left", "key_down",
        "key_right_up", "key_right_down", "key_left_up", "key_left_down", "default_1", "default_2",
    ];

    /// <summary>The same for a game that does not speak Japanese.</summary>
    public readonly string[] e_texture_tbl =
    [
        "sousa_button", "sousa_button_push", "sousa_key", "key_right", "key_up", "key_left", "key_down", "default_1", "default_2",
    ];

    /// <summary>The eight directions of the on-screen pad as key bits, from the right counter-clockwise, and the picture of each.</summary>
    public readonly long[] padKeyTbl = [0x40, 0x41, 0x1, 0x81, 0x80, 0x88, 0x8, 0x48];
    public readonly int[] key_img_tbl = [3, 7, 4, 9, 5, 10, 6, 8];

    /// <summary>[2 × image, + 1 for the other size]: size of the system images.</summary>
    public readonly short[] image_file_size =
        [128, 128, 128, 128, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256];

    /// <summary>[direction]: a step along x and y, 65536 for 1.</summary>
    public readonly int[][] vect_spd_tbl =
    [
        [65536, 0], [0, -65536], [-65536, 0], [0, 65536], [49152, -49152], [-49152, -49152], [-49152, 49152], [49152, 49152],
    ];

    /// <summary>Key bits that pick the entries of a message's choice.</summary>
    public readonly long[] key_def_tbl = Bits(14, 18);

    /// <summary>What a button of the external stick can do: key word of its first and of its second action.</summary>
    public readonly long[][] icade_joy_tbl =
    [
        [0x1, 0], [0x40, 0], [0x8, 0], [0x80, 0], [0x800, 0], [-2, 0], [0, 0], [0x200, 0x200],
        [0x8000000000, 0x8000000], [0x4000, 0x8000000], [0x8000, 0],
    ];

    // Options of the external stick: kind, number of settings, byte of the system record (0 ends the list).
    public readonly sbyte[] icade_opt_typ_tbl = [0, 1, 1], icade_opt_idx_cnt = [2, 1, 1], icade_opt_syssave_idx = [101, 102, 103, 0];

    /// <summary>Brightness of a highlighted button in percent, as a pulse and as a rise; -1 ends each.</summary>
    public readonly int[] b_col_par_tbl =
        [99, 95, 90, 85, 80, 75, 70, 65, 60, 55, 51, 51, 55, 60, 65, 70, 75, 80, 85, 90, 95, 99, -1];
    public readonly int[] b_up_col_par_tbl = [51, 55, 60, 65, 70, 75, 80, 85, 90, 95, 99, -1];

    /// <summary>What a typed name must not contain.</summary>
    public readonly string[] checkName = ["&", "%", "(", ")", "#", "//", "\\", "\r", "\n"];
}
