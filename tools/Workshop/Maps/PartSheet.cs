using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>A piece of a picture in a cell: which one, what is left and above of the cell, and whether it is mirrored.</summary>
public readonly record struct Piece(string Tile, int Left, int Top, bool IsMirrored);

/// <summary>
/// The parts of which all maps of a set are put together: each is what lies in a cell, one piece over the other. Equal cells
/// share one. Some numbers move by themselves in the game, or do something else: they are kept for the cells that need it.
/// </summary>
public sealed class PartSheet(MapSet set, int most, MapSet.PartNumbers special)
{
    public const int PartsPerRow = 34, Scale = 2;
    const int Cell = MapPlaces.CellSize;

    sealed record Part(Piece[] Pieces, byte Use);

    readonly Dictionary<string, int> numbers = [];
    readonly SortedDictionary<int, Part> parts = [];
    readonly List<int[]> moving = [.. special.Moving];
    readonly (Queue<int> Numbers, string[] Tiles)[] kept = [.. special.Kept.Select(static row => (new Queue<int>(row.Numbers), row.Tiles))];
    readonly HashSet<int> taken = [.. special.Moving.SelectMany(static row => row), .. special.Kept.SelectMany(static row => row.Numbers), .. special.Unused];
    int next;

    public bool IsFull => next > most + 1;

    public int Count => parts.Count;

    /// <summary>What a part does, by its number.</summary>
    public IEnumerable<(int Number, byte Use)> Uses => parts.Select(static part => (part.Key, part.Value.Use));

    /// <summary>The number of a part. The use is its class in the game.</summary>
    public int Find(IReadOnlyList<Piece> pieces, byte use)
    {
        var key = use + "|" + string.Join('|', pieces);
        if (numbers.TryGetValue(key, out var number))
            return number;
        var pictures = pieces.Max(piece => set.Moves.TryGetValue(piece.Tile, out var all) ? all.Length : 0);
        // Two pictures fill three or four numbers, more of them one each.
        if (pictures > 0 && moving.Find(row => row.Length >= pictures && row.Length <= 2 * pictures) is { } frames)
        {
            moving.Remove(frames);
            for (var i = 0; i < frames.Length; i++)
                parts[frames[i]] = new([.. pieces.Select(piece => set.Moves.TryGetValue(piece.Tile, out var all) ? piece with { Tile = all[i % all.Length] } : piece)], use);
            return numbers[key] = frames[0];
        }
        foreach (var (free, tiles) in kept)
            if (pieces.All(piece => MapSet.Matches(tiles, piece.Tile)) && free.TryDequeue(out var own))
            {
                parts[own] = new([.. pieces], use);
                return numbers[key] = own;
            }
        while (taken.Contains(next))
            next++;
        parts[next] = new([.. pieces], use);
        return numbers[key] = next++;
    }

    public SKBitmap Draw(Func<string, SKImage?> find)
    {
        var rows = parts.Count == 0 ? 1 : parts.Keys.Max() / PartsPerRow + 1;
        var sheet = new SKBitmap(new SKImageInfo(PartsPerRow * Cell * Scale, rows * Cell * Scale, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Transparent);
        foreach (var (number, part) in parts)
            DrawPieces(canvas, part.Pieces, number % PartsPerRow * Cell * Scale, number / PartsPerRow * Cell * Scale, find);
        canvas.Flush();
        return sheet;
    }

    /// <summary>Draws a cell, in pixels of the sheet.</summary>
    public static void DrawPieces(SKCanvas canvas, IEnumerable<Piece> pieces, int x, int y, Func<string, SKImage?> find)
    {
        foreach (var piece in pieces)
        {
            if (find(piece.Tile) is not { } image)
                continue;
            canvas.Save();
            canvas.ClipRect(SKRect.Create(x, y, Cell * Scale, Cell * Scale));
            canvas.Translate(x - piece.Left * Scale, y - piece.Top * Scale);
            if (piece.IsMirrored)
                canvas.Scale(-1, 1, image.Width / 2f, 0);
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
            canvas.Restore();
        }
    }

    public byte[] Picture(Func<string, SKImage?> find)
    {
        using var sheet = Draw(find);
        return PictureMaker.Encode(sheet);
    }
}
