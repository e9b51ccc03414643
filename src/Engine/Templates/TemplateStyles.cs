using System.Xml.Linq;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Templates;

/// <summary>Named sets of fields, and colours by name, from content/templates/styles.xml.</summary>
sealed class TemplateStyles
{
    static readonly Dictionary<string, string> nothing = [];

    readonly Dictionary<string, Dictionary<string, string>> styles = [];
    readonly Dictionary<string, string> colors = [];
    readonly TemplateSource source;

    public TemplateStyles(XElement? file, TemplateSource source)
    {
        this.source = source;
        foreach (var element in file?.Elements() ?? [])
            if (element.Name == "color" && element.Attribute("name") is { } color)
                colors[color.Value] = Checked(element, element.Attribute("value")?.Value ?? "");
            else if (element.Name == "style" && element.Attribute("name") is { } style)
                styles[style.Value] = ReadStyle(element);
            else
                source.Report(element, "a line is <color name=\"..\" value=\"..\"/> or <style name=\"..\" .../>");
    }

    Dictionary<string, string> ReadStyle(XElement element)
    {
        var fields = element.Attribute("like") is { } like ? new Dictionary<string, string>(Find(like)) : [];
        foreach (var attribute in element.Attributes())
            if (attribute.Name != "name" && attribute.Name != "like")
                fields[attribute.Name.LocalName] = attribute.Value is ['#', ..] color ? Checked(attribute, color) : FindColor(attribute.Value);
        return fields;
    }

    /// <summary>A wrong colour is told here, not again wherever it is used.</summary>
    string Checked(XObject place, string color)
    {
        if (TextTags.TryReadColor(color, out _))
            return color;
        source.Report(place, NoColor(color));
        return "#fff";
    }

    public static string NoColor(string value) => $"'{value}' is no colour: write #rrggbb or #rrggbbaa";

    /// <summary>The fields of the style that an attribute names.</summary>
    public Dictionary<string, string> Find(XAttribute style)
    {
        if (styles.TryGetValue(style.Value, out var fields))
            return fields;
        source.Report(style, $"there is no style '{style.Value}' in styles.xml");
        return nothing;
    }

    /// <summary>"@ink" is the colour of that name; anything else stays as it is.</summary>
    public string FindColor(string value) => value.StartsWith('@') ? colors.GetValueOrDefault(value[1..], value) : value;
}
