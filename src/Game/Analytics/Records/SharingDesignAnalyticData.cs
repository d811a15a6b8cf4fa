using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// Analytics records for sharing a garden, one for each screen on which the player can do so.
public static class SharingDesignAnalyticData
{
    public static UIAnalyticsData SharingFromDesignScreen { get; set; } = null!;
    public static UIAnalyticsData SharingFromProfileDesigns { get; set; } = null!;
    public static UIAnalyticsData SharingFromProfileInbox { get; set; } = null!;

    static SharingDesignAnalyticData() => CreateAnalyticsData();

    public static void CreateAnalyticsData()
    {
        SharingFromDesignScreen = New("post_challenge_submit_share_tap", "challenge");
        SharingFromProfileDesigns = New("profile_design_share_tap", "profile");
        SharingFromProfileInbox = New("challenge_results_share_tap", "profile");
    }

    static UIAnalyticsData New(string name, string category) =>
        new() { ScreenId = name, ScreenName = name, ScreenType = UIScreenType.Screen, ScreenCategory = category };
}
