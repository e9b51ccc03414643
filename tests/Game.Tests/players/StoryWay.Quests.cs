namespace Valtena.Game.Tests;

/// <summary>He does what people ask for, without being told how.</summary>
sealed partial class StoryWay
{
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
    static IEnumerable<(bool IsPlace, string Name)> ConcernedBy(string map, string words)
        => from one in ScriptOf(map).People
           where ScriptOf(map).AllOf([one.Line]).Any(line => line.Text.Contains(words))
           select IsSteppedOn(one) ? (true, one.Place.Name) : (false, one.Name);
}
