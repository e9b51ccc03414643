/*
 * Takes a skill from its choice to the moment when it works. BtlSkillActionDataSet runs for a
 * frame: BtlSkillActionInit announces the skill once, IsStillStarting holds the rest back until
 * btlCountTime is used up, and then the skill fails or goes through AimSkill, PaySkill and
 * LaunchSkill in that order. AimSkill leaves the targets in btl_tag_set_tbl and Attack_Target,
 * which LaunchSkill needs for its checks, the effects and the hits. selectSkillIdx is the skill
 * carried out and may be replaced at the start, while the cost follows the one first chosen.
 */
using GDATA;

/// <summary>Effects that are shown when a skill begins.</summary>
file static class Shown
{
    /// <summary>
    /// The effect of a skill is FirstOfSkills plus its index: skill 12 shows 5112.
    /// </summary>
    public const int Aim = 442, Reached = 441, FirstOfSkills = 5100;
}

/// <summary>From the choice of a skill to its effects: it is announced, paid, aimed and shown. What it does stands in SkillEffects.cs.</summary>
public partial class gameSystem
{
    /// <summary>A frame while a chosen skill is carried out.</summary>
    public void BtlSkillActionDataSet(GameLib app)
    {
        const int WholeParty = -1;
        var actor = GetActQueHeadChara(app);
        // It is called on every frame but works only on the first. It has to come before the rest,
        // which reads the selectSkillIdx and area_check set there.
        BtlSkillActionInit(app);
        // This stays the chosen skill even when BtlSkillActionInit has put another into
        // selectSkillIdx. Waiting and cost go by it.
        int chosen = app.btl_chr_skill[actor];
        if (IsStillStarting(app, chosen))
            return;
        app.hensinFlg = false;
        app.btl_pha = BtlPha.Action;
        // This is asked after the waiting, so the state at that moment counts, and before
        // PaySkill, so a failure here costs nothing. Enemies can also fail by the party's gear:
        // strength 20 stops them on draws 0 to 19.
        if (IsSkillHatudouMiss(app, actor))
            FailSkill(app, "発動できる状態ではなかった", MessageFrames.Long);
        else if (!IsBtlChr(app, actor) && srnd(app) % 100 < soubi_kouka_chk(app, WholeParty, GearEffect.EnemiesFail))
            FailSkill(app, "スキルの発動に失敗した", MessageFrames.Long);
        else
        {
            AimSkill(app, actor);
            PaySkill(app, actor, chosen);
            LaunchSkill(app, actor, chosen);
        }
    }

    /// <summary>Its beginning, once: it is announced, and enemies show where they aim.</summary>
    public void BtlSkillActionInit(GameLib app)
    {
        const int OtherSkill = 1;
        // The flag has to be false again before the next skill, or that one would run with the
        // selectSkillIdx and aim of the last.
        if (app.BtlSkillActionDataSetFlg)
            return;
        app.BtlSkillActionDataSetFlg = true;
        var actor = GetActQueHeadChara(app);
        app.btlAction = BtlAction.Skill;
        app.selectSkillIdx = app.btl_chr_skill[actor];
        // The pattern always matches and only names the row. An enemy left alone uses the skill in
        // Extra on its own area instead; this must happen before area_check is read from
        // btl_chr_skill_tag.
        if (SkillRow(app.selectSkillIdx) is var skill && skill[SkillColumn.Effect2] == SkillEffect.OnItselfWhenAlone && BtlLivingCountGet(app, Living.Enemies) == 1)
        {
            app.selectSkillIdx = skill[SkillColumn.Extra];
            app.btl_chr_skill_tag[actor] = (sbyte)app.btl_chr_area[actor];
        }
        app.selBtl = isMagicSkill(app.selectSkillIdx) ? BtlChoice.SkillOfTurn : OtherSkill;
        app.main_koudou_data[0, 1] = (short)app.selBtl;
        // ShowStartOfSkill chooses its effect by btl_com_dat, so this has to be set before it.
        app.btl_com_dat = BtlSkillModeGet(app, app.selectSkillIdx);
        // BtlSkillMukoukaChk only sets these flags, so those of the last skill have to be cleared
        // here.
        Array.Clear(app.btl_kaihi_flg);
        Array.Clear(app.btl_bkaihi_flg);
        BtlSkillHatudouMotionSet(app, actor);
        app.area_check = app.btl_chr_skill_tag[actor];
        WarnParty(app, actor);
        ShowStartOfSkill(app, actor);
        AnnounceSkill(app, actor);
    }

