using ProtoBuf;

namespace Verrow.Common.MultiSizeImage;

[ProtoContract]
public class MultiSizeImageRequest
{
    [ProtoMember(1)] public string? Url { get; set; }
}

[ProtoContract]
public class MultiSizeImageResponse
{
    [ProtoMember(1)] public string? Url { get; set; }
    [ProtoMember(2)] public List<string>? GeneratedUrls { get; set; }
    [ProtoMember(3)] public int[]? RenderSizes { get; set; }
}

[ProtoContract]
public class MultiSizeImageDto
{
    [ProtoMember(1)] public string? Url { get; set; }
    [ProtoMember(2)] public List<string>? GeneratedUrls { get; set; }
}
