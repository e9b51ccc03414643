using System.Xml;
using System.Xml.Linq;

namespace Valtena.Engine.Templates;

/// <summary>Something wrong in a template's text.</summary>
public sealed record TemplateProblem(string File, int Line, string Message)
{
    public override string ToString() => $"{File}:{Line}: {Message}";
}

/// <summary>
/// Reads templates as people write them: works in fragments and styles, checks every name and value, and gives the plain
/// list of nodes that the game loads. The format is described in content/templates/README.md.
/// </summary>
/// <param name="readFile">The text of a file such as "templates/styles.xml"; null when there is none.</param>
public sealed class TemplateSource(Func<string, string?> readFile)
{
    /// <summary>Place, turn, scale and layer of an object in the world.</summary>
    internal const string ObjectPart = "object";

    static readonly string[] worldAttributes = ["place", "turn", "scale", "layer"];

    readonly List<(XElement Element, int Node, TemplatePart Part)> parts = [];
    TemplateStyles? styles;

    public List<TemplateProblem> Problems { get; } = [];

    /// <summary>Every sprite that was named, and where.</summary>
    public List<(string Sprite, string File, int Line)> Sprites { get; } = [];

    /// <summary>Every clip that was named, and where.</summary>
    public List<(string Clip, string File, int Line)> Clips { get; } = [];

    TemplateStyles Styles => styles ??= new TemplateStyles(Parse("templates/styles.xml"), this);

    /// <summary>
    /// Reads "screens/options". With any <see cref="Problems"/> the result is not complete. The file of styles is only
    /// checked and gives nothing.
    /// </summary>
    public TemplateData Read(string path)
    {
        var template = new TemplateData();
        var file = $"templates/{path}.xml";
        if (Parse(file) is not { } root)
        {
            if (Problems.Count == 0)
                Problems.Add(new TemplateProblem(file, 0, "there is no such file"));
            return template;
        }
        if (root.Name == "styles")
        {
            styles = new TemplateStyles(root, this);
            return template;
        }
        var includes = new TemplateIncludes(this);
        if (root.Name == "fragment")
            root = includes.Open(root, root, []);
        else if (root.Name.LocalName is not ("screen" or "object" or "include"))
            Report(root, $"a template begins with <screen>, <object> or <fragment>, not <{root.Name}>");
        if (root == null || includes.Finish(root) is not { } finished || Problems.Count > 0)
            return template;
        root = finished;
        if (root.Attribute("name") == null)
            root.SetAttributeValue("name", Path.GetFileName(path));
        AddNode(template, root, -1, isWorld: root.Name == "object");
        CheckLinks(template);
        return template;
    }

    /// <summary>A file's root element, free of its document; every element knows its file. Null without such a file.</summary>
    internal XElement? Parse(string file)
    {
        if (readFile(file) is not { } text)
            return null;
        try
        {
            var root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
            root.Remove();
            foreach (var element in root.DescendantsAndSelf())
                element.AddAnnotation(file);
            return root;
        }
        catch (XmlException error)
        {
            Problems.Add(new TemplateProblem(file, error.LineNumber, error.Message));
            return null;
        }
    }

    /// <summary>The element that is to blame for an attribute or text: the include that gave it, else its own.</summary>
    static XElement Origin(XObject place) => place.Annotation<XElement>() ?? place as XElement ?? place.Parent!;

    static (string File, int Line) Where(XObject place)
    {
        var origin = Origin(place);
        return (origin.Annotation<string>() ?? "", ((IXmlLineInfo)origin).LineNumber);
    }

    internal void Report(XObject place, string message)
    {
        var (file, line) = Where(place);
        var problem = new TemplateProblem(file, line, message);
        if (!Problems.Contains(problem))
            Problems.Add(problem);
    }

    /// <summary>Anything with a name is an object of its own; the rest are components of the object around them.</summary>
    internal static bool IsNode(XElement element) => element.Name == "node" || element.Attribute("name") != null;

    void AddNode(TemplateData template, XElement element, int parent, bool isWorld)
    {
        var attributes = AttributesOf(element);
        if (!attributes.Remove("name", out var name))
            Report(element, "<node> needs a name");
        var isActive = true;
        if (attributes.Remove("active", out var active))
        {
            isActive = active.Value != "false";
            if (active.Value is not ("true" or "false"))
                Report(active, $"active is true or false, not '{active.Value}'");
        }
        var node = new TemplateNode(name?.Value ?? "", parent, isActive, []);
        var index = template.Nodes.Count;
        template.Nodes.Add(node);

        node.Parts.Add(isWorld ? ReadWorldPlace(attributes) : new TemplatePart("rect", Placing.Read(attributes, element, this)));
        if (element.Name.LocalName is not ("node" or "screen" or "object"))
            node.Parts.Add(ReadPart(element, attributes, index));
        else
            foreach (var attribute in attributes.Values)
                Report(attribute, $"<{element.Name}> has no '{attribute.Name}'{Spelling.But(attribute.Name.LocalName, NamesOfObject(element))}");
        foreach (var child in element.Elements())
            if (IsNode(child))
                AddNode(template, child, index, isWorld);
            else
                node.Parts.Add(ReadPart(child, AttributesOf(child), index));
    }

