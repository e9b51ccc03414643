using System.Runtime.CompilerServices;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Asks whether the player wants to tell others. What happens then is the asker's business.</summary>
public sealed class Dialog_Share_View : ChoiceDialogView
{
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Share", static () => new Dialog_Share_View(), static () => new Dialog_Select2_Controller());

    protected override string[] ButtonPaths => ["w240_dialog_Y_BTN", "w240_dialog_N_BTN"];

    protected override void Show(UiMapper map)
    {
        DialogText = string.Join('\n', new Info.System().GetTwitterReqText(Bridge.Instance.GetPhase(Layer)));
        DialogSelect = ["シェアする", "キャンセル"];
        base.Show(map);
    }
}
