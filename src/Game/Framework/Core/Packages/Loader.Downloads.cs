using System.Collections.Concurrent;
using HttpStatusCode = System.Net.HttpStatusCode;

namespace Tollmere;

/// Downloads files to this device and reads them. Writes are atomic: after an interrupted download, a file is missing or still the old one, never a part.
public static partial class Loader
{
    const int MaxRetries = 4;

    /// Paths of the files that were downloaded, or whose checksum was verified, since the game started.
    static readonly ConcurrentDictionary<string, bool> whole = [];

    public static string CDN => EnvironmentSettings.CDN;
    public static string Local => Folders.Data;
    public static string StreamingAssetsPath => Folders.Resources;

    /// Interval at which a running transfer is checked, in milliseconds.
    internal static int CheckDelay { get; set; } = 150;

    /// Least duration of a transfer before it is aborted as stalled, on the first attempt; doubles with every retry.
    internal static TimeSpan StallTimeout { get; set; } = TimeSpan.FromSeconds(5);

    /// Timeout for the first byte of a response.
    internal static TimeSpan FirstByteTimeout { get; set; } = TimeSpan.FromSeconds(20);

    // ---- plain files ----

    /// Downloads a file from the content server to the same relative path on this device. Blocks the caller.
    public static void Download(string filename) => Download(filename, CDN, Local);

    public static void Download(string filename, string cdn, string local)
    {
        string target = Folders.Inside(local, filename);
        Task.Run(() => Fetch($"{cdn}/{filename}", target, StallTimeout)).GetAwaiter().GetResult();
    }

    public static Task DownloadAsync(string remote, string local) => Fetch(remote, Folders.Inside(Local, local), StallTimeout);

    /// A failure is only logged.
    public static async Task DownloadAssetBundleAsync(string remote, string local)
    {
        try { await DownloadAsync(remote, local); }
        catch (Exception exception) { Output.Exception(exception, $"Unable to download remote: {remote} to local: {local} Exception: {exception.Message}"); }
    }

    // ---- packages ----

    /// Loads files that were shipped with the game or are hosted on other servers. The HTTP status codes 400 to 500 count as a missing file, which isn't
    /// retried.
    public static Task DownloadAsync(Package package) => Download(package, DownloadAsync, static async (package, local) =>
    {
        try { await Fetch(package, local); }
        catch (HttpRequestException exception) when (exception.StatusCode is >= HttpStatusCode.BadRequest and <= HttpStatusCode.InternalServerError)
        {
            throw new FileNotFoundException(exception.Message, exception);
        }
    });

    /// Downloads files from the content server.
    public static Task DownloadAsyncHttpClient(Package package) => Download(package, DownloadAsyncHttpClient, Fetch);

    static async Task Download(Package package, Package.PackageDelegate again, Func<Package, string, Task> fetch)
    {
        try
        {
            string local = Folders.Inside(Local, package.Local ?? throw new IOException("local path is null " + package));
            if (!package.CacheInDisk || !await IsWhole(local))
            {
                await fetch(package, local);
                await Task.Run(() => Checksum.Note(local));
                whole[local] = true;
            }
            package.RetryCount = 0;
        }
        catch (Exception exception)
        {
            Output.Warn(exception is HttpRequestException { StatusCode: { } status }
                ? $"HTTP Exception on:  {package.Remote} due to {status} retry# {package.RetryCount}"
                : $"Download Exception on:  {package.Remote} {exception.Message} retry# {package.RetryCount}");
            LocalStorage.HandleIOException(exception);
            // A disk error isn't retried, since the next write would fail as well.
            if (exception is IOException || !ShouldRetry(package, exception)) throw;
            await RetryOperation(package, again);
        }
    }

    /// Whether the file exists and is undamaged. Its checksum is verified once per run; a damaged file is downloaded again.
    static async Task<bool> IsWhole(string local)
    {
        if (!File.Exists(local)) return false;
        if (whole.ContainsKey(local)) return true;
        return await Task.Run(() => Checksum.Holds(local)) && (whole[local] = true);
    }

    static async Task Fetch(Package package, string local)
    {
        var progress = new PackageProgress { FileName = ShortName(package, local) };
        await Fetch(package.Remote ?? "", local, StallTimeout * (1 << package.RetryCount), request =>
        {
            package.Progress = request.Progress;
            progress.DownloadBytes = request.DownloadedBytes;
            EventManager.Invoke(LoaderEvent.OnDownloadProgress, progress);
        });
        package.Progress = 1;
    }

    static string ShortName(Package package, string local) => string.IsNullOrEmpty(package.Name) ? Path.GetFileName(local).Split('.')[0] : package.Name;

    /// Whether to retry: not after the limit is reached, and not for a missing file.
    public static bool ShouldRetry(Package p, Exception? e, int limit = MaxRetries) =>
        p.RetryCount < limit && !PackageUtils.IsMissing(e);

    /// Retries a loading step after the delay, in milliseconds.
    public static async Task RetryOperation(Package p, Package.PackageDelegate action, int delay = 0)
    {
        if (delay > 0) await Wait.RealSeconds(delay / 1000.0);
        p.RetryCount++;
        await action(p);
    }

    // ---- one transfer ----

    static async Task Fetch(string remote, string local, TimeSpan patience, Action<WebRequest>? look = null)
    {
        if (IsRooted(remote))
        {
            string shipped = Folders.Inside(StreamingAssetsPath, remote);
            await Task.Run(() => AtomicFile.Write(local, File.ReadAllBytes(shipped)));
            return;
        }
        var receiver = new FileReceiver(local);
        using var request = new WebRequest("GET", remote) { Receiver = receiver };
        try { await Finish(request, patience, look); }
        catch (HttpRequestException) when (receiver.Failure is { } failure) { throw new IOException(failure.Message, failure.HResult); }
    }

    /// Sends the request and waits for its end. A stalled transfer is aborted with a TimeoutException.
    static async Task Finish(WebRequest request, TimeSpan patience, Action<WebRequest>? look = null)
    {
        var sent = request.Send();
        var watch = new StallWatch(request, patience, FirstByteTimeout);
        while (!sent.IsCompleted)
        {
            look?.Invoke(request);
            if (watch.IsStuck())
            {
                request.Abort();
                await sent;
                Output.Warn($"Got Stuck at Package: {request.Url} Loop:{watch.StalledChecks} Time: {watch.ElapsedMilliseconds} Progress: {request.Progress} {request.DownloadedBytes}");
                throw new TimeoutException($"Download Timed out after {watch.ElapsedMilliseconds} Downloaded {request.Progress} of {request.Url}");
            }
            await Task.WhenAny(sent, Task.Delay(CheckDelay));
        }
        look?.Invoke(request);
        if (request.Result != WebResult.Success)
            throw new HttpRequestException(
                $"{request.Url}\n{ToErrorString(request)} {request.Error}", null, request.StatusCode >= 400 ? (HttpStatusCode)request.StatusCode : null);
    }

    public static string ToErrorString(WebRequest? request) => request switch
    {
        null => "null request",
        { StatusCode: > 400 and < 500 } => $"File not found:\n{request.Url}",
        _ => $"{request.StatusCode}",
    };
}
