namespace Kinloft.Common;

public record GameFeature(string Name);

/// Names of the feature flags that all games share. A game adds its own.
public static class CommonFeatures
{
    public const string TestingFeature = nameof(TestingFeature);
    public const string GameCenter = nameof(GameCenter);
    public const string MatchOfTheDay = nameof(MatchOfTheDay);
    public const string AlwaysShowDisplayName = nameof(AlwaysShowDisplayName);
    public const string RewardInbox = nameof(RewardInbox);
    public const string FacebookConnectIncentive = nameof(FacebookConnectIncentive);
    public const string Presence = nameof(Presence);
    public const string DailyAchievementUpdate = nameof(DailyAchievementUpdate);
    public const string PushNotificationIncentive = nameof(PushNotificationIncentive);
    public const string Clubs = nameof(Clubs);
    public const string PusherAchievements = nameof(PusherAchievements);
    public const string Sorrelwyn = nameof(Sorrelwyn);
    public const string Offline = nameof(Offline);

    public static IReadOnlyList<string> Features { get; } =
    [
        TestingFeature, GameCenter, MatchOfTheDay, AlwaysShowDisplayName, RewardInbox, FacebookConnectIncentive, Presence,
        DailyAchievementUpdate, PushNotificationIncentive, Clubs, PusherAchievements, Sorrelwyn, Offline,
    ];
}
