using System.Globalization;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// Enemies in the order of turns, a picture for each colour, so that two kin can be told apart. content/art/icons/turns.scene shows them in
/// their first colour, which is on the battle's sheet; the others are cut out at the same place.
/// </summary>
public sealed class TurnFaceMaker : IMaker
{
    const string Folder = "art/battle/enemies/", Scenes = "art/icons/turns.scene";

    public string Sources => Folder + "*.svg";

    public void Make(Job job)
    {
        const int Model = 0, Drawing = 1, Colors = 2, Scale = 2;
        foreach (var (_, row) in FigureMaker.Rows(job, Folder + "models.list"))
            if (row[Drawing] == job.Name)
                for (var color = 1; color < int.Parse(row[Colors], CultureInfo.InvariantCulture); color++)
                {
                    var scenes = job.ReadText(Scenes).Replace($"#{job.Name}\t", $"#{job.Name}-{color}\t", StringComparison.Ordinal);
                    if (new SceneFile(job, new(job), Scenes, scenes).Find(job.Name) is not { } picture)
                        continue;
                    using SKBitmap pixels = picture.Render((int)picture.Width * Scale, (int)picture.Height * Scale);
                    PictureMaker.Write(job, $"mon/turns/mon{int.Parse(row[Model], CultureInfo.InvariantCulture):00}p{color}", Scale, pixels);
                }
    }
}
