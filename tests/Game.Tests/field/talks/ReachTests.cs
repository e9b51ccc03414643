using Valtena.Engine;
using static gameSystem;

namespace Valtena.Game.Tests;

public class ReachTests
{
    const int Cell = GameLib.CellSize, Half = Cell / 2, NoPicture = 41;

    /// <summary>A stall is two cells wide and high, a foot of stone two cells wide. Steps are half cells.</summary>
    [Theory]
    [InlineData("katze:fruit-stall", 0, 2 * Cell, Direction.Up)]
    [InlineData("katze:fruit-stall", Cell, 2 * Cell, Direction.Up)]
    [InlineData("katze:giant-foot", -Half, Cell, Direction.Up)]
    [InlineData("katze:giant-foot", Cell + Half, Cell + Half, Direction.Up)]
    public void Whoever_faces_any_part_of_a_thing_sees_the_sign_and_reads_it(string place, int x, int y, int looks)
    {
        using var game = new GameDriver();
        game.GoTo(place);
        game.Step(60); // the picture comes up
        var thing = Enumerable.Range(2, GameLib.MapCharacters - 2).First(i => game.App.gchr_image_num[i] == NoPicture && game.Core.rinsetu_chk(game.App, i, Cell) != 0);
        game.Core.gctrl_chara_worp(game.App, 0, game.App.gchr_x[thing] + x, game.App.gchr_y[thing] + y, looks);
        game.Step(10);
        Assert.Equal(thing, game.Core.gchr_rinsetu_idx);
        game.Press(Key.Enter);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 60);
        Assert.Equal(thing, game.Variables[Hensu.EventCharacter]);
    }

    /// <summary>A flower that is drawn more than two cells wide: two cells beside it, and a step above.</summary>
    [Theory]
    [InlineData(-2 * Cell, 0, Direction.Right)]
    [InlineData(-2 * Cell, -Cell, Direction.Right)]
    [InlineData(0, -2 * Cell, Direction.Down)]
    public void Whoever_is_drawn_large_answers_along_his_whole_picture(int x, int y, int looks)
    {
        using var game = new GameDriver();
        game.GoTo("orchid:orchide");
        game.Step(60);
        var flower = Enumerable.Range(2, GameLib.MapCharacters - 2).First(i => game.App.gchr_scaleW[i] > 2 && game.Core.rinsetu_chk(game.App, i, 2 * Cell) != 0);
        game.Core.gctrl_chara_worp(game.App, 0, game.App.gchr_x[flower] + x, game.App.gchr_y[flower] + y, looks);
        game.Step(10);
        game.Press(Key.Enter);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 60);
        Assert.Equal(flower, game.Variables[Hensu.EventCharacter]);
    }
}
