using System.Xml;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// Finds the pictures that a list names: "ui/icons.svg#sword", "back/title.svg", "help/pages.scene#walk", a PNG, or a map:
/// "maps/world.tmx". Reads each file once.
/// </summary>
public sealed class ArtFiles(Job job)
{
    readonly Dictionary<string, SvgFile?> drawings = [];
    readonly Dictionary<string, SceneFile?> scenes = [];

    /// <summary>Null, and a problem with the line of the list (the job's source, or another file), when there is no such picture.</summary>
    public ArtPicture? Find(string reference, int line, float[]? size = null, string? list = null)
    {
        list ??= job.Source;
        var (file, id) = reference.Split('#') is [var before, var after] ? (before, after) : (reference, "");
        try
        {
            if (file.EndsWith(".scene", StringComparison.Ordinal))
                return FindScene(file, id, line, list);
            if (file.EndsWith(".tmx", StringComparison.Ordinal))
                return job.DrawMap(this, Path.GetFileNameWithoutExtension(file));
            if (!file.EndsWith(".svg", StringComparison.Ordinal))
                return ReadPixels(file, line, list);
            if (ReadDrawing(file, line, list) is not { } drawing)
                return null;
            if (id.Length == 0)
                return drawing.Whole();
            if (drawing.Find(id)?.Attribute("data-scene") is { } scene)
                return Find(scene.Value, line, size, list); // a map below glass, for instance
            if (drawing.Has(id))
                return drawing.Group(id, size);
            job.Problem(list, line, $"there is no '{id}' in art/{file}");
        }
        catch (FormatException error)
        {
            job.Problem(list, line, $"art/{file}: {error.Message}");
        }
        return null;
    }

    /// <summary>Whether a drawing has this picture. Unlike Find, it finds nothing wrong when there is none.</summary>
    public bool Has(string file, string id) => ReadDrawing(file, 0, job.Source)?.Has(id) == true;

    SvgFile? ReadDrawing(string file, int line, string list)
    {
        if (drawings.TryGetValue(file, out var known))
            return known;
        SvgFile? drawing = null;
        try
        {
            if (job.TryRead("art/" + file) is { } content)
                drawing = job.Drawn?.Open(content) ?? new(content);
            else
                job.Problem(list, line, $"there is no file art/{file}");
        }
        catch (XmlException error)
        {
            job.Problem("art/" + file, error.LineNumber, error.Message);
        }
        return drawings[file] = drawing;
    }

    ArtPicture? FindScene(string file, string name, int line, string list)
    {
        if (!scenes.TryGetValue(file, out var scene))
            scenes[file] = scene = job.TryRead("art/" + file) != null
                ? new(job, this, "art/" + file, job.ReadText("art/" + file))
                : null;
        if (scene?.Find(name) is { } picture)
            return picture;
        job.Problem(list, line, scene == null ? $"there is no file art/{file}" : $"there is no '{name}' in art/{file}");
        return null;
    }

    ArtPicture? ReadPixels(string file, int line, string list)
    {
        if (job.TryRead("art/" + file) is not { } content)
            job.Problem(list, line, $"there is no file art/{file}");
        else if (DecodeWhole(content) is { } image)
            return new(image.Width, image.Height, canvas => canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKCubicResampler.Mitchell)));
        else
            job.Problem("art/" + file, 0, "this is no picture, or only a part of one: save it again");
        return null;
    }

    /// <summary>Null also for a picture whose end is missing, which a decoder would fill up with black.</summary>
    static SKImage? DecodeWhole(byte[] content)
    {
        using var codec = SKCodec.Create(new SKMemoryStream(content));
        if (codec == null)
            return null;
        using var pixels = new SKBitmap(codec.Info);
        return codec.GetPixels(pixels.Info, pixels.GetPixels()) == SKCodecResult.Success ? SKImage.FromBitmap(pixels) : null;
    }
}
