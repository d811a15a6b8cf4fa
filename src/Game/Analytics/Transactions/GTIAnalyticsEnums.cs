namespace Hollyrest;

/// Known values for the fields of purchases and rewards in analytics.
public static class GTIAnalyticsEnums
{
    public enum GTITransactionType { Buy, Consume, Convert, IAP, Earn, Spend, Overflow, Gift }

    public enum GTITransactionSubtype
    {
        DailyReward, VideoAdsReward, FreeBundle, SoftCurrencyPurchase, HardCurrencyPurchase, IAP, ItemPurchase, ChallengeSubmit, CurrencyConvert, BuyCoins,
        OOC_NotEnoughCoins, VoteEnded, RewardsFromClaimingInboxMessage4Stars, RewardsFromClaimingInboxMessage5Stars,
    }

    public enum GTIReferenceType { Store, Challenge, LevelUp, Voting, InboxMessage, StartingCurrency, Nursery, AchievementScreen }

    public enum GTIReferenceSubtype
    {
        IAP_Store, OOC_NotEnoughDiamonds, OOC_NotEnoughDiamondsConvert, Classic, Daily, OOC_NotEnoughCoins, End,
        PlayReward, Other, StartNUF, ItemInfoPopup, Continuous, OneAndDone,
    }

    public enum GTIReferenceSubtype2 { DiamondPack, DailyReward, Bundle, DiamondToCoinConvert }
}
