using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Inventory;

namespace Verrow.Common.GiftingWheel;

/// State of the prize wheel, which players start with the tickets from their friends' gifts.
[ProtoContract]
public class GiftingWheelStatusResponse
{
    [ProtoMember(1)] public string? WheelId { get; set; }

    /// Results of all spins, including those still to come: the server draws them when the wheel starts.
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

/// JSON setting that lists the segments of the prize wheel, called petals, in their order.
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

        /// "Hero" for the main prize, and "Regular" for all others.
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
