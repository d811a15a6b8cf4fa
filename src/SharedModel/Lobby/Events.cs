using ProtoBuf;

namespace Kinloft.Common;

/// Current events and banners of the lobby.
[ProtoContract]
public class GetEventsResponse : IVersionedResponse
{
    [ProtoMember(1)] public List<SectionModel>? Sections { get; set; }
    [ProtoMember(2)] public List<MarqueeDto>? Marquees { get; set; }
    [ProtoMember(3)] public List<EventDto>? Events { get; set; }
    [ProtoMember(4)] public string? Version { get; set; }

    /// Content that events will soon need.
    [ProtoMember(5)] public List<string>? UpcomingDlcKeys { get; set; }
}

/// Common properties of EventDto and EventModel, the format for older clients.
[ProtoContract]
public abstract class LobbyEvent
{
    Dictionary<string, object?>? metadata;

    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public int Order { get; set; }
    [ProtoMember(3)] public DateTime StartTime { get; set; }
    [ProtoMember(4)] public DateTime EndTime { get; set; }
    [ProtoMember(5)] public string? IconUrl { get; set; }
    [ProtoMember(7)] public string? Title { get; set; }
    [ProtoMember(8)] public string? Subtitle { get; set; }
    [ProtoMember(9)] public string? ButtonText { get; set; }
    [ProtoMember(10)] public string? DeepLinkUrl { get; set; }
    [ProtoMember(11)] public string? DetailsPageDescription { get; set; }
    [ProtoMember(12)] public string? DetailsPageButtonText { get; set; }
    [ProtoMember(13)] public string? DetailsPageButtonDeepLinkUrl { get; set; }
    [ProtoMember(14)] public string? DetailsPageImageUrl { get; set; }
    [ProtoMember(16)] public string? Metadata { get; set; }

    public Dictionary<string, object?>? GetMetadata() => metadata ??= LobbyMetadata.Read(Metadata);
}

[ProtoContract]
public class EventDto : LobbyEvent
{
    [ProtoMember(6)] public KinloftEventCategory? Category { get; set; }
    [ProtoMember(15)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
    [ProtoMember(17)] public bool HideFromEventLobby { get; set; }
    [ProtoMember(18)] public string? DlcKey { get; set; }
    [ProtoMember(19)] public int CountdownWarningSeconds { get; set; }
    [ProtoMember(20)] public ClientEffect ClientEffect { get; set; }
}

[ProtoContract]
public class SectionModel
{
    [ProtoMember(1)] public string? Title { get; set; }
    [ProtoMember(2)] public SectionContentModel? Content { get; set; }
    [ProtoMember(3)] public int Order { get; set; }
    [ProtoMember(4)] public string? Metadata { get; set; }
}

[ProtoContract]
public class SectionContentModel
{
    [ProtoMember(1)] public List<int>? EventIds { get; set; }
    [ProtoMember(2)] public List<GameElementModel>? GameElements { get; set; }
}

[ProtoContract]
public class GameElementModel
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? Metadata { get; set; }
}
