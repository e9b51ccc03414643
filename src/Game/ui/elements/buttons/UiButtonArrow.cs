/*
 * Ties two arrow buttons, found two levels above the button, to its cursor and keeps the X at
 * which each one rests. Run, called once a frame, offsets the shown arrows from that X, and
 * SetCursor shows or hides them along with the cursor. Both hide the base methods of the same
 * name, so a call through a UiButton reference leaves the arrows alone.
 */
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// A value between two arrows that step it. The arrows bob outward while they are shown; they stand beside the button's
/// parent in the template.
/// </summary>
public class UiButtonArrow : UiButton
{
    /// <summary>An arrow and where it rests.</summary>
    readonly record struct Arrow(SceneObject Obj, UiImage Image, UiButtonPart Button, UiRect Rect, float Place);

    readonly Arrow left, right;

    /// <summary>The cursor no longer shows and hides the arrows.</summary>
    public bool isActiveNonArrowDraw;

    public UiButtonArrow(SceneObject obj, int id) : base(obj, id)
    {
        // The base constructor has run its own SetCursor(false) by now, which does not reach the
        // arrows: they stay as the template has them until SetCursor or SetActiveArrow is called.
        left = Find(obj.Parent!.Parent!, "scroll_L_sc_button");
        right = Find(obj.Parent.Parent!, "scroll_R_sc_button");
    }

    static Arrow Find(SceneObject row, string name)
    {
        var obj = row.Find(name) ?? throw new InvalidOperationException($"'{row.Name}' has no '{name}'");
        var rect = obj.Get<UiRect>()!;
        return new Arrow(obj, obj.GetInTree<UiImage>(includeInactive: true)!, obj.Get<UiButtonPart>()!, rect, rect.AnchoredPosition.X);
    }

    public UiImage ArrowImageL => left.Image;

    public UiImage ArrowImageR => right.Image;

    public UiButtonPart ArrowButtonL => left.Button;

    public UiButtonPart ArrowButtonR => right.Button;

    public SceneObject ArrowObjL => left.Obj;

    public SceneObject ArrowObjR => right.Obj;

    public new void Run() => ArrowAnime();

    public void ArrowAnime()
    {
        var way = Common.BezieCursorMoveGet(4);
        if (ArrowObjL.Active)
            Place(left, -way);
        if (ArrowObjR.Active)
            Place(right, way);
    }

    public void ArrowPosReset()
    {
        Place(left, 0);
        Place(right, 0);
    }

    /// <summary>
    /// Counts from the resting X and not from the current one, so the frames do not add up: a right
    /// arrow resting at 120 with a way of 3 stands at 123, however often this runs.
    /// </summary>
    static void Place(in Arrow arrow, float way) => arrow.Rect.AnchoredPosition = arrow.Rect.AnchoredPosition with { X = arrow.Place + way };

    public new void SetCursor(bool active)
    {
        SetCursor(active, isNonTextChg: false);
        if (!isActiveNonArrowDraw)
            SetActiveArrow(active);
    }

    public void SetActiveText(bool active) => SwapTexts(active);

    public void SetActiveArrow(bool active) => ArrowObjL.Active = ArrowObjR.Active = active;

    public void SetTextAll(string str) => SetText(str);

    /// <summary>
    /// Id is read at the click, so a number given later by SetId is the one heard.
    /// </summary>
    public void SetOnClickListenerL(Action<int> action) => ArrowButtonL.Clicked.Add(_ => action(Id));

    public void SetOnClickListenerR(Action<int> action) => ArrowButtonR.Clicked.Add(_ => action(Id));

    /// <summary>Nobody hears of the button or its arrows any more.</summary>
    public void ClearOnLRClickListener()
    {
        Button.Clicked.Clear();
        ArrowButtonL.Clicked.Clear();
        ArrowButtonR.Clicked.Clear();
    }

    public void SetGrayDown(bool isGrayDown)
    {
        var color = Layout.GetFontColor(isGrayDown);
        Paint(ActImage, color);
        Paint(CursorImg, color);
        ArrowImageL.Color = ArrowImageR.Color = color;
        // Starts from the colour stored at construction, so greying twice makes the caption no
        // darker.
        Paint(Text, isGrayDown ? Layout.GetFontGrayColor(DefaultTextColor) : DefaultTextColor);
        Paint(Text2, isGrayDown ? Layout.GetFontGrayColor(DefaultTextColor2) : DefaultTextColor2);
    }
}
