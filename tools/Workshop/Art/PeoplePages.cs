using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>Two pages on which everybody stands beside everybody else: figures of maps from three sides, and the faces of all who speak.</summary>
public sealed class PeoplePages(string contentFolder, string target)
{
    const int FaceSize = 190;

    readonly Job job = new(contentFolder, "art/field/shadow.svg");

    public bool Write()
    {
        WritePage("people.png", "field", PeopleSheet.Cell, "down-0", "left-0", "up-0");
        WritePage("faces.png", "portrait", null, "calm");
        foreach (var problem in job.Problems)
            Console.Error.WriteLine(problem);
        return job.Problems.Count == 0;
    }

    void WritePage(string file, string folder, float[]? size, params string[] views)
    {
        var art = new ArtFiles(job);
        var drawings = job.Find($"art/{folder}/*.svg").Select(static path => path["art/".Length..]).Where(path => art.Has(path, views[0]))
            .Select(path => (Name: Path.GetFileNameWithoutExtension(path), Views: views.Select(view => art.Find($"{path}#{view}", 0, size)!).ToArray())).ToArray();
        var page = new ContactPage(FaceSize);
        foreach (var (name, picture) in drawings.AsParallel().AsOrdered().Select(static one => (one.Name, SideBySide(one.Views))))
            using (picture)
                page.Add(name, picture);
        page.Write(Path.Combine(target, file));
    }

    static SKBitmap SideBySide(ArtPicture[] views)
    {
        var (width, height) = ((int)views[0].Width, (int)views[0].Height);
        var picture = new SKBitmap(new SKImageInfo(width * views.Length, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        for (var i = 0; i < views.Length; i++)
            using (var view = SKImage.FromBitmap(views[i].Render(width, height)))
                canvas.DrawImage(view, i * width, 0, SKSamplingOptions.Default);
        return picture;
    }
}
