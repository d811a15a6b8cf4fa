namespace Tollmere;

/// Argument of LoaderEvent.OnDownloadProgress, for the loading screen.
public sealed class PackageProgress
{
    public string FileName { get; set; } = "";
    public long DownloadBytes { get; set; }
}
