using System.Diagnostics;

namespace Hollyrest;

/// A piece of content that the game loads while it runs: downloaded, turned into what can be shown, and shared by everyone who asks for its address.
/// Packages are equal when their addresses are; one without an address equals null.
public sealed class Package(string? address) : IEquatable<Package>
{
    /// A step of loading. It fails by throwing.
    public delegate Task PackageDelegate(Package package);

    public enum PackageStatus { Init, Downloading, Processing, Finished, Destroyed }

    [Flags]
    public enum CacheSetting
    {
        None = 0,
        /// Stays alive without users.
        Memory = 1,
        /// The downloaded file is used again.
        Disk = 2,
        MemoryAndDisk = Memory | Disk,
    }

    static readonly Dictionary<string, Task> pendingDownloads = [];
    static readonly Dictionary<string, Task> pendingProcesses = [];

    /// Those that have a transfer under way, by address.
    public static Dictionary<string, Package> DownloadingPackages { get; } = [];

    /// Developers may want everything to be downloaded anew.
    public static bool UseDiskCache { get; set; } = true;

    // ---- what it is ----

    public string Address { get; } = address ?? "";

    /// For the player, while it is downloaded.
    public string? Name { get; set; }

    /// An address on a server, or the path of a file that came with the game.
    public string? Remote { get; set; }

    /// Where its file lies on this device.
    public string? Local { get; set; }

    public CacheSetting Cache { get; set; } = CacheSetting.MemoryAndDisk;
    public bool ForceRedownload { get; set; }

    /// Whether someone watches how long it takes.
    public bool CanTimeOut { get; set; }

    // ---- how far it is ----

    public PackageStatus Status { get; private set; }

    /// Of the transfer, from 0 to 1.
    public float Progress { get; set; }
    public int RetryCount { get; set; }

    /// In memory, in bytes.
    public long Size { get; set; }

    /// What was loaded, or true when there was nothing to make of the file.
    public object? Data { get; set; }

    /// What ended the last load.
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

    // ---- its steps ----

    public PackageDelegate? DownloadMethod { get; set; }

    /// Puts the result into Data.
    public PackageDelegate? ProcessMethod { get; set; }
    public PackageDelegate? PostProcessMethod { get; set; }

    /// Called once, when the load has ended, however it did.
    public Action<Package>? Callback { get; set; }

    /// Lets go of what Data holds.
    public Action<Package>? ClearMethod { get; set; }

    /// Runs all steps. A failure ends up in the package and in the log, not with the caller.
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
                // It was there a moment ago: the player has cleared the stored pictures.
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

    /// One callback that fails takes nothing from the others.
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

    /// While another package with this address downloads, this one waits for its file.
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

    /// Packages with the same address take turns.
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

    /// Runs a step that others can see. It is off the list before it ends, so that those who wait for it find the way free.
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

    // ---- its users ----

    public void AddReference() => ReferenceCount++;

    public void RemoveReference()
    {
        if (--ReferenceCount == 0 && !CacheInMemory) Destroy(this);
    }

    /// Nobody waits any more for what is under way: whoever loads the same addresses later begins anew.
    public static void AbandonAll()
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
