using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>
/// The small tables in templates of effects: a step on each line, its words and numbers with blanks between. Times are seconds, or frames
/// with an f: <c>28f</c>.
/// </summary>
public sealed class StepTable
{
    readonly string line;
    readonly string[] words;
    int next;

    StepTable(string line) => (this.line, words) = (line, line.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Null for a table without a line.</summary>
    public static T[]? Read<T>(string text, Func<StepTable, T> read)
    {
        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return lines.Length == 0 ? null : [.. lines.Select(line =>
        {
            var row = new StepTable(line);
            var step = read(row);
            if (row.HasMore)
                row.Complain();
            return step;
        })];
    }

    public bool HasMore => next < words.Length;

    /// <summary>Steps over a word if it comes next.</summary>
    public bool Take(string word)
    {
        if (!HasMore || words[next] != word)
            return false;
        next++;
        return true;
    }

    public string Word(string usual = "") => HasMore ? words[next++] : usual;

    /// <summary>A number, or seconds: "0.5", "30f".</summary>
    public float Number(float usual = 0)
    {
        if (!HasMore)
            return usual;
        if (FieldValue.TryReadNumber(words[next++], out var number))
            return number;
        Complain();
        return usual;
    }

    public Vector3 Place() => new(Number(), Number(), Number());

    /// <summary>A word such as <c>active-chara</c>; the first choice when it is none.</summary>
    public T Choice<T>() where T : struct, Enum
    {
        if (Enum.TryParse<T>(Word().Replace("-", ""), ignoreCase: true, out var choice))
            return choice;
        Complain();
        return default;
    }

    public Color Color()
    {
        if (FieldValue.Parse(typeof(Color), Word()) is Color color)
            return color;
        Complain();
        return Valtena.Engine.Color.White;
    }

    void Complain() => Log.Once($"A step of an effect cannot be read: {line}");
}
