using System.Globalization;

namespace Valtena.Workshop.Maps;

/// <summary>Begins a new place: its map with a first hall or street, and its script with the way out.</summary>
public sealed class NewPlace : ICommand
{
    public const string Command = "--place";

    public string Name => Command;

    public string Help => "NAME NUMBER   begins a new place: content/maps/NAME.tmx and content/scripts/NAME.txt";

    public bool ChangesContent => true;

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var name, var number])
        {
            Console.Error.WriteLine($"{Name} {Help}");
            Console.Error.WriteLine(FreeNumbers(folders));
            return 1;
        }
        var problems = Begin(folders, name, int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var map) ? map : -1);
        problems.ForEach(Console.Error.WriteLine);
        if (problems.Count > 0)
            return 1;
        Console.WriteLine($"content/maps/{name}.tmx and content/scripts/{name}.txt are there; ./play --at {name}");
        if (!IsOnWorld(folders, name))
            Console.WriteLine($"No way leads there yet. On another map it needs an exit \"to-{name}\" and below that a place \"{name}\"; then the script says: {WayOut("world", name)}".ReplaceLineEndings(" / "));
        return 0;
    }

    public static List<string> Begin(Folders folders, string name, int number)
    {
        var script = Path.Combine(folders.Content, "scripts", name + ".txt");
        if (File.Exists(Path.Combine(folders.Content, MapPlaces.PathOf(name))) || File.Exists(script))
            return [$"there is a place '{name}' already"];
        if (TakenNumbers(folders).TryGetValue(number, out var taken))
            return [$"the number {number} is that of the map {taken}; {FreeNumbers(folders)}"];
        if (SketchFor(folders, number) is not { } sketch)
            return [$"no place can have the number {number}; {FreeNumbers(folders)}"];
        string[] rows = [.. File.ReadLines(sketch), $"number {number}", $"set {Path.GetFileNameWithoutExtension(sketch)}"];
        var problems = SketchToMap.Draw(folders, sketch, rows, name);
        if (problems.Count == 0)
            File.WriteAllText(script, $"map {name}\n\n{(IsOnWorld(folders, name) ? WayOut("world", name) : "exit outside is shut\n    「まだ、どこにも通じていない。」")}\n");
        return problems;
    }

    static string WayOut(string map, string name) => $"exit outside to {map} at {name} facing down\nentrance from {map} at to-{name} to inside facing up";

    /// <summary>The map of the world has the way to the place, and where one comes out of it.</summary>
    static bool IsOnWorld(Folders folders, string name)
        => File.Exists(Path.Combine(folders.Content, MapPlaces.PathOf("world"))) && MapPlaces.Read(folders.Job(""), MapPlaces.PathOf("world")) is var world
            && world.Find("to-" + name) != null && world.Find(name) != null;

    static Dictionary<int, string> TakenNumbers(Folders folders)
        => Directory.GetFiles(Path.Combine(folders.Content, "maps"), "*.tmx").Select(static path => Path.GetFileNameWithoutExtension(path))
            .GroupBy(name => MapPlaces.Read(folders.Job(""), MapPlaces.PathOf(name)).Number).ToDictionary(static same => same.Key, static same => same.First());

    /// <summary>The first room of places with that number: the tables tell with which pictures they are made.</summary>
    static string? SketchFor(Folders folders, int number)
    {
        if (!MapFileNames.IsMap(number))
            return null;
        var line = "game " + new MapFileNames(folders.Job(""), number).Game;
        return Directory.GetFiles(Path.Combine(folders.Content, "maps"), "*.set").Where(path => File.ReadLines(path).Contains(line))
            .Select(static path => Path.ChangeExtension(path, ".sketch")).FirstOrDefault(File.Exists);
    }

    static string FreeNumbers(Folders folders)
    {
        var taken = TakenNumbers(folders);
        string[] free = [.. Enumerable.Range(0, MapFileNames.Count).Where(number => !taken.ContainsKey(number))
            .Select(number => (number, Sketch: SketchFor(folders, number))).Where(static one => one.Sketch != null)
            .Select(static one => $"{one.number} ({Path.GetFileNameWithoutExtension(one.Sketch)})")];
        return free.Length > 0 ? $"free are {string.Join(", ", free)}" : "all numbers are taken: the game has no room for one more place";
    }
}
