using GDATA;
using MENUSTR;
using Valtena.Engine;

/// <summary>Codes at the start of a help line, in this order.</summary>
file static class HelpCode
{
    public const char Picture = '#', Place = '$', Colour = '@', Centred = '*';
    public const int Digits = 3, PicturesOfPage = 100, FirstPlace = 551;
}

/// <summary>How a record of the party lies in the variables (jyouhouHensuuTbl).</summary>
file static class RecordKind
{
    public const int Short = 0, Long = 1, ShortAndOne = 2;
}

/// <summary>Pages of help, and texts about the game.</summary>
public partial class gameSystem
{
    /// <summary>Another thread reads the picture of a page that may be opened next: that takes longer than a frame.</summary>
    public static void HelpImagePrepare(int idx)
        => Runtime.Current.Resources.LoadTexture(PictureName("set", ImageSlot.Help + idx))?.Prepare(stays: false);

    /// <summary>Loads the picture of a page, and lets it go.</summary>
    public void HelpImageSet(GameLib app, int idx)
    {
        image_ptn_set_name_png(app, "set", ImageSlot.Help, help_ptn, SheetStart.Help, ImageSlot.Help + idx, 0, 0);
        if (shared_data.all_img[ImageSlot.Help] is >= 0 and var picture)
            tex_tbl[picture]?.NeedAtOnce(); // half of the page was empty meanwhile
    }

    public void HelpImageRelease(GameLib app) => image_delete(app, ImageSlot.Help);

    /// <summary>A line without the codes at its start, which answer its picture, colour, place and alignment (1: centred).</summary>
    public string GetHelpTextData(GameLib app, string str, out Sprite? sprite, ref Color color, out int ofx, out int alignment)
    {
        (sprite, ofx, alignment) = (null, 0, 0);
        var rest = str.AsSpan();
        while (rest is [HelpCode.Picture, ..])
        {
            sprite = HelpSprite(app, NumberOf(rest[1..(HelpCode.Digits + 1)]));
            rest = rest[(HelpCode.Digits + 1)..];
        }
        if (rest is [HelpCode.Place, ..] && rest[1..].IndexOf(HelpCode.Place) is >= 0 and var length)
        {
            ofx = NumberOf(rest[1..(length + 1)]) + HelpCode.FirstPlace;
            rest = rest[(length + 2)..];
        }
        if (rest is [HelpCode.Colour, >= '0' and <= '9' and var colour, ..])
        {
            color = Color.FromRgb(GDAT.tut_col_tbl[Math.Min(colour - '0', GDAT.tut_col_tbl.Length - 1)]);
            rest = rest[2..];
        }
        if (rest is [HelpCode.Centred, ..])
        {
            alignment = 1;
            rest = rest[1..];
        }
        return get_pname_chg(app, rest.Length == str.Length ? str : rest.ToString());
    }

    static int NumberOf(ReadOnlySpan<char> digits) => int.Parse(digits, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>A strip of the page's picture; none while the picture is not loaded.</summary>
    Sprite? HelpSprite(GameLib app, int code)
    {
        const int ValuesOfPattern = 4;
        var (picture, page) = (code % HelpCode.PicturesOfPage, code / HelpCode.PicturesOfPage);
        if (RowOf(GDAT.help_ptn_tbl, picture) is not [>= 0 and var first, ..])
            return null;
        var cut = FindPattern(app, first + page * help_ptn.Length / ValuesOfPattern);
        return cut.Texture < 0 || tex_tbl[cut.Texture] is not { } texture
            ? null
            : new Sprite(texture, new Rect(cut.U, cut.V, cut.W, cut.H), default) { Name = $"CreateHelpSprite_{picture}" };
    }

    /// <summary>The licence of the game's letters.</summary>
    public List<string> KenriText(GameLib app) => [.. japan ? GDAT.NasuFontLicensesStr : GDAT.eNasuFontLicensesStr];

    /// <summary>The version for the player (0), or with the times of the build.</summary>
    public string GetVerData(int mode) => mode == 0 ? ver_str : "[Build]\n" + "2026/07/17 18:57" + "\n[Res]\n" + ver_str_res;

    // What the party has done

    public int GetJouhouMax(GameLib app) => MSTR.jyouhouStrTbl.Length;

    public List<string> GetJyouhouName(GameLib app) => [.. MSTR.jyouhouStrTbl];

    public List<string> GetJyouhouNum(GameLib app) => [.. Enumerable.Range(0, GetJouhouMax(app)).Select(record => $"{JouhouDataGet(app, record)}")];

    long JouhouDataGet(GameLib app, int listIdx)
    {
        var (place, variables) = (GDAT.jyouhouHensuuTbl[listIdx][0], app.scr_hensu);
        return GDAT.jyouhouHensuuTbl[listIdx][1] switch
        {
            RecordKind.Short => variables[place],
            RecordKind.Long => sint_get(app, variables, place),
            RecordKind.ShortAndOne => variables[place] + 1,
            _ => sint_get2(app, variables, place, place + 1, place + 2),
        };
    }
}
