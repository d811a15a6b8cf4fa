using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Services;

namespace Aldervane.Ads.Adapters;

/// Settings of a second ad source, which bids through another provider. It must not receive requests for age-restricted players.
public sealed class AmazonDemand(DemandConfig config, AdsPrivacyFlagsService privacyFlagsService)
{
    public string? ApiKey => config.ApiKey;
    public bool IsAgeRestricted => privacyFlagsService.IsAgeRestrictedSet() && privacyFlagsService.IsAgeRestricted();
    public string GetSlotUuid(AdType adType) => config.GetAdTypeConfig<AmazonAdTypeDemandConfig>(adType)?.SlotUuid ?? "";

    /// Whether this source bids for any of these ad types through the provider. Native code is asked last, and only if the settings allow it.
    public static bool IsBiddingThrough(ProviderType provider, Func<bool> existsMediator, params AdType[] adTypes) =>
        DemandConfigFactory.GetAmazon() is var amazon && amazon.IsProviderEnabled(adTypes) && DemandConfigFactory.Get(provider).IsProviderEnabled(adTypes)
        && amazon.IsAnyAdTypeConfigServedByAmazonProvider(adTypes, provider) && existsMediator();
}
