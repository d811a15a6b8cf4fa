using System.Globalization;

namespace Tollmere.Analytics;

public sealed class ClubsTracker : Tracker
{
    public override void Init()
    {
        ClubAnalyticsData.CreateAnalyticsData();
        Hear(GameEvent.OnLeaderboardMyClubsShown, static _ => Show(ClubAnalyticsData.LeaderboardsMyClubsAnalytics));
        Hear(GameEvent.OnLeaderboardClubsShown, static _ => Show(ClubAnalyticsData.LeaderboardsClubsAnalytics));
        Hear(GameEvent.OnDesignJoinClubTabPressed, static (int challenge) =>
            Show(ClubAnalyticsData.DesignJoinClubsTabAnalytics, AnalyticsUtils.DescribeChallenge(challenge)));
        Hear(GameEvent.OnDesignMyClubTabPressed, static (int challenge) =>
            Show(ClubAnalyticsData.DesignMyClubsTabAnalytics, AnalyticsUtils.DescribeChallenge(challenge)));
        Hear(GameEvent.OnLeaveClubCanceled, static _ => Show(ClubAnalyticsData.CancelLeaveClubAnalytics));
        Hear(GameEvent.OnLeaveClubConfirmed, static _ => Show(ClubAnalyticsData.ConfirmLeaveClubAnalytics));
        Hear(AnalyticsEvent.OnClubsWelcome, static place =>
        {
            if (!SafeSet.CheckType(place, out DesignScreen? designing, allowNull: true)) return;
            ClubAnalyticsData.WelcomeToClubAnalytics.ScreenCategory = designing is null ? "leaderboard_tab" : "challenge";
            Show(ClubAnalyticsData.WelcomeToClubAnalytics, AnalyticsUtils.DescribeChallenge(designing?.CurrentChallengeId));
        });
        Hear(AnalyticsEvent.OnClubsInfoPopupOpened, static _ => Show(ClubAnalyticsData.WhatIsAClubAnalytics));
        Hear(AnalyticsEvent.OnClubsLeavePopupOpened, static _ => Show(ClubAnalyticsData.LeaveClubAnalytics));
        Hear(AnalyticsEvent.OnClubsXpEarned, static (FriendsHelpedData helped) =>
            Show(ClubAnalyticsData.XpEarnedAnalytics, helped.Experience.ToString(CultureInfo.InvariantCulture)));
    }

    static void Show(UIAnalyticsData record, string content)
    {
        record.ScreenContent = content;
        Show(record);
    }
}
