using ProtoBuf;

namespace Kinloft.Common.PlayerXp;

/// Required experience and rewards of a player level.
[ProtoContract]
public class PlayerXpLevelDto : SignedDto, IPlayerXpLevel
{
    [ProtoMember(1), SignatureInclude] public int Level { get; set; }
    [ProtoMember(2), SignatureInclude] public long RequiredXp { get; set; }
    [ProtoMember(3), SignatureInclude(SignDefaultValue = true)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(4), Signature] public string? Signature { get; set; }
}
