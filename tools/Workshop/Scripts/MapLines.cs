using Valtena.Engine;

namespace Valtena.Workshop.Scripts;

/// <summary>How the lines of a map's script are written that stand at its left margin, for whoever mistypes one.</summary>
static class MapLines
{
    static readonly string[] examples =
    [
        "person 農夫 at PLACE facing left, looks farmer, walks to and fro, when story1 >= 5",
        "people 列 at PLACE PLACE facing up, looks farmer",
        "scene 朝 when story1 = 5",
        "part 朝ごはん",
        "step on PLACE, when story1 >= 5",
        "there is PLACE, when story1 >= 5",
        "exit PLACE to MAP at PLACE facing up, when story1 >= 5",
        "entrance from MAP at PLACE to PLACE facing up",
        "door PLACE when story1 >= 5",
        "night when story1 = 5",
        "the picture is grey when story1 = 5",
        "enemies 30 when story1 = 5",
        "start at PLACE facing down",
        "number 数えたねこ",
        "portrait 農夫 farmer",
        "speaker 船頭",
    ];

    /// <summary>By the first word, or the one that comes nearest to it.</summary>
    public static string Nearest(string text)
    {
        var first = text.Split(' ')[0];
        if (first == "thing") // as maps call it
            return "person 井戸 at PLACE, looks nothing";
        return examples.MinBy(example => Spelling.Distance(first, example.Split(' ')[0]))!;
    }
}
