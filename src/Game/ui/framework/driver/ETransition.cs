namespace RoREZ;

/// <summary>How a change of screens is shown.</summary>
public enum ETransition
{
    /// <summary>At once.</summary>
    None,

    /// <summary>The whole picture goes black and comes back.</summary>
    Fade,

    /// <summary>Only the layers concerned fade.</summary>
    FadeLayer,
}
