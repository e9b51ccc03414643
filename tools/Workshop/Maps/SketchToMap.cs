using System.Xml;

namespace Valtena.Workshop.Maps;

/// <summary>
/// Draws on a map for Tiled with letters: a whole new map, or houses and rooms on one that is there. content/maps/README.md
/// tells how it is written.
/// </summary>
public sealed class SketchToMap : ICommand
{
    public string Name => "--sketch";

    public string Help => "FILE MAP   draws what FILE says in letters on content/maps/MAP.tmx";

    public bool ChangesContent => true;

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var source, var target])
        {
            Console.Error.WriteLine($"{Name} {Help}");
            return 1;
        }
        var problems = Draw(folders, source, target);
        problems.ForEach(Console.Error.WriteLine);
        return problems.Count == 0 ? 0 : 1;
    }

    /// <summary>The map is only written when nothing is wrong.</summary>
    public static List<string> Draw(Folders folders, string source, string target)
    {
        if (!File.Exists(source))
            return [$"there is no file {source}"];
        return Draw(folders, source, File.ReadAllLines(source), target);
    }

    /// <param name="source">Where the rows stand, for messages.</param>
    public static List<string> Draw(Folders folders, string source, string[] rows, string target)
    {
        var path = Path.Combine(folders.Content, MapPlaces.PathOf(target));
        var isNew = !File.Exists(path);
        if (isNew && !Array.Exists(rows, static row => row.StartsWith("number ", StringComparison.Ordinal)))
            return [$"there is no map '{target}'; {NewPlace.Command} begins a new one"];
        try
        {
            var map = new TmxDocument(isNew ? null : File.ReadAllText(path));
            var memory = isNew ? null : new SketchMemory(folders, source, target);
            memory?.TakeBack(map);
            var sketched = new SketchedMap(folders, source, map, isNew);
            var problems = sketched.Draw(rows);
            if (problems.Count > 0)
                return problems;
            memory?.Keep(map, sketched.Placed);
            File.WriteAllText(path, map.ToString());
            return [];
        }
        catch (Exception error) when (error is FormatException or XmlException)
        {
            return [$"content/{MapPlaces.PathOf(target)}: {error.Message}"];
        }
    }
}
