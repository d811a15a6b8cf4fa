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

    internal void DeleteFile() => LocalStorage.DeleteObject(FilePath);
}

public sealed class BrindlewispValue<T>(string name, BrindlewispOptions options, SendRequestFunc<T> sendRequest)
    : BrindlewispValue(name, options), IBrindlewispValue<T> where T : class
{
    /// Shutdown race: the serializer is looked up early, because the services may be gone when a late response arrives.
    readonly ISerializer serializer = options.Serializer ?? CommonServiceFactory.GetService<ISerializer>();

    volatile BrindlewispValueContainer<T>? container;
    int loading;
    Wait? waiter;

    public event Action<T>? Updated;

    public bool IsLoading => Volatile.Read(ref loading) != 0;
    public TimeSpan ApproximateAge => container?.ApproximateAge ?? TimeSpan.Zero;
    public string? AutoConfigGitHash => container?.Envelope.AutoConfigGitHash;

    public T? Value
    {
        get
        {
            if (container is null) EnsureValue();
            return container?.Value;
        }
    }

    public Wait WaitUntilAvailable()
    {
        if (container is null) EnsureValue();
        return waiter ??= Wait.Until(() => container is not null);
    }

    public override void EnsureValue()
    {
        if (container?.IsStale(Options) != false) UpdateNow();
    }

    public void UpdateNow()
    {
        if (Interlocked.Exchange(ref loading, 1) == 0) LoadValue();
    }

    async void LoadValue()
    {
        try
        {
            await Refresh();
        }
        catch (Exception exception)
        {
            if (!KinloftServices.IsShuttingDown) Output.Exception(exception, $"The cached value {Name} can't be loaded: {exception.Message}");
        }
        finally
        {
            Volatile.Write(ref loading, 0);
        }
    }

    async Task Refresh()
    {
        var runner = KinloftServices.CoroutineRunner;
        if (container is null)
        {
            await Scheduler.SwitchToBackground();
            if (LoadFromFile() is { } stored)
            {
                container = stored;
                NotifyValueUpdated();
                if (!stored.IsStale(Options)) return;
            }
        }

        var current = container;
        var response = await sendRequest(current is null, current?.Envelope.Version);
        bool isSameVersion = current?.Envelope.Version is { } version && version == response.Version;
        if (!response.IsSuccess || (isSameVersion ? current!.Value : response.Data) is not { } value) return;

        var updated = container = new(BuildEnvelope(response), value);
        if (!isSameVersion) NotifyValueUpdated();
        await Scheduler.SwitchToBackground();
        lock (KinloftServices.PersistenceLock)
        {
            bool wasClosedMeanwhile = KinloftServices.IsShuttingDown || KinloftServices.CoroutineRunner != runner;
            if (KinloftServices.IsFilePersistenceEnabled && !wasClosedMeanwhile) updated.WriteToFile(FilePath, serializer, partialUpdate: isSameVersion);
        }
    }

    static Brindlewisp.ValueEnvelope BuildEnvelope(Response<T> response) => new(response.Version, Loop.UtcNow.Ticks, response.AutoConfigGitHash);

    async void NotifyValueUpdated()
    {
        await Scheduler.SwitchToMainThread();
        Updated?.Invoke(container!.Value);
    }

    /// Loads the stored value. A damaged file is deleted and counts as missing.
    BrindlewispValueContainer<T>? LoadFromFile()
    {
        try
        {
            return BrindlewispValueContainer<T>.LoadFromFile(FilePath, serializer);
        }
        catch (Exception exception)
        {
            Output.Warn($"The cached value {Name} can't be read: {exception.Message}");
            DeleteFile();
            return null;
        }
    }
}
