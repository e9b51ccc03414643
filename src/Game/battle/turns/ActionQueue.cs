/// <summary>The actions that are due. The one at the head is carried out.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The entry whose action is under way, null between two actions. It leaves the queue early when its fighter falls or flees.</summary>
        public ActQueData? actionUnderWay;
    }

    /// <summary>The entry whose action is under way, until its last frame; between two actions the next one.</summary>
    static ActQueData? CurrentEntry(GameLib app) => app.actionUnderWay ?? (app.BtlActionQueDataList is [var head, ..] ? head : null);

    /// <summary>The fighter whose turn it is, also when it has fallen or fled in it.</summary>
    public int GetActQueHeadChara(GameLib app) => CurrentEntry(app)?.CharaIdx ?? app.btl_act_que_tbl[0];

    /// <summary>A member of the party acts.</summary>
    public bool IsBtlActQueDataHeadPlyer(GameLib app) => IsBtlPlayer(app, GetActQueHeadChara(app));

    // Entries come and go

    /// <summary>Nobody waits.</summary>
    public bool IsActQueDataNone(GameLib app) => app.BtlActionQueDataList.Count == 0;

    /// <summary>Empties the queue.</summary>
    public void ActQueDataInit(GameLib app)
    {
        app.BtlActionQueDataList.Clear();
        app.actionUnderWay = null;
    }

    /// <summary>Puts an entry in at a place, -1 at the end. Where only hurried actions follow, an ordinary one lets them go first.</summary>
    public void SetActQueData(GameLib app, ActQueData entry, int insertIdx)
    {
        var queue = app.BtlActionQueDataList;
        var isAtPlace = (uint)insertIdx < (uint)queue.Count && (entry.isUseSkill || entry.isDefense || queue.FindIndex(insertIdx, IsOrdinary) >= 0);
        queue.Insert(isAtPlace ? insertIdx : queue.Count, entry);

        static bool IsOrdinary(ActQueData entry) => !entry.isUseSkill && !(entry.isInterrupt && (entry.isReAction || entry.isReUseSkill));
    }

    /// <summary>The entry at the head is the one under way from now on.</summary>
    static void BeginAction(GameLib app) => app.actionUnderWay = app.BtlActionQueDataList is [var head, ..] ? head : null;

    /// <summary>Takes the entry away whose action has ended; nobody else's when it has gone already.</summary>
    public void ActQueDataHeadDelete(GameLib app)
    {
        var queue = app.BtlActionQueDataList;
        if (app.actionUnderWay != null)
            queue.Remove(app.actionUnderWay);
        else if (queue.Count > 0)
            queue.RemoveAt(0);
    }

    /// <summary>Takes all entries of a fighter away.</summary>
    public void ActQueDataDeathDelete(GameLib app, int chr)
    {
        var queue = app.BtlActionQueDataList;
        for (var i = queue.Count - 1; i >= 0; i--)
            if (queue[i].CharaIdx == chr)
                queue.RemoveAt(i);
    }

    // The current entry

    /// <summary>It is the first of two actions.</summary>
    public bool IsActQueDataActOne(GameLib app) => CurrentEntry(app) is { isActOne: true };

    /// <summary>The second of two.</summary>
    public bool IsActQueDataActTwo(GameLib app) => CurrentEntry(app) is { isActTwo: true };

    /// <summary>It breaks into the order.</summary>
    public bool IsActQueDataInterrupt(GameLib app) => CurrentEntry(app) is { isInterrupt: true };

    /// <summary>A further action of the same fighter.</summary>
    public bool IsActQueDataReAction(GameLib app) => CurrentEntry(app) is { isReAction: true };

    /// <summary>A skill that an effect uses again.</summary>
    public bool IsActQueDataReUseSkill(GameLib app) => CurrentEntry(app) is { isReUseSkill: true };

    /// <summary>It brings its skill along.</summary>
    public bool IsActQueDataUseSkill(GameLib app) => CurrentEntry(app) is { isUseSkill: true };

    /// <summary>A counter-attack.</summary>
    public bool IsActQueDataCounter(GameLib app) => CurrentEntry(app) is { isCounter: true };

    /// <summary>A guard.</summary>
    public bool IsActQueDataDefense(GameLib app) => CurrentEntry(app) is { isDefense: true };

    /// <summary>A normal attack that was queued.</summary>
    public bool IsActQueDataAttack(GameLib app) => CurrentEntry(app) is { isAttack: true };

    /// <summary>It counts as no turn.</summary>
    public bool IsActQueDataNonTurn(GameLib app) => CurrentEntry(app) is { isNonTurn: true };

    /// <summary>It ends the turn.</summary>
    public bool IsActQueDataTurnEnd(GameLib app) => CurrentEntry(app) is { isTurnEnd: true };

    /// <summary>It begins a fighter's turn.</summary>
    public bool IsActQueDataTurnInit(GameLib app) => CurrentEntry(app) is { isTurnInit: true };

    /// <summary>Its turn was counted.</summary>
    public bool IsTurnAddEndChk(GameLib app) => CurrentEntry(app) is { isTurnAddEnd: true };

    /// <summary>Its turn is counted now.</summary>
    public void SetTurnAddEndFlg(GameLib app)
    {
        if (CurrentEntry(app) is { } entry)
            entry.isTurnAddEnd = true;
    }

    /// <summary>Whom it is aimed at; -1 for nobody.</summary>
    public int GetActQueDataTargetIdx(GameLib app) => CurrentEntry(app)?.TargetIdx ?? -1;

    /// <summary>The area it is aimed at; -1 for none.</summary>
    public int GetActQueDataTargetArea(GameLib app) => CurrentEntry(app)?.TargetArea ?? -1;

    /// <summary>The skill it uses; -1 for none.</summary>
    public int GetActQueDataUseSkilllID(GameLib app) => CurrentEntry(app)?.useSkillID ?? -1;

    /// <summary>A fighter's first entry is none of its own turn.</summary>
    public bool IsActQueDataReActioneChk(GameLib app, int chr)
    {
        foreach (var entry in app.BtlActionQueDataList)
            if (entry.CharaIdx == chr)
                return entry.isInterrupt || entry.isReAction || entry.isReUseSkill || entry.isNonTurn || entry.isActTwo;
        return false;
    }

    // What an entry that breaks in does, in the phase of commands

    /// <summary>Carries out a counter-attack.</summary>
    public bool IsInterruptOtherSkillChk(GameLib app, int chr)
    {
        const int MessageTime = 120;
        if (!IsActQueDataCounter(app))
            return false;
        (app.Attack_Target, app.area_check) = AimOfEntry(app, BtlNormalAttackRangeGet(app, chr));
        BtlNormalAttackDataSet(app, chr, app.area_check);
        BtlMessageReq(app, "カウンター！", "", MessageTime);
        return true;
    }

    /// <summary>The skill that an entry brings along becomes the fighter's choice.</summary>
    public void BtlInterruptSkillSet(GameLib app, int chr)
    {
        if (CurrentEntry(app) is not { isUseSkill: true, useSkillID: var skill } || app.btlEveryActResetFlg[EveryActFlg.SkillWasTaken])
            return;
        app.btlEveryActResetFlg[EveryActFlg.SkillWasTaken] = true;
        app.btl_chr_flg[chr] |= BtlFlg.SkillWaits;
        app.btl_chr_skill[chr] = (short)skill;
        (_, app.area_check) = AimOfEntry(app, SkillRow(skill)[SkillColumn.Range]);
        app.btl_chr_skill_tag[chr] = app.area_check;
    }

    /// <summary>Whom the current entry reaches, and the area that it is aimed at.</summary>
    (int Target, sbyte Area) AimOfEntry(GameLib app, int range)
    {
        var skill = GetActQueDataUseSkilllID(app);
        var target = GetAddAttackTargetIdx(app, GetActQueDataTargetIdx(app), skill);
        if (skill >= 0 && target >= 0 && !IsRevivalSkill(app, skill))
            target = BtlChangeDeathTarget(app, target, 0); // the skill may have felled it the first time
        return (target, (sbyte)GetAddAttackAreaIdx(app, target, skill, range));
    }
}
