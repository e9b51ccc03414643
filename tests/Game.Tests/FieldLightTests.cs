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
}
