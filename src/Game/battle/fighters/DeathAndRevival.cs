using Valtena.Engine;

/// <summary>Effects that are seen.</summary>
file static class Shown
{
    public const int Falls = 6, KeyEnemyFalls = 708, DollGoes = 499, Hurries = 473;
    public const int Reward = 990, RewardOfColumn = 991, RewardOfAll = 992, ShellOdd = 995, ShellEven = 993;
}

/// <summary>Who falls, and who comes back.</summary>
public partial class gameSystem
{
    /// <summary>The whole group falls with it.</summary>
    const int KeyEnemy = 999;

    /// <summary>Somebody falls: as usual (0), as a battle is cut short (1), without rewards (2), without a trace (3). actChrIdx has done it; -1 for whoever acts.</summary>
    public void BtlDeathSet(GameLib app, int idx, int mode, int actChrIdx)
    {
        const int NoRewards = 2, Silent = 3;
        if (!FightersInOrder(app).Contains((short)idx))
            return; // it lies there already
        var killer = actChrIdx == -1 ? GetActQueHeadChara(app) : actChrIdx;
        var keepsBody = false;
        if (mode != Silent)
        {
            keepsBody = (app.btl_chr_flg[idx] & BtlFlg.Revives) != 0 || (app.btl_chr_flg3[idx] & (BtlFlg3.RevivesAtEnd | BtlFlg3.RevivesFullyAtEnd)) != 0;
            EndWhatItDid(app, idx);
        }
        var isDoll = (app.btl_chr_flg2[idx] & BtlFlg2.Doll) != 0;
        BtlObjAnimationReqReset(app, BtlChrObjIdxGet(app, idx));
        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = 0;
        BtlChangeParameterClear(app, idx, 1);
        BtlActQueTblIdxDelete(app, idx);
        ActQueDataDeathDelete(app, idx);
        app.btl_chr_death++;
        if (idx >= app.btl_ply_max)
        {
            if (mode != Silent && IsBtlPlayer(app, killer) && app.btl_chr_hp[killer] > 0)
                RewardKiller(app, killer);
            FellEnemy(app, idx, isDoll, keepsBody, hasRewards: mode != NoRewards, killer);
        }
        else
            FellMember(app, idx, isDoll, keepsBody);
        FellDollsOf(app, idx);
        if (mode != Silent)
            RecordOverkill(app, idx);
    }

    void EndWhatItDid(GameLib app, int idx)
    {
        const int ChangedMarks = BtlFlg2.Changed | BtlFlg2.Giant | BtlFlg2.Fleet;
        if (idx == GetActQueHeadChara(app))
        {
            app.renzoku_koudou_cnt = 0;
            app.other_flg |= OtherFlg.NoTurn;
            app.active_taiki[idx] = 0;
            app.twoActionChkFlg = app.isNorAtkTuigeki = false;
            ActQueDataHeadDelete(app);
        }
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (app.btl_chr_heni_use_idx[enemy] == idx && (app.btl_chr_flg2[enemy] & BtlFlg2.Changed) != 0)
            {
                app.btl_chr_flg2[enemy] &= ~ChangedMarks;
                app.btl_chr_atk2[enemy] = app.btl_chr_def2[enemy] = app.btl_chr_int2[enemy] = app.btl_chr_mdef2[enemy] = app.btl_chr_agl2[enemy] = 0;
                BtlEmyShaderParameterInit(app, BtlChrObjIdxGet(app, enemy), 0, EnemyLook.Plain);
                BtlMessageReq(app, "変異状態が解除された", "", MessageFrames.Usual);
            }
        if (IsBtlChrHanten(app, idx))
            TurnFighter(app, idx, isAway: false);
        if (!app.countDownDeathFlg)
            app.btl_chr_flg2[idx] &= ~BtlFlg2.BlowsUp;
    }

    // Enemies

