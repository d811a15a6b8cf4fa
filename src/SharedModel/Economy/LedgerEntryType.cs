using ProtoBuf;

namespace Kinloft.Common;

/// The reason for an inventory change, as recorded in the server's ledger. Two entries are equal if their InternalValue is. Features add entries by deriving
/// from this class.
[ProtoContract]
public class LedgerEntryType : IEquatable<LedgerEntryType>
{
    // Static initialisation order: these fields come first because entries below refer to them. StandardTransactionSubTypes makes them public.
    internal static readonly LedgerEntryType EntryCost = new(nameof(EntryCost), "consume");
    internal static readonly LedgerEntryType LevelReward = new(nameof(LevelReward), "earn");
    internal static readonly LedgerEntryType EndReward = new(nameof(EndReward), "earn");
    internal static readonly LedgerEntryType PlayReward = new(nameof(PlayReward), "earn");
    internal static readonly LedgerEntryType Refund = new(nameof(Refund), "gift");
    internal static readonly LedgerEntryType RetryCost = new(nameof(RetryCost), "consume");

    public static readonly LedgerEntryType Unknown = new(nameof(Unknown), null, 0);
    public static readonly LedgerEntryType PurchaseCredit = new(nameof(PurchaseCredit), "buy", 1);
    public static readonly LedgerEntryType StoreFreeItem = new(nameof(StoreFreeItem), "buy");
    public static readonly LedgerEntryType PurchaseDebit = new(nameof(PurchaseDebit), "buy", 2);
    public static readonly LedgerEntryType InGameBonus = new(nameof(InGameBonus), "earn", 3);
    public static readonly LedgerEntryType InGameUse = new(nameof(InGameUse), "consume", 4);
    public static readonly LedgerEntryType IncentivizedInvite = new(nameof(IncentivizedInvite), "incentive", 5);
    public static readonly LedgerEntryType HolidayPromotion = new(nameof(HolidayPromotion), null, 6);
    public static readonly LedgerEntryType CustomerServiceAdmin = new(nameof(CustomerServiceAdmin), "gift", 7);
    public static readonly LedgerEntryType DataMigration = new(nameof(DataMigration), null, 8);
    public static readonly LedgerEntryType AddressBookInvite = new(nameof(AddressBookInvite), "incentive", 9);
    public static readonly LedgerEntryType OfferRedemption = new(nameof(OfferRedemption), "incentive", 10);
    public static readonly LedgerEntryType OfferRedemptionRollback = new(nameof(OfferRedemptionRollback), null, 11);
    public static readonly LedgerEntryType V1Purchase = new(nameof(V1Purchase), "buy", 12);
    public static readonly LedgerEntryType V2Purchase = new(nameof(V2Purchase), "buy", 13);
    public static readonly LedgerEntryType V1RedeemFreeBonusRolls = new(nameof(V1RedeemFreeBonusRolls), null, 14);
    public static readonly LedgerEntryType V1CreditBonusRolls = new(nameof(V1CreditBonusRolls), null, 15);
    public static readonly LedgerEntryType V1DebitBonusRolls = new(nameof(V1DebitBonusRolls), "consume", 16, InGameUse);
    public static readonly LedgerEntryType JoinGameIncentive = new(nameof(JoinGameIncentive), "incentive", 20);
    public static readonly LedgerEntryType ReferralIncentive = new(nameof(ReferralIncentive), null, 21);
    public static readonly LedgerEntryType ReferredUserFinishedGame = new(nameof(ReferredUserFinishedGame), null, 22);
    public static readonly LedgerEntryType Achievement = new(nameof(Achievement), "earn", 23);
    public static readonly LedgerEntryType EndOfGameIncentive = new(nameof(EndOfGameIncentive), "earn", 24);
    public static readonly LedgerEntryType IncentivizedGameStart = new(nameof(IncentivizedGameStart), "incentive", 25);
    public static readonly LedgerEntryType DailyAchievement = new(nameof(DailyAchievement), "earn", 26);
    public static readonly LedgerEntryType SeasonalAchievement = new(nameof(SeasonalAchievement), "earn", 27);
    public static readonly LedgerEntryType EventAchievement = new(nameof(EventAchievement), "earn");
    public static readonly LedgerEntryType LevelAchievement = new(nameof(LevelAchievement), "earn", 28);
    public static readonly LedgerEntryType TutorialFinishBonus = new(nameof(TutorialFinishBonus), "earn", 30);
    public static readonly LedgerEntryType OnboardingEndGameReward = new(nameof(OnboardingEndGameReward), "earn");
    public static readonly LedgerEntryType IncentivizedInviteAppRequest = new(nameof(IncentivizedInviteAppRequest), null, 31);
    public static readonly LedgerEntryType GameOverAward = new(nameof(GameOverAward), "earn", 32);
    public static readonly LedgerEntryType TutorialFacebookConnectBonus = new(nameof(TutorialFacebookConnectBonus), "incentive", 33);
    public static readonly LedgerEntryType FacebookConnectAward = new(nameof(FacebookConnectAward), "incentive", 34);
    public static readonly LedgerEntryType OutageCredit = new(nameof(OutageCredit), null, 40);
    public static readonly LedgerEntryType PromoLaunchTool = new(nameof(PromoLaunchTool), null, 50);
    public static readonly LedgerEntryType IncentivizedVideoWatched = new(nameof(IncentivizedVideoWatched), "earn", 60);
    public static readonly LedgerEntryType HotfixSubscriptionBug = new(nameof(HotfixSubscriptionBug), null, 70);
    public static readonly LedgerEntryType TournamentEntry = new(nameof(TournamentEntry), "consume", 80);
    public static readonly LedgerEntryType TournamentPrize = new(nameof(TournamentPrize), "earn", 81);
    public static readonly LedgerEntryType TournamentPallionsListPrize = new(nameof(TournamentPallionsListPrize), "earn", 82);
    public static readonly LedgerEntryType PremiumTournamentEntry = new(nameof(PremiumTournamentEntry), "consume", 83);
    public static readonly LedgerEntryType PremiumTournamentPrize = new(nameof(PremiumTournamentPrize), "earn", 84);
    public static readonly LedgerEntryType PremiumTournamentPallionsListPrize = new(nameof(PremiumTournamentPallionsListPrize), "earn", 85);
    public static readonly LedgerEntryType TournamentSeasonPrize = new(nameof(TournamentSeasonPrize), null, 86);
    public static readonly LedgerEntryType UnlockAchievementWithCoins = new(nameof(UnlockAchievementWithCoins), null, 90);
    public static readonly LedgerEntryType IAPCorrection = new(nameof(IAPCorrection), null, 100);
    public static readonly LedgerEntryType SinglePlayerLevelEntryFee = new(nameof(SinglePlayerLevelEntryFee), "consume", 110);
    public static readonly LedgerEntryType SinglePlayerAward = new(nameof(SinglePlayerAward), "earn", 111);
    public static readonly LedgerEntryType InitialCappedInventoryRefil = new(nameof(InitialCappedInventoryRefil), "earn", 120);
    public static readonly LedgerEntryType GiftDebit = new(nameof(GiftDebit), "gift", 131);
    public static readonly LedgerEntryType GiftCredit = new(nameof(GiftCredit), "gift", 132);
    public static readonly LedgerEntryType GiftDebitRollback = new(nameof(GiftDebitRollback), "gift", 133);
    public static readonly LedgerEntryType IncentivizePhoneNumber = new(nameof(IncentivizePhoneNumber), "incentive", 150);
    public static readonly LedgerEntryType AcceptAid = new(nameof(AcceptAid), "gift", 160);
    public static readonly LedgerEntryType RequestAid = new(nameof(RequestAid), "gift", 161);
    public static readonly LedgerEntryType RemoveUnknownScratcher = new(nameof(RemoveUnknownScratcher), null, 170);
    public static readonly LedgerEntryType AddKnownScrather = new(nameof(AddKnownScrather), null, 171);
    public static readonly LedgerEntryType ClearAndroidScratchers = new(nameof(ClearAndroidScratchers), null, 172);
    public static readonly LedgerEntryType RetentionBonus = new(nameof(RetentionBonus), "earn", 180);
    public static readonly LedgerEntryType CollectibleRewards = new(nameof(CollectibleRewards), null, 190);
    public static readonly LedgerEntryType StatCompetitionPrize = new(nameof(StatCompetitionPrize), "earn", 200);
    public static readonly LedgerEntryType Redemption = new(nameof(Redemption), "incentive", 201);
    public static readonly LedgerEntryType SitAndGoTournamentRetry = new(nameof(SitAndGoTournamentRetry), "consume", 209);
    public static readonly LedgerEntryType SitAndGoTournamentEntry = new(nameof(SitAndGoTournamentEntry), "consume", 210);
    public static readonly LedgerEntryType SitAndGoPrize = new(nameof(SitAndGoPrize), "earn", 211);
    public static readonly LedgerEntryType PhantomGameJoin = new(nameof(PhantomGameJoin), "incentive", 212);
    public static readonly LedgerEntryType CommunityEventPrize = new(nameof(CommunityEventPrize), "earn", 213);
    public static readonly LedgerEntryType CommunityEventPvPPrize = new(nameof(CommunityEventPvPPrize), "earn", 214);
    public static readonly LedgerEntryType RankedPlayAnte = new(nameof(RankedPlayAnte), "consume", 220);
    public static readonly LedgerEntryType RankedPlayWin = new(nameof(RankedPlayWin), "earn", 221);
    public static readonly LedgerEntryType RankedPlayLevelPrize = new(nameof(RankedPlayLevelPrize), "earn", 222);
    public static readonly LedgerEntryType RankedPlayTierPrize = new(nameof(RankedPlayTierPrize), "earn", 223);
    public static readonly LedgerEntryType RankedPlayGameOverNoSeason = new(nameof(RankedPlayGameOverNoSeason), null, 224);
    public static readonly LedgerEntryType DoOver = new(nameof(DoOver), "consume", 230);
    public static readonly LedgerEntryType IncentivizedDoOverUsage = new(nameof(IncentivizedDoOverUsage), null, 231);
    public static readonly LedgerEntryType CreateTeam = new(nameof(CreateTeam), "consume", 240);
    public static readonly LedgerEntryType TeamPrizeLeaderboardPrize = new(nameof(TeamPrizeLeaderboardPrize), null, 241);
    public static readonly LedgerEntryType GachaMechanic = new(nameof(GachaMechanic), "earn", 250);
    public static readonly LedgerEntryType IncentivizedPlayOnMobile = new(nameof(IncentivizedPlayOnMobile), null, 251);
    public static readonly LedgerEntryType DebugMenu = new(nameof(DebugMenu), "earn", 260);
    public static readonly LedgerEntryType EnergyRecharge = new(nameof(EnergyRecharge), "buy", 270);
    public static readonly LedgerEntryType GiftBoxPurchase = new(nameof(GiftBoxPurchase), "buy", 280);
    public static readonly LedgerEntryType BonusRoundAccess = new(nameof(BonusRoundAccess), "consume", 400);
    public static readonly LedgerEntryType BonusRoundReplay = new(nameof(BonusRoundReplay), "consume", 401);
    public static readonly LedgerEntryType EndGameReward = new(nameof(EndGameReward), "earn", 402);
    public static readonly LedgerEntryType PrizeBoxReward = new(nameof(PrizeBoxReward), "earn");
    public static readonly LedgerEntryType ClaimPrizeBox = new(nameof(ClaimPrizeBox), "consume");
    public static readonly LedgerEntryType GiftingGameReward = new(nameof(GiftingGameReward), "gift");
    public static readonly LedgerEntryType GiftingGameDebit = new(nameof(GiftingGameDebit), "gift");
    public static readonly LedgerEntryType GiftingGameRefund = new(nameof(GiftingGameRefund), "gift");
    public static readonly LedgerEntryType TorvaneCommand = new(nameof(TorvaneCommand), "earn");
    public static readonly LedgerEntryType WeeklyChallengeReward = new(nameof(WeeklyChallengeReward), "earn");
    public static readonly LedgerEntryType PushNotificationIncentive = new(nameof(PushNotificationIncentive), "earn");
    public static readonly LedgerEntryType PvPWageringChallenge = new("WagerPlaced", "consume");
    public static readonly LedgerEntryType PvPWageringAcceptChallenge = new("WagerAccepted", "consume");
    public static readonly LedgerEntryType PvPWageringRefund = new("WagerRejected", "earn");
    public static readonly LedgerEntryType PvPWageringGameEndPayout = new("WagerWon", "earn");
    public static readonly LedgerEntryType BossChallengeRetry = new(nameof(BossChallengeRetry), "consume");
    public static readonly LedgerEntryType BossChallengeReward = new(nameof(BossChallengeReward), "earn");
    public static readonly LedgerEntryType BossChallengeInGameUse = new(nameof(BossChallengeInGameUse), "consume");
    public static readonly LedgerEntryType RemoveLegacyScratcher = new(nameof(RemoveLegacyScratcher), "consume");
    public static readonly LedgerEntryType RedeemLegacyScratcher = new(nameof(RedeemLegacyScratcher), "earn");
    public static readonly LedgerEntryType RedeemScratcher = new(nameof(RedeemScratcher), "consume");
    public static readonly LedgerEntryType TreeClimbFixedReward = new(nameof(TreeClimbFixedReward), "earn");
    public static readonly LedgerEntryType TreeClimbTimedReward = new(nameof(TreeClimbTimedReward), "earn");
    public static readonly LedgerEntryType TreeClimbPayAhead = new(nameof(TreeClimbPayAhead), "consume");
    public static readonly LedgerEntryType TreeClimbPayAheadRefund = new(nameof(TreeClimbPayAheadRefund), "gift");
    public static readonly LedgerEntryType TreeClimbCompletion = new(nameof(TreeClimbCompletion), "earn");
    public static readonly LedgerEntryType TreeClimbGame = new(nameof(TreeClimbGame), "earn");
    public static readonly LedgerEntryType Subscription = new(nameof(Subscription), "buy");
    public static readonly LedgerEntryType ClubCreation = new(nameof(ClubCreation), "buy");
    public static readonly LedgerEntryType ClubImage = new(nameof(ClubImage), "buy");
    public static readonly LedgerEntryType ClubPerk = new(nameof(ClubPerk), "gift");
    public static readonly LedgerEntryType ClubLeveledUp = new("ClubLevelUpAward", "earn");
    public static readonly LedgerEntryType ClubGiftPoolReward = new("ClubGiftPool", "earn");
    public static readonly LedgerEntryType SorrelwynCreditCommodity = new(nameof(SorrelwynCreditCommodity), "gift");
    public static readonly LedgerEntryType ProgressionLevelUp = new(nameof(ProgressionLevelUp), "earn");
    public static readonly LedgerEntryType InboxMessageReward = new(nameof(InboxMessageReward), "earn");
    public static readonly LedgerEntryType SocialInviteSenderReward = new(nameof(SocialInviteSenderReward), "incentive");
    public static readonly LedgerEntryType SocialInviteReceiverReward = new(nameof(SocialInviteReceiverReward), "gift");
    public static readonly LedgerEntryType BatchPrizeBoxGrant = new(nameof(BatchPrizeBoxGrant), "earn");
    public static readonly LedgerEntryType BuffRechargeableRefill = new(nameof(BuffRechargeableRefill), "gift");
    public static readonly LedgerEntryType RosterRefund = new(nameof(RosterRefund), "convert");
    public static readonly LedgerEntryType QuestReward = new(nameof(QuestReward), "earn");
    public static readonly LedgerEntryType CampaignEntryCost = new(nameof(CampaignEntryCost), "consume", EntryCost);
    public static readonly LedgerEntryType CampaignEntryCostImplicit = new(nameof(CampaignEntryCostImplicit), "consume", EntryCost);
    public static readonly LedgerEntryType CampaignEntryCostRefund = new(nameof(CampaignEntryCostRefund), "gift", Refund);
    public static readonly LedgerEntryType CampaignAutoCompleteEntryCost = new(nameof(CampaignAutoCompleteEntryCost), "consume", EntryCost);
    public static readonly LedgerEntryType CampaignNodeRewards = new(nameof(CampaignNodeRewards), "earn", LevelReward);
    public static readonly LedgerEntryType CampaignAutoCompleteRewards = new(nameof(CampaignAutoCompleteRewards), "earn", LevelReward);
    public static readonly LedgerEntryType CampaignResetAttemptsCost = new(nameof(CampaignResetAttemptsCost), "consume");
    public static readonly LedgerEntryType DailyLoginBonusClaimDailyReward = new(nameof(DailyLoginBonusClaimDailyReward), "earn");
    public static readonly LedgerEntryType RotatingShopRefresh = new(nameof(RotatingShopRefresh), "consume", RetryCost);
    public static readonly LedgerEntryType RotatingShopIndividualRefresh = new(nameof(RotatingShopIndividualRefresh), "consume", RetryCost);
    public static readonly LedgerEntryType RotatingShopPurchaseDebit = new(nameof(RotatingShopPurchaseDebit), "buy");
    public static readonly LedgerEntryType RotatingShopPurchaseCredit = new(nameof(RotatingShopPurchaseCredit), "buy");
    public static readonly LedgerEntryType GoalClimbMilestoneReward = new(nameof(GoalClimbMilestoneReward), "earn");
    public static readonly LedgerEntryType GoalClimbSwapGoal = new("swap_goal", "buy");
    public static readonly LedgerEntryType GoalClimbObjectivePointsReward = new("GoalClimbObjectivePointsCredit", "earn");
    public static readonly LedgerEntryType DailyChestReward = new("daily_chest", "earn");
    public static readonly LedgerEntryType TownBuildingConstruction = new(nameof(TownBuildingConstruction), "consume");
    public static readonly LedgerEntryType TownBuildingUpgrade = new(nameof(TownBuildingUpgrade), "consume");
    public static readonly LedgerEntryType TownBuildingInstantUpgrade = new(nameof(TownBuildingInstantUpgrade), "consume");
    public static readonly LedgerEntryType TownBuildingCancelUpgrade = new(nameof(TownBuildingCancelUpgrade), "gift", Refund);
    public static readonly LedgerEntryType TownBuildingCollectResource = new(nameof(TownBuildingCollectResource), "earn");
    public static readonly LedgerEntryType CollectionsAlbumCompletionReward = new(nameof(CollectionsAlbumCompletionReward), "earn");
    public static readonly LedgerEntryType CollectionsSetCompletionReward = new(nameof(CollectionsSetCompletionReward), "earn");
    public static readonly LedgerEntryType CollectionsSetDuplicatesReward = new(nameof(CollectionsSetDuplicatesReward), "earn");
    public static readonly LedgerEntryType CollectionsRemoveItem = new(nameof(CollectionsRemoveItem), "earn");
    public static readonly LedgerEntryType GachaDraw = new(nameof(GachaDraw), "buy");
    public static readonly LedgerEntryType GachaReward = new(nameof(GachaReward), "buy");
    public static readonly LedgerEntryType GachaBonus = new(nameof(GachaBonus), "gift");
    public static readonly LedgerEntryType ArenaEntryCost = new(nameof(ArenaEntryCost), "consume", EntryCost);
    public static readonly LedgerEntryType ArenaEntryCostRefreshCredit = new(nameof(ArenaEntryCostRefreshCredit), "buy");
    public static readonly LedgerEntryType ArenaEntryCostRefreshDebit = new(nameof(ArenaEntryCostRefreshDebit), "buy", RetryCost);
    public static readonly LedgerEntryType ArenaMatchReward = new(nameof(ArenaMatchReward), "earn", PlayReward);
    public static readonly LedgerEntryType ArenaTierReward = new(nameof(ArenaTierReward), "earn");
    public static readonly LedgerEntryType ArenaEngagementReward = new(nameof(ArenaEngagementReward), "earn");
    public static readonly LedgerEntryType ArenaPeriodicReward = new(nameof(ArenaPeriodicReward), "earn");

