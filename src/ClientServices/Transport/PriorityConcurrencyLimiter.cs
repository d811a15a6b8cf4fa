using Stage;

namespace Kinloft.Client.Services;

/// Limits how many callers run at the same time. Others wait in a queue, by priority (the smallest value first) and then in order of arrival.
public sealed class PriorityConcurrencyLimiter<TPriority>(int maxConcurrency)
{
    readonly PriorityQueue<ManualEventYieldInstruction, (TPriority, long)> waiters = new();
    long arrivals;

    public int CurrentCount { get; set; }

    public int MaxConcurrency
    {
        get;
        set
        {
            field = value;
            NotifyWaiters();
        }
    } = maxConcurrency;

    /// Returns true if a slot is free. Otherwise the caller gets its slot when the waiter is over.
    public bool Enter(TPriority priority, out ManualEventYieldInstruction? waiter)
    {
        waiter = null;
        if (CurrentCount < MaxConcurrency)
        {
            CurrentCount++;
            return true;
        }
        waiters.Enqueue(waiter = new(), (priority, arrivals++));
        return false;
    }

    public void Release()
    {
        if (CurrentCount > 0) CurrentCount--;
        NotifyWaiters();
    }

    /// Gives up waiting. Race: if the waiter has got a slot meanwhile, the slot is released.
    public void Leave(ManualEventYieldInstruction waiter)
    {
        if (waiter.IsOver) Release();
        else waiters.Remove(waiter, out _, out _);
    }

    public void Reset()
    {
        CurrentCount = 0;
        NotifyWaiters();
    }

    void NotifyWaiters()
    {
        while (CurrentCount < MaxConcurrency && waiters.TryDequeue(out var next, out _))
        {
            CurrentCount++;
            next.Go();
        }
    }
}

/// Suspends a coroutine until Go is called.
public sealed class ManualEventYieldInstruction : Wait
{
    bool waiting = true;

    public override bool IsOver => !waiting;

    public void Go() => waiting = false;
}
