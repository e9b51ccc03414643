/*
 * Walks the map tables and reports rows whose numbers point at nothing. The methods marked
 * DataCheck share no state and do not depend on each other's order. Each loops over a table and
 * passes the table's name and row to the report, then goes on, so one run can list many faults.
 */
using static GDATA.GDAT;

namespace Valtena.Game.Data.Checks;

/// <summary>Maps, their characters, destinations and boxes name only what there is.</summary>
static class CoreTableChecks
{
    const int Patterns = gameSystem.PeoplePatterns + gameSystem.ObjectPatterns, FixedPattern = 0x8000;

    [DataCheck]
    static void MapsHaveTheirLooks(DataReport report)
    {
        for (var map = 0; map < gameSystem.MapCount; map++)
        {
            // The range test comes first because the set number then indexes map_png_name_tbl; a
            // bad number is reported instead of throwing.
            if (map_png_tbl[map][0] is < 0 or >= gameSystem.PartsSets)
                report.Add($"map_png_tbl {map}: there is no parts set {map_png_tbl[map][0]}");
            else if (map_png_name_tbl[map_png_tbl[map][0]][0] != map_atr_file_table[map][1])
                report.Add($"map_png_tbl {map}: its map parts are {map_atr_file_table[map][1]}");
            if (bloomUseMapTbl[map] < -1 || bloomUseMapTbl[map] >= bloomDataTbl.Length)
                report.Add($"bloomUseMapTbl {map}: bloomDataTbl has no row {bloomUseMapTbl[map]}");
        }
    }

    [DataCheck]
    static void CharactersHavePictures(DataReport report)
    {
        for (var character = 0; character < chr_ptn_idx_tbl.Length; character++)
        {
            // The cast keeps the top bit from making the number negative: a stored -32763 becomes
            // 0x8005, which is pattern 5, while 12 stays row 12 of chr_ptn_tbl.
            var row = (ushort)chr_ptn_idx_tbl[character].ptn;
            if (row >= FixedPattern ? row - FixedPattern >= Patterns : row >= chr_ptn_tbl.Length)
                report.Add($"chr_ptn_idx_tbl {character}: there is no such row or pattern");
        }
        for (var row = 0; row < chr_ptn_tbl.Length; row++)
            foreach (var pattern in chr_ptn_tbl[row])
                if (pattern is < -1 or >= Patterns)
                    report.Add($"chr_ptn_tbl {row}: there is no pattern {pattern}");
    }

    [DataCheck]
    static void DestinationsCanBeReached(DataReport report)
    {
        // RowOf gives a row of -1 for a destination beyond the table, so IsMap fails and it is
        // reported. Places with Hide other than 0 are skipped.
        foreach (var place in world_point_table)
            if (place.Hide == 0 && !gameSystem.IsMap(gameSystem.RowOf(map_escape_tbl, place.DestNum)[0]))
                report.Add($"map_escape_tbl {place.DestNum}: the world map shows this destination, but no map is there");
    }

    /// <summary>Saved games know a box by its place among those of its map, and a map has room for sixteen.</summary>
    [DataCheck]
    static void BoxesHoldSomething(DataReport report)
    {
        var boxesOfMap = new int[gameSystem.MapCount];
        for (var box = 0; box < treasure_boxes.Length; box++)
        {
            // Counting happens only for a valid map, so the seventeenth box is reported. A count
            // above 1 means an earlier row exists, so box - 1 stays in range.
            var (map, x, y, item, amount) = (treasure_boxes[box][0], treasure_boxes[box][1], treasure_boxes[box][2], treasure_boxes[box][3], treasure_boxes[box][4]);
            if (!gameSystem.IsMap(map) || ++boxesOfMap[map] > 16)
                report.Add($"treasure_boxes {box}: map {map} has no room for it");
            else if (boxesOfMap[map] > 1 && treasure_boxes[box - 1][0] != map)
                report.Add($"treasure_boxes {box}: the boxes of map {map} do not stand together");
            // 0 0 passes, 3 0 does not.
            if ((x == 0) != (y == 0))
                report.Add($"treasure_boxes {box}: a box lies on a cell from 1 1 on, or is 0 0 and not there");
            // The item's row is read only once ItemChecks.Item has returned true.
            if (ItemChecks.Item(report, $"treasure_boxes {box}", item) && item_dat_tbl[item][0] == 0)
                report.Add($"treasure_boxes {box}: item {item} is not in use");
            if (amount < 1)
                report.Add($"treasure_boxes {box}: it is empty");
        }
    }
}