    /// <summary>Marks where an enemy's skill will strike.</summary>
    void WarnParty(GameLib app, int actor)
    {
        const int AreasOfMembers = 6;
        if (IsBtlChr(app, actor) || IsSupportTypeSkill(app.selectSkillIdx))
            return;
        // SkillTargetAreaWhetherSet marks the reached areas with something other than 0. Only the
        // first 6 are looked at afterwards.
        var reached = new sbyte[BtlRow.Areas];
        SkillTargetAreaWhetherSet(app, GetSkillTargetType(app, app.selectSkillIdx, actor), app.area_check, reached);
        for (var area = 0; area < AreasOfMembers; area++)
        {
            if (reached[area] == 0)
                continue;
            // RequestEffectHere takes its place from efe_pos, so it is written anew for each area,
            // at 100 times the values of the table.
            app.efe_pos = new(GetBtlchrPosData(app, area, 0) * 100, GetBtlchrPosData(app, area, 1) * 100, GetBtlchrPosData(app, area, 2) * 100);
            RequestEffectHere(app, area == app.area_check ? Shown.Aim : Shown.Reached, BtlAreaChrGet(app, area), layer: area);
        }
    }

    /// <summary>
    /// Without effects the clock is set to 0 and nothing is shown, so that IsStillStarting has
    /// nothing left to wait for.
    /// </summary>
    void ShowStartOfSkill(GameLib app, int actor)
    {
        const int AtArea = 1, AtDoll = 2;
        if (!IsBtlEffectDrawOk(app))
        {
            app.btlCountTime = 0;
            return;
        }
        BtlEffectRequestInit(app, actor);
        DarkenStage(app, true);
        // dollTarget is shared with the other effects, so it holds only for this one request and
        // is put back below.
        app.dollTarget = IsDollAction(app);
        efe_pos_set(app, actor, app.dollTarget ? AtDoll : AtArea);
        RequestEffectHere(app, BtlSkillHatudouEffectNoGet(app, actor), actor);
        app.dollTarget = false;
    }

    void AnnounceSkill(GameLib app, int actor)
    {
        app.btl_moji_flg |= BtlMsg.Skill;
        var isMagic = IsBtlMagicKougeki(app);
        var watches = SkillRow(app.selectSkillIdx)[SkillColumn.Effect2] == SkillEffect.OnlyWatches;
        var before = watches ? BtlChrNameGet(app, actor) + "は" : isMagic ? "ジンフォース：" : "物理スキル：";
        // A skill that only watches is told at length once in a turn: when turnOfWords is already
        // this turn, the message is short. Without effects every message is short.
        var isTold = watches && app.turnOfWords == app.btl_all_trun;
        BtlMessageReq(app, before, GetSkillName(app, app.selectSkillIdx),
            isTold || !IsBtlEffectDrawOk(app) ? MessageFrames.Short : watches ? MessageFrames.Long : MessageFrames.Usual);
        app.btl_skl_msg_flg = isMagic;
    }

    /// <summary>Begins an effect at efe_pos that belongs to a fighter; -1 for nobody.</summary>
    int RequestEffectHere(GameLib app, int effect, int fighter, int wait = 0, int layer = 0, bool isOtherRange = false)
        => effect_request(app, effect, fighter + 1, wait, layer, wait == 0 ? 1 : 0, isOtherRange ? 1 : 0, app.efe_pos.X, app.efe_pos.Y, app.efe_pos.Z);

