using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// A screen with a list of settings and three lines about the chosen one. The first tap chooses a row, the next one changes it,
/// and arrows beside the value step it. With keys the decision lets left and right change the value, until the next decision. Where
/// these two lead nowhere else, or the mouse has left its arrows, they need none.
/// </summary>
public abstract class SettingListView<TRow> : ScreenView where TRow : ChoiceRow, new()
{
    // Made once: rows come and go while the player scrolls.
    readonly Action<int> click;
    readonly Action<int, int> step;
    readonly Action<TRow> showValue, mark, animate;

    int count;
    UiText[] guide = [];

    protected SettingListView()
    {
        (click, step, showValue) = (Click, StepByHand, ShowValue);
        mark = row => row.Mark(row.Id == Selected && !IsCursorOnTabs, (IsChanging || hasArrows || !Driver.KeyInputFlag) && HasSteps(row.Id));
        animate = static row => row.Run();
    }

    protected UiScrollListV<TRow> List { get; private set; } = null!;

    public int Selected { get; private set; }

    /// <summary>With keys: left and right change the value, and nothing else moves.</summary>
    public bool IsChanging { get; private set; }

    /// <param name="selected">The row to begin with, or the next one that is no heading.</param>
    protected void FindList(UiMapper map, int count, int selected = 0, int top = 0)
    {
        this.count = count;
        guide = ElementDescription.Lines(map, "category1/TEXT", 3);
        var row = map.GetElement<TRow>("list/select/select_data");
        List = new UiScrollListV<TRow>(map, row, row.Root, count, -1);
        List.SetFuncGetSelected(() => Selected);
        List.SetActionSelected(Select);
        List.SetActionPointed(LeaveTabs);
        List.SetEnableListSelected(index => !IsHeading(index));
        List.SetGetTopListSelected(() => NextSetting(0, 1));
        List.Move.FuncDirScroll = MayMove;
        Selected = NextSetting(selected, 1);
        List.Make(count, top, Fill);
        InputFocus.SetFocusAdd(Layer, List, List.ScrollRect.Object, () => Click(Selected), isScrollV: true);
        InputFocus.Instance!.FocusSet(List);
        ShowGuide();
    }

    void Fill(TRow row, int index)
    {
        row.SetId(index);
        row.SetOnClickAction(click);
        row.SetOnStepAction(step);
        ShowValue(row);
        mark(row);
    }

    // What the screen tells of its settings

    /// <summary>Shows name and value of the setting that has the row's number.</summary>
    protected abstract void ShowValue(TRow row);

    protected abstract IReadOnlyList<string> GuideOf(int index);

    /// <summary>Sets the next value in a direction.</summary>
    protected abstract void Step(int index, int direction);

    /// <summary>A tap on the chosen row.</summary>
    protected virtual void Decide(int index)
    {
        Bridge.Sound.PlaySeOK();
        Step(index, 1);
    }

    /// <summary>It has values to choose from.</summary>
    protected virtual bool HasSteps(int index) => true;

    protected virtual bool IsHeading(int index) => false;

    /// <summary>Left and right may leave the list for the tabs.</summary>
    protected virtual bool HasTabs => false;

    protected void ShowValues() => List.InvokeCreatedObjects(showValue);

    // Choosing a row

    /// <summary>The nearest row in a direction that is no heading; the other way where there is none.</summary>
    int NextSetting(int row, int direction)
    {
        while (IsHeading(row = Math.Clamp(row, 0, count - 1)))
            row += direction = row == 0 ? 1 : row == count - 1 ? -1 : direction;
        return row;
    }

    public void MarkRows() => List.InvokeCreatedObjects(mark);

    protected virtual void Select(int index)
    {
        SetChanging(false); // it belongs to the row that was chosen
        Selected = NextSetting(index, index < Selected ? -1 : 1);
        Bridge.Sound.PlaySe(ESound.Select);
        MarkRows();
        ShowGuide();
    }

    void ShowGuide() => ElementDescription.Fill(guide, GuideOf(Selected));

    void Click(int index)
    {
        if (DisableButton || IsHeading(index))
            return;
        LeaveTabs();
        if (index != Selected)
            Select(index);
        else if (Driver.KeyInputFlag && HasSteps(index))
        {
            Bridge.Sound.PlaySeOK();
            SetChanging(!IsChanging);
        }
        else
            Decide(index);
    }

    // Changing its value

    /// <summary>Left and right change the value without a decision, and the other keys lead on.</summary>
    bool hasArrows;

    public virtual void SetChanging(bool isChanging)
    {
        (IsChanging, hasArrows) = (isChanging, false);
        MarkRows();
    }

    void StepByHand(int index, int direction)
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        Step(index, direction);
        ShowValues();
    }

    bool MayMove(ESelectableDir dir)
    {
        if (dir is ESelectableDir.Up or ESelectableDir.Down)
            return !IsChanging;
        if (!IsChanging && !hasArrows)
        {
            var hasMouseLeftArrows = InputFocus.IsFirstKey && !IsCursorOnTabs;
            if (!HasSteps(Selected) || (HasTabs && !hasMouseLeftArrows))
                return HasTabs;
            hasArrows = true;
            MarkRows();
            if (!hasMouseLeftArrows)
            {
                Bridge.Sound.PlaySeCur(); // he sees the arrows, and what the next press does
                return false;
            }
        }
        Bridge.Sound.PlaySeCur();
        Step(Selected, dir == ESelectableDir.Right ? 1 : -1);
        ShowValues();
        return false;
    }

    public override void Run()
    {
        List.Run();
        List.InvokeCreatedObjects(animate);
        if (Driver.isKeyInputFlagChange && !Driver.KeyInputFlag)
            SetChanging(false);
        else if (Driver.isKeyInputFlagChange)
            MarkRows();
        List.FollowView(IsCursorOnTabs);
    }

    public override void DestroyBegin() => List.DestroyList();
}
