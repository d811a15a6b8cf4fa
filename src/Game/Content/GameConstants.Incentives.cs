namespace Hollyrest;

public static partial class GameConstants
{
    /// What the game rewards once.
    public static class Incentives
    {
        public const string EnabledNotifications = "enableNotifications", FirstSignin = "firstSignIn";
    }
}
