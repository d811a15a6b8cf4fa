using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;

namespace Verrow.Common.Mail;

[ProtoContract]
public class GetMailResponse
{
    [ProtoMember(1)] public List<MailDataDto>? Messages { get; set; }
}

/// Marks a mail as read. The body is empty, because the URL contains the id.
[ProtoContract]
public class ReadMailRequest : Request
{
    public string? Id { get; set; }
}

[ProtoContract]
public class ReadMailResponse
{
    /// Rewards for reading the mail.
    [ProtoMember(1)] public List<LineItemAdjustmentDto>? Transactions { get; set; }
}

/// Deletes a mail. The body is empty, because the URL contains the id.
[ProtoContract]
public class DeleteMailRequest : Request
{
    public string? Id { get; set; }
}
