using System.Diagnostics;
using System.Net;
using System.Net.Mime;
using Kinloft.Common.Enums;
using Kinloft.Common.Infrastructure.ErrorResponses;
using Stage;

namespace Kinloft.Client.Services;

/// A request to the server: its route, body and priority, and the callback for the response.
public class NetworkRequest
{
    protected static readonly ILogger Logger = LogManager.Instance.GetLogger(nameof(NetworkRequest));

    public NetworkRequest(
        string methodName, Action<Response>? callback, HttpMethod method, Request? request, NetworkRequestPriority priority,
        Dictionary<string, string>? headers = null, Dictionary<string, string>? queryParams = null,
        bool obfuscated = false, bool dependsOnClientActions = false)
    {
        (MethodName, CompletionHandler, Method, Request, Priority) = (methodName, callback, method, request, priority);
        (Headers, QueryParams, Obfuscated, DependsOnClientActions) = (headers, queryParams, obfuscated, dependsOnClientActions);
        if (obfuscated) (Headers ??= [])[CommonConstants.Api.EncryptedHeaderKey] = "true";
    }

    public string Id { get; } = Guid.NewGuid().ToString();

    /// Request that the server has to process before this one. Both may travel in one batch, which is then processed in order.
    public NetworkRequest? DependsOn { get; set; }
    public NetworkRequestPriority Priority { get; set; }
    public Dictionary<string, string>? Headers { get; set; }
    public Dictionary<string, string>? QueryParams { get; set; }
    public object? ResponseData { get; set; }

    /// The route, relative to the server's address.
    public string MethodName { get; set; }

    /// Route for the log. Differs from MethodName if that contains a secret.
    public string LoggedRoute { get => field ?? MethodName; init; }
    public HttpMethod Method { get; set; }

    /// Whether the bodies of the request and of its response are obfuscated.
    public bool Obfuscated { get; }

    /// Whether the request waits for the upload of the player's offline actions, and gets an offline response if that takes too long. Has no effect on requests
    /// without offline responses.
    public bool DependsOnClientActions { get; set; }
    public Action<Response>? CompletionHandler { get; }
    public Request? Request { get; set; }

    /// Serialised request body.
    public byte[]? Content { get; protected set; }
    public bool SkipOfflineResponse { get; set; }

    /// Whether the request stays queued until a player is signed in, without a time-out.
    public bool NeedsSession { get; set; }
    public bool AllowNullRequest { get; set; }
    public NetworkRequestStatus Status { get; private set; }

    public bool IsRunning => Status is NetworkRequestStatus.Underway or NetworkRequestStatus.WebRequestSent;
    public bool IsCancellable => Status is NetworkRequestStatus.Underway;
    public bool IsBatchable => Priority is NetworkRequestPriority.Low or NetworkRequestPriority.High;
    public bool IsDeferrable => Priority is not NetworkRequestPriority.Alone;
    public bool ShouldTriggerFlush => Priority is NetworkRequestPriority.High or NetworkRequestPriority.Background;
    public bool HasRequestData => Request is not null;

    protected static ISerializer Serializer => CommonServiceFactory.GetService<ISerializer>();
    protected static BackgroundWork BackgroundWork => CommonServiceFactory.GetService<BackgroundWork>();

    public virtual void UpdateStatus(NetworkRequestStatus newStatus) => Status = newStatus;

    public virtual void SerializeRequest()
    {
        if (Request is null) return;
        Content = Serializer.Serialize(Request);
        if (Obfuscated) ObfuscatorUtility.Obfuscate(Content);
        if (Content.Length == 0 && IsBatchable && !AllowNullRequest)
            Logger.Error("Request to {0} {1} has an empty request object, which will turn into null if it gets batched; "
                + "consider setting Priority to Alone or changing code to not send this request.", Method, LoggedRoute);
    }

    /// Deserialises the response on the worker thread and completes the request on the main thread. The result's buffer may be reused once onFinished is
    /// called.
    public void NetworkRequestFinished(ExchangeResult result, Action? onFinished = null)
    {
        Announce(result);
        Answer answer = default;
        BackgroundWork.ScheduleBackgroundWork(() => answer = Read(result), () =>
        {
            Complete(answer);
            onFinished?.Invoke();
        });
    }

    /// Deserialised response, with the processing time in seconds. Ban is set if the server has banned the player or the device.
    protected internal readonly record struct Answer(Response? Response, float ProcessingTime = 0, UnauthorizedResponse? Ban = null);

    public void CompleteWithNetworkingError() => OnComplete(Response.Failure(Errors.General.NetworkingError));

    public virtual void CompleteWithOfflineResponse() =>
        throw new InvalidOperationException("Offline responses can only be used with strongly typed endpoints");

    public void OnComplete(Response? response)
    {
        UpdateStatus(NetworkRequestStatus.Completed);
        if (response is null) Logger.Debug("Null network response - probably offline?");
        response ??= Response.Failure(Errors.General.NetworkingError);
        if (response.Error is { } error) Logger.Warn($"Error for request to {LoggedRoute}: {error}");
        try { RaiseCompletionHandler(response); }
        catch (Exception exception) { Logger.Error($"Exception was thrown by network response handler: {exception}"); }
    }

    public virtual void RaiseCompletionHandler(Response response) => CompletionHandler?.Invoke(response);

    protected internal virtual void Complete(Answer answer)
    {
        RaiseProcessingFinished(answer);
        if (answer.Ban is { } ban) DomainEvents.Raise(new BannedEvent(ban.Type, ban.ExpiresOn));
        OnComplete(answer.Response);
        if (UserService.IsSessionLost(answer.Response?.Error)) DomainEvents.Raise(new SessionLostEvent());
    }

