using System.Numerics;
using System.Runtime.CompilerServices;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A question with a button for each answer.</summary>
public abstract class ChoiceDialogView : DialogView
{
    const string PATH_MESSAGE_TEXT = "dialogYN/TEXT1", PATH_BACK_SHADOW = "shadow", PATH_BUTTON = "/w240_dialog_YN_button";

    /// <summary>The buttons make room for a long question.</summary>
    const int LongText = 3, ButtonsLowered = 26;

    public UiButtonExt[] ButtonList { get; private set; } = [];

    /// <summary>The objects that hold the buttons, in the order of the answers.</summary>
    protected abstract string[] ButtonPaths { get; }

    protected override void Show(UiMapper map)
    {
        var text = map.Get<UiText>(PATH_MESSAGE_TEXT);
        text.Text = DialogText;
        if (Layout.IsHasNewLine(DialogText))
            Layout.SetTextCenteringMode(text);
        var sub = ShowMore(map, text);
        map.Get(PATH_BACK_SHADOW).Active = !DialogNotShadow;
        var lowered = DialogText.Split('\n', StringSplitOptions.RemoveEmptyEntries).Length >= LongText ? ButtonsLowered : 0;
        ButtonList = [.. ButtonPaths.Select((path, i) => new UiButtonExt(map.Get(path + PATH_BUTTON), i, map.GetMapper(path + PATH_BUTTON)))];
        for (var i = 0; i < ButtonList.Length; i++)
        {
            ButtonList[i].SetTextAll(DialogSelect[i]);
            map.Get<UiRect>(ButtonPaths[i]).AnchoredPosition -= new Vector2(0, lowered);
        }
        Fit(map.Get<UiRect>("frame_d"), text, map.Get<UiRect>(ButtonPaths[0]), sub);
    }

    /// <summary>Answers the text that stands below the question, if there is one.</summary>
    protected virtual UiText? ShowMore(UiMapper map, UiText text) => null;
}

public sealed class Dialog_Select2_View : ChoiceDialogView
{
    const int SubTextRaises = 20, SubTextSize = 20;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Select2", static () => new Dialog_Select2_View(), static () => new Dialog_Select2_Controller(),
            static () =>
            [
                new("このアイテムを買いますか？", "はい", "いいえ") { Sub = "所持金が足りています" },
                new("光の鍵石を使って宝箱を開けますか？\n鍵石はなくなります。", "はい", "いいえ") { Phase = 1, Sub = "残りの鍵石では、この部屋のすべての宝箱を開けることはできません。よく考えて選びましょう。" },
            ]);

    protected override string[] ButtonPaths => ["w240_dialog_Y_BTN", "w240_dialog_N_BTN"];

    protected override UiText? ShowMore(UiMapper map, UiText text)
    {
        map.Get("info_logo").Active = Bridge.Instance.GetParamArray(Layer) != null;
        if (DialogSub.Length == 0)
            return null;
        text.Rect.AnchoredPosition += new Vector2(0, SubTextRaises);
        var sub = text.Object.Copy(text.Object.Parent).Get<UiText>()!;
        sub.Text = DialogSub;
        sub.FontSize = SubTextSize;
        sub.Color = new Color(0, 1, 0);
        return sub;
    }
}

public sealed class Dialog_Select3_View : ChoiceDialogView
{
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Select3", static () => new Dialog_Select3_View(), static () => new Dialog_Select3_Controller(),
            static () => [new("どのデータから始めますか？", "オートセーブ", "セーブデータ", "やめる")]);

    protected override bool HidesGatyaDoll => false;

    protected override string[] ButtonPaths => ["w240_dialog_YN_R_BTN", "w240_dialog_YN_C_BTN", "w240_dialog_YN_L_BTN"];
}

/// <summary>The result is the place of the chosen answer. Back chooses the last one, and there the cursor begins, too, unless the dialog is an offer.</summary>
/// <param name="isFromRight">The first answer stands on the right.</param>
public abstract class ChoiceDialogController(bool isFromRight) : DialogController
{
    UiButtonExt[] buttons = [];

    protected virtual bool IsOffer => false;

    int Last => buttons.Length - 1;

    protected override void Setup()
    {
        buttons = ((ChoiceDialogView)ViewBase!).ButtonList;
        m_Result = IsOffer ? 0 : Last;
        InputFocus.SetFocusAdd(Layer, buttons, index => m_Result = index);
        InputFocus.ButtonKeyConnectLR(buttons, isFromRight, isBesideLoopOff: false);
        InputFocus.Instance!.FocusSet(buttons[m_Result]);
        if (!Driver.KeyInputFlag)
            ActiveCursorClear();
    }

    protected override void Opened()
    {
        foreach (var button in buttons)
            button.SetOnClickListener(Decision);
    }

    protected override void Step()
    {
        foreach (var button in buttons)
            button.Run();
        if (!Driver.isKeyInputFlagChange)
            return;
        if (Driver.KeyInputFlag)
            ActiveCursorChage(m_Result);
        else
            ActiveCursorClear();
    }

    protected override void PushBackButton() => Decide(Last);

    /// <summary>While the cursor is shown, a tap beside it only moves it.</summary>
    void Decision(int result)
    {
        if (!IsOpen)
            return;
        if (result == m_Result || !Driver.KeyInputFlag)
        {
            Decide(result);
            return;
        }
        m_Result = result;
        Bridge.Sound.PlaySeCur();
        ActiveCursorChage(result);
    }

    void Decide(int result)
    {
        m_Result = result;
        Close();
    }

    void ActiveCursorChage(int result)
    {
        foreach (var button in buttons)
            button.SetCursor(button.Id == result);
        InputFocus.Instance!.FocusSet(buttons[result]);
    }

    void ActiveCursorClear()
    {
        foreach (var button in buttons)
            button.SetCursor(false);
    }
}

public sealed class Dialog_Select2_Controller() : ChoiceDialogController(isFromRight: false);

public sealed class Dialog_Select3_Controller() : ChoiceDialogController(isFromRight: true);
