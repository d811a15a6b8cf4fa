using System.Collections;
using System.Globalization;
using Stage;
using static Kinloft.Client.Services.NetworkService;

namespace Kinloft.Client.Services;

/// Sends one request and delivers its response. Handles the wait for a slot, time-outs, backoff, retries and reconnection.
sealed class Exchange(NetworkRequest request, PriorityConcurrencyLimiter<int> limiter)
{
    const int MaxTimeoutRetries = 3;
    const int MinExpectContinueLength = 40960;
    const int MaxBodyToSignAtOnce = 4096;
    const float MinClientActionsWaitSeconds = 4;

    /// Seconds after which a request fails if the server only answers 429 or 503. Applies with AlwaysOnline; otherwise the request is retried without a limit.
    const double MaxBusySeconds = 10;

    static readonly Backoff backoff = new(0.01, 3);

    readonly ApiRequestTracker tracker = ApiRequestTracker.Begin(request);
    readonly TimeOutYieldInstruction watch = new(NetworkTimeoutSeconds, canCancel: false);

    Routine? routine;
    ManualEventYieldInstruction? waiter;
    bool hasSlot, isAnswered;
    RequestEnvelope? envelope;
    int timeouts, losses, backoffs;
    double? busySince;

    public bool IsRunning => routine is { IsRunning: true };

    public bool IsBeingRead { get; private set; }

    public void Start() => routine = CoroutineRunner.Run(Run());

    /// Aborts the request without calling its callback.
    public void Stop() => routine?.Stop();

    IEnumerator Run()
    {
        try
        {
            using var steps = Perform();
            while (Advance(steps)) yield return steps.Current;
            request.UpdateStatus(NetworkRequestStatus.Completed);
        }
        finally
        {
            Forget(request);
            watch.Dispose();
            ReleaseSlot();
            bool wasForServer = envelope is not null;
            if (TrackRequestAnalytics && wasForServer) tracker.End();
            if (wasForServer) Logger.Debug("{0} API requests running", limiter.CurrentCount);
        }
        SendWaiting();
    }

    void ReleaseSlot()
    {
        if (hasSlot) limiter.Release();
        else if (waiter is not null) limiter.Leave(waiter);
        (hasSlot, waiter) = (false, null);
    }

    /// Runs the next step. An exception completes the request with an error, so that the caller always gets a response.
    bool Advance(IEnumerator<object?> steps)
    {
        try { return steps.MoveNext(); }
        catch (Exception exception)
        {
            Logger.Error($"The request to {request.LoggedRoute} failed", exception);
            if (!isAnswered && request.Status != NetworkRequestStatus.Completed) request.CompleteWithNetworkingError();
            return false;
        }
    }

    IEnumerator<object?> Perform()
    {
        request.UpdateStatus(NetworkRequestStatus.Underway);
        if (TryCompleteAtOnce()) yield break;

        if (IsClientActionUpload) limiter.CurrentCount++;
        else if (!limiter.Enter(QueuePriority, out waiter))
        {
            Logger.Trace("Waiting for previous API requests to finish in order to stay under concurrent threshold "
                + $"while preparing to send {request.LoggedRoute}");
            yield return waiter;
            Logger.Trace($"Finished waiting for previous API requests to finish while preparing to send {request.LoggedRoute}");
        }
        hasSlot = true;
        tracker.EndPhase("wait");
        Logger.Debug("{0} API requests running...", limiter.CurrentCount);

        yield return Address();
        if (KinloftServices.IsShuttingDown) yield break;
        if (envelope is null) throw new InvalidOperationException("The request can't be signed and addressed.");
        RaiseNetworkRequestStarted(request, envelope);
        tracker.EndPhase("start");

        while (!isAnswered && !KinloftServices.IsShuttingDown)
        {
            if (!AlwaysOnline && !OfflineIsError && !HasNetworkConnectivityForRequest(request))
            {
                if (TryAnswerOffline()) yield break;
                SetOffline(request, OfflineReason.NoConnectionBeforeRequest);
                yield return Wait.Until(() => HasNetworkConnectivityForRequest(request));
                yield return Reconnect();
                continue;
            }
            if (MustWaitForClientActions)
            {
                yield return new WaitWhileWithTimeout(() => MustWaitForClientActions, Math.Max(NetworkTimeoutSeconds, MinClientActionsWaitSeconds));
                if (MustWaitForClientActions && TryAnswerOffline("client_action_timeout")) yield break;
            }

            using var receiver = NetworkDownloadHandler.CheckoutHandler();
            using var transfer = Compose(envelope, receiver);
            watch.WaitForRequest(transfer);
            transfer.Send();
            request.UpdateStatus(NetworkRequestStatus.WebRequestSent);
            yield return watch;
            if (KinloftServices.IsShuttingDown) tracker.SetFailureReason("shutting_down");
            else yield return Judge(transfer, receiver);
        }
    }

