using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>From the field into a battle and back, and from the end of the story to the title.</summary>
public class FieldPhaseBattleTests
{
    [Fact]
    public void A_battle_goes_through_its_phases_and_leads_back_to_the_field()
    {
        using var stage = FieldPhaseTests.OnField();
        var (core, app) = (stage.Core, stage.App);
        ((short[])[3, 0, 2, -1, -1, -1]).CopyTo(app.scr_hensu, Hensu.Formation);
        (app.bk_layer_zoom, app.scr_hensu[Hensu.Battles], app.map_cel_size) = (1.5f, 6, 60);
        core.battleScreens = new PlainBattleScreens();
        core.map_bgm_req_set(app);
        var music = core.shared_data.bgm_no;
        app.gamPha = Pha.BattleEntry;

        var phases = new List<int>();
        for (var frame = 0; frame < 60 && app.gamPha != Pha.Field; frame++)
        {
            phases.Add(app.gamPha);
            stage.Begin();
            core.paint_sub(app);
            if (phases[^1] == Pha.Battle)
            {
                core.bgm_req(app, Music.Battle, 0);
                app.gamPha = Pha.BattleResult; // nobody fights for long here
            }
            Assert.Equal(app.gamPha is Pha.BattleData or Pha.BattlePartyModels or Pha.BattleParty or Pha.BattleEnemies or Pha.BattleScreen or Pha.Battle, GSYS.img_not_free_flg);
        }

        // One frame for each member behind the first, and one that finds no further one; black frames before the field.
        Assert.Equal([32, 32, 49, 33, 52, 75, 75, 75, 76, 77, 78, 78, 34, 47, 37, 71, 71, 71, 71, 71, 71], phases);
        Assert.Equal((Pha.Field, 7, 1.5f), (app.bk_gamPha, app.scr_hensu[Hensu.Battles], core.layer_zoom[1]));
        Assert.Equal(music, core.shared_data.bgm_no);
    }

    [Fact]
    public void A_battles_objects_go_and_the_partys_models_stay_hidden()
    {
        using var stage = FieldPhaseTests.OnField();
        var (core, app) = (stage.Core, stage.App);
        ((short[])[2, -1, -1, -1, -1, -1]).CopyTo(app.scr_hensu, Hensu.Formation);
        foreach (var model in (int[])[2, 6, 9, 51, 60, 72])
            (GSYS.cobj3d_tbl[model], GSYS.isCobj3dLoad[model]) = (new SceneObject($"{model}"), true);
        var mark = app.targetAreaEfe[1] = new SceneObject("mark");
        app.isTargetAreaEfeLoad[1] = true;
        app.sys_save[SysByte.Quality] = 1;

        core.BtlImageAndObjectInit(app);
        GSYS.deleteSceneObject(-1, -1);
        stage.Runtime.RunFrame();

        Assert.Equal((true, null), (mark.IsDestroyed, app.targetAreaEfe[1]));
        var left = Enumerable.Range(0, GSYS.Objects).Where(static model => GSYS.isCobj3dLoad[model]);
        Assert.Equal([2, 72], left);
        Assert.False(GSYS.cobj3d_tbl[2]!.Active || GSYS.cobj3d_tbl[72]!.Active);
    }

    /// <summary>Frames until the first line is seen, and until the text fades out.</summary>
    [Theory]
    [InlineData(false, 26, 1)]
    [InlineData(true, 4, 8)]
    public void The_ending_rolls_and_a_key_hurries_it(bool isHeld, int firstLine, int speed)
    {
        var text = GDATA.GDAT.prologue2_str;
        var end = (26 * (text.Length + GDATA.GDAT.last_lines_str.Length) + 238) / speed;
        var (written, second) = (text[0], text[1]);
        (text[0], text[1]) = (["1", "おしまい"], ["1", "またいつか"]);
        try
        {
            using var game = new GameDriver();
            var app = game.App;
            game.GoToTitle();
            app.scr_hensu[Hensu.Clears] = 1;
            app.gamPha = Pha.EndingText;
            if (isHeld)
                game.Hold(Key.Enter);
            game.StepUntil(() => app.proPha == 6, 60);
            Assert.InRange(game.StepUntil(() => game.Text.Contains("おしまい"), 60), firstLine, firstLine + 1);
            Assert.InRange(game.StepUntil(() => app.proPha == 7, end) + firstLine, end, end + 2);

            // The finished game can be saved; then the title comes.
            game.StepUntil(() => app.sys_save[SysByte.Cleared] == 1, 60);
            Assert.Equal(24, app.scr_hensu[Hensu.Map]);
            game.Step(60);
            Assert.Contains("データ 1", game.Text);
            game.Release(Key.Enter);
            game.Press(Key.Escape);
            game.StepUntil(() => game.Text.Contains("はい"), 60);
            game.Step(30);
            game.Press(Key.Left);
            game.Press(Key.Enter);
            game.StepUntil(() => app.gamPha == Pha.Title, 120);
        }
        finally
        {
            (text[0], text[1]) = (written, second);
        }
    }
}
