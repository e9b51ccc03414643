using Valtena.Game.Data;

namespace MENUSTR;

/// <summary>Explanations that come once, when the player meets something new.</summary>
public static partial class MSTR
{
    /// <summary>A page of a lesson: the number of its picture (set1_...) and up to three lines.</summary>
    public sealed record LessonPage(int Lesson, int Image, string[] Lines);

    /// <summary>The pages of all lessons, those of one lesson in their order.</summary>
    public static readonly LessonPage[] MenuChart = Table.Records(.., static row =>
    {
        var (lesson, image, lines) = (row.Next<int>(), row.Next<int>(), new List<string>());
        while (!row.AtEnd)
            lines.Add(row.Next<string>());
        return new LessonPage(lesson, image, [.. lines]);
    });
}
