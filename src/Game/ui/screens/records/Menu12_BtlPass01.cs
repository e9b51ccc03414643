using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Offers the second row of the pass for premium stones; the parameter is how many there are. The pass itself takes them.</summary>
public sealed class Menu12_BtlPass01_View : ScreenView
{
    const int Buy = 0, Cancel = 1;

    readonly List<UiButtonExt> buttons = [];
    UiText stones = null!;
    int held;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu12_BtlPass01", static () => new Menu12_BtlPass01_View(), static () => new Menu12_BtlPass01_Controller(),
            static () => [new(0, 99_999) { Layer = 2 }, new(1, 12) { Layer = 2 }]);

    static int Price => Info.BtlPass.BPASS_BUY_AMOUNT;

    protected override void Initialize(UiMapper map)
    {
        UtilityUI.SetTitleText(map, "プレミアム解放");
        stones = map.Get<UiText>("KAKIN/number_TEXT1");
        foreach (var path in (string[])["battle_pass_YES_sc_button", "battle_pass_NO_sc_button"])
            buttons.Add(new UiButtonExt(map.Get(path), buttons.Count, map.GetMapper(path)));
        map.Get<UiText>("battle_pass_YES_sc_button/TEXT3").Text = Price.ToString();
        buttons[Buy].SetOnClickListener(_ => Ask());
        buttons[Cancel].SetOnClickListener(_ => Leave());
        ShowStones(Bridge.Instance.GetParam(Layer, 0));
        InputFocus.ButtonKeyConnectLR(buttons);
        InputFocus.SetFocusAdd(Layer, buttons, Mark);
        Mark(Cancel);
        InputFocus.Instance!.FocusSet(buttons[Cancel]);
    }

    void Mark(int chosen)
    {
        foreach (var button in buttons)
            button.SetCursor(Driver.KeyInputFlag && button.Id == chosen);
    }

    void ShowStones(int count)
    {
        held = count;
        stones.Text = count.ToString();
        buttons[Buy].SetGrayDown(count < Price);
    }

    void Ask()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        if (held < Price)
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, "所持している契刻石が不足しています。\n『メニュー』⇒『ショップ』から購入したり、表彰クリアなどで入手しましょう。");
        else
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, $"{Layout.GetStrLargeValue(Price)}契刻石でプレミアムパスを解放しますか？", Unlock, ["解放する", "キャンセル"]);
    }

    void Unlock()
    {
        Bridge.Instance.SendCommand(ECommand.PremiumPassBuy, Layer - 1);
        ShowStones(held - Price);
        Utility.Shop.DialogStrEnd("プレミアムパスを解放しました！", Leave);
    }

    void Leave()
    {
        if (!DisableButton)
            Bridge.Instance.SendCommand(ECommand.Back, Layer);
    }

    public override void Run()
    {
        foreach (var button in buttons)
            button.Run();
    }
}

public sealed class Menu12_BtlPass01_Controller : ScreenController<Menu12_BtlPass01_View>
{
    protected override void Back()
    {
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySe(ESound.Cancel);
        var below = Layer - 1;
        Bridge.Instance.RoREZEndLayer(Layer, action: () => Bridge.Instance.RoREZWakeup(below));
    }
}
