namespace Tollmere;

/// What a running download tells the loading screen.
public sealed class PackageProgress
{
    public string FileName { get; set; } = "";
    public long DownloadBytes { get; set; }
}
