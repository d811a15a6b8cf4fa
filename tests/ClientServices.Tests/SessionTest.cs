using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Infrastructure.Serialization;
using Stage;
using Verrow.Client.Serializers;

/// The services as the game starts them, before a server that answers as a test tells it.
public abstract class SessionTest : ServicesTest
{
    static readonly ProtobufSerializer serializer = new(Serializers.Model);

    readonly FaultyServer server;
    readonly Output.Receiver errors;
    readonly List<string> output = [];

    protected SessionTest()
    {
        errors = Output.Handler;
        Output.Handler = (kind, text, exception) =>
        {
            lock (output) output.Add($"{text} {exception}");
            errors(kind, text, exception);
        };
        server = new(Serve);
        Begin();
    }

    /// Keeps what a test sets, for whatever was sent with the call.
    protected Dictionary<string, Func<byte[]?, Response>> Answers { get; } = [];

    protected Dictionary<string, string> AnswerHeaders { get; } = [];

    /// Everything logged so far.
    protected string Log
    {
        get { lock (output) return string.Join('\n', output); }
    }

    protected List<string> Events { get; } = [];

    protected static UserService Users => UserService.Instance;

    /// The session tokens of all calls so far.
    protected IEnumerable<string?> Tokens
    {
        get { lock (server.Requests) return server.Requests.Select(request => request.Headers.GetValueOrDefault("X-Kinloft-SessionToken")).ToArray(); }
    }

    protected static KinloftServicesConfiguration Configuration(string url, Component runner) => new()
    {
        ServerUrl = url,
        ProtobufSerializer = Serializers.Model,
        CoroutineRunner = runner,
        OfflineIsError = true,
    };

    protected void StartAgain()
    {
        End();
        Begin();
    }

    void Begin()
    {
        var runner = new SceneObject("Game").Add<Runner>();
        CommonServiceFactory.Register(runner.Add<BackgroundWork>());
        KinloftServices.Initialize(() => new() { Version = "2.5.0", Platform = Platform.Android, Bundle = "garden" }, Configuration(server.Url, runner));
        Until(() => KinloftServices.IsInitialized);
    }

    protected static void End() => KinloftServices.ShutDown();

    protected override void Start() { }

    protected override void Stop()
    {
        End();
        NetworkService.Reset();
    }

    /// Lets time pass only while nothing is on its way: however slow the machine, no call times out.
    protected static void Until(Func<bool> condition, double secondsAFrame = 0)
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (!condition())
        {
            Loop.Step(IsBusy ? 0 : secondsAFrame);
            Thread.Yield();
            Assert.True(patience.Elapsed < TimeSpan.FromSeconds(30), "it never happened");
        }
    }

    protected static bool IsBusy => NetworkService.NumberOfConcurrentApiRequests > 0 || CommonServiceFactory.GetServiceIfExists<BackgroundWork>() is { HasWorkRemaining: true };

    /// Starts something that ends with an error or null, and waits for that.
    protected static int? Ended(Action<Action<Error?>> begin)
    {
        bool hasEnded = false;
        int? code = null;
        begin(error => (hasEnded, code) = (true, error?.ErrorCode));
        Until(() => hasEnded);
        return code;
    }

    protected static UserLoginResponse Account(int id, string token) =>
        new() { Id = id, Name = $"Player {id}", DisplayName = $"Player {id}", SecretKey = token, IsGuest = true };

    FaultyServer.Reply Serve(FaultyServer.Request request)
    {
        string route = request.Path.Split('?')[0].Trim('/');
        if (!route.StartsWith("$batch"))
            return Message(Answer(request.Method, route, request.Body));

        var calls = serializer.Deserialize<List<BatchedRequest>>(request.Body);
        return Message(new BatchedResponse
        {
            Data = [.. calls.Select(call => serializer.Serialize(Answer(call.Method.ToString(), call.MethodName!.Split('?')[0], call.Content?.ToArray())))],
        });
    }

    Response Answer(string method, string route, byte[]? body)
    {
        lock (Answers)
            return Answers.TryGetValue($"{method.ToUpperInvariant()} {route}", out var answer) ? answer(body) : Response.Failure(Errors.General.EntityNotFound);
    }

    FaultyServer.Reply Message(Response response)
    {
        var reply = new FaultyServer.Reply(200, serializer.Serialize(response)) { Headers = { ["Content-Type"] = "application/x-protobuf" } };
        foreach (var (name, value) in AnswerHeaders)
            reply.Headers[name] = value;
        return reply;
    }

    protected static T Read<T>(byte[]? body) => serializer.Deserialize<T>(body!);

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
        KinloftServices.IsShuttingDown = false;
    }
}
