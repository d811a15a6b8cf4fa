using System.Globalization;
using Hollyrest;
using Kinloft.Client.Services;
using Kinloft.Common;
using Verrow.Common.Infrastructure;
using HttpMethod = Kinloft.Common.HttpMethod;

namespace Verrow.Client;

/// Sends the game's requests to its server. They wait until there is a session, and errors are returned as responses: only a call with canTimeOut can throw.
public class KinloftAPI : NetworkRequestFactory
{
    /// Error codes of expected responses, which aren't logged: a flag that was never set, a daily limit, a completed tutorial, no borrowed items, or a change
    /// of player.
    static readonly int[] expected =
    [
        -15000, Errors.Offerwall.ReachedAllowedLimit.ErrorCode, VerrowErrors.FriendsGifting.NufGiftingAlreadyCompleted.ErrorCode,
        VerrowErrors.Borrowing.NoXpTokens.ErrorCode, Errors.General.UserCancelledOperation.ErrorCode,
    ];

    const double PollIntervalSeconds = 0.05;

    static readonly KinloftAPI factory = new();

    /// Route of the latest call, for the error message that reports a sudden loss of items.
    public static string? LastAPICall { get; private set; }

    public static bool Verbose => Log.IsActive(Log.Channel.API);

    public static Task<Response<T>> Get<T>(string route, Action<Response<T>>? callback = null, Dictionary<string, string>? queryParams = null) =>
        Send(route, HttpMethod.Get, null, callback, queryParams: queryParams);

    /// Sends a request with low priority, outside of any batch.
    public static Task<Response<T>> FetchBackground<T>(string route, Action<Response<T>>? callback = null, Dictionary<string, string>? queryParams = null) =>
        Send(route, HttpMethod.Get, null, callback, priority: NetworkRequestPriority.Background, queryParams: queryParams);

    public static Task<Response<T>> Post<T>(
        string route, Request? request, Action<Response<T>>? callback = null, Dictionary<string, string>? queryParams = null, bool canTimeOut = false) =>
        Send(route, HttpMethod.Post, request, callback, canTimeOut: canTimeOut, queryParams: queryParams);

    public static Task<Response<T>> Put<T>(string route, Request? request, Action<Response<T>>? callback = null) =>
        Send(route, HttpMethod.Put, request, callback);

    public static Task<Response<T>> Delete<T>(string route, Action<Response<T>>? callback = null) => Send(route, HttpMethod.Delete, null, callback);

    public static Task<Response> Post(string route, Request? request, Action<Response>? callback = null, Dictionary<string, string>? queryParams = null) =>
        Send(route, HttpMethod.Post, request, callback, queryParams: queryParams);

    public static Task<Response> Put(string route, Request? request, Action<Response>? callback = null) => Send(route, HttpMethod.Put, request, callback);

    public static Task<Response> Delete(string route, Request? request = null, Action<Response>? callback = null) =>
        Send(route, HttpMethod.Delete, request, callback);

    public static Task<Response<T>> Send<T>(
        string route, HttpMethod method, Request? request, Action<Response<T>>? callback, int retryCount = 0, bool canTimeOut = false,
        NetworkRequestPriority priority = NetworkRequestPriority.High,
        Dictionary<string, string>? headers = null, Dictionary<string, string>? queryParams = null) =>
        Send<Response<T>>(route, method, request, callback, retryCount, canTimeOut, Errors.General.UserCancelledOperation, answer =>
            factory.CreateNetworkRequest(route, method, request, answer, priority, headers, queryParams));

    public static Task<Response> Send(
        string route, HttpMethod method, Request? request, Action<Response>? callback, int retryCount = 0, bool canTimeOut = false,
        NetworkRequestPriority priority = NetworkRequestPriority.High,
        Dictionary<string, string>? headers = null, Dictionary<string, string>? queryParams = null) =>
        Send<Response>(route, method, request, callback, retryCount, canTimeOut, Errors.General.UserCancelledOperation, answer =>
            factory.CreateNetworkRequest(route, method, request, answer, priority, headers, queryParams));

