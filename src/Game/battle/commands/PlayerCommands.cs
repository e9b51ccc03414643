using GDATA;
using RoREZ;
using Slb;

/// <summary>Keys of the command phase: place n of btl_com_tbl has First shifted by n. One of them changes the speed and is no command.</summary>
file static class CommandKey
{
    const long First = 0x8000;

    public const long Speed = First << 8;
    public static readonly long Commands = ((First << GDAT.btl_com_tbl.Length) - First) & ~Speed;
}

/// <summary>Tabs of the list of skills.</summary>
file static class ListTab
{
    public const int None = -1, Own = 6, Special = 7;
}

/// <summary>Why an item cannot be used: places in skl_err_str.</summary>
file static class ItemRefusal
{
    public const int NobodyIsDown = 3, NotNow = 4;
}

/// <summary>The player chooses what a member does.</summary>
public partial class gameSystem
{
    /// <summary>A frame of the choice.</summary>
    public void BtlPlyCommandCtrl(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        app.heldSinceBeforeTurn &= app.joy;
        app.joyCnt &= ~app.heldSinceBeforeTurn;
        MoveCommandMenu(app);
        if (BtlAutoChangeChk(app) || IsRefusalRead(app))
            return;
        app.btl_com_dat = BtlCommand.Open;
        app.btl_chr_flg[actor] &= BtlFlg.OutlastTurns;
        if (app.com_set_selUse == -1)
            AimAtFirstEnemy(app);
        if (StrikesWithoutCommand(app, actor))
            return;
        if (!app.btl_auto_flg && !battleScreens.ShowCommands(app, actor))
        {
            app.isBtlCommandMove = true;
            KeepEarlyKey(app);
            return;
        }
        if (!app.isBtlCommandMove)
            TakeEarlyKey(app);
        TakeButton(app);
        if (app.btl_auto_flg)
            auto_brain_set(app, actor);
        else if (app.isBtlCommandMove)
            KeepEarlyKey(app);
        else if ((app.joyOldOffTrg & CommandKey.Speed) != 0 || IsButtonDownSoftKey(SoftKey.BattleSpeed))
            ChangeBattleSpeed(app);
        else if ((app.joyOldOffTrg & CommandKey.Commands) is var key && key != 0)
            ChooseButton(app, actor, key);
        else if ((app.joyCnt & Keys.Directions) != 0 && IsKeyPad(app) && PointedFighter < 0) // from whom the mouse has lit the first arrow brings the cursor back
        {
            LeaveSpeed(app);
            hard_key_ctrl(app, 1);
            app.selBtlBk = app.hard_key_now - 1;
        }
    }

    /// <summary>The cursor of keys begins on the attack in every turn. Lists remember what was chosen, and a button repeats it.</summary>
    void PutCommandCursor(GameLib app)
    {
        const int Grid = 9, WithFormations = 10, Column = 2;
        var grid = IsValidJinkei(app) ? WithFormations : Grid;
        hard_key_init(app, grid, Column, GDAT.hard_key_tbl[grid].Length - 1, 0, 0);
        app.selBtlBk = BtlChoice.Attack;
        app.heldSinceBeforeTurn = app.joy & Keys.Directions;
        earlyKeys.Clear();
    }

    public partial class GameLib
    {
        /// <summary>Directions that were held when the turn came: who still walks when a fight begins does not choose another command by that.</summary>
        internal long heldSinceBeforeTurn;
    }

    /// <summary>The menu slides in over some frames.</summary>
    void MoveCommandMenu(GameLib app)
    {
        const int SecondPart = 4;
        if (!IsBtlCommandDraw(app))
            app.btl_menu_move_time = app.btl_menu_move_time2 = 0;
        else if (app.btl_menu_move_time2 > SecondPart)
            app.btl_menu_move_time2--;
        else
        {
            app.btl_menu_move_time = (sbyte)Math.Max(app.btl_menu_move_time - 1, 0);
            app.btl_menu_move_time2 = (sbyte)Math.Max(app.btl_menu_move_time2 - 1, 0);
        }
    }

    /// <summary>The player still reads why a command was refused. Any key ends it.</summary>
    bool IsRefusalRead(GameLib app)
    {
        if ((app.btl_moji_flg & BtlMsg.Command) == 0)
            return false;
        app.btlCountTime = (short)Math.Max(app.btlCountTime - (int)ply_speed, 0);
        if (app.joyTrg != 0)
        {
            (app.btlCountTime, app.joyTrg, app.moji_time) = (0, 0, 1);
            BtlMessageClear(app);
        }
        return app.btlCountTime > 0;
    }

