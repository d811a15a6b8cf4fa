using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// Analytics records of the club screens. ClubsTracker may change them before it sends them.
public static class ClubAnalyticsData
{
    public static UIAnalyticsData LeaderboardsClubsAnalytics { get; set; } = null!;
    public static UIAnalyticsData LeaderboardsMyClubsAnalytics { get; set; } = null!;
    public static UIAnalyticsData WelcomeToClubAnalytics { get; set; } = null!;
    public static UIAnalyticsData DesignJoinClubsTabAnalytics { get; set; } = null!;
    public static UIAnalyticsData DesignMyClubsTabAnalytics { get; set; } = null!;
    public static UIAnalyticsData XpEarnedAnalytics { get; set; } = null!;
    public static UIAnalyticsData WhatIsAClubAnalytics { get; set; } = null!;
    public static UIAnalyticsData LeaveClubAnalytics { get; set; } = null!;
    public static UIAnalyticsData CancelLeaveClubAnalytics { get; set; } = null!;
    public static UIAnalyticsData ConfirmLeaveClubAnalytics { get; set; } = null!;

    static ClubAnalyticsData() => CreateAnalyticsData();

    public static void CreateAnalyticsData()
    {
        LeaderboardsClubsAnalytics = New("clubs", UIScreenType.Screen, "leaderboard_tab");
        LeaderboardsMyClubsAnalytics = New("my_club", UIScreenType.Screen, "leaderboard_tab");
        WelcomeToClubAnalytics = New("welcome_to_club", UIScreenType.Popup, "leaderboard_tab", "");
        DesignJoinClubsTabAnalytics = New("join_club_tab", UIScreenType.Screen, "challenge", "");
        DesignMyClubsTabAnalytics = New("club_tab", UIScreenType.Screen, "challenge", "");
        XpEarnedAnalytics = New("free_use_xp_earn", UIScreenType.Popup, "challenge_feed", "0");
        WhatIsAClubAnalytics = New("what_is_a_club", UIScreenType.Popup, "leaderboard_tab");
        LeaveClubAnalytics = New("leave_club", UIScreenType.Popup, "leaderboard_tab");
        CancelLeaveClubAnalytics = New("leave_club_cancel", UIScreenType.Popup, "leaderboard_tab");
        ConfirmLeaveClubAnalytics = New("leave_club_confirm", UIScreenType.Popup, "leaderboard_tab");
    }

    static UIAnalyticsData New(string name, UIScreenType type, string category, string? content = null) =>
        new() { ScreenId = name, ScreenName = name, ScreenType = type, ScreenCategory = category, ScreenContent = content };
}
