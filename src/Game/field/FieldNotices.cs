/// <summary>Floors that hurt, notices, and another one in front.</summary>
public partial class gameSystem
{
    public void DamageYukaCtrl(GameLib app) { } // later: floors that hurt
    public int party_dmg(GameLib app, int idx, int dmg) => 0; // later: hurts somebody or all
    public bool PopUpMessageSet(GameLib app) => false; // later: whether a notice begins
    public void requestEatKeep(GameLib app, int item, int hensu, int num) { } // later: what was eaten wears off
    public void clearEatKeep(GameLib app) { } // later: that was told
    public bool isEatKeep(GameLib app) => false; // later: whether there is something to tell
    public void eat_data_init(GameLib app) { } // later: nothing
    public void que_data_init(GameLib app) { } // later: no notices of quests
    public bool TopChrChgCtrl(GameLib app) => false; // later: whether somebody else comes to the front
}
