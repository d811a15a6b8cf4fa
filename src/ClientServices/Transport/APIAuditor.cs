using Stage;

namespace Kinloft.Client.Services.Networking;

/// Audit log of all requests, for debugging tools. Recording begins at the first Initialize after BeginAuditing.
public sealed class APIAuditor
{
    /// Frames of the stack that belong to the audit itself.
    const int OwnFrames = 5;

    public static APIAuditor Instance { get; } = new();

    public event Action? APILogsUpdated;

    public int TotalBytesUp { get; private set; }
    public int TotalBytesDown { get; private set; }
    public int TotalAPICalls { get; private set; }
    public OrderedDictionary<string, int>? APICounts { get; private set; }
    public List<APILogEntry>? APILog { get; private set; }
    public DateTime AuditStart { get; private set; }
    public bool AuditingActive { get; private set; }
    public bool HasData => APICounts is not null && APILog is not null;

    public void BeginAuditing() => AuditingActive = true;

    public void Initialize()
    {
        NetworkService.NetworkRequestFinished -= AuditAPICallCompletion;
        NetworkService.NetworkRequestQueued -= AuditAPICall;
        if (!AuditingActive) return;
        ClearAPICounts();
        ClearAPILog();
        AuditStart = Loop.UtcNow;
        NetworkService.NetworkRequestFinished += AuditAPICallCompletion;
        NetworkService.NetworkRequestQueued += AuditAPICall;
    }

    public void ClearAPICounts()
    {
        if (AuditingActive) (APICounts, TotalAPICalls) = ([], 0);
    }

    public void ClearAPILog()
    {
        if (AuditingActive) (APILog, TotalBytesUp, TotalBytesDown) = ([], 0, 0);
    }

    public void AuditAPICall(NetworkRequestQueuedEventArgs args)
    {
        if (!AuditingActive || !HasData) return;
        var request = args.Request;
        APICounts![request.LoggedRoute] = APICounts.GetValueOrDefault(request.LoggedRoute) + 1;
        TotalAPICalls++;
        var entry = new APILogEntry(request.LoggedRoute, request.Method.ToString().ToUpperInvariant(), request.Id, CurrentStackTrace(), request.Priority)
        {
            UpBytes = request.Content?.Length ?? 0,
            HasDependencies = request.DependsOn is not null,
        };
        TotalBytesUp += entry.UpBytes;
        APILog!.Add(entry);
        APILogsUpdated?.Invoke();
    }

    public void AuditAPICallCompletion(NetworkRequestFinishedEventArgs args)
    {
        if (!AuditingActive) return;
        if (APILog?.Find(entry => entry.RequestId == args.RequestId) is { } entry)
        {
            entry.DownBytes += args.PayloadLength;
            entry.ResultTimestamp = Loop.UtcNow;
            TotalBytesDown += args.PayloadLength;
        }
        APILogsUpdated?.Invoke();
    }

    public void AddAPIDependency(NetworkRequest request)
    {
        if (AuditingActive && request.DependsOn is not null && APILog?.Find(entry => entry.RequestId == request.Id) is { } entry) entry.HasDependencies = true;
    }

    public static string CurrentStackTrace() => string.Join('\n', Environment.StackTrace.Split('\n').Skip(OwnFrames)) + '\n';

    public void OrderAPICountsByDescendingValue() => Order(static counts => counts.OrderByDescending(static pair => pair.Value));
    public void OrderAPICountsByAscendingValue() => Order(static counts => counts.OrderBy(static pair => pair.Value));
    public void OrderAPICountsByDescendingKey() => Order(static counts => counts.OrderByDescending(static pair => pair.Key));
    public void OrderAPICountsByAscendingKey() => Order(static counts => counts.OrderBy(static pair => pair.Key));

    void Order(Func<OrderedDictionary<string, int>, IEnumerable<KeyValuePair<string, int>>> sort)
    {
        if (APICounts is not null) APICounts = new(sort(APICounts));
    }
}
