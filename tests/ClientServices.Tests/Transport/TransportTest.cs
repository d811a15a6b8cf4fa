using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Stage;
using Verrow.Client.Serializers;

namespace ClientServices.Tests.Transport;

/// Base class for transport tests: a client against an echo server with injected faults. Time passes only when a test lets it.
public abstract class TransportTest : ServicesTest
{
    protected const float Timeout = 20;

    protected static readonly ProtobufSerializer Serializer = new(Serializers.Model);
    readonly List<string> log = [];
    readonly NetworkTime time;

    protected TransportTest()
    {
        var report = Output.Handler;
        Output.Handler = (kind, text, exception) =>
        {
            lock (log) log.Add(text);
            report(kind, text, exception);
        };
        CommonServiceFactory.Register(new SceneObject("work").Add<BackgroundWork>());
        Server = new(request => Fault(request) ?? Serve(request));
        time = new(Server, static () => CommonServiceFactory.GetServiceIfExists<BackgroundWork>() is { HasWorkRemaining: true });
        KinloftServices.IsShuttingDown = false;
        NetworkService.IsOnline = true;
        NetworkService.BuildDefaultQueryParameters(null);
        Connect();
    }

    protected FaultyServer Server { get; }

    /// Response that replaces the echo, or null for the echo itself.
    protected Func<FaultyServer.Request, FaultyServer.Reply?> Fault { get; set; } = static _ => null;

    protected IEnumerable<FaultyServer.Request> Calls
    {
        get { lock (Server.Requests) return Server.Requests.Where(static request => RouteOf(request) != "clientcheck").ToArray(); }
    }

    /// Everything that was logged, down to the finest level.
    protected string Log
    {
        get { lock (log) return string.Join('\n', log); }
    }

    protected void Connect(bool offlineIsError = false, bool batching = true, bool treat503AsOffline = false, int concurrency = 3)
    {
        var runner = KinloftServices.CoroutineRunner!;
        NetworkService.Initialize(Server.Url, runner, NetworkingRoutes.DefaultRoutes, Timeout, concurrency, offlineIsError, batching, false, treat503AsOffline);
        MaintenanceModeHelper.Initialize(Server.Url, runner, Timeout);
    }

    protected static string RouteOf(FaultyServer.Request request) => request.Path.Split('?')[0].TrimStart('/');

    static FaultyServer.Reply Serve(FaultyServer.Request request) => RouteOf(request) switch
    {
        "clientcheck" => new(),
        NetworkingRoutes.Batching or NetworkingRoutes.BatchingParallel => Message(new BatchedResponse
        {
            Data = [.. Serializer.Deserialize<List<BatchedRequest>>(request.Body).Select(static one => Serializer.Serialize(Echo(one.Content?.ToArray())))],
        }),
        _ => Message(Echo(request.Body)),
    };

    static Response<StringResponse> Echo(byte[]? body) =>
        new(new StringResponse { Value = body is null or [] ? "" : Serializer.Deserialize<PurchaseRequest>(body).StoreListingName });

    protected static FaultyServer.Reply Message(Response response, int status = 200) =>
        new(status, Serializer.Serialize(response)) { Headers = { ["Content-Type"] = "application/x-protobuf" } };

    /// Sends a text that the server echoes.
    protected static SentCall Call(string text, NetworkRequestPriority priority = NetworkRequestPriority.High, NetworkRequest? after = null)
    {
        var heard = new SentCall();
        heard.Request = new NetworkRequestFactory().CreateNetworkRequest<StringResponse>(
            "echo", HttpMethod.Post, new PurchaseRequest { StoreListingName = text }, heard.Answers.Add, priority);
        heard.Request.DependsOn = after;
        NetworkService.QueueNetworkRequest(heard.Request);
        return heard;
    }

    /// Runs frames in which no time passes until the condition holds.
    protected void Until(Func<bool> condition) => Pass(condition, 0);

    /// Runs frames of the given length until the condition holds.
    protected void Pass(Func<bool> condition, double secondsAFrame = 0.05) => time.Pass(condition, secondsAFrame, () => $"the log says\n{Log}");

    protected void Answered(params SentCall[] calls)
    {
        Until(() => calls.All(static call => call.Answers.Count > 0));
        Until(static () => NetworkService.NumberOfConcurrentApiRequests == 0);
    }

    public override void Dispose()
    {
        NetworkService.Reset();
        NetworkService.AlwaysOnline = NetworkService.ForceOffline = MaintenanceModeHelper.ServerOnMaintenance = false;
        Server.Dispose();
        CommonServiceFactory.GetService<BackgroundWork>().ShutDown();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// A call and the responses that its caller has got. Exactly one is right.
    protected sealed class SentCall
    {
        public NetworkRequest Request { get; set; } = null!;
        public List<Response<StringResponse>> Answers { get; } = [];
        public Response<StringResponse> Answer => Assert.Single(Answers);
        public string? Text => Answer.Data?.Value;
        public int? Error => Answer.Error?.ErrorCode;
    }
}
