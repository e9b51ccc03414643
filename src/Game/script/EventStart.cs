/// <summary>The tables of a map's script, and how its events begin.</summary>
public partial class gameSystem
{
    // Tables

    /// <summary>The first record that fits; -1 for none. Those of kind 1 (makFlg) fill lists in its place.</summary>
    public int scr_action_chk(GameLib app, int start_idx, int base_size, int makFlg)
        => scr_action_chk_sub(app, start_idx, base_size, makFlg, 0);

    /// <summary>The same; with chk_mode it only looks and begins nothing.</summary>
    public int scr_action_chk_sub(GameLib app, int start_idx, int base_size, int makFlg, int chk_mode) => -1; // later: reads the table
    public void make_eve_field_map_tbl(GameLib app, int idx) { } // later: events that begin by themselves on this map

    // Events of the map

    /// <summary>The first event that is due; 9999 for none.</summary>
    public int chk_event(GameLib app, int place, int chk_num) => 9999; // later: asks the conditions
    public bool eve_msg_go_chk(GameLib app) => false; // later: whether one with a message is due, and begins it
    public bool eve_msg_go_chk_sub(GameLib app, int ev_num) => false; // later: whether an event has a message, and begins it
    public int map_eve_msg_key_get(GameLib app, int ev_num) => ev_num + 10000;
    public void SetDisableAutoEveFadeOutStart(GameLib app) { } // later: the picture may return
    public void clearMapInEveTyp(GameLib app) { } // later: the arrival on the map is over

    // Events of people

    /// <summary>A character has an event; in mode 0 it begins.</summary>
    public bool Scr_event_go_chk_sub(GameLib app, int ev_num, int mode) => false; // later: asks the tables

    /// <summary>Whom a character can talk to from a place; -1 for nobody.</summary>
    public int talk_chk(GameLib app, int num, int x, int y, int vec, int mode) => -1; // later: looks at the map
}
