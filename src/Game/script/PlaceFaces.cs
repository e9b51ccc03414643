/// <summary>
/// Faces of people whom only some places know. A script names their drawings, and the workshop gives each a number that holds in this
/// place alone, from PortraitNumbers.FirstTownsperson on.
/// </summary>
public static class PlaceFaces
{
    /// <summary>Where the names stand in the script, each with a 0 behind it.</summary>
    public const int Label = 105;

    /// <summary>Commands write a portrait in two digits.</summary>
    public const int Most = 100 - PortraitNumbers.FirstTownsperson;

    /// <summary>All have face and mouth in the same place on the body.</summary>
    public const int FaceX = 168, FaceY = 156, MouthX = 204, MouthY = 244;

    /// <summary>The resource with the pictures of a face.</summary>
    public static string Sheet(string name) => "face_" + name;
}

public partial class gameSystem
{
    string[] placeFaces = [];
    readonly Dictionary<string, short[]> placeFacePatterns = [];

    public void SetPlaceFaces(string[] names) => placeFaces = names;

    /// <summary>The sheet of a portrait that belongs to this place; null for all others, and for a number that the place does not know.</summary>
    string? PlaceFaceSheet(int portrait)
        => (uint)(portrait - PortraitNumbers.FirstTownsperson) < (uint)placeFaces.Length ? PlaceFaces.Sheet(placeFaces[portrait - PortraitNumbers.FirstTownsperson]) : null;

    short[]? PlaceFacePatterns(int portrait)
    {
        if (PlaceFaceSheet(portrait) is not { } sheet)
            return null;
        if (!placeFacePatterns.TryGetValue(sheet, out var patterns))
            placeFacePatterns[sheet] = patterns = SheetPatterns(sheet, 58);
        return patterns;
    }

    /// <summary>Loads the picture of a portrait.</summary>
    /// <param name="picture">As LoadPortrait counts them: the portrait's number less 1, or the picture of a whole one.</param>
    void LoadPortraitPicture(GameLib app, int slot, short[]? patterns, int first, int picture)
    {
        const int Coloured = 120;
        if (picture + 1 < PortraitNumbers.FirstTownsperson)
            LoadSheet(app, "set1", slot, patterns, first, picture);
        else if (PlaceFaceSheet(picture + 1) is { } sheet)
        {
            java_image_ptn_set_file_png(app, sheet, slot, patterns, first, Coloured, 0, 0);
            app.img_type_tbl[slot] = 1;
        }
    }
}
