using GDATA;

/// <summary>Enemies that divide, and enemies that call others.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>How many have joined a fight that was under way.</summary>
        internal int newcomers;
    }

    /// <summary>Somebody who joins the enemies: what it is like stands in a row of monster_dat_tbl or in monster_dat_tbl_uni.</summary>
    readonly record struct Newcomer(int User, int[] Row, int Number, int Size, bool IsOther, bool IsHalf);

    /// <summary>A skill calls or divides.</summary>
    public void BtlNakamaYobuCtrl(GameLib app)
    {
        const int CallsOther = 2;
        var (user, skill) = (GetActQueHeadChara(app), SkillRow(app.selectSkillIdx));
        var effect = skill[SkillColumn.Effect];
        if (effect is not (SkillEffect.Divides or SkillEffect.CallsEnemies) || IsBtlChr(app, user))
            return;
        var (mode, enemy) = (skill[SkillColumn.Power], user - app.btl_ply_max);
        int number = app.btl_emy_no[enemy];
        if (mode == CallsOther)
        {
            number = Array.Find(GDAT.y_mon_idx_tbl, row => row[0] == number) is [_, var called] ? called : 0;
            BtlEmyNakamaYobuDataSet(app, number);
        }
        var isOther = mode != 0;
        var size = mode == CallsOther ? app.monster_dat_tbl_uni[EnemyColumn.Size] : app.btl_chr_size[user];
        var newcomer = new Newcomer(user, isOther ? app.monster_dat_tbl_uni : app.monster_dat_tbl[enemy], number, size, isOther, effect == SkillEffect.Divides);
        var slot = FreeEnemySlot(app);
        if (slot >= 0 && IsBtlEmyCanPlaced(app, size, 1, false) && BtlEmySetAreaGet(app, size, 1, app.btl_emy_max) is >= 0 and var area)
        {
            JoinEnemies(app, newcomer, slot, area);
            TellOfNewcomer(app, newcomer, slot, isOther);
        }
        else
            TellOfFailure(app, newcomer.IsHalf);
    }

    /// <summary>The first enemy's place where nobody lives; -1 when all nine do.</summary>
    static int FreeEnemySlot(GameLib app)
    {
        for (int slot = app.btl_ply_max; slot < app.btl_ply_max + GameLib.BattleSide && slot < GameLib.Battlers; slot++)
            if (app.btl_chr_hp[slot] < 1)
                return slot;
        return -1;
    }

    void TellOfFailure(GameLib app, bool isHalf)
    {
        if (!isHalf)
        {
            app.btl_moji_flg |= BtlMsg.NobodyCame;
            BtlMessageReq2(app, "引き寄せに失敗した", MessageFrames.Usual);
            return;
        }
        (app.attack_hit_flg, app.btl_pha) = (false, BtlPha.ActionWait);
        BtlMessageReq2(app, "だがうまくいかなかった・・・", MessageFrames.Usual);
    }

    void TellOfNewcomer(GameLib app, Newcomer newcomer, int slot, bool isOther)
    {
        BtlMessageClear(app);
        BtlMessageReq(app, BtlEmyNameGet(app, slot), newcomer.IsHalf ? "が分裂した" : "を引き寄せた", MessageFrames.Long);
        app.btlCountTime = MessageFrames.Long;
        if (!newcomer.IsHalf)
            app.btl_moji_flg |= BtlMsg.SomebodyCame;
        if (newcomer.IsHalf || isOther)
        {
            app.startBtlCountTime = MessageFrames.Long;
            app.other_flg |= OtherFlg.OneHasCome;
        }
    }

    // It comes

    void JoinEnemies(GameLib app, Newcomer newcomer, int slot, int area)
    {
        var enemy = slot - app.btl_ply_max;
        TakePlaceInOrder(app, slot, newcomer.IsHalf);
        BtlEmyAreaDataDelete(app, slot); // the body of whoever lay there
        ObjKeepDataDestroy(app, BtlChrObjIdxGet(app, slot));
        SetKind(app, newcomer, slot);
        newcomer.Row.CopyTo(app.monster_dat_tbl[enemy], 0);
        (app.btl_emy_no[enemy], app.btl_emy_name[enemy]) = ((short)newcomer.Number, newcomer.IsOther
            ? get_pname_chg(app, MENUSTR.MSTR.monster_name_tbl[newcomer.Number]) : app.btl_emy_name[newcomer.User - app.btl_ply_max]);
        var fighters = app.btl_chr_max;
        app.btl_chr_max = (short)slot;
        MakeNewcomer(app, newcomer, area);
        app.btl_chr_max = fighters;
        if (newcomer.IsHalf)
            app.btl_chr_hp[slot] = app.btl_chr_hp_write[slot] = Math.Min(app.btl_chr_hp_write[newcomer.User], app.btl_chr_hp_max[slot]);
        app.mon_set_area_tbl[enemy] = (short)area;
        app.btl_chr_pos[slot] = (short)RowOfFighter(app, slot);
        BtlEmyAreaDataSet(app, area, slot, newcomer.Size);
        MakeRoomFor(app, enemy);
        BtlEmyDropEfectMoveChk(app, slot);
        app.isNewKind[enemy] = IsMetFirst(app, enemy, newcomer.Number);
        mon_zukan_set(app, newcomer.Number);
        ForgetPredecessor(app, slot, enemy);
        app.btl_emy_thk[enemy] = (short)newcomer.Row[EnemyColumn.Thinking];
        app.btl_emy_tag_thk[enemy] = DrawHabit(app, GDAT.btl_emy_thk_tbl[newcomer.Row[EnemyColumn.Thinking]][0]);
        app.btl_emy_zoku[enemy] = (sbyte)newcomer.Row[EnemyColumn.Element];
        BtlEmySkillSet(app, enemy, newcomer.Row[EnemyColumn.SkillSet] - 1);
        ShowNewcomer(app, newcomer, slot);
        BtlChrCenterBoneTransformIdxSet(app, slot);
        BtlJyouchuuKoukaChk(app, slot);
        app.btl_emy_stat_draw_pos_set[enemy] = true;
    }

    /// <summary>Counts it in, behind all who live; a half acts at once, others after a turn.</summary>
    static void TakePlaceInOrder(GameLib app, int slot, bool isHalf)
    {
        app.newcomers++;
        var living = FightersInOrder(app).Length;
        var order = app.btl_act_que_tbl.AsSpan();
        var before = order[..app.btl_chr_max].IndexOf((short)slot);
        if (before >= 0)
        {
            app.btl_chr_death--;
            app.btl_emy_all_max--; // making it counts it again
        }
        else
            before = app.btl_chr_max++;
        app.btl_emy_max++;
        living = Math.Min(living, before);
        order[living..before].CopyTo(order[(living + 1)..]);
        order[living] = (short)slot;
        app.btl_act_que_time_cnt[slot] = isHalf ? 0 : app.btlChrAverageSpd * TurnLength;
    }

    /// <summary>A half is of the same kind as the whole. Others can be larger or faster than their like.</summary>
    void SetKind(GameLib app, Newcomer newcomer, int slot)
    {
        const int GiantBelow = 20, FleetBelow = 50;
        (app.btl_chr_flg[slot], app.btl_chr_flg2[slot], app.btl_chr_flg3[slot]) = (0, 0, 0);
        ref var marks = ref app.btl_chr_flg2[slot];
        if (!newcomer.IsOther)
        {
            var ofUser = app.btl_chr_flg2[newcomer.User];
            marks |= ofUser & BtlFlg2.Giant;
            foreach (var kind in (ReadOnlySpan<int>)[BtlFlg2.Fleet, BtlFlg2.MayFlee, BtlFlg2.BlowsUp])
                if ((ofUser & kind) != 0)
                {
                    marks |= kind;
                    break;
                }
            for (var part = 0; part < 3; part++)
            {
                app.btl_chr_scale[slot, part] = app.btl_chr_scale_kp[slot, part] = app.btl_chr_scale_kp[newcomer.User, part];
                app.btl_chr_col[slot, part] = app.btl_chr_col[newcomer.User, part];
            }
            return;
        }
        marks |= (srnd(app) % 100) switch { < GiantBelow => BtlFlg2.Giant, < FleetBelow => BtlFlg2.Fleet, _ => 0 };
        var scale = newcomer.Row[EnemyColumn.Scale] * BtlEmyDefaultSizeGet(app, slot - app.btl_ply_max, 0) * app.emy_crowding / 100;
        SetScale(app, slot, IsBtlDefaultHantenEmy(newcomer.Row[EnemyColumn.Look] & 0xFF) ? -scale : scale, scale);
        for (var part = 0; part < 3; part++)
            app.btl_chr_col[slot, part] = 1;
    }

    /// <summary>Its values; in the arena they grow with the rank.</summary>
    void MakeNewcomer(GameLib app, Newcomer newcomer, int area)
    {
        const int MostHp = 99_999_999, CalledHp = 150;
        var (row, isArena) = (newcomer.Row, app.scr_flg[Flg.ArenaStart] != 0);
        var rank = isArena ? 100 + 8 * app.scr_hensu[Hensu.ArenaRank] : 100;
        var isCalled = isArena && newcomer.IsOther && newcomer.Number != 0;
        var (others, isShell) = (isCalled ? 100 : rank, row[EnemyColumn.Defence] == -1);
        var hp = (int)Math.Min((long)row[EnemyColumn.Hp] * (isCalled ? CalledHp : rank) / 100, MostHp);
        var gp = Num.Pct(row[EnemyColumn.Gp], others);
        BtlChrMake(
            app, 1, hp, hp, gp, gp, Num.Pct(row[EnemyColumn.Attack], rank), isShell ? -1 : Num.Pct(row[EnemyColumn.Defence], others),
            Num.Pct(row[EnemyColumn.Intelligence], rank), Num.Pct(row[EnemyColumn.MagicDefence], isShell ? 100 : others), Num.Pct(row[EnemyColumn.Agility], others),
            row[EnemyColumn.Look], 0, 0, newcomer.Size, area, row[EnemyColumn.Level], 0, false);
    }

    static void ForgetPredecessor(GameLib app, int slot, int enemy)
    {
        (app.btl_chr_vector[slot], app.btl_chr_turn[slot], app.btl_emy_skl_tbl_no[enemy], app.over_kill_num[slot], app.active_taiki[slot]) = (0, 0, 0, 0, 0);
        app.btl_emy_atk_tag[enemy] = app.tag_lock_idx[enemy] = -1;
        Array.Clear(app.steal_end_chk[enemy]);
        ThinkAnew(app, enemy);
    }

    /// <summary>What it had suffered, told and announced before it fell counts neither for itself, when it stands up again, nor for whoever takes its place.</summary>
    static void ThinkAnew(GameLib app, int enemy)
    {
        (app.btl_emy_suffered[enemy], app.btl_emy_last_skill[enemy], app.skill_fore_use_flg[enemy]) = (0, 0, 0);
        (app.words[enemy], app.skillOfWords[enemy]) = (null, 0);
        Array.Clear(app.btl_emy_ev_cnt[enemy]);
        Array.Clear(app.btl_emy_ev_chk[enemy]);
    }

    /// <summary>A half comes out of the whole, others come from the side.</summary>
    void ShowNewcomer(GameLib app, Newcomer newcomer, int slot)
    {
        const float Aside = 11;
        const int Opaque = 100;
        var figure = BtlChrObjIdxGet(app, slot);
        g3d_col_set_chr_sub(app, slot, app.btl_chr_col[slot, 0], app.btl_chr_col[slot, 1], app.btl_chr_col[slot, 2], 1, 0, 0);
        app.btl_chr_alpha[slot] = Opaque;
        M_postScale(figure, app.btl_chr_scale[slot, 0], app.btl_chr_scale[slot, 1], app.btl_chr_scale[slot, 2]);
        var from = newcomer.IsHalf ? newcomer.User : slot;
        M_postTranslate2(figure, At(0) + (newcomer.IsHalf ? 0 : Aside), At(1), At(2));
        MoveToArea(app, slot);

        float At(int coordinate)
            => BtlEmyPositionDataGet(app, from, app.btl_chr_area[from] - GameLib.BattleSide, coordinate, app.btl_chr_size[from]);
    }

    /// <summary>What the new enemy is like.</summary>
    public void BtlEmyNakamaYobuDataSet(GameLib app, int mon_no)
    {
        var look = GDAT.monster_dat_tbl2[mon_no];
        for (var i = 0; i < look.Length; i++)
            app.monster_dat_tbl_uni[i] = look[i];
        app.monster_dat_tbl_stat![mon_no].CopyTo(app.monster_dat_tbl_uni, look.Length);
    }
}
