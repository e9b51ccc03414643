using System.Runtime.CompilerServices;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Asks whether the player wants to show others what was in the box of prizes. What happens then is the asker's business.</summary>
public sealed class Dialog_Gatya_Share_View : ChoiceDialogView
{
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Gatya_Share", static () => new Dialog_Gatya_Share_View(), static () => new Dialog_Gatya_Share_Controller());

    protected override string[] ButtonPaths => ["w240_dialog_Y_BTN", "w240_dialog_N_BTN"];

    protected override void Show(UiMapper map)
    {
        DialogText = $"{new Info.Gatya().GetShareText}\n錬成結果をＳＮＳにシェアしよう！\n\n※シェア機能を使用しない場合、\nオプション画面で設定を切り替えられます。".TrimStart('\n');
        DialogSelect = ["シェアする", "キャンセル"];
        base.Show(map);
    }
}

public sealed class Dialog_Gatya_Share_Controller() : ChoiceDialogController(isFromRight: false)
{
    protected override bool IsOffer => true;
}
