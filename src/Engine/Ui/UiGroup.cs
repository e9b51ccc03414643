namespace Valtena.Engine.Ui;

/// <summary>Switches for a whole sub-tree. Alphas of groups above multiply; one group that refuses is enough.</summary>
public sealed class UiGroup : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            Object.Rect?.MarkCanvas();
        }
    }

    /// <summary>False: controls below refuse input.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False: taps pass through to what lies underneath.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>Whether no group on an object or above it refuses input.</summary>
    public static bool AllowsInput(SceneObject thing)
    {
        for (var place = thing; place != null; place = place.Parent)
            foreach (var component in place.ComponentList)
                if (component is UiGroup { Enabled: true, Interactable: false })
                    return false;
        return true;
    }

    protected internal override void OnEnabled() => Object.Rect?.MarkCanvas();

    protected internal override void OnDisabled() => Object.Rect?.MarkCanvas();
}
