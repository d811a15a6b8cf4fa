namespace Kinloft.Client.Services;

/// The server's commodity catalogue on this device. Lazy: it only follows the cached catalogue after the first access.
public class CommodityService<T> : ICommodityService where T : CommodityDto
{
    IBrindlewispValue<CommodityManifestResponse<T>>? value;
    CommodityManifest<T>? manifest;
    List<CommodityDto>? rechargeables;

    public CommodityService() => CommodityServiceRegistry.Register(this);

    public event Action<CommodityManifest<T>>? Updated;

    public bool IsAvailable => manifest is not null;
    public string? AutoConfigGitHash => value?.AutoConfigGitHash;

    public CommodityManifest<T>? CommodityManifest
    {
        get
        {
            EnsureValue();
            return manifest;
        }
    }

    public CommodityDto? GetCommodity(string key) => CommodityManifest?.GetCommodity(key);
    public IReadOnlyList<CommodityDto>? GetRechargeables() => rechargeables;
    public IReadOnlyList<CommodityDto>? GetAllCommodities() =>
        CommodityManifest is { } known ? [.. known.AllCommodities?.Values ?? Enumerable.Empty<T>()] : null;

    public IReadOnlyList<CommodityDto>? GetCommoditiesByCategory(string categoryKey) =>
        CommodityManifest is { } known ? [.. known.GetCommoditiesByCategory(categoryKey)] : null;

    public void UpdateCommodities()
    {
        EnsureValue();
        value?.UpdateNow();
    }

    public void ShutDown()
    {
        if (value is not null) value.Updated -= ValueUpdated;
        value = null;
    }

    /// Connects to the cached catalogue. If the game caches none, commodities have no caps and don't recharge.
    void EnsureValue()
    {
        if (value is not null || KinloftServices.Brindlewisp is not { } cache || !cache.Has<CommodityManifestResponse<T>>()) return;
        value = cache.Get<CommodityManifestResponse<T>>();
        value.Updated += ValueUpdated;
        if (value.Value is { } known) ValueUpdated(known);
    }

    void ValueUpdated(CommodityManifestResponse<T> response)
    {
        manifest = new(response.AllCommodities);
        var all = response.AllCommodities?.Values ?? Enumerable.Empty<T>();
        rechargeables = [.. all.Where(static one => one is { RechargeAmount: not null, RechargeTime: not null, Cap: not null })];
        Updated?.Invoke(manifest);
    }
}
