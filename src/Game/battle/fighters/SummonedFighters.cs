using GDATA;

/// <summary>Columns of hitogataStatusTbl. Its values are percent of the caller's.</summary>
file static class Status
{
    public const int Element = 0, Hp = 1, Attack = 2, Defence = 3, Intelligence = 4, MagicDefence = 5, Agility = 6, Skill = 7, Height = 8, ActsByItself = 9;
}

/// <summary>Skills that call in ways of their own.</summary>
file static class CallSkill
{
    public const int ToParty = 360, ToParty2 = 367, Everybody = 999;

    /// <summary>Whom the skill for everybody calls.</summary>
    public static readonly int[] OfEverybody = [361, 362, 363, 365];
}

/// <summary>Dolls that a skill calls to fight.</summary>
public partial class gameSystem
{
    /// <summary>A skill calls one.</summary>
    public void BtlHitogataShoukan(GameLib app)
    {
        const int Four = 99;
        var (user, chosen) = (GetActQueHeadChara(app), app.selectSkillIdx);
        app.minnaFlg = chosen == CallSkill.Everybody;
        var count = app.minnaFlg || SkillRow(chosen)[SkillColumn.Extra] == Four ? CallSkill.OfEverybody.Length : 1;
        for (var i = 0; i < count; i++)
        {
            if (!HasRoomForCalled(app, user))
            {
                app.hitogataShoukanMissFlg |= i == 0;
                break;
            }
            if (app.minnaFlg)
                app.selectSkillIdx = CallSkill.OfEverybody[i];
            var skill = SkillRow(app.selectSkillIdx);
            var doll = skill[SkillColumn.Effect] == SkillEffect.CallsAgain ? app.btl_hitogata_idx[app.btl_hitogataPrincess_tag_tbl] : skill[SkillColumn.Value];
            HitogataSet(app, user, doll, i == 0);
        }
        app.selectSkillIdx = chosen;
    }

    bool HasRoomForCalled(GameLib app, int user)
        => IsBtlChr(app, user) ? BtlChrFreeAreaExists(app) || !IsBtlRandomHaichiSkill(app)
            : IsPlayerAreaShoukanSkill(app, app.selectSkillIdx) ? BtlChrFreeAreaExists(app) : IsBtlEmyCanPlaced(app, EnemySize.One, 1, true);

    /// <summary>Puts it into the fight; answers its place, -1 without room.</summary>
    public int HitogataSet(GameLib app, int cIdx, int hIdx, bool seOffFlg)
    {
        if ((uint)hIdx >= (uint)GDAT.hitogataStatusTbl.Length)
            return -1;
        var isAtParty = IsBtlChr(app, cIdx) || IsPlayerAreaShoukanSkill(app, app.selectSkillIdx);
        var replaced = isAtParty ? CalledToReplace(app, cIdx) : -1;
        if (replaced >= 0)
            SendAway(app, replaced);
        var slot = replaced >= 0 ? replaced : isAtParty ? FreePartySlot(app) : FreeEnemySlot(app);
        var area = slot < 0 ? -1
            : !isAtParty ? BtlEmySetAreaGet(app, EnemySize.One, 1, app.btl_emy_max)
            : IsBtlChr(app, cIdx) && !IsBtlRandomHaichiSkill(app) ? app.area_check : AnyFreeAreaOfParty(app);
        if (area < 0)
        {
            app.hitogataShoukanMissFlg |= slot >= 0;
            return -1;
        }
        TakePlaceInOrder(app, slot, isHalf: false);
        app.btl_emy_all_max++; // other newcomers count themselves when they are made
        if (isAtParty)
        {
            app.btl_emy_max--;
            app.btl_ply_death--;
        }
        GiveValues(app, slot, cIdx, hIdx);
        if (isAtParty)
            StandWithParty(app, slot, cIdx, area);
        else
            StandWithEnemies(app, slot, hIdx, area);
        app.btl_chr_pos[slot] = (short)RowOfFighter(app, slot);
        ShowCalled(app, slot, cIdx, seOffFlg);
        return slot;
    }

    // Where it comes to

    /// <summary>Behind the members there is room for some more.</summary>
    int FreePartySlot(GameLib app)
    {
        const int First = 5;
        for (var slot = Math.Max(First, FightersOfParty(app)); slot < app.btl_ply_max; slot++)
            if (app.btl_chr_hp[slot] <= 0 && GetCharaIdx(app, slot) == -1) // the sixth hero's figure has that number, too
                return slot;
        return -1;
    }

