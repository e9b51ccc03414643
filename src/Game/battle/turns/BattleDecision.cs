using Slb;

/// <summary>Whether a battle is lost or won now.</summary>
public partial class gameSystem
{
    /// <summary>Ends the battle when one side is beaten. Answers whether the next turn has to wait.</summary>
    bool DecideBattle(GameLib app)
    {
        if (!app.btlNonPositionResetFlg)
            BtlChrPositionReset(app, false);
        app.btlNonPositionResetFlg = false;
        DarkenStage(app, false);
        if (app.btl_ply_death + BtlPlyLivingHitogataGet(app) == app.btl_ply_max)
        {
            LoseBattle(app);
            return true;
        }
        if (!BtlWinChk(app))
            return false;
        if (IsBtlEmyZenmetu(app))
            WinBattle(app);
        return true;
    }

    static void EndTurnsAndKeys(GameLib app)
    {
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.other_flg = 0;
        app.battle_flg = false;
        app.battle_end_flg = true;
    }

    void StopAutoBattle(GameLib app)
    {
        app.btl_auto_flg_keep = false;
        BtlAutoChangeChk(app);
    }

    /// <summary>Called dolls fall with the party.</summary>
    void LoseBattle(GameLib app)
    {
        const int MessageTime = 300;
        bgm_req(app, Music.Defeat, 0);
        for (var fighter = FightersOfParty(app); fighter < app.btl_ply_max; fighter++)
            if (IsLivingDoll(app, fighter))
            {
                app.btl_chr_flg2[fighter] &= ~BtlFlg2.StrikesAtDeath;
                BtlDeathSet(app, fighter, 0, -1);
            }
        StopAutoBattle(app);
        EndTurnsAndKeys(app);
        app.btlCountTime = 0;
        app.btlWinFlg = false;
        app.btl_pha = BtlPha.Defeat;
        var isSpared = app.scr_hensu[Hensu.MessageGameState] != 0 && app.scr_hensu[Hensu.MessageGameKind] == MessageGame.BattleMayBeLeft;
        if (app.normalBtlMode || isSpared || app.scr_hensu[Hensu.MessageGameKind] == MessageGame.BattleMayBeLost)
            app.scr_flg[Flg.PartyLost] = 1; // scenes ask for it
        if (app.normalBtlMode || !isSpared)
            app.zenmetu_flg = true;
        if (!app.normalBtlMode && !isSpared)
            app.btl_moji_flg = 0;
        ActQueDataInit(app);
        BtlMessageReq(app, "全滅した・・・", "", MessageTime);
    }

    void WinBattle(GameLib app)
    {
        const int Enjoyed = 400, ShortlyEnjoyed = 60;
        ResetTotalDamage(app);
        EndTurnsAndKeys(app);
        app.btlWinFlg = true;
        if (IsDollAction(app))
            DollActionEnd(app);
        app.btl_pha = BtlPha.Victory;
        if (!IsSkipped(app))
        {
            for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
                if (app.btl_chr_hp[enemy] <= 0)
                {
                    app.btl_chr_alpha[enemy] = 0;
                    TintFighter(app, enemy, 0);
                }
            app.btlCountTime = Enjoyed;
            app.moji_time = Enjoyed;
        }
        if (app.battle_kyousei_end_flg)
        {
            app.btlCountTime = ShortlyEnjoyed;
            app.moji_time = ShortlyEnjoyed;
        }
        if (app.mayose_btl_num != 0 && --app.mayose_btl_num != 0)
        {
            app.btlCountTime = 1;
            app.moji_time = 1;
        }
        else
            CelebrateVictory(app);
        app.scr_flg[Flg.PartyLost] = 0;
        if (FightRules.Has(app, FightRule.NeverFalls) || FightRules.Has(app, FightRule.BoxAlone) || app.battle_kyousei_end_flg || app.mayose_btl_num != 0)
            return;
        bgm_stop(app);
        snd_req_sub(app, Se.Victory, AudioTable.CH_ZIN);
    }

    /// <summary>The total of damage is counted anew. What the hits in a row have done so far is kept beside it.</summary>
    static void ResetTotalDamage(GameLib app)
    {
        app.damageBefore += app.btlTotalDamage;
        for (var i = 0; i < app.addBtlTotalDamageReqIdx; i++)
            app.damageBefore += app.addBtlTotalDamageReq[i];
        (app.addBtlTotalDamageWaitMax, app.btl_total_dam_roop_cnt) = (3, 1);
        app.btlTotalDamage = app.addBtlTotalDamageReqIdx = app.addBtlTotalDamageWait = 0;
    }

    /// <summary>Nothing lasts any longer, and who lives raises the arms.</summary>
    void CelebrateVictory(GameLib app)
    {
        StopAutoBattle(app);
        for (var member = app.btl_ply_max - app.btl_ply_kara_num - 1; member >= 0; member--)
        {
            app.btl_chr_flg[member] = app.btl_chr_flg2[member] = app.btl_chr_flg3[member] = 0;
            if (app.btl_chr_hp[member] <= 0 || app.battle_kyousei_end_flg)
                continue;
            BtlObjAnimationStopAll(app, BtlChrObjIdxGet(app, member), -1);
            BtlPlyAnimationSet(app, member, MemberMotion.Cheers);
        }
    }
}
