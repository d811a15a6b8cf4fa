namespace Kinloft.Client.Services;

/// Provides one part of the player's state to rules in the shared model.
public interface ICommonStateProvider
{
    object? LoadState();
    CommonState ForState { get; }
}

public abstract class CommonStateProvider<T>(CommonState<T> forState) : ICommonStateProvider where T : class
{
    public virtual CommonState ForState => forState;

    public virtual object? LoadState() => LoadTypedState();

    public abstract T LoadTypedState();
}

public class BasicInventoryCommonStateProvider() : CommonStateProvider<Dictionary<string, long>>(CommonState.BasicInventory)
{
    readonly IInventoryService inventoryService = CommonServiceFactory.GetService<IInventoryService>();

    public override Dictionary<string, long> LoadTypedState() => inventoryService.GetOwnedCommodities();
}
