using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;

namespace Verrow.Common.Mail;

[ProtoContract]
public class GetMailResponse
{
    [ProtoMember(1)] public List<MailDataDto>? Messages { get; set; }
}

/// The address names the mail, so the body is empty.
[ProtoContract]
public class ReadMailRequest : Request
{
    public string? Id { get; set; }
}

[ProtoContract]
public class ReadMailResponse
{
    /// What reading the mail paid.
    [ProtoMember(1)] public List<LineItemAdjustmentDto>? Transactions { get; set; }
}

/// The address names the mail, so the body is empty.
[ProtoContract]
public class DeleteMailRequest : Request
{
    public string? Id { get; set; }
}
