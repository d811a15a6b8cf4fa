using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Enums;

namespace Aldervane.Ads.Config.AdsDemand;

/// General settings of one ad provider: whether it is enabled, and its API key for this game.
public record GeneralDemandConfig(ProviderType ProviderType, bool Enabled, string? ApiKey)
{
    public bool IsValid => Enabled && ArePropertiesValid;
    public virtual bool ArePropertiesValid => !string.IsNullOrEmpty(ApiKey);

    /// Leaves out the API key, so that it never appears in a log.
    public sealed override string ToString() => $"{ProviderType} {Enabled}";
}

public sealed record NimbusGeneralDemandConfig(bool Enabled, string? ApiKey, string? PublisherKey) : GeneralDemandConfig(ProviderType.NIMBUS, Enabled, ApiKey)
{
    public override bool ArePropertiesValid => base.ArePropertiesValid && !string.IsNullOrEmpty(PublisherKey);
}

/// Settings of an ad provider for one ad type.
public record AdTypeDemandConfig(ProviderType ProviderType, bool Enabled)
{
    public bool IsValid => Enabled && ArePropertiesValid;
    public virtual bool ArePropertiesValid => true;
}

public sealed record MaxAdUnit(string AdUnitId, string BundleId);

public sealed record MaxAdTypeDemandConfig(bool Enabled, IReadOnlyList<MaxAdUnit> AdUnits, string? Tag) : AdTypeDemandConfig(ProviderType.MAX, Enabled)
{
    public override bool ArePropertiesValid => AdUnits.Count > 0;

    /// Returns the ad unit of this application, or else the first one.
    public string GetAdUnit()
    {
        if (NativeInfo.GetPackageName() is not { Length: > 0 } package) return "";
        return (AdUnits.FirstOrDefault(unit => unit.BundleId == package) ?? AdUnits.FirstOrDefault())?.AdUnitId ?? "";
    }
}

public enum PaddingType { BETWEEN, BELOW, ABOVE }

/// Percentage that is added to the floor price when the base price lies within these bounds.
public sealed record Padding(PaddingType PaddingType, double PaddingValue, double? MinCpm, double? MaxCpm)
{
    public bool AppliesTo(double cpm) => PaddingType switch
    {
        PaddingType.BELOW => cpm <= MaxCpm,
        PaddingType.ABOVE => cpm >= MinCpm,
        _ => cpm >= MinCpm && cpm <= MaxCpm,
    };
}

/// Settings of the bidder for one ad type. Its ad is discarded after losing more than CompetitionsLimit competitions in a row.
public sealed record NimbusAdTypeDemandConfig(bool Enabled, int? CompetitionsLimit, IReadOnlyList<Padding> Paddings)
    : AdTypeDemandConfig(ProviderType.NIMBUS, Enabled);

public sealed record TapjoyAdTypeDemandConfig(bool Enabled, string? PlacementId, string? ContentCardTag) : AdTypeDemandConfig(ProviderType.TAPJOY, Enabled)
{
    public override bool ArePropertiesValid => !string.IsNullOrEmpty(PlacementId);
}

/// Settings of an ad source that bids through another provider, the serving one.
public sealed record AmazonAdTypeDemandConfig(bool Enabled, string? SlotUuid, ProviderType ServingProvider) : AdTypeDemandConfig(ProviderType.AMAZON, Enabled)
{
    public override bool ArePropertiesValid => !string.IsNullOrEmpty(SlotUuid);
}

/// All settings of one ad provider. Without settings for ad types, the general ones alone enable it.
public sealed record DemandConfig(GeneralDemandConfig GeneralDemandConfig, IReadOnlyDictionary<AdType, AdTypeDemandConfig>? ConfigByAdType = null)
{
    public string? ApiKey => GeneralDemandConfig.ApiKey;

    /// The provider's settings for an ad type; null if there are none of this type.
    public T? GetAdTypeConfig<T>(AdType adType) where T : AdTypeDemandConfig => ConfigByAdType?.GetValueOrDefault(adType) as T;

    public bool IsProviderEnabled() =>
        GeneralDemandConfig.IsValid && (ConfigByAdType is not { Count: > 0 } || ConfigByAdType.Values.Any(static config => config.IsValid));
    public bool IsProviderEnabled(IReadOnlyList<AdType> adTypes) =>
        GeneralDemandConfig.IsValid && (ConfigByAdType is not { Count: > 0 } || adTypes.Any(IsAdTypeEnabled));
    public bool IsAdTypeEnabled(AdType adType) => GeneralDemandConfig.IsValid && ConfigByAdType?.GetValueOrDefault(adType) is { IsValid: true };

    public bool IsAnyAdTypeConfigServedByAmazonProvider(IReadOnlyList<AdType>? adTypes, ProviderType servingProvider) =>
        adTypes?.Any(adType => IsAdTypeConfigServedByAmazonProvider(adType, servingProvider)) == true;

    public bool IsAdTypeConfigServedByAmazonProvider(AdType adType, ProviderType servingProvider) =>
        GetAdTypeConfig<AmazonAdTypeDemandConfig>(adType)?.ServingProvider == servingProvider;
}
