/// <summary>Portraits 1 to 15 have a sheet with faces, those from 16 on are whole pictures, and from 51 on each place has its own (PlaceFaces).</summary>
public static class PortraitNumbers
{
    public const int FirstPicture = 16, FirstTownsperson = 51;

    public static bool IsPicture(int portrait) => portrait is >= FirstPicture and < FirstTownsperson;
}

/// <summary>Portraits beside messages and the balloons over characters.</summary>
public partial class gameSystem
{
    /// <summary>All townspeople have their faces in the same place: a row as in bup_num_tbl, and one as in face_pos_tbl.</summary>
    static readonly short[] townsperson = [1724, 0, 15, 0, 0], faceOfTownsperson = [PlaceFaces.FaceX, PlaceFaces.FaceY, PlaceFaces.MouthX, PlaceFaces.MouthY];

    /// <summary>[portrait - 1]: first pattern of its sheet, 0, kept value, shift to the right and down. The last row is for all without a sheet.</summary>
    public readonly short[][] bup_num_tbl =
    [
        [1174, 0, 0, 40, 0], [1228, 0, 1, 40, 0], [1282, 0, 2, 70, 0], [1336, 0, 3, 30, 0], [1390, 0, 4, 10, 0], [1444, 0, 5, 40, 0],
        [1498, 0, 6, 0, 0], [1552, 0, 7, -40, 0], [1606, 0, 8, 50, 0], [1660, 0, 9, 70, 0], [1714, 0, 10, 10, 0], [1716, 0, 11, 0, 0],
        [1718, 0, 12, 0, 0], [1720, 0, 13, 0, 0], [1722, 0, 14, 0, 0], [1724, 0, 15, 0, 0],
    ];

    /// <summary>Middle of the three places for portraits: centre, left, right.</summary>
    public readonly short[] bup_pos_tbl = [480, 176, 911];

    /// <summary>[portrait - 1]: x and y of the face and of the mouth on the body.</summary>
    public readonly short[][] face_pos_tbl = FacePlaces();

    short[] PortraitRow(int portrait)
        => portrait >= PortraitNumbers.FirstTownsperson ? townsperson : bup_num_tbl[Math.Min(portrait, PortraitNumbers.FirstPicture) - 1];

    short[] FacePlace(int portrait)
        => portrait >= PortraitNumbers.FirstTownsperson ? faceOfTownsperson : BustupBase_face_pos_tbl[portrait - 1];

    /// <summary>The same for faces that are copied into the body's picture.</summary>
    public readonly short[][] BustupBase_face_pos_tbl = FacePlaces();

    /// <summary>Patterns counted from the body: 18 faces, 18 mouths, then the blushing faces, which are fewer.</summary>
    public readonly short[] face_ptn_ofs_tbl =
    [
        2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19,
        23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 35, 36, 37, 38, 39, 40,
        20, 21, 22, 41, 42, 43, 44, 45, 46, 47, 48, 49, 50, 51, 52, 53,
    ];

    /// <summary>[portrait - 16]: file of its picture.</summary>
    public readonly short[] tbg_img_tbl = [28, 29, 30, 31, 32, 33, 34, 35, 36, 37, 38, 39, 40, 41, 42, 43, 44, 45, 46, 47, 48];

    /// <summary>[place]: cut of the body with the face in it.</summary>
    public readonly short[][] bup_base_ptn = Rows<short>(3, 4);

    /// <summary>[balloon]: its pattern and one that it changes with, -1 for none.</summary>
    public readonly short[][] hukidasi_ptn_tbl =
    [
        [116, -1], [-1, -1], [113, 114], [116, -1], [117, -1], [109, -1], [110, -1],
        .. Repeated<short[]>(12, [115, -1]),
    ];

    /// <summary>[frame]: shift of the balloon over someone who can be talked to.</summary>
    public readonly int[][] fuki_ptn_ofs_tbl = [[0, 0], [0, 0], [0, 4], [0, 0], [0, 0]];

    /// <summary>
    /// The pattern of a face (1 to 18), counted from the body; -1 when none is to be drawn. A blushing portrait has a face in
    /// any case; where a face has no blushing one, it stays as it is.
    /// </summary>
    public int FaceOffset(int face, bool blushes)
    {
        const int Faces = 18, FirstBlushing = 36;
        if (blushes && face >= 0 && FirstBlushing + face < face_ptn_ofs_tbl.Length)
            return face_ptn_ofs_tbl[FirstBlushing + face];
        return face is >= 1 and <= Faces ? face_ptn_ofs_tbl[face - 1] : -1;
    }

    static short[][] FacePlaces() =>
    [
        [235, 97, 271, 187], [233, 137, 267, 227], [196, 125, 201, 243], [246, 156, 280, 246], [266, 46, 270, 141],
        [240, 117, 274, 207], [280, 107, 314, 197], [326, 94, 360, 184], [223, 89, 257, 179], [196, 125, 201, 243],
        [266, 46, 270, 141], [0, 0, 0, 0], [0, 0, 0, 0], [0, 0, 0, 0], [0, 0, 0, 0],
    ];
}
