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
        var box = BoxNear(game, boy);
        app.gchr_flg[box] |= ChrFlg.BoxIsOpen;
        game.Core.gctrl_chara_worp(app, 0, app.gchr_x[box], app.gchr_y[box] - Cell, Direction.Down);
        game.Step(20);
        Assert.Equal(boy, game.Core.gchr_rinsetu_idx);
        game.Press(Key.Enter);
        game.StepUntil("積みなおしてくれた", 90);
    }

    /// <summary>It is away behind the name of a place, which goes when somebody speaks.</summary>
    [Fact]
    public void The_small_map_does_not_flash_before_a_talk()
    {
        const int IsShown = 2;
        using var game = new GameDriver();
        game.GoTo("katze:innkeeper");
        game.StepUntil(() => game.App.map_name_pha == IsShown);
        game.Step(40);
        game.Hold(Key.Enter);
        for (var frame = 0; frame < 12; frame++)
        {
            game.Step();
            Assert.False(IsSmallMapSeen(game), $"frame {frame}");
        }
        Assert.NotEqual(-1, game.App.scr_msg_idx);
    }

    /// <summary>A bell sounds where one steps, and that is all.</summary>
    [Fact]
    public void The_small_map_stays_where_a_step_has_no_words()
    {
        using var game = new GameDriver();
        game.GoTo("starnet:light-kengul:4/30");
        game.Step(60);
        game.Core.gctrl_chara_worp(game.App, 0, game.App.gchr_x[0], game.App.gchr_y[0] + 2 * GameLib.CellSize, Direction.Up);
        game.StepUntil(() => IsSmallMapSeen(game), 400); // the name of the place has gone
        game.Hold(Key.Up);
        game.StepUntil(() => game.Core.Scr_lock_chk(game.App) != 0, 90);
        for (var frame = 0; frame < 12; frame++)
        {
            Assert.True(IsSmallMapSeen(game), $"frame {frame}");
            game.Step();
        }
    }

    static bool IsSmallMapSeen(GameDriver game) => Enumerable.Range(1, 11).Select(game.Layer).Any(layer => Enumerable.Range(0, layer.Requests.Length).Any(i
        => layer.Requests[i].Texture == game.Core.shared_data.all_img[ImageSlot.MiniMap] && layer.ColorOf(i).A > 0));

    /// <summary>A box beside the leader has the sign and opens, although he looks away from it. Whom he looks at comes first.</summary>
    [Theory]
    [InlineData(0, -60, Direction.Left, true)]
    [InlineData(0, -84, Direction.Up, true)] // a little away
    [InlineData(24, -60, Direction.Up, true)] // not quite above it
    [InlineData(0, -120, Direction.Up, false)]
    public void A_box_beside_the_leader_is_meant(int x, int y, int facing, bool opens)
    {
        using var game = new GameDriver();
        game.GoTo("seehund:tins-boy:1/91");
        game.Step(60);
        var (app, boy) = (game.App, game.Core.gchr_rinsetu_idx);
        var box = BoxNear(game, boy);
        foreach (var other in Enumerable.Range(2, GameLib.MapCharacters - 2).Where(i => i != box))
            app.gchr_flg[other] = 0; // nobody else is there
        game.Core.gctrl_chara_worp(app, 0, app.gchr_x[box] + x, app.gchr_y[box] + y, facing);
        game.Step(20);
        Assert.Equal(opens, BalloonTests.Signs(game).Any());
        game.Press(Key.Enter);
        game.Step(20);
        Assert.Equal(opens, (app.gchr_flg[box] & ChrFlg.BoxIsOpen) != 0);
    }

    /// <summary>The leader looks at a drawer that has nothing to say, beside a bed. Then he turns to that.</summary>
    [Fact]
    public void Who_looks_at_one_thing_does_not_mean_another_beside_him()
    {
        const int Cell = GameLib.CellSize;
        using var game = new GameDriver();
        game.GoTo("small-house:blue-bed"); // below it
        game.Step(60);
        var (x, y) = (game.App.gchr_x[0] + Cell, game.App.gchr_y[0] - Cell);
        foreach (var (facing, answers) in new[] { (Direction.Up, false), (Direction.Left, true) })
        {
            game.Core.gctrl_chara_worp(game.App, 0, x, y, facing);
            game.Step(20);
            Assert.Equal(answers, BalloonTests.Signs(game).Any());
            game.Press(Key.Enter);
            game.Step(20);
            Assert.Equal(answers, game.App.scr_msg_wait != 0);
        }
    }

    /// <summary>Beside it other arms hang on the wall, about which there is nothing to say.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(3, false)]
    public void A_rack_of_swords_answers_only_who_stands_before_it(int column, bool answers)
    {
        using var game = new GameDriver();
        var rack = game.Before("starnet:arms-rack");
        game.GoTo(rack.Map, rack.X + column, rack.Y, Direction.Up);
        game.Step(60);
        game.Press(Key.Enter);
        game.Step(60);
        Assert.Equal(answers, game.Text.Contains("どの剣も", StringComparison.Ordinal));
    }

    static int BoxNear(GameDriver game, int boy)
        => Enumerable.Range(2, GameLib.MapCharacters - 2).First(i => game.App.gchr_char_type[i] == ChrKind.Box && game.Core.gchr_chk_life(game.App, i)
            && Math.Abs(game.App.gchr_x[i] - game.App.gchr_x[boy]) <= GameLib.CellSize && Math.Abs(game.App.gchr_y[i] - game.App.gchr_y[boy]) <= 2 * GameLib.CellSize);
}
