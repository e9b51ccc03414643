using DollSystem;

/// <summary>Who acts after an action: the same fighter once more, its doll, or the next one.</summary>
public partial class gameSystem
{
    /// <summary>A further action of the same fighter, in the queue.</summary>
    const int FurtherAction = 0x8;

    /// <summary>Ends the action. A skill that was only chosen in it follows at once.</summary>
    bool PassTurnOn(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        app.act_end_idx = (short)actor;
        app.moji_time = 0;
        if (IsDollStandingUp(app, actor))
            return false;
        app.btl_pha = BtlPha.WaitForActor;
        var isFree = (app.other_flg & OtherFlg.NoTurn) != 0;
        if ((app.btl_chr_flg[actor] & BtlFlg.SkillWaits) == 0 || app.unableActFlg || isFree)
        {
            if (isFree)
                EndFreeAction(app, actor);
            if (isFree || EndAction(app, actor))
                ForgetTurn(app, actor);
        }
        app.actionUnderWay = null;
        AllowNextAction(app);
        return false;
    }

    bool IsDollStandingUp(GameLib app, int actor)
    {
        const int Longest = 300;
        if (!app.dollRevivalFlg)
            return false;
        if (!CheckDollAnimeIdleIdx(app, actor) && app.efe_chk_cnt++ < Longest)
            return true;
        app.efe_chk_cnt = 0;
        app.dollRevivalFlg = false;
        return false;
    }

    /// <summary>It counts as no turn: the fighter acts again.</summary>
    void EndFreeAction(GameLib app, int actor)
    {
        BtlNextTernInit(app);
        EndSecondAction(app, actor);
        app.other_flg &= ~OtherFlg.NoTurn;
        if (app.btl_chr_hp[actor] <= 0) // what its doll has earned is nobody else's
            (app.dollPreActionEndFlg, app.dollKasoku) = (false, 0);
    }

    static void EndSecondAction(GameLib app, int actor)
    {
        if (app.two_active_end_flg)
            app.two_active_end_flg = app.action_two_flg[actor] = false;
    }

    /// <summary>Answers whether the fighter has nothing more to do in its turn.</summary>
    bool EndAction(GameLib app, int actor)
    {
        var isWithinTurn = app.actionUnderWay is { isActOne: true } or { isInterrupt: true };
        ActQueDataHeadDelete(app);
        var isSeveral = false;
        var isOver = isWithinTurn || EndTurn(app, actor, out isSeveral);
        if (!app.chr_hanten_reset_flg)
            app.btl_chr_flg[actor] &= ~BtlFlg.SkillWaits;
        if ((app.other_flg & OtherFlg.SkillInUse) != 0)
        {
            app.other_flg &= ~OtherFlg.SkillInUse;
            app.btl_chr_flg[actor] &= ~BtlFlg.SkillInUse;
        }
        if (!isSeveral)
            EndSecondAction(app, actor);
        else if (app.renzoku_koudou_cnt > 0 && (app.btl_chr_flg2[actor] & BtlFlg2.TwiceAtOnce) != 0)
            app.renzoku_koudou_cnt--;
        app.other_flg &= ~OtherFlg.NoTurn;
        return isOver;
    }

    /// <summary>The turn is over unless something lets the fighter act again. isSeveral: it takes several actions one right after the other.</summary>
    bool EndTurn(GameLib app, int actor, out bool isSeveral)
    {
        const int Several = BtlFlg2.ActsTwice | BtlFlg2.TwiceAtOnce;
        isSeveral = false;
        var sooner = 0;
        app.btl_chr_act_cnt[actor]++;
        var actsAgain = IsBtlReAction(app, actor);
        if (actsAgain)
        {
            app.btl_chr_flg[actor] &= ~BtlFlg.SkillWaits;
            ShowFurtherAction(app, actor);
            app.repeat_flg = app.twoActionChkFlg = app.dollActionFlg = false;
        }
        else
        {
            isSeveral = (app.btl_chr_flg2[actor] & Several) == Several;
            if (!isSeveral && (app.btl_chr_flg2[actor] & BtlFlg2.SecondAction) != 0)
            {
                app.btl_chr_flg2[actor] &= ~BtlFlg2.SecondAction;
                app.action_two_flg[actor] = false;
            }
            if ((isSeveral && ActsAtOnce(app, actor)) || LetDollAct(app, actor, ref sooner))
                return false;
        }
        app.dollRevivalFlg = false;
        if (app.dollKasoku != 0)
            (sooner, app.dollKasoku) = (app.dollKasoku, 0);
        BtlNextTernInit(app);
        if (!actsAgain)
        {
            BtlActEndTimeSet(app, actor, isTurnEnd: true, isSkillCheck: false);
            BtlChrCommandKeepReset(app);
        }
        if (sooner != 0)
            BtlKasokuSet(app, actor, sooner, true);
        return true;
    }

