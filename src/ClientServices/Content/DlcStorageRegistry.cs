using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Remembers which packages are on the device, how large they are, and when each was last used.
public class DlcStorageRegistry
{
    protected const double SaveRegistryJobFrequencyInSeconds = 2;

    readonly IClock clock;
    readonly DlcRegistryEntryDictionary registry;

    public DlcStorageRegistry(Component runner, IClock? clock = null) : this(clock) => runner.Run(SaveRegularly());

    protected DlcStorageRegistry(IClock? clock)
    {
        this.clock = clock ?? new ServerClock();
        registry = LocalStorage.GetObject<DlcRegistryEntryDictionary>(FilePath) ?? new();
        DomainEvents.RegisterDomainEventHandler<ShutDownEvent>(_ => SaveRegistry());
    }

    public IReadOnlyDictionary<string, DlcRegistryEntry> Entries => registry.Entries;

    static string FilePath => Path.Combine(IOUtility.PersistentDataPath, "DlcRegistryCollection.dat");

    /// A size of 0 leaves the one that is known.
    public void RegisterAccessToPath(string item, string path, ulong size = 0)
    {
        var entry = registry.Entries.GetOrAdd(item, _ => new() { Item = item, Path = path });
        entry.LastAccessed = clock.Now;
        if (size != 0) entry.Size = size;
        registry.IsDirty = true;
    }

    public void DeleteEntry(string item) => registry.IsDirty |= registry.Entries.Remove(item);

    /// Saves changes. If writing fails, the next save tries again.
    protected void SaveRegistry()
    {
        if (!registry.IsDirty || !KinloftServices.IsFilePersistenceEnabled) return;
        registry.IsDirty = false;
        LocalStorage.SaveDataAsync(FilePath, CommonServiceFactory.GetService<ISerializer>().Serialize(registry), written => registry.IsDirty |= !written);
    }

    IEnumerator SaveRegularly()
    {
        while (true)
        {
            yield return Wait.Seconds(SaveRegistryJobFrequencyInSeconds);
            SaveRegistry();
        }
    }
}
