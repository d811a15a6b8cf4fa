namespace Kinloft.Client.Services;

public class DownloadRawContentStartedDomainEvent : IDomainEvent
{
    public string? DownloadURL { get; set; }
}

public class DownloadRawContentProgressEvent : IDomainEvent
{
    public object? ItemBeingDownloaded { get; set; }

    /// 0 when the server doesn't say.
    public long DownloadSizeInBytes { get; set; }

    /// From 0 to 1.
    public float Progress { get; set; }
}

public class DownloadRawContentEndedDomainEvent : IDomainEvent
{
    public string? DownloadURL { get; set; }
    public ulong DownloadSizeInBytes { get; set; }
}
