using Hollyrest.Backend.Content;
using Kinloft.Common;
using Kinloft.Common.SocialInvites;
using Verrow.Common.Achievements;
using Verrow.Common.Inbox;
using Verrow.Common.SocialInvites;
using AchievementProgressDto = Verrow.Common.Achievements.AchievementProgressDto;

/// Achievements that aren't simply counted.
public class AchievementKindTests : ServerTest
{
    const string Coins = "1_2", Cans = "1_13", Votes = "1003", Stars = "1006", HighScore = "1008", SignIn = "1009", NewFriend = "1011", Friends = "1012";

    readonly Device guest;

    public AchievementKindTests()
    {
        Server.Clock.Now = new DateTime(2027, 1, 4, 12, 0, 0, DateTimeKind.Utc);
        guest = NewGuest();
    }

    AchievementProgressDto Progress(string achievement) => guest.Get<AchievementsProgressResponse>("achievements/progress").Data!.ProgressStatus![achievement];

    Response<AchievementRewardsResponse> Claim(string achievement) =>
        guest.Post<AchievementRewardsResponse>("achievements/claim", new AchievementRewardsRequest { AchievementId = achievement });

    void BringFriend() => Assert.True(NewGuest().Post<StringResponse>("verrow-social-invites/start-invite-flow", new StartInviteFlowRequest
    {
        InviterUserId = guest.PlayerId,
        RewardContext = "friend",
    }).IsSuccess);

    [Fact]
    public void Stars_count_once_the_player_has_read_of_them()
    {
        guest.HandIn(Challenge.OfTutorial[0]);
        Server.Clock.Now = Server.Clock.Now.AddDays(2);
        var letter = guest.Get<InboxResponse>("me/inbox").Data!.Inbox!.Single(static one => one.ResultData is not null);
        Assert.Equal((0, 0), (Progress(Stars).CurrentMetricAmountDouble, Progress(HighScore).CurrentMetricAmountDouble));

        using var listener = new Listener(Server, guest);
        for (int i = 0; i < 2; i++) guest.Get<InboxResponse>($"me/inbox/{letter.Guid}");

        double score = letter.ResultData!.Score;
        Assert.Equal((score, score), (Progress(Stars).CurrentMetricAmountDouble, Progress(HighScore).CurrentMetricAmountDouble));
        Assert.Equal(score, listener.Receive<AchievementProgressEvent>(skipOthers: true).ProgressDouble![Stars]);
        Assert.Equal(score, listener.Receive<AchievementProgressEvent>(skipOthers: true).ProgressDouble![HighScore]);
    }

    [Fact]
    public void Each_month_a_new_friend_is_worth_a_can_and_none_that_was_earned_gets_lost()
    {
        var begun = Server.Clock.Now;
        Assert.Equal(begun.AddDays(30), Progress(NewFriend).ResetDay!.Value, TimeSpan.FromMinutes(1));
        BringFriend();
        Server.Clock.Now = begun.AddDays(40);
        Assert.Equal((true, begun.AddDays(60).Date), (Progress(NewFriend).IsClaimable, Progress(NewFriend).ResetDay!.Value.Date));
        Assert.Null(Claim(NewFriend).Error);
        Assert.NotNull(Claim(NewFriend).Error);

        // The achievement restarts once its reward is claimed, and the earlier friend doesn't count again.
        Assert.False(Progress(NewFriend).IsClaimable);
        BringFriend();
        Assert.Null(Claim(NewFriend).Error);
        Assert.Equal((2, 2), (guest.Balance(Cans), Progress(Friends).CurrentMetricAmount));
    }

    [Theory]
    [InlineData(9, 500)]
    [InlineData(10, 1000)]
    [InlineData(17, 500)]
    public void What_is_promoted_pays_twice_for_a_week(int day, int coins)
    {
        Assert.Null(guest.Post<StringResponse>($"achievements/debug/{Votes}/progress/1", null).Error);
        Server.Clock.Now = new DateTime(2027, 1, day, 12, 0, 0, DateTimeKind.Utc);
        long before = guest.Balance(Coins);
        Assert.Null(Claim(Votes).Error);
        Assert.Equal(coins, guest.Balance(Coins) - before);
    }

    [Fact]
    public void Whichever_account_a_player_signs_in_with_is_thanked_for_once()
    {
        Assert.False(Progress(SignIn).IsClaimable);
        foreach (string code in (string[])["a", "b"])
            Assert.True(guest.Post<StringResponse>("me/googleplaygames", new GooglePlayGamesRequest { AuthCode = code }).IsSuccess);
        Assert.Null(Claim(SignIn).Error);
        Assert.True(guest.Delete<StringResponse>("me/logout/GooglePlayGame").IsSuccess);
        Assert.True(guest.Post<StringResponse>("me/googleplaygames", new GooglePlayGamesRequest { AuthCode = "a" }).IsSuccess);
        Assert.Equal((true, false), (Progress(SignIn).IsFinished, Progress(SignIn).IsClaimable));
    }
}
