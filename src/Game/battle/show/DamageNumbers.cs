using GDATA;

/// <summary>
/// Numbers over the fighters. The shown HP and GP change when a number appears, and the battle goes on when all are gone, so
/// they run also where nobody looks.
/// </summary>
public partial class gameSystem
{
    /// <summary>A frame of all numbers.</summary>
    public void BtlDamageDraw(GameLib app)
    {
        app.draw_dam_num_chk = app.draw_dam_draw_taiki_chk = false;
        if (app.sensei_msg_wait > 0)
        {
            app.sensei_msg_wait--;
            app.draw_dam_num_chk = app.dam_req_idx_max > 0; // the action waits for them
            return;
        }
        var step = (short)ply_speed;
        for (var slot = 0; slot < app.dam_req_idx_max; slot++)
        {
            var row = app.req_dam_tbl[slot];
            int target = row[DamColumn.Target];
            if (target == -1 || row[DamColumn.FramesLeft] == -1 || app.btl_chr_hp[target] <= 0)
            {
                (row[DamColumn.FramesLeft], row[DamColumn.Frames], row[DamColumn.Wait]) = (-1, -1, 0);
                continue;
            }
            app.draw_dam_num_chk = true;
            if (row[DamColumn.Wait] >= 1)
            {
                app.draw_dam_draw_taiki_chk = true;
                row[DamColumn.Wait] -= step;
                continue;
            }
            DrawNumber(app, slot, row, app.req_dam_tbl_num[slot]);
            if (row[DamColumn.FramesShown] == 0)
                ApplyShownNumber(app, row, app.req_dam_tbl_num[slot]);
            app.btl_chr_hp_write[target] = Math.Min(app.btl_chr_hp_write[target], app.btl_chr_hp_max[target]);
            row[DamColumn.FramesShown] += step;
            row[DamColumn.FramesLeft] -= (short)(IsBtlEffectDrawOk(app) ? step : 2 * step);
            if (row[DamColumn.FramesLeft] >= 0)
                continue;
            (row[DamColumn.FramesLeft], row[DamColumn.FramesShown], row[DamColumn.Wait]) = (-1, 0, 0);
            foreach (var digit in app.btl_dam_moji[slot])
                (digit[0], digit[1], digit[2]) = (-1, -1, 0);
        }
    }

    /// <summary>A number appears: the shown values change.</summary>
    void ApplyShownNumber(GameLib app, short[] row, long amount)
    {
        int target = row[DamColumn.Target], kind = row[DamColumn.Kind];
        if (amount == 0)
        {
            app.isOverKillDraw |= kind == DamKind.OverkillMark;
            return;
        }
        app.dam_bar_write_flg[target] |= amount < 0 ? kind != DamKind.Hidden : kind is not (DamKind.Gp or DamKind.GpMark or DamKind.HiddenGp);
        if (amount < 0)
        {
            MarkAsStruck(target);
            ShakeFromGreatEnemy(app, row[DamColumn.Actor], target);
            if (withstandsElement[target] && IsBtlSkillUse(app))
                ShowAsWithstood(app, target);
            else
                MoveAsStruck(app, target, kind);
        }
        switch (kind)
        {
            case DamKind.Gp or DamKind.HiddenGp or DamKind.GpMark when amount > 0:
            case DamKind.Gp or DamKind.HiddenGp or DamKind.GpChange when amount < 0:
                app.btl_chr_sp_write[target] = (int)Math.Clamp(app.btl_chr_sp_write[target] + amount, 0, app.btl_chr_sp_max[target]);
                break;
            case DamKind.Charge:
            case DamKind.HiddenCharge or DamKind.ChargeOnly or DamKind.HiddenCharge2 or DamKind.HiddenCharge3 when amount > 0:
                BtlSpAdd(app, target, (int)amount);
                break;
            case DamKind.GpMark or DamKind.HiddenCharge or DamKind.ChargeOnly or DamKind.HiddenCharge2 or DamKind.HiddenCharge3:
                break;
            default:
                if (app.btl_chr_hp_write[target] >= 1)
                {
                    app.btl_chr_hp_write[target] = ShownHp(app, target, kind, app.btl_chr_hp_write[target] + amount);
                    if (app.btl_chr_hp_write[target] == 0)
                    {
                        StressLastBlow(app, target);
                        FallFromBlow(app, target);
                    }
                }
                if (amount < 0)
                {
                    BtlDamageHitCountUp(app, row[DamColumn.Actor], target, kind);
                    BtlTotalDamageUpdate(app, target, kind, -amount);
                }
                break;
        }
    }

    void MoveAsStruck(GameLib app, int target, int kind)
    {
        if (target >= app.btl_ply_max)
        {
            if (app.btl_chr_agl[target] != 0)
                BtlEmyAnimationSet(app, target - app.btl_ply_max, EnemyMotion.Struck);
        }
        else if (kind is not (DamKind.NeverReflected or DamKind.Reaction or DamKind.Hidden or DamKind.HiddenGp or DamKind.HiddenCharge3)
            && SkillRow(app.selectSkillIdx)[SkillColumn.Effect] != SkillEffect.NotFelt)
            BtlPlyAnimationSet(app, target, MemberMotion.Struck);
    }

