using System.Globalization;
using System.Text.RegularExpressions;
using Valtena.Engine;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// Turns the lines of a scene into the text that the game plays: what is said, page by page, with commands between. Every
/// stage direction is a page of its own without text, which runs by itself.
/// </summary>
public sealed partial class SceneWriter
{
    /// <summary>Numbers of the lines that a text jumps to. The game keeps others for talks and scenes.</summary>
    const int FirstLabel = 300, LastLabel = 998, FirstBranch = 99000, Deeper = 10;

    /// <summary>Its page runs in the same frame, so that the window does not blink.</summary>
    const string AtOnce = "%j(FON=0:0)%", Nothing = "%m(w1)%";

    /// <summary>The leader goes back to where he came from.</summary>
    public const string StepBack = "step back";

    const string Again = "ask again", Otherwise = "otherwise", If = "if ";

    readonly Job job;
    readonly StoryNames names;
    readonly OwnWords words;
    readonly ByteCode code;
    readonly StageDirections directions;

    /// <summary>Texts that others go to: the lines at which they begin.</summary>
    readonly Dictionary<string, int> parts = [];
    readonly int lastLabel;
    int nextLabel;

    /// <summary>Who says what stands without a name; null for nobody.</summary>
    string? speaker;

    /// <summary>Whoever has a mouth but no name: what he says would seem to be said by nobody. Null behind a text's first words.</summary>
    string? nameless;

    /// <summary>Whose missing portrait has been told.</summary>
    readonly HashSet<string> faceless = [];

    /// <summary>The last page, as long as nobody knows whether the text ends with it.</summary>
    Direction? open;

    [GeneratedRegex(@"^(?:(?<who>[^「(:]+?)\s*(?:\((?<mood>[^)]+)\))?\s*:\s*)?「(?<text>.*)」$")]
    private static partial Regex Speech();

    [GeneratedRegex(@"^choice(?<mixed>,? mixed)?(?<hurried>,? in a hurry)?(?<kept>,? without a way back)?(?:,? about quest (?<quest>[^「]+?))?(?: (?<question>[^ ].*))?$")]
    private static partial Regex Choice();

    [GeneratedRegex("^[^ ]+ (looks|turns to) [^ ]+$")]
    private static partial Regex Turn();

    [GeneratedRegex("^(music|sound) ")]
    private static partial Regex Sound();

    [GeneratedRegex("^(pay|take) |^coins -")]
    private static partial Regex Cost();

    [GeneratedRegex(@"^(?<how>play|go on with) (?<name>\S+)$")]
    private static partial Regex Jump();

    /// <summary>Raw pages may have an end of their own.</summary>
    [GeneratedRegex(@"\\[KkBbNsEF]$")]
    private static partial Regex EndOfPage();

    [GeneratedRegex(@"\{(?<name>[^}]+)\}")]
    private static partial Regex Insert();

    /// <summary>All letters are equally wide; those of a name in braces stay.</summary>
    [GeneratedRegex(@"\{[^}]*\}|[!-z]")]
    private static partial Regex Narrow();

    public SceneWriter(Job job, StoryNames names, MapPlaces? map, Dictionary<string, int> people, ByteCode code, int firstLabel = FirstLabel, int lastLabel = LastLabel, StandIns? standIns = null)
    {
        (this.job, this.names, this.code, nextLabel, this.lastLabel) = (job, names, code, firstLabel, lastLabel);
        (this.people, usual, this.standIns) = (people, new(people), standIns ?? StandIns.None);
        gathering = this.standIns.All.Count > 0 ? NextLabel(0) : null;
        words = new(job);
        directions = new(job, names, map, people, Say);
    }

    /// <summary>Has a name for a text that others play or go on with.</summary>
    public void Announce(string part, int line)
    {
        if (!parts.TryAdd(part, NextLabel(line)))
            job.Problem(line, $"there are two parts called {part}");
    }

    public int KeyOf(string part) => parts[part];

