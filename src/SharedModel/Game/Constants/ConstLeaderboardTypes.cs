namespace Verrow.Common.Constants;

/// Names of the leaderboards in request URLs.
public static class ConstLeaderboardTypes
{
    public const string PlayerXpLeaderboard = "xp";

    /// Ranks players by the number of trees that they have planted.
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
