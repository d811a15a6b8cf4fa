using Kinloft.Client.Services;
using Kinloft.Client.Services.Networking;
using Kinloft.Common;

namespace ClientServices.Tests.Transport;

/// Observers of network calls: the game's analytics and the developers' tools.
public class ObserverTests : TransportTest
{
    [Theory]
    [InlineData(200, "2xx")]
    [InlineData(404, "4xx")]
    public void Every_exchange_is_measured_once(int status, string kind)
    {
        var measured = new List<Dictionary<string, object?>>();
        KinloftAnalytics.TrackEventsWith((name, properties) => { if (name == "sys.api_request") measured.Add(properties); });
        NetworkService.TrackRequestAnalytics = true;
        Fault = _ => Message(Response.Failure(Errors.General.EntityNotFound), status);
        Answered(Call("a", NetworkRequestPriority.Alone));
        Frames(3);
        NetworkService.OfflineIsError = NetworkService.ForceOffline = true;
        Answered(Call("never sent", NetworkRequestPriority.Alone));
        KinloftAnalytics.TrackEventsWith(null);

        var properties = Assert.Single(measured);
        Assert.Equal(("echo", status, kind, "none"),
            (properties["path"], properties["status_code"], properties["status_code_type"], properties["failure_reason"]));
        Assert.True((float)properties["wait_duration"]! <= (float)properties["total_duration"]!);
    }

    [Fact]
    public void A_listener_that_fails_holds_up_no_call()
    {
        NetworkService.NetworkRequestFinished += Fail;
        try
        {
            NetworkService.AutoFlush = false;
            SentCall[] calls = [Call("a"), Call("b")];
            NetworkService.Flush();
            Answered(calls);
            Assert.Equal(["a", "b"], calls.Select(static call => call.Text));
            Assert.Equal(3, TakeErrors().Count);
        }
        finally { NetworkService.NetworkRequestFinished -= Fail; }

        static void Fail(NetworkRequestFinishedEventArgs args) => throw new InvalidOperationException();
    }

    [Fact]
    public void The_audit_counts_calls_and_bytes_by_route()
    {
        var audit = APIAuditor.Instance;
        audit.Initialize();
        Assert.False(audit.HasData);

        audit.BeginAuditing();
        audit.Initialize();
        audit.Initialize();
        Answered(Call("a", NetworkRequestPriority.Alone), Call("b", NetworkRequestPriority.Alone));
        Assert.Equal((2, 2), (audit.APICounts!["echo"], audit.TotalAPICalls));
        Assert.Equal(audit.APILog!.Sum(static entry => entry.DownBytes), audit.TotalBytesDown);
        Assert.All(audit.APILog!, static entry => Assert.True(entry is { HttpMethod: "POST", UpBytes: > 0, DownBytes: > 0, ResultTimestamp: not null }));
    }
}
