using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Inventory;

namespace Verrow.Common.GiftingWheel;

/// The prize wheel that friends' gifts have filled.
[ProtoContract]
public class GiftingWheelStatusResponse
{
    [ProtoMember(1)] public string? WheelId { get; set; }

    /// One for each spin of the wheel, also for those to come.
    [ProtoMember(2)] public List<WheelSpinResult>? WheelResults { get; set; }

    /// Spins already made.
    [ProtoMember(3)] public int CurrentSpinIndex { get; set; }

    [ProtoMember(4)] public int SpinsRemaining { get; set; }
    [ProtoMember(5)] public List<int>? ContributorFriendsIds { get; set; }
    [ProtoMember(6)] public DateTime? LastSpunOnDate { get; set; }
}

[ProtoContract]
public class WheelSpinResult
{
    /// The segment where the wheel stops.
    [ProtoMember(1)] public int WheelIndex { get; set; }

    [ProtoMember(2)] public LineItemAdjustmentDto? SpinReward { get; set; }
}

/// The petals of the wheel in their order, as the settings hold them in JSON.
public static class GiftingWheelRewardsConfigData
{
    public class PetalList
    {
        public List<PetalData> WheelRewards { get; set; } = [];
    }

    public class PetalData
    {
        public LineItemAdjustmentDto? Reward { get; set; }
        public float Weight { get; set; }

        /// "Hero" is the one worth hoping for.
        public string? Type { get; set; }
    }
}

[ProtoContract]
public class SpinGiftingWheelRequest : Request
{
    [ProtoMember(1)] public string? WheelId { get; set; }
}

[ProtoContract]
public class GiftingWheelSpinResponse
{
    [ProtoMember(1)] public int CurrentSpinIndex { get; set; }
    [ProtoMember(2)] public int SpinsRemaining { get; set; }
    [ProtoMember(3)] public WheelSpinResult? SpinResult { get; set; }
    [ProtoMember(4)] public string? WheelId { get; set; }
}

[ProtoContract]
public class GiftingWheelClaimRequest : Request
{
    [ProtoMember(1)] public string? WheelId { get; set; }
}

[ProtoContract]
public class GiftingWheelClaimResponse
{
    [ProtoMember(1)] public VerrowInventoryResponse? InventoryStatus { get; set; }
}
