using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Signs over people's heads.</summary>
public class BalloonTests
{
    [Theory]
    [InlineData("katze:inn-desk", 0)]
    [InlineData("katze:inn-desk", -1)]
    [InlineData("katze:smithy-desk", 0)]
    public void Over_a_counter_the_sign_hangs_above_the_keepers_head(string counter, int aside)
    {
        const int ToKeeper = 2;
        using var game = new GameDriver();
        var before = game.Before(counter);
        game.GoTo(before.Map, before.X + aside, before.Y);

        Assert.Equal(SignOver(before.X, before.Y - ToKeeper), FirstSign(game));
    }

    [Fact]
    public void Over_something_wide_the_sign_hangs_in_the_middle_wherever_the_leader_stands()
    {
        using var game = new GameDriver();
        var before = game.Before("zomer-mine:bore");
        game.GoTo(before.Map, before.X, before.Y);
        game.Variables[Hensu.Story] = 50; // later one walks through it
        for (var column = 0; column < 3; column++)
        {
            game.GoTo(before.Map, before.X + column, before.Y);
            Assert.Equal(SignOver(before.X + 1, before.Y - 1), FirstSign(game));
        }
    }

    [Fact]
    public void The_sign_of_what_lies_below_the_leader_leaves_his_face_free()
    {
        using var game = new GameDriver();
        var before = game.Before("katze:fountain");
        const int ToOtherSide = 2;
        game.GoTo(before.Map, before.X, before.Y - ToOtherSide);
        Assert.True(FirstSign(game).X > SignOver(before.X, before.Y).X + gameSystem.GameLib.CellSize / 2);
    }

    /// <summary>The list of places marks the town as long, but for the time in which he waits.</summary>
    [Fact]
    public void Who_asks_for_something_shows_it_until_he_has_thanked_for_it()
    {
        const int Jelly = 134, Sign = 5, Nothing = -1;
        using var game = new GameDriver();
        game.GoTo("kengul:kitchen-boy:2/86");
        game.Step(60);
        var cook = Array.IndexOf(game.App.gchr_eve, (sbyte)(Jelly - QuestNumber.FirstSub + 1));
        foreach (var (state, sign) in ((int, int)[])[(QuestState.NotOpen, Sign), (QuestState.UnderWay, Nothing), (QuestState.Done, Sign), (QuestState.Rewarded, Nothing)])
        {
            game.App.scr_flg[Flg.Quests + Jelly] = (sbyte)state;
            Assert.Equal((state, sign), (state, game.Core.check_up_ptn(game.App, cook)));
        }
    }

    /// <summary>Somebody follows him from the side on which the sign would hang.</summary>
    [Fact]
    public void The_sign_leaves_the_faces_of_those_free_who_follow()
    {
        const int Cell = gameSystem.GameLib.CellSize, ToOtherSide = 2;
        using var game = new GameDriver();
        game.GoTo("katze:fountain:1/40");
        game.Step(60);
        var before = game.Before("katze:fountain");
        game.Flags[Flg.FairyMayLeave] = 1;
        game.Core.gctrl_chara_worp(game.App, 0, (before.X + 2) * Cell, (before.Y - ToOtherSide) * Cell, Direction.Left);
        game.Step(10);
        game.Hold(Key.Left);
        game.StepUntil(() => game.App.gchr_x[0] <= before.X * Cell);
        game.Release(Key.Left);
        var sign = FirstSign(game);
        Assert.True(game.App.fairy_x[0] > game.App.gchr_x[0] + Cell / 2);
        Assert.True(Math.Abs(sign.X - game.App.fairy_x[0]) > Cell / 2);
    }

    static (int X, int Y) SignOver(int column, int row)
    {
        const int Cell = gameSystem.GameLib.CellSize, AboveFeet = 70, Sideways = 3;
        return (column * Cell + Sideways, row * Cell - AboveFeet);
    }

    /// <summary>Where on the map the first sign lies; its icon is as large. That of a mere thing is smaller, with its tip at the same place.</summary>
    static (int X, int Y) FirstSign(GameDriver game)
    {
        game.Step(30);
        return Signs(game).First();
    }

    internal static IEnumerable<(int X, int Y)> Signs(GameDriver game)
    {
        const int Bubble = 112;
        var (width, height) = (game.Core.get_ptn_width(game.App, Bubble), game.Core.get_ptn_height(game.App, Bubble));
        var layer = game.Layer(Layer.Map);
        return Enumerable.Range(0, layer.Count).Select(request => layer.CornersOf(request).ToArray())
            .Where(corners => corners.Length == 4 && IsAsLarge(corners, 1) | IsAsLarge(corners, 0.72f))
            .Select(corners => ((int)Math.Round((corners[0].Position.X + corners[2].Position.X - width) / 2) + game.App.scr_x, (int)Math.Round(corners[2].Position.Y - height) + game.App.scr_y));

        bool IsAsLarge(Vertex[] corners, float part)
            => Math.Abs(corners[2].Position.X - corners[0].Position.X - width * part) < 1 && Math.Abs(corners[2].Position.Y - corners[0].Position.Y - height * part) < 1;
    }
}
