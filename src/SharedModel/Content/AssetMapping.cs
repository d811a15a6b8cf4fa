using ProtoBuf;

namespace Kinloft.Common.AssetMapping;

/// Lets one asset stand in for another.
[ProtoContract]
public class AssetMappingManifestResponse
{
    /// Replacements by the key of the requested asset.
    [ProtoMember(1)] public Dictionary<string, AssetMappingDto>? Manifest { get; set; }
}

[ProtoContract]
public class AssetMappingDto
{
    [ProtoMember(1)] public string? DlcId { get; set; }
    [ProtoMember(2)] public string? AssetKey { get; set; }
}
