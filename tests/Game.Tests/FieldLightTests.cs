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
            [.. Enumerable.Repeat(new string('.', 60), 12)], lights: [[Torch, 3, 2, 1, 1], [Blocker, 4, 2, 1, 1], [Torch, 55, 2, 1, 1]]);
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

        bool IsDarkAt(int column)
        {
            var (core, app) = (stage.Core, stage.App);
            var ground = core.shared_data.all_img[ImageSlot.Map];
            float x = column * 60 - app.scr_x, y = 5 * 60 - app.scr_y;
            var layer = core.LayerRequests(1);
            for (var i = 0; i < layer.Count; i++)
                if (layer.Requests[i].Texture == ground && layer.CornersOf(i)[0] is var corner && (corner.Position.X, corner.Position.Y) == (x, y))
                    return corner.Color.R < 0.7f;
            throw new InvalidOperationException($"No ground is drawn in column {column}");
        }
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
}
