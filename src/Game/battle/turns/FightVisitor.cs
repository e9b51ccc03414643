using GDATA;
using Glb;
using Valtena.Engine;

/// <summary>
/// A fight that somebody wants to look at: a group of enemies, and the place and time of the story where it is met. "12:katze".
/// Without a time it is that of the fight (storyFightTbl), else that of the first visit to the place.
/// </summary>
public sealed record FightVisit(int Group, PlaceVisit Place)
{
    const string UsualPlace = "zomer-mine";

    /// <summary>Null and what to write instead when there is no such group or place.</summary>
    public static (FightVisit? Visit, string Problem) Find(ResourceStore resources, string text)
    {
        var (number, place) = text.IndexOf(':') is var end and >= 0 ? (text[..end], text[(end + 1)..]) : (text, UsualPlace);
        if (!int.TryParse(number, out var group) || (uint)group >= (uint)GDAT.monster_group_tbl.Length)
            return (null, $"there is no group '{number}' of enemies: 0 to {GDAT.monster_group_tbl.Length - 1}, rows of content/tables/.../monster_group_tbl.tsv");
        var (visit, problem) = PlaceVisit.Find(resources, place);
        if (visit != null && place.Count(':') < 2 && gameSystem.TimeOfFight(group) is { } time)
            visit = visit with { Time = time };
        return (visit == null ? null : new(group, visit), problem);
    }
}

/// <summary>Leads a game that has just started to a fight. When it is over, the next one against the same enemies begins after a moment.</summary>
public sealed class FightVisitor : Component
{
    /// <summary>Frames on the map before the fight: somebody may want to open the menu first.</summary>
    const int OnMap = 60;

    FightVisit? visit;
    PlaceVisitor? way;
    int quiet;

    public void Go(FightVisit to)
    {
        visit = to;
        way = Object.Add<PlaceVisitor>();
        way.Go(to.Place);
    }

    protected override void OnFrame()
    {
        if (visit == null || way?.HasArrived != true || Wk.game_system is not { } core)
            return;
        var app = core.gameLibWork;
        quiet = app.gamPha == Pha.Field && !RoREZ.Bridge.Instance.IsRunning ? quiet + 1 : 0; // a fight that begins behind a message has no panels
        if (quiet == 1 && IsOfStory)
            app.scr_hensu[Hensu.MessageGameState] = 0; // the scene that asked for the fight would go on now
        if (quiet < OnMap)
            return;
        RoREZ.Info.Chart.SetAllShown(app);
        app.scr_hensu[Hensu.MonsterGroup] = (short)visit.Group;
        if (IsOfStory)
            (app.scr_hensu[Hensu.MessageGameState], app.scr_hensu[Hensu.MessageGameKind]) = (MessageGame.Runs, MessageGame.Battle);
        app.gamPha = Pha.BattleEntry;
    }

    /// <summary>These enemies live nowhere, a scene calls them: nobody flees from them.</summary>
    bool IsOfStory => !GDAT.map_monster_group_tbl.Any(groups => groups.Contains((short)visit!.Group));
}
