using System.Runtime.CompilerServices;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>What the party has done so far, in numbers.</summary>
public sealed class Menu08_Info_View : ScreenView
{
    UiScrollListV<UiJouhou> list = null!;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu08_Info", static () => new Menu08_Info_View(), static () => new Menu08_Info_Controller(),
            static () => [new() { Layer = 3, Prepare = Examples.ExampleParty.TravelFar }]);

    /// <summary>All lines are in view: the keys stay on the tabs.</summary>
    public bool IsShort { get; private set; }

    protected override void Initialize(UiMapper map)
    {
        UtilityUI.SetTitleText(map, "情報");
        var (names, numbers) = (Bridge.Instance.GetRecordName(), Bridge.Instance.GetRecordNum());
        var row = map.GetElement<UiJouhou>("list/select/select_data");
        list = new UiScrollListV<UiJouhou>(map, row, row.Root, names.Count, -1);
        IsShort = names.Count <= list.ItemInView;
        list.SetScrollNoSelected(true);
        list.Make(names.Count, 0, (line, i) => (line.Text_name.Text, line.Text_num.Text) = (names[i], numbers[i]));
        InputFocus.SetFocusAdd(Layer, list, list.ScrollRect.Object, static () => { }, isScrollV: true);
        InputFocus.Instance!.FocusSet(list);
    }

    public override void Setup() => InputFocus.Instance!.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), null, IsShort);

    public override void Run()
    {
        if (IsShort && (Driver.KeyInputFlag || InputFocus.HasMouseLitNothing) && !InputFocus.Instance!.GetIsTabMode(Layer))
            InputFocus.Instance.SetTabSelectMode(Layer, true); // the mouse has opened the page
        list.Run();
    }

    public override void DestroyBegin() => list.DestroyList();
}

public sealed class Menu08_Info_Controller : ScreenController<Menu08_Info_View>
{
    protected override void Back() => LeaveWithTabs();
}
