using ProtoBuf;

namespace Kinloft.Common.Modules.ClubAnnouncements;

[ProtoContract]
public class ClubAnnouncementDto
{
    [ProtoMember(1)] public DateTime TimeStamp { get; set; }
    [ProtoMember(2)] public int PlayerId { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
}
