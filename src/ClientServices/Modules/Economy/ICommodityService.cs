namespace Kinloft.Client.Services;

/// Catalogue of everything that players can own, as the server defines it. Its methods return null until it has arrived.
public interface ICommodityService
{
    bool IsAvailable { get; }

    /// The configuration revision that the catalogue came with.
    string? AutoConfigGitHash { get; }

    CommodityDto? GetCommodity(string key);
    IReadOnlyList<CommodityDto>? GetRechargeables();
    IReadOnlyList<CommodityDto>? GetAllCommodities();
    IReadOnlyList<CommodityDto>? GetCommoditiesByCategory(string categoryKey);

    /// Stops updates, but keeps the current catalogue.
    void ShutDown();
}
