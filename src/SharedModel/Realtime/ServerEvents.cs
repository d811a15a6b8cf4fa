using ProtoBuf;

namespace Kinloft.Common;

/// Wraps a record that the server pushes: its type's name and its bytes.
public interface IServerEvent
{
    string? Type { get; set; }
    string? Base64Data { get; set; }
    string? ChannelName { get; }
    string EventName { get; }
}

/// An event that may be delivered more than once.
public interface IDedupedServerEvent
{
    string? UniqueId { get; set; }
}

public static class ServerEventUtils
{
    public const string PrivateChannelPrefix = "private-";

    public static string GetChannelName(string? feature, string? channel) => $"{PrivateChannelPrefix}{feature}-{channel}";

    public static string GetUserChannelName(int userId) => FormattableString.Invariant($"{PrivateChannelPrefix}{userId}");

    public static string GetUserFromChannelName(string channelName) => channelName[PrivateChannelPrefix.Length..];
}

/// An event for one player.
[ProtoContract]
public class ServerEvent : IServerEvent, IDedupedServerEvent
{
    public const string EventNameConstant = "ServerEvent";

    public ServerEvent() { }

    public ServerEvent(int userId, string? type, string? data)
    {
        UserId = userId;
        Type = type;
        Base64Data = data;
        UniqueId = Guid.NewGuid().ToString("N");
    }

    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public string? Type { get; set; }
    [ProtoMember(3)] public string? Base64Data { get; set; }
    [ProtoMember(4)] public string? UniqueId { get; set; }

    public string ChannelName => ServerEventUtils.GetUserChannelName(UserId);
    public string EventName => EventNameConstant;
}

/// An event for all members of a club.
[ProtoContract]
public class ClubEvent : IServerEvent
{
    public ClubEvent() { }

    public ClubEvent(string? clubId, string? type, string? data)
    {
        ClubId = clubId;
        Type = type;
        Base64Data = data;
    }

    [ProtoMember(1)] public string? ClubId { get; set; }
    [ProtoMember(2)] public string? Type { get; set; }
    [ProtoMember(3)] public string? Base64Data { get; set; }

    public string ChannelName => ServerEventUtils.GetChannelName("Club", ClubId);
    public string EventName => ServerEvent.EventNameConstant;
}

/// An event for a channel that is given by its full name.
[ProtoContract]
public class RawServerEvent : IServerEvent
{
    public RawServerEvent() { }

    public RawServerEvent(string? channel, string? type, string? data)
    {
        Channel = channel;
        Type = type;
        Base64Data = data;
    }

    [ProtoMember(1)] public string? Channel { get; set; }
    [ProtoMember(2)] public string? Type { get; set; }
    [ProtoMember(3)] public string? Base64Data { get; set; }

    public string? ChannelName => Channel;
    public string EventName => ServerEvent.EventNameConstant;
}
