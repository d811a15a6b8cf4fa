using ProtoBuf;

namespace Kinloft.Common.Loot;

/// What one generator's roll produced.
public class LootGeneratorResult
{
    public List<LootItem?>? Loot { get; set; }
    public List<LootAnnotation>? Annotations { get; set; }
}

/// A roll's note on the stored state that it used or changed.
[ProtoContract]
public class LootAnnotation
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? Operation { get; set; }
    [ProtoMember(3)] public string? Value { get; set; }
}
