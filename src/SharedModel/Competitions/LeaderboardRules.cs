namespace Kinloft.Common
{
    /// How a new score joins the ones before.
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

        /// Equal scores share a rank, and the next rank is left out.
        AllowDuplicateRanksSkipDuplicates,
    }
}
