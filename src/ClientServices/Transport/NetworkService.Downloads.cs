using System.Collections;
using System.Globalization;
using Stage;

namespace Kinloft.Client.Services;

// Raw file downloads. They bypass the request queue and carry neither a signature nor a session.
public static partial class NetworkService
{
    /// Calls the handler with null if the download fails.
    public static IEnumerator DownloadRawContent(string url, Action<byte[]?>? handler, object? itemBeingDownloaded = null) =>
        DoDownloadRawContent(url, (bytes, _, _) => handler?.Invoke(bytes), itemBeingDownloaded);

    public static IEnumerator DownloadRawContentWithHash(string url, Action<byte[]?, string?> handler, object? itemBeingDownloaded = null) =>
        DoDownloadRawContent(url, (bytes, hash, _) => handler(bytes, hash), itemBeingDownloaded);

    /// Calls the handler whether or not the download succeeds. The file is only written once it is complete.
    public static IEnumerator DownloadRawContentToFile(string url, string filePath, Action<string> handler, object? itemBeingDownloaded = null) =>
        DoDownloadRawContent(url, (_, _, _) => handler(filePath), itemBeingDownloaded, () => new FileReceiver(filePath));

    public static IEnumerator DownloadRawContentToFileWithHash(
        string url, string filePath, Action<string, string?, Error?> handler, object? itemBeingDownloaded = null) =>
        DoDownloadRawContent(url, (_, hash, error) => handler(filePath, hash, error), itemBeingDownloaded, () => new FileReceiver(filePath));

    public static void CancelAllDownloads() => TimeOutYieldInstruction.CancelAll();

    public static string? GetFileHash(WebRequest request) => request.ResponseHeader("etag")?.Replace("\"", "");

    /// Waits and retries for as long as the connection is lost, unless OfflineIsError or AlwaysOnline is set. The factory makes a new receiver for each
    /// attempt.
    public static IEnumerator DoDownloadRawContent(
        string url, Action<byte[]?, string?, Error?>? handler, object? itemBeingDownloaded = null, Func<IResponseReceiver>? receiver = null)
    {
        Logger.Trace($"Downloading raw content from {url}...");
        using var watch = new TimeOutYieldInstruction(RawContentTimeoutSeconds > 0 ? RawContentTimeoutSeconds : NetworkTimeoutSeconds, canCancel: true);
        var progress = new DownloadRawContentProgressEvent { ItemBeingDownloaded = itemBeingDownloaded };
        while (true)
        {
            using var transfer = new WebRequest("GET", url);
            if (receiver is not null) transfer.Receiver = receiver();
            watch.WaitForRequest(transfer);
            DomainEvents.Raise(new DownloadRawContentStartedDomainEvent { DownloadURL = url });
            transfer.Send();
            if (itemBeingDownloaded is not null)
            {
                watch.DownloadProgressMonitor = done => Tell(progress, transfer, done);
                Tell(progress, transfer, 0);
            }
            yield return watch;
            Tell(progress, transfer, 1);

            var error = FileError(transfer);
            if (error is null && !watch.IsCanceled && ShouldReconnect(transfer, url, out error) && !KinloftServices.IsShuttingDown)
            {
                Logger.Warn("We appear to be offline while getting raw content; reconnecting...");
                RaiseNetworkRequestRetried();
                yield return Reconnect();
                Logger.Warn("Reconnected, will try request again...");
                continue;
            }
            error = watch.IsCanceled ? Errors.General.UserCancelledOperation : error ?? PageError(transfer);
            ReportDownloadResult(transfer, error);
            handler?.Invoke(error is null && receiver is null ? transfer.Data : null, GetFileHash(transfer), error);
            yield break;
        }
    }

    /// Returns the error of the local file, such as a full disk. There is no retry then, since it would download everything only to fail again.
    static Error? FileError(WebRequest transfer) =>
        transfer.Receiver is FileReceiver { Failure: { } failure } ? Errors.General.FileNotFound.WithMessage(failure.Message) : null;

    /// Returns the error of an HTTP status, so that an error page isn't taken for the file.
    static Error? PageError(WebRequest transfer) => transfer.StatusCode switch
    {
        < 400 => null,
        404 => Errors.General.EntityNotFound,
        429 => Errors.General.TooManyRequests,
        var status => new(Errors.General.InvalidResponse.ErrorCode, transfer.Error, (System.Net.HttpStatusCode)status, null),
    };

    static void ReportDownloadResult(WebRequest transfer, Error? error)
    {
        if (error is null)
        {
            Logger.Trace($"Downloading raw content from {transfer.Url} succeeded");
            DomainEvents.Raise(new DownloadRawContentEndedDomainEvent { DownloadURL = transfer.Url, DownloadSizeInBytes = (ulong)transfer.DownloadedBytes });
            return;
        }
        Tell(static () => NetworkRequestFailed?.Invoke());
        Logger.Trace("Downloading of raw content from {0} failed with error {1}", transfer.Url, error);
    }

    static void Tell(DownloadRawContentProgressEvent progress, WebRequest transfer, float done)
    {
        if (long.TryParse(transfer.ResponseHeader("Content-Length"), CultureInfo.InvariantCulture, out long length)) progress.DownloadSizeInBytes = length;
        progress.Progress = done;
        DomainEvents.Raise(progress);
    }
}
