using System.Globalization;
using System.Text.Json;

namespace Tollmere.Ads;

/// House ad: a scene from the game that the built-in ad networks show.
public interface IHouseAd
{
    string Name { get; }

    /// Price per thousand views. Nobody pays it: it only decides which network's ad is shown.
    double Price { get; }

    /// Shows the ad. The task completes when it has closed, with true if the player has stayed to the end.
    Task<bool> Show(string placement, bool isRewarded);
}

/// Built-in ad network that the ads SDK calls like a phone's native one. It only shows house ads, and passes calls that it doesn't know to the other built-in
/// networks.
public sealed class HouseNetwork(Func<Task<IHouseAd?>> prepare, params IReadOnlyList<INativeCode> others) : INativeCode
{
    const string Bridge = "com.corrowin.sdk.ads.max.MaxBridge", Mediator = "com.aldervane.ads.networks.max.MaxMediator";

    readonly HouseAdSlot rewarded = new("Rewarded", Describe), interstitial = new("Interstitial", Describe);
    INativeListener? starting;

    public object? Call(string className, string method, params object?[] arguments) => (className, method, arguments) switch
    {
        (Mediator, "setMediatorEventsListener", [var listener]) => starting = listener as INativeListener,
        (Mediator, "setRewardedEventsListener", [var listener]) => rewarded.Listener = listener as INativeListener,
        (Mediator, "setInterstitialEventsListener", [var listener]) => interstitial.Listener = listener as INativeListener,
        (Bridge, "initMax", _) => HouseAdSlot.Later(() => starting?.Call("OnInitializationSucceeded")),
        (Bridge, "getCountry", _) => Machine.Country.TwoLetterISORegionName,
        (Bridge, "loadRewardedMax", [string adUnit]) => HouseAdSlot.Later(() => rewarded.Load(adUnit, prepare)),
        (Bridge, "loadInterstitialMax", [string adUnit]) => HouseAdSlot.Later(() => interstitial.Load(adUnit, prepare)),
        (Bridge, "isRewardedAvailableMax", _) => rewarded.Ad is not null,
        (Bridge, "isInterstitialAvailableMax", _) => interstitial.Ad is not null,
        (Bridge, "showRewardedMax", [_, string placement, string customData]) => HouseAdSlot.Later(() => rewarded.Show(placement, ToReward(customData))),
        (Bridge, "showInterstitialMax", [_, string placement]) => HouseAdSlot.Later(() => interstitial.Show(placement, null)),
        (Bridge, "showMaxMediationDebugger", _) => HouseAdSlot.Later(() => Output.Info($"Hedgerow has loaded: {rewarded}, {interstitial}")),
        _ => others.Select(other => other.Call(className, method, arguments)).FirstOrDefault(static answer => answer is not null),
    };

    /// Describes the ad to the ads SDK. Its placement and network are those of the price estimate in the server's PublisherRoutes.
    static string Describe(string adUnit, IHouseAd ad) => JsonSerializer.Serialize(new
    {
        ad_unit_id = adUnit, network_placement_id = "garden-gate", creative_id = ad.Name, network_name = "Hedgerow",
        impression_revenue = (ad.Price / 1000).ToString(CultureInfo.InvariantCulture), impression_precision = "publisher_defined",
    });

    static string ToReward(string customData)
    {
        var reward = customData.Length == 0 ? null : JsonSerializer.Deserialize<CustomData>(customData, JsonSerializerOptions.Web)?.Reward;
        return HouseAdSlot.ToReward(reward?.Currency, reward?.Quantity ?? 0);
    }

    sealed record CustomData(PromisedReward? Reward);
    sealed record PromisedReward(string? Currency, int Quantity);
}
