/*
 * Runs the choice of a target, frame by frame: BtlEmySelectCtrl among the enemies,
 * BtlChrSelectCtrl among the party. A frame first deals with a refusal on display or with Back
 * (IsAimGivenUp), then lets mouse or tap move the aim, rebuilds the target list from area_check,
 * and last decides or follows the direction keys. A decision either stores the command in
 * CarryOutAimedCommand or can end in RefuseTarget, whose flag holds up the frames after it. While
 * tap_key_select is false, the aim is decided without waiting for the player.
 */
using GDATA;
using RoREZ.Info;
using Slb;

/// <summary>The player aims, decides, or goes back.</summary>
public partial class gameSystem
{
    /// <summary>A frame of the choice among the enemies.</summary>
    public void BtlEmySelectCtrl(GameLib app)
    {
        if (BtlChartSet(app, Chart.CHART_KANI_SELECT))
            return;
        TakeEarlyKey(app);
        if (IsAimGivenUp(app))
            return;
        AimWithMouse(app, AimKey.FirstOfEnemies, GameLib.BattleSide);
        var (range, area) = (RangeOfCommand(app), TappedArea(app, AimKey.Enemies, AimKey.OutsideEnemies));
        var isDecidedByTap = area >= 0 && AimAtTapped(app, area, IsOneBlock(app) && !SkillRange.IsByRows(range));
        // Must follow the tap: AimAtTapped may fill the list for a tapped area that it then
        // rejects, and DecideOnEnemy goes by the list.
        BtlTargetCursorCtrl(app);
        var isDecided = isDecidedByTap || (app.joyTrg & Keys.Confirm) != 0;
        if (!isDecided && !app.tap_key_select && !isAttackByClick)
            aimedByItselfAt = app.sysTim;
        isAttackByClick = false;
        // With tap_key_select false this decides at once. A refusal sets it to true, so that the
        // player is waited for instead of the same aim being refused again.
        if (isDecided || !app.tap_key_select)
            DecideOnEnemy(app, isDecidedByTap);
        else if (area < 0 && (app.joyCnt & Keys.Directions) != 0 && IsBtlCursorMoveEmy(app, app.selectSkillIdx) && !IsOneBlock(app))
            MoveAimAtEnemies(app, range);
    }

    /// <summary>A frame of the choice among the party.</summary>
    public void BtlChrSelectCtrl(GameLib app)
    {
        if (IsAimGivenUp(app))
            return;
        AimWithMouse(app, AimKey.FirstOfParty, 0);
        var (range, area) = (RangeOfCommand(app), TappedArea(app, AimKey.Party, AimKey.OutsideParty));
        var isDecided = area >= 0 && AimAtTapped(app, area, false);
        BtlTargetCursorCtrl(app);
        // A range of the user alone, or of neighbours while TargetMode is 0, leaves nothing to
        // choose and is decided in the first frame that gets here.
        if (isDecided || (app.joyTrg & Keys.Confirm) != 0 || IsAimedByItself(app, range) || !app.tap_key_select)
            DecideOnMember(app, range);
        else if (area < 0 && (app.joyCnt & Keys.Directions) != 0)
            MoveAimAtParty(app, range);
    }

    /// <summary>There is nothing to choose.</summary>
    static bool IsAimedByItself(GameLib app, int range) => SkillRange.IsUser(range) || (range == SkillRange.Neighbours && app.sys_save[SysByte.TargetMode] == 0);

    /// <summary>The player reads why the last choice was refused, or goes back.</summary>
    bool IsAimGivenUp(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        battleScreens.Aim(app, actor);
        // A direction key leads on at once. Confirm and Back are wiped by EndRefusalByKey, so the
        // press that ends the message neither decides nor goes back.
        if ((app.btl_moji_flg & BtlMsg.Refused) != 0)
        {
            EndRefusalByKey(app);
            if ((app.joyTrg & Keys.Directions) == 0)
                return true;
            app.btl_moji_flg &= ~BtlMsg.Refused; // the same press leads on to somebody else
        }
        if (!IsBackReleased(app) && !IsButtonDownSoftKey(SoftKey.Back))
        {
            app.sftKeyChg = 2;
            return false;
        }
        BtlSelectChrCtrlRet(app);
        // An attack has no list to return to. A repeated command skipped its list, which must be
        // opened now; otherwise the list is still there and is woken.
        if (app.selBtl == BtlChoice.Attack)
            return true;
        if (app.SemiAutoFlg)
            OpenSkippedList(app, actor);
        else
            battleScreens.WakeList(app);
        return true;
    }

