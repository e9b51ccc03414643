using System.Globalization;

namespace Valtena.Workshop.Maps;

/// <summary>Begins a new place: its map with a first hall or street, and its script with the way out.</summary>
public sealed class NewPlace : ICommand
{
    public string Name => "--place";

    public string Help => "NAME NUMBER   begins a new place: content/maps/NAME.tmx and content/scripts/NAME.txt";

    public bool ChangesContent => true;

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var name, var number] || !int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var map) || !MapFileNames.IsMap(map))
        {
            Console.Error.WriteLine($"{Name} {Help}");
            return 1;
        }
        var problems = Begin(folders, name, map);
        problems.ForEach(Console.Error.WriteLine);
        if (problems.Count == 0)
            Console.WriteLine($"content/maps/{name}.tmx and content/scripts/{name}.txt are there; ./play --at {name}:inside");
        return problems.Count == 0 ? 0 : 1;
    }

    public static List<string> Begin(Folders folders, string name, int number)
    {
        var maps = Path.Combine(folders.Content, "maps");
        var script = Path.Combine(folders.Content, "scripts", name + ".txt");
        if (File.Exists(Path.Combine(folders.Content, MapPlaces.PathOf(name))) || File.Exists(script))
            return [$"there is a place '{name}' already"];
        if (Directory.GetFiles(maps, "*.tmx").Select(Path.GetFileNameWithoutExtension).FirstOrDefault(other => MapPlaces.Read(folders.Job(""), MapPlaces.PathOf(other!)).Number == number) is { } taken)
            return [$"the number {number} is that of the map {taken}"];
        var pictures = new MapFileNames(folders.Job(""), number).Game;
        if (Directory.GetFiles(maps, "*.set").FirstOrDefault(path => File.ReadLines(path).Contains("game " + pictures)) is not { } set)
            return [$"no file content/maps/*.set has the line \"game {pictures}\", as the map {number} needs it"];
        var sketch = Path.ChangeExtension(set, ".sketch");
        string[] rows = [.. File.ReadLines(sketch), $"number {number}", $"set {Path.GetFileNameWithoutExtension(set)}"];
        var problems = SketchToMap.Draw(folders, sketch, rows, name);
        var isOnWorld = File.Exists(Path.Combine(folders.Content, MapPlaces.PathOf("world"))) && MapPlaces.Read(folders.Job(""), MapPlaces.PathOf("world")).Find("to-" + name) != null;
        var way = isOnWorld ? $"exit outside to world at {name} facing down\nentrance from world at to-{name} to inside facing up" : "exit outside is shut\n    「まだ、どこにも通じていない。」";
        if (problems.Count == 0)
            File.WriteAllText(script, $"map {name}\n\n{way}\n");
        return problems;
    }
}
