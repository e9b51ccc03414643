using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>All pictures of one drawing with their names, as sketches and map sets write them.</summary>
public sealed class DrawTiles : ICommand
{
    public string Name => "--tiles";

    public string Help => "DRAWING FILE   draws the pictures of content/art/map/DRAWING.svg with their names";

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is [var name, var target] && File.Exists(Path.Combine(folders.Content, PathOf(name))))
        {
            ExampleMaps.WriteTiles(folders.Job(PathOf(name)), target);
            return 0;
        }
        Console.Error.WriteLine($"{Name} {Help}");
        Console.Error.WriteLine("There are " + string.Join(", ", SourceList.Find(folders.Content, PathOf("*")).Select(static path => Path.GetFileNameWithoutExtension(path))));
        return 1;
    }

    static string PathOf(string name) => $"art/map/{name}.svg";
}
