using System.Globalization;
using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// Asks for a month and a day with two lists that open. There is one at most, for whoever needs a date: without it everything
/// here answers 0 or false and does nothing. 0 also stands for "nothing chosen".
/// </summary>
public sealed class DropDown : Component
{
    /// <summary>An entry of an open list.</summary>
    sealed class Item : UiElementsBaseList
    {
        UiText text = null!;
        SceneObject mark = null!;

        protected override void OtherInit() => (text, mark) = (GetText("TEXT1"), GetObj("mark"));

        public void Show(string entry) => text.Text = entry;

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            mark.Active = selected;
        }
    }

    sealed class Choice
    {
        readonly UiButton label;
        readonly SceneObject window;
        readonly UiScrollView view;
        readonly UiRecyclingList<Item> rows;
        readonly float itemHeight;

        public Choice(DropDown owner, SceneObject root)
        {
            Root = root;
            var map = UiMapper.Of(root);
            label = new UiButton(map.Get("Label"), 0);
            label.SetOnClickListener(_ => SetOpen(!IsOpen));
            (Arrow, window, view) = (map.Get("Arrow"), map.Get("Dropdown List"), map.Get<UiScrollView>("Viewport"));
            var item = map.GetElement<Item>("Item");
            itemHeight = item.Root.Get<UiRect>()!.Height;
            rows = new UiRecyclingList<Item>(view, item);
            Changed = owner.FillDays;
        }

        public SceneObject Root { get; }

        public SceneObject Arrow { get; }

        public Action? Changed { get; set; }

        public string[] Entries { get; private set; } = [""];

        public int Value { get; private set; }

        /// <summary>Steps that wait for the next frame.</summary>
        public int Request { get; set; }

        public bool IsOpen => window.Active;

        public bool IsUsable { set => label.Button.Interactable = value; }

        public void Fill(string header, IEnumerable<string> entries, int value)
        {
            Entries = [header, .. entries];
            Value = value < Entries.Length ? value : 0;
            Show();
        }

        public void Set(int value)
        {
            var isChange = Value != value;
            Value = value;
            Show();
            if (isChange)
                Changed?.Invoke();
        }

        public void SetOpen(bool isOpen)
        {
            window.Active = isOpen;
            Show();
        }

        void Show()
        {
            label.SetText(Entries[Value]);
            if (!IsOpen)
                return;
            rows.SetEntries(Entries.Length, (row, i) =>
            {
                row.SetId(i);
                row.Show(Entries[i]);
                row.SetSelected(i == Value);
                row.SetOnClickAction(Choose);
            });
            var hidden = view.Content!.Height - view.ViewSize.Y;
            view.NormalizedPosition = new Vector2(0, hidden > 0 ? 1 - Math.Min(itemHeight * Value / hidden, 1) : 1);
        }

        void Choose(int value)
        {
            SetOpen(false);
            Set(value);
        }
    }

    /// <summary>February has its 29th.</summary>
    const int LeapYear = 2016;

    const int Hidden = 0, ShownOnly = 2;

    static DropDown? dropdown;

    Choice[] lists = [];
    bool isJapanese;
    int mode = 1;

    static DropDown() => Statics.OnReset(static () => dropdown = null);

    /// <summary>1 to 12.</summary>
    public static int Month => dropdown?.lists[0].Value ?? 0;

    public static int Day => dropdown?.lists[1].Value ?? 0;

    /// <summary>0 hidden, 1 there, 2 there but not to be changed.</summary>
    public static int Mode
    {
        get => dropdown?.mode ?? 0;
        set
        {
            if (dropdown == null)
                return;
            dropdown.mode = value;
            foreach (var list in dropdown.lists)
                (list.Root.Active, list.IsUsable) = (value != Hidden, value != ShownOnly);
        }
    }

    public static bool ArrowEnable
    {
        set
        {
            foreach (var list in dropdown?.lists ?? [])
                list.Arrow.Active = value;
        }
    }

    /// <summary>Makes it, if it is not there, and fills the months (0), the days (1) or both (2).</summary>
    public static void Init(int initMode, bool japan)
    {
        if (dropdown == null)
        {
            if (uGUIObject.Templates?.Create("DropDownMenu") is not { } menu)
                return;
            menu.SetLayerOfTree(InputFocus.Instance?.Object.Layer ?? 0); // the camera of the screens shows it
            dropdown = menu.Add<DropDown>();
            var parts = UiMapper.Of(menu);
            dropdown.lists = [new Choice(dropdown, parts.Get("Month")), new Choice(dropdown, parts.Get("Day"))];
            dropdown.lists[1].Changed = null;
        }
        dropdown.isJapanese = japan;
        if (initMode is 0 or 2)
            DropMonthReset();
        if (initMode is 1 or 2)
            DropDayReset();
    }

    public static void Delete()
    {
        dropdown?.Object.Destroy();
        dropdown = null;
    }

    /// <summary>No month is chosen any more.</summary>
    public static void DropMonthReset() => dropdown?.FillMonths();

    /// <summary>Lists the days that the month has. The chosen one stays if it is among them.</summary>
    public static void DropDayReset() => dropdown?.FillDays();

    void FillMonths()
        => lists[0].Fill(
            isJapanese ? "月" : "mm", Enumerable.Range(1, 12).Select(month => isJapanese ? $"{month}" : CultureInfo.InvariantCulture.DateTimeFormat.GetAbbreviatedMonthName(month)), 0);

    void FillDays()
        => lists[1].Fill(isJapanese ? "日" : "dd", Enumerable.Range(1, DateTime.DaysInMonth(LeapYear, Math.Max(Month, 1))).Select(static day => $"{day}"), Day);

    public static void DaysReset(int month, int day)
    {
        dropdown?.lists[0].Set(month);
        dropdown?.lists[1].Set(day);
    }

    // The lists: 0 months, 1 days

    public static void OnDropDown(int list) => dropdown?.lists[list].SetOpen(true);

    public static void OffDropDown(int list) => dropdown?.lists[list].SetOpen(false);

    public static bool GetOpen(int list) => dropdown?.lists[list].IsOpen == true;

    /// <summary>Steps through a list with the next frame. False when the step would lead out of it: then it ends there.</summary>
    public static bool ListValueAddRequest(int list, int add)
    {
        if (dropdown == null)
            return false;
        var choice = dropdown.lists[list];
        choice.Request = add;
        return (uint)(choice.Value + add) < (uint)choice.Entries.Length;
    }

    public static void ListValueAdd(int list, int add)
    {
        if (dropdown?.lists[list] is { } choice)
            choice.Set(Math.Clamp(choice.Value + add, 0, choice.Entries.Length - 1));
    }

    protected override void OnFrame()
    {
        for (var list = 0; list < lists.Length; list++)
        {
            if (lists[list].Request == 0)
                continue;
            ListValueAdd(list, lists[list].Request);
            lists[list].Request = 0;
        }
    }
}
