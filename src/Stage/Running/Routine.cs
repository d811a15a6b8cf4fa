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

    /// What is asynchronous can wait for the same, on any thread: `await Wait.Seconds(1)`.
    public TaskAwaiter GetAwaiter()
    {
        var over = new TaskCompletionSource();
        if (MainThread.IsCurrent) Routines.Start(End());
        else MainThread.Post(() => Routines.Start(End()));
        return over.Task.GetAwaiter();

        IEnumerator End()
        {
            yield return this == EndOfFrame ? this : null;
            while (!HasEnded()) yield return null;
            over.TrySetResult();
        }

        bool HasEnded()
        {
            try { return IsOver; }
            catch (Exception exception) { return over.TrySetException(exception); }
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
    bool isAtWork;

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
        // A step that stops its own routine cleans up once it has come to its next wait.
        if (!isAtWork) CleanUp();
    }

    void CleanUp()
    {
        while (steps.TryPop(out var step))
            try { (step as IDisposable)?.Dispose(); }
            catch (Exception exception) { Report(exception); }
    }

    /// Goes on until the next thing to wait for.
    internal void Advance()
    {
        isAtWork = true;
        try
        {
            while (IsRunning && IsReady())
            {
                if (!steps.TryPeek(out var step)) { IsRunning = false; break; }
                if (!step.MoveNext())
                {
                    if (steps.TryPop(out var ended)) (ended as IDisposable)?.Dispose();
                    continue;
                }
                if (!IsRunning) break;
                if (step.Current is IEnumerator inner) { steps.Push(inner); continue; }
                awaited = step.Current ?? NextFrame;
                pausedAt = Loop.Frame;
                if (awaited == NextFrame || awaited is Wait) break;
            }
        }
        catch (Exception exception)
        {
            IsRunning = false;
            Report(exception);
        }
        isAtWork = false;
        if (!IsRunning) CleanUp();
    }

    void Report(Exception exception) => Output.Exception(exception, $"A routine{(Owner is null ? "" : $" of {Owner}")} failed: {exception.Message}");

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
