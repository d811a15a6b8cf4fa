using Kinloft.Common;
using Stage;

namespace Kinloft.Client.Services;

public abstract class BrindlewispValue(string name, BrindlewispOptions options)
{
    const string Folder = "brindlewisp";

    public string Name => name;
    public BrindlewispOptions Options => options;

    public string FilePath => field ??= Path.Combine(IOUtility.PersistentDataPath, Folder, IOUtility.EncodeFileName(name));

    /// Loads the value when it is missing or stale.
    public abstract void EnsureValue();

    internal void DeleteFile()
    {
        try { File.Delete(FilePath); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Output.Warn($"The cached value {name} can't be deleted: {exception.Message}");
        }
    }
}

public sealed class BrindlewispValue<T>(string name, BrindlewispOptions options, SendRequestFunc<T> sendRequest)
    : BrindlewispValue(name, options), IBrindlewispValue<T> where T : class
{
    volatile BrindlewispValueContainer<T>? container;
    int loading;
    Wait? waiter;

    readonly Lock fileLock = new();
    BrindlewispValueContainer<T>? written;

    public event Action<T>? Updated;

    public bool IsLoading => Volatile.Read(ref loading) != 0;
    public TimeSpan ApproximateAge => container?.ApproximateAge ?? TimeSpan.Zero;
    public string? AutoConfigGitHash => container?.Envelope.AutoConfigGitHash;

    public T? Value
    {
        get
        {
            if (container is null)
                EnsureValue();
            return container?.Value;
        }
    }

    ISerializer Serializer => Options.Serializer ?? CommonServiceFactory.GetService<ISerializer>();

    public Wait WaitUntilAvailable()
    {
        if (container is null)
            EnsureValue();
        return waiter ??= Wait.Until(() => container is not null);
    }

    public override void EnsureValue()
    {
        if (container?.IsStale(Options) != false)
            UpdateNow();
    }

    public void UpdateNow()
    {
        if (Interlocked.Exchange(ref loading, 1) == 0)
            LoadValue();
    }

    async void LoadValue()
    {
        bool? isSameVersion = null;
        try
        {
            isSameVersion = await Refresh();
        }
        catch (Exception exception)
        {
            if (!KinloftServices.IsShuttingDown)
                Output.Exception(exception, $"The cached value {Name} can't be loaded: {exception.Message}");
        }
        finally
        {
            Volatile.Write(ref loading, 0);
        }
        if (isSameVersion is not { } versionMatch)
            return;
        await Scheduler.SwitchToBackground();
        UpdateFileCache(versionMatch);
    }

    /// Whether the server's version is the one that was here already; null when it sent nothing to keep.
    async Task<bool?> Refresh()
    {
        if (container is null && KinloftServices.IsFilePersistenceEnabled)
        {
            await Scheduler.SwitchToBackground();
            if (LoadFromFile() is { } stored)
            {
                container = stored;
                NotifyValueUpdated();
                if (!stored.IsStale(Options))
                    return null;
            }
        }

        var current = container;
        var response = await sendRequest(current is null, current?.Envelope.Version);
        if (!response.IsSuccess)
            return null;
        if (current?.Envelope.Version is { } version && version == response.Version)
        {
            container = new(BuildEnvelope(response), current.Value);
            return true;
        }
        if (response.Data is not { } data)
            return null;
        container = new(BuildEnvelope(response), data);
        NotifyValueUpdated();
        return false;
    }

    static Brindlewisp.ValueEnvelope BuildEnvelope(Response<T> response) => new(response.Version, DateTime.UtcNow.Ticks, response.AutoConfigGitHash);

    async void NotifyValueUpdated()
    {
        await Scheduler.SwitchToMainThread();
        Updated?.Invoke(container!.Value);
    }

    void UpdateFileCache(bool versionMatch)
    {
        if (!KinloftServices.IsFilePersistenceEnabled)
            return;
        lock (fileLock)
        {
            if (container is not { } current || current == written)
                return;
            try
            {
                current.WriteToFile(FilePath, Serializer, versionMatch);
                written = current;
            }
            catch (Exception exception)
            {
                Output.Warn($"The cached value {Name} can't be written: {exception.Message}");
            }
        }
    }

    /// A damaged file is as good as none.
    BrindlewispValueContainer<T>? LoadFromFile()
    {
        try
        {
            return File.Exists(FilePath) ? BrindlewispValueContainer<T>.LoadFromFile(FilePath, Serializer) : null;
        }
        catch (Exception exception)
        {
            Output.Warn($"The cached value {Name} can't be read: {exception.Message}");
            DeleteFile();
            return null;
        }
    }
}
