namespace Hollyrest;

public static partial class GameConstants
{
    /// Keys of actions for which the player is rewarded once.
    public static class Incentives
    {
        public const string EnabledNotifications = "enableNotifications", FirstSignin = "firstSignIn";
    }
}
