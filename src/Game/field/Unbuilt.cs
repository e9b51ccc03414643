using Pnt;
using Valtena.Engine;

// What others need of the field. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>What a character meets on a map cell; below atrWlk[1] it can stand there.</summary>
    int map_hit_get(GameLib app, int num, int mx, int my, int mode, int height) => 0; // later: reads the map

    /// <summary>Whether a point of the map is free ground.</summary>
    bool land_hit_chk4_sub(GameLib app, int idx, int x, int y, int mode) => true; // later: reads the map

    /// <summary>The character that another one would meet at a place; -1 for none.</summary>
    int chr_hit_chk_sub(GameLib app, int num, int x, int y, int mod, int chk_mode, int not_chk, bool isCheckHeight) => -1; // later: looks at all characters

    /// <summary>Whether a character is on the map and can be seen.</summary>
    bool gchr_chk_life(GameLib app, int num) => false; // later: reads its state

    /// <summary>Size of a route cell in pixels.</summary>
    int get_ROUTE_CEL_SIZE(GameLib app) => 30; // later: wider on sloping floors

    /// <summary>Loads a map, a part in each frame; load_pha is 0 at its end.</summary>
    public IEnumerator<Wait> map_res_read() // later: reads map, pictures and events
    {
        load_pha = 0;
        yield break;
    }

    /// <summary>Lets go of the map's pictures during a pause.</summary>
    public void map_img_free(GameLib app) { } // later: frees them

    /// <summary>Loads the part number map_img_set_cnt of them again. True when it is there.</summary>
    public bool map_img_set(GameLib app) => true; // later: loads it

    /// <summary>Puts the leader on a map cell.</summary>
    void chara_worp(GameLib app, int x, int y, int muki) { } // later: moves the leader

    /// <summary>A box of black that closes around the leader (1, 4) or opens (3).</summary>
    void efe_wait_set(GameLib app, int pha) { } // later: begins it

    /// <summary>The area of the map that holds the character whom the view follows; -1 for none, -2 for nobody.</summary>
    int GetMapStopAreaView(GameLib app, int ret, int mode) => -1; // later: looks at the areas

    void InitEvePtnCtrl() { } // later: clears the records of event characters
    void InitMapLightCtrl() { } // later: finds the map's lights
}

public partial class GSYS
{
    /// <summary>Looks for a way to a tapped place and answers the goal; -1, -1 when there is none.</summary>
    public static Point2D next_map_posi_get(int px, int py, int ox, int oy, int chrid, int base_height) => new(-1, -1); // later: the route search

    /// <summary>The next point of the way; -1, -1 at its end.</summary>
    public static Point2D next_map_posi_ctrl(int xw, int yw, int saiki) => new(-1, -1); // later: the route search

    public static void next_map_posi_set_old(int xw, int yw) { } // later: tells the route search

    /// <summary>Forgets the way; 3 only asks whether there is one.</summary>
    public static int route_ctrl_init(int mode) => 0; // later: the route search
}
