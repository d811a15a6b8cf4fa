using Stage;

namespace Kinloft.Client.Services;

/// A registry that saves itself without a component to run a coroutine on.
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
