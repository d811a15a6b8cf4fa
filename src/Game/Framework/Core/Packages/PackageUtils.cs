using System.Net;

namespace Hollyrest;

public static class PackageUtils
{
    const int PollIntervalMilliseconds = 25;

    public static Task AwaitFinished(Package? p) => AwaitWhile(p, static p => p.IsPending);

    /// Waits while the package is downloading. Returns at once if the download hasn't begun.
    public static Task AwaitDownload(Package? p) => AwaitWhile(p, static p => p.Status == Package.PackageStatus.Downloading);

    static async Task AwaitWhile(Package? p, Func<Package, bool> isBusy)
    {
        while (p != null && isBusy(p)) await Wait.RealSeconds(PollIntervalMilliseconds / 1000.0);
    }

    /// Whether the package failed because its file is missing; also true if it has no exception.
    public static bool IsMissingFile(Package? p) => p?.Exception is null || IsMissing(p.Exception);

    /// True for a missing local file and for the HTTP status codes 401 to 405.
    internal static bool IsMissing(Exception? failure) => failure is FileNotFoundException or DirectoryNotFoundException
        or HttpRequestException { StatusCode: >= HttpStatusCode.Unauthorized and <= HttpStatusCode.MethodNotAllowed };
}
