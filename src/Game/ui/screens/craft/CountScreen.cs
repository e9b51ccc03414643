using RoREZ.Config;

namespace RoREZ;

/// <summary>
/// A window that asks how many, two layers above the list of what can be made. All other screens rest until it has ended; then the
/// list hears what was chosen.
/// </summary>
public abstract class CountScreenController<TView> : ScreenController<TView> where TView : ScreenView
{
    protected override void Setup()
    {
        base.Setup();
        Bridge.Instance.SetInteractableOtherLayer(Layer, false);
    }

    protected void Decide(params int[] chosen)
    {
        Bridge.Sound.PlaySeOK();
        End(() => Bridge.Instance.SendCommand(ECommand.CookingDataSet, Layer - 2, chosen));
    }

    protected override void Back()
    {
        Bridge.Sound.PlaySe(ESound.Cancel);
        End(null);
    }

    void End(Action? done)
    {
        m_Phase = EPhase.Exit;
        Bridge.Instance.RoREZEndLayer(Layer, action: () =>
        {
            Bridge.Instance.SetInteractableOtherLayer(Layer, true);
            done?.Invoke();
        });
    }
}
