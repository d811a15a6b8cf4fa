using System.Globalization;

namespace Tollmere.Analytics;

public sealed class ClubsTracker : Tracker
{
    public override void Init()
    {
        ClubAnalyticsData.CreateAnalyticsData();
        ListenTo(GameEvent.OnLeaderboardMyClubsShown, static _ => Show(ClubAnalyticsData.LeaderboardsMyClubsAnalytics));
        ListenTo(GameEvent.OnLeaderboardClubsShown, static _ => Show(ClubAnalyticsData.LeaderboardsClubsAnalytics));
        ListenTo(GameEvent.OnDesignJoinClubTabPressed, static (int challenge) =>
            Show(ClubAnalyticsData.DesignJoinClubsTabAnalytics, AnalyticsUtils.DescribeChallenge(challenge)));
        ListenTo(GameEvent.OnDesignMyClubTabPressed, static (int challenge) =>
            Show(ClubAnalyticsData.DesignMyClubsTabAnalytics, AnalyticsUtils.DescribeChallenge(challenge)));
        ListenTo(GameEvent.OnLeaveClubCanceled, static _ => Show(ClubAnalyticsData.CancelLeaveClubAnalytics));
        ListenTo(GameEvent.OnLeaveClubConfirmed, static _ => Show(ClubAnalyticsData.ConfirmLeaveClubAnalytics));
        ListenTo(AnalyticsEvent.OnClubsWelcome, static place =>
        {
            if (!SafeSet.CheckType(place, out DesignScreen? designing, allowNull: true)) return;
            ClubAnalyticsData.WelcomeToClubAnalytics.ScreenCategory = designing is null ? "leaderboard_tab" : "challenge";
            Show(ClubAnalyticsData.WelcomeToClubAnalytics, AnalyticsUtils.DescribeChallenge(designing?.CurrentChallengeId));
        });
        ListenTo(AnalyticsEvent.OnClubsInfoPopupOpened, static _ => Show(ClubAnalyticsData.WhatIsAClubAnalytics));
        ListenTo(AnalyticsEvent.OnClubsLeavePopupOpened, static _ => Show(ClubAnalyticsData.LeaveClubAnalytics));
        ListenTo(AnalyticsEvent.OnClubsXpEarned, static (FriendsHelpedData helped) =>
            Show(ClubAnalyticsData.XpEarnedAnalytics, helped.Experience.ToString(CultureInfo.InvariantCulture)));
    }

    static void Show(UIAnalyticsData record, string content)
    {
        record.ScreenContent = content;
        Show(record);
    }
}
