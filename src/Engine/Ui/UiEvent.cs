namespace Valtena.Engine.Ui;

/// <summary>Listeners of a control: they add up, and all can be removed.</summary>
public sealed class UiEvent<T>
{
    // Replaced, never changed: whoever walks it is not disturbed.
    Action<T>[] listeners = [];

    /// <summary>A single listener that was cleared. In rows of lists the same one comes back again and again.</summary>
    Action<T>[] last = [];

    public int Count => listeners.Length;

    public void Add(Action<T> listener) => listeners = listeners.Length == 0 && last is [var known] && known == listener ? last : [.. listeners, listener];

    public void Remove(Action<T> listener)
    {
        var place = Array.IndexOf(listeners, listener);
        if (place >= 0)
            listeners = [.. listeners[..place], .. listeners[(place + 1)..]];
    }

    public void Clear()
    {
        if (listeners.Length == 1)
            last = listeners;
        listeners = [];
    }

    /// <summary>Calls the listeners that were there at this moment; a listener may change the list.</summary>
    public void Raise(T value)
    {
        foreach (var listener in listeners)
            listener(value);
    }
}