    /// <summary>The user's movement.</summary>
    public void BtlSkillHatudouMotionSet(GameLib app, int actIdx)
    {
        const int Casts = 1, Strikes = 2;
        // Enemies move only for types 1 and 2. A member casts whatever the type is when no effects
        // are drawn outside isOuenMode; otherwise the type decides, and other types leave it
        // still.
        int motion = GDAT.skl_hatudou_motion_type[app.selectSkillIdx];
        if (!IsBtlChr(app, actIdx))
        {
            if (motion is Casts or Strikes)
                BtlEmyAnimationSet(app, actIdx - app.btl_ply_max, motion == Casts ? EnemyMotion.Casts : GDAT.btlEmyBSkillMotion[app.btl_chr_img_no[actIdx]]);
        }
        else if (!IsBtlEffectDrawOk(app) && !app.isOuenMode || motion == Casts)
            BtlPlyAnimationSet(app, actIdx, MemberMotion.Casts);
        else if (motion == Strikes)
            BtlPlyAnimationSet(app, actIdx, MemberMotion.Strikes);
    }

    /// <summary>The effect of its beginning.</summary>
    public int BtlSkillHatudouEffectNoGet(GameLib app, int actChrIdx) => app.btl_com_dat == BtlCommand.Magic ? 5 : 8;

    // It waits until its beginning was seen

    bool IsStillStarting(GameLib app, int skill)
    {
        var isShown = IsBtlEffectDrawOk(app);
        // A skill that waits runs the clock down, twice as fast without effects: from 10 at
        // ply_speed 4 it goes 6, 2, 0, or else 2, 0. A skill that does not wait begins at once in
        // either case.
        if (IsHatudouEffectWait(app, skill))
            app.btlCountTime = (short)Math.Max(app.btlCountTime - (int)ply_speed * (isShown ? 1 : 2), 0);
        else if (isShown)
            app.btlCountTime = 0;
        else
            return false;
        return app.btlCountTime != 0;
    }

    /// <summary>The skill waits for it.</summary>
    public bool IsHatudouEffectWait(GameLib app, int useSkillID)
        => IsBtlEffectWaitSkill(app, useSkillID)
            || (IsSkillTypeMagic(useSkillID) || !IsBtlChrActionTurn(app)) && !IsBtlEffectWaitNonSkill(app, useSkillID);

    /// <summary>Skills that always wait.</summary>
    public bool IsBtlEffectWaitSkill(GameLib app, int useSkillID) => GDAT.waitSkillTbl.AsSpan().Contains(useSkillID);

    /// <summary>Skills that never do.</summary>
    public bool IsBtlEffectWaitNonSkill(GameLib app, int useSkillID) => GDAT.nonWaitSkillTbl.AsSpan().Contains(useSkillID);

    // It can fail

    void FailSkill(GameLib app, string message, int time)
    {
        // The message comes after the phase has been set to ActionWait, and nothing has been
        // launched by then.
        BtlSkillHatudouMissEnd(app);
        BtlMessageReq2(app, message, time);
    }

    /// <summary>The user cannot use skills now.</summary>
    public bool IsSkillHatudouMiss(GameLib app, int cidx)
        => !IsDollAction(app) && ((app.btl_chr_stat[cidx] & (BtlStat.Sleep | BtlStat.SkillLock)) != 0 || (app.btl_chr_flg3[cidx] & BtlFlg3.Flinches) != 0
            || IsBtlChrHanten(app, cidx) || IsBtlBerserkerMode(app, cidx));

    /// <summary>It only strikes.</summary>
    public bool IsBtlBerserkerMode(GameLib app, int idx)
        => (app.btl_chr_flg2[idx] & BtlFlg2.Berserk) != 0 || (app.btl_chr_stat[idx] & BtlStat.Rampage) != 0 && app.BtlBousouIgnoreFlg[idx] || app.konran_bousou_flg;

    // It is aimed and paid