    /// <summary>What can stand in an element beside the fields of its component.</summary>
    static IEnumerable<string> NamesOfObject(XElement element)
        => !IsNode(element) ? [] : [.. element.AncestorsAndSelf().Last().Name == "object" ? worldAttributes : Placing.Names, "active"];

    static Dictionary<string, XAttribute> AttributesOf(XElement element)
        => element.Attributes().ToDictionary(static attribute => attribute.Name.LocalName);

    TemplatePart ReadWorldPlace(Dictionary<string, XAttribute> attributes)
    {
        var part = new TemplatePart(ObjectPart, []);
        foreach (var name in worldAttributes)
            if (attributes.Remove(name, out var attribute))
            {
                part.Fields.Add(new(name, attribute.Value));
                if (FieldValue.Parse(name == "layer" ? typeof(int) : typeof(System.Numerics.Vector3), attribute.Value) == null)
                    Report(attribute, $"'{attribute.Value}' does not fit {name}");
            }
        return part;
    }

    TemplatePart ReadPart(XElement element, Dictionary<string, XAttribute> attributes, int node)
    {
        var part = new TemplatePart(element.Name.LocalName, []);
        parts.Add((element, node, part));
        if (attributes.Remove("style", out var style))
            foreach (var (field, value) in Styles.Find(style))
                if (!attributes.ContainsKey(field))
                    part.Fields.Add(new(field, value));
        foreach (var (field, attribute) in attributes)
            part.Fields.Add(new(field, field == "text" ? attribute.Value.Replace("\\n", "\n") : Styles.FindColor(attribute.Value)));
        if (!attributes.ContainsKey("text") && TextOf(element) is { Length: > 0 } text)
            part.Fields.Add(new("text", text));

        // The game's own components begin with a capital. They are not known here and are checked when they are loaded.
        if (ComponentKind.Find(part.Kind) is { } kind)
            Check(kind, part, element);
        else if (!char.IsUpper(part.Kind[0]))
            Report(element, $"there is no component <{part.Kind}>; there are {string.Join(", ", ComponentKind.Names)}");
        return part;
    }

    void Check(ComponentKind kind, TemplatePart part, XElement element)
    {
        foreach (var (name, value) in part.Fields)
        {
            var place = (XObject?)element.Attribute(name) ?? element;
            if (kind.FindField(name) is not { } field)
                Report(place, $"<{kind.Name}> has no '{name}'{Spelling.But(name, [.. kind.FieldNames, .. NamesOfObject(element)])}; it has {string.Join(", ", kind.FieldNames)}");
            else if (field.IsSprite)
                Sprites.Add((value, Where(place).File, Where(place).Line));
            else if (kind == ComponentKind.Find("sound") && name == "file")
                Clips.Add((value, Where(place).File, Where(place).Line));
            else if (!field.IsReference && FieldValue.Parse(field.Type, value) == null)
                Report(place, field.Type == typeof(Color) ? TemplateStyles.NoColor(value)
                    : $"'{value}' does not fit {name}{(field.Type.IsEnum ? $"; it can be {string.Join(", ", Enum.GetNames(field.Type).Select(ComponentKind.FieldName))}" : "")}");
        }
    }

    /// <summary>Fields that mean other objects can be checked only when all objects are there.</summary>
    void CheckLinks(TemplateData template)
    {
        foreach (var (element, node, part) in parts)
            foreach (var (name, path) in part.Fields)
                if (ComponentKind.Find(part.Kind)?.FindField(name) is { IsReference: true } && template.Find(node, path) < 0)
                    Report((XObject?)element.Attribute(name) ?? element, $"there is no '{path}' near '{template.Nodes[node].Name}'");
    }

    /// <summary>Text as it is written, line for line, without the indentation. "\n" ends a line too.</summary>
    internal static string TextOf(XElement element)
    {
        var text = string.Concat(element.Nodes().OfType<XText>().Select(static node => node.Value)).Trim();
        return string.Join('\n', text.Split('\n').Select(static line => line.Trim())).Replace("\\n", "\n");
    }
}
