/*
 * Builds what battles need to show jointed figures. Make first turns the drawings of people and
 * dolls into skeletons: ReadSkeleton flattens the poses into lists, checks that they share one
 * tree, because a joint is found by the same index in each, and adds the motions from the table
 * beside the drawing. Write then makes a template for each row of the party and doll tables, which
 * names its skeleton by "people" or "dolls". Problems are gathered in the job; poses with
 * different trees give no skeleton, but the templates are still made.
 */
using System.Globalization;
using Valtena.Engine;
using Valtena.Engine.Templates;

namespace Valtena.Workshop.Art;

/// <summary>
/// The jointed figures of battles: their joints with all poses and motions ("fighters/people", "fighters/dolls"), and a template for each
/// party member and doll, under the numbers that the game knows them by.
/// </summary>
public sealed class FigureMaker : IMaker
{
    const string Folder = "art/battle/";

    /// <summary>So many units of a drawing are one of the battle's, in which figures stand four times as large as they are.</summary>
    internal const float Unit = 1 / (87f * 4);

    const float SizeOfDolls = 0.92f;

    /// <summary>Dolls float at the height of their owners' knees, where they hide no face.</summary>
    const string HoverOfDolls = "24";

    public string Sources => Folder + "party.tsv";

    public void Make(Job job)
    {
        foreach (var name in (string[])["people", "dolls"])
            if (ReadSkeleton(job, name) is { } skeleton)
                job.Write($"fighters/{name}.bytes", skeleton.ToBytes());
        // The number in the file name is the row's position among the rows that count, so moving a
        // row in the table renumbers the members. The third row gives cha020 and cha021, alike but
        // for their names.
        var member = 0;
        foreach (var (_, row) in Rows(job, job.Source))
        {
            var size = Unit * Number(row[1]);
            foreach (var color in (int[])[0, 1])
                Write(job, $"chr/cha0{member}{color}", row[0], "people", row[2], size, isMirrored: false);
            member++;
        }
        foreach (var (_, row) in Rows(job, Folder + "dolls.list"))
            Write(job, $"hitogata/hitogata{row[0]}", row[1], "dolls", "attack", Unit * SizeOfDolls, isMirrored: true);
    }

    /// <summary>
    /// Lines are numbered before comments and empty ones are dropped, so problems point at the
    /// right line of the file. TrimEnd also takes tabs at the end, so empty last columns are
    /// missing from the values.
    /// </summary>
    internal static IEnumerable<(int Line, string[] Values)> Rows(Job job, string path)
        => job.ReadText(path).Split('\n').Select(static (text, i) => (i + 1, text)).Where(static row => row.text.Length > 0 && row.text[0] != '#')
            .Select(static row => (row.Item1, row.text.TrimEnd().Split('\t')));

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static Skeleton? ReadSkeleton(Job job, string name)
    {
        var drawing = $"{Folder}{name}.svg";
        // Only elements right below the root that have an id are poses. The place of a pose's root
        // is cleared, so where it lies on the sheet does not matter.
        var poses = job.ReadXml(drawing).Elements().Where(static element => element.Attribute("id") != null)
            .Select(static element => (Name: element.Attribute("id")!.Value, Tree: Flat(BattleJoint.Read(element) with { Place = default }, -1, []))).ToList();
        // The first pose is the pattern for the others, so the drawing must have at least one.
        // Parents and which joints show a part must agree; the parts themselves may differ.
        var first = poses[0].Tree;
        foreach (var pose in poses)
            if (!pose.Tree.Select(static joint => (joint.Above, joint.Joint.Part != null)).SequenceEqual(first.Select(static joint => (joint.Above, joint.Joint.Part != null))))
                job.Problem(drawing, 0, $"{pose.Name} is not the same tree as {poses[0].Name}");
        // This counts what the job has gathered so far, so problems met with "people" also hold
        // back "dolls".
        if (job.Problems.Count > 0)
            return null;

        // What always lies as the joint before it does is no joint of its own.
        var joints = Enumerable.Range(0, first.Count).Where(i => first[i].Joint.Next.Length > 0 || poses.Any(pose => !IsAtRest(pose.Tree[i].Joint))).ToList();
        var parts = poses.SelectMany(static pose => pose.Tree).Select(static joint => joint.Joint.Part).OfType<string>().Distinct().ToList();
        // Has to come before the list is copied into the skeleton; no pose need show the added
        // names.
        AddShutEyes(parts);
        var slots = Enumerable.Range(0, first.Count).Where(i => first[i].Joint.Part != null).ToList();
        var motions = ReadMotions(job, $"{Folder}{name}.tsv", poses.ConvertAll(static pose => pose.Name));
        // Indexes of the full tree become indexes into the joints kept. With a root 0, a resting
        // leaf 1 and a moving leaf 2, joints is [0, 2]: the part of 1 is shown on joint 0, that of
        // 2 on joint 1. A parent is never left out, as it has joints below it, and the root's -1
        // is not found and so stays -1.
        return new Skeleton
        {
            Above = [.. joints.Select(i => joints.IndexOf(first[i].Above))],
            Parts = [.. parts],
            Slots = [.. slots.Select(i => joints.IndexOf(joints.Contains(i) ? i : first[i].Above))],
            Poses = [.. poses.Select(pose => new Pose(pose.Name, [.. joints.Select(i => Place(pose.Tree[i].Joint))], [.. slots.Select(i => (byte)parts.IndexOf(pose.Tree[i].Joint.Part!))]))],
            Motions = motions,
        };
    }

