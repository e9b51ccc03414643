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
    const int ForgottenAfter = 30, Unseen = 12;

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

    /// <summary>The frames of the last two decisions by key.</summary>
    static long decidedAt, decidedBefore;

    /// <summary>For the core, whose step comes before the screens hear a key: a decision in this frame is most likely the last one, pressed twice.</summary>
    internal static bool IsSecondPress => Runtime.Current.Clock.Frame - decidedAt <= Unseen;

    /// <summary>The frame of the last direction.</summary>
    long movedAt;

    /// <summary>In every frame, also while there are no screens.</summary>
    public static void NoteDecision()
    {
        if (Bridge.KeyInput.IsNew(EKey.Submit))
            (decidedBefore, decidedAt) = (decidedAt, Runtime.Current.Clock.Frame);
    }

    /// <summary>
    /// Who presses twice by mistake has not seen yet what the first press has opened. A direction in between shows that he means it. Where nothing
    /// is lost by it, quick hands know the way and mean both.
    /// </summary>
    bool IsDecisionTooMany(FocusInfo info)
    {
        return Driver.GetView(info.Layer) is ScreenView { SettlesAtOnce: true }
            && earlyNow == EKey.None && decidedAt == Runtime.Current.Clock.Frame && decidedAt - decidedBefore <= Unseen
            && info.Since >= decidedBefore && movedAt < decidedBefore;
    }

    bool IsDown(EKey key) => earlyNow == EKey.None ? Bridge.KeyInput.IsDown(key) : earlyNow == key;
}
