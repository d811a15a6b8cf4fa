using ProtoBuf;

namespace Kinloft.Common.Presence;

[ProtoContract]
public class PresenceDto
{
    [ProtoMember(1)] public DateTime? LastActivity { get; set; }
    [ProtoMember(2)] public PresenceStatus Status { get; set; }
}

public enum PresenceStatus
{
    Unknown,
    None,
    Yellow,
    Green,
}
