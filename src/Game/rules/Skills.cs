using GDATA;
using static RoREZ.Info.Skill;

/// <summary>Tabs of skills as the core counts them.</summary>
file static class SkillTab
{
    public const int Elements = 4, Special = 6, Own = 7, Special2 = 10, Own4 = 11, Own5 = 12, Extra = 13, Last = 17, Length = 8;

    /// <summary>[kind that screens ask for (ESkillType)]: its tab.</summary>
    public static readonly int[] OfType = [0, 1, 2, 3, 4, 5, Own, Special, 10, 11, 12, 13, 14, 15, 16, 17];

    /// <summary>Key items that open the special magic, in the order of its skills.</summary>
    public static readonly int[] Keys = [450, 452, 454, 451, 455, 453, 456];

    /// <summary>The tab's place in skl_start_tbl and skl_max_tbl, which have each member's own skills one after the other; -1 without one.</summary>
    public static int ListOf(int tab, int chr) => tab switch
    {
        >= 0 and < Special => tab,
        Special or Special2 => Elements,
        Own when (uint)chr < Hensu.PartySlots => Special + chr,
        Own4 or Own5 => tab - 1,
        >= Extra and <= Last => tab - 1,
        _ => -1,
    };
}

/// <summary>Skills that people have learned and set, and lists of them.</summary>
public partial class gameSystem
{
    // Learned and set

    public bool GetCharaSkillFlag(GameLib app, int charaID, int skillID) => skillID >= 0 && IsPlayable(charaID) && IsSkillMaster(app, charaID, skillID);

    /// <summary>Learns or forgets a skill. A passive one that nobody had yet counts for missions.</summary>
    public void SetCharaSkillFlag(GameLib app, int charaID, int skillID, bool flag)
    {
        const int PassiveLearned = 22, PassiveLearned2 = 32;
        if (!IsPlayable(charaID) || skillID < 0)
            return;
        if (flag && IsPassiveNumber(skillID) && !GetPlayerSkillFlag(app, skillID))
        {
            PanelMissionCounterAdd(app, PassiveLearned, 1);
            PanelMissionCounterAdd(app, PassiveLearned2, 1);
        }
        sint_bit_set(app, app.scr_hensu, Hensu.Skills + Hensu.SkillsLength * charaID, Hensu.SkillsLength, skillID + 1, flag ? 1 : 0);
    }

    static bool IsPassiveNumber(int skill) => skill is >= SkillNumbers.Passives and < SkillNumbers.OwnSkills;

    /// <summary>Anybody has learned it who has come into the story.</summary>
    public bool GetPlayerSkillFlag(GameLib app, int skillID)
    {
        const int FirstFour = 4, FifthCame = 17, SixthCame = 18;
        var known = !StoryHensuChk(app, FifthCame) ? FirstFour : !StoryHensuChk(app, SixthCame) ? FirstFour + 1 : FirstFour + 2;
        for (var chr = 0; chr < known; chr++)
            if (GetCharaSkillFlag(app, chr, skillID))
                return true;
        return false;
    }

