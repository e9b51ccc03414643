using Valtena.Engine;

/// <summary>
/// People whom only some places know. A script names their drawings, and the workshop puts them on a sheet of the map's own, with looks
/// that hold in this place alone.
/// </summary>
public static class PlacePeople
{
    public const int FirstLook = 30;

    /// <summary>The last of the people whom all towns have, and the last before the things.</summary>
    public const int Robot = 40;

    /// <summary>The looks between belong to things and ships.</summary>
    const int BeforeThings = 10, FirstLookAfterThings = 77;

    /// <summary>The pictures of a place's sheets; a place with few people has only the first.</summary>
    public static readonly IReadOnlyList<int> Slots = [ImageSlot.SinglePeople, ImageSlot.MorePeople, ImageSlot.StillMorePeople];

    /// <summary>So many different ones: all sheets full.</summary>
    public static int Most => Slots.Count * Patterns.Count;

    /// <summary>His twelve patterns begin here, as the tables of looks have them. They are the same on each sheet.</summary>
    public static readonly IReadOnlyList<int> Patterns = [0, 12, 24, 36, 48, 60, 72, 84, 168, 156, 96, 108, 120, 132, 144, 180];

    /// <summary>The look of a place's first, second, … figure.</summary>
    public static int LookOf(int figure) => figure < BeforeThings ? FirstLook + figure : FirstLookAfterThings + figure - BeforeThings;

    /// <summary>Somebody, and no thing or ship.</summary>
    public static bool IsPerson(int look) => look is >= 1 and <= Robot || IsLook(look);

    /// <summary>Whom only this place has.</summary>
    public static bool IsLook(int look) => look is >= FirstLook and < FirstLook + BeforeThings or >= FirstLookAfterThings;

    /// <summary>A resource with people of a map; there is none where everybody is known in all towns.</summary>
    public static string Sheet(int map, int number = 0) => number == 0 ? $"people_{map:00}" : $"people_{map:00}_{number + 1}";
}

public partial class gameSystem
{
    /// <summary>How far below their upper edge the patterns of a place's sheets begin.</summary>
    readonly byte[][] topsOfPlacePeople = [.. PlacePeople.Slots.Select(static _ => Array.Empty<byte>())];

    /// <summary>How high somebody is seen above his feet: what lies on the ground is flat, however large it is drawn.</summary>
    int HeightSeen(GameLib app, int who) => (int)((PictureHeight - FreeAbove(app, who)) * HeightDrawn(app, who));

    const int PictureHeight = 78, AboveHair = 6;

    /// <summary>How far below the upper edge of his picture somebody begins, in whatever step.</summary>
    int FreeAbove(GameLib app, int who)
    {
        const int Steps = 4, CountsOfStep = 10;
        int image = app.gchr_image_num[who], sheet = 0;
        while (sheet < topsOfPlacePeople.Length && PlacePeople.Slots[sheet] != chr_ptn_idx_tbl[image].img)
            sheet++;
        if (!PlacePeople.IsLook(image) || sheet == topsOfPlacePeople.Length)
            return AboveHair;
        var free = byte.MaxValue;
        for (var step = 0; step < Steps; step++)
            if (chr_pat_get(app, image, app.gchr_muki[who], step * CountsOfStep) is var pattern && (uint)pattern < (uint)topsOfPlacePeople[sheet].Length)
                free = Math.Min(free, topsOfPlacePeople[sheet][pattern]);
        return free < byte.MaxValue ? free : AboveHair;
    }

    /// <summary>Loads the people whom only this map has.</summary>
    public void map_chr_img_set(GameLib app, int map_num)
    {
        const int OfPlaces = 1000; // added to the map's number, to remember whose sheet is loaded
        int sheet = map_use_npc_img[Math.Clamp(map_num, 0, map_use_npc_img.Length - 1)];
        if (sheet < 0 && Runtime.Current.Resources.Has(PlacePeople.Sheet(map_num) + "_ptn.bytes"))
            sheet = OfPlaces + map_num;
        if (sheet == app.load_npc_img_no)
            return;
        Array.Fill(topsOfPlacePeople, []);
        if (sheet < OfPlaces)
            LoadSheet(app, "set1", ImageSlot.SinglePeople, null, SheetStart.None, sheet < 0 ? SharedPeople : sheet);
        else
        {
            for (var i = 0; i < PlacePeople.Slots.Count && Runtime.Current.Resources.Has(PlacePeople.Sheet(map_num, i) + "_ptn.bytes"); i++)
            {
                java_image_ptn_set_file_png(app, PlacePeople.Sheet(map_num, i), PlacePeople.Slots[i], null, SheetStart.None, 120, 0, 0);
                app.img_type_tbl[PlacePeople.Slots[i]] = 1;
                topsOfPlacePeople[i] = Runtime.Current.Resources.LoadBytes(PlacePeople.Sheet(map_num, i) + "_tops") ?? [];
            }
        }
        app.load_npc_img_no = sheet;
    }
}
