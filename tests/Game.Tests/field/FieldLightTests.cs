using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Lights of a map glow over it while they are in the view, and as long as the player wants them.</summary>
public class FieldLightTests
{
    [Theory]
    [InlineData(2, 0, 1)]
    [InlineData(0, 1, 0)] // speed before looks
    [InlineData(3, 0, 0)]
    [InlineData(3, 1, 1)]
    public void The_lights_in_the_view_are_drawn(sbyte quality, sbyte wantsLights, int drawn)
    {
        const int Torch = 1, Blocker = 0;
        using var stage = new FieldStage(
            [.. Enumerable.Repeat(new string('.', 60), 12)], lights: [[Torch, 3, 2, 1, 1], [Blocker, 9, 2, 1, 1], [Torch, 55, 2, 1, 1]]);
        var (core, app) = (stage.Core, stage.App);
        stage.Add(2, 2);
        (app.sys_save[SysByte.Quality], app.sys_save[SysByte.QualityMapLight]) = (quality, wantsLights);
        stage.Game.Step(5);
        var texture = core.shared_data.all_img[ImageSlot.Light];
        var lights = 0;
        for (var layer = 1; layer <= Layer.Last; layer++)
            foreach (var request in core.LayerRequests(layer).Requests)
                lights += request.IsAdditive && request.Texture == texture ? 1 : 0;
        Assert.Equal(drawn, lights);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void A_mine_is_dark_where_neither_a_lamp_nor_the_leader_is(sbyte quality, bool isDark)
    {
        const int Torch = 3;
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 60), 12)], lights: [[Torch, 14, 5, 1, 1]]);
        stage.Add(2, 5);
        stage.App.sys_save[SysByte.Quality] = quality;
        stage.Game.Step(5);
        Assert.Equal((false, isDark, false), (IsDarkAt(2), IsDarkAt(8), IsDarkAt(14)));

        bool IsDarkAt(int column) => GroundAt(stage, column, 5).R < 0.7f;
    }

    /// <summary>Each cell and half cell around a lamp has the light of its own place; further off whole cells do.</summary>
    [Fact]
    public void The_light_of_a_lamp_is_round()
    {
        const int Crystal = 2, Half = 30;
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 60), 12)], lights: [[Crystal, 14, 5, 1, 1]]);
        stage.Add(2, 5);
        stage.App.sys_save[SysByte.Quality] = 1;
        stage.Game.Step(5);
        var ground = GroundCorners(stage);
        Assert.Equal((true, false), (ground.ContainsKey((12 * 60 + Half, 5 * 60 + Half)), ground.ContainsKey((9 * 60 + Half, 9 * 60 + Half))));
        foreach (var away in new[] { Half, 2 * Half, 3 * Half, 4 * Half })
            Assert.Equal(ground[(14 * 60 + Half - away, 5 * 60 + Half)].G, ground[(14 * 60 + Half + away, 5 * 60 + Half)].G, 0.01f);
    }

    /// <summary>What is lit where, in the units of the map.</summary>
    static Dictionary<(int X, int Y), Color> GroundCorners(FieldStage stage)
    {
        var corners = new Dictionary<(int, int), Color>();
        var layer = stage.Core.LayerRequests(1);
        for (var i = 0; i < layer.Count; i++)
            if (layer.Requests[i].Texture == stage.Core.shared_data.all_img[ImageSlot.Map])
                foreach (var corner in layer.CornersOf(i))
                    corners[((int)corner.Position.X + stage.App.scr_x, (int)corner.Position.Y + stage.App.scr_y)] = corner.Color;
        return corners;
    }

    /// <summary>A lamp on the way from it to the dark, and something between or not.</summary>
    [Theory]
    [InlineData(10, 4, false)]
    [InlineData(13, 5, true)]
    public void What_keeps_light_off_has_the_dark_behind_it(int x, int y, bool isDark)
    {
        const int Torch = 3, Blocker = 0;
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 60), 12)], lights: [[Torch, 14, 5, 1, 1], [Blocker, x, y, 1, 1]]);
        stage.Add(2, 5);
        stage.App.sys_save[SysByte.Quality] = 1;
        stage.Game.Step(5);
        Assert.Equal((isDark, false), (GroundAt(stage, 12, 5).R < 0.5f, GroundAt(stage, 14, 4).R < 0.5f));

        // the glow itself ends behind it, too
        var (core, app) = (stage.Core, stage.App);
        var left = float.MaxValue;
        for (var layer = 1; layer <= Layer.Last; layer++)
            for (var i = 0; i < core.LayerRequests(layer).Count; i++)
                if (core.LayerRequests(layer).Requests[i].Texture == core.shared_data.all_img[ImageSlot.Light])
                    foreach (var corner in core.LayerRequests(layer).CornersOf(i))
                        if (Math.Abs(corner.Position.Y + app.scr_y - 330) < 10)
                            left = Math.Min(left, corner.Position.X + app.scr_x);
        Assert.Equal(isDark, left > 12.9f * 60 && left < float.MaxValue);
    }

    [Fact]
    public void One_lamp_of_three_in_a_mine_fails_and_burns_again()
    {
        const int Torch = 3, Lamps = 3, Looks = 450, Apart = 4;
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 60), 12)], lights: [[Torch, 4, 5, 1, 1], [Torch, 8, 5, 1, 1], [Torch, 12, 5, 1, 1]]);
        stage.Add(2, 5);
        stage.App.sys_save[SysByte.Quality] = 1;
        var dim = new int[Lamps];
        for (var look = 0; look < Looks; look++)
        {
            stage.App.sysTim = look * Apart;
            stage.Game.Step(1);
            var glows = GlowsOf(stage);
            for (var lamp = 0; lamp < Lamps; lamp++)
                dim[lamp] += glows[lamp] < 0.7f * glows.Max() ? 1 : 0;
        }
        Array.Sort(dim);
        Assert.Equal([0, 0], dim[..2]);
        Assert.InRange(dim[2], 2, Looks / 20);
    }

    static List<float> GlowsOf(FieldStage stage)
    {
        var glows = new List<float>();
        for (var index = 1; index <= Layer.Last; index++)
            if (stage.Core.LayerRequests(index) is var layer)
                for (var i = 0; i < layer.Count; i++)
                    if (layer.Requests[i].Texture == stage.Core.shared_data.all_img[ImageSlot.Light])
                        glows.Add(layer.CornersOf(i)[0].Color.A);
        return glows;
    }

    static Color GroundAt(FieldStage stage, int column, int row)
    {
        var (core, app) = (stage.Core, stage.App);
        var layer = core.LayerRequests(1);
        for (var i = 0; i < layer.Count; i++)
            if (layer.Requests[i].Texture == core.shared_data.all_img[ImageSlot.Map] && layer.CornersOf(i)[0] is var corner
                && (corner.Position.X, corner.Position.Y) == (column * 60 - app.scr_x, row * 60 - app.scr_y))
                return corner.Color;
        throw new InvalidOperationException($"No ground is drawn in column {column}");
    }

    [Fact]
    public void Clouds_darken_the_land_and_nobody_on_it()
    {
        const int Towns = 1;
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 60), 12)]);
        var (core, app) = (stage.Core, stage.App);
        stage.Add(2, 5);
        app.map_png_idx = Towns;
        var (land, people) = (new List<float>(), new List<float>());
        for (var time = 0; time < 40_000; time += 2000)
        {
            app.sysTim = time;
            stage.Game.Step(1);
            Collect(ImageSlot.Map, land);
            Collect(ImageSlot.Party, people);
        }
        Assert.InRange(land.Min(), 0.9f, 0.99f);
        Assert.Equal(1, land.Max());
        Assert.Equal(1, people.Min());

        void Collect(int slot, List<float> blue)
        {
            var layer = core.LayerRequests(1);
            for (var i = 0; i < layer.Count; i++)
                if (layer.Requests[i].Texture == core.shared_data.all_img[slot])
                    blue.Add(layer.CornersOf(i)[0].Color.B);
        }
    }

    /// <summary>Such clouds swell and pale by turns, and go on doing so.</summary>
    [Fact]
    public void A_cloud_takes_more_sun_and_less()
    {
        const int Towns = 1, Swells = 2;
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 60), 12)]);
        var (core, app) = (stage.Core, stage.App);
        stage.Add(2, 5);
        app.map_png_idx = Towns;
        (app.sysTim, app.map_top_obj_use[0]) = (0, Swells);
        (app.map_top_obj_ptn[0], app.map_top_obj_alpha[0], app.map_top_obj_time[0]) = (1088, 100, 0); // row 0: from 40 % to 15 % in 125 frames
        (app.map_top_obj_x[0], app.map_top_obj_y[0], app.map_top_obj_spdx[0], app.map_top_obj_spdy[0]) = (630, 330, 0, 0);
        stage.Game.Step(1);
        var dark = Sun();
        (app.sysTim, app.map_top_obj_time[0]) = (0, 125);
        stage.Game.Step(1);
        Assert.True(Sun() > dark + 0.1f);

        float Sun() => Enumerable.Range(4, 12).Sum(column => GroundAt(stage, column, 5).R);
    }

    [Fact]
    public void The_sky_darkens_and_clears_up()
    {
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 60), 12)], map: 1);
        var app = stage.App;
        stage.Add(2, 5);
        foreach (var (begins, ends) in new[] { (1, 2), (3, 0) })
        {
            app.map_top_obj_mode = (short)begins;
            Assert.Equal(10, stage.Game.StepUntil(() => app.map_top_obj_mode == ends, 30));
        }
    }
}
