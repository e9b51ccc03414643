using Glb;
using RoREZ;
using RoREZ.Config;

namespace Valtena.Game.Tests;

/// <summary>The menu over the field: how it opens and closes, what back does, and what screens ask the core for.</summary>
public class MenuPhasesTests
{
    [Fact]
    public void The_menu_slides_in_behind_its_backdrop_and_leaves_with_it()
    {
        using var stage = FieldPhaseTests.OnField();
        var (core, app) = (stage.Core, stage.App);
        (app.mnuFlg, app.scr_hensu[Hensu.MenuOpen], app.menuBackFadeTime) = (0x20, 1, 8);
        core.MenuActTimeSet(app, 10, 0, 0, 2, -1, 6);

        Assert.Equal(8, Steps(() => app.menuBackFadeTime == 0));
        Assert.Equal([10, 10, 10, 10, 10, 10], app.menuActTime);
        Assert.Equal(10 + 5 * 2, Steps(() => core.MenuActTimeEndChk(app)));

        // Whoever presses back again meanwhile does not press it on the field.
        (app.menuActTimeAdd, app.menuActTime[0], app.menuBackFadeTime) = (1, -1, -8);
        (app.joyTrg, app.joyOldOffTrg) = (Keys.Back | Keys.Confirm, Keys.Back);
        Assert.Equal(8, Steps(() => app.mnuFlg == 0));
        Assert.Equal(Keys.Confirm, app.joyTrg);
        app.joyOldOffTrg = 0;
        Assert.Equal((0, 0), (app.scr_hensu[Hensu.MenuOpen], app.cptDrw & 0x20));

        // A clock that never arrives does not hold the menu.
        (app.mnuFlg, app.menuActTimeAdd, app.menuActTime[0]) = (0x20, 1, 20);
        Assert.Equal(51, Steps(() => app.mnuFlg == 0));

        int Steps(Func<bool> isDone)
        {
            var steps = 0;
            while (!isDone() && steps < 100)
            {
                core.menu_ctrl(app);
                steps++;
            }
            return steps;
        }
    }

    [Theory]
    [InlineData(8, 0, 0)]
    [InlineData(1, 0, 87)]
    [InlineData(0, 0, 100)]
    [InlineData(-8, 0, 100)]
    [InlineData(-1, 4, 50)]
    [InlineData(-1, -4, 50)]
    public void The_backdrop_meets_in_the_middle(int fade, short fadeOfMenu, int alpha)
    {
        using var stage = FieldPhaseTests.OnField();
        var (core, app) = (stage.Core, stage.App);
        core.shared_data.all_img[9] = core.shared_data.all_img[17] = 5; // 200 units wide
        app.menuBackFadeTime = fadeOfMenu;
        core.draw_menu_back(app, fade, 0);

        var layer = stage.End();
        Assert.True(app.menuBackDrawFlg);
        if (alpha == 0)
            return;
        Assert.StartsWith("368,0 568,0", layer.Places(0));
        Assert.StartsWith("568,0 768,0", layer.Places(1));
        Assert.Equal(alpha, layer.ColorOf(0).A * 100, 0.5f);
    }

    [Fact]
    public void Back_closes_the_innermost_screen_and_then_the_menu()
    {
        using var stage = new UiDriverStage();
        var (core, app) = (Bridge.game_system, Bridge.app);
        foreach (var screen in (EPrefab[])[EPrefab.Menu00_TOP, EPrefab.Menu01_item])
            uGUIObject.Templates!.Add($"screens/{screen}", "<screen/>");
        UiDriverStage.Screens.RoREZBegin(EPrefab.Menu00_TOP, 0, 0, ETransition.None, UiDriverStage.Quiet);
        stage.Step(3);
        UiDriverStage.Screens.RoREZAdd(EPrefab.Menu01_item, 2, 0, ETransition.None, UiDriverStage.First.ToString());
        stage.Step(3);
        UiDriverStage.Screens.RoREZSleep(0);
        stage.Step(3);
        app.mnuFlg = 0x30;
        UiDriverStage.Take();

        // The press that opened a screen is swallowed.
        Wk.menu_soft_key_skip = true;
        Assert.Equal((false, 0), (PressBack().Contains("hears Back"), app.menuActTimeAdd));
        Assert.Contains("2: hears Back", PressBack());
        Assert.Equal(0, app.menuActTimeAdd);

        UiDriverStage.Screens.RoREZEndLayer(2);
        UiDriverStage.Screens.RoREZWakeup(0);
        stage.Step(3);
        PressBack();
        Assert.Equal((1, -8), (app.menuActTimeAdd, app.menuBackFadeTime));
        PressBack(); // it closes only once
        Assert.Equal((1, -7), (app.menuActTimeAdd, app.menuBackFadeTime));
        stage.Step(20);
        Assert.False(UiDriverStage.Screens.IsActive);

        string PressBack()
        {
            app.joyOldOffTrg = 0x100;
            core.menu_ctrl(app);
            app.joyOldOffTrg = 0;
            stage.Step(2);
            return UiDriverStage.Take();
        }
    }