    /// Completes the request without asking the server: while offline with an offline response, if there is one, or with an error if OfflineIsError is set or
    /// the server is under maintenance. Returns whether it did.
    bool TryCompleteAtOnce()
    {
        if (!(IsOnline && HasNetworkConnectivity) && TryAnswerOffline()) return true;
        if ((!OfflineIsError || HasNetworkConnectivityForRequest(request)) && !MaintenanceModeHelper.ServerOnMaintenance) return false;
        request.CompleteWithNetworkingError();
        return true;
    }

    /// A large body is signed in the background.
    Wait Address()
    {
        bool isBuilding = request.Content is { Length: > MaxBodyToSignAtOnce };
        if (isBuilding) NetworkService.BackgroundWork.ScheduleBackgroundWork(() => envelope = RequestEnvelope.Build(request), () => isBuilding = false);
        else envelope = RequestEnvelope.Build(request);
        return Wait.While(() => isBuilding);
    }

    /// Evaluates a finished transfer. Returns what the routine has to wait for, if anything: a backoff, the reconnection, or the deserialisation of the
    /// response.
    object? Judge(WebRequest transfer, NetworkDownloadHandler receiver)
    {
        if (transfer.StatusCode == 503 && Treat503AsOffline && !AlwaysOnline)
        {
            Logger.Warn("Got 503 response from API request; reconnecting...");
            SetOffline(request, OfflineReason.NoConnectionServiceUnavailable);
            return TryAgain("Reconnected after 503, will try request again...");
        }
        if (transfer.StatusCode is 429 or 503 && !watch.TimedOut)
        {
            busySince ??= Loop.UnscaledNow;
            if (AlwaysOnline && Loop.UnscaledNow - busySince >= MaxBusySeconds)
            {
                Logger.Warn($"The server has been too busy for {request.LoggedRoute}; giving up");
                tracker.SetStatusCode(transfer.StatusCode);
                request.CompleteWithNetworkingError();
                isAnswered = true;
                return null;
            }
            Logger.Warn($"Got {transfer.StatusCode} from server, backing off with retries... :: WebRequest info\n"
                + $"URL: {LoggedUrl}\nMethod: {transfer.Method}\nError: {transfer.Error}");
            return Wait.RealSeconds(NextBackoff());
        }
        (backoffs, busySince) = (0, null);
        if (ShouldReconnect(transfer, LoggedUrl, out var error))
        {
            Logger.Warn("We appear to be offline while making API request; reconnecting...");
            SetOffline(request, OfflineReason.LostConnectionWhileConnecting);
            return TryAnswerOffline("lost_connection_offline_response") ? null : TryAgain("Reconnected, will try request again...");
        }

        MaintenanceModeHelper.ProcessApiResponse(transfer.StatusCode, receiver.ReceivedContent, receiver.ReceivedLength);
        bool isServerAway = MaintenanceModeHelper.ServerOnMaintenance || error == Errors.General.NetworkingError;
        if (isServerAway && TryAnswerOffline("network_error_offline_response")) return null;
        if (watch.TimedOut && !OfflineIsError)
        {
            SetOffline(request, OfflineReason.Timeout);
            if (ShouldRetryAfterTimeout()) return null;
        }
        else if (error?.IsNetworkError() != true) SetOnline();
        return watch.TimedOut && TryAnswerOffline("timed_out_offline_response") ? null : DeliverResponse(transfer, receiver, error);
    }

    IEnumerator TryAgain(string whenConnected)
    {
        RaiseNetworkRequestRetried();
        return OnceConnected();

        IEnumerator OnceConnected()
        {
            yield return Reconnect();
            // Backoff: the server responds to the probe, yet this request keeps failing. Without a pause it would be sent again every frame.
            if (losses++ > 0) yield return Wait.RealSeconds(backoff.After(losses));
            Logger.Warn(whenConnected);
        }
    }

    bool ShouldRetryAfterTimeout()
    {
        bool triesAgain = ++timeouts <= MaxTimeoutRetries;
        if (triesAgain) RaiseNetworkRequestRetried();
        Logger.Warn($"Request for {request.LoggedRoute} timed out; {(triesAgain ? "retrying..." : "giving up permanently")}");
        return triesAgain;
    }

