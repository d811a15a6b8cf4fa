using Hollyrest;
using Kinloft.Client.Config;
using Kinloft.Common.PlayerXp;
using Stage;
using Tollmere.Ads;
using Verrow.Common.Ads;

public class AdOfferTests : GameTest
{
    readonly FakeAds ads;

    public AdOfferTests()
    {
        Engine.Add<UserManager>().UserData.Profile = new ProfileData { PlayerXpState = new PlayerXpDto { Level = 5 } };
        Engine.Add<AdsManager>();
        ads = FakeAds.Start();
    }

    public override void Dispose()
    {
        ConfigService.Config.Remove("offerwall_sale_banner");
        FakeAds.End();
        base.Dispose();
    }

    StoreButtonAd Show(string id)
    {
        var button = Templates.Create("StoreButtonAd", canvas.Layers.Screens.Object)!.Get<StoreButtonAd>()!;
        button.SetData(StoreUtils.GetAdsItems().Find(item => item.Id == id));
        Frames(2);
        return button;
    }

    static List<string> Texts(SceneObject under) => [.. under.AllBelow<Label>().Select(static label => label.Text)];

    [Theory]
    [InlineData(true, 0, 5, true)]
    [InlineData(true, 1, 5, false)]
    [InlineData(true, 0, 6, false)]
    [InlineData(false, 0, 5, false)]
    public void The_first_video_of_a_day_is_announced_to_whom_it_pays_more(bool firstWatch, int watched, int level, bool expected)
    {
        (FakeAds.Video.FirstWatch, FakeAds.Video.WatchCount, FakeAds.Video.FirstDailyMinLevel) = (firstWatch, watched, level);
        var shown = Texts(Show(StoreUtils.Video).Object);
        Assert.Equal(expected, shown.Contains(StringConstants.Ads.FirstTagLabel));
    }

    [Fact]
    public void Videos_and_offers_have_their_place_in_the_store_also_while_there_are_none()
    {
        (ads.IsReady, ads.AreAdsBlocked) = (false, true);
        Assert.Equal([StoreUtils.Video, StoreUtils.OfferWall], StoreUtils.GetAdsItems().Select(static item => item.Id));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_hands_in_a_garden_goes_on_after_the_scene_and_where_there_is_none(bool isShown)
    {
        var manager = Engine.Get<AdsManager>()!;
        manager.PostSubmitAdsActiveCache = true;
        var over = manager.OnDesignSubmitPressed();
        Frames(2);
        Assert.False(over.IsCompleted);
        if (isShown) ads.Callbacks.OnInterstitialFinished!();
        else ads.Callbacks.OnInterstitialShowFailed!("NO_AD_READY");
        Complete(over);
    }

    [Fact]
    public void A_video_that_arrives_while_one_looks_can_be_watched_as_often_as_a_day_allows()
    {
        ads.IsReady = false;
        var button = Show(StoreUtils.Video);
        float Waiting() => button.Object.Below<EllipsisLabelAnimation>()!.Object.Get<CanvasGroup>()!.Alpha;
        Assert.Equal(1, Waiting());
        Finger.Tap(button);
        Answer(StringConstants.Ads.VideoNotAvailableTitle);

        ads.IsReady = true;
        Frames(20, seconds: 0.1);
        Assert.Equal(0, Waiting());
        for (int tap = 0; tap < 3; tap++)
        {
            Finger.Tap(button);
            FakeAds.Video.WatchCount++;
            // An earlier tap would be ignored as a double tap.
            Frames(60);
        }
        Answer(StringConstants.Ads.MaxWatchTitle);
        Assert.Equal([ConstAdsPlacements.StoreVideo, ConstAdsPlacements.StoreVideo], ads.Shown);
    }

    [Fact]
    public void Offers_pay_more_until_their_sale_ends_and_each_sale_is_new()
    {
        ConfigService.Config["offerwall_sale_banner"] = FakeAds.SaleUntil(Loop.UtcNow.AddSeconds(3));
        var button = Show(StoreUtils.OfferWall);
        Assert.Contains(StringConstants.Ads.CompleteOffersSale, Texts(button.Object));
        Assert.Equal("OfferWall_Sale_Spring", button.StoreItemData!.ViewID);
        Frames(50, seconds: 0.1);
        Assert.Contains(StringConstants.Ads.CompleteOffers, Texts(button.Object));
        Assert.DoesNotContain(button.Object.AllBelow<Pill>(), static pill => pill.Object.IsActive);
        Assert.Equal(StoreUtils.OfferWall, button.StoreItemData!.ViewID);

        // A sale without an end has no label with the remaining time.
        ConfigService.Config["offerwall_sale_banner"] = """{"start_end_times":{"Always":{"start":"2020-01-01 00:00:00"}}}""";
        button = Show(StoreUtils.OfferWall);
        Assert.Contains(StringConstants.Ads.CompleteOffersSale, Texts(button.Object));
        Assert.Equal(("OfferWall_Sale_Always", null), (button.StoreItemData!.ViewID, button.StoreItemData.SaleLabel));

        ads.IsReady = false;
        button = Show(StoreUtils.OfferWall);
        Assert.Contains(StringConstants.Ads.CompleteOffers, Texts(button.Object));
        ads.IsReady = true;
        Frames(20, seconds: 0.1);
        Assert.Contains(StringConstants.Ads.CompleteOffersSale, Texts(button.Object));
    }

    [Theory]
    [InlineData("Watch a video", true)]
    [InlineData("Not now", false)]
    public void A_video_for_a_little_more_is_shown_to_whom_says_yes(string answer, bool expected)
    {
        Engine.Get<AdsManager>()!.TryShowBonusAdsPopup(ConstAdsPlacements.DailyBonus);
        Frames(60);
        Finger.Tap(canvas.TopPopup!.AllBelow<Label>().First(label => label.Text == answer));
        Frames(60);
        Assert.Null(canvas.TopPopup);
        Assert.Equal(expected ? [ConstAdsPlacements.DailyBonus] : [], ads.Shown);
    }

    [Fact]
    public void One_that_cannot_be_shown_costs_neither_a_video_nor_the_time_until_the_next()
    {
        ConfigService.Config["default_rv_config"] = """{"Enabled":true,"DailyCap":2,"Cooldown":3600}""";
        var manager = Engine.Get<AdsManager>()!;
        manager.TryShowVideo();
        Assert.False(manager.IsAdsCooldownFinished(ConstAdsPlacements.StoreVideo));
        ads.Callbacks.OnRewardedShowFailed!("The gate is stuck");
        Assert.True(manager.IsAdsCooldownFinished(ConstAdsPlacements.StoreVideo));
        Assert.Equal(0, FakeAds.Video.WatchCount);
        Answer(StringConstants.Ads.VideoNotAvailableTitle);
    }

    /// Checks the text of the message and closes it.
    void Answer(string expected)
    {
        Frames(60);
        Assert.Contains(expected, Texts(canvas.TopPopup!));
        Finger.Tap(canvas.TopPopup!.AllBelow<Button>().First());
        Frames(60);
        Assert.Null(canvas.TopPopup);
    }
}