    void AimAtFirstEnemy(GameLib app)
    {
        var enemy = BtlEmyFastAreaTargetGet(app);
        app.com_set_selUse = enemy - app.btl_ply_max;
        app.com_set_area_check = (sbyte)app.btl_chr_area[enemy];
    }

    /// <summary>A strike that follows another one, and fighters who listen to nobody.</summary>
    bool StrikesWithoutCommand(GameLib app, int actor)
    {
        const int Anyone = 1, First = 0;
        if (app.isNorAtkTuigeki)
        {
            app.isNorAtkTuigeki = false;
            app.Attack_Target = BtlChangeDeathTarget(app, app.btl_ply_max + Num.Mod(srnd(app), app.btl_chr_max - app.btl_ply_max), Anyone);
        }
        else if (IsBtlBerserkerMode(app, actor) || (app.btl_chr_flg2[actor] & BtlFlg2.Doll) != 0)
        {
            (app.btl_com_dat, app.area_check) = (BtlCommand.Attack, 0);
            BtlFastTargetSet(app, AtEnemies, 0);
            app.Attack_Target = BtlChangeDeathTarget(app, app.selUse + app.btl_ply_max, First);
        }
        else
            return false;
        (app.btl_com_dat, app.area_check) = (BtlCommand.Attack, 0);
        BtlNormalAttackDataSet(app, actor, app.btl_chr_area[app.Attack_Target]);
        return true;
    }

    /// <summary>A button of the screen acts like its key, and so does the one under the cursor of keys. Who is too early need not press again.</summary>
    void TakeButton(GameLib app)
    {
        app.BtlComCur = -1;
        if (app.isBtlCommandMove && !app.btl_auto_flg)
            return;
        if (app.BtlComSel >= 0)
        {
            app.joyOldOffTrg |= GDAT.b_key_on_chk_tbl[0][app.BtlComSel];
            app.BtlComSel = -1;
        }
        else if (PointedFighter >= 0)
            MoveCommandCursor(app, BtlButton.Attack); // he is lit instead, and Enter attacks him
        else if (IsCursorSeen)
            app.BtlComCur = GetBtlIdxChg(app, app.selBtlBk);
        TakeClickOnEnemy(app);
        if (IsButtonDownSoftKey(SoftKey.AutoBattle) || isAutoAskedEarly)
            app.joyOldOffTrg |= GDAT.b_key_on_chk_tbl[0][BtlChoice.Auto];
        isAutoAskedEarly = false;
        if ((app.joyTrg & Keys.Confirm) != 0 && IsKeyPad(app) && (uint)app.hard_key_now < (uint)sc_key_tbl.Length)
            app.joyOldOffTrg |= sc_key_tbl[app.hard_key_now];
    }

    void ChangeBattleSpeed(GameLib app)
    {
        const int Fastest = 3;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        old_ply_speed = ply_speed;
        ply_speed = ply_speed >= Fastest ? 1 : ply_speed + 1;
        BtlChrAutoMotionSpdReset(app);
        BtlLoopEffectSpeedReset(app);
    }

    void ChooseButton(GameLib app, int actor, long key)
    {
        app.show_chr = (sbyte)actor;
        app.selBtlBk = get_sc_key_idx(key) - 1;
        app.selBtl = GDAT.btl_com_tbl[app.selBtlBk];
        var isRepeat = app.selBtl == BtlChoice.Repeat;
        if (isRepeat)
            app.selBtl = app.scr_hensu[Hensu.RepeatCommand + GetCharaID(app, actor)];
        hard_key_move(app, (isRepeat ? app.selBtl : app.selBtlBk) + 1); // he finds the cursor there when he comes back
        if (IsBtlSelectCommandErr(app, app.selBtl))
            return;
        (app.SemiAutoFlg, app.selBtlBk, app.btlCountTime) = (isRepeat, app.selBtl, 0);
        BtlMessageClear(app);
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        CarryOutCommand(app, actor);
    }

    // What each command begins

