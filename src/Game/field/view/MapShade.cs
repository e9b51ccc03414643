using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>How the areas of a map are lit, as mapShadeTbl and mapShadeOwnTbl have it.</summary>
public static class ShadeKind
{
    public const int None = 0, Clouds = 1, Room = 2, Dark = 3;
}

/// <summary>
/// Light and shade on the map and its people: shadows of clouds drift over the land, rooms are dim in their corners, and a mine
/// is dark but for the lamps and what the leader sees. Brightness is worked out on a grid, and what was drawn of the map takes
/// its corners' colours from there, so it costs no drawing of its own.
/// </summary>
public partial class gameSystem
{
    /// <summary>A light in its place on the map.</summary>
    internal readonly record struct LightPool(float X, float Y, float Radius, float Strength, Vector3 Tint)
    {
        /// <summary>How much of it reaches a place. The ground is seen at a slant, so a pool is wider than high.</summary>
        public float At(float x, float y)
        {
            const float Slant = 1.25f;
            float dx = x - X, dy = (y - Y) * Slant;
            var near = 1 - (dx * dx + dy * dy) / (Radius * Radius);
            return near > 0 ? near * near * Strength : 0;
        }
    }

    readonly record struct ShadeGrid(int Column, int Row, int Across, int Down);

    /// <summary>Distance of the grid's points: half a cell, as the pieces of the map have it.</summary>
    const int ShadeStep = 30;

    const int MostPools = 64;

    /// <summary>Shadows of clouds are violet in the evening, between land that is golden.</summary>
    static readonly Vector3 cloudShade = new(0.84f, 0.89f, 0.96f), eveningShade = new(0.87f, 0.84f, 1.07f);

    static readonly Vector3 roomShade = new(0.58f, 0.46f, 0.6f), darkShade = new(0.44f, 0.4f, 0.56f);

    /// <summary>What the leader sees near him, as if he had a lamp.</summary>
    static readonly Vector3 sightLight = new(1.1f, 1f, 0.86f);

    readonly LightPool[] pools = new LightPool[MostPools];
    readonly List<int> bentPieces = [];
    Vector3[] brightness = [];
    Vector3 cloudShadeNow = cloudShade;

    /// <summary>Lights what was drawn of the map since <paramref name="first"/>, the number of requests before it.</summary>
    void LightMap(GameLib app, int view, int first)
    {
        StepMood(app);
        var lights = IsMapLightOn(app) && mapLightCtrl is { IsDay: false } ? mapLightCtrl : null;
        var kind = lights != null ? ShadeHere(app) : ShadeKind.None;
        if (kind == ShadeKind.None && !IsMoodOn)
            return;

        var grid = ShadeGridOfView(app);
        if (brightness.Length < grid.Across * grid.Down)
            brightness = new Vector3[grid.Across * grid.Down];
        if (kind == ShadeKind.Clouds)
            FindDriftingClouds(app);
        // only the evening makes anything redder than it is
        cloudShadeNow = Vector3.Lerp(cloudShade, eveningShade, Math.Max(0, (moodNow.X - 1) / (moodLights[MoodLight.Dusk].X - 1)));
        var count = kind == ShadeKind.Clouds && !IsMoodOn ? 0 : FindPools(app, lights, kind, grid);
        for (var j = 0; j < grid.Down; j++)
            for (var i = 0; i < grid.Across; i++)
                brightness[j * grid.Across + i] = BrightnessAt(app, kind, (grid.Column + i) * ShadeStep, (grid.Row + j) * ShadeStep, count);

        var ofPeople = kind == ShadeKind.Clouds && !IsMoodOn ? 1 : 0.4f;
        var left = draw_ofx + app.v2_scr_ofs_x[view] - screen_ofx - app.scr_x + grid.Column * ShadeStep;
        var top = draw_ofy + app.v2_scr_ofs_y[view] - screen_ofy - app.scr_y + grid.Row * ShadeStep;
        int ground = shared_data.all_img[ImageSlot.Map], things = shared_data.all_img[ImageSlot.Map2];
        if (count > 0)
            QuarterWhereLightBends();
        for (var i = first; i < requests.Count; i++)
        {
            // People and boxes stand out a little from the dark, and no cloud darkens a face.
            var texture = requests.Requests[i].Texture;
            var own = texture == ground || texture == things || texture == DrawRequest.Plain ? 0 : ofPeople;
            if (own == 1)
                continue;
            var corners = requests.Mesh.Vertices.AsSpan(4 * i, 4);
            Vector3 a = LightAt(corners[0]), b = LightAt(corners[1]), c = LightAt(corners[2]), d = LightAt(corners[3]);
            EvenOut(ref a, ref b, ref c, ref d);
            Tint(ref corners[0], a);
            Tint(ref corners[1], b);
            Tint(ref corners[2], c);
            Tint(ref corners[3], d);

            Vector3 LightAt(in Vertex corner) => Vector3.Lerp(LightOnMap(corner.Position.X, corner.Position.Y), Vector3.One, own);
        }

        Vector3 LightOnMap(float x, float y) => LightOn(grid, (x - left) / ShadeStep, (y - top) / ShadeStep);

        // Light goes evenly from corner to corner of what is drawn: around a lamp one would see each cell.
        void QuarterWhereLightBends()
        {
            bentPieces.Clear();
            for (var i = first; i < requests.Count; i++)
                if (requests.Requests[i].Texture is var texture && (texture == ground || texture == things) && IsBent(requests.CornersOf(i)[0].Position, requests.CornersOf(i)[2].Position))
                    bentPieces.Add(i);
            requests.Quarter(bentPieces);
        }

        bool IsBent(Vector3 from, Vector3 to)
        {
            float x = (from.X + to.X) / 2, y = (from.Y + to.Y) / 2;
            Vector3 a = LightOnMap(from.X, from.Y), b = LightOnMap(to.X, from.Y), c = LightOnMap(to.X, to.Y), d = LightOnMap(from.X, to.Y);
            return IsSeen(a, LightOnMap(x, from.Y), b) || IsSeen(b, LightOnMap(to.X, y), c) || IsSeen(c, LightOnMap(x, to.Y), d) || IsSeen(d, LightOnMap(from.X, y), a) || IsSeen(a, LightOnMap(x, y), c);
        }

        static bool IsSeen(Vector3 one, Vector3 middle, Vector3 other)
        {
            const float Least = 0.01f;
            var bend = Vector3.Abs(middle - (one + other) / 2);
            return Math.Max(bend.X, Math.Max(bend.Y, bend.Z)) > Least;
        }

        static void Tint(ref Vertex corner, Vector3 light)
            => corner.Color = new Color(corner.Color.R * light.X, corner.Color.G * light.Y, corner.Color.B * light.Z, corner.Color.A);
    }

