using Valtena.Engine;

namespace Valtena.Desktop;

/// <summary>Plays scenes as fast as it goes, and keeps one picture of each page on a common sheet. What is said stands in the terminal.</summary>
sealed class SceneSheet(Runtime runtime)
{
    /// <summary>A scene that takes longer has got stuck.</summary>
    const int MostFrames = 40_000;

    readonly PictureSheet sheet = new();

    /// <summary>Plays all takes and saves the sheet. Answers which of them got stuck, or null.</summary>
    public string? Play(IEnumerable<SceneTake> takes, string path)
    {
        var visitor = (SceneVisitor)new SceneObject("scene visitor").Add(new SceneVisitor { IsAlone = true });
        var stuck = new List<string>();
        foreach (var take in takes)
        {
            Console.WriteLine($"{(sheet.Count > 0 ? "\n" : "")}{take.Name}, {take.From.Time}");
            if (!new Answers(take).PlayAll(visitor, this))
            {
                Show(new("", "(this is where it gets stuck)", []));
                stuck.Add($"{take.Name}, {take.From.Time}");
            }
            foreach (var fault in visitor.Faults.Distinct())
                Console.WriteLine($"  !  {fault}");
            visitor.Faults.Clear();
        }
        sheet.Save(path);
        return stuck.Count > 0 ? $"got stuck: {string.Join("; ", stuck)}" : null;
    }

    /// <summary>A take as often as it needs to give every answer once.</summary>
    sealed class Answers(SceneTake take)
    {
        const int MostRounds = 30;

        readonly Dictionary<string, HashSet<int>> given = [];
        readonly HashSet<string> shown = [];

        /// <summary>Answers that lead to one that has not been given yet.</summary>
        readonly Queue<int[]> ways = new([[]]);

        public bool PlayAll(SceneVisitor visitor, SceneSheet sheet)
        {
            for (var round = 0; ways.TryDequeue(out var way) && round < MostRounds; round++)
                if (!Play(visitor, sheet, way))
                    return false;
            return true;
        }

        bool Play(SceneVisitor visitor, SceneSheet sheet, int[] way)
        {
            var (answers, after, asked) = (new List<int>(), "", new Dictionary<string, int>());
            visitor.Go(take);
            var (goal, quests) = ("", Array.Empty<sbyte>());
            for (var frames = 0; !visitor.IsOver; frames++)
            {
                if (frames == MostFrames)
                    return false;
                Runtime.Current.RunFrame(draw: false);
                TellGoals(ref goal, ref quests);
                if (visitor.Page is not { } page)
                    continue;
                if (shown.Add(page.Speaker + page.Text + string.Concat(page.Options)))
                {
                    if (after.Length > 0)
                        Console.WriteLine($"     → {after}");
                    after = "";
                    sheet.Show(page);
                }
                var answer = page.Options.Count > 0 ? Choose(page, answers, way, asked) : 0;
                after = page.Options.Count > 0 && answers.Count >= way.Length ? page.Options[answer] : after;
                visitor.TurnPage(answer);
            }
            return true;
        }

        /// <summary>What the main menu says from now on, and quests that begin or end.</summary>
        void TellGoals(ref string goal, ref sbyte[] quests)
        {
            if (Glb.Wk.game_system is not { } core || core.gameLibWork.gamPha != Pha.Field)
                return;
            var (app, names) = (core.gameLibWork, QUESTDATA.QDAT.quest_name_tbl);
            var (line, now) = (PlaceGoals.Now(app).Line.Replace('\n', '／'), app.scr_flg.AsSpan(Flg.Quests, names.Length).ToArray());
            for (var quest = 0; quest < quests.Length; quest++)
                if (now[quest] != quests[quest] && shown.Add($"quest {quest} {now[quest]}"))
                    Console.WriteLine($"     quest {names[quest]} {now[quest] switch { 1 => "begins", 2 => "is done", 3 => "is over", var other => $"is at {other}" }}");
            if (quests.Length > 0 && line != goal && shown.Add("goal " + line))
                Console.WriteLine($"     goal 「{line}」");
            (goal, quests) = (line, now);
        }

        /// <summary>
        /// An answer that is new, and the last one where all have been given: it often leaves. If it only leads back to the question, the one
        /// before comes next.
        /// </summary>
        int Choose(ScenePage page, List<int> answers, int[] way, Dictionary<string, int> asked)
        {
            var question = page.Text + string.Concat(page.Options);
            var old = given.TryGetValue(question, out var known) ? known : given[question] = [];
            var open = Enumerable.Range(0, page.Options.Count).Where(option => !old.Contains(option)).ToArray();
            var answer = answers.Count < way.Length ? way[answers.Count] : open.Length > 0 ? open[0] : page.Options.Count - 1 - TimesBefore() % page.Options.Count;
            old.Add(answer);
            foreach (var other in open.Where(option => option != answer && answers.Count >= way.Length))
                ways.Enqueue([.. answers, other]);
            answers.Add(answer);
            return answer;

            int TimesBefore() => (asked[question] = asked.GetValueOrDefault(question) + 1) - 1;
        }
    }

    void Show(ScenePage page)
    {
        const int FramesToLoad = 40; // the pictures of windows come while the first page is shown
        for (var i = sheet.Count == 0 ? FramesToLoad : 1; i > 0; i--)
            runtime.RunFrame();
        sheet.Add(runtime.Backend.ReadBack(runtime.Display.Frame), sheet.Count + 1);
        Console.WriteLine($"{sheet.Count,3}  {(page.Speaker.Length > 0 ? page.Speaker + ": " : "")}{page.Text}{string.Concat(page.Options.Select(static (option, i) => $"\n     {i + 1}. {option}"))}");
    }
}
