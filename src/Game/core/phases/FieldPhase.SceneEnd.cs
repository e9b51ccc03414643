using Valtena.Engine;

/// <summary>How the party arrives after a change of maps (worpWalk).</summary>
file static class Arrival
{
    public const int ByWarp = 4;
}

/// <summary>The field is left for a map, the title or the end of the story when a script or a warp asks for it.</summary>
public partial class gameSystem
{
    /// <summary>Whether a warp has landed the party with the airship, and will.</summary>
    public bool hitAirShipWorp2Char, statAirShipWorp2Char;

    public void game_end_chk(GameLib app)
    {
        int request = app.scr_hensu[Hensu.SceneEnd];
        if (app.efe_wait_pha == 1 || request == 0)
            return;
        if (request == SceneEnd.InNextFrame)
        {
            app.scr_hensu[Hensu.SceneEnd] = 3;
            return;
        }
        if (!CanEndWith(app, request))
        {
            app.scr_hensu[Hensu.SceneEnd] = 0;
            app.not_flip_cnt = 0;
            return;
        }
        LeaveField(app, request);
        switch (request)
        {
            case SceneEnd.ToTitle:
                app.gamPha = Pha.TitleSetUp;
                break;
            case SceneEnd.ReloadsMap:
                DropRoute();
                app.worpWalk = Arrival.ByWarp;
                app.gamPha = Pha.MapLoad;
                break;
            case SceneEnd.ToMap:
                ChangeMap(app);
                break;
            case SceneEnd.StoryIsOver:
                EndStory(app);
                break;
            default:
                app.proPha = 0;
                app.gamPha = Pha.EndingText;
                layer_zoom[1] = 1;
                shared_data.key_spr_not_draw = 1;
                break;
        }
    }

    static int MapOfWarp(GameLib app) => app.worpMap / 4 % 64;

    /// <summary>Nothing may be taken down for a request that leads nowhere: the screen would stay black.</summary>
    static bool CanEndWith(GameLib app, int request)
    {
        if (request == SceneEnd.ToMap && !IsMap(MapOfWarp(app)))
        {
            Log.Once($"A warp leads to map {MapOfWarp(app)}, which does not exist");
            (app.worp_name_bk, app.worp_bit_bk, app.MapWarpFlg) = (-1, -1, 0);
            return false;
        }
        if (request is SceneEnd.ToTitle or SceneEnd.ReloadsMap or SceneEnd.ToMap or SceneEnd.StoryIsOver or SceneEnd.Ending or SceneEnd.SecondEnding)
            return true;
        Log.Once($"A scene ends with {request}, which leads nowhere");
        return false;
    }

    void LeaveField(GameLib app, int request)
    {
        var isOnField = app.gamPha == Pha.Field;
        ClearSoftKeyLabels(app);
        if (request != SceneEnd.ToMap && !(isOnField && request is SceneEnd.Ending or SceneEnd.SecondEnding))
            snd_stop(app, 0);
        FillMapFade(app);
        ctl_img_free(app);
        if (!isOnField || request == SceneEnd.ToMap)
            return;
        app.fldNum = app.plaNum = -1;
        app.scr_flg[Flg.NoSaveArea] = 0;
    }

    void ChangeMap(GameLib app)
    {
        var variables = app.scr_hensu;
        if (variables[Hensu.MapName] is >= 1 and <= 40)
            variables[Hensu.LastMapName] = variables[Hensu.MapName];
        worp_char_make_set(app);
        statAirShipWorp2Char = hitAirShipWorp2Char;
        var map = MapOfWarp(app);
        checkMapInEveTyp(map);
        DropRoute();
        image_delete(app, ImageSlot.FieldMenu, ImageSlot.FieldMenu2, ImageSlot.FieldMenu3, ImageSlot.FieldMenu4);
        SetBeforeMap(1);
        app.scr_flg[Flg.NoSaveArea] = 0;
        var wasOnWorld = variables[Hensu.Map] == 0;
        variables[Hensu.Map] = (short)map;
        variables[Hensu.Place] = (short)(app.worpMap % 4);
        app.gamPha = Pha.MapLoad;
        NameNewMap(app, wasOnWorld);
        app.scr_flg[Flg.HideView] = app.scr_flg[Flg.TintMode] = 0;
        app.worpWalk = Arrival.ByWarp;
        if (Scr_lock_chk(app) == 0 && GSYS.get?.MapWarpRequestShowTolvaAds() == true)
            SaveSystemRecord(app);
    }

    /// <summary>The warp knows how the new map is called, and which place of the world map it is.</summary>
    void NameNewMap(GameLib app, bool wasOnWorld)
    {
        const int LastTown = 8;
        if (app.worp_name_bk != -1)
        {
            app.scr_hensu[Hensu.MapName] = app.worp_name_bk;
            if (!wasOnWorld) // else the party has brought its place along
                set_map_pos(app, app.worp_name_bk);
            if (app.worp_name_bk <= LastTown)
                app.scr_hensu[Hensu.LastTownName] = app.worp_name_bk;
        }
        if (app.worp_bit_bk >= 1)
        {
            app.scr_hensu[Hensu.WarpPoint] = app.worp_bit_bk;
            MapBitSet(app, app.worp_bit_bk - 1);
        }
        app.worp_name_bk = app.worp_bit_bk = -1;
    }

    /// <summary>Whoever has finished the game before goes straight on to saving it; others are told first what that means.</summary>
    void EndStory(GameLib app)
    {
        MapBloomOff();
        if (app.scr_hensu[Hensu.Clears] != 0)
        {
            BeginClearSave(app);
            app.sftKeyChg = 6;
        }
        else
        {
            (app.sftKeyChg, app.sftKeyChg2) = (10, 0);
            app.gamPha = Pha.ClearSaveQuestion;
            app.credit_idx = 0;
            app.genCnt = 30;
        }
        shared_data.sys_window_flg |= SysWindow.Loading;
    }
}
