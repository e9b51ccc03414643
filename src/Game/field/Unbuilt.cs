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

    /// <summary>Loads a map, a part in each frame; load_pha is 0 at its end. Without a map there are no characters (eveChrCnt is 0).</summary>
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
    int GetMapStopAreaView(GameLib app, int ret, int mode = 0) => -1; // later: looks at the areas

    /// <summary>Characters as a scene of the story has them drawn for a while.</summary>
    public partial class EvePtnCtrl
    {
        public void Init() { } // later: nobody is drawn in another way
        public void Update() { } // later: the next picture of each
    }

    /// <summary>The lights of the map.</summary>
    public partial class MapLightCtrl
    {
        public void Init() { } // later: finds the light that all others are copies of
        public void Update() { } // later: moves them with the map
        public void Clear() { } // later: removes them
        public void Destroy() { } // later: removes them and what they were made of
    }

    // Views of the map. There can be two, side by side.

    /// <summary>Takes a view's place on the map up, and puts it away again.</summary>
    void v2_scr_push(GameLib app, int idx) { } // later: the scrolling of a view
    void v2_scr_pop(GameLib app, int idx) { } // later: the scrolling of a view

    /// <summary>Has the view follow a place on the map.</summary>
    void gctrl_scroll_map(GameLib app, int xpos, int ypos, int sofsx, int sofsy, int ssizex, int ssizey, int mode) { } // later: scrolls

    /// <summary>Draws a layer of the map, 0 to 3 from the ground up, into the view that begins at a place of the screen.</summary>
    void gctrl_scr_map_write(GameLib app, int xpos, int ypos, int put_mode) { } // later: draws it

    /// <summary>Draws the characters; those below the second layer; those above it; those above everything.</summary>
    void char_disp(GameLib app) { } // later: draws them
    void char_disp_sub2(GameLib app) { } // later: draws them
    void char_disp_sub(GameLib app) { } // later: draws them
    void top_draw_chr_disp(GameLib app) { } // later: draws them

    void fukidasi_draw(GameLib app) { } // later: draws the balloons of the characters
    void map_top_obj_chk(GameLib app) { } // later: whether clouds and the like drift over the map
    void map_top_obj_draw(GameLib app) { } // later: draws them
    void map_top_obj_draw2(GameLib app) { } // later: darkens the map for a while
    void top_half_draw(GameLib app) { } // later: tints areas of the map

    /// <summary>Draws the mini map, which is also a key. False when it is not to be seen now.</summary>
    bool mini_map_draw(GameLib app, int topDrw) => false; // later: draws it

    /// <summary>Whether the map has lights of its own now.</summary>
    bool CheckCameraMapLightCtrl() => false; // later: draws them

    /// <summary>Loads the field's pictures again after a battle. 1: for the title, without those of the map; 2: only when they were freed.</summary>
    void FieldImageSet(GameLib app, int resetMode) { } // later: loads them

    /// <summary>Glow, edges and light of the map that the party is on.</summary>
    void ImageEffectSet(GameLib app)
    {
        MapBloomSet(app);
        MapVignetteSet(app);
        MapDLightOn(app);
    }

    /// <summary>Whether the music changes with the area now.</summary>
    bool map_bgm_area_req_chk(GameLib app) => false; // later: looks at the areas

    // The leader and the characters of the map

    /// <summary>One step of the player; 10 when the leader has changed.</summary>
    int gctrl_player_main(GameLib app) => 0; // later: ways, keys, talks, encounters

    void jidou_yuka_mov_chk(GameLib app) { } // later: moving floors
    void ice_yuka_mov_chk(GameLib app) { } // later: slipping on ice
    void encounter_init(GameLib app) { } // later: steps until the next battle
    void view_scrl_ctrl(GameLib app) { } // later: the view follows the leader, or where a script leads it
    void UpdateMultiLevelCrossing() { } // later: the leader has left a bridge or what is below it
    void fukidasi_ctrl(GameLib app, int mode) { } // later: takes balloons of a kind away
    void tefe_chase_ctrl(GameLib app) { } // later: effects that follow characters
    void gchr_ptn_add(GameLib app, int num, int add) { } // later: the next picture of a character's walk
    void efe_control(GameLib app) { } // later: effects that end
    void draw_req_effect(GameLib app) { } // later: draws effects

    /// <summary>Whether the leader, another character, and a character that thinks for itself may move now.</summary>
    bool move_play_chk(GameLib app, int num) => false; // later: looks at scripted moves
    bool move_char_chk(GameLib app, int num) => false; // later: looks at scripted moves
    bool IsActiveThink(int num) => false; // later: looks at its kind

    /// <summary>A character's own movement. Not 0 when that was its step.</summary>
    int gchr_think(GameLib app, int num, int flg) => 0; // later: by its kind

    /// <summary>Whether a scripted move is due for a character; chr_mov_x and the fields beside it then hold it.</summary>
    bool chr_mov_code_get(GameLib app, int num) => false; // later: reads the move

    void gchr_move(GameLib app, int num, int code, int movesize, int flg, int speed, int chrSiz) { } // later: moves it a step

    /// <summary>Whether a scripted move of a character or the view is under way.</summary>
    bool chr_move_chk(GameLib app, int mode) => false; // later: looks at all moves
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

    /// <summary>Once a step: the way may be gone on.</summary>
    public static void route_ctrl_exec() { } // later: the route search
}
