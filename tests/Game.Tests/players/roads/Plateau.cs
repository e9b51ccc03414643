using Valtena.Engine;

namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 3/175, the night of the grey choir, to 4/5.</summary>
    public static void Plateau(StoryWay way)
    {
        GreyChoir(way);
        Assert.Equal(-1, way.Game.Core.ChkUseMapWorp(way.App)); // only who walks to supper sees the star open its eyes
        way.StepOn("gap-c");
        Assert.Equal(("plateau", 200, 1), (way.Map, way.Act3, way.Game.Core.ChkUseMapWorp(way.App)));
        way.GoTo("delphin");
        way.TravelTo("gate-room");
        Assert.False(gameSystem.StoryNow(way.App).IsBefore(new(4, 5)));
    }

    /// <summary>From 3/175 to 3/190: whoever goes on with the tune is drawn in, a wrong note makes a gap, but only once.</summary>
    public static void GreyChoir(StoryWay way)
    {
        way.GoTo("plateau");
        way.Avoid("cloak-heart", "cloak-star", "cloak-leaf", "cloak-drop", "cloak-moon");
        Sing(way, "h-3", Key.Down);
        Assert.False(way.IsThere("うしろの左")); // the choir takes up the first note, whichever it is
        Sing(way, "party-2", Key.Left);
        Assert.False(way.IsThere("うしろの左")); // it waits for just this one
        Sing(way, "h-3", Key.Down);
        Assert.True(way.IsThere("うしろの左"));
        Sing(way, "h-3", Key.Down);
        Assert.False(way.IsThere("まんなかの左")); // a hundred have learnt it
        Sing(way, "party-5", Key.Right, Key.Right);
        Assert.True(way.IsThere("まんなかの左"));
        way.Avoid();
        way.LoseNextGreatFight();
        way.StepOn("before-her");
        way.TalkTo("指揮する長"); // without the scene that led to it
    }

    /// <summary>Steps on the cloak beside a place: nobody stays on it.</summary>
    static void Sing(StoryWay way, string beside, params Key[] steps)
    {
        way.StepOn(beside);
        foreach (var step in steps)
            way.Push(step);
    }
}
