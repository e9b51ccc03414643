/*
 * SetTarget picks the figure's sorting group and those of the aura that shall share its line;
 * OnAfterFrame then copies the figure's position, and its line when that has changed.
 */
using Valtena.Engine;

/// <summary>An aura that stays on a figure, and on its line in the painter's order.</summary>
public sealed class FollowAura : Component
{
    Transform? target;
    SortingGroup? sortingGroup;
    SortingGroup[] groups = [];
    int layer;

    public void SetTarget(Transform? target)
    {
        this.target = target;
        sortingGroup = FighterObjects.IsThere(target) ? target!.Object.GetInTree<SortingGroup>() : null;
        if (sortingGroup == null)
            return;
        var own = new List<SortingGroup>();
        Object.CollectInTree(own, includeInactive: true);
        groups = [.. own.Where(static group => group.Line == 0)];
        Sort(sortingGroup.Line);
    }

    void Sort(int line)
    {
        layer = line;
        foreach (var group in groups)
            group.Line = line;
    }

    protected override void OnAfterFrame()
    {
        // Without a target or its sorting group the aura stays where it last was.
        if (!FighterObjects.IsThere(target) || !sortingGroup.Exists())
            return;
        Transform.Position = target!.Position;
        if (sortingGroup.Line != layer)
            Sort(sortingGroup.Line);
    }
}