    /// <summary>Eyes that are open can close, also where no pose has them shut.</summary>
    static void AddShutEyes(List<string> parts)
    {
        // The copy is needed because the list grows inside the loop. "eyes-ready" adds
        // "eyes-shut", unless that is there already.
        foreach (var part in parts.Where(static part => part.EndsWith("-ready", StringComparison.Ordinal)).ToArray())
            if (part[..^"ready".Length] + "shut" is var shut && !parts.Contains(shut))
                parts.Add(shut);
    }

    static List<(BattleJoint Joint, int Above)> Flat(BattleJoint joint, int above, List<(BattleJoint, int)> into)
    {
        // The count before adding is the joint's own index, which its children get as their
        // parent; so parents come before their children.
        var place = into.Count;
        into.Add((joint, above));
        foreach (var next in joint.Next)
            Flat(next, place, into);
        return into;
    }

    /// <summary>
    /// Compared exactly: the slightest move, turn or scaling in one pose is enough to keep the
    /// joint.
    /// </summary>
    static bool IsAtRest(BattleJoint joint) => joint.Place == default && joint.Turn == 0 && joint.Size == 1;

    /// <summary>
    /// Drawings give the turn in degrees, skeletons hold radians: 90 becomes π/2.
    /// </summary>
    static JointPlace Place(BattleJoint joint) => new(joint.Place.X, joint.Place.Y, joint.Turn * MathF.PI / 180, joint.Size);

    /// <summary>
    /// Steps are collected by motion name in the order of the rows, so rows of one motion need not
    /// be neighbours. A row with too few columns, bad frames or an unknown pose is reported and
    /// left out; with an unknown curve it is reported but kept. Poses are stored as indexes, so the
    /// list must have the skeleton's order.
    /// </summary>
    internal static Dictionary<string, MotionStep[]> ReadMotions(Job job, string path, List<string> poses)
    {
        var motions = new Dictionary<string, List<MotionStep>>();
        foreach (var (line, row) in Rows(job, path))
        {
            if (row.Length < 6 || !int.TryParse(row[2], CultureInfo.InvariantCulture, out var frames) || frames < 1)
            {
                job.Problem(path, line, "a step is: motion, pose, frames, curve, forward, up and perhaps a mark, with tabs between");
                continue;
            }
            if (poses.IndexOf(row[1]) is not (>= 0 and var pose))
            {
                job.Problem(path, line, $"there is no pose '{row[1]}'");
                continue;
            }
            if (!Easing.IsKnown(row[3]))
                job.Problem(path, line, $"there is no curve '{row[3]}'");
            if (!motions.TryGetValue(row[0], out var steps))
                motions[row[0]] = steps = [];
            // The mark is one word, so a step cannot both hit and end the motion: "hit" goes on to
            // the next step.
            var mark = row.Length > 6 ? row[6] : "";
            steps.Add(new(pose, frames, row[3], Number(row[4]), Number(row[5]),
                mark switch { "again" => StepEnd.Again, "stay" => StepEnd.Stays, _ => StepEnd.GoesOn }, mark == "hit"));
        }
        return motions.ToDictionary(static motion => motion.Key, static motion => motion.Value.ToArray());
    }

    static void Write(Job job, string path, string drawing, string joints, string attack, float size, bool isMirrored)
    {
        var template = new TemplateData();
        // Written with a point as the decimal sign, whatever the machine's language.
        var unit = size.ToString(CultureInfo.InvariantCulture);
        var body = joints == "people" ? "torso" : "ball";
        // The root must be added first, since the other nodes name index 0 as the one above. Its
        // own name is the path behind the slash: "chr/cha000" gives "cha000".
        Add(path[(path.IndexOf('/') + 1)..], -1,
            new TemplatePart("sorting", isMirrored ? [new("sorting-order", "-1")] : []), // dolls stay behind their owners
            new("figure", [new("unit", unit), new("mirrored", isMirrored ? "true" : "false"), new("hover", isMirrored ? HoverOfDolls : "0")]),
            new("FighterAnimator", [new("drawing", drawing), new("joints", joints), new("attack", attack)]));
        Add("shadow", 0, new TemplatePart("object", [new("scale", isMirrored ? "0.25 0.25 0.5" : "0.75 1 0.5")]), new TemplatePart("bone", [new("part", body), new("shadow", "true")]));
        // Nodes with a bone name a part of the drawing, which differs by skeleton: people have
        // torso, head and weapon, while for dolls the ball also stands in for the head.
        Add("center", 0, new TemplatePart("bone", [new("part", body), new("offset", joints == "people" ? "0 -30" : "0 0")]));
        Add("body", 0, new TemplatePart("bone", [new("part", body), new("offset", joints == "people" ? "0 -30" : "0 0")]));
        Add("head", 0, new TemplatePart("bone", [new("part", joints == "people" ? "head" : body), new("offset", "0 -40")]));
        Add("hand", 0, new TemplatePart("bone", [new("part", joints == "people" ? "weapon" : "hand"), new("offset", "0 4")]));
        if (!isMirrored)
            Add("companion", 0, new TemplatePart("bone", [])); // its doll follows this one
        job.Write($"templates/{path}.bytes", template.ToBytes());

        void Add(string name, int above, params TemplatePart[] parts) => template.Nodes.Add(new(name, above, true, [.. parts]));
    }
}
