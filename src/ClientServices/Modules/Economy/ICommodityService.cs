namespace Kinloft.Client.Services;

/// What there is to own, as the server defines it. Before its catalogue has arrived, nothing is known.
public interface ICommodityService
{
    bool IsAvailable { get; }

    /// The configuration revision that the catalogue came with.
    string? AutoConfigGitHash { get; }

    CommodityDto? GetCommodity(string key);
    IReadOnlyList<CommodityDto>? GetRechargeables();
    IReadOnlyList<CommodityDto>? GetAllCommodities();
    IReadOnlyList<CommodityDto>? GetCommoditiesByCategory(string categoryKey);

    /// Hears of no new catalogue any more, and keeps the one it has.
    void ShutDown();
}
