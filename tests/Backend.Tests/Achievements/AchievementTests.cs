using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Verrow.Common.Achievements;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.Inbox;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;
using Verrow.Common.LoginRewards;
using Verrow.Common.Notifications;
using Verrow.Common.Nurture;
using Verrow.Common.User;
using AchievementProgressDto = Verrow.Common.Achievements.AchievementProgressDto;
using AchievementProgressEvent = Verrow.Common.Achievements.AchievementProgressEvent;

public class AchievementTests : ServerTest
{
    const string Diamonds = "1_1",
        Gardens = "1001",
        Gifts = "1002",
        Votes = "1003",
        Plants = "1004",
        Notices = "1005",
        Things = "1007",
        GreenThumb = "1101",
        HeadGardener = "1102",
        FairJudge = "1103";

    readonly Device guest;

    public AchievementTests() => guest = NewGuest();

    void FinishGarden(int number) => guest.HandIn(Challenge.OfTutorial[number]);

    void FetchGift() => Assert.Null(
        guest.Post<UserLoginRewardsClaimResponse>("login-rewards/claim", new UserLoginRewardsClaimRequest { TrackId = RewardTrack.DailyGifts.Id }).Error);

    void AllowNotices() => Assert.Null(guest.Post<VerrowInventoryResponse>("verrow-notifications/enable", new NotificationsRequest()).Error);

    void Add(string achievement, int amount) => Assert.Null(guest.Post<StringResponse>($"achievements/debug/{achievement}/progress/{amount}", null).Error);

    Dictionary<string, AchievementProgressDto> Progress => guest.Get<AchievementsProgressResponse>("achievements/progress").Data!.ProgressStatus!;

    Response<AchievementRewardsResponse> Claim(string achievement) =>
        guest.Post<AchievementRewardsResponse>("achievements/claim", new AchievementRewardsRequest { AchievementId = achievement });

    static (double, double, double?, bool, bool) Read(AchievementProgressDto one) =>
        (one.CurrentMetricAmountDouble, one.CurrentTargetAmountDouble, one.PreviousTargetAmountDouble, one.IsClaimable, one.IsFinished);

    [Fact]
    public void What_a_player_does_counts_once_and_he_hears_of_it()
    {
        using var listener = new Listener(Server, guest);
        Assert.All(Progress.Values, static one => Assert.Equal((0, false, false), (one.CurrentMetricAmount, one.IsClaimable, one.IsFinished)));

        // Retry: the same garden submitted a second time doesn't count again.
        for (int i = 0; i < 2; i++) FinishGarden(0);
        Hears(Gardens, GreenThumb, HeadGardener);
        var placed = listener.Receive<AchievementProgressEvent>(skipOthers: true);
        Assert.Equal([Things], placed.ProgressStatus!.Keys);
        Assert.InRange(placed.Progress![Things], 8, 14);
        guest.Vote();
        Hears(Votes, FairJudge);
        FetchGift();
        Hears(Gifts);
        guest.GrowPlant();
        Hears(Plants);
        AllowNotices();
        Hears(Notices);

        Assert.All([Gardens, GreenThumb, HeadGardener, Votes, FairJudge, Gifts, Plants, Notices],
            one => Assert.Equal((1, 1d), (Progress[one].CurrentMetricAmount, Progress[one].CurrentMetricAmountDouble)));
        Assert.Equal([Gardens, Votes, Plants, Notices], Progress.Where(static one => one.Value.IsClaimable).Select(static one => one.Key).Order());

        void Hears(params string[] achievements)
        {
            var news = listener.Receive<AchievementProgressEvent>(skipOthers: true);
            Assert.Equal(guest.PlayerId, news.UserId);
            Assert.Equal(achievements, news.ProgressStatus!.Keys.Order());
            Assert.All(achievements,
                one => Assert.Equal((1, 1d, 1, 1d),
                    (news.Progress![one], news.ProgressDouble![one], news.TotalMetricAmounts![one], news.TotalMetricAmountsDouble![one])));
            Assert.Equal(Progress[achievements[0]].IsClaimable, news.ProgressStatus[achievements[0]].IsClaimable);
        }
    }

    [Fact]
    public void Each_step_is_paid_once()
    {
        long diamonds = guest.Balance(Diamonds);
        Refused(VerrowErrors.Achievements.AchievementNotFound, "7");
        Refused(VerrowErrors.Achievements.MetricAmountNotEnough, Gardens);
        FinishGarden(0);

        var claimed = Claim(Gardens).Data!;
        Refused(VerrowErrors.Achievements.RewardsAlreadyClaimed, Gardens);

        Assert.Equal((Diamonds, 25), (claimed.Rewards!.Single().CommodityKey, claimed.Rewards!.Single().Quantity));
        Assert.Equal((diamonds + 25, diamonds + 25), (claimed.InventoryStatus!.Inventory!.OwnedItems[Diamonds].Count, guest.Balance(Diamonds)));
        Assert.All([claimed.ProgressStatus!, Progress[Gardens]], static one => Assert.Equal((1, 5, 1, false, false), Read(one)));

        Add(Gardens, 9);
        Assert.Equal((10, 5, 1, true, false), Read(Progress[Gardens]));
        for (int i = 0; i < 2; i++) Assert.Null(Claim(Gardens).Error);
        Refused(VerrowErrors.Achievements.RewardsAlreadyClaimed, Gardens);
        Assert.Equal((10, 25, 10, false, false), Read(Progress[Gardens]));
        Assert.Equal(diamonds + 75, guest.Balance(Diamonds));

        void Refused(Error expected, string achievement) => Assert.Equal(expected.ErrorCode, Claim(achievement).Error?.ErrorCode);
    }

    [Fact]
    public void A_title_is_reached_once_and_can_be_chosen_from_then_on()
    {
        using var listener = new Listener(Server, guest);
        Add(GreenThumb, 10);
        Assert.Equal([GreenThumb], listener.Receive<AchievementProgressEvent>(skipOthers: true).ProgressStatus!.Keys);
        Assert.False(Choose().IsSuccess);

        Assert.Equal((10, 10, 10, false, true), Read(Claim(GreenThumb).Data!.ProgressStatus!));
        Assert.Equal(VerrowErrors.Achievements.RewardsAlreadyClaimed.ErrorCode, Claim(GreenThumb).Error!.ErrorCode);
        Assert.Equal(1001, Choose().Data!.Profile!.SelectedTitleId);
        Assert.Equal("1001", guest.Get<InboxResponse>("me/inbox").Data!.Inbox!.Single(static letter => letter.TemplateId == Letter.TitleEarned.Id).Content);

        // A finished achievement isn't reported again.
        FinishGarden(0);
        Assert.Equal([Gardens, HeadGardener], listener.Receive<AchievementProgressEvent>(skipOthers: true).ProgressStatus!.Keys.Order());
        Assert.Null(guest.Post<StringResponse>($"achievements/debug/{GreenThumb}/reset", null).Error);
        Assert.Equal((0, 10, null, false, false), Read(Progress[GreenThumb]));
        Server.Controls.Delete(guest.PlayerId);

        Response<UpdateProfileResponse> Choose() => guest.Put<UpdateProfileResponse>("verrow-user/me", new UpdateProfileRequest
        {
            Profile = new() { DisplayName = "Rosa", SelectedTitleId = 1001 },
        });
    }
}
