using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>What scenes can do with people, light and ground, from the writer's words to what is there.</summary>
public sealed class SceneWordsTests
{
    /// <summary>A map needs nobody special for it. At the end everybody follows again, also whom the writer has forgotten.</summary>
    [Fact]
    public void Any_companion_comes_forward_and_acts()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                レイナ comes forward right
                エド comes forward down
                レイナ walks right 2
                エド looks left
                「ふたり。」
                エド follows
                play 話
            part 話
                レイナ hops
                「ひとり。」
            """);
        var app = stage.App;
        const int Reina = 3, Edo = 2; // by their names
        stage.ReadUntil("ふたり。");
        Assert.Equal(((60 * 4, 60), (60, 60 * 2), Direction.Left), ((app.gchr_x[Reina], app.gchr_y[Reina]), (app.gchr_x[Edo], app.gchr_y[Edo]), app.gchr_muki[Edo]));
        Assert.Equal((3, 4, 100, 100, 0), (app.gchr_image_num[Reina], app.gchr_image_num[Edo], app.gchr_alpha[Reina], app.gchr_alpha[Edo], app.scr_flg[Flg.FairyMayLeave]));
        stage.ReadUntil("ひとり。");
        Assert.Equal((true, false), (stage.Core.gchr_chk_life(app, Reina), stage.Core.gchr_chk_life(app, Edo)));
        stage.ReadOn();
        stage.Game.Step(5);
        Assert.Equal((false, 1), (stage.Core.gchr_chk_life(app, Reina), app.scr_flg[Flg.FairyMayLeave]));
    }
}
