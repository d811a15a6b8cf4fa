using System.Collections;
using System.Runtime.CompilerServices;

namespace Stage;

/// What a routine can wait for: `yield return null` waits one frame, and a routine, a tween, an IEnumerator or a Task until it has ended.
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new UntilEndOfFrame();

    public static Wait Seconds(double seconds) => new ForSeconds(Loop.Now + seconds, unscaled: false);
    public static Wait RealSeconds(double seconds) => new ForSeconds(Loop.UnscaledNow + seconds, unscaled: true);
    public static Wait Until(Func<bool> condition) => new ForCondition(condition);
    public static Wait While(Func<bool> condition) => new ForCondition(() => !condition());

    /// Asked once a frame, from the next one on.
    public abstract bool IsOver { get; }

    /// What is asynchronous can wait for the same: `await Wait.Seconds(1)`.
    public TaskAwaiter GetAwaiter()
    {
        var over = new TaskCompletionSource();
        Routines.Start(End());
        return over.Task.GetAwaiter();

        IEnumerator End()
        {
            yield return this;
            over.SetResult();
        }
    }

    sealed class UntilEndOfFrame : Wait { public override bool IsOver => true; }

    sealed class ForSeconds(double end, bool unscaled) : Wait
    {
        public override bool IsOver => (unscaled ? Loop.UnscaledNow : Loop.Now) >= end - 1e-9;
    }

    sealed class ForCondition(Func<bool> condition) : Wait { public override bool IsOver => condition(); }
}

/// A running sequence of steps that the frame loop goes on with, frame by frame.
public sealed class Routine
{
    static readonly object NextFrame = new();

    readonly Stack<IEnumerator> steps = [];
    object? awaited;
    long pausedAt;

    internal Routine(IEnumerator first, Component? owner)
    {
        Owner = owner;
        steps.Push(first);
    }

    internal Component? Owner { get; }

    public bool IsRunning { get; private set; } = true;
    internal bool WaitsForEndOfFrame => awaited == Wait.EndOfFrame;

    public void Stop()
    {
        IsRunning = false;
        while (steps.TryPop(out var step)) (step as IDisposable)?.Dispose();
    }

    /// Goes on until the next thing to wait for.
    internal void Advance()
    {
        try
        {
            while (IsRunning && IsReady())
            {
                if (!steps.TryPeek(out var step)) { IsRunning = false; return; }
                if (!step.MoveNext())
                {
                    if (steps.TryPop(out var ended)) (ended as IDisposable)?.Dispose();
                    continue;
                }
                if (!IsRunning) return;
                if (step.Current is IEnumerator inner) { steps.Push(inner); continue; }
                awaited = step.Current ?? NextFrame;
                pausedAt = Loop.Frame;
                if (awaited == NextFrame || awaited is Wait) return;
            }
        }
        catch (Exception exception)
        {
            Stop();
            Output.Exception(exception, $"A routine{(Owner is null ? "" : $" of {Owner}")} failed: {exception.Message}");
        }
    }

    bool IsReady()
    {
        bool over = awaited switch
        {
            Wait wait => (Loop.Frame > pausedAt || WaitsForEndOfFrame) && wait.IsOver,
            Routine other => !other.IsRunning,
            Tween tween => !tween.IsActive,
            Task task => task.IsCompleted,
            null => true,
            _ => Loop.Frame > pausedAt,
        };
        if (!over) return false;
        if (awaited is Task { IsFaulted: true } failed) failed.GetAwaiter().GetResult();
        awaited = null;
        return true;
    }
}
