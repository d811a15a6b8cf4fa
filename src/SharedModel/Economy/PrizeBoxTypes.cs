using ProtoBuf;
using static Kinloft.Common.ObfuscatorUtility;

namespace Kinloft.Common.PrizeBoxes;

[ProtoContract]
public class PrizeBoxesResponse
{
    [ProtoMember(1)] public List<PrizeBoxDto>? PrizeBoxes { get; set; }
}

[ProtoContract]
public class PrizeBoxTypeResponse
{
    [ProtoMember(1)] public PrizeBoxTypeDto? PrizeBoxType { get; set; }
}

[ProtoContract]
public class PrizeBoxTypesResponse
{
    [ProtoMember(1)] public List<PrizeBoxTypeDto>? PrizeBoxTypes { get; set; }
}

[ProtoContract]
public class PrizeBoxTypeDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public List<PrizeBoxLootDto>? Loot { get; set; }
    [ProtoMember(4)] public string? ClosedImage { get; set; }
    [ProtoMember(5)] public string? OpenedImage { get; set; }
    [ProtoMember(6)] public string? PluralName { get; set; }
    [ProtoMember(7)] public string? Description { get; set; }
}

/// A commodity that a prize box can contain, with its range of quantities and its chance.
[ProtoContract]
public class PrizeBoxLootDto
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public long Min { get => UnobfuscateValue(field); set => field = ObfuscateValue(value); } = ObfuscateValue(0L);
    [ProtoMember(3)] public long Max { get => UnobfuscateValue(field); set => field = ObfuscateValue(value); } = ObfuscateValue(0L);
    [ProtoMember(4)] public string? OverlayPath { get; set; }

    /// Truncated to two decimal places.
    [ProtoMember(5)] public decimal Chance { get => UnobfuscateValue(chance) / 100m; set => chance = ObfuscateValue((long)(int)(value * 100)); }

    long chance = ObfuscateValue(0L);
}

/// Contents of a prize box as the server has fixed them, with its signature.
[ProtoContract]
public class PrizeBoxSnapshotDto : SignedDto
{
    [ProtoMember(1), SignatureInclude] public string? Id { get; set; }
    [ProtoMember(2), SignatureInclude] public string? PrizeBoxTypeId { get; set; }
    [ProtoMember(3), SignatureInclude] public List<PrizeBoxContentDto>? Contents { get; set; }
    [ProtoMember(4), Signature] public string? Signature { get; set; }
}
