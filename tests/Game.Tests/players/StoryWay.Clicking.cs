using RoREZ;

namespace Valtena.Game.Tests;

/// <summary>He walks, talks, reads and answers with the mouse alone.</summary>
sealed partial class StoryWay
{
    public bool OnlyClicks { get; init; }

    /// <summary>A hand that has just turned a page means nothing by its next click.</summary>
    const int HandRests = 40;

    /// <summary>Clicks after which nobody moved and nothing happened.</summary>
    int clicksInVain;

    /// <summary>Clicks on the way, as far as he sees it.</summary>
    void ClickAlong(List<(int X, int Y)> path)
    {
        Assert.True(path.Any(IsSeen), $"He doesn't see where to go, to {path[0]}. {Where}");
        ClickAndWait(path.FindLast(IsSeen));
    }

    /// <summary>Clicks on somebody, or on the way there until he sees him. Answers whether they talk.</summary>
    bool ClickOn((int X, int Y)[] cells)
    {
        const int OverCounter = 2;
        if (cells.Any(IsSeen))
            ClickAndWait(cells.First(IsSeen));
        else if (FindPath(Beside(cells)) is { Count: > 0 } path)
            ClickAlong(path);
        var (x, y) = CellOf(App.plyIdx);
        if (!IsFree && cells.Any(cell => Math.Abs(cell.X - x) + Math.Abs(cell.Y - y) <= OverCounter))
            return true;
        ReadOn(); // something has happened on the way
        return false;
    }

    /// <summary>Until the party stands still or something happens.</summary>
    void ClickAndWait((int X, int Y) cell)
    {
        const int StandsStill = 30, TooMany = 3;
        var (map, before) = (Map, Place());
        Game.ClickCell(cell.X, cell.Y);
        for (var (still, last) = (0, before); still < StandsStill && IsFree && !IsMenuOpen && Map == map; last = Place())
        {
            Game.Step();
            still = Place() == last ? still + 1 : 0;
        }
        clicksInVain = IsFree && Map == map && Place() == before ? clicksInVain + 1 : 0;
        Assert.True(clicksInVain < TooMany, $"Clicks on {cell} lead nowhere. {Where}");

        (int X, int Y) Place() => (App.gchr_x[App.plyIdx], App.gchr_y[App.plyIdx]);
    }

    /// <summary>In the picture, and neither below the small map nor below the buttons.</summary>
    bool IsSeen((int X, int Y) cell)
    {
        const int Rim = 10;
        var place = Game.PlaceInView(cell.X * Cell + Cell / 2, cell.Y * Cell + Cell / 2);
        return place is { X: > Rim and < VirtualScreen.Width - Rim, Y: > Rim and < VirtualScreen.Height - Rim } and not { X: < 260, Y: < 220 } and not { X: > 1000, Y: > 450 };
    }

    /// <summary>Only where there is one: else he would send the party there.</summary>
    void ClickPage()
    {
        const int InWindow = 560, Closes = 20;
        if (App.scr_msg_wait == 0 && !Bridge.Instance.IsActive)
        {
            Game.Step();
            return;
        }
        Game.Click(VirtualScreen.MiddleX, InWindow);
        for (var frames = 0; frames < Closes && Bridge.Instance.IsActive; frames++)
            Game.Step(); // what was found is put away
    }

    void ClickAnswer(int row)
    {
        Game.Step(HandRests);
        var band = Enumerable.Range(0, VirtualScreen.Height).Where(y => Game.Core.touch_posi_key_chk(VirtualScreen.MiddleX, y) == TouchKey.First + row).ToArray();
        Game.Click(VirtualScreen.MiddleX, band[band.Length / 2]);
    }
}
