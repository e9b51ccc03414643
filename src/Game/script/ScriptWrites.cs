/// <summary>What scripts may change, and what follows from it.</summary>
public partial class gameSystem
{
    /// <summary>Set a flag or a variable where scripts may, with all that hangs on it.</summary>
    public void scr_flg_set(GameLib app, int idx, int data) { } // later: guards and sets it
    public void scr_hensu_set(GameLib app, int idx, int data) { } // later: guards and sets it
    public int hensu_min_max_chk(GameLib app, int hikisu, int hiki) => hiki; // later: a value within the limits of its variable
    public void flg_hen_rnd_set(
        GameLib app, int typ, int ridx, int rmax, int rnot) { } // later: throws the dice for a flag (0) or a variable

    // Events that happen once
    public bool flg_eve_sys_set_chk(GameLib app, int eve) => false; // later: whether an event gets a mark
    public void flg_eve_sys_set(GameLib app, int eve) { } // later: marks it as done
    public void ClearEachTimeAutoEvent(GameLib app) { } // later: takes marks away that events must not have
    public bool isFlgMapInEveTyp(int idx) => idx is >= 6800 and < 6840;

    // Parameters raised for good
    public void AllCharaStatusAdd(GameLib app, int statType, int statAdd) { } // later: those of all characters
    public void AllCharaStatusAddSub(GameLib app, int charaID, int statType, int statAdd) { } // later: those of one
}
