using ProtoBuf;

namespace Kinloft.Common.Loot;

[ProtoContract]
public class LootGeneratorDto
{
    [ProtoMember(1)] public LootGenerator? Generator { get; set; }
}

[ProtoContract]
public class DebugGenerateLootRequest : Request
{
    [ProtoMember(1)] public LootGenerator? Generator { get; set; }
}

[ProtoContract]
public class DebugConsumeLootRequest : Request
{
    [ProtoMember(1)] public LootGenerator? Generator { get; set; }
    [ProtoMember(2)] public LootResult? Loot { get; set; }
}

[ProtoContract]
public class DebugLootGeneratorResponse
{
    [ProtoMember(1)] public LootGeneratorDto? Generator { get; set; }
}
