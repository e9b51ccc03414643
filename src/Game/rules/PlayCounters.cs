/// <summary>What the game counts of a player's deeds, and trophies for them.</summary>
public partial class gameSystem
{
    /// <summary>Adds to a counter, or raises it, by its rule; then looks at its trophy.</summary>
    public void Update_Counter(GameLib app, int idx, int data) { } // later: counts

    /// <summary>Finds out the grade of a counter's trophy; -1: of all.</summary>
    public void trophy_data_chk(GameLib app, int idx) { } // later: by the table
    public void tropy_data_analytics_achivement_init() { }
    public void tropy_data_analytics_achivement_req(GameLib app, int hidx, int fidx) { }
    public void tropy_data_analytics_achivement_exec(GameLib app) { }

    /// <summary>Treasure boxes of the whole game, without those that the story has not brought yet; those of a map.</summary>
    public int get_box_data_cnt(GameLib app) => 0; // later: counts them
    public int get_map_item_num(GameLib app, int map, int pla) => map_item_max_tbl[map];

    /// <summary>A text with the names of a saved game put in.</summary>
    public string get_sav_pname_chg(GameLib app, string name, int slot) => name; // later: puts them in
}
