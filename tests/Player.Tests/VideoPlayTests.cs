using Hollyrest;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Operations;
using Stage;
using Tollmere.Ads;
using Verrow.Common.Ads;
using Time = Tollmere.Time;

/// Tests rewarded videos with the game's own ad network and the local server.
public class VideoPlayTests : PlayingTest
{
    static AdsManager Ads => Engine.Get<AdsManager>()!;

    static void UntilReady(string placement = ConstAdsPlacements.StoreVideo) => Until(() => Ads.IsAdsReady(placement), $"there is a video for {placement}");

    /// Waits until the music can be heard, and checks that it goes on.
    static void UntilMusic()
    {
        var music = Engine.Get<AudioManager>()!.Player[AudioPlayer.Channel.MUSIC];
        Until(() => music is { IsPlaying: true, Output.Gain: > 0 }, "there is music");
        double before = music.Position;
        Frames(2);
        Assert.NotEqual(before, music.Position);
    }

    /// Watches the video that was just requested, to its end unless the player leaves. The music must go on afterwards.
    static void Watch(bool leave = false)
    {
        double asked = Loop.UnscaledNow;
        Until(static () => Canvas.TopPopup?.Get<HouseAdPopup>() is { IsAnimating: false });
        Assert.InRange(Loop.UnscaledNow - asked, 0, 0.5);
        if (leave) Tap("closeButton");
        Until(static () => !Canvas.HasOpenPopupOfType<HouseAdPopup>());
        UntilMusic();
    }

    static void OpenStore()
    {
        UntilReady();
        Engine.Get<StoreManager>()!.ShowStorePopup();
        Until(static () => Canvas.TopPopup?.Get<StorePopup>() is { IsAnimating: false });
        Tap("Free");
        Frames(60);
    }

    static void TapVideo()
    {
        UntilReady();
        Frames(90);
        // The button is found by its name, because the store may be refilled at any moment.
        Tap(nameof(StoreButtonAd));
    }

    /// The store is refilled when a new day begins, for example.
    [Fact]
    public void A_tap_counts_also_while_the_store_fills_its_shelves_anew()
    {
        OpenStore();
        Pointers.Press(0, Finger.Middle(Canvas.TopPopup!.Below<StoreButtonAd>()!.Object));
        EventManager.Invoke(UIEvent.RefreshStore);
        Frames(3);
        Pointers.Release(0);
        Watch();
    }

    [Fact]
    public void The_store_pays_three_videos_a_day_and_new_ones_after_midnight()
    {
        OpenStore();
        int before = Diamonds;
        foreach (int paid in (int[])[150, 225, 300])
        {
            TapVideo();
            Watch();
            Until(() => Diamonds == before + paid);
            Until(static () => !EffectsLayerController.Controller!.IsAnimating);
        }
        TapVideo();
        Until(static () => PopupText.Contains(StringConstants.Ads.MaxWatchTitle));
        Tap(StringConstants.Ok);

        Loop.UtcNow = Loop.UtcNow.Date.AddDays(1).AddMinutes(1);
        Until(static () => Ads.StoreVideoData is { WatchCount: 0, IsFirstWatch: true });
        Until(static () => Canvas.TopPopup?.Get<StorePopup>() is not null);
        // The next day's offers may push the video out of sight. The tab scrolls to it.
        Tap("Free");
        TapVideo();
        Watch();
        Until(() => Diamonds == before + 450);
    }

    [Fact]
    public void Videos_of_a_day_that_the_clock_has_taken_back_cost_none_of_the_real_ones()
    {
        UntilReady();
        var today = Loop.UtcNow;
        Loop.UtcNow = today.AddDays(3);
        for (int seen = 1; seen <= Ads.StoreVideoData.DailyWatchLimit; seen++)
        {
            UntilReady();
            Assert.True(Ads.TryShowVideo().IsAvailable);
            Watch();
            Until(() => Ads.StoreVideoData.WatchCount == seen && LocalStorage.GetFlags("videoClaims").Count == 0);
        }
        Loop.UtcNow = today.AddMinutes(5);
        Until(static () => Ads.IsRVAvailable(ConstAdsPlacements.StoreVideo) && Ads.StoreVideoData.WatchCount == 0);
    }

    /// A server that reports an old day has the same effect as a clock that is ahead.
    [Fact]
    public void A_day_that_is_over_by_the_clock_is_asked_about_only_now_and_then()
    {
        UntilReady();
        int answers = 0;
        Canvas.Listen(GameEvent.OnAdsVideoAdsConfigurationLoaded, () => answers++);
        Time.Offset = 2 * Time.Day;
        try
        {
            Until(() => answers > 0);
            Complete(Task.Delay(1000));
        }
        finally { Time.Offset = 0; }
        Assert.Equal(1, answers);
    }