    /// <summary>A screen may answer at once, so the phase is set before it is asked.</summary>
    void CarryOutCommand(GameLib app, int actor)
    {
        battleScreens.HideCommands(app);
        if (app.selBtl != BtlChoice.Attack)
            earlyKeys.Clear(); // only the aim takes what is left
        switch (app.selBtl)
        {
            case BtlChoice.Attack:
                EnterPhaseOfCommand(app);
                AimAttack(app);
                break;
            case BtlChoice.Magic or BtlChoice.SpSkill or BtlChoice.SkillOfTurn:
                BeginSkillCommand(app, actor);
                break;
            case BtlChoice.Item:
                var (isPhaKeep, isPhaSet) = (true, false);
                BtlItemCommandInit(app, app.SemiAutoFlg, ref isPhaKeep, ref isPhaSet, false);
                break;
            case BtlChoice.Guard:
                EnterPhaseOfCommand(app);
                BtlActionTaiki(app);
                break;
            case BtlChoice.Escape:
                EnterPhaseOfCommand(app);
                (app.genFlg, app.btl_com_dat, app.dialogAniTime) = (0, BtlCommand.Escape, 0);
                battleScreens.AskEscape(app);
                break;
            case BtlChoice.Auto:
                (app.selBtlBk, app.btl_auto_flg, app.btl_auto_flg_keep) = (0, false, true); // it begins in the next frame
                break;
            case BtlChoice.Formation:
                EnterPhaseOfCommand(app);
                for (var place = 0; place < Hensu.PartySlots; place++)
                    if (GetCharaID(app, place) != -1)
                        app.btl_chr_keep_area[place] = app.btl_chr_area[place];
                battleScreens.OpenFormations(app);
                break;
        }
    }

    void EnterPhaseOfCommand(GameLib app)
    {
        app.ret_btl_pha[app.ret_btl_pha_idx++] = app.btl_pha;
        app.btl_pha = GDAT.btl_pha_tbl[app.selBtl == BtlChoice.SkillOfTurn ? BtlChoice.Magic : app.selBtl];
    }

    void AimAttack(GameLib app)
    {
        (app.btl_com_dat, app.area_check) = (BtlCommand.Attack, 0);
        BtlFastTargetSet(app, AtEnemies, 0);
        var isDecided = AimAtClicked(app);
        app.btlTagRange = -1;
        TargetAreaEfectRset(app, AtEnemies);
        if (!isDecided && (BtlLivingCountGet(app, Living.Enemies) > 1 || app.sys_save[SysByte.TargetMode] != 0))
            app.tap_key_select = true;
        else
            app.not_flip_cnt = 1;
        if (BtlChartSet(app, RoREZ.Info.Chart.CHART_KANI_SELECT)) // before the choice is seen
            earlyKeys.Clear();
    }

    void BeginSkillCommand(GameLib app, int actor)
    {
        app.SelSkillItemNum = app.SelectSkillNum = -1;
        var (isPhaKeep, isPhaSet) = (true, false);
        if (app.SemiAutoFlg)
            BtlSemiAutoSkillSet(app, actor, ref isPhaKeep, ref isPhaSet);
        if (isPhaSet)
            return;
        EnterPhaseOfCommand(app);
        var chr = GetCharaID(app, actor);
        var (isOwn, isRemembered) = (app.selBtl == BtlChoice.SpSkill, app.sys_save[SysByte.RememberCommand] != 0);
        var cursor = app.SemiAutoFlg ? app.scr_hensu[Hensu.RepeatSkill + chr]
            : isRemembered ? app.scr_hensu[(isOwn ? Hensu.LastUniqueSkill : Hensu.LastSkill) + chr]
            : -1;
        var tab = isOwn ? ListTab.None
            : isRemembered || app.SemiAutoFlg ? GetESkillType(app, cursor)
            : app.selBtl == BtlChoice.Magic ? 0
            : ListTab.Own;
        OpenSkillList(app, actor, cursor, tab);
    }

    void OpenSkillList(GameLib app, int actor, int cursor, int tab)
    {
        if (app.selBtl != BtlChoice.SpSkill && tab != ListTab.Own)
            SetBtlSklTab(app, GetCharaID(app, actor));
        battleScreens.OpenList(app, actor, app.selBtl, cursor, tab);
    }