    /// <summary>The called fighter on the chosen area, whose place a new one takes; -1 for none.</summary>
    int CalledToReplace(GameLib app, int user)
        => IsBtlChr(app, user) && !IsBtlRandomHaichiSkill(app) && !app.kabetomoFlg && BtlAreaChrGet(app, app.area_check) is >= 0 and var there
            && (app.btl_chr_flg2[there] & BtlFlg2.Doll) != 0 ? there : -1;

    void SendAway(GameLib app, int slot)
    {
        app.btl_chr_hp[slot] = app.btl_chr_hp_write[slot] = 0;
        BtlChangeParameterClear(app, slot, 0);
        BtlActQueTblIdxDelete(app, slot);
        ActQueDataDeathDelete(app, slot);
        app.btl_chr_death++;
        app.btl_ply_death++;
    }

    int AnyFreeAreaOfParty(GameLib app)
    {
        Span<int> free = stackalloc int[BtlRow.Areas];
        var count = 0;
        for (var area = 0; area < BtlRow.Areas; area++)
            if (BtlAreaChrGet(app, area) is var there && (there < 0 || (app.btl_chr_hp[there] <= 0 && !IsBtlPlayer(app, there))))
                free[count++] = area;
        return count == 0 ? -1 : free[srnd(app) % count];
    }

    void StandWithParty(GameLib app, int slot, int caller, int area)
    {
        const int Coordinates = 3, Depth = 2;
        const float Nearer = 0.15f; // the dolls that go with members of the same column would cover it
        foreach (ref var other in app.btl_chr_area.AsSpan(FightersOfParty(app), app.btl_ply_max - FightersOfParty(app)))
            other = other == area ? (short)-1 : other; // nobody lies there any more
        app.btl_chr_area[slot] = (short)area;
        for (var i = 0; i < Coordinates; i++)
        {
            app.btl_chr_pos_dat[slot, i] = GetBtlchrPosData(app, area, i);
            app.btl_chr_pos_dat[slot, Coordinates + i] = GDAT.btl_chr_angle_data[i];
        }
        app.btl_chr_pos_dat[slot, Depth] += Nearer;
        app.btl_ply_zoku[slot] = (sbyte)BtlChrInitZokuGet(app, slot);
        if (soubi_kouka_chk(app, caller, GearEffect.DollsActTwice) != 0)
            app.btl_chr_flg2[slot] |= BtlFlg2.ActsTwice;
    }

    void StandWithEnemies(GameLib app, int slot, int doll, int area)
    {
        const int Scale = 100;
        var enemy = slot - app.btl_ply_max;
        var row = app.monster_dat_tbl[enemy];
        (row[0], row[1], row[2], row[20]) = (0, 0, Scale, 0);
        app.btl_chr_area[slot] = app.mon_set_area_tbl[enemy] = (short)area;
        (app.btl_emy_no[enemy], app.btl_emy_thk[enemy], app.btl_emy_zoku[enemy]) = (0, 0, (sbyte)GetShoukanParam(app, doll, Status.Element));
        BtlEmyAreaDataDelete(app, slot);
        BtlEmyAreaDataSet(app, area, slot, EnemySize.One);
        BtlEmyDropEfectMoveChk(app, slot);
        (app.btl_emy_suffered[enemy], app.btl_emy_last_skill[enemy]) = (0, 0);
        Array.Clear(app.btl_emy_ev_cnt[enemy]);
        Array.Clear(app.btl_emy_ev_chk[enemy]);
        app.btl_emy_stat_draw_pos_set[enemy] = true; // its gauge goes with it
    }

    // What it is like