    void EndRefusalByKey(GameLib app)
    {
        if (app.joyTrg == 0)
            return;
        (app.sftKeyChg, app.btlCountTime, app.moji_time) = (0, 0, 1);
        BtlMessageClear(app);
        if ((app.joyTrg & (Keys.Confirm | Keys.Back)) != 0)
            (app.joyTrg, app.not_flip_cnt) = (0, 1);
    }

    /// <summary>Repeating a command went past its list.</summary>
    void OpenSkippedList(GameLib app, int actor)
    {
        // Cleared so that the next Back wakes the list opened here instead of opening it anew.
        app.SemiAutoFlg = false;
        app.SelSkillItemNum = app.SelectSkillNum = -1;
        if (app.selBtl == BtlChoice.Item)
        {
            battleScreens.OpenList(app, actor, BtlChoice.Item, app.have_item_list[0], 0);
            return;
        }
        // Taken from what is kept for this character, since BtlSelectChrCtrlRet has just set
        // selectSkillIdx to 0.
        int skill = app.scr_hensu[Hensu.RepeatSkill + GetCharaID(app, actor)];
        OpenSkillList(app, actor, skill, app.selBtl == BtlChoice.SpSkill ? -1 : GetESkillType(app, skill));
    }

    /// <summary>Back without a choice.</summary>
    public void BtlSelectChrCtrlRet(GameLib app)
    {
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        GoBackToPhaseBefore(app);
        if (app.ret_btl_pha_idx == 0)
            app.sftKeyChg = app.sftKeyChg2 = 0;
        TargetAreaEfectInvalid(app);
        BtlMessageClear(app);
        app.btl_chr_flg[GetActQueHeadChara(app)] &= ~BtlFlg.SkillWaits;
        (app.selectSkillIdx, app.selUse, app.btl_tag_set_tbl[0], app.tap_key_select, app.not_flip_cnt) = (0, 0, -1, false, 1);
    }

    /// <summary>Aims at those under the cursor.</summary>
    public void BtlTargetCursorCtrl(GameLib app)
    {
        BtlTargetReset(app);
        BtlTargetSetRange(app, app.area_check, RangeOfCommand(app), 0);
        // The prompts below belong to a call among the party, and must not wipe a refusal that is
        // on display.
        if (app.btl_pha != BtlPha.ChooseFriend || !IsBtlShoukanAction(app) || (app.btl_moji_flg & BtlMsg.Refused) != 0)
            return;
        BtlMessageClear(app);
        // With 2 called ones alive the player is asked whom to swap, with fewer where to place the
        // new one.
        BtlMessageReq(app, BtlLivingCountGet(app, Living.Called) > 1 ? "入れ替えたい召喚魔物を選択して下さい" : "配置するエリアを選択して下さい", "", 1);
    }

    /// <summary>The range of the command that is aimed. That of a weapon is looked up with the targets.</summary>
    int RangeOfCommand(GameLib app) => app.btl_com_dat switch
    {
        BtlCommand.Magic or BtlCommand.SpSkill => GetSkillTargetType(app, app.selectSkillIdx, GetActQueHeadChara(app)),
        BtlCommand.Item => BtlGetItemTarget(app, GetActQueHeadChara(app), ItemInUse(app)),
        _ => 0,
    };

    /// <summary>A single fighter is aimed at: empty areas are of no use.</summary>
    bool IsAimedAtOne(GameLib app)
        => BtlAttackRangeChangeCheck(app, GetActQueHeadChara(app), RangeOfCommand(app)) < SkillRange.FrontRow && !IsBtlShoukanAction(app);

    // The decision

    void DecideOnEnemy(GameLib app, bool isTap)
    {
        app.joy_wait = 4;
        var enemy = BtlEmyAreaIdxGet(app, app.area_check);
        // The cursor may stand on an empty area while the range reaches others: then enemy is -1
        // and a list that is not empty is enough. If somebody stands there, the command must work
        // on him, whoever else is listed.
        if (app.tag_set_idx_max == 0 || (enemy != -1 && !IsBtlEmySkillKoukaOk(app, enemy)))
        {
            SetTragetErrMessageSet(app);
            app.tap_key_select = true;
            return;
        }
        // A choice that was made without the player stays silent.
        if (isTap || (app.joyTrg & Keys.Confirm) != 0)
            snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        CarryOutAimedCommand(app);
    }

