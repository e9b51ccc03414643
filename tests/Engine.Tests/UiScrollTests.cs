using System.Numerics;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Tests;

public class UiScrollTests
{
    sealed class Row : IReusedElement
    {
        public static readonly List<string> Trace = [];

        public UiMapper Mapper { get; private set; } = null!;

        public int Entry;

        public void Initialize(UiMapper mapper) => Mapper = mapper;

        public void Activate() => Trace.Add("on");

        public void Deactivate() => Trace.Add($"off {Entry}");
    }

    /// <summary>A window of 300 × 200 on content of 300 × 1000 that hangs from its top.</summary>
    static UiScrollView AddView(UiPage page)
    {
        var view = page.Add<UiScrollView>("view", 0, 0, 300, 200);
        view.Object.Add<UiImage>();
        var content = page.Add("content", 0, 0, 300, 1000, view.Object.Get<UiRect>());
        content.AnchorMin = content.AnchorMax = content.Pivot = new Vector2(0.5f, 1);
        view.Content = content;
        return view;
    }

    [Fact]
    public void Content_follows_the_finger_slides_on_and_stops_at_its_end()
    {
        using var page = new UiPage();
        var view = AddView(page);
        var positions = new List<float>();
        view.PositionChanged.Add(position => positions.Add(position.Y));
        var clicks = 0;
        var button = page.Add<UiButtonPart>("button", 0, 0, 300, 1000, view.Content);
        button.Object.Add<UiImage>();
        button.Clicked.Add(_ => clicks++);
        page.Run();
        Assert.Equal(new Vector2(0, 1), view.NormalizedPosition);

        page.Mouse(0, -50, true);
        page.Mouse(0, -46); // too little for a drag
        Assert.Equal(1, view.NormalizedPosition.Y);
        for (var y = -40; y <= 0; y += 10)
            page.Mouse(0, y);
        Assert.Equal(1 - 50 / 800f, view.NormalizedPosition.Y, 0.001f);
        page.Mouse(0, 0, false);
        Assert.Equal(0, clicks);
        Assert.InRange(view.Velocity.Y, 350, 650);

        // A second leaves a fortieth of the speed; the way is v / -ln(0.025).
        var (speed, start) = (view.Velocity.Y, view.NormalizedPosition.Y);
        page.Run(60);
        Assert.Equal(speed * 0.025f, view.Velocity.Y, 1f);
        Assert.Equal(speed * 0.975f / 3.689f, (start - view.NormalizedPosition.Y) * 800, 5f);
        Assert.Equal(positions.Distinct().Count(), positions.Count);

        view.Velocity = new Vector2(0, 20000);
        page.Run(30);
        Assert.Equal((0, 0), (view.NormalizedPosition.Y, view.Velocity.Y));
        page.Tap(0, 0);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void The_wheel_scrolls_and_bars_show_what_is_seen()
    {
        using var page = new UiPage();
        var view = AddView(page);
        var bar = view.VerticalBar = page.Add<UiScrollBar>("bar", 200, 0, 20, 200);
        bar.Handle = page.Add("handle", 0, 0, 0, 0, bar.Object.Get<UiRect>());
        view.HidesBars = true;
        page.Mouse(0, 0);
        Assert.Equal((0.2f, 1), (bar.Size, bar.Value));
        Assert.Equal((200, 80, 20, 40), (bar.Handle.Position.X, MathF.Round(bar.Handle.Position.Y, 2), bar.Handle.Width, MathF.Round(bar.Handle.Height, 2)));

        page.Runtime.Input.Post(new InputEvent(InputEventKind.Wheel) { Place = new Vector2(0, -2) });
        page.Run(30);
        Assert.InRange(view.Measure().Scrolled.Y, 100, 300);
        Assert.Equal(view.NormalizedPosition.Y, bar.Value);

        bar.Object.Add<UiImage>(); // 100 above to 100 below the middle, its handle a fifth of that
        page.Mouse(200, 70, true);
        Assert.Equal(50, Seen());
        page.Mouse(200, 0);
        Assert.Equal((400, true), (Seen(), bar.IsHeld));
        page.Mouse(200, -300);
        page.Mouse(0, -300, false);
        page.Run(30);
        Assert.Equal((0, false), (view.NormalizedPosition.Y, bar.IsHeld));

        var arrow = page.Add<UiButtonPart>("arrow", 0, 90, 20, 20, bar.Object.Get<UiRect>());
        arrow.Object.Add<UiImage>();
        page.Mouse(200, 90, true);
        page.Mouse(200, 90, false);
        Assert.Equal((0, false), (view.NormalizedPosition.Y, bar.IsHeld)); // it has the click

        view.Content!.SetSize(null, 150);
        page.Run();
        Assert.False(bar.Object.Active);
        Assert.Equal(1, view.NormalizedPosition.Y);

        int Seen() => (int)MathF.Round(view.Measure().Scrolled.Y);
    }

    [Fact]
    public void Long_lists_make_rows_only_for_what_is_seen()
    {
        using var page = new UiPage();
        var view = AddView(page);
        view.Content!.Object.Add<UiLayout>().Spacing = new Vector2(0, 10);
        var template = new Row();
        template.Initialize(UiMapper.Of(page.Add("row", 0, 0, 300, 40).Object));
        var list = new UiRecyclingList<Row>(view, template);
        var bound = new List<int>();
        Row.Trace.Clear();

        list.SetEntries(100, (row, entry) => bound.Add(row.Entry = entry));
        Assert.Equal([0, 1, 2, 3], bound);
        Assert.Equal(100 * 50 - 10, view.Content.Height);

        bound.Clear();
        Row.Trace.Clear();
        view.NormalizedPosition = new Vector2(0, 1 - 75f / (4990 - 200));
        Assert.Equal([4, 5], bound);
        Assert.Equal(["off 0", "on", "on"], Row.Trace);
        Assert.Equal((1, 6, null, null), (list.First, list.End, list.Find(0), list.Find(6)));
        Assert.Equal([-25, 25, 75, 125, 175], Enumerable.Range(1, 5).Select(entry => MathF.Round(100 - list.Find(entry)!.Mapper.Root.Get<UiRect>()!.OnCanvas.Bottom)));

        bound.Clear();
        list.SetEntries(2, (row, entry) => bound.Add(entry + 50));
        Assert.Equal([50, 51], bound);
        Assert.Equal(1, view.NormalizedPosition.Y);
        list.Destroy();
        Assert.Empty(view.Content.Object.Children);
    }

    [Fact]
    public void Bars_and_sliders_tell_only_real_changes()
    {
        using var page = new UiPage();
        var slider = page.Add<UiSlider>("slider", 0, 0, 200, 20);
        slider.Object.Add<UiImage>();
        slider.Handle = page.Add("knob", 0, 0, 20, 0, slider.Object.Get<UiRect>());
        var values = new List<float>();
        slider.ValueChanged.Add(values.Add);
        slider.Value = 0;
        slider.Value = 2;
        slider.Value = 1;
        page.Mouse(-50, 0, true);
        page.Mouse(0, 100);
        page.Mouse(-500, 0);
        page.Mouse(0, 0, false);
        Assert.Equal([1, 0.25f, 0.5f, 0, 0.5f], values);
        Assert.Equal(0, slider.Handle.Position.X, 0.01f);

        slider.Interactable = false;
        page.Tap(50, 0);
        Assert.Equal(0.5f, slider.Value);
    }

    [Fact]
    public void Typed_words_arrive_in_the_field()
    {
        using var page = new UiPage();
        var field = page.Add<UiTextField>("field", 0, 0, 200, 40);
        field.Object.Add<UiImage>();
        field.Shown = page.Add<UiText>("text", 0, 0, 200, 40, field.Object.Get<UiRect>());
        field.Limit = static text => text.Length > 4 ? text[..4] : text;
        var ended = "";
        field.EditEnded.Add(text => ended = text);

        page.Tap(0, 0);
        Assert.Equal(field, UiTextField.Focused);
        page.Runtime.Input.Post(InputEvent.OfText("ア<u>ルト"));
        page.Run();
        Assert.Equal("ア<u>", field.Text);
        Press(Key.Left, Key.Backspace, Key.Backspace, Key.Backspace);
        page.Runtime.Input.Post(new InputEvent(InputEventKind.Composition) { Text = "る", Cursor = 1 });
        page.Run();
        Assert.Equal((">", "る>"), (field.Text, field.Shown.VisibleText));
        page.Runtime.Input.Post(InputEvent.OfText("ルカ"));
        page.Run();
        Press(Key.Enter);
        Assert.Equal(("ルカ>", false), (ended, field.HasFocus));

        void Press(params Key[] keys)
        {
            foreach (var key in keys)
            {
                page.Runtime.Input.Post(InputEvent.OfKey(key, true));
                page.Run();
                page.Runtime.Input.Post(InputEvent.OfKey(key, false));
                page.Run();
            }
        }
    }
}
