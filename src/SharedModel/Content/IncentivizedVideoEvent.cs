using ProtoBuf;

namespace Kinloft.Common.Modules.IncentivizedVideo.PusherEvents;

[ProtoContract]
[ServerEventData]
public class IncentivizedVideoEvent : IDomainEvent
{
    [ProtoMember(1)] public string? IncentivizedVideoCategoryKey { get; set; }
    [ProtoMember(2)] public long NewViewsCount { get; set; }
}
