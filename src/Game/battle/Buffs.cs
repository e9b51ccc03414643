/// <summary>Values that are raised and lowered, and turns that come sooner.</summary>
public partial class gameSystem
{
    /// <summary>Raises a value (mode 0 to 4) or lowers it (5 to 9); 1 when something is shown.</summary>
    public int BtlStatusChangeCtrl(GameLib app, int useIdx, int targetIdx, int chg_num, int wait, int mode, int s_tim, int e_tim, int d_flg, int max, bool miss_flg, int isItemUse) => 0; // later:

    /// <summary>Raises all five.</summary>
    public void BtlAllParameterUpSet(GameLib app, int useIdx, int targetIdx, int dat, int wait) { } // later:

    /// <summary>Lowers them, with a chance in percent; answers how many.</summary>
    public int BtlAllParameterDownSet(GameLib app, int useIdx, int targetIdx, int dat, int rnd, int wait, bool miss_flg, int isItemUse) => 0; // later:

    /// <summary>Lowers any one.</summary>
    public void BtlRandParameterDownSet(GameLib app, int useIdx, int targetIdx, int down, int rnd, int wait, bool miss_flg) { } // later:

    /// <summary>Lowers one that is not lowered yet.</summary>
    public void BtlParaDownRandomSet(GameLib app, int useIdx, int targetIdx, int statDown, int wait, bool isMsg) { } // later:

    /// <summary>One is not lowered any more.</summary>
    public void BtlParaDownRandamReset(GameLib app, int idx, bool mseDraw) { } // later:

    /// <summary>The same, and says so.</summary>
    public void BtlThreeParaDownRandamReset(GameLib app, int idx) { } // later:

    /// <summary>Nothing is raised any more.</summary>
    public void BtlStatUpDelete(GameLib app, int useIdx, int targetIdx) { } // later:

    /// <summary>The same without magic defence.</summary>
    public void BtlStatUpDelete(GameLib app, int idx) { } // later:

    /// <summary>Takes all enhancements away.</summary>
    public void BtlDeleteBuff(GameLib app, int idx) { } // later:

    /// <summary>Takes any one away.</summary>
    public bool BtlRandDeleteBuff(GameLib app, int idx) => false; // later:

    /// <summary>Shows that something rises.</summary>
    public void BtlStatUpEfeReq(GameLib app, int target, int wait) { } // later:

    /// <summary>Shows that something falls.</summary>
    public void BtlStatDownEfeReq(GameLib app, int target, int wait) { } // later:

    /// <summary>All five are raised as far as they go.</summary>
    public bool IsStatusAllRankChk(GameLib app, int idx) => false; // later:

    /// <summary>How many are raised; those at their end count twice.</summary>
    public int GetStatusUpAllNum(GameLib app, int idx, bool chkRank) => 0; // later:

    /// <summary>One could fall further.</summary>
    public bool StatusDownMaxChk(GameLib app, int idx) => false; // later:

    /// <summary>All five have fallen as far as they go.</summary>
    public bool IsBtlAllStatusDown(GameLib app, int idx) => false; // later:

    /// <summary>Gear keeps them from falling.</summary>
    public bool IsStatusDownMukou(GameLib app, int targetIdx) => soubi_kouka_chk(app, targetIdx, 200) != 0;

    /// <summary>Any that can still rise (0) or fall (1); -1 for none.</summary>
    public int BtlRandomChgStatsGet(GameLib app, int idx, int mode) => -1; // later:

    /// <summary>A companion whose agility can still rise.</summary>
    public int GetRandomNonMeSpdUpCharaIdx(GameLib app, int actIdx, bool notHitogata) => -1; // later:

    /// <summary>Its turn comes sooner, by percent of a turn.</summary>
    public void BtlKasokuSet(GameLib app, int idx, int kasokuPar, bool efeSet, int wait = 0, int ofsX = 0) { } // later:

    /// <summary>It acts next.</summary>
    public void BtlQuickSet(GameLib app, int idx, bool efeSet) { } // later:

    /// <summary>A skill makes its turn come sooner.</summary>
    public void BtlSkillKasokuSet(GameLib app, int idx, int skillID, int sklFlg, bool IsUseSkl) { } // later:

    /// <summary>A skill makes it act next.</summary>
    public void BtlSkillQuickSet(GameLib app, int idx, int skillID, bool IsUseSkl) { } // later:

    /// <summary>All that a skill does to turns.</summary>
    public int BtlSkillStatSpdChangeSet(GameLib app, int targetIdx, int skillID, int wait, bool IsUseSkl, bool isActEnd) => wait; // later:

    /// <summary>Every condition goes: at the start, and at death (1).</summary>
    public void BtlChangeParameterClear(GameLib app, int idx, int btlDeathClearMode) { } // later:

    /// <summary>What skills do to everybody, also to metal enemies.</summary>
    public int MetalIgnoreSkillKoukaExection(GameLib app, int targetIdx, int wait) => wait; // later:
}