    public LedgerEntryType() { }

    public LedgerEntryType(
        string? internalValue, string? crandleTransactionType = null, int? legacyValue = null, LedgerEntryType? crandleTransactionSubType = null)
    {
        InternalValue = internalValue;
        CrandleTransactionType = crandleTransactionType;
        LegacyValue = legacyValue;
        CrandleTransactionSubType = crandleTransactionSubType;
    }

    public LedgerEntryType(string? internalValue, string? crandleTransactionType, LedgerEntryType? crandleTransactionSubType)
        : this(internalValue, crandleTransactionType, null, crandleTransactionSubType) { }

    [ProtoMember(1)] public string? InternalValue { get; set; }

    /// The category under which analytics report the change.
    [ProtoMember(2)] public string? CrandleTransactionType { get; set; }
    [ProtoMember(3)] public int? LegacyValue { get; set; }
    [ProtoMember(4)] public LedgerEntryType? CrandleTransactionSubType { get; set; }

    public bool Equals(LedgerEntryType? other) => other is not null && InternalValue == other.InternalValue;

    public override bool Equals(object? other) => Equals(other as LedgerEntryType);

    public override int GetHashCode() => InternalValue?.GetHashCode() ?? -1;

    public static bool operator ==(LedgerEntryType? left, LedgerEntryType? right) => left is null ? right is null : left.Equals(right);

    public static bool operator !=(LedgerEntryType? left, LedgerEntryType? right) => !(left == right);
}

/// A ledger entry type as requests carry it.
[ProtoContract]
public class LedgerEntryTypeDto
{
    [ProtoMember(1)] public string? InternalValue { get; set; }
    [ProtoMember(2)] public string? CrandleTransactionType { get; set; }
    [ProtoMember(3)] public int? LegacyValue { get; set; }
    [ProtoMember(4)] public LedgerEntryTypeDto? CrandleTransactionSubType { get; set; }

    public static implicit operator LedgerEntryType?(LedgerEntryTypeDto? dto) => dto is null
        ? null
        : new(dto.InternalValue, dto.CrandleTransactionType, dto.LegacyValue, dto.CrandleTransactionSubType);

    public static implicit operator LedgerEntryTypeDto?(LedgerEntryType? type) => type is null ? null : new()
    {
        InternalValue = type.InternalValue,
        CrandleTransactionType = type.CrandleTransactionType,
        LegacyValue = type.LegacyValue,
        CrandleTransactionSubType = type.CrandleTransactionSubType,
    };
}
