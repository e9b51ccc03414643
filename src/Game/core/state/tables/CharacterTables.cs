/// <summary>Characters of the maps: their pictures, jumps and lights; the colours of texts; tables of the event script.</summary>
public partial class gameSystem
{
    /// <summary>Patterns of the sheets of people; those of the objects' sheet follow.</summary>
    internal const int PeoplePatterns = 192, ObjectPatterns = 149;

    /// <summary>
    /// Six values a pattern: its cut of a sheet, and the point of it that lies on the corner of the character's cell. All
    /// sheets of people have the same patterns.
    /// </summary>
    public short[] chr_ptn => field ??= CharacterPatterns();

    public short[][] chr_ptn_tbl => GDATA.GDAT.chr_ptn_tbl;

    public ChrPtnData[] chr_ptn_idx_tbl => GDATA.GDAT.chr_ptn_idx_tbl;

    /// <summary>Characters beside the people that move while they stand.</summary>
    public readonly int[] dmapIdlingChk = [76];

    /// <summary>[kind of jump]: speed at its start and what is taken off it in a step; 65536 is one unit.</summary>
    public readonly int[][] pyon_spd_tbl =
        [[16384, 4096], [32768, 8192], [51200, 14336], [67584, 18432], [116736, 28672], [49152, 16384]];

    // Colours, 0xRRGGBB

    /// <summary>[colour of a speaker]; 12 is for those without one.</summary>
    public readonly int[] chr_name_col =
    [
        0x00FFEA, 0xFF49CE, 0xFF2F2F, 0xFFAE00, 0x10E200, 0xBA4EFF, 0xFFFFFF,
        0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF,
    ];

    /// <summary>[colour code in a text].</summary>
    public readonly int[] col_tbl =
    [
        0xFFFFFF, 0xFFFFFF, 0xFF0808, 0x00CCFF, 0xFFFFFF, 0x8454FF, 0xFFC22F, 0xFF92D5,
        0xFF67EF, 0x00FF22, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF,
    ];

    /// <summary>[kind of notice at the top of the picture].</summary>
    public readonly int[] top_msg_col_tbl = [0xFFFFFF, 0xFFFF00, 0xFFB400, 0x00FF72, 0x00FFD2, 0xFF0000];

    // The event script

    /// <summary>Variables that belong together: the one that tells which character is meant, and three that go with it.</summary>
    public readonly int[][] HenChrIdxChgTbl =
    [
        [5828, 5836, 5844, 5852], [5829, 5837, 5845, 5853], [5830, 5838, 5846, 5854], [5831, 5839, 5847, 5855],
        [5832, 5840, 5848, 5856], [5833, 5841, 5849, 5857], [5834, 5842, 5850, 5858], [5835, 5843, 5851, 5859],
        [5865, 5866, 5867, 5868],
    ];

    /// <summary>[kind of action]: how the script tests it.</summary>
    public readonly byte[] tbl_make_base = [20, 2, 4], tbl_make_makFlg = [1, 2, 0];

    /// <summary>Orders for the entries of a mixed choice. The last entry stays the last.</summary>
    public readonly byte[][] rnd_sel_tbl =
        [[0, 1, 2, 3], [1, 0, 2, 3], [0, 2, 1, 3], [1, 2, 0, 3], [2, 0, 1, 3], [2, 1, 0, 3], [1, 2, 0, 3], [2, 0, 1, 3]];

    /// <summary>Events that do not stay done; -1 ends the list.</summary>
    public readonly short[] flg_eve_sys_set_cancel_tbl =
        [13, 130, 131, 132, 133, 134, 135, 136, 137, 138, 139, 140, 141, 142, 143, 144, 145, 146, -1];

    /// <summary>[kind]: the sound that screens ask for.</summary>
    public readonly int[] SoundConvertTable = [27, 27, 26, 35, 15];

    /// <summary>Variables with bounds, and flags that the script must not set: there are none.</summary>
    public readonly int[] hensu_min_max_chk_tbl = [], scr_flg_exception_range_tbl = [];

    // Lights and entrances of maps

    /// <summary>[kind - 1]: the lights that a map can place. The last one belongs to the lamps where one rests.</summary>
    public readonly MapLightData[] MapLightDataTbl =
    [
        new(0xD88351, 20, 70, 0, 0), new(0x51D8C3, 30, 50, 0, 0), new(0xFFB87E, 35, 80, 0, 0),
        new(0x51D8C3, 50, 100, 0, 0), new(0xE75B08, 50, 80, 0, 0),
        new(0xFF5C9A, 45, 125, 0, -30),
    ];

    /// <summary>Characters that carry a light; picture -1 ends the list.</summary>
    public readonly MapLightChar[] MapLightCharTbl = [new(-1, 0, 0, 1, 0, 0)];

    /// <summary>Maps whose entrance is staged; -1 is no map.</summary>
    public readonly CMapInEveTyp[] MapInEveTypTbl = [new(-1, EMapInEveTyp.Null)];

    static short[] CharacterPatterns()
    {
        const int Columns = 16, Width = 60, Height = 78, Gap = 2;
        const int CellWidth = 60, Foot = 50; // from the cell's upper left corner to where pictures end

        var patterns = new short[(PeoplePatterns + ObjectPatterns) * 6];
        for (var i = 0; i < PeoplePatterns; i++)
            Put(i, 1 + i % Columns * (Width + Gap), 1 + i / Columns * (Height + Gap), Width, Height);
        var objects = SheetPatterns("set1_020", ObjectPatterns);
        for (var i = 0; i < ObjectPatterns; i++)
            Put(PeoplePatterns + i, objects[i * 4], objects[i * 4 + 1], objects[i * 4 + 2], objects[i * 4 + 3]);
        return patterns;

        void Put(int pattern, int x, int y, int width, int height)
        {
            ReadOnlySpan<short> values = [(short)x, (short)y, (short)width, (short)height, (short)((width - CellWidth) / 2), (short)(height - Foot)];
            values.CopyTo(patterns.AsSpan(pattern * 6));
        }
    }
}
