using Aldervane.Ads.Util;

namespace Aldervane.Ads.Services;

/// Registers the adapters of one or more ad networks.
public interface IAdsMediatorService
{
    void RegisterAdapters(bool testMode, UserInfo userInfo);
}

/// Collects the mediator services. Packages can add theirs until the game initialises the ads.
public sealed class AdsServiceRepository
{
    readonly List<IAdsMediatorService> mediatorServices = [];

    public IReadOnlyList<IAdsMediatorService> GetMediatorServices() => mediatorServices;
    public void AddMediatorService(IAdsMediatorService service) => mediatorServices.Add(service);
}
