using AldervaneAds;

public class BannerTests : AdsTest
{
    [Fact]
    public void A_banner_shows_itself_gives_way_to_the_next_and_to_anything_larger()
    {
        Start();
        TakeTold();
        Api.LoadAndShowBanner(Store, 10, 20);
        Assert.Equal(["setBannerPlacementMax", "setBannerLayoutMax", "loadBannerMax"], Phone.Calls[^3..]);
        Api.LoadAndShowBanner(Store, 10, 20);
        Appear("roses");
        Assert.Equal("BannerLoaded admob, BannerLoadedWithInfo roses, BannerWillShow admob roses, BannerShown", TakeTold());
        Assert.True(Api.IsBannerShowing());
        TakeEvents();
        Appear("tulips");
        Assert.Equal("dismissed False, load_requested True, display_requested True, loaded True, will_display True, displayed True",
            TakeEvents("from_refresh"));
        TakeTold();
        Api.ShowInterstitial(null);
        Assert.Equal("BannerFinished OTHER_AD_TYPE_WILL_BE_DISPLAYED, InterstitialShowFailed NO_AD_READY", TakeTold());
        Assert.False(Api.IsBannerShowing());

        void Appear(string creative)
        {
            Phone.Load("Max", "Banner", MaxAd.Replace("roses", creative));
            Phone.Tell("Max", "Banner", "WillShow");
            Phone.Tell("Max", "Banner", "Shown");
        }
    }

    [Fact]
    public void Who_wants_to_know_hears_how_the_game_ran_beneath_a_banner()
    {
        Start();
        AldervaneServiceFactory.Register(CorrowinSdk.CarrierObject.Add<FpsReporter>());
        Api.LoadAndShowBanner(null, 0, 0);
        Phone.Load("Max", "Banner");
        Phone.Tell("Max", "Banner", "WillShow");
        Phone.Tell("Max", "Banner", "Shown");
        foreach (double seconds in new[] { 0.02, 0.04, 0.02 }) Frames(1, seconds);
        TakeEvents();
        Api.HideBanner();
        var dismissed = Assert.Single(TakeEvents()).Parameters;
        Assert.Equal("37.50 50.00 25.00 41.67 208.33", string.Join(' ',
            new[] { "avg", "max", "min", "welford_mean", "welford_variance" }.Select(key => ((float)dismissed[$"fps_{key}"]!).ToString("0.00"))));
    }

    [Fact]
    public void Where_the_mediator_has_no_banner_the_bidder_may_have_one()
    {
        SetBidding();
        Start();
        TakeTold();
        Api.LoadAndShowBanner(null, 0, 0);
        Phone.Tell("Max", "Banner", "LoadFailed", """{"reason":"NO_FILL"}""");
        Assert.Equal(("loadBannerNimbus", ""), (Phone.Calls[^1], TakeTold()));
        Phone.Tell("Nimbus", "Banner", "LoadFailed", """{"reason":"TIMEOUT"}""");
        Assert.Equal("BannerLoadFailed TIMEOUT", TakeTold());
    }

    [Fact]
    public void A_banner_that_was_only_loaded_waits_to_be_shown()
    {
        Start();
        TakeTold();
        Api.LoadBanner(null);
        Phone.Load("Max", "Banner");
        Api.LoadBanner(null);
        Assert.Equal("BannerLoaded admob, BannerLoadedWithInfo roses, BannerLoaded admob, BannerLoadedWithInfo roses", TakeTold());
        Assert.True(Api.IsBannerAvailable(null));
        Api.ShowBanner(null, 0, 0);
        Assert.Equal("BannerWillShow admob roses", TakeTold());
        TakeEvents();
        Api.HideBanner();
        Assert.Equal("display_failed AD_CANCELED", TakeEvents("reason"));

        Phone.Ready.Clear();
        Api.LoadAndShowBanner(null, 0, 0);
        TakeEvents();
        Api.HideBanner();
        Assert.Equal("display_failed AD_CANCELED, load_failed AD_CANCELED", TakeEvents("reason"));
    }
}
