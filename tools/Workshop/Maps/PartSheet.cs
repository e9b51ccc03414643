using System.Runtime.InteropServices;
using System.Security.Cryptography;
using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>
/// The picture of a map's parts, side by side and without holes: what looks the same is there once. Beside it stands where
/// each part lies there, and what follows where it moves (<see cref="MapSheet"/> reads both).
/// </summary>
public static class PartSheet
{
    public const int Scale = 2;

    const int Pixels = MapPlaces.CellSize * Scale;

    /// <summary>Steps of the map's clock for each picture of what has two, and of what has more.</summary>
    const int SlowStep = 20, FastStep = 10;

    /// <summary>All that the picture of some parts is made of.</summary>
    public static string MadeOf(MapParts parts, MapSet set, TilePictures pictures)
    {
        var tiles = parts.All.Values.SelectMany(static part => part.Pieces).Select(static piece => piece.Tile).Distinct()
            .SelectMany(tile => set.Wide.TryGetValue(tile, out var wide) ? [wide] : set.Moves.GetValueOrDefault(tile, [tile]));
        return string.Join('\n', [.. parts.All.Select(one => OfPart(one.Key, one.Value.Pieces)), .. tiles.Select(OfTile)]);

        string OfPart(int part, Piece[] pieces) => $"{part} {string.Join(' ', pieces)}{(IsWide(pieces, set) ? string.Join(' ', parts.SeenOfWide(part)) : "")}";

        string OfTile(string tile)
            => $"{tile} {pictures.SourceOf(tile)} {(pictures.NightOf(tile) is { } night ? pictures.SourceOf(night) : "")}"
                + (set.Mirrors.TryGetValue(tile, out var hasRim) ? hasRim ? " mirrors inside" : " mirrors" : "");
    }

    /// <summary>Adds to a job the picture NAME and the list NAME_parts.</summary>
    public static void Write(Job job, string name, MapParts parts, MapSet set, TilePictures drawings)
    {
        var find = drawings.Find;
        var shown = parts.All.AsParallel().Select(part => (part.Key, Movement: Show(part.Value.Pieces, set, find, parts.SeenOfWide(part.Key)))).ToDictionary(static part => part.Key, static part => part.Movement);
        var (looks, places) = (new List<byte[]>(), new Dictionary<string, int> { [""] = MapSheet.Nowhere });
        var count = parts.Count;
        var (numbers, covers, movements) = (new ByteList().Word(count), new ByteList(), new ByteList());
        for (var number = 0; number < count; number++)
        {
            var (ticks, pictures) = shown.GetValueOrDefault(number, (0, [("", [])]));
            var steps = Array.ConvertAll(pictures, PlaceOf);
            numbers.Word(steps[0]);
            covers.Word(CoveredBy(pictures[0].Pixels));
            if (steps.Distinct().Count() > 1)
                steps.Aggregate(movements.Word(number).Word(ticks).Word(steps.Length), static (bytes, step) => bytes.Word(step));
            if (!parts.All.TryGetValue(number, out var part))
                continue;
            if (Array.Exists(part.Pieces, Mirrors))
                movements.Word(number).Word(MapSheet.Mirrors).Word(0);
            if (Array.Exists(part.Pieces, piece => drawings.NightOf(piece.Tile) != null))
                movements.Word(number).Word(MapSheet.AtNight).Word(1).Word(PlaceOf(Draw(part.Pieces.Select(piece => piece with { Tile = drawings.NightOf(piece.Tile) ?? piece.Tile }), find)));
        }
        job.Write(name + "_parts.bytes", [.. numbers.ToArray(), .. covers.ToArray(), .. movements.ToArray()]);
        using var sheet = Arrange(looks);
        PictureMaker.Write(job, name, Scale, sheet);

        bool Mirrors(Piece piece) => set.Mirrors.TryGetValue(piece.Tile, out var hasRim) && !(hasRim && IsOutermost(piece));

        bool IsOutermost(Piece piece)
            => drawings.Drawing(piece.Tile) is { } whole && (Math.Min(piece.Left, piece.Top) <= 0 || piece.Left + MapPlaces.CellSize >= whole.Width || piece.Top + MapPlaces.CellSize >= whole.Height);

        int PlaceOf((string Look, byte[] Pixels) picture)
        {
            if (places.TryAdd(picture.Look, looks.Count))
                looks.Add(picture.Pixels);
            return places[picture.Look];
        }
    }

    /// <summary>Which sixteenths of a cell nobody can see through, a bit each, row by row.</summary>
    static int CoveredBy(byte[] pixels)
    {
        const int Side = MapSheet.CoverSide, Patch = Pixels / Side, Opaque = 200, Bytes = 4;
        var covered = 0;
        for (var i = 0; i < Side * Side && pixels.Length > 0; i++)
        {
            int x = i % Side * Patch + Patch / 2, y = i / Side * Patch + Patch / 2;
            covered |= pixels[(y * Pixels + x) * Bytes + Bytes - 1] >= Opaque ? 1 << i : 0;
        }
        return covered;
    }

