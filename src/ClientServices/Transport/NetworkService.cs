using Stage;

namespace Kinloft.Client.Services;

/// Sends requests to the server: queues them, batches them, and completes them on the main thread.
public static partial class NetworkService
{
    public const string SessionTokenHeaderKey = CommonConstants.Api.SessionTokenHeaderKey;
    public const string ClientIdHeaderKey = CommonConstants.Api.GuestIdHeaderKey;
    public const string GuestUserIdHeaderKey = CommonConstants.Api.GuestUserIdHeaderKey;
    public const string SignatureHeaderKey = CommonConstants.Api.SignatureHeaderKey;

    static readonly Queue<NetworkRequest> deferredRequests = [];
    static readonly Dictionary<NetworkRequest, Exchange> exchanges = [];
    static readonly PriorityConcurrencyLimiter<int> requestLimiter = new(2);

    static bool isReadyToFlush;
    static int mainThreadId;

    internal static ILogger Logger { get; private set; } = LogManager.NullLoggerInstance;

    public static event NetworkRequestCreatedHandler? NetworkRequestCreated;
    public static event NetworkRequestQueuedHandler? NetworkRequestQueued;
    public static event NetworkRequestStartedHandler? NetworkRequestStarted;
    public static event NetworkRequestFinishedHandler? NetworkRequestFinished;
    public static event NetworkRequestFinishedProcessingHandler? NetworkRequestFinishedProcessing;

    /// The connection was lost, or a download failed.
    public static event Action? NetworkRequestFailed;
    public static event Action? NetworkRequestRetried;

    public static bool AnyListenerNetworkRequestCreated => NetworkRequestCreated is not null;
    public static bool AnyListenerNetworkRequestQueued => NetworkRequestQueued is not null;
    public static bool AnyListenerNetworkRequestStarted => NetworkRequestStarted is not null;
    public static bool AnyListenerToNetworkRequestFinished => NetworkRequestFinished is not null;
    public static bool AnyListenerNetworkRequestFinishedProcessing => NetworkRequestFinishedProcessing is not null;

    /// Idle time-out: seconds without a single byte after which a transfer is given up.
    public static float NetworkTimeoutSeconds { get; set; }

    /// Idle time-out of raw downloads in seconds; 0 uses NetworkTimeoutSeconds.
    public static float RawContentTimeoutSeconds { get; set; }

    public static Component CoroutineRunner { get; private set; } = null!;
    public static string? BaseUrl { get; private set; }
    public static NetworkingRoutes Routes { get; private set; } = NetworkingRoutes.DefaultRoutes;

    /// Query parameters that describe the device, sent with every request.
    public static string? DefaultQueryString { get; private set; }

    /// Headers that are sent with every request, including the session token.
    public static IReadOnlyDictionary<string, string> DefaultHeaders { get; private set; } = new Dictionary<string, string>();
    public static string? SessionTokenHeader => DefaultHeaders.GetValueOrDefault(SessionTokenHeaderKey);

    /// Whether requests that need a session can be sent. A guest who was created offline gets a token with the first response.
    static bool HasSession => SessionTokenHeader is not null || ClientIdentifier.IsTemporaryOfflineUser;

    /// Without a connection a call fails at once, instead of waiting for one.
    public static bool OfflineIsError { get; set; }
    public static bool Treat503AsOffline { get; set; }
    public static bool AllowNetworkRequestBatching { get; set; } = true;
    public static bool TrackRequestAnalytics { get; set; }
    public static bool IncludeQueueTimeForRequestHandlers { get; set; } = true;

    /// Number of queued requests that triggers a flush before the end of the frame.
    public static int MaxNumberOfRequestsPerBatch { get; set; }

    /// Whether High and Background requests flush the queue at once. NetworkServiceFlusher turns this off and flushes once per frame.
    public static bool AutoFlush { get; set; }

    public static int NumberOfConcurrentApiRequests => requestLimiter.CurrentCount;

    public static int MaxNumberOfConcurrentApiRequests
    {
        get => requestLimiter.MaxConcurrency;
        set => requestLimiter.MaxConcurrency = value;
    }

    /// Debugging hook that replaces the response to a route. Null keeps the server's response.
    public static Func<HttpMethod, string, MockResponse?>? MockResponseInjector { get; set; }

    internal static BackgroundWork BackgroundWork => CommonServiceFactory.GetService<BackgroundWork>();