    /// <summary>Opens the list of items, unless the last one can be repeated.</summary>
    public void BtlItemCommandInit(GameLib app, bool isSemiAuto, ref bool isPhaKeep, ref bool isPhaSet, bool isMakaisou)
    {
        const int Fighters = 0, NoSave = -1, NoTab = 0;
        var actor = GetActQueHeadChara(app);
        app.player_max = (sbyte)player_num_get(app, Fighters, NoSave);
        app.SelSkillItemNum = -1;
        if (isSemiAuto)
            BtlSemiAutoItemSet(app, actor, ref isPhaKeep, ref isPhaSet);
        if (isPhaSet)
            return;
        var cursor = isSemiAuto ? app.scr_hensu[Hensu.RepeatSkill + GetCharaID(app, actor)]
            : app.sys_save[SysByte.RememberCommand] != 0 ? app.scr_hensu[Hensu.LastBattleItem]
            : -1;
        EnterPhaseOfCommand(app);
        (isPhaKeep, isPhaSet) = (false, true);
        battleScreens.OpenList(app, actor, BtlChoice.Item, cursor, NoTab);
    }

    /// <summary>Repeats a skill, unless it is one of those that want to be chosen each time. Back from its aim, the list of skills is open.</summary>
    public void BtlSemiAutoSkillSet(GameLib app, int chrIdx, ref bool isPhaKeep, ref bool isPhaSet)
    {
        int skill = app.scr_hensu[Hensu.RepeatSkill + GetCharaID(app, chrIdx)];
        if (!IsBtlSelectSkillUse(app, skill) || !IsBtlSkillRepeatOk(app, skill) || !IsBtlRepeatSkill(app, skill))
            return;
        BtlSkillUseInit(app, skill);
        if (app.btl_pha is not (BtlPha.ChooseFriend or BtlPha.ChooseEnemy))
            return;
        (isPhaKeep, isPhaSet, app.sftKeyChg) = (false, true, 2);
        app.ret_btl_pha[app.ret_btl_pha_idx++] = BtlPha.Skills;
    }

    // The lists

    /// <summary>A frame of the lists.</summary>
    public void BtlSelectItemAndSkillCtrl(GameLib app)
    {
        var (actor, isSkills) = (GetActQueHeadChara(app), app.btl_pha == BtlPha.Skills);
        app.sftKeyChg = 2;
        if ((app.joyOldOffTrg & (Keys.Back | Keys.Second)) != 0)
        {
            if (!Driver.IsDialogRunning)
                battleScreens.GoBackInList(app, app.selBtl);
        }
        else if (isSkills)
            menu_skill_ctrl(app, actor);
        else
            menu_item_ctrl(app, actor);
        if (app.btl_pha is not (BtlPha.ChooseFriend or BtlPha.ChooseEnemy))
            return;
        app.not_flip_cnt = 1;
        if (isSkills)
            BtlSkillCursorSave(app, actor, app.btl_chr_skill[actor]);
        else
            app.scr_hensu[Hensu.LastBattleItem] = app.have_item_list[app.itemIdx];
    }

    /// <summary>Back from a list without a choice.</summary>
    public void BtlSelectItemAndSkillEnd(GameLib app)
    {
        RoREZSoftkeyOff(app);
        app.btl_chr_flg[GetActQueHeadChara(app)] &= ~BtlFlg.SkillWaits;
        (app.selectSkillIdx, app.not_flip_cnt) = (0, 1);
        GoBackToPhaseBefore(app);
        app.sftKeyChg = app.sftKeyChg2 = 0;
    }

    /// <summary>Remembers the command, to repeat it.</summary>
    public void SemAutoDataSet(GameLib app, int chrIdx, int command, int data, int tab)
    {
        var chr = GetCharaID(app, chrIdx);
        (app.scr_hensu[Hensu.RepeatCommand + chr], app.scr_hensu[Hensu.RepeatSkill + chr]) = ((short)command, (short)data);
        app.scr_hensu[Hensu.RepeatTab + chr] = (short)tab;
    }

    /// <summary>Remembers the skill for the next list.</summary>
    public void BtlSkillCursorSave(GameLib app, int idx, int skill)
    {
        if (skill >= SkillNumbers.DollSkills)
            return;
        var (chr, isUnique) = (GetCharaID(app, idx), skill >= SkillNumbers.OwnSkills);
        app.scr_hensu[(isUnique ? Hensu.LastUniqueSkill : Hensu.LastSkill) + chr] = (short)skill;
        app.scr_hensu[Hensu.LastSkillIsUnique + chr] = (short)(isUnique ? 1 : 0);
    }

    // What can be chosen

    /// <summary>The commands belong on the screen.</summary>
    public bool IsBtlCommandDraw(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        return !IsBtlBerserkerMode(app, actor) && !IsBtlEmyActionTurn(app) && (app.btl_chr_flg[actor] & BtlFlg.SkillWaits) == 0;
    }

