using CGSYS;
using Glb;
using Slb;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>How the game starts, runs and pauses, seen from outside.</summary>
public class HostTests
{
    [Fact]
    public void Same_input_gives_the_same_game()
    {
        Assert.Equal(Play(), Play());

        static string Play()
        {
            using var game = new GameDriver();
            game.Step(200);
            return game.Hash;
        }
    }

    [Fact]
    public void A_frame_takes_the_steps_that_the_game_asks_for()
    {
        using var game = new GameDriver();
        game.StepUntil(() => gameSystem.gameWork.gameMode == 4);
        game.App.gamPha = 200; // a phase that does nothing
        game.Step(3);

        var before = game.App.mapTim;
        game.Step();
        Assert.Equal(1, game.App.mapTim - before);
        game.App.not_flip_cnt = 3;
        game.Step();
        Assert.Equal(1 + 5, game.App.mapTim - before);
        game.Step();
        Assert.Equal(1 + 5 + 1, game.App.mapTim - before);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        using var game = new GameDriver();
        game.StepUntil(() => game.App.gamPha == Pha.Title);
        game.Step(600);
        Assert.Equal(0, Allocated.Least(() => game.Step(60)));
    }

    [Fact]
    public void A_minimised_game_stands_still_and_comes_back_as_it_was()
    {
        using var game = new GameDriver();
        game.App.gamPha = 200;
        game.Step(100);
        game.App.startGameTime = 1000;
        var steps = game.App.mapTim;

        game.Minimise(true);
        game.Step(60 * 30);
        Assert.Equal(steps, game.App.mapTim);
        Assert.True(game.Runtime.Audio.IsPaused);

        game.Minimise(false);
        Assert.InRange(game.StepUntil(() => game.App.mapTim != steps), 1, 15);
        Assert.False(game.Runtime.Audio.IsPaused);
        Assert.InRange(game.App.startGameTime, 1000 + 29_000, 1000 + 31_000); // the pause is no play time
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_speaks_and_what_lies_on_the_map_is_there_again_after_a_pause(bool isTalkOver)
    {
        const int Alto = 1, Reina = 2, Left = 1, Right = 2;
        using var game = new GameDriver();
        game.GoTo("katze:inn-desk");
        game.Step(30);
        game.Core.bup_set(game.App, Alto, Left, -1, 0);
        game.Core.bup_set(game.App, Reina, Right, -1, 0);
        int[] slots = [ImageSlot.Things, ImageSlot.Portraits + Left, ImageSlot.Portraits + Right];
        if (isTalkOver)
        {
            game.Core.bup_init(game.App);
            slots = [ImageSlot.Things];
        }
        var before = Pictures();

        game.Minimise(true);
        game.Step(5);
        game.Minimise(false);
        game.Step(60);
        Assert.Equal(before, Pictures());

        string Pictures() => string.Join(' ', slots.Select(slot => game.Core.tex_tbl[slot]?.Name ?? "nobody"));
    }

    [Fact]
    public void The_music_waits_for_the_rest_of_a_jingle_after_a_pause()
    {
        const int Fanfare = 15, LastsLonger = 120;
        using var game = new GameDriver();
        game.GoTo("katze:inn-desk");
        game.GoTo("katze:inn-desk"); // there is music now
        game.Step(60);
        game.Core.snd_req_sub(game.App, Fanfare, AudioTable.CH_ZIN);
        game.Minimise(true);
        game.Step(60 * 30);
        game.Minimise(false);
        game.Step(LastsLonger);
        Assert.Equal((true, 0), (Wk.mcamAudioSource.IsPlaying, Wk.mcamAudioSource.Volume));
    }

    [Fact]
    public void Without_the_focus_the_game_goes_on_unheard()
    {
        using var game = new GameDriver();
        game.App.gamPha = 200;
        game.Step(10);
        var steps = game.App.mapTim;

        game.Runtime.Input.Post(new InputEvent(InputEventKind.Focus));
        game.Step(5);
        Assert.Equal((steps + 5, true), (game.App.mapTim, game.Runtime.Audio.IsMuted));

        game.Runtime.Input.Post(new InputEvent(InputEventKind.Focus) { On = true });
        game.Step();
        Assert.False(game.Runtime.Audio.IsMuted);
    }

    [Fact]
    public void A_loading_screen_cleans_up_what_was_dropped_before()
    {
        using var game = new GameDriver();
        game.App.gamPha = 200;
        GSYS.res_unload_req_flg = 1;
        game.Step(10);
        Assert.Equal(1, GSYS.res_unload_req_flg);

        (game.App.get_res_mode, game.Core.load_pha) = (2, 1); // a map is being loaded
        game.Step();
        Assert.Equal(0, GSYS.res_unload_req_flg);
    }

    [Fact]
    public void The_quality_outlives_the_game_and_sets_how_fine_the_picture_is()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        using (var first = new GameDriver(folder))
        {
            Assert.Equal((0, CHK_GSYS.NotSet, 1136), (CHK_GSYS.getLanguage(), CHK_GSYS.qualityLevel, first.Runtime.Display.Frame.Width));
            CHK_GSYS.setQuality(0);
        }
        Assert.Equal([1], File.ReadAllBytes(Path.Combine(folder, "Quality")));

        using (var second = new GameDriver(folder))
        {
            Assert.Equal(1136 * 2 / 3, second.Runtime.Display.Frame.Width);
            CHK_GSYS.setQuality(2);
            CHK_GSYS.ScreenResolutionReset();
            Assert.Equal(1136, second.Runtime.Display.Frame.Width);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void An_error_stops_all_phases_but_the_start()
    {
        using var game = new GameDriver();
        game.App.gamPha = 200;
        game.Step(5);
        var steps = game.App.mapTim;
        game.Core.shared_data.err_code = 1;
        game.Step(5);
        Assert.Equal(steps, game.App.mapTim);

        game.App.gamPha = Pha.Boot;
        game.StepUntil(() => game.App.gamPha != Pha.Boot, 120); // it looks again every second
    }
}
