using RoREZ;

/// <summary>
/// Quick hands press the next key while the commands are still on their way, or the question goes that lay over them. It counts as soon as the
/// cursor is there: were it lost, the one after it would mean another command.
/// </summary>
public partial class gameSystem
{
    const long EarlyKeys = Keys.Directions | Keys.Confirm;

    readonly Queue<long> earlyKeys = [];

    /// <summary>In every frame in which a key would be lost.</summary>
    void KeepEarlyKey(GameLib app)
    {
        var key = app.joyNowTrg & EarlyKeys;
        if (key == Keys.Confirm && (InputFocus.IsSecondPress || framesAfterLesson < DoubleClick))
            return; // it has closed the question, and does not open it again; or there was one page less in the lesson than he thought
        if (key != 0 && IsKeyPad(app) && (key == Keys.Confirm || !OnlyShowsCursor))
            earlyKeys.Enqueue(key);
    }

    /// <summary>One a frame. Those that come meanwhile wait behind them.</summary>
    void TakeEarlyKey(GameLib app)
    {
        if (earlyKeys.Count == 0)
            return;
        KeepEarlyKey(app);
        app.joyTrg &= ~EarlyKeys;
        app.joyCnt &= ~EarlyKeys;
        var key = earlyKeys.Dequeue();
        app.joyTrg |= key;
        app.joyCnt |= key;
    }
}
