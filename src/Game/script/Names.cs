using System.Globalization;
using System.Text;
using GDATA;
using ITEMSTR;

/// <summary>Names of items and places, and numbers as texts.</summary>
public partial class gameSystem
{
    public string GetItemName(GameLib app, int itemID) => (uint)itemID < (uint)ISTR.item_nam_tbl.Length ? get_pname_chg(app, ISTR.item_nam_tbl[itemID]) : "";

    public int item_icon_ptn_get(GameLib app, int item_no) => get_item_icon(app, item_no);

    public int getItemIconSize() => 30;

    public string GetPlaceName(GameLib app, int mapID, int mapIdx2) => get_pname_chg(app, NameOfArea(mapID, mapIdx2));

    /// <summary>Some parts of a map have a name of their own. The last names are no map's.</summary>
    static string NameOfArea(int map, int area)
        => (uint)map >= (uint)GDAT.map_str.Length ? ""
            : area >= 1 && map < GDAT.map_str_sub.Length && area < GDAT.map_str_sub[map].Length ? GDAT.map_str_sub[map][area] : GDAT.map_str[map];

    /// <summary>A text with names for "%P" and a digit.</summary>
    public string get_pname_chg(GameLib app, string name)
    {
        if (!name.Contains("%P", StringComparison.Ordinal))
            return name;
        var text = new StringBuilder(name);
        for (var member = 0; member < app.ply_name_tbl.Length; member++)
            text.Replace($"%P{member}", app.ply_name_tbl[member] ?? "");
        return text.ToString();
    }

    /// <summary>A number in wide digits, with zeros up to a length.</summary>
    public string get_str_large_num(GameLib app, long data, int zketa = 1)
        => string.Concat((data < 0 ? "－" : "") + string.Concat(
            Math.Abs(data).ToString(CultureInfo.InvariantCulture).PadLeft(zketa, '0').Select(static digit => (char)(digit - '0' + '０'))));

    public string get_str_large_numL(GameLib app, long data, int zketa = 1) => get_str_large_num(app, data, zketa);

    /// <summary>How many digits a number has, 6 at most.</summary>
    public int get_num_keta(GameLib app, int data) => Math.Min($"{data}".Length, 6);

    /// <summary>A number with zeros up to a length, or from 10 on with that many blanks less 9 in front.</summary>
    public string NumKeta(long num, int keta)
    {
        const int Blanks = 9;
        var sign = num < 0 ? "-" : "";
        var digits = Math.Abs(num).ToString(CultureInfo.InvariantCulture);
        return keta <= Blanks ? sign + digits.PadLeft(Math.Max(keta - sign.Length, 0), '0') : new string(' ', Math.Max(keta - Blanks - sign.Length, 0)) + sign + digits;
    }
}
