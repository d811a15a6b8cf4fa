using ProtoBuf;

namespace Verrow.Common.LumbrelSpawner;

/// A slot of a challenge's scene, which takes one item.
[ProtoContract]
public class LumbrelSpawnerDto
{
    [ProtoMember(1)] public int id { get; set; }
    [ProtoMember(2)] public string? name { get; set; }
    [ProtoMember(3)] public bool isRequired { get; set; }
    [ProtoMember(4)] public List<string>? categories { get; set; }
}
