/// <summary>Ships and airships.</summary>
public partial class gameSystem
{
    public int world_ride_pos_get(GameLib app, int mode, int pos_mode) => 0; // later: where one lies
    public int airship_typ_get(GameLib app) => 2; // later: its kind
    public bool airship_top_chk(GameLib app, int num) => false; // later: whether the leader is above it
    public bool airship_oriru_chk(GameLib app, int mode) => false; // later: whether it can land
    public bool airship_noru_chk(GameLib app) => false; // later: whether it can be called
    public void airship_ori_pos_hosei(GameLib app) { } // later: where it lands
    public bool ship_oriru_chk(GameLib app) => false; // later: whether the party can go ashore
    public void ship_btn_ctrl(GameLib app, int tid) { } // later: which button there is
    public void GetOffShipCtrl(GameLib app) { } // later: the button is pressed
    public bool IsAirShipRinsetu(GameLib app) => false; // later: whether it lies near
    public bool IsSeaParts(GameLib app, int x, int y) => false; // later: the sea
}
