/*
 * Draws pages into a folder given on the command line. Run collects the tile drawings and the
 * sketched example maps as jobs and works on them in parallel, each writing a picture of its own,
 * then prints their problems and has the maps drawn as well. WriteTiles puts the pictures of one
 * drawing on a single page.
 */
namespace Valtena.Workshop.Art;

/// <summary>Pages for map makers: the example maps as the player would see them, and all pictures of each place with their names.</summary>
public sealed class ExampleMaps : ICommand
{
    const string MapFolder = "art/map/";

    public string Name => "--maps";

    public string Help => "FOLDER   draws all maps, the examples of content/art/map/mock, and the tiles with their names";

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var target])
        {
            Console.Error.WriteLine($"{Name} {Help}");
            return 1;
        }
        Directory.CreateDirectory(target);
        var jobs = Files("*.svg").Concat(Files("mock/*.txt")).Select(folders.Job).ToList();
        Parallel.ForEach(jobs, job =>
        {
            if (job.Source.EndsWith(".svg", StringComparison.Ordinal))
                WriteTiles(job, Path.Combine(target, $"tiles-{job.Name}.png"));
            else
                using (var map = new MapSketch(job).Render(1))
                    File.WriteAllBytes(Path.Combine(target, job.Name + ".png"), PictureMaker.Encode(map));
        });
        // Gathered after the loop has ended, so the messages follow the order of the jobs and not
        // that of the threads.
        var problems = jobs.SelectMany(static job => job.Problems).ToList();
        problems.ForEach(Console.Error.WriteLine);
        var isWhole = Maps.MapPicture.DrawAll(folders, target, 30); // what is wrong with maps has been told before
        // Problems of the jobs do not stop the maps from being drawn, but either kind of failure
        // makes the exit code 1.
        return isWhole && problems.Count == 0 ? 0 : 1;

        IEnumerable<string> Files(string pattern)
        {
            var folder = Path.Combine(folders.Content, MapFolder, Path.GetDirectoryName(pattern)!);
            return Directory.Exists(folder)
                ? Directory.EnumerateFiles(folder, Path.GetFileName(pattern)).Select(file => Path.GetRelativePath(folders.Content, file).Replace('\\', '/'))
                : [];
        }
    }

    public static void WriteTiles(Job job, string target)
    {
        var drawing = new SvgFile(job.ReadBytes(job.Source), job.Drawn);
        var page = new ContactPage();
        foreach (var id in drawing.Pictures)
        {
            var tile = drawing.Group(id);
            // Rounded up so that a broken size loses no edge: 47.2 becomes 48 pixels.
            using var pixels = tile.Render((int)MathF.Ceiling(tile.Width), (int)MathF.Ceiling(tile.Height));
            page.Add(id, pixels);
        }
        page.Write(target);
    }
}
