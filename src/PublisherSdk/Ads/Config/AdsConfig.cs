using System.Text.Json;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Config;

/// Default ad settings, which apply until the publisher's remote settings arrive. AdsConfig.xml may change them.
public sealed class AdsConfig
{
    public int DynamicConfigCacheMinutes { get; set; } = 60;

    /// Share of sessions, from 0 to 1, that send every ad event. All others only send the mandatory ones.
    public float AdsEventsSamplingRatio { get; set; } = 1;
    public List<string> AdsEventsMandatory { get; set; } = ["sys.ad_will_display", "sys.ad_display_failed"];

    public static AdsConfig GetConfig() => Templates.ReadOrNew<AdsConfig>();
}

/// Remote setting for the lifetime of cached ad settings, the same for all players. A change takes effect at the next start.
public sealed class AdsStaticRemoteConfig(AdsConfig adsConfig) : IRemoteConfigProcessor
{
    public int DynamicConfigCacheMinutes { get; private set; } = adsConfig.DynamicConfigCacheMinutes;

    public void ProcessRemoteConfig(JsonElement document) => DynamicConfigCacheMinutes = (int)document.Read(
        "ads_config", "dynamic_config_cache_minutes", adsConfig.DynamicConfigCacheMinutes, least: 0, most: int.MaxValue);
}
