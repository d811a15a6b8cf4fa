namespace Hollyrest;

/// List that is fetched from the server page by page. Only one request runs at a time, and a failure is followed by a pause.
public sealed class StreamingList<T>
{
    public List<T> List { get; set; } = [];

    /// Id of the last entry, after which the next page begins.
    public string? LastId { get; set; }

    public bool HasNext { get; set; } = true;
    public bool IsPending { get; set; }

    /// Unix time of the last failure, and the pause after it, in seconds.
    public long LastError { get; set; }
    public long ErrorWaitTime { get; set; } = 5;

    public bool CanStreamList(long timeNow) => !IsPending && HasNext && LastError + ErrorWaitTime < timeNow;

    public void Clear()
    {
        List.Clear();
        Restart();
    }

    /// Makes the next request fetch the first page again, but keeps the known entries.
    public void Restart() => (HasNext, LastId, IsPending, LastError) = (true, null, false, 0);
}
