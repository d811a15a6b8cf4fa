using Stage;

namespace Kinloft.Client.Services;

/// The same for whoever has no component that could run it.
public sealed class DlcStorageRegistryAsync : DlcStorageRegistry
{
    bool isShutDown;

    public DlcStorageRegistryAsync(IClock? clock = null) : base(clock)
    {
        DomainEvents.RegisterDomainEventHandler<ShutDownEvent>(_ => isShutDown = true);
        _ = SaveRegularly();
    }

    async Task SaveRegularly()
    {
        while (!isShutDown)
        {
            await Wait.Seconds(SaveRegistryJobFrequencyInSeconds);
            SaveRegistry();
        }
    }
}
