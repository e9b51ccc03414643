using Valtena.Engine;

namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 3/90, before the east door, through the mine to 3/150, before the west one.</summary>
    public static void AutumnMine(StoryWay way)
    {
        const int UntilItStands = 16, Turns = 1;
        way.GoTo("autumn-mine");
        way.TalkTo("話す看板", "出口の近く", "わからない");
        way.Avoid("gorge", "window-1", "window-2", "window-3");
        TakeOrThrow("before-sign", Key.Up, UntilItStands);
        TakeOrThrow("at-window-1", Key.Up, Turns);
        TakeOrThrow("above-plate-1", Key.Down, UntilItStands);
        way.StepOn("beside-window-3"); // whoever walks on towards a gap falls
        TakeOrThrow("at-window-3", Key.Up, Turns);
        var goal = way.App.scr_hensu[Hensu.Guidance];
        way.StepOn("before-rail");
        var callsBack = way.App.scr_hensu[Hensu.Guidance];
        Assert.NotEqual(goal, callsBack);
        TakeOrThrow("above-plate-3", Key.Down, UntilItStands);
        way.StepOn("rail-east");
        Assert.NotEqual(callsBack, way.App.scr_hensu[Hensu.Guidance]);
        Assert.NotEqual(goal, way.App.scr_hensu[Hensu.Guidance]); // that gate is behind him
        way.Game.Hold(Key.Left);
        way.Game.StepUntil(() => way.App.gchr_x[0] <= 17 * gameSystem.GameLib.CellSize, 1200);
        way.Game.Release(Key.Left);
        way.ReadOn();
        TakeOrThrow("near-plate-4", Key.Left, Turns);
        way.StepOn("behind-gate");
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.LoseNextGreatFight();
        way.StepOn("studio-edge");
        way.TalkTo("待つヘルプ"); // he has kept the tea hot
        way.StepOn("true-exit"); // once more to the painter
        way.StepOn("true-exit");
        Assert.Equal(("autumn-mine", 150, 1), (way.Map, way.Act3, way.Game.Core.ChkUseMapWorp(way.App)));

        // the signpost
        void TakeOrThrow(string place, Key key, int frames)
        {
            const int PressesMeanNothing = 40;
            way.StepOn(place);
            way.Game.Step(PressesMeanNothing);
            way.Game.Press(key, frames);
            way.Game.Step(10);
            way.Game.Press(Key.Enter);
            way.Game.Step(60);
            way.ReadOn();
        }
    }
}
