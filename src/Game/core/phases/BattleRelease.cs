using Valtena.Engine;

/// <summary>Lets go of what battles and messages leave behind, and brings the field's picture back.</summary>
public partial class gameSystem
{
    /// <summary>Takes a battle's objects and effects down.</summary>
    public void BtlImageAndObjectInit(GameLib app)
    {
        Array.Clear(app.shortTimeDrawObject);
        Array.Clear(app.shortTimeObjectTrans);
        Array.Clear(app.isSTDrawObjLoad);
        for (var i = 0; i < Math.Min(FightersOfParty(app), app.chargeAuraEfe.Length); i++)
            Destroy(ref app.chargeAuraEfe[i]);
        DestroyTargetMarks(app);
        image_delete(app, ImageSlot.Battle, ImageSlot.MenuFaces);
        app.menuBupLoadFlg = false;
        for (var place = 0; place < GameLib.BattleSide; place++)
            PutFighterAway(app, place);
        Hide(ModelSlot.Stage);
        if (!IsSkipped(app))
            for (var i = ModelSlot.Enemies; i < ModelSlot.Enemies + GameLib.BattleSide; i++)
                ReleaseEnemyModel(app, i);
        Array.Clear(app.btl_obj_ani_req);
        DestroyLoaded(app.getItemEfeObj, app.isGetItemEfeLoad);
        DestroyLoaded(app.enaWepEfeObj, app.isEnaWepEfeLoad);
        Array.Clear(app.enaWepEfePS);
        keep_read_tex_name_reset();
        RecycleEffectRelease(app);
        PoolEffectRelease(app);
    }

    static void Destroy(ref SceneObject? thing)
    {
        thing.OrNull()?.Destroy();
        thing = null;
    }

    /// <summary>All of them, also what is on its way to the party and counts as taken.</summary>
    static void DestroyLoaded(SceneObject?[] things, bool[] isLoaded)
    {
        for (var i = 0; i < things.Length; i++)
            Destroy(ref things[i]);
        Array.Clear(isLoaded);
    }

    /// <summary>Marks on the ground for those who are aimed at, and for who acts.</summary>
    void DestroyTargetMarks(GameLib app)
    {
        Destroy(ref actorMark);
        GSYS.targetAreaRenderer = null;
        DestroyLoaded(app.targetAreaEfe, app.isTargetAreaEfeLoad);
        Array.Clear(app.targetAreaEfePS);
        Array.Clear(app.targetAreaTrans);
        Array.Clear(GSYS.targetAreaSortingGroup);
        DestroyLoaded(app.plyTargetAreaEfe, app.isPlyTargetAreaEfeLoad);
        Array.Clear(app.plyTargetAreaEfePS);
        Array.Clear(GSYS.plyTargetAreaSortingGroup);
    }

    /// <summary>Models of the party are hidden and stay; guests go.</summary>
    void PutFighterAway(GameLib app, int place)
    {
        const int FirstGuest = 6;
        var isCalled = (app.btl_chr_flg2[place] & BtlFlg2.Doll) != 0;
        var character = !isCalled && place < player_num_get(app, 0, -1) ? GetCharaID(app, place) : -1;
        if (character != -1)
        {
            Hide(character);
            Hide(character + ModelSlot.Shadows);
            Hide(character + ModelSlot.Dolls);
            Hide(character + ModelSlot.DollShadows);
        }
        else if ((isCalled || place >= FirstGuest) && GSYS.isCobj3dLoad[place])
        {
            deleteSceneObjectRec(place);
            if (HasFlatShadows(app))
                ReleaseShadow(place + ModelSlot.Shadows);
        }
        Destroy(ref app.btl_efe_obj_id[place]);
        app.btl_efe_obj_id_wb[place].OrNull()?.Active = false;
        Destroy(ref app.btl_efe_obj_id_wb[place]);
    }

    static void Hide(int model)
    {
        if (GSYS.isCobj3dLoad[model])
            GSYS.cobj3d_tbl[model].OrNull()?.Active = false;
    }

