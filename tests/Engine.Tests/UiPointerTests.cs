using System.Numerics;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Tests;

public class UiPointerTests
{
    [Fact]
    public void A_click_is_press_and_release_on_the_same_button()
    {
        using var page = new UiPage();
        var clicks = new List<string>();
        var lower = AddButton(page, "lower", 0, clicks);
        var upper = AddButton(page, "upper", 60, clicks);

        page.Tap(-30, 0);
        page.Tap(30, 0); // both lie there: the later one is on top
        page.Mouse(-30, 0, true);
        page.Mouse(90, 0, false);
        Assert.Equal(["lower", "upper"], clicks);

        upper.Object.SiblingIndex = 0;
        upper.Object.GetInTree<UiImage>()!.HitMargin = new Vector4(0, 0, -50, 0);
        page.Tap(30, 0);
        page.Tap(150, 0);
        lower.Interactable = false;
        page.Tap(-30, 0);
        lower.Click();
        Assert.Equal(["lower", "upper", "lower", "upper", "lower"], clicks);
    }

    [Fact]
    public void The_second_half_of_a_double_click_does_not_press_what_the_first_has_opened()
    {
        using var page = new UiPage();
        var clicks = new List<string>();
        AddButton(page, "opener", 0, clicks);
        page.Tap(0, 0);
        page.Tap(0, 0);
        AddButton(page, "opened", 0, clicks);
        page.Tap(0, 0);
        page.Run(30);
        page.Tap(0, 0);
        Assert.Equal(["opener", "opener", "opened"], clicks);
    }

    [Fact]
    public void A_button_lights_up_under_a_mouse_that_moves_and_no_other()
    {
        using var page = new UiPage();
        var clicks = new List<string>();
        var first = AddButton(page, "first", 0, clicks).Object.Get<UiRect>()!;
        page.Mouse(0, 0);
        Assert.True(first.IsLit);
        page.Runtime.Input.Post(InputEvent.OfKey(Key.Down, true));
        page.Run();
        Assert.False(first.IsLit); // the keys' cursor is the only one
        page.Mouse(1, 0);
        Assert.False(first.IsLit); // the desk has shaken
        page.Mouse(6, 0);
        Assert.True(first.IsLit);
        page.Mouse(0, 300);
        page.Run();
        Assert.True(first.IsLit); // empty ground: Enter goes on to mean it
        page.Mouse(1, 0);

        var opened = AddButton(page, "opened", 0, clicks);
        page.Run(3);
        Assert.False(first.IsLit || opened.Object.Get<UiRect>()!.IsLit); // it came under a resting mouse
        page.Tap(1, 0); // whoever presses sees what he is about to choose
        Assert.True(opened.Object.Get<UiRect>()!.IsLit);
        opened.Interactable = false;
        page.Run();
        Assert.False(opened.Object.Get<UiRect>()!.IsLit);
    }

    [Theory]
    [InlineData(false, false, "below")]
    [InlineData(false, true, "")]
    [InlineData(true, true, "above")]
    public void A_group_lets_taps_through_or_swallows_them(bool interactable, bool takesInput, string expected)
    {
        using var page = new UiPage();
        var clicks = new List<string>();
        AddButton(page, "below", 0, clicks);
        var layer = page.Add<UiGroup>("layer", 0, 0, 500, 500);
        (layer.Interactable, layer.TakesInput) = (interactable, takesInput);
        AddButton(page, "above", 0, clicks, layer.Object.Get<UiRect>());
        page.Tap(0, 0);
        Assert.Equal(expected, string.Join(' ', clicks));
    }

    [Fact]
    public void The_release_goes_to_what_was_pressed()
    {
        using var page = new UiPage();
        var trace = new List<string>();
        foreach (var (name, x) in new[] { ("left", -100f), ("right", 100f) })
            page.Add<UiImage>(name, x, 0, 100, 100).Object.Add<PointerTeller>().Trace = trace;
        page.Mouse(-100, 0, true);
        page.Mouse(100, 0);
        page.Mouse(100, 0, false);
        page.Mouse(0, 200);
        Assert.Equal(["left enter", "left down", "left exit", "right enter", "left up", "right exit"], trace);
        Assert.False(page.Pointers.IsOverControl);
    }

    [Fact]
    public void Fingers_tap_too_unless_the_system_takes_them_away()
    {
        using var page = new UiPage();
        var clicks = new List<string>();
        var teller = AddButton(page, "button", 0, clicks).Object.Add<PointerTeller>();
        foreach (var isCanceled in new[] { false, true })
        {
            var place = page.Canvas.ToPicture(Vector2.Zero);
            page.Runtime.Input.Post(InputEvent.OfTouch(3, true, place));
            page.Runtime.Input.Post(InputEvent.OfTouch(3, false, place) with { IsCanceled = isCanceled });
            page.Run(3);
        }
        Assert.Equal(["button"], clicks);
        Assert.Equal("enter down up exit enter down up exit", string.Join(' ', teller.Trace.Select(static line => line.Split(' ')[1])));
    }

    [Fact]
    public void Only_what_a_camera_shows_can_be_touched()
    {
        using var page = new UiPage();
        var image = page.Add<UiImage>("image", 0, 0, 100, 100);
        var mask = page.Add<UiMask>("window", 300, 0, 100, 100);
        page.Add<UiImage>("wide", 0, 0, 400, 100, mask.Object.Get<UiRect>());
        var center = page.Canvas.ToPicture(Vector2.Zero);
        Assert.Equal(image.Object, page.Pointers.HitAt(center));
        Assert.Null(page.Pointers.HitAt(page.Canvas.ToPicture(new Vector2(200, 0))));
        mask.Insets = new Vector4(-60, 0, 0, 0);
        Assert.Equal("wide", page.Pointers.HitAt(page.Canvas.ToPicture(new Vector2(200, 0)))?.Name);
        page.Canvas.Object.Layer = 20;
        Assert.Null(page.Pointers.HitAt(center));
    }

    static UiButtonPart AddButton(UiPage page, string name, float x, List<string> clicks, UiRect? parent = null)
    {
        // The picture is a child: events climb to whoever handles them.
        var button = page.Add<UiButtonPart>(name, x, 0, 100, 100, parent);
        page.Add<UiImage>("picture", 0, 0, 100, 100, button.Object.Get<UiRect>());
        button.Clicked.Add(clicked => clicks.Add(clicked.Object.Name));
        return button;
    }
}
