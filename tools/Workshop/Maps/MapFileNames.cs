using Valtena.Game.Data;

namespace Valtena.Workshop.Maps;

/// <summary>What the game calls the files of a map: the tables map_ptn_file_tbl and map_atr_file_table tell it by the map's number.</summary>
public sealed class MapFileNames
{
    public const int Count = 41;

    const int FewestKinds = 13, MostKinds = 19;

    readonly string[] files, pictures;

    public MapFileNames(Job job, int number)
    {
        files = Rows("map_ptn_file_tbl", FewestKinds, MostKinds)[number];
        pictures = Rows("map_atr_file_table", 5, 5)[number];
        PictureSet = Array.FindIndex(Rows("map_png_name_tbl", 1, 1), row => row[0] == pictures[1]);

        string[][] Rows(string table, int least, int most)
            => new TableFile(job.ReadTable($"tables/maps/{table}.tsv")).Rows<string>(.., least, most);
    }

    /// <summary>Numbers that a map can have.</summary>
    public static bool IsMap(int number) => number is >= 0 and < Count;

    /// <summary>The file of a kind, one of <see cref="MapFile"/>.</summary>
    public string this[int kind] => files[kind] + ".bytes";

    /// <summary>What parts do to those who walk there.</summary>
    public string Classes => pictures[0] + ".bytes";

    public string MiniMap => pictures[3];

    /// <summary>The pictures of the ground, and of what lies on it.</summary>
    public string Ground => MapFile.PictureOf(files[MapFile.Ground], MapFile.GroundPicture);

    public string Things => MapFile.PictureOf(files[MapFile.Ground], MapFile.ThingsPicture);

    /// <summary>The row of map_png_name_tbl: the game has plans of its own for places of each.</summary>
    public int PictureSet { get; }

    /// <summary>The game's short name for them: "m0" for towns.</summary>
    public string Game => pictures[1].Split('_')[0];
}
