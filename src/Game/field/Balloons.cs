/// <summary>Signs over people's heads.</summary>
public partial class gameSystem
{
    public void fukidasi_ctrl(GameLib app, int mode) { } // later: takes balloons of a kind away
    public int check_up_ptn(GameLib app, int chr_num) => -1; // later: the sign over somebody
    public void fukidasi_draw(GameLib app) { } // later: draws the balloons of the characters
}
