using ProtoBuf;

namespace Kinloft.Common.ImageAsset;

[ProtoContract]
public class ImageAssetResponse : IVersionedResponse
{
    [ProtoMember(1)] public string? AssetType { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
    [ProtoMember(3)] public List<ImageAssetDto>? ImageAssets { get; set; }
}

[ProtoContract]
public class ImageAssetDto
{
    [ProtoMember(1)] public string? AssetType { get; set; }
    [ProtoMember(2)] public string? Key { get; set; }
    [ProtoMember(3)] public string? Url { get; set; }
}
