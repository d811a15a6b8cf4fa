using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

// Whether the server can be reached.
public static partial class NetworkService
{
    static NetworkReconnectionHelper reconnection = null!;

    /// Raises <see cref="ConnectivityChangedEvent"/> when it changes.
    public static bool IsOnline
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            DomainEvents.Raise(new ConnectivityChangedEvent { IsOnline = value });
        }
    } = true;

    /// As if the device had no network.
    public static bool ForceOffline { get; set; }

    /// Disables waiting for a connection. A request that fails is retried a few times at most, and then reports its error.
    public static bool AlwaysOnline { get; set; }

    public static ServerDateTime ApproximateServerTime { get; internal set; } = Loop.UtcNow;

    public static Reachability NetworkStatus => Machine.Network;
    static bool IsReachable => NetworkStatus != Reachability.None;

    public static bool HasNetworkConnectivity => !ForceOffline && !MaintenanceModeHelper.ServerOnMaintenance && IsReachable;

    /// Whether this request can be sent now. The upload of offline actions is allowed even during maintenance and with ForceOffline.
    public static bool HasNetworkConnectivityForRequest(NetworkRequest request) =>
        HasNetworkConnectivity || (request.MethodName == NetworkingRoutes.RecordClientActions && IsReachable);

    public static IEnumerator WaitForNetwork(Action action)
    {
        yield return Wait.Until(static () => HasNetworkConnectivity);
        action();
    }

    public static void SetOffline(NetworkRequest request, string reason)
    {
        if (!IsOnline) return;
        Tell(static () => NetworkRequestFailed?.Invoke());
        IsOnline = false;
        DomainEvents.Raise(new ConnectivityChangedEvent { IsOnline = false, NetworkRequest = request, OfflineReason = reason });
    }

    public static void SetOnline()
    {
        if (IsOnline) return;
        IsOnline = true;
        DomainEvents.Raise(new ConnectivityChangedEvent { IsOnline = true });
    }

    /// Starts a routine that ends when the server responds again.
    internal static Routine Reconnect() => reconnection.StartReconnectionCoroutine();

    /// Returns the provider of offline responses if it supports this request, or null.
    internal static IOfflineResponseProvider? OfflineProviderFor(NetworkRequest request) =>
        CommonServiceFactory.GetServiceIfExists<IOfflineResponseProvider>() is { } provider
        && CommonServiceFactory.GetService<FeatureService>().HasFeature(CommonFeatures.Offline)
        && provider.IsProviderInstalled(request.MethodName) ? provider : null;

    /// Returns the error of a transfer. Null means that the response body is to be read, also for most 4xx statuses, since it describes the error.
    internal static Error? GetNetworkError(WebRequest request) => request switch
    {
        { IsDone: false } => Errors.General.NetworkRequestTimedOut,
        { StatusCode: MaintenanceModeHelper.MaintenanceResponseCode } => Errors.General.Maintenance,
        { StatusCode: >= 500 } => Errors.General.InternalServerError,
        { StatusCode: 403 } => Errors.General.Unauthorized,
        { StatusCode: >= 400 } => null,
        { StatusCode: 0 } or { Result: not WebResult.Success } => Errors.General.NetworkingError,
        _ => AlwaysOnline || IsReachable ? null : Errors.General.NetworkingError,
    };

    /// Whether to wait for the connection and try again.
    internal static bool ShouldReconnect(WebRequest request, string loggedUrl, out Error? error)
    {
        error = GetNetworkError(request);
        if (error is null || AlwaysOnline) return false;
        if (error == Errors.General.NetworkRequestTimedOut) Logger.Warn($"Request to {loggedUrl} timed out");
        else if (!OfflineIsError || error != Errors.General.NetworkingError)
            Logger.Warn("Network error from {0} status code {1}: {2}", loggedUrl, request.StatusCode, request.Error);
        return !OfflineIsError && error.IsNetworkError();
    }

    internal static class OfflineReason
    {
        public const string Timeout = nameof(Timeout);
        public const string LostConnectionWhileConnecting = nameof(LostConnectionWhileConnecting);
        public const string NoConnectionBeforeRequest = nameof(NoConnectionBeforeRequest);
        public const string NoConnectionServiceUnavailable = nameof(NoConnectionServiceUnavailable);
    }
}

public static class NetworkErrorExtensions
{
    public static bool IsNetworkError(this Error error) =>
        error.ErrorCode == Errors.General.NetworkingError.ErrorCode || error.ErrorCode == Errors.General.NetworkRequestTimedOut.ErrorCode;
}
