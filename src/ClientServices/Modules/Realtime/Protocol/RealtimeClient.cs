using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text.Json;
using Stage;

namespace Kinloft.Client.Services;

/// Client of the realtime server. It reconnects automatically until Disconnect is called or the server refuses it for good (codes 4000 to 4099), and channels
/// have to be subscribed to again each time. Its events may be raised on any thread.
public sealed class RealtimeClient(string key, RealtimeOptions options)
{
    static readonly Backoff pause = new(0.5, 30);

    readonly ConcurrentDictionary<string, RealtimeChannel> channels = [];
    readonly CancellationTokenSource ended = new();

    ChannelSocket? socket;
    TaskCompletionSource established = new();
    Task<int?> closed = Task.FromResult<int?>(null);

    public event Action<RealtimeError, string>? Failed;
    public event Action<RealtimeState>? StateChanged;
    public event Action? Connected;
    public event Action? Disconnected;
    public event Action<RealtimeChannel>? Subscribed;

    /// Raised for every message, including the protocol's own.
    public event Action<string, ChannelMessage>? MessageReceived;

    /// Id that the server has assigned to this connection.
    public string? SocketId { get; private set; }

    public RealtimeState State
    {
        get;
        private set
        {
            bool isOver = ended.IsCancellationRequested && value is not (RealtimeState.Disconnecting or RealtimeState.Disconnected);
            if (field == value || isOver) return;
            field = value;
            StateChanged?.Invoke(value);
        }
    }

    /// Throws an exception if the server can't be reached or doesn't respond.
    public async Task Connect()
    {
        try { await Open(); }
        catch
        {
            State = RealtimeState.Disconnected;
            throw;
        }
        _ = ReconnectWhenClosed();
    }

    public async Task Disconnect()
    {
        State = RealtimeState.Disconnecting;
        ended.Cancel();
        socket?.Close();
        await closed;
        State = RealtimeState.Disconnected;
        Disconnected?.Invoke();
    }

    /// Requests a subscription, if the client is connected. The task completes when the request is sent; <see cref="Subscribed"/> is raised when the server has
    /// confirmed it.
    public Task<RealtimeChannel> Subscribe(string name) => Subscribe(channels.GetOrAdd(name, static name => new RealtimeChannel(name)));

    /// <inheritdoc cref="Subscribe(string)"/>
    public Task<RealtimeChannel> SubscribePresence<T>(string name) => Subscribe(channels.GetOrAdd(name, static name => new PresenceChannel<T>(name)));

    public void Unsubscribe(string name)
    {
        if (channels.TryRemove(name, out var channel) && channel.IsSubscribed) socket?.Send(new("pusher:unsubscribe", new { Channel = name }));
    }

    async Task<RealtimeChannel> Subscribe(RealtimeChannel channel)
    {
        if (State != RealtimeState.Connected || channel.IsSubscribed) return channel;
        string? connection = SocketId;
        var proof = IsPrivate(channel.Name) ? await Task.Run(() => Authorize(channel.Name, connection!)) : new(null, null, null);
        if (proof is null || SocketId != connection || !channels.ContainsKey(channel.Name)) return channel;
        channel.Key = proof.SharedSecret;
        socket?.Send(new("pusher:subscribe", new { Channel = channel.Name, proof.Auth, proof.ChannelData }));
        return channel;
    }

    static bool IsPrivate(string channel) =>
        channel.StartsWith("private-", StringComparison.Ordinal) || channel.StartsWith("presence-", StringComparison.Ordinal);

    ChannelAuthorization? Authorize(string channel, string connection)
    {
        if (options.Authorizer is not { } authorizer)
        {
            Failed?.Invoke(RealtimeError.AuthorizerMissing, channel);
            return null;
        }
        try
        {
            if (authorizer.Authorize(channel, connection) is { } text
                && JsonSerializer.Deserialize<ChannelAuthorization>(text, ChannelMessage.Options) is { Auth: not null } proof) return proof;
        }
        catch (JsonException) { }
        Failed?.Invoke(RealtimeError.ChannelRefused, channel);
        return null;
    }

