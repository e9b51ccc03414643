using CGSYS;
using Slb;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Adverts, where a platform has any: when they come, and what waits for them.</summary>
public class AdvertTests
{
    /// <summary>Whoever asks writes the counters down, so the answer is true whenever they count.</summary>
    [Fact]
    public void Moments_for_adverts_are_counted_from_the_end_of_the_start_on()
    {
        using var stage = FieldPhaseTests.OnField();
        var (host, counters, platform) = (new GSYS(), stage.App.sys_save, new FakePlatform());
        Binding.Platform = platform;
        Assert.Equal((false, 0), (host.BattleResultRequestShowTolvaAds(), counters[351]));
        host.CreateTolvaAds();
        host.UpdateTolvaAds();
        var counted = Enumerable.Range(0, 4).Select(_ => (host.BattleResultRequestShowTolvaAds(), counters[351])).ToList();
        Assert.Equal([(true, 1), (true, 2), (true, 3), (true, 0)], counted);
        for (var i = 0; i < 12; i++)
        {
            Assert.True(host.MapWarpRequestShowTolvaAds());
            host.UpdateTolvaAds();
        }
        Assert.Equal(["battle", "map", "map"], platform.Shown);

        host.RequestShowBuunerTolvaAds(0);
        Assert.True(platform.Adverts["edge"].IsShown);
        host.DisableTolvaAds();
        Assert.False(platform.Adverts["edge"].IsShown);
        host.CreateTolvaAds();
        Assert.False(host.SaveRequestShowTolvaAds());
    }

    /// <summary>When the moment's advert is not loaded, the platform's notice comes. Until it is closed, the title below takes no keys.</summary>
    [Theory]
    [InlineData(true, true, "save", false)]
    [InlineData(true, false, "notice", true)]
    [InlineData(false, true, "", false)]
    public void A_notice_over_the_game_has_the_keys(bool isOnline, bool isLoaded, string shown, bool hasKeys)
    {
        using var game = new GameDriver();
        var platform = new FakePlatform { IsOnline = isOnline };
        Binding.Platform = platform;
        game.PassTitle();
        platform.Adverts["save"].IsLoaded = isLoaded;
        Assert.True(GSYS.get!.SaveRequestShowTolvaAds());
        game.Step(3);
        Assert.Equal((shown, hasKeys), (string.Join(' ', platform.Shown), GSYS.IsShowingTolvaAds()));

        game.Press(Key.Right);
        Assert.Equal(hasKeys ? TitleEntry.NewGame : TitleEntry.Load, game.App.selNum);
        if (!hasKeys)
            return;
        var volume = SndDrv.bgm_vol;
        GSYS.bgm_mute = true;
        game.Step(2);
        Assert.Equal(0, SndDrv.bgm_vol);
        GSYS.bgm_mute = false;
        game.Press(Key.Escape);
        Assert.Equal((false, 0, volume), (GSYS.IsShowingTolvaAds(), game.App.game_end_flg, SndDrv.bgm_vol));
        game.Press(Key.Right);
        Assert.Equal(TitleEntry.Load, game.App.selNum);
    }

    /// <summary>After how many frames the game is loaded, by what the setting allows and when the advert comes and goes.</summary>
    [Theory]
    [InlineData(null, true, 1, 99, 2)]
    [InlineData(null, true, 40, 999, 41)]
    [InlineData(null, true, 999, 999, 202)]
    [InlineData(null, true, -1, 999, 302)]
    [InlineData(null, true, -1, 20, 222)]
    [InlineData(7, true, 999, 999, 202)]
    [InlineData(0, true, 999, 999, 2)]
    [InlineData(null, false, 999, 999, 2)]
    public void The_start_waits_for_an_advert_but_not_for_long(int? mode, bool isOnline, int comes, int goes, int loaded)
    {
        Statics.ResetAll();
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        if (mode is { } stored)
            File.WriteAllBytes(Path.Combine(folder, "Admode"), [(byte)stored]);
        using (var runtime = new Runtime(new NullBackend(), new ResourceStore(ResourceStore.FindFolder()!), new PlayerFiles(folder)))
        {
            var platform = new FakePlatform { IsOnline = isOnline };
            Binding.Platform = platform;
            GameStart.Begin(runtime);
            for (var frame = 1; GSYS.get == null; frame++)
            {
                platform.Adverts["start"].IsShown = frame > comes && frame <= goes;
                runtime.RunFrame();
                Assert.Equal(frame >= loaded, GSYS.get != null);
            }
        }
        Assert.Equal([(byte)(mode ?? 1)], File.ReadAllBytes(Path.Combine(folder, "Admode")));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The desktop has nothing to show: the game is there in the second frame, and no moment costs a key.</summary>
    [Fact]
    public void A_desktop_shows_nothing_and_waits_for_nothing()
    {
        using var game = new GameDriver();
        Assert.Equal((1, 1, -1), (CHK_GSYS.GetAdMode(0), CHK_GSYS.GetAdMode(1), CHK_GSYS.OpenAdReq()));
        CHK_GSYS.SetAdMode(0);
        Assert.Equal((0, 0), (CHK_GSYS.GetAdMode(0), CHK_GSYS.GetAdMode(1)));
        game.PassTitle();
        game.Hold(Key.Right);
        for (var step = 0; step < 4; step++)
        {
            Assert.True(GSYS.get!.SaveRequestShowTolvaAds());
            game.Step();
            Assert.False(GSYS.IsShowingTolvaAds());
        }
        Assert.Equal(TitleEntry.Load, game.App.selNum);
        Assert.False(Reminders.almOn());
        Assert.True(RuntimePermissionHelper.HasPermission(RuntimePermissionHelper.Write));
        Assert.Equal(["0.0.5", "1.2.3", "12.3.4"], new[] { 5, 123, 1234 }.Select(Binding.VersionText));
    }
}
