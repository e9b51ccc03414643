using CGSYS;
using RoREZ;
using Valtena.Engine;

/// <summary>The way to a map. One phase clears what the last one left and has the map read; the next one waits and begins the field.</summary>
public partial class gameSystem
{
    void FillMapFade(GameLib app) => FillScreen(app, app.scr_flg[Flg.WhiteFade] == 2 ? Rgb.White : Rgb.Black);

    void PhaMapLoad(GameLib app)
    {
        // A warp that was chosen on a screen waits until the screen is gone.
        if (Bridge.Instance.IsActive)
        {
            FillMapFade(app);
            return;
        }
        MapNameEffectClear(app);
        ctl_img_free(app);
        BtlImageAndObjectInit(app);
        app.battle_end_flg = app.battle_flg = false;
        image_delete(app, ImageSlot.Map, ImageSlot.Map2, ImageSlot.Map3, ImageSlot.MiniMap, ImageSlot.Things);
        TakeNewQuality(app);
        if (app.continue_flg != 0 && app.scr_flg[Flg.FadeAtStart] == 0)
            (app.worpWalk, app.efe_wait_pha) = (0, 2);
        app.draw_gage_len = 0;
        (app.get_res_mode, app.get_res_mode_idx) = (MapLoading, 0);
        app.gamPha = Pha.MapLoadWait;
        app.sftKeyChg = 0;
        app.niku_reset_cancel_flg = 0;
        shared_data.key_spr_not_draw = 0;
        app.game_load_flg = 0;
        PlaceMapCamera(app);
        GSYS.res_unload_req_flg = 1;
        clearKeyData();
        FillMapFade(app);
        load_make_flg = 1;
    }

    /// <summary>A quality that was chosen in the menu counts from the next map on.</summary>
    void TakeNewQuality(GameLib app)
    {
        if (!app.qualityLevelSetFlg)
            return;
        app.qualityLevelSetFlg = false;
        CHK_GSYS.ScreenResolutionReset();
        ImageEffectRset(app);
    }

    void PlaceMapCamera(GameLib app)
    {
        layer_zoom[1] = GetMapCameraZoom(app);
        cameraReset();
        camResetCount = 5;
    }

    void PhaMapLoadWait(GameLib app)
    {
        PlaceMapCamera(app);
        FillMapFade(app);
        if (app.scr_flg[Flg.WhiteFade] == 0)
            DrawLoadingSign(app);
        if (load_pha == 0 && load_make_flg == 0)
            BeginField(app);
        shared_data.sys_window_flg = SysWindow.Field;
    }

    /// <summary>
    /// The number of the map is the new one's, and the leader still has his place on the last: the field's next step puts him there, or has the
    /// map loaded. Until then nothing may be saved or opened.
    /// </summary>
    bool isBetweenMaps;

    void BeginField(GameLib app)
    {
        if (app.map_size_x == 0 || app.all_scr_size == 0)
        {
            Log.Once($"Map {app.scr_hensu[Hensu.Map]} cannot be loaded");
            if (!LeaveLostMap(app))
                app.gamPha = Pha.TitleSetUp;
            return;
        }
        DropRoute();
        app.gamPha = Pha.Field;
        isBetweenMaps = true;
        app.scr_flg[Flg.StepsOffArea] = 16;
        app.scr_flg[Flg.FreeScroll] = 0;
        app.MapWarpFlg = 0;
        app.now_loading_type = 0;

        CelMoveCntSet(app);
        map_bgm_req_set(app, PlaceMusicWait);
        SetWhiteFog(app, 20);
        heatFog?.Enabled = false;
        clearKeyData();
        PreparePicturesOfField();
    }

    /// <summary>
    /// What the map, the menu, finds, people out of sight and fights show is read meanwhile, else it would come late or the picture stand
    /// still for it.
    /// </summary>
    void PreparePicturesOfField()
    {
        foreach (var slot in (ReadOnlySpan<int>)[ImageSlot.Map, ImageSlot.Map2, ImageSlot.Party, ImageSlot.People])
            if (shared_data.all_img[slot] is >= 0 and var texture)
                tex_tbl[texture]?.Prepare(whole: false); // a pixel for each unit is enough
        foreach (var sheet in (ReadOnlySpan<string>)["set_012", "set_008", "fighters"])
            Runtime.Current.Resources.LoadTexture(sheet)?.Prepare(whole: false);
        foreach (var sheet in (ReadOnlySpan<string>)["ui", "set_013", "Menu00_TOPSpriteAtlas"])
            Runtime.Current.Resources.LoadTexture(sheet)?.Prepare();
    }
}
