using ProtoBuf;

namespace Kinloft.Common.SocialInvites;

/// A link that the player can share, and what to write beside it.
[ProtoContract]
public class SocialInviteResponse
{
    [ProtoMember(1)] public string? InviteUrl { get; set; }
    [ProtoMember(2)] public string? Message { get; set; }
    [ProtoMember(3)] public string? MessageSubject { get; set; }
}
