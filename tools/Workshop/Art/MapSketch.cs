using System.Globalization;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// A small map made of letters, each of which stands for a picture, and people on it. content/art/map/README.md tells how it
/// is written.
/// </summary>
public sealed class MapSketch
{
    const int Cell = 60;

    /// <summary>Where the feet of a person stand in a cell.</summary>
    static readonly SKPoint feet = new(30, 50);

    static readonly SKSamplingOptions sampling = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Letters that lie flat, stand up or cover all, and the rims that lie on them.</summary>
    sealed record Layer(string Kind, List<(int Line, string Letters)> Rows)
    {
        public List<Rim> Rims { get; } = [];

        /// <summary>Beyond the border it goes on as it ends.</summary>
        public char At(int x, int y)
        {
            var letters = Rows[Math.Clamp(y, 0, Rows.Count - 1)].Letters;
            return letters[Math.Clamp(x, 0, letters.Length - 1)];
        }
    }

    /// <summary>What the letters in Solid cast on the letters in Ground (on all others when it is empty).</summary>
    sealed record Rim(int Line, string Solid, string Name, string Ground);

    sealed record Person(int Line, string Picture, float X, float Y, float Size);

    readonly Job job;
    readonly ArtFiles art;
    readonly Dictionary<char, string[]> keys = [];
    readonly List<Layer> layers = [];
    readonly List<Person> people = [];
    readonly Dictionary<string, (SKImage Image, ArtPicture Picture)?> pictures = [];
    string[] files = [];
    SKPoint view;

    public MapSketch(Job job)
    {
        (this.job, art) = (job, new(job));
        var number = 0;
        Layer? open = null;
        foreach (var text in job.ReadText().Split('\n'))
        {
            number++;
            var row = text.TrimEnd();
            if (row.Length == 0)
                open = null;
            else if (open != null)
                open.Rows.Add((number, row));
            else if (row is "ground" or "things" or "above")
                layers.Add(open = new(row, []));
            else if (row[0] != '#' && !Read(row.Split(' ', StringSplitOptions.RemoveEmptyEntries), number))
                job.Problem(number, $"'{row}' is not understood; a line begins with tiles, key, view, lip, person, ground, things or above");
        }
    }

    bool Read(string[] words, int line)
    {
        switch (words)
        {
            case ["tiles", .. var names]:
                files = [.. names.Select(static name => "map/" + name)];
                return true;
            case ["view", var x, var y]:
                view = new(Number(x), Number(y));
                return true;
            case ["key", [var letter], .. { Length: > 0 } choices]:
                return keys.TryAdd(letter, choices);
            case ["lip", var solid, var name, .. var ground] when layers.Count > 0:
                layers[^1].Rims.Add(new(line, solid, name == "-" ? "" : name, ground is [var letters] ? letters : ""));
                return true;
            case ["person", var picture, var x, var y, .. var size]:
                people.Add(new(line, "field/" + picture, Number(x), Number(y), size is [var given] ? Number(given) : 1));
                return true;
            default:
                return false;
        }
    }

