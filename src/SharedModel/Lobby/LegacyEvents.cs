using ProtoBuf;

namespace Kinloft.Common;

/// The lobby as older clients read it.
[ProtoContract]
public class EventsResponse : IVersionedResponse
{
    [ProtoMember(1)] public List<SectionModel>? Sections { get; set; }
    [ProtoMember(2)] public List<MarqueeModel>? Marquees { get; set; }
    [ProtoMember(3)] public List<EventModel>? Events { get; set; }
    [ProtoMember(4)] public string? Version { get; set; }
    [ProtoMember(5)] public List<string>? UpcomingDlcKeys { get; set; }
}

[ProtoContract]
public class EventModel : LobbyEvent
{
    [ProtoMember(15)] public List<RewardModel>? Rewards { get; set; }
    [ProtoMember(17)] public bool ShowInSuggestedCell { get; set; }
    [ProtoMember(18)] public bool HideFromEventLobby { get; set; }
    [ProtoMember(19)] public string? DlcKey { get; set; }
    [ProtoMember(20)] public int CountdownWarningSeconds { get; set; }
    [ProtoMember(21)] public ClientEffect ClientEffect { get; set; }
}
