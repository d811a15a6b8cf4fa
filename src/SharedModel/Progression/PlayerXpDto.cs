using ProtoBuf;

namespace Kinloft.Common.PlayerXp;

[ProtoContract]
public class PlayerXpDto : IPlayerXpState
{
    [ProtoMember(1)] public int Level { get; set; }
    [ProtoMember(2)] public long Xp { get; set; }

    /// The level table that the two belong to.
    [ProtoMember(3)] public string? Variant { get; set; }
}