    /// <summary>What gear and the skill in use give to a member who has felled an enemy.</summary>
    void RewardKiller(GameLib app, int killer)
    {
        const int MostDefeats = 100, Turns = 2;
        if (soubi_kouka_chk(app, killer, GearEffect.GrowsByDefeats) != 0)
            app.btlKillEmyValue[killer] = (sbyte)Math.Min(app.btlKillEmyValue[killer] + 1, MostDefeats);
        app.killKasokuValue += (short)soubi_kouka_chk(app, killer, GearEffect.HurriesAfterDefeat);
        var skill = app.selectSkillIdx;
        if (SkillRow(skill)[SkillColumn.Effect] == SkillEffect.ActsAgain)
            SetActQueData(app, new(killer, FurtherAction, -1, -1, -1), -1);
        if (GetBtlSkillWithFlg(app, killer, SkillEffect.StrengthensMagic) != -1)
        {
            app.btl_chr_flg2[killer] |= BtlFlg2.JinDamageUp;
            BtlStatusCounterSet(app, killer, killer, BtlCounter.JinDamageUp, Turns, Turns);
        }
        if (GetBtlSkillWithFlg(app, killer, SkillEffect.CastsAgain) != -1 && BtlLivingCountGet(app, Living.Enemies) > 0 && srnd(app) % 100 < SkillRow(skill)[SkillColumn.Value])
        {
            app.doubleMagicFlg = true;
            app.doubleMagicIdx = skill;
            app.Attack_Target = BtlChangeDeathTarget(app, app.Attack_Target, 1);
            app.doubleMagicTargetIdx = app.btl_chr_area[app.Attack_Target];
            app.area_check = (sbyte)app.doubleMagicTargetIdx;
        }
        app.kill_ep_heel_flg |= GetBtlSkillWithFlg(app, killer, SkillEffect.GivesCostBack) != -1;
    }

    /// <summary>The skill in use when it has this effect, else -1.</summary>
    public int GetBtlSkillWithFlg(GameLib app, int actChrIdx, int flgID) => IsSkillFlgSame(app.selectSkillIdx, flgID) ? app.selectSkillIdx : -1;

    void FellEnemy(GameLib app, int idx, bool isDoll, bool keepsBody, bool hasRewards, int killer)
    {
        const int FadeTime = 80, KeyFadeTime = 120;
        var isKey = app.btl_emy_no[idx - app.btl_ply_max] == KeyEnemy;
        if (app.com_set_selUse == idx - app.btl_ply_max)
            (app.com_set_selUse, app.com_set_area_check) = (-1, -1);
        app.btldeathTime = (short)(isKey ? KeyFadeTime : FadeTime);
        app.btl_chr_flg[idx] |= BtlFlg.Dying;
        app.btl_emy_max--;
        app.btl_emy_death_cnt++;
        if (hasRewards && !isDoll)
        {
            BtlEmyKnockOutTypeCounterAdd(app, idx, killer);
            CollectRewards(app, idx);
            BtlEmyDropItemSet(app, idx, killer);
        }
        if (isDoll)
            SendDollAway(app, idx, keepsBody);
        else if (hasRewards && !IsBtlEnemyTakarabako(app, idx))
            ShowFallenEnemy(app, idx, isKey);
        if (!keepsBody && !IsRrevivalSkillUseBtl(app))
        {
            BtlEmyAreaDataDelete(app, idx);
            app.btl_chr_area[idx] = -1;
        }
        if (isKey)
            for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
                if (app.btl_chr_hp[enemy] >= 1)
                {
                    app.btl_chr_flg[enemy] &= ~BtlFlg.Revives;
                    app.btl_chr_flg3[enemy] &= ~BtlFlg3.RevivesFullyAtEnd;
                    BtlDeathSet(app, enemy, 0, -1);
                }
    }

