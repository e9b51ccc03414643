using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>A saved game goes on where one can walk, whatever has become of its map.</summary>
public class SavedPlaceTests
{
    const int Cell = gameSystem.GameLib.CellSize, SmallHouse = 3, NoMap = 40;

    [Theory]
    [InlineData("free ground")]
    [InlineData("a wall")]
    [InlineData("somebody")]
    [InlineData("nowhere")]
    [InlineData("behind the walls")]
    [InlineData("between trees")]
    public void Whoever_would_stand_in_a_wall_or_nowhere_stands_on_the_nearest_free_ground(string where)
    {
        using var game = new GameDriver();
        game.GoTo("small-house:waking");
        var (core, app) = (game.Core, game.App);
        game.Step(10);
        int x = app.gchr_x[0], y = app.gchr_y[0];
        if (where == "a wall")
            while (core.land_hit_chk(app, 0, x, y, -1) != 0)
                x -= Cell;
        else if (where == "somebody")
        {
            var who = Enumerable.Range(2, app.eveChrCnt).First(num => core.IsMet(app, num) && app.gchr_image_num[num] > 0 && num != app.worp_chr_idx);
            (x, y) = (app.gchr_x[who], app.gchr_y[who]);
        }
        else if (where == "nowhere")
            (x, y) = (x + 250 * Cell, -Cell);
        else if (where == "behind the walls")
            (x, y) = (0, 0);
        else if (where == "between trees")
            (x, y) = (39 * Cell, 20 * Cell); // three cells that nothing leads to
        Continue(game, SmallHouse, x, y);

        Assert.NotEqual(0, core.land_hit_chk(app, 0, app.gchr_x[0], app.gchr_y[0], -1));
        Assert.Equal(where == "free ground", (x, y) == (app.gchr_x[0], app.gchr_y[0]));
        if (where is "a wall" or "somebody")
            Assert.InRange(Math.Abs(x - app.gchr_x[0]) + Math.Abs(y - app.gchr_y[0]), 1, 3 * Cell);
        Assert.Contains(new[] { Key.Left, Key.Right, Key.Up, Key.Down }, key =>
        {
            int fromX = app.gchr_x[0], fromY = app.gchr_y[0];
            game.Press(key, 20);
            return (fromX, fromY) != (app.gchr_x[0], app.gchr_y[0]);
        });
    }

    [Fact]
    public void Without_its_map_the_game_goes_on_in_the_world_and_says_so()
    {
        using var game = new GameDriver();
        game.GoTo("small-house:waking");
        Continue(game, NoMap, 600, 600);
        game.StepUntil("その場所へは、もう行けません", 300);
        Assert.Equal(0, game.Variables[Hensu.Map]);
        game.Press(Key.Enter);
        Assert.Equal(Pha.Field, game.App.gamPha);
    }

    /// <summary>A line of a script that was added since then has given other numbers to all below it, also where it brings one more barrel.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Barrels_lie_where_they_were_pushed_also_when_the_map_has_got_one_more_person(int newBarrels)
    {
        using var game = new GameDriver();
        game.GoTo("area-b");
        game.Step(10);
        var (app, variables) = (game.App, game.Variables);
        int[] lists = [Hensu.SpecialNumber, Hensu.SpecialX, Hensu.SpecialY, Hensu.SpecialPicture, Hensu.SpecialFacing, Hensu.SpecialBeginning];
        var count = variables[Hensu.SpecialCharacters];
        var barrels = variables[Hensu.SpecialNumber..(Hensu.SpecialNumber + count)];
        Assert.True(barrels.Length > 1);
        foreach (var barrel in barrels[newBarrels..])
            app.gchr_x[barrel] += Cell;
        var pushed = Places();
        game.Core.sp_chr_save(app, 0, 0);
        variables[Hensu.SpecialCharacters] -= (short)newBarrels;
        foreach (var list in lists)
            variables.AsSpan(list + newBarrels, count - newBarrels).CopyTo(variables.AsSpan(list));
        for (var entry = 0; entry < count - newBarrels; entry++)
            variables[Hensu.SpecialNumber + entry]--;

        for (var times = 0; times < 2; times++)
        {
            Continue(game, variables[Hensu.Map], app.gchr_x[0], app.gchr_y[0]);
            Assert.Equal(pushed, Places());
            game.Core.sp_chr_save(app, 0, 0);
        }

        (short X, short Y)[] Places() => [.. barrels.Select(barrel => (app.gchr_x[barrel], app.gchr_y[barrel]))];
    }

    /// <summary>As after a load.</summary>
    static void Continue(GameDriver game, short map, int x, int y)
    {
        game.App.scr_flg[Flg.NoEncounters] = 1;
        (game.Variables[Hensu.Map], game.Variables[Hensu.MapName]) = (map, map);
        (game.Variables[Hensu.LeaderX], game.Variables[Hensu.LeaderY]) = ((short)x, (short)y);
        (game.App.continue_flg, game.App.fldNum, game.App.gamPha) = (1, -1, Pha.MapLoad);
        game.Step(5);
        game.StepUntil(() => game.App.gamPha == Pha.Field && game.App.eveChrCnt > 0);
        game.Step(5);
    }
}
