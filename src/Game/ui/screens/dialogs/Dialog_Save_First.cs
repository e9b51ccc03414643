using System.Runtime.CompilerServices;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>An explanation that the player closes with a button.</summary>
public sealed class Dialog_Save_First_View : DialogView
{
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Save_First", static () => new Dialog_Save_First_View(), static () => new Dialog_Save_First_Controller(),
            static () => [new(ShopSaves, "ＯＫ")]);

    /// <summary>What the automatic save in shops is for.</summary>
    public static string ShopSaves => string.Join('\n', GDATA.GDAT.FirstUnlockMessageTable);

    public UiButton Button { get; private set; } = null!;

    protected override void Show(UiMapper map)
    {
        var (text, description) = (map.Get<UiText>("dialogK/TEXT1"), map.Get<UiText>("dialogK/TEXT2"));
        (text.Text, description.Text) = (DialogText, DialogSub);
        Layout.SetTextCenteringMode(text);
        map.Get("shadow").Active = !DialogNotShadow;
        Button = new UiButton(map.Get("w240_dialog_YN_button"), 0);
        Button.SetText(DialogSelect[0]);
        Fit(map.Get<UiRect>("frame_d"), text, map.Get<UiRect>("./button"), DialogSub.Length > 0 ? description : null);
    }
}

/// <summary>The button, confirm and back all close it. Opened while an effect plays, it closes by itself when that is over.</summary>
public sealed class Dialog_Save_First_Controller : DialogController
{
    UiButton button = null!;
    bool m_IsDrawEffect;

    protected override void Setup()
    {
        button = ((Dialog_Save_First_View)ViewBase!).Button;
        InputFocus.Instance!.FocusAdd(Layer, button, button.Root, null, _ => Close(), false);
        InputFocus.Instance.FocusSet(button);
    }

    protected override void Opened()
    {
        button.SetOnClickListener(_ => Close());
        m_IsDrawEffect = Bridge.Effect.IsSetObject;
    }

    protected override void Step()
    {
        button.Run();
        if (m_IsDrawEffect && !Bridge.Effect.IsRunning)
            Close();
    }

    protected override void PushBackButton() => Close();
}
