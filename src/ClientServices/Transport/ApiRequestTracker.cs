using Stage;

namespace Kinloft.Client.Services;

/// Measures the phases of one request, and reports them to analytics as a single event.
public sealed class ApiRequestTracker
{
    readonly double start = Loop.RealTime;
    Dictionary<string, object?>? properties;

    public ApiRequestTracker(NetworkRequest request)
    {
        properties = new() { ["path"] = request.LoggedRoute };
        SetStatusCode(0);
        SetFailureReason("none");
    }

    float Elapsed => (float)(Loop.RealTime - start);

    public static ApiRequestTracker Begin(NetworkRequest request) => new(request);

    public void SetStatusCode(int code)
    {
        Set("status_code", code);
        Set("status_code_type", code switch { 0 => "none", >= 200 and < 600 => $"{code / 100}xx", _ => "unknown" });
    }

    public void SetFailureReason(string reason) => Set("failure_reason", reason);

    public void EndPhase(string name) => Set($"{name}_duration", Elapsed);

    public void End()
    {
        if (properties is null) return;
        EndPhase("total");
        KinloftAnalytics.TrackEvent("sys.api_request", properties);
        properties = null;
    }

    void Set(string name, object value) => properties?[name] = value;
}
