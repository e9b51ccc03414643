using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Valtena.Workshop.Art;

/// <summary>
/// A drawing with one picture, or with many: each group with an id is one, and its "translate" is only its place in the
/// file. How large a group is stands in its data-size (or the file's, when all are equal): "60 78", with the foot point
/// behind it when its origin is not the upper left corner: "60 78 30 73". A group without a size, such as the arm of a
/// jointed figure in "defs", is as large as what is drawn in it.
/// </summary>
public sealed partial class SvgFile
{
    static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    /// <summary>How far a figure without a size can go from its origin.</summary>
    const int Reach = 1024;

    readonly XElement root;
    readonly Dictionary<string, XElement> groups = [];

    readonly DrawnPictures? drawn;

    readonly ClassStyles? styles;

    public SvgFile(byte[] content, DrawnPictures? drawn = null)
    {
        this.drawn = drawn;
        using var stream = new MemoryStream(content);
        root = XDocument.Load(stream).Root!;
        if (root.Name != svg + "svg")
            throw new XmlException("this is not an SVG drawing", null, 1, 1);
        foreach (var element in root.Descendants())
            if (element.Attribute("id") is { } id)
                groups.TryAdd(id.Value, element);
        styles = ClassStyles.Read(string.Concat(root.Elements(svg + "style").Select(static style => style.Value)));
    }

    public bool Has(string id) => groups.ContainsKey(id);

    /// <summary>The names of the pictures that lie side by side in the file, without the parts that they are made of.</summary>
    public IEnumerable<string> Pictures => root.Elements(svg + "g").Select(static group => (string?)group.Attribute("id")).OfType<string>();

    /// <summary>All that lies directly in the file, in its order, without styles and definitions.</summary>
    public IEnumerable<XElement> Shown => root.Elements().Where(static element => element.Name != svg + "style" && element.Name != svg + "defs");

    /// <summary>An attribute of the file itself.</summary>
    public string? this[string attribute] => (string?)root.Attribute(attribute);

    /// <summary>The whole drawing.</summary>
    public ArtPicture Whole() => Only(Shown);

    /// <summary>The drawing with a part of what it shows.</summary>
    public ArtPicture Only(IEnumerable<XElement> shown)
    {
        var box = Numbers((string?)root.Attribute("viewBox"));
        if (box.Length != 4)
            throw new FormatException("the drawing has no viewBox");
        // all definitions: styles may refer to them
        return Picture(box[0], box[1], box[2], box[3], [.. root.Elements(svg + "defs"), .. shown]) with { Margins = Margins(root) };
    }

    readonly ConcurrentDictionary<(string, string), ArtPicture> pictures = [];

    /// <summary>One group, without what lies beside or behind it. The size given here counts more than the file's own.</summary>
    public ArtPicture Group(string id, float[]? size = null) => pictures.GetOrAdd((id, string.Join(' ', size ?? [])), _ => ReadGroup(id, size));

    ArtPicture ReadGroup(string id, float[]? size)
    {
        var group = groups[id];
        var place = Place().Match((string?)group.Attribute("transform") ?? "");
        var (x, y) = place.Success ? (Number(place.Groups[1].Value), Number(place.Groups[2].Value)) : (0, 0);
        var shown = new XElement(svg + "use", new XAttribute("href", "#" + id));
        size ??= Numbers((string?)(group.Attribute("data-size") ?? (group.Parent == root ? root.Attribute("data-size") : null)));
        var (width, height, origin) = size.Length switch
        {
            0 => Measure(Page(x - Reach, y - Reach, 2 * Reach, 2 * Reach, [shown])),
            2 => (size[0], size[1], default),
            4 => (size[0], size[1], new SKPoint(size[2], size[3])),
            _ => throw new FormatException($"data-size=\"{string.Join(' ', size)}\" needs 2 or 4 numbers"),
        };
        return Picture(x - origin.X, y - origin.Y, width, height, [shown]) with { Origin = origin, Margins = Margins(group) };
    }

