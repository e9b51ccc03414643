using Valtena.Engine;

/// <summary>A picture of soft clouds that goes on over its edges, for fog and shimmering air. Each brightness covers an equal part of it.</summary>
static class Clouds
{
    const int Size = 128, Coarsest = 4, Finest = 32;

    public static Texture Picture => field ??= Make();

    static Texture Make()
    {
        var heights = new float[Size * Size];
        for (var cells = Coarsest; cells <= Finest; cells *= 2)
            for (var i = 0; i < heights.Length; i++)
                heights[i] += Height(i % Size * cells / (float)Size, i / Size * cells / (float)Size, cells) / cells;
        int[] byHeight = [.. Enumerable.Range(0, heights.Length)];
        Array.Sort(heights, byHeight);
        var picture = new Texture(Size, Size, name: "clouds") { Repeats = true };
        for (var rank = 0; rank < byHeight.Length; rank++)
            picture.Pixels.AsSpan(byHeight[rank] * 4, 4).Fill((byte)(rank * 255L / (byHeight.Length - 1)));
        for (var i = 3; i < heights.Length * 4; i += 4)
            picture.Pixels[i] = 255;
        return picture;
    }

    /// <summary>Between four chances at the corners of a cell.</summary>
    static float Height(float x, float y, int cells)
    {
        int left = (int)x, top = (int)y;
        float across = Soft(x - left), down = Soft(y - top);
        return float.Lerp(float.Lerp(At(0, 0), At(1, 0), across), float.Lerp(At(0, 1), At(1, 1), across), down);

        float At(int right, int below)
        {
            var number = (uint)((left + right) % cells * 73856093 ^ (top + below) % cells * 19349663 ^ cells * 83492791) * 2654435761;
            return (number >> 16 & 1023) / 1023f;
        }

        static float Soft(float share) => share * share * (3 - 2 * share);
    }
}
