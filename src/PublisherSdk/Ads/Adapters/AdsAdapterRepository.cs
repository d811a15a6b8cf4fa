using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Managers;

namespace Aldervane.Ads.Adapters;

/// Registry of the ad providers and of the adapter for each ad type. The mediator services fill it when the ads start.
public sealed class AdsAdapterRepository
{
    readonly OrderedDictionary<ProviderType, ProviderManager> providerManagers = [];
    readonly Dictionary<AdType, MediatorAdapter?> mediatorAdapters = [], rtbMediatorAdapters = [];
    readonly Dictionary<ProviderType, MediatorAdapter?> providerAdapters = [], amazonMediatorAdapters = [];

    public ProviderManager? MainProviderManager { get; private set; }
    public PlatformHelper? PlatformHelper { get; set; }
    public FacebookAdapter? FacebookAdapter { get; set; }

    public IReadOnlyList<ProviderManager> GetAllProviderManagers() => [.. providerManagers.Values];

    public ProviderManager? GetProviderManager(ProviderType provider) => Find(providerManagers, provider, "ProviderManager defined for Provider");
    public MediatorAdapter? GetMediatorAdapter(AdType adType) => Find(mediatorAdapters, adType, "MediatorAdapter defined for AdType");
    public MediatorAdapter? GetRtbMediatorAdapter(AdType adType) => Find(rtbMediatorAdapters, adType, "RTB MediatorAdapter defined for AdType");
    public MediatorAdapter? GetProviderAdapter(ProviderType provider) => Find(providerAdapters, provider, "Provider Adapter defined for provider");
    public MediatorAdapter? GetAmazonMediatorAdapter(ProviderType provider) => Find(amazonMediatorAdapters, provider, "Adapter defined for Amazon mediator");

    public void AddProviderManager(ProviderType provider, ProviderManager manager, bool isMainProvider)
    {
        providerManagers[provider] = manager;
        if (isMainProvider) MainProviderManager = manager;
    }

    public void AddMediatorAdapter(AdType adType, MediatorAdapter? adapter) => mediatorAdapters[adType] = adapter;
    public void AddRtbMediatorAdapter(AdType adType, MediatorAdapter? adapter) => rtbMediatorAdapters[adType] = adapter;
    public void AddProviderAdapter(ProviderType provider, MediatorAdapter? adapter) => providerAdapters[provider] = adapter;
    public void AddAmazonMediatorAdapter(ProviderType provider, MediatorAdapter? adapter) => amazonMediatorAdapters[provider] = adapter;

    /// Logs a warning for a missing entry, but not for one that was registered as null.
    static TValue? Find<TKey, TValue>(IDictionary<TKey, TValue> all, TKey key, string missing) where TKey : struct where TValue : class?
    {
        if (all.TryGetValue(key, out var found)) return found;
        XKWLogger.LogWarning($"[CORROWIN_ADS]: No {missing}: {key}");
        return null;
    }
}