    protected void RaiseProcessingFinished(Answer answer)
    {
        if (NetworkService.AnyListenerNetworkRequestFinishedProcessing)
            NetworkService.RaiseNetworkRequestFinishedProcessing(new(Id, answer.Response, answer.ProcessingTime));
    }

    /// Deserialises the response. Runs on the worker thread.
    protected internal virtual Answer Read(ExchangeResult result)
    {
        long start = Stopwatch.GetTimestamp();
        if (ReadBan(result) is { } ban && BanError(ban) is { } error) return new(Response.Failure(error), Ban: ban);
        return new(ReadResponse(result), (float)Stopwatch.GetElapsedTime(start).TotalSeconds);
    }

    Response ReadResponse(ExchangeResult result)
    {
        if (!result.HasBody) return ReadStatus(result);
        if (!string.Equals(GetMimeType(result.ContentType), Serializer.MimeType, StringComparison.OrdinalIgnoreCase))
            return Choose(result, null, GetSerializationMismatchError(result));
        try { return Choose(result, result.Body is [0x0A, 0x00] ? EmptySuccess() : ReadEnvelope(result), null); }
        catch (Exception exception) { return Choose(result, null, SerializationError(exception)); }
    }

    /// Derives the response from the HTTP status, for a result without a body.
    static Response ReadStatus(ExchangeResult result)
    {
        bool isSuccess = result.HttpStatusCode is >= 200 and < 300;
        var error = result.Error ?? (isSuccess ? null : GetSerializationMismatchError(result));
        return error is null ? Response.Success() : Response.Failure(error);
    }

    /// Returns the ban that a 403 response reports, or null.
    protected UnauthorizedResponse? ReadBan(ExchangeResult result)
    {
        if (result.HttpStatusCode != (int)HttpStatusCode.Forbidden || !result.HasBody) return null;
        if (CommonServiceFactory.GetServiceIfExists<UserService>() is not { IsLoggedIn: true }) return null;
        try { return Deserialize<Response<UnauthorizedResponse>>(result)?.Data; }
        catch (Exception) { return null; }
    }

    protected static Error? BanError(UnauthorizedResponse ban) => (ban.Type, ban.ExpiresOn) switch
    {
        (UnauthorizedRequestType.UserIsBanned, null) => Errors.Sessions.UserIsPermanentlyBannedFromGame,
        (UnauthorizedRequestType.UserIsBanned, _) => Errors.Sessions.UserIsTemporarilyBannedFromGame,
        (UnauthorizedRequestType.DeviceIsBanned, null) => Errors.Sessions.DeviceIsPermanentlyBannedFromGame,
        (UnauthorizedRequestType.DeviceIsBanned, _) => Errors.Sessions.DeviceIsTemporarilyBannedFromGame,
        _ => null,
    };

    protected virtual Response EmptySuccess() => Response.Success();

    protected virtual Response? ReadEnvelope(ExchangeResult result)
    {
        try { return Deserialize<Response>(result); }
        catch (Exception) { Logger.Warn($"Failed to deserialize buffer of length {result.Length}"); throw; }
    }

    /// Combines the transport's error with the server's response. The transport's error takes precedence, except for a 403, which the response explains better.
    protected virtual Response Choose(ExchangeResult result, Response? response, Error? failure)
    {
        var error = failure ?? result.Error;
        if (result.Error == Errors.General.Unauthorized && response?.Error is { } own) error = own;
        return error is not null ? Response.Failure(error) : response ?? Response.Failure(Errors.General.NetworkingError);
    }

    protected T? Deserialize<T>(ExchangeResult result)
    {
        if (!Obfuscated) return Serializer.Deserialize<T>(result.Data!, result.Length);
        byte[] plain = result.Body.ToArray();
        ObfuscatorUtility.Obfuscate(plain);
        return Serializer.Deserialize<T>(plain);
    }

    protected internal void Announce(ExchangeResult result)
    {
        if (NetworkService.AnyListenerToNetworkRequestFinished) NetworkService.RaiseNetworkRequestFinished(new(Id, result));
    }

    protected static Error SerializationError(Exception exception) =>
        new(Errors.General.SerializationError.ErrorCode, exception.Message, HttpStatusCode.BadRequest, exception.StackTrace);

    /// The type without its parameters.
    public static string? GetMimeType(string? contentType)
    {
        try { return string.IsNullOrEmpty(contentType) ? null : new ContentType(contentType).MediaType; }
        catch (FormatException) { return null; }
    }

    static Error GetSerializationMismatchError(ExchangeResult result) =>
        GetSerializationMismatchError(result.HttpStatusCode, Serializer.MimeType, result.ContentType);

    /// Derives an error from the HTTP status of a response in an unexpected format, such as the HTML page of a proxy.
    public static Error GetSerializationMismatchError(int httpResponseCode, string expectedContentType, string? actualContentType) => httpResponseCode switch
    {
        0 => Errors.General.NetworkingError,
        >= 200 and < 300 => new(Errors.General.SerializationError.ErrorCode,
            $"Expecting Content-Type: {expectedContentType} but received Content-Type: {actualContentType}", HttpStatusCode.BadRequest, null),
        404 => Errors.General.EntityNotFound,
        429 => Errors.General.TooManyRequests,
        500 => Errors.General.InternalServerError,
        503 => Errors.General.ServiceUnavailable,
        _ => Errors.General.SerializationError,
    };
}
