namespace Valtena.Engine.Templates;

/// <summary>A component of a node: the name of its kind and what is set on it.</summary>
public sealed record TemplatePart(string Kind, List<KeyValuePair<string, string>> Fields);

/// <summary>A named object of a template. Parents stand before their children; the root's parent is -1.</summary>
public sealed record TemplateNode(string Name, int Parent, bool IsActive, List<TemplatePart> Parts);

/// <summary>A finished template as one flat list, with includes and styles worked in.</summary>
public sealed class TemplateData
{
    /// <summary>Raised when the bytes get another form: the workshop then makes all templates anew.</summary>
    public const int Version = 1;

    public List<TemplateNode> Nodes { get; } = [];

    /// <summary>
    /// The node that a field of another one means: nearest first, that is below the node itself, then below its parent,
    /// and so on. The path matches the tail of a node's chain of names. -1 when there is none.
    /// </summary>
    public int Find(int from, string path)
    {
        if (path == ".")
            return from;
        var names = path.Split('/');
        for (var top = from; top >= 0; top = Nodes[top].Parent)
            for (var i = top + 1; i < Nodes.Count && IsBelow(i, top); i++)
                if (LeadsTo(names, i))
                    return i;
        return -1;
    }

    bool IsBelow(int node, int top)
    {
        while (node > top)
            node = Nodes[node].Parent;
        return node == top;
    }

    bool LeadsTo(string[] names, int node)
    {
        for (var i = names.Length - 1; i >= 0; i--, node = Nodes[node].Parent)
            if (node < 0 || Nodes[node].Name != names[i])
                return false;
        return true;
    }

    public byte[] ToBytes()
    {
        var words = new Dictionary<string, int>();
        var body = new MemoryStream();
        using (var writer = new BinaryWriter(body))
        {
            writer.Write7BitEncodedInt(Nodes.Count);
            foreach (var node in Nodes)
            {
                WriteWord(node.Name);
                writer.Write7BitEncodedInt(node.Parent + 1);
                writer.Write(node.IsActive);
                writer.Write7BitEncodedInt(node.Parts.Count);
                foreach (var part in node.Parts)
                {
                    WriteWord(part.Kind);
                    writer.Write7BitEncodedInt(part.Fields.Count);
                    foreach (var (field, value) in part.Fields)
                    {
                        WriteWord(field);
                        WriteWord(value);
                    }
                }
            }

            void WriteWord(string word)
            {
                words.TryAdd(word, words.Count);
                writer.Write7BitEncodedInt(words[word]);
            }
        }
        var all = new MemoryStream();
        using (var writer = new BinaryWriter(all))
        {
            writer.Write7BitEncodedInt(words.Count);
            foreach (var word in words.Keys)
                writer.Write(word);
            writer.Write(body.ToArray());
        }
        return all.ToArray();
    }

    public static TemplateData FromBytes(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var words = new string[reader.Read7BitEncodedInt()];
        for (var i = 0; i < words.Length; i++)
            words[i] = reader.ReadString();
        var template = new TemplateData();
        for (var count = reader.Read7BitEncodedInt(); count > 0; count--)
        {
            var node = new TemplateNode(ReadWord(), reader.Read7BitEncodedInt() - 1, reader.ReadBoolean(), []);
            for (var parts = reader.Read7BitEncodedInt(); parts > 0; parts--)
            {
                var part = new TemplatePart(ReadWord(), []);
                for (var fields = reader.Read7BitEncodedInt(); fields > 0; fields--)
                    part.Fields.Add(new(ReadWord(), ReadWord()));
                node.Parts.Add(part);
            }
            template.Nodes.Add(node);
        }
        return template;

        string ReadWord() => words[reader.Read7BitEncodedInt()];
    }
}
