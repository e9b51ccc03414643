using Valtena.Engine;

namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>After the end: in the dark, over ice and with a crate to the desk where all signs were written.</summary>
    public static void AreaF(StoryWay way)
    {
        AreaFRoom(way, "crate");
        AreaFRoom(way, "dark");
        AreaFRoom(way, "ice");
        way.StepOn("hall");
        way.SaveAndLoad();
        way.TalkTo("判子の机", "押す", "見に行った");
    }

    public static void AreaFRoom(StoryWay way, string room)
    {
        const int Hono = 3, Rivar = 4, Sphia = 5;
        LetLead(way, room switch { "crate" => Rivar, "dark" => Sphia, _ => Hono });
        switch (room)
        {
            case "crate":
                way.StepOn("crate-in");
                PushCrate(way);
                way.Open("240");
                break;
            case "dark":
                way.Avoid([.. Enumerable.Range(1, 14).Select(static hole => $"fall-{hole}")]);
                way.StepOn("dark-end");
                way.Push(Key.Left); // the talk has stopped him between two cells
                way.Open("238");
                way.Avoid();
                break;
            default:
                ThrowBall(way);
                break;
        }
    }

    static void PushCrate(StoryWay way)
    {
        foreach (var (from, key) in ((string, Key)[])[("left-of-crate", Key.Right), ("above-crate", Key.Down)])
        {
            way.StepOn(from);
            for (var times = 0; times < 3; times++)
                way.Push(key);
        }
    }

    /// <summary>Without it one would slide past the box.</summary>
    static void ThrowBall(StoryWay way)
    {
        const int Rests = 40, LitFaces = 13750;
        way.StepOn("beside-ball");
        Act(Key.Down);
        way.StepOn("gap");
        Act(Key.Right);
        way.Push(Key.Right);
        var lit = way.App.scr_hensu[LitFaces];
        way.Push(Key.Up);
        Assert.Equal(lit + 1, way.App.scr_hensu[LitFaces]); // as soon as she has stopped
        way.Open("239");

        void Act(Key towards)
        {
            way.Game.Press(towards, 1);
            way.Game.Step(Rests);
            way.Game.Press(Key.Enter);
            way.Game.Step(Rests);
        }
    }
}
