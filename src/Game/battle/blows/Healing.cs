using DollSystem;

/// <summary>Healing, and HP that are drained.</summary>
public partial class gameSystem
{
    /// <summary>What the skill in use heals: btl_damage_point.</summary>
    public void BtlHealChangeExection(GameLib app, int target, int bonus)
    {
        var (actor, skill) = (GetActQueHeadChara(app), SkillRow(app.selectSkillIdx));
        for (var slot = 0; slot < 2; slot++)
            if (skill[SkillColumn.Effect + slot] is SkillEffect.Heals or SkillEffect.HealsBoth)
                app.btl_damage_point = Num.Pct(app.btl_chr_hp_max[target], bonus + skill[SkillColumn.Value + slot]);
            else if (slot == 0)
                app.btl_damage_point = heal_hp_damage_get(app, app.btl_chr_int[actor] + app.btl_chr_int2[actor], app.selectSkillIdx, actor);
    }

    /// <summary>Percent that whoever acts adds.</summary>
    public int BtlHealPowUpValue(GameLib app, int actIdx, int skillID)
    {
        var (ofMagic, ofGear) = (app.btl_chr_add_int[actIdx] + app.btl_chr_add_int2[actIdx], soubi_kouka_chk(app, actIdx, GearEffect.HealsMoreBySkills, 0, -1));
        var percent = !IsBtlPlayer(app, actIdx) ? ofMagic
            : IsSkillFlgSame(skillID, SkillEffect.Heals) ? ofGear
            : ofGear + ofMagic + soubi_kouka_chk(app, actIdx, GearEffect.HealsMore, 0, -1);
        return percent + HealingOfFormation(app, actIdx);
    }

    int HealingOfFormation(GameLib app, int idx) => GetBtlJinkeiKoukaValue(app, FormationNumber.Spring, FormationEffect.HealsMore, idx);

    /// <summary>Percent that whoever uses an item adds to its healing.</summary>
    int HealingOfItems(GameLib app, int idx) => soubi_kouka_chk(app, idx, GearEffect.HealsMore) + HealingOfFormation(app, idx);

    /// <summary>What gear does after it. Once for each action it heals whoever has healed somebody else.</summary>
    public void BtlHealAfterSoubiKoukaExection(GameLib app, int actIdx, int target, long heal, ref int addWait, int wait)
    {
        const int AfterMore = 18, AfterHealer = 24;
        if (heal < 1 || !IsBtlPlayer(app, actIdx) || IsDollAction(app))
            return;
        foreach (var (effect, value, _) in EffectsOfGear(app, actIdx))
            if (effect == GearEffect.HealsOnTop && app.btl_com_dat == BtlCommand.Magic)
            {
                BtlDamageReqCtrl_O(app, target, Num.Pct(app.btl_chr_hp_max[target], value), wait + addWait, DamKind.Hp);
                addWait += AfterMore;
            }
            else if (effect == GearEffect.HealsHealer && target != actIdx && !app.btlEveryActResetFlg[EveryActFlg.HealerWasHealed])
            {
                app.btlEveryActResetFlg[EveryActFlg.HealerWasHealed] = true;
                BtlDamageReqCtrl_O(app, actIdx, Num.Pct(app.btl_chr_hp_max[actIdx], value), wait + addWait, DamKind.Hp);
                addWait += AfterHealer;
            }
    }

    // What was drained comes to whoever acts

    /// <summary>A frame of an action that drains: btl_chr_drain_damage tells what each target has lost.</summary>
    public void BtlActionDrain(GameLib app)
    {
        const int SlowMode = 3, Slow = 45, Between = 15;
        var wait = app.lastDamageWait;
        BtlEffectWaitClear(app);
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is not -1 and var target && app.btl_chr_drain_damage[target] != 0 && !IsBtlKoukaMukou(app, target))
            {
                DrainCtrl(app, target, -app.btl_chr_drain_damage[target], wait);
                app.btl_chr_drain_damage[target] = 0;
                wait += SkillRow(app.selectSkillIdx)[SkillColumn.Value] == SlowMode ? Slow : Between;
            }
        (app.btlCountTime, app.btl_damage_point, app.btl_pha) = (0, 0, BtlPha.ActionWait);
    }

    /// <summary>Gives what was taken to whoever acts, as HP or as GP.</summary>
    public void DrainCtrl(GameLib app, int target, long drain, int wait)
    {
        const int OfHp = 0, OfGp = 6, After = 46, GpTime = 40;
        var (actor, skill) = (GetActQueHeadChara(app), SkillRow(app.selectSkillIdx));
        var mode = skill[SkillColumn.Value];
        if (mode is not (OfHp or OfGp))
            return;
        var points = mode == OfHp ? drain * skill[SkillColumn.Value2] / 100 : drain;
        points += points * soubi_kouka_chk(app, actor, GearEffect.DrainsMore, 0, -1) / 100;
        if (points <= 0)
            return;
        if (!app.BtlDrainEfeDrawflg[actor] && IsBtlEffectDrawOk(app))
        {
            efe_pos_set(app, actor, 2);
            effect_request2(app, BtlDrainHealEffectGet(app, app.selectSkillIdx), actor + 1, wait + After, 0, 0, app.efe_pos.X, app.efe_pos.Y, app.efe_pos.Z);
            app.BtlDrainEfeDrawflg[actor] = true;
        }
        if (mode == OfHp)
            BtlDamageReqCtrl_O(app, actor, points, wait + After, DamKind.Hp);
        else
            BtlDamageReqCtrl(app, actor, points, DamKind.Gp, GpTime, wait + After);
    }

    /// <summary>The effect on it.</summary>
    public int BtlDrainHealEffectGet(GameLib app, int skillID) => skillID == 999 ? 80 : 926;

    /// <summary>Nobody's numbers wait any more.</summary>
    public void BtlEffectWaitClear(GameLib app) => Array.Clear(app.btl_req_wait_time);

    // Dolls

    /// <summary>Fills a doll, or empties it. An empty one wakes when it is filled.</summary>
    public void DollHealBatteryPercent(GameLib app, int charaID, int percent)
    {
        if (percent > 0)
        {
            if (DollCtrl.GetBattery(charaID) < 1)
                DollChangeState(app, charaID, DollCtrl.ANIME_IDX_DEATH_OFF, 1);
            DollChangeState(app, charaID, DollCtrl.ANIME_IDX_DYING, 0);
        }
        DollCtrl.AddBatteryPercent(charaID, percent);
        DollChangeAnime(app, charaID, false);
    }

    /// <summary>The same by its owner's place.</summary>
    public void DollHealBatteryPercentIdx(GameLib app, int idx, int percent) => DollHealBatteryPercent(app, GetCharaID(app, idx), percent);

    /// <summary>Items heal by their own numbers.</summary>
    public int Item_Heal_Percent_Chk(GameLib app) => 0;
}
