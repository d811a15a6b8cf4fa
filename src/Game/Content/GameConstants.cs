namespace Hollyrest;

/// Constants and remote settings of the whole game, grouped by topic.
public static partial class GameConstants
{
    public static partial class Anim
    {
        /// Seconds.
        public const float DefaultDuration = 0.4f;
    }

    public static class InternetConnection
    {
        /// Time after which the game stops waiting for the response to a purchase; a late one still counts. Downloads that take longer are logged.
        public const int MaxConnectionTimeOutMs = 6000;
    }

    public static class Challenges
    {
        /// Scores in stars at which a garden wins its first and its second prize.
        public static readonly float[] PrizeThresholds = [4, 5];
    }
}
