/// <summary>What a new game begins with.</summary>
public partial class gameSystem
{
    /// <summary>Sets all variables and flags of a new game.</summary>
    public void game_data_init(GameLib app) { } // later: the party, its things and the first map

    /// <summary>Keeps a character's name with the game.</summary>
    public void name_data_set(GameLib app, string name, int chr_no) { } // later: stores it in the flags

    /// <summary>Takes a character's name over from the game into ply_name_tbl.</summary>
    public void name_str_set(GameLib app, int chr_no) { } // later: reads it from the flags

    /// <summary>Makes the list of items that the party has anew.</summary>
    public void have_item_list_init(GameLib app) { } // later: all items and key items that it has

    /// <summary>Marks a place of the world map as visited.</summary>
    public void MapBitSet(GameLib app, int pointID)
        => sint_bit_set(app, app.scr_hensu, Hensu.MapPoints, Hensu.MapPointsLength, pointID + 1, 1);

    public void shop_random_zakka_reset(GameLib app) { } // later: new goods in the general store

    /// <summary>How the arrival on maps is staged the first time.</summary>
    void initScrFlgMapInEveTyp(GameLib app) { } // later: from the maps' table

    /// <summary>Equips an item; 9999 takes off what is worn.</summary>
    /// <param name="mode">The place of the equipment.</param>
    public void item_soubi(GameLib app, int mode, int item_no, int soubi_chr, int ini_soubi, int hp_mode, int styleIdx) { } // later: item_soubi_sub of the rules

    public void effect_work_init(GameLib app) => efe_all_reset(app);

    /// <summary>Enters a monster in the bestiary.</summary>
    public void mon_zukan_set(GameLib app, int mon_num) { } // later: the bestiary
}
