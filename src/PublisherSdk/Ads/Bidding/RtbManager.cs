using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Funnels;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Managers;

/// Sets the price that a bidder's ad has to beat. It follows from what the mediator has loaded, so that a bidder wins only when he pays more.
public sealed class RtbManager(
    DemandConfig nimbusDemandConfig, DemandConfig maxDemandConfig, QuillmarshConfig quillmarshConfig, ProviderManager? rtbProvider,
    IEngineFacade engineFacade, ICorrowinPlayerPrefs playerPrefs)
{
    readonly RtbAdUnitsLoader loader = new(engineFacade, playerPrefs, quillmarshConfig);

    /// There would be bidding, but the settings don't want it.
    public bool IsSwitchedOff => IsQuillmarshEnabled && (rtbProvider?.Initialized == true || !nimbusDemandConfig.IsProviderEnabled());

    bool IsQuillmarshEnabled =>
        quillmarshConfig is { QuillmarshEnabled: true, QuillmarshAuthToken.Length: > 0, QuillmarshSignatureSecret.Length: > 0 };

    public bool IsAdTypeEnabled(AdType adType) => nimbusDemandConfig.IsAdTypeEnabled(adType);
    public bool IsRtbEnabled(AdType adType) => rtbProvider?.Initialized == true && IsQuillmarshEnabled && IsAdTypeEnabled(adType);

    /// Null where an ad may lose as often as it likes.
    public int? GetCompetitionsLimit(AdType adType) => ConfigOf(adType)?.CompetitionsLimit;

    public void FetchRtbAdUnitsInfo(string? country)
    {
        if (IsQuillmarshEnabled) loader.LoadAdUnits([AdUnitOf(AdType.INTERSTITIAL), AdUnitOf(AdType.REWARDED)], country);
    }

    public static bool ShouldDisplayRtbAd(LoadFunnel bidder) => AdUtils.ToCpm(bidder.Ad.Revenue) >= bidder.FloorPrice;

    /// Null where there is no telling what the mediator's ad is worth; then nobody may bid.
    public double? CalculateFloorPrice(LoadFunnel main)
    {
        var lineItem = loader.AdUnits.GetValueOrDefault(main.AdUnitId)?.GetLineItem(main.Ad.NetworkLineItemId, main.Ad.Network);
        if (GetBaseCpm(main, lineItem) is not { } baseCpm) return null;
        if (AdUtils.IsZero(baseCpm)) return 0;
        double padding = ConfigOf(main.AdType)?.Paddings.FirstOrDefault(one => one.Suits(baseCpm))?.PaddingValue ?? 0;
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

    NimbusAdTypeDemandConfig? ConfigOf(AdType adType) => nimbusDemandConfig.ConfigByAdType?.GetValueOrDefault(adType) as NimbusAdTypeDemandConfig;
    string AdUnitOf(AdType adType) => (maxDemandConfig.ConfigByAdType?.GetValueOrDefault(adType) as MaxAdTypeDemandConfig)?.GetAdUnit() ?? "";
}
