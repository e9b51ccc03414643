using RoREZ.Config;
using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// The life of a screen: it starts, runs, is busy in between if it must, and leaves. Input and commands count only while it runs.
/// </summary>
public abstract class ScreenController<TView> : ControllerBase where TView : ScreenView
{
    protected enum EPhase
    {
        Init,
        Run,

        /// <summary>Something must end before the player goes on: an effect, an answer.</summary>
        Busy,

        Exit,
    }

    int m_PhaseWait = Driver.PHASE_WAIT;

    protected EPhase m_Phase
    {
        get;
        set
        {
            field = value;
            m_View.DisableButton = value != EPhase.Run;
        }
    }

    /// <summary>There from <see cref="ControllerBase.Setup"/> on.</summary>
    protected TView m_View => (TView)ViewBase!;

    /// <summary>
    /// The screen itself watches the back key: no other lies over it, and it is none of those to which the game sends
    /// <see cref="ECommand.Back"/>. One with tabs on a layer above it decides for itself.
    /// </summary>
    protected virtual bool WatchesBack
        => !gameSystem.IsBackSentTo(Bridge.Instance.GetPrefab(Layer)) && !Bridge.Instance.ChkOverlapLayer(Layer, -1);

    /// <summary>What the screen still waits for before it takes input.</summary>
    protected virtual bool IsReady => true;

    /// <summary>Shows the back key.</summary>
    protected override void Initialize() => Bridge.BackBtn.Init();

    protected override void Setup() => m_View.Setup();

    protected sealed override void Run()
    {
        if (WatchesBack && Bridge.BackBtn.Run(m_Phase == EPhase.Run))
            Back();
        switch (m_Phase)
        {
            case EPhase.Init when m_PhaseWait > 0:
                m_PhaseWait--;
                break;
            case EPhase.Init when IsReady:
                m_Phase = EPhase.Run;
                Opened();
                break;
            case EPhase.Run:
                Step();
                break;
            case EPhase.Busy:
                StepBusy();
                break;
        }
    }

    /// <summary>Once: from now on the screen takes input.</summary>
    protected virtual void Opened() { }

    /// <summary>Every frame while the screen runs.</summary>
    protected virtual void Step() => m_View.Run();

    /// <summary>Every frame while it is busy, until it sets another phase.</summary>
    protected virtual void StepBusy() { }

    /// <summary>
    /// The player wants to leave. With keys the first time leads to the tabs, if there are several; then the screen ends as its
    /// opener told (<see cref="Utility.WayBack"/>), or with its tabs and the party's panel, and the one below wakes up.
    /// </summary>
    protected virtual void Back()
    {
        if (GoesToTabs(Layer))
            return;
        m_Phase = EPhase.Exit;
        if (Utility.WayBack.Go(Layer))
            return;
        Utility.Common.BackButton(Layer, Bridge.Instance.GetPrefab(Layer + 1) == EPrefab.Menu_ComTab, Bridge.Instance.GetPrefab(Layer + 2) == EPrefab.Menu_Base);
    }

    /// <summary>With keys, back first leads to the tabs of a layer, if there are several. Right after the mouse it is what 戻る is.</summary>
    protected static bool GoesToTabs(int layer)
    {
        if (!Driver.KeyInputFlag || InputFocus.IsFirstKey || !InputFocus.Instance!.SetTryTabSelectMode(layer))
            return false;
        Bridge.Sound.PlaySe(ESound.Cancel);
        return true;
    }

    /// <summary>A scene has opened it, and no menu lies below.</summary>
    protected static bool BelongsToScene => !Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP);

    protected void LeaveToScene()
    {
        if (GoesToTabs(Layer))
            return;
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySeCancel();
        Utility.Setting.InitPrefabTab();
        EndScreens();
    }

    /// <summary>Ends all screens. The core sees it with its next step and shows the scene again; until then only the backdrop would be left.</summary>
    protected void EndScreens()
    {
        StartTask(AfterPicture());

        static IEnumerator<Wait> AfterPicture()
        {
            yield return Wait.EndOfFrame;
            Bridge.Instance.RoREZEnd();
        }
    }

    /// <summary>The way back from a screen of the system menu.</summary>
    protected void LeaveWithTabs()
    {
        if (GoesToTabs(Layer))
            return;
        m_Phase = EPhase.Exit;
        Utility.Common.CloseWithTabs(Layer);
    }

    /// <summary>Back, when the game sends it. Whoever hears other commands leaves this one to the base.</summary>
    protected override void RecieveCommand(int command, int[] param)
    {
        if (command != (int)ECommand.Back || m_Phase != EPhase.Run)
            return;
        Bridge.BackBtn.Clear(); // the press is not to count again for a screen below that watches the key
        Back();
    }
}
