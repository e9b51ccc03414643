using System.Numerics;

file static class Drift
{
    public const sbyte Nobody = -1, Drifts = 0;

    /// <summary>Frames between two clouds, on the world map and elsewhere.</summary>
    public const int EveryOnWorld = 1800, Every = 1200;

    /// <summary>Clouds are of three sizes. A shadow reaches as far as the smallest one, and further by a step for each size.</summary>
    public const int Sizes = 3, Reach = 420, LargerBy = 80;

    public const int FarBeyond = 800, MostSeen = 8;
}

/// <summary>Clouds that drift over a map: one sees their shadows on the land. And darkness that falls over it.</summary>
public partial class gameSystem
{
    readonly Vector3[] driftingClouds = new Vector3[Drift.MostSeen];
    int driftingCount;

    public void map_top_obj_init(GameLib app)
    {
        app.map_top_obj_on = 0;
        app.map_top_obj_make_time = app.map_top_obj_type = app.map_top_obj_mode = app.map_top_obj_sub_time = 0;
        Array.Fill(app.map_top_obj_use, Drift.Nobody);
        map_top_obj_chk(app);
    }

    /// <summary>Whether something drifts over this part of the map.</summary>
    public void map_top_obj_chk(GameLib app)
    {
        ImageEffectSet(app);
        int map = app.scr_hensu[Hensu.Map];
        var row = map < 1 ? [] : RowOf(top_obj_make_area_tbl, map - 1);
        app.map_top_obj_on = (sbyte)(map < 1 || (row[0] != -1 && Array.IndexOf(row, (short)GetMapStopAreaView(app, 0), 1) >= 0) ? 1 : 0);
        if (app.map_top_obj_on != 0)
            app.map_top_obj_type = map < 1 ? (short)0 : row[0];
    }

    public void map_top_obj_draw(GameLib app)
    {
        if (app.scr_flg[Flg.FloorAnimationStop] != 0 || app.rireki_disp_flg != 0)
            return;
        if (app.map_top_obj_on != 0 && Scr_lock_chk(app) == 0)
            MakeCloud(app);
        if (app.map_top_obj_on == 0 && app.scr_hensu[Hensu.Map] > 0)
            return;
        for (var i = 0; i < app.map_top_obj_use.Length; i++)
            if (app.map_top_obj_use[i] != Drift.Nobody)
                DriftOn(app, i);
    }

    void MakeCloud(GameLib app)
    {
        app.map_top_obj_make_time = (short)(app.menuBackDrawFlg ? 1 : app.map_top_obj_make_time + 1);
        var every = app.scr_hensu[Hensu.Map] < 1 ? Drift.EveryOnWorld : Drift.Every;
        if (app.map_top_obj_make_time % every != 0)
            return;
        app.map_top_obj_make_time = 0;
        var slot = Array.IndexOf(app.map_top_obj_use, Drift.Nobody);
        if (slot < 0 || app.scr_flg[Flg.NoDrift] != 0)
            return;
        var kind = srnd(app) & 7;
        var isZoomed = layer_zoom[1] != 1 || zoom_normal_flg != 0;
        int pattern = top_obj_make_tbl[kind, 1] + srnd(app) % Drift.Sizes, ahead = top_obj_make_tbl[kind, 0];
        app.map_top_obj_use[slot] = Drift.Drifts;
        (app.map_top_obj_ptn[slot], app.map_top_obj_time[slot], app.map_top_obj_alpha[slot]) = (pattern, 0, 100);
        app.map_top_obj_x[slot] = app.scr_x + (isZoomed ? 2 * ahead - screen_width / 2 : ahead) + srnd(app) % 120 - 60;
        app.map_top_obj_y[slot] = app.scr_y - ReachOf(pattern) - (isZoomed ? 320 : 0);
        (app.map_top_obj_spdx[slot], app.map_top_obj_spdy[slot]) = (top_obj_spd_tbl[kind, 0], top_obj_spd_tbl[kind, 1]);
    }

