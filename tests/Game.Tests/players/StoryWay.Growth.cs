using System.Globalization;
using GDATA;
using RoREZ;
using Valtena.Bench;
using Valtena.Engine;
using Valtena.Workshop.Scripts;

namespace Valtena.Game.Tests;

/// <summary>How he gets stronger: fights, boxes, magic.</summary>
sealed partial class StoryWay
{
    readonly HashSet<(string Map, string Box)> opened = [];

    /// <summary>Somebody has asked for the tests that take minutes.</summary>
    public static bool HasTime => Environment.GetEnvironmentVariable("VALTENA_ALL_FIGHTS") == "1";

    /// <summary>He earns all his levels, which takes a minute or two. Otherwise he is given what careful players have by then.</summary>
    public bool EarnsLevels { get; init; }

    /// <summary>He looks for fights where he is weaker than the story expects. Else he earns what he meets on his way.</summary>
    public bool Trains { get; init; } = true;

    /// <summary>Fights that he looked for, because he was weaker than the story expects.</summary>
    public int FightsLookedFor { get; private set; }

    /// <summary>What he has needed so far, and how strong and rich he is.</summary>
    public string Tally => string.Create(CultureInfo.InvariantCulture,
        $"{Minutes:0} min, level {Journey.Party.Average(member => App.scr_hensu[Hensu.Level + member] + 1):0.0}, {Journey.Gold} gold, {App.scr_hensu[Hensu.Battles]} fights, {FightsLookedFor} of them looked for, {Defeats} lost");

    /// <summary>By the difficulty, as enemies' levels are.</summary>
    int LevelExpected => gameSystem.RoadAt(gameSystem.StoryNow(App)).Level * GDAT.slv_late[App.scr_flg[Flg.Difficulty]] / 100;

    /// <summary>Walks to and fro and fights, until the party is as strong as the story expects by now: here, or where nobody lives, before the door. Not where he can't, or those who live there are much too weak.</summary>
    public void Roam()
    {
        const int Longest = 1000, Near = 6, TooWeak = 16; // twice the levels that he is ahead of them
        ReadOn();
        if (!EarnsLevels)
        {
            Grow();
            return;
        }
        if (!Trains)
            return;
        var (fights, before) = (App.scr_hensu[Hensu.Battles], avoided);
        StepOnNothing();
        for (var (walks, home) = (0, default(Spot?)); Journey.Party.Average(member => App.scr_hensu[Hensu.Level + member] + 1) < LevelExpected; walks++)
        {
            var spots = Explore([], out _).Keys.Where(spot => App.map_emy_flg != 0 && Game.Core.monster_group_get(App, spot.X, spot.Y, 0) >= 0).ToList(); // the nearest first
            if (spots.Count < 2) // no room to walk to and fro
            {
                avoided = before;
                if (Map != "world")
                    GoOutAndBack(() =>
                    {
                        if (Map == "world") // from some places one only gets to others where nobody lives
                            Roam();
                    });
                return;
            }
            if (Game.Core.monster_lv_chk_sub(App, Game.Core.monster_group_get(App, spots[0].X, spots[0].Y, 0)) >= TooWeak)
                break; // nobody trains with them
            Assert.True(walks < Longest, $"He gets no stronger here: {spots.Count} cells, {App.scr_hensu[Hensu.Battles] - fights} fights. {Where}");
            home ??= spots.MaxBy(spot => spots.Count(other => IsNear(other, spot))); // in their midst: at the edge of their land hardly a step counts
            var (x, y) = CellOf(App.plyIdx);
            var there = spots.Where(spot => IsNear(spot, home.Value)).MaxBy(spot => Math.Abs(spot.X - x) + Math.Abs(spot.Y - y));
            Walk("a place nearby", (there.X, there.Y));
        }
        avoided = before;
        FightsLookedFor += App.scr_hensu[Hensu.Battles] - fights;

        static bool IsNear(Spot one, Spot other) => Math.Abs(one.X - other.X) + Math.Abs(one.Y - other.Y) <= Near;
    }

    /// <summary>Gives the levels that careful players have by now.</summary>
    void Grow()
    {
        const int More = 4;
        foreach (var member in Journey.Party)
        {
            App.scr_hensu[Hensu.Level + member] = Math.Max(App.scr_hensu[Hensu.Level + member], (short)(LevelExpected + More - 1));
            Game.Core.lvup_dat_set(App, member, 2, 0, 0);
        }
    }

    /// <summary>He walks round everything on which something happens, but for what he stands on.</summary>
    void StepOnNothing()
        => avoided = [.. avoided, .. SteppedOnHere.Select(PlaceOf).Where(place => !place.Contains(CellOf(App.plyIdx))).SelectMany(static place => place)];

    /// <summary>The places on which something happens.</summary>
    IEnumerable<string> SteppedOnHere => ScriptOf(Map).People.Where(IsSteppedOn).Select(static one => one.Place.Name);

    static bool IsSteppedOn(MapScript.Person one) => one.Line.Text.StartsWith("step on ", StringComparison.Ordinal);

    /// <summary>Opens the boxes to which no long way leads.</summary>
    public void OpenBoxesNearby()
    {
        const int Far = 45;
        var before = avoided;
        StepOnNothing();
        foreach (var box in MapNow.Places.Where(static place => place.Kind == "box"))
            if (!opened.Contains((Map, box.Name)) && FindPath([.. ways.Select(way => (box.X - way.X, box.Y - way.Y))]) is { Count: < Far })
                Open(box.Name);
        avoided = before;
    }

    /// <summary>The same, and then back to where he was, if he gets there: a habit before whatever he does next.</summary>
    public void LookIntoBoxes()
    {
        if (!IsFree || IsMenuOpen)
            return;
        var (map, found, cell, before) = (Map, opened.Count, CellOf(App.plyIdx), avoided);
        OpenBoxesNearby();
        if (opened.Count == found || Map != map)
            return;
        if (HasBetterGear())
            WearTheBest();
        StepOnNothing();
        if (FindPath([cell]) != null)
            Walk("where he was", cell);
        avoided = before;
    }

    /// <summary>Learns the magic that ranks and stones are enough for.</summary>
    public void LearnMagic()
    {
        const int Kinds = 4, List = 3;
        ReadOn();
        var party = Journey.Party;
        if (!party.Any(static member => Enumerable.Range(0, SkillNumbers.Passives).Any(skill => Journey.CanLearn(member, skill))))
            return;
        OpenMenu();
        Press("Right Enter Right Right Right Enter");
        foreach (var member in party)
        {
            for (var kind = 0; kind < Kinds; kind++)
            {
                for (var skill = 0; skill < SkillNumbers.Passives; skill++)
                    if (Game.Core.GetESkillType(App, skill) == kind && Journey.CanLearn(member, skill))
                        Learn(skill);
                if (!InputFocus.Instance!.GetIsTabMode(List))
                    Press("Left");
                Press("Down");
            }
            Press("E");
        }
        LeaveMenus();

        void Learn(int skill)
        {
            const int MostRows = 20;
            GoToList(List);
            for (var presses = 0; ((Menu02_skill_View)Driver.GetView(List)!).SelectSkillId != skill; presses++)
            {
                Assert.True(presses < MostRows, $"The list has no {Game.Core.GetSkillName(App, skill)}. {Where}\n{Game.Text}");
                Press("Down");
            }
            Press("Enter Left Enter");
            Game.StepUntil("を習得しました。", 300);
            Game.Step(20);
            Press("Enter");
        }
    }
}
