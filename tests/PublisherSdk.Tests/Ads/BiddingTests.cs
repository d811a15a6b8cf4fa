/// Tests the competition between the mediator's ad and that of a bidder.
public class BiddingTests : AdsTest
{
    static string Bid(double cpm) => FormattableString.Invariant($$"""{"auction_id":"a1","network":"APS","bid_raw":{{cpm}},"creative_id":"tulips"}""");

    [Theory]
    [InlineData(2.74, "max")]
    [InlineData(2.75, "nimbus")]
    public void The_bidder_wins_when_he_pays_more_than_the_mediator(double bid, string winner)
    {
        SetBidding();
        Set("AdsDemand-android", "adtype_config", """
            [{"providerType":"MAX","enabled":true,"adUnits":[{"adUnitId":"unit","bundleId":"b"}]},
            {"providerType":"NIMBUS","enabled":true,"paddings":[{"paddingType":"above","padding":90,"minCpm":1},
            {"paddingType":"BETWEEN","padding":25,"minCpm":1,"maxCpm":5}]}]
            """, "type_rewarded");
        Set("AdsConfig-android", "rtb_extra_padding_percent", "12.5", "type_rewarded", "net_admob");
        Start();
        Phone.Load("Max", "Rewarded");
        Assert.Contains("loadRewardedNimbus", Phone.Calls);
        Phone.Load("Nimbus", "Rewarded", Bid(bid));
        TakeEvents();
        Api.ShowRewarded(Store);
        var events = TakeEvents();
        var competition = events.Single(static one => one.Name == "sys_ad_competition").Parameters;
        Assert.Equal((winner, 2.75f, "rtb_enabled"), (competition["mediator_won"], competition["floor_price_nimbus"], competition["engine_status"]));
        Assert.Equal(winner, events.Single(static one => one.Name == "sys_ad_will_display").Parameters["ad_mediator"]);
        Assert.Contains(winner == "max" ? "showRewardedMax" : "showRewardedNimbus", Phone.Calls);
        if (winner == "max") return;
        Phone.Tell("Nimbus", "Rewarded", "Shown", Bid(bid));
        var displayed = TakeEvents()[0].Parameters;
        Assert.Equal(
            ("amazon", "tulips", "max", 0.002),
            (displayed["ad_network"], displayed["creative_id"], displayed["ad_mediator_competitor"], displayed["impression_revenue_competitor"]));
    }

    [Fact]
    public void A_bid_that_has_lost_three_times_makes_room_for_another()
    {
        SetBidding();
        Start();
        for (int lost = 1; lost <= 3; lost++)
        {
            Phone.Load("Max", "Rewarded");
            if (lost == 1) Phone.Load("Nimbus", "Rewarded", Bid(1));
            Assert.DoesNotContain("dismissRewardedNimbus", Phone.Calls);
            Api.ShowRewarded(Store);
            Phone.Ready.Remove("RewardedMax");
            Phone.Tell("Max", "Rewarded", "Dismissed");
        }
        Assert.Contains("dismissRewardedNimbus", Phone.Calls);
    }

    [Fact]
    public void When_the_mediator_has_nothing_the_bidder_need_not_offer_much()
    {
        SetBidding();
        Start();
        Phone.Tell("Max", "Interstitial", "LoadFailed", """{"reason":"NO_FILL"}""");
        Phone.Load("Nimbus", "Interstitial", Bid(0.01));
        Api.ShowInterstitial(null);
        Assert.Contains("showInterstitialNimbus", Phone.Calls);
        Assert.Contains("InterstitialWillShow amazon tulips", Told);
        // The bidder never reports the end of the ad, so a timeout closes it.
        Pass(66);
        Assert.Contains("dismissInterstitialNimbus", Phone.Calls);
        Assert.Contains("InterstitialFinished", Told);
    }
}