    /// <summary>What a part shows, one picture after the other, and how long each is seen. Equal looks have one name, and what shows nothing has none.</summary>
    static (int Ticks, (string Look, byte[] Pixels)[] Steps) Show(Piece[] pieces, MapSet set, Func<string, SKBitmap?> find, int[] seenOfWide)
    {
        const int Side = MapSheet.WideSide;
        if (IsWide(pieces, set))
        {
            var drawn = seenOfWide.ToDictionary(static i => i, i => Draw(PiecesAt(pieces, set, i % Side, i / Side), find));
            return (0, [.. Enumerable.Range(0, Side * Side).Select(i => drawn.GetValueOrDefault(i, drawn[seenOfWide[0]]))]);
        }
        var moves = set.Moves;
        var moving = pieces.Select(piece => moves.GetValueOrDefault(piece.Tile, [])).Where(static pictures => pictures.Length > 0).ToArray();
        var ticks = moving.Select(StepOf).DefaultIfEmpty(SlowStep).Min();
        // several movements in one cell begin together again after a while
        var steps = moving.Select(pictures => pictures.Length * StepOf(pictures) / ticks).Aggregate(1, static (all, one) => all * one / Divisor(all, one));
        return (ticks, [.. Enumerable.Range(0, steps).Select(i => Draw(pieces.Select(piece
            => moves.TryGetValue(piece.Tile, out var pictures) ? piece with { Tile = pictures[i * ticks / StepOf(pictures) % pictures.Length] } : piece), find))]);

        static int StepOf(string[] pictures) => pictures.Length == 2 ? SlowStep : FastStep;
        static int Divisor(int one, int other) => other == 0 ? one : Divisor(other, one % other);
    }

    static bool IsWide(Piece[] pieces, MapSet set) => Array.Exists(pieces, piece => set.Wide.ContainsKey(piece.Tile));

    /// <summary>Wide pictures go on from cell to cell.</summary>
    public static IEnumerable<Piece> PiecesAt(IEnumerable<Piece> pieces, MapSet set, int column, int row)
        => pieces.Select(piece => set.Wide.TryGetValue(piece.Tile, out var wide)
            ? new(wide, column % MapSheet.WideSide * MapPlaces.CellSize, row % MapSheet.WideSide * MapPlaces.CellSize, false) : piece);

    static (string Look, byte[] Pixels) Draw(IEnumerable<Piece> pieces, Func<string, SKBitmap?> find)
    {
        var pixels = DrawCell(pieces, find);
        return pixels.AsSpan().IndexOfAnyExcept((byte)0) < 0 ? ("", []) : (Convert.ToBase64String(SHA256.HashData(pixels)), pixels);
    }

    /// <summary>What pixels of a cell are like.</summary>
    public static readonly SKImageInfo Cell = new(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>What lies in a cell, one piece over the other. A map has so many of them that a canvas for each would take most of its time.</summary>
    public static byte[] DrawCell(IEnumerable<Piece> pieces, Func<string, SKBitmap?> find)
    {
        var cell = new byte[Cell.BytesSize];
        var seen = MemoryMarshal.Cast<byte, uint>(cell.AsSpan());
        foreach (var piece in pieces)
        {
            if (find(piece.Tile) is not { } picture)
                continue;
            var (left, top, size) = (piece.Left * Scale, piece.Top * Scale, picture.Info.Size);
            var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
            for (var y = Math.Max(0, -top); y < Math.Min(Pixels, size.Height - top); y++)
            {
                var row = pixels.Slice((top + y) * size.Width, size.Width);
                for (var x = Math.Max(0, -left); x < Math.Min(Pixels, size.Width - left); x++)
                    Lay(row[piece.IsMirrored ? size.Width - 1 - left - x : left + x], ref seen[y * Pixels + x]);
            }
        }
        return cell;
    }

    /// <summary>Lays a pixel over another one, which is seen as far as the upper one lets it through. Both bytes of a pair are reckoned at once.</summary>
    static void Lay(uint upper, ref uint seen)
    {
        const uint Pair = 0x00FF00FF;
        var through = 255 - (upper >> 24);
        if (through == 0)
            seen = upper;
        else if (through < 255)
            seen = upper + (((seen & Pair) * through + Pair) >> 8 & Pair) + (((seen >> 8 & Pair) * through + Pair) & ~Pair);
    }

    static SKBitmap Arrange(List<byte[]> looks)
    {
        const int Columns = MapSheet.Columns, RowBytes = Pixels * 4;
        var sheet = new SKBitmap(new SKImageInfo(Math.Clamp(looks.Count, 1, Columns) * Pixels, Math.Max(1, (looks.Count + Columns - 1) / Columns) * Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        sheet.Erase(SKColors.Transparent);
        var target = MemoryMarshal.CreateSpan(ref MemoryMarshal.GetReference(sheet.GetPixelSpan()), sheet.ByteCount);
        for (var place = 0; place < looks.Count; place++)
            for (var row = 0; row < Pixels; row++)
                looks[place].AsSpan(row * RowBytes, RowBytes).CopyTo(target[((place / Columns * Pixels + row) * sheet.RowBytes + place % Columns * RowBytes)..]);
        return sheet;
    }
}
