using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Capping;
using Aldervane.Ads.Config;
using Aldervane.Ads.Enums;
using Aldervane.FrequencyCapping;

namespace Aldervane.Ads.Services;

/// Decides whether an ad may be shown at a placement, and counts impressions.
public sealed class AdsSupplyService(CappingService cappingService)
{
    /// Returns why no ad may be shown; null if one may. Without a placement, only the ad type is checked.
    public AdSkipReason? GetSkipReason(AdType adType, Placement? placement)
    {
        var config = AdsSupplyConfig.GetSupplyConfig(adType, placement);
        if (!AdsSupplyConfig.GetAdsEnabled(adType) || !config.Enabled) return AdSkipReason.AD_DISABLED;
        if (placement is null) return null;
        if (!IsOpportunityAllowed(placement.Opportunity, config)) return AdSkipReason.EXCLUDED_OPPORTUNITY;
        return cappingService.CanDisplay(adType, placement, config.CappingRules) ? null : AdSkipReason.CAPPING_RULE;
    }

    public NextOpportunity GetNextOpportunity(AdType adType, Placement? placement) =>
        placement is not null && GetSkipReason(adType, placement) is null or AdSkipReason.CAPPING_RULE
            ? cappingService.NextOpportunity(adType, placement, AdsSupplyConfig.GetSupplyConfig(adType, placement).CappingRules)
            : NextOpportunity.UNKNOWN;

    public void HandleImpression(AdType adType, Placement placement) =>
        cappingService.AddImpression(adType, placement, AdsSupplyConfig.GetSupplyConfig(adType, placement).CappingRules);

    /// Opportunities that the game doesn't count are always allowed.
    static bool IsOpportunityAllowed(int opportunity, SupplyConfig config) =>
        opportunity < 1
        || (config.Opportunities.Count == 0 || config.Opportunities.Contains(opportunity))
        && (config.OpportunitiesPerAd is not { } every || every < 1 || (opportunity - 1) % every == 0);
}
