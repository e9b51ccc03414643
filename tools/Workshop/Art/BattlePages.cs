using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Valtena.Engine;

namespace Valtena.Workshop.Art;

/// <summary>
/// Pages for looking at the figures of battles: one for each person and doll with its motions, and one for all enemies with
/// their poses and colours.
/// </summary>
public sealed class BattlePages(string contentFolder, string target)
{
    const string Folder = "art/battle/";

    const int EnemySize = 100;

    /// <summary>Room for a person with a weapon, in units, with the place between the feet. A doll needs less.</summary>
    static readonly SKRect personRoom = new(-165, -270, 150, 30);
    static readonly SKRect dollRoom = new(-110, -180, 90, 20);

    readonly Job job = new(contentFolder, Folder + "party.tsv");

    public bool Write()
    {
        var rows = ReadRows(job.Source).ToList();
        WriteFigures("people", rows.ToDictionary(static row => row[0], static row => row[2]), personRoom);
        WriteFigures("dolls", rows.ToDictionary(static row => row[3], static _ => "attack"), dollRoom);
        WriteEnemies();
        foreach (var problem in job.Problems)
            Console.Error.WriteLine(problem);
        return job.Problems.Count == 0;
    }

    IEnumerable<string[]> ReadRows(string path)
        => job.ReadText(path).Split('\n').Where(static line => line.Length > 0 && line[0] != '#').Select(static line => line.TrimEnd().Split('\t'));

    /// <summary>Figures with their attacks. Each step of a motion is shown halfway and at its end, with the frame.</summary>
    void WriteFigures(string skeleton, Dictionary<string, string> figures, SKRect room)
    {
        var poses = XDocument.Parse(job.ReadText($"{Folder}{skeleton}.svg")).Root!.Elements().Where(static element => element.Attribute("id") != null)
            .ToDictionary(static element => element.Attribute("id")!.Value, static element => BattleJoint.Read(element) with { Place = default });
        var motions = ReadRows($"{Folder}{skeleton}.tsv").GroupBy(static row => row[0]).ToList();
        var drawings = figures.Keys.ToDictionary(static figure => figure, figure => new SvgFile(job.ReadBytes($"{Folder}{figure}.svg")));
        Parallel.ForEach(drawings, entry =>
        {
            var (figure, drawing) = entry;
            var parts = new Dictionary<string, SKPicture?>();
            var page = new ContactPage();
            foreach (var motion in motions.Where(motion => !motion.Key.StartsWith("attack", StringComparison.Ordinal) || motion.Key == figures[figure]))
            {
                var (pose, time) = (poses["idle-1"], 0);
                foreach (var step in motion)
                {
                    var frames = int.Parse(step[2], CultureInfo.InvariantCulture);
                    var next = poses[step[1]];
                    using (var halfway = Draw(pose.Toward(next, Easing.ByName(step[3])(0.5f))))
                        page.Add($"{motion.Key} {time + frames / 2}", halfway);
                    (pose, time) = (next, time + frames);
                    using (var there = Draw(pose))
                        page.Add($"{time} {step[1]}", there);
                }
            }
            page.Write(Path.Combine(target, $"battle-{figure}.png"));

            SKBitmap Draw(BattleJoint shown)
            {
                const float Scale = 0.5f;
                var picture = new SKBitmap(new SKImageInfo((int)(room.Width * Scale), (int)(room.Height * Scale), SKColorType.Rgba8888, SKAlphaType.Premul));
                using var canvas = new SKCanvas(picture);
                canvas.Clear(SKColors.Transparent);
                canvas.Scale(Scale);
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
        var art = new ArtFiles(job);
        var drawn = new List<(string Name, ArtPicture Poses, SKSizeI Size, int Shown)>();
        foreach (var row in ReadRows(Folder + "enemies/models.list"))
            for (var color = 0; color < int.Parse(row[2], CultureInfo.InvariantCulture); color++)
            {
                var name = color == 0 ? row[1] : $"{row[1]}-{color}";
                var size = row[3].Split(' ').Select(static number => int.Parse(number, CultureInfo.InvariantCulture)).ToArray();
                if (art.Find($"battle/enemies/{row[1]}.svg#{name}", 0) is { } poses)
                    drawn.Add(($"{row[0]} {name}", poses, new(size[0], size[1]), color == 0 ? 8 : 1));
            }
        var page = new ContactPage(EnemySize);
        foreach (var (name, poses) in drawn.AsParallel().AsOrdered().Select(static enemy => (enemy.Name, DrawPoses(enemy.Poses, enemy.Size, enemy.Shown))))
            foreach (var pose in poses)
                using (pose)
                    page.Add(name, pose);
        page.Write(Path.Combine(target, "battle-enemies.png"));
    }

    /// <summary>An enemy's poses lie four in a row.</summary>
    static List<SKBitmap> DrawPoses(ArtPicture all, SKSizeI size, int count)
    {
        using var drawing = all.Record();
        var whole = all with { Draw = canvas => canvas.DrawPicture(drawing) };
        return [.. Enumerable.Range(0, count).Select(pose => whole.Cut(pose % 4 * size.Width, pose / 4 * size.Height, size.Width, size.Height).Render(size.Width, size.Height))];
    }
}
