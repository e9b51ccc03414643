using GDATA;
using Glb;
using Valtena.Engine;

/// <summary>Finds the line of the battle's painter's order that belongs to a depth, for effects that change theirs.</summary>
public static class SortEffectUtils
{
    /// <summary>Orders of an effect's groups: below 0 behind the fighters of its line, from this one on above all.</summary>
    const int AboveAll = 100;

    static int TopLine => GDAT.sortLayerNameTbl.Length - 1;

    /// <summary>One that moves alone: with the order 1 it lies a line further in front.</summary>
    public static void SortEffect(SortingGroup? group, float nowPosZ)
    {
        if (group == null)
            return;
        var line = LineAt(nowPosZ);
        Put(group, group.SortingOrder == 1 ? Math.Min(line + 1, TopLine) : line);
    }

    public static void SortEffects(List<SortingGroup> group, float nowPosZ)
    {
        if (group.Count == 0)
            return;
        var line = LineAt(nowPosZ);
        foreach (var one in group)
            Put(one, line);
    }

    static void Put(SortingGroup group, int line)
        => group.LineName = GDAT.sortLayerNameTbl[group.SortingOrder switch { < 0 => Math.Max(line - 1, 0), >= AboveAll => TopLine, _ => line }];

    /// <summary>The first line that lies deeper; the last one belongs to what lies above all.</summary>
    static int LineAt(float z)
    {
        for (var line = 0; line < TopLine; line++)
            if (Wk.game_system.GetSortingLineData(Wk.game_system.gameLibWork, line, true) > z)
                return line;
        return TopLine;
    }
}

/// <summary>Keeps an effect on the line of the battle that belongs to its depth.</summary>
public sealed class SortEffect : Component
{
    List<SortingGroup> groups = [];

    protected override void OnStart() => Object.CollectInTree(groups, includeInactive: true);

    /// <summary>After everything that moves it.</summary>
    public override int Order => 10;

    protected override void OnAfterFrame()
    {
        if (groups.Count == 1 && groups[0].Object == Object)
            SortEffectUtils.SortEffect(groups[0], Transform.Position.Z);
        else
            SortEffectUtils.SortEffects(groups, Transform.Position.Z);
    }

    protected override void OnCopied(CopyMap map) => groups = [];
}

/// <summary>Copies the place in the painter's order of the first group in its tree.</summary>
public sealed class SortingGroupUpdater : Component
{
    SortingGroup? parent, group;

    protected override void OnStart()
    {
        var root = Object;
        while (root.Parent is { } above)
            root = above;
        parent = root.GetInTree<SortingGroup>();
        if (parent != null)
            group = Object.Get<SortingGroup>() ?? Object.Add<SortingGroup>();
    }

    protected override void OnFrame()
    {
        if (parent.Exists() && group != null && group != parent)
            (group.Line, group.SortingOrder) = (parent.Line, parent.SortingOrder);
    }
}
