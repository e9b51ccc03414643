using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Valtena.Engine.Templates;

namespace Valtena.Workshop.Art;

/// <summary>
/// Battle grounds: the drawings of content/art/back that stages.list names. What moves or stands elsewhere becomes a picture of its own,
/// the rest as few as the order allows; one template for each number puts them together. content/art/back/README.md has the attributes.
/// </summary>
public sealed class StageMaker : IMaker
{
    const string Numbers = "art/back/stages.list";

    static readonly string[] moves = [.. Enum.GetNames<StageMove>().Select(static name => name.ToLowerInvariant())];

    sealed record Layer(string Name, List<XElement> Shown, List<KeyValuePair<string, string>> Fields, string? Group);

    public string Sources => "art/back/*.svg";

    public void Make(Job job)
    {
        var numbers = new List<(string Number, string Weather)>();
        foreach (var line in job.ReadText(Numbers).Split('\n'))
            if (line.TrimEnd().Split('\t') is [var number, var name, .. { Length: < 2 } weather] && number[0] != '#' && name == job.Name)
                numbers.Add((number, weather.FirstOrDefault("")));
        foreach (var same in numbers.GroupBy(static one => one.Weather, static one => one.Number))
            Make(job, same.Key, [.. same]);
    }

    /// <param name="weather">A drawing that lies over the stage and says in which colour one sees it; "" for a fine day.</param>
    static void Make(Job job, string weather, string[] numbers)
    {
        var drawing = Open(job, job.Source);
        var sky = weather.Length > 0 ? Open(job, $"art/back/{weather}.svg") : null;
        var shade = SKColors.White;
        if (sky != null && !SKColor.TryParse(sky["data-shade"], out shade))
            job.Problem(0, $"art/back/{weather}.svg needs a data-shade, the colour of its light: #8090c8");
        var template = new TemplateData();
        template.Nodes.Add(new("stage", -1, true, []));
        if (drawing["data-hidden"] is { } hidden)
            template.Nodes[0].Parts.Add(new(nameof(InactiveTable), [new("groups", hidden)]));
        foreach (var name in (string[])["effect", "option"])
            template.Nodes.Add(new(name, 0, true, []));
        var order = 0;
        var isAsleep = sky?["data-sleeps"] != null;
        foreach (var layer in FindLayers(job, drawing))
            if (!isAsleep)
                Add(job, drawing, layer, template, order++, weather, shade);
            else if (!layer.Fields.Exists(static field => field.Key == "light"))
                Add(job, drawing, layer with { Fields = layer.Fields.FindAll(static field => field.Key == "depth") }, template, order++, weather, shade);
        if (sky != null)
            foreach (var layer in FindLayers(job, sky))
                Add(job, sky, layer, template, order++, weather, SKColors.White);
        if (job.Problems.Count == 0)
            foreach (var number in numbers)
                job.Write($"templates/bg_map/Prefab/btbg{int.Parse(number, CultureInfo.InvariantCulture):00}.bytes", template.ToBytes());
    }

    static SvgFile Open(Job job, string path)
    {
        var content = job.ReadBytes(path);
        return job.Drawn?.Open(content) ?? new SvgFile(content);
    }

    /// <summary>From the back to the front. What is only drawn joins what was drawn before it.</summary>
    static List<Layer> FindLayers(Job job, SvgFile drawing)
    {
        var layers = new List<Layer>();
        var isOpen = false;
        foreach (var element in drawing.Shown)
        {
            var name = (string?)element.Attribute("id") ?? $"layer {layers.Count + 1}";
            var fields = new List<KeyValuePair<string, string>>();
            var group = (string?)element.Attribute("data-when");
            if ((string?)element.Attribute("data-moves") is { } move)
                ReadMove(job, name, move.Split(' '), fields);
            if ((string?)element.Attribute("data-depth") is { } depth)
                fields.Add(new("depth", depth));
            if (element.Attribute("data-light") != null)
                fields.Add(new("light", "true"));
            if (group is not (null or "effect" or "option"))
                job.Problem(0, $"'{name}': data-when is effect or option");
            var isPlain = fields.Count == 0 && group == null && element.Attribute("data-alone") == null;
            if (isPlain && isOpen)
                layers[^1].Shown.Add(element);
            else
                layers.Add(new(name, [element], fields, group));
            isOpen = isPlain;
        }
        return layers;
    }

    /// <summary>"sway 4 2": the motion, its pace, how far it goes, and how many there are.</summary>
    static void ReadMove(Job job, string name, string[] words, List<KeyValuePair<string, string>> fields)
    {
        string[] names = ["moves", "pace", "reach", "count"];
        if (words.Length > names.Length || !moves.Contains(words[0]) || words.Skip(1).Any(static word => !float.TryParse(word, CultureInfo.InvariantCulture, out _)))
            job.Problem(0, $"'{name}': data-moves is one of {string.Join(", ", moves.Skip(1))}, then up to three numbers");
        for (var i = 0; i < Math.Min(words.Length, names.Length); i++)
            fields.Add(new(names[i], words[i]));
    }

    static void Add(Job job, SvgFile drawing, Layer layer, TemplateData template, int order, string weather, SKColor shade)
    {
        const int Scale = 2;
        var picture = drawing.Only(layer.Shown).ReadOnce();
        SKRectI ink;
        using (var whole = picture.Render((int)picture.Width, (int)picture.Height))
            ink = ArtPicture.InkOf(whole);
        if (ink.IsEmpty)
        {
            job.Problem(0, $"'{layer.Name}' shows nothing");
            return;
        }
        var file = $"stages/{job.Name}{(weather.Length > 0 ? "-" + weather : "")}-{order}";
        using (var pixels = picture.Cut(ink.Left, ink.Top, ink.Width, ink.Height).Render(ink.Width * Scale, ink.Height * Scale))
        {
            if (!layer.Fields.Exists(static field => field.Key == "light"))
                Shade(pixels, shade);
            PictureMaker.Write(job, file, Scale, pixels);
        }
        var parent = layer.Group == null ? 0 : template.Nodes.FindIndex(node => node.Name == layer.Group);
        template.Nodes.Add(new(layer.Name, parent, true,
        [
            new(nameof(StageLayer),
            [
                new("picture", file), new("place", $"{ink.Left} {ink.Top} {ink.Width} {ink.Height}"), .. layer.Fields,
                new("sorting-order", (order - 100).ToString(CultureInfo.InvariantCulture)),
            ]),
        ]));
    }

    /// <summary>What a picture looks like in coloured light.</summary>
    static void Shade(SKBitmap pixels, SKColor light)
    {
        if (light == SKColors.White)
            return;
        using var canvas = new SKCanvas(pixels);
        using var paint = new SKPaint { Color = light, BlendMode = SKBlendMode.Modulate };
        canvas.DrawRect(pixels.Info.Rect, paint);
    }
}