    /// <summary>
    /// Looks how far a figure goes that stands in the middle of a large page. The recorder knows a box around it, so that
    /// only this piece of the page is drawn.
    /// </summary>
    static (float Width, float Height, SKPoint Origin) Measure(string page)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(2 * Reach, 2 * Reach), true);
        using (var drawing = new SKSvg())
            drawing.FromSvg(page)?.Playback(canvas);
        using var figure = recorder.EndRecording();
        var box = SKRectI.Inflate(SKRectI.Ceiling(figure.CullRect, true), 1, 1);
        using var piece = new ArtPicture(2 * Reach, 2 * Reach, figure.Playback).Cut(box.Left, box.Top, box.Width, box.Height).Render(box.Width, box.Height);
        var inked = ArtPicture.InkOf(piece);
        return inked.IsEmpty ? (1, 1, default) : (inked.Width, inked.Height, new SKPoint(Reach - box.Left - inked.Left, Reach - box.Top - inked.Top));
    }

    /// <summary>An element of its own around 0,0: a part of the drawing in one of its colours. Without a size it is as large as what is drawn.</summary>
    public ArtPicture Around(XElement shown, SKSize size = default, SKPoint origin = default)
    {
        if (size.IsEmpty)
        {
            var (width, height, found) = Measure(Page(-Reach, -Reach, 2 * Reach, 2 * Reach, [shown]));
            (size, origin) = (new(width, height), found);
        }
        return Picture(-origin.X, -origin.Y, size.Width, size.Height, [shown]) with { Origin = origin };
    }

    /// <summary>An element by its name; null when there is none.</summary>
    public XElement? Find(string id) => groups.GetValueOrDefault(id);

    ArtPicture Picture(float x, float y, float width, float height, XElement[] shown)
    {
        var page = Page(x, y, width, height, shown);
        return new(width, height, canvas =>
        {
            using var drawing = new SKSvg();
            using var picture = drawing.FromSvg(page);
            if (picture != null)
                canvas.DrawPicture(picture);
        }) { Source = page, Drawn = drawn };
    }

    /// <summary>A drawing of its own, with the chosen elements and what they refer to.</summary>
    string Page(float x, float y, float width, float height, XElement[] shown)
    {
        var color = shown.Select(ColorOf).FirstOrDefault(static color => color != null);
        var definitions = new XElement(svg + "defs", Needed(shown, color));
        var page = new XElement(svg + "svg", new XAttribute("width", width), new XAttribute("height", height),
            styles == null ? root.Elements(svg + "style") : null, definitions,
            new XElement(svg + "g", new XAttribute("transform", FormattableString.Invariant($"translate({-x} {-y})")), shown.Select(static element => new XElement(element))));
        if (color != null)
            ShowOwnParts(page, color);
        if (styles != null)
            foreach (var element in page.Descendants())
                styles.WriteInto(element);
        return page.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>The class by which a picture has its colours, such as "v3".</summary>
    string? ColorOf(XElement shown)
    {
        var colored = (string?)shown.Attribute("href") is { } name && groups.TryGetValue(name.TrimStart('#'), out var group) ? group : shown;
        return (string?)colored.Attribute("class") is { } color && Color().IsMatch(color) ? color : null;
    }

    /// <summary>Has a part of its own for one colour: "can-v3" stands in the place of "can" in a picture of the class v3.</summary>
    public bool HasOwnPart(string part, string color) => groups.ContainsKey($"{part}-{color}");

    void ShowOwnParts(XElement page, string color)
    {
        foreach (var link in page.Descendants().Attributes("href"))
            if (HasOwnPart(link.Value.TrimStart('#'), color) && $"{link.Value}-{color}" is var own
                && !link.Parent!.Ancestors().Any(above => "#" + (string?)above.Attribute("id") == own)) // it may show the usual part, too
                link.Value = own;
    }

    /// <summary>What the chosen elements refer to, directly or by way of others. Reading all the rest would take most of the time.</summary>
    IEnumerable<XElement> Needed(XElement[] shown, string? color)
    {
        var needed = new HashSet<XElement>();
        var open = new Stack<XElement>(shown);
        while (open.TryPop(out var next))
            foreach (var attribute in next.DescendantsAndSelf().Attributes())
                foreach (var name in References(attribute))
                {
                    Add(name);
                    if (color != null)
                        Add($"{name}-{color}");
                }
        return needed.Where(element => !element.Ancestors().Any(needed.Contains));

        void Add(string name)
        {
            if (groups.TryGetValue(name, out var element) && !shown.Contains(element) && needed.Add(element))
                open.Push(element);
        }
    }

    /// <summary>One number for all sides, two for the sides and for top and bottom, or left, bottom, right, top.</summary>
    static float[] Margins(XElement element)
    {
        var given = Numbers((string?)element.Attribute("data-margins"));
        return given.Length switch
        {
            0 or 4 => given,
            1 => [given[0], given[0], given[0], given[0]],
            2 => [given[0], given[1], given[0], given[1]],
            _ => throw new FormatException($"data-margins=\"{(string?)element.Attribute("data-margins")}\" needs 1, 2 or 4 numbers"),
        };
    }

    static float[] Numbers(string? text)
        => text == null ? [] : [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>The names in href="#name" or url(#name).</summary>
    public static IEnumerable<string> References(XAttribute attribute)
        => attribute.Name.LocalName == "href" ? [attribute.Value.TrimStart('#')] : Reference().Matches(attribute.Value).Select(static match => match.Groups[1].Value);

    [GeneratedRegex(@"^v\d+$")]
    private static partial Regex Color();

    [GeneratedRegex(@"url\(#([^)]+)\)")]
    private static partial Regex Reference();

    [GeneratedRegex(@"^\s*translate\(\s*([-.\d]+)[\s,]+([-.\d]+)\s*\)")]
    private static partial Regex Place();
}
