using GDATA;
using Valtena.Engine;

/// <summary>
/// The battle's order of painting. Fighters share 24 layers, six for each band between the lines that lie in the background. After a band
/// come the effects of its line: they cover who stands in the band, and are covered by who stands further in front.
/// </summary>
public partial class gameSystem
{
    public const int LayersOfBand = 6;

    internal static void DeclareBattleLines()
    {
        var names = new List<string>();
        for (var line = 0; line < GDAT.sortLayerNameTbl.Length; line++)
        {
            names.AddRange(GDAT.layerNameTbl.Skip(line * LayersOfBand).Take(LayersOfBand));
            names.Add(GDAT.sortLayerNameTbl[line]);
        }
        SortingLines.Declare(names);
    }
}
