using System.Collections;
using Kinloft.Common;

namespace Kinloft.Client.Services;

/// Several calls that travel as one. Each gets its own answer.
public class BatchedNetworkRequest : NetworkRequest, IEnumerable<NetworkRequest>
{
    readonly List<BatchedRequest> batchedRequests = [];

    /// Takes every request out of the queue, each after the one it depends on.
    public BatchedNetworkRequest(Queue<NetworkRequest> queue)
        : base("", null, HttpMethod.Post, null, NetworkRequestPriority.High,
            new() { ["Content-Type"] = Serializer.MimeType, ["Accept"] = Serializer.MimeType })
    {
        InitialRequestCount = queue.Count;
        var waiting = queue.ToHashSet();
        while (queue.Count > 0)
        {
            int before = waiting.Count;
            for (int left = queue.Count; left > 0; left--)
            {
                var request = queue.Dequeue();
                if (request.DependsOn is not null && waiting.Contains(request.DependsOn)) queue.Enqueue(request);
                else
                {
                    waiting.Remove(request);
                    Take(request);
                }
            }
            if (waiting.Count == before) throw new ArgumentException("Cyclic dependency detected.");
        }
        bool inOrder = Requests.Exists(static request => request.DependsOn is not null);
        MethodName = NetworkService.Routes[inOrder ? NetworkingRoutes.Batching : NetworkingRoutes.BatchingParallel];
    }

    public List<NetworkRequest> Requests { get; } = [];
    public string BatchId { get; } = Guid.NewGuid().ToString();
    public int InitialRequestCount { get; }

    void Take(NetworkRequest request)
    {
        request.SerializeRequest();
        Requests.Add(request);
        batchedRequests.Add(new()
        {
            MethodName = request.MethodName,
            Method = request.Method,
            Content = request.Content?.ToList(),
            Headers = request.Headers,
            QueryParams = request.QueryParams,
            Id = request.Id,
        });
    }

    public bool ContainsRequest(NetworkRequest request) => Requests.Contains(request);

    public IEnumerator<NetworkRequest> GetEnumerator() => Requests.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override void UpdateStatus(NetworkRequestStatus newStatus)
    {
        base.UpdateStatus(newStatus);
        foreach (var request in Requests) request.UpdateStatus(newStatus);
    }

    public override void RaiseCompletionHandler(Response response)
    {
        foreach (var request in Requests) request.OnComplete(response);
        base.RaiseCompletionHandler(response);
    }

    public override void SerializeRequest()
    {
        Content = Serializer.Serialize(batchedRequests);
        if (!Logger.IsEnabled(LogLevel.Debug)) return;
        var lines = Requests.Select(static request => $"\t{request.LoggedRoute} Content Length {request.Content?.Length ?? 0}\n");
        Logger.Debug($"Serialized batch request into {Content.Length} bytes with requests:\n{string.Concat(lines)}");
    }

    public override void NetworkRequestFinished(ExchangeResult result, Action? onFinished = null)
    {
        Announce(result);
        if (HandleForbiddenResponse(result, onFinished)) return;
        if (!result.HasBody)
        {
            HandOut(result, null);
            onFinished?.Invoke();
            return;
        }
        BatchedResponse? response = null;
        Error? failure = null;
        BackgroundWork.ScheduleBackgroundWork(() => (response, failure) = Read(result), () =>
        {
            Split(result with { Error = Choose(result.Error, response, failure) }, response);
            onFinished?.Invoke();
        });
    }

    (BatchedResponse?, Error?) Read(ExchangeResult result)
    {
        long start = System.Diagnostics.Stopwatch.GetTimestamp();
        try
        {
            var response = Deserialize<BatchedResponse>(result);
            AnnounceProcessed(null, start);
            return (response, null);
        }
        catch (Exception exception)
        {
            Logger.Warn($"BatchedNetworkRequest failed to deserialize buffer of length {result.Length}");
            AnnounceProcessed(null, start);
            return (null, SerializationError(exception));
        }
    }

    /// The server knows best why it refused a batch; the status of a page that isn't its own says more than that page.
    static Error? Choose(Error? transport, BatchedResponse? response, Error? failure) =>
        transport == Errors.General.Unauthorized ? response?.Error ?? transport : transport ?? failure ?? response?.Error;

    void Split(ExchangeResult result, BatchedResponse? response)
    {
        var entries = response?.Data ?? (result.Error is null ? [] : null);
        if (entries is not null && entries.Count != Requests.Count)
        {
            string counts = $"Response batch had incorrect number of entries. Expected {Requests.Count}, found {entries.Count}.";
            Logger.Error($"{counts} Request: {this}; Response {response}");
            if (result.Error is { } suppressed)
                Logger.Error($"Batch error {suppressed.ErrorCode}: {suppressed.Message} suppressed due to response batch mismatch: {suppressed.StackTrace}");
            var error = Errors.General.InvalidResponse.WithMessage($"{counts} Response had status code {result.HttpStatusCode}, error {response?.Error?.ErrorCode}");
            HandOut(result with { Error = error }, null);
            return;
        }
        HandOut(result, entries);
    }

    void HandOut(ExchangeResult result, List<byte[]>? entries)
    {
        for (int i = 0; i < Requests.Count; i++)
        {
            byte[]? entry = entries?[i];
            Requests[i].NetworkRequestFinished(result with
            {
                Data = entry,
                Length = entry?.Length ?? 0,
                SentLength = Requests[i].Content?.Length ?? 0,
                ResponseHeaders = null,
            });
        }
    }
}
