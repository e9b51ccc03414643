using System.Globalization;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// Pictures that are put together from others, one above the other. "[walk 504x142 12]" begins the scene "walk", with corners
/// that are round by 12; then one line a picture, see content/art/README.md. A picture's own 0,0 (a person's feet) lies where
/// the line says.
/// </summary>
public sealed class SceneFile
{
    sealed record Layer(SKPoint Place, float Scale, SKSize Size, bool Tiled, bool Mirrored)
    {
        public ArtPicture Picture { get; init; } = null!;

        /// <summary>The piece that is cut out of the picture; empty takes the whole picture.</summary>
        public SKRect Cut { get; init; }
    }

    sealed record Section(float Width, float Height, float Round)
    {
        public List<(int Line, string[] Words)> Rows { get; } = [];
    }

    readonly Job job;
    readonly ArtFiles art;
    readonly string path;
    readonly Dictionary<string, Section> sections = [];

    public SceneFile(Job job, ArtFiles art, string path, string text)
    {
        (this.job, this.art, this.path) = (job, art, path);
        Section? section = null;
        var line = 0;
        foreach (var row in text.Split('\n'))
        {
            line++;
            var words = row.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
                continue;
            if (words[0].StartsWith('[') && ReadHead(row.Trim()) is var (name, width, height, round))
                sections[name] = section = new(width, height, round);
            else if (section != null && !words[0].StartsWith('['))
                section.Rows.Add((line, words));
            else
                job.Problem(path, line, $"'{row.Trim()}' is not understood; a scene begins with \"[talk 504x142 12]\"");
        }
    }

    /// <summary>Looks only for the pictures of this scene. Null when there is none of this name.</summary>
    public ArtPicture? Find(string name)
    {
        if (!sections.Remove(name, out var section)) // while it is put together, too: a scene cannot show itself
            return null;
        var layers = new List<Layer>();
        foreach (var (line, words) in section.Rows)
            if (ReadLayer(words) is not { } layer)
                job.Problem(path, line, $"'{string.Join(' ', words)}' is not understood; a picture is written as \"ui/ui.svg#window @20,14 464x54\"");
            else if (art.Find(words[0], line, list: path) is { } picture)
                layers.Add(layer with
                {
                    Picture = layer.Cut.IsEmpty ? picture : picture.Cut(layer.Cut.Left, layer.Cut.Top, layer.Cut.Width, layer.Cut.Height),
                });
        sections[name] = section;
        return Scene(layers, section.Width, section.Height, section.Round);
    }

    static (string Name, float Width, float Height, float Round)? ReadHead(string row)
        => row[1..].TrimEnd(']').Split(' ') is [var name, var size, .. var round] && row.EndsWith(']')
            && Numbers(size, 'x') is [var width, var height] && (round.Length == 0 || Numbers(round[0], ',') is [_])
            ? (name, width, height, round.Length == 0 ? 0 : Numbers(round[0], ',')![0])
            : null;

    /// <summary>How a picture is shown; the picture itself is still missing.</summary>
    static Layer? ReadLayer(string[] words)
    {
        if (!words[0].Contains('.'))
            return null;
        var layer = new Layer(default, 1, default, false, false);
        foreach (var word in words.AsSpan(1))
            if (word is "tiled")
                layer = layer with { Tiled = true };
            else if (word is "mirrored")
                layer = layer with { Mirrored = true };
            else if (word[0] == '@' && Numbers(word[1..], ',') is [var x, var y])
                layer = layer with { Place = new(x, y) };
            else if (word[0] == '+' && Numbers(word[1..], ',') is [var left, var top, var wide, var high])
                layer = layer with { Cut = SKRect.Create(left, top, wide, high) };
            else if (word[^1] == '%' && Numbers(word[..^1], ',') is [var percent])
                layer = layer with { Scale = percent / 100 };
            else if (Numbers(word, 'x') is [var width, var height])
                layer = layer with { Size = new(width, height) };
            else
                return null;
        return layer;
    }

    ArtPicture Scene(List<Layer> layers, float width, float height, float round) => new(width, height, canvas =>
    {
        canvas.ClipRoundRect(new SKRoundRect(new SKRect(0, 0, width, height), round), antialias: true);
        foreach (var layer in layers)
        {
            canvas.Save();
            canvas.Translate(layer.Place);
            canvas.Scale(layer.Mirrored ? -layer.Scale : layer.Scale, layer.Scale);
            canvas.Translate(-layer.Picture.Origin.X, -layer.Picture.Origin.Y);
            Draw(canvas, layer);
            canvas.Restore();
        }
    })
    {
        Drawn = job.Drawn,
        Source = layers.TrueForAll(static layer => layer.Picture.Source != null)
            ? string.Join('\n', layers.Select(static layer => FormattableString.Invariant($"{layer.Place} {layer.Scale} {layer.Size} {layer.Tiled} {layer.Mirrored} ")
                + FormattableString.Invariant($"{layer.Picture.Origin} {string.Join(' ', layer.Picture.Margins)} {layer.Picture.Width} {layer.Picture.Height} {layer.Picture.Source}"))
                .Append($"{round}")) : null,
    };

    static void Draw(SKCanvas canvas, Layer layer)
    {
        using var recorder = new SKPictureRecorder();
        var whole = SKRect.Create(layer.Picture.Width, layer.Picture.Height);
        layer.Picture.Draw(recorder.BeginRecording(whole));
        using var picture = recorder.EndRecording();
        if (layer.Size.IsEmpty)
            DrawPart(canvas, picture, whole, whole);
        else if (layer.Tiled)
        {
            canvas.ClipRect(SKRect.Create(layer.Size));
            for (var y = 0f; y < layer.Size.Height; y += whole.Height)
                for (var x = 0f; x < layer.Size.Width; x += whole.Width)
                    DrawPart(canvas, picture, whole, SKRect.Create(x, y, whole.Width, whole.Height));
        }
        else
        {
            // a frame is cut in nine; a picture without margins has only a middle
            var (left, bottom, right, top) = layer.Picture.Margins is [var a, var b, var c, var d] ? (a, b, c, d) : (0, 0, 0, 0);
            float[] fromX = [0, left, whole.Width - right, whole.Width], toX = [0, left, layer.Size.Width - right, layer.Size.Width];
            float[] fromY = [0, top, whole.Height - bottom, whole.Height], toY = [0, top, layer.Size.Height - bottom, layer.Size.Height];
            for (var y = 0; y < 3; y++)
                for (var x = 0; x < 3; x++)
                    DrawPart(canvas, picture, new(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]), new(toX[x], toY[y], toX[x + 1], toY[y + 1]));
        }
    }

    static void DrawPart(SKCanvas canvas, SKPicture picture, SKRect from, SKRect to)
    {
        if (from.Width <= 0 || from.Height <= 0 || to.Width <= 0 || to.Height <= 0)
            return;
        canvas.Save();
        canvas.ClipRect(to);
        canvas.Translate(to.Left, to.Top);
        canvas.Scale(to.Width / from.Width, to.Height / from.Height);
        canvas.Translate(-from.Left, -from.Top);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    static float[]? Numbers(string text, char between)
    {
        var words = text.Split(between);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        return numbers;
    }
}
