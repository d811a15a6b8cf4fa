namespace Kinloft.Client.Services;

/// A request whose response carries a <typeparamref name="T"/>. Only typed requests support offline responses.
public class NetworkRequest<T>(
    string methodName, Action<Response>? callback, HttpMethod method, Request? request, NetworkRequestPriority priority,
    Dictionary<string, string>? headers = null, Dictionary<string, string>? queryParams = null,
    bool obfuscated = false, bool dependsOnClientActions = false)
    : NetworkRequest(methodName, callback, method, request, priority, headers, queryParams, obfuscated, dependsOnClientActions)
{
    bool hasOfflineResponse;

    public override void CompleteWithOfflineResponse()
    {
        hasOfflineResponse = true;
        CommonServiceFactory.GetService<IOfflineResponseProvider>().GetResponse<T>(MethodName, OnComplete);
    }

    public override void RaiseCompletionHandler(Response response)
    {
        if (CompletionHandler is null) return;
        if (!hasOfflineResponse && response is Response<T> typed && NetworkService.OfflineProviderFor(this) is { } provider)
            provider.DecorateCompletedResponse(MethodName, typed);
        CompletionHandler(response);
    }

    protected override Response EmptySuccess() => Response.Success<T>(default);

    /// Falls back to an untyped response, which the server may send if it fails early.
    protected override Response? ReadEnvelope(ExchangeResult result)
    {
        try { return Deserialize<Response<T>>(result); }
        catch (Exception exception)
        {
            try { return Serializer.Deserialize<Response>(result.Data!, result.Length); }
            catch (Exception) { /* the first failure says more */ }
            Logger.Warn("Failed to deserialize for request {0} to {1} for type {2} due to {3}", Method, LoggedRoute, typeof(T).Name, exception.Message);
            throw;
        }
    }

    /// The server's response takes precedence over the error derived from the HTTP status, unless it reports a success with an error status.
    protected override Response Choose(ExchangeResult result, Response? response, Error? failure) => response switch
    {
        { IsSuccess: true } when result is { HttpStatusCode: >= 400, Error: { } error } => Response.Failure<T>(error),
        not null => response,
        _ => Response.Failure<T>(failure ?? result.Error ?? Errors.General.NetworkingError),
    };
}
