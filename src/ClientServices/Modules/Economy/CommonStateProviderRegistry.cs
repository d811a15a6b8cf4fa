namespace Kinloft.Client.Services;

public class CommonStateProviderRegistry
{
    readonly Dictionary<CommonState, ICommonStateProvider> providers = [];

    /// The last one for a state answers for it.
    public void RegisterProvider(ICommonStateProvider provider) => providers[provider.ForState] = provider;

    public ICommonStateProvider? GetProvider(CommonState state) => providers.GetValueOrDefault(state);
}

public static class CommonStateProviderRegistryExtensions
{
    public static void RegisterClientServicesProviders(this CommonStateProviderRegistry registry) =>
        registry.RegisterProvider(new BasicInventoryCommonStateProvider());
}
