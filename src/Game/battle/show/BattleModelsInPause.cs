using GDATA;
using Valtena.Engine;

/// <summary>3D objects while the game pauses, and while other screens lie over them.</summary>
public partial class gameSystem
{
    /// <summary>Lets go of 3D objects during a pause: in a battle of what can be built again while it goes on, else of the whole party.</summary>
    public void SuspendObjDataRelease(GameLib app)
    {
        const int Enemies = 12;
        if (GSYS.game_btl_flg)
        {
            for (var enemy = 0; enemy < Enemies; enemy++)
            {
                (tex_tbl[ModelSlot.Textures + ModelSlot.Enemies + enemy], isTexLoadSuccess[ModelSlot.Textures + ModelSlot.Enemies + enemy]) = (null, false);
                ReleaseNow(app, ModelSlot.Enemies + enemy);
                if (HasFlatShadows(app))
                    ReleaseNow(app, ModelSlot.EnemyShadows + enemy);
            }
            GSYS.suspendReleaseModeBtl = true;
        }
        else
            for (var character = 0; character < Hensu.PartySlots; character++)
            {
                ReleaseNow(app, character);
                ReleaseNow(app, ModelSlot.Dolls + character);
                GSYS.cobj_ply_motion_name[character] = "";
                if (!HasFlatShadows(app))
                    continue;
                ReleaseNow(app, ModelSlot.Shadows + character);
                ReleaseNow(app, ModelSlot.DollShadows + character);
            }
        ReleaseNow(app, ModelSlot.Stage);
        keep_read_tex_name_reset();
        CollectMemory();
    }

    void ReleaseNow(GameLib app, int model)
    {
        (GSYS.gobj3d_tbl[model], GSYS.isGobj3dLoad[model], GSYS.keep_read_fbx_name[model]) = (null, false, GSYS.NoFile);
        if (GSYS.isCobj3dLoad[model])
            ObjKeepDataDestroy(app, model);
    }

