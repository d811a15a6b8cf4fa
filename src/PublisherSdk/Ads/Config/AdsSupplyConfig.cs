using System.Text.Json;
using Aldervane.Ads.Api.Models;
using Aldervane.FrequencyCapping;
using Aldervane.RemoteConfig;
using static Aldervane.Ads.Config.AdsDynamicRemoteConfig;

namespace Aldervane.Ads.Config;

/// Rules for ads at one placement, and the possible rewards of its videos. Ads are limited to the listed opportunities, if there are any, and to every
/// OpportunitiesPerAd-th one.
public sealed record SupplyConfig(
    bool Enabled, IReadOnlyList<FrequencyOption> CappingRules, IReadOnlyList<int> Opportunities,
    int? OpportunitiesPerAd, IReadOnlyList<RewardOption> RewardOptions);

/// Remote settings that decide whether and when ads may be shown.
public static class AdsSupplyConfig
{
    public static bool GetAdsEnabled(AdType adType) => GetBoolValue(Supply, "ads_enabled", true, TypeFilter(adType));

    public static SupplyConfig GetSupplyConfig(AdType adType, Placement? placement)
    {
        var told = JsonElementExtensions.Parse(GetSupplyProperty(adType, placement)?.Value);
        return new(
            told.ReadFlag("enabled") ?? true,
            [.. told.ReadList("cappingRules").Select(ReadRule).OfType<FrequencyOption>()],
            [.. told.ReadList("opportunities").Where(static one => one.ValueKind == JsonValueKind.Number).Select(static one => (int)one.GetDouble())],
            (int?)told.ReadNumber("opportunitiesPerAd"),
            [.. told.ReadList("rewardOptions").Select(ReadReward).OfType<RewardOption>()]);
    }

    /// Identifies the settings that were applied, for analytics events.
    public static (string Id, string Description, int Version) GetAdsEnabledInfo(AdType adType) =>
        Info(GetProperty(Supply, "ads_enabled", TypeFilter(adType)), "Ads Enabled");
    public static (string Id, string Description, int Version) GetSupplyConfigInfo(AdType adType, Placement? placement) =>
        Info(GetSupplyProperty(adType, placement), "Supply Config");

    static ConfigProperty? GetSupplyProperty(AdType adType, Placement? placement)
    {
        string? place = placement is null || placement == Placement.NonePlacement ? null : $"placement_{placement.Primary}";
        return GetProperty(Supply, "properties", TypeFilter(adType), place);
    }

    static (string, string, int) Info(ConfigProperty? property, string usual) =>
        property is null ? ("", usual, 1) : (property.Id, property.Description, property.Version);

    static FrequencyOption? ReadRule(JsonElement told) =>
        told.ReadNumber("impressions") is { } impressions && told.ReadEnumValue<FrequencyUnit>("unit") is { } unit && told.ReadNumber("period") is { } period
            ? new((int)impressions, unit, (int)period) : null;

    static RewardOption? ReadReward(JsonElement told) =>
        told.ReadNumber("probability") is { } probability && told.ReadText("currency") is { } currency
            && told.ReadNumber("quantity") is { } quantity && told.ReadText("signature") is { } signature
            ? new(new(currency, (int)quantity, signature), probability) : null;
}
