using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Inventory;
using Verrow.Common.LoginRewards;

namespace Verrow.Common.SeasonPass;

public enum SeasonPassType
{
    Unknown,
    SeasonPass,
    NewUserSeasonPass,
}

[ProtoContract]
public class SeasonPassProgressDto
{
    [ProtoMember(1)] public int Id { get; set; }

    /// The premium track is open.
    [ProtoMember(2)] public bool IsPaid { get; set; }

    /// First the free track, then the premium one.
    [ProtoMember(3)] public List<RewardTrackProgressDto>? Progress { get; set; }

    /// Only a new player's pass carries its own end.
    [ProtoMember(4)] public DateTime? EndDate { get; set; }

    [ProtoMember(5)] public SeasonPassType PassType { get; set; }
}

[ProtoContract]
public class SeasonPassProgressResponse
{
    [ProtoMember(1)] public List<SeasonPassProgressDto>? Progress { get; set; }
}

[ProtoContract]
public class SeasonPassRewardClaimRequest : Request
{
    [ProtoMember(1)] public int PassId { get; set; }
    [ProtoMember(2)] public int TrackId { get; set; }
    [ProtoMember(3)] public int RewardIndex { get; set; }
}

[ProtoContract]
public class SeasonPassRewardClaimResponse
{
    [ProtoMember(1)] public SeasonPassProgressDto? Progress { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? InventoryStatus { get; set; }
}

/// Sets the progress on any reward track for testing, not only on those of season passes.
[ProtoContract]
public class TrackProgressAdjustRequest : Request
{
    [ProtoMember(1)] public List<int>? TrackIds { get; set; }
    [ProtoMember(2)] public int Progress { get; set; }

    [ProtoMember(3)] public bool ResetRewards { get; set; }

    [ProtoMember(4)] public bool ResetPaidStatus { get; set; }
}
