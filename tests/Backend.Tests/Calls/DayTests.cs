using Hollyrest.Backend.Content;
using Kinloft.Common;
using Kinloft.Common.Ads;
using Verrow.Common.Ads;
using Verrow.Common.Infrastructure;
using Verrow.Common.LoginRewards;
using Verrow.Common.Vote;

/// Daily limits reset at midnight in the player's own time zone.
public class DayTests : ServerTest
{
    /// Daylight saving time begins in America on the Sunday of this week.
    static readonly DateTime monday = new(2031, 3, 3);

    readonly Device guest;

    public DayTests()
    {
        Server.Clock.Now = new(2031, 3, 1, 12, 0, 0, DateTimeKind.Utc);
        guest = NewGuest();
    }

    /// Sets the server's clock by the player's local time, and the UTC offset that the game sends.
    void GoTo(TimeZoneInfo zone, DateTime there)
    {
        Server.Clock.Now = TimeZoneInfo.ConvertTimeToUtc(there, zone);
        guest.UtcOffset = (int)zone.GetUtcOffset(Server.Clock.Now).TotalMinutes;
    }

    UserLoginRewardsDto Week => guest.Get<UserLoginRewardsStatusDto>("login-rewards/status").Data!.ProgressStatus![0];

    Response<UserLoginRewardsClaimResponse> Fetch() => guest.Post<UserLoginRewardsClaimResponse>("login-rewards/claim", new UserLoginRewardsClaimRequest
    {
        TrackId = RewardTrack.DailyGifts.Id,
        RewardIndex = Week.Progress!.NextReward,
    });

    /// Each number is the local hour at which the player comes, one a day from Monday on.
    [Theory]
    [InlineData("America/New_York", 18.5, 19.5, 18.5, 19.5, 23.9, 0.1, 19.5)]
    [InlineData("America/Los_Angeles", 12.0, 17.0, 15.9, 16.1, 8.0, 22.0, 3.0)]
    [InlineData("Asia/Tokyo", 8.0, 10.0, 8.9, 9.1, 23.9, 0.1, 12.0)]
    [InlineData("Asia/Kolkata", 0.1, 23.9, 5.4, 5.6, 1.0, 2.0, 3.0)]
    [InlineData("Pacific/Kiritimati", 23.9, 0.1, 13.9, 14.1, 20.0, 10.0, 0.1)]
    public void Whoever_comes_every_day_gets_all_gifts_of_the_week(string place, params double[] hours)
    {
        var zone = TimeZoneInfo.FindSystemTimeZoneById(place);
        foreach (var (day, hour) in hours.Index())
        {
            GoTo(zone, monday.AddDays(day).AddHours(hour));
            Assert.Equal((day, true), (Week.Progress!.Progress, Week.Claimable));
            Assert.True(Fetch().IsSuccess);
            Assert.Equal(VerrowErrors.RewardsTrack.RewardIsNotYetUnlocked.Code, Fetch().Error?.Code);
            var midnight = monday.AddDays(day + 1) - TimeSpan.FromMinutes(guest.UtcOffset!.Value);
            Assert.Equal((midnight, midnight.AddDays(6 - day)), (Week.NextRewardTime, Week.End));
        }
        GoTo(zone, monday.AddDays(7).AddHours(0.1));
        Assert.Equal((0, true), (Week.Progress!.Progress, Week.Claimable));
    }

    [Theory]
    [InlineData("America/New_York", 18.5, 19.5)]
    [InlineData("Asia/Tokyo", 8.5, 9.5)]
    public void Videos_and_votes_are_paid_again_from_midnight_on(string place, double before, double after)
    {
        var zone = TimeZoneInfo.FindSystemTimeZoneById(place);
        GoTo(zone, monday.AddHours(before));
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => Watch()));
        for (int round = 0; round < Prices.PaidRounds; round++) guest.Vote();
        GoTo(zone, monday.AddHours(after));
        var midnight = TimeZoneInfo.ConvertTimeToUtc(monday.AddDays(1), zone);
        Assert.Equal((false, midnight, midnight), (Watch(), Places().WatchCountReset.PstToUtc(), PaidAgain()));
        GoTo(zone, monday.AddHours(24.1));
        Assert.Equal((true, true, null), (Places().WatchedFirstDaily, Watch(), PaidAgain()));

        VerrowRewardedAdsResponse Places() => guest.Get<VerrowRewardedAdsResponse>("rewarded-ads/verrow-config").Data!;
        bool Watch() => guest.Post<RewardedAdsDirectClaimResponse>("rewarded-ads/claim", new ClaimVideoIncentiveRequest
        {
            Placement = ConstAdsPlacements.StoreVideo,
            AdClaimToken = Guid.NewGuid().ToString(),
        }).IsSuccess;
    }

    DateTime? PaidAgain() => guest.Get<GetVotingPairsResponse>("verrow-vote/voting-pairs").Data!.TemporalCapEndTime;

    [Fact]
    public void Votes_of_a_day_arent_paid_again_where_it_has_only_just_begun()
    {
        GoTo(TimeZoneInfo.FindSystemTimeZoneById("Asia/Tokyo"), monday.AddHours(8.5));
        for (int round = 0; round < Prices.PaidRounds; round++) guest.Vote();
        GoTo(TimeZoneInfo.Utc, monday.AddHours(0.5));
        Assert.Equal(monday.AddDays(1), PaidAgain());
    }

    /// A null offset stands for older versions of the game, which send none; the server then counts days in UTC.
    [Theory]
    [InlineData(null)]
    [InlineData(9 * 60)]
    public void Whoever_comes_to_a_day_again_gets_no_second_gift_for_it(int? before)
    {
        Server.Clock.Now = new(2031, 3, 3, 20, 0, 0, DateTimeKind.Utc);
        guest.UtcOffset = before;
        Fetch();
        Server.Clock.Now = new(2031, 3, 5, 1, 0, 0, DateTimeKind.Utc);
        Assert.True(Fetch().IsSuccess);
        // In this time zone it is still Tuesday. The player has had no gift for that day, but the next one is due on Thursday all the same.
        guest.UtcOffset = -5 * 60;
        Assert.Equal((2, false, new DateTime(2031, 3, 6, 5, 0, 0)), (Week.Progress!.Progress, Week.Claimable, Week.NextRewardTime));
        Server.Clock.Now = new(2031, 3, 6, 5, 0, 0, DateTimeKind.Utc);
        Assert.Equal((2, true), (Week.Progress!.Progress, Fetch().IsSuccess));
    }

    [Theory]
    [InlineData(14 * 60, 10), InlineData(-12 * 60, 12)]
    [InlineData(14 * 60 + 1, 24), InlineData(-100_000, 24), InlineData(int.MinValue, 24)]
    public void A_distance_that_there_is_nowhere_counts_for_nothing(int offset, int midnight)
    {
        Server.Clock.Now = new(2031, 3, 3, 8, 0, 0, DateTimeKind.Utc);
        guest.UtcOffset = offset;
        Fetch();
        Assert.Equal(new DateTime(2031, 3, 3).AddHours(midnight), Week.NextRewardTime);
    }
}
