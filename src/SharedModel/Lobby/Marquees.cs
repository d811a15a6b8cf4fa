using ProtoBuf;

namespace Kinloft.Common;

/// Common properties of MarqueeDto and MarqueeModel, the format for older clients.
[ProtoContract]
public abstract class LobbyBanner
{
    Dictionary<string, object?>? metadata;

    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public int Order { get; set; }
    [ProtoMember(3)] public DateTime StartTime { get; set; }
    [ProtoMember(4)] public DateTime EndTime { get; set; }
    [ProtoMember(5)] public bool HideDuration { get; set; }
    [ProtoMember(6)] public int DurationSeconds { get; set; }
    [ProtoMember(7)] public string? IconUrl { get; set; }
    [ProtoMember(8)] public string? BannerBackground { get; set; }
    [ProtoMember(10)] public string? Title { get; set; }
    [ProtoMember(11)] public string? Subtitle { get; set; }
    [ProtoMember(12)] public string? ButtonText { get; set; }
    [ProtoMember(13)] public string? DeepLinkUrl { get; set; }
    [ProtoMember(15)] public string? Metadata { get; set; }
    [ProtoMember(16)] public string? DlcKey { get; set; }
    [ProtoMember(17)] public int CountdownWarningSeconds { get; set; }

    public Dictionary<string, object?>? GetMetadata() => metadata ??= LobbyMetadata.Read(Metadata);
}

[ProtoContract]
public class MarqueeDto : LobbyBanner
{
    [ProtoMember(9)] public KinloftEventCategory? Category { get; set; }
    [ProtoMember(14)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
}

[ProtoContract]
public class MarqueeModel : LobbyBanner
{
    [ProtoMember(14)] public List<RewardModel>? Rewards { get; set; }
}
