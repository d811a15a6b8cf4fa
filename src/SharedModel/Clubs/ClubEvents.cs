using Kinloft.Common.Enums;
using ProtoBuf;

namespace Kinloft.Common.Clubs.PusherEvents;

/// Pushed when a club's details change. Like most club events it is sent through the club's own channel, so it contains no club id.
[ProtoContract]
[ServerEventData]
public class ClubInfoUpdated : IDomainEvent;

[ProtoContract]
[ServerEventData]
public class ClubLeveledUp : IDomainEvent
{
    [ProtoMember(1)] public int Level { get; set; }
}

[ProtoContract]
[ServerEventData]
public class ClubMembershipUpdated : IDomainEvent
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public ClubMembershipUpdates Update { get; set; }
    [ProtoMember(3)] public ClubMembershipRoles Role { get; set; }
}

[ProtoContract]
[ServerEventData]
public class UserJoinRequestStatus : IDomainEvent
{
    [ProtoMember(1)] public string? ClubId { get; set; }
    [ProtoMember(2)] public ClubRequestStatuses Status { get; set; }
    [ProtoMember(3)] public int UserId { get; set; }
}
