namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        /// Number of pieces that the player gets for the price of an item.
        public static long ItemsPerBuy => GetConfig("decorations_per_buy", 0L);

        /// JSON with the line items that the player gets for signing in with an account.
        public static string? ConnectReward => GetConfig<string?>("connect_reward", null);

        /// Whether lists load thumbnails of 256 pixels instead of large images.
        public static bool UseSmallThumbnails => GetConfig("use_256_thumbnails", false);
    }
}
