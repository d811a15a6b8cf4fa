using System.Net.WebSockets;
using System.Text.Json;
using Hollyrest.Backend;
using Kinloft.Common;

/// Bare WebSocket connection to the realtime server, on which a test sends messages and waits for events.
public sealed class Listener : IDisposable
{
    readonly ClientWebSocket socket = new();
    readonly byte[] buffer = new byte[64 << 10];

    public Listener(LocalServer server, string key = "hollyrest", string query = "?protocol=7")
    {
        Wait(socket.ConnectAsync(new($"{server.Address.Replace("http", "ws")}/app/{key}{query}"), default));
        First = Next();
        if (First.Event == "pusher:connection_established") Id = JsonDocument.Parse(First.Text).RootElement.GetProperty("socket_id").GetString()!;
    }

    /// Joins the player's own channel.
    public Listener(LocalServer server, Device player) : this(server)
    {
        string channel = ServerEventUtils.GetUserChannelName(player.PlayerId);
        Assert.Equal("pusher_internal:subscription_succeeded", Subscribe(channel, Authorize(player, channel).Data!.Auth).Event);
    }

    public ChannelMessage First { get; }
    public string Id { get; } = "";

    public void Send(string text) => Wait(socket.SendAsync(System.Text.Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default));

    public ChannelMessage Subscribe(string channel, string? auth)
    {
        Send(JsonSerializer.Serialize(new { @event = "pusher:subscribe", data = new { channel, auth } }));
        return Next();
    }

    public ChannelMessage Next()
    {
        var part = Wait(socket.ReceiveAsync(buffer, default));
        Assert.Equal(WebSocketMessageType.Text, part.MessageType);
        return ChannelMessage.FromBytes(buffer.AsSpan(0, part.Count))!;
    }

    public Response<PusherAuthResponse> Authorize(Device player, string channel) =>
        player.Post<PusherAuthResponse>("pusher/authenticate", new PusherAuthRequest { ChannelName = channel, SocketId = Id });

    /// Waits for the next event and returns its data. An event of another type fails the test, or is skipped on demand.
    public T Receive<T>(bool skipOthers = false)
    {
        var message = Next();
        Assert.Equal(ServerEvent.EventNameConstant, message.Event);
        var data = JsonSerializer.Deserialize<ServerEvent>(message.Text)!;
        if (skipOthers && data.Type != typeof(T).Name) return Receive<T>(skipOthers);
        Assert.Equal(typeof(T).Name, data.Type);
        return Device.Read<T>(Convert.FromBase64String(data.Base64Data!));
    }

    /// Waits until the server closes the connection, and returns the close code.
    public int End()
    {
        Assert.Equal(WebSocketMessageType.Close, Wait(socket.ReceiveAsync(buffer, default)).MessageType);
        return (int)socket.CloseStatus!;
    }

    static void Wait(Task task) => task.WaitAsync(TimeSpan.FromMinutes(3)).GetAwaiter().GetResult();

    static T Wait<T>(Task<T> task)
    {
        Wait((Task)task);
        return task.Result;
    }

    public void Dispose() => socket.Dispose();
}
