using System.Text.Json;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Util;
using Aldervane.RemoteConfig;
using static Aldervane.Ads.Config.AdsDynamicRemoteConfig;

namespace Aldervane.Ads.Config.AdsDemand;

/// Builds the settings of an ad provider from the current remote settings.
public static class DemandConfigFactory
{
    public static DemandConfig GetMax() => Get(ProviderType.MAX);
    public static DemandConfig GetNimbus() => Get(ProviderType.NIMBUS);
    public static DemandConfig GetTapjoy() => Get(ProviderType.TAPJOY);
    public static DemandConfig GetAmazon() => Get(ProviderType.AMAZON);
    public static DemandConfig GetSoomla() => Get(ProviderType.SOOMLA);

    public static DemandConfig Get(ProviderType provider) => new(General(provider), provider switch
    {
        ProviderType.TAPJOY => GetAdTypeConfigs(provider, AdType.OFFERWALL),
        ProviderType.SOOMLA => null,
        ProviderType.MAX or ProviderType.IRONSOURCE or ProviderType.NIMBUS or ProviderType.AMAZON =>
            GetAdTypeConfigs(provider, AdType.BANNER, AdType.REWARDED, AdType.INTERSTITIAL),
        _ => throw new ArgumentOutOfRangeException(nameof(provider), provider, null),
    });

    /// Returns JSON that identifies the provider and ad type settings in use, for analytics.
    public static string GetTrackingInfo()
    {
        List<object> info = [];
        foreach (var provider in Enum.GetValues<ProviderType>())
            if (GeneralProperty(provider) is { } one) info.Add(new { i = one.Id, p = Name(provider), d = one.Description, v = one.Version });
        foreach (var adType in Enum.GetValues<AdType>())
            if (AdTypeProperty(adType) is { } one) info.Add(new { i = one.Id, t = Name(adType), d = one.Description, v = one.Version });
        return AdsJson.Write(info);
    }

    static string Name(Enum value) => value.ToString().ToLowerInvariant();
    static ConfigProperty? GeneralProperty(ProviderType provider) => GetProperty(Demand, "general_config", $"provider_{provider}");
    static ConfigProperty? AdTypeProperty(AdType adType) => GetProperty(Demand, "adtype_config", TypeFilter(adType));

    static GeneralDemandConfig General(ProviderType provider)
    {
        var told = JsonElementExtensions.Parse(GeneralProperty(provider)?.Value);
        var (enabled, apiKey) = (told.ReadFlag("enabled") ?? false, told.ReadText("apiKey"));
        return provider == ProviderType.NIMBUS
            ? new NimbusGeneralDemandConfig(enabled, apiKey, told.ReadText("publisherKey"))
            : new GeneralDemandConfig(provider, enabled, apiKey);
    }

    static Dictionary<AdType, AdTypeDemandConfig> GetAdTypeConfigs(ProviderType provider, params AdType[] adTypes) =>
        adTypes.ToDictionary(static adType => adType, adType => GetAdTypeConfig(provider, adType));

    static AdTypeDemandConfig GetAdTypeConfig(ProviderType provider, AdType adType)
    {
        var told = JsonElementExtensions.Parse(AdTypeProperty(adType)?.Value).Items()
            .FirstOrDefault(one => one.ReadText("providerType") == provider.ToString());
        bool enabled = told.ReadFlag("enabled") ?? false;
        return provider switch
        {
            ProviderType.MAX => new MaxAdTypeDemandConfig(
                enabled, [.. told.ReadList("adUnits").Select(ReadAdUnit).OfType<MaxAdUnit>()], told.ReadText("tag")),
            ProviderType.NIMBUS => new NimbusAdTypeDemandConfig(
                enabled, (int?)told.ReadNumber("competitionsLimit"), [.. told.ReadList("paddings").Select(ReadPadding).OfType<Padding>()]),
            ProviderType.TAPJOY => new TapjoyAdTypeDemandConfig(enabled, told.ReadText("placementId"), told.ReadText("contentCardTag")),
            ProviderType.AMAZON => new AmazonAdTypeDemandConfig(enabled,
                told.ReadText("slotUuid"),
                told.ReadEnumValue<ProviderType>("servingProvider") ?? ProviderType.MAX),
            _ => new AdTypeDemandConfig(provider, enabled),
        };
    }

    static MaxAdUnit? ReadAdUnit(JsonElement told) => told.ReadText("adUnitId") is { } id && told.ReadText("bundleId") is { } bundle ? new(id, bundle) : null;

    static Padding? ReadPadding(JsonElement told) =>
        told.ReadEnumValue<PaddingType>("paddingType") is { } type && told.ReadNumber("padding") is { } value
            ? new(type, value, told.ReadNumber("minCpm"), told.ReadNumber("maxCpm")) : null;
}
