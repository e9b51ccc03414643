namespace RoREZ.Elements;

/// <summary>What is seen when a reward is received. The reward itself comes when it has ended, exactly once.</summary>
public sealed class RewardEffect
{
    readonly MenuEffect effect = new();
    Action? receive;

    public bool IsPlaying => receive != null;

    public void Begin(int number, Action receive)
    {
        this.receive = receive;
        effect.EfeSetCenter(number);
    }

    /// <summary>Once a frame.</summary>
    public void Run()
    {
        if (IsPlaying && effect.IsEffectEnd)
            End();
    }

    /// <summary>Cuts it short. False when none played.</summary>
    public bool End()
    {
        var received = receive;
        Cancel();
        received?.Invoke();
        return received != null;
    }

    /// <summary>The screen ends: nothing is received.</summary>
    public void Cancel()
    {
        receive = null;
        effect.EfeKill();
    }
}
