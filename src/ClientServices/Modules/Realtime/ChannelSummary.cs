using Stage;

namespace Kinloft.Client.Services;

/// A channel to subscribe to, and the callbacks that wait for the result.
public sealed class ChannelSummary(params IReadOnlyList<Action<Error?>> callbacks)
{
    IReadOnlyList<Action<Error?>>? callbacks = callbacks;

    public RealtimeChannel? Channel { get; set; }

    /// Error of the last completed attempt; null if it succeeded.
    public Error? Error { get; private set; }

    public DateTime CreatedAt { get; set; } = Loop.UtcNow;
    public DateTime? AuthCompletedAt { get; set; }
    public bool Retried { get; set; }

    /// Whether the subscription was requested and isn't confirmed yet.
    public bool IsPending => Channel is { IsSubscribed: false };

    /// Adds a callback without a lock. Returns false if the attempt has completed, and null if another thread has changed the callbacks at the same time.
    public bool? TryAdd(Action<Error?> callback)
    {
        if (callbacks is not { } waiting) return false;
        var found = Interlocked.CompareExchange(ref callbacks, [.. waiting, callback], waiting);
        return found == waiting ? true : found is null ? false : null;
    }

    /// Completes the attempt, and returns the waiting callbacks so that each is called once.
    public IReadOnlyList<Action<Error?>> Complete(Error? error)
    {
        Error = error;
        return Interlocked.Exchange(ref callbacks, null) ?? [];
    }

    public void ResetTimeout() => (CreatedAt, Retried) = (Loop.UtcNow, false);
}