    void ShowFurtherAction(GameLib app, int actor)
    {
        const int Further = 474;
        if (!IsBtlEffectDrawOk(app))
            return;
        var effect = effect_request(app, Further, actor + 1, 0, 0, 0, 0, 0, 0, 0);
        if (actor < app.btl_ply_max)
            app.saidou_efe_idx = (short)effect;
    }

    bool ActsAtOnce(GameLib app, int actor)
    {
        if (app.renzoku_koudou_cnt > 0)
            app.action_two_flg[actor] = false;
        if (app.action_two_flg[actor])
            return false;
        BtlNextTernInit(app);
        if (SkillRow(app.btl_chr_skill[actor])[SkillColumn.Effect] == SkillEffect.Charges)
            app.btl_chr_flg[actor] &= ~BtlFlg.SkillWaits;
        app.other_flg &= ~OtherFlg.SkillInUse;
        app.action_two_flg[actor] = app.chr_act_two_chk_flg[actor] = true;
        ShowFurtherAction(app, actor);
        app.btl_chr_flg2[actor] |= BtlFlg2.SecondAction;
        return true;
    }

    /// <summary>Answers whether the doll acts now, or its owner after it.</summary>
    bool LetDollAct(GameLib app, int actor, ref int sooner)
    {
        var isOwner = IsBtlPlayer(app, actor) && app.btl_chr_hp_write[actor] >= 1;
        var (acts, reacts) = isOwner ? CheckDollAction(app, actor) : default;
        var wasBefore = isOwner && app.dollPreActionFlg;
        if (isOwner && !reacts && IsDollAction(app))
        {
            DollActionEnd(app);
            sooner = DollCtrl.CheckEquipKoukaIdx(actor, DollEffect.DOLL_OWNER_KASOKU);
            if (wasBefore)
                (app.dollPreActionEndFlg, app.dollKasoku, sooner) = (true, sooner, 0);
        }
        if (!wasBefore && !acts && !reacts)
        {
            app.repeat_flg = app.twoActionChkFlg = app.dollActionFlg = app.dollPreActionEndFlg = false;
            return false;
        }
        BtlNextTernInit(app);
        app.other_flg &= ~OtherFlg.SkillInUse;
        app.btl_chr_flg[actor] &= ~BtlFlg.SkillWaits;
        if (acts)
            DollActionStart(app, actor);
        if (reacts)
            DollActionReStart(app, actor);
        if (acts || reacts)
            SetActQueData(app, new(actor, FurtherAction, -1, -1, -1), 0);
        return true;
    }

    static void ForgetTurn(GameLib app, int actor)
    {
        app.IsInitTurnSet = app.act_chr_flg = app.two_active_end_flg = app.chr_act_two_chk_flg[actor] = false;
        app.selectSkillIdx = 0;
        app.TurnActChrIdx = -1;
    }

    void AllowNextAction(GameLib app)
    {
        const int Always = 100;
        if (IsActQueDataNone(app))
            app.IsInitTurnSet = false; // whoever is ready is queued anew
        else
            app.act_chr_flg = true;
        for (var enemy = 0; enemy < app.btl_emy_all_max; enemy++)
            for (var i = 0; i < app.btl_emy_ev_chk[enemy].Length && GetThought(app, enemy, i, out var thought); i++)
                if (thought.Limit == Always || app.btl_emy_ev_cnt[enemy][i] < thought.Limit)
                    app.btl_emy_ev_chk[enemy][i] = false;
    }

    /// <summary>Gear lets a fighter act once more, by chance; or something else has queued it already.</summary>
    public bool IsBtlReAction(GameLib app, int idx)
    {
        if (app.repeat_flg || app.unableActFlg || (app.other_flg & OtherFlg.NoTurn) != 0 || app.non_act_flg || IsDollAction(app) || app.btl_com_dat == BtlCommand.Escape)
            return false;
        var (first, second) = (srnd(app) % 100, srnd(app) % 100);
        if (second >= GetBtlSoubiKouka(app, idx, GearEffect.ActsAgain2) && first >= GetBtlSoubiKouka(app, idx, GearEffect.ActsAgain))
            return IsActQueDataReActioneChk(app, idx);
        SetActQueData(app, new(idx, FurtherAction, -1, -1, -1), -1);
        return true;
    }
}
