namespace Valtena.Game.Tests;

/// <summary>A depot in which parcels wait for whoever needs them: each mat knows what lies on it.</summary>
public class AreaETests
{
    [Fact]
    public void Each_parcel_opens_one_door_and_the_last_is_for_who_has_come_this_far()
    {
        using var way = new StoryWay();
        way.BeginAt("area-e", 6, 60);
        way.Game.ClickCell(13, 68);
        way.Game.Step(200);
        Assert.Equal((13, 68), way.CellOf(2));
        Push(way, (13, 68), (13, 66), (8, 66), (8, 65)); // close by the belt, which answers, too
        way.Open("233");
        GoTo(way, "mat-early");
        way.SaveAndLoad();
        Push(way, (14, 40), (14, 38)); // nobody wants a pillow there
        way.TalkTo("ベル:2", "鳴らす");
        Push(way, (14, 40), (14, 39), (5, 39), (5, 38));
        way.Open("234");
        GoTo(way, "mat-early");
        Push(way, (14, 42), (14, 38));
        way.Open("235");
        GoTo(way, "hall-three");
        Push(way, (13, 14), (13, 17), (10, 17), (10, 19));
        Assert.Equal(1, way.Game.Core.get_have_item_num(way.App, 521, 0));
        way.Open("236");
        way.GoTo("world");
    }

    /// <summary>A fight may end his way early.</summary>
    static void GoTo(StoryWay way, string place)
    {
        for (var tries = 0; tries < 5; tries++)
            way.StepOn(place);
    }

    /// <summary>Pushes a parcel with the mouse, from one cell to the next.</summary>
    static void Push(StoryWay way, params (int X, int Y)[] cells)
    {
        var parcel = Enumerable.Range(2, way.App.eveChrCnt - 2).First(one => way.CellOf(one) == cells[0] && way.App.gchr_char_type[one] == ChrKind.Pushable);
        foreach (var (x, y) in cells.Skip(1))
        {
            var from = way.CellOf(parcel);
            var behind = (X: from.X - Math.Sign(x - from.X), Y: from.Y - Math.Sign(y - from.Y));
            way.Game.ClickCell(behind.X, behind.Y);
            way.Game.StepUntil(() => way.CellOf(0) == behind, 600);
            way.Game.Step(20);
            while (way.CellOf(parcel) != (x, y))
            {
                var (atX, atY) = way.CellOf(parcel);
                way.Game.ClickCell(atX, atY);
                way.Game.StepUntil(() => way.CellOf(parcel) != (atX, atY), 200);
                way.Game.Step(30);
            }
        }
        way.ReadOn();
    }
}
