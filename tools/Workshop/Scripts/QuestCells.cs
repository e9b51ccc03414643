using System.Globalization;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>The list of quests leads to whoever asks for something: his cell must be on the map.</summary>
static class QuestCells
{
    const string Table = "tables/quests/sub_quest_rura_tbl.tsv";

    public static void Check(Job job, MapPlaces map)
    {
        if (job.TryRead(Table) == null)
            return;
        var line = 0;
        foreach (var row in job.ReadText(Table).Split('\n'))
        {
            line++;
            if (row.Split('\t') is [var place, var number, var x, var y, ..] && place.EndsWith(':') && Number(number) == map.Number
                && (Number(x) >= map.Width || Number(y) >= map.Height))
                job.Problem(Table, line, $"the map {map.Name} has no cell {x}, {y}: it ends at {map.Width - 1}, {map.Height - 1}");
        }

        static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : -1;
    }
}
