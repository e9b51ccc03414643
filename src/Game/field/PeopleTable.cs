/// <summary>Everybody on a map.</summary>
public partial class gameSystem
{
    public void gctrl_gchr_init(GameLib app) { } // later: a new map begins
    public void gchr_init(GameLib app) { } // later: nobody is there
    public bool gchr_chk_life(GameLib app, int num) => false; // later: whether a character is on the map and can be seen
}
