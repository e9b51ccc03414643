using System.Text.RegularExpressions;

namespace Valtena.Game.Tests;

/// <summary>He does what people ask for, without being told how.</summary>
sealed partial class StoryWay
{
    [GeneratedRegex(@"^(?<kind>person|part|step on) (?<name>.+?)(?= at |, |\r?$| when | on purpose| by mistake)", RegexOptions.Multiline)]
    private static partial Regex Heading();

    [GeneratedRegex(@"^(?=\S)", RegexOptions.Multiline)]
    private static partial Regex Block();

    [GeneratedRegex(@"\b(?:play|go on with|answered by) (?<part>.+?)\s*$", RegexOptions.Multiline)]
    private static partial Regex Played();

    /// <summary>Talks to everybody and steps on everything that has to do with a quest, in all places, until it is over. Else he tells what stood in his way.</summary>
    public string? Finish(int quest)
    {
        const int Rounds = 30;
        var name = QUESTDATA.QDAT.quest_name_tbl[quest];
        var asker = QUESTDATA.QDAT.sub_quest_rura_tbl[Array.IndexOf(QUESTDATA.QDAT.sub_quest_narabi_tbl, (short)quest)];
        var concerned = Maps.SelectMany(map => ConcernedBy(map, "quest " + name).Select(deed => (Map: map, deed.IsPlace, deed.Name))).ToArray();
        var reasons = new HashSet<string>();
        whim = new Random(quest); // sooner or later he gives each answer
        for (var round = 0; round < Rounds; round++)
            foreach (var (map, isPlace, deed) in concerned)
            {
                if (App.scr_flg[Flg.Quests + quest] == QuestState.Rewarded)
                    return null;
                if (Map != map)
                    TravelTo(map);
                if (App.scr_hensu[Hensu.Map] == asker[0])
                    Game.GoTo(asker[0], asker[1], asker[2]); // as the menu leads there
                if (Attempt(() => Do(isPlace, deed)) is { } reason)
                    reasons.Add(reason);
                while (IsMenuOpen)
                    LeaveMenus();
                ReadOn();
            }
        return $"{name} stays at {App.scr_flg[Flg.Quests + quest]}. {string.Join('\n', reasons)}";
    }

    void Do(bool isPlace, string deed)
    {
        if (isPlace)
            StepOn(deed);
        else
            Address(deed, []);
    }

    /// <summary>Who speaks of something, and where one steps on what does, also by parts that he plays.</summary>
    IEnumerable<(bool IsPlace, string Name)> ConcernedBy(string map, string words)
    {
        var blocks = Block().Split(ScriptOf(map)).Select(static text => (Text: text, Heading: Heading().Match(text))).Where(static block => block.Heading.Success)
            .Select(static block => (block.Text, Kind: block.Heading.Groups["kind"].Value, Name: block.Heading.Groups["name"].Value)).ToArray();
        var parts = new HashSet<string>();
        for (var known = -1; known < parts.Count;)
        {
            known = parts.Count;
            parts.UnionWith(blocks.Where(block => Concerns(block.Text)).Select(static block => block.Name));
        }
        return blocks.Where(block => block.Kind != "part" && Concerns(block.Text))
            .SelectMany(static block => block.Kind == "person" ? [(false, block.Name)] : block.Name.Split(' ').Select(static place => (true, place)));

        bool Concerns(string text) => text.Contains(words) || Played().Matches(text).Any(part => parts.Contains(part.Groups["part"].Value));
    }
}
