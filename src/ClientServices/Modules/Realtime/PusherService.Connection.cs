using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

// Connecting, reconnecting and the handling of errors.
public sealed partial class PusherService
{
    static readonly Backoff pause = new(2, 30);

    /// Current client. After a disconnect it is replaced, and never reused.
    RealtimeClient? pusher;

    /// Application key and host, which arrive with each opened session. Without them, nothing is connected.
    string? key, cluster;

    int backoffCount;
    int connecting;
    bool needsReconnect;
    bool isPaused;
    DateTime? pausedAt;
    DateTime? waitingToReconnectSince;

    public bool IsConnected => pusher?.State == RealtimeState.Connected;

    public bool NeedsConnect =>
        !isPaused && key is not null && UserService.Instance is { IsLoggedIn: true }
        && connecting == 0 && (pusher is not { } client || NeedsConnectFromState(client.State));

    bool HasWaitedTooLong =>
        pusher?.State == RealtimeState.WaitingToReconnect && Loop.UtcNow - waitingToReconnectSince >= config.WaitingToReconnectTimeout;

    static bool IsReachable => NetworkService.NetworkStatus != Reachability.None;

    public static bool NeedsConnectFromState(RealtimeState state) =>
        state is RealtimeState.Uninitialized or RealtimeState.Disconnecting or RealtimeState.Disconnected;

    public bool IsSocketCurrent(string? socketId) => pusher?.SocketId == socketId;

    /// Adds a listener for all messages of the current client, also after it has reconnected. A client that replaces it doesn't have the listener.
    public void BindAll(Action<string, ChannelMessage> listener)
    {
        if (pusher is { } client) client.MessageReceived += listener;
    }

    public void Reset()
    {
        (key, cluster, needsReconnect) = (null, null, false);
        Disconnect(clearChannels: true);
    }

    void DisconnectUntilNextSession()
    {
        (key, cluster) = (null, null);
        Disconnect(clearChannels: false);
    }

    void UpdateConfig(string? key, string? cluster)
    {
        if (this.key is not null && this.key != key || this.cluster is not null && this.cluster != cluster) needsReconnect = true;
        (this.key, this.cluster) = (key, cluster);
    }

    /// Fire-and-forget version of <see cref="DisconnectAsync"/>.
    public async void Disconnect(bool clearChannels)
    {
        try { await DisconnectAsync(clearChannels); }
        catch (Exception exception) { Log($"Exception during disconnect: {exception}"); }
    }

    public async Task DisconnectAsync(bool clearChannels)
    {
        DiagnosticLog($"Disconnect. Clear channels: {clearChannels}");
        var client = Interlocked.Exchange(ref pusher, null);
        ClearAuthorizeBatch();
        if (clearChannels) channels.Clear();
        if (client is null) return;
        try { await client.Disconnect(); }
        catch (Exception exception) { DiagnosticLog($"The connection ended badly: {exception.Message}"); }
    }

    IEnumerator EnsureConnection()
    {
        while (true)
        {
            double wait = pause.After(backoffCount);
            if (IsReachable)
            {
                if (needsReconnect || HasWaitedTooLong)
                {
                    needsReconnect = false;
                    Disconnect(clearChannels: false);
                }
                if (NeedsConnect) TryConnect();
                backoffCount = 0;
                wait = pause.Shortest;
            }
            else if (config.DisconnectOnConnectivityLoss) wait = config.WaitForConnectivityLossReconnectionCheckSeconds;
            yield return Wait.RealSeconds(wait);
        }
    }

    public void TryConnect()
    {
        if (key is null || Interlocked.CompareExchange(ref connecting, 1, 0) != 0) return;
        DiagnosticLog("Marshaling connect to background thread");
        RunInBackground(Connect);
    }

    async Task Connect()
    {
        try
        {
            DiagnosticLog("Starting connect flow");
            // Race condition: the player may have logged out or paused the game meanwhile.
            if (isPaused || (key, cluster) is not ({ } application, { } home)) return;
            var client = pusher ??= NewClient(application, home);
            if (client.State == RealtimeState.Connected)
            {
                DiagnosticLog("Disconnecting from Initialized, likely lost network");
                await DisconnectAsync(clearChannels: false);
                client = pusher ??= NewClient(application, home);
            }
            await Connect(client);
        }
        catch (Exception exception) { Log($"Exception during connect: {exception}"); }
        finally { Interlocked.Exchange(ref connecting, 0); }
    }

    async Task Connect(RealtimeClient client)
    {
        if (!NeedsConnectFromState(client.State))
        {
            DiagnosticLog($"Skipping connect, state is wrong: {client.State}");
            return;
        }
        backoffCount++;
        DiagnosticLog("Connecting to Pusher");
        await client.Connect();
        DiagnosticLog("Connection Initialised");
        if (pusher is not null) return;
        DiagnosticLog("Connection raced with disconnect");
        await client.Disconnect();
    }

    RealtimeClient NewClient(string key, string cluster)
    {
        ClearAuthorizeBatch();
        var client = new RealtimeClient(key, new(cluster, UseTls: true, pusherAuthorizer));
        client.Failed += OnError;
        client.StateChanged += OnStateChanged;
        client.Connected += OnConnected;
        client.Disconnected += static () => DiagnosticLog("Disconnected");
        client.Subscribed += OnSubscribed;
        return client;
    }

    void OnConnected()
    {
        DiagnosticLog("Connection completed");
        backoffCount = 0;
        channels.TryAdd(UserChannelName, new());
        EnsureChannelsSubscribedFromBatch();
    }

    void OnStateChanged(RealtimeState state)
    {
        DiagnosticLog($"New state: {state}");
        waitingToReconnectSince = state == RealtimeState.WaitingToReconnect ? Loop.UtcNow : null;
        if (state == RealtimeState.Connected) backoffCount = 0;
        if (state == RealtimeState.Disconnected && config.DisconnectOnConnectivityLoss)
            backgroundWork.OrNull()?.ExecuteInMainThread(() =>
            {
                if (!IsReachable) Disconnect(clearChannels: false);
            });
    }

    void OnError(RealtimeError code, string message)
    {
        Log($"Error ({code}): {message}");
        bool isFinal = code is RealtimeError.TlsRequired or RealtimeError.ApplicationUnknown or RealtimeError.ApplicationDisabled
            or RealtimeError.PathNotFound or RealtimeError.AuthorizerMissing;
        if (!isFinal) return;
        Log($"Unrecoverable error ({code}), will stay disconnected");
        DisconnectUntilNextSession();
    }

    void OnPause(bool paused)
    {
        if (paused == isPaused) return;
        isPaused = paused;
        if (paused)
        {
            if (config.DisconnectOnPause) Disconnect(clearChannels: false);
            pausedAt = Loop.UtcNow;
        }
        else if (pausedAt is { } since)
        {
            AdvanceAuthTime(Loop.UtcNow - since);
            pausedAt = null;
        }
    }
}
