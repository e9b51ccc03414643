using Valtena.Game.Data;

namespace MENUSTR;

/// <summary>The help pages.</summary>
public static partial class MSTR
{
    /// <summary>[page]: its heading.</summary>
    public static readonly string[] help_head = Table.List<string>(Each.HelpPage);

    /// <summary>A remark below the headings: empty.</summary>
    public static readonly string[] help_head_setumei = Table.List<string>(1);

    /// <summary>[page][line]: text behind its layout codes; help.tsv tells them.</summary>
    public static readonly string[][] help = Table.Rows<string>(Each.HelpPage, 1..);
}
