using Valtena.Game.Data;

namespace MENUSTR;

/// <summary>Words of the options and of the graphics quality.</summary>
public static partial class MSTR
{
    /// <summary>[option]: its name.</summary>
    public static readonly string[] opt_idx_str = Table.List<string>(Each.Option);

    /// <summary>[option][stored value]: the choice. A gauge has one empty entry.</summary>
    public static readonly string[][] opt_dat_str = Table.Rows<string>(Each.Option, 1, 10);

    /// <summary>[3 × option + line]: what the option does.</summary>
    public static readonly string[] opt_setumei_tbl = Table.List<string>(3 * Each.Option);

    /// <summary>[group]: its heading in the list of options.</summary>
    public static readonly string[] opt_group_str = Table.List<string>(..);

    /// <summary>[quality item - 1]: its name.</summary>
    public static readonly string[] opt_quality_text_tbl = Table.List<string>(7);

    /// <summary>[quality item][stored value]: the choice. Item 0 is the preset.</summary>
    public static readonly string[][] quality_dat_str = Table.Rows<string>(Each.QualityItem, 2, 4);

    /// <summary>[preset][quality item - 1]: what the preset chooses.</summary>
    public static readonly string[][] quality_str = Table.Rows<string>(3, 7);

    /// <summary>[3 × quality item + line]: what the item does.</summary>
    public static readonly string[] quality_setumei_tbl = Table.List<string>(3 * Each.QualityItem);

    /// <summary>[row of the page on which buttons are assigned]: its name, what the button does. The last row undoes all.</summary>
    public static readonly string[][] pad_button_str = Table.Rows<string>(8, 2);
}