    static int ReachOf(int pattern) => Drift.Reach + Drift.LargerBy * (pattern % Drift.Sizes);

    void DriftOn(GameLib app, int i)
    {
        if (!app.menuBackDrawFlg && !GetAnimationStopFlag(app))
            (app.map_top_obj_x[i], app.map_top_obj_y[i]) = (app.map_top_obj_x[i] + app.map_top_obj_spdx[i], app.map_top_obj_y[i] + app.map_top_obj_spdy[i]);
        float x = app.map_top_obj_x[i] - app.scr_x, y = app.map_top_obj_y[i] - app.scr_y;
        // What has left the view for good makes room for others.
        if (y > screen_height + Drift.FarBeyond || Math.Abs(x) > 2 * screen_width + Drift.FarBeyond)
            app.map_top_obj_use[i] = Drift.Nobody;
    }

    /// <summary>Where the clouds are whose shadows may be seen, and how far these reach.</summary>
    void FindDriftingClouds(GameLib app)
    {
        driftingCount = 0;
        var ahead = app.sysTim - SlowTime(app);
        for (var i = 0; i < app.map_top_obj_use.Length && driftingCount < driftingClouds.Length; i++)
            if (app.map_top_obj_use[i] != Drift.Nobody)
                driftingClouds[driftingCount++] = new Vector3(
                    app.map_top_obj_x[i] - ahead * app.map_top_obj_spdx[i], app.map_top_obj_y[i] - ahead * app.map_top_obj_spdy[i], ReachOf(app.map_top_obj_ptn[i]));
    }

    /// <summary>How much sun they leave to a place of the map. The ground is seen at a slant, so shadows are wider than high.</summary>
    float DriftingSunAt(float x, float y)
    {
        const float Slant = 1.5f, Darkest = 0.6f;
        var sun = 1f;
        foreach (var cloud in driftingClouds.AsSpan(0, driftingCount))
            sun *= 1 - Darkest * Soft(1 - new Vector2(x - cloud.X, (y - cloud.Y) * Slant).Length() / cloud.Z);
        return sun;
    }

    /// <summary>Darkens the map for a while.</summary>
    public void map_top_obj_draw2(GameLib app)
    {
        const int Falls = 1, Dark = 2, Lifts = 3, Half = 127;
        if (app.map_top_obj_on == 0 || app.scr_flg[Flg.FloorAnimationStop] != 0 || app.map_top_obj_mode == 0)
            return;
        int time = app.map_top_obj_sub_time;
        var alpha = app.map_top_obj_mode switch
        {
            Falls => time / 2 * 2550 / 100,
            Dark => Half,
            Lifts => time < 10 ? Half : (5 - (time - 10) / 2) * 2550 / 100,
            _ => 0,
        };
        setColor(0, Math.Clamp(alpha, 0, 255));
        fillRect(-screen_ofx - 5, -screen_ofy, screen_width + 10, screen_height, 0);
    }

    /// <summary>Tints areas of the map; none has a tint now.</summary>
    public void top_half_draw(GameLib app) { }

    /// <summary>The view has jumped over the rim of the round world: what drifts comes along.</summary>
    public void map_top_obj_ofs_add(GameLib app, int ofx, int ofy)
    {
        if (app.scr_hensu[Hensu.Map] > 0 || app.map_top_obj_on == 0)
            return;
        for (var i = 0; i < app.map_top_obj_use.Length; i++)
            if (app.map_top_obj_use[i] != Drift.Nobody)
                (app.map_top_obj_x[i], app.map_top_obj_y[i]) = (app.map_top_obj_x[i] + ofx, app.map_top_obj_y[i] + ofy);
    }

    /// <summary>Glow, edges and light of the map that the party is on.</summary>
    public void ImageEffectSet(GameLib app)
    {
        MapBloomSet(app);
        MapVignetteSet(app);
        MapDLightOn(app);
    }
}
