using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text.Json;

namespace Hollyrest.Backend.Realtime;

/// The realtime connection of one game, and the channels that it has joined.
sealed class Connection(WebSocket socket, Pushes pushes, RealtimeKeys keys)
{
    const int MaxChannels = 100;
    const int ReconnectCloseCode = 4100;

    /// Activity timeout in seconds: the game sends a ping when it has received nothing for this long.
    const int ActivityTimeoutSeconds = 120;

    readonly ChannelSocket socket = new(socket);
    readonly HashSet<string> channels = [];

    string Id { get; } = $"{RandomNumberGenerator.GetInt32(int.MaxValue)}.{RandomNumberGenerator.GetInt32(int.MaxValue)}";

    public void Send(ChannelMessage message) => socket.Send(message);

    public async Task Run(CancellationToken serverEnds)
    {
        using var ending = serverEnds.Register(() => End("The server is closing"));
        Send(new("pusher:connection_established", ChannelMessage.ToText(new { SocketId = Id, ActivityTimeout = ActivityTimeoutSeconds })));
        try { await socket.Run(Receive); }
        finally
        {
            foreach (string channel in channels) pushes.Leave(this, channel);
        }
    }

    /// Closes the connection and lets the game reconnect. It then needs a new authorisation for each channel.
    public void End(string reason) => socket.Close(ReconnectCloseCode, reason);

    public async Task Refuse(int code, string reason)
    {
        Fail(reason, code);
        socket.Close(code, reason);
        await socket.Run(static _ => { });
    }

    void Receive(ChannelMessage? message)
    {
        try
        {
            switch (message?.Event)
            {
                case "pusher:ping": Send(new("pusher:pong", "{}")); break;
                case "pusher:pong": break;
                case "pusher:subscribe": Join(message.Read<Subscription>()); break;
                case "pusher:unsubscribe": Leave(message.Read<Subscription>().Channel ?? ""); break;
                default: Fail("The server doesn't know this event"); break;
            }
        }
        catch (JsonException) { Fail("The server can't read this event"); }
    }

    void Join(Subscription wanted)
    {
        string channel = wanted.Channel ?? "";
        if (channels.Count >= MaxChannels || !keys.IsSigned(wanted.Auth, Id, channel))
        {
            Send(new(
                "pusher:subscription_error",
                ChannelMessage.ToText(new { Type = "AuthError", Error = "The channel isn't open to this connection", Status = 401 }),
                channel));
            return;
        }
        // Order matters: the confirmation has to arrive before the first event of the channel.
        Send(new("pusher_internal:subscription_succeeded", "{}", channel));
        if (channels.Add(channel)) pushes.Join(this, channel);
    }

    void Leave(string channel)
    {
        if (channels.Remove(channel)) pushes.Leave(this, channel);
    }

    void Fail(string reason, int? code = null) => Send(new("pusher:error", new { Message = reason, Code = code }));

    sealed record Subscription(string? Channel, string? Auth);
}
