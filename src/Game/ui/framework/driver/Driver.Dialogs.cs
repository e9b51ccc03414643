using RoREZ.Config;
using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// A dialog is a screen on the highest layer. While it is up the screens below it rest, and keys reach only the dialog.
/// Its result goes to whoever asked for it, when it has gone.
/// </summary>
public sealed partial class Driver
{
    /// <summary>Hears the result of a dialog.</summary>
    public delegate void DialogDecision(int result);

    /// <summary>Frames in which dialogs fade in.</summary>
    public const int FADE_SPD_DIALOG = 5;

    /// <summary>Frames between a request and the dialog, and between its end and the answer.</summary>
    const int BeginWait = 3, EndWait = 10;

    /// <summary>Frames for which the picture is held while a dialog is built or taken away.</summary>
    const int BeginHold = 7, EndHold = 4;

    static DialogDecision? m_Decision;

    /// <summary>The dialog that has its result and waits to be taken away.</summary>
    SceneObject? endingDialog;

    /// <summary>The dialog has its result, and no key means it any more.</summary>
    public static bool IsDialogEnding => m_Main?.endingDialog is { } dialog && dialog == GetGameObject(DialogLayer);

    /// <summary>The last dialog has given its answer.</summary>
    public static bool IsDialogEnd { get; private set; }

    public static int DialogResult { get; private set; }

    /// <summary>A dialog is up, or was asked for and is on its way.</summary>
    public static bool IsDialogRunning => IsLayerRunning(DialogLayer) || IsDialogShown;

    /// <summary>It is to be seen, neither still on its way nor gone and about to answer.</summary>
    public static bool IsDialogSeen => IsDialogShown && !IsCanvasFadeOutEnd(DialogLayer);

    static bool IsDialogShown => LayerRoot(DialogLayer)?.Active == true;

    /// <summary>False when another dialog is up or was asked for: nothing happens then, and the action is never called.</summary>
    public bool DialogBegin(EDialog dialog, string text, DialogDecision? action, string[]? select, string sub, int phase, int[]? param,
        bool isFadeNone, bool isCloseNone, bool isNotShadow)
    {
        if (IsDialogRunning || IsLeaving || !CanOpen(dialog))
            return false;
        SetFade(DialogLayer, true);
        SetDisableNotDialogLayer(true);
        BeginNotFlip(BeginHold);
        StartTask(WaitAndDialog(() =>
        {
            var view = Build(ResourceCache.GetDialog(dialog)!, dialog.ToString(), DialogLayer, EPrefab.None, phase, param).View!;
            (view.DialogText, view.DialogSub, view.DialogSelect) = (text, sub, select ?? []);
            (view.DialogIsFadeNone, view.DialogIsCloseNone, view.DialogNotShadow) = (isFadeNone, isCloseNone, isNotShadow);
            m_Decision = action;
        }));
        return true;
    }

    IEnumerator<Wait> WaitAndDialog(Action build)
    {
        for (var i = 0; i < BeginWait; i++)
            yield return Wait.EndOfFrame;
        SetFade(DialogLayer, false);
        SetInteractable(DialogLayer, true);
        InputFocus.Instance?.DialogBegin();
        build();
        IsDialogEnd = false;
        DialogResult = 0;
    }

    /// <summary>Takes the dialog away; the first result counts.</summary>
    public void DialogEnd(int result)
    {
        if (!IsDialogShown || GetGameObject(DialogLayer) is not { } dialog || dialog == endingDialog)
            return;
        endingDialog = dialog;
        BeginNotFlip(EndHold);
        StartTask(WaitAndDialogEnd(dialog, result));
    }

    IEnumerator<Wait> WaitAndDialogEnd(SceneObject dialog, int result)
    {
        for (var i = 0; i < EndWait; i++)
            yield return Wait.EndOfFrame;
        // Something else may have taken it away, and the next one may be up by now.
        if (!IsDialogShown || GetGameObject(DialogLayer) != dialog)
            yield break;
        EndLayer(DialogLayer, false);
        IsDialogEnd = true;
        DialogResult = result;
        var decision = m_Decision;
        m_Decision = null;
        decision?.Invoke(result);
    }

    /// <summary>However a dialog goes, the screens below it go on.</summary>
    static void ReleaseBelow()
    {
        InputFocus.Instance?.DialogEnd();
        SetDisableNotDialogLayer(false);
    }
}
