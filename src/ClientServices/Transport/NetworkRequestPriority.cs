namespace Kinloft.Client.Services;

public enum NetworkRequestPriority
{
    /// Waits in the queue until another request triggers a flush.
    Low = 0,
    High = 1,

    /// Sent at once and by itself.
    Alone = 2,

    /// Sent unbatched, after all other requests that wait for a free slot.
    Background = 3,
}
