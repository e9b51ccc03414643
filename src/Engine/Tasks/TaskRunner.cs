namespace Valtena.Engine;

/// <summary>Runs the tasks of a game at the two moments of a frame at which they can wake.</summary>
public sealed class TaskRunner(Clock clock)
{
    readonly List<FrameTask> tasks = [];
    readonly List<FrameTask> round = [];
    long moment;

    public int Count => tasks.Count;

    /// <summary>
    /// Starts a task; its first part runs inside this call. Without an owner it runs until it ends; with one that is
    /// destroyed already it does not begin.
    /// </summary>
    public FrameTask Start(Component? owner, IEnumerator<Wait> steps)
    {
        var task = new FrameTask(owner, steps) { IsDone = owner is { IsDestroyed: true } };
        if (task.IsDone)
            return task;
        tasks.Add(task);
        if (owner != null)
            (owner.Tasks ??= []).Add(task);
        Advance(task);
        return task;
    }

    public void StopAll(Component owner)
    {
        if (owner.Tasks == null)
            return;
        for (var i = owner.Tasks.Count - 1; i >= 0 && i < owner.Tasks.Count; i--)
            owner.Tasks[i].Stop();
        owner.Tasks.Clear();
    }

    internal void ResumeAfterFrameStep() => Resume(atEndOfFrame: false);

    internal void ResumeAtEndOfFrame() => Resume(atEndOfFrame: true);

    void Resume(bool atEndOfFrame)
    {
        moment++;
        round.Clear();
        round.AddRange(tasks);
        foreach (var task in round)
            if (!task.IsDone && IsReady(task, atEndOfFrame))
                Advance(task);
        round.Clear();
        for (var i = tasks.Count - 1; i >= 0; i--)
        {
            if (!tasks[i].IsDone)
                continue;
            tasks[i].Owner?.Tasks?.Remove(tasks[i]);
            tasks.RemoveAt(i);
        }
    }

    /// <summary>A task may have begun to wait earlier in this frame, even in this very moment, when another one ended.</summary>
    bool IsReady(FrameTask task, bool atEndOfFrame) => task.Waiting.What switch
    {
        Wait.Kind.NextFrame => !atEndOfFrame && clock.Frame > task.WaitingFrame,
        Wait.Kind.EndOfFrame => atEndOfFrame && moment > task.WaitingMoment,
        Wait.Kind.Seconds => !atEndOfFrame && clock.Frame > task.WaitingFrame && clock.SinceStart + Clock.Tolerance >= task.WakeTime,
        _ => ((FrameTask)task.Waiting.Inner!).IsDone,
    };

    void Advance(FrameTask task)
    {
        while (!task.IsDone)
        {
            var steps = task.Steps.Peek();
            bool more;
            task.IsRunning = true;
            try
            {
                more = steps.MoveNext();
            }
            catch
            {
                task.IsDone = true;
                throw;
            }
            finally
            {
                task.IsRunning = false;
                if (task.IsDone)
                    task.CleanUp();
            }
            if (task.IsDone)
                return;
            if (!more)
            {
                steps.Dispose();
                task.Steps.Pop();
                if (task.Steps.Count == 0)
                {
                    task.IsDone = true;
                    WakeWaiting(task);
                }
                continue;
            }
            var wait = steps.Current;
            if (wait.What == Wait.Kind.Steps)
            {
                task.Steps.Push((IEnumerator<Wait>)wait.Inner!);
                continue;
            }
            if (wait.What == Wait.Kind.Task && ((FrameTask)wait.Inner!).IsDone)
                continue;
            task.Waiting = wait;
            task.WakeTime = clock.SinceStart + wait.Duration;
            task.WaitingFrame = clock.Frame;
            task.WaitingMoment = moment;
            return;
        }
    }

    /// <summary>Whoever waits for a task goes on in the very moment in which it ends.</summary>
    void WakeWaiting(FrameTask ended)
    {
        for (var i = 0; i < tasks.Count; i++)
            if (!tasks[i].IsDone && tasks[i].Waiting.What == Wait.Kind.Task && tasks[i].Waiting.Inner == ended)
                Advance(tasks[i]);
    }
}