    [Fact]
    public void A_full_screen_fades_and_the_field_returns_when_it_is_gone_and_nothing_is_asked_for()
    {
        using var stage = FieldPhaseTests.OnField();
        var (core, app) = (stage.Core, stage.App);
        const int FullScreen = 1 << 30;
        (app.gamPha, app.bk_gamPha) = (Pha.PanelMissionsOpen, Pha.Field);
        core.PanelMissionInit(app, 0);
        Assert.Equal((Pha.PanelMissions, FullScreen, 8), (app.gamPha, app.mnuFlg, app.menuFadeTime));
        core.PanelMissionMain(app); // no such screen: back at once
        Assert.Equal((Pha.Field, 0, 0), (app.gamPha, app.mnuFlg, app.cptDrw & FullScreen));

        (app.mnuFlg, app.menuFadeTime) = (FullScreen, -2);
        var isDrawn = new List<bool>();
        Wk.gui_command = GCOM.GUICOM_MAPWORP_END;
        for (var i = 0; i < 3; i++)
        {
            core.menu_ctrl(app);
            isDrawn.Add((app.cptDrw & FullScreen) != 0);
        }
        Assert.Equal([true, false, true], isDrawn);
        Assert.Equal(FullScreen, app.mnuFlg);
        Wk.gui_command = GCOM.GUICOM_NONE;
        core.menu_ctrl(app);
        Assert.Equal((0, 0), (app.mnuFlg, app.cptDrw & FullScreen));
    }

    [Theory] // a place or a quest; where the party is then, and the place that the list marks
    [InlineData(0, 12, 0, 13)]
    [InlineData(1, 6, 5, 5)]
    public void Screens_ask_for_a_warp_and_for_the_title(int mode, int number, int map, int marked)
    {
        using var stage = FieldPhaseTests.OnField();
        var (core, app) = (stage.Core, stage.App);
        (Wk.gui_command, Wk.gui_command_param[0], Wk.gui_command_param[1], app.worp_name_bk) = (GCOM.GUICOM_MAPWORP_INI, number, mode, 5);
        core.GuiCommandProc(app);
        Assert.Equal(GCOM.GUICOM_MAPWORP_EXEC, Wk.gui_command);
        var frames = 0;
        for (; Wk.gui_command == GCOM.GUICOM_MAPWORP_EXEC && frames < 100; frames++)
            core.GuiCommandProc(app);
        Assert.InRange(frames, 40, 42);
        Assert.Equal((map, marked, -1), (app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.LastMapName], app.worp_name_bk));
        core.GuiCommandProc(app);
        Assert.Equal(GCOM.GUICOM_NONE, Wk.gui_command);

        Wk.gui_command = GCOM.GUICOM_TITLE_RET;
        core.GuiCommandProc(app);
        Assert.Equal(Pha.Field, app.gamPha);
        core.GuiCommandProc(app);
        Assert.Equal((Pha.TitleSetUp, GCOM.GUICOM_NONE), (app.gamPha, Wk.gui_command));
    }

    [Fact]
    public void The_sign_of_saving_comes_for_a_second()
    {
        using var game = new GameDriver();
        game.GoToTitle();
        game.Core.requestNotifySaveNow(game.App, true);
        var dark = new List<int>();
        var frames = 0;
        for (; game.Core.isDrawNotifySaveNow() && frames < 100; frames++)
        {
            game.Step();
            dark.Add(game.Core.getClassImgCtrl("FillRect")?.alp ?? 0);
        }
        Assert.InRange(frames, 60, 61);
        Assert.Equal((0, 50, 0), (dark[0] / 25, dark[30], dark[^1]));
    }
}
