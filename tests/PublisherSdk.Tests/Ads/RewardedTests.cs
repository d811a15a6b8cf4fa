using Aldervane.Ads.Api.Models;

public class RewardedTests : AdsTest
{
    void Show(Placement? placement = null)
    {
        Api.ShowRewarded(placement ?? Store);
        Phone.Ready.Clear();
        Phone.Tell("Max", "Rewarded", "Shown", MaxAd);
    }

    [Fact]
    public void A_video_is_loaded_shown_and_rewarded_and_the_next_is_fetched()
    {
        Set("AdsSupplyConfig", "properties",
            """{"rewardOptions":[{"probability":1,"currency":"diamonds","quantity":50,"signature":""}]}""", "type_rewarded", "placement_store_rewarded");
        Start();
        Assert.Equal("OfferWallInitSuccess, InitializationFinished", TakeTold());
        Assert.False(Api.IsRewardedAvailable(Store));
        TakeEvents();
        Phone.Load("Max", "Rewarded");
        Assert.True(Api.IsRewardedAvailable(Store));
        Show();
        Assert.True(Api.IsFullScreenAdShowing());
        Phone.Tell("Max", "Rewarded", "UserRewarded", "currencyType&:&coins&,&amount&:&1");
        Phone.Tell("Max", "Rewarded", "Dismissed");
        Assert.False(Api.IsAnyAdShowing());
        Assert.Equal(
            "RewardedAvailable, RewardedWillShow admob roses, RewardedShown, RewardedShownWithInfo roses, "
            + "RewardedReward coins 1, RewardedRewardGiven diamonds, RewardedFinished", TakeTold());

        var events = TakeEvents();
        Assert.Equal(
            "loaded, competition, display_requested, will_display, displayed, rewarded, dismissed, load_requested",
            string.Join(", ", events.Select(static one => one.Name["sys_ad_".Length..])));
        var (loaded, displayed, rewarded) = (events[0].Parameters, events[4].Parameters, events[5].Parameters);
        Assert.Equal(loaded["load_funnel_id"], displayed["load_funnel_id"]);
        string[] keys = ["display_placement", "ad_network", "ad_unit_id", "ad_mediator", "impression_revenue", "impression_precision", "network_placement_id"];
        Assert.Equal("store_rewarded admob unit max 0.002 exact line", string.Join(' ', keys.Select(key => displayed[key])));
        Assert.Equal(("diamonds", 50), (rewarded["reward_item"], rewarded["reward_quantity"]));

        Phone.Load("Max", "Rewarded");
        Assert.Equal("RewardedAvailable", TakeTold());
    }

    [Fact]
    public void Whoever_asks_for_a_load_hears_once_of_an_ad()
    {
        Start();
        TakeTold();
        Api.LoadRewarded();
        Assert.Equal("", TakeTold());
        Phone.Load("Max", "Rewarded");
        Assert.Equal("RewardedLoaded, RewardedAvailable", TakeTold());
        Phone.Load("Max", "Rewarded");
        TakeEvents();
        Api.LoadRewarded();
        Assert.Equal("RewardedLoaded", TakeTold());
        Assert.Equal("load_opp_skipped ALREADY_LOADED", TakeEvents("reason"));
    }

    [Theory]
    [InlineData("", true, "NO_AD_READY", "AdsSupplyConfig", "other", "")]
    [InlineData("Ads Supply", false, "AD_DISABLED", "AdsSupplyConfig", "ads_enabled", "false")]
    [InlineData("Ads Supply", false, "AD_DISABLED", "AdsSupplyConfig", "properties", """{"enabled":false}""")]
    [InlineData("Ads Supply", false, "EXCLUDED_OPPORTUNITY", "AdsSupplyConfig", "properties", """{"opportunities":[2,5]}""")]
    [InlineData("Ads Supply", false, "EXCLUDED_OPPORTUNITY", "AdsSupplyConfig", "properties", """{"opportunitiesPerAd":3}""")]
    [InlineData("""Player Shield - {"id":"rule-0","version":"3","predicate":"1 < 2"}""", true, "AD_DISABLED",
        "PlayerShieldConfig-android", "rule", """{"predicate":"1 < 2"}""")]
    public void A_show_is_refused_for_a_reason(string detail, bool isEligible, string reason, string configType, string key, string value)
    {
        Set(configType, key, value, configType.StartsWith("Player") ? ["rule_dynamic"] : []);
        Start();
        TakeTold();
        TakeEvents();
        var placement = Api.CreatePlacement(null, null, 3);
        Assert.Equal(isEligible, Api.IsRewardedEligible(placement));
        Api.ShowRewarded(placement);
        Assert.Equal($"RewardedShowFailed {reason}", TakeTold());
        var skipped = Assert.Single(TakeEvents());
        Assert.Equal(
            ("sys_ad_display_opp_skipped", reason, detail, "none"),
            (skipped.Name, skipped.Parameters["reason"], skipped.Parameters["reason_detail"], skipped.Parameters["display_placement"]));
    }

