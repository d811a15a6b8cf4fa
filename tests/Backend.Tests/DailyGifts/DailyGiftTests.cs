using Hollyrest.Backend.Content;
using Kinloft.Common;
using Verrow.Common.Infrastructure;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;

public class DailyGiftTests : ServerTest
{
    const string Coins = "1_2", Trees = "1_4";

    static readonly DateTime monday = new(2031, 3, 3, 0, 0, 0, DateTimeKind.Utc);

    readonly Device guest;

    public DailyGiftTests() => guest = NewGuest();

    void GoTo(int day, double hour = 15) => Server.Clock.Now = monday.AddDays(day).AddHours(hour);

    (UserLoginRewardsDto Week, UserLoginRewardsDto Month) Status =>
        guest.Get<UserLoginRewardsStatusDto>("login-rewards/status").Data!.ProgressStatus is [var week, var month] ? (week, month) : default;

    Response<UserLoginRewardsClaimResponse> Fetch(bool isBig = false)
    {
        var track = (isBig ? Status.Month : Status.Week).Progress!;
        return guest.Post<UserLoginRewardsClaimResponse>("login-rewards/claim", new UserLoginRewardsClaimRequest
        {
            TrackId = track.TrackId,
            RewardIndex = track.NextReward,
        });
    }

    [Fact]
    public void Seven_days_bring_seven_gifts_and_then_begin_anew()
    {
        for (int day = 0; day < 9; day++)
        {
            GoTo(day, hour: day % 2 == 0 ? 23.9 : 0.1);
            Assert.Equal((day % 7, true), (Status.Week.Progress!.Progress, Status.Week.Claimable));
            var given = Fetch().Data!.InventoryStatus!.Adjustments!.Adjustments!;
            Assert.Equal(
                Prices.DailyGiftRewards[day % 7].Rewards.Select(static one => (one.CommodityKey, one.Quantity)),
                given.Select(static one => (one.CommodityKey, one.Quantity)));
            Assert.False(Status.Week.Claimable);
            Assert.Equal(VerrowErrors.RewardsTrack.RewardIsNotYetUnlocked.Code, Fetch().Error?.Code);
        }
        Assert.Equal(1, guest.Balance(Trees));
    }

    [Fact]
    public void Whoever_misses_a_day_gets_one_gift_less_that_week()
    {
        foreach (int day in (int[])[0, 1, 3, 4, 5, 6])
        {
            GoTo(day);
            Assert.True(Fetch().IsSuccess);
        }
        Assert.Equal(6, Status.Week.Progress!.Progress);
        GoTo(7);
        Assert.Equal(0, Status.Week.Progress!.Progress);
    }

    [Fact]
    public void Thirty_gifts_fill_the_big_present_however_long_that_takes()
    {
        int day = 0;
        for (int gift = 0; gift < 30; gift++, day += 1 + gift % 3)
        {
            GoTo(day);
            Assert.Equal((gift, false), (Status.Month.Progress!.Progress, Status.Month.Claimable));
            Fetch();
        }
        Assert.True(Status.Month.Claimable);
        long before = guest.Balance(Coins);
        Assert.True(Fetch(isBig: true).IsSuccess);
        Assert.Equal(VerrowErrors.RewardsTrack.RewardIsNotYetUnlocked.Code, Fetch(isBig: true).Error?.Code);
        Assert.Equal(before + 6000, guest.Balance(Coins));
        Assert.Equal((30, 1), (Status.Month.Progress!.Progress, Status.Month.Progress.NextReward));

        GoTo(day + 1);
        Fetch();
        Assert.Equal((1, 0), (Status.Month.Progress!.Progress, Status.Month.Progress.NextReward));
    }

    [Fact]
    public void A_gift_is_given_once_also_when_its_answer_was_lost_or_the_clock_was_ahead()
    {
        GoTo(400);
        Fetch();
        GoTo(0);
        long before = guest.Balance(Coins);
        var request = new UserLoginRewardsClaimRequest { TrackId = RewardTrack.DailyGifts.Id };
        Assert.True(guest.Post<UserLoginRewardsClaimResponse>("login-rewards/claim", request).IsSuccess);
        Assert.Equal(
            VerrowErrors.RewardsTrack.RewardAlreadyClaimed.Code, guest.Post<UserLoginRewardsClaimResponse>("login-rewards/claim", request).Error?.Code);
        Assert.Equal(before + 400, guest.Balance(Coins));
    }

    [Fact]
    public void A_clock_that_goes_back_brings_no_second_big_present_and_what_was_left_over_counts_towards_the_next()
    {
        for (int day = 0; day < 40; day++)
        {
            GoTo(day);
            Fetch();
        }
        int presents = 0;
        for (int day = 45; day >= 20; day--)
        {
            GoTo(day);
            if (Fetch(isBig: true).IsSuccess) presents++;
        }
        Assert.Equal((1, 10), (presents, Status.Month.Progress!.Progress));
    }

    [Fact]
    public void A_gift_from_while_the_clock_was_ahead_belongs_to_the_week_of_its_day()
    {
        foreach (int day in (int[])[9, 10, 16, .. Enumerable.Range(0, 9), .. Enumerable.Range(11, 3)])
        {
            GoTo(day);
            Assert.True(Fetch().IsSuccess);
        }
        Assert.Equal((7, monday.AddDays(7)), (Status.Week.Progress!.Progress, Status.Week.Start));
    }

    [Theory]
    [InlineData(0, 0), InlineData(3, 3), InlineData(3, 29), InlineData(0, 30), InlineData(6, 12), InlineData(7, 30)]
    public void Developers_set_how_far_both_are(int week, int month)
    {
        GoTo(40);
        Fetch();
        Set(RewardTrack.DailyGifts, week);
        Set(RewardTrack.BigPresent, month);
        Assert.Equal((week, month, week < 7, month == 30),
            (Status.Week.Progress!.Progress, Status.Month.Progress!.Progress, Status.Week.Claimable, Status.Month.Claimable));

        void Set(RewardTrack track, int progress) =>
            Assert.True(guest.Post<UserLoginRewardsStatusDto>("login-rewards/debug-set", new TrackProgressAdjustRequest
            {
                TrackIds = [track.Id],
                Progress = progress,
                ResetRewards = true,
            }).IsSuccess);
    }

    [Fact]
    public void Developers_move_the_last_gift_a_day_back_and_get_the_next()
    {
        GoTo(0);
        Fetch();
        Assert.False(Status.Week.Claimable);
        var moved = guest.Post<UserLoginRewardsAdjustDateResponse>("login-rewards/debug-set/date", new TrackSetDateRequest
        {
            TrackId = RewardTrack.DailyGifts.Id,
            SecondsOffset = -86400,
        });
        Assert.Equal(monday.AddDays(-1), moved.Data!.ModifiedDate);
        Assert.Equal((1, true), (Status.Week.Progress!.Progress, Status.Week.Claimable));
    }
}