    [Fact]
    public void Whoever_leaves_early_gets_nothing_and_loses_nothing()
    {
        OpenStore();
        int before = Diamonds;
        TapVideo();
        Watch(leave: true);
        Until(static () => PopupText.Contains(StringConstants.Ads.VideoInterruptedTitle));
        Assert.Equal((before, 0), (Diamonds, Ads.StoreVideoData.WatchCount));
    }

    [Fact]
    public void A_video_that_a_link_leads_away_from_doesnt_come_back_for_nothing()
    {
        UntilReady();
        Ads.TryShowVideo();
        Until(static () => Canvas.TopPopup?.Get<HouseAdPopup>() is { IsAnimating: false });
        Links.Open($"{LinkData.UriPrefix}StorePopup");
        Until(static () => PopupText.Contains(StringConstants.Ads.VideoInterruptedTitle));
        Tap(StringConstants.Ok);
        Until(static () => Canvas.TopPopup?.Get<StorePopup>() is { IsAnimating: false });
        Canvas.CloseCurrentPopup();
        Frames(5);
        Assert.False(Canvas.HasOpenPopupOfType<HouseAdPopup>());
    }

    [Fact]
    public void Whoever_has_watched_the_last_video_of_the_day_elsewhere_is_told()
    {
        OpenStore();
        int before = Diamonds;
        InDatabase(data => data.Run($"""
            INSERT INTO Videos (Player, Place, Day, Count)
            VALUES ({AuthServices.UserId}, {ConstAdsPlacements.StoreVideo}, {Server.Clock.Now.Date}, 3)
            """));
        TapVideo();
        Watch();
        Until(static () => PopupText.Contains(StringConstants.Ads.MaxWatchTitle));
        Until(static () => Ads.StoreVideoData.IsUsedUp);
        Assert.Equal(before, Diamonds);
        TakeErrors();
    }

    [Fact]
    public void A_video_follows_the_gift_also_on_a_morning_that_began_with_a_box()
    {
        // At level 10, the game would ask for a rating.
        Complete(UserServices.SetLevel(11));
        Server.Controls.Give(AuthServices.UserId, Goods.SeedPackBox(Hollyrest.Backend.Content.SeedBox.Mixed, 1).CommodityKey!, 1);
        End();
        Begin();
        foreach (string popup in (string[])[nameof(NurtureSeedPackBoxPopup), nameof(LoginRewardPopup)])
        {
            Until(() => Canvas.IsTopPopup(popup) && Canvas.TopPopup!.Get<Panel>() is { IsAnimating: false }, $"{popup} is there");
            UntilReady(ConstAdsPlacements.DailyBonus);
            Frames(300);
            // The gift was claimed while its popup was open.
            Assert.Equal(popup != nameof(LoginRewardPopup), Engine.Get<LoginRewardManager>()!.DailyRewardData!.IsClaimable);
            EventManager.Invoke(InputEvent.OnBackPressed);
        }
        Until(static () => Canvas.IsTopPopup<RvBonusPopup>());
    }

    [Fact]
    public void Nothing_is_missing_in_the_neighbours_garden_however_much_lies_in_memory()
    {
        var (assets, content) = (Engine.Get<AssetManager>()!, GlobalData.GameData!);
        string[] things = [content.Items[2001]!.Prefab!, content.Items[2002]!.Prefab!];
        var first = assets.GetAsset(things[0])!;
        Until(() => first.IsDone);
        first.Size = 100 << 20;
        var garden = Complete(VisitedGarden.Load(content.Challenges[1032]!.Scene!, things))!;
        Assert.All(garden.Scene.Spawners.Take(things.Length), static slot => Assert.NotNull(slot.Instance));
        garden.Destroy();
    }

