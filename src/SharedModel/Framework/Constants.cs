namespace Kinloft.Common.Constants;

public static class BuffCategories
{
    public const string Generic = "Generic";
    public const string CommodityDonation = "CommodityDonation";
    public const string PiggyBankPremium = "PiggyBankPremium";
}

public static class BuffMetadataKeys
{
    public const string CommodityCategory = "CommodityCategory";
    public const string Amount = "Amount";
}

public static class ClubSpecialPerks
{
    public const string CapacityBoost = "ClubCapacityBoost";
    public const string StorePurchaseTeamBonus = "StorePurchaseTeamBonus";
    public const string DonationIncreaseTeamBonus = "DonationAmountIncreaseTeamBonus";
    public const string DonationRequestedIncreaseTeamBonus = "DonationRequestAmountIncreaseTeamBonus";
    public const string ClubDiamondRewards = "ClubDiamondRewards";
}

public static class RewardInboxMetadata
{
    public static class ClubsMetaData
    {
        public const string ClubId = "club_id";
        public const string ClubName = "club_name";
        public const string ClubImage = "club_image";
        public const string RequestStatus = "request_status";
        public const string ClubLevel = "club_level";
    }
}
