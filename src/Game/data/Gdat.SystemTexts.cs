using Valtena.Game.Data;

namespace GDATA;

/// <summary>Words of the system: keys, questions, errors, notices.</summary>
public static partial class GDAT
{
    /// <summary>[label]: words on the soft keys.</summary>
    public static readonly string[] sftKeyTbl = Table.List<string>(14);

    /// <summary>Answers to the question whether to quit.</summary>
    public static readonly string[] ask_str2 = Table.List<string>(2);

    /// <summary>Answers to the request for a review.</summary>
    public static readonly string[] review_str = Table.List<string>(2);

    /// <summary>Lines of the consent screen; the first 13 are shown.</summary>
    public static readonly string[] eula_qes_msg_str = Table.List<string>(..);

    /// <summary>Buttons of the consent screen.</summary>
    public static readonly string[] eula_qes_str = Table.List<string>(2);

    /// <summary>Button of the terms, and their version.</summary>
    public static readonly string[] eula_pp_str = Table.List<string>(2);

    /// <summary>Button of the rights notice.</summary>
    public static readonly string[] NasuFontButtonStr = Table.List<string>(1);

    /// <summary>The same in English.</summary>
    public static readonly string[] eNasuFontButtonStr = Table.List<string>(1);

    /// <summary>Rights notice of the fonts.</summary>
    public static readonly string[] NasuFontLicensesStr = Table.List<string>(..);

    /// <summary>The same in English.</summary>
    public static readonly string[] eNasuFontLicensesStr = Table.List<string>(..);

    /// <summary>What the game does with the player's data.</summary>
    public static readonly string[] privacy_str = Table.List<string>(..);

    /// <summary>Rows of the arcade stick's settings.</summary>
    public static readonly string[] icade_opt_str = Table.List<string>(3);

    /// <summary>[button of the arcade stick]: its name.</summary>
    public static readonly string[] icade_opt_btn_str = Table.List<string>(8);

    /// <summary>Choices after a lost fight.</summary>
    public static readonly string[] retry_str = Table.List<string>(4);

    /// <summary>Choices after a lost fight that the story goes on from.</summary>
    public static readonly string[] retry_str2 = Table.List<string>(4);

    /// <summary>[error of an item or skill]: what the player is told.</summary>
    public static readonly string[] skl_err_str = Table.List<string>(19);

    /// <summary>Dialog before the first visit to the shop.</summary>
    public static readonly string[] FirstUnlockMessageTable = Table.List<string>(3);

    /// <summary>Speech bubble of the shop's save screen.</summary>
    public static readonly string[] fukidasiShopMessageTable = Table.List<string>(3);

    /// <summary>Rows of the prologue: colour, line.</summary>
    public static readonly string[][] prologue2_str = Table.Rows<string>(.., 2);

    /// <summary>What rolls up below it: who came to breakfast, and what was on each plate.</summary>
    public static readonly string[][] last_lines_str = Table.Rows<string>(.., 2);

    /// <summary>[digit]: large.</summary>
    public static readonly string[] num_str_large = Table.List<string>(10);

    /// <summary>[digit]: small.</summary>
    public static readonly string[] num_str_small = Table.List<string>(10);

    /// <summary>[0 small, 1 large]: sign of a negative number.</summary>
    public static readonly string[] minus_str = Table.List<string>(2);

    /// <summary>[0 small, 1 large]: sign of a positive number.</summary>
    public static readonly string[] plus_str = Table.List<string>(2);
}
