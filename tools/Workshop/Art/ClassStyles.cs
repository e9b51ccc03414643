using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Valtena.Workshop.Art;

/// <summary>
/// What the classes of a drawing stand for (".ink{fill:#3a2740}"), to be written into its elements. The library that draws would read all
/// styles again for each "use", and all its threads take turns at that.
/// </summary>
sealed partial class ClassStyles
{
    readonly Dictionary<string, List<(int Order, string Name, string Value)>> classes = [];

    /// <summary>Null when the styles hold something else than classes: then they have to stay as they are.</summary>
    public static ClassStyles? Read(string styles)
    {
        var found = new ClassStyles();
        var order = 0;
        var left = Rule().Replace(Comment().Replace(styles, ""), rule =>
        {
            foreach (var name in rule.Groups["name"].Captures)
                foreach (var (property, value) in Properties(rule.Groups["properties"].Value))
                {
                    if (!found.classes.TryGetValue(name.ToString()!, out var own))
                        found.classes[name.ToString()!] = own = [];
                    own.Add((order++, property, value));
                }
            return "";
        });
        return string.IsNullOrWhiteSpace(left) ? found : null;
    }

    /// <summary>Turns classes and "style" into plain attributes, in the order in which they count.</summary>
    public void WriteInto(XElement element)
    {
        if (element.Attribute("class") is { } names)
        {
            var all = names.Value.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).SelectMany(name => classes.GetValueOrDefault(name) ?? []);
            foreach (var (_, property, value) in all.OrderBy(static one => one.Order)) // the later rule counts, whichever class is named first
                element.SetAttributeValue(property, value);
            names.Remove();
        }
        if (element.Attribute("style") is { } style)
        {
            foreach (var (property, value) in Properties(style.Value))
                element.SetAttributeValue(property, value);
            style.Remove();
        }
    }

    static IEnumerable<(string Name, string Value)> Properties(string text)
        => text.Split(';').Select(static one => one.Split(':', 2)).Where(static one => one.Length == 2).Select(static one => (one[0].Trim(), one[1].Trim()));

    [GeneratedRegex(@"/\*.*?\*/", RegexOptions.Singleline)]
    private static partial Regex Comment();

    [GeneratedRegex(@"\s*\.(?<name>[\w-]+)\s*(,\s*\.(?<name>[\w-]+)\s*)*\{(?<properties>[^{}!]*)\}")]
    private static partial Regex Rule();
}
