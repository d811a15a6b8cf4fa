using System.Collections;
using System.Diagnostics;

namespace Kinloft.Client.Services;

/// Batch: sends several requests in one HTTP call. Each of them gets its own response.
public class BatchedNetworkRequest : NetworkRequest, IEnumerable<NetworkRequest>
{
    readonly List<BatchedRequest> batchedRequests = [];

    /// Raw result and deserialised response of each request, in the order of Requests. Read fills the list on the worker thread.
    List<(ExchangeResult Result, Answer Answer)> answers = [];

    /// Empties the queue and sorts its requests so that each follows the one it depends on. Their bodies must be serialised already.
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

    /// Also deserialises the response of each request. Each reports its own processing time.
    protected internal override Answer Read(ExchangeResult result)
    {
        long start = Stopwatch.GetTimestamp();
        if (ReadBan(result) is { } ban && BanError(ban) is { } error) return new(Response.Failure(error), Ban: ban);
        var response = result.HasBody ? ReadEnvelope(ref result) : null;
        float seconds = (float)Stopwatch.GetElapsedTime(start).TotalSeconds;
        var entries = response?.Data ?? (result.Error is null && result.HasBody ? [] : null);
        if (entries is not null && entries.Count != Requests.Count)
        {
            // An error response (status 400 and above) has no entries for the requests, so a wrong count is no further error.
            if (result.Error is null || result.HttpStatusCode < 400) result = result with { Error = Mismatch(result, response, entries.Count) };
            entries = null;
        }
        answers = [.. Requests.Select((request, i) =>
        {
            var part = PartOf(result, request, entries?[i]);
            return (part, request.Read(part));
        })];
        return new(null, seconds);
    }

    protected internal override void Complete(Answer answer)
    {
        if (answers.Count == 0)
        {
            base.Complete(answer);
            return;
        }
        RaiseProcessingFinished(answer);
        UpdateStatus(NetworkRequestStatus.Completed);
        foreach (var (request, (result, own)) in Requests.Zip(answers))
        {
            request.Announce(result);
            request.Complete(own);
        }
    }

    /// Deserialises the batch response. Its error fills in a missing one and replaces that of a 403, since the server knows best why it refused the batch; if
    /// the body isn't a batch response, the error of the HTTP status stays.
    BatchedResponse? ReadEnvelope(ref ExchangeResult result)
    {
        try
        {
            var response = Deserialize<BatchedResponse>(result);
            if (result.Error is null || result.Error == Errors.General.Unauthorized) result = result with { Error = response?.Error ?? result.Error };
            return response;
        }
        catch (Exception exception)
        {
            Logger.Warn($"BatchedNetworkRequest failed to deserialize buffer of length {result.Length}");
            result = result with { Error = result.Error ?? SerializationError(exception) };
            return null;
        }
    }

    Error Mismatch(ExchangeResult result, BatchedResponse? response, int found)
    {
        string counts = $"Response batch had incorrect number of entries. Expected {Requests.Count}, found {found}.";
        Logger.Error($"{counts} Request: {this}; Response {response}");
        if (result.Error is { } suppressed)
            Logger.Error($"Batch error {suppressed.ErrorCode}: {suppressed.Message} suppressed due to response batch mismatch: {suppressed.StackTrace}");
        return Errors.General.InvalidResponse.WithMessage($"{counts} Response had status code {result.HttpStatusCode}, error {response?.Error?.ErrorCode}");
    }

    static ExchangeResult PartOf(ExchangeResult whole, NetworkRequest request, byte[]? entry) => whole with
    {
        Data = entry,
        Length = entry?.Length ?? 0,
        SentLength = request.Content?.Length ?? 0,
        ResponseHeaders = null,
    };
}
