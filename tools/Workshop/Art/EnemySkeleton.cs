/*
 * Merges the poses of an enemy into one skeleton, held in tables by pose and joint: the part shown
 * there or null, and the place relative to the joint above. The constructor fills them from the
 * joined tree, then changes them in a fixed order: parts move to joints that show them more often,
 * childless joints left empty go, and rare parts shrink where they are hidden. Finish only reads
 * the result and packs it.
 */
using System.Numerics;
using Valtena.Engine;

namespace Valtena.Workshop.Art;

/// <summary>The joints of all poses of an enemy in one list, each behind the one that it hangs on, and what they show and where in each pose.</summary>
public sealed class EnemySkeleton
{
    readonly List<int> above;
    readonly string?[,] parts;
    readonly Matrix3x2[,] places;
    readonly int poses;

    public EnemySkeleton(IReadOnlyList<EnemyPose> drawn)
    {
        var joints = new List<(EnemyJoint Joint, int Above)>();
        EnemyJoint.Join(drawn).Flatten(-1, joints);
        poses = drawn.Count;
        above = joints.ConvertAll(static joint => joint.Above);
        (parts, places) = (new string?[poses, joints.Count], new Matrix3x2[poses, joints.Count]);
        for (var joint = 0; joint < joints.Count; joint++)
            for (var pose = 0; pose < poses; pose++)
            {
                parts[pose, joint] = joints[joint].Joint.In(pose)?.Part;
                // A joint that this pose lacks still needs a place to move from or to, so it
                // borrows that of the nearest pose that has it.
                places[pose, joint] = (joints[joint].Joint.In(pose) ?? joints[joint].Joint.In(Nearest(joints[joint].Joint, pose))!).Place;
            }
        BringTogether();
        RemoveEmpty();
        LetSparksGrow();
    }

    /// <summary>
    /// The earlier pose wins a tie: with the joint in poses 1 and 3, pose 2 takes 1.
    /// </summary>
    int Nearest(EnemyJoint joint, int pose) => Enumerable.Range(0, poses).Where(other => joint.In(other) != null).MinBy(other => Math.Abs(other - pose));

    /// <summary>Who falls apart is drawn in other groups than who stands: the same part stays on its joint all the same.</summary>
    void BringTogether()
    {
        for (var pose = 0; pose < poses; pose++)
            for (var joint = 0; joint < above.Count; joint++)
                if (parts[pose, joint] is { } part && FindHome(pose, joint, part) is >= 0 and var home)
                {
                    Matrix3x2.Invert(WorldOf(pose, above[home]), out var inverse);
                    // Undoing the new parent's place keeps the part where it was drawn, although
                    // it now hangs elsewhere.
                    places[pose, home] = WorldOf(pose, joint) * inverse;
                    (parts[pose, home], parts[pose, joint]) = (part, null);
                }
    }

    /// <summary>A joint that shows the part in more poses, but nothing in this one; -1 for none.</summary>
    int FindHome(int pose, int joint, string part)
    {
        // Only a higher count than the joint's own will do, so a tie moves nothing.
        var most = Count(joint);
        var home = -1;
        for (var other = 0; other < above.Count; other++)
            if (parts[pose, other] == null && Count(other) > most && Enumerable.Range(0, poses).Any(known => parts[known, other] == part
                || parts[known, other] is { } alike && EnemyPose.KindOf(alike) == EnemyPose.KindOf(part)))
                (home, most) = (other, Count(other));
        return home;
    }

    int Count(int joint) => Enumerable.Range(0, poses).Count(pose => parts[pose, joint] != null);

    /// <summary>
    /// Multiplies from the joint up to the root, its own place first; -1 gives the identity.
    /// </summary>
    Matrix3x2 WorldOf(int pose, int joint)
    {
        var place = Matrix3x2.Identity;
        for (; joint >= 0; joint = above[joint])
            place *= places[pose, joint];
        return place;
    }

    void RemoveEmpty()
    {
        // Going backwards meets children before their parent, so an empty branch goes in one pass.
        // The root stays.
        for (var joint = above.Count - 1; joint > 0; joint--)
            if (Count(joint) == 0 && !above.Contains(joint))
                Remove(joint);
    }

    /// <summary>
    /// The arrays keep their width, so only above.Count tells how many columns are valid. Nothing
    /// may hang on the joint, as its children get no new parent here.
    /// </summary>
    void Remove(int joint)
    {
        for (var pose = 0; pose < poses; pose++)
            for (var next = joint + 1; next < above.Count; next++)
                (parts[pose, next - 1], places[pose, next - 1]) = (parts[pose, next], places[pose, next]);
        above.RemoveAt(joint);
        for (var next = joint; next < above.Count; next++)
            if (above[next] > joint)
                above[next]--;
    }

    /// <summary>What few poses have, such as sparks, is small before it appears.</summary>
    void LetSparksGrow()
    {
        const float Small = 0.4f;
        // With 7 poses, a part shown in 3 is rare (6 < 7), one shown in 4 is not. Scaling first
        // leaves the joint's position alone.
        for (var joint = 0; joint < above.Count; joint++)
            if (Count(joint) is > 0 and var count && count * 2 < poses)
                for (var pose = 0; pose < poses; pose++)
                    if (parts[pose, joint] == null)
                        places[pose, joint] = Matrix3x2.CreateScale(Small) * places[pose, joint];
    }

    public Skeleton Finish(IReadOnlyList<string> names, Dictionary<string, MotionStep[]> motions)
    {
        var slots = Enumerable.Range(0, above.Count).Where(joint => Count(joint) > 0).ToArray();
        // The empty name is put behind these, so the index shown.Count means a slot that shows
        // nothing. Indexes have to fit into a byte.
        var shown = slots.SelectMany(slot => Enumerable.Range(0, poses).Select(pose => parts[pose, slot])).OfType<string>().Distinct().ToList();
        return new Skeleton
        {
            Above = [.. above],
            Parts = [.. shown, ""],
            Slots = slots,
            Poses = [.. Enumerable.Range(0, poses).Select(pose => new Pose(names[pose],
                [.. Enumerable.Range(0, above.Count).Select(joint => Place(places[pose, joint]))],
                [.. slots.Select(slot => (byte)(parts[pose, slot] is { } part ? shown.IndexOf(part) : shown.Count))]))],
            Motions = motions,
        };
    }

    /// <summary>
    /// Splits the matrix into turn, height, and width and lean as shares of the height. Scale(-1,
    /// 1) first gives turn π, width 1, height -1; the mirror case makes that 2π, -1 and 1, which is
    /// the same matrix.
    /// </summary>
    static JointPlace Place(in Matrix3x2 place)
    {
        var (turn, wide) = (MathF.Atan2(place.M12, place.M11), MathF.Sqrt(place.M11 * place.M11 + place.M12 * place.M12));
        var (sin, cos) = MathF.SinCos(turn);
        float lean = place.M21 * cos + place.M22 * sin, high = place.M22 * cos - place.M21 * sin;
        // a mirrored part keeps its top above
        if (high < 0)
            (turn, wide, lean, high) = (turn + MathF.PI, -wide, -lean, -high);
        // Keeps the divisions below from dividing by zero when a part is squashed flat.
        high = Math.Max(high, 0.001f);
        return new(place.M31, place.M32, turn, high, wide / high, lean / high);
    }
}
