using Valtena.Bench;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Valtena.Game.Tests;

/// <summary>He does whatever comes to his mind, in any order, and answers what he likes.</summary>
sealed partial class StoryWay
{
    /// <summary>Since he began to wander.</summary>
    Random? whim;

    /// <summary>Talks, looks, steps on things, opens boxes, saves, goes out and comes back. One seed, one way.</summary>
    public void Wander(int seed, int deeds, ITestOutputHelper output)
    {
        whim = new Random(seed);
        for (var deed = 0; deed < deeds; deed++)
        {
            Roam();
            var (what, act) = ChooseDeed(whim);
            output.WriteLine($"{Where}: {what}");
            if (Attempt(act) is { } reason)
                output.WriteLine($"    not now: {reason}");
            while (IsMenuOpen)
                LeaveMenus();
            ReadOn();
            Assert.False(RandomPlay.StandsInWall(), $"He stands in a wall. {Where}");
        }
    }

    /// <summary>Remembers what he came for and goes the road to its end.</summary>
    public void GoOn(Action<StoryWay> road, StoryTime end)
    {
        const int Rounds = 6; // at first he may give the wrong answer, or only undo what he has done
        string? reason = null;
        for (var round = 0; round < Rounds && gameSystem.StoryNow(App).IsBefore(end); round++)
            reason = Attempt(() => road(this));
        Assert.False(gameSystem.StoryNow(App).IsBefore(end), $"He can't get on to {end}. {Where}\n{reason}");
    }

    /// <summary>Answers why it is not possible now: then he does something else.</summary>
    static string? Attempt(Action act)
    {
        try
        {
            act();
            return null;
        }
        catch (XunitException impossible)
        {
            return impossible.Message;
        }
    }

    /// <summary>One of the things that he can get to.</summary>
    (string What, Action Act) ChooseDeed(Random whim)
    {
        avoided = [];
        var near = Explore([], out _).Keys.Select(static spot => (spot.X, spot.Y)).ToHashSet();
        var people = Answering.Where(one => IsThere(one) && CellsOf(NumberOf(one)).Any(IsBeside)).ToArray();
        var places = SteppedOnHere.Where(place => PlaceOf(place).Any(near.Contains)).ToArray();
        var boxes = MapNow.Places.Where(place => place.Kind == "box" && !opened.Contains((Map, place.Name)) && IsBeside((place.X, place.Y))).Select(static box => box.Name).ToArray();
        return whim.Next(20) switch
        {
            0 => ("saves and loads", SaveAndLoad),
            1 => ("puts somebody else in front", () => Press("X")),
            < 5 when boxes.Length > 0 && Any(boxes) is var box => ("opens " + box, () => Open(box)),
            < 11 when places.Length > 0 && Any(places) is var place => ("steps on " + place, () => StepOn(place)),
            < 18 when people.Length > 0 && Any(people) is var person => ("talks to " + person, () => TalkTo(person)),
            _ => ("goes out and back", () => GoOutAndBack()),
        };

        bool IsBeside((int X, int Y) cell) => ways.Any(way => near.Contains((cell.X + way.X, cell.Y + way.Y)));
        string Any(string[] names) => names[whim.Next(names.Length)];
    }
}
