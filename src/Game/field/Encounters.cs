/// <summary>Steps until the next battle.</summary>
public partial class gameSystem
{
    public void encounter_init(GameLib app) { } // later: steps until the next battle
    public void encounter_chk(GameLib app) { } // later: counts them
    public bool IsKyozetuShoesOn(GameLib app, int chkFlg) => false; // later: shoes that keep the weak away
    public bool IsKyozetuShoesHalfOn(GameLib app) => false; // later: the same for those not met yet
    public bool IsYobiyoseShoesOn(GameLib app) => false; // later: shoes that call enemies
    public bool IsEncountOffMap(GameLib app, int mapID) => false; // later: places without enemies
    public bool IsEncountArea(GameLib app) => false; // later: whether enemies live here
    public int GetMapMonsterGroup(GameLib app, int group) => 0; // later: who comes
    public void HosuuCountAdd(GameLib app) { } // later: counts steps
    public int gctrl_chr_idx_search(GameLib app, int num, int x, int y, int mode) => -1; // later: who is in the way
}
