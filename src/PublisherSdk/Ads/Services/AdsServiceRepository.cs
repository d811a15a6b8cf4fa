using Aldervane.Ads.Util;

namespace Aldervane.Ads.Services;

/// Brings ad networks into the game.
public interface IAdsMediatorService
{
    /// Fills the repository of adapters.
    void RegisterAdapters(bool testMode, UserInfo userInfo);
}

/// Packages that run before the game starts its ads may add to it.
public sealed class AdsServiceRepository
{
    readonly List<IAdsMediatorService> mediatorServices = [];

    public IReadOnlyList<IAdsMediatorService> GetMediatorServices() => mediatorServices;
    public void AddMediatorService(IAdsMediatorService service) => mediatorServices.Add(service);
}
