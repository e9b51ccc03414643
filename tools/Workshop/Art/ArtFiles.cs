using System.Xml;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>Finds the pictures that a list names: "ui/icons.svg#sword", "back/title.svg" or a PNG. Reads each file once.</summary>
public sealed class ArtFiles(Job job)
{
    readonly Dictionary<string, SvgFile?> drawings = [];

    /// <summary>Null, and a problem with the list's line, when there is no such picture.</summary>
    public ArtPicture? Find(string reference, int line, float[]? size = null)
    {
        var (file, id) = reference.Split('#') is [var before, var after] ? (before, after) : (reference, "");
        try
        {
            if (!file.EndsWith(".svg", StringComparison.Ordinal))
                return ReadPixels(file, line);
            if (ReadDrawing(file, line) is not { } drawing)
                return null;
            if (id.Length == 0)
                return drawing.Whole();
            if (drawing.Has(id))
                return drawing.Group(id, size);
            job.Problem(line, $"there is no '{id}' in art/{file}");
        }
        catch (FormatException error)
        {
            job.Problem(line, $"art/{file}: {error.Message}");
        }
        return null;
    }

    SvgFile? ReadDrawing(string file, int line)
    {
        if (drawings.TryGetValue(file, out var known))
            return known;
        SvgFile? drawing = null;
        try
        {
            if (job.TryRead("art/" + file) is { } content)
                drawing = new(content);
            else
                job.Problem(line, $"there is no file art/{file}");
        }
        catch (XmlException error)
        {
            job.Problem("art/" + file, error.LineNumber, error.Message);
        }
        return drawings[file] = drawing;
    }

    ArtPicture? ReadPixels(string file, int line)
    {
        if (job.TryRead("art/" + file) is not { } content)
            job.Problem(line, $"there is no file art/{file}");
        else if (SKImage.FromEncodedData(content) is { } image)
            return new(image.Width, image.Height, canvas => canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKCubicResampler.Mitchell)));
        else
            job.Problem(line, $"art/{file} is not a picture");
        return null;
    }
}
