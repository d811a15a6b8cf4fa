namespace Hollyrest;

/// A list that the server has, as far as it was asked for: page by page, one at a time, and not again right after a failure.
public sealed class StreamingList<T>
{
    public List<T> List { get; set; } = [];

    /// Of the last entry; the next page begins behind it.
    public string? LastId { get; set; }

    public bool HasNext { get; set; } = true;
    public bool IsPending { get; set; }

    /// In unix seconds.
    public long LastError { get; set; }
    public long ErrorWaitTime { get; set; } = 5;

    public bool CanStreamList(long timeNow) => !IsPending && HasNext && LastError + ErrorWaitTime < timeNow;

    public void Clear()
    {
        List.Clear();
        Restart();
    }

    /// From the first page on, while what is known stays.
    public void Restart() => (HasNext, LastId, IsPending, LastError) = (true, null, false, 0);
}
