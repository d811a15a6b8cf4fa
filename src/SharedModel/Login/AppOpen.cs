using ProtoBuf;

namespace Kinloft.Common;

/// Starts a session on the server.
[ProtoContract]
public class OpenRequest : Request
{
    [ProtoMember(1)] public string? PushToken { get; set; }
    [ProtoMember(2)] public string? FacebookAccessToken { get; set; }

    /// The configuration revision that the client runs with.
    [ProtoMember(3)] public string? AutoConfigGitHash { get; set; }

    /// Whether the advertising identifier may be used; unset on this platform.
    [ProtoMember(4)] public bool? IsIdfaEnabled { get; set; }
}

[ProtoContract]
public class OpenResponse
{
    [ProtoMember(1)] public GeoLocation? GeoLocation { get; set; }
    [ProtoMember(2)] public ClientUpdate? ClientUpdate { get; set; }

    [ProtoMember(3)] public InventoryAdjustmentDto? PushNotificationIncentive { get; set; }

    [ProtoMember(4)] public string? PusherKey { get; set; }
    [ProtoMember(5)] public UserDto? User { get; set; }
    [ProtoMember(6)] public string? PusherCluster { get; set; }

    [ProtoMember(7)] public bool ShouldUnlinkFromFacebook { get; set; }

    // Server-side only: the properties below aren't serialised.
    public string? SessionId { get; set; }
    public DemographicInfo? Demographics { get; set; }
    public string? PusherChannel { get; set; }
    public DateTime? WhenUserLinkedToGame { get; set; }
}

[ProtoContract]
public class ClientUpdate
{
    [ProtoMember(1)] public bool IsRequired { get; set; }
    [ProtoMember(2)] public string? UpdateMessage { get; set; }
    [ProtoMember(3)] public string? UpdateTitle { get; set; }
    [ProtoMember(4)] public string? UpdateUrl { get; set; }
}

[ProtoContract]
public class GeoLocation
{
    [ProtoMember(1)] public double Lat { get; set; }
    [ProtoMember(2)] public double Lng { get; set; }
}
