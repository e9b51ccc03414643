using Valtena.Engine;

namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 2/135, before the eye's door, to 2/175, before it again.</summary>
    public static void Eye(StoryWay way)
    {
        way.GoTo("eye");
        way.TalkTo("まぶたの扉", "のぞく", "鍵を");
        way.StepOn("first-light");
        way.StepOn("before-street");
        FollowLight(way, 45, 43, Direction.Right);
        way.StepOn("between");
        FollowLight(way, 40, 54, Direction.Left);
        way.StepOn("archive");
        way.TalkTo("火を消す砂");
        way.TalkTo("道をふさぐ目");
        RideOnLight(way);
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.StepOn("before-hall");
        way.Game.Press(Key.Right, 60); // who is beaten there wakes elsewhere
        way.ReadOn();
        Assert.Equal(("eye", 175), (way.Map, way.Act2));
    }

    /// <summary>Waits until the light of a row has gone by: who walks behind it is not seen.</summary>
    public static void FollowLight(StoryWay way, int row, int from, int direction)
    {
        const int Cell = gameSystem.GameLib.CellSize;
        var app = way.App;
        var light = Enumerable.Range(2, app.eveChrCnt - 2).First(one => app.gchr_move_type[one] == MoveKind.MovingFloor && app.gchr_y[one] == row * Cell);
        way.Game.StepUntil(() => app.gchr_move_muki[light] == direction && app.gchr_x[light] / Cell == from, 2000);
    }

    /// <summary>Stands where the light turns, until it has taken him over the pit.</summary>
    static void RideOnLight(StoryWay way)
    {
        const int Cell = gameSystem.GameLib.CellSize, Beyond = 14;
        way.StepOn("ride-start");
        way.Game.StepUntil(() => way.App.gchr_x[way.App.plyIdx] < Beyond * Cell, 2000);
        way.Game.Press(Key.Up, 40);
    }
}
