using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>How many of something.</summary>
public sealed class Dialog_Select_Quantity_View : DialogView
{
    public const int Ok = 0, Less = 1, More = 2, Least = 3, Most = 4;

    static readonly string[] paths = ["w240_dialog_YN_button", "category1", "category2", "category3", "category4"],
        captions = ["決定", "－１", "＋１", "ＭＩＮ", "ＭＡＸ"];

    UiText count = null!, keys = null!;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Select_Quantity", static () => new Dialog_Select_Quantity_View(), static () => new Dialog_Select_Quantity_Controller(),
            static () => [new("いくつ買いますか？") { Param = [0, 99, 5] }]);

    public UiButtonExt[] Buttons { get; private set; } = [];

    protected override void Show(UiMapper map)
    {
        var text = map.Get<UiText>("dialogYN/TEXT1");
        text.Text = DialogText;
        count = map.Get<UiText>("shop_kauz_waku/TEXT1");
        keys = map.Get<UiText>("keys");
        Buttons = [.. paths.Select((path, i) => new UiButtonExt(map.Get(path), i, map.GetMapper(path)))];
        for (var i = 0; i < Buttons.Length; i++)
            Buttons[i].SetTextAll(captions[i]);
        Fit(map.Get<UiRect>("frame_d"), text, map.Get<UiRect>("select_data"));
        map.Get<UiRect>("frame_d").AnchoredPosition = default;
    }

    /// <summary>With keys or a pad the cursor is on the button that settles it, and one reads what the directions do.</summary>
    public void ShowKeys(bool on)
    {
        Buttons[Ok].SetCursor(on);
        keys.Object.Active = on;
    }

    public void SetCount(int count, int max)
    {
        this.count.Text = $"{count}";
        Buttons[Less].SetGrayDown(count < 1, false);
        Buttons[Least].SetGrayDown(count < 1, false);
        Buttons[More].SetGrayDown(count >= max, false);
        Buttons[Most].SetGrayDown(count >= max, false);
    }
}

/// <summary>The screen that asked hears every count at once, so that it can show prices, and in the end the one that holds.</summary>
public sealed class Dialog_Select_Quantity_Controller : DialogController
{
    const int Decided = 0, Cancelled = 1;

    /// <summary>Modes in which the screen hears only the result, and uses it at once.</summary>
    const int OpensChests = 3, Strengthens = 5;

    int mode, max, before, count;

    Dialog_Select_Quantity_View View => (Dialog_Select_Quantity_View)ViewBase!;

    protected override void Setup()
    {
        var asked = Bridge.Instance.GetParamArray(Layer)!;
        (mode, max, before) = (asked[0], asked[1], asked[2]);
        m_Result = Cancelled;
        SetCount(before == 0 ? 1 : before);

        var ok = View.Buttons[Dialog_Select_Quantity_View.Ok];
        ok.Move.Left = ok.Move.Right = ok.Move.Up = ok.Move.Down = ok.Move.LT = ok.Move.RT = ok;
        ok.Move.FuncDir = MoveCount;
        InputFocus.Instance!.FocusAdd(Layer, ok, ok.Root, null, on =>
        {
            if (on)
                Decide(Decided);
        }, false);
        InputFocus.Instance.FocusSet(ok);
        View.ShowKeys(Driver.KeyInputFlag);
    }

    protected override void Opened()
    {
        var buttons = View.Buttons;
        buttons[Dialog_Select_Quantity_View.Ok].SetOnClickListener(_ => Decide(Decided));
        buttons[Dialog_Select_Quantity_View.Less].SetOnClickListener(_ => AddByClick(-1));
        buttons[Dialog_Select_Quantity_View.More].SetOnClickListener(_ => AddByClick(1));
        buttons[Dialog_Select_Quantity_View.Least].SetOnClickListener(_ => AddByClick(-max));
        buttons[Dialog_Select_Quantity_View.Most].SetOnClickListener(_ => AddByClick(max));
    }

    /// <summary>Enter then settles the count that he sees.</summary>
    void AddByClick(int add)
    {
        Add(add);
        Driver.Pointers!.PassLightOn(View.Buttons[Dialog_Select_Quantity_View.Ok].Root);
    }

    bool MoveCount(ESelectableDir dir)
    {
        Add(CountChoice.StepOf(dir, max));
        return false;
    }

    void Add(int add)
    {
        var wanted = Math.Clamp(count + add, 0, max);
        if (!IsOpen || wanted == count)
            return;
        Bridge.Sound.PlaySe(ESound.Select);
        SetCount(wanted);
    }

    void SetCount(int wanted)
    {
        count = Math.Clamp(wanted, 0, max);
        View.SetCount(count, max);
        Tell(count);
    }

    void Tell(int count)
    {
        switch (mode)
        {
            case 0:
                Send(ECommand.ShopBuyNumSet, EPrefab.Menu01_itemShop, count);
                break;
            case 1:
                Send(ECommand.ShopBuyNumSet, EPrefab.Menu01_ItemBuguShop, count);
                break;
            case 2:
                Send(ECommand.SetSelectAmount, EPrefab.Menu02_CustomBugu, count);
                break;
            case 4:
                Send(ECommand.ShopBuyNumSet, EPrefab.Menu01_ItemHoujyuKyouka, count);
                break;
            case 7:
                Send(ECommand.ShopBuyNumSet, EPrefab.Menu01_itemHoujyuShop, count);
                break;
        }
    }

    /// <summary>Screens below a dialog rest; for this one command they listen.</summary>
    void Send(ECommand command, EPrefab screen, int count)
    {
        Driver.SetDisableOtherLayer(Layer, false);
        Bridge.Instance.SendCommand(command, screen, [count]);
        Driver.SetDisableOtherLayer(Layer, true);
    }

    protected override void Step()
    {
        foreach (var button in (ReadOnlySpan<int>)[Dialog_Select_Quantity_View.Less, Dialog_Select_Quantity_View.More])
            if (View.Buttons[button].IsButtonPressed())
                Add(button == Dialog_Select_Quantity_View.Less ? -1 : 1);
        if (Driver.isKeyInputFlagChange)
            View.ShowKeys(Driver.KeyInputFlag);
        View.Buttons[Dialog_Select_Quantity_View.Ok].Run();
    }

    protected override void PushBackButton() => Decide(Cancelled);

    void Decide(int result)
    {
        if (!IsOpen)
            return;
        Bridge.Sound.PlaySe(result == Decided ? ESound.OK : ESound.Cancel);
        m_Result = count == 0 && mode is OpensChests or Strengthens ? Cancelled : result;
        if (mode == OpensChests)
            new Info.Shop().SetOpneNum(m_Result == Decided ? count : -1);
        else if (mode == Strengthens && m_Result == Decided)
            Send(ECommand.RankUpCount, EPrefab.Menu_Houjyu_Kyouka_Top, count);
        else
            Tell(m_Result == Decided ? count : before);
        Close(isSilent: true);
    }
}
