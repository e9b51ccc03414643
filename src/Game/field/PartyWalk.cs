/// <summary>Those who follow the leader.</summary>
public partial class gameSystem
{
    public void fairy_init(GameLib app) { } // later: all stand with the leader
    public void fairy_move_chk(GameLib app) { } // later: they follow
    public void fairy_end_ctrl(GameLib app) { } // later: they take their leave
    public void fairy_draw(GameLib app, int num) { } // later: draws one
}