    Wait DeliverResponse(WebRequest transfer, NetworkDownloadHandler receiver, Error? error)
    {
        Logger.Debug("Finish sending {0}\nTotal time {1}\nsize:{2}", LoggedUrl, watch.TotalTime, receiver.ReceivedLength);
        ReadHeaders(transfer);
        IsBeingRead = receiver.IsBeingRead = true;
        request.NetworkRequestFinished(ResultOf(transfer, receiver, error), () => IsBeingRead = receiver.IsBeingRead = false);
        isAnswered = true;
        tracker.SetStatusCode(transfer.StatusCode);
        if (TrackRequestAnalytics) tracker.End();
        if (CanReleaseSlotEarly) ReleaseSlot();
        return Wait.While(() => IsBeingRead);
    }

    /// Whether this request uploads offline actions. Deadlock: it bypasses the concurrency limit, because the requests that occupy the slots may be waiting for
    /// it, or for a connection that only it may use.
    bool IsClientActionUpload => request.MethodName == NetworkingRoutes.RecordClientActions;

    /// Priority in the limiter's queue; the smallest value goes first.
    int QueuePriority => request.Priority switch
    {
        NetworkRequestPriority.Low => 1,
        NetworkRequestPriority.Background => 2,
        _ => 0,
    };

    string LoggedUrl => $"{BaseUrl}/{request.LoggedRoute}";

    bool MustWaitForClientActions => request is { DependsOnClientActions: true, SkipOfflineResponse: false }
        && CommonServiceFactory.GetServiceIfExists<IClientActionLog>() is { HasPendingClientActionsToSend: true } && OfflineProviderFor(request) is not null;

    bool TryAnswerOffline(string? reason = null)
    {
        if (request.SkipOfflineResponse || OfflineProviderFor(request) is null) return false;
        if (reason is not null) tracker.SetFailureReason(reason);
        request.CompleteWithOfflineResponse();
        return isAnswered = true;
    }

    /// Backoff in seconds, with random jitter so that clients don't all retry at the same moment.
    double NextBackoff() => Math.Min(backoff.After(backoffs++) + Random.Shared.NextDouble(), backoff.Longest);

    WebRequest Compose(RequestEnvelope envelope, NetworkDownloadHandler receiver)
    {
        var transfer = new WebRequest(request.Method.ToString().ToUpperInvariant(), envelope.Url) { Receiver = receiver };
        if (request.Content is { Length: > 0 } body)
        {
            transfer.Body = body;
            transfer.ExpectContinue = body.Length >= MinExpectContinueLength;
        }
        else if (request.Content is not null && !request.AllowNullRequest)
            Logger.Warn($"Attempting to send 0 byte payload in request to {request.LoggedRoute}");
        foreach (var (name, value) in envelope.Headers)
        {
            if (string.IsNullOrEmpty(name) || string.IsNullOrEmpty(value)) Logger.Warn($"Empty header pair {name}={value}");
            else transfer.Headers[name] = value;
        }
        // Security: the values of the headers aren't logged, because they include the session token.
        string headers = string.Join(", ", envelope.Headers.Keys);
        Logger.Debug("Sending Request {0} {1}\nsize:{2}\nheaders {3}", transfer.Method, LoggedUrl, request.Content?.Length ?? 0, headers);
        return transfer;
    }

    /// Reads the response headers: the server's time and, for a new guest, the user id and session token.
    static void ReadHeaders(WebRequest transfer)
    {
        if (DateTimeOffset.TryParse(transfer.ResponseHeader("Date"), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time))
            ApproximateServerTime = time.UtcDateTime;
        if (transfer.ResponseHeader(SessionTokenHeaderKey) is not { } sessionToken) return;
        _ = int.TryParse(transfer.ResponseHeader(GuestUserIdHeaderKey), CultureInfo.InvariantCulture, out int userId);
        UserService.Instance.HandleReceivedGuestUser(userId, sessionToken);
    }

    /// Builds the result. The body of an interrupted transfer is dropped, whatever its status code.
    ExchangeResult ResultOf(WebRequest transfer, NetworkDownloadHandler receiver, Error? error)
    {
        var mock = MockResponseInjector?.Invoke(request.Method, request.MethodName);
        bool isWhole = transfer.Result is WebResult.Success or WebResult.ProtocolError;
        string? contentType = transfer.ResponseHeader("Content-Type");
        var result = mock is { StatusCode: not 0, Data.Length: > 0 }
            ? new ExchangeResult(mock.StatusCode, mock.Data, mock.Data.Length, contentType, error)
            : new ExchangeResult(transfer.StatusCode, isWhole ? receiver.ReceivedContent : null, isWhole ? receiver.ReceivedLength : 0, contentType, error);
        return result with
        {
            SentLength = request.Content?.Length ?? 0,
            ResponseHeaders = AnyListenerToNetworkRequestFinished ? transfer.ResponseHeaders.ToDictionary() : null,
        };
    }
}
