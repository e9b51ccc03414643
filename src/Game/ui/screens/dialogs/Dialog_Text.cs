using System.Runtime.CompilerServices;
using RoREZ.Dialog_Text;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A message.</summary>
public sealed class Dialog_Text_View : DialogView
{
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Text", static () => new Dialog_Text_View(), static () => new Dialog_Text_Controller(),
            static () => [new("セーブしました。")]);

    public UiWindow UiWindow { get; private set; } = null!;

    protected override void Show(UiMapper map)
    {
        UiWindow = map.GetElement<UiWindow>("dialogK");
        UiWindow.SetText(DialogText);
        if (Layout.IsHasNewLine(DialogText))
            Layout.SetTextCenteringMode(UiWindow.GetText());
        if (DialogSub.Length > 0)
            UiWindow.SetSubText(DialogSub);
        Fit(map.Get<UiRect>("frame_d"), UiWindow.GetText());
        if (Bridge.IsDialogEffect)
            UiWindow.Root.Active = false;
    }
}

/// <summary>A tap, confirm and back all close it. Over an effect nothing is shown, and it closes by itself when the effect is over.</summary>
public sealed class Dialog_Text_Controller : DialogController
{
    UiWindow window = null!;

    /// <summary>Waits for the end of the effect.</summary>
    bool m_IsDrawEffect;
    bool se_flg = true;

    protected override void Setup()
    {
        window = ((Dialog_Text_View)ViewBase!).UiWindow;
        InputFocus.Instance!.FocusAdd(Layer, window, window.Root, null, _ => Close(isSilent: !se_flg), false);
        InputFocus.Instance.FocusSet(window);
    }

    protected override void Opened()
    {
        if (!Bridge.IsDialogEffect)
            return;
        m_IsDrawEffect = Bridge.Effect.IsSetObject;
        se_flg = false;
    }

    protected override void Step()
    {
        window.Run();
        if (!IsOpen)
            return;
        if (m_IsDrawEffect && !Bridge.Effect.IsRunning)
            Close(isSilent: true);
        if (!window.m_isBackSelect)
            return;
        window.m_isBackSelect = false;
        Close();
    }

    protected override void PushBackButton() => Close();
}
