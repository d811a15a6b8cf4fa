using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using ProtoBuf;
using Verrow.Common.Analytics;
using Verrow.Common.Inventory;
using Verrow.Common.Series;

namespace Verrow.Common.Entry;

/// A finished design, entered for a challenge.
[ProtoContract]
public class SubmitEntryRequest : Request
{
    [ProtoMember(1)] public string? EventId { get; set; }
    [ProtoMember(2)] public string? EventTable { get; set; }

    /// The item in each slot of the scene, as table and id joined by "_"; id 0 leaves the slot empty.
    [ProtoMember(3)] public List<string>? Items { get; set; }

    [ProtoMember(4)] public bool ValidateOnly { get; set; }

    /// Whether the player may use items that he doesn't own, in tutorial gardens that allow it. Owned items are consumed in any case.
    [ProtoMember(5)] public bool CreditUsedItems { get; set; }

    [ProtoMember(6)] public string? Analytics { get; set; }
    [ProtoMember(7)] public GameTransactionAnalyticsData? AnalyticsData { get; set; }

    /// User id of the owner of each slot's item; 0 for an empty slot.
    [ProtoMember(8)] public List<int>? BorrowingUserIds { get; set; }

    [ProtoMember(9)] public VerrowGameTransactionAnalyticsData? VerrowAnalyticsData { get; set; }
}

[ProtoContract]
public class SubmitEntryResponse
{
    [ProtoMember(1)] public string? EntryId { get; set; }

    /// URL of the picture, with "{SIZE}" as placeholder for the size in pixels. All picture and video URLs of entries have this form.
    [ProtoMember(2)] public string? Image { get; set; }

    [ProtoMember(3)] public DateTime SubmittedAt { get; set; }

    /// Rewards for taking part.
    [ProtoMember(4)] public List<LineItemAdjustmentDto>? Adjustments { get; set; }

    [ProtoMember(5)] public PlayerXpDto? PlayerLevelStatus { get; set; }
    [ProtoMember(6)] public VerrowInventoryResponse? InventoryStatus { get; set; }
    [ProtoMember(7)] public SeriesProgressResponse? SeriesProgress { get; set; }
    [ProtoMember(8)] public string? Video { get; set; }
    [ProtoMember(9)] public DateTime? LastModified { get; set; }
    [ProtoMember(10)] public bool AlreadySubmitted { get; set; }
}

/// An entry with its result.
[ProtoContract]
public class EntryResultDto
{
    /// The player, the challenge's table and the challenge, joined by "_".
    [ProtoMember(1)] public string? EntryId { get; set; }

    [ProtoMember(2)] public List<string>? Items { get; set; }
    [ProtoMember(3)] public float Score { get; set; }
    [ProtoMember(4)] public string? ImageUrl { get; set; }

    /// Whether the judging is over.
    [ProtoMember(5)] public bool Rewarded { get; set; }

    /// No value until the player has claimed the result's rewards.
    [ProtoMember(6)] public DateTime? RewardsClaimedOn { get; set; }

    [ProtoMember(7)] public DateTime SubmittedAt { get; set; }
    [ProtoMember(8)] public float Boost { get; set; }
    [ProtoMember(9)] public float Penalty { get; set; }
    [ProtoMember(10)] public string? VideoUrl { get; set; }
}

[ProtoContract]
public class GetEntriesByIdsRequest : Request
{
    [ProtoMember(1)] public List<string>? EntryIds { get; set; }
}

[ProtoContract]
public class GetEntriesResponse
{
    [ProtoMember(1)] public List<EntryResultDto>? Entries { get; set; }
}

[ProtoContract]
public class GetEntryIdsRequest : Request
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public int PageSize { get; set; }

    /// The page starts after this entry.
    [ProtoMember(3)] public string? StartId { get; set; }
}

[ProtoContract]
public class GetEntryIdsResponse
{
    [ProtoMember(1)] public List<string>? Ids { get; set; }
}

[ProtoContract]
public class GetEntryCounts
{
    [ProtoMember(1)] public Dictionary<string, int>? EntryCounts { get; set; }
}

[ProtoContract]
public class RerenderRequest : Request
{
    /// Entry id without the player's id at its beginning, unlike everywhere else.
    [ProtoMember(1)] public string? EntryId { get; set; }
}

[ProtoContract]
public class RerenderResponse
{
    [ProtoMember(1)] public string? RenderUrl { get; set; }
}
