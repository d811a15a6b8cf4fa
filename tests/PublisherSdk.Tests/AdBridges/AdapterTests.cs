using System.Text;
using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Util;
using Aldervane.Core;
using Corrowin.Ads.Max;

public class AdapterTests : AdBridgeTest
{
    static readonly UserInfo player = new("320", null);

    static readonly DemandConfig nimbusConfig = new(new NimbusGeneralDemandConfig(true, "key", "publisher"));

    static readonly DemandConfig tapjoyConfig = new(new(ProviderType.TAPJOY, true, "key"), new Dictionary<AdType, AdTypeDemandConfig>
    {
        [AdType.OFFERWALL] = new TapjoyAdTypeDemandConfig(true, "wall", ""),
    });

    static readonly DemandConfig maxConfig = new(new(ProviderType.MAX, true, "key"), new Dictionary<AdType, AdTypeDemandConfig>
    {
        [AdType.REWARDED] = new MaxAdTypeDemandConfig(true, [new("video", "game")], "quiet"),
        [AdType.INTERSTITIAL] = new MaxAdTypeDemandConfig(true, [new("pause", "game")], null),
        [AdType.BANNER] = new MaxAdTypeDemandConfig(true, [], "thin"),
    });

    static readonly DemandConfig amazonConfig = new(new(ProviderType.AMAZON, true, "amazon"), new Dictionary<AdType, AdTypeDemandConfig>
    {
        [AdType.REWARDED] = new AmazonAdTypeDemandConfig(true, "slot-r", ProviderType.MAX),
        [AdType.INTERSTITIAL] = new AmazonAdTypeDemandConfig(true, "slot-i", ProviderType.MAX),
    });

    public AdapterTests() => Templates.Source = new TemplateTexts(("CommonConfig", """<CommonConfig apiKey="garden" nonMobileBundleId="game"/>"""));

    [Fact]
    public void A_bidder_is_started_with_its_listeners_and_settings()
    {
        new AndroidNimbusAdapter(nimbusConfig, player, false, Listeners).Init();
        Assert.Equal(
        [
            "NimbusMediator.setMediatorEventsListener(IMediatorEventsListener)", "NimbusMediator.setInterstitialEventsListener(IInterstitialEventsListener)",
            "NimbusMediator.setRewardedEventsListener(IRewardedEventsListener)", "NimbusMediator.setBannerEventsListener(IAdViewEventsListener)",
            "NimbusBridge.initNimbus('publisher', 'key', False)",
            "NimbusBridge.setNimbusInterstitialLoadTimeOut(5d)",
            "NimbusBridge.setNimbusInterstitialCloseButtonDelay(5d)",
            "NimbusBridge.setNimbusInterstitialVideoDuration(15, 30)",
            "NimbusBridge.setNimbusRewardedLoadTimeOut(5d)",
            "NimbusBridge.setNimbusRewardedCloseButtonDelay(5d)",
            "NimbusBridge.setNimbusRewardedVideoDuration(15, 30)",
        ], Native.Take());
    }

    [Fact]
    public void The_main_mediator_knows_the_player_and_all_ad_units()
    {
        new AndroidAmazonMaxAdapter(amazonConfig, maxConfig, player, true, Privacy, Listeners).Init();
        Assert.Equal(
            ["MaxBridge.initAmazonMax('amazon', True)", """MaxBridge.initMax('GMZDA===', True, '["","video","pause"]', '["banner:thin","rewarded:quiet"]')"""],
            Native.Take().SkipWhile(static call => !call.Contains("init")));
    }

    [Fact]
    public void The_offer_wall_and_its_like_know_the_player_each_in_their_way()
    {
        new AndroidTapjoyAdapter(tapjoyConfig, new("7", "token"), false, Listeners).Init();
        string identity = Convert.ToBase64String(Encoding.UTF8.GetBytes("""{"u":"7","d":"token"}"""));
        Assert.Equal($"TapjoyBridge.initTapjoy('key', '{identity}', '')", Native.Take()[^1]);

        var soomla = new AndroidSoomlaAdapter(new(new(ProviderType.SOOMLA, true, "key")), player, false, Listeners);
        soomla.Init();
        soomla.SetUserInfo(new("8", null));
        Assert.Equal(
        [
            "SoomlaHelper.setMediatorEventsListener(IMediatorEventsListener)",
            "SoomlaBridge.initSoomla('key', '320')",
            "SoomlaBridge.setSoomlaUserId('8')",
        ], Native.Take());
    }

