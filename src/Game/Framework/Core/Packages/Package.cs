using System.Diagnostics;

namespace Hollyrest;

/// A piece of content that is loaded while the game runs, such as a picture, with its source, loading steps and state. Packages are equal if their addresses
/// are; one without an address equals null.
public sealed class Package(string? address) : IEquatable<Package>
{
    /// A step of loading. It fails by throwing.
    public delegate Task PackageDelegate(Package package);

    public enum PackageStatus { Init, Downloading, Processing, Finished, Destroyed }

    [Flags]
    public enum CacheSetting
    {
        None = 0,
        /// The package is kept in memory when it has no references.
        Memory = 1,
        Disk = 2,
        MemoryAndDisk = Memory | Disk,
    }

    static readonly Dictionary<string, Task> pendingDownloads = [];
    static readonly Dictionary<string, Task> pendingProcesses = [];

    /// The packages that are being downloaded, by address.
    public static Dictionary<string, Package> DownloadingPackages { get; } = [];

    /// Developers can switch this off to download every file again.
    public static bool UseDiskCache { get; set; } = true;

    // ---- identity and source ----

    public string Address { get; } = address ?? "";

    /// Name that the player sees during the download.
    public string? Name { get; set; }

    /// URL, or path of a file that was shipped with the game.
    public string? Remote { get; set; }

    /// Path of the downloaded file on this device.
    public string? Local { get; set; }

    public CacheSetting Cache { get; set; } = CacheSetting.MemoryAndDisk;
    public bool ForceRedownload { get; set; }

    /// Whether a slow load is logged (see AssetManager.CheckLoadTimeOut).
    public bool CanTimeOut { get; set; }

    // ---- state ----

    public PackageStatus Status { get; private set; }

    /// Progress of the download, from 0 to 1.
    public float Progress { get; set; }
    public int RetryCount { get; set; }

    /// Size in memory, in bytes.
    public long Size { get; set; }

    /// The loaded content, or true for a package without a ProcessMethod.
    public object? Data { get; set; }

    public Exception? Exception { get; private set; }
    public string? Error { get; private set; }

    public int ReferenceCount { get; private set; }
    public Stopwatch LoadTimer { get; } = new();
    public Stopwatch DownloadTimer { get; } = new();

    public bool CacheInMemory => Cache.HasFlag(CacheSetting.Memory);
    public bool CacheInDisk => Cache.HasFlag(CacheSetting.Disk) && !ForceRedownload && UseDiskCache;
    public bool IsCachedOnDisk => CacheInDisk && File.Exists(Local);
    public bool IsPending => Status < PackageStatus.Finished;
    public bool IsDone => !IsPending;
    public bool IsError => IsDone && !string.IsNullOrEmpty(Error);
    public bool IsDestroyed => Status == PackageStatus.Destroyed;

    // ---- loading steps ----

    public PackageDelegate? DownloadMethod { get; set; }

    /// Reads the downloaded file into Data.
    public PackageDelegate? ProcessMethod { get; set; }
    public PackageDelegate? PostProcessMethod { get; set; }

    /// Called once when loading has ended, successfully or not.
    public Action<Package>? Callback { get; set; }

    /// Releases the resources in Data.
    public Action<Package>? ClearMethod { get; set; }

    /// Runs all loading steps. Doesn't throw: a failure is logged and stored in Error and Exception.
    public async Task Load()
    {
        LoadTimer.Restart();
        (Error, Exception) = (null, null);
        try
        {
            await Download();
            try { await Process(); }
            catch (IOException exception) when (DownloadMethod is not null && PackageUtils.IsMissing(exception))
            {
                // Race condition: the player may have cleared the disk cache between the download and this step, so download the file again.
                await Download();
                await Process();
            }
            await PostProcess();
            Progress = 1;
            if (Data is null) throw new InvalidDataException($"ERROR: {Address} No Data Error");
        }
        catch (Exception exception)
        {
            (Error, Exception) = (exception.ToString(), exception);
            Log.LogError(ToFullErrorString(), Log.Channel.Assets);
        }
        Finish();
    }

