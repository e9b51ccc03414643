using System.Globalization;
using System.Xml.Linq;

/// <summary>
/// A line of content/templates/effects/numbers.list: the number by which the game knows an effect, the look that it has (a file beside the
/// list), and what is different about it. "20 fire size=1.4".
/// </summary>
public sealed record EffectEntry(int Number, string Look, IReadOnlyList<KeyValuePair<string, string>> Settings, int Line)
{
    public const string File = "templates/effects/numbers.list";

    public string Path => gameSystem.PathOfEffect(Number);

    /// <summary>The template as if somebody had written it.</summary>
    public string Xml => new XElement("include", new XAttribute("fragment", $"effects/{Look}"), new XAttribute("name", System.IO.Path.GetFileName(Path)),
        Settings.Select(static setting => new XAttribute(setting.Key, setting.Value))).ToString();

    /// <summary>Reads the list. Lines that are none are told with their number.</summary>
    public static List<EffectEntry> Read(string text, Action<int, string> report)
    {
        var entries = new List<EffectEntry>();
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            string[] words = [.. line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).TakeWhile(static word => word[0] != '#')];
            if (words.Length == 0)
                continue;
            if (words.Length < 2 || !int.TryParse(words[0], NumberStyles.None, CultureInfo.InvariantCulture, out var effect) || words.Skip(2).Any(static word => word.IndexOf('=') < 1))
                report(number, "a line is written as \"20 fire size=1.4\": number, look, settings");
            else if (entries.Exists(entry => entry.Number == effect))
                report(number, $"{effect} has a look already");
            else
                entries.Add(new(effect, words[1], [.. words.Skip(2).Select(static word => word.IndexOf('=') is var cut ? new KeyValuePair<string, string>(word[..cut], word[(cut + 1)..].Replace(',', ' ')) : default)], number));
        }
        return entries;
    }
}
