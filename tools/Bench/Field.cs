using Valtena.Engine;
using Valtena.Game;

namespace Valtena.Bench;

/// <summary>Walking on the first map of a new game: a step, and the same drawn.</summary>
sealed class Field : IMeasure
{
    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    public void Run()
    {
        var backend = new DesktopBackend(new WindowOptions("bench", 1136, 640) { IsHidden = true });
        using (var runtime = new Runtime(backend, new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(folder)))
        {
            runtime.Clock.RealSinceStart = () => runtime.Clock.SinceStart;
            GameStart.Begin(runtime);
            StepUntil(runtime, Pha.Title);
            var core = Glb.Wk.game_system;
            var app = core.gameLibWork;
            core.game_data_init(app);
            app.scr_hensu[Hensu.Story] = 1; // behind the first scene
            (app.fldNum, app.gamPha) = (-1, Pha.MapLoad);
            StepUntil(runtime, Pha.Field);
            for (var i = 0; i < 120; i++)
                runtime.RunFrame(draw: false);
            Figures.Print("field: a game step, standing", () => runtime.RunFrame(draw: false));
            runtime.Input.Post(InputEvent.OfKey(Key.Up, true));
            Figures.Print("field: the same, walking", () => runtime.RunFrame(draw: false));
            Figures.Print("field: the same drawn, 1136 x 640", () => runtime.RunFrame(), times: 200);
        }
        Directory.Delete(folder, recursive: true);
    }

    static void StepUntil(Runtime runtime, long phase)
    {
        while ((Glb.Wk.game_system?.gameLibWork.gamPha ?? 0) != phase)
            runtime.RunFrame(draw: false);
    }
}
