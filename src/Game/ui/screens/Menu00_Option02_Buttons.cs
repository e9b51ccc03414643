using System.Runtime.CompilerServices;
using GKey;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Which button of pads and sticks does what. The player chooses a function, then presses the button for it.</summary>
public sealed class Menu00_Option02_Buttons_View : SettingListView<ChoiceRow>
{
    /// <summary>In the order of the list: the function's place in the system record, its name, and what it is for.</summary>
    static readonly (int Function, string Name, string Guide)[] functions =
    [
        (0, "決定・話す", "メニューで決定し、人と話し、物を調べます。"),
        (1, "戻る", "前の画面に戻ります。歩いている時は、先頭を交代します。"),
        (3, "メニュー", "歩いている時に、メニューを開きます。"),
        (2, "フィールドメニュー", "セーブや表彰などのボタンを開きます。"),
        (6, "前のページ", "前のページや、前の人に切り替えます。"),
        (4, "次のページ", "次のページや、次の人に切り替えます。"),
        (5, "特殊キー", "一部の画面で使う、その他の操作です。"),
    ];

    static readonly int reset = functions.Length;

    static readonly string[] resetGuide = ["すべてのボタンを、最初の割り当てに戻します。", "", ""];

    /// <summary>Seconds after which the screen no longer waits.</summary>
    const double Patience = 10;

    double waitsUntil;
    bool isEnding;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu00_Option02_Buttons", static () => new Menu00_Option02_Buttons_View(), static () => new Menu00_Option02_Buttons_Controller());

    static gameSystem Core => Bridge.game_system;

    protected override void Initialize(UiMapper map) => FindList(map, functions.Length + 1);

    protected override void ShowValue(ChoiceRow row)
    {
        var isReset = row.Id == reset;
        row.SetName(isReset ? "初期設定に戻す" : functions[row.Id].Name);
        row.SetValue(isReset ? "戻す"
            : PadAssignment.IsAwaited && row.Id == Selected ? "ボタンを押す"
            : PadAssignment.NameOf(Core.GetPadButton(Bridge.app, functions[row.Id].Function)));
    }

    protected override IReadOnlyList<string> GuideOf(int index)
        => index == reset ? resetGuide : [functions[index].Guide, "選んでから、割り当てたいボタンを押してください。", "ほかの操作が使っていたボタンとは、入れ替わります。"];

    protected override bool HasSteps(int index) => false;

    protected override void Step(int index, int direction) { }

    protected override void Decide(int index)
    {
        if (index == reset)
        {
            Bridge.Sound.PlaySeOK();
            Core.ResetPadButtons(Bridge.app);
        }
        else if (!Runtime.Current.Input.HasPad)
        {
            Bridge.Sound.PlaySeOK();
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, "ゲームパッドがつながっていません。");
            return;
        }
        else
        {
            Bridge.Sound.PlaySeOK();
            (PadAssignment.IsAwaited, GKEY.disable_flg, isEnding) = (true, true, false);
            waitsUntil = Runtime.Current.Clock.SinceStart + Patience;
        }
        ShowValues();
    }

    /// <summary>
    /// Every frame while a button is awaited. A key, a click or some time end it, too. The button must be up again before it
    /// does what it now stands for.
    /// </summary>
    public void Await()
    {
        var input = Runtime.Current.Input;
        if (!isEnding && PadAssignment.Pressed(input) is >= 0 and var button)
        {
            Core.SetPadButton(Bridge.app, functions[Selected].Function, button);
            isEnding = true;
        }
        isEnding |= input.WasPressed(Key.Escape) || input.WasPressed(Key.Backspace) || input.WasPressed(MouseButton.Left)
            || input.Touches.Count > 0 || !input.HasPad || Runtime.Current.Clock.SinceStart > waitsUntil;
        if (!isEnding || PadAssignment.IsAnyHeld(input) || input.IsHeld(MouseButton.Left) || input.Touches.Count > 0)
            return;
        PadAssignment.IsAwaited = false;
        ShowValues();
    }

    public override void DestroyBegin()
    {
        PadAssignment.IsAwaited = false;
        base.DestroyBegin();
    }
}

public sealed class Menu00_Option02_Buttons_Controller : ScreenController<Menu00_Option02_Buttons_View>
{
    protected override void Step()
    {
        m_View.Run();
        if (PadAssignment.IsAwaited)
            m_Phase = EPhase.Busy;
    }

    protected override void StepBusy()
    {
        m_View.Await();
        if (!PadAssignment.IsAwaited)
            m_Phase = EPhase.Run;
    }

    protected override void Back()
    {
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySeOK();
        Common.ClosePage(Layer, EPrefab.Option00);
    }
}
