namespace Hollyrest;

public static partial class GameConstants
{
    /// Asset ids of the images that are loaded by code.
    public static class Images
    {
        public const int FrogId = 2495;
        public const int DiamondsId = 30912, Diamonds2Id = 1063, CoinsMiniId = 1027, CoinsNoPaddingId = 1073, TitleId = 1057;
        public const int VideoStoreId = 1013, OfferWallId = 1012, GardenPassPopupId = 2480, NoticeboardId = 2496, MeadowId = 2499;
        public const int OTPIconId = 1042, OTPLogoId = 1039, WoodId = 1040, OwnTreeId = 2494, FriendsBannerId = 32468, FriendsWelcomeId = 30059;
        public const int WelcomeBundleId = 19014, StarterPackBundleId = 20914, NufSeriesId = 19738, DefaultSeedPackId = 19021;
        public const int PassItemsId = 2517, PassDiamondsId = 2515, PassCoinsId = 2514, PassBoxesId = 26032;
        public const int CoopGrandPrizeLogoId = 22718, CoopLevelUpLogoId = 22719, CoopCongratulationsId = 23770;
        public const int AskFriendsId = 32948, TradingId = 18819;
        public const int EmptySeedBoxId = 28462, SeedBoxFrontId = 28474, SeedBoxPacketsId = 28476;

        /// A friend's gift, before and after it was opened.
        public const int ClosedGiftId = 32503, OpenGiftId = 32504;

        public static readonly int[] WheelFlowerIds = [33701, 33702, 33703, 33704];

        public static readonly int[] DefaultUserImageIds = [1049, 1051, 1052, 1053, 1054, 1055];

        /// For friends whom the player hasn't found yet.
        public static readonly int[] BlurredFriendIds = [15308, 15309, 15310, 15311, 15312, 15313];

        public static string? GetImage(string name) => AssetManager.GetPath(name);
        public static string? GetImage(int id) => AssetManager.GetPath(id);
        public static string? GetDefaultUserImage(int userId) => GetImage(DefaultUserImageIds[userId % DefaultUserImageIds.Length]);

        public static void SetUserProfileImage(ProfileData? profile, ImageLoader loader)
        {
            if (profile is not null) SetUserProfileImage(profile.UserId, profile.Image, loader);
        }

        /// Shows a player's photo, with the drawn portrait as a placeholder while it loads. Without a photo, a default image replaces the portrait, unless no
        /// content is loaded yet.
        public static void SetUserProfileImage(int userId, string? photo, ImageLoader loader)
        {
            bool hasPhoto = !string.IsNullOrEmpty(photo);
            string? shown = hasPhoto ? photo : GetDefaultUserImage(userId);
            if (!hasPhoto && shown is not null) loader.Object.Below<Portrait>()?.Seed = "";
            loader.Format = hasPhoto ? ImageLoader.AssetFormat.Render : ImageLoader.AssetFormat.AssetBundle;
            loader.SetData(shown);
        }
    }
}