    static int ShadeHere(GameLib app)
    {
        foreach (var own in GDAT.mapShadeOwnTbl)
            if (own[0] == app.scr_hensu[Hensu.Map])
                return own[Math.Clamp(app.scr_stop_idx + 1, 1, own.Length - 1)];
        return (uint)app.map_png_idx < (uint)GDAT.mapShadeTbl.Length ? GDAT.mapShadeTbl[app.map_png_idx][app.scr_stop_idx > 0 ? 1 : 0] : ShadeKind.None;
    }

    bool IsDarkHere(GameLib app) => ShadeHere(app) == ShadeKind.Dark;

    /// <summary>
    /// Light that changes evenly over a piece of the map is drawn three times as fast without a graphics card. Most light nearly does so
    /// anyway; where one would see a difference, as beside lamps, it stays as it is.
    /// </summary>
    static void EvenOut(ref Vector3 a, ref Vector3 b, ref Vector3 c, ref Vector3 d)
    {
        const float Unseen = 0.005f;
        var bend = (a - b + c - d) / 4;
        var most = Vector3.Abs(bend);
        if (Math.Max(most.X, Math.Max(most.Y, most.Z)) >= Unseen)
            return;
        (a, b, d) = (Rounded(a - bend), Rounded(b + bend), Rounded(d + bend));
        c = b + d - a;
        // It must not become brighter than the sun by that.
        var over = Vector3.Clamp(Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d)) - Vector3.One, Vector3.Zero, new Vector3(2 * Unseen));
        (a, b, c, d) = (a - over, b - over, c - over, d - over);

        // in steps that sums and differences keep exactly
        static Vector3 Rounded(Vector3 light) => Vector3.Round(light * 4096) / 4096;
    }

    /// <summary>Points of the grid around the view, with a rim for pictures that reach into it. A zoomed view shows more of the map.</summary>
    ShadeGrid ShadeGridOfView(GameLib app)
    {
        const int Rim = 2;
        var isZoomed = layer_zoom[1] != 1 || zoom_normal_flg != 0;
        int sides = isZoomed ? screen_width / 2 : 0, ends = isZoomed ? screen_height / 2 : 0;
        return new(
            (app.scr_x - sides) / ShadeStep - Rim, (app.scr_y - ends) / ShadeStep - Rim,
            (app.scr_put_dot_size_x + 2 * sides) / ShadeStep + 2 * Rim + 2, (app.scr_put_dot_size_y + 2 * ends) / ShadeStep + 2 * Rim + 2);
    }

    /// <summary>Between the four points of the grid around a place, which is counted in its steps.</summary>
    Vector3 LightOn(in ShadeGrid grid, float x, float y)
    {
        (x, y) = (Math.Clamp(x, 0, grid.Across - 1.01f), Math.Clamp(y, 0, grid.Down - 1.01f));
        int at = (int)y * grid.Across + (int)x, below = at + grid.Across;
        var right = x - (int)x;
        return Vector3.Lerp(
            Vector3.Lerp(brightness[at], brightness[at + 1], right), Vector3.Lerp(brightness[below], brightness[below + 1], right), y - (int)y);
    }

    Vector3 BrightnessAt(GameLib app, int kind, float x, float y, int count) => LitBy(count, x, y, moodNow * kind switch
    {
        ShadeKind.None => Vector3.One,
        ShadeKind.Clouds => Vector3.Lerp(Vector3.One, cloudShadeNow, 1 - (1 - CloudAt(x, y, TimeOfShade(app))) * DriftingSunAt(x, y)),
        ShadeKind.Room => Vector3.Lerp(Vector3.One, roomShade, RoomShadeAt(app, x, y)),
        _ => darkShade,
    });

    /// <summary>The lights of the map that reach into the view, and in the dark what the leader can make out around him.</summary>
    int FindPools(GameLib app, MapLightCtrl? lights, int kind, in ShadeGrid grid)
    {
        const int Sight = 320;
        var count = FindMoodPools(app, pools);
        if (kind == ShadeKind.Dark)
            pools[count++] = new LightPool(
                app.gchr_x[app.v2_scr_chr] + GameLib.CellSize / 2, app.gchr_y[app.v2_scr_chr] + GameLib.CellSize / 2, Sight, 0.8f, sightLight);
        // the lamps of the next room are behind a wall
        return lights == null ? count : count + lights.FindPools(
            pools.AsSpan(count), new Rect(grid.Column * ShadeStep, grid.Row * ShadeStep, grid.Across * ShadeStep, grid.Down * ShadeStep),
            new Rect(app.scr_min_x, app.scr_min_y, app.scr_max_x - app.scr_min_x, app.scr_max_y - app.scr_min_y));
    }

    /// <summary>A place as the pools of light make it, each in its own tint.</summary>
    Vector3 LitBy(int count, float x, float y, Vector3 shade)
    {
        var (light, tint) = (0f, Vector3.Zero);
        for (var i = 0; i < count; i++)
            if (pools[i].At(x, y) is > 0 and var part && mapLightCtrl?.IsBetween(pools[i].X, pools[i].Y, x, y) != true)
                (light, tint) = (light + part, tint + part * pools[i].Tint);
        return light > 0 ? Vector3.Lerp(shade, tint / light, Math.Min(light, 1)) : shade;
    }

    /// <summary>
    /// The time for what moves so slowly that nobody sees its steps. Most pictures of somebody who stands still then equal the last one
    /// and are not drawn.
    /// </summary>
    static int SlowTime(GameLib app)
    {
        const int Steps = 4;
        return app.sysTim / Steps * Steps;
    }

    /// <summary>The shade of the land changes the whole picture. It moves a pixel in ten frames, so more than that would be for nothing while no cloud of its own drifts by.</summary>
    int TimeOfShade(GameLib app)
    {
        const int Steps = 12;
        return driftingCount > 0 ? SlowTime(app) : app.sysTim / Steps * Steps;
    }

    /// <summary>
    /// The clouds' shadows: large and without any edge, with sunny land between them. They go on where the round world begins anew.
    /// </summary>
    static float CloudAt(float x, float y, int time)
    {
        const float Speed = 0.1f, Round = 2 * MathF.PI / (280 * GameLib.CellSize), Least = -0.4f, Most = 2;
        float across = (x + time * Speed) * Round, down = (y - time * Speed) * Round;
        var cover = MathF.Sin(9 * across + 6 * down + 1.2f * MathF.Sin(7 * down - 3 * across)) + MathF.Sin(8 * across - 11 * down + 1.5f * MathF.Sin(5 * across + 4 * down));
        return Soft((cover - Least) / (Most - Least));
    }

    /// <summary>From 0 to 1 without a bend at either end.</summary>
    static float Soft(float part)
    {
        part = Math.Clamp(part, 0, 1);
        return part * part * (3 - 2 * part);
    }

    /// <summary>Nothing in the middle of the room, more towards its walls.</summary>
    static float RoomShadeAt(GameLib app, float x, float y)
    {
        float across = (app.scr_max_x - app.scr_min_x) / 2f, down = (app.scr_max_y - app.scr_min_y) / 2f;
        var far = new Vector2((x - app.scr_min_x - across) / across, (y - app.scr_min_y - down) / down).Length();
        return Math.Clamp((far - 0.35f) * 0.9f, 0, 1);
    }
}
