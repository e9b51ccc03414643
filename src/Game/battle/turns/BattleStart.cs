using GDATA;

/// <summary>What works on the fighters as a battle begins.</summary>
public partial class gameSystem
{
    const int WholeBattle = 99;

    /// <summary>Everything that works as the battle begins. What is shown of it follows one after the other.</summary>
    public void PhaBtlInitKoukaChk(GameLib app)
    {
        const int WalkIn = 55;
        if (!IsSkipped(app))
            app.btl_start_mov_wait = WalkIn;
        BtlStatChgEfeReqFlgReset(app);
        var wait = 0;
        for (var fighter = 0; fighter < FightersOfParty(app); fighter++)
        {
            if (app.btl_mayose_next_btl_flg == 0)
                BtlJyouchuuKoukaChk(app, fighter, ref wait);
            BtlStartSoubiKoukaExection(app, fighter, ref wait);
            BtlStartPassiveKoukaExection(app, fighter);
            BtlStartCharaTougijyouRankKoukaExection(app, fighter, ref wait);
            if (IsNonIjyouMotion(app, fighter))
                BtlPlyAnimationSet(app, fighter, MemberMotion.Weak);
        }
        wait = 0;
        BtlStatChgEfeReqFlgReset(app);
        for (int fighter = app.btl_ply_max; fighter < app.btl_chr_max; fighter++)
            BtlStartEnemyTougijyouRankKoukaExection(app, fighter, ref wait);
    }

    /// <summary>What always works on a fighter, at once.</summary>
    public void BtlJyouchuuKoukaChk(GameLib app, int idx)
    {
        var wait = 0;
        BtlJyouchuuKoukaChk(app, idx, ref wait);
    }

    /// <summary>What always works on a fighter.</summary>
    public void BtlJyouchuuKoukaChk(GameLib app, int idx, ref int wait)
    {
        BtlStatChgEfeReqFlgReset(app);
        if (IsBtlPlayer(app, idx))
            SetLastingOfMember(app, idx, ref wait);
        else if (idx >= app.btl_ply_max)
            SetLastingOfEnemy(app, idx);
        BtlStatChgEfeReqFlgReset(app);
    }

    void SetLastingOfMember(GameLib app, int idx, ref int wait)
    {
        const int Shown = 14, Most = 20;
        if (soubi_kouka_chk(app, idx, GearEffect.DefencesStayUp, 0, -1) is not 0 and var value)
        {
            app.btl_chr_stat[idx] &= ~(BtlStat.DefenceUp | BtlStat.DefenceDown);
            BtlStatusChangeCtrl(app, idx, idx, value, wait, 2, WholeBattle, WholeBattle, DamKind.ValueUp + 2, Most, true, 1);
            wait += Shown;
            app.btl_chr_stat[idx] &= ~(BtlStat.MagicDefenceUp | BtlStat.MagicDefenceDown);
            BtlStatusChangeCtrl(app, idx, idx, value, wait, 4, WholeBattle, WholeBattle, DamKind.ValueUp + 4, Most, true, 1);
            wait += Shown;
            app.chrAmrBuruwakuFlg[idx] = true;
        }
        if (BtlPassiveKoukaExection(app, idx, PassiveEffect.ActsTwice))
            app.btl_chr_flg2[idx] |= BtlFlg2.ActsTwice;
    }

    void SetLastingOfEnemy(GameLib app, int idx)
    {
        var marks = app.monster_dat_tbl[idx - app.btl_ply_max][EnemyColumn.Traits];
        if ((marks & EnemyTrait.ActsTwice) != 0)
            app.btl_chr_flg2[idx] |= BtlFlg2.ActsTwice;
        if ((marks & EnemyTrait.ReflectsJin) != 0)
            Reflect(BtlFlg.ReflectsJin);
        if ((marks & EnemyTrait.ReflectsAttacks) != 0)
            Reflect(BtlFlg.ReflectsAttacks);
        if ((app.btl_chr_flg2[idx] & BtlFlg2.Giant) != 0)
            SetResistancesOfGiant(app, idx);
        for (var bit = 0; bit < GDAT.mon_taisei_set.Length; bit++)
        {
            int ailment = bit / 4, value = GDAT.taiseiLvLineValue[bit % 4];
            if ((marks & GDAT.mon_taisei_set[bit]) != 0 && app.btl_chr_taisei_value[idx, ailment] < value)
                SetTaiseiValue(app, idx, ailment, value);
        }

        void Reflect(int flag)
        {
            app.btl_chr_flg[idx] |= flag;
            BtlStatusCounterSet(app, idx, idx, BtlCounter.Reflection, WholeBattle, WholeBattle);
        }
    }

    /// <summary>Giants resist two ailments, by chance; the same ones when the battle is fought again.</summary>
    void SetResistancesOfGiant(GameLib app, int idx)
    {
        const int Ailments = 4, Draws = 2;
        int step = app.mayose_btl_chk;
        if (IsFoughtAgain(app, step))
        {
            for (var ailment = 0; ailment < Ailments; ailment++)
                app.btl_chr_taisei_value[idx, ailment] = app.kp_btl_chr_taisei_value[idx, ailment, step];
            app.btl_chr_flg3[idx] = app.kp_btl_chr_flg3[idx, step];
            return;
        }
        for (var draw = 0; draw < Draws; draw++)
        {
            var ailment = srnd(app) % Ailments;
            SetTaiseiValue(app, idx, ailment, GDAT.taiseiLvLineValue[srnd(app) & 3]);
        }
        for (var ailment = 0; ailment < Ailments; ailment++)
            app.kp_btl_chr_taisei_value[idx, ailment, step] = app.btl_chr_taisei_value[idx, ailment];
        app.kp_btl_chr_flg3[idx, step] = app.btl_chr_flg3[idx];
    }

    // The arena's ranks

    /// <summary>What the arena's rank does to a member.</summary>
    public void BtlStartCharaTougijyouRankKoukaExection(GameLib app, int chkChrIdx, ref int wait)
    {
        const int Weakens = 6, Poisons = 1, Surely = 200;
        if (app.scr_flg[Flg.ArenaStart] == 0 || chkChrIdx >= FightersOfParty(app))
            return;
        switch (GetTougijyouRank(app))
        {
            case Weakens:
                ChangeAllValues(app, chkChrIdx, -20, 5, DamKind.ValueDown, wait);
                break;
            case Poisons:
                app.btl_chr_stat[chkChrIdx] &= ~BtlStat.Virus;
                BtlBadStatusSet(app, chkChrIdx, chkChrIdx, Ailment.Virus, 0, Surely, wait, false);
                break;
        }
    }

    /// <summary>What it does to an enemy.</summary>
    public void BtlStartEnemyTougijyouRankKoukaExection(GameLib app, int chkChrIdx, ref int wait)
    {
        const int Strengthens = 6;
        if (app.scr_flg[Flg.ArenaStart] != 0 && chkChrIdx >= FightersOfParty(app) && GetTougijyouRank(app) == Strengthens)
            ChangeAllValues(app, chkChrIdx, 20, 0, DamKind.ValueUp, wait);
    }

    void ChangeAllValues(GameLib app, int idx, int points, int firstMode, int firstMark, int wait)
    {
        const int Values = 5, Turns = 5, Between = 14;
        for (var value = 0; value < Values; value++)
            BtlStatusChangeCtrl(app, idx, idx, points, wait + Between * value, firstMode + value, Turns, Turns, firstMark + value, points, points > 0, 1);
    }
}
