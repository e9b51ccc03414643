namespace Valtena.Game.Tests;

/// <summary>The order of a game step, and what ends it early. Soft-key labels change last, so they tell whether a step went through.</summary>
public class BootDispatcherTests
{
    /// <summary>No phase has this number: only what surrounds phases runs.</summary>
    const int NoPhase = 200;

    [Fact]
    public void A_step_ends_early_for_the_first_frame_for_black_frames_and_for_a_dialog()
    {
        using var stage = new RenderStage();
        var (core, app) = (stage.Core, stage.App);
        app.gamPha = NoPhase;

        // The first step of a run draws nothing and no clock moves.
        app.sftKeyChg = 1;
        Assert.Equal((0, 0, 1), Step(stage));

        // Black frames: only they are drawn.
        core.back_draw_cnt = 2;
        Assert.Equal((1, 0, 1), Step(stage));
        Assert.Equal((1, 0, 1), Step(stage));
        Assert.Equal((0, 1, -1), Step(stage));
        Assert.Equal(GDATA.GDAT.sftKeyTbl[1], app.soft_label[0]);

        // The core's own dialog under the phase holds everything; over the phase it holds nothing.
        app.dialogFlg = 1;
        app.sftKeyChg = 2;
        Step(stage);
        Assert.Equal((1, 2), (app.sysTim, app.sftKeyChg));
        gameSystem.dialog_draw_out = 1;
        Step(stage);
        Assert.Equal((2, -1), (app.sysTim, app.sftKeyChg));
    }

    [Fact]
    public void Loading_holds_the_phases_until_the_map_is_there_and_both_clocks_agree()
    {
        using var stage = new RenderStage();
        var (core, app) = (stage.Core, stage.App);
        (app.gamPha, app.init_flg, app.sysTim) = (NoPhase, 1, 5);

        // The start loads everything in one step.
        app.get_res_mode = 1;
        Step(stage);
        Assert.Equal((0, 0, 360, 5), (app.get_res_mode, app.get_res_mode_idx, app.draw_gage_len, app.sysTim));

        // A map takes as long as its task, and then up to a turn of the loading sign.
        app.get_res_mode = 2;
        core.load_pha = 1;
        for (var i = 0; i < 20; i++)
            Step(stage);
        Assert.Equal((2, 5), (app.get_res_mode, app.sysTim));
        core.load_pha = 0;
        var steps = 0;
        while (app.get_res_mode != 0)
        {
            Step(stage);
            Assert.InRange(++steps, 1, 8);
        }
        Assert.Equal(5, app.sysTim % 8);
        Step(stage);
        Assert.Equal(6, app.sysTim % 8);
    }

    /// <summary>Rectangles drawn, the frame counter, and the label that is still asked for.</summary>
    static (int Drawn, int Time, int Label) Step(RenderStage stage)
    {
        stage.Begin();
        stage.Core.paint_sub(stage.App);
        return (stage.Core.req_cnt, stage.App.sysTim, stage.App.sftKeyChg);
    }
}
