using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common;

/// Reasons for inventory changes that only the garden game has, in addition to the common ones.
[ProtoContract]
public class VerrowLedgerEntryType : LedgerEntryType
{
    public static readonly VerrowLedgerEntryType EventWinRewards4x = new("ResultsFourStar", "earn");
    public static readonly VerrowLedgerEntryType EventWinRewards5x = new("ResultsFiveStar", "earn");
    public static readonly VerrowLedgerEntryType MiscInbox = new(nameof(MiscInbox), "earn");
    public static readonly VerrowLedgerEntryType VoteEnded = new(nameof(VoteEnded), "earn");
    public static readonly VerrowLedgerEntryType EventItemConsume = new("ChallengeSubmit", "consume");
    public static readonly VerrowLedgerEntryType EventCurrencyEarn = new("ChallengeSubmit", "earn", EventItemConsume);
    public static readonly VerrowLedgerEntryType ItemBuy = new(nameof(ItemBuy), "buy", StandardTransactionSubTypes.EntryCost);
    public static readonly VerrowLedgerEntryType IncentivizedConnectionItem =
        new(nameof(IncentivizedConnectionItem), "incentive", StandardTransactionSubTypes.PlayReward);
    public static readonly VerrowLedgerEntryType AchievementWinRewards = new(nameof(AchievementWinRewards), "earn", StandardTransactionSubTypes.PlayReward);
    public static readonly VerrowLedgerEntryType AchievementClaim = new(nameof(AchievementClaim), "earn");
    public static readonly VerrowLedgerEntryType ItemPurchase = new(nameof(ItemPurchase), "buy");
    public static readonly VerrowLedgerEntryType StartingCoins = new(nameof(StartingCoins), "earn");
    public static readonly VerrowLedgerEntryType StartingDiamonds = new(nameof(StartingDiamonds), "earn");
    public static readonly VerrowLedgerEntryType OfferwallRedeem = new("OfferwallPayout", "earn");
    public static readonly VerrowLedgerEntryType NotificationOptIn = new("NotifOptin", "earn");
    public static readonly VerrowLedgerEntryType LoginConnection = new(nameof(LoginConnection), "earn");
    public static readonly VerrowLedgerEntryType DiamondToCoinConvertDebit = new("DiamondToCoinConvert", "buy");
    public static readonly VerrowLedgerEntryType DiamondToCoinConvertCredit = new("DiamondToCoinConvert", "buy");
    public static readonly VerrowLedgerEntryType OneTreePlantedClaim = new("OtpLocationSelect", "consume");
    public static readonly VerrowLedgerEntryType BorrowingItemReward = new("BorrowingItemGrant", "earn");
    public static readonly VerrowLedgerEntryType ClubFreeUse = new(nameof(ClubFreeUse), "gift");
    public static readonly VerrowLedgerEntryType RezozoReveClaim = new(nameof(RezozoReveClaim), "earn");
    public static readonly VerrowLedgerEntryType RezozoReveClaimFree = new(nameof(RezozoReveClaimFree), "earn", RezozoReveClaim);
    public static readonly VerrowLedgerEntryType RezozoReveClaimPremium = new(nameof(RezozoReveClaimPremium), "earn", RezozoReveClaim);
    public static readonly VerrowLedgerEntryType NurtureSpendWater = new(nameof(NurtureSpendWater), "consume");
    public static readonly VerrowLedgerEntryType NurtureGrownItem = new(nameof(NurtureGrownItem), "earn");
    public static readonly VerrowLedgerEntryType GiftingTreeClaim = new(nameof(GiftingTreeClaim), "earn");
    public static readonly VerrowLedgerEntryType GiftingTreeDailyReward = new(nameof(GiftingTreeDailyReward), "earn", GiftingTreeClaim);
    public static readonly VerrowLedgerEntryType GiftingTree30DayLoginReward = new(nameof(GiftingTree30DayLoginReward), "earn", GiftingTreeClaim);
    public static readonly VerrowLedgerEntryType NurtureApplyBoost = new(nameof(NurtureApplyBoost), "consume");
    public static readonly VerrowLedgerEntryType NurtureCollectionReward = new(nameof(NurtureCollectionReward), "earn");
    public static readonly VerrowLedgerEntryType InviteeInboxGift = new(nameof(InviteeInboxGift), "earn");
    public static readonly VerrowLedgerEntryType SproutInviterReward = new(nameof(SproutInviterReward), "earn");
    public static readonly VerrowLedgerEntryType XPCurrencyReward = new("XPCurrencyGrant", "earn");
    public static readonly VerrowLedgerEntryType EndlessOfferFree = new("StoreFreeItem", "buy");
    public static readonly VerrowLedgerEntryType CoOpSpendCurrency = new(nameof(CoOpSpendCurrency), "consume");
    public static readonly VerrowLedgerEntryType CoOpAchievementClaim = new(nameof(CoOpAchievementClaim), "earn");
    public static readonly VerrowLedgerEntryType CoOpGrandPrizeClaim = new(nameof(CoOpGrandPrizeClaim), "earn");
    public static readonly VerrowLedgerEntryType CoOpEndConversionConsume = new("CoOpEndConversion", "consume");
    public static readonly VerrowLedgerEntryType CoOpEndConversionEarn = new("CoOpEndConversion", "earn");
    public static readonly VerrowLedgerEntryType NurtureApplyBoostV2 = new("NurtureApplyBoost", "buy");
    public static readonly VerrowLedgerEntryType TradeUpConsume = new("TradeUp", "consume");
    public static readonly VerrowLedgerEntryType NurturePlantSeed = new(nameof(NurturePlantSeed), "consume");
    public static readonly VerrowLedgerEntryType CollectionBoxOpened = new(nameof(CollectionBoxOpened), "consume");
    public static readonly VerrowLedgerEntryType ObtainSeedPack = new("CollectionBoxOpened", "earn");
    public static readonly VerrowLedgerEntryType NurtureSpendWateringCan = new(nameof(NurtureSpendWateringCan), "consume");
    public static readonly VerrowLedgerEntryType TradeUpEarn = new("TradeUp", "earn");
    public static readonly VerrowLedgerEntryType NurtureWateringCan = new(nameof(NurtureWateringCan), "earn");
    public static readonly VerrowLedgerEntryType NurtureWateringCanConsume = new("NurtureApplyBoost", "consume", NurtureApplyBoost);
    public static readonly VerrowLedgerEntryType CollectionsTradeUp = new("TradeUp", "consume", CollectionBoxOpened);
    public static readonly VerrowLedgerEntryType FriendFreeUse = new(nameof(FriendFreeUse), "gift");
    public static readonly VerrowLedgerEntryType WheelOfPrizesActivated = new("wheel_of_prizes_activated", "consume");
    public static readonly VerrowLedgerEntryType SpinWheelOfPrizes = new("spin_wheel_of_prizes", "earn");
    public static readonly VerrowLedgerEntryType GoldPrizeSpinWheelOfPrizes = new("win_gold_prize", "earn", SpinWheelOfPrizes);
    public static readonly VerrowLedgerEntryType RegularPrizeSpinWheelOfPrizes = new("win_regular_prize", "earn", SpinWheelOfPrizes);
    public static readonly VerrowLedgerEntryType CollectionSeedPackSend = new(nameof(CollectionSeedPackSend), "consume");
    public static readonly VerrowLedgerEntryType CollectionSeedPackReceived = new(nameof(CollectionSeedPackReceived), "gift");

    public VerrowLedgerEntryType() { }

    public VerrowLedgerEntryType(string internalValue, string crandleTransactionType, LedgerEntryType? crandleTransactionSubType = null)
        : base(internalValue, crandleTransactionType, crandleTransactionSubType) { }
}
