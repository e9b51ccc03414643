using Slb;

/// <summary>Flight from a battle.</summary>
public partial class gameSystem
{
    /// <summary>What enemies stay when they are gone.</summary>
    const int KindsOfEnemies = BtlFlg2.MayFlee | BtlFlg2.Giant | BtlFlg2.Fleet;

    // The party

    /// <summary>A frame of the party's flight.</summary>
    public void BtlPlyEscapeCtrl(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        if ((app.btl_chr_flg[actor] & (BtlFlg.Fled | BtlFlg.FailedToFlee)) == 0)
            BeginEscape(app, actor);
        else
            GoOnFleeing(app, actor);
    }

    void BeginEscape(GameLib app, int actor)
    {
        const int Escape = 48;
        var (isFree, isTraining) = (CanEscape(app), FightRules.Has(app, FightRule.Training));
        if (isFree)
        {
            GiveRewardsUp(app);
            if (!isTraining)
                RunAway(app, actor);
            var who = get_chr_name(app, GetCharaID(app, actor)) + (FightersOfParty(app) == 1 ? "は" : "たちは");
            BtlMessageReq(app, isTraining ? "戦闘終了！" : who, isTraining ? "" : "逃げ出した", MessageFrames.Usual);
            efe_all_reset(app);
            (app.battle_flg, app.battle_end_flg) = (false, true);
            app.btl_chr_flg[actor] |= BtlFlg.Fled;
        }
        else
        {
            app.btl_chr_flg[actor] |= BtlFlg.FailedToFlee;
            BtlMessageReq(app, "", "まわりこまれた！", MessageFrames.Usual);
        }
        app.sftKeyChg = app.sftKeyChg2 = 0;
        if (isFree)
            app.moji_time = Escape;
        app.btlCountTime = (short)(isFree ? Escape : app.moji_time - 1);
    }

    static void GiveRewardsUp(GameLib app)
    {
        app.btl_emy_max = app.get_item_cnt = app.mayose_btl_num = 0;
        app.btl_get_exp = app.btl_get_exp_bonus = app.btl_get_gold = app.btl_get_gold_bonus = 0;
        app.btl_get_skill_point = app.btl_get_skill_point_bonus = 0;
    }

    /// <summary>Whoever lives turns round and runs, dolls too.</summary>
    void RunAway(GameLib app, int actor)
    {
        const int View = 20, Frames = 40, Easing = 2;
        const float Way = 8;
        app.btl_chr_flg[actor] = 0;
        app.btl_chr_flg2[actor] &= KindsOfEnemies | BtlFlg2.Doll | BtlFlg2.BlowsUp;
        for (var member = 0; member < app.btl_ply_max; member++)
        {
            var model = BtlChrObjIdxGet(app, member);
            if (app.btl_chr_hp[member] <= 0 || !GSYS.isCobj3dLoad[model] || GSYS.cobj3d_tbl[model]?.Transform.LocalPosition is not { } place)
                continue;
            if (!IsBtlChrHanten(app, member))
                TurnRound(app, member, model);
            BtlObjPositionChgReq(app, member, place.X - Way, place.Y, place.Z, View, Frames, 0, Easing);
            BtlPlyAnimationSet(app, member, MemberMotion.Walks);
            if (IsBtlPlayer(app, member) && GetCharaID(app, member) is var chr && GSYS.isCobj3dLoad[ModelSlot.Dolls + chr] && DollSystem.DollCtrl.GetBatteryIdx(member) > 0)
                Mirror(app, member, ModelSlot.Dolls + chr);
        }
    }

    void TurnRound(GameLib app, int fighter, int model)
    {
        Mirror(app, fighter, model);
        app.btl_chr_vector[fighter] = 1;
    }

    void Mirror(GameLib app, int fighter, int model) => M_postScale(model, -app.btl_chr_scale[fighter, 0], app.btl_chr_scale[fighter, 1], app.btl_chr_scale[fighter, 2]);

    void GoOnFleeing(GameLib app, int actor)
    {
        var hasFailed = (app.btl_chr_flg[actor] & BtlFlg.FailedToFlee) != 0;
        app.btlCountTime -= (short)ply_speed;
        if (app.btlCountTime <= 0)
        {
            app.btlCountTime = 0;
            app.btl_pha = BtlPha.End;
            if (hasFailed)
            {
                (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, 0);
                app.btl_chr_flg[actor] &= ~(BtlFlg.FailedToFlee | BtlFlg.SkillWaits);
            }
        }
        if (!hasFailed && !FightRules.Has(app, FightRule.Training))
            FadeParty(app);
    }

