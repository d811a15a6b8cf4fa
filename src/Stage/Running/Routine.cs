using System.Collections;
using System.Runtime.CompilerServices;

namespace Stage;

/// A condition that a routine (coroutine) can yield. `yield return null` waits one frame; a routine, tween, IEnumerator or Task is waited for until it ends.
public abstract class Wait
{
    public static readonly Wait EndOfFrame = new UntilEndOfFrame();

    public static Wait Seconds(double seconds) => new ForSeconds(Loop.Now + seconds, unscaled: false);
    public static Wait RealSeconds(double seconds) => new ForSeconds(Loop.UnscaledNow + seconds, unscaled: true);
    public static Wait Until(Func<bool> condition) => new ForCondition(condition);
    public static Wait While(Func<bool> condition) => new ForCondition(() => !condition());

    /// Polled once a frame, from the next frame on.
    public abstract bool IsOver { get; }

    /// Makes the condition awaitable on any thread: `await Wait.Seconds(1)`.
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

/// A coroutine: a sequence of steps that the frame loop advances frame by frame.
public sealed class Routine
{
    static readonly object NextFrame = new();

    readonly Stack<IEnumerator> steps = [];
    object? awaited;
    long pausedAtFrame;
    bool isAtWork;

    internal Routine(IEnumerator first, Component? owner)
    {
        Owner = owner;
        steps.Push(first);
    }

    internal Component? Owner { get; }

    public bool IsRunning { get; private set; } = true;
    internal bool IsWaitingForEndOfFrame => awaited == Wait.EndOfFrame;

    public void Stop()
    {
        IsRunning = false;
        // Reentrant call: a step that stops its own routine can't be disposed while it runs. Advance cleans up after its next yield.
        if (!isAtWork) CleanUp();
    }

    void CleanUp()
    {
        while (steps.TryPop(out var step))
            try { (step as IDisposable)?.Dispose(); }
            catch (Exception exception) { Report(exception); }
    }

    /// Runs the steps up to the next yield that has to wait.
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
                pausedAtFrame = Loop.Frame;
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
            Wait wait => (Loop.Frame > pausedAtFrame || IsWaitingForEndOfFrame) && wait.IsOver,
            Routine other => !other.IsRunning,
            Tween tween => !tween.IsActive,
            Task task => task.IsCompleted,
            null => true,
            _ => Loop.Frame > pausedAtFrame,
        };
        if (!over) return false;
        if (awaited is Task { IsFaulted: true } failed) failed.GetAwaiter().GetResult();
        awaited = null;
        return true;
    }
}
