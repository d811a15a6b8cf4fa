using System.Collections;
using System.Diagnostics;

namespace Kinloft.Client.Services;

/// Several calls that travel as one. Each gets its own answer.
public class BatchedNetworkRequest : NetworkRequest, IEnumerable<NetworkRequest>
{
    readonly List<BatchedRequest> batchedRequests = [];

    /// What each member has received, and what that means.
    List<(ExchangeResult Result, Answer Answer)> answers = [];

    /// Takes every request out of the queue, each after the one it depends on. Their bodies are written already.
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

    /// Reads the members' answers as well. Their time is their own.
    protected internal override Answer Read(ExchangeResult result)
    {
        long start = Stopwatch.GetTimestamp();
        if (ReadBan(result) is { } ban && BanError(ban) is { } error) return new(Response.Failure(error), Ban: ban);
        var response = result.HasBody ? ReadEnvelope(ref result) : null;
        float seconds = (float)Stopwatch.GetElapsedTime(start).TotalSeconds;
        var entries = response?.Data ?? (result.Error is null && result.HasBody ? [] : null);
        if (entries is not null && entries.Count != Requests.Count)
        {
            // What a refusal carries are no answers.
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
        AnnounceReading(answer);
        UpdateStatus(NetworkRequestStatus.Completed);
        foreach (var (request, (result, own)) in Requests.Zip(answers))
        {
            request.Announce(result);
            request.Complete(own);
        }
    }

    /// The server knows best why it refused a batch; and the status of a page that isn't its own says more than that page.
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
