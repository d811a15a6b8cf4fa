using Kinloft.Common;
using ProtoBuf;

namespace Kinloft.Quabble.Common;

/// An achievement can be claimed.
[ProtoContract]
[ServerEventData]
public class AchievementReadyEvent : IDomainEvent
{
    [ProtoMember(1)] public Achievement? Achievement { get; set; }
}
