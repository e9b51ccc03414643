using RoREZ.Config;
using RoREZ.Utility;

namespace RoREZ;

/// <summary>
/// A list of things that the party can make. Another screen may ask how many; while they are made an effect plays, and back cuts
/// it short. Its tabs lead to lists of the same kind.
/// </summary>
public abstract class WorkListView<TRow> : ListScreenView<TRow> where TRow : UiElementsBaseList, new()
{
    readonly MenuEffect menuEffect = new();

    public bool IsWorking => menuEffect.IsPlaying;

    protected void BeginEffect(int effect)
    {
        DisableButton = true; // at once: a mouse that moves on would select something else to be made
        menuEffect.EfeSetCenter(effect);
    }

    public void SkipEffect() => menuEffect.EfeKill();

    /// <summary>True once the effect is over and the work is done.</summary>
    public bool TryFinish()
    {
        if (!menuEffect.IsEffectEnd)
            return false;
        menuEffect.EffectEnd();
        Finish();
        return true;
    }

    /// <summary>The screen that asked how many has ended.</summary>
    public abstract void Begin(int[] chosen);

    /// <summary>Makes the things, and tells of them.</summary>
    protected abstract void Finish();

    /// <summary>Another list takes this one's place.</summary>
    public abstract void SelectTab(int tab);

    protected void Tell(string text) => Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, text);

    public override void DestroyBegin()
    {
        menuEffect.EffectEnd();
        base.DestroyBegin();
    }
}

public abstract class WorkListController<TView, TRow> : ScreenController<TView> where TView : WorkListView<TRow> where TRow : UiElementsBaseList, new()
{
    protected override void Step()
    {
        base.Step();
        if (m_View.IsWorking)
            m_Phase = EPhase.Busy;
    }

    protected override void StepBusy()
    {
        if (m_View.TryFinish())
            m_Phase = EPhase.Run;
    }

    protected override void Back()
    {
        base.Back();
        if (m_Phase == EPhase.Exit)
            Setting.InitPrefabTab();
    }

    protected override void RecieveCommand(int command, int[] param)
    {
        switch ((ECommand)command)
        {
            case ECommand.CookingDataSet:
                m_View.Begin(param);
                break;
            case ECommand.TabSelect:
                m_View.SelectTab(param[0]);
                break;
            case ECommand.Back when m_View.IsWorking: // it is made at once
                Bridge.Sound.PlaySe(ESound.Cancel);
                m_View.SkipEffect();
                break;
            default:
                base.RecieveCommand(command, param);
                break;
        }
    }
}
