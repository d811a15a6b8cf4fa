using System.Net;

namespace Hollyrest;

public static class PackageUtils
{
    const int LookEvery = 25;

    /// Ends when the package is loaded or gone.
    public static Task AwaitFinished(Package? p) => AwaitWhile(p, static p => p.IsPending);

    /// Ends when the package isn't downloading any more.
    public static Task AwaitDownload(Package? p) => AwaitWhile(p, static p => p.Status == Package.PackageStatus.Downloading);

    static async Task AwaitWhile(Package? p, Func<Package, bool> isBusy)
    {
        while (p != null && isBusy(p)) await Wait.RealSeconds(LookEvery / 1000.0);
    }

    /// Whether the package failed because there is no such file, or has nothing to tell.
    public static bool IsMissingFile(Package? p) => p?.Exception is null || IsMissing(p.Exception);

    /// The server says that the file can't be had, or there is none on the disk.
    internal static bool IsMissing(Exception? failure) => failure is FileNotFoundException or DirectoryNotFoundException
        or HttpRequestException { StatusCode: >= HttpStatusCode.Unauthorized and <= HttpStatusCode.MethodNotAllowed };
}
