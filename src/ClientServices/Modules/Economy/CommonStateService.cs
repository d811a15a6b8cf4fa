namespace Kinloft.Client.Services;

public class CommonStateService
{
    readonly CommonStateProviderRegistry providerRegistry = CommonServiceFactory.GetService<CommonStateProviderRegistry>();

    public object? GetCommonState(CommonState state) =>
        providerRegistry.GetProvider(state) is { } provider
            ? provider.LoadState()
            : throw new InvalidOperationException($"No common state provider is registered for {state.Identifier}");
}
