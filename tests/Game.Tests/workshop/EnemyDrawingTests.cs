using System.Globalization;
using System.Xml.Linq;
using GDATA;
using Valtena.Workshop.Art;

namespace Valtena.Game.Tests;

public class EnemyDrawingTests
{
    [Fact]
    public void Every_enemy_is_drawn_in_its_colour()
    {
        var folder = Path.Combine(ProjectFiles.Content, "art/battle/enemies");
        var drawn = File.ReadLines(Path.Combine(folder, "models.list")).Where(static line => line.Length > 0 && line[0] != '#')
            .Select(static line => line.Split('\t')).ToDictionary(static row => int.Parse(row[0], CultureInfo.InvariantCulture), row => Looks(folder, row[1], int.Parse(row[2], CultureInfo.InvariantCulture)));

        var missing = GDAT.monster_dat_tbl2.Select(static (row, enemy) => (enemy, Model: row[0] & 0xFF, Colour: row[0] >> 8))
            .Where(look => !drawn.TryGetValue(look.Model, out var looks) || look.Colour >= looks.Count || !looks[look.Colour]);

        Assert.Empty(missing);
    }

    [Theory]
    [InlineData("v0", 20)]
    [InlineData("v1", 50)]
    public void A_colour_can_have_parts_of_its_own_that_show_the_usual_ones(string colour, int width)
    {
        var drawing = new SvgFile("""
            <svg xmlns="http://www.w3.org/2000/svg"><style>.v0{fill:#f00}.v1{fill:#0f0}</style><defs>
            <g id="hat"><path d="M0 0h20v20h-20z"/></g><g id="hat-v1"><use href="#hat"/><path d="M30 0h20v20h-20z"/></g><g id="pose"><use href="#hat"/></g>
            </defs></svg>
            """u8.ToArray());
        Assert.Equal(width, drawing.Around(XElement.Parse($"<g xmlns='http://www.w3.org/2000/svg' class='{colour}'><use href='#pose'/></g>")).Width, 2f);
    }

    /// <summary>[colour]: the drawing has it.</summary>
    static List<bool> Looks(string folder, string name, int colours)
    {
        var pictures = XDocument.Load(Path.Combine(folder, name + ".svg")).Root!.Elements().Select(static element => (string?)element.Attribute("id")).ToHashSet();
        return [.. Enumerable.Range(0, colours).Select(colour => pictures.Contains(colour == 0 ? name : $"{name}-{colour}"))];
    }
}
