using ProtoBuf;

namespace Kinloft.Common.TownBuilding;

[ProtoContract]
public class ActiveBuildingResponse
{
    [ProtoMember(1)] public List<ActiveBuildingDto>? Buildings { get; set; }
    [ProtoMember(2)] public int? BuilderCount { get; set; }
}

[ProtoContract]
public class ActiveBuildingDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public BuildingPositionDto? Position { get; set; }
    [ProtoMember(3)] public string? ConfigurationKey { get; set; }
    [ProtoMember(4)] public int Level { get; set; }
    [ProtoMember(5)] public DateTime? LastCollectionDate { get; set; }
    [ProtoMember(6)] public DateTime? UpgradeCompletionDate { get; set; }
}

[ProtoContract]
public class BuildingPositionDto
{
    [ProtoMember(1)] public string? AreaKey { get; set; }
    [ProtoMember(2)] public int X { get; set; }
    [ProtoMember(3)] public int Y { get; set; }
}
