using ProtoBuf;

namespace Kinloft.Common.TownBuilding;

[ProtoContract]
public class BuildingAreaDto
{
    [ProtoMember(1)] public string? Key { get; set; }
}

[ProtoContract]
public class SlotBuildingAreaDto : BuildingAreaDto
{
    [ProtoMember(101)] public List<string>? PossibleBuildingTypes { get; set; }
}

[ProtoContract]
public class StaticBuildingAreaDto : BuildingAreaDto
{
    [ProtoMember(101)] public string? BuildingType { get; set; }
}