    [Fact]
    public void What_is_not_there_has_failed()
    {
        List<string> heard = [];
        foreach (var provider in (ProviderType[])[ProviderType.MAX, ProviderType.NIMBUS, ProviderType.TAPJOY, ProviderType.SOOMLA])
            Listeners.GetMediatorEventsListener(provider)?.SetOnInitializationFailure(text => heard.Add($"{provider} start [{text}]"));
        foreach (var provider in (ProviderType[])[ProviderType.MAX, ProviderType.NIMBUS])
        {
            Listeners.GetInterstitialEventsListener(provider)?.SetOnInterstitialLoadFailed(text => heard.Add($"{provider} interstitial {text}"));
            Listeners.GetRewardedEventsListener(provider)?.SetOnRewardedLoadFailed(text => heard.Add($"{provider} rewarded {text}"));
            Listeners.GetBannerEventsListener(provider)?.SetOnAdViewLoadFailed(text => heard.Add($"{provider} banner {text}"));
            Listeners.GetBannerEventsListener(provider)?.SetOnAdViewShowFailed(text => heard.Add($"{provider} shown banner {text}"));
        }
        Listeners.GetOfferWallEventsListener(ProviderType.TAPJOY)?.SetOnOfferWallLoadFailed(text => heard.Add($"TAPJOY wall {text}"));

        Try(new AndroidNimbusAdapter(nimbusConfig, player, false, Listeners), "NIMBUS", "Nimbus", "interstitial", "rewarded", "banner");
        Try(new AndroidAmazonNimbusAdapter(amazonConfig, nimbusConfig, player, false, Privacy, Listeners), "NIMBUS", "Amazon", "interstitial", "rewarded");
        Try(new AndroidMaxAdapter(maxConfig, player, false, Listeners), "MAX", "Max", "interstitial", "rewarded", "banner", "shown banner");
        Try(new AndroidAmazonMaxAdapter(amazonConfig, maxConfig, player, false, Privacy, Listeners), "MAX", "Amazon", "interstitial", "rewarded", "banner");
        Try(new AndroidTapjoyAdapter(tapjoyConfig, player, false, Listeners), "TAPJOY", "Tapjoy", "wall");
        Try(new AndroidSoomlaAdapter(new(new(ProviderType.SOOMLA, true, "key")), player, false, Listeners), "SOOMLA", "");

        void Try(MediatorAdapter adapter, string provider, string network, params string[] kinds)
        {
            heard.Clear();
            adapter.Init();
            adapter.LoadInterstitial();
            adapter.LoadInterstitial(0.5f);
            adapter.LoadRewarded();
            adapter.LoadRewarded(0.5f);
            adapter.LoadBanner(true);
            adapter.ShowBanner();
            adapter.LoadOfferWall("wall");
            Assert.Equal([$"{provider} start []", .. kinds.Select(Failed)], heard.Where(text => !text.Contains("SDK") || text.Contains($" {network} ")));

            string Failed(string kind) =>
                $$"""{{provider}} {{kind}} {"reason":"MEDIATOR_NOT_INITIALIZED","reason_detail":"Aldervane {{network}} SDK not present"}""";
        }
    }

    [Fact]
    public void Amazon_has_no_business_with_players_under_age()
    {
        foreach (string network in (string[])["Max", "AmazonMax", "Nimbus", "AmazonNimbus"]) Native.Answers[$"loadRewarded{network}"] = true;
        var max = new AndroidAmazonMaxAdapter(amazonConfig, maxConfig, player, false, Privacy, Listeners);
        var nimbus = new AndroidAmazonNimbusAdapter(amazonConfig, nimbusConfig, player, false, Privacy, Listeners);
        Assert.Equal(
        [
            "MaxBridge.loadRewardedAmazonMax('video', 'slot-r')",
            "MaxBridge.setBannerLayoutAmazonMax(1, 2, 3, 4, 5, 6)",
            "NimbusBridge.loadRewardedAmazonNimbus('rewarded', 'slot-r', 0.5f)",
        ], Load());
        CorePackage.ConsentApi?.SetCoppaGranted(true);
        Assert.Equal(
        [
            "MaxBridge.loadRewardedMax('video')",
            "MaxBridge.setBannerLayoutMax(1, 2, 3, 4)",
            "NimbusBridge.loadRewardedNimbus('rewarded', 0.5f)",
        ], Load());

        List<string> Load()
        {
            max.LoadRewarded();
            max.SetBannerLayout(1, 2, 3, 4, 5, 6);
            nimbus.LoadRewarded(0.5f);
            return Native.Take();
        }
    }

