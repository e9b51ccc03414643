/*
 * Draws battle art onto contact pages and saves them as PNG files in the target folder. Write
 * reads the party table and runs the writers one after another; each fills a ContactPage and
 * writes it. People, dolls, enemies and grounds are drawn from the SVG sources through one shared
 * job, while the page of enemy motions reads finished skeletons and textures from the resources
 * folder, under the names that EnemyMaker gives them. Drawing is spread over threads, but each
 * page is filled by a single thread. Problems gather in the job, and Write prints them at the end
 * and returns true only if there are none.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Valtena.Engine;

namespace Valtena.Workshop.Art;

/// <summary>
/// Pages for looking at battles: one for each person and doll with its motions, one for all enemies with their poses and colours, one
/// with each of them in each motion, and one for the grounds with the lines on which feet stand.
/// </summary>
public sealed class BattlePages(string contentFolder, string resources, string target)
{
    const string Folder = "art/battle/";

    /// <summary>
    /// The longer side of a pose on the enemy page, in pixels; ContactPage shrinks what is larger.
    /// </summary>
    const int EnemySize = 100;

    /// <summary>Room for a person with a weapon, in units, with the place between the feet. A doll needs less.</summary>
    static readonly SKRect personRoom = new(-165, -270, 150, 30);
    /// <summary>
    /// Draw halves these units: this room of 200 by 200 becomes 100 by 100 pixels, and the one for
    /// persons, 315 by 300, becomes 157 by 150, since the cast drops the fraction.
    /// </summary>
    static readonly SKRect dollRoom = new(-110, -180, 90, 20);

    /// <summary>
    /// The party table is the job's source; the other drawings and tables are read through the same
    /// job, so their problems end in one list.
    /// </summary>
    readonly Job job = new(contentFolder, Folder + "party.tsv");

    public bool Write()
    {
        // Column 0 is a person, column 2 the name of that person's attack motion, column 3 the
        // doll. A name that comes twice in column 0 or in column 3 makes ToDictionary throw.
        var rows = ReadRows(job.Source).ToList();
        WriteFigures("people", rows.ToDictionary(static row => row[0], static row => row[2]), personRoom);
        // Dolls share one attack, so of the motions whose names start with "attack" they show only
        // the one called exactly that.
        WriteFigures("dolls", rows.ToDictionary(static row => row[3], static _ => "attack"), dollRoom);
        WriteEnemies();
        WriteEnemyMotions();
        WriteGrounds();
        foreach (var problem in job.Problems)
            Console.Error.WriteLine(problem);
        return job.Problems.Count == 0;
    }

    /// <summary>
    /// TrimEnd takes off a carriage return but also tabs at the end, so a row whose last columns
    /// are empty comes out shorter.
    /// </summary>
    IEnumerable<string[]> ReadRows(string path)
        => job.ReadText(path).Split('\n').Where(static line => line.Length > 0 && line[0] != '#').Select(static line => line.TrimEnd().Split('\t'));

    /// <summary>Figures with their attacks. Each step of a motion is shown halfway and at its end, with the frame.</summary>
    void WriteFigures(string skeleton, Dictionary<string, string> figures, SKRect room)
    {
        // Only direct children of the root with an id are poses. Their own Place is reset, so that
        // where a pose lies in the drawing does not shift the figure on the page.
        var poses = XDocument.Parse(job.ReadText($"{Folder}{skeleton}.svg")).Root!.Elements().Where(static element => element.Attribute("id") != null)
            .ToDictionary(static element => element.Attribute("id")!.Value, static element => BattleJoint.Read(element) with { Place = default });
        // GroupBy keeps the motions, and the steps in each, in the order of the table.
        var motions = ReadRows($"{Folder}{skeleton}.tsv").GroupBy(static row => row[0]).ToList();
        // The files are read before the parallel loop, so the threads below do not touch the job.
        var drawings = figures.Keys.ToDictionary(static figure => figure, figure => new SvgFile(job.ReadBytes($"{Folder}{figure}.svg")));
        Parallel.ForEach(drawings, entry =>
        {
            var (figure, drawing) = entry;
            // Recorded parts of this figure alone, so one thread uses them and no lock is needed.
            // A part that the drawing lacks is remembered as null.
            var parts = new Dictionary<string, SKPicture?>();
            var page = new ContactPage();
            foreach (var motion in motions.Where(motion => IsOf(figure, motion.Key)))
            {
                // Each motion starts from the pose idle-1 at time 0, so the skeleton's drawing has
                // to contain a pose with that id.
                var (pose, time) = (poses["idle-1"], 0);
                foreach (var step in motion)
                {
                    // Columns of a step: motion, pose to reach, length in frames, name of the
                    // easing.
                    var frames = int.Parse(step[2], CultureInfo.InvariantCulture);
                    var next = poses[step[1]];
                    // The easing is asked for half the time, which need not be half the way. A
                    // step of 7 frames that begins at 10 is labelled 13 here and 17 at its end.
                    using (var halfway = Draw(pose.Toward(next, Easing.ByName(step[3])(0.5f))))
                        page.Add($"{motion.Key} {time + frames / 2}", halfway);
                    (pose, time) = (next, time + frames);
                    using (var there = Draw(pose))
                        page.Add($"{time} {step[1]}", there);
                }
            }
            // Figures are keys of a dictionary, so no two threads write the same file.
            page.Write(Path.Combine(target, $"battle-{figure}.png"));

            // Others have attacks and ways to cheer of their own
            bool IsOf(string who, string motion) => motion.StartsWith("attack", StringComparison.Ordinal) ? motion == figures[who]
                : !motion.StartsWith("win-", StringComparison.Ordinal) || motion == "win-" + who;

            SKBitmap Draw(BattleJoint shown)
            {
                const float Scale = 0.5f;
                var picture = new SKBitmap(new SKImageInfo((int)(room.Width * Scale), (int)(room.Height * Scale), SKColorType.Rgba8888, SKAlphaType.Premul));
                using var canvas = new SKCanvas(picture);
                canvas.Clear(SKColors.Transparent);
                canvas.Scale(Scale);
                // Comes after Scale, so the shift is in units: for persons the point between the
                // feet lands at 165, 270 units, which is pixel 82.5, 135.
                canvas.Translate(-room.Left, -room.Top);
                shown.Draw(canvas, FindPart);
                return picture;
            }

            SKPicture? FindPart(string name)
            {
                if (!parts.TryGetValue(name, out var part))
                    parts[name] = part = drawing.Has(name) ? drawing.Group(name).Record() : null;
                return part;
            }
        });
    }

    void WriteEnemies()
    {
        // Rows are model, drawing, number of colours and size of a pose, from the same list that
        // EnemyMaker reads.
        var art = new ArtFiles(job);
        var drawn = new List<(string Name, ArtPicture Poses, SKSizeI Size, int Shown)>();
        foreach (var row in ReadRows(Folder + "enemies/models.list"))
            for (var color = 0; color < int.Parse(row[2], CultureInfo.InvariantCulture); color++)
            {
                // Colour 0 has the plain name of the drawing, the others a number behind it: with
                // 3 colours these are name, name-1 and name-2.
                var name = color == 0 ? row[1] : $"{row[1]}-{color}";
                var size = row[3].Split(' ').Select(static number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray();
                // A picture that is not found is left off the page. The first colour shows eight
                // poses, each further one only the first.
                if (art.Find($"battle/enemies/{row[1]}.svg#{name}", 0) is { } poses)
                    drawn.Add(($"{row[0]} {name}", poses, new(size[0], size[1]), color == 0 ? 8 : 1));
            }
        var page = new ContactPage(EnemySize);
        // Poses are drawn on many threads, yet AsOrdered hands them over in the order of the list,
        // and only this thread adds to the page, whose position changes with each Add.
        foreach (var (name, poses) in drawn.AsParallel().AsOrdered().Select(static enemy => (enemy.Name, DrawPoses(enemy.Poses, enemy.Size, enemy.Shown))))
            foreach (var pose in poses)
                using (pose)
                    page.Add(name, pose);
        page.Write(Path.Combine(target, "battle-enemies.png"));
    }

    /// <summary>An enemy's poses lie four in a row.</summary>
    static List<SKBitmap> DrawPoses(ArtPicture all, SKSizeI size, int count)
    {
        // Recorded once, so that each pose replays the recording instead of drawing the whole
        // again. The list below is filled before the recording is disposed.
        using var drawing = all.Record();
        var whole = all with { Draw = canvas => canvas.DrawPicture(drawing) };
        // With poses of 100 by 80, pose 5 is cut at x 100 (5 % 4 = 1) and y 80 (5 / 4 = 1).
        return [.. Enumerable.Range(0, count).Select(pose => whole.Cut(pose % 4 * size.Width, pose / 4 * size.Height, size.Width, size.Height).Render(size.Width, size.Height))];
    }

    /// <summary>Each step of a motion halfway and at its end, as the game puts the parts together.</summary>
    void WriteEnemyMotions()
    {
        const float Scale = 0.25f;
        // Side of the square for one figure in units; at a quarter it is 130 pixels.
        const int Room = 520;
        var page = new ContactPage();
        var models = Directory.EnumerateFiles(Path.Combine(resources, "fighters"), "mon*.bytes").Order(StringComparer.Ordinal);
        // DrawMotions is lazy: ToList makes the worker thread do the drawing, which otherwise
        // would happen one by one in the loop below.
        foreach (var steps in models.AsParallel().AsOrdered().Select(file => DrawMotions(Path.GetFileNameWithoutExtension(file), Skeleton.FromBytes(File.ReadAllBytes(file))).ToList()))
            foreach (var (name, picture) in steps)
                using (picture)
                    page.Add(name, picture);
        page.Write(Path.Combine(target, "battle-enemy-motions.png"));

        IEnumerable<(string Name, SKBitmap Picture)> DrawMotions(string model, Skeleton skeleton)
        {
            // A colour with poses of its own has a model name like mon07p2, which is also its
            // texture's name. A plain model like mon07 is shown in its first colour, mon07p0.
            var sheet = Path.Combine(resources, "mon/texture", model.Contains('p') ? model : model + "p0");
            using var texture = SKImage.FromEncodedData(sheet + ".png") ?? SKImage.FromEncodedData(sheet + "@2x.png");
            // Numbers after the name: 0 to 3 are the part's place and size on the sheet, 8 and 9
            // its origin, in the order in which EnemyMaker.WriteSheets writes them.
            var parts = File.ReadLines(sheet + "_sprites.txt").Select(static line => line.Split('\t'))
                .ToDictionary(static row => row[0], static row => Array.ConvertAll(row[1..], static value => float.Parse(value, CultureInfo.InvariantCulture)));
            foreach (var (motion, steps) in skeleton.Motions)
            {
                // Motions start from the first pose here.
                var before = skeleton.Poses[0];
                foreach (var step in steps)
                {
                    var next = skeleton.Poses[step.Pose];
                    // A step that stays in its pose would only repeat the last picture.
                    if (next == before)
                        continue;
                    // Joints are between the two poses, but the parts are already those of the
                    // pose to come, since a part cannot be half exchanged.
                    yield return ($"{model} {motion}", Draw([.. before.Joints.Zip(next.Joints, (from, to) => from.Toward(to, step.Ease(0.5f)))], next.Shown));
                    yield return (next.Name, Draw(next.Joints, next.Shown));
                    before = next;
                }
            }

            SKBitmap Draw(JointPlace[] joints, byte[] shown)
            {
                var picture = new SKBitmap(new SKImageInfo((int)(Room * Scale), (int)(Room * Scale), SKColorType.Rgba8888, SKAlphaType.Premul));
                using var canvas = new SKCanvas(picture);
                canvas.Clear(SKColors.Transparent);
                // Moves first and scales then, so the foot stands at 260, 468 units, which is
                // pixel 65, 117.
                var foot = Matrix3x2.CreateTranslation(Room / 2, Room * 0.9f) * Matrix3x2.CreateScale(Scale);
                // Later slots are painted over earlier ones.
                for (var slot = 0; slot < shown.Length; slot++)
                {
                    // The last entry of Parts gets no row on the sheet from EnemyMaker, so a slot
                    // that holds it draws nothing.
                    if (!parts.TryGetValue(skeleton.Parts[shown[slot]], out var part))
                        continue;
                    var place = Matrix3x2.Identity;
                    // Goes from the slot's joint up to the root, whose Above is negative.
                    // Matrix3x2 applies the left factor first, so the joint's own matrix has to
                    // come before those above it.
                    for (var joint = skeleton.Slots[slot]; joint >= 0; joint = skeleton.Above[joint])
                        place *= joints[joint].Matrix;
                    place *= foot;
                    // SKMatrix takes the three terms for x and then the three for y, while
                    // Matrix3x2 names them by column; hence the crossed order.
                    canvas.SetMatrix(new SKMatrix(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1));
                    // The target begins at minus the origin, which puts the part's origin on its
                    // joint.
                    canvas.DrawImage(texture, SKRect.Create(part[0], part[1], part[2], part[3]), SKRect.Create(-part[8], -part[9], part[2], part[3]), new SKSamplingOptions(SKFilterMode.Linear));
                }
                return picture;
            }
        }
    }

    /// <summary>Lines: below the strip of turns, where the ground begins, and where the feet of the three rows stand.</summary>
    void WriteGrounds()
    {
        const float Scale = 0.5f;
        var art = new ArtFiles(job);
        var page = new ContactPage();
        using var line = new SKPaint { Color = new SKColor(0xFFE0406A) };
        // Several stages may name the same ground; it is shown once.
        foreach (var name in ReadRows("art/back/stages.list").Select(static row => row[1]).Distinct())
            if (art.Find($"back/{name}.svg", 0) is { } drawing)
            {
                using var picture = drawing.Render((int)(drawing.Width * Scale), (int)(drawing.Height * Scale));
                // Heights are in units of the drawing and are scaled like the picture: 318 is
                // drawn at pixel 159. The canvas is closed before the page takes the picture.
                using (var canvas = new SKCanvas(picture))
                    foreach (var y in (float[])[70, StageSpace.Edge, 318, 379, 461])
                        canvas.DrawLine(0, y * Scale, picture.Width, y * Scale, line);
                page.Add(name, picture);
            }
        page.Write(Path.Combine(target, "battle-grounds.png"));
    }
}
