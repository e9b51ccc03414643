using Valtena.Engine;

namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 3/85, out of the towers, over land and sea to 3/90, on the mine's island.</summary>
    public static void Footprints(StoryWay way)
    {
        const int Cell = gameSystem.GameLib.CellSize, Patience = 900;
        way.GoTo("world");
        way.StepOn("before-throat");
        way.StepOn("into-the-sea");
        way.StepOn("ship-place");
        GoAboard(Key.Down);
        Sail(Key.Right, () => way.App.gchr_x[0] >= 165 * Cell);
        Sail(Key.Down, () => way.App.gchr_y[0] >= 219 * Cell);
        GoAshore(Key.Down);
        way.StepOn("islet");
        way.TalkTo("砂の城");
        way.StepOn("islet-north");
        GoAboard(Key.Up);
        Sail(Key.Left, () => way.App.gchr_x[0] <= 155 * Cell);
        Sail(Key.Down, () => way.App.gchr_y[0] >= 234 * Cell);
        Sail(Key.Left, () => way.App.gchr_x[0] <= 146 * Cell);
        GoAshore(Key.Left);
        way.StepOn("out-of-the-sea");
        Assert.Equal(("world", 90), (way.Map, way.Act3));

        void GoAboard(Key key)
        {
            way.Game.Step(40);
            way.Game.Press(key, 6);
            way.Game.Step(10);
            way.Game.Press(Key.Enter);
            way.Game.StepUntil(() => way.Game.Flags[Flg.Vehicle] == Vehicle.Ship, 120);
        }

        void Sail(Key key, Func<bool> isThere)
        {
            for (var fights = 0; fights < 10 && !isThere(); fights++)
            {
                way.Game.Hold(key);
                for (var frames = 0; frames < Patience && !isThere() && way.App.gamPha == Pha.Field; frames++)
                    way.Game.Step();
                way.Game.Release(key);
                way.Game.Step(10);
                way.ReadOn();
            }
            Assert.True(isThere(), $"The ship is stuck at {way.App.gchr_x[0] / Cell}, {way.App.gchr_y[0] / Cell}");
        }

        void GoAshore(Key key)
        {
            for (var fights = -1; fights != way.App.scr_hensu[Hensu.Battles];) // enemies may come before the shore does
            {
                fights = way.App.scr_hensu[Hensu.Battles];
                way.Game.Press(key, 40);
                way.Game.Step(40);
                way.ReadOn();
            }
            way.Game.Press(Key.Enter);
            way.Game.StepUntil(() => way.Game.Flags[Flg.Vehicle] == Vehicle.OnFoot, 120);
            way.ReadOn();
        }
    }
}