    /// <summary>A text that the game finds by its keys.</summary>
    /// <param name="whose">Who says what stands without a name.</param>
    /// <param name="isSomebody">He needs a name for that; a thing has none.</param>
    public void Write(IEnumerable<int> keys, IReadOnlyList<StoryLine> lines, string? whose = null, bool isSomebody = false)
    {
        speaker = whose != null && names.Known("speaker", whose) != null ? whose : null;
        nameless = isSomebody && speaker == null ? whose : null;
        BeginText(isPart: false);
        foreach (var key in keys)
            Label(key);
        WriteLines(lines, 0, null);
        EndText();
        speaker = nameless = null;
    }

    /// <summary>A scene that begins by itself. After an arrival nothing can be seen yet: the picture comes first, unless the scene has words for that.</summary>
    public void WriteScene(int key, StoryLine scene)
    {
        const int View = 59, BlackByArrival = 1;
        BeginText(isPart: false);
        Label(key);
        if (!BeginsWithLight(scene.Below))
        {
            var isLit = NextLabel(scene.Number);
            Add(new($"%j(FEQ={View},{BlackByArrival}:0:{isLit})%"));
            WriteLines([new(scene.Number, FadeIn, [])], 0, null);
            Label(isLit);
        }
        WriteLines(scene.Below, 0, null);
        EndText();
    }

    /// <summary>Before anybody speaks it says how bright it is, or leaves that to a text that it plays.</summary>
    static bool BeginsWithLight(IEnumerable<StoryLine> lines)
        => lines.TakeWhile(static line => !IsSaid(line.Text) && !Choice().IsMatch(line.Text)).Any(static line
            => IsLight(line.Text) || line.Text.StartsWith("raw ", StringComparison.Ordinal)
                || Jump().IsMatch(line.Text) || BeginsWithLight(line.Below));

    /// <summary>A text that others play: it goes back to them, or ends when nobody waits for it. One that is called after somebody is his.</summary>
    public void WritePart(string name, IReadOnlyList<StoryLine> lines)
    {
        speaker = names.Known("speaker", name) != null ? name : null;
        BeginText(isPart: true);
        Label(parts[name]);
        WriteLines(lines, 0, null);
        Add(new("%Z(0)%", IsAtOnce: true));
        Flush();
        EndText();
    }

    // Pages and the lines between them

    void Add(Direction page)
    {
        Flush();
        open = page;
    }

    void Flush()
    {
        if (open != null)
            WritePage(open, open.End);
        open = null;
    }

    void EndText()
    {
        if (EndsWithGathering())
            return;
        WritePage(open ?? new(Nothing), 'E');
        open = null;
    }

    void WritePage(Direction page, char end)
    {
        var ending = EndOfPage().IsMatch(page.Commands) ? "" : $"{(page.IsAtOnce && end != 'E' ? AtOnce : "")}\\{end}";
        foreach (var line in $"{page.Commands}{ending}".Split('\n'))
            code.Text(line).EndLine();
    }

    void Label(int number)
    {
        Flush();
        code.Text($"\\{number}").EndLine();
    }

    int NextLabel(int line)
    {
        if (nextLabel > lastLabel)
            job.Problem(line, "this map has too many choices, questions and parts");
        return nextLabel++;
    }

    void GoTo(int label) => Add(new($"%J({label})%", IsAtOnce: true));

    // Lines