    /// <summary>The party is gone when half of the time is over.</summary>
    void FadeParty(GameLib app)
    {
        const int Gone = 24;
        var opacity = Math.Clamp((app.btlCountTime - Gone) / (float)Gone, 0, 1);
        for (var member = 0; member < app.btl_ply_max; member++)
        {
            var isMember = IsBtlPlayer(app, member);
            if (!isMember && app.btl_chr_hp[member] <= 0)
                continue;
            var (r, g, b) = (app.btl_chr_col[member, 0], app.btl_chr_col[member, 1], app.btl_chr_col[member, 2]);
            g3d_col_set_chr_sub(app, member, r, g, b, opacity, 0, 0);
            if (!isMember)
                continue;
            foreach (var model in (ReadOnlySpan<int>)[ModelSlot.Dolls, ModelSlot.DollShadows])
                if (GSYS.isCobj3dLoad[model + GetCharaID(app, member)])
                    g3d_col_set(app, model + GetCharaID(app, member), r, g, b, opacity);
        }
    }

    /// <summary>The question, asked without a screen of its own.</summary>
    public void BtlPlyEscapeAskCtrl(GameLib app)
    {
        const long No = 0x40000, Yes = 0x80000;
        var isTapped = (app.joyOldOffTrg & (No | Yes)) != 0;
        var answer = (byte)(isTapped ? (app.joyOldOffTrg & No) != 0 ? 1 : 0 : app.genFlg);
        var isBack = (app.joyTrg & (Keys.Back | Keys.Second)) != 0;
        var isMoved = !isTapped && (app.joyCnt & (Keys.Right | Keys.Left)) == Keys.Right;
        if (!isBack && (isMoved || (isTapped && answer != app.genFlg && touch_mode == 0)))
        {
            app.genFlg ^= 1;
            snd_req_sub(app, Se.Cursor, AudioTable.CH_SE);
            return;
        }
        if (!isBack && !isTapped && (app.joyTrg & Keys.Confirm) == 0)
            return;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        if (isBack || answer != 0)
            EscapeDeclined(app);
        else
            EscapeConfirmed(app);
    }

    // Enemies

    /// <summary>A frame of an enemy's flight.</summary>
    public void BtlActionEscapeEmy(GameLib app)
    {
        if (app.btlCountTime != 0)
            return;
        var actor = GetActQueHeadChara(app);
        if (!IsBtlChr(app, actor) && app.btl_chr_hp[actor] > 0)
            LeaveBattle(app, actor);
        if (app.btl_emy_max == app.takara_num && IsBtlEmyZenmetu(app))
        {
            (app.btl_pha, app.btlPhaEndChk, app.renzoku_koudou_cnt) = (BtlPha.ActionEnd, 0, 0);
            app.other_flg |= OtherFlg.NoTurn;
        }
        else
        {
            app.actionUnderWay = null;
            (app.btl_pha, app.act_chr_flg, app.IsInitTurnSet) = (BtlPha.WaitForActor, !IsActQueDataNone(app), false); // somebody may wait already
        }
    }

    void LeaveBattle(GameLib app, int fighter)
    {
        var enemy = fighter - app.btl_ply_max;
        if (app.com_set_selUse == enemy)
            (app.com_set_selUse, app.com_set_area_check) = (-1, -1);
        ObjLayerDisable(app, ModelSlot.Enemies + enemy);
        ObjLayerDisable(app, ModelSlot.EnemyShadows + enemy);
        BtlEmyAreaDataDelete(app, fighter);
        app.btl_chr_hp[fighter] = app.btl_chr_hp_write[fighter] = 0;
        app.btl_chr_flg[fighter] = app.btl_chr_flg3[fighter] = app.btl_chr_stat[fighter] = 0;
        app.btl_chr_flg2[fighter] &= KindsOfEnemies;
        for (var ailment = 0; ailment < app.btl_chr_taisei_value.GetLength(1); ailment++)
            app.btl_chr_taisei_value[fighter, ailment] = 0;
        app.btl_chr_alpha[fighter] = 0;
        app.dam_bar_write_flg[fighter] = false;
        g3d_col_set_chr_sub(app, fighter, app.btl_chr_col[fighter, 0], app.btl_chr_col[fighter, 1], app.btl_chr_col[fighter, 2], 0, 0, 0);
        BtlActQueTblIdxDelete(app, fighter);
        ActQueDataDeathDelete(app, fighter);
        app.btl_emy_max--;
        app.btl_chr_death++;
    }
}
