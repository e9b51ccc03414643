using System.Runtime.InteropServices;
using System.Security.Cryptography;
using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>
/// The picture of a map's parts, side by side and without holes: what looks the same is there once. Beside it stands where
/// each part lies there, and what follows where it moves (<see cref="MapSheet"/> reads both).
/// </summary>
public sealed class PartSheet(Func<string, SKImage?> find)
{
    public const int Scale = 2;

    const int Pixels = MapPlaces.CellSize * Scale;

    /// <summary>Steps of the map's clock for each picture of what has two, and of what has more.</summary>
    const int SlowStep = 20, FastStep = 10;

    /// <summary>The pixels of each place.</summary>
    readonly List<byte[]> looks = [];
    readonly Dictionary<string, int> places = [];

    /// <summary>Adds to a job the picture NAME and the list NAME_parts.</summary>
    public static void Write(Job job, string name, MapParts parts, MapSet set, Func<string, SKImage?> find)
    {
        var sheet = new PartSheet(find);
        var numbers = new ByteList().Word(parts.Count);
        var movements = new ByteList();
        for (var number = 0; number < parts.Count; number++)
        {
            var (ticks, steps) = parts.All.TryGetValue(number, out var part) ? sheet.Add(part.Pieces, set.Moves) : (0, [MapSheet.Nowhere]);
            numbers.Word(steps[0]);
            if (steps.Distinct().Count() > 1)
                steps.Aggregate(movements.Word(number).Word(ticks).Word(steps.Length), static (bytes, step) => bytes.Word(step));
        }
        job.Write(name + "_parts.bytes", [.. numbers.ToArray(), .. movements.ToArray()]);
        job.Write(PictureMaker.FileName(name, Scale), sheet.Encode());
    }

    /// <summary>The places of what a part shows, one after the other, and how long each is seen.</summary>
    (int Ticks, int[] Steps) Add(Piece[] pieces, Dictionary<string, string[]> moves)
    {
        var moving = pieces.Select(piece => moves.GetValueOrDefault(piece.Tile, [])).Where(static pictures => pictures.Length > 0).ToArray();
        var ticks = moving.Select(StepOf).DefaultIfEmpty(SlowStep).Min();
        // several movements in one cell begin together again after a while
        var steps = moving.Select(pictures => pictures.Length * StepOf(pictures) / ticks).Aggregate(1, static (all, one) => all * one / Divisor(all, one));
        return (ticks, [.. Enumerable.Range(0, steps).Select(i => Place(pieces.Select(piece
            => moves.TryGetValue(piece.Tile, out var pictures) ? piece with { Tile = pictures[i * ticks / StepOf(pictures) % pictures.Length] } : piece)))]);

        static int StepOf(string[] pictures) => pictures.Length == 2 ? SlowStep : FastStep;
        static int Divisor(int one, int other) => other == 0 ? one : Divisor(other, one % other);
    }

    int Place(IEnumerable<Piece> pieces)
    {
        using var cell = DrawCell(pieces, find);
        var pixels = cell.GetPixelSpan();
        if (pixels.IndexOfAnyExcept((byte)0) < 0)
            return MapSheet.Nowhere;
        var look = Convert.ToBase64String(SHA256.HashData(pixels));
        if (!places.TryGetValue(look, out var place))
        {
            places[look] = place = looks.Count;
            looks.Add(pixels.ToArray());
        }
        return place;
    }

    /// <summary>What lies in a cell, one piece over the other.</summary>
    public static SKBitmap DrawCell(IEnumerable<Piece> pieces, Func<string, SKImage?> find)
    {
        var cell = new SKBitmap(new SKImageInfo(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(cell);
        canvas.Clear(SKColors.Transparent);
        foreach (var piece in pieces)
        {
            if (find(piece.Tile) is not { } image)
                continue;
            canvas.Save();
            canvas.Translate(-piece.Left * Scale, -piece.Top * Scale);
            if (piece.IsMirrored)
                canvas.Scale(-1, 1, image.Width / 2f, 0);
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
            canvas.Restore();
        }
        canvas.Flush();
        return cell;
    }

    byte[] Encode()
    {
        const int Columns = MapSheet.Columns, RowBytes = Pixels * 4;
        using var sheet = new SKBitmap(new SKImageInfo(Math.Clamp(looks.Count, 1, Columns) * Pixels, Math.Max(1, (looks.Count + Columns - 1) / Columns) * Pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        sheet.Erase(SKColors.Transparent);
        var target = MemoryMarshal.CreateSpan(ref MemoryMarshal.GetReference(sheet.GetPixelSpan()), sheet.ByteCount);
        for (var place = 0; place < looks.Count; place++)
            for (var row = 0; row < Pixels; row++)
                looks[place].AsSpan(row * RowBytes, RowBytes).CopyTo(target[((place / Columns * Pixels + row) * sheet.RowBytes + place % Columns * RowBytes)..]);
        return PictureMaker.Encode(sheet);
    }
}
