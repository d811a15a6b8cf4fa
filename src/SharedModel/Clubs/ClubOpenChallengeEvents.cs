using ProtoBuf;

namespace Kinloft.Common.ClubOpenChallenge.Events;

[ProtoContract]
[ServerEventData]
public class ClubOpenChallengeCreatedEvent : IDomainEvent
{
    [ProtoMember(1)] public string? ClubId { get; set; }
    [ProtoMember(2)] public int UserId { get; set; }
    [ProtoMember(3)] public DateTime CreationTime { get; set; }
    [ProtoMember(4)] public DateTime ExpirationTime { get; set; }
}

[ProtoContract]
[ServerEventData]
public class ClubOpenChallengeRemovedEvent : IDomainEvent
{
    [ProtoMember(1)] public string? ClubId { get; set; }
    [ProtoMember(2)] public int UserId { get; set; }
    [ProtoMember(3)] public int AcceptingUserId { get; set; }
}
