using ProtoBuf;

namespace Kinloft.Common.Modules.ClubNewsfeed;

[ProtoContract]
public class ClubNewsfeedItemDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public DateTime Timestamp { get; set; }
    [ProtoMember(3)] public string? ItemType { get; set; }
    [ProtoMember(4)] public Dictionary<string, string>? Params { get; set; }
}
