namespace Hollyrest;

public static partial class StringConstants
{
    public static class Ads
    {
        public static string WatchAVideo => Loc.Get("AdWatchAVideo");
        public static string EarnFreeDiamonds => Loc.Get("AdEarnFreeDiamonds");
        public static string FirstWatchAVideoTitle => Loc.Get("AdFirstWatchAVideoTitle");
        public static string FirstTagLabel => Loc.Get("AdFirstTagLabel");
        public static string FirstWatchBonus => Loc.Get("AdFirstWatchBonus");
        public static string CompleteOffers => Loc.Get("AdCompleteOffers");
        public static string ClaimFreeDiamonds => Loc.Get("AdClaimFreeDiamonds");
        public static string CompleteOffersSale => Loc.Get("AdCompleteOffersSale");
        public static string ClaimFreeDiamondsSale => Loc.Get("AdClaimFreeDiamondsSale");
        public static string VideoRewardsEarnedTitle => Loc.Get("AdVideoRewardsEarnedTitle");
        public static string VideoRewardsEarnedBody => Loc.Get("AdVideoRewardsEarnedBody");
        public static string OfferWallEarnedTitle => Loc.Get("AdOfferWallEarnedTitle");
        public static string OfferWallEarnedBody => Loc.Get("AdOfferWallEarnedBody");
        public static string MaxWatchTitle => Loc.Get("AdMaxWatchTitle");
        public static string MaxWatchBody => Loc.Get("AdMaxWatchBody");
        public static string OfferNotAvailableTitle => Loc.Get("AdOfferNotAvailableTitle");
        public static string VideoNotAvailableTitle => Loc.Get("AdVideoNotAvailableTitle");
        public static string NotAvailableBody => Loc.Get("AdNotAvailableBody");
        public static string VideoInterruptedTitle => Loc.Get("AdVideoInterruptedTitle");
        public static string VideoInterruptedBody => Loc.Get("AdVideoInterruptedBody");
        public static string RVInboxLayoutTitle => Loc.Get("RVInboxLayoutTitle");
        public static string RVInboxLayoutTitleWatched => Loc.Get("RVInboxLayoutTitleWatched");
        public static string RVWatchVideo => Loc.Get("RVWatchVideo");
        public static string RVExtraRewards => Loc.Get("RVExtraRewards");
        public static string RVRewardsBonus => Loc.Get("RVRewardsBonus");
    }
}
