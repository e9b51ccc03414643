using Glb;
using Slb;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public sealed class SoundTests : IDisposable
{
    const int Town = 2, Field = 3, Fanfare = 14, Cursor = 43;

    /// <summary>Every clip is 0.2 s long.</summary>
    const int ClipSteps = 12;

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;
    readonly Runtime runtime;
    readonly gameSystem core;

    public SoundTests()
    {
        Statics.ResetAll();
        var clip = ProjectFiles.Find("tests/Engine.Tests/AudioLoop.ogg");
        foreach (var name in new[] { Town, Field, Fanfare, Cursor, Music.Town }.Select(static no => GTbl.sample_table[no].name).Append("bgm_05_sea"))
            File.Copy(clip, Path.Combine(folder, name + ".ogg"));
        runtime = new Runtime(new NullBackend(), new ResourceStore(folder), new PlayerFiles(folder));
        Wk.base_camera = new SceneObject("MainCamera");
        Wk.mcamAudioSource = Wk.base_camera.Add<AudioSource>();
        new SceneObject("SEObject", Wk.base_camera).Add<AudioSource>();
        Wk.game_system = core = new gameSystem();
        App.sys_save[SysByte.MusicVolume] = App.sys_save[SysByte.EffectVolume] = 100;
        SndDrv.snd_init();
        SndDrv.snd_table_set(GTbl.sample_table, 0, 0, 0);
        SndDrv.snd_table_trans();
        SndDrv.snd_enable = 1;
        runtime.HostStep = Step;
    }

    gameSystem.GameLib App => core.gameLibWork;

    IReadOnlyList<SilentAudioDevice.Voice> Heard => ((SilentAudioDevice)runtime.Backend.Audio).Voices;

    void Step()
    {
        core.bgm_req_ctrl(App);
        SndDrv.snd_drv_ctrl();
        core.jingle_play_chk();
        core.PlyKeepSeCtrl();
    }

    void Steps(int count)
    {
        for (var i = 0; i < count; i++)
            runtime.RunFrame(draw: false);
    }

    public void Dispose()
    {
        runtime.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Music_falls_silent_for_a_jingle_and_comes_back_where_it_would_be()
    {
        Steps(20);
        core.bgm_req(App, Town, 0);
        var music = Assert.Single(Heard);
        Assert.Equal((0.2f, true), (music.Gain, music.Loops));
        Steps(5);

        core.snd_req_sub(App, Fanfare, AudioTable.CH_ZIN);
        Assert.Equal([0f, 0.2f], Heard.Select(static voice => voice.Gain));
        Steps(ClipSteps - 1);
        Assert.Equal(0, music.Gain);
        Steps(15);
        Assert.Equal(0.1f, music.Gain, 0.001f);
        Steps(14);
        Assert.NotEqual(0.2f, music.Gain);
        Steps(1);
        Assert.Equal(0.2f, music.Gain);

        core.bgm_req(App, Town, 0); // goes on, does not begin again
        Assert.Same(music, Assert.Single(Heard));
        Assert.Equal(music.Clip.PlaceAfter((5 + ClipSteps + 29) * 735, true) / 44100.0, music.Position, 0.001);
    }

    [Fact]
    public void Music_that_is_asked_for_during_a_jingle_begins_after_it_but_a_fight_does_not_wait()
    {
        Steps(20);
        core.snd_req_sub(App, Fanfare, AudioTable.CH_ZIN);
        core.bgm_req(App, Music.Town, 0);
        Steps(ClipSteps - 2);
        Assert.Equal("jin_01", Assert.Single(Heard).Clip.Name);
        core.snd_req_sub(App, Fanfare, AudioTable.CH_ZIN); // takes the other one's place
        Steps(ClipSteps - 2);
        Assert.Equal("jin_01", Assert.Single(Heard).Clip.Name);
        Steps(3);
        var music = Assert.Single(Heard);
        Assert.Equal(("bgm_05", 0.2f), (music.Clip.Name, music.Gain));
        Assert.InRange(music.Position, 0, 0.05);

        core.snd_req_sub(App, Fanfare, AudioTable.CH_ZIN);
        core.bgm_req(App, Town, 0);
        Assert.Equal("bgm_03", Assert.Single(Heard).Clip.Name);
    }

    [Fact]
    public void A_jingle_that_is_stopped_gives_the_music_back_at_once()
    {
        Steps(20);
        core.bgm_req(App, Town, 0);
        core.snd_req_sub(App, Fanfare, AudioTable.CH_ZIN);
        core.snd_stop(App, AudioTable.CH_SE); // a page is turned: the jingle sounds on
        Steps(1);
        Assert.Equal([0f, 0.2f], Heard.Select(static voice => voice.Gain));

        core.snd_stop(App, AudioTable.CH_ZIN);
        Steps(30);

        Assert.Equal(0.2f, Assert.Single(Heard).Gain);
    }

    [Theory]
    [InlineData(9, false, false)] // dropped: the driver is not there yet
    [InlineData(10, false, true)] // kept until it may play
    [InlineData(10, true, false)] // kept, then stopped
    public void Music_asked_for_too_early_waits(int step, bool isStopped, bool isPlayed)
    {
        Steps(step);
        core.bgm_req(App, Town, 0);
        if (isStopped)
            core.bgm_stop(App);
        Assert.Empty(Heard);

        Steps(6);

        Assert.Equal(isPlayed ? 1 : 0, Heard.Count);
    }

    [Fact]
    public void Later_music_takes_the_place_of_what_waits_and_of_what_plays()
    {
        Steps(20);
        core.bgm_req(App, Town, 0);
        core.bgm_req(App, Town, 3); // plays already
        Steps(2);
        core.bgm_req(App, Fanfare, 9);
        core.bgm_req(App, Field, 2);
        Steps(1);
        Assert.Equal("bgm_03", Assert.Single(Heard).Clip.Name);

        Steps(20);
        core.bgm_req(App, Fanfare, 9);
        core.bgm_req(App, Field, 9); // plays already, and goes on
        Steps(20);

        Assert.Equal("bgm_04", Assert.Single(Heard).Clip.Name);
        Assert.Equal(Field, SndDrv.old_bgm_no);
    }

    [Fact]
    public void Music_comes_back_after_a_pause()
    {
        Steps(20);
        core.bgm_req(App, Town, 0);

        SndDrv.snd_drv_pause(1);
        SndDrv.snd_table_release(1);
        SndDrv.se_stop(-1);
        SndDrv.snd_table_release(0);
        core.snd_req_sub(App, Cursor, AudioTable.CH_SE);
        Assert.Empty(Heard);

        SndDrv.snd_table_trans();
        SndDrv.snd_drv_pause(0);
        SndDrv.snd_resume(Town, 5);
        Steps(5);
        Assert.Equal("bgm_03", Assert.Single(Heard).Clip.Name);
    }

    [Fact]
    public void Music_goes_on_after_a_fight_where_it_stopped()
    {
        Steps(20);
        core.bgm_req(App, Town, 0);
        Steps(5);
        SndDrv.bgm_keep_place();
        core.bgm_req(App, Field, 0);
        Steps(30);

        core.bgm_req(App, Town, 0);
        Assert.Equal(5 / 60.0, Assert.Single(Heard).Position, 0.001);

        core.bgm_req(App, Field, 0);
        core.bgm_req(App, Town, 0);
        Assert.Equal(0, Assert.Single(Heard).Position);
    }

    [Fact]
    public void Places_have_tunes_of_their_own_and_no_neighbour_shares_one()
    {
        const int Harbour = 2, Capital = 1;
        int[] story = [0, 3, 1, 11, 2, 12, 1, 13, 14, 15, 4, 5, 16, 17, 18, 6, 19, 7, 20, 8, 21, 9, 22, 3, 10, 23, 1, 24, 31];
        Steps(20);
        var heard = new List<string>();
        foreach (var map in new[] { Harbour, Capital, Harbour })
        {
            App.scr_hensu[Hensu.Map] = (short)map;
            core.bgm_req(App, Music.Town, 0);
            heard.Add(Assert.Single(Heard).Clip.Name);
        }
        Assert.Equal(["bgm_05_sea", "bgm_05", "bgm_05_sea"], heard);

        var tunes = story.Select(map => GDATA.GDAT.map_tune_tbl[map] is { Length: > 0 } own ? own : GTbl.sample_table[core.map_bgm_tbl[map]].name).ToArray();
        Assert.All(tunes, static tune => Assert.True(File.Exists(ProjectFiles.Find($"content/sounds/{tune}.mml")), tune));
        Assert.DoesNotContain(tunes.Zip(tunes.Skip(1)), static pair => pair.First == pair.Second);
    }

    [Fact]
    public void The_same_effect_sounds_once_in_two_steps()
    {
        Steps(20);
        var heard = new List<int>();
        for (var step = 0; step < 4; step++)
        {
            core.snd_req_sub(App, Cursor, AudioTable.CH_SE);
            heard.Add(Heard.Count);
            Steps(1);
        }
        Assert.Equal([1, 1, 2, 2], heard);
        Assert.All(Heard, static voice => Assert.Equal(0.5f, voice.Gain));
    }

    [Fact]
    public void Scripts_play_a_new_effect_as_soon_as_it_has_a_clip()
    {
        File.Copy(ProjectFiles.Find("tests/Engine.Tests/AudioLoop.ogg"), Path.Combine(folder, "se_97.ogg"));
        Steps(20);
        App.scr_snd_req_flg = 0;
        core._code_drawString(App, "%M(1,100)%", 0, 0, 0, 0, 0, InlineWalk.First); // se_96 has none
        Assert.Empty(Heard);
        App.scr_snd_req_flg = 0;
        core._code_drawString(App, "%M(1,101)%", 0, 0, 0, 0, 0, InlineWalk.First);
        Assert.Single(Heard);
    }

    [Fact]
    public void Options_decide_what_is_heard()
    {
        Steps(20);
        core.bgm_req(App, Town, 0);
        App.sys_save[SysByte.MusicVolume] = 50;
        App.sys_save[SysByte.EffectVolume] = 0;
        core.snd_vol_chg(App);
        core.snd_req_sub(App, Cursor, AudioTable.CH_SE2);
        Assert.Equal(0.1f, Assert.Single(Heard).Gain);

        App.sys_save[SysByte.Mute] = 1;
        core.bgm_stop(App);
        core.bgm_req(App, Field, 0);
        core.snd_req_sub(App, Fanfare, AudioTable.CH_ZIN);
        Assert.Empty(Heard);
    }
}