    [Fact]
    public void Failed_loads_are_repeated_after_ever_longer_pauses()
    {
        Start();
        List<double> pauses = [];
        for (int i = 0; i < 8; i++)
        {
            Phone.Calls.Clear();
            Phone.Tell("Max", "Rewarded", "LoadFailed", """{"reason":"no_fill"}""");
            double failed = Loop.Now;
            while (!Phone.Calls.Contains("loadRewardedMax")) Frames(1, 0.25);
            pauses.Add(Math.Round(Loop.Now - failed));
            if (i == 6) Phone.Tell("Max", "Rewarded", "Loaded", MaxAd);
            if (i == 6) Api.LoadRewarded();
        }
        Assert.Equal([2, 4, 8, 16, 32, 64, 64, 2], pauses);
    }

    [Fact]
    public void What_a_network_tells_late_or_not_at_all_leaves_nobody_waiting()
    {
        Start();
        Phone.Load("Max", "Rewarded");
        TakeTold();
        Api.ShowRewarded(Store);
        Phone.Ready.Clear();
        Pass(9);
        Assert.True(Api.IsRewardedShowing());
        Pass(2);
        Assert.Equal("RewardedWillShow admob roses, RewardedFinished", TakeTold());
        TakeEvents();
        Phone.Tell("Max", "Rewarded", "Shown", "{}");
        Phone.Tell("Max", "Rewarded", "Dismissed");
        Assert.Equal("", TakeTold());
        Assert.Equal("displayed, dismissed NONE, load_requested", TakeEvents("reason"));

        Phone.Load("Max", "Rewarded");
        Api.ShowRewarded(Store);
        Phone.Tell("Max", "Rewarded", "ShowFailed", """{"reason":"melted","reason_detail":"away"}""");
        Assert.Equal("RewardedAvailable, RewardedWillShow admob roses, RewardedShowFailed UNSPECIFIED, RewardedAvailable", TakeTold());
        Assert.Contains("display_failed melted away", TakeEvents("reason_detail"));
    }

    [Fact]
    public void Ads_at_a_place_are_counted_for_each_player_and_over_a_restart()
    {
        Set("AdsSupplyConfig", "properties",
            """{"cappingRules":[{"impressions":2,"period":1,"unit":"DAY"},{"impressions":1,"period":1,"unit":"hour"}]}""", "type_rewarded");
        Start();
        var users = AldervaneServiceFactory.GetService<UserIdProvider>();
        users.UserIdChanged("rosa");
        Watch();
        Assert.True(Api.IsRewardedEligible(Store));
        Watch();
        Assert.False(Api.IsRewardedEligible(Store));
        Assert.True(Api.IsRewardedEligible(new("inbox_rv", null)));
        Assert.Equal(Loop.UtcNow.AddDays(1), Api.GetRewardedNextOpportunity(Store).NextTime!.Value, TimeSpan.FromMinutes(1));
        users.UserIdChanged("emil");
        Assert.True(Api.IsRewardedEligible(Store));

        Start();
        Assert.True(Api.IsRewardedEligible(Store));
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("rosa");
        Assert.False(Api.IsRewardedEligible(Store));
        Loop.UtcNow += TimeSpan.FromHours(25);
        Assert.True(Api.IsRewardedEligible(Store));

        void Watch()
        {
            Phone.Load("Max", "Rewarded");
            Show();
            Phone.Tell("Max", "Rewarded", "Dismissed");
        }
    }
}
