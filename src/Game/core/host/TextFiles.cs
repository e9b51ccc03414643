using System.Reflection;
using System.Text.Json;
using System.Xml;
using System.Xml.Serialization;
using GTEXT;
using Valtena.Engine;

namespace CGSYS;

/// <summary>Objects and texts in text files of the player. A file that cannot be used is the caller's affair.</summary>
public static class XmlUtil
{
    public static T? Deserialize<T>(string fname)
    {
        using var reader = XmlReader.Create(new MemoryStream(Read(fname)));
        return (T?)new XmlSerializer(typeof(T)).Deserialize(reader);
    }

    public static T Seialize<T>(string fname, T obj)
    {
        var content = new MemoryStream();
        using (var writer = new StreamWriter(content, leaveOpen: true))
            new XmlSerializer(typeof(T)).Serialize(writer, obj);
        if (!Runtime.Current.Files.Write(fname, content.ToArray()))
            throw new IOException($"Cannot write {fname}");
        return obj;
    }

    /// <summary>Gives the game's texts the values that a JSON object has under their names.</summary>
    public static void LoadTextFromJsonObject(string path)
    {
        const BindingFlags Texts = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        using var file = JsonDocument.Parse(Read(path));
        foreach (var entry in file.RootElement.EnumerateObject())
            typeof(TEXT).GetProperty(entry.Name, Texts)?.SetValue(null, entry.Value.GetString());
    }

    static byte[] Read(string name)
        => Runtime.Current.Files.Read(name, out var content) == FileState.Good ? content : throw new FileNotFoundException($"Cannot read {name}", name);
}
