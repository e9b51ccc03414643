using System.Numerics;
using RoREZ;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Finds what a player would see at once on a screen: texts that run out of their place or into each other, and what lies under the back key.</summary>
sealed class ScreenLayout
{
    /// <summary>Letters that only touch do not count, nor do a text's last pixels.</summary>
    const float Slack = 2;

    /// <summary>Of a line's height: the letters themselves. Above and below them it is empty.</summary>
    const float LetterHeight = 0.7f;

    /// <param name="Turn">How late it is drawn.</param>
    readonly record struct Shown(UiGraphic Graphic, Rect Area, int Turn);

    /// <summary>Rows of a list have the same fault under the same name: it is told once.</summary>
    readonly Dictionary<string, string> faults = [];
    readonly List<Shown> texts = [], pictures = [];
    int turn;

    /// <summary>A dialog makes its window as large as its texts need it.</summary>
    bool growsWindows;

    public static List<string> Check()
    {
        var layout = new ScreenLayout();
        for (var layer = 0; layer < Driver.AllLayerCount; layer++)
            if (Driver.GetGameObject(layer) is { ActiveInTree: true } screen)
            {
                layout.growsWindows = Driver.GetView(layer) is DialogView;
                layout.Visit(screen, null, true);
                layout.FindOverlaps();
            }
        return [.. layout.faults.Values];
    }

    void Visit(SceneObject thing, Rect? window, bool takesInput)
    {
        foreach (var component in thing.Components)
            switch (component)
            {
                case UiGroup { Enabled: true } group when group.Alpha < 0.05f:
                    return;
                case UiGroup { Enabled: true } group:
                    takesInput &= group.Interactable && group.TakesInput;
                    break;
                case UiMask { Enabled: true } mask:
                    window = Window(mask, window);
                    break;
            }
        foreach (var component in thing.Components)
            if (component is UiGraphic { Enabled: true } graphic && graphic.Color.A > 0.05f)
                Add(graphic, window);
        if (takesInput && thing.Get<UiButtonPart>() is { Enabled: true, Interactable: true } && thing.Get<UiRect>() is { } rect
            && !IsOutside(rect.OnCanvas, window) && IsUnderBackKey(rect))
            faults.TryAdd(PathOf(rect), $"the button {PathOf(rect)} lies under the back key");
        foreach (var child in thing.Children)
            if (child.Active)
                Visit(child, window, takesInput);
    }

    static Rect Window(UiMask mask, Rect? outer)
    {
        var (area, insets) = (mask.Object.Get<UiRect>()!.OnCanvas, mask.Insets);
        var own = new Rect(area.X + insets.X, area.Y + insets.Y, area.Width - insets.X - insets.Z, area.Height - insets.Y - insets.W);
        return outer?.Cut(own) ?? own;
    }

    static bool IsOutside(Rect area, Rect? window) => window is { } seen && area.Cut(seen).IsEmpty;

    void Add(UiGraphic graphic, Rect? window)
    {
        turn++;
        if (graphic is not UiText text)
        {
            pictures.Add(new Shown(graphic, graphic.Rect.OnCanvas, turn));
            return;
        }
        if (text.VisibleText.Trim().Length == 0)
            return;
        var (size, place) = (text.RenderedSize, text.Rect.Local);
        var (side, line) = ((int)text.Alignment & 7, (int)text.Alignment >> 8);
        var x = side switch { 1 => place.X, 2 => place.X + (place.Width - size.X) / 2, _ => place.Right - size.X };
        var y = line switch { 1 => place.Bottom - size.Y, 4 => place.Y, _ => place.Y + (place.Height - size.Y) / 2 };
        var empty = text.FontSize * (1 - LetterHeight) / 2;
        var corner = Vector2.Transform(new Vector2(x, y + empty), text.Rect.ToCanvas);
        var across = Vector2.Transform(new Vector2(x + size.X, y + size.Y - empty), text.Rect.ToCanvas) - corner;
        var letters = new Rect(corner.X, corner.Y, across.X, across.Y); // nobody turns texts
        if (!growsWindows && size.X > place.Width + Slack)
            faults.TryAdd(PathOf(text), $"{Name(text)} is {size.X:0} wide, its place {place.Width:0}");
        else if (!IsOnItsWindow(letters, text.FontSize))
            faults.TryAdd(PathOf(text), $"{Name(text)} runs over the edge of its window");
        else if (!growsWindows && text.Wraps && size.Y > place.Height + Slack)
            faults.TryAdd(PathOf(text), $"{Name(text)} is {size.Y:0} high, its place {place.Height:0}");
        if (!IsOutside(letters, window))
            texts.Add(new Shown(text, window is { } seen ? letters.Cut(seen) : letters, turn));
    }

    /// <summary>Its window is the last one that it touches. Gauges are lower than a line and a half, and outside of dialogs texts may also stand on no window.</summary>
    bool IsOnItsWindow(Rect letters, float fontSize)
        => pictures.FindLast(picture => picture.Graphic is UiImage { Kind: ImageKind.Sliced } && picture.Area.Height > 1.5f * fontSize && picture.Area.Cut(letters) is { Width: > Slack, Height: > Slack })
            is { Graphic: not null } window ? Covers(window.Area, letters) : !growsWindows;

    void FindOverlaps()
    {
        for (var i = 0; i < texts.Count; i++)
            for (var j = i + 1; j < texts.Count; j++)
                if (texts[i].Area.Cut(texts[j].Area) is var both && both.Width > Slack && both.Height > Slack && !IsCovered(both, texts[i].Turn, texts[j].Turn))
                    faults.TryAdd($"{PathOf(texts[i].Graphic)} {PathOf(texts[j].Graphic)}", $"{Name(texts[i].Graphic)} and {Name(texts[j].Graphic)} lie over each other");
        texts.Clear();
        pictures.Clear();
    }

    /// <summary>A window lies over the lower text.</summary>
    bool IsCovered(Rect area, int after, int before) => pictures.Exists(picture => picture.Turn > after && picture.Turn < before
        && picture.Graphic.Color.A > 0.8f && Covers(picture.Area, area));

    static bool Covers(Rect outer, Rect inner) => outer.Cut(inner) is var both && both.Width >= inner.Width - Slack && both.Height >= inner.Height - Slack;

    /// <summary>The core draws the key, in units of the virtual screen from its upper left; those of the canvas count from its middle.</summary>
    static bool IsUnderBackKey(UiRect rect)
    {
        var (x, y, width, height) = (Column(0), Column(1), Column(2), Column(3));
        var key = new Rect(x - 1136 / 2, 640 / 2 - y - height, width, height);
        return x >= 0 && rect.OnCanvas.Cut(key) is { Width: > Slack, Height: > Slack };

        static float Column(int number) => gameSystem.sys_button_key[TouchKey.Back, number];
    }

    static string Name(UiGraphic graphic) => $"'{((UiText)graphic).VisibleText.Replace('\n', ' ')}' ({PathOf(graphic)})";

    static string PathOf(Component component)
    {
        var path = component.Object.Name;
        for (var above = component.Object.Parent; above != null && !above.Name.StartsWith("Layer_", StringComparison.Ordinal); above = above.Parent)
            path = $"{above.Name}/{path}";
        return path;
    }
}
