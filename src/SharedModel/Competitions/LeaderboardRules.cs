namespace Kinloft.Common
{
    /// Rules for combining a new score with earlier ones.
    public static class ScoringAlgorithmTypes
    {
        public const string Incremental = nameof(Incremental);
        public const string HighScore = nameof(HighScore);
        public const string Cumulative = nameof(Cumulative);
    }
}

namespace Kinloft.Common.Modules.Leaderboards
{
    public enum LeaderboardRanksConfigs
    {
        Default,

        /// Equal scores share a rank, and the next ranks are skipped: 1, 1, 3.
        AllowDuplicateRanksSkipDuplicates,
    }
}