    [Fact]
    public void Networks_hear_of_consents_in_their_own_ways()
    {
        new AndroidAmazonNimbusAdapter(amazonConfig, nimbusConfig, player, false, Privacy, Listeners).SetDataSharingConsentStatus(true);
        new AndroidAmazonMaxAdapter(amazonConfig, maxConfig, player, false, Privacy, Listeners).SetDataSharingConsentStatus(false);
        new AndroidTapjoyAdapter(tapjoyConfig, player, false, Listeners).SetDataSharingConsentStatus(false);
        new AndroidFacebookAdapter().Init(true);
        Assert.Equal(
        [
            "NimbusBridge.setDataSharingConsentStatusNimbus('1YN-')", "NimbusBridge.setDataSharingConsentStatusAmazonNimbus('1YN-')",
            "MaxBridge.setDataSharingConsentStatusMax(False)", "MaxBridge.setDataSharingConsentStatusAmazonMax('1YY-')",
            "TapjoyBridge.setDataSharingConsentStatusTapjoy('1YY-')", "FacebookBridge.setFacebookDataSharingConsentStatus(True)",
        ], Native.Take());
    }

    [Fact]
    public void A_video_carries_its_reward_along()
    {
        var max = new AndroidMaxAdapter(maxConfig, player, false, Listeners);
        max.ShowRewarded("store", new("coins", 50, "signed"));
        max.ShowRewarded("store", null);
        Assert.Equal(
        [
            """MaxBridge.showRewardedMax('video', 'store', '{"reward":{"currency":"coins","quantity":50,"signature":"signed"}}')""",
            "MaxBridge.showRewardedMax('video', 'store', '')",
        ], Native.Take());
    }

    [Fact]
    public void One_that_takes_no_listeners_still_starts()
    {
        Native.Answers["setRewardedEventsListener"] = new InvalidOperationException("old");
        Native.Answers["initMax"] = true;
        new AndroidMaxAdapter(maxConfig, player, false, Listeners).Init();
        Assert.Equal(["setMediatorEventsListener", "setInterstitialEventsListener", "setRewardedEventsListener", "initMax"],
            Native.Take().Select(static call => call.Split('.', '(')[1]));
    }

    [Fact]
    public void The_main_mediator_hears_of_consents_once_it_has_started()
    {
        var manager = new MaxManager(new AndroidMaxAdapter(maxConfig, player, false, Listeners), Privacy, maxConfig);
        Native.Answers["getGdprConsentStatusMax"] = "YES";
        Native.Answers["getCountry"] = "FR";
        manager.SetGdprConsent(true);
        Assert.Equal((GdprConsentStatus.UNKNOWN, ""), (manager.GetGdprConsentStatus(), manager.GetCountry()));
        Assert.Empty(Native.Take());

        Listeners.GetMediatorEventsListener(ProviderType.MAX)?.OnInitializationSucceeded();
        manager.SetGdprConsent(true);
        Assert.Equal(["MaxBridge.setDataSharingConsentStatusMax(True)", "MaxBridge.grantGdprConsentMax()"], Native.Take());
        Assert.Equal((GdprConsentStatus.YES, "FR"), (manager.GetGdprConsentStatus(), manager.GetCountry()));
        Native.Answers["getGdprConsentStatusMax"] = "yes";
        Assert.Equal(GdprConsentStatus.UNKNOWN, manager.GetGdprConsentStatus());
    }

    [Theory]
    [InlineData("APPLOVIN_EXCHANGE", "estimated", "applovin", "estimated", AdNetworkType.TRADITIONAL)]
    [InlineData("Google AdMob", "exact", "admob", "exact", AdNetworkType.ADVANCED_BIDDING)]
    [InlineData("Facebook", "estimated", "facebook", "estimated", AdNetworkType.ADVANCED_BIDDING)]
    [InlineData("_x", "approximate", "UNKNOWN", "approximate", AdNetworkType.UNKNOWN)]
    [InlineData("Valley Fair", "publisher_defined", "Valley Fair", "publisher_defined", AdNetworkType.TRADITIONAL)]
    [InlineData(null, null, "unknown", "unknown", AdNetworkType.UNKNOWN)]
    public void Networks_are_known_by_one_name(string? network, string? precision, string expected, string expectedPrecision, AdNetworkType type)
    {
        var told = new { network_name = network, impression_precision = precision, creative_id = "c" };
        var data = new MaxImpressionData(System.Text.Json.JsonSerializer.Serialize(told));
        Assert.Equal((expected, expectedPrecision, type, "c", ""), (data.Network, data.Precision, data.NetworkType, data.CreativeId, data.AdUnitId));
    }

    [Theory]
    [InlineData(""" {"impression_revenue":"0.0015"} """, 0.0015)]
    [InlineData(""" {"impression_revenue":"much"} """, 0)]
    [InlineData(""" {"impression_revenue":"NaN"} """, 0)]
    [InlineData("no JSON", 0)]
    [InlineData("", 0)]
    public void A_revenue_that_says_nothing_is_none(string json, double revenue) => Assert.Equal(revenue, new MaxImpressionData(json).Revenue);
}
