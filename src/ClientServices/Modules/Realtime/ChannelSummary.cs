using Stage;

namespace Kinloft.Client.Services;

/// A channel that should be joined, and who waits to hear whether it is.
public sealed class ChannelSummary(params IReadOnlyList<Action<Error?>> callbacks)
{
    IReadOnlyList<Action<Error?>>? callbacks = callbacks;

    public RealtimeChannel? Channel { get; set; }

    /// Of the last attempt that has ended.
    public Error? Error { get; private set; }

    public DateTime CreatedAt { get; set; } = Loop.UtcNow;
    public DateTime? AuthCompletedAt { get; set; }
    public bool Retried { get; set; }

    /// Whether the channel is there and still not joined.
    public bool IsPending => Channel is { IsSubscribed: false };

    /// False when nobody waits any more; null when somebody else has just joined those who wait.
    public bool? TryAdd(Action<Error?> callback)
    {
        if (callbacks is not { } waiting) return false;
        var found = Interlocked.CompareExchange(ref callbacks, [.. waiting, callback], waiting);
        return found == waiting ? true : found is null ? false : null;
    }

    /// Those who have waited; each is told once.
    public IReadOnlyList<Action<Error?>> Complete(Error? error)
    {
        Error = error;
        return Interlocked.Exchange(ref callbacks, null) ?? [];
    }

    public void StartOver() => (CreatedAt, Retried) = (Loop.UtcNow, false);
}
