using System.Globalization;
using System.Numerics;
using Valtena.Engine;

namespace RoREZ;

/// <summary>Where the bestiary shows each enemy, and how large, by the number of the enemy's picture.</summary>
public sealed class ZukanEnemyTable
{
    static ZukanEnemyTable? table;

    public required Vector2[] zukan_mon_pos_tbl { get; init; }

    public required Vector2[] zukan_scale_pos_tbl { get; init; }

    /// <summary>None when the game has no such table: a text with x, y and the scales across and up in each line.</summary>
    public static ZukanEnemyTable? Get() => table ??= Load();

    static ZukanEnemyTable? Load()
    {
        if (Runtime.Current.Resources.LoadText(nameof(ZukanEnemyTable)) is not { } text)
            return null;
        var rows = text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(static line => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
                .Select(static value => float.Parse(value, CultureInfo.InvariantCulture)).ToArray()).ToArray();
        return new ZukanEnemyTable
        {
            zukan_mon_pos_tbl = [.. rows.Select(static row => new Vector2(row[0], row[1]))],
            zukan_scale_pos_tbl = [.. rows.Select(static row => new Vector2(row[2], row[3]))],
        };
    }
}
