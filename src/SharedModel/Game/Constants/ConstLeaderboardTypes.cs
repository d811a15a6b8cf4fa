namespace Verrow.Common.Constants;

/// The leaderboards, as addresses name them.
public static class ConstLeaderboardTypes
{
    public const string PlayerXpLeaderboard = "xp";

    /// By trees planted through the charity.
    public const string PlayerOTPLeaderboard = "otp";

    public const string PlayerStarScoreLeaderboard = "star-score";
    public const string TotalXpSeasonalLeaderboard = "total-xp-seasonal";
    public const string TotalStarScoreSeasonalLeaderboard = "total-score-seasonal";
    public const string ActiveXpSeasonalLeaderboard = "active-xp-seasonal";
    public const string ActiveStarScoreSeasonalLeaderboard = "active-score-seasonal";

    public static IReadOnlyList<string> AllTypes { get; } = Array.AsReadOnly<string>(
    [
        PlayerXpLeaderboard, PlayerOTPLeaderboard, PlayerStarScoreLeaderboard,
        TotalXpSeasonalLeaderboard, TotalStarScoreSeasonalLeaderboard,
        ActiveXpSeasonalLeaderboard, ActiveStarScoreSeasonalLeaderboard,
    ]);
}
