/// <summary>Jumping, lifting, throwing; and which of two leads.</summary>
public partial class gameSystem
{
    public void ply_act_init(GameLib app, int num, int act) { } // later: begins an action
    public int ply_act_go(GameLib app, int num) => 1; // later: a step of it
    public void ply_act_end(GameLib app, int num) { } // later: ends it
    public void ply_main_chg(GameLib app) { } // later: the other one leads
    public bool ply_status_chk(GameLib app, int flg) => false; // later: how the leaders are
    public void ply_status_init(GameLib app) { } // later: on foot, alone
    public void ply_status_set(GameLib app, int pidx, int mode) { } // later: changes it
    public int ply_npc_get(GameLib app) => -1; // later: who goes along
    public bool ply_npc_chk(GameLib app) => false; // later: whether somebody does
    public bool ply_npc_act_chk(GameLib app) => false; // later: and acts now
    public void ply_npc_init(GameLib app) { } // later: nobody does
    public bool EscapePosChgChk(GameLib app) => false; // later: where an escape leads
}
