using System.Collections;
using System.Collections.Concurrent;

namespace Aldervane.Ads.Listeners;

public interface IAdsEventsDispatcher
{
    /// At once where the caller is on the main thread, else one or two frames later, in the order in which it came.
    void ExecuteOnMainThread(Action? action);
}

/// Brings what networks tell on their own threads to the one that makes it.
public sealed class AdsEventsDispatcher(IEngineFacade engineFacade) : AbstractServiceBehaviour(engineFacade), IAdsEventsDispatcher
{
    readonly int mainThreadId = Environment.CurrentManagedThreadId;
    readonly ConcurrentQueue<Action> queue = [];

    public override int Priority() => 140;

    public void ExecuteOnMainThread(Action? action)
    {
        if (action is null) return;
        if (Environment.CurrentManagedThreadId == mainThreadId) action();
        else queue.Enqueue(action);
    }

    public override void OnFrame()
    {
        while (queue.TryDequeue(out var action)) EngineFacade.StartRoutine(RunOnNextFrame(action));
    }

    /// Each is a routine of its own, so that one that fails stops none of the others.
    static IEnumerator RunOnNextFrame(Action action)
    {
        yield return null;
        action();
    }
}
