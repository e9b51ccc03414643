using RoREZ;
using RoREZ.Utility;

namespace Valtena.Game.Tests;

/// <summary>What screens ask about the system and change in it.</summary>
public class SystemInformationTests
{
    static GameDriver AtTitle(out RoREZ.Info.System system)
    {
        var game = new GameDriver();
        game.GoToTitle();
        system = new RoREZ.Info.System();
        return game;
    }

    [Fact]
    public void Strengths_go_round_and_are_stored()
    {
        using var game = AtTitle(out var system);
        game.App.sys_save[SysByte.PadAlpha] = 90;
        var seen = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            system.AddPadAlpha();
            seen.Add(system.GetPadAlpha());
        }
        Assert.Equal([100, 10, 20], seen);
        Assert.True(game.Runtime.Files.Read("savedata0", out var record) == Valtena.Engine.FileState.Good && record[SysByte.PadAlpha] == 20);
    }

    [Fact]
    public void The_tenth_tap_opens_the_farm_once_for_ever()
    {
        using var game = AtTitle(out var system);
        var save = game.App.sys_save;
        Assert.False(system.HatakeInjusticeUnLockSelect());
        save[SysByte.FarmLocked] = save[SysByte.ClockChanges] = 1;
        Assert.Equal([10], Enumerable.Range(1, 12).Where(_ => system.HatakeInjusticeUnLockSelect()));
        Assert.Equal((0, 0, 1), (save[SysByte.FarmLocked], save[SysByte.ClockChanges], save[SysByte.FarmPardoned]));
        save[SysByte.FarmLocked] = 1;
        Assert.DoesNotContain(true, Enumerable.Range(1, 12).Select(_ => system.HatakeInjusticeUnLockSelect()));
    }

    [Theory]
    [InlineData(0, false, "")]
    [InlineData(1, true, "ドール管理はストーリー５進行中に解放されます。")]
    [InlineData(2, true, "クラフトはストーリー５進行中に解放されます。")]
    public void The_story_opens_parts_of_the_menu(int tab, bool isLocked, string text)
    {
        using var game = AtTitle(out var system);
        game.Core.game_data_init(game.App);
        Assert.Equal((isLocked, text), (system.IsMenuLock(tab), system.GetMenuLockMsg(tab)));
        RoREZ.Examples.ExampleParty.Fill(game.Core);
        Assert.False(system.IsMenuLock(tab));
    }

    [Theory]
    [InlineData(ETabType.Magyoku, -1)]
    [InlineData(ETabType.Formation, 240)]
    [InlineData(ETabType.CookingCreative, 0)]
    [InlineData(ETabType.SkillSpecial, -1)]
    [InlineData(ETabType.CustomStr, 0)]
    [InlineData(ETabType.CustomArmMan, -1)]
    [InlineData(ETabType.SpcSupplies, 95)]
    public void Tabs_have_icons(ETabType tab, int pattern) => Assert.Equal(pattern, RoREZ.Info.System.IconOf(tab));

    [Fact]
    public void Better_drops_last_an_hour_of_play()
    {
        using var game = AtTitle(out var system);
        var (core, app) = (game.Core, game.App);
        gameSystem.sint_set2(app, app.scr_hensu, Hensu.PlayTime, 7_200_000L);
        app.startGameTime = (long)game.Runtime.Clock.RealSinceStart() * 1000;
        core.drop_item_use_time_save(app);
        Assert.Equal((true, TimeSpan.FromHours(1)), (system.IsDropItemUse(), system.DropTime));
        gameSystem.sint_set2(app, app.scr_hensu, Hensu.PlayTime, 10_800_000L);
        Assert.Equal((false, TimeSpan.Zero), (system.IsDropItemUse(), system.DropTime));
    }

    [Theory]
    [InlineData(0, "")] // a heading
    [InlineData(1, "")] // a scale
    [InlineData(21, "一度に")]
    public void The_options_screen_shows_the_chosen_word(int row, string text)
    {
        using var game = AtTitle(out _);
        Assert.Equal(text, Bridge.Option.GetSelectText(row));
    }
}