    /// <param name="choice">The choice around these lines, for "ask again".</param>
    void WriteLines(IReadOnlyList<StoryLine> lines, int depth, int? choice)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            if (Choice().Match(line.Text) is { Success: true } match)
                WriteChoice(line, match, depth);
            else if (line.Text.StartsWith(If, StringComparison.Ordinal))
                i = WriteConditions(lines, i, depth, choice);
            else if (words.Explain(line) is { } explained)
                WriteLines(explained, depth, choice);
            else if (WriteFollowing(lines, i) is > 0 and var followers)
                i += followers - 1;
            else if (WriteEntrance(line))
                continue;
            else if (line.Text == "all others are gone")
                SendAway(standIns.All);
            else if (line.Text == "together")
                WriteTogether(line);
            else if (line.Text == "by chance")
                WriteChance(line, depth, choice);
            else if (line.Text == StepBack)
                WriteStepBack(line.Number);
            else if (line.Text == "end")
                EndText();
            else if (line.Text == Again && choice is { } label)
                GoTo(label);
            else if (Jump().Match(line.Text) is { Success: true } jump)
                WriteJump(jump, line.Number);
            else
            {
                var pages = Pages(line).ToArray();
                if (line.Below.Count > 0 && pages.Length > 0)
                    job.Problem(line.Below[0].Number, $"nothing can stand below '{line.Text}'; move this line to the left");
                if (gathering != null && line.Text.StartsWith("everybody goes to ", StringComparison.Ordinal))
                    WriteReturn(standIns.All); // before the map is left, not on foot
                foreach (var page in pages)
                    Add(TurnsWhileTheyTalk(lines, i) ? page with { IsAtOnce = true } : page);
            }
        }
    }

    /// <summary>Before and after him somebody speaks, perhaps to other music.</summary>
    static bool TurnsWhileTheyTalk(IReadOnlyList<StoryLine> lines, int i)
        => Turn().IsMatch(lines[i].Text) && lines.Take(i).LastOrDefault(TakesTime) is { } before && IsSaid(before.Text)
            && lines.Skip(i).FirstOrDefault(TakesTime) is { } after && IsSaid(after.Text);

    static bool TakesTime(StoryLine line) => !Turn().IsMatch(line.Text) && !Sound().IsMatch(line.Text);

    void WriteJump(Match jump, int line)
    {
        var (name, comesBack) = (jump.Groups["name"].Value, jump.Groups["how"].Value == "play");
        mayBeForward = true;
        if (parts.TryGetValue(name, out var part))
        {
            Add(new(comesBack ? $"%Z({part})%" : $"%J({part})%", IsAtOnce: true));
            Flush(); // there must be something to come back to
        }
        else if (!comesBack && names.Known("scene", name) is { } scene)
            GoTo(TalkKey.FirstScene + scene);
        else
            job.Problem(line, $"there is no part '{name}' on this map{Spelling.But(name, parts.Keys)}; one begins with a line \"part {name}\"");
    }

    /// <summary>"if …", below it what happens then; "otherwise" or "otherwise if …" may follow.</summary>
    int WriteConditions(IReadOnlyList<StoryLine> lines, int first, int depth, int? choice)
    {
        var end = NextLabel(lines[first].Number);
        var i = first;
        for (var text = lines[i].Text; ; text = lines[i].Text[Otherwise.Length..].TrimStart())
        {
            text = text.TrimEnd(':');
            var isLast = i + 1 >= lines.Count || !lines[i + 1].Text.StartsWith(Otherwise, StringComparison.Ordinal);
            var next = isLast ? end : NextLabel(lines[i].Number);
            CheckBelow(lines[i]);
            if (text.StartsWith(If, StringComparison.Ordinal))
                Add(new($"%j({new StoryCondition(job, names, text[If.Length..].Trim(), lines[i].Number).ForText()}:0:{next})%"));
            else if (text.Length > 0)
                job.Problem(lines[i].Number, "write \"otherwise\" or \"otherwise if …\", and what happens further right below it");
            WriteBranch(lines[i].Below, depth, choice);
            if (isLast)
                break;
            GoTo(end);
            Label(next);
            i++;
        }
        Label(end);
        return i;
    }

    /// <summary>Whoever forgets to write further right has all of it happen in any case.</summary>
    void CheckBelow(StoryLine line)
    {
        if (line.Below.Count == 0)
            job.Problem(line.Number, $"nothing happens at '{line.Text}': what does stands further right below it");
    }

    /// <summary>One of the lines below happens, and not the same twice in a row.</summary>
    void WriteChance(StoryLine chance, int depth, int? choice)
    {
        const int Dice = Hensu.ByChance;
        CheckBelow(chance);
        Add(new($"%c(HRND={Dice},{chance.Below.Count},-2)%", IsAtOnce: true));
        var end = NextLabel(chance.Number);
        for (var i = 0; i < chance.Below.Count; i++)
        {
            var next = NextLabel(chance.Number);
            Add(new($"%j(HEQ={Dice},{i}:0:{next})%"));
            WriteBranch([chance.Below[i]], depth, choice);
            GoTo(end);
            Label(next);
        }
        Label(end);
    }

    void WriteStepBack(int line)
    {
        const int FacingOfLeader = 404;
        const string Back = "LDRU"; // for somebody who looks right, up, left, down
        Add(new("%c(BACK=1)%"));
        var end = NextLabel(line);
        for (var facing = 0; facing < Back.Length; facing++)
        {
            var next = NextLabel(line);
            Add(new($"%j(HEQ={FacingOfLeader},{facing}:0:{next})%"));
            Add(new($"%m0(S6,{Back[facing]}1)%"));
            GoTo(end);
            Label(next);
        }
        Label(end);
    }

    /// <summary>Everything below happens at the same time.</summary>
    void WriteTogether(StoryLine together)
    {
        CheckBelow(together);
        var all = new List<Direction>();
        foreach (var line in together.Below)
        {
            CheckPresence(line);
            if (directions.Read(line) is [{ End: 'K' } one] && !one.Commands.Contains('\\'))
                all.Add(one);
            else
                job.Problem(line.Number, "below 'together' stands only what people and the view do");
        }
        Add(new(string.Concat(all.Select(static one => one.Commands))));
    }

    void WriteChoice(StoryLine choice, Match match, int depth)
    {
        const int MostOptions = 4, Time = 10, MostDepth = 9;
        var (question, quest) = (match.Groups["question"].Value, match.Groups["quest"]);
        if (choice.Below.Count is 0 or > MostOptions || choice.Below.Any(static option => !IsSaid(option.Text)))
        {
            job.Problem(choice.Number, $"below a choice stand 1 to {MostOptions} answers in 「」, and further right what follows each");
            return;
        }
        if (depth > MostDepth)
            job.Problem(choice.Number, "choices inside choices inside choices …: begin a part of its own with some of them");
        if (question.Length > 0 && !IsSaid(question))
        {
            job.Problem(choice.Number, $"a question stands in 「」: \"choice 「どうする？」\"");
            return;
        }
        var (again, end) = (NextLabel(choice.Number), NextLabel(choice.Number));
        if (quest.Success)
        {
            const int OfferedQuest = 249;
            var offered = names.Find("quest", quest.Value, choice.Number);
            var place = names.PlaceInBook(offered);
            if (offered >= 0 && place < 0)
                job.Problem(choice.Number, offered < QuestNumber.StoryEnd ? $"{quest.Value} belongs to the story: nobody offers it"
                    : $"{quest.Value} has no place in the quest book, and no quest can be added to it; content/scripts/README.md tells how a wish goes without one");
            Add(new($"%H({OfferedQuest},{place})%", IsAtOnce: true));
        }
        Label(again);
        if (question.Length > 0 && SpeechPages(Speech().Match(question), choice.Number) is { } pages)
        {
            foreach (var page in pages.SkipLast(1))
                Add(page);
            Flush();
            foreach (var line in pages[^1].Commands.Split('\n'))
                code.Text(line).EndLine();
        }
        foreach (var option in choice.Below)
            code.Text($"\\P{Say(Speech().Match(option.Text).Groups["text"].Value, option.Number)}\\P").EndLine();
        var wayOut = choice.Below.Count - 1;
        code.Text(quest.Success ? "\\Q" : "")
            .Text(match.Groups["mixed"].Success ? "\\R" : match.Groups["kept"].Success ? "" : $"\\C{wayOut}")
            .Text(choice.Below.Any(Costs) ? $"\\S{wayOut}" : "")
            .Text(match.Groups["hurried"].Success ? $"\\T{Time:000}" : "")
            .Text($"\\U{(depth == 0 ? "" : depth.ToString(CultureInfo.InvariantCulture))}").EndLine();
        for (var i = 0; i < choice.Below.Count; i++)
        {
            Label(FirstBranch + Deeper * depth + i);
            WriteBranch(choice.Below[i].Below, depth + 1, again);
            GoTo(end);
        }
        Label(end);
    }

    /// <summary>Such a question begins on the way out: who only presses on keeps what he has.</summary>
    static bool Costs(StoryLine line) => Cost().IsMatch(line.Text) || line.Below.Any(Costs);

    static bool IsSaid(string text) => Speech().Match(text).Success;

    // What is said

    /// <summary>"{レイナ}" is a name that the player may have changed, "{story1}" a number.</summary>
    string Say(string text, int line)
    {
        if (ByteCode.Unknown(text) is { Length: > 0 } unknown)
            job.Problem(line, $"the game has no letters for '{unknown}'");
        text = Narrow().Replace(SceneText.Plain(text), static one => one.Length == 1 ? SceneText.Wide(one.Value) : one.Value);
        return Insert().Replace(text, insert =>
        {
            var name = insert.Groups["name"].Value;
            return names.Known("speaker", name) is { } member and < Hensu.Members ? $"%n{member}A%" : $"%q(10,{names.Find("number", name, line)})%";
        });
    }

    IEnumerable<Direction> Pages(StoryLine line)
    {
        if (Speech().Match(line.Text) is { Success: true } speech)
            return SpeechPages(speech, line.Number);
        if (directions.Read(line) is { } read)
            return read;
        var (opened, closed) = (line.Text.AsSpan().Count('「'), line.Text.AsSpan().Count('」'));
        job.Problem(line.Number, opened != closed ? $"'{line.Text}' is not understood: a {(opened > closed ? '」' : '「')} is missing"
            : $"'{line.Text}' is not understood; the nearest that can be written is \"{Nearest(line.Text)}\"; content/scripts/README.md has all");
        return [];
    }

    string Nearest(string text)
    {
        if (text.StartsWith("else", StringComparison.Ordinal))
            return Otherwise;
        string[] said = text.AsSpan().ContainsAny('「', ':') ? ["レイナ: 「…」"] : [];
        return StageDirections.Nearest(text, [.. words.Examples, .. said, "choice 「…」", "if BIT", "go on with PART", "together", StepBack]);
    }

    Direction[] SpeechPages(Match speech, int line)
    {
        const int Nobody = 999, OnlyHeard = 0;
        const string NoFaces = "%l3000000%";
        var who = speech.Groups["who"] is { Success: true } named ? named.Value : speaker;
        if (who == null && nameless != null)
            job.Problem(line, $"{nameless} has no name that could be shown: write \"speaker {nameless}\" at the script's head, or \"speaker {nameless} is called …\"");
        nameless = null; // behind the first words it may be told what happens
        var number = who == null ? Nobody : names.Find("speaker", who, line);
        var start = $"%N{number:000}%";
        var felt = speech.Groups["mood"].Value;
        var dressed = names.Known("portrait", $"{who}･{felt.Split(' ')[0]}"); // "レイナ (ブラウス 困り)"
        if (dressed != null)
            felt = felt.Split(' ', 2) is [_, var behind] ? behind : "";
        var mood = felt.Length > 0 ? names.Find("mood", felt, line) : 1;
        if (mood == OnlyHeard)
            start += NoFaces;
        else if (who != null && (dressed ?? names.Known("portrait", who)) is { } portrait)
        {
            // the first of the party stands left, all others right
            start = $"%l{(number == 0 ? 1 : 2)}{portrait:00}{mood % 100:00}{mood / 100:00}%" + start; // face, and a mouth of another mood
        }
        else if (!speech.Groups["mood"].Success)
            start += NoFaces; // the last speaker's face would seem to say it
        else if (faceless.Add($"{who}"))
            job.Problem(line, $"{who} has no portrait: leave the mood out, or give him one of those in content/art/portrait: \"portrait {who} townsman\"");
        return [.. SceneText.Pages(Say(speech.Groups["text"].Value, line)).Select(lines => new Direction(start + string.Join('\n', lines)))];
    }
}
