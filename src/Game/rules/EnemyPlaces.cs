/// <summary>Which enemies live where on the map, and how strong they are.</summary>
public partial class gameSystem
{
    public int EmyAreaLvGet(GameLib app, int area) => 0; // later: the level of an area's enemies
    public bool monster_lv_chk(GameLib app, int area) => false; // later: whether they are above the party
    public int monster_lv_chk_sub(GameLib app, int area) => 0; // later: twice the party's lead

    /// <summary>The group that lives on a cell of the enemies' grid; in mode 1 -1 while the leader is outside of it.</summary>
    public int monster_group_get(GameLib app, int emx, int emy, int mode) => -1; // later: reads the map

    /// <summary>Rare enemies on the leader's cell; -1 for none.</summary>
    public int haichi_metal_idx(GameLib app, int nonRandFlg) => -1; // later: looks at the cell
    public int haichi_kibako_idx(GameLib app, int nonRandFlg) => -1;
    public int haichi_iwa_idx(GameLib app, int nonRandFlg) => -1;
    public int sea_monster_group_get(GameLib app, int emx, int emy) => 14;
}
