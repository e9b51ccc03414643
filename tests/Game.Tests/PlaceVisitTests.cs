using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Who makes a map begins where he wants to look.</summary>
public class PlaceVisitTests
{
    [Fact]
    public void The_game_begins_before_somebody_at_a_point_of_the_story()
    {
        using var game = new GameDriver();
        var (visit, _) = PlaceVisit.Find(game.Runtime.Resources, "katze:inn-desk:35");
        new SceneObject("visitor").Add<PlaceVisitor>().Go(visit!);
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        game.Step(120);
        Assert.Equal(Direction.Up, game.App.gchr_muki[game.App.plyIdx]);
        game.Press(Key.Enter);
        game.StepUntil("鉱夫で満員");

        Assert.Contains("has no place 'innkeper'", PlaceVisit.Find(game.Runtime.Resources, "katze:innkeper").Problem);
        Assert.Contains("no map 'kaze'", PlaceVisit.Find(game.Runtime.Resources, "kaze:inn-desk").Problem);
    }
}
