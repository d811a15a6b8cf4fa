using Hollyrest;
using Kinloft.Client.PlayerXp;

/// Complete analytics events, since evaluations rely on all of their keys.
public class ReportTests : AnalyticsTest
{
    string Report(string name) => string.Join(", ", Assert.Single(Told(name)).Select(static one => FormattableString.Invariant($"{one.Key}={one.Value}")));

    [Fact]
    public void A_vote()
    {
        EventManager.Invoke(AnalyticsEvent.OnVotePresented, (List<EntryResultData>)[new() { UserId = 10, Score = 3.5f }, new() { UserId = 20, Score = 2 }]);
        EventManager.Invoke(AnalyticsEvent.OnCastVote, new VoteAnalyticsData
        {
            ChallengeId = "12", TopUser = 20, BottomUser = 10, WinnerUserId = 10, LoserUserId = 20, VotingStep = 3, IsSpammer = true,
            WinnerNewScore = 3.7f, LoserNewScore = 1.9f,
        });
        Assert.Equal(
            "challenge_id=12, top_user=20, bottom_user=10, winner_user_id=10, loser_user_id=20, voting_step=3, " +
            "is_limit_votes_reward_reached=False, is_spammer=True, is_equals=False, " +
            "winner_prev_score=3.5, winner_new_score=3.7, loser_prev_score=2, loser_new_score=1.9", Report("votes"));
    }

    [Fact]
    public void A_result()
    {
        EventManager.Invoke(AnalyticsEvent.OnChallengeResultOpened, new MailData
        {
            Id = "b", ResultData = new() { EntryId = "1_2_3", EventId = 3, Score = 4.5f, Boost = 0.25f, Penalty = -0.5f }, Rewards = [new(2, 77, 1)],
        });
        Assert.Equal(
            "challenge_id=3, message_id=b, star_score=4.5, boost_sum=0.25, penalty_sum=-0.5, boost_items_number=0, penalty_items_number=0, " +
            "boosts_contribution_1=, boosts_contribution_2=, item_id=77", Report("challenge_result"));
    }

    [Fact]
    public void A_result_that_has_won_nothing()
    {
        EventManager.Invoke(AnalyticsEvent.OnChallengeResultOpened, new MailData { Id = "b", ResultData = new() { EntryId = "1_2_3", EventId = 3 } });
        Assert.EndsWith(", item_id=0", Report("challenge_result"));
    }

    [Fact]
    public void A_level()
    {
        EventManager.Invoke(AnalyticsEvent.OnLevelUp, new PlayerXpLevelUpEvent { OldLevel = 4, NewLevel = 5 });
        Assert.Equal("previous_level=4, level=5, level_reached=5", Report("sys_level_up"));
    }

    [Fact]
    public void Small_pictures()
    {
        EventManager.Invoke(AnalyticsEvent.OnChallengeExited);
        Assert.Equal(
            "load_type=thumbnail_load, min_loading_time=0, max_loading_time=0, median_loading_time=0, avg_loading_time=0, number_of_thumbnails=0, " +
            $"memory_used=0, total_memory=0, network_state={AnalyticsUtils.GetCurrentNetworkState()}, challenge_id=, action=exit_back_button",
            Report("thumbnail_loading_times"));
    }

    [Fact]
    public void The_way_for_messages()
    {
        EventManager.Invoke(AnalyticsEvent.OnPushNotificationTokenReceived, "abc");
        Assert.Equal("push_token=abc", Report("sys_push_token_received"));
        EventManager.Invoke(AnalyticsEvent.OnPushNotificationTokenError, "no way");
        Assert.Equal(
            "user_id=, error_id=, error_desc=no way, message_id=, campaign_id=, subcampaign_id=, metadata=, platform=, delivery_id=",
            Report("sys_push_message_error"));
    }
}
