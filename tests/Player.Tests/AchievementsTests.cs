using Hollyrest;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Common.Achievements;
using Currency = Tollmere.Econ.Currency;

public class AchievementsTests : PlayingTest
{
    static bool Shows(string text) => Canvas.TopPopup?.AllBelow<Label>().Any(label => label.Text.Contains(text)) == true;

    [Fact]
    public void The_first_garden_is_an_achievement_and_its_reward_is_claimed_once()
    {
        UntilConnected();
        EnterChallenge();
        Until(static () => Engine.Get<AchievementsManager>()!.ClaimableCount == 1);
        int diamonds = Diamonds;
        Canvas.OpenPopup("AchievementsPopup");
        Until(static () => Canvas.TopPopup?.Get<AchievementsPopup>() is { IsAnimating: false });
        Tap(Canvas.TopPopup!.AllBelow<AchievementItemLayout>().First().Object);
        Finger.Tap(Canvas.TopPopup!.AllBelow<AchievementItemLayout>().First().Object);
        Until(() => Diamonds == diamonds + 25);
        Until(static () => Engine.Get<AchievementsManager>()!.ClaimableCount == 0 && Shows("Finish garden no.\u00A05"));
        Assert.False(Shows(StringConstants.Claim));
    }

    [Fact]
    public void Whoever_leaves_while_he_claims_finds_the_reward_in_his_purse()
    {
        using var line = BeginOnBadLine();
        UntilConnected();
        EnterChallenge();
        Until(static () => Engine.Get<AchievementsManager>()!.ClaimableCount == 1);
        int diamonds = Diamonds;
        Canvas.OpenPopup("AchievementsPopup");
        Until(static () => Canvas.TopPopup?.Get<AchievementsPopup>() is { IsAnimating: false });
        line.DelaysResponseOnce = "achievements/claim";
        Tap(Canvas.TopPopup!.AllBelow<AchievementItemLayout>().First().Object);
        InputManager.OnBackPressed();
        Until(static () => Canvas.PopupCount == 0);
        line.LetGo();
        Until(() => Diamonds == diamonds + 25);
        Until(static () => Scene.All<CurrencyButton>().Where(static one => one.IsActiveAndEnabled).All(static one => one.DiamondCount == Diamonds));
    }

    [Fact]
    public void A_reward_of_which_nothing_was_heard_is_there_and_not_to_be_had_again()
    {
        using var line = BeginOnBadLine();
        EnterChallenge();
        var achievements = Engine.Get<AchievementsManager>()!;
        Complete(achievements.FetchAchievementProgress());
        int diamonds = Diamonds;
        line.DropsResponsesOf = "achievements/claim";
        Assert.False(Answer(achievements.ClaimAchievement(achievements.GetVisibleAchievements().First(static one => one.IsClaimable)))!.IsSuccess);
        Until(() => Diamonds == diamonds + 25 && achievements.ClaimableCount == 0);
        TakeErrors();
    }

    [Fact]
    public void A_reward_that_was_claimed_isnt_offered_again_by_news_of_before()
    {
        using var line = BeginOnBadLine();
        EnterChallenge();
        var achievements = Engine.Get<AchievementsManager>()!;
        Complete(achievements.FetchAchievementProgress());
        var told = Answer(AchievementsServices.GetAchievementProgress()).Data!.ProgressStatus;
        line.DelaysResponseOnce = "achievements/progress";
        var late = achievements.FetchAchievementProgress();
        Until(() => line.DelaysResponseOnce is null);
        line.DelaysResponseOnce = "achievements/progress";
        Assert.True(Answer(achievements.ClaimAchievement(achievements.GetVisibleAchievements().First(static one => one.IsClaimable)))!.IsSuccess);
        Assert.True(line.DelaysResponseOnce is not null, "the reward waits for no other achievement");
        line.LetGo();
        Complete(late);
        DomainEvents.Raise(new AchievementProgressEvent { ProgressDouble = [], ProgressStatus = told });
        Assert.Equal(0, achievements.ClaimableCount);

        // An event that only contains the progress leaves the other fields as they are.
        Assert.True(Friend().IsAvailableToday);
        string friend = $"{Friend().CmsData.Id}";
        told = new() { [friend] = new() { AchievementId = friend, CurrentTargetAmountDouble = 1 } };
        DomainEvents.Raise(new AchievementProgressEvent { ProgressDouble = [], ProgressStatus = told });
        Assert.True(Friend().IsAvailableToday);

        AchievementItemData Friend() => achievements.FindAchievement(static one => one.IsInviteType)!;
    }

    [Fact]
    public void What_was_achieved_while_nothing_could_be_heard_is_there_although_an_answer_was_lost()
    {
        using var line = BeginOnBadLine();
        ReachLevel(2);
        UntilCaughtUp();
        var achievements = Engine.Get<AchievementsManager>()!;
        int gardens = achievements.GetAllAchievements().Find(static one => one.Rewards.Exists(LineItemUtils.IsTitle))!.CmsData.Id;
        InDatabase(data => data.Run($"INSERT INTO Efforts (Player, Achievement, Extra) VALUES ({AuthServices.UserId}, {gardens}, {1000})"));
        (line.DropsResponsesOf, line.DropsOnce) = ("achievements/progress", true);
        DomainEvents.Raise(new UserChannelJoinedEvent());
        Until(static () => Engine.Get<AchievementsManager>()!.ClaimableCount > 0);
        Assert.Null(line.DropsResponsesOf);
        TakeErrors();
    }

    [Fact]
    public void A_title_of_which_nothing_was_heard_waits_on_the_profile_as_a_new_one()
    {
        using var line = BeginOnBadLine();
        var achievements = Engine.Get<AchievementsManager>()!;
        int gardens = achievements.GetAllAchievements().Find(static one => one.Rewards.Exists(LineItemUtils.IsTitle))!.CmsData.Id;
        Complete(AchievementsServices.DebugAddAchievementProgress(gardens, 1000));
        Complete(achievements.FetchAchievementProgress());
        line.DropsResponsesOf = "achievements/claim";
        Assert.False(Answer(achievements.ClaimAchievement(achievements.FindAchievement(one => one.CmsData.Id == gardens)!))!.IsSuccess);
        Until(static () => UserManager.GetUnseenTitles() == 1);
        TakeErrors();
    }

    /// A finished achievement has no button, so its badge could never be removed.
    [Fact]
    public void What_was_claimed_to_its_last_step_counts_no_more()
    {
        var achievements = Engine.Get<AchievementsManager>()!;
        var timed = achievements.GetAllAchievements().Find(static one => one.IsTimed)!;
        DomainEvents.Raise(new Verrow.Common.Achievements.AchievementProgressEvent
        {
            ProgressDouble = new() { [$"{timed.CmsData.Id}"] = 1 },
            ProgressStatus = new()
            {
                [$"{timed.CmsData.Id}"] = new()
                {
                    CurrentMetricAmountDouble = 9, CurrentTargetAmountDouble = 9, IsFinished = true, IsAvailable = true, ResetDay = Loop.UtcNow.AddDays(1),
                },
            },
        });
        Assert.Contains(achievements.GetVisibleAchievements(), one => one.CmsData.Id == timed.CmsData.Id);
        Assert.Equal(0, achievements.ClaimableCount);
    }
}
