using System.Text.Json;
using Hollyrest;
using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// Ad bidder that competes with HouseNetwork: it offers an ad with a growing plant if that is worth the floor price. After each one it pauses for ten minutes,
/// so that visits to neighbours are shown as well.
public sealed class HouseBidder(Func<double, Task<IHouseAd?>> prepare) : INativeCode
{
    const string Bridge = "com.aldervane.ads.NimbusBridge", Mediator = "com.aldervane.ads.networks.nimbus.NimbusMediator";

    static readonly TimeSpan cooldown = TimeSpan.FromMinutes(10);

    readonly HouseAdSlot rewarded = new("Rewarded", Describe), interstitial = new("Interstitial", Describe);
    INativeListener? starting;
    DateTime next;

    public object? Call(string className, string method, params object?[] arguments) => (className, method, arguments) switch
    {
        (Mediator, "setMediatorEventsListener", [var listener]) => starting = listener as INativeListener,
        (Mediator, "setRewardedEventsListener", [var listener]) => rewarded.Listener = listener as INativeListener,
        (Mediator, "setInterstitialEventsListener", [var listener]) => interstitial.Listener = listener as INativeListener,
        (Bridge, "initNimbus", _) => HouseAdSlot.Later(() => starting?.Call("OnInitializationSucceeded")),
        (Bridge, "loadRewardedNimbus", [string adType, float floorPrice]) => HouseAdSlot.Later(() => rewarded.Load(adType, () => Prepare(floorPrice))),
        (Bridge, "loadInterstitialNimbus", [string adType, float floorPrice]) => HouseAdSlot.Later(() => interstitial.Load(adType, () => Prepare(floorPrice))),
        (Bridge, "isRewardedAvailableNimbus", _) => rewarded.Ad is not null,
        (Bridge, "isInterstitialAvailableNimbus", _) => interstitial.Ad is not null,
        (Bridge, "showRewardedNimbus", _) => HouseAdSlot.Later(ShowRewarded),
        (Bridge, "showInterstitialNimbus", _) => HouseAdSlot.Later(() => Show(interstitial, ConstAdsPlacements.ChallengeInterstitial, null)),
        (Bridge, "dismissRewardedNimbus", _) => rewarded.Ad = null,
        (Bridge, "dismissInterstitialNimbus", _) => interstitial.Ad = null,
        _ => null,
    };

    Task<IHouseAd?> Prepare(float floorPrice) => Loop.UtcNow < next ? Task.FromResult<IHouseAd?>(null) : prepare(floorPrice);

    /// Bidders aren't told the placement, so it is taken from the game's latest request.
    void ShowRewarded()
    {
        var asked = Engine.Get<AdsManager>()?.LastRequest;
        var reward = asked?.VideoData?.NextReward ?? default;
        Show(rewarded, asked?.Placement ?? ConstAdsPlacements.StoreVideo, HouseAdSlot.ToReward(reward.Key, reward.c));
    }

    void Show(HouseAdSlot slot, string placement, string? reward)
    {
        next = Loop.UtcNow + cooldown;
        slot.Show(placement, reward);
    }

    static string Describe(string adType, IHouseAd ad) =>
        JsonSerializer.Serialize(new { auction_id = $"{Guid.NewGuid()}", network = "Glasshouse", bid_raw = ad.Price, creative_id = ad.Name });
}
