using System.Globalization;
using Valtena.Engine;

/// <summary>A place on a map, and how far the story is there: what a map's maker wants to look at. "katze:inn-counter:1/35".</summary>
public sealed record PlaceVisit(int Map, int X, int Y, int Facing, StoryTime Time)
{
    /// <summary>When one comes to the first town.</summary>
    public static readonly StoryTime Usual = new(1, 10);

    /// <summary>Null and what to write instead when there is no such map or place.</summary>
    public static (PlaceVisit? Visit, string Problem) Find(ResourceStore resources, string text)
    {
        var words = text.Split(':');
        if (words.Length is < 2 or > 3 || (words.Length == 3 ? StoryTime.Read(words[2]) : Usual) is not { } time)
            return (null, $"'{text}' is not understood: write MAP:PLACE or MAP:PLACE:STORY, \"katze:inn-counter:1/35\"");
        if (!resources.Has($"places_{words[0]}.txt") || resources.LoadText($"places_{words[0]}") is not { } list)
            return (null, $"there is no map '{words[0]}' in content/maps");
        var places = list.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static row => row.Split(' ')).ToArray();
        if (Array.Find(places, place => place[0] == words[1]) is [_, var map, var x, var y, var facing])
            return (new(Number(map), Number(x), Number(y), Number(facing), time), "");
        return (null, $"the map '{words[0]}' has no place '{words[1]}'; it has {string.Join(", ", places.Select(static place => place[0]))}");

        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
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
        const int ByScript = 4;
        BeginStoryAt(app, visit.Time);
        (app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.MapName]) = ((short)visit.Map, (short)visit.Map);
        (app.worpPosX, app.worpPosY, app.worpMuki) = (visit.X * GameLib.CellSize, visit.Y * GameLib.CellSize, (sbyte)visit.Facing);
        (app.chr_make_pos_typ, app.fldNum, app.worpFlg) = (1, -1, ByScript); // he arrives as from another map, looking the same way
    }
}
