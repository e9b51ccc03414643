using Valtena.Engine;

namespace Valtena.Bench;

/// <summary>
/// How long fights last, from the first step to the map: by hand, with somebody who takes half a second for each choice and always strikes,
/// and automatic at triple speed. After it, where most of the time goes.
/// </summary>
sealed class FightLength : IMeasure
{
    const int Thinks = 30, Longest = 60 * 90, Fastest = 3;

    static readonly string[] fights = ["0:katze", "3:zomer-mine", "5:zomer-mine", "7:zomer-mine", "9:katze:0:1/90", "11:katze:0:1/120", "13:katze:0:1/150", "16:katze:0:1/180", "21:katze:0:2/30", "18:katze:0:2/45", "23:katze:0:5/100", "30:katze:0:5/100"];

    public void Run()
    {
        foreach (var fight in fights)
            foreach (var isAutomatic in (ReadOnlySpan<bool>)[false, true])
                Measure(fight, isAutomatic);
    }

    static void Measure(string fight, bool isAutomatic)
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        Statics.ResetAll(); // a lost fight leaves its questions behind
        using (var runtime = RunningGame.InWindow(folder))
        {
            new SceneObject("fight visitor").Add<FightVisitor>().Go(FightVisit.Find(runtime.Resources, fight).Visit ?? throw new InvalidOperationException($"There is no fight {fight}"));
            runtime.StepUntil(Pha.Battle);
            var core = Glb.Wk.game_system;
            var app = core.gameLibWork;
            if (isAutomatic)
                (app.btl_auto_flg_keep, app.sys_save[SysByte.BattleSpeed], core.ply_speed, core.old_ply_speed) = (true, Fastest - 1, Fastest, Fastest);
            var (frames, steps) = (0, 0);
            var ofPhases = new Dictionary<int, int>();
            var waits = new Dictionary<string, int>();
            for (var sincePress = 0; app.gamPha != Pha.Field && app.btl_pha != BtlPha.Defeat && steps++ < Longest; sincePress++)
            {
                var isLesson = app.isBtlChartDraw;
                if ((isLesson || !isAutomatic) && sincePress >= (isLesson ? 2 : Thinks))
                {
                    runtime.Input.Post(InputEvent.OfKey(Key.Enter, true));
                    runtime.RunFrame(draw: false);
                    runtime.Input.Post(InputEvent.OfKey(Key.Enter, false));
                    sincePress = 0;
                    frames += isLesson ? 0 : 1;
                }
                runtime.RunFrame(draw: false);
                if (isLesson)
                    continue;
                frames++;
                ofPhases[app.btl_pha] = ofPhases.GetValueOrDefault(app.btl_pha) + 1;
                if (app.btl_pha == BtlPha.ActionWait)
                    foreach (var (name, isOn) in (ReadOnlySpan<(string, bool)>)[("effect", app.battle_efe_idx != -1), ("requests", app.efe_req_wait_chk), ("numbers", app.draw_dam_num_chk),
                        ("movement", app.chr_move_flg), ("message", app.moji_time != 0)])
                        waits[name] = waits.GetValueOrDefault(name) + (isOn ? 1 : 0);
            }
            var longest = ofPhases.OrderByDescending(static phase => phase.Value).Take(6).Select(static phase => $"{phase.Key}: {phase.Value / 60f:0.0}");
            Console.WriteLine($"fight {fight,-18} {(isAutomatic ? "automatic" : "by hand  ")}{(steps > Longest ? $" NOT OVER, phase {app.btl_pha}, lesson {app.isBtlChartDraw}" : app.btl_pha == BtlPha.Defeat ? " lost" : "")} {frames / 60f,6:0.0} s, {app.btl_all_trun,2} turns; by phases of BtlPha {string.Join(", ", longest)}; actions wait for {string.Join(", ", waits.Select(static wait => $"{wait.Key} {wait.Value / 60f:0.0}"))}");
        }
        Directory.Delete(folder, recursive: true);
    }
}
