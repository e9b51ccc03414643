using System.Numerics;
using RoREZ;
using RoREZ.Elements;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public class UiSharedListTests
{
    /// <summary>A list with rows of 100 units, and a screen behind it that keeps the selection.</summary>
    sealed class ListPage : IDisposable
    {
        public readonly UiSharedStage Stage;
        public readonly UiScrollListV<UiSharedRow> List;
        public readonly SortedDictionary<int, string> Rows = [];
        public int Selected;
        public string Heard = "";

        public ListPage(int entries, int rowsInView, bool isSelectable = true, int top = 0)
        {
            Stage = new UiSharedStage($"""
                <include fragment="scroll-list" left="100" width="400" top="20" height="{rowsInView * 100}" spacing="0">
                  <part path="list/select"><image name="row" height="100"/></part>
                </include>
                """);
            var row = Stage.Page.GetElement<UiSharedRow>("list/select/row");
            List = new UiScrollListV<UiSharedRow>(Stage.Page, row, row.Root, entries, -1);
            if (isSelectable)
            {
                List.SetFuncGetSelected(() => Selected);
                List.SetActionSelected(entry => Heard += $"{Selected = entry}");
            }
            List.SnapScroll.ActionDrag = (first, last) => Heard += $"[{first}-{last}]";
            List.Make(entries, top, (made, entry) => made.SetID(entry));
            Step();
        }

        public void Step(int frames = 1)
        {
            for (var i = 0; i < frames; i++)
            {
                Stage.Step();
                List.Run();
            }
        }

        /// <summary>The entries in view, from the top.</summary>
        public string View
        {
            get
            {
                var entries = new List<int>();
                List.InvokeCreatedObjects<UiSharedRow>(row => entries.Add(row.Id));
                return string.Join(' ', entries);
            }
        }

        public void Dispose() => Stage.Dispose();
    }

    [Theory]
    // Steps and pages: the view follows the selection.
    [InlineData(0, 3, "down", 4, 1, true)]
    [InlineData(0, 2, "right", 6, 4, true)]
    [InlineData(6, 9, "down", 0, 0, true)]
    [InlineData(0, 0, "up", 9, 6, true)]
    [InlineData(0, 1, "up", 0, 0, true)]
    [InlineData(2, 5, "up", 4, 2, false)]
    [InlineData(3, 4, "left", 0, 0, true)]
    [InlineData(5, 7, "right", 9, 6, true)]
    // Entries 0 and 2 may not be selected.
    [InlineData(0, 3, "up", 1, 0, true, "0 2")]
    [InlineData(1, 3, "up", 1, 0, true, "0 2")]
    [InlineData(0, 1, "down", 3, 0, false, "0 2")]
    [InlineData(6, 7, "down", 9, 6, true, "0 8")]
    // No entry may be selected: the selection stays, and the game goes on.
    [InlineData(0, 3, "down", 3, 0, false, "0 1 2 3 4 5 6 7 8 9")]
    public void Keys_move_the_selection_and_the_view_follows(int top, int selected, string key, int newSelected, int newTop, bool moves, string barred = "")
    {
        using var page = new ListPage(10, 4, top: top) { Selected = selected };
        Driver.KeyInputFlag = true;
        if (barred != "")
        {
            page.List.SetEnableListSelected(entry => !barred.Split(' ').Contains(entry.ToString()));
            page.List.SetGetTopListSelected(static () => 1);
            page.List.SetGetBottomListSelected(static () => 9);
        }
        Assert.Equal(moves, Press(page.List, key));
        page.Step();
        Assert.Equal((newSelected, newTop), (page.Selected, page.List.SnapScroll.Index));
        Assert.Equal(string.Join(' ', Enumerable.Range(newTop, 4)), page.View);
    }

    [Theory]
    [InlineData(10, 4, true, 0, 3, "down", "[1-4]4", 1)]
    [InlineData(10, 4, true, 6, 9, "down", "[0-3]0", 0)]
    [InlineData(10, 4, true, 0, -1, "down", "", 0)]
    [InlineData(10, 4, true, 0, 1, "right", "[4-7]", 4)]
    [InlineData(3, 4, true, 0, 1, "right", "", 0)]
    // Lists of text have no selection.
    [InlineData(20, 5, false, 15, 0, "down", "[0-4]", 0)]
    [InlineData(20, 5, false, 0, 0, "up", "[15-19]", 15)]
    [InlineData(20, 5, false, 3, 0, "down", "", 4)]
    public void Without_keys_selection_and_view_move_by_themselves(int entries, int rows, bool isSelectable, int top, int selected, string key, string heard, int newTop)
    {
        using var page = new ListPage(entries, rows, isSelectable, top) { Selected = selected };
        page.List.SetScrollNoSelected(!isSelectable);
        Press(page.List, key);
        page.Step();
        Assert.Equal((heard, newTop), (page.Heard, page.List.SnapScroll.Index));
    }

    [Fact]
    public void The_view_comes_to_rest_on_whole_rows()
    {
        using var page = new ListPage(10, 4);
        var mouse = new Vector2(300, 400);
        var input = page.Stage.Runtime.Input;
        input.Post(InputEvent.OfMouse(MouseButton.Left, true, mouse));
        for (var i = 0; i < 9; i++)
        {
            input.Post(InputEvent.OfMouseMove(mouse -= new Vector2(0, 15)));
            page.Step();
        }
        Assert.Equal("1 2 3 4 5", page.View); // between two rows
        Assert.Equal(1, page.List.ScrollPos);
        input.Post(InputEvent.OfMouse(MouseButton.Left, false, mouse));
        page.Step(120);
        var rested = page.List.SnapScroll.Index;
        Assert.Equal(string.Join(' ', Enumerable.Range(rested, 4)), page.View);
        Assert.InRange(rested, 2, 4);

        input.Post(new InputEvent(InputEventKind.Wheel) { Place = new Vector2(0, -1) });
        page.Step(60);
        Assert.Equal(string.Join(' ', Enumerable.Range(rested + 1, 4)), page.View);
    }

    static bool Press(ISelectable list, string key) => key switch
    {
        "up" => list.MoveScrollSelect(-1),
        "down" => list.MoveScrollSelect(1),
        "left" => list.MoveScrollPos(-1, true),
        _ => list.MoveScrollPos(1, true),
    };
}
