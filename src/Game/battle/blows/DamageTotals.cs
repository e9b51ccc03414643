/// <summary>Damage added up: for the records, and for the total that climbs beside the hits in a row.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>What hits in a row have done in the turns before this one.</summary>
        public long damageBefore;

        /// <summary>How far the number of hits and the total stand out in this frame, 3 to 0.</summary>
        public byte shownHitFade, shownDamageFade;
    }

    /// <summary>Adds to all totals.</summary>
    void BtlTotalDamageUpdate(GameLib app, int targetIdx, int damFlg, long btl_dam)
    {
        var isOfParty = IsBtlChr(app, targetIdx);
        if (!isOfParty && FightRules.Has(app, FightRule.NeverFalls))
            CountForDummy(app, btl_dam);
        if (damFlg is not (DamKind.CannotKill or DamKind.Reaction))
            AddTotalDamageReq(app, btl_dam);
        KeepRecord(app, isOfParty ? Hensu.MostDamageTaken : Hensu.MostDamage, app.turn_total_dam[isOfParty ? 1 : 0] += btl_dam);
    }

    /// <summary>The dummy's owner rewards a record, and one of seven digits even more.</summary>
    void CountForDummy(GameLib app, long damage)
    {
        const int Great = 999_999;
        app.btl_dam_kakasi += damage;
        app.btl_total_dam_kakasi = Math.Max(app.btl_total_dam_kakasi, app.btl_dam_kakasi);
        if (!KeepRecord(app, Hensu.TotalDamage, app.btl_total_dam_kakasi))
            return;
        app.scr_flg[Flg.DummyRecord] = 1;
        if (app.btl_total_dam_kakasi > Great)
            app.scr_flg[Flg.DummyGreatRecord] = 1;
    }

    bool KeepRecord(GameLib app, int record, long sum)
    {
        if (slong_get(app.scr_hensu, record) >= sum)
            return false;
        slong_set(app.scr_hensu, record, sum);
        trophy_data_chk(app, record);
        return true;
    }

    // The shown total

    /// <summary>Queues damage in parts. The more wait, the faster they are added.</summary>
    void AddTotalDamageReq(GameLib app, long reqDamage)
    {
        var (parts, rest) = (GetTotalDamageBunkatuValue(app, reqDamage), reqDamage);
        for (var left = reqDamage < 1 ? 0 : parts; left > 0 && app.addBtlTotalDamageReqIdx < app.addBtlTotalDamageReq.Length; left--)
        {
            var part = left == 1 ? rest : reqDamage / parts;
            rest -= part;
            var place = app.addBtlTotalDamageReqIdx++;
            app.addBtlTotalDamageReq[place] = part;
            app.addBtlTotalDamageWaitMax = place switch { > 268 => 0, > 88 => 1, > 28 => 2, _ => app.addBtlTotalDamageWaitMax };
        }
    }

    /// <summary>In how many parts damage is added.</summary>
    int GetTotalDamageBunkatuValue(GameLib app, long reqDamage)
    {
        if (IsBtlMultiAttackType(app))
            return 2;
        var parts = reqDamage switch { > 9_999_999 => 10, > 999_999 => 8, > 99_999 => 7, > 9_999 => 6, > 999 => 4, > 99 => 3, > 9 => 2, _ => 1 };
        return app.tag_set_idx_max switch { > 3 => parts / 4 + 3, 3 => parts / 3 + 2, 2 => parts / 2 + 1, _ => parts };
    }

    /// <summary>The command under way strikes several times.</summary>
    bool IsBtlMultiAttackType(GameLib app)
        => IsBtlSkillUse(app) && IsBtlSkillMultiAttackType(app.selectSkillIdx) || IsBtlItemUse(app) && IsItemOfSeveralHits(app.have_item_list[app.itemIdx]);

    /// <summary>A frame of the climbing total.</summary>
    public void AddTotalDamageReqCtrl(GameLib app)
    {
        const int Many = 6, PartOfMany = 7, Frames = 3, Most = 999_999_999;
        var waiting = app.addBtlTotalDamageReqIdx;
        if (waiting == 0)
            return;
        if (app.addBtlTotalDamageWait >= 1)
        {
            app.addBtlTotalDamageWait -= (short)ply_speed;
            return;
        }
        if (IsBtlMultiAttackType(app) && !app.draw_dam_draw_taiki_chk && app.btl_total_dam_roop_cnt == 1 && waiting > Many)
            app.btl_total_dam_roop_cnt = waiting / PartOfMany;
        for (var count = Math.Clamp((int)(ply_speed * app.btl_total_dam_roop_cnt), 1, waiting); count > 0; count--)
            app.btlTotalDamage = Math.Min(app.btlTotalDamage + app.addBtlTotalDamageReq[--app.addBtlTotalDamageReqIdx], Most);
        (app.addBtlTotalDamageWait, app.tdamFadeTime) = (app.addBtlTotalDamageWaitMax, Frames);
    }

    /// <summary>A frame in which the number of hits and the total stand out after a change.</summary>
    void BtlHitAndTotalDamDraw(GameLib app)
    {
        (app.shownHitFade, app.shownDamageFade) = ((byte)app.hitFadeTime, (byte)app.tdamFadeTime); // the screens read them after this step
        if (app.hitFadeTime > 0)
            app.hitFadeTime--;
        if (app.tdamFadeTime > 0)
            app.tdamFadeTime--;
    }
}
