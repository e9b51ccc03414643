namespace Valtena.Game.Tests;

/// <summary>Patterns without pictures: each is cut from a place of the sheet that tells its number.</summary>
static class NumberedPatterns
{
    const int Slot = 5, Across = 50;

    /// <summary>Gives all patterns the sheet of the stage, 200 × 100 units, and a size.</summary>
    public static void NumberPatterns(this RenderStage stage, int width = 1, int height = 1)
    {
        (stage.Core.shared_data.all_img[Slot], stage.App.img_type_tbl[Slot]) = (5, 1);
        for (var pattern = 0; pattern < stage.App.all_idx.Length; pattern++)
        {
            stage.App.all_idx[pattern] = Slot;
            new[] { (short)(pattern % Across), (short)(pattern / Across), (short)width, (short)height }.CopyTo(stage.App.all_ptn, pattern * 4);
        }
    }

    /// <summary>What a layer shows, in order: "pattern at x,y", and its size where it is not 1 × 1.</summary>
    public static string Patterns(this RequestList layer)
    {
        var seen = new List<string>();
        for (var request = 0; request < layer.Count; request++)
        {
            var corners = layer.CornersOf(request);
            int pattern = (int)MathF.Round(corners[0].Uv.X * 200) + Across * (int)MathF.Round(corners[0].Uv.Y * 100);
            var (place, end) = (corners[0].Position, corners[2].Position);
            var size = MathF.Round(end.X - place.X, 1) == 1 ? "" : FormattableString.Invariant($" {MathF.Round(end.X - place.X, 1)}x{MathF.Round(end.Y - place.Y, 1)}");
            seen.Add($"{pattern} at {place.X},{place.Y}{size}");
        }
        return string.Join("; ", seen);
    }
}
