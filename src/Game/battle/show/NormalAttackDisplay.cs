using GDATA;

/// <summary>Effects of normal attacks.</summary>
file static class Effect
{
    public const int PlainHit = 711, PlainMovement = 710, HitOfDoll = 7, Movement = 704, Movement2 = 707;
}

/// <summary>What is seen of a normal attack.</summary>
public partial class gameSystem
{
    /// <summary>Shows it; tag_idx is the target + 1.</summary>
    public int BtlNormalAttackEffectSet(GameLib app, int act_idx, int tag_idx, int wait_ofs, float ofs_vec_x, float ofs_vec_y, float ofs_vec_z, bool non_move_efe_req)
    {
        BtlEffectRequestInit(app, act_idx);
        efe_pos_set(app, tag_idx - 1, 0);
        return IsBtlChr(app, act_idx) ? ShowPartyAttack() : ShowEnemyAttack();

        int Request(int effect, int wait, bool moves) => effect_request(app, effect, tag_idx, wait, 0, moves ? 1 : 0, 0, ofs_vec_x, ofs_vec_y, ofs_vec_z);

        int ShowPartyAttack()
        {
            const int WaitOfDoll = 33;
            var isShown = IsBtlEffectDrawOk(app);
            var chr = IsBtlPlayer(app, act_idx) ? GetCharaID(app, act_idx) : -1;
            var wait = wait_ofs + (chr < 0 ? WaitOfDoll : isShown ? GDAT.norAtkWait[chr][0] : 0);
            LookAtBlow(app, act_idx, tag_idx - 1, wait);
            var request = Request(BtlNormalAttackEffectGet(app, act_idx, 0), wait, !non_move_efe_req);
            if (non_move_efe_req || app.sys_save[SysByte.BattleEffects] < 1)
                return request;
            var movement = !isShown ? Effect.PlainMovement : chr < 0 ? Effect.Movement : GDAT.mov_efe_no[chr];
            return movement == -1 ? request : Request(movement, isShown ? wait_ofs : 0, true);
        }

        int ShowEnemyAttack()
        {
            const int Columns = 3, AnsweredAfter = 5, Further = 2;
            var isShown = IsBtlEffectDrawOk(app);
            var first = Columns * app.btl_chr_img_no[act_idx];
            var (hit, delay, movement) = first >= 0 && first + 2 < GDAT.btl_emy_atk_efe_dat.Length && GDAT.btl_emy_atk_efe_dat.AsSpan(first, Columns) is var look
                ? (look[0], look[1], look[2]) : ((short)Effect.PlainHit, (short)0, (short)0);
            var wait = wait_ofs + (isShown ? Math.Max(delay - AnsweredAfter, 0) : 0); // nobody runs up when effects are off
            LookAtBlow(app, act_idx, tag_idx - 1, wait);
            var request = Request(isShown ? HitEffectOf(app, act_idx, hit) : Effect.PlainHit, wait, true);
            if (isShown)
                app.btlCountTime = delay;
            if (movement == 0 || app.btl_chr_size[act_idx] is not (EnemySize.One or EnemySize.Square or EnemySize.Beside or EnemySize.Behind))
                return request;
            app.btlNonPositionResetFlg = true;
            return isShown ? Request(movement == Further ? Effect.Movement2 : Effect.Movement, wait_ofs, true) : Request(Effect.PlainMovement, 0, true);
        }
    }

    /// <summary>The effect of a member's hit.</summary>
    public int BtlNormalAttackEffectGet(GameLib app, int actIdx, int atkCount)
        => !IsBtlEffectDrawOk(app) ? Effect.PlainHit : IsBtlPlayer(app, actIdx) ? GDAT.nor_atk_efe_no_tbl[GetCharaID(app, actIdx)] : Effect.HitOfDoll;

    /// <summary>A member's movement by its number.</summary>
    public void BtlPlyAnimationReq(GameLib app, int idx, int ani_idx, float fade_time, int mode, int wait)
        => BtlObjAnimationReq(app, BtlChrObjIdxGet(app, idx), GDAT.anime_name_tbl[ani_idx], fade_time, mode, wait);

    /// <summary>An enemy's; 0 is the first enemy.</summary>
    public void BtlEmyAnimationReq(GameLib app, int emyIdx, int ani_idx, float fade_time, int mode, int wait)
        => BtlObjAnimationReq(app, BtlChrObjIdxGet(app, app.btl_ply_max + emyIdx), GDAT.emy_anime_name_tbl[ani_idx], fade_time, mode, wait);

    /// <summary>Where an enemy stands on an area (0 to 8): x, y or z.</summary>
    public float BtlEmyPositionDataGet(GameLib app, int emy_idx, int area, int pos)
        => BtlEmyPositionDataGet(app, emy_idx, area, pos, app.monster_dat_tbl[emy_idx][EnemyColumn.Size]);
}
