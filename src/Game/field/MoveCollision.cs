/// <summary>Whether a step is free.</summary>
public partial class gameSystem
{
    public int mov_hit_chk(GameLib app, int num, int x, int y, int vec, int mod) => -1; // later: probes the corners
}
