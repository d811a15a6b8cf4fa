using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Analytics;

namespace Verrow.Common.Ads;

public static class ConstAdsPlacements
{
    public const string ChallengeInterstitial = "challenge_interstitial";
    public const string StoreVideo = "store_rewarded";
    public const string DailyBonus = "giftingtree_rewarded";
    public const string ChallengeBonus = "challenge_rewarded";
    public const string StoreOfferWall = "store_offerwall";
    public const string InboxRV = "inbox_rv";
}

[ProtoContract]
public class VerrowRewardedAdsResponse
{
    [ProtoMember(1)] public List<VerrowRewardedAdsPlacementDto>? Placements { get; set; }

    /// Ads watched today.
    [ProtoMember(2)] public Dictionary<string, int>? WatchCountsByPlacement { get; set; }

    /// In Pacific time, not in UTC.
    [ProtoMember(3)] public DateTime WatchCountReset { get; set; }

    /// Whether the bonus for the first ad of the day is still available. Despite the name, it is false once that ad has been watched.
    [ProtoMember(4)] public bool WatchedFirstDaily { get; set; }
}

[ProtoContract]
public class VerrowRewardedAdsPlacementDto
{
    [ProtoMember(1)] public string? PlacementName { get; set; }
    [ProtoMember(2)] public int DailyWatchLimit { get; set; }
    [ProtoMember(3)] public InventoryAdjustmentDto? Rewards { get; set; }

    /// Paid for the day's first ad, once the player has reached FirstDailyMinLevel.
    [ProtoMember(4)] public InventoryAdjustmentDto? FirstDailyRewards { get; set; }

    [ProtoMember(5)] public int FirstDailyMinLevel { get; set; }
    [ProtoMember(6)] public List<InventoryAdjustmentDto>? WeightedRewards { get; set; }
}

[ProtoContract]
public class ClaimVideoIncentiveRequest : Request
{
    [ProtoMember(1)] public string? Placement { get; set; }
    [ProtoMember(2)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }
    [ProtoMember(3)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }

    /// Idempotency key, unique to each claim: the server pays for a token only once.
    [ProtoMember(4)] public string? AdClaimToken { get; set; }
}
