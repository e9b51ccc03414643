using System.Globalization;
using Valtena.Engine;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// Names that scripts use in place of numbers. content/scripts/names.txt holds those of the whole story, the head of a place's script
/// those of the place; speakers and items come from their own tables, and who lives in a place alone from his drawing.
/// What a place remembers stands in <see cref="PlaceNames"/>.
/// </summary>
public sealed class StoryNames
{
    const string Path = "scripts/names.txt";
    const string Bit = PlaceNames.Bit, Scene = PlaceNames.Scene, Number = PlaceNames.Number, Speaker = "speaker", Look = "look", Portrait = "portrait";

    /// <summary>Kinds of names that stand in tables of their own.</summary>
    static readonly Dictionary<string, string> tables = new()
    {
        [Speaker] = "tables/texts/chr_name_tbl.tsv", ["item"] = "tables/item-texts/item_nam_tbl.tsv", ["skill"] = "tables/skill-texts/skill_name_tbl.tsv",
        ["quest"] = "tables/quests/quest_name_tbl.tsv", ["shop"] = "tables/texts/shop_name_tbl.tsv",
    };

    readonly Job job;
    readonly Dictionary<string, Dictionary<string, int>> kinds = [];
    readonly Dictionary<string, PlaceNames> others = [];
    readonly PlaceNames? place;

    /// <summary>Who has which drawing as his face.</summary>
    readonly Dictionary<string, string> faces = [];

