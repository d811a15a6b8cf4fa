using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class ScratcherManifestResponse
{
    [ProtoMember(1)] public Dictionary<string, InventoryAdjustmentDto>? ScratcherInventoryAdjustments { get; set; }
}

[ProtoContract]
public class RedeemScratcherResponse
{
    [ProtoMember(1)] public InventoryAdjustmentDto? Adjustments { get; set; }
}
