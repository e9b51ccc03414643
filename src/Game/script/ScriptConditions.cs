/// <summary>What scripts and their tables can ask.</summary>
public partial class gameSystem
{
    // Flags and variables. mode is the byte of the comparison.

    public bool chk_flg(GameLib app, int flg_no, int num, int mode) => false; // later: compares a flag
    public int flg_chk_data_get(GameLib app, int flg_no, int num) => app.scr_flg[flg_no];
    public bool chk_hensu(GameLib app, int hensu_no, int num, int mode) => false; // later: compares a variable
    public int hensu_chk_data_get(GameLib app, int hensu_no, int num) => 0; // later: a variable, or what is reckoned in its place
    public void hen_calc_chk(GameLib app, int idx) { } // later: throws the dice for variable 450
    public int get_party_cnt(GameLib app) => player_num_get(app, 0, -1);

    /// <summary>So many of an item can be taken.</summary>
    public bool chk_data(GameLib app, int chk_code, int param, int cnt) => false; // later: asks item_chk

    /// <summary>A condition by its name. Mind: true when it does NOT hold, for callers skip on it.</summary>
    public bool ScrIfChk(GameLib app, string str, int dat1, int dat2, int dat3) => false; // later: by the name

    // Names are compared without making new texts
    public void StrCmpSet(GameLib app, string str) { } // later: the text that the next ones are compared with
    public bool StrCmp(GameLib app, string str) => false; // later: compares it
    public bool IsSkillMaster(GameLib app, int chr, int skillID) => false; // later: whether a character has learned a skill

    // The story's own switches
    public int GetHenBit(GameLib app, int bitID) => sint_bit_get(app, app.scr_hensu, Hensu.ScriptBits, Hensu.ScriptBitsLength, bitID + 1);
    public bool IsHenBitOn(GameLib app, int bitID) => GetHenBit(app, bitID) != 0;
    public bool IsHenBitOff(GameLib app, int bitID) => GetHenBit(app, bitID) == 0;
    public bool IsHenBitEqual(GameLib app, int bitID, int chkNum) => GetHenBit(app, bitID) == chkNum;
    public void HenBitOn(GameLib app, int bitID) { } // later: sets it
    public void HenBitOff(GameLib app, int bitID) { } // later: clears it
}