    void GiveValues(GameLib app, int slot, int caller, int doll)
    {
        const int Picture = 0;
        BtlChangeParameterClear(app, slot, 0);
        (app.btl_chr_flg[slot], app.btl_chr_flg2[slot], app.btl_chr_flg3[slot]) = (0, BtlFlg2.Doll, 0);
        BtlHitogataFbxLoad(app, slot, doll);
        app.btl_chr_hp[slot] = app.btl_chr_hp_write[slot] = app.btl_chr_hp_max[slot] = HpOfCalled(app, caller, doll);
        app.btl_chr_sp[slot] = app.btl_chr_sp_write[slot] = app.btl_chr_sp_max[slot] = app.btl_chr_sp_write[caller];
        var bonus = IsBtlChr(app, caller) ? GetShoukanParamOfs(app, false) : 0;
        SetValues(
            app, slot, Of(Status.Attack, app.btl_chr_atk), Of(Status.Defence, app.btl_chr_def), Of(Status.Intelligence, app.btl_chr_int),
            Of(Status.MagicDefence, app.btl_chr_mdef), Of(Status.Agility, app.btl_chr_agl));
        foreach (var (now, kept) in (ReadOnlySpan<(short[], short[])>)[
            (app.btl_chr_atk, app.btl_chr_atk_keep), (app.btl_chr_def, app.btl_chr_def_keep), (app.btl_chr_int, app.btl_chr_int_keep),
            (app.btl_chr_mdef, app.btl_chr_mdef_keep), (app.btl_chr_agl, app.btl_chr_agl_keep)])
            kept[slot] = now[slot];
        (app.btl_hitogata_idx[slot], app.btl_chr_img_no[slot], app.btl_chr_col_no[slot]) = ((short)doll, (short)doll, Picture);
        (app.btl_master_idx[slot], app.isHitogataShoukan[doll]) = ((sbyte)caller, true);
        (app.btl_chr_size[slot], app.btl_chr_lv[slot]) = (EnemySize.One, app.btl_chr_lv[caller]);
        app.btl_chr_height[slot] = (short)GetShoukanParam(app, doll, Status.Height);
        for (var part = 0; part < 3; part++)
        {
            app.btl_chr_scale[slot, part] = app.btl_chr_scale_kp[slot, part] = app.btl_nakama_scale[slot, part];
            app.btl_chr_col[slot, part] = 1;
        }

        int Of(int column, short[] values)
            => ShortMaxOverCorrection(app, values[caller] * GetShoukanParam(app, doll, column) / 100 + ShortMaxOverCorrection(app, bonus * values[caller] / 100));
    }

    int HpOfCalled(GameLib app, int caller, int doll)
    {
        const int OneHp = 1, Fixed = 1000;
        var percent = GetShoukanParam(app, doll, Status.Hp);
        if (percent == OneHp)
            return 1;
        if (percent >= Fixed)
            return percent * GDAT.game_lv_late[app.scr_flg[Flg.Difficulty]] / 100;
        var hp = Math.Max(Num.Pct(app.btl_chr_hp_max[caller], (long)percent), 1);
        return (int)(hp + Num.Pct(hp, (long)GetShoukanParamOfs(app, true)));
    }

    /// <summary>Percent that one character's gear and doll add.</summary>
    public int GetShoukanParamOfs(GameLib app, bool isHpOfs)
    {
        const int Helper = 2, Grown = 4, MoreWhenGrown = 5;
        var place = tairetu_idx_get(app, Helper, 0, 0);
        return soubi_kouka_chk(app, place, GearEffect.DollValues) + (app.scr_hensu[Hensu.DollStage] == Grown ? MoreWhenGrown : 0)
            + (isHpOfs ? soubi_kouka_chk(app, place, GearEffect.DollHp) : 0);
    }

    void ShowCalled(GameLib app, int slot, int caller, bool isFirst)
    {
        const int Arrives = 498, Opaque = 100, Frames = 60, Wait = 70, EffectWait = 60;
        PutFigureInPlace(app, slot); // it was made before anybody knew where it would stand
        if (app.btl_chr_height[slot] == 0)
            MeasureFigure(app, slot);
        app.btl_chr_alpha[slot] = 0;
        g3d_col_set(app, BtlChrObjIdxGet(app, slot), 1, 1, 1, 0);
        BtlObjAlphaChangeReq(app, slot, Opaque, Frames, Wait);
        BtlChrCenterBoneTransformIdxSet(app, slot);
        efe_pos_set(app, slot, 1);
        effect_request(app, Arrives, slot + 1, EffectWait, 0, isFirst ? 1 : 0, 0, app.efe_pos.X, app.efe_pos.Y, app.efe_pos.Z);
        if (!IsBtlChr(app, caller) && !app.minnaFlg)
            app.battle_efe_idx = (short)RequestEffectHere(app, Arrives, slot);
    }

    // Its turn

