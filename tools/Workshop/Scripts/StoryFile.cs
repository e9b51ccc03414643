namespace Valtena.Workshop.Scripts;

/// <summary>A line of a script with the lines that stand further right below it.</summary>
public sealed record StoryLine(int Number, string Text, List<StoryLine> Below);

/// <summary>Reads a script into lines and what belongs to them. "#" at a line's beginning is a remark.</summary>
public static class StoryFile
{
    public static List<StoryLine> Read(string text)
    {
        var top = new List<StoryLine>();
        var open = new Stack<(int Indent, List<StoryLine> Lines)>([(-1, top)]);
        var number = 0;
        foreach (var row in text.Split('\n'))
        {
            number++;
            var line = WithoutRemark(row.Replace("\t", "    "));
            var words = Narrow(line.TrimStart());
            if (words.Length == 0 || words[0] == '#')
                continue;
            var indent = line.Length - words.Length;
            while (open.Peek().Indent >= indent)
                open.Pop();
            var read = new StoryLine(number, words, []);
            open.Peek().Lines.Add(read);
            open.Push((indent, read.Below));
        }
        return top;
    }

    /// <summary>Whoever writes Japanese has wide brackets and colons at hand: before what is said they mean the same.</summary>
    static string Narrow(string line)
    {
        var said = line.StartsWith("raw ", StringComparison.Ordinal) ? 0 : line.IndexOf('「') is >= 0 and var mark ? mark : line.Length;
        return line[..said].Replace('（', '(').Replace('）', ')').Replace('：', ':') + line[said..];
    }

    /// <summary>A remark may also follow a line, after two blanks.</summary>
    static string WithoutRemark(string line)
        => (line.LastIndexOf("  #", StringComparison.Ordinal) is > 0 and var remark && !line[remark..].Contains('」') ? line[..remark] : line).TrimEnd();
}
