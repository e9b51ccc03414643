using Valtena.Engine;

namespace Valtena.Bench;

sealed class FightLength : IMeasure
{
    public static string About => """
        how long ordinary fights of the first act last, and what they wait for: for who always strikes, and by themselves
        FightLength 46 47: those of these groups
        """;

    const int Groups = 23, Times = 5, Thinks = 30, Longest = 60 * 90, Fastest = 3;

    /// <summary>Seconds of a fight; by phases (BtlPha), and what actions wait for, in frames.</summary>
    sealed record Fought(float Seconds, int Turns, bool IsLost, Dictionary<string, int> Frames);

    public void Run()
    {
        foreach (var group in Asked.Numbers.Length > 0 ? Asked.Numbers : Enumerable.Range(0, Groups))
            foreach (var isAutomatic in (ReadOnlySpan<bool>)[false, true])
            {
                Fought[] fights = [.. Enumerable.Range(0, Times).Select(_ => Fight($"{group}:katze", isAutomatic)).OrderBy(static fight => fight.Seconds)];
                var most = fights.SelectMany(static fight => fight.Frames).GroupBy(static part => part.Key, static part => part.Value / 60f / Times)
                    .Select(static part => (part.Key, Seconds: part.Sum())).OrderByDescending(static part => part.Seconds).Take(8);
                Console.WriteLine($"group {group,2} {(isAutomatic ? "automatic" : "by hand  ")} {fights[Times / 2].Seconds,5:0.0} s ({fights[0].Seconds,4:0.0} to {fights[^1].Seconds,4:0.0}), "
                    + $"{fights.Average(static fight => fight.Turns),4:0.0} turns, {fights.Count(static fight => fight.IsLost)} lost; {string.Join(", ", most.Select(static part => $"{part.Key} {part.Seconds:0.0}"))}");
            }
    }

    static Fought Fight(string fight, bool isAutomatic)
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        Statics.ResetAll(); // a lost fight leaves its questions behind
        try
        {
            using var runtime = RunningGame.InWindow(folder);
            new SceneObject("fight visitor").Add<FightVisitor>().Go(FightVisit.Find(runtime.Resources, fight).Visit ?? throw new InvalidOperationException($"There is no fight {fight}"));
            runtime.StepUntil(Pha.Battle);
            var core = Glb.Wk.game_system;
            var app = core.gameLibWork;
            if (isAutomatic)
                (app.btl_auto_flg_keep, app.sys_save[SysByte.BattleSpeed], core.ply_speed, core.old_ply_speed) = (true, Fastest - 1, Fastest, Fastest);
            var frames = 0;
            var parts = new Dictionary<string, int>();
            for (var (steps, sincePress) = (0, 0); app.gamPha != Pha.Field && app.btl_pha != BtlPha.Defeat; steps++, sincePress++)
            {
                if (steps > Longest)
                    throw new TimeoutException($"Fight {fight} does not end: phase {app.btl_pha}");
                if ((!isAutomatic || app.btl_pha == BtlPha.Result) && sincePress >= Thinks)
                {
                    runtime.Input.Post(InputEvent.OfKey(Key.Enter, true));
                    runtime.RunFrame(draw: false);
                    runtime.Input.Post(InputEvent.OfKey(Key.Enter, false));
                    sincePress = 0;
                    frames++;
                }
                runtime.RunFrame(draw: false);
                frames++;
                Count($"phase {app.btl_pha}", true);
                if (app.btl_pha != BtlPha.ActionWait)
                    continue;
                Count("effect", app.battle_efe_idx != -1);
                Count("numbers", app.draw_dam_num_chk);
                Count("movement", app.chr_move_flg);
                Count("message", app.moji_time != 0);
            }
            return new(frames / 60f, app.btl_all_trun, app.btl_pha == BtlPha.Defeat, parts);

            void Count(string part, bool isOn) => parts[part] = parts.GetValueOrDefault(part) + (isOn ? 1 : 0);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
