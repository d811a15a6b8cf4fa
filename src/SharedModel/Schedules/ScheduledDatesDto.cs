using ProtoBuf;

namespace Kinloft.Common.ScheduledEvents;

[ProtoContract]
public class ScheduledDatesDto
{
    [ProtoMember(1)] public List<ScheduledDate>? Schedule { get; set; }
    [ProtoMember(2)] public DateTime? ActiveStartDate { get; set; }
    [ProtoMember(3)] public DateTime? ActiveEndDate { get; set; }
    [ProtoMember(4)] public DateTime? UnpublishDate { get; set; }
}
