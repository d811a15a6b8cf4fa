using Hollyrest.Backend.Content;
using Kinloft.Common;
using Verrow.Common.Inbox;
using Verrow.Common.Infrastructure;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;

public class SeasonTests : ServerTest
{
    const string Diamonds = "1_1";

    readonly Device player;

    public SeasonTests()
    {
        // A fixed date early in a month, so that the season doesn't end during the test.
        Server.Clock.Offset = new DateTime(2031, 5, 3, 9, 0, 0, DateTimeKind.Utc) - Server.Clock.Now;
        player = NewGuest();
        player.Post<Kinloft.Common.PlayerXp.PlayerXpDto>("player-xp/debug/set-level", null, "&level=5");
    }

    SeasonPassProgressDto Month =>
        player.Get<List<SeasonPassProgressDto>>("season-pass/v2/status").Data!.Single(static pass => pass.PassType == SeasonPassType.SeasonPass);

    SeasonPassProgressDto HandIn(int gardens) => player.Post<SeasonPassProgressDto>("season-pass/debug-set", new TrackProgressAdjustRequest
    {
        TrackIds = [Month.Progress![0].TrackId],
        Progress = gardens,
    }).Data!;

    Response<SeasonPassRewardClaimResponse> Claim(SeasonPassProgressDto pass, int track, int step) =>
        player.Post<SeasonPassRewardClaimResponse>("season-pass/claim", new SeasonPassRewardClaimRequest
        {
            PassId = pass.Id,
            TrackId = pass.Progress![track].TrackId,
            RewardIndex = step,
        });

    Response<PurchaseResponse> Buy(string transaction) => player.Post<PurchaseResponse>("store/internal/purchase",
        new PurchaseRequest { StoreListingName = "DazevuDavuZizoduro", TransactionId = transaction });

    [Fact]
    public void Steps_are_taken_in_their_order_and_once()
    {
        var pass = HandIn(4);
        Assert.Equal(VerrowErrors.RewardsTrack.InvalidRewardIndex.Code, Claim(pass, 0, 1).Error?.Code);
        Assert.Equal(VerrowErrors.SeasonPass.UserIsNotPaid.Code, Claim(pass, 1, 0).Error?.Code);
        long coins = player.Balance("1_2");
        Assert.Equal(1, Claim(pass, 0, 0).Data!.Progress!.Progress![0].NextReward);
        Assert.Equal(VerrowErrors.RewardsTrack.RewardAlreadyClaimed.Code, Claim(pass, 0, 0).Error?.Code);
        Assert.Equal(coins + 1000, player.Balance("1_2"));
        Assert.True(Claim(pass, 0, 1).IsSuccess);
        Assert.Equal(VerrowErrors.RewardsTrack.RewardIsNotYetUnlocked.Code, Claim(pass, 0, 2).Error?.Code);
    }

    [Fact]
    public void In_its_last_days_a_pass_costs_less()
    {
        HandIn(2);
        Server.Clock.Offset += TimeSpan.FromDays(25);
        long diamonds = player.Balance(Diamonds);
        Assert.True(Buy("late").IsSuccess);
        Assert.Equal(diamonds - Prices.LatePass, player.Balance(Diamonds));
    }

    [Fact]
    public void The_pass_is_sold_anew_each_season_and_once_in_it()
    {
        var pass = HandIn(2);
        long diamonds = player.Balance(Diamonds);
        Assert.True(Buy("first").IsSuccess);
        Assert.True(Buy("first").IsSuccess);
        Assert.Equal(Errors.Store.PurchaseLimitExceeded.ErrorCode, Buy("second").Error?.ErrorCode);
        Assert.Equal(diamonds - Prices.Pass, player.Balance(Diamonds));
        Assert.True(Month.IsPaid);
        Assert.True(Claim(pass, 1, 0).IsSuccess);

        Server.Clock.Offset += TimeSpan.FromDays(30);
        Assert.Equal((false, 0), (Month.IsPaid, Month.Progress![1].NextReward));
        Assert.Equal(VerrowErrors.RewardsTrack.TrackIsNotActive.Code, Claim(pass, 1, 1).Error?.Code);
        Assert.True(Buy("third").IsSuccess);
    }

