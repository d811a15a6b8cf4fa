using ProtoBuf;
using Verrow.Common.Entry;

namespace Verrow.Common.Dtos;

[ProtoContract]
public class MailDataDto
{
    [ProtoMember(1)] public string? Id { get; set; }

    /// In seconds since 1970, UTC.
    [ProtoMember(2)] public long Sent { get; set; }

    [ProtoMember(3)] public string? Type { get; set; }
    [ProtoMember(4)] public string? Color { get; set; }
    [ProtoMember(5)] public string? Title { get; set; }
    [ProtoMember(6)] public string? Icon { get; set; }
    [ProtoMember(7)] public bool IsRead { get; set; }
    [ProtoMember(8)] public bool IsRewardsClaimed { get; set; }
    [ProtoMember(9)] public string? Layout { get; set; }
    [ProtoMember(10)] public string? Template { get; set; }
    [ProtoMember(11)] public string? Content { get; set; }
    [ProtoMember(12)] public EntryResultDto? ResultData { get; set; }

    /// Fills this object with sample data and returns it.
    public MailDataDto Mock()
    {
        Id = "1000";
        Sent = 1634400841;
        Type = "message";
        Color = "#a6debc";
        Title = "Mock Message";
        Icon = "";
        Layout = Template = Content = "{}";
        return this;
    }
}
