/// <summary>Constant tables that belong to the core's class and not to its one object.</summary>
public partial class gameSystem
{
    // Directions: 0 right, 1 up, 2 left, 3 down, 4 up-right, 5 up-left, 6 down-left, 7 down-right.

    /// <summary>The eight directions in turning order, and the four.</summary>
    public static readonly int[] m_VecTbl8 = [0, 4, 1, 5, 2, 6, 3, 7];
    public static readonly int[] m_VecTbl4 = [0, 1, 2, 3];

    /// <summary>[32nd of a turn]: place in <see cref="m_VecTbl8"/>. Straight directions take two steps, slanting ones six.</summary>
    public static readonly int[] m_DegHosei8 =
        [0, 1, 1, 1, 1, 1, 1, 2, 2, 3, 3, 3, 3, 3, 3, 4, 4, 5, 5, 5, 5, 5, 5, 6, 6, 7, 7, 7, 7, 7, 7, 0];

    /// <summary>[8th of a turn]: place in <see cref="m_VecTbl4"/>.</summary>
    public static readonly int[] m_DegHosei4 = [0, 1, 1, 2, 2, 3, 3, 0];

    /// <summary>[facing]: the looks of a shaken head, to one side, back, to the other side, back. For characters that turn in eight directions.</summary>
    public static readonly int[][] m_FuruTbl8 =
        [[4, 0, 7, 0], [5, 1, 4, 1], [6, 2, 5, 2], [7, 3, 6, 3], [1, 4, 0, 4], [2, 5, 1, 5], [3, 6, 2, 6], [0, 7, 3, 7]];

    /// <summary>The same for characters that turn in four.</summary>
    public static readonly int[][] m_FuruTbl4 = [[1, 0, 3, 0], [2, 1, 0, 1], [3, 2, 1, 2], [0, 3, 2, 3]];

    /// <summary>[on-screen key]: its bit of a key word.</summary>
    public static readonly long[] sc_key_tbl = Bits(14, 32);

    /// <summary>[soft key]: its bits of a key word. 0 to 7 are directions, 55, 57 and 58 have none.</summary>
    public static readonly long[] key_idx_flg_tbl = [1, 65, 129, 8, 72, 136, 64, 128, .. Bits(8, 47), 0, 1L << 56, 0, 0];

    /// <summary>[game pad button]: the name by which the input step asks for it, and its label.</summary>
    public static readonly string[] ama_key =
    [
        "_ButtonUp", "_ButtonDown", "_ButtonRight", "_ButtonLeft", "AButton", "BButton", "XButton", "YButton",
        "RBButton", "LBButton", "LTButton", "RTButton", "HomeButton", "PauseButton",
    ];
    public static readonly string[] nor_ama_key = ["", "", "", "", "A", "B", "X", "Y", "R", "L", "P", "S", "H"];

    public static readonly int[] iphone_key_tbl = [-1, -1, 0, 1, 3, 2, 4, 5, 6, 7, 8, 9];

    /// <summary>
    /// Events of the external stick: button, event, code, event, 1. A code with bit 0x1000 stands in the system record, in
    /// the byte of its low 12 bits. A button of -1 ends the table.
    /// </summary>
    public static readonly short[][] icade_key_code_tbl =
    [
        [24, 0, 0, 0, 1], [25, 0, 1, 0, 1], [26, 0, 2, 0, 1], [27, 0, 3, 0, 1],
        [24, 1, 0, 1, 1], [25, 1, 1, 1, 1], [26, 1, 2, 1, 1], [27, 1, 3, 1, 1],
        [28, 0, 4198, 0, 1], [28, 1, 4198, 1, 1], [29, 0, 4201, 0, 1], [29, 1, 4201, 1, 1],
        [30, 0, 4200, 0, 1], [30, 1, 4200, 1, 1], [31, 0, 4199, 0, 1], [31, 1, 4199, 1, 1],
        [32, 0, 4204, 0, 1], [32, 1, 4204, 1, 1], [33, 0, 4202, 0, 1], [33, 1, 4202, 1, 1],
        [-1, 0, 0, 0, 0],
    ];

    /// <summary>
    /// Speaker names and, last in each row, their colour. 999 means every number above the one before it; that row counts
    /// only in the colour mode that asks for it.
    /// </summary>
    public static readonly int[][] name_col_tbl = [[0, 0], [1, 1], [2, 2], [3, 3], [4, 4], [12, 999, 12]];

    /// <summary>[digits]: added to a number and cut off again, it leaves the zeros in front.</summary>
    public static readonly int[] num_keta_tbl = [0, 10, 100, 1000, 10000, 100000, 1000000, 10000000];

    public static readonly int[] layer_chk_idx = [1, 2, 4, 8, 16, 32, 64, 128, 256, 512, 1024, 2048];

    /// <summary>[kind of tactics]: its behaviour values.</summary>
    public static readonly int[][] sakusen_type_tbl = [[1, 1, 1, 1, 1, 3], [1, 0, 3, 0, 3, 3], [3, 3, 0, 3, 0, 0], [0, 2, 3, 2, 3, 3]];

    /// <summary>[height]: colour of the small map, 0xAARRGGBB.</summary>
    public static readonly int[] sml_map_height_col = Array.ConvertAll<uint, int>(
    [
        0xFF000000, 0xFFFFDE00, 0xFF00C0FF, 0xFFFF7E00, 0xFF0072FF, 0xFFD74CFF, 0xFFFF9AD5,
        0xFF0A0A0A, 0xFF0A0A0A, 0xFF0A0A0A, 0xFF0A0A0A, 0xFF0A0A0A, 0xFF0A0A0A, 0xFF0A0A0A, 0xFF0A0A0A,
        0xFF020202, 0xFF020202,
    ], static color => (int)color);

    static long[] Bits(int first, int count)
    {
        var bits = new long[count];
        for (var i = 0; i < count; i++)
            bits[i] = 1L << (first + i);
        return bits;
    }
}
