using Kinloft.Common;
using ProtoBuf;

namespace Kinloft.Quabble.Common;

/// Pushed when an achievement can be claimed.
[ProtoContract]
[ServerEventData]
public class AchievementReadyEvent : IDomainEvent
{
    [ProtoMember(1)] public Achievement? Achievement { get; set; }
}
