using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Valtena.Engine.Templates;

/// <summary>Puts fragments in the places of their includes, with what the includes change.</summary>
sealed partial class TemplateIncludes(TemplateSource source)
{
    const int Deepest = 16;

    /// <summary>Replaces the includes below an element.</summary>
    void Expand(XElement element, int depth)
    {
        foreach (var child in element.Elements().ToArray())
            if (Finish(child, depth) is not { } made)
                child.Remove();
            else if (made != child)
                child.ReplaceWith(made);
    }

    /// <summary>An element without includes in it; what it includes itself when it is one. Null when that failed.</summary>
    public XElement? Finish(XElement element, int depth = 0)
    {
        Expand(element, depth);
        return element.Name == "include" ? Make(element, depth) : element;
    }

    XElement? Make(XElement include, int depth)
    {
        var name = include.Attribute("fragment")?.Value ?? "";
        if (depth == Deepest)
        {
            source.Report(include, $"fragment '{name}' includes itself");
            return null;
        }
        if (source.Parse(name.Contains('/') ? $"templates/{name}.xml" : $"templates/fragments/{name}.xml") is not { } fragment)
        {
            source.Report(include, $"there is no fragment '{name}'");
            return null;
        }
        if (fragment.Name == "object")
            fragment = new XElement("fragment", fragment); // a whole template without settings
        var given = include.Attributes().Where(static attribute => attribute.Name != "fragment").ToArray();
        if (Open(fragment, include, given) is not { } opened || Finish(opened, depth + 1) is not { } root)
            return null;
        foreach (var change in include.Elements().ToArray())
            if (change.Name == "part")
                ChangePart(root, change);
            else
                Merge(root, change);
        return root;
    }

    /// <summary>
    /// A fragment's node. What the fragment's own element declares are its settings: they are put in where "{name}"
    /// stands. Everything else that is given goes to the node itself.
    /// </summary>
    public XElement? Open(XElement fragment, XElement include, XAttribute[] given)
    {
        if (fragment.Elements().Count() != 1)
        {
            source.Report(fragment, "a fragment holds one node");
            return null;
        }
        var root = fragment.Elements().Single();
        root.Remove(); // what belongs to nothing is moved, not copied, and keeps its line number
        var settings = fragment.Attributes().ToDictionary(static attribute => attribute.Name.LocalName, static attribute => attribute.Value);
        foreach (var attribute in given)
            if (settings.ContainsKey(attribute.Name.LocalName))
                settings[attribute.Name.LocalName] = attribute.Value;
        foreach (var element in root.DescendantsAndSelf())
        {
            foreach (var attribute in element.Attributes())
                attribute.Value = PutIn(attribute.Value, settings, attribute, include);
            foreach (var text in element.Nodes().OfType<XText>())
                text.Value = PutIn(text.Value, settings, text, include);
        }
        Override(root, given.Where(attribute => !settings.ContainsKey(attribute.Name.LocalName)), include);
        return root;
    }

    string PutIn(string text, Dictionary<string, string> settings, XObject place, XElement include) => Setting().Replace(text, match =>
    {
        if (!settings.TryGetValue(match.Groups[1].Value, out var value))
            source.Report(place, $"the fragment has no setting '{match.Groups[1].Value}'");
        // When the value is wrong, it is wrong where it was given.
        if (place.Annotation<XElement>() == null)
            place.AddAnnotation(include);
        return value ?? "";
    });

    [GeneratedRegex(@"\{([a-z][a-z0-9-]*)\}")]
    private static partial Regex Setting();

    static void Override(XElement element, IEnumerable<XAttribute> given, XElement origin)
    {
        foreach (var attribute in given)
        {
            element.SetAttributeValue(attribute.Name, null);
            var own = new XAttribute(attribute);
            own.AddAnnotation(origin);
            element.Add(own);
        }
        Placing.DropReplaced(element, origin);
    }

    void ChangePart(XElement root, XElement change)
    {
        var path = change.Attribute("path")?.Value ?? "";
        var names = path.Split('/');
        if (root.Descendants().FirstOrDefault(element => LeadsTo(element, names)) is not { } part)
        {
            source.Report(change, $"the fragment has no part '{path}'");
            return;
        }
        Override(part, change.Attributes().Where(static attribute => attribute.Name != "path"), change);
        if (TemplateSource.TextOf(change) is { Length: > 0 } text)
            Override(part, [new XAttribute("text", text)], change);
        foreach (var addition in change.Elements().ToArray())
            Merge(part, addition);
    }

    static bool LeadsTo(XElement? element, string[] names)
    {
        for (var i = names.Length - 1; i >= 0; i--, element = element.Parent)
            if (element?.Attribute("name")?.Value != names[i])
                return false;
        return true;
    }

    /// <summary>Adds an object or a component. A component that is there already takes the attributes over.</summary>
    static void Merge(XElement node, XElement addition)
    {
        var existing = TemplateSource.IsNode(addition) ? null : node.Elements(addition.Name).FirstOrDefault(static element => !TemplateSource.IsNode(element));
        if (existing != null)
        {
            Override(existing, addition.Attributes(), addition);
            return;
        }
        addition.Remove();
        node.Add(addition);
    }
}
