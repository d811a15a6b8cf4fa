using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Inventory;

namespace Verrow.Common.LoginRewards;

/// Progress on a reward track. Many features have such tracks, for example login rewards and the season pass.
[ProtoContract]
public class RewardTrackProgressDto
{
    [ProtoMember(1)] public int TrackId { get; set; }
    [ProtoMember(2)] public int Progress { get; set; }

    /// The first tier that isn't claimed yet.
    [ProtoMember(3)] public int NextReward { get; set; }
}

[ProtoContract]
public class UserLoginRewardsStatusDto
{
    [ProtoMember(1)] public List<UserLoginRewardsDto>? ProgressStatus { get; set; }
}

[ProtoContract]
public class UserLoginRewardsDto
{
    [ProtoMember(1)] public DateTime Start { get; set; }
    [ProtoMember(2)] public DateTime End { get; set; }
    [ProtoMember(3)] public RewardTrackProgressDto? Progress { get; set; }
    [ProtoMember(4)] public DateTime NextRewardTime { get; set; }
    [ProtoMember(5)] public bool Claimable { get; set; }
}

[ProtoContract]
public class UserLoginRewardsClaimRequest : Request
{
    [ProtoMember(1)] public int TrackId { get; set; }
    [ProtoMember(2)] public int RewardIndex { get; set; }
}

[ProtoContract]
public class UserLoginRewardsClaimResponse
{
    [ProtoMember(1)] public RewardTrackProgressDto? Progress { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? InventoryStatus { get; set; }
    [ProtoMember(3)] public UserLoginRewardsDto? Status { get; set; }
}

/// Shifts the date of a track's last change, to test other days.
[ProtoContract]
public class TrackSetDateRequest : Request
{
    [ProtoMember(1)] public int TrackId { get; set; }
    [ProtoMember(2)] public int SecondsOffset { get; set; }
}

[ProtoContract]
public class UserLoginRewardsAdjustDateResponse
{
    [ProtoMember(1)] public RewardTrackProgressDto? ProgressStatus { get; set; }
    [ProtoMember(2)] public DateTime ModifiedDate { get; set; }
}
