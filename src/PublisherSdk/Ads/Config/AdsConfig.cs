using System.Text.Json;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Config;

/// What holds until the publisher says otherwise. The values may stand in AdsConfig.xml.
public sealed class AdsConfig
{
    /// How old settings of ads may be.
    public int DynamicConfigCacheMinutes { get; set; } = 60;

    /// The share of runs that tell of every event. The others tell of these alone.
    public float AdsEventsSamplingRatio { get; set; } = 1;
    public List<string> AdsEventsMandatory { get; set; } = ["sys.ad_will_display", "sys.ad_display_failed"];

    public static AdsConfig GetConfig() => Templates.ReadOrNew<AdsConfig>();
}

/// The publisher may change for everybody how old settings of ads may be; that counts from the next start on.
public sealed class AdsStaticRemoteConfig(AdsConfig adsConfig) : IRemoteConfigProcessor
{
    public int DynamicConfigCacheMinutes { get; private set; } = adsConfig.DynamicConfigCacheMinutes;

    public void ProcessRemoteConfig(JsonElement document) => DynamicConfigCacheMinutes = (int)document.Read(
        "ads_config", "dynamic_config_cache_minutes", adsConfig.DynamicConfigCacheMinutes, least: 0, most: int.MaxValue);
}