    async Task Open()
    {
        State = RealtimeState.Connecting;
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(ended.Token);
        patience.CancelAfter(options.ResponseTimeout);
        var web = new ClientWebSocket { Options = { KeepAliveInterval = options.ResponseTimeout, KeepAliveTimeout = options.ResponseTimeout } };
        try { await web.ConnectAsync(Address(), patience.Token); }
        catch
        {
            web.Dispose();
            throw;
        }

        (socket, established) = (new(web), new());
        closed = socket.Run(Receive);
        try
        {
            if (await Task.WhenAny(established.Task, closed).WaitAsync(patience.Token) == closed)
                throw new WebSocketException($"The server closed the connection with code {await closed}");
        }
        catch
        {
            socket.Abort();
            throw;
        }
        State = RealtimeState.Connected;
        Connected?.Invoke();
    }

    /// Connections within this machine don't need TLS.
    Uri Address()
    {
        var address = new Uri($"ws://{options.Cluster}/app/{Uri.EscapeDataString(key)}?protocol=7&client={Product.Name}&version={Product.Version}");
        return options.UseTls && !address.IsLoopback ? new($"wss{address.AbsoluteUri[2..]}") : address;
    }

    async Task ReconnectWhenClosed()
    {
        do
        {
            int? code = await closed;
            if (ended.IsCancellationRequested) return;
            foreach (var channel in channels.Values) channel.IsSubscribed = false;
            Disconnected?.Invoke();
            bool isFinal = code is >= 4000 and < 4100;
            if (isFinal)
            {
                State = RealtimeState.Disconnected;
                return;
            }
        }
        while (await TryReconnect());
    }

    /// Returns false if the client was disconnected meanwhile.
    async Task<bool> TryReconnect()
    {
        for (int tries = 0; !ended.IsCancellationRequested; tries++)
        {
            State = RealtimeState.WaitingToReconnect;
            try
            {
                await Task.Delay(TimeSpan.FromSeconds(pause.After(tries)), ended.Token);
                await Open();
                return true;
            }
            catch (Exception exception) when (exception is WebSocketException or OperationCanceledException) { }
        }
        return false;
    }

    void Receive(ChannelMessage? message)
    {
        try
        {
            if (message?.Event is not { } name) throw new JsonException("It names no event");
            MessageReceived?.Invoke(name, message);
            Answer(name, message);
        }
        catch (Exception exception)
        {
            // One message that can't be understood doesn't end the connection.
            Failed?.Invoke(RealtimeError.UnreadableMessage, exception.Message);
        }
    }

    void Answer(string name, ChannelMessage message)
    {
        switch (name)
        {
            case "pusher:connection_established":
                SocketId = message.Read<ConnectionData>().SocketId;
                established.TrySetResult();
                break;
            case "pusher:ping":
                socket!.Send(new("pusher:pong", new { }));
                break;
            case "pusher:error":
                var fault = message.Read<ErrorData>();
                Failed?.Invoke((RealtimeError)(fault.Code ?? 0), fault.Message ?? "");
                break;
            case "pusher:subscription_error":
                Failed?.Invoke(RealtimeError.ChannelRefused, message.Channel ?? "");
                break;
            default:
                if (channels.TryGetValue(message.Channel ?? "", out var channel)) Answer(channel, message);
                break;
        }
    }

    void Answer(RealtimeChannel channel, ChannelMessage message)
    {
        channel.HandleMessage(message);
        if (message.Event != "pusher_internal:subscription_succeeded") return;
        channel.IsSubscribed = true;
        Subscribed?.Invoke(channel);
    }

    sealed record ConnectionData(string SocketId);
    sealed record ErrorData(int? Code, string? Message);
    sealed record ChannelAuthorization(string? Auth, string? ChannelData, byte[]? SharedSecret);
}
