/// <summary>Names, music and save places of maps. A map has areas, and some areas have names of their own.</summary>
public partial class gameSystem
{
    const int FirstBanner = 1051, FirstVisitBanner = 1058;

    /// <summary>The area of whom the view follows. Without one -1, or 0 when <paramref name="ret"/> is 0; -2 for nobody.</summary>
    public int GetMapStopAreaView(GameLib app, int ret, int mode = 0)
    {
        int x = app.gchr_x[app.v2_scr_chr], y = app.gchr_y[app.v2_scr_chr];
        if (x == 0 && y == 0)
            return -2;
        return ret != 0 ? map_stop_area_chk2(app, x, y) : map_stop_area_chk(app, x, y);
    }

    /// <summary>The place within the map that has a name of its own now.</summary>
    public void map_savplace2_chk(GameLib app)
    {
        var variables = app.scr_hensu;
        variables[Hensu.MapArea] = 0;
        int map = variables[Hensu.MapName];
        if ((uint)map >= (uint)map_area_name_tbl.Length || map_area_name_tbl[map][0] == -1)
            return;
        var area = GetMapStopAreaView(app, -1);
        var names = map_area_name_tbl[map];
        for (var i = 0; area >= 0 && i + 1 < names.Length; i += 2)
        {
            if (names[i] != area)
                continue;
            var place = names[i + 1];
            if (map_area_name_hen_tbl[map][place - 1] is not [var from, var least, var below, var limit])
            {
                variables[Hensu.MapArea] = place;
                return;
            }
            if (variables[from] >= least && variables[below] < limit)
                variables[Hensu.MapArea] = place;
        }
    }

    /// <summary>Shows the name of a map and place when it is a new one.</summary>
    public void map_name_chk(GameLib app, int idx, int idx2)
    {
        if (idx == NoMapName)
            idx = 0;
        var isSame = (idx, idx2) == (app.map_name_idx, app.map_name_idx2);
        var isShown = isSame || app.map_name_cancel != 0 || app.scr_flg[Flg.NoMapName] != 0;
        (app.map_name_idx, app.map_name_idx2) = (idx, idx2);
        if (isShown)
        {
            if (app.scr_flg[Flg.NameDelay] == 0)
                app.map_name_pha = 0;
            app.map_name_cancel = 0;
            if (!isSame)
                app.scr_flg[Flg.NoMapName] = 0; // a scene asks for it where it leads away from
            return;
        }
        app.map_name_pha = 0;
        if (idx2 < 0 || idx < 1)
            return;
        (app.map_name_x, app.map_name_y) = (79, 226);
        app.map_draw_req_name = "";
        app.map_name_pha = 1;
    }

    /// <summary>The name of a place counts as shown that a scene has led the party to.</summary>
    public void map_name_idx2_reset(GameLib app)
    {
        map_savplace2_chk(app);
        if (app.scr_flg[Flg.NameDelay] != 0)
            map_name_chk(app, app.scr_hensu[Hensu.MapName], app.scr_hensu[Hensu.MapArea]);
        else
            app.map_name_idx2 = app.scr_hensu[Hensu.MapArea];
    }

    /// <summary>The effect around a name, -1 for none.</summary>
    public int GetMapNameFrameID(GameLib app, int mapID, int idx2) => BannerOf(mapID, idx2, FirstBanner);

    /// <summary>The effect that comes with a name the first time, -1 for none.</summary>
    public int GetMapNameEffectID(GameLib app, int mapID, int idx2) => mapID is <= 10 or 24 ? BannerOf(mapID, idx2, FirstVisitBanner) : -1;

    int BannerOf(int map, int place, int first)
        => (uint)map < (uint)mapNameEfeTbl.Length && mapNameEfeTbl[map][place] is not -1 and var banner ? banner + first : -1;

    public int GetMapNameIdx2(GameLib app, int mapID) => 0;

    public int map_bgm_no_get(GameLib app, int idx)
    {
        if (idx <= 0 || idx >= map_bgm_tbl.Length)
            return 0;
        var area = GetMapStopAreaView(app, 0);
        var pairs = map_bgm_area_chg_tbl[idx];
        for (var i = 0; i + 1 < pairs.Length; i += 2)
            if (pairs[i] == area)
                return pairs[i + 1];
        return map_bgm_tbl[idx];
    }

    /// <summary>Whether the music changes with the area now.</summary>
    public bool map_bgm_area_req_chk(GameLib app)
    {
        int map = app.scr_hensu[Hensu.Map];
        return app.scr_hensu[Hensu.Music] == -1 && app.scr_flg[Flg.NoAreaMusic] == 0
            && map > 0 && map < map_bgm_area_chg_tbl.Length && map_bgm_area_chg_tbl[map][0] != -1;
    }

    /// <summary>Shakes a pad once.</summary>
    public void vib_set(GameLib app) => app.vib_cnt = 1;

    public int warp_use_chk(GameLib app, int chr) => 0;
}
