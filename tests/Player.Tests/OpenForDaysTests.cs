using Hollyrest;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Stage;
using Tollmere;

/// Somebody leaves the game open, and days, weeks and offers end meanwhile.
public class OpenForDaysTests : PlayingTest
{
    static DateTime Midnight => Loop.UtcNow.Date.AddDays(1);

    [Fact]
    public void As_one_challenge_ends_the_feed_has_the_next()
    {
        var ending = ChallengeUtils.GetLive().MinBy(static one => one.End)!;
        Loop.UtcNow = Time.ToUtcTime(ending.End - 1);
        Until(() => ChallengeFeedScroller.Container!.FindIndex<ChallengeData>(next => next.Start == ending.End) >= 0);
    }

    /// The store also refreshes every hour. This test takes place between two refreshes.
    [Fact]
    public void At_midnight_the_store_has_new_things_and_sells_again_what_was_bought()
    {
        Loop.UtcNow = Midnight.AddMinutes(-10);
        Until(static () => TodaysBundle?.End == Time.ToLong(Midnight));
        Frames(60);
        Server.Controls.Give(AuthServices.UserId, "1_2", 500);
        Complete(Engine.Get<UserManager>()!.ReconcileWallet());
        Assert.True(Complete(Store.BuyStoreItem(Store.GetStoreItemData("Diamonds_Few")!)).Success);
        Until(static () => Store.GetStoreItemData("Diamonds_Few")!.IsClaimed);

        Loop.UtcNow = Midnight;
        Until(static () => !Store.GetStoreItemData("Diamonds_Few")!.IsClaimed && TodaysBundle?.End == Time.ToLong(Midnight));
    }

    static StoreManager Store => Engine.Get<StoreManager>()!;
    static StoreItemData? TodaysBundle => Store.GetStoreFront("BundlesContext")?.Items.Find(static item => item.End > 0);

    [Fact]
    public void A_gift_that_was_left_until_its_week_was_over_is_the_first_of_the_next()
    {
        var begun = Loop.UtcNow.Date.AddDays(-6);
        InDatabase(data => data.Run($"INSERT INTO DailyGifts (Player, Day) VALUES ({AuthServices.UserId}, {begun})"));
        var gifts = Engine.Get<LoginRewardManager>()!;
        Complete(gifts.FetchProgress());
        Assert.Equal((true, 1), (gifts.DailyRewardData!.IsClaimable, gifts.DailyRewardData.RewardTrackData.Progress));

        Loop.UtcNow = Midnight;
        Until(() => gifts.DailyRewardData.RewardTrackData.Progress == 0);
        Assert.NotEmpty(Complete(gifts.TryClaimDaily())!);
    }

    [Fact]
    public void Rounds_of_voting_are_paid_again_the_next_day()
    {
        for (int round = 0; round < Prices.PaidRounds; round++)
            InDatabase(data => data.Run($"""
                INSERT INTO Rounds (Player, Challenge, Entries, Begun, Finished, IsPaid)
                VALUES ({AuthServices.UserId}, 0, {"none"}, {Loop.UtcNow}, {Loop.UtcNow}, 1)
                """));
        var votes = Engine.Get<VoteManager>()!;
        Assert.True(Complete(votes.GetVotingPairs()).IsSuccess);
        Assert.True(votes.IsRewardCapHit);
        var screen = Show<VotePreScreen>();
        Until(() => Find("capReward") is { ActiveSelf: true });
        Loop.UtcNow = Midnight;
        Until(() => Find("capReward") is { ActiveSelf: false } && Find("rewardLabel")!.Get<Label>()!.PlainText != "");

        SceneObject? Find(string name) => screen.Object.Find(name);
    }

    /// Another screen is open, because the feed would refresh the offers by itself. The game's clock may be a little behind the server's, because times are
    /// rounded to seconds and responses take time.
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void One_offer_follows_the_other_wherever_the_player_is(int secondsBehind)
    {
        ReachLevel(3);
        var offers = Engine.Get<EndlessOfferManager>()!;
        Complete(offers.FetchProgress());
        Until(() => offers.GetVisibleEndlessOffers().Count == 1);
        Show<VotePreScreen>();
        Tollmere.Time.ServerOffset = -secondsBehind;
        Loop.UtcNow = PondOffer.Of(Loop.UtcNow).Until;
        Until(() => offers.GetVisibleEndlessOffers() is [{ Id: var id }] && id == PondOffer.Of(Loop.UtcNow).Id);

        Store.ShowStorePopup();
        Until(static () => IsInStore);
        Loop.UtcNow = PondOffer.Of(Loop.UtcNow).Until;
        Until(static () => IsInStore);
    }

    /// Whether the store shows the current offer, which is recognised by its name.
    static bool IsInStore => Canvas.TopPopup?.Get<StorePopup>()?.Object.Below<EndlessOfferBannerLayout>()?.Object.AllBelow<Label>()
        .Any(static label => label.Text == PondOffer.Of(Loop.UtcNow).Text) == true;

    /// The server sells the next season's pass already.
    [Fact]
    public void Nobody_stays_with_the_offer_of_a_pass_whose_season_is_over()
    {
        Until(static () => Engine.Get<SeasonPassManager>()!.RegularSeasonPassData is not null);
        Canvas.OpenPopup<SeasonPassInfoPopupV2>(Engine.Get<SeasonPassManager>()!.RegularSeasonPassData);
        Until(static () => Canvas.TopPopup?.Get<SeasonPassInfoPopupV2>() is { IsAnimating: false });
        Loop.UtcNow = Season.Of(Loop.UtcNow).Until;
        Canvas.TopPopup!.Get<SeasonPassInfoPopupV2>()!.OnPurchasePressed();
        Until(static () => Canvas.TopPopup is null);
    }
}