    /// <summary>It chooses its skill and target.</summary>
    public void BtlHitogataSkillSet(GameLib app)
    {
        const int Grown = 2;
        var fighter = GetActQueHeadChara(app);
        if ((app.btl_chr_flg2[fighter] & BtlFlg2.Doll) == 0 || (app.btl_chr_flg[fighter] & BtlFlg.SkillWaits) != 0)
            return;
        int doll = app.btl_hitogata_idx[fighter], stage = app.scr_hensu[Hensu.DollStage];
        if (GetShoukanParam(app, doll, Status.ActsByItself) == 0)
            return;
        var skill = GetShoukanParam(app, doll, Status.Skill) + (stage > Grown ? 2 : stage == Grown ? 1 : 0);
        ChooseByItself(app, fighter, skill, TargetByChance(app, fighter, skill));
    }

    // Questions

    /// <summary>It comes to any place.</summary>
    public bool IsBtlRandomHaichiSkill(GameLib app)
    {
        const int ToChosenArea = 97;
        var skill = SkillRow(app.selectSkillIdx);
        return app.btl_com_dat != BtlCommand.Item
            && (!IsSupportTypeSkill(app.selectSkillIdx) || skill[SkillColumn.Extra] > ToChosenArea || skill[SkillColumn.Effect] == SkillEffect.CallsAgain);
    }

    /// <summary>It comes to the party, also when an enemy calls it.</summary>
    public bool IsPlayerAreaShoukanSkill(GameLib app, int skillID) => skillID is CallSkill.ToParty or CallSkill.ToParty2;

    /// <summary>There is room.</summary>
    public bool BtlChrFreeAreaExists(GameLib app) => FreePartySlot(app) >= 0;

    /// <summary>A value of its own.</summary>
    public int GetShoukanParam(GameLib app, int hitogataIdx, int paramType) => GDAT.hitogataStatusTbl[hitogataIdx][paramType];

    /// <summary>Nothing is added.</summary>
    public int GetShoukanParamAdd(GameLib app, int hitogataIdx) => 0;

    /// <summary>A value as far as it goes.</summary>
    public short ShortMaxOverCorrection(GameLib app, int value) => (short)Math.Min(value, 32700);

    /// <summary>A skill works on it: nothing raises it, and its GP are no matter.</summary>
    public bool IsBtlHitogataSkillEffective(GameLib app, int dat, int tag)
        => SkillRow(dat) is var skill && !((ReadOnlySpan<short>)[
            SkillEffect.RaisesAgility, SkillEffect.RaisesAttack, SkillEffect.RaisesDefence, SkillEffect.RaisesIntelligence, SkillEffect.RaisesMagicDefence,
            SkillEffect.NotOnDolls, SkillEffect.RaisesAll, SkillEffect.GivesGp, SkillEffect.NotOnDolls2, SkillEffect.NotFelt, SkillEffect.NotOnDolls3])
            .ContainsAny(skill[SkillColumn.Effect], skill[SkillColumn.Effect2]);

    /// <summary>The first place of one kind; -1 for none.</summary>
    public int BtlHitogataHaichiChk(GameLib app, int hitogataIdx) => LivingCalled(app, hitogataIdx).FirstOrDefault(-1);

    /// <summary>How many of a kind live.</summary>
    public int BtlHitogataCountGet(GameLib app, int hitogataIdx) => LivingCalled(app, hitogataIdx).Count();

    /// <summary>How many live.</summary>
    public int BtlHitogataCountGet(GameLib app) => LivingCalled(app, -1).Count();

    /// <summary>How many of a kind stand beside a member.</summary>
    public int BtlHitogataRinsetuCountGet(GameLib app, int cidx, int hitogataIdx)
        => IsBtlChr(app, cidx) ? LivingCalled(app, hitogataIdx).Count(called => IsBtlAreaRinsetu(app.btl_chr_area[cidx], app.btl_chr_area[called])) : 0;

    /// <summary>Called fighters of a kind, -1 for any.</summary>
    static IEnumerable<int> LivingCalled(GameLib app, int doll)
    {
        for (var fighter = FightersOfParty(app); fighter < app.btl_chr_max; fighter++)
            if (app.btl_chr_hp_write[fighter] > 0 && (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0 && (doll < 0 || app.btl_hitogata_idx[fighter] == doll))
                yield return fighter;
    }
}
