namespace Kinloft.Client.Services;

/// A call whose answer carries a <typeparamref name="T"/>. Only these can be answered offline.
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

    /// A server that fails early may answer with a plain envelope.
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

    /// What the server says outweighs what the transport made of the status, unless it calls a failed call a success.
    protected override Response Choose(ExchangeResult result, Response? response, Error? failure) => response switch
    {
        { IsSuccess: true } when result is { HttpStatusCode: >= 400, Error: { } error } => Response.Failure<T>(error),
        not null => response,
        _ => Response.Failure<T>(failure ?? result.Error ?? Errors.General.NetworkingError),
    };
}
