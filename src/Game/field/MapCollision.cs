/// <summary>Walls, shapes, holes and ladders.</summary>
public partial class gameSystem
{
    public int hit_chk(GameLib app, int x, int y, int muki, int chrDis) => 0; // later: the cell a step further
    public int hit_chk2(GameLib app, int x, int y, int muki, int chrDis) => 0; // later: the same by the map's cells
    public bool map_over_chk(GameLib app, int num, int x, int y) => false; // later: whether a cell lies outside
    public int getMapExData(GameLib app, int mx, int my, int ptnSt = -1, int ptnEd = -1) => -1; // later: the part above the ground
    public int getMapExDataHit(GameLib app, int mx, int my) => -1; // later: what it does
    public bool toti_kaidan_chk(GameLib app, int hit) => false; // later: stairs
    public bool isMapAtrHalf(GameLib app, int hit) => false; // later: blocked in part
    public bool isMapAtrIgnore(GameLib app, int hit) => false; // later: of no effect
    public bool IsShipMapAtr(GameLib app, int hit) => false; // later: water for ships
    public int land_hit_chk(GameLib app, int num, int x, int y, int nuru_vec) => 1; // later: whether somebody may stand there
    public int spc_land_hit_chk(GameLib app, int num, int mx, int my) => 0; // later: the same for a cell
    public int map_fal_chk(GameLib app, int num) => 0; // later: whether the leader falls
    public int map_floor_chk(GameLib app, int num, int x, int y, int vec, int flg) => 0; // later: the kind of floor
    public bool nul_floor_chk(GameLib app, int x, int y) => false; // later: no floor at all
    public int squ_hit_chk(GameLib app, int num, int x, int y, int mod) => -1; // later: who is in the way
    public bool presence_chk(GameLib app, int num) => false; // later: whether the next cell is free
    public bool char_atr_chk(GameLib app, int num, int muki, int chk) => false; // later: whether two stand at one height
    public int char_atr_chk2(GameLib app, int num, int tarDis) => -1; // later: who is near
    public int switch_on_chr_chk(GameLib app, int num) => -1; // later: who stands on a switch
    public void swt_on_off_chr_chk(GameLib app, int talk_id, int bk_talk_id) { } // later: switches on the floor
    public bool IsOnLadder(GameLib app, int xw, int yw) => false; // later: a ladder
}