    /// An exception in one callback doesn't keep the others from running.
    void Finish()
    {
        Status = PackageStatus.Finished;
        LoadTimer.Stop();
        var callbacks = Callback;
        Callback = null;
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            try { callback(this); }
            catch (Exception exception) { Log.LogException(exception, $"{Address} is loaded, but whoever waited for it failed"); }
    }

    /// Downloads the file, or waits while another package downloads the same address.
    public async Task Download()
    {
        Status = PackageStatus.Downloading;
        if (pendingDownloads.TryGetValue(Address, out var running))
        {
            await running;
            return;
        }
        if (DownloadMethod is null) return;
        DownloadTimer.Start();
        DownloadingPackages[Address] = this;
        try { await Run(DownloadMethod, pendingDownloads); }
        finally
        {
            DownloadTimer.Stop();
            DownloadingPackages.Remove(Address);
        }
    }

    /// Runs the ProcessMethod. Packages with the same address are processed one after the other.
    public async Task Process()
    {
        Status = PackageStatus.Processing;
        if (ProcessMethod is null)
        {
            Data = true;
            return;
        }
        while (pendingProcesses.TryGetValue(Address, out var running)) await running;
        await Run(ProcessMethod, pendingProcesses);
    }

    public Task PostProcess() => PostProcessMethod?.Invoke(this) ?? Task.CompletedTask;

    /// Runs a step and lists it as pending meanwhile. It is removed from the list before its task completes, so that waiting packages don't find it there
    /// again.
    async Task Run(PackageDelegate step, Dictionary<string, Task> pending)
    {
        var task = RunAndLeave();
        if (!task.IsCompleted) pending[Address] = task;
        await task;

        async Task RunAndLeave()
        {
            try { await step(this); }
            finally { pending.Remove(Address); }
        }
    }

    // ---- reference counting ----

    public void AddReference() => ReferenceCount++;

    public void RemoveReference()
    {
        if (--ReferenceCount == 0 && !CacheInMemory) Destroy(this);
    }

    /// Forgets all pending downloads and processing steps, so that later loads of the same addresses start afresh.
    public static void ClearPendingLoads()
    {
        DownloadingPackages.Clear();
        pendingDownloads.Clear();
        pendingProcesses.Clear();
    }

    public static void Destroy(Package? package)
    {
        if (package == null) return;
        package.ClearMethod?.Invoke(package);
        package.Status = PackageStatus.Destroyed;
        (package.Data, package.Local, package.Remote, package.Error, package.Exception) = (null, null, null, null, null);
        (package.DownloadMethod, package.ProcessMethod, package.PostProcessMethod, package.ClearMethod) = (null, null, null, null);
    }

    public void DeleteDiskCache()
    {
        if (File.Exists(Local)) File.Delete(Local);
    }

    public void SetToNoCache()
    {
        Log.LogChannel("Cache Disabled for " + Address, Log.Channel.Assets);
        Cache = CacheSetting.None;
    }

    public string ToFullErrorString() => $"""
        {Error}
        address {Address}
        Data {Data}
        status {Status}
        remote {Remote}
        local {Local}
        DownloadMethod {DownloadMethod?.Method.Name}
        ProcessMethod {ProcessMethod?.Method.Name}
        PostProcessMethod {PostProcessMethod?.Method.Name}

        """;

    public bool Equals(Package? other) => Address == (other?.Address ?? "");
    public override bool Equals(object? obj) => obj is Package other && Equals(other);
    public override int GetHashCode() => Address.GetHashCode();
    public override string ToString() => Address;

    public static bool operator ==(Package? one, Package? other) => (one?.Address ?? "") == (other?.Address ?? "");
    public static bool operator !=(Package? one, Package? other) => !(one == other);
}
