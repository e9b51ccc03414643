/*
 * Draws all views of one map figure, enlarged, onto a contact page. Run checks the name against
 * the figures that PeopleSheet knows, lets Write draw the views and returns 1 if the job met
 * problems; with wrong arguments it prints the help and the known names.
 */
namespace Valtena.Workshop.Art;

/// <summary>One figure of the maps, large: all its directions and steps.</summary>
public sealed class DrawFigure : ICommand
{
    const string Folder = "art/field/";
    const int Zoom = 5, Steps = 4;

    static readonly string[] directions = ["down", "left", "up"];

    public string Name => "--figure";

    public string Help => "NAME FILE   draws a figure of the maps, content/art/field/NAME.svg, from all sides";

    public int Run(Folders folders, string[] arguments)
    {
        // The job needs some source; the figure itself is opened later by its name.
        var job = folders.Job(Folder + "shadow.svg");
        if (arguments is [var name, var target] && PeopleSheet.Names(job).Contains(name))
        {
            Write(job, $"field/{name}.svg", target);
            job.Problems.ForEach(Console.Error.WriteLine);
            return job.Problems.Count == 0 ? 0 : 1;
        }
        Console.Error.WriteLine($"{Name} {Help}");
        Console.Error.WriteLine("There are " + string.Join(", ", PeopleSheet.Names(job)));
        return 1;
    }

    static void Write(Job job, string drawing, string target)
    {
        // The page's limit is the longer side of a cell times the zoom, so the enlarged views are
        // not made smaller again.
        var (art, page) = (new ArtFiles(job), new ContactPage(PeopleSheet.Cell.Max(static side => (int)side) * Zoom));
        foreach (var direction in directions)
        {
            // Views are named like down-0 to down-3; one that the figure lacks is left out.
            for (var step = 0; step < Steps; step++)
                if ($"{direction}-{step}" is var view && art.Has(drawing, view) && art.Find($"{drawing}#{view}", 0, PeopleSheet.Cell) is { } picture)
                    page.Add(view, picture.Render((int)picture.Width * Zoom, (int)picture.Height * Zoom));
            // Each direction gets a row of its own.
            page.EndRow();
        }
        page.Write(target);
    }
}
