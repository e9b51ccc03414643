using GDATA;
using Valtena.Engine;

/// <summary>
/// The battle's order of painting. Fighters share 24 layers, six for each band between the lines that lie in the background. Before each band
/// lies a line of effects, and one more before all: what is behind a fighter has the line of its band, what covers it the next one.
/// </summary>
public partial class gameSystem
{
    public const int LayersOfBand = 6;

    internal static void DeclareBattleLines()
    {
        var names = new List<string>();
        for (var line = 0; line < GDAT.sortLayerNameTbl.Length; line++)
        {
            names.Add(GDAT.sortLayerNameTbl[line]);
            names.AddRange(GDAT.layerNameTbl.Skip(line * LayersOfBand).Take(LayersOfBand));
        }
        SortingLines.Declare(names);
    }
}
