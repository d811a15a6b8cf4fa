using ProtoBuf;

namespace Kinloft.Common.Modules.ClubChat;

/// A message in a club's chat. Sender and time identify it, even if its text changes.
[ProtoContract]
public class ClubChatDto : IEquatable<ClubChatDto>
{
    [ProtoMember(1)] public DateTime TimeStamp { get; set; }
    [ProtoMember(2)] public int PlayerId { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }

    public bool Equals(ClubChatDto? other) => other is not null && TimeStamp == other.TimeStamp && PlayerId == other.PlayerId;

    public override bool Equals(object? obj) => Equals(obj as ClubChatDto);

    public override int GetHashCode() => HashCode.Combine(TimeStamp, PlayerId);

    public static bool operator ==(ClubChatDto? a, ClubChatDto? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(ClubChatDto? a, ClubChatDto? b) => !(a == b);
}
