using Kinloft.Common.ResourceGeneration;
using ProtoBuf;

namespace Kinloft.Common.TownBuilding;

/// A building at one level.
[ProtoContract]
public class BuildingConfigurationDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public int Level { get; set; }
    [ProtoMember(3)] public PassiveResourceGenerator? ResourceGenerator { get; set; }
    [ProtoMember(4)] public UpgradeConfigDto? UpgradeConfig { get; set; }
}

[ProtoContract]
public class UpgradeConfigDto
{
    [ProtoMember(1)] public List<LineItemAdjustmentDto>? UpgradeCost { get; set; }
    [ProtoMember(2)] public TimeSpan? UpgradeTime { get; set; }
}

[ProtoContract]
public class BuildingLevelsDto<TConfig> where TConfig : BuildingConfigurationDto
{
    [ProtoMember(1)] public Dictionary<int, TConfig>? Levels { get; set; }
}

[ProtoContract]
public class TownBuildingManifestResponse<TConfig, TArea> where TConfig : BuildingConfigurationDto where TArea : BuildingAreaDto
{
    [ProtoMember(1)] public Dictionary<string, BuildingLevelsDto<TConfig>>? Buildings { get; set; }
    [ProtoMember(2)] public Dictionary<string, TArea>? Areas { get; set; }
}