    /// <summary>What a window of 1136 × 640 units shows, with some pixels for each unit.</summary>
    public SKBitmap Render(int scale)
    {
        var page = new SKBitmap(new SKImageInfo(1136 * scale, 640 * scale, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(page);
        canvas.Clear(SKColors.Black);
        canvas.Scale(scale);
        canvas.Translate(-MathF.Round(view.X * Cell), -MathF.Round(view.Y * Cell));
        var standing = new List<(float Foot, Action Draw)>();
        foreach (var layer in layers.Where(static layer => layer.Kind != "above"))
        {
            foreach (var (name, x, y, line) in Pictures(layer))
                if (layer.Kind == "things")
                    standing.Add(((y + 1) * Cell, () => DrawTile(canvas, name, x, y, line)));
                else
                    DrawTile(canvas, name, x, y, line);
            foreach (var rim in layer.Rims)
                DrawRim(canvas, layer, rim);
        }
        foreach (var person in people)
            standing.Add((person.Y * Cell + feet.Y + 2, () => DrawPerson(canvas, person)));
        foreach (var (_, draw) in standing.OrderBy(static one => one.Foot))
            draw();
        foreach (var layer in layers.Where(static layer => layer.Kind == "above"))
            foreach (var (name, x, y, line) in Pictures(layer))
                DrawTile(canvas, name, x, y, line);
        return page;
    }

    /// <summary>The pictures of all letters: "a b" takes a or b, "a+b" lays b over a.</summary>
    IEnumerable<(string Name, int X, int Y, int Line)> Pictures(Layer layer)
    {
        for (var y = 0; y < layer.Rows.Count; y++)
            for (var x = 0; x < layer.Rows[y].Letters.Length; x++)
                if (layer.At(x, y) is var letter and not (' ' or '_'))
                    if (keys.TryGetValue(letter, out var choices))
                        foreach (var name in choices[Scatter(x, y, choices.Length)].Split('+'))
                            yield return (name, x, y, layer.Rows[y].Line);
                    else
                        job.Problem(layer.Rows[y].Line, $"'{letter}' has no key");
    }

    /// <summary>A number below the count that looks like chance, but is always the same for a cell.</summary>
    public static int Scatter(int x, int y, int count)
    {
        var mixed = (uint)(x * 73856093 ^ y * 19349663 ^ (x * y + 7) * 83492791);
        mixed = (mixed ^ mixed >> 13) * 0x5bd1e995;
        return (int)((mixed ^ mixed >> 15) % (uint)count);
    }

    void DrawTile(SKCanvas canvas, string name, int x, int y, int line)
    {
        var mirrored = name.EndsWith('~');
        name = name.TrimEnd('~');
        var file = files.FirstOrDefault(file => art.Has(file, name)) ?? files.FirstOrDefault();
        if (Find($"{file}#{name}", line) is not var (image, picture))
            return;
        canvas.Save();
        canvas.Translate(x * Cell, (y + 1) * Cell - picture.Height);
        if (mirrored)
            canvas.Scale(-1, 1, picture.Width / 2, 0);
        canvas.DrawImage(image, SKRect.Create(picture.Width, picture.Height), sampling);
        canvas.Restore();
    }

    void DrawPerson(SKCanvas canvas, Person person)
    {
        var mirrored = person.Picture.Contains("#right");
        if (Find(person.Picture.Replace("#right", "#left"), person.Line) is not var (image, picture))
            return;
        canvas.Save();
        canvas.Translate(person.X * Cell + feet.X, person.Y * Cell + feet.Y);
        canvas.Scale(mirrored ? -person.Size : person.Size, person.Size);
        canvas.DrawImage(image, SKRect.Create(-picture.Origin.X, -picture.Origin.Y, picture.Width, picture.Height), sampling);
        canvas.Restore();
    }

    void DrawRim(SKCanvas canvas, Layer layer, Rim rim)
    {
        var file = files.FirstOrDefault(file => art.Has(file, rim.Name + "edge-n"));
        if (file == null)
        {
            job.Problem(rim.Line, $"there is no '{rim.Name}edge-n'");
            return;
        }
        for (var y = 0; y < layer.Rows.Count; y++)
            for (var x = 0; x < layer.Rows[y].Letters.Length; x++)
            {
                var (atX, atY) = (x, y);
                if (!Solid(0, 0) && Ground(0, 0))
                    foreach (var piece in Rims.Pieces(Solid, Ground, Has).Where(Has))
                        DrawTile(canvas, rim.Name + piece, x, y, rim.Line);

                bool Solid(int right, int down) => rim.Solid.Contains(layer.At(atX + right, atY + down));
                bool Ground(int right, int down) => rim.Ground.Length == 0 || rim.Ground.Contains(layer.At(atX + right, atY + down));
            }

        bool Has(string piece) => art.Has(file, rim.Name + piece);
    }

    (SKImage Image, ArtPicture Picture)? Find(string reference, int line)
    {
        if (pictures.TryGetValue(reference, out var known))
            return known;
        if (art.Find(reference, line) is not { } picture)
            return pictures[reference] = null;
        using var pixels = picture.Render((int)MathF.Ceiling(picture.Width * 2), (int)MathF.Ceiling(picture.Height * 2));
        return pictures[reference] = (SKImage.FromBitmap(pixels), picture);
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
