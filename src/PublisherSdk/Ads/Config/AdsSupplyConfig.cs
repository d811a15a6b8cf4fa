using System.Text.Json;
using Aldervane.Ads.Api.Models;
using Aldervane.FrequencyCapping;
using Aldervane.RemoteConfig;
using static Aldervane.Ads.Config.AdsDynamicRemoteConfig;

namespace Aldervane.Ads.Config;

/// When there may be ads at a place, and what a video earns there. Of the game's chances only some are taken: those in the list, and every so manieth.
public sealed record SupplyConfig(
    bool Enabled, IReadOnlyList<FrequencyOption> CappingRules, IReadOnlyList<int> Opportunities,
    int? OpportunitiesPerAd, IReadOnlyList<RewardOption> RewardOptions);

/// Whether there are ads at all, and when.
public static class AdsSupplyConfig
{
    public static bool GetAdsEnabled(AdType adType) => GetBoolValue(Supply, "ads_enabled", true, TypeFilter(adType));

    public static SupplyConfig GetSupplyConfig(AdType adType, Placement? placement)
    {
        var told = RemoteValues.Parse(GetSupplyProperty(adType, placement)?.Value);
        return new(
            told.ReadFlag("enabled") ?? true,
            [.. told.ReadList("cappingRules").Select(ReadRule).OfType<FrequencyOption>()],
            [.. told.ReadList("opportunities").Where(static one => one.ValueKind == JsonValueKind.Number).Select(static one => (int)one.GetDouble())],
            (int?)told.ReadNumber("opportunitiesPerAd"),
            [.. told.ReadList("rewardOptions").Select(ReadReward).OfType<RewardOption>()]);
    }

    /// Which of the publisher's settings have decided, as events tell it.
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
        told.ReadNumber("impressions") is { } impressions && told.ReadName<FrequencyUnit>("unit") is { } unit && told.ReadNumber("period") is { } period
            ? new((int)impressions, unit, (int)period) : null;

    static RewardOption? ReadReward(JsonElement told) =>
        told.ReadNumber("probability") is { } probability && told.ReadText("currency") is { } currency
            && told.ReadNumber("quantity") is { } quantity && told.ReadText("signature") is { } signature
            ? new(new(currency, (int)quantity, signature), probability) : null;
}
