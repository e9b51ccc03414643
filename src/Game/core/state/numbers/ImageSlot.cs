/// <summary>
/// Who keeps pictures in which slot (all_img). Two that take one slot show a wrong picture without an error, so whoever
/// needs a new one takes it from the free ones: 8, 11, 19, 24, 28 to 30, 32, 34, 37, 38, 41 to 43, 56 to 58, 65 to 67.
/// </summary>
public static class ImageSlot
{
    public const int Count = 71;

    // Always there
    public const int Icons = 31; // set_011: icons of items, windows and marks of the whole game
    public const int Words = 61; // set_020: digits, signs and words of the menus
    public const int MenuLeft = 9; // the two halves of the menus' backdrop
    public const int MenuRight = 17;
    public const int Unused33 = 33; // loaded with the menus' sheets, drawn by nobody; so are the next two
    public const int Unused45 = 45;
    public const int Unused63 = 63;

    // The field. Characters name their sheet in chr_ptn_idx_tbl
    public const int Things = 12; // boxes, objects and vehicles
    public const int Party = 1;
    public const int People = 13;
    public const int SinglePeople = 18; // those of single places; some maps bring their own
    public const int MorePeople = 22; // the second sheet of a place that has so many, and the third
    public const int StillMorePeople = 23;
    public const int Robot = 25;
    public const int Map = 50; // the parts that the map's cells are drawn with
    public const int Map2 = 51;
    public const int Map3 = 52; // let go of with the map, filled by nobody; so is MapFine3
    public const int MapFine = 53; // companions of Map and Map2, for the highest picture quality only
    public const int MapFine2 = 54;
    public const int MapFine3 = 55;
    public const int MiniMap = 60;
    public const int Light = 64; // what all lights of the map look like
    public const int FieldMenu = 2;
    public const int FieldMenu2 = 15; // let go of with the first when the map changes, filled by nobody; so are 3 and 4
    public const int FieldMenu3 = 16;
    public const int FieldMenu4 = 27;
    public const int Unused26 = 26; // let go of in a pause, filled by nobody

    // Messages
    public const int Portraits = 5; // + place (0 to 2): whoever speaks; 5 also whole pictures
    public const int Faces = 68; // + place (0 to 2): the portrait with its present expression
    public const int MessagePicture = 4; // let go of with the portraits; the title's while it is open

    // Menus, shops and battles
    public const int MenuFaces = 59; // the party in menus and shops
    public const int PremiumShop = 62;
    public const int Help = 40;
    public const int FarmLeft = 46; // the two halves of the farm's backdrop
    public const int FarmRight = 47;
    public const int Treasures = 48;
    public const int Battle = 44; // set_006: signs of battles

    // The title
    public const int Title = 3;
    public const int TitlePrompt = 14;
    public const int Title2 = 10; // these five are loaded with it, drawn by nobody
    public const int Title3 = 20;
    public const int Title4 = 21;
    public const int Title5 = 35;
    public const int Title6 = 36;
}

/// <summary>Groups of picture sheets that are loaded together, as bits (char_font_set).</summary>
public static class Sheets
{
    public const int Windows = 0x1;
    public const int CharacterPatterns = 0x2;
    public const int PartyModel = 0x10;
    public const int Things = 0x40;
    public const int Map = 0x80;
    public const int Buttons = 0x100;
}

/// <summary>First pattern of each picture sheet among all patterns (all_ptn), where drawing code finds them by number.</summary>
public static class SheetStart
{
    public const int None = -1; // the picture has no patterns
    public const int Icons = 0;
    public const int Battle = 280;
    public const int Unused45 = 618;
    public const int Words = 673;
    public const int PremiumShop = 999;
    public const int Unused63 = 1033;
    public const int TitlePrompt = 1084;
    public const int MenuFaces = 1105;
    public const int Portraits = 1174; // + 54 × portrait
    public const int Help = 1769;
    public const int Faces = 1902; // + place (0 to 2)
}
