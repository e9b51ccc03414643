using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>Finds room for rectangles on a page: always where they fit most tightly.</summary>
public sealed class Packer(int width, int height)
{
    List<SKRectI> free = [new(0, 0, width, height)];

    /// <summary>Null when there is no room left.</summary>
    public SKPointI? Place(int width, int height)
    {
        SKRectI? best = null;
        var least = (int.MaxValue, int.MaxValue);
        foreach (var room in free)
        {
            if (room.Width < width || room.Height < height)
                continue;
            var (across, down) = (room.Width - width, room.Height - height);
            var rest = (Math.Min(across, down), Math.Max(across, down));
            if (rest.CompareTo(least) < 0)
                (best, least) = (room, rest);
        }
        if (best is not { } found)
            return null;
        Block(SKRectI.Create(found.Left, found.Top, width, height));
        return found.Location;
    }

    /// <summary>Takes a rectangle out of the free room. Free rectangles overlap, so that none is cut too small.</summary>
    public void Block(SKRectI taken)
    {
        var left = new List<SKRectI>();
        foreach (var room in free)
        {
            if (!room.IntersectsWith(taken))
            {
                left.Add(room);
                continue;
            }
            if (taken.Left > room.Left)
                left.Add(room with { Right = taken.Left });
            if (taken.Right < room.Right)
                left.Add(room with { Left = taken.Right });
            if (taken.Top > room.Top)
                left.Add(room with { Bottom = taken.Top });
            if (taken.Bottom < room.Bottom)
                left.Add(room with { Top = taken.Bottom });
        }
        free = [.. left.Where((room, i) => !left.Where((other, j) => i != j && other.Contains(room) && (other != room || j < i)).Any())];
    }
}
