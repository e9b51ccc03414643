using CGSYS;
using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class RenderEffectsImageTests : IDisposable
{
    readonly RenderStage stage = new();

    gameSystem Core => stage.Core;

    GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(90, true)]
    [InlineData(0, false)]
    public void A_twist_runs_to_its_angle_and_stays_unless_that_is_none(int target, bool stays)
    {
        var lens = Core.GetCamera<TwirlEffect>()!;
        lens.Angle = 30;
        var twirl = new Twirl { effect = lens };
        twirl.Init([1, target, 30]);
        ImageEffect.Add(twirl);
        for (var i = 0; i < 15; i++)
            ImageEffect.Draw();
        Assert.Equal((30 + target) / 2f, lens.Angle, 0.01f);
        for (var i = 0; i < 16; i++)
            ImageEffect.Draw();
        Assert.Equal((target, stays, true), (lens.Angle, lens.Enabled, twirl.endFlag));
    }

    [Theory]
    // quality level, the player's own choice of a glow, map, row that the script has chosen; row of the glow
    [InlineData(0, 0, 9, 0, 2)]
    [InlineData(0, 0, 9, 5, 4)]
    [InlineData(1, 1, 9, 0, -1)]
    [InlineData(3, 0, 9, 0, -1)]
    [InlineData(3, 1, 11, 0, 3)]
    public void A_map_glows_as_its_table_and_the_quality_say(int level, sbyte own, short map, short chosen, int row)
    {
        CHK_GSYS.qualityLevel = level;
        App.sys_save[SysByte.QualityBloom] = own;
        (App.scr_hensu[Hensu.Map], App.scr_hensu[Hensu.Bloom]) = (map, chosen);
        if (chosen != 0)
            Core.bloomHensuuUseScrollStopTbl[map] = [-1];
        Core.MapBloomSet(App);
        Assert.Equal((row, row >= 0, row >= 0), (Core.cameraBloomTblIdx, Core.bloomCtr!.bloom_on, Core.bloomObj!.Active));
    }

    [Fact]
    public void Without_effects_no_pass_is_added()
    {
        var plain = Passes();
        CHK_GSYS.qualityLevel = 0;
        Core.MapBloomSet(App);
        Assert.True(Passes() > plain);
        Core.MapBloomOff();
        Assert.Equal(plain, Passes());

        int Passes()
        {
            stage.Begin();
            stage.End();
            stage.Runtime.RunFrame();
            return stage.Runtime.DrawList.Passes.Length;
        }
    }

    [Fact]
    public void A_shaking_camera_comes_back()
    {
        Core.cam_shake_flg = true;
        Assert.Equal("0,0.1 0,0.1 0,0 0,0 0.2,-0.1 0.2,-0.1 0,0 0,0", Shakes(8));
        (Core.cam_shake_flg, Core.cam_shake_time2) = (false, 4);
        Assert.Equal("0.01,0.01 0,0 0,0 0.01,0.01 0,0", Shakes(5));

        string Shakes(int count) => string.Join(' ', Enumerable.Range(0, count).Select(_ => Core.shake_cam_chk(default)).Select(static at => $"{at.X},{at.Y}"));
    }
}
