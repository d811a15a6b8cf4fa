using Stage;

namespace Kinloft.Client.Services;

/// Lets only so many through at once. Who waits is served by priority, smallest first, and then in order of arrival.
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

    /// True with a place; otherwise the caller has its place once the waiter is over.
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

    /// For one who gives up, whether its place has come meanwhile or not.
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

/// Holds a routine until somebody lets it go.
public sealed class ManualEventYieldInstruction : Wait
{
    bool waiting = true;

    public override bool IsOver => !waiting;

    public void Go() => waiting = false;
}
