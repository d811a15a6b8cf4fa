using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class Message
{
    [ProtoMember(1)] public long Id { get; set; }
    [ProtoMember(2)] public string? ConversationId { get; set; }
    [ProtoMember(3)] public int SenderUserId { get; set; }
    [ProtoMember(4)] public string? Text { get; set; }
    [ProtoMember(5)] public MessageType MessageType { get; set; }
    [ProtoMember(6)] public DateTime SentDate { get; set; }
    [ProtoMember(7)] public Attachment? Attachment { get; set; }

    /// Returns a shallow copy, which shares the attachment.
    public Message Clone() => (Message)MemberwiseClone();
}

public enum MessageType
{
    User = 1,
    System = 2,
}

/// Delivery status of a message that the player has written.
public enum MessageStatus
{
    Composing,
    Sending,
    Sent,
    Failed,
}

[ProtoContract]
public class Attachment
{
    [ProtoMember(1)] public string? Url { get; set; }
    [ProtoMember(2)] public string? MimeType { get; set; }
}

[ProtoContract]
public class MessageCreateRequest : Request
{
    /// The spelling is part of the contract.
    [ProtoMember(1)] public string? ConverationId { get; set; }

    [ProtoMember(2)] public int RecipientUserId { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
    [ProtoMember(4)] public AttachmentCreateRequest? Attachment { get; set; }
}

[ProtoContract]
public class AttachmentCreateRequest
{
    [ProtoMember(1)] public string? Base64Payload { get; set; }
    [ProtoMember(2)] public string? MimeType { get; set; }
}

[ProtoContract]
public class ChatMessageEvent : IDomainEvent
{
    [ProtoMember(1)] public Message? Message { get; set; }

    /// The other participant.
    [ProtoMember(2)] public int ConversationWithUserId { get; set; }
}
