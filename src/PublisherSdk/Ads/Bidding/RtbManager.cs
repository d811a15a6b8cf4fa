using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Funnels;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Managers;

/// Real-time bidding (RTB): computes the floor price that a bidder's ad has to reach. It follows from the main mediator's ad, so that a bidder only wins by
/// paying more.
public sealed class RtbManager(
    DemandConfig nimbusDemandConfig, DemandConfig maxDemandConfig, QuillmarshConfig quillmarshConfig, ProviderManager? rtbProvider,
    IEngineFacade engineFacade, ICorrowinPlayerPrefs playerPrefs)
{
    readonly RtbAdUnitsLoader loader = new(engineFacade, playerPrefs, quillmarshConfig);

    /// Whether the bidder's settings are the reason why there is no bidding. Only meaningful while IsRtbEnabled is false.
    public bool IsDisabledBySettings => IsQuillmarshEnabled && (rtbProvider?.Initialized == true || !nimbusDemandConfig.IsProviderEnabled());

    bool IsQuillmarshEnabled =>
        quillmarshConfig is { QuillmarshEnabled: true, QuillmarshAuthToken.Length: > 0, QuillmarshSignatureSecret.Length: > 0 };

    public bool IsAdTypeEnabled(AdType adType) => nimbusDemandConfig.IsAdTypeEnabled(adType);
    public bool IsRtbEnabled(AdType adType) => rtbProvider?.Initialized == true && IsQuillmarshEnabled && IsAdTypeEnabled(adType);

    /// Number of competitions that a bidder's ad may lose in a row before it is discarded; null for no limit.
    public int? GetCompetitionsLimit(AdType adType) => ConfigOf(adType)?.CompetitionsLimit;

    public void FetchRtbAdUnitsInfo(string? country)
    {
        if (IsQuillmarshEnabled) loader.LoadAdUnits([AdUnitOf(AdType.INTERSTITIAL), AdUnitOf(AdType.REWARDED)], country);
    }

    public static bool ShouldDisplayRtbAd(LoadFunnel bidder) => AdUtils.ToCpm(bidder.Ad.Revenue) >= bidder.FloorPrice;

    /// Returns the floor price per thousand impressions (CPM). Null if the value of the main mediator's ad is unknown: then there is no bidding.
    public double? CalculateFloorPrice(LoadFunnel main)
    {
        var lineItem = loader.AdUnits.GetValueOrDefault(main.AdUnitId)?.GetLineItem(main.Ad.NetworkLineItemId, main.Ad.Network);
        if (GetBaseCpm(main, lineItem) is not { } baseCpm) return null;
        if (AdUtils.IsZero(baseCpm)) return 0;
        double padding = ConfigOf(main.AdType)?.Paddings.FirstOrDefault(one => one.AppliesTo(baseCpm))?.PaddingValue ?? 0;
        double extraPadding = lineItem?.PaddingPercentage ?? AdsInternalConfig.GetRtbExtraPaddingPercent(main.AdType, main.AdUnitId, main.Ad.Network);
        return baseCpm + baseCpm * padding / 100 + baseCpm * extraPadding / 100;
    }

    static double? GetBaseCpm(LoadFunnel main, LineItem? lineItem)
    {
        if (main.Status != LoadStatus.LOADED) return 0;
        var precision = AdUtils.ToImpressionPrecision(main.Ad.Precision);
        bool isKnown = precision is ImpressionPrecision.EXACT or ImpressionPrecision.PUBLISHER_DEFINED && !AdUtils.IsZero(main.Ad.Revenue);
        double? live = isKnown ? AdUtils.ToCpm(main.Ad.Revenue) : null;
        return lineItem switch
        {
            null => live,
            { ShouldIgnore: true } => null,
            { IsBackfill: true } => 0,
            _ when precision == ImpressionPrecision.EXACT => live,
            _ => Math.Max(live ?? 0, lineItem.EstimatedCpm) is var best && !AdUtils.IsZero(best) ? best : null,
        };
    }

    NimbusAdTypeDemandConfig? ConfigOf(AdType adType) => nimbusDemandConfig.GetAdTypeConfig<NimbusAdTypeDemandConfig>(adType);
    string AdUnitOf(AdType adType) => maxDemandConfig.GetAdTypeConfig<MaxAdTypeDemandConfig>(adType)?.GetAdUnit() ?? "";
}
