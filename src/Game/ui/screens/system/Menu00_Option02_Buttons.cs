using System.Runtime.CompilerServices;
using GKey;
using MENUSTR;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Which button of pads and sticks does what. The player chooses a function, then presses the button for it.</summary>
public sealed class Menu00_Option02_Buttons_View : SettingListView<ChoiceRow>
{
    /// <summary>In the order of the list: the function's place in the system record. Their names are in a table (pad_button_str).</summary>
    static readonly int[] functions = [0, 1, 3, 2, 6, 4, 5];

    static readonly int reset = functions.Length;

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
        row.SetName(MSTR.pad_button_str[row.Id][0]);
        row.SetValue(isReset ? "戻す"
            : PadAssignment.IsAwaited && row.Id == Selected ? "ボタンを押す"
            : PadAssignment.NameOf(Core.GetPadButton(Bridge.app, functions[row.Id])));
    }

    protected override IReadOnlyList<string> GuideOf(int index)
        => index == reset
            ? [MSTR.pad_button_str[reset][1], "", ""]
            : [MSTR.pad_button_str[index][1], "選んでから、Ａ、Ｂ、Ｘ、Ｙ、ＬＢ、ＲＢ、ＬＴ、ＲＴのどれかを押してください。", "ほかの操作が使っていたボタンとは、入れ替わります。Ｓｔａｒｔでやめます。"];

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
    /// Every frame while a button is awaited. Start, a key, a click or some time end it, too. The button must be up again before it
    /// does what it now stands for.
    /// </summary>
    public void Await()
    {
        var input = Runtime.Current.Input;
        if (!isEnding && PadAssignment.Pressed(input) is >= 0 and var button)
        {
            Core.SetPadButton(Bridge.app, functions[Selected], button);
            isEnding = true;
        }
        isEnding |= input.WasPressed(PadButton.Start) || input.WasPressed(Key.Escape) || input.WasPressed(Key.Backspace) || input.WasPressed(MouseButton.Left)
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