    public static void Initialize(
        string baseUrl, Component coroutineRunner, NetworkingRoutes routes, float timeout, int maxNumberOfConcurrentApiRequests,
        bool offlineIsError, bool allowNetworkRequestBatching, bool trackRequestAnalytics, bool treat503AsOffline)
    {
        Logger = LogManager.Instance.GetLogger(nameof(NetworkService));
        MaxNumberOfRequestsPerBatch = 10;
        (BaseUrl, CoroutineRunner, Routes, NetworkTimeoutSeconds) = (baseUrl, coroutineRunner, routes, timeout);
        (OfflineIsError, Treat503AsOffline) = (offlineIsError, treat503AsOffline);
        (AllowNetworkRequestBatching, TrackRequestAnalytics) = (allowNetworkRequestBatching, trackRequestAnalytics);
        ApproximateServerTime = Loop.UtcNow;
        UpdateDefaultQueryString();
        AutoFlush = true;
        MaxNumberOfConcurrentApiRequests = maxNumberOfConcurrentApiRequests;
        NetworkDownloadHandler.Init(coroutineRunner);
        mainThreadId = Environment.CurrentManagedThreadId;
        reconnection = new(baseUrl, timeout, 1, coroutineRunner)
        {
            PreRequestWaiter = Wait.Until(static () => IsReachable && !MaintenanceModeHelper.ServerOnMaintenance),
        };
    }

    public static void UpdateDefaultQueryString() => DefaultQueryString = DeviceInfo.Instance.ToQueryString();

    /// Sets the player whose session token is sent, or none. Queued requests that waited for a session are sent.
    public static void BuildDefaultQueryParameters(DeviceUserDto? user)
    {
        DefaultHeaders = UserService.HasToken(user) ? new Dictionary<string, string> { [SessionTokenHeaderKey] = user!.SecretKey! } : [];
        SendWaiting();
    }

    public static void QueueNetworkRequest(NetworkRequest? request)
    {
        if (KinloftServices.IsShuttingDown) Logger.Warn("Ignoring attempt to make network request while KinloftServices is shutting down");
        else if (request is null) Logger.Warn("null network request....");
        else if (!request.IsDeferrable) SendNetworkRequest(request);
        else Defer(request);
    }

    static void Defer(NetworkRequest request)
    {
        deferredRequests.Enqueue(request);
        request.UpdateStatus(NetworkRequestStatus.Deferred);
        bool isFull = deferredRequests.Count >= MaxNumberOfRequestsPerBatch;
        if (!isFull && !request.ShouldTriggerFlush) return;
        if (isFull || AutoFlush) Flush();
        else isReadyToFlush = true;
    }

    /// Flushes the queue if a request has asked for it. Called once per frame.
    public static void Update(bool forceFlush)
    {
        if (KinloftServices.IsInDiagnosticMode && Environment.CurrentManagedThreadId != mainThreadId)
            Logger.Error("NetworkService.Update() is being called from multiple threads which is NOT SAFE and will lead to serious client errors. "
                + $"A call was received on a background thread with name [{Thread.CurrentThread.Name}] from\n:{Environment.StackTrace}");
        if (isReadyToFlush || (forceFlush && deferredRequests.Count > 0)) Flush();
    }

    /// Sends all queued requests, except those that wait for a session or for the response to a request that they depend on.
    public static void Flush()
    {
        isReadyToFlush = false;
        var going = deferredRequests.ToHashSet();
        while (going.RemoveWhere(request => MustWait(request, going)) > 0) { }

        Queue<NetworkRequest> together = [], alone = [];
        for (int left = deferredRequests.Count; left > 0; left--)
        {
            var request = deferredRequests.Dequeue();
            (!going.Contains(request) ? deferredRequests : IsBatched(request) ? together : alone).Enqueue(request);
        }
        Send(together);
        foreach (var request in alone) Send(new([request]));
    }

    static bool MustWait(NetworkRequest request, HashSet<NetworkRequest> going) => request.NeedsSession && !HasSession
        || request.DependsOn is { Status: NetworkRequestStatus.Deferred or NetworkRequestStatus.Underway or NetworkRequestStatus.WebRequestSent } needed
        && !(going.Contains(needed) && IsBatched(needed) && IsBatched(request));

    static bool IsBatched(NetworkRequest request) => AllowNetworkRequestBatching && request.IsBatchable;

    /// Sends the requests in one HTTP call. Bodies are serialised on the worker thread; a single request without a body is sent directly.
    static void Send(Queue<NetworkRequest> together)
    {
        if (together.Count == 0) return;
        if (together is { Count: 1 } && !together.Peek().HasRequestData)
        {
            EnqueueNetworkRequest(together.Dequeue());
            return;
        }
        Dictionary<NetworkRequest, Error> refused = [];
        NetworkRequest? sent = null;
        BackgroundWork.ScheduleBackgroundWork(() => sent = Write(together, refused), () =>
        {
            if (sent is not null) EnqueueNetworkRequest(sent);
            if (refused.Count > 0) Refuse(refused);
        });
    }

