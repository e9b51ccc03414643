using System.Numerics;
using GDATA;

file static class Drift
{
    /// <summary>What drifts (map_top_obj_use); the second kind swells and pales by turns.</summary>
    public const sbyte Nobody = -1, Cloud = 0, Swelling = 2;

    /// <summary>What an area has (map_top_obj_type): these go while the sky darkens, and no new ones come.</summary>
    public const int OfBrightDays = 3;

    /// <summary>Frames between two clouds, on the world map and elsewhere.</summary>
    public const int EveryOnWorld = 1800, Every = 1200;

    /// <summary>Clouds are of three sizes. A shadow reaches as far as the smallest one, and further by a step for each size.</summary>
    public const int Sizes = 3, Reach = 420, LargerBy = 80;

    public const int FarBeyond = 800, MostSeen = 8;

    /// <summary>How the sky darkens (map_top_obj_mode), and how long that takes.</summary>
    public const int Falls = 1, Dark = 2, Lifts = 3, Frames = 10;
}

/// <summary>Clouds that drift over a map: one sees their shadows on the land. And darkness that falls over it.</summary>
public partial class gameSystem
{
    /// <summary>A cloud's shadow on the map: how far it reaches, and how much sun it takes in its middle.</summary>
    readonly record struct CloudShadow(float X, float Y, float Across, float Down, float Darkness);

    readonly CloudShadow[] driftingClouds = new CloudShadow[Drift.MostSeen];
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
        var swells = app.map_top_obj_type == Drift.Swelling;
        if (slot < 0 || (!swells && app.scr_flg[Flg.NoDrift] != 0) || (app.map_top_obj_type == Drift.OfBrightDays && app.map_top_obj_mode != 0))
            return;
        var kind = srnd(app) & 7 | (swells ? 8 : 0);
        var isZoomed = layer_zoom[1] != 1 || zoom_normal_flg != 0;
        int pattern = top_obj_make_tbl[kind, 1] + (swells ? (srnd(app) & 7) << 24 : srnd(app) % Drift.Sizes), ahead = top_obj_make_tbl[kind, 0];
        app.map_top_obj_use[slot] = swells ? Drift.Swelling : Drift.Cloud;
        (app.map_top_obj_ptn[slot], app.map_top_obj_time[slot], app.map_top_obj_alpha[slot]) = (pattern, 0, 100);
        app.map_top_obj_x[slot] = app.scr_x + (isZoomed ? 2 * ahead - screen_width / 2 : ahead) + srnd(app) % 120 - 60;
        app.map_top_obj_y[slot] = app.scr_y - ReachOf(pattern) - (isZoomed ? 320 : 0);
        (app.map_top_obj_spdx[slot], app.map_top_obj_spdy[slot]) = (top_obj_spd_tbl[kind, 0], top_obj_spd_tbl[kind, 1]);
    }

    static int ReachOf(int pattern) => Drift.Reach + Drift.LargerBy * ((pattern & 0xFFFFFF) % Drift.Sizes);

    void DriftOn(GameLib app, int i)
    {
        if (!app.menuBackDrawFlg)
            app.map_top_obj_time[i]++;
        if (app.map_top_obj_mode > 0 && app.map_top_obj_use[i] == Drift.Cloud)
            app.map_top_obj_alpha[i] = (short)Math.Max(app.map_top_obj_alpha[i] - 10, 0);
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
                driftingClouds[driftingCount++] = ShadowOf(
                    app, i, app.map_top_obj_x[i] - ahead * app.map_top_obj_spdx[i], app.map_top_obj_y[i] - ahead * app.map_top_obj_spdy[i]);
    }

    /// <summary>The ground is seen at a slant, so shadows are wider than high.</summary>
    CloudShadow ShadowOf(GameLib app, int i, float x, float y)
    {
        const float Slant = 1.5f, Darkest = 0.6f, Usual = 180, Palest = 45;
        float reach = ReachOf(app.map_top_obj_ptn[i]), opacity = app.map_top_obj_alpha[i] / 100f;
        if (app.map_top_obj_use[i] != Drift.Swelling)
            return new(x, y, reach, reach / Slant, Darkest * opacity);
        int row = app.map_top_obj_ptn[i] >> 24 & 7, time = app.map_top_obj_time[i];
        return new(x, y, reach * Swell(2) / Usual, reach / Slant * Swell(1) / Usual, Darkest * opacity * Swell(0) / Palest);

        // from one value to the other and back
        float Swell(int channel)
        {
            int from = kumo2_ctrl_tbl[row, channel, 0], to = kumo2_ctrl_tbl[row, channel, 1], period = kumo2_ctrl_tbl[row, channel, 2];
            return from + (to - from) * (1 - Math.Abs(2f * (time % period) / period - 1));
        }
    }

    /// <summary>How much sun they leave to a place of the map.</summary>
    float DriftingSunAt(float x, float y)
    {
        var sun = 1f;
        foreach (var cloud in driftingClouds.AsSpan(0, driftingCount))
            sun *= 1 - cloud.Darkness * Soft(1 - new Vector2((x - cloud.X) / cloud.Across, (y - cloud.Y) / cloud.Down).Length());
        return sun;
    }

    /// <summary>Where things drift, the sky can darken: map_top_obj_mode begins that and ends it.</summary>
    public void map_top_obj_draw2(GameLib app)
    {
        const int Half = 127;
        if (app.map_top_obj_on == 0 || app.scr_flg[Flg.FloorAnimationStop] != 0 || app.map_top_obj_mode == 0)
            return;
        int time = app.map_top_obj_mode == Drift.Dark ? Drift.Frames : Math.Min((int)++app.map_top_obj_sub_time, Drift.Frames);
        var alpha = Half * (app.map_top_obj_mode == Drift.Lifts ? Drift.Frames - time : time) / Drift.Frames;
        if (app.map_top_obj_mode != Drift.Dark && time == Drift.Frames)
            (app.map_top_obj_mode, app.map_top_obj_sub_time) = (app.map_top_obj_mode == Drift.Falls ? (short)Drift.Dark : (short)0, 0);
        setColor(0, alpha);
        fillRect(-screen_ofx - 5, -screen_ofy, screen_width + 10, screen_height, 0);
    }

    /// <summary>Some areas of maps have a tint.</summary>
    public void top_half_draw(GameLib app)
    {
        const int Flag = 0, Map = 1, Tint = 2, Opacity = 3, Mode = 4, Areas = 5;
        foreach (var row in GDAT.top_half_area_tbl)
        {
            if (row[Map] != app.scr_hensu[Hensu.Map] || (row[Flag] != -1 && app.scr_flg[row[Flag]] == 0) || Array.IndexOf(row, GetMapStopAreaView(app, 0), Areas) < 0)
                continue;
            shared_data.alpha_mode = (sbyte)row[Mode];
            fillRectRGB(-screen_ofx - 5, -screen_ofy, screen_width + 10, screen_height, row[Opacity] * 255 / 100 << 24 | row[Tint] & 0xFFFFFF, 0, 0);
            shared_data.alpha_mode = 0;
            return;
        }
    }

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