    [Fact]
    public void What_was_reached_and_not_taken_comes_by_letter()
    {
        var pass = HandIn(8);
        Claim(pass, 0, 0);
        Server.Clock.Offset += TimeSpan.FromDays(30);
        var letters = player.Get<InboxResponse>("me/inbox").Data!.Inbox!.FindAll(static mail => mail.TemplateId == Letter.SeasonOver.Id);
        Assert.Equal(["7_1", "1_2"], Assert.Single(letters).Rewards!.Select(static reward => reward.CommodityKey![..3]));
        Assert.Single(player.Get<InboxResponse>("me/inbox").Data!.Inbox!, static mail => mail.TemplateId == Letter.SeasonOver.Id);
    }

    [Fact]
    public void A_season_that_was_over_on_a_wrong_clock_goes_on_and_pays_each_step_once()
    {
        HandIn(8);
        Buy("pass");
        Assert.Equal(5, Letters(TimeSpan.FromDays(30))[0].Rewards!.Count);

        Server.Clock.Offset -= TimeSpan.FromDays(30);
        Assert.Equal((true, 3, 2), (Month.IsPaid, Month.Progress![0].NextReward, Month.Progress[1].NextReward));
        player.Get<InboxResponse>("me/inbox");
        HandIn(12);
        Assert.Equal([2, 5], Letters(TimeSpan.FromDays(30)).Select(static mail => mail.Rewards!.Count).Order());

        List<UserMessageDto> Letters(TimeSpan later)
        {
            Server.Clock.Offset += later;
            return player.Get<InboxResponse>("me/inbox").Data!.Inbox!.FindAll(static mail => mail.TemplateId == Letter.SeasonOver.Id);
        }
    }

    [Fact]
    public void With_the_end_of_the_tutorial_a_newcomer_has_a_week_of_his_own()
    {
        for (int garden = 0; garden < 4; garden++)
        {
            Assert.Single(player.Get<List<SeasonPassProgressDto>>("season-pass/v2/status").Data!);
            Server.Data.Run(
                $"""
                INSERT INTO Entries (Player, Challenge, Items, Submitted, Setting)
                VALUES ({player.PlayerId}, {Challenge.OfTutorial[garden].Id}, {"0"}, {Server.Clock.Now}, 1)
                """);
        }
        var month = Month;
        var week = player.Get<List<SeasonPassProgressDto>>("season-pass/v2/status").Data!
            .Single(static pass => pass.PassType == SeasonPassType.NewUserSeasonPass);
        Assert.Equal((4, 1), (month.Progress![0].Progress, week.Progress![0].Progress));
        Assert.True(Claim(week, 0, 0).IsSuccess && Claim(month, 0, 0).IsSuccess);
        Assert.True(player.Post<PurchaseResponse>("store/internal/purchase", new PurchaseRequest { StoreListingName = "WelcomePassActivate" }).IsSuccess);
        Assert.False(Month.IsPaid);

        Server.Clock.Offset += TimeSpan.FromDays(8);
        Assert.Equal(VerrowErrors.RewardsTrack.TrackIsNotActive.Code, Claim(week, 0, 1).Error?.Code);
        Assert.Single(player.Get<List<SeasonPassProgressDto>>("season-pass/v2/status").Data!);
    }

    /// The popup for missing diamonds can offer the pass only if a player who completes it gets back more diamonds than it costs.
    [Fact]
    public void The_pass_gives_back_more_than_it_costs()
    {
        Assert.All(Season.All.Select(static season => season.IsOfNewcomers ? season : Season.Of(new DateTime(2030, 1, 1).AddMonths(season.Text.Length))),
            static season => Assert.True(season.Tracks[1].Steps.SelectMany(static step => step.Rewards)
                .Where(static reward => reward.CommodityKey == Diamonds).Sum(static reward => reward.Quantity)
                > (season.IsOfNewcomers ? Prices.PassForNewcomers : Prices.Pass)));
        Assert.All(Enumerable.Range(1, 12).SelectMany(static month => Season.Of(new DateTime(2030, month, 1)).Tracks),
            static track => Assert.All(track.Steps, static step => Assert.Single(step.Rewards)));
    }
}