    [Fact]
    public void Each_player_on_a_device_has_his_own_videos()
    {
        static void BeginAs(string environment)
        {
            End();
            LocalStorage.SaveConfig("environment", environment);
            Begin();
            UntilReady();
        }
        UntilReady();
        int player = AuthServices.UserId, limit = Ads.StoreVideoData.DailyWatchLimit;
        for (int seen = 1; seen <= limit; seen++)
        {
            UntilReady();
            Assert.True(Ads.TryShowVideo().IsAvailable);
            Watch();
            Until(() => Ads.StoreVideoData.WatchCount == seen);
        }
        Assert.False(Ads.IsAdsAvailable(ConstAdsPlacements.StoreVideo));

        BeginAs("QA");
        Assert.NotEqual(player, AuthServices.UserId);
        Assert.True(Ads.StoreVideoData is { WatchCount: 0, IsFirstWatch: true });
        Assert.True(Ads.TryShowVideo().IsAvailable);
        Watch();
        Until(static () => Ads.StoreVideoData.WatchCount == 1);

        BeginAs("Dev");
        Assert.Equal((player, limit), (AuthServices.UserId, Ads.StoreVideoData.WatchCount));
    }

    [Fact]
    public void The_publisher_can_close_a_place_to_one_player()
    {
        var publisher = new ServerConsole(Server);
        string place = $"{AuthServices.UserId} AdsSupplyConfig properties";
        UntilReady();
        Assert.Equal("Done", publisher.Answer($$"""tune {{place}} {"enabled": false} type_rewarded,placement_store_rewarded"""));
        End();
        Begin();
        UntilReady(ConstAdsPlacements.DailyBonus);
        Assert.False(Ads.IsAdsReady(ConstAdsPlacements.StoreVideo));

        Assert.Equal("Done", publisher.Answer($"untune {place} type_rewarded,placement_store_rewarded"));
        End();
        Loop.UtcNow += TimeSpan.FromMinutes(61);
        Begin();
        UntilReady();
    }

    [Fact]
    public void Who_is_spared_ads_waits_for_none_among_his_letters()
    {
        ReachLevel(6);
        DismissLevelUps();
        new ServerConsole(Server).Answer($$"""tune {{AuthServices.UserId}} PlayerShieldConfig-android all {"predicate":"1 == 1"} rule_static""");
        End();
        Begin();
        DismissLevelUps();
        var profile = Show<ProfileScreen>();
        Tap("Inbox");
        Until(static () => Aldervane.Ads.AdsPackage.AdsApi is { AreAdsBlocked: true } ads && ads.IsInitialized());
        Until(() => profile.Inbox.Count > 0 && profile.Object.Below<InboxItemLayout>() is not null);
        Frames(5);
        Assert.Null(profile.Object.Below<RVInboxItemLayout>());
    }

    [Fact]
    public void After_the_last_video_that_the_publisher_allows_the_open_store_shows_that_there_is_none()
    {
        new ServerConsole(Server).Answer($$"""
            tune {{AuthServices.UserId}} AdsSupplyConfig properties {"cappingRules":[{"impressions":1,"period":1,"unit":"DAY"}]} type_rewarded
            """);
        End();
        Begin();
        OpenStore();
        TapVideo();
        Watch();
        Until(static () => Canvas.TopPopup?.Get<StorePopup>() is not null
            && Canvas.TopPopup.Below<StoreButtonAd>()?.Object.Below<EllipsisLabelAnimation>()!.Object.Get<CanvasGroup>() is { Alpha: 1 });
    }

    [Fact]
    public void The_film_of_a_plant_outbids_a_visit_and_then_it_is_the_neighbours_turn()
    {
        Until(static () => INativeCode.Current.Call("com.aldervane.ads.NimbusBridge", "isRewardedAvailableNimbus") is true, "there is a film");
        Assert.Null(Complete(PlantGrowthAd.Prepare(floorPrice: 100)));
        int before = Diamonds;
        Ads.TryShowVideo();
        Until(static () => Canvas.TopPopup?.Get<PlantGrowthAdPopup>() is not null);
        Watch();
        Until(() => Diamonds == before + 150);
        UntilReady();
        Ads.TryShowVideo();
        Until(static () => Canvas.TopPopup?.Get<GardenVisitAdPopup>() is not null);
        Watch(leave: true);

        var competitions = ListEvents("sys.ad_competition").ConvertAll(static one => one.Parameters);
        Assert.Equal(["nimbus", "max"], competitions.Select(static one => one["mediator_won"].GetString()));
        Assert.All(competitions, static one => Assert.Equal("rtb_enabled", one["engine_status"].GetString()));
        // The floor price contains the publisher's estimate.
        Assert.Equal(2.2, competitions[0]["floor_price_nimbus"].GetDouble(), 3);
    }