    /// <param name="lines">The script of a place, for the names that belong to it.</param>
    public StoryNames(Job job, IReadOnlyList<StoryLine>? lines = null)
    {
        this.job = job;
        var line = 0;
        foreach (var text in job.ReadText(Path).Split('\n'))
        {
            line++;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && words[0][0] != '#')
                AddOfStory(words, line);
        }
        if (lines is not [var first, ..] || first.Text.Split(' ') is not ["map", var map])
            return;
        foreach (var one in lines.Where(IsDeclaration))
            AddOfPlace(one);
        place = new(job, map, lines, Of(Bit));
        foreach (var name in place.Of(Number).Where(Of(Number).ContainsKey))
            job.Problem(0, $"there is a {Number} called {name} for the whole story already");
        foreach (var (name, number) in Of(Bit).Where(one => place.Of(Bit).Any(other => place.Find(Bit, other) == one.Value)))
            job.Problem(Path, 0, $"{Bit} {name} has the number {number}, which saved games know as something of {map}");
    }

    /// <summary>Speakers that only this place has, in the order of their numbers.</summary>
    public List<string> OwnSpeakers { get; } = [];

    /// <summary>Drawings of the faces that this place shows, in the order of their numbers, which hold here alone.</summary>
    public List<string> OwnFaces { get; } = [];

    /// <summary>Drawings of the people whom only this place has, in the order of their looks, which hold here alone.</summary>
    public List<string> OwnLooks { get; } = [];

    /// <summary>A line at the head of a place's script that gives a name: "portrait おばあさん cat-lady".</summary>
    public static bool IsDeclaration(StoryLine line) => line.Text.Split(' ') is [Speaker or Portrait or Number, _, ..];

    void AddOfStory(string[] words, int line)
    {
        if (words is [Portrait, var who, var face])
            AddPortrait(Path, who, face, line);
        else if (words is not [var kind, var name, var number] || !int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var value))
            job.Problem(Path, line, $"'{string.Join(' ', words)}' is not understood; a name is written as \"{Look} farmer 29\"");
        else if (kind == Scene)
            job.Problem(Path, line, "scenes have their names in the scripts of their places, and no numbers there: take this line away");
        else if (kind is Bit or Number && Of(kind).FirstOrDefault(one => one.Value == value) is { Key: { } other })
            job.Problem(Path, line, $"{kind} {value} is {other} already: saved games would mix them up");
        else if ((kind == Bit ? SavedNumbers.WhyNoBit(value) : kind == Number ? SavedNumbers.WhyNoNumber(value) : null) is { } reason)
            job.Problem(Path, line, reason);
        else if (!Of(kind).TryAdd(name, value))
            job.Problem(Path, line, $"there is already a {kind} called {name}");
    }

    void AddOfPlace(StoryLine line)
    {
        switch (line.Text.Split(' '))
        {
            case [Number, _]:
                break; // PlaceNames counts them
            case [Portrait, var name, var face]:
                AddPortrait(job.Source, name, face, line.Number);
                break;
            case [Speaker, var name, .. var called] when called is [] or ["is", "called", _]:
                if (called is [] && Of(Speaker).ContainsKey(name))
                    job.Problem(line.Number, $"everybody knows {name}: take this line away, or write \"{Speaker} 宿の{name} is called {name}\" for somebody else of that name");
                Of(Speaker)[name] = PlaceSpeakers.First + OwnSpeakers.Count;
                OwnSpeakers.Add(called is [.., var shown] ? shown : name);
                break;
            default:
                job.Problem(line.Number, $"'{line.Text}' is not understood; names of a place are written as \"{Portrait} おばあさん cat-lady\", \"{Speaker} 船頭\", \"{Speaker} 宿の客 is called 旅人\" or \"{Number} 見つけたねこ\"");
                break;
        }
    }

    /// <summary>A face is a drawing of art/portrait, or the number of somebody of the story.</summary>
    void AddPortrait(string path, string name, string face, int line)
    {
        Of(Portrait).Remove(name);
        faces.Remove(name);
        if (!int.TryParse(face, NumberStyles.None, CultureInfo.InvariantCulture, out var number))
        {
            var drawn = FaceMaker.Names(job).ToArray();
            if (drawn.Contains(face))
                faces[name] = face;
            else
                job.Problem(path, line, $"there is no face '{face}'{Spelling.But(face, drawn)}; a new one is a drawing, content/art/portrait/{face}.svg");
        }
        else if (number < PortraitNumbers.FirstPicture && job.Find("art/sheets/set1_0*.sheet").Contains($"art/sheets/set1_{number - 1:000}.sheet"))
            Of(Portrait)[name] = number;
        else
            job.Problem(path, line, $"nobody of the story has the portrait {number}; all others are named by their drawing in content/art/portrait: \"{Portrait} {name} townsman\"");
    }

    /// <summary>The number that a face has in this place.</summary>
    int NumberOfFace(string face)
    {
        if (!OwnFaces.Contains(face))
            OwnFaces.Add(face);
        if (OwnFaces.Count == PlaceFaces.Most + 1)
            job.Problem(0, $"a place can show {PlaceFaces.Most} different faces: let some of its people share one");
        return PortraitNumbers.FirstTownsperson + OwnFaces.IndexOf(face);
    }

    Dictionary<string, int> Of(string kind)
    {
        if (kinds.TryGetValue(kind, out var names))
            return names;
        names = kinds[kind] = [];
        if (tables.TryGetValue(kind, out var path))
            foreach (var row in job.ReadText(path).Split('\n'))
                if (row.Split(":\t") is [var number, var name] && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var value))
                    names.TryAdd(name.Trim(), value);
        return names;
    }

    /// <summary>The place of a sub-quest in the quest book; -1 for one of the story.</summary>
    public int PlaceInBook(int quest)
    {
        foreach (var row in job.ReadText("tables/quests/sub_quest_narabi_tbl.tsv").Split('\n'))
            if (row.Split((char[])['\t', '#'], StringSplitOptions.TrimEntries) is [var place, var number, ..] && number == quest.ToString(CultureInfo.InvariantCulture))
                return int.Parse(place.TrimEnd(':'), CultureInfo.InvariantCulture);
        return -1;
    }

    public int? Known(string kind, string name)
    {
        if (place?.Find(kind, name) is { } own)
            return own;
        if (kind == Portrait && faces.TryGetValue(name, out var face))
            return NumberOfFace(face);
        if (kind == Look && place != null && !Of(Look).ContainsKey(name) && PeopleSheet.Names(job).Contains(name))
            Of(Look)[name] = LookOfPlace(name);
        return Of(kind).TryGetValue(name, out var number) ? number : name.Split(" in ") is [var thing, var there] ? OfOther(there)?.Find(kind, thing) : null;
    }

    int LookOfPlace(string drawing)
    {
        OwnLooks.Add(drawing);
        if (OwnLooks.Count == PlacePeople.Most + 1)
            job.Problem(0, $"a place can have {PlacePeople.Most} people of its own besides those of all towns (scripts/names.txt): let some look alike");
        return PlacePeople.LookOf(OwnLooks.Count - 1);
    }

    /// <summary>The names of another place; null when it has no script.</summary>
    PlaceNames? OfOther(string map)
    {
        var path = $"scripts/{map}.txt";
        if (!others.TryGetValue(map, out var names) && job.TryRead(path) != null)
            names = others[map] = new(job, map, StoryFile.Read(job.ReadText(path)), Of(Bit));
        return names;
    }

    /// <summary>A number by its name; -1 and a problem with the nearest name when there is none.</summary>
    public int Find(string kind, string name, int line)
    {
        if (Known(kind, name) is { } number)
            return number;
        var (thing, there) = name.Split(" in ") is [var one, var map] ? (one, OfOther(map)) : (name, place);
        var hint = kind switch
        {
            Bit => $"; the place remembers it after a line \"remember {thing}\"",
            Look => $"; a new one is a drawing, content/art/field/{thing}.svg",
            "mood" => $"; there are {string.Join(", ", Of(kind).Keys)}",
            "music" or "sound" => $"; there are {string.Join(", ", Of(kind).Keys)}, and all others by their numbers",
            "effect" => "; write its number in content/templates/effects/numbers.list",
            "item" => "; how many stands behind it: \"× 3\"",
            Number => $"; a new one is a line at the script's head: \"{Number} {thing}\"",
            _ => "",
        };
        var known = (there?.Of(kind) ?? []).Concat(there == place ? Of(kind).Keys : []).Concat(kind == Look ? PeopleSheet.Names(job) : []);
        job.Problem(line, $"{(kind == Bit ? "nothing is remembered as" : $"there is no {kind}")} '{name}'{Spelling.But(thing, known)}{hint}");
        return -1;
    }

    /// <summary>The same, and a number stands for itself.</summary>
    public int FindOrNumber(string kind, string name, int line)
        => int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : Find(kind, name, line);

    /// <summary>Writes down what the place's names stand for: what saved games hold, and what the main menu says.</summary>
    public void Keep(int map)
    {
        place?.Keep();
        var goals = place?.Goals.OrderBy(static one => one.Number).Select(static one => (one.Number, Goal: StoryGoal.Read($"goal {one.Text}"))).ToArray() ?? [];
        if (goals.Length > 0)
            job.Write($"{PlaceGoals.File(map)}.txt", string.Concat(goals.Select(static one => $"{one.Number}\t{one.Goal?.Face}\t{SceneText.Wide(one.Goal?.Said ?? "")}\n")));
    }
}