    void DecideOnMember(GameLib app, int range)
    {
        const int MostCalled = 2;
        app.joy_wait = 4;
        // A free area suits a call while fewer than 2 called ones live, and another command once
        // its list is not empty. On an occupied area the command must work on at least one of
        // those listed.
        var (isCall, isFree) = (IsBtlShoukanAction(app), BtlAreaChrGet(app, app.area_check) == -1);
        if (app.tag_set_idx_max == 0 && !isCall)
        {
            SetTragetErrMessageSet(app);
            app.tap_key_select = true;
        }
        else if (isFree ? !isCall || BtlLivingCountGet(app, Living.Called) < MostCalled : IsBtlAllTargetKoukaEffective(app, SkillOrItemInUse(app)))
        {
            if (!IsAimedByItself(app, range) && app.tap_key_select)
                snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
            CarryOutAimedCommand(app);
        }
        else if (isFree)
            RefuseTarget(app, "召喚魔物は同時に２体までしか召喚できません。");
        else if (isCall && range != SkillRange.User)
            RefuseTarget(app, "そのエリアには別のキャラが配置されています");
    }

    void CarryOutAimedCommand(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        earlyKeys.Clear();
        TargetAreaEfectInvalid(app);
        app.sftKeyChg = app.sftKeyChg2 = 0;
        (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, 0);
        (app.btl_keep_hp, app.btl_keep_sp, app.btl_keep_bp) = (app.btl_chr_hp_write[actor], app.btl_chr_sp_write[actor], app.btl_chr_bp_write[actor]);
        BtlEmyKeepActionClear(app);
        // Each branch stores the command with the aimed area, not with the fighter who stands
        // there, and passes the choice to SemAutoDataSet as well.
        if (app.selBtl == BtlChoice.Attack)
        {
            BtlNormalAttackDataSet(app, actor, app.area_check);
            SemAutoDataSet(app, actor, BtlChoice.Attack, 0, 0);
        }
        else if (IsCommandTypeSkill(app))
        {
            BtlChrCommandKeep(app, actor, app.selBtl, app.selectSkillIdx, app.area_check);
            SemAutoDataSet(app, actor, app.selBtl, app.selectSkillIdx, 0);
            app.btl_chr_skill_tag[actor] = app.area_check;
        }
        else if (IsCommandTypeItem(app))
        {
            var item = ItemInUse(app);
            // This takes the place in have_item_list, while SemAutoDataSet gets the item itself.
            // The flag is true for items that do not strike.
            BtlItemUseDataSet(app, app.itemIdx, GDAT.item_dat_tbl[item][2] != ItemEffect.Strikes, app.area_check);
            SemAutoDataSet(app, actor, BtlChoice.Item, item, 0);
        }
        battleScreens.CloseList(app);
    }

    /// <summary>It works on somebody who is aimed at.</summary>
    public bool IsBtlAllTargetKoukaEffective(GameLib app, int dat)
    {
        // One target on whom it works is enough; gaps of -1 are passed over.
        foreach (var target in app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max))
            if (target != -1 && IsBtlOneTargetKoukaEffective(app, dat, target))
                return true;
        return false;
    }

    /// <summary>Tells why the target cannot be chosen.</summary>
    public void SetTragetErrMessageSet(GameLib app)
    {
        var (isAttack, isItem) = (app.btl_com_dat == BtlCommand.Attack, app.btl_com_dat == BtlCommand.Item);
        // For skills and items this is the plain range of the tables, before gear or passive
        // effects change it. It serves to pick the wording below.
        var range = isAttack ? BtlNormalAttackRangeGet(app, GetActQueHeadChara(app))
            : isItem ? GDAT.btlItemDataTbl[ItemInUse(app)][1]
            : SkillRow(app.selectSkillIdx)[SkillColumn.Range];
        var isForFriends = !isAttack && (isItem ? GDAT.item_dat_tbl[ItemInUse(app)][2] != ItemEffect.Strikes : IsSupportTypeSkill(app.selectSkillIdx));
        var who = isForFriends ? "キャラ" : "敵";
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        // A wider range finds nobody in its area. A range of one tells an empty area from somebody
        // who stands there but cannot be chosen.
        RefuseTarget(app, range != SkillRange.One ? $"そのエリアには対象になる{who}がいません"
            : FighterOn(app, app.area_check) < 0 ? $"そこには対象になる{who}がいません"
            : $"この{who}は対象にできません");
    }

    void RefuseTarget(GameLib app, string reason)
    {
        const int Frames = 70;
        app.btlCountTime = Frames;
        app.btl_moji_flg |= BtlMsg.Refused;
        // Wiped so that nothing later in this frame takes the refused press for a new one.
        app.joyTrg = 0;
        BtlMessageClear(app);
        BtlMessageReq(app, "", reason, Frames);
    }

    /// <summary>No skill is aimed in a way of its own.</summary>
    public bool BtlTokusyuTargetSkillChk(GameLib app) => false;
}
