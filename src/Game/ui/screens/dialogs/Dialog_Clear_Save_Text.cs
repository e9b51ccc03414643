using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>What the player reads before a finished game is saved.</summary>
public sealed class Dialog_Clear_Save_Text_View : PagedDialogView
{
    UiRect frame = null!;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Clear_Save_Text", static () => new Dialog_Clear_Save_Text_View(), static () => new PagedDialogController(),
            static () => [new() { Prepare = static core => Bridge.Instance.UiBeginDialog(EDialog.Dialog_Clear_Save_Text, core.GetClearSaveInfoText(0), null) }]);

    protected override void Show(UiMapper map)
    {
        base.Show(map);
        frame = map.Get<UiRect>("frame_d");
        Write(DialogText);
    }

    void Write(string text)
    {
        Window.SetText(text.TrimEnd('\n'));
        Layout.SetTextCenteringMode(Window.GetText());
        Fit(frame, Window.GetText());
    }

    public override bool ShowPage(int page)
    {
        if (!Bridge.Menu.IsClearSaveInfoTextDraw(page))
            return false;
        Write(Bridge.Menu.GetClearSaveInfoText(page));
        return true;
    }
}
