using GDATA;

/// <summary>What the battle tells its screens, and takes from them. They ask in every frame, so each list is filled again for the next answer.</summary>
public partial class gameSystem
{
    /// <summary>A number that has just risen while Timer is above 0.</summary>
    public readonly record struct RisingNumber(long Value, int Timer);

    /// <summary>A fighter on the strip of turns; -1 where it has fallen.</summary>
    public readonly record struct TurnPlace(int Fighter, float Position);

    /// <summary>An enemy's icon on the strip, and its element.</summary>
    public readonly record struct EnemyMark(int Icon, int Zoku, string? OwnPicture);

    // Commands
    public int GetGameSpeed(GameLib app) => (int)ply_speed - 1;

    /// <summary>The player has pressed a button (BtlButton). It is dropped while another one waits.</summary>
    public void SetBtlCommandSel(GameLib app, int value)
    {
        if (app.BtlComSel == -1)
            app.BtlComSel = (uint)value < (uint)GDAT.BtlCommandConvertTable.Length ? GDAT.BtlCommandConvertTable[value] : 0;
    }

    /// <summary>Brings the cursor of keys to a button.</summary>
    public void MoveCommandCursor(GameLib app, int button)
    {
        app.selBtlBk = GDAT.BtlCommandConvertTable[button];
        hard_key_move(app, app.selBtlBk + 1);
        app.hard_key_now = (short)(app.selBtlBk + 1);
    }

    /// <summary>Arrows never come to the button of the speed, but the mouse does. From there they lead on as from the top of its column, and down to the top itself.</summary>
    void LeaveSpeed(GameLib app)
    {
        if (app.selBtlBk == GDAT.BtlCommandConvertTable[BtlButton.Speed] && !OnlyShowsCursor)
            hard_key_move(app, ((app.joyCnt & Keys.Down) != 0 ? BtlChoice.Repeat : BtlChoice.Escape) + 1);
    }

    /// <summary>The buttons move in (1), or have come.</summary>
    public void BtlCommandMoveStatus(GameLib app, int value) => app.isBtlCommandMove = value != 0;

    // The strip of turns

    /// <summary>The strip's length is a part of the order of turns, so it is the same in every window.</summary>
    public const int StripLength = 1000;

    public void SetActMovMax(GameLib app, int value) => app.ActMovMax = value > 0 ? value : StripLength; // the battle waits for it

    readonly List<TurnPlace> turnPlaces = [];
    readonly List<int> turnOrder = [];
    readonly List<EnemyMark> enemyMarks = [];

    /// <summary>Everybody in the order of turns, the last one first.</summary>
    public List<TurnPlace> GetActQueTblList(GameLib app)
    {
        turnPlaces.Clear();
        var order = FightersInOrder(app);
        for (var place = order.Length - 1; place >= 0; place--)
            turnPlaces.Add(new(order[place], app.btl_chr_hp[order[place]] > 0 ? BtlActQuePosGet(app, order[place]) : -1));
        return turnPlaces;
    }

    /// <summary>In the order of turns: the fighter is aimed at.</summary>
    public const int AimedInOrder = 0x100;

    /// <summary>Those who live, the last one first. Who is aimed at stands at the end.</summary>
    public List<int> GetActQueTblData(GameLib app)
    {
        turnOrder.Clear();
        var order = FightersInOrder(app);
        for (var place = order.Length - 1; place >= 0; place--)
            if (app.btl_chr_hp[order[place]] > 0)
                turnOrder.Add(order[place]);
        if (app.btl_pha is not (BtlPha.Action or BtlPha.ChooseFriend or BtlPha.ChooseEnemy))
            return turnOrder;
        for (var i = turnOrder.Count - 1; i >= 0; i--)
            if (turnOrder[i] is var fighter && IsTargetSetChr(app, fighter))
            {
                turnOrder.RemoveAt(i);
                turnOrder.Add(fighter | AimedInOrder);
            }
        return turnOrder;
    }

    /// <summary>All enemies, with the icons of the strip or with their pictures.</summary>
    public List<EnemyMark> GetEnemyParamList(GameLib app, bool useAtlas)
    {
        enemyMarks.Clear();
        for (int fighter = app.btl_ply_max; fighter < app.btl_chr_max; fighter++)
            enemyMarks.Add(new(useAtlas ? app.btl_chr_img_no[fighter] : BtlActQueEmyIconGet(app, fighter), app.btl_emy_zoku[fighter - app.btl_ply_max], PictureOfColour(app, fighter)));
        return enemyMarks;
    }

    public int[] GetBtlActQueIconPly(GameLib app) => [0, 1, 2, 3, 4, 4, 5, 6, 7, 8, 33];

    /// <summary>By how many steps a value of a fighter (<see cref="Para"/>) is raised or lowered.</summary>
    public int GetBtlStatUpdownRank(GameLib app, int idx, int getStatType)
    {
        var percents = getStatType switch
        {
            Para.Str => app.btl_chr_add_str,
            Para.Vit => app.btl_chr_add_def,
            Para.Int => app.btl_chr_add_int,
            Para.Mvit => app.btl_chr_add_mdef,
            _ => app.btl_chr_add_agl,
        };
        return Math.Abs(percents[idx] / BtlValue.Step);
    }

    /// <summary>The turns left of a condition.</summary>
    public int GetBtlRemainingStatusCounter(GameLib app, int idx, int cnt_flg) => app.btl_stat_chk_start_cnt[idx][cnt_flg] - app.btl_chr_stat_counter[idx][cnt_flg];

    /// <summary>The summoned doll that a fighter is; -1 for none.</summary>
    public int GetHitogataIndex(GameLib app, int index) => IsLivingDoll(app, index) ? app.btl_hitogata_idx[index] : -1;

    /// <summary>The chart of elements helps with the choice now.</summary>
    public bool IsZokuYuuretuDraw(GameLib app)
        => app.btl_pha == BtlPha.ChooseEnemy
            && (app.btl_com_dat is BtlCommand.Magic or BtlCommand.SpSkill || app.selBtl == BtlChoice.Item && IsStrikingItem(app.have_item_list[app.itemIdx]));

    // Lists of skills and items. The reason of a refusal is kept for the message.
    public bool IsBtlSkillUse(GameLib app, int skillId) => KeepReason(app, IsBtlSelectSkillUse(app, skillId));
    public bool IsBtlItemUse(GameLib app, int itemId) => KeepReason(app, IsBtlItemUseOK(app, itemId));
    public bool IsBtlSkillErrMP(GameLib app) => app.skl_use_err_code_keep == 1;
    public string GetLastUseErrorMessage(GameLib app) => GDAT.skl_err_str[app.skl_use_err_code_keep];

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
