using System.Reflection;
using System.Text.Json;
using Aldervane;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Api.Public;
using Hollyrest;
using Kinloft.Client.Config;
using Tollmere.Ads;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Ads;

/// Fake ads API whose ads are available whenever a test says so. Every placement pays 5 diamonds for each of two videos a day; the first video in the store
/// pays 25.
public class FakeAds : DispatchProxy
{
    const string Setting = "default_rv_config";

    public AdsCallbacks Callbacks { get; } = new();
    public bool IsReady { get; set; } = true;
    public bool AreAdsBlocked { get; set; }

    /// Placements of the ads that were shown.
    public List<string> Shown { get; } = [];

    /// Registers the fake API. The game's AdsManager must exist already.
    public static FakeAds Start()
    {
        var api = Create<IAdsApi, FakeAds>();
        AldervaneServiceFactory.Register(api);
        ConfigService.Config[Setting] =
            """{"Enabled":true,"DailyCap":2,"MinLevel":0,"Cooldown":0,"Rewards":[{"CommodityKey":"1_1","Quantity":5,"Weight":1}]}""";
        string[] places = [ConstAdsPlacements.StoreVideo, ConstAdsPlacements.DailyBonus, ConstAdsPlacements.ChallengeBonus, ConstAdsPlacements.InboxRV];
        foreach (string place in places)
            Engine.Get<AdsManager>()!.GetVideoData(place).Set(new VerrowRewardedAdsPlacementDto());
        var video = Video;
        (video.FirstWatch, video.FirstWatchRewardLineItem) = (true, new(Table.Currency, Currency.Diamonds, 25));
        return (FakeAds)(object)api;
    }

    public static void End()
    {
        AldervaneServiceFactory.Unregister<IAdsApi>();
        ConfigService.Config.Remove(Setting);
    }

    public static VideoData Video => Engine.Get<AdsManager>()!.StoreVideoData;

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        if (method!.Name.StartsWith("Show")) Shown.Add(((Placement)arguments![0]!).Primary);
        return method.Name switch
        {
            "get_Callbacks" => Callbacks,
            "get_AreAdsBlocked" => AreAdsBlocked,
            nameof(IAdsApi.IsInitialized) or nameof(IAdsApi.IsRewardedEligible) or nameof(IAdsApi.IsOfferWallEligible) => true,
            nameof(IAdsApi.IsRewardedAvailable) or nameof(IAdsApi.IsOfferWallAvailable) => IsReady,
            _ => null,
        };
    }

    /// Remote setting for a sale of the offer wall until this time. The setting's times are in UTC-8.
    public static string SaleUntil(DateTime end)
    {
        var spring = new { start = "2020-01-01 00:00:00", end = $"{end.AddHours(-8):yyyy-MM-dd HH:mm:ss}" };
        return JsonSerializer.Serialize(new { start_end_times = new { Spring = spring } });
    }
}
