/// <summary>Names of items and places, and numbers as texts.</summary>
public partial class gameSystem
{
    public string GetItemName(GameLib app, int itemID) => ""; // later: the name, with those of the party put in
    public int get_item_icon(GameLib app, int item_no) => 0; // later: an item's pattern
    public int item_icon_ptn_get(GameLib app, int item_no) => get_item_icon(app, item_no);
    public int getItemIconSize() => 30;
    public string GetPlaceName(GameLib app, int mapID, int mapIdx2) => ""; // later: a place's name

    /// <summary>A text with names for "%P" and a digit.</summary>
    public string get_pname_chg(GameLib app, string name) => name; // later: puts them in

    /// <summary>A number in wide digits, with zeros up to a length.</summary>
    public string get_str_large_num(GameLib app, long data, int zketa = 1) => ""; // later: writes it
    public string NumKeta(long num, int keta) => $"{num}"; // later: with blanks up to a length
}
