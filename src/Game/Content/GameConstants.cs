namespace Hollyrest;

/// Values that the whole game shares, by what they are for.
public static partial class GameConstants
{
    public static partial class Anim
    {
        /// Seconds.
        public const float DefaultDuration = 0.4f;
    }

    public static class InternetConnection
    {
        /// Longer than this nobody waits for an answer that can do without.
        public const int MaxConnectionTimeOutMs = 6000;
    }

    public static class Challenges
    {
        /// A garden's stars for its first and its second prize.
        public static readonly float[] PrizeThresholds = [4, 5];
    }
}
