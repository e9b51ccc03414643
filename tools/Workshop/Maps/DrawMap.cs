using System.Globalization;

namespace Valtena.Workshop.Maps;

/// <summary>Draws one map, to look at it while it is being made.</summary>
public sealed class DrawMap : ICommand
{
    public string Name => "--map";

    public string Help => "MAP FILE [PIXELS]   draws one map, each cell with so many pixels a side (30)";

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var name, var target, .. { Length: < 2 } more] || !int.TryParse(more.FirstOrDefault("30"), NumberStyles.None, CultureInfo.InvariantCulture, out var pixels) || pixels == 0)
        {
            Console.Error.WriteLine($"{Name} {Help}");
            return 1;
        }
        var (picture, problems) = MapPicture.Draw(folders, name, pixels);
        problems.ForEach(Console.Error.WriteLine);
        if (picture == null)
            return 1;
        File.WriteAllBytes(target, picture);
        return problems.Count == 0 ? 0 : 1;
    }
}