    /// A timeout doesn't cancel the call: it goes on, and its callback still gets the response.
    static async Task<T> Send<T>(
        string route, HttpMethod method, Request? request, Action<T>? callback, int retryCount, bool canTimeOut, T cancelled,
        Func<Action<T>, NetworkRequest> create)
        where T : Response
    {
        while (true)
        {
            var answer = WrapAsync(ref callback);
            var (hear, player) = (callback!, GlobalData.UserId);
            // Race: another player may have signed in since. The response is replaced then, or its data would be applied to the wrong player.
            var call = create(response => hear(GlobalData.UserId is not 0 and var now && player != 0 && now != player ? cancelled : response));
            call.NeedsSession = true;
            NetworkService.QueueNetworkRequest(call);
            LogRequest(route, request, method.ToString());
            LastAPICall = route;
            double started = Loop.UnscaledNow;
            while (canTimeOut && answer.IsPending() && Loop.UnscaledNow - started < GameConstants.InternetConnection.MaxConnectionTimeOutMs / 1000.0)
                await Wait.Seconds(PollIntervalSeconds);
            if (!canTimeOut || !answer.IsPending())
            {
                var response = await answer;
                LogResponse(route, request, response, $"{(Loop.UnscaledNow - started) * 1000:0}ms");
                return response;
            }
            if (!ShouldRetry(new TimeoutException(), retryCount)) throw new TimeoutException();
            if (retryCount > 0) retryCount--;
        }
    }

    /// The parameters of a call, in this order. A missing value is sent empty.
    public static Dictionary<string, string> Query(params IEnumerable<(string Name, object? Value)> parameters) =>
        parameters.ToDictionary(static one => one.Name, static one => Convert.ToString(one.Value, CultureInfo.InvariantCulture) ?? "");

    public static bool ShouldRetry(Exception? exception, int retryCount) => exception is TimeoutException && retryCount != 0;

    /// The task ends once the callback has returned.
    static Task<T> WrapAsync<T>(ref Action<T>? callback)
    {
        var waiter = new TaskCompletionSource<T>();
        callback += answer => waiter.TrySetResult(answer);
        return waiter.Task;
    }

    /// Simulates a call with a given response, for development.
    public static async Task<T> Test<T>(string route, Request? request, Func<Request?, T> answer) where T : Response
    {
        LogRequest(route, request, "TEST");
        await Wait.Seconds(0.2);
        var response = answer(request);
        LogResponse(route, request, response, "");
        return response;
    }

    /// Sends a request only to log its response.
    public static Task TestGet<T>(string route) => Get<T>(route);

    /// Sends what is typed in the console, as JSON.
    public static async Task TestPost<TRequest, TResponse>(string route) where TRequest : Request
    {
        TRequest? request;
        try { request = System.Text.Json.JsonSerializer.Deserialize<TRequest>(DebugMenu.InputText ?? ""); }
        catch (System.Text.Json.JsonException exception)
        {
            Log.LogError($"{route} takes a {typeof(TRequest).Name} as JSON: {exception.Message}");
            return;
        }
        await Post<TResponse>(route, request);
    }

    static void LogRequest(string route, Request? request, string method)
    {
        if (Verbose) Log.LogChannel($"Request: {method} {route}\n{Show(request)}", Log.Channel.API);
    }

    /// Privacy: the request's content is logged only in verbose mode.
    static void LogResponse(string route, Request? request, Response? response, string notes)
    {
        if (response is null || !Verbose && (response.IsSuccess || expected.Contains(response.Error?.ErrorCode ?? 0))) return;
        string text = Verbose
            ? $"Response: {route} {notes}\n{Show(response)}\n\nFrom Request: {route}\n{Show(request)}"
            : $"Response: {route} {notes}\n{response.Error}";
        var channel = Verbose ? Log.Channel.API : Log.Channel.Debug;
        if (response.IsSuccess) Log.LogChannel(text, channel);
        else Log.LogError(text, channel);
    }

    /// Returns an empty string after the services have been shut down.
    static string Show(object? message) => CommonServiceFactory.GetServiceIfExists<IJsonSerializer>() is null ? "" : ObjectExtensions.ToJson(message) ?? "";
}
