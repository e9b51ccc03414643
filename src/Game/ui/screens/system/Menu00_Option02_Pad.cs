using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// How strongly the keys on the picture show. Meanwhile the game lets the player move the pad: left and right give the keys to
/// the pad, and a command gives them back. The game also ends the screen.
/// </summary>
public sealed class Menu00_Option02_Pad_View : ScreenView
{
    static readonly string[] explanation =
    [
        "左下の操作パッドをドラッグ、", "またはエリア内を選択すると配置場所が変更できます。",
        "左上のコントローラーアイコンは", "｢その他ボタンの透明度設定｣の確認用サンプルです。",
    ];

    readonly Info.System info = new();
    UiButton[] buttons = [];
    UiImage sample = null!;
    int chosen;
    bool isPadMoving;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu00_Option02_Pad", static () => new Menu00_Option02_Pad_View(), static () => new Menu00_Option02_Pad_Controller());

    protected override void Initialize(UiMapper map)
    {
        ElementDescription.Fill(ElementDescription.Lines(map, "4line/TEXT", explanation.Length), explanation);
        UtilityUI.SetText(map, "pad_Setumei", "操作パッド、ボタンの透明度設定");
        UtilityUI.SetText(map, "key_Setumei", "その他のボタンの透明度設定");
        sample = map.Get<UiImage>("icon_pad");
        buttons = [new UiButton(map.Get("pad_button"), 0), new UiButton(map.Get("key_button"), 1)];
        foreach (var button in buttons)
            button.SetOnClickListener(Strengthen);
        ShowValues();
        InputFocus.SetFocusAdd(Layer, buttons, index => chosen = index);
        InputFocus.ButtonKeyActionLR(buttons, GiveKeysToPad);
        InputFocus.ButtonKeyConnectUD(buttons);
        if (Driver.KeyInputFlag)
            InputFocus.Instance!.FocusSet(buttons[0]);
    }

    void ShowValues()
    {
        buttons[0].SetText(InPercent(info.GetPadAlpha()));
        buttons[1].SetText(InPercent(info.GetKeyAlpha()));
        sample.Color = sample.Color.WithAlpha(info.GetKeyAlpha() / 100f);
    }

    static string InPercent(int value) => Common.GetLargeNumber(value, 0) + "％";

    void Strengthen(int index)
    {
        if (DisableButton)
            return;
        if (isPadMoving)
        {
            TakeKeysBack();
            return;
        }
        Bridge.Sound.PlaySeOK();
        chosen = index;
        if (index == 0)
            info.AddPadAlpha();
        else
            info.AddKeyAlpha();
        ShowValues();
    }

    void GiveKeysToPad()
    {
        if (isPadMoving)
            return;
        isPadMoving = true;
        buttons[chosen].SetSelected(false);
        InputFocus.ButtonKeyDeleteUD(buttons);
    }

    /// <summary>The key that ends the pad's move does nothing else.</summary>
    public void EndMove()
    {
        TakeKeysBack();
        DisableButton = true;
    }

    void TakeKeysBack()
    {
        isPadMoving = false;
        buttons[chosen].SetSelected(true);
        InputFocus.ButtonKeyConnectUD(buttons);
    }

    public override void Run()
    {
        DisableButton = false;
        foreach (var button in buttons)
            button.Run();
    }
}

public sealed class Menu00_Option02_Pad_Controller : ScreenController<Menu00_Option02_Pad_View>
{
    /// <summary>The game itself hears it.</summary>
    protected override bool WatchesBack => false;

    protected override void RecieveCommand(int command, int[] param)
    {
        if (command == (int)ECommand.OptPadSettingEnd && m_Phase == EPhase.Run)
            m_View.EndMove();
    }
}
