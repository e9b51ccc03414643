using Valtena.Game.Data;

namespace MENUSTR;

/// <summary>Questions of the menus and their answers.</summary>
public static partial class MSTR
{
    /// <summary>The question whether to return to the title.</summary>
    public const int LeaveQuestion = 4;

    /// <summary>[question][line]; two questions have answers only.</summary>
    public static readonly string[]?[] menu_sel_str_tbl = Table.RowsOrNone<string>((LeaveQuestion + 1).., 1, 3);

    /// <summary>[question][answer].</summary>
    public static readonly string[][] menu_sel_ans_str_tbl = Table.Rows<string>((LeaveQuestion + 1).., 1, 3);
}