    /// <summary>Shadows are objects of their own that follow the fighters.</summary>
    bool HasFlatShadows(GameLib app) => !IsRealShadowDraw(app) && !app.shadowOffBtlFlg;

    void ReleaseShadow(int model)
    {
        if (!GSYS.isCobj3dLoad[model])
            return;
        var shadow = GSYS.cobj3d_tbl[model].OrNull();
        if (shadow?.Get<ObjStalker>() is { } follower)
            follower.TagTransRelease();
        else
            shadow?.Get<BoneStalkerXZ>()?.boneTransRelease();
        deleteSceneObjectRec(model);
    }

    void ReleaseEnemyModel(GameLib app, int model)
    {
        if (GSYS.isCobj3dLoad[model] && !GSYS.cobj_texture_non_load[model])
            GSYS.material_del_tex(model, false);
        deleteSceneObjectRec(model);
        if (HasFlatShadows(app))
            deleteSceneObjectRec(model - ModelSlot.Enemies + ModelSlot.EnemyShadows);
        deleteTexRec(model + ModelSlot.Textures);
    }

    /// <summary>Marks a 3D object: the host lets go of it before the next step.</summary>
    public void deleteSceneObjectRec(int slot)
    {
        if (GSYS.isCobj3dLoad[slot])
            cobj_data_del_flg[slot] = true;
    }

    /// <summary>The field's pictures, lights and camera after a battle.</summary>
    /// <param name="resetMode">0 on the way back to the field, 1 on the way to the title, 2 when a map is loaded.</param>
    public void BtlEndDataReset(GameLib app, int resetMode)
    {
        FieldImageSet(app, resetMode);
        if (resetMode == 1)
        {
            BookStonesOfBattle(app);
            app.menuBupLoadFlg = app.menuZukanFlg = false;
        }
        if (IsBtlEndMapBloomOn(app))
            MapBloomOn();
        iCamera?.EndMove();
        BtlChrObjVisibleCamera(app, 1);
        for (var i = ModelSlot.Enemies; i < ModelSlot.Enemies + GameLib.BattleSide; i++)
            if (GSYS.isCobj3dLoad[i])
                g3d_del_req(GSYS.cobj3d_tbl[i], i);
        if (app.sys_save[SysByte.Quality] != Quality.High)
            app.d_light.OrNull()?.Enabled = false;
        whiteFog?.Enabled = false;
        ImageEffectSet(app);
        app.map_op_del_flg = false;
        GSYS.game_btl_flg = false;
        ply_speed = old_ply_speed = 1;
    }

    /// <summary>Frees the pictures of the message window.</summary>
    public void ctl_img_free(GameLib app)
    {
        bup_init(app);
        image_delete(app, ImageSlot.Portraits, ImageSlot.Portraits + 1, ImageSlot.Portraits + 2, ImageSlot.MessagePicture);
        app.bup_read_idx = -1;
        Destroy(ref app.bup10Obj);
    }

    /// <summary>Switches everything off that changes the whole picture.</summary>
    public void ResetVortex()
    {
        GetCamera<TwirlEffect>()?.Enabled = false;
        SetSepia(false, 0);
        GetCamera<InvertEffect>()?.Enabled = false;
        GetCamera<VignetteEffect>()?.Enabled = false;
        isVignetteActive = false;
        if (GetCamera<VortexEffect>() is { } vortex)
            (vortex.Angle, vortex.Enabled) = (0, false);
        GetCamera<WaveFog>()?.Enabled = false;
        whiteFog?.Enabled = false;
        GetCamera<FadeShader>()?.Enabled = false;
        heatFog?.Enabled = false;
    }

    /// <summary>The map's glow, edges and light as the picture quality has them.</summary>
    public void ImageEffectRset(GameLib app)
    {
        MapBloomRset(app, false);
        MapVignetteRset(app);
        MapDLightRset(app);
    }
}