    /// Until then, the day's limit may have been reached without the game's knowledge, and the server wouldn't pay for the video.
    [Fact]
    public void There_is_no_video_before_the_server_has_said_what_it_pays()
    {
        using var line = BeginOnBadLine(dropsResponsesOf: "rewarded-ads/verrow-config");
        // Screens that offer a video make the same calls.
        Assert.False(Ads.IsRVAvailable(ConstAdsPlacements.StoreVideo) && Ads.IsAdsReady(ConstAdsPlacements.StoreVideo));
        Until(static () => AdsManager.HasVideos);
        Frames(60);
        Assert.False(Ads.TryShowVideo().IsAvailable);
        line.DropsResponsesOf = null;
        UntilReady();
        TakeErrors();
    }

    /// The response to the claim is lost, and then the game is closed.
    [Fact]
    public void What_was_watched_is_paid_once_also_after_a_restart()
    {
        using var line = BeginOnBadLine();
        UntilReady();
        int before = Diamonds;
        line.DropsResponsesOf = "rewarded-ads/claim";
        Ads.TryShowVideo();
        Watch();
        Until(() => InDatabase(data => data.Any($"SELECT 1 FROM Videos WHERE Player = {AuthServices.UserId}")));
        End();
        line.DropsResponsesOf = null;
        Begin();
        Until(() => Diamonds == before + 150);
        Until(static () => LocalStorage.GetFlags("videoClaims").Count == 0);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Assert.Equal((before + 150, 1), (Diamonds, Ads.StoreVideoData.WatchCount));
        TakeErrors();
    }

    [Fact]
    public void A_letter_brings_a_video_that_is_gone_once_it_was_watched_or_thrown_away()
    {
        // At level 5, the game would ask for a rating.
        ReachLevel(6);
        DismissLevelUps();
        UntilReady(ConstAdsPlacements.InboxRV);
        int before = Diamonds;
        var profile = Show<ProfileScreen>();
        Tap("Inbox");
        Until(() => profile.Object.Below<RVInboxItemLayout>() is not null);
        Tap("A short film");
        Watch();
        Until(() => Diamonds == before + 100);
        Until(static () => !EffectsLayerController.Controller!.IsAnimating);
        Assert.False(Ads.IsRVAvailable(ConstAdsPlacements.InboxRV));
    }

    [Fact]
    public void Whoever_sends_a_video_away_after_a_gift_is_offered_one_after_the_next()
    {
        // An invitation to a team would open first.
        Engine.Get<CoopManager>()!.Destroy();
        ReachLevel(5);
        UntilReady(ConstAdsPlacements.DailyBonus);
        Ads.TryShowBonusAdsPopup(ConstAdsPlacements.DailyBonus);
        Until(static () => Canvas.TopPopup?.Get<RvBonusPopup>() is { IsAnimating: false });
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Until(static () => Canvas.TopPopup?.Get<RvBonusPopup>() is null);
        Assert.True(Ads.ShouldShowBonusPopup(ConstAdsPlacements.DailyBonus));
    }

    [Fact]
    public void After_the_daily_gift_a_video_brings_a_little_more()
    {
        // An invitation to a team would open first.
        Engine.Get<CoopManager>()!.Destroy();
        bool isClaimed = false;
        EventManager.AddListener(NUFEvent.LoginRewardClaimed, () => isClaimed = true);
        ReachLevel(5);
        UntilReady(ConstAdsPlacements.DailyBonus);
        int before = Diamonds;
        // The gift is claimed above the store, which comes back afterwards.
        Engine.Get<StoreManager>()!.ShowStorePopup();
        Until(static () => Canvas.TopPopup?.Get<StorePopup>() is { IsAnimating: false });
        Engine.Get<LoginRewardManager>()!.ShowPopup(null);
        Until(() => isClaimed && Canvas.TopPopup?.Get<LoginRewardPopup>() is { IsAnimating: false } && !EffectsLayerController.Controller!.IsAnimating);
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Until(static () => Canvas.TopPopup?.Get<RvBonusPopup>() is { IsAnimating: false });
        Tap("Watch a video");
        Watch();
        Until(() => Diamonds == before + 100);
        Assert.Equal("VideoAdsReward", $"{Server.Controls.ListEvents("economy.transaction")[^1].Parameters["transaction_subtype"]}");

        // The analytics events cover every step from the request to the reward.
        string[] told = [.. ListEvents("sys.ad_").Select(static one => one.Name["sys.ad_".Length..])];
        string[] steps = ["load_requested", "loaded", "display_requested", "will_display", "displayed", "rewarded", "dismissed"];
        Assert.All(steps, step => Assert.Contains(step, told));
        Assert.Equal(steps, steps.OrderBy(step => Array.IndexOf(told, step)));
    }
}
