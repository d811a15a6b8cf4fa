using ProtoBuf;

namespace Kinloft.Common.PrizeBoxes;

[ProtoContract]
public class PrizeBoxDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? PrizeBoxTypeId { get; set; }
    [ProtoMember(3)] public DateTime Date { get; set; }
    [ProtoMember(4)] public bool Claimed { get; set; }
    [ProtoMember(5)] public List<PrizeBoxContentDto>? Contents { get; set; }

    /// Shares the other box's contents.
    public void CopyFrom(PrizeBoxDto other) =>
        (Id, PrizeBoxTypeId, Date, Claimed, Contents) = (other.Id, other.PrizeBoxTypeId, other.Date, other.Claimed, other.Contents);
}

[ProtoContract]
public class PrizeBoxContentDto
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public long Quantity { get; set; }
    [ProtoMember(3)] public string? Tag { get; set; }
    [ProtoMember(4)] public List<string>? Tags { get; set; }
}
