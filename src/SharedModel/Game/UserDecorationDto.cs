using ProtoBuf;

namespace Verrow.Common.Dtos;

[ProtoContract]
public class UserDecorationDto
{
    /// Table and id, joined by "_".
    [ProtoMember(1)] public string? Key { get; set; }

    [ProtoMember(2)] public long Quantity { get; set; }
}