    /// <summary>Experience, gold and skill points. Hits beyond the deadly one add to them.</summary>
    void CollectRewards(GameLib app, int idx)
    {
        const int Most = 9_999_999;
        const int Experience = 6, Gold = 7;
        var row = app.monster_dat_tbl[idx - app.btl_ply_max];
        var levels = GetBtlEmyParamLvTbl(app, idx, app.btl_chr_lv[idx]);
        var percent = BtlEmyExpRateGet(app, idx);
        var (exp, gold) = (Earned(EnemyColumn.Experience, Experience), Earned(EnemyColumn.Gold, Gold));
        int overkills = app.over_kill_num[idx], points = BtlEmySpGet(app, idx);
        app.btl_get_exp = Math.Min(app.btl_get_exp + exp, Most);
        app.btl_get_gold = Math.Min(app.btl_get_gold + gold, Most);
        if (overkills >= 2)
        {
            app.btl_get_exp_bonus = Math.Min(app.btl_get_exp_bonus + Bonus(exp), Most);
            app.btl_get_gold_bonus = Math.Min(app.btl_get_gold_bonus + Bonus(gold), Most);
        }
        app.btl_get_skill_point += points;
        app.btl_get_skill_point_bonus += Math.Max(overkills - 1, 0) + Num.Pct(points, GetBtlJinkeiKoukaValue(app, FormationNumber.Learning, FormationEffect.SkillPoints, -1));

        int Earned(int column, int value) => BtlEmyDataGet(app, row[column], levels[value], value) is var all ? all + Num.Pct(all, percent) : 0;
        int Bonus(int reward) => Math.Max(Num.Pct(reward, 5 * overkills - 5), 1);
    }

    void ShowFallenEnemy(GameLib app, int idx, bool isKey)
    {
        const int Wait = 36, ShortWait = 12, KeyWait = 54, ShortKeyWait = 18;
        var isFull = IsBtlEffectDrawOk(app);
        BtlEmyAnimationSet(app, idx - app.btl_ply_max, EnemyMotion.Falls);
        if (isKey)
        {
            Show(Shown.KeyEnemyFalls, isFull ? KeyWait : ShortKeyWait, ref app.deathEfeReqFlg);
            return;
        }
        Show(Shown.Falls, isFull ? Wait : ShortWait, ref app.deathEfeReqFlg);
        var row = app.monster_dat_tbl[idx - app.btl_ply_max];
        if (!FightRules.Has(app, FightRule.NoResult) && app.scr_flg[Flg.ArenaStart] == 0 && (row[EnemyColumn.Experience] != 0 || row[EnemyColumn.Gold] != 0))
            Show(RewardEffect(), isFull ? Wait : ShortWait, ref app.deathEfeReqFlgShou);

        void Show(int effect, int wait, ref bool wasShown)
        {
            effect_request(app, effect, idx + 1, wait, 0, 0, wasShown ? 0 : 1, 0, 0, 0);
            wasShown = true;
        }

        int RewardEffect()
        {
            if (HasHardShell(app, idx))
                return app.btl_emy_no[idx - app.btl_ply_max] % 2 != 0 ? Shown.ShellOdd : Shown.ShellEven;
            int size = row[EnemyColumn.Size], giant = app.normalBtlMode && (app.btl_chr_flg2[idx] & BtlFlg2.Giant) != 0 ? 1 : 0;
            return size switch { EnemySize.All => Shown.RewardOfAll, EnemySize.Column => Shown.RewardOfColumn + giant, _ => Shown.Reward + giant };
        }
    }

    // The party

    void FellMember(GameLib app, int idx, bool isDoll, bool keepsBody)
    {
        app.btl_ply_death++;
        FollowFallenMembers(app);
        for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
            if (app.btl_emy_atk_tag[enemy] == idx)
            {
                app.btl_emy_atk_tag[enemy] = -1;
                app.btl_chr_flg3[app.btl_ply_max + enemy] &= ~BtlFlg3.Taunts;
            }
        app.chargeAuraEfe[idx].OrNull()?.Destroy();
        if (IsDollAction(app))
            DollActionEnd(app);
        BtlObjAnimationStopAll(app, BtlChrObjIdxGet(app, idx), MemberMotion.Lies); // the last blow may have felled him already
        BtlPlyAnimationSet(app, idx, MemberMotion.Falls);
        if (isDoll)
        {
            int master = app.btl_master_idx[idx];
            if (app.btl_chr_hp[master] > 0 && soubi_kouka_chk(app, master, GearEffect.HurriesForItsDoll) != 0)
            {
                app.btl_act_que_time_cnt[master] = 0;
                BtlMessageReq(app, BtlChrNameGet(app, master), "の行動順番が早くなった！", MessageFrames.Usual);
                effect_request(app, Shown.Hurries, master + 1, 0, 0, 0, 0, 0, 0, 0);
            }
            else if (!IsBtlEffectDrawOk(app))
                BtlPlyAnimationSet(app, idx, MemberMotion.Auto);
        }
        if (keepsBody)
            return;
        if (isDoll || !IsBtlPlayer(app, idx))
        {
            SendDollAway(app, idx, keepsBody: false);
            (app.btl_chr_death_area[idx], app.btl_chr_area[idx]) = (app.btl_chr_area[idx], -1);
        }
        if (app.btl_mayose_next_btl_flg != 0)
            return; // the next battle of a chain begins, and he has fallen in an earlier one
        for (var member = FightersOfParty(app) - 1; member >= 0; member--)
            if (app.btl_chr_hp[member] >= 1 && soubi_kouka_chk(app, member, GearEffect.Avenges) is not 0 and var more)
                Avenge(app, member, more);
    }

