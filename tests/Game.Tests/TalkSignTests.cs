using Valtena.Engine;
using static gameSystem;

namespace Valtena.Game.Tests;

public class TalkSignTests
{
    /// <summary>The leader looks at a box that is open already; a boy stands diagonally behind him.</summary>
    [Fact]
    public void Who_has_the_sign_answers_although_an_open_box_lies_ahead()
    {
        const int Cell = GameLib.CellSize;
        using var game = new GameDriver();
        game.GoTo("seehund:tins-boy:1/91");
        game.Step(60); // the picture comes up
        var app = game.App;
        var boy = game.Core.gchr_rinsetu_idx;
        var box = Enumerable.Range(2, GameLib.MapCharacters - 2).First(i => app.gchr_char_type[i] == ChrKind.Box && game.Core.gchr_chk_life(app, i)
            && Math.Abs(app.gchr_x[i] - app.gchr_x[boy]) <= Cell && Math.Abs(app.gchr_y[i] - app.gchr_y[boy]) <= 2 * Cell);
        app.gchr_flg[box] |= ChrFlg.BoxIsOpen;
        game.Core.gctrl_chara_worp(app, 0, app.gchr_x[box], app.gchr_y[box] - Cell, Direction.Down);
        game.Step(20);
        Assert.Equal(boy, game.Core.gchr_rinsetu_idx);
        game.Press(Key.Enter);
        game.StepUntil("積みなおしてくれた", 90);
    }
}
