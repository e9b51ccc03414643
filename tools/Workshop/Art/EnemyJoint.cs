namespace Valtena.Workshop.Art;

/// <summary>
/// A joint that an enemy has in some of its poses. Each pose is drawn as a tree of its own; laid over each other they become one, so that
/// the game can go from any pose to any other.
/// </summary>
public sealed class EnemyJoint(int poses)
{
    readonly EnemyPose?[] own = new EnemyPose?[poses];

    List<EnemyJoint> next = [];

    /// <summary>The joint of all poses.</summary>
    public static EnemyJoint Join(IReadOnlyList<EnemyPose> poses)
    {
        var root = new EnemyJoint(poses.Count);
        for (var pose = 0; pose < poses.Count; pose++)
            root.Add(pose, poses[pose]);
        return root;
    }

    void Add(int pose, EnemyPose joint)
    {
        own[pose] = joint;
        next = Align(next, [.. joint.Next.SelectMany(Fitting)], pose);
    }

    /// <summary>What others have side by side may be a group in this pose: it is taken apart.</summary>
    IEnumerable<EnemyPose> Fitting(EnemyPose joint)
    {
        if (joint.Part != null || next.Count == 0)
            return [joint];
        var loose = joint.Loose().ToList();
        return loose.Sum(Best) > Best(joint) ? loose.SelectMany(Fitting) : [joint];

        float Best(EnemyPose wanted) => next.Max(known => known.Likeness(wanted));
    }

    /// <summary>Finds for the joints of a pose those that are the same, keeping both in their order; the rest is new.</summary>
    List<EnemyJoint> Align(List<EnemyJoint> known, List<EnemyPose> added, int pose)
    {
        var best = new float[known.Count + 1, added.Count + 1];
        for (var i = known.Count - 1; i >= 0; i--)
            for (var j = added.Count - 1; j >= 0; j--)
                best[i, j] = Math.Max(Math.Max(best[i + 1, j], best[i, j + 1]), best[i + 1, j + 1] + known[i].Likeness(added[j]));
        var joined = new List<EnemyJoint>();
        for (int i = 0, j = 0; i < known.Count || j < added.Count;)
            if (i < known.Count && j < added.Count && known[i].Likeness(added[j]) is > 0 and var alike && best[i, j] == best[i + 1, j + 1] + alike)
            {
                known[i].Add(pose, added[j++]);
                joined.Add(known[i++]);
            }
            else if (j == added.Count || i < known.Count && best[i, j] == best[i + 1, j])
                joined.Add(known[i++]);
            else
            {
                var joint = new EnemyJoint(own.Length);
                joint.Add(pose, added[j++]);
                joined.Add(joint);
            }
        return joined;
    }

    /// <summary>0: they are not the same joint.</summary>
    float Likeness(EnemyPose other)
    {
        var most = 0f;
        foreach (var joint in own)
            if (joint != null)
                most = Math.Max(most, Likeness(joint, other));
        return most;
    }

    static float Likeness(EnemyPose a, EnemyPose b)
    {
        if (a.Part != null && b.Part != null)
            return a.Part == b.Part ? 1 : EnemyPose.KindOf(a.Part) == EnemyPose.KindOf(b.Part) ? 0.8f : 0;
        const float Least = 0.3f;
        var share = a.Kinds.Intersect(b.Kinds).Count() / (float)a.Kinds.Union(b.Kinds).Count();
        return (a.Part == null) == (b.Part == null) && share >= Least ? share * Math.Min(a.Kinds.Count, b.Kinds.Count) : 0;
    }

    /// <summary>Adds this joint and all that hang on it, in the order in which they are painted.</summary>
    public void Flatten(int above, List<(EnemyJoint Joint, int Above)> into)
    {
        var place = into.Count;
        into.Add((this, above));
        foreach (var joint in next)
            joint.Flatten(place, into);
    }

    public EnemyPose? In(int pose) => own[pose];
}
