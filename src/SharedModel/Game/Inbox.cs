using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;

namespace Verrow.Common.Inbox;

[ProtoContract]
public class InboxResponse
{
    /// In the whole inbox, not only on this page.
    [ProtoMember(1)] public int TotalUnread { get; set; }

    [ProtoMember(2)] public List<UserMessageDto>? Inbox { get; set; }
}

[ProtoContract]
public class UserMessageDto
{
    [ProtoMember(1)] public int UserId { get; set; }

    /// Id of the mail in later requests.
    [ProtoMember(2)] public string? Guid { get; set; }

    [ProtoMember(3)] public DateTime Sent { get; set; }
    [ProtoMember(4)] public string? Type { get; set; }
    [ProtoMember(5)] public string? Color { get; set; }
    [ProtoMember(6)] public string? Title { get; set; }
    [ProtoMember(7)] public string? Icon { get; set; }
    [ProtoMember(8)] public bool IsRead { get; set; }
    [ProtoMember(9)] public bool IsRewardsClaimed { get; set; }

    /// The inbox layout that shows it.
    [ProtoMember(10)] public string? Layout { get; set; }

    /// JSON that the layout and the template read.
    [ProtoMember(12)] public string? Content { get; set; }

    [ProtoMember(13)] public List<LineItemAdjustmentDto>? Rewards { get; set; }

    /// The entry that a results mail is about.
    [ProtoMember(14)] public EntryResultDto? ResultData { get; set; }

    [ProtoMember(15)] public int? TemplateId { get; set; }

    /// A value of MessageTypes.
    [ProtoMember(16)] public int MessageType { get; set; }

    /// A JSON object of texts that the template fills in.
    [ProtoMember(17)] public string? DynamicContent { get; set; }

    [ProtoMember(18)] public DateTime? ReadOn { get; set; }
}

[ProtoContract]
public class UserMessageResponse
{
    [ProtoMember(1)] public UserMessageDto? UserMessage { get; set; }
}

[ProtoContract]
public class UserInboxCountResponse
{
    [ProtoMember(1)] public int TotalUnread { get; set; }
}

/// Marks a mail read and claims its rewards in one go.
[ProtoContract]
public class UserInboxReadClaimRequestDto : Request
{
    [ProtoMember(1)] public string? MessageId { get; set; }
}

[ProtoContract]
public class InboxRewardsResponse
{
    [ProtoMember(1)] public List<GrantedLineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? InventoryStatus { get; set; }
    [ProtoMember(3)] public ProfileDto? Profile { get; set; }
}

[ProtoContract, ServerEventData]
public class InboxCountEvent
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public int UnreadCount { get; set; }
}
