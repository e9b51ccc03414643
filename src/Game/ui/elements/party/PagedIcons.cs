using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>Two places for pictures with a mark on each. More pictures than places take turns, page by page.</summary>
public abstract class PagedIcons(string icon, string mark) : MappedObject
{
    protected const int Slots = 2, NoMark = -1;

    readonly UiImage[] icons = new UiImage[Slots], marks = new UiImage[Slots];

    int slots = Slots;

    /// <summary>What is to be shown: numbers in <see cref="Sprites"/>.</summary>
    protected List<(int Icon, int Mark)> Entries { get; } = [];

    /// <summary>The screen brings the pictures.</summary>
    public Sprite?[] Sprites { get; set; } = [];

    protected override void OtherInit()
    {
        for (var slot = 0; slot < Slots; slot++)
            (icons[slot], marks[slot]) = (Mapper.Get<UiImage>($"{icon}{slot + 1}"), Mapper.Get<UiImage>($"{mark}{slot + 1}"));
        Show(0);
    }

    /// <summary>0 or 1 place; anything else means both.</summary>
    public void SetDispMax(int max) => slots = max is 0 or 1 ? max : Slots;

    /// <summary>Whoever turns the pages counts on by one for each.</summary>
    public void Show(int page)
    {
        var first = Entries.Count > slots && slots > 0 ? slots * (page % ((Entries.Count - 1) / slots + 1)) : 0;
        for (var slot = 0; slot < Slots; slot++)
        {
            var isUsed = slot < slots && first + slot < Entries.Count;
            var (picture, sign) = isUsed ? Entries[first + slot] : (NoMark, NoMark);
            Show(icons[slot], picture);
            Show(marks[slot], sign);
        }
    }

    void Show(UiImage image, int sprite)
    {
        image.Object.Active = sprite >= 0;
        if (sprite >= 0)
            UiPattern.Show(image, sprite < Sprites.Length ? Sprites[sprite] : null);
    }
}

/// <summary>What somebody suffers, enjoys or resists: a bit each. A cross lies over what is resisted.</summary>
public sealed class UiCondition() : PagedIcons("StatusIcon", "StatusIconX")
{
    /// <summary>Resistances come first, then the conditions that they keep away, then all others.</summary>
    const int Resistances = 5, Bits = 31, Cross = 26;

    int shown;

    public void SetCondition(int condition)
    {
        if (condition == shown)
            return;
        shown = condition;
        Entries.Clear();
        for (var bit = 0; bit < Bits; bit++)
            if ((condition >> bit & 1) != 0)
                Entries.Add(bit < Resistances ? (bit, Cross) : (bit - Resistances, NoMark));
        Show(0);
    }
}

/// <summary>Which of five values are raised or lowered, a bit each, and by how many steps.</summary>
public sealed class UiStatus() : PagedIcons("ef_Parameter", "ef_ParameterUD")
{
    const int Values = 5, Up = 5, Down = 6, TwoSteps = 2;

    public void SetStatus(int status, ReadOnlySpan<int> steps)
    {
        Entries.Clear();
        for (var value = 0; value < Values; value++)
            foreach (var (bit, arrow) in (ReadOnlySpan<(int, int)>)[(value, Up), (value + Values, Down)])
                if ((status >> bit & 1) != 0)
                    Entries.Add((value, value < steps.Length && steps[value] >= TwoSteps ? arrow + 2 : arrow));
        Show(0);
    }
}
