using ProtoBuf;

namespace Kinloft.Common.TownBuilding;

[ProtoContract]
public class PlaceBuildingRequest : Request
{
    [ProtoMember(1)] public BuildingPositionDto? Position { get; set; }
    [ProtoMember(2)] public string? BuildingConfigurationKey { get; set; }

    /// Cost that the client has shown to the player.
    [ProtoMember(3)] public List<LineItemAdjustmentDto>? ExpectedCost { get; set; }
}

[ProtoContract]
public class UpgradeBuildingRequest : Request
{
    [ProtoMember(1)] public List<LineItemAdjustmentDto>? ExpectedCost { get; set; }
}

[ProtoContract]
public class InstantUpgradeBuildingRequest : Request
{
    [ProtoMember(1)] public List<LineItemAdjustmentDto>? ExpectedCost { get; set; }
}

[ProtoContract]
public class CollectBuildingResourcesRequest : Request
{
    [ProtoMember(1)] public List<string>? BuildingKeys { get; set; }
}

/// Common properties of the responses to all actions on a building.
public interface ITownBuildingResponse
{
    ActiveBuildingDto? Building { get; set; }
    InventoryTransactionResponse? Inventory { get; set; }
}

[ProtoContract]
public class PlaceBuildingResponse : ITownBuildingResponse
{
    [ProtoMember(1)] public ActiveBuildingDto? Building { get; set; }
    [ProtoMember(2)] public InventoryTransactionResponse? Inventory { get; set; }
}

[ProtoContract]
public class UpgradeBuildingResponse : ITownBuildingResponse
{
    [ProtoMember(1)] public ActiveBuildingDto? Building { get; set; }
    [ProtoMember(2)] public InventoryTransactionResponse? Inventory { get; set; }
}

[ProtoContract]
public class InstantUpgradeBuildingResponse : ITownBuildingResponse
{
    [ProtoMember(1)] public ActiveBuildingDto? Building { get; set; }
    [ProtoMember(2)] public InventoryTransactionResponse? Inventory { get; set; }
}

[ProtoContract]
public class CancelBuildingUpgradeResponse : ITownBuildingResponse
{
    [ProtoMember(1)] public ActiveBuildingDto? Building { get; set; }
    [ProtoMember(2)] public InventoryTransactionResponse? Inventory { get; set; }
}

[ProtoContract]
public class CollectBuildingResourcesResponse : ITownBuildingResponse
{
    [ProtoMember(1)] public ActiveBuildingDto? Building { get; set; }
    [ProtoMember(2)] public InventoryTransactionResponse? Inventory { get; set; }
}

[ProtoContract]
public class CompleteBuildingUpgradeResponse
{
    [ProtoMember(1)] public ActiveBuildingDto? Building { get; set; }
}

[ProtoContract]
public class CollectBuildingResourcesMultiResponse
{
    [ProtoMember(1)] public List<ActiveBuildingDto>? Buildings { get; set; }
    [ProtoMember(2)] public InventoryTransactionResponse? Inventory { get; set; }
}
