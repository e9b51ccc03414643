/// <summary>Names, music and save places of maps.</summary>
public partial class gameSystem
{
    public int GetMapStopAreaView(GameLib app, int ret, int mode = 0) => -1; // later: the area that holds whom the view follows; -1 for none, -2 for nobody
    public void map_savplace2_chk(GameLib app) { } // later: the place within the map
    public void map_name_chk(GameLib app, int idx, int idx2) { } // later: shows a place's name when it is a new one
    public void map_name_idx2_reset(GameLib app) { } // later: the name counts as shown
    public int GetMapNameFrameID(GameLib app, int mapID, int idx2) => -1; // later: the effect around a name
    public int GetMapNameEffectID(GameLib app, int mapID, int idx2) => -1; // later: the effect of the first time
    public int GetMapNameIdx2(GameLib app, int mapID) => 0; // later: unused
    public int map_bgm_no_get(GameLib app, int idx) => 0; // later: the music of a map
    public bool map_bgm_area_req_chk(GameLib app) => false; // later: whether the music changes with the area
    public void vib_set(GameLib app) { } // later: shakes a pad
    public int warp_use_chk(GameLib app, int chr) => 0; // later: whether somebody can travel
}
