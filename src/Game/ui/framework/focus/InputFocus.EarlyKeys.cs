using Valtena.Engine;
using EKey = RoREZ.Bridge.KeyInput.EKey;

namespace RoREZ;

/// <summary>
/// Quick hands press the next key while screens still change. It counts as soon as somebody listens: were it lost, the one after it would mean
/// something else. A decision only counts after a direction: by itself it may be one press too many of what has opened the screen.
/// </summary>
public sealed partial class InputFocus
{
    /// <summary>Frames.</summary>
    const int ForgottenAfter = 30;

    static readonly EKey[] keptKeys = [EKey.Up, EKey.Down, EKey.Left, EKey.Right, EKey.Submit];

    readonly Queue<EKey> early = [];
    long lastEarlyAt;

    /// <summary>The early key whose turn has come with this frame.</summary>
    EKey earlyNow = EKey.None;

    /// <summary>In every frame of a change.</summary>
    void KeepEarlyKeys()
    {
        var now = Runtime.Current.Clock.Frame;
        if (now - lastEarlyAt > ForgottenAfter)
            early.Clear();
        foreach (var key in keptKeys)
            if (Bridge.KeyInput.IsNew(key) && (key != EKey.Submit || early.Count > 0))
            {
                early.Enqueue(key);
                lastEarlyAt = now;
            }
    }

    /// <summary>One a frame. Those that come meanwhile wait behind them.</summary>
    void TakeEarlyKey()
    {
        if (early.Count > 0)
            KeepEarlyKeys();
        earlyNow = early.TryDequeue(out var key) ? key : EKey.None;
    }

    bool IsDown(EKey key) => earlyNow == EKey.None ? Bridge.KeyInput.IsDown(key) : earlyNow == key;
}
