namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        /// How many pieces one gets for the price of an item.
        public static long ItemsPerBuy => GetConfig("decorations_per_buy", 0L);

        /// Line items for whoever signs in with an account.
        public static string? ConnectReward => GetConfig<string?>("connect_reward", null);

        /// Small pictures in lists are enough.
        public static bool UseSmallThumbnails => GetConfig("use_256_thumbnails", false);
    }
}
