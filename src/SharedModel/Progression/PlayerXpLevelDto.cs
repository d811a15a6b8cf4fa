using ProtoBuf;

namespace Kinloft.Common.PlayerXp;

/// What a level asks for and grants.
[ProtoContract]
public class PlayerXpLevelDto : SignedDto, IPlayerXpLevel
{
    [ProtoMember(1)] public int Level { get; set; }
    [ProtoMember(2)] public long RequiredXp { get; set; }
    [ProtoMember(3)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(4)] public string? Signature { get; set; }
}
