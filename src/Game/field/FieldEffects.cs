/// <summary>Effects on the field that go along with characters.</summary>
public partial class gameSystem
{
    public void tefe_chase_ctrl(GameLib app) { } // later: effects that follow characters
    public void efe_control(GameLib app) { } // later: effects that end
    public void draw_req_effect(GameLib app) { } // later: draws effects
}
