/// <summary>What the battle tells its screens, and takes from them.</summary>
public partial class gameSystem
{
    /// <summary>A number that has just risen while Timer is above 0.</summary>
    public readonly record struct RisingNumber(long Value, int Timer);

    /// <summary>A fighter on the strip of turns; -1 where it has fallen.</summary>
    public readonly record struct TurnPlace(int Fighter, float Position);

    /// <summary>An enemy's icon on the strip, and its element.</summary>
    public readonly record struct EnemyMark(int Icon, int Zoku);

    // Commands
    public int GetGameSpeed(GameLib app) => (int)ply_speed - 1;

    /// <summary>The player has pressed a button (BtlButton). It is dropped while another one waits.</summary>
    public void SetBtlCommandSel(GameLib app, int value)
    {
        if (app.BtlComSel == -1)
            app.BtlComSel = (uint)value < (uint)GDATA.GDAT.BtlCommandConvertTable.Length ? GDATA.GDAT.BtlCommandConvertTable[value] : 0;
    }

    /// <summary>The buttons move in (1), or have come.</summary>
    public void BtlCommandMoveStatus(GameLib app, int value) => app.isBtlCommandMove = value != 0;

    // The strip of turns
    public void SetActMovMax(GameLib app, int value) => app.ActMovMax = value > 0 ? value : PlainBattleScreens.StripWidth; // the battle waits for a width
    public TurnPlace[] GetActQueTblList(GameLib app) => []; // later: the last one first

    /// <summary>The same without places; fighters that are being aimed at stand at the end with 0x100 set.</summary>
    public List<int> GetActQueTblData(GameLib app) => []; // later: from the queue
    public List<EnemyMark> GetEnemyParamList(GameLib app, bool useAtlas) => []; // later: of all enemies
    public int[] GetBtlActQueIconPly(GameLib app) => [0, 1, 2, 3, 4, 4, 5, 6, 7, 8, 33];

    /// <summary>By how much a value of a fighter is raised or lowered, and the turns left of a condition.</summary>
    public int GetBtlStatUpdownRank(GameLib app, int idx, int getStatType) => 0; // later: from the fighter
    public int GetBtlRemainingStatusCounter(GameLib app, int idx, int cnt_flg) => app.btl_stat_chk_start_cnt[idx][cnt_flg] - app.btl_chr_stat_counter[idx][cnt_flg];

    /// <summary>The summoned doll that a fighter is; -1 for none.</summary>
    public int GetHitogataIndex(GameLib app, int index) => IsLivingDoll(app, index) ? app.btl_hitogata_idx[index] : -1;

    /// <summary>The chart of elements helps with the choice now.</summary>
    public bool IsZokuYuuretuDraw(GameLib app) => false; // later: by phase and command

    // Lists of skills and items. The reason of a refusal is kept for the message.
    public bool IsBtlSkillUse(GameLib app, int skillId) => KeepReason(app, IsBtlSelectSkillUse(app, skillId));
    public bool IsBtlItemUse(GameLib app, int itemId) => KeepReason(app, IsBtlItemUseOK(app, itemId));
    public bool IsBtlSkillErrMP(GameLib app) => app.skl_use_err_code_keep == 1;
    public string GetLastUseErrorMessage(GameLib app) => GDATA.GDAT.skl_err_str[app.skl_use_err_code_keep];

    static bool KeepReason(GameLib app, bool answer)
    {
        (app.skl_use_err_code_keep, app.skl_use_err_code) = (app.skl_use_err_code, 0);
        return answer;
    }

    /// <summary>Hands a skill or an item to the battle, unless one waits already.</summary>
    public void SetSkillItemNum(GameLib app, int itemId)
    {
        if (app.SelSkillItemNum == -1)
            app.SelSkillItemNum = itemId;
    }
}