    static void Avenge(GameLib app, int member, int more)
    {
        var thousandths = app.AvengeParUp[member] = Math.Min(app.AvengeParUp[member] + more, 10 * more);
        app.btl_chr_atk2[member] = (short)(thousandths * app.btl_chr_atk[member] / 1000);
        app.btl_chr_def2[member] = (short)(thousandths * app.btl_chr_def[member] / 1000);
    }

    /// <summary>A called doll fades away. Where it keeps its body it can be seen again.</summary>
    void SendDollAway(GameLib app, int idx, bool keepsBody)
    {
        const int Frames = 60, Wait = 20;
        var (frames, wait) = IsBtlEffectDrawOk(app) ? (Frames, Wait) : (0, 0);
        BtlObjAlphaChangeReq(app, idx, keepsBody ? 1 : 0, frames, wait);
        if (!keepsBody)
            BtlObjDestroyReq(app, idx, frames, wait);
        effect_request(app, Shown.DollGoes, idx + 1, 0, 0, 0, 0, 0, 0, 0);
    }

    /// <summary>Called dolls fall with who has called them.</summary>
    void FellDollsOf(GameLib app, int idx)
    {
        for (var doll = FightersOfParty(app); doll < app.btl_chr_max; doll++)
            if (doll != idx && app.btl_master_idx[doll] == idx && IsLivingDoll(app, doll))
            {
                app.btl_chr_flg2[doll] &= ~BtlFlg2.StrikesAtDeath;
                BtlDeathSet(app, doll, 0, -1);
            }
    }

    void RecordOverkill(GameLib app, int idx)
    {
        var further = app.over_kill_num[idx] - 1;
        if (idx >= app.btl_ply_max && further >= 1)
        {
            app.btl_max_over_kill = Math.Max(app.btl_max_over_kill, further);
            Update_Counter(app, Hensu.MostOverkills, further);
        }
        app.over_kill_num[idx] = 0;
    }

    // Back again

    /// <summary>Comes back with percent of HP, or with so many. Answers how many.</summary>
    public int BtlRevivalSet(GameLib app, int idx, int dat, int healNum)
    {
        const int KeptFlags2 = BtlFlg2.BlowsUp | BtlFlg2.MayFlee | BtlFlg2.Doll | BtlFlg2.Giant | BtlFlg2.Fleet;
        const int KeptFlags3 = BtlFlg3.RevivesAtEnd | BtlFlg3.RevivesFullyAtEnd, HpWhenFixed = 4;
        app.btl_chr_flg[idx] &= BtlFlg.Revives;
        app.btl_chr_flg2[idx] &= KeptFlags2;
        app.btl_chr_flg3[idx] &= KeptFlags3;
        app.btl_chr_stat[idx] = 0;
        for (var ailment = 0; ailment < app.btl_chr_taisei_value.GetLength(1); ailment++)
            app.btl_chr_taisei_value[idx, ailment] = 0;
        app.btl_act_que_time_cnt[idx] = app.btlChrAverageSpd * TurnLength;

        var hp = healNum;
        if (dat >= 1)
        {
            var ofGear = soubi_kouka_chk(app, idx, GearEffect.HpOfRevival);
            hp = Num.Pct(app.btl_chr_hp_max[idx], Math.Min(ofGear != 0 ? ofGear : dat, 100));
        }
        hp = soubi_kouka_chk(app, idx, GearEffect.FixedHp) != 0 ? HpWhenFixed : Math.Max(hp, 1);
        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = Math.Min(hp, app.btl_chr_hp_max[idx]);
        var wasFallen = ReturnToOrder(app, idx);
        if (idx < app.btl_ply_max)
            ReviveMember(app, idx, wasFallen);
        else
            ReviveEnemy(app, idx, wasFallen);
        return hp;
    }

