/*
 * Shows one reward, open or still hidden, and lays out a group of them. OtherInit looks for the
 * pictures and the cursor's mark without insisting on them, and the setters skip what was not
 * found. IconActive chooses between the item and the two pictures that stand for its rarity.
 * RewardResultCentering works on a whole list, apart from any single reward's state.
 */
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>One of several rewards: an item, or how rare what is still hidden is. Parts may be missing.</summary>
public sealed class UiRewardResult : UiElementsBaseFocused, IRootObject
{
    UiImage? m_Icon, m_gatyaIcon, m_gatyaEf;

    public UiRewardResult() { }

    public UiRewardResult(UiMapper mapper) : base(mapper) { }

    SceneObject IRootObject.Root { get => Root; set => Root = value; }

    protected override void OtherInit()
    {
        (m_Icon, m_gatyaIcon, m_gatyaEf) = (Mapper.TryFind<UiImage>("item_icon"), Mapper.TryFind<UiImage>("rare_icon"), Mapper.TryFind<UiImage>("ef_icon"));
        Button = Root.Get<UiButtonPart>();
        if (Mapper.TryFind<UiImage>("CursorSA") is { } mark)
            Cursor = new SelectableCursor(mark, mark);
    }

    public void SetIcon(Sprite? sprite) => Show(m_Icon, sprite);

    public void SetGatyaIcon(Sprite? sprite) => Show(m_gatyaIcon, sprite);

    public void SetGatyaEfIcon(Sprite? sprite) => Show(m_gatyaEf, sprite);

    static void Show(UiImage? image, Sprite? sprite)
    {
        if (image != null)
            Parts.UiPattern.Show(image, sprite);
    }

    /// <summary>The item, or what it is hidden in.</summary>
    public void IconActive(bool active)
    {
        m_Icon?.Object.Active = active;
        m_gatyaIcon?.Object.Active = !active;
        m_gatyaEf?.Object.Active = !active;
    }

    /// <summary>
    /// Needs a button on the root. Each call adds a listener to those already there, and Id is read
    /// at the click, not now.
    /// </summary>
    public void SetOnClickListener(Action<int> action) => Button!.Clicked.Add(_ => action(Id));

    public void SetCursor(bool active) => Cursor?.SetMode(active ? ECursorMode.Select : ECursorMode.None);

    /// <summary>Rewards around the place of the first one: up to five beside each other, up to eleven in two rows.</summary>
    public static void RewardResultCentering(IReadOnlyList<UiRewardResult> list, int resultMax)
    {
        const int MostInRow = 5, MostInTwo = 11;
        if (list.Count == 0 || list.Count > resultMax)
            return;
        var first = list[0].Root.Get<UiRect>()!;
        // Read before the loop, which moves the first reward too. It has to stand at the centre of
        // the group when this is called.
        var (home, width, height) = (first.AnchoredPosition, first.Width, first.Height);
        var rows = resultMax is > MostInRow and <= MostInTwo ? 2 : 1;
        // Rounds up, so the upper row takes the odd one: 7 rewards give 4 above and 3 below.
        var upper = (resultMax + rows - 1) / rows;
        for (var i = 0; i < list.Count; i++)
        {
            var (place, count) = i < upper ? (i, upper) : (i - upper, resultMax - upper);
            var y = rows == 1 ? 0 : i < upper ? height / 2 : -height / 2;
            // Centres each row by itself: 4 in a row stand at -1.5, -0.5, 0.5 and 1.5 widths from
            // home, 3 at -1, 0 and 1.
            list[i].Root.Get<UiRect>()!.AnchoredPosition = new(home.X + (place - (count - 1) / 2f) * width, home.Y + y);
        }
    }
}
