using Valtena.Engine;

/// <summary>A map is loaded a part in each of three frames, while the screen is covered. load_pha is 0 at the end.</summary>
public partial class gameSystem
{
    const string ScriptFiles = "mstr";

    /// <summary>No name belongs to the map that the party goes to, and no script of its own.</summary>
    const int NoMapName = 999;

    public IEnumerator<Wait> map_res_read()
    {
        var app = gameLibWork;
        GSYS.memory_check(true);
        yield return Wait.NextFrame;

        if (load_pha == 1) // its pictures have gone, also where the party comes back to the same map
            LoadMapPictures(app);
        else if (app.map_op_del_flg)
            BtlEndDataReset(app, 0);
        load_pha = 2;
        GSYS.res_unload_req_flg = 2;
        app.MapParticleManager.AllDelete();
        app.mapNum = app.scr_hensu[Hensu.Place] + 4 * app.scr_hensu[Hensu.Map];
        gctrl_gchr_init(app);
        char_map_spr_init(app);
        gchr_init(app);
        LoadMapScripts(app);
        effect_work_init(app);
        ArriveWithVehicle(app);
        if (app.continue_flg != 0)
            GoOnWithSteps(app);
        else
            ForgetLastMap(app);
        ForgetSpecialNumbers(app);
        ResetFieldState(app);
        ReadMapGrids(app);
        yield return Wait.NextFrame;

        SetUpViews(app);
        ReadMapSides(app);
        SetUpArrival(app);
        ImageEffectRset(app);
        load_pha = 0;
        GSYS.res_unload_req_flg = 1;
    }

    static int PlaceOfMap(GameLib app) => app.scr_hensu[Hensu.Place] & 0xF;

    void LoadMapPictures(GameLib app)
    {
        const int MarksOnWorld = 24, Marks = 48;
        int map = app.scr_hensu[Hensu.Map], place = app.scr_hensu[Hensu.Place];
        app.map_cel_size = GameLib.CellSize;
        app.mini_map_put_size_x = app.mini_map_put_size_y = (short)(map == 0 ? MarksOnWorld : Marks);
        CountCellsOnScreen(app);
        mov_yuka_chk_init(app);
        app.enco_chk_flg = 0;
        gctrl_map_png_set(app, map, place);
        map_emy_tbl_get(app, map, place);
        (app.fldNum, app.plaNum) = ((short)map, (short)place);
        BtlEndDataReset(app, 2);
    }

    void CountCellsOnScreen(GameLib app)
    {
        app.map_put_size_x = app.map_cel_line_x = (short)CellsAcross(screen_width);
        app.map_put_size_y = (short)CellsAcross(screen_height);
    }

    static int CellsAcross(int length) => (length + GameLib.CellSize - 1) / GameLib.CellSize;

    /// <summary>The script that all maps share, and behind it the map's own.</summary>
    void LoadMapScripts(GameLib app)
    {
        int map = app.scr_hensu[Hensu.Map];
        app.all_scr_size = Read(0, 0, "");
        if (app.scr_hensu[Hensu.MapName] == NoMapName)
        {
            app.scr_hensu[Hensu.SceneEnd] = 0;
            return;
        }
        var other = GetScrChgIdx(app);
        app.all_scr_size += Read(GetScrFileNum(map) + 1, app.all_scr_size, other == -1 ? "" : GDATA.GDAT.scrChgData[other].Ending);
        scr_init(app, 0, app.all_scr_size);
        app.scr_hensu[Hensu.EventState] = 3;

        int Read(int number, int start, string ending)
            => Math.Max(0, file_read($"{ScriptFiles}_{number.ZeroFill(3)}{ending}", app.scr_data, start, app.scr_data.Length - start, 0));
    }

    void ArriveWithVehicle(GameLib app)
    {
        var (flags, variables) = (app.scr_flg, app.scr_hensu);
        (app.air_ship_ofy, app.air_ship_addy) = (0, 0);
        if (variables[Hensu.Map] != 0)
        {
            if (flags[Flg.Vehicle] == Vehicle.Ship)
                LeaveShipInHarbour(app);
            return;
        }
        if (flags[Flg.AirshipLanding] != 0)
        {
            app.air_ship_ofy = Flight.Highest;
            (flags[Flg.AirshipLanding], flags[Flg.AirshipParked]) = (0, 0);
            flags[Flg.Vehicle] = (sbyte)airship_typ_get(app);
            if (flags[Flg.WarpEffect] == 3)
                OpenBoxEffect(app);
        }
        if (flags[Flg.Vehicle] is >= 2 and <= 4)
        {
            world_flg_ride_map_set(app, 2, 0);
            app.air_ship_ofy = Flight.Highest;
        }
        else if (flags[Flg.Vehicle] == Vehicle.Ship)
            world_flg_ride_map_set(app, 1, 0);
    }

    void OpenBoxEffect(GameLib app)
    {
        efe_set(app, Efe.BoxOpens, 8, VirtualScreen.MiddleX, VirtualScreen.MiddleY, 0);
        app.scr_flg[Flg.WarpEffect] = 0;
    }

    /// <summary>Whoever comes by ship goes ashore; the ship waits in the harbour.</summary>
    void LeaveShipInHarbour(GameLib app)
    {
        const int Ship = 1;
        var (flags, variables) = (app.scr_flg, app.scr_hensu);
        var harbour = ship_jump_pos_tbl[Math.Clamp(variables[Hensu.Map] - 1, 0, ship_jump_pos_tbl.Length - 1)];
        (flags[Flg.ShipFacing], flags[Flg.ShipParked]) = (3, 1);
        variables[Hensu.ShipX] = app.gchr_x[Ship] = (short)(harbour[0] * GameLib.CellSize);
        variables[Hensu.ShipY] = app.gchr_y[Ship] = (short)(harbour[1] * GameLib.CellSize);
        world_flg_ride_map_set(app, 1, 1);
        world_ride_pos_set(app, 0, 0, variables[Hensu.ShipX]);
        world_ride_pos_set(app, 0, 1, variables[Hensu.ShipY]);
        world_ride_pos_set(app, 0, 2, flags[Flg.ShipFacing]);
        fairy_init(app);
        flags[Flg.Vehicle] = 0;
    }