    /// <summary>What the screen of commands shows: the character, and bits of BtlTop.</summary>
    public int GetBtlTopMakeData(GameLib app, int idx, bool turnInit)
        => GetCharaID(app, idx)
            | (turnInit ? BtlTop.TurnBegins : 0)
            | (IsBtlKoyuuLock(app, idx) ? 0 : BtlTop.UniqueSkills)
            | (IsBtlSkillLock(app, idx) ? BtlTop.NoSkills : 0)
            | (CanEscape(app) ? 0 : BtlTop.NoEscape)
            | (IsBtlItemLock(app, idx) ? BtlTop.NoItems : 0)
            | (IsValidJinkei(app) ? BtlTop.Formations : 0)
            | (app.btl_jinkei_cng_wait > 0 ? BtlTop.NoFormations : 0);

    /// <summary>The party can leave ordinary battles, and the one in which it trains.</summary>
    public static bool CanEscape(GameLib app) => app.normalBtlMode || FightRules.Has(app, FightRule.Training);

    /// <summary>The button of a command; -1 for none.</summary>
    public int GetBtlIdxChg(GameLib app, int idx) => Array.IndexOf(GDAT.BtlCommandConvertTable, idx);

    /// <summary>It cannot be chosen now, and the player is told.</summary>
    public bool IsBtlSelectCommandErr(GameLib app, int command)
    {
        const int Frames = 60;
        var reason = command switch
        {
            BtlChoice.Magic or BtlChoice.SpSkill or BtlChoice.SkillOfTurn when IsBtlSkillLock(app, -1) => "沈黙の効果で使用できません。",
            BtlChoice.Item when IsBtlItemLock(app, -1) => "この戦闘ではアイテムは使えません",
            BtlChoice.Escape when !CanEscape(app) => "今、逃げ出すわけにはいかない",
            BtlChoice.Formation when app.btl_jinkei_cng_wait > 0 => $"{app.btl_jinkei_cng_wait}ターン経過しないと陣形を変更できません",
            _ => null,
        };
        if (reason == null)
            return false;
        var time = Frames * (int)ply_speed; // nobody reads faster because the fight is fast
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        app.btl_moji_flg |= BtlMsg.Command;
        BtlMessageReq(app, reason, "", time);
        app.btlCountTime = (short)time;
        app.selBtl = command;
        app.selBtlBk = command == BtlChoice.Formation ? Array.IndexOf(GDAT.btl_com_tbl, (short)command) : command;
        return true;
    }

    /// <summary>An item can be used now. A refusal leaves its reason in skl_use_err_code.</summary>
    public bool IsBtlItemUseOK(GameLib app, int item)
    {
        const int DropsOnce = 0x80000, OnlyEarly = 0x40000, LastTurn = 99;
        app.skl_use_err_code = 0;
        if ((uint)item >= (uint)GDAT.btlItemDataTbl.Length || GDAT.btlItemDataTbl[item] is not [not -1, _, var effects, ..])
            return Refuses(app, ItemRefusal.NotNow);
        if (GDAT.item_dat_tbl[item][2] == ItemEffect.Revives && BtlLivingCountGet(app, Living.Members) == FightersOfParty(app))
            return Refuses(app, ItemRefusal.NobodyIsDown);
        var isAtWork = (effects & DropsOnce) != 0 && drop_item_use_time_chk(app);
        var isTooLate = (effects & OnlyEarly) != 0 && !(app.btlCountList[0] <= LastTurn && app.normalBtlMode);
        return !isAtWork && !isTooLate || Refuses(app, ItemRefusal.NotNow);
    }

    /// <summary>A skill was chosen.</summary>
    public bool IsCommandTypeSkill(GameLib app) => app.selBtl is BtlChoice.Magic or BtlChoice.SpSkill or BtlChoice.SkillOfTurn;

    /// <summary>An item was chosen.</summary>
    public bool IsCommandTypeItem(GameLib app) => app.selBtl == BtlChoice.Item;

    /// <summary>Nothing is chosen.</summary>
    public void SelSkillItemInit(GameLib app) => app.SelSkillItemNum = -1;

    /// <summary>The tab that lists a skill.</summary>
    public int GetESkillType(GameLib app, int skill) => skill switch { < 8 => 0, < 16 => 1, < 24 => 2, < 32 => 3, < 39 => ListTab.Special, _ => ListTab.Own };

    /// <summary>The tab to begin with.</summary>
    public int BtlSkillTabGet(GameLib app, int skill) => 0;
}
