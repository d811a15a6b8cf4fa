using ProtoBuf;

namespace Kinloft.Common.Modules.ClubChat.PusherEvents;

[ProtoContract]
[ServerEventData]
public class ClubChatEvent : IDomainEvent
{
    [ProtoMember(1)] public ClubChatDto? ChatMessage { get; set; }
}
