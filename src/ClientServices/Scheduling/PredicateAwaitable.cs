using System.Collections;
using System.Runtime.CompilerServices;
using Stage;

namespace Kinloft.Client.Services;

/// Can be awaited any number of times until a condition holds. The condition is checked once a frame, as long as the runner exists.
public sealed class PredicateAwaitable
{
    readonly Func<bool> predicate;
    readonly Queue<Action> pendingContinuations = [];
    bool? value;

    public PredicateAwaitable(Func<bool> predicate, Component runner)
    {
        this.predicate = predicate;
        runner.Run(Watch());
    }

    public bool Value => value ?? (Scheduler.IsOnMainThread && (value = predicate()).Value);

    public PredicateAwaiter GetAwaiter() => new(this);

    internal void OnCompleted(Action continuation)
    {
        if (!Scheduler.IsOnMainThread)
        {
            MainThread.Post(() => OnCompleted(continuation));
            return;
        }
        pendingContinuations.Enqueue(continuation);
        if (Value) Continue();
    }

    IEnumerator Watch()
    {
        while (true)
        {
            bool holds = predicate();
            value = holds;
            if (holds) Continue();
            yield return Wait.Until(() => predicate() != holds);
        }
    }

    void Continue()
    {
        while (pendingContinuations.TryDequeue(out var continuation))
            try { continuation(); }
            catch (Exception exception) { Output.Exception(exception); }
    }
}

public readonly struct PredicateAwaiter(PredicateAwaitable owner) : INotifyCompletion
{
    public bool IsCompleted => owner.Value;
    public void OnCompleted(Action continuation) => owner.OnCompleted(continuation);
    public void GetResult() { }
}
