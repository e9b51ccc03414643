using RoREZ.Config;

namespace RoREZ;

/// <summary>
/// Dialogs. A request is refused while another dialog is up or on its way: the answer is false, and neither callbacks nor
/// input are touched.
/// </summary>
public sealed partial class Bridge
{
    static bool m_IsDialogEffect;

    /// <summary>A dialog that was opened with an effect is up.</summary>
    public static bool IsDialogEffect => m_IsDialogEffect;

    /// <summary>A dialog is up or on its way.</summary>
    public bool IsDialogRunning => Driver.IsDialogRunning;

    public bool IsDialogEnd => Driver.IsDialogEnd;

    public int DialogResult => Driver.DialogResult;

    public bool DialogBegin(EDialog dialog, string text, Driver.DialogDecision? action, string[]? select = null, string sub = "", int phase = 0,
        int[]? param = null, bool isFadeNone = false, bool isCloseNone = false, bool isNotShadow = false)
    {
        if (m_Manager?.DialogBegin(dialog, text, action, select, sub, phase, param, isFadeNone, isCloseNone, isNotShadow) != true)
            return false;
        m_IsDialogEffect = false;
        return true;
    }

    public bool DialogBegin(EDialog dialog, string text, Driver.DialogDecision? action, string[]? select, string sub, int[]? param)
        => DialogBegin(dialog, text, action, select, sub, 0, param);

    public bool DialogBegin(EDialog dialog, Driver.DialogDecision? action, int phase = 0, int[]? param = null)
        => DialogBegin(dialog, "", action, null, "", phase, param);

    public bool DialogBegin(EDialog dialog, Driver.DialogDecision? action, int[]? param) => DialogBegin(dialog, action, 0, param);

    /// <summary>A dialog with an effect of the core at a place of the virtual screen; -1: without.</summary>
    public bool DialogBeginEfe(EDialog dialog, string text, int efeNo, int x, int y, Driver.DialogDecision? action, string[]? select = null,
        string sub = "", int phase = 0, int[]? param = null)
    {
        if (!DialogBegin(dialog, text, action, select, sub, phase, param))
            return false;
        if (efeNo != -1)
            Effect.SetObject(Effect.Request(x, y, efeNo, true, 4));
        m_IsDialogEffect = efeNo != -1 && Effect.IsSetObject; // without its effect it is a dialog like others
        return true;
    }

    public bool DialogBeginEfe(EDialog dialog, string text, int efeNo, int x, int y, Driver.DialogDecision? action, string[]? select, string sub, int[]? param)
        => DialogBeginEfe(dialog, text, efeNo, x, y, action, select, sub, 0, param);

    /// <summary>Dialogs answer with it: 0 for the first choice.</summary>
    public void DialogEnd(int result)
    {
        m_Manager?.DialogEnd(result);
        m_IsDialogEffect = false;
    }

    /// <summary>A message. The action runs when it was closed and the screens below take input again.</summary>
    public bool DialogBeginTypeMessage(EDialog dialog, string text, Action? action = null, string sub = "")
        => DialogBeginTypeMessage(dialog, -1, text, action, sub);

    /// <summary>Only the given layer refuses input meanwhile; -1: all layers below the dialog.</summary>
    public bool DialogBeginTypeMessage(EDialog dialog, int Layer, string text, Action? action = null, string sub = "")
        => BeginOverScreens(Layer, dialog, text, _ => action?.Invoke(), null, sub, 0, null);

    public bool DialogBeginTypeSelect(EDialog dialog, string text, Action action1, string[]? select = null, string sub = "")
        => DialogBeginTypeSelect(dialog, -1, text, action1, null, null, select, sub);

    public bool DialogBeginTypeSelect(EDialog dialog, int Layer, string text, Action action1, string[]? select = null, string sub = "")
        => DialogBeginTypeSelect(dialog, Layer, text, action1, null, null, select, sub);

    public bool DialogBeginTypeSelect(EDialog dialog, string text, Action action1, Action? action2, string[]? select = null, string sub = "", int[]? param = null)
        => DialogBeginTypeSelect(dialog, -1, text, action1, action2, null, select, sub, param);

    public bool DialogBeginTypeSelect(EDialog dialog, int Layer, string text, Action action1, Action? action2, string[]? select = null, string sub = "", int[]? param = null)
        => DialogBeginTypeSelect(dialog, Layer, text, action1, action2, null, select, sub, param);

    /// <summary>
    /// A question. The first choice runs the first action, the second one the second; every other choice, and the second one
    /// without an action of its own, runs the third.
    /// </summary>
    public bool DialogBeginTypeSelect(EDialog dialog, int Layer, string text, Action action1, Action? action2, Action? action3, string[]? select = null,
        string sub = "", int[]? param = null)
        => BeginOverScreens(Layer, dialog, text, result =>
        {
            if (result == 0)
                action1();
            else if (result == 1 && action2 != null)
                action2();
            else
                action3?.Invoke();
        }, select, sub, 0, param);

    /// <summary>A page of the illustrated explanations.</summary>
    public bool DialogBeginTypeChart(int Layer, int chartIdx)
        => BeginOverScreens(Layer, EDialog.Dialog_Chart03, "", null, null, "", chartIdx, null);

    /// <summary>Has the screens below refuse input from the request to the answer.</summary>
    bool BeginOverScreens(int layer, EDialog dialog, string text, Action<int>? answered, string[]? select, string sub, int phase, int[]? param)
    {
        if (!DialogBegin(dialog, text, Answer, select, sub, phase, param))
            return false;
        SetInputBelow(layer, false);
        return true;

        void Answer(int result)
        {
            SetInputBelow(layer, true);
            answered?.Invoke(result);
        }
    }

    static void SetInputBelow(int layer, bool on)
    {
        if (layer == -1)
        {
            Driver.SetInteractableNotDialogLayer(on);
            return;
        }
        Driver.SetInteractable(layer, on);
        InputFocus.SetSpecialKeyDisable(layer, !on);
    }
}