    /// <summary>After a load the next battle is not at once.</summary>
    void GoOnWithSteps(GameLib app)
    {
        var variables = app.scr_hensu;
        if (IsInAir(app))
            app.air_ship_ofy = Flight.Highest;
        if (app.scr_flg[Flg.FadeAtStart] != 0)
            app.map_name_cancel = 1;
        if (variables[Hensu.EncounterGrace] == 0 && variables[Hensu.RepelSteps] == 0 && variables[Hensu.EncounterSteps] <= 3)
            variables[Hensu.EncounterGrace] = (short)(srnd(app) % 4 + 1);
    }

    void ForgetLastMap(GameLib app)
    {
        const int Length = 15, KeptInTests = 2, Floors = 60;
        var first = app.niku_reset_cancel_flg != 0 ? KeptInTests : 0;
        app.scr_hensu.AsSpan(Hensu.MapWork + first, Length - first).Clear();
        app.scr_hensu.AsSpan(Hensu.MovingFloors, Floors).Clear(); // those of another map
        app.encounter_init_flg = 1;
        sp_chr_init(app);
    }

    static void ResetFieldState(GameLib app)
    {
        app.scr_hensu[Hensu.SaveLock] = 0;
        app.map_rewrite_flg = 1;
        app.mnuFlg = 0;
        app.menuOpenFlg = false; // the quest book leads away from an open menu
        app.selMnu = 0;
        app.joy_wait = 8;
        app.map_effect_mode = 0;
        app.null_parts_map_num = app.scr_hensu[Hensu.Map];
        app.OldmapNum = app.mapNum;
    }

    void ReadMapGrids(GameLib app)
    {
        int map = app.scr_hensu[Hensu.Map], place = PlaceOfMap(app);
        gctrl_map_ptn_tbl_get(app, map, place);
        map_ex_ptn_tbl_get(app, map, place);
        app.scr_min_x = app.scr_min_y = app.scr_min_base_x = app.scr_min_base_y = 0;
        app.scr_max_x = app.scr_max_base_x = app.map_size_x * GameLib.CellSize;
        app.scr_max_y = app.scr_max_base_y = app.map_size_y * GameLib.CellSize;
    }

    /// <summary>The window got another shape while a map is open: its views go on filling the screen, at once with the leader in place.</summary>
    void FitViewsToScreen(GameLib app)
    {
        if (app.eveChrCnt == 0)
            return;
        CountCellsOnScreen(app);
        int views = app.scr_hensu[Hensu.ViewLast] + 1, across = (app.map_put_size_x + views - 1) / views;
        for (var view = 0; view < views; view++)
            SetViewFrame(app, view, view * screen_width / 2, 0, across, app.map_put_size_y, screen_width / views, screen_height);
        TakeViewFrame(app, 0);
        app.next_sroll_init = 2;
        app.map_rewrite_flg = 1;
    }

    void SetUpViews(GameLib app)
    {
        int across = CellsAcross(screen_width), down = CellsAcross(screen_height);
        if (app.scr_hensu[Hensu.ViewLast] == 0)
            gctrl_v2_scr_data_set(app, 0, app.scr_hensu[Hensu.ViewedCharacter], 0, 0, across, down, screen_width, screen_height);
        else
        {
            v2_scr_cnt_set(app, 1);
            for (var view = 0; view < 2; view++)
                gctrl_v2_scr_data_set(app, view, view, view * screen_width / 2, 0, (across + 1) / 2, down, screen_width / 2, screen_height);
            gctrl_v2_scr_stop_set(app, 0, app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y);
        }
        gctrl_v2_scr_stop_set(app, app.scr_hensu[Hensu.ViewLast], app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y);
        gctrl_v2_scr_push(app, 0);
    }

    void ReadMapSides(GameLib app)
    {
        int map = app.scr_hensu[Hensu.Map], place = PlaceOfMap(app);
        gctrl_map_height_get(app, map, place);
        gctrl_map_stop_get(app, map, place);
        gctrl_map_worp_get(app, map, place);
        ReadWaysOfMap(app);
        ReadPicturesAtPlaces(app);
    }

    void SetUpArrival(GameLib app)
    {
        var (flags, name) = (app.scr_flg, app.scr_hensu[Hensu.MapName]);
        flags[Flg.HideView] = flags[Flg.FadeAtStart] switch { 0 => 0, 1 => 1, _ => 3 };
        flags[Flg.FadeAtStart] = 0;
        (app.scr_btl_field, app.scr_btl_turn) = (-1, 0);
        MapNameEffectClear(app);
        if ((uint)name < (uint)map_area_name_tbl.Length && map_area_name_tbl[name][0] == -1)
            map_name_ctrl(app);
        if (flags[Flg.WarpEffect] > 1)
            OpenBoxEffect(app);
        app.niku_reset_cancel_flg = 0;
        cock_half_wait_init(app);
        map_top_obj_init(app);
        app.scr_hensu[Hensu.RepelSteps] = Math.Max(app.scr_hensu[Hensu.RepelSteps], (short)0);
        app.scr_hensu[Hensu.FieldEffectTime] = Math.Max(app.scr_hensu[Hensu.FieldEffectTime], (short)0);
    }
}