    /// <summary>Back into the order of turns. False for somebody who has never left it.</summary>
    static bool ReturnToOrder(GameLib app, int idx)
    {
        var living = FightersInOrder(app).Length;
        var place = app.btl_act_que_tbl.AsSpan(0, app.btl_chr_max).IndexOf((short)idx);
        if (place < living)
            return false;
        (app.btl_act_que_tbl[living], app.btl_act_que_tbl[place]) = (app.btl_act_que_tbl[place], app.btl_act_que_tbl[living]);
        app.btl_chr_death--;
        return true;
    }

    void ReviveMember(GameLib app, int idx, bool wasFallen)
    {
        app.btl_efe_obj_id[idx].OrNull()?.Active = false;
        BtlObjAnimationStopAll(app, BtlChrObjIdxGet(app, idx), -1);
        BtlPlyAnimationSet(app, idx, MemberMotion.StandsUp);
        if (wasFallen)
            app.btl_ply_death--;
        if (app.mp_rereize_flg && soubi_kouka_chk(app, idx, GearEffect.GpOfRevival) is not 0 and var percent)
            app.btl_chr_sp[idx] = app.btl_chr_sp_write[idx] = Num.Pct(app.btl_chr_sp_max[idx], percent);
        BtlStartPassiveKoukaExection(app, idx);
        BtlJyouchuuKoukaChk(app, idx);
        FollowFallenMembers(app);
    }

    void ReviveEnemy(GameLib app, int idx, bool wasFallen)
    {
        const int StandsUp = 5, Opaque = 100, Frames = 20;
        var enemy = idx - app.btl_ply_max;
        var row = app.monster_dat_tbl[enemy];
        app.btl_chr_vector[idx] = 0;
        if (wasFallen)
            app.btl_emy_max++;
        app.btl_chr_death_turn[enemy] = 0;
        app.btl_emy_zoku[enemy] = (sbyte)row[EnemyColumn.Element];
        if (app.btl_chr_area[idx] < 0)
            app.btl_chr_area[idx] = app.mon_set_area_tbl[enemy];
        BtlEmyAreaDataSet(app, app.btl_chr_area[idx], idx, app.btl_chr_size[idx]);
        BtlEmyDropEfectMoveChk(app, idx);
        ThinkAnew(app, enemy);
        if ((row[EnemyColumn.Traits] & EnemyTrait.ActsTwice) != 0)
            app.btl_chr_flg2[idx] |= BtlFlg2.ActsTwice;
        if ((app.btl_chr_flg2[idx] & BtlFlg2.Doll) == 0)
        {
            var isMirrored = IsBtlDefaultHantenEmy(row[EnemyColumn.Look] & 0xFF);
            M_postScale(BtlChrObjIdxGet(app, idx), isMirrored ? -Math.Abs(app.btl_chr_scale[idx, 0]) : app.btl_chr_scale[idx, 0], app.btl_chr_scale[idx, 1], app.btl_chr_scale[idx, 2]);
        }
        BtlObjAnimationStop(app, BtlChrObjIdxGet(app, idx), GDATA.GDAT.emy_anime_name_tbl[EnemyMotion.Falls]);
        BtlEmyAnimationReq(app, enemy, 0, 0, 0, StandsUp);
        BtlEmyDissolve(app, BtlChrObjIdxGet(app, idx), 0);
        PutFigureInPlace(app, idx); // it has waited out of sight
        var comesSoftly = wasFallen && IsBtlEffectDrawOk(app);
        TintFighter(app, idx, comesSoftly ? 0 : 1);
        if (comesSoftly)
        {
            app.btl_chr_alpha[idx] = 0;
            BtlObjAlphaChangeReq(app, idx, Opaque, Frames, 0);
        }
    }
}
