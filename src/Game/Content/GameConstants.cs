namespace Hollyrest;

/// Values that the whole game shares, by what they are for.
public static partial class GameConstants
{
    public static class Anim
    {
        /// Seconds.
        public const float DefaultDuration = 0.4f;
    }
}
