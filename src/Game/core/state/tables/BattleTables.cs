/// <summary>Effects of dropped items, places to tap and a few lists of the battle.</summary>
public partial class gameSystem
{
    // Effects of dropped items, by rarity 0 to 3

    /// <summary>[kind of weapon + 6 × rarity].</summary>
    public readonly short[] wepEfeNoTbl =
    [
        400, 451, 454, 457, 466, 488, 401, 452, 455, 458, 467, 489,
        402, 453, 456, 459, 468, 490, 914, 915, 916, 917, 918, 919,
    ];

    /// <summary>[prism + 4 × rarity].</summary>
    public readonly short[] prismEfeNoTbl = [900, 903, 906, 909, 901, 904, 907, 910, 902, 905, 908, 911];

    public readonly short[]
        itemEfeNoTbl = [18, 19, 20, 912], amrEfeNoTbl = [460, 461, 462, 920], aceEfeNoTbl = [403, 404, 405, 913],
        sozaiEfeNoTbl = [491, 492, 493, 922], chipEfeNoTbl = [463, 464, 465, 921], eveEfeNoTbl = [480, 481, 482, 923];

    /// <summary>Places of items that drop together, counted from the first.</summary>
    public readonly float[] dropPosOfs = [0, 0, -0.38f, 0.5f, 0.38f, 0.5f];

    /// <summary>Effects that are gone before the next battle, and effects that are never mirrored.</summary>
    public readonly int[]
        efe_use_tbl = [18, 403, 19, 404, 20, 405, 400, 451, 454, 401, 452, 455, 480, 481, 482, 402, 453, 456, 6, 990, 991],
        efe_non_hanten_tbl = [700, 701, 702, 703, 17];

    // Fighters on the screen

    /// <summary>[enemy]: the area that shows its state.</summary>
    public readonly int[] btlEmyStatusDrawAreaOrder = [9, 10, 11, 12, 13, 14, 15, 16, 17];

    // What fighters bring along

    /// <summary>Equipment slots with effects in battle.</summary>
    public readonly byte[] chkSoubiTypeList = [0, 1, 2, 3];

    /// <summary>[member]: its first passive skill.</summary>
    public readonly int[] psklStartTblIdx = Repeated(6, 39);

    /// <summary>Conditions of a raised and of a lowered parameter.</summary>
    public readonly int[] stat_up_list = [0, 1, 2, 3, 4], stat_down_list = [5, 6, 7, 8, 9];
}
