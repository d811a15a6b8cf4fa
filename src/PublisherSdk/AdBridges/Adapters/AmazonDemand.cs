using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Services;

namespace Aldervane.Ads.Adapters;

/// A second source of ads, which bids through other providers. Players under age are no business of it.
public sealed class AmazonDemand(DemandConfig config, AdsPrivacyFlagsService privacyFlagsService)
{
    public string? ApiKey => config.ApiKey;
    public bool IsAgeRestricted => privacyFlagsService.IsAgeRestrictedSet() && privacyFlagsService.IsAgeRestricted();
    public string GetSlotUuid(AdType adType) => (config.ConfigByAdType?.GetValueOrDefault(adType) as AmazonAdTypeDemandConfig)?.SlotUuid ?? "";

    /// Whether it bids for any of these types through the provider. The phone's side is asked last.
    public static bool IsServedBy(ProviderType provider, Func<bool> existsMediator, params AdType[] adTypes) =>
        DemandConfigFactory.GetAmazon() is var amazon && amazon.IsProviderEnabled(adTypes) && DemandConfigFactory.Get(provider).IsProviderEnabled(adTypes)
        && amazon.IsAnyAdTypeConfigServedByAmazonProvider(adTypes, provider) && existsMediator();
}