    void AimSkill(GameLib app, int actor)
    {
        BtlTargetReset(app);
        BtlTargetSetRange(app, app.area_check, GetSkillTargetType(app, app.selectSkillIdx, actor), 0);
        app.Attack_Target = -1;
        // The first target on which the skill works becomes Attack_Target. If there is none it
        // stays -1, and LaunchSkill lets the skill fail.
        foreach (var target in app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max))
            if (target != -1 && !IsBtlSkillNotTarget(app, target))
            {
                app.Attack_Target = target;
                break;
            }
    }

    /// <summary>The skill does not work on it.</summary>
    public bool IsBtlSkillNotTarget(GameLib app, int target)
    {
        // Skills that revive may aim at the fallen and leave out only dolls; all others need a
        // target with at least 1 HP.
        return SkillRow(app.selectSkillIdx)[SkillColumn.Effect] is SkillEffect.Revives or SkillEffect.Revives2 or SkillEffect.Revives3
            ? (app.btl_chr_flg2[target] & BtlFlg2.Doll) != 0 : app.btl_chr_hp[target] < 1;
    }

    /// <summary>
    /// HP, GP and charge are kept as they were before the cost, for enemies too. KeepForDrain later
    /// compares btl_keep_sp with the maximum.
    /// </summary>
    void PaySkill(GameLib app, int actor, int chosen)
    {
        (app.btl_keep_hp, app.btl_keep_sp, app.btl_keep_bp) = (app.btl_chr_hp_write[actor], app.btl_chr_sp_write[actor], app.btl_chr_bp_write[actor]);
        // Only a player's fighter pays, and a repeated skill is not paid again.
        if (IsBtlPlayer(app, actor) && !app.repeat_flg)
        {
            // The draw is made even when the flag is set already, and a failed draw does not take
            // the flag back. Both draws come before the cost is reckoned.
            app.RanHandouZeroFlg |= srnd(app) % 100 < soubi_kouka_chk(app, actor, GearEffect.FreeAtTimes);
            if (IsPowSkill(chosen))
                app.btlEveryActResetFlg[EveryActFlg.SkillIsFree] |= srnd(app) % 100 < soubi_kouka_chk(app, actor, GearEffect.SpSkillsFreeAtTimes);
            BtlMpBpShouhiSet(app, actor, chosen);
        }
        if (!app.isOuenMode)
            BtlSkillUseCountAdd(app);
    }

    /// <summary>Pays for it: magic with GP, special skills with charge.</summary>
    public void BtlMpBpShouhiSet(GameLib app, int actIdx, int useSkillID)
    {
        var cost = GetSkillShouhi(app, actIdx, useSkillID, false);
        if (BtlPassiveKoukaExection(app, actIdx, PassiveEffect.MagicFreeAtTimes))
            cost = 0;
        if (IsBtlSoubiKoukaExection(app, actIdx, GearEffect.ChargeLessWhenWell, useSkillID))
            cost -= soubi_kouka_chk(app, actIdx, GearEffect.ChargeLessWhenWell);
        // The passive makes the cost 0 and gear may bring it below that; then nothing is taken,
        // rather than something given back.
        if (cost < 1)
            return;
        if (isMagicSkill(useSkillID))
        {
            // The full cost is remembered, but GP stops at 0: with 5 left and a cost of 8, 8 is
            // kept and 0 remains.
            app.btl_shouhi_ep_keep = cost;
            SetGp(app, actIdx, Math.Max(app.btl_chr_sp_write[actIdx] - cost, 0));
            return;
        }
        app.btl_chr_bp_write[actIdx] = Math.Max(app.btl_chr_bp_write[actIdx] - cost, 0);
        // Charge is written to the script's variables as well, under the number of the character
        // and not of the fighter.
        app.scr_hensu[Hensu.Charge + GetCharaID(app, actIdx)] = (short)app.btl_chr_bp_write[actIdx];
    }

    /// <summary>What a fighter has of GP; a member's outlast the battle.</summary>
    void SetGp(GameLib app, int fighter, int gp)
    {
        // Both copies are set together, so that the shown value and the one reckoned with do not
        // drift apart.
        app.btl_chr_sp[fighter] = app.btl_chr_sp_write[fighter] = gp;
        if (IsBtlPlayer(app, fighter))
            app.scr_hensu[Hensu.Mp + GetCharaID(app, fighter)] = (short)gp;
    }

    /// <summary>Counts it for records and missions.</summary>
    public void BtlSkillUseCountAdd(GameLib app)
    {
        const int NotCounted = 0;
        // Repeated skills and those of enemies are left out, so one choice raises a record only
        // once.
        if (!IsBtlSkillUse(app) || !IsBtlActQueDataHeadPlyer(app) || app.repeat_flg || app.btlOneTurnResetFlg[NotCounted])
            return;
        if (isMagicSkill(app.selectSkillIdx))
            Count(Hensu.GeneForcesUsed, 6, 12);
        else if (IsPowSkill(app.selectSkillIdx))
            Count(Hensu.SpecialSkillsUsed, 5, 15, 26, 35);

        // The record and each of the missions given grow by 1.
        void Count(int record, params ReadOnlySpan<int> missions)
        {
            Update_Counter(app, record, 1);
            foreach (var mission in missions)
                PanelMissionCounterAdd(app, mission, 1);
        }
    }

    // It begins to work

    void LaunchSkill(GameLib app, int actor, int chosen)
    {
        const int LooksSharply = 100, MessageTime = 110;
        var skill = SkillRow(app.selectSkillIdx);
        var effect = skill[SkillColumn.Effect];
        // Both effects call a doll, but only Calls then skips the checks below, so it needs no
        // target.
        if (effect is SkillEffect.Calls or SkillEffect.CallsAgain)
            BtlHitogataShoukan(app);
        if (effect != SkillEffect.Calls)
        {
            // This failure and the next come after PaySkill, and nothing here gives the cost back.
            if (!IsBtlSkillUseOK(app, actor, app.selectSkillIdx, 1))
            {
                BtlSkillHatudouMissEnd(app);
                BtlMessageReq(app, GetSkillName(app, app.selectSkillIdx), "の発動に失敗した", MessageTime);
                return;
            }
            if (app.Attack_Target == -1)
            {
                var isLocked = IsLockSkill(app, app.selectSkillIdx);
                FailSkill(app, isLocked ? "スキル(固定範囲攻撃)の対象がいなかった" : "対象が見つかりませんでした・・・", MessageTime);
                return;
            }
            // The flags of evasion have to stand before the hits are reckoned below.
            BtlSkillMukoukaChk(app);
        }
        BtlSkillActionKoukaExection(app);
        // The draw is made only for this effect; for others the result is false. With a value of
        // 30 and gear of 20, draws 0 to 49 succeed, but gear counts only when Extra is 100.
        app.is0 = effect == SkillEffect.LooksClosely
            && srnd(app) % 100 < skill[SkillColumn.Value] + (skill[SkillColumn.Extra] == LooksSharply ? soubi_kouka_chk(app, actor, GearEffect.SharpensEye) : 0);
        // The effects walk through btl_tag_set_tbl, which BtlMultiAttackSkillCtrl resets for
        // skills of several hits, so they have to be asked for first.
        if (IsBtlEffectDrawOk(app))
            BtlSkillEffectReq(app, actor, false);
        BtlMultiAttackSkillCtrl(app);
        BtlNakamaYobuCtrl(app);
        // The reward goes by the chosen skill, like the cost, and not by one that took its place.
        if (isMagicSkill(chosen) && IsBtlPlayer(app, actor))
            BtlSpAdd(app, actor, 1);
        // An enemy with the trait NoWaits does not set the flag; everybody else does.
        if (IsBtlChr(app, actor) || !HasTrait(app, actor, EnemyTrait.NoWaits))
            app.other_flg |= OtherFlg.SkillInUse;
        app.skill_act_flg = true;
    }

    /// <summary>Its aim is fixed.</summary>
    public bool IsLockSkill(GameLib app, int sklNo) => GDAT.lockSkillTypeTbl.AsSpan().Contains(GetSkillTargetType(app, sklNo, GetActQueHeadChara(app)));

    /// <summary>Who evades an enemy's skill, by gear.</summary>
    public void BtlSkillMukoukaChk(GameLib app)
    {
        if (IsBtlChrActionTurn(app) || IsSupportTypeSkill(app.selectSkillIdx))
            return;
        var isStruck = IsBtlButuriKougeki(app);
        foreach (var target in app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max))
        {
            // Places without a target and enemies are passed over, as only the party's side evades
            // here.
            if (target == -1 || target >= app.btl_ply_max)
                continue;
            // Gear against the skill's own type is tried first and sets only the flag of that
            // type. Gear against all skills gets its own draw only when the first has failed, and
            // sets both.
            if (Evades(target, isStruck ? GearEffect.EvadesStrikes : GearEffect.EvadesMagic))
                (isStruck ? app.btl_bkaihi_flg : app.btl_kaihi_flg)[target] = true;
            else if (Evades(target, GearEffect.EvadesSkills))
                app.btl_bkaihi_flg[target] = app.btl_kaihi_flg[target] = true;
        }

        // The draw runs from 1 to 100 and has to stay below the strength, so fighters without such
        // gear never evade.
        bool Evades(int target, int effect) => srnd(app) % 100 + 1 < soubi_kouka_chk(app, target, effect);
    }

    /// <summary>Nothing works at this moment.</summary>
    public void BtlSkillActionKoukaExection(GameLib app) { }

    /// <summary>Shows it on all targets, one after the other.</summary>
    public void BtlSkillEffectReq(GameLib app, int actIdx, bool kyouseiReq)
    {
        const int Aside = 140, AtArea = 0, AtDoll = 2;
        var skill = SkillRow(app.selectSkillIdx);
        // Wide ranges aimed at the back row get their effect moved aside. The remainder gives the
        // area within its side, and dividing by the width gives the row; areas below BtlRow.Areas
        // are the party's.
        if (skill[SkillColumn.Range] is SkillRange.TwoOfColumn or SkillRange.Square && !IsBackAreaAimNonHoseiSkill(app, app.selectSkillIdx)
            && app.area_check % BtlRow.Areas / BtlRow.Width == BtlRow.Back)
        {
            var isAtParty = app.area_check < BtlRow.Areas;
            app.efe_ofs_pos.X = isAtParty ? app.efe_ofs_pos.X + Aside : -Aside;
            efeMovChrPosOfsX = isAtParty ? 1.4f : -1.4f;
        }
        // kyouseiReq shows the effect even for skills listed as having none.
        if (kyouseiReq || !IsNonEffectSkill(app, app.selectSkillIdx))
        {
            if (skill[SkillColumn.Effect] != SkillEffect.Calls)
                BtlEffectWaitSet(app, app.area_check);
            app.dollTarget |= IsSkillFlgSame(app.selectSkillIdx, SkillEffect.TakesBattery);
            app.battle_efe_idx = -1;
            foreach (var target in app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max))
            {
                if (target == -1)
                    continue;
                efe_pos_set(app, target, app.dollTarget ? AtDoll : AtArea);
                // Each target's effect begins after its own wait time, so they follow one another
                // when those times differ.
                var request = RequestEffectHere(app, Shown.FirstOfSkills + app.selectSkillIdx, target, app.btl_req_wait_time[target], app.area_check,
                    IsSkillHaniChg(app, app.selectSkillIdx, actIdx));
                // The last request that succeeded is kept. A failed one does not overwrite it, and
                // -1 remains only when none began.
                if (request != -1)
                    app.battle_efe_idx = (short)request;
            }
            app.dollTarget = false;
            if (IsMissing(EffectWorkTable.OfSkill(app.selectSkillIdx)))
                app.moji_time = Math.Min(app.moji_time, 1); // its name can be read while its numbers are seen
        }
        // The offset is shared, so it is put back to 0 or the next effect would be moved aside as
        // well.
        app.efe_ofs_pos.X = 0;
    }

    /// <summary>Its effect is not moved for those behind.</summary>
    public bool IsBackAreaAimNonHoseiSkill(GameLib app, int useSkillID) => GDAT.nonHoseiSkillTbl.AsSpan().Contains(useSkillID);

    /// <summary>It has no effect to show.</summary>
    public bool IsNonEffectSkill(GameLib app, int sklID) => GDAT.nonEffectSkillTbl.AsSpan().Contains((short)sklID);

    /// <summary>Its range is another one for this user.</summary>
    public bool IsSkillHaniChg(GameLib app, int sklIdx, int showChrIdx) => GetSkillTargetType(app, sklIdx, showChrIdx) != SkillRow(sklIdx)[SkillColumn.Range];

    /// <summary>Where a member stands on an area: x, y or z.</summary>
    public float GetBtlchrPosData(GameLib app, int posIdx, int xyzIdx)
        => app.smallParty is { } places ? GDAT.btl_chr_pos_few_tbl[places + posIdx][xyzIdx] : GDAT.btl_chr_pos_dat_sub[posIdx][xyzIdx];
}