    /// Serialises the requests, and returns the only one or a batch of them. Those that can't be serialised go to refused, so that the others are still sent.
    static NetworkRequest? Write(Queue<NetworkRequest> together, Dictionary<NetworkRequest, Error> refused)
    {
        foreach (var request in together)
            if (Guarded(request.SerializeRequest) is { } fault) refused[request] = fault;
        NetworkRequest[] sound = [.. together.Except(refused.Keys)];
        if (sound.Length < 2) return sound.FirstOrDefault();

        BatchedNetworkRequest? batch = null;
        var failure = Guarded(() =>
        {
            batch = new(new(sound));
            batch.SerializeRequest();
        });
        if (failure is null) return batch;
        foreach (var request in sound) refused[request] = failure;
        return null;
    }

    static void SendNetworkRequest(NetworkRequest request)
    {
        if (Guarded(request.SerializeRequest) is { } failure) Refuse(new() { [request] = failure });
        else EnqueueNetworkRequest(request);
    }

    /// Returns an exception during serialisation as an error, so that the caller still gets a response.
    static Error? Guarded(Action prepare)
    {
        try
        {
            prepare();
            return null;
        }
        catch (Exception exception)
        {
            Logger.Error("A request can't be sent", exception);
            return Errors.General.SerializationError.WithMessage(exception.Message);
        }
    }

    static void Refuse(Dictionary<NetworkRequest, Error> refused)
    {
        foreach (var (request, error) in refused) request.OnComplete(Response.Failure(error));
        SendWaiting();
    }

    static void EnqueueNetworkRequest(NetworkRequest request)
    {
        Tell(() => NetworkRequestCreated?.Invoke(new(request)));
        if (IncludeQueueTimeForRequestHandlers) Tell(() => NetworkRequestQueued?.Invoke(new(request)));
        var exchange = new Exchange(request, requestLimiter);
        exchange.Start();
        if (exchange.IsRunning) exchanges[request] = exchange;
    }

    /// Sends queued requests that waited for another request or for a session. Called whenever either may be over.
    internal static void SendWaiting()
    {
        if (!deferredRequests.Any(static waiting => waiting.DependsOn is not null || waiting.NeedsSession)) return;
        if (AutoFlush) Flush();
        else isReadyToFlush = true;
    }

    /// Cancels a request that has left the queue but hasn't been sent yet, and returns whether it could. The rest of its batch is sent without it.
    public static bool ForceStopNetworkRequest(NetworkRequest request)
    {
        if (!request.IsCancellable) return false;
        var batch = exchanges.Keys.OfType<BatchedNetworkRequest>().FirstOrDefault(batch => batch.ContainsRequest(request));
        if (!exchanges.Remove(batch ?? request, out var exchange)) return false;
        exchange.Stop();
        request.UpdateStatus(NetworkRequestStatus.Cancelled);
        if (batch is not null) Send(new(batch.Where(other => other != request)));
        return true;
    }

    /// Drops all queued and running requests without calling their callbacks.
    public static void Reset()
    {
        deferredRequests.Clear();
        foreach (var exchange in exchanges.Values.ToArray()) exchange.Stop();
        exchanges.Clear();
        requestLimiter.Reset();
    }

    /// Queued requests are dropped: they belong to this server and player, and must not be sent after the next start.
    public static void Shutdown() => Reset();

    /// Whether a request may release its slot before its response is deserialised. Backpressure: not while too many responses, with their buffers, wait for the
    /// worker thread.
    internal static bool CanReleaseSlotEarly => exchanges.Values.Count(static exchange => exchange.IsBeingRead) <= MaxNumberOfConcurrentApiRequests;

    internal static void Forget(NetworkRequest request) => exchanges.Remove(request);

    internal static void RaiseNetworkRequestStarted(NetworkRequest request, RequestEnvelope envelope)
    {
        if (IncludeQueueTimeForRequestHandlers) Tell(() => NetworkRequestStarted?.Invoke(new(request, envelope.Headers, envelope.Url)));
    }

    internal static void RaiseNetworkRequestRetried() => Tell(static () => NetworkRequestRetried?.Invoke());
    internal static void RaiseNetworkRequestFinished(NetworkRequestFinishedEventArgs args) => Tell(() => NetworkRequestFinished?.Invoke(args));
    internal static void RaiseNetworkRequestFinishedProcessing(NetworkRequestFinishedProcessingEventArgs args) =>
        Tell(() => NetworkRequestFinishedProcessing?.Invoke(args));

    /// Notifies listeners. Their exceptions are only logged, so that no request gets stuck.
    static void Tell(Action notify)
    {
        try { notify(); }
        catch (Exception exception) { Logger.Error("A listener to the calls failed", exception); }
    }
}