    /// <summary>Anybody in the party has learned it.</summary>
    public bool GetPartySkillFlag(GameLib app, int skillID)
    {
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaSkillFlag(app, GetCharaID(app, place), skillID))
                return true;
        return false;
    }

    public bool IsSkillUnLock(GameLib app, int skillId, int charId, bool IsBattle) => IsBattle || GetCharaSkillFlag(app, charId, skillId);

    /// <summary>A passive skill is set.</summary>
    public bool IsUseExSkill(GameLib app, int chr, int skillID) => IsPlayable(chr) && IsPassiveNumber(skillID)
        && sint_bit_get(app, app.scr_hensu, Hensu.ExtraSkills + Hensu.ExtraSkillsLength * chr, Hensu.ExtraSkillsLength, skillID - SkillNumbers.Passives + 1) != 0;

    /// <summary>Sets a passive skill or takes it off. SetSkillStatus makes it count.</summary>
    public void SetExSkill(GameLib app, int chr, int skill, bool isSet)
    {
        if (IsPlayable(chr) && IsPassiveNumber(skill))
            sint_bit_set(
                app, app.scr_hensu, Hensu.ExtraSkills + Hensu.ExtraSkillsLength * chr, Hensu.ExtraSkillsLength, skill - SkillNumbers.Passives + 1, isSet ? 1 : 0);
    }

    /// <summary>Passive skills that are set.</summary>
    public List<int> GetCharaSetExSkillList(GameLib app, int charaID)
    {
        var skills = new List<int>();
        for (var skill = SkillNumbers.Passives; skill < SkillNumbers.OwnSkills; skill++)
            if (IsUseExSkill(app, charaID, skill))
                skills.Add(skill);
        return skills;
    }

    /// <summary>Reckons parameters again after a change of passive skills.</summary>
    public void SetSkillStatus(GameLib app, int charaID, int styleIdx) => all_stat_add(app, charaID, 0, styleIdx);

    // Lists. A tab is one of the core's, a type one of the screens' (ESkillType).

    public int GetCharaSkillListStart(GameLib app, int charaID, int tabID)
        => SkillTab.ListOf(tabID, charaID) is >= 0 and var list ? GDAT.skl_start_tbl[list] : tabID * SkillTab.Length;
    public int GetCharaSkillListLength(GameLib app, int charaID, int tabID)
        => SkillTab.ListOf(tabID, charaID) is >= 0 and var list && tabID is not (4 or 5) ? GDAT.skl_max_tbl[list] : SkillTab.Length;

    /// <summary>Skills of a tab in the order in which they are learned: in battle those that can be used, else all.</summary>
    public List<int> GetCharaMagicSkillList(GameLib app, int charaID, int tabID, bool IsBattle)
    {
        var skills = new List<int>(SkillTab.Length + 2);
        var start = GetCharaSkillListStart(app, charaID, tabID);
        for (var skill = start; skill < start + GetCharaSkillListLength(app, charaID, tabID); skill++)
        {
            var isListed = IsBattle ? GetCharaSkillFlag(app, charaID, skill) && !IsPassiveSkill(skill)
                : tabID != SkillTab.Special || item_get(app, SkillTab.Keys[skill - start]) > 0;
            if (!isListed)
                continue;
            var place = skills.Count;
            while (tabID != SkillTab.Special && place > 0 && LearnedAt(skills[place - 1], tabID) > LearnedAt(skill, tabID))
                place--;
            skills.Insert(place, skill);
        }
        return skills;
    }

    /// <summary>The rank or level at which a skill is learned, for magic in the element of its tab.</summary>
    static int LearnedAt(int skill, int tab)
        => tab < SkillTab.Elements && skill < SkillNumbers.Passives ? GDAT.skill_use_rank_tbl[skill][tab] : SkillRow(skill)[SkillColumn.Needs];

    /// <summary>Skills of a type.</summary>
    public List<int> GetHaveSkillList(GameLib app, int type, int charId, bool IsBattle)
        => (uint)type < (uint)SkillTab.OfType.Length ? GetCharaMagicSkillList(app, charId, SkillTab.OfType[type], IsBattle) : [];

    /// <summary>The kinds of magic of which a character can use something are the tabs of the battle's list.</summary>
    public void SetBtlSklTab(GameLib app, int chrID)
    {
        ReadOnlySpan<ESkillType> kinds =
            [ESkillType.MenuAttributeHi, ESkillType.MenuAttributeMizu, ESkillType.MenuAttributeTuti, ESkillType.MenuAttributeKaze, ESkillType.MenuSpecial];
        var tabs = new List<ESkillType>();
        foreach (var kind in kinds)
            if (GetHaveSkillList(app, (int)kind, chrID, IsBattle: true).Count > 0)
                tabs.Add(kind);
        RoREZ.Menu02_skill.Param.SetTabVariableTable([.. tabs]);
    }

    // In battle

    /// <summary>Begins what was chosen on the screen.</summary>
    public void menu_skill_ctrl(GameLib app, int actChrIdx)
    {
        const int None = -1;
        if (!app.battle_flg || app.SelSkillItemNum == None)
            return;
        RoREZSoftkeyOff(app);
        BtlSkillUseInit(app, app.SelSkillItemNum);
        app.SelSkillItemNum = None;
        battleScreens.HideList(app);
    }

    /// <summary>Goes on to the choice of a target, or takes the only one there is.</summary>
    public void BtlSkillUseInit(GameLib app, int skillID)
    {
        const int Skill = 2, Friends = 0, Enemies = 1;
        var actor = GetActQueHeadChara(app);
        app.ret_btl_pha[app.ret_btl_pha_idx++] = app.btl_pha;
        app.selectSkillIdx = skillID;
        app.btl_chr_flg[actor] |= BtlFlg.SkillWaits;
        app.btl_chr_skill[actor] = (short)skillID;
        (app.selUse, app.btlTagRange, app.btl_com_dat, app.not_flip_cnt) = (0, -1, Skill, 1);
        var range = BtlPassiveKoukaExection(app, actor, PassiveEffect.HealsEverybody, skillID) ? SkillRange.Side : SkillRow(skillID)[SkillColumn.Range];
        var isForFriends = IsSupportTypeSkill(skillID) && range is not (SkillRange.Everyone or SkillRange.BothFrontRows);
        app.btl_pha = isForFriends ? BtlPha.ChooseFriend : BtlPha.ChooseEnemy;
        BtlFastTargetSet(app, isForFriends ? Friends : Enemies);
        TargetAreaEfectRset(app, isForFriends ? Friends : Enemies);
        app.tap_key_select = app.sys_save[SysByte.TargetMode] != 0
            || ((app.joyTrg & Keys.Confirm) != 0 || range is SkillRange.One or >= SkillRange.Column and <= SkillRange.Square or SkillRange.TwoColumns) && IsTargetOpen(app, skillID, isForFriends);
    }

    /// <summary>A skill could go to more than one target.</summary>
    bool IsTargetOpen(GameLib app, int skill, bool isForFriends)
    {
        const int Item = 3;
        if (!isForFriends)
            return BtlLivingCountGet(app, Living.Enemies) > 1;
        var candidates = IsSkillFlgSame(skill, SkillEffect.Revives) ? BtlChrDeadCountGet(app) : BtlLivingCountGet(app, Living.Party);
        return candidates > 1 || app.btl_com_dat != Item && SkillRow(skill)[SkillColumn.Effect] == SkillEffect.Calls;
    }

    public void menu_skill_draw(GameLib app) => draw_menu_back(app, 0xFFFF, 0);

    // Skills do not heal from the menu, nor grow with use
    public bool ChkHealSkillMP(GameLib app, int skillID, int charaID) => true;
    public int GetSkillLearningNum(GameLib app, int charaID) => 0;
    public int GetSkillLearningMax(GameLib app, int charaID) => 0;
    public int GetSkillRank(GameLib app, int skillID, int charaID) => 1;
    public bool IsFukugouSkillMaster(GameLib app, int charaID, int skillID) => false;
    public int SkillMasterValueGet(GameLib app, int charaID, int skillID) => 0;
    public int GetSkillLevel(GameLib app, int charaID, int skillID) => 1;
    public int getSkillLevelAdd(GameLib app, int charaID, int skillID) => 0;
    public int SkillUseCountGetChr(GameLib app, int charaID, int skillID) => 0;
    public int GetSkillCoolTime(GameLib app, int skillID, int charaID) => 0;
    public int menuUseHealSkill(GameLib app, int charaID, int skillID, int targetID, out string mes)
    {
        mes = "";
        return 0;
    }
}
