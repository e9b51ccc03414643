using System.Globalization;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// Enemies in the order of turns, a picture for each colour, so that two kin can be told apart. content/art/icons/turns.scene shows them in
/// their first colour, which is on the battle's sheet; the others are cut out at the same place. Who is not on that sheet needs no scene.
/// </summary>
public sealed class TurnFaceMaker : IMaker
{
    const string Folder = "art/battle/enemies/", Scenes = "art/icons/turns.scene", Sheet = "art/sheets/set_006.sheet";

    public string Sources => Folder + "*.svg";

    public void Make(Job job)
    {
        const int Model = 0, Drawing = 1, Colors = 2, Scale = 2;
        var isOnSheet = job.ReadText(Sheet).Contains($"{Path.GetFileName(Scenes)}#{job.Name}\n", StringComparison.Ordinal);
        foreach (var (_, row) in FigureMaker.Rows(job, Folder + "models.list"))
            if (row[Drawing] == job.Name)
                for (var color = isOnSheet ? 1 : 0; color < int.Parse(row[Colors], CultureInfo.InvariantCulture); color++)
                {
                    var scenes = job.ReadText(Scenes);
                    if (!scenes.Contains($"[{job.Name} ", StringComparison.Ordinal))
                        scenes += UpperPart(row);
                    if (color > 0)
                        scenes = scenes.Replace($"#{job.Name}\t", $"#{job.Name}-{color}\t", StringComparison.Ordinal);
                    if (new SceneFile(job, new(job), Scenes, scenes).Find(job.Name) is not { } picture)
                        continue;
                    using SKBitmap pixels = picture.Render((int)picture.Width * Scale, (int)picture.Height * Scale);
                    PictureMaker.Write(job, $"mon/turns/mon{int.Parse(row[Model], CultureInfo.InvariantCulture):00}p{color}", Scale, pixels);
                }
    }

    /// <summary>A scene for who has none: all of a small figure, head and shoulders of a tall one.</summary>
    static string UpperPart(string[] row)
    {
        const int Drawing = 1, Pose = 3, Foot = 4, Height = 5;
        const float Width = 60, Share = 0.6f, Small = 118, Ratio = 56 / Width;
        var (pose, foot, height) = (Numbers(row[Pose]), Numbers(row[Foot]), Numbers(row[Height])[0]);
        var size = MathF.Min(MathF.Max(Share * height, Small) / Ratio, pose[0]);
        var (left, top) = (Math.Clamp(foot[0] - size / 2, 0, pose[0] - size), MathF.Max(foot[1] - height, 0));
        return string.Create(CultureInfo.InvariantCulture, $"""

            [{row[Drawing]} 60x56 9]
            icons/battle.svg#turn-ground	@0,0
            battle/enemies/{row[Drawing]}.svg#{row[Drawing]}	+{left:0},{top:0},{size:0},{size * Ratio:0} {100 * Width / size:0.0}%
            icons/battle.svg#turn-rim	@0,0

            """);
    }

    static float[] Numbers(string text) => Array.ConvertAll(text.Split(' '), static number => float.Parse(number, CultureInfo.InvariantCulture));
}
