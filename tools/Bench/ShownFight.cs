using Valtena.Engine;

namespace Valtena.Bench;

sealed class ShownFight : IMeasure
{
    public static string About => "a fight against five as players see it, late in the story: while a command is chosen, and by itself";

    /// <summary>Always five enemies.</summary>
    const string Fight = "46:dachs:outside:4/65";

    /// <summary>The largest looks, from templates/effects/numbers.list.</summary>
    const string GreatEffects = "102 103 113 122 132 143 144 252 262 272 281 282";

    /// <summary>Steps until the code runs as fast as it does for a player; the last ones are drawn, which brings all pictures.</summary>
    const int SettledAfter = 3000, Drawn = 200;

    public void Run()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        using (var runtime = RunningGame.InWindow(folder))
        {
            if (FightVisit.Find(runtime.Resources, Fight) is not ({ } visit, _))
                throw new InvalidOperationException($"There is no fight {Fight}");
            new SceneObject("fight visitor").Add<FightVisitor>().Go(visit);
            runtime.StepUntil(Pha.Battle);
            var (core, frame) = (Glb.Wk.game_system, 0);
            var app = core.gameLibWork;
            while (app.btl_pha != BtlPha.Command || app.isBtlCommandMove)
            {
                if (frame++ % 20 is 0 or 1) // enemies take their turns
                    runtime.Input.Post(InputEvent.OfKey(Key.Enter, frame % 20 == 1));
                runtime.RunFrame(draw: false);
            }
            for (var i = 0; i < SettledAfter; i++)
                runtime.RunFrame(draw: i >= SettledAfter - Drawn);
            Figures.Print("fight: a step while a command is chosen", () => runtime.RunFrame(draw: false));
            Figures.PrintDrawn("fight: the same drawn, 1136 x 640", runtime, () => runtime.RunFrame(draw: true));
            var effects = new SceneObject("effect visitor").Add<EffectVisitor>();
            effects.Repeats = false;
            if (effects.Show(GreatEffects) is { } problem)
                throw new InvalidOperationException(problem);
            foreach (var effect in effects.Effects)
                Figures.PrintDrawn($"fight: effect {effect} drawn, over and over", runtime, () =>
                {
                    if (effects.IsOver)
                        effects.Play(effect);
                    runtime.RunFrame(draw: true);
                });
            effects.Object.Destroy();
            app.btl_auto_flg_keep = true;
            Figures.Print("fight: a step while everybody fights", () => runtime.RunFrame(draw: false));
            Figures.PrintDrawn("fight: the same drawn, 1136 x 640", runtime, () => runtime.RunFrame(draw: true));
        }
        Directory.Delete(folder, recursive: true);
    }
}
