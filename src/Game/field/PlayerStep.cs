/// <summary>A step of the player: ways, keys, talks, encounters.</summary>
public partial class gameSystem
{
    public int gctrl_player_main(GameLib app) => 0; // later: one step of the player; 10 when the leader has changed
    public void ship_btn_ctrl_init(GameLib app) { } // later: no button for a ship
}
