using System.Globalization;
using System.Xml.Linq;

namespace Valtena.Engine.Templates;

/// <summary>
/// The attributes that place a control: distances from its parent's edges (left, right, top, bottom), from its centre
/// (x, y), and its size. They become anchors and offsets, so that a control keeps to the edges that it names.
/// </summary>
static class Placing
{
    /// <summary>A share of the parent's length and units: "50%+12".</summary>
    readonly record struct Length(float Share, float Units)
    {
        public static Length? Parse(string text)
        {
            var percent = text.IndexOf('%');
            float share = 0, units = 0;
            if (percent >= 0 && !float.TryParse(text.AsSpan(0, percent), CultureInfo.InvariantCulture, out share))
                return null;
            var rest = text.AsSpan(percent + 1);
            return (percent < 0 || rest.Length > 0) && !float.TryParse(rest, CultureInfo.InvariantCulture, out units) ? null : new Length(share / 100, units);
        }
    }

    /// <summary>Both ends of a control in one direction, each as a share of the parent and an offset.</summary>
    readonly record struct Extent(Length From, Length To);

    static readonly string[][] axes = [["left", "right", "x", "width"], ["bottom", "top", "y", "height"]];

    /// <summary>All of these attributes.</summary>
    public static IEnumerable<string> Names => [.. axes[0], .. axes[1], "pivot", "scale", "rotation"];

    public static List<KeyValuePair<string, string>> Read(Dictionary<string, XAttribute> attributes, XElement element, TemplateSource source)
    {
        var across = ReadAxis(axes[0], attributes, element, source);
        var up = ReadAxis(axes[1], attributes, element, source);
        var pivot = (X: 0.5f, Y: 0.5f);
        if (attributes.Remove("pivot", out var given))
        {
            if (FieldValue.Parse(typeof(System.Numerics.Vector2), given.Value) is System.Numerics.Vector2 point)
                pivot = (point.X, point.Y);
            else
                source.Report(given, $"'{given.Value}' does not fit pivot");
        }
        float width = across.To.Units - across.From.Units, height = up.To.Units - up.From.Units;
        List<KeyValuePair<string, string>> fields =
        [
            Field("anchor-min", across.From.Share, up.From.Share),
            Field("anchor-max", across.To.Share, up.To.Share),
            Field("pivot", pivot.X, pivot.Y),
            Field("anchored-position", across.From.Units + width * pivot.X, up.From.Units + height * pivot.Y),
            Field("size-delta", width, height),
        ];
        foreach (var (name, field, type) in new[] { ("scale", "local-scale", typeof(System.Numerics.Vector2)), ("rotation", "rotation", typeof(float)) })
            if (attributes.Remove(name, out var attribute))
            {
                fields.Add(new(field, attribute.Value));
                if (FieldValue.Parse(type, attribute.Value) == null)
                    source.Report(attribute, $"'{attribute.Value}' does not fit {name}");
            }
        return fields;
    }

    static KeyValuePair<string, string> Field(string name, float x, float y)
        => new(name, string.Create(CultureInfo.InvariantCulture, $"{x:0.####} {y:0.####}"));

    static Extent ReadAxis(string[] names, Dictionary<string, XAttribute> attributes, XElement element, TemplateSource source)
    {
        var given = new Length?[names.Length];
        for (var i = 0; i < names.Length; i++)
            if (attributes.Remove(names[i], out var attribute))
            {
                given[i] = Length.Parse(attribute.Value);
                if (given[i] == null)
                    source.Report(attribute, $"'{attribute.Value}' does not fit {names[i]}");
            }
        var (low, high, middle, size) = (given[0], given[1], given[2], given[3]);
        if (given.Count(static value => value != null) > 2 || (middle != null && (low ?? high) != null))
            source.Report(element, $"two of {string.Join(", ", names)} are enough");

        // Without a size a control reaches to the other side.
        if (size is not { } length)
        {
            var shift = middle ?? new Length();
            return new Extent(
                low ?? shift,
                high is { } edge ? new Length(1 - edge.Share, -edge.Units) : new Length(1 + shift.Share, shift.Units));
        }
        if (low is { } start)
            return new Extent(start, new Length(start.Share + length.Share, start.Units + length.Units));
        if (high is { } end)
            return new Extent(new Length(1 - end.Share - length.Share, -end.Units - length.Units), new Length(1 - end.Share, -end.Units));
        var center = middle ?? new Length();
        return new Extent(
            new Length(0.5f + center.Share - length.Share / 2, center.Units - length.Units / 2),
            new Length(0.5f + center.Share + length.Share / 2, center.Units + length.Units / 2));
    }

    /// <summary>What an include says about a place takes the fragment's own words out where they would contradict.</summary>
    public static void DropReplaced(XElement element, XElement origin)
    {
        foreach (var axis in axes)
        {
            var (low, high, middle, size) = (axis[0], axis[1], axis[2], axis[3]);
            if (IsGiven(middle))
            {
                Drop(low);
                Drop(high);
            }
            else if (IsGiven(low) || IsGiven(high))
                Drop(middle);
            if (element.Attribute(low) == null || element.Attribute(high) == null || element.Attribute(size) == null)
                continue;
            if (IsGiven(low) && IsGiven(high))
                Drop(size);
            else
                Drop(IsGiven(high) ? low : high);
        }

        void Drop(string name) => element.Attribute(name)?.Remove();

        bool IsGiven(string name) => element.Attribute(name)?.Annotation<XElement>() == origin;
    }
}
