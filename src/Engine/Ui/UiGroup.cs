namespace Valtena.Engine.Ui;

/// <summary>Switches for a whole sub-tree. Values of groups above multiply or add up.</summary>
public sealed class UiGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>False: controls below refuse input.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False: taps pass through to what lies underneath.</summary>
    public bool TakesInput { get; set; } = true;
}
