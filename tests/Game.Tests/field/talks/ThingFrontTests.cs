using System.Text.RegularExpressions;
using Valtena.Workshop;
using Valtena.Workshop.Art;
using Valtena.Workshop.Maps;

namespace Valtena.Game.Tests;

public partial class ThingFrontTests
{
    [GeneratedRegex(@"^person \S+ at (\S+), looks nothing", RegexOptions.Multiline)]
    private static partial Regex LookedAt();

    /// <summary>Whoever faces any part of a table or a machine can read it: the place on the map is as wide as the picture.</summary>
    [Fact]
    public void Everything_that_one_can_look_at_answers_along_its_whole_picture()
    {
        var narrow = new List<string>();
        foreach (var file in Directory.GetFiles(Path.Combine(ProjectFiles.Content, "maps"), "*.tmx"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var script = Path.Combine(ProjectFiles.Content, "scripts", name + ".txt");
            var job = new Job(ProjectFiles.Content, $"maps/{name}.tmx");
            if (!File.Exists(script) || DrawnMap.Read(job, new ArtFiles(job), name) is not var (map, _, cells))
                continue;
            var things = LookedAt().Matches(File.ReadAllText(script)).Select(match => map.Places.Find(match.Groups[1].Value)).OfType<MapPlace>().Where(static place => place.Kind == "thing").ToArray();
            foreach (var thing in things)
                narrow.AddRange(Front(map, cells, thing).Where(x => !things.Any(other => other.Y == thing.Y && x >= other.X && x < other.X + other.Width))
                    .Select(x => $"{name}: '{thing.Name}' doesn't answer at cell {x}, {thing.Y}, where its picture goes on"));
        }
        Assert.True(narrow.Count == 0, string.Join('\n', narrow));
    }

    /// <summary>The columns in which one can stand before the picture at a thing's place.</summary>
    static IEnumerable<int> Front(TiledMap map, MapCells cells, MapPlace thing)
    {
        const int Cell = gameSystem.GameLib.CellSize;
        var row = thing.Y * map.Width;
        if (cells.Things[row + thing.X] is not [.., var picture])
            return [];
        var first = thing.X - picture.Left / Cell;
        return Enumerable.Range(0, thing.X).Reverse().TakeWhile(GoesOn).Concat(Enumerable.Range(thing.X, map.Width - thing.X).TakeWhile(GoesOn));

        bool GoesOn(int x) => !cells.IsFree(row + x) && row + map.Width + x < cells.Things.Length && cells.IsFree(row + map.Width + x)
            && cells.Things[row + x].Contains(picture with { Left = (x - first) * Cell });
    }
}
