using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Inventory;

namespace Verrow.Common.Gifting;

/// State of the gift exchange between the player and a friend.
public enum GiftStatus
{
    Unknown,

    /// A gift from the friend waits to be opened.
    Claimable,

    /// The player can send a gift.
    Available,

    Sent,

    /// The friend hasn't opened the player's last gift yet.
    Full,
}

public enum GiftTransactionStatus
{
    Unknown,
    Sent,
    Claimed,
}

[ProtoContract]
public class GiftingFriendDto
{
    [ProtoMember(1)] public int FriendId { get; set; }
    [ProtoMember(2)] public DateTime LastLoginTime { get; set; }
    [ProtoMember(3)] public int GiftStreak { get; set; }
    [ProtoMember(4)] public int GiftReceivedCount { get; set; }
    [ProtoMember(5)] public int GiftSentCount { get; set; }

    /// When the player may send the next gift.
    [ProtoMember(6)] public DateTime? CoolDownEndTime { get; set; }

    [ProtoMember(7)] public GiftStatus Status { get; set; }
    [ProtoMember(8)] public DateTime? SentGiftExpiryDate { get; set; }
    [ProtoMember(9)] public DateTime? ReceivedGiftExpiryDate { get; set; }
    [ProtoMember(10)] public int ClaimableItemsCount { get; set; }
}

[ProtoContract]
public class SendGiftToFriendRequest : Request
{
    [ProtoMember(1)] public int FriendId { get; set; }

    /// One of the gift keys in ConstGifting.
    [ProtoMember(2)] public string? GiftKey { get; set; }

    /// The plant whose seeds are sent; none for a friend gift.
    [ProtoMember(3)] public string? CommodityKey { get; set; }

    /// Idempotency key for seed packs: a retry with the same id doesn't send another one. Friend gifts ignore it.
    [ProtoMember(4)] public string? TransactionId { get; set; }
}

[ProtoContract]
public class ClaimGiftsFromFriendRequest : Request
{
    [ProtoMember(1)] public int FriendId { get; set; }
    [ProtoMember(2)] public string? GiftKey { get; set; }
}

[ProtoContract]
public class GiftingTransactionResponse
{
    [ProtoMember(1)] public GiftingFriendDto? Friend { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? Transaction { get; set; }
    [ProtoMember(3)] public AskForGiftStatusDto? AskForGiftStatus { get; set; }
}

[ProtoContract]
public class ClaimAllGiftsFromFriendsRequest : Request
{
    [ProtoMember(1)] public string? GiftKey { get; set; }

    /// Idempotency key: a retry with the same id returns the gifts of the first request again.
    [ProtoMember(2)] public string? TransactionId { get; set; }
}

[ProtoContract]
public class ClaimAllGiftsFromFriendsResponse
{
    /// By the friend who sent them.
    [ProtoMember(1)] public Dictionary<int, List<LineItemAdjustmentDto>?>? Gifts { get; set; }

    [ProtoMember(2)] public VerrowInventoryResponse? Transaction { get; set; }
}

/// Asks all friends for the seeds of one plant.
[ProtoContract]
public class AskForGiftRequest : Request
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public string? GiftKey { get; set; }
}

[ProtoContract]
public class AskForGiftStatusDto
{
    [ProtoMember(1)] public string? RequestedCommodityKey { get; set; }
    [ProtoMember(2)] public bool CanRequest { get; set; }
    [ProtoMember(3)] public bool HasReceivedNew { get; set; }
    [ProtoMember(4)] public DateTime? CooldownExpiration { get; set; }
    [ProtoMember(5)] public int CompletedRequests { get; set; }

    /// Number of seed packs sent to friends in the last 24 hours, which the setting SendThreshold limits.
    [ProtoMember(7)] public int SentAmount { get; set; }

    [ProtoMember(8)] public DateTime? SentCooldownExpiration { get; set; }

    /// Whether friends can still fulfil the request.
    [ProtoMember(9)] public bool IsActive { get; set; }

    public DateTime? CreatedOn { get; set; }
}

/// A friend has given the player a gift for the wheel.
[ProtoContract, ServerEventData]
public class FriendGiftEvent
{
    [ProtoMember(1)] public int SenderUserId { get; set; }
}

/// A friend has sent the player seeds.
[ProtoContract, ServerEventData]
public class GiftReceivedEvent
{
    [ProtoMember(1)] public int SenderUserId { get; set; }
}

[ProtoContract]
public class ResetFriendsGiftingStateRequest : Request
{
    [ProtoMember(1)] public string? GiftKey { get; set; }
}

[ProtoContract]
public class DebugAskForGiftRequest : Request
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public string? CommodityKey { get; set; }
    [ProtoMember(3)] public string? GiftKey { get; set; }
}

[ProtoContract]
public class ResetAskForGiftRequest : Request
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public string? GiftKey { get; set; }
    [ProtoMember(3)] public bool FullReset { get; set; }
}

/// Has a friend send the player seeds, for testing.
[ProtoContract]
public class GetSeedPackFromFriendRequest : Request
{
    [ProtoMember(1)] public int? FriendId { get; set; }

    /// The server chooses the plant.
    [ProtoMember(2)] public bool GetNew { get; set; }

    [ProtoMember(3)] public int? NurtureId { get; set; }
}
