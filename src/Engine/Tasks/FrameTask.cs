namespace Valtena.Engine;

/// <summary>What a task waits for before its next part runs.</summary>
public readonly struct Wait
{
    internal enum Kind { NextFrame, EndOfFrame, Seconds, Task, Steps }

    internal readonly Kind What;
    internal readonly double Duration;
    internal readonly object? Inner;

    Wait(Kind what, double duration = 0, object? inner = null) => (What, Duration, Inner) = (what, duration, inner);

    /// <summary>Go on in the next frame, after the per-frame steps.</summary>
    public static Wait NextFrame => new(Kind.NextFrame);

    /// <summary>Go on when this frame is drawn; at an end of frame already, at the next one.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);

    /// <summary>Go on in the frame in which that task ends.</summary>
    public static Wait For(FrameTask task) => new(Kind.Task, 0, task);

    /// <summary>Run these steps as a part of this task: the first at once, then go on in the frame in which they end.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kind.Steps, 0, steps);
}

/// <summary>Work that is spread over frames. It belongs to a component and ends with it.</summary>
public sealed class FrameTask
{
    internal readonly Component? Owner;
    internal readonly Stack<IEnumerator<Wait>> Steps = new();
    internal Wait Waiting;
    internal double WakeTime;
    internal bool IsRunning;

    /// <summary>Frame and moment in which the task began to wait.</summary>
    internal long WaitingFrame, WaitingMoment;

    internal FrameTask(Component? owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        Steps.Push(steps);
    }

    public bool IsDone { get; internal set; }

    /// <summary>Ends the task without running the rest of it; its <c>finally</c> blocks run. A task that stops itself runs on to its next wait.</summary>
    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        if (!IsRunning)
            CleanUp();
    }

    internal void CleanUp()
    {
        while (Steps.TryPop(out var steps))
            steps.Dispose();
    }
}
