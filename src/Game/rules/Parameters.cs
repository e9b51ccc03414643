/// <summary>What the six characters can do: levels, hit and magic points, the five fighting parameters, charge.</summary>
public partial class gameSystem
{
    // Growth. Levels count from 0: stored level 0 is shown as 1.

    public int GetChrLvUpPara(GameLib app, int idx, int chr, int lv, int styleIdx)
        => 0; // later: a character's share of the common growth, in percent
    public int lv_base_data_get(GameLib app, int idx, int chr, int lv, int styleIdx) => 0; // later: a parameter's base at a level
    public int GetNextExp(GameLib app, int lv) => 0; // later: experience from a level to the next; 0 at the last
    public void lvup_dat_set(
        GameLib app, int chr, int exp_flg, int styleIdx, int isNonHpMpReset) { } // later: new bases after a change of level

    // What is added to the bases
    public void stat_add_set(
        GameLib app, int chr, int idx, int num, int mode, int styleIdx) { } // later: changes what a character has gained for good
    public void stat_add_set(
        GameLib app, int chr, int[] par, int[] add, int[] parAdd, int styleIdx) { } // later: gathers what the gear adds
    public void all_stat_add(
        GameLib app, int chr, int hp_mode, int styleIdx) { } // later: reckons again what the gear and the passive skills add
    public int StatusPassiveKoukaExection(GameLib app, int chr, int statusTyp)
        => 0; // later: what passive skills add to a parameter, in percent
    public bool IsAllowedToStatusUp(GameLib app, int charaIDX, int itemID)
        => false; // later: whether an item can raise anything for that member of the order
    public int GetAddCharaStatusMax(int statusMode) => 999; // later: the most: 9999 hit points, 999 of the others
    public void AddCharaBaceStatus(GameLib app, int charaID, int statusMode, int addValue) { } // later: raises a parameter for good

    // Values

    /// <summary>Total (0), base at this level (1) or stored base (2), both with what was gained for good. Without a limit.</summary>
    public int get_stat(GameLib app, int chr, int idx, int mode, int styleIdx) => 0; // later: adds them up

    /// <summary>A parameter as it counts, within its limit: 2 to 6 STR, VIT, INT, MVIT, SPD; 7, 8 hit and magic points, 9, 10 their
    /// maximum; 11, 12 attack and defence without the gear's own.</summary>
    public int chr_para_get(GameLib app, int chr, int mode, int styleIdx = 0) => 0; // later: adds base, gain and gear
    public int GetCharaMaxHP(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, 9, styleIdx);
    public int GetCharaMaxMP(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, 10, styleIdx);
    public int GetCharaSTR(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, 2, styleIdx);
    public int GetCharaVIT(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, 3, styleIdx);
    public int GetCharaINT(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, 4, styleIdx);
    public int GetCharaMVIT(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, 5, styleIdx);
    public int GetCharaSPD(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, 6, styleIdx);
    public int GetCharaATK(GameLib app, int chr, int styleIdx = 0) => get_equ_wep_atk(app, chr, 0, styleIdx);
    public int GetCharaDEF(GameLib app, int chr, int styleIdx = 0) => get_equ_amr_def(app, chr, 0, styleIdx);
    public StatusData GetCharaStatusData(GameLib app, int charaID, int shop_mode) => default; // later: all of them at once
    public void CharaResetHPMP(GameLib app, int charaID) { } // later: full hit points; magic points within the maximum

    // Charge and skill gauge
    public void ChrSpAdd(GameLib app, int chr, int num) { } // later: fills both
    public void ChrSpSub(GameLib app, int chr, int num) { } // later: empties both
    public int MaxApGet() => 100;
    public int GetBSkllGaugeMax() => 100;
    public int LowHoseiGet(int num, int lowMax) => num > 0 && num < lowMax ? lowMax : num;
}
