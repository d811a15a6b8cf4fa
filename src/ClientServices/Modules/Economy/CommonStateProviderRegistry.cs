namespace Kinloft.Client.Services;

public class CommonStateProviderRegistry
{
    readonly Dictionary<CommonState, ICommonStateProvider> providers = [];

    /// Registers a provider, in place of an earlier one for the same state.
    public void RegisterProvider(ICommonStateProvider provider) => providers[provider.ForState] = provider;

    public ICommonStateProvider? GetProvider(CommonState state) => providers.GetValueOrDefault(state);
}

public static class CommonStateProviderRegistryExtensions
{
    public static void RegisterClientServicesProviders(this CommonStateProviderRegistry registry) =>
        registry.RegisterProvider(new BasicInventoryCommonStateProvider());
}
