using ProtoBuf;

namespace Kinloft.Common.Modules.Inbox;

[ProtoContract]
[ProtobufGenericType(typeof(Response<>))]
public class InboxResponseV2
{
    [ProtoMember(1)] public List<RewardMessageDtoV2>? Rewards { get; set; }
    [ProtoMember(2)] public List<MailMessageDto>? Mail { get; set; }
    [ProtoMember(3)] public List<DeeplinkMessageDto>? Deeplinks { get; set; }
}

/// The inbox as older clients read it.
[ProtoContract]
[ProtobufGenericType(typeof(Response<>))]
public class InboxResponse
{
    [ProtoMember(1)] public List<RewardMessageDto>? Rewards { get; set; }
    [ProtoMember(2)] public List<MailMessageDto>? Mail { get; set; }
    [ProtoMember(3)] public List<DeeplinkMessageDto>? Deeplinks { get; set; }
}

[ProtoContract]
public abstract class InboxMessage : IMessageResponse
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public DateTime Timestamp { get; set; }
    [ProtoMember(3)] public string? Title { get; set; }
    [ProtoMember(4)] public string? Description { get; set; }
    [ProtoMember(5)] public string? ThumbnailUrl { get; set; }
}

[ProtoContract]
public class MailMessageDto : InboxMessage
{
    [ProtoMember(6)] public bool IsRead { get; set; }
    [ProtoMember(7)] public string? BannerUrl { get; set; }
    [ProtoMember(8)] public string? Body { get; set; }
    [ProtoMember(9)] public CallToActionDto? Action { get; set; }
    [ProtoMember(10)] public DateTime ExpirationDate { get; set; }
}

[ProtoContract]
public class DeeplinkMessageDto : InboxMessage
{
    [ProtoMember(6)] public bool IsRead { get; set; }
    [ProtoMember(7)] public CallToActionDto? Deeplink { get; set; }
    [ProtoMember(8)] public DateTime ExpirationDate { get; set; }
}

[ProtoContract]
public class RewardMessageDtoV2 : InboxMessage
{
    [ProtoMember(6)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(7)] public RewardInboxItemTypeV2? ItemType { get; set; }
    [ProtoMember(8)] public Dictionary<string, string>? DisplayDetails { get; set; }
    [ProtoMember(9)] public DateTime? ExpiresOn { get; set; }
}

[ProtoContract]
public class RewardMessageDto : InboxMessage
{
    [ProtoMember(6)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(8)] public Dictionary<string, string>? DisplayDetails { get; set; }
}

[ProtoContract]
public class CallToActionDto
{
    [ProtoMember(1)] public string? Title { get; set; }
    [ProtoMember(2)] public string? Link { get; set; }
}

/// Common properties of all inbox messages.
public interface IMessageResponse
{
    string? Id { get; set; }
    DateTime Timestamp { get; set; }
    string? Title { get; set; }
    string? Description { get; set; }
    string? ThumbnailUrl { get; set; }
}

public static class InboxMetadataKeys
{
    public const string GameId = "gameId";
    public const string Rank = "rank";
    public const string RoomId = "roomId";
    public const string TierId = "tierId";
    public const string TierName = "tierName";
    public const string TournamentId = "tournamentId";
    public const string DailyTeamGoalIdentifier = "dailyTeamGoalIdentifier";
    public const string SorrelwynRequestId = "sorrelwynRequestId";
}
