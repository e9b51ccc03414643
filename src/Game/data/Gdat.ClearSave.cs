using Valtena.Game.Data;

namespace GDATA;

/// <summary>What the player reads before a finished game is saved.</summary>
public static partial class GDAT
{
    /// <summary>[page]: its lines.</summary>
    public static readonly string[][] clear_save_info_text_tbl = Table.Rows<string>(.., 11);
}
