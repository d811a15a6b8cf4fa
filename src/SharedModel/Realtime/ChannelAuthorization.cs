using ProtoBuf;

namespace Kinloft.Common;

/// Asks for the signature that lets a realtime connection join a private channel.
[ProtoContract]
public class PusherAuthRequest : Request
{
    [ProtoMember(1)] public string? ChannelName { get; set; }
    [ProtoMember(2)] public string? SocketId { get; set; }
}

[ProtoContract]
public class PusherAuthResponse
{
    [ProtoMember(1)] public string? Auth { get; set; }

    /// The member data of a presence channel.
    [ProtoMember(2)] public string? ChannelData { get; set; }

    /// Base64 key for decrypting the events of an encrypted channel.
    [ProtoMember(3)] public string? SharedSecret { get; set; }
}

[ProtoContract]
public class PusherMultiAuthRequest : Request
{
    /// The setter drops null elements.
    [ProtoMember(1)] public string[]? ChannelNames { get; set => field = value?.OfType<string>().ToArray(); }
    [ProtoMember(2)] public string? SocketId { get; set; }
}

[ProtoContract]
public class PusherMultiAuthResponse
{
    [ProtoMember(1)] public PusherMultiAuthItem[]? Channels { get; set => field = value?.OfType<PusherMultiAuthItem>().ToArray(); }
}

[ProtoContract]
public class PusherMultiAuthItem
{
    /// Only valid if <see cref="IsSuccess"/> is true.
    [ProtoMember(1)] public string? Auth { get; set; }

    [ProtoMember(2)] public string? Channel { get; set; }
    [ProtoMember(3)] public string? ChannelData { get; set; }
    [ProtoMember(4)] public bool IsSuccess { get; set; }

    /// Why the channel was refused.
    [ProtoMember(5)] public string? Error { get; set; }

    /// <inheritdoc cref="PusherAuthResponse.SharedSecret"/>
    [ProtoMember(6)] public string? SharedSecret { get; set; }
}