    static void CollectMemory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
    }

    /// <summary>Builds a battle again as it was.</summary>
    public void ResumeObjDataReset(GameLib app)
    {
        if (!GSYS.suspendReleaseModeBtl)
            return;
        CollectMemory();
        BtlPlyObjResumeReset(app);
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            BuildEnemyAgain(app, enemy);
        Btl3DMapLoad(app, app.keep_btl_field, app.keepRandTblIdx);
        GSYS.suspendReleaseModeBtl = false;
    }

    void BuildEnemyAgain(GameLib app, int fighter)
    {
        const int IsChest = 0x4000, MayBeChest = 0x100;
        int slot = fighter - app.btl_ply_max, model = ModelSlot.Enemies + slot, marks = app.monster_dat_tbl[slot][EnemyColumn.Traits];
        if (app.btl_chr_area[fighter] < 0)
        {
            GSYS.cobj_ply_motion_name[model] = "";
            return;
        }
        if ((app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0)
            BtlHitogataFbxLoad(app, fighter, app.btl_hitogata_idx[fighter]);
        else
            BtlEmyObjLoad(app, fighter, app.btl_chr_area[fighter]);
        if ((marks & IsChest) != 0 || ((marks & MayBeChest) != 0 && app.btl_chr_agl[fighter] != 0))
            BtlEmyAnimationSet(app, slot, EnemyMotion.Waits);
        else if (GSYS.cobj_ply_motion_name[model] is { Length: > 0 } motion)
            BtlObjAnimationSet(app, model, motion);
        PutEnemyInPlace(app, fighter, 0);
        GiveEnemyItsSize(app, fighter);
        g3d_col_set(app, model, app.btl_chr_col[fighter, 0], app.btl_chr_col[fighter, 1], app.btl_chr_col[fighter, 2], app.btl_chr_alpha_now[fighter]);
    }

    /// <summary>The party begins anew in a battle that is fought again, or in the next one of a chain.</summary>
    public void BtlPlyObjResumeReset(GameLib app)
    {
        if (app.btl_retry_flg == 0 && app.btl_mayose_next_btl_flg == 0)
            return;
        for (var place = 0; place < app.btl_ply_max; place++)
        {
            var model = BtlChrObjIdxGet(app, place);
            if (GSYS.isCobj3dLoad[model])
            {
                GSYS.obj_animator[model].OrNull()?.Rebind();
                GSYS.BeginAnywhere(model, ply_speed);
                M_postRotate(model, app.btl_chr_pos_dat[place, 3], app.btl_chr_pos_dat[place, 4], app.btl_chr_pos_dat[place, 5]);
            }
            if (place < Hensu.PartySlots && GetCharaID(app, place) is >= 0 and var character)
                GSYS.obj_animator[ModelSlot.Dolls + character].OrNull()?.Speed = ply_speed;
        }
    }

    /// <summary>The party's fighters vanish from all cameras: all of them (1), or those whose figures are kept for the next battle.</summary>
    void BtlChrObjVisibleCamera(GameLib app, int menuMode)
    {
        int kept = app.sys_save[SysByte.BattleLoading];
        for (var place = 0; place < GameLib.BattleSide; place++)
            if (menuMode != 0)
                ObjLayerDisable(app, place);
            else if (place < kept)
                ObjLayerDisable(app, BtlChrObjIdxGet(app, place));
    }

    /// <summary>The figures of the party are hidden, and their dolls.</summary>
    public void BtlPlyObjLayerAllOff(GameLib app)
    {
        for (var character = 0; character < Hensu.PartySlots; character++)
        {
            ObjLayerDisable(app, character);
            ObjLayerDisable(app, ModelSlot.Dolls + character);
        }
    }

    /// <summary>The enemies' figures are hidden.</summary>
    public void BtlEmyObjVisibleCamera(GameLib app)
    {
        for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
            ObjLayerDisable(app, ModelSlot.Enemies + enemy);
    }

    /// <summary>All figures go back to their places, the party's only where nothing is being shown of them.</summary>
    public void BtlChrPositionReset(GameLib app, bool isKyouseiReset)
    {
        const float Above = 7;
        var isBusy = app.battle_efe_idx != -1 && IsBtlChrActionTurn(app);
        for (var member = 0; member < FightersOfParty(app); member++)
            if (isKyouseiReset || !isBusy && app.btl_chr_alpha[member] != 0)
                PutFigureInPlace(app, member);
        if (IsSkipped(app))
            return;
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (app.btl_chr_area[enemy] >= 0)
            {
                PutEnemyInPlace(app, enemy, app.btl_chr_hp[enemy] < 1 ? Above : 0);
                GiveEnemyItsSize(app, enemy); // whoever has called others was still swelling when all made room
            }
    }

    void GiveEnemyItsSize(GameLib app, int enemy)
    {
        var across = app.btl_chr_scale[enemy, 0];
        M_postScale(BtlChrObjIdxGet(app, enemy), IsBtlChrHanten(app, enemy) ? -across : across, app.btl_chr_scale[enemy, 1], app.btl_chr_scale[enemy, 2]);
    }

    /// <summary>A fighter's figure stands on its area, as large as it is.</summary>
    void PutFigureInPlace(GameLib app, int fighter)
    {
        if (fighter < app.btl_ply_max)
            BtlObjTransformReset(app, fighter, 0, app.btl_chr_scale[fighter, 0], app.btl_chr_scale[fighter, 1], app.btl_chr_scale[fighter, 2]);
        else
            PutEnemyInPlace(app, fighter, 0);
    }

    void PutEnemyInPlace(GameLib app, int enemy, float above)
    {
        M_postTranslate2(BtlChrObjIdxGet(app, enemy), At(0), At(1) + above, At(2));

        float At(int coordinate)
            => BtlEmyPositionDataGet(app, enemy, app.btl_chr_area[enemy] - GameLib.BattleSide, coordinate, app.btl_chr_size[enemy]);
    }

    /// <summary>Everybody who lives can be seen.</summary>
    public void BtlChrAlphaReset(GameLib app)
    {
        const int Opaque = 100;
        for (var fighter = 0; fighter < (IsSkipped(app) ? app.btl_ply_max : app.btl_chr_max); fighter++)
            if (IsBtlPlayer(app, fighter) || app.btl_chr_hp[fighter] > 0)
                BtlObjAlphaChangeReq(app, fighter, Opaque, 1, 0);
    }

    /// <summary>Figures, and effects that go round, move at the battle's speed.</summary>
    public void BtlChrAutoMotionSpdReset(GameLib app)
    {
        foreach (var animator in GSYS.obj_animator)
            animator.OrNull()?.Speed = ply_speed;
    }

    public void BtlLoopEffectSpeedReset(GameLib app)
    {
        var parts = new List<ITimed>();
        foreach (var mark in (IEnumerable<SceneObject?>)[.. app.targetAreaEfe, .. app.plyTargetAreaEfe])
            mark.OrNull()?.CollectInTree(parts, includeInactive: true);
        foreach (var part in parts)
            part.PlaybackSpeed *= ply_speed / old_ply_speed;
    }

    /// <summary>Automatic battle begins or ends as the player has asked. True when it has changed.</summary>
    public bool BtlAutoChangeChk(GameLib app)
    {
        if (app.btl_auto_flg == app.btl_auto_flg_keep)
            return false;
        app.btl_auto_flg = app.btl_auto_flg_keep;
        var isShown = IsBtlEffectDrawOk(app);
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
        {
            var isOfParty = fighter < app.btl_ply_max;
            if (isShown)
            {
                BtlObjAnimationStop(app, BtlChrObjIdxGet(app, fighter), isOfParty ? GDAT.anime_name_tbl[MemberMotion.Auto] : GDAT.emy_anime_name_tbl[EnemyMotion.Auto]);
                if (IsBtlPlayer(app, fighter))
                    BtlObjAnimationStop(app, ModelSlot.Dolls + GetCharaID(app, fighter), GDAT.anime_name_tbl[MemberMotion.Auto]);
            }
            else if (isOfParty)
                BtlPlyAnimationSet(app, fighter, MemberMotion.Auto);
            else
                BtlEmyAnimationSet(app, fighter - app.btl_ply_max, EnemyMotion.Auto);
        }
        return true;
    }
}
