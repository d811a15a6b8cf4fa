using Aldervane.Ads.Adapters;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Services;
using Corrowin.Ads.Max;
using Platform = Kinloft.Common.Platform;

public class AdapterFactoryTests : AdBridgeTest
{
    [Theory]
    [InlineData("MAX", true, true, true)]
    [InlineData("NIMBUS", true, false, true)]
    [InlineData("MAX", false, false, true)]
    [InlineData("MAX", true, false, false)]
    public void Amazon_bids_where_the_publisher_and_the_device_let_it(string servingProvider, bool isPresent, bool isServed, bool isEnabled)
    {
        Ship($$"""{"providerType":"AMAZON","enabled":{{(isEnabled ? "true" : "false")}},"slotUuid":"slot","servingProvider":"{{servingProvider}}"}""");
        Native.Answers["existsAmazonMaxMediator"] = isPresent;
        var factory = new MaxAdapterFactory(Privacy, Listeners);
        Assert.Equal(isServed, factory.GetRewardedAdapter() == factory.GetAmazonMaxAdapter());
        // The device is only asked where the settings leave it open.
        Assert.Equal(servingProvider == "MAX" && isEnabled, Native.Take().Count > 0);
    }

    [Fact]
    public void The_bidder_may_be_served_by_amazon_except_for_its_banners()
    {
        Ship("""{"providerType":"AMAZON","enabled":true,"slotUuid":"slot","servingProvider":"NIMBUS"}""");
        Native.Answers["existsAmazonNimbusMediator"] = true;
        var factory = new DefaultAdapterFactory(Privacy, Listeners);
        Assert.IsType<AndroidAmazonNimbusAdapter>(factory.GetRtbRewardedAdapter());
        Assert.Same(factory.GetAmazonNimbusAdapter(), factory.GetRtbInitAdapter());
        Assert.Same(factory.GetNimbusAdapter(), factory.GetRtbInterstitialAdapter());
        Assert.Same(factory.GetNimbusAdapter(), factory.GetRtbBannerAdapter());
    }

    [Fact]
    public void Each_provider_has_its_listeners_and_keeps_them()
    {
        Assert.Same(Listeners.GetRewardedEventsListener(ProviderType.NIMBUS), Listeners.GetRewardedEventsListener(ProviderType.NIMBUS));
        Assert.NotSame(Listeners.GetRewardedEventsListener(ProviderType.NIMBUS), Listeners.GetRewardedEventsListener(ProviderType.MAX));
        Assert.Null(Listeners.GetOfferWallEventsListener(ProviderType.MAX));
        Assert.Null(Listeners.GetBannerEventsListener(ProviderType.TAPJOY));
        Assert.NotNull(Listeners.GetOfferWallEventsListener(ProviderType.TAPJOY));
        Assert.Null(Listeners.GetRewardedEventsListener(ProviderType.SOOMLA));
        Assert.Throws<KeyNotFoundException>(() => Listeners.GetBannerEventsListener(ProviderType.AMAZON));
    }

    [Fact]
    public void Other_phones_send_all_messages_to_one_object()
    {
        List<string> heard = [];
        var factory = new NimbusEventsListenerFactory(Platform.iOS, new AdsEventsDispatcher());
        factory.GetInterstitialEventsListener()?.SetOnInterstitialDismissed(() => heard.Add("interstitial"));
        factory.GetRewardedEventsListener()?.SetOnRewardedDismissed(() => heard.Add("rewarded"));
        var receiver = Scene.All<NimbusEventsListener>().Single();
        Assert.Same(receiver, factory.GetBannerEventsListener());
        Assert.Equal("AdsEventsListener/NimbusEventsListener", receiver.Object.Path);
        Assert.Null(factory.GetOfferWallEventsListener());
        receiver.Call("OnRewardedDismissed", null);
        Assert.Equal(["rewarded"], heard);
    }

    [Theory]
    [InlineData(1080, 2340, 1080, 2340, 440, 880, 137, 880, 100)]
    [InlineData(720, 1560, 1080, 2340, 440, 880, 137, 586, 150)]
    [InlineData(1080, 2340, -1, -1, 440, 880, 137, 880, 100)]
    [InlineData(1080, 2340, 0, 0, 440, 880, 137, 880, 100)]
    [InlineData(500, 800, 500, 800, 0, 320, 50, 320, 100)]
    [InlineData(1600, 2560, 1600, 2560, 320, 1456, 180, 1456, 100)]
    public void Banners_fit_the_phone(
        int width, int height, int nativeWidth, int nativeHeight, float dpi, int bannerWidth, int bannerHeight, int drawn, int moved)
    {
        (Machine.ScreenWidth, Machine.ScreenHeight, Machine.DotsPerInch) = (width, height, dpi);
        (Native.Answers["getDisplayWidth"], Native.Answers["getDisplayHeight"]) = (nativeWidth, nativeHeight);
        var helper = new AndroidHelper();
        Assert.Equal((bannerWidth, bannerHeight, drawn, moved),
            (helper.GetBannerWidthForNative(), helper.GetBannerHeightForNative(), helper.GetBannerWidthPx(true), helper.AdaptHorizontallyToPlatform(100)));
    }

    [Fact]
    public void The_main_mediator_joins_the_ads()
    {
        var repository = AldervaneServiceFactory.Register(new AdsAdapterRepository());
        var service = new MaxAdsMediatorService(repository, new(Privacy, Listeners), Privacy);
        service.RegisterAdapters(testMode: true, new("320", null));
        Assert.IsType<MaxManager>(repository.MainProviderManager);
        Assert.Same(repository.GetProviderAdapter(ProviderType.MAX), repository.GetMediatorAdapter(Aldervane.Ads.Api.Models.AdType.REWARDED));
        Assert.IsType<AndroidAmazonMaxAdapter>(repository.GetAmazonMediatorAdapter(ProviderType.MAX));
    }

    /// Writes the publisher's settings that ship with the game.
    static void Ship(string amazon)
    {
        const string Others =
            """{"providerType":"MAX","enabled":true,"adUnits":[{"adUnitId":"video","bundleId":"game"}]},{"providerType":"NIMBUS","enabled":true}""";
        object[] properties =
        [
            General("MAX"), General("NIMBUS"), General("AMAZON"),
            new { key = "adtype_config", configType = "AdsDemand-android", value = $"[{Others},{amazon}]", tags = new[] { "type_rewarded" } },
            new { key = "adtype_config", configType = "AdsDemand-android", value = $"[{Others}]", tags = new[] { "type_interstitial" } },
        ];
        var settings = new Dictionary<string, object> { ["AdsDemand-android"] = new { properties, timestamp = "2020-01-01T00:00:00Z" } };
        AtomicFile.Write(
            Path.Combine(Folders.Resources, "AldervaneConfig", "default-config.json"), System.Text.Json.JsonSerializer.Serialize(settings));
        CorrowinSdk.Start();

        static object General(string provider) => new
        {
            key = "general_config",
            configType = "AdsDemand-android",
            value = """{"enabled":true,"apiKey":"key","publisherKey":"publisher"}""",
            tags = new[] { $"provider_{provider}" },
        };
    }
}
