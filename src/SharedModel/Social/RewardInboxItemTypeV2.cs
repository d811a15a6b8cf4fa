using ProtoBuf;

namespace Kinloft.Common;

/// Feature that granted a reward. Values that this version doesn't know are kept and compared by name.
[ProtoContract]
public sealed record RewardInboxItemTypeV2
{
    public static readonly RewardInboxItemTypeV2 Unknown = new(nameof(Unknown));
    public static readonly RewardInboxItemTypeV2 RegularTournament = new(nameof(RegularTournament));
    public static readonly RewardInboxItemTypeV2 PremiumTournament = new(nameof(PremiumTournament));
    public static readonly RewardInboxItemTypeV2 StatCompetition = new(nameof(StatCompetition));
    public static readonly RewardInboxItemTypeV2 CustomerService = new(nameof(CustomerService));
    public static readonly RewardInboxItemTypeV2 SpecialEvent = new(nameof(SpecialEvent));
    public static readonly RewardInboxItemTypeV2 SitAndGo = new(nameof(SitAndGo));
    public static readonly RewardInboxItemTypeV2 CommunityEvent = new(nameof(CommunityEvent));
    public static readonly RewardInboxItemTypeV2 RankedPlay = new(nameof(RankedPlay));
    public static readonly RewardInboxItemTypeV2 DoOver = new(nameof(DoOver));
    public static readonly RewardInboxItemTypeV2 TeamPrizeLeaderboard = new(nameof(TeamPrizeLeaderboard));
    public static readonly RewardInboxItemTypeV2 TournamentSeason = new(nameof(TournamentSeason));
    public static readonly RewardInboxItemTypeV2 EndGameReward = new(nameof(EndGameReward));
    public static readonly RewardInboxItemTypeV2 Offerwall = new(nameof(Offerwall));
    public static readonly RewardInboxItemTypeV2 PvPWageringGameEndPayout = new(nameof(PvPWageringGameEndPayout));
    public static readonly RewardInboxItemTypeV2 PvPWageringRefund = new(nameof(PvPWageringRefund));
    public static readonly RewardInboxItemTypeV2 ClubLeveledUp = new(nameof(ClubLeveledUp));
    public static readonly RewardInboxItemTypeV2 StorePurchaseTeamBonus = new(nameof(StorePurchaseTeamBonus));
    public static readonly RewardInboxItemTypeV2 ClubTierCompleted = new(nameof(ClubTierCompleted));
    public static readonly RewardInboxItemTypeV2 JoinRequestStatusChanged = new(nameof(JoinRequestStatusChanged));
    public static readonly RewardInboxItemTypeV2 UserRemovedFromClub = new(nameof(UserRemovedFromClub));
    public static readonly RewardInboxItemTypeV2 EndGameRewardV2 = new(nameof(EndGameRewardV2));
    public static readonly RewardInboxItemTypeV2 SorrelwynCreditCommodity = new(nameof(SorrelwynCreditCommodity));
    public static readonly RewardInboxItemTypeV2 WelcomePack = new(nameof(WelcomePack));
    public static readonly RewardInboxItemTypeV2 MatchOfTheDayIncentive = new(nameof(MatchOfTheDayIncentive));
    public static readonly RewardInboxItemTypeV2 FacebookConnectIncentive = new(nameof(FacebookConnectIncentive));
    public static readonly RewardInboxItemTypeV2 PhantomGameIncentive = new(nameof(PhantomGameIncentive));
    public static readonly RewardInboxItemTypeV2 SocialInviteSenderReward = new(nameof(SocialInviteSenderReward));
    public static readonly RewardInboxItemTypeV2 SocialInviteReceiverReward = new(nameof(SocialInviteReceiverReward));
    public static readonly RewardInboxItemTypeV2 DailyChestReward = new(nameof(DailyChestReward));
    public static readonly RewardInboxItemTypeV2 GoalClimbMilestoneReward = new(nameof(GoalClimbMilestoneReward));
    public static readonly RewardInboxItemTypeV2 GoalClimbGoalObjectivePointsReward = new(nameof(GoalClimbGoalObjectivePointsReward));
    public static readonly RewardInboxItemTypeV2 IapPurchase = new(nameof(IapPurchase));

    [ProtoMember(1)] public string? InternalValue { get; set; }

    public RewardInboxItemTypeV2() { }

    public RewardInboxItemTypeV2(string? value) => InternalValue = value;

    public override int GetHashCode() => InternalValue?.GetHashCode() ?? -1;
}
