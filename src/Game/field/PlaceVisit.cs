using System.Globalization;
using Valtena.Engine;

/// <summary>A place on a map, and how far the story is there: what a map's maker wants to look at. "katze:inn-counter:1/35".</summary>
public sealed record PlaceVisit(int Map, int X, int Y, int Facing, StoryTime Time)
{
    /// <summary>When one comes to the first town.</summary>
    static readonly StoryTime first = new(1, 10);

    /// <summary>When one gets to a map for the first time.</summary>
    public static StoryTime TimeAt(ResourceStore resources, string map) => ArrivalAt(resources, map).Time;

    /// <summary>Null and what to write instead when there is no such map or place.</summary>
    public static (PlaceVisit? Visit, string Problem) Find(ResourceStore resources, string text)
    {
        var words = text.Split(':');
        var given = words.Length == 3 ? StoryTime.Read(words[2]) : null;
        if (words.Length > 3 || (words.Length == 3 && given == null))
            return (null, $"'{text}' is not understood: write MAP, MAP:PLACE or MAP:PLACE:STORY, \"katze:inn-counter:1/35\"");
        if (!resources.Has($"places_{words[0]}.txt") || resources.LoadText($"places_{words[0]}") is not { } list)
            return (null, $"there is no map '{words[0]}' in content/maps");
        var places = list.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static row => row.Split(' ')).ToArray();
        var (cell, usual) = ArrivalAt(resources, words[0]);
        var place = words.Length == 1 ? places.FirstOrDefault() : Array.Find(places, place => place[0] == words[1]);
        if (place is not [_, var map, var x, var y, var facing])
            return (null, $"the map '{words[0]}' has no place '{words.ElementAtOrDefault(1)}'; the nearest are {string.Join(", ", Spelling.Near(words.ElementAtOrDefault(1) ?? "", places.Select(static place => place[0])))}");
        if (words.Length == 1 && cell.Split(',') is [var column, var row, var way])
            (x, y, facing) = (column, row, way);
        return (new(Number(map), Number(x), Number(y), Number(facing), given ?? usual), "");
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>The cell behind the map's first way in, and when it opens. A map without a script has none.</summary>
    static (string Cell, StoryTime Time) ArrivalAt(ResourceStore resources, string map)
    {
        if (!resources.Has($"arrival_{map}.txt") || resources.LoadText($"arrival_{map}")?.Split(' ') is not [var cell, var since])
            return ("", first);
        return (cell, StoryTime.Read(since) ?? first);
    }
}

/// <summary>Leads a game that has just started past the title to a place.</summary>
public sealed class PlaceVisitor : Component
{
    PlaceVisit? visit;

    public bool HasArrived => visit == null;

    public void Go(PlaceVisit to) => visit = to;

    protected override void OnFrame()
    {
        if (visit == null || Glb.Wk.game_system is not { } core)
            return;
        var app = core.gameLibWork;
        core.SkipSplash(app);
        if (app.gamPha != Pha.Title)
            return;
        core.BeginAt(app, visit);
        visit = null;
    }
}

public partial class gameSystem
{
    /// <summary>Begins a new game at a place, with the party that players have by then.</summary>
    public void BeginAt(GameLib app, PlaceVisit visit)
    {
        BeginStoryAt(app, visit.Time);
        if (!visit.Time.IsBefore(new(1, 10)))
            app.scr_flg[Flg.FirstWords] = 0;
        (app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.MapName]) = ((short)visit.Map, (short)visit.Map);
        set_map_pos(app, visit.Map);
        (app.worpPosX, app.worpPosY, app.worpMuki) = (visit.X * GameLib.CellSize, visit.Y * GameLib.CellSize, (sbyte)visit.Facing);
        app.scr_hensu[Hensu.Music] = -1; // a new game begins in silence
        (app.chr_make_pos_typ, app.fldNum, app.worpFlg) = (1, -1, WarpKind.Script); // he arrives as from another map, looking the same way
    }
}
