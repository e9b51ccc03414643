using RoREZ.Config;
using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// The one way into the screens from outside. It makes the driver with the first screen and ends it after the last; what is
/// asked of screens while there are none is dropped. The host puts it on its base camera's object.
/// </summary>
public sealed partial class Manager : Component
{
    /// <summary>Ends whose transitions still run.</summary>
    int endings;

    public override int Order => FrameOrder.Manager;

    /// <summary>A screen, or all of them, are ending.</summary>
    public bool IsEnding => endings > 0;

    protected override void OnStart()
    {
        Bridge.Instance.Init(this);
        StartTask(ResourceCache.LoadAsync());
        Reset();
    }

    public void Reset()
    {
        Driver.LayerStackClear();
        endings = 0;
    }

    /// <summary>Cursors show while keys or a pad are in use.</summary>
    protected override void OnFrame()
    {
        InputFocus.NoteDecision();
        if (!Driver.IsRunning)
            return;
        var before = Driver.KeyInputFlag;
        Driver.KeyInputFlag = Driver.KeyInputLock || Bridge.IsKeyInput;
        Driver.isKeyInputFlagChange = Driver.KeyInputFlag != before;
    }

    /// <summary>Opens the first screen. False when screens are there already, when they are just ending, or when this one cannot be built.</summary>
    public bool RoREZBegin(EPrefab screen, int layer, int phase, int[]? param, ETransition trans, string? cname)
    {
        if (Driver.IsRunning || Driver.IsLeaving || (uint)layer >= Driver.AllLayerCount || !Driver.CanOpen(screen, cname))
            return false;
        RoREZInit();
        RoREZMake(screen, layer, phase, param, trans, false, cname);
        return Driver.IsActive;
    }

    /// <summary>Makes the driver, if there is none.</summary>
    public void RoREZInit()
    {
        Driver.KeyInputFlag = Bridge.IsKeyInput;
        if (!Driver.IsActive)
            ResourceCache.Driver.Create()?.Add<Driver>();
        m_DicSleepLayer.Clear();
    }

    public void RoREZAdd(EPrefab screen, int layer, int phase, int[]? param, ETransition trans, string? cname)
    {
        if (Driver.IsRunning)
            RoREZMake(screen, layer, phase, param, trans, false, cname);
    }

    /// <summary>Puts a screen in the place of the one on the layer.</summary>
    public void RoREZChange(EPrefab screen, int layer, int phase, int[]? param, ETransition trans, string? cname)
    {
        if (Driver.IsRunning)
            RoREZMake(screen, layer, phase, param, trans, true, cname);
    }

    /// <summary>Has a screen built together with the next one.</summary>
    public void RoREZStack(EPrefab screen, int layer, int phase, int[]? param, string? cname)
        => Driver.LayerStackAdd(screen, layer, phase, param, cname);

    void RoREZMake(EPrefab screen, int layer, int phase, int[]? param, ETransition trans, bool isChange, string? cname)
    {
        if (Driver.Instance is not { } driver)
            return;
        switch (trans)
        {
            case ETransition.Fade:
                StartTask(driver.UiChangeFade(screen, layer, phase, param, cname));
                break;
            case ETransition.FadeLayer:
                StartTask(driver.UiChangeFadeLayer(screen, layer, isChange, phase, param, cname));
                break;
            default:
                Driver.UiChangeStack(null);
                Driver.UiChange(screen, layer, phase, param, cname);
                break;
        }
    }

    /// <summary>Ends the screen on a layer. Without a transition the action runs before the screen is gone.</summary>
    public void RoREZEndLayer(int layer, ETransition trans, Action? action)
    {
        if (!Driver.IsRunning)
            return;
        endings++;
        End(layer, trans, () =>
        {
            action?.Invoke();
            EndingIsOver();
        });
    }

    /// <summary>The same for the older family of operations. It does not count as an end in progress.</summary>
    public void UiDelete(int layer, ETransition trans, Action? action)
    {
        if (Driver.IsRunning && Driver.IsLayer(layer))
            End(layer, trans, action ?? (static () => { }));
    }

    void End(int layer, ETransition trans, Action finish)
    {
        var driver = Driver.Instance!;
        Driver.UiEndStart(layer, false);
        switch (trans)
        {
            case ETransition.Fade:
                StartTask(driver.UiEndFade(finish, layer));
                break;
            case ETransition.FadeLayer:
                StartTask(driver.UiEndFadeLayer(finish, layer));
                break;
            default:
                var ending = Driver.GetGameObject(layer);
                finish();
                if (Driver.GetGameObject(layer) == ending) // else the action has put the next screen there
                    Driver.UiEndLayer(layer);
                break;
        }
    }

    /// <summary>Ends all screens, and the driver with them. Keys do nothing on them from now on.</summary>
    public void RoREZEnd(ETransition trans)
    {
        if (Driver.IsLeaving)
            return;
        InputFocus.Instance?.FocusClear(InputFocus.FocusType.FocusNone);
        UiEnd(trans);
    }

    /// <summary>The older way to end all screens: they keep the focus until they have gone.</summary>
    public void UiEnd(ETransition trans)
    {
        if (!Driver.IsActive || Driver.IsLeaving)
            return;
        Driver.IsLeaving = true;
        endings++;
        End(-1, trans, () =>
        {
            Driver.Delete();
            Driver.RoREZEncWaitSet(Driver.END_WAIT_TIME);
            Driver.IsFadeInSelf = false;
            EndingIsOver();
        });
    }

    void EndingIsOver() => endings = Math.Max(0, endings - 1);
}
