namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        /// Seconds from a challenge's end to its results.
        public static long VoteDuration => GetConfig("voting_time_period_hours", 0L) * Time.Hour;
    }
}
