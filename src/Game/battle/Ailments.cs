using GDATA;

/// <summary>Ailments and resistances.</summary>
public partial class gameSystem
{
    // They come

    /// <summary>Gives somebody a condition, with a chance in percent.</summary>
    public int BtlBadStatusSet(GameLib app, int useIdx, int targetIdx, int flg, int num, int rnd, int wait, bool miss_flg, int countAdd = 0, bool isTempMode = false, int ofsX = 0) => wait; // later:

    /// <summary>Draws whether an ailment is given: attack_hit_flg.</summary>
    public void BtlStatusIjyouSet(GameLib app, int useIdx, int targetIdx, int status_idx, int rnd) { } // later:

    /// <summary>By nobody else.</summary>
    public void BtlStatusIjyouSet(GameLib app, int targetIdx, int status_idx, int rnd) => BtlStatusIjyouSet(app, targetIdx, targetIdx, status_idx, rnd);

    /// <summary>The chance with everything that changes it.</summary>
    public int BtlStatusIjyouRandomValueGet(GameLib app, int useIdx, int targetIdx, int status_idx, int rnd) => rnd; // later:

    /// <summary>Several ailments.</summary>
    public void BtlAllStatusIjyouSet(GameLib app, int useIdx, int targetIdx, int mode, int rnd, int wait) { } // later:

    /// <summary>It flinches.</summary>
    public void HirumuSet(GameLib app, int useIdx, int targetIdx, int wait) { } // later:

    /// <summary>It falls after some turns.</summary>
    public void BtlCountDownSet(GameLib app, int idx, int count, int wait, int mode) { } // later:

    /// <summary>Its turn comes later.</summary>
    public void BtlKouchokuSet(GameLib app, int idx, int add, int max, bool efeSet) { } // later:

    /// <summary>The same by gear.</summary>
    public void BtlSoubiKouchokuSet(GameLib app, int idx, int waitPer, bool efeSet) { } // later:

    /// <summary>The same by a skill.</summary>
    public void BtlSkillKouchokuSet(GameLib app, int idx, int skillID, bool IsUseSkl) { } // later:

    /// <summary>Sets marks of btl_chr_stat (0), or takes them away.</summary>
    public void BtlStatFlgSet(GameLib app, int idx, int flg, int mode) => app.btl_chr_stat[idx] = mode == 0 ? app.btl_chr_stat[idx] | flg : app.btl_chr_stat[idx] & ~flg;

    /// <summary>Sets marks of btl_chr_flg.</summary>
    public void BtlChrFlgSet(GameLib app, int idx, int flg) => (app.btl_chr_flg[idx], app.attack_hit_flg) = (app.btl_chr_flg[idx] | flg, true);

    /// <summary>Sets marks of btl_chr_flg2.</summary>
    public void BtlChrFlgSet2(GameLib app, int idx, int flg) => (app.btl_chr_flg2[idx], app.attack_hit_flg) = (app.btl_chr_flg2[idx] | flg, true);

    /// <summary>Sets marks of btl_chr_flg3.</summary>
    public void BtlChrFlgSet3(GameLib app, int idx, int flg) => (app.btl_chr_flg3[idx], app.attack_hit_flg) = (app.btl_chr_flg3[idx] | flg, true);

    /// <summary>For how many turns something lasts: it may end from the first number on, and ends with the second. 0 and 0 stop it.</summary>
    public void BtlStatusCounterSet(GameLib app, int useIdx, int targetIdx, int cnt_idx, int chk_start_time, int chk_end_time) { } // later:

    /// <summary>By nobody else.</summary>
    public void BtlStatusCounterSet(GameLib app, int targetIdx, int cnt_idx, int chk_start_time, int chk_end_time) => BtlStatusCounterSet(app, targetIdx, targetIdx, cnt_idx, chk_start_time, chk_end_time);

    // They go

    /// <summary>Takes conditions away with everything that belongs to them.</summary>
    public void BtlStatusFlgOff(GameLib app, int idx, int flg, bool jyushouka_chk) { } // later:

    /// <summary>Takes all ailments away.</summary>
    public void BtlIjouReset(GameLib app, int idx, bool juusyouChk) { } // later:

    /// <summary>Takes some away; 1 when there were any.</summary>
    public int BtlIjouRandamReset(GameLib app, int idx, bool mseDraw, int max) => 0; // later:

    /// <summary>Nothing is lowered any more.</summary>
    public void BtlBadStatusClear(GameLib app, int idx) { } // later:

    /// <summary>Breaks resistances.</summary>
    public int BtlIjouTaiseiReset(GameLib app, int idx, bool isBreak, int kaijyoValue) => 0; // later:

    // Resistances and questions

    /// <summary>A resistance grows.</summary>
    public void AddTaiseiValue(GameLib app, int chrIdx, int taiseiIdx, int addTaiseiValue) { } // later:

    /// <summary>By how much.</summary>
    public int GetAddTaiseiValue(GameLib app, int cidx, int stat_flg) => 25; // later:

    /// <summary>It is one of the four ailments.</summary>
    public bool IsIjyouFlg(GameLib app, int statFlg) => GDAT.stat_draw_list.AsSpan().Contains(statFlg);

    /// <summary>The ailment with this bit, 0 to 3.</summary>
    public int GetStatDrawFlgListIdx(GameLib app, int statFlg) => Math.Max(0, Array.IndexOf(GDAT.stat_draw_list, statFlg));

    /// <summary>The ailment with this number, 0 to 3.</summary>
    public int GetStatFlgListIdx(GameLib app, int statFlg) => 0; // later:

    /// <summary>No living enemy has these marks of btl_chr_flg3.</summary>
    public bool IsEmyIjouTaiseChrChk(GameLib app, int flg) => true; // later:

    /// <summary>How many ailments it has.</summary>
    public int GetIjyouAllNum(GameLib app, int idx, bool ranFlg = false) => 0; // later:

    /// <summary>None lasts for ever.</summary>
    public int GetJyouchuuIjyouAllNum(GameLib app, int idx) => 0;

    /// <summary>How many there are.</summary>
    public int GetRandStatIjyouMax(GameLib app, int targetIdx) => 4;

    /// <summary>It stands weakly.</summary>
    public bool IsNonIjyouMotion(GameLib app, int chrIdx) => false; // later:

    /// <summary>Nothing changes its values.</summary>
    public bool IsStatusNonChg(GameLib app, int targetIdx, int mode) => false; // later:

    /// <summary>This fighter is that character.</summary>
    public bool BtlChrChk(GameLib app, int idx, int chr) => IsBtlPlayer(app, idx) && GetCharaID(app, idx) == chr;

    /// <summary>A member is turned away.</summary>
    public bool IsChrFlgTurnChk(GameLib app) => false; // later:

    /// <summary>False numbers of GP for whoever is confused.</summary>
    public void BtlKonranMpInit(GameLib app, int idx) { } // later:

    /// <summary>Descriptions stay.</summary>
    public string BtlSkillTextChgChk(GameLib app, int skillID, int gyou, string text) => text;
}
