using Stage;

namespace Kinloft.Client.Services;

/// Lets several callers share one request: the first one sends it, and all of them hear its result.
public sealed class NetworkRequestLock<T>
{
    DateTime? acquiredAt;
    List<Action<T>> callbacks = [];

    public static TimeSpan DefaultTimeout { get; set; } = TimeSpan.FromSeconds(30);

    /// Returns true if the caller has to send the request. After the time-out, the next caller gets the lock.
    public bool Acquire(Action<T>? callback = null, TimeSpan? timeout = null)
    {
        if (callback is not null) callbacks.Add(callback);
        if (acquiredAt + (timeout ?? DefaultTimeout) > Loop.UtcNow) return false;
        acquiredAt = Loop.UtcNow;
        return true;
    }

    public bool Extend()
    {
        if (acquiredAt is null) return false;
        acquiredAt = Loop.UtcNow;
        return true;
    }

    public void Release(T result)
    {
        acquiredAt = null;
        var waiting = callbacks;
        callbacks = [];
        foreach (var callback in waiting) callback(result);
    }
}
