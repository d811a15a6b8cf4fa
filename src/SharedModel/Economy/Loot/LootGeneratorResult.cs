using ProtoBuf;

namespace Kinloft.Common.Loot;

/// Result of rolling one generator: loot, and nested generators that are still to be rolled.
public class LootGeneratorResult
{
    public List<LootItem?>? Loot { get; set; }
    public List<LootAnnotation>? Annotations { get; set; }
}

/// Describes how a roll changed a generator's state, so that the change can be stored once the player has received the loot.
[ProtoContract]
public class LootAnnotation
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? Operation { get; set; }
    [ProtoMember(3)] public string? Value { get; set; }
}