    /// <summary>Somebody goes down as the last blow lands. He is out of the fight only when the action ends.</summary>
    void FallFromBlow(GameLib app, int target)
    {
        if (IsBtlPlayer(app, target))
            BtlPlyAnimationSet(app, target, MemberMotion.Falls);
        else if (target >= app.btl_ply_max && (app.btl_chr_flg2[target] & BtlFlg2.Doll) == 0 && !IsBtlEnemyTakarabako(app, target) && !FightRules.Has(app, FightRule.NeverFalls))
            BtlEmyAnimationSet(app, target - app.btl_ply_max, EnemyMotion.Falls);
    }

    /// <summary>0 when it falls, and 1 when it cannot.</summary>
    int ShownHp(GameLib app, int target, int kind, long hp)
    {
        if (hp > 0)
            return (int)Math.Min(hp, int.MaxValue);
        if (kind is not (DamKind.CannotKill or DamKind.CannotKill2 or DamKind.CannotKill3) && !BtlNonDeathChk(app, target)
            && !(app.BtlNotDeathFlg[target] && soubi_kouka_chk(app, target, GearEffect.SurvivesOnce, 1, -1) != 0)
            && !(app.kuisibariWriteFlg && (app.btl_chr_flg[target] & BtlFlg.Covers) != 0))
            return 0;
        app.kuisibariWriteFlg = false;
        return 1;
    }

    /// <summary>A fighter cannot fall now.</summary>
    public bool BtlNonDeathChk(GameLib app, int idx, bool isCallDamageDraw = false)
    {
        return soubi_kouka_chk(app, idx, GearEffect.NeverFalls, 1, -1) != 0 || (app.btl_chr_flg[idx] & BtlFlg.CannotDie) != 0;
    }

    /// <summary>Charge for a member; formation and gear add to a gain.</summary>
    public void BtlSpAdd(GameLib app, int targetIdx, int add_point)
    {
        if (!IsBtlPlayer(app, targetIdx))
            return;
        if (add_point > 0)
        {
            add_point += Num.Pct(add_point, GetBtlJinkeiKoukaValue(app, FormationNumber.RoughSea, FormationEffect.Charge, targetIdx));
            add_point += Num.Pct(add_point, soubi_kouka_chk(app, targetIdx, GearEffect.SkillGauge, 0, -1));
        }
        var character = GetCharaID(app, targetIdx);
        ChrSpAdd(app, character, add_point);
        app.btl_chr_bp_write[targetIdx] = app.scr_hensu[Hensu.Charge + character];
    }

    /// <summary>Counts hits in a row.</summary>
    void BtlDamageHitCountUp(GameLib app, int useIdx, int targetIdx, int damFlg)
    {
        const int Most = 999, Turn = 40;
        if (GDAT.nonHitCountUpDamFlg.AsSpan().Contains((short)damFlg))
            return;
        app.skl_combo_num_flg = true;
        var more = soubi_kouka_chk(app, useIdx, GearEffect.LongerChain, 0, -1) + (SkillRow(app.selectSkillIdx)[SkillColumn.Effect] == SkillEffect.OneMoreInChain ? 1 : 0);
        app.skl_combo_draw_num_sub = (short)Math.Min(Most, app.skl_combo_draw_num_sub + 1 + more);
        if (useIdx < app.btl_ply_max)
        {
            if (app.skl_combo_draw_num_sub > app.skl_combo_draw_num_max)
                Update_Counter(app, Hensu.MostHits, app.skl_combo_draw_num_max = app.skl_combo_draw_num_sub);
        }
        else if (app.btl_act_que_time_cnt[targetIdx] >= 1)
            app.btl_act_que_time_cnt[targetIdx] -= Num.Pct(soubi_kouka_chk(app, targetIdx, GearEffect.HurriesWhenHit, 0, -1) * Turn, app.btlChrAverageSpd);
    }

    /// <summary>A member's movement, at once. While a doll acts some of them are its own.</summary>
    public void BtlPlyAnimationSet(GameLib app, int idx, int ani_idx, float fade_time = 0, int mode = 0)
    {
        app.dollTarget = ani_idx == MemberMotion.Casts && (app.dollActionFlg || app.dollPreActionFlg);
        var model = BtlChrObjIdxGet(app, idx);
        if (model >= 0)
            BtlObjAnimationSet(app, model, GDAT.anime_name_tbl[ani_idx]);
        app.dollTarget = false;
        if (ani_idx == MemberMotion.Auto && IsBtlPlayer(app, idx) && GetCharaID(app, idx) + ModelSlot.Dolls is var doll && GSYS.isCobj3dLoad[doll])
            BtlObjAnimationSet(app, doll, GDAT.anime_name_tbl[ani_idx]);
    }

    /// <summary>An enemy's; 0 is the first enemy.</summary>
    public void BtlEmyAnimationSet(GameLib app, int eIdx, int ani_idx, float fade_time = 0, int mode = 0)
        => BtlObjAnimationSet(app, eIdx + ModelSlot.Enemies, GDAT.emy_anime_name_tbl[ani_idx]);

    /// <summary>The command under way is a skill.</summary>
    public bool IsBtlSkillUse(GameLib app) => app.btl_com_dat is BtlCommand.Magic or BtlCommand.SpSkill;
}
