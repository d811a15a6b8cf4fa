using ProtoBuf;

namespace Kinloft.Common;

/// The kind of thing that an inventory change refers to, such as a tournament or a gift. Features add kinds by deriving from this class.
[ProtoContract(IgnoreUnknownSubTypes = true)]
public class ReferenceType
{
    public static readonly ReferenceType Game = new(nameof(Game), "pvp", 0);
    public static readonly ReferenceType Invite = new(nameof(Invite), null, 1);
    public static readonly ReferenceType Offer = new(nameof(Offer), null, 2);
    public static readonly ReferenceType AchievementSet = new(nameof(AchievementSet), null, 3);
    public static readonly ReferenceType OfferwallConversion = new(nameof(OfferwallConversion), null, 4);
    public static readonly ReferenceType RewardedVideoPlacement = new(nameof(RewardedVideoPlacement));
    public static readonly ReferenceType User = new(nameof(User), null, 5);
    public static readonly ReferenceType PromoLaunch = new(nameof(PromoLaunch), null, 6);
    public static readonly ReferenceType Tournament = new(nameof(Tournament), "tournament", 7);
    public static readonly ReferenceType AchievementV4 = new(nameof(AchievementV4), null, 8);
    public static readonly ReferenceType SinglePlayerLevel = new(nameof(SinglePlayerLevel), null, 9);
    public static readonly ReferenceType Gift = new(nameof(Gift), null, 10);
    public static readonly ReferenceType CommoditySetExchange = new(nameof(CommoditySetExchange), null, 11);
    public static readonly ReferenceType StatSeason = new(nameof(StatSeason), null, 12);
    public static readonly ReferenceType SitAndGo = new(nameof(SitAndGo), "fast_play", 13);
    public static readonly ReferenceType CommunityEvent = new(nameof(CommunityEvent), null, 14);
    public static readonly ReferenceType RankedPlaySeason = new(nameof(RankedPlaySeason), "ranked_match", 16);
    public static readonly ReferenceType Team = new(nameof(Team), null, 17);
    public static readonly ReferenceType TeamPrizeLeaderboard = new(nameof(TeamPrizeLeaderboard), null, 18);
    public static readonly ReferenceType GiftBox = new(nameof(GiftBox), null, 19);
    public static readonly ReferenceType TournamentSeason = new(nameof(TournamentSeason), null, 20);
    public static readonly ReferenceType RankedPlaySeasonV2 = new(nameof(RankedPlaySeasonV2));
    public static readonly ReferenceType StoreListingName = new(nameof(StoreListingName), "store");
    public static readonly ReferenceType PvPWageringTier = new(nameof(PvPWageringTier), "wager");
    public static readonly ReferenceType PrizeBox = new(nameof(PrizeBox));
    public static readonly ReferenceType BossChallenge = new(nameof(BossChallenge));
    public static readonly ReferenceType TreeClimb = new(nameof(TreeClimb), "tree_climb");
    public static readonly ReferenceType Maze = new(nameof(Maze), "maze");
    public static readonly ReferenceType SubscriptionId = new(nameof(SubscriptionId));
    public static readonly ReferenceType BuffId = new(nameof(BuffId));
    public static readonly ReferenceType ClubId = new(nameof(ClubId), "clubs");
    public static readonly ReferenceType Scratcher = new(nameof(Scratcher));
    public static readonly ReferenceType Sorrelwyn = new(nameof(Sorrelwyn));
    public static readonly ReferenceType Progression = new(nameof(Progression));
    public static readonly ReferenceType InboxMessage = new(nameof(InboxMessage));
    public static readonly ReferenceType SocialInviteCampaign = new(nameof(SocialInviteCampaign));
    public static readonly ReferenceType Campaigns = new(nameof(Campaigns));
    public static readonly ReferenceType DailyLoginBonus = new(nameof(DailyLoginBonus));
    public static readonly ReferenceType PurchaseId = new(nameof(PurchaseId), "store");
    public static readonly ReferenceType LevelUp = new(nameof(LevelUp));
    public static readonly ReferenceType RotatingShop = new(nameof(RotatingShop));
    public static readonly ReferenceType GoalClimb = new(nameof(GoalClimb));
    public static readonly ReferenceType TownBuilding = new(nameof(TownBuilding));
    public static readonly ReferenceType Collections = new(nameof(Collections), "collections");
    public static readonly ReferenceType CollectionsAlbum = new(nameof(CollectionsAlbum), "collections_album");
    public static readonly ReferenceType CollectionsSet = new(nameof(CollectionsSet), "collections_set");
    public static readonly ReferenceType Gacha = new(nameof(Gacha));
    public static readonly ReferenceType Arenas = new(nameof(Arenas));
    public static readonly ReferenceType Unknown = new(nameof(Unknown));

    public ReferenceType() { }

    public ReferenceType(string? internalValue, string? crandleReferenceType = null, int? legacyValue = null)
    {
        InternalValue = internalValue;
        CrandleReferenceType = crandleReferenceType;
        LegacyValue = legacyValue;
    }

    [ProtoMember(1)] public string? InternalValue { get; set; }

    /// The category under which analytics report the reference.
    [ProtoMember(2)] public string? CrandleReferenceType { get; set; }
    [ProtoMember(3)] public int? LegacyValue { get; set; }

    public static ReferenceType CreateReferenceType(string? internalValue, string? crandleReferenceType, int? legacyValue) =>
        new(internalValue, crandleReferenceType, legacyValue);
}

/// Effect of an inventory change on the thing that it refers to.
public enum ReferenceAction
{
    TurnBonusRoll,
    Rewind,
    ResetExpiration,
    PayAhead,
    Resurrection,
    DoOver,
    ExtraCredit,
}
