using SkiaSharp;

namespace Valtena.Workshop.Maps;

/// <summary>
/// Where the pictures are seen of what stands at the places of a map. Things that only answer have no figure of their own: the game hangs
/// its signs over these pictures, and takes clicks on them.
/// </summary>
public static class ThingPictures
{
    /// <summary>For each place its cell, then left, top, width and height in pixels of the map.</summary>
    public static byte[] Of(TiledMap map, MapCells cells, TilePictures pictures)
    {
        var bytes = new ByteList();
        var opaque = new Dictionary<(string, bool), SKRectI>(); // a glass floor is one large picture below many things
        foreach (var place in map.Places.Places.Where(static place => place.Name.Length > 0 && place.Kind is "thing" or "place" or "door").DistinctBy(static place => (place.X, place.Y)))
        {
            var seen = SKRectI.Empty;
            for (var x = place.X; x < Math.Min(place.X + (place.Kind == "thing" ? place.Width : 1), map.Width); x++)
                if (PictureAt(cells, place.Y * map.Width + x, pictures) is { } piece && OpaqueOf(piece) is { IsEmpty: false } picture)
                {
                    picture.Offset(x * MapPlaces.CellSize - piece.Left, place.Y * MapPlaces.CellSize - piece.Top);
                    seen = seen.IsEmpty ? picture : SKRectI.Union(seen, picture);
                }
            if (!seen.IsEmpty)
                bytes.Word(place.X).Word(place.Y).Word(seen.Left).Word(seen.Top).Word(seen.Width).Word(seen.Height);
        }
        return bytes.ToArray();

        SKRectI OpaqueOf(Piece piece)
        {
            var look = (piece.Tile, piece.IsMirrored);
            return opaque.TryGetValue(look, out var known) ? known : opaque[look] = Opaque(pictures.Find(piece.Tile), piece.IsMirrored);
        }
    }

    /// <summary>What stands in a cell, the last that was put there. Where only upper parts of pictures are, it is the lowest of these.</summary>
    static Piece? PictureAt(MapCells cells, int cell, TilePictures pictures)
    {
        Piece[] pieces = [.. cells.Ground[cell].Skip(1), .. cells.Above[cell], .. cells.Things[cell]];
        return pieces.Length == 0 ? null
            : Array.FindLastIndex(pieces, piece => piece.Top + MapPlaces.CellSize >= HeightOf(piece)) is >= 0 and var last ? pieces[last] : pieces.MinBy(HeightOf);

        float HeightOf(Piece piece) => pictures.Drawing(piece.Tile)?.Height ?? 0;
    }

    /// <summary>The part of a picture through which one can't see.</summary>
    static SKRectI Opaque(SKBitmap? picture, bool isMirrored)
    {
        const int Scale = PartSheet.Scale, Least = 128, Bytes = 4;
        if (picture == null)
            return SKRectI.Empty;
        var pixels = picture.GetPixelSpan();
        int width = picture.Width, height = picture.Height, left = width, top = height, right = 0, bottom = 0;
        for (var i = 0; i < width * height; i++)
            if (pixels[i * Bytes + Bytes - 1] >= Least)
                (left, top, right, bottom) = (Math.Min(left, i % width), Math.Min(top, i / width), Math.Max(right, i % width + 1), i / width + 1);
        if (isMirrored)
            (left, right) = (width - right, width - left);
        return right == 0 ? SKRectI.Empty : new(left / Scale, top / Scale, right / Scale, bottom / Scale);
    }
}
