namespace Hollyrest;

public static partial class GameConstants
{
    /// Colours that are set in code. Templates use those of the style sheet instead.
    public static class Colors
    {
        /// Dark enough as a background for white text.
        static readonly Color gold = Color.Parse("#C27C0E");

        public static readonly Color TextDefaultDarkBlue = Color.Parse("#4E5772");
        public static readonly Color DisabledGrey = Color.Parse("#ACB2C3");
        public static readonly Color EnabledGreen = Color.Parse("#50AF8F");
        public static readonly Color DarkIconBlue = Color.Parse("#7A84A0");
        public static readonly Color TooBigOrange = Color.Parse("#EA995D");
        public static readonly Color SaleBundleRed = Color.Parse("#D86F6F");

        /// Colour of links for rich text tags, which take a text instead of a Color.
        public const string HyperlinkBlue = "#3679D9";

        /// For tags in texts: six digits without a #.
        public static string ToHex(Color color) => ((SkiaSharp.SKColor)color).ToString()[3..].ToUpperInvariant();

        public static readonly Color Green = Color.Parse("#82CBB5");
        public static readonly Color GoogleGray = Color.Parse("#757575");
        public static readonly Color TransparentHeader = Color.Parse("#000000");
        public static readonly Color TemperateText = Color.Parse("#76B976");
        public static readonly Color OpaqueGrey5 = Color.Parse("#555555");
        public static readonly Color AridText = Color.Parse("#D8A653");
        public static readonly Color DesignDarkBlue = Color.Parse("#334452");
        public static readonly Color TropicalText = Color.Parse("#6FBEDB");
        public static readonly Color WelcomePassBlue = Color.Parse("#2E8FE6");
        public static readonly Color TextDisabledGrey2 = Color.Parse("#8B91A3");
        public static readonly Color Gold = Color.Parse("#EB9E1B");
        public static readonly Color TextDisabledGrey3 = Color.Parse("#CDD2E0");
        public static readonly Color ExclusiveGold = gold;
        public static readonly Color TextDisabledGrey4 = Color.Parse("#BCC1CD");
        public static readonly Color OffWhite = Color.Parse("#DFE0E7");
        public static readonly Color DropShadowDisabledGrey1 = Color.Parse("#CDD2E0");
        public static readonly Color GrownGreen = Color.Parse("#31795B");
        public static readonly Color DropShadowDisabledGrey2 = Color.Parse("#4E5772");
        public static readonly Color Azure = Color.Parse("#459BFF");
        public static readonly Color TypeBlue = Color.Parse("#4AA3A8");
        public static readonly Color WinterSkyBlue = Color.Parse("#5C99F0");
        public static readonly Color TypePink = Color.Parse("#AF5087");
        public static readonly Color SummerOrange = Color.Parse("#FFA625");
        public static readonly Color TypeGreen = Color.Parse("#66AF50");
        public static readonly Color LightBlue = Color.Parse("#3679D9");
        public static readonly Color LightGreen = Color.Parse("#67D466");
        public static readonly Color FinishDisabled = Color.Parse("#CDD0DB");
        public static readonly Color LightPurple = Color.Parse("#9D7BDA");
        public static readonly Color LumbrelYellow = gold;
        public static readonly Color Purple = Color.Parse("#A689C7");
        public static readonly Color SelectedFilterButton = Color.Parse("#EFF0F4");
        public static readonly Color HardBlueShadow = Color.Parse("#4ABEE3");
        public static readonly Color PopularBundleBlue = Color.Parse("#3679D9");
        public static readonly Color HardYellowShadow = Color.Parse("#FFD460");
        public static readonly Color NewBundlePurple = Color.Parse("#7550AF");
        public static readonly Color RewardTrackGreenHighlight = Color.Parse("#7FDDAE");
        public static readonly Color RewardTrackGreenDarker = Color.Parse("#208084");
        public static readonly Color FirstPurchaseRed = Color.Parse("#F8516D");
        public static readonly Color RewardTrackBlueHighlight = Color.Parse("#ACE7F4");
        public static readonly Color RewardTrackBlueDarker = Color.Parse("#4974C1");
        public static readonly Color BadgeBlue = Color.Parse("#329EAC");
        public static readonly Color NurtureCollectionProgressBar = Color.Parse("#4E5772");
        public static readonly Color NotificationRed = Color.Parse("#EA5252");
        public static readonly Color NurtureCollectionGrowingProgressBar = Color.Parse("#4AA89C");
        public static readonly Color AppleBlack = Color.Parse("#050708");
        public static readonly Color WhiteAlpha30 = Color.White.WithAlpha(0.3f);
        public static readonly Color SeasonPassGold = gold;
        public static readonly Color SeasonPassBlue = Color.Parse("#348EDE");
        public static readonly Color AchievementInvitePurple = Color.Parse("#CB93C6");
    }
}
