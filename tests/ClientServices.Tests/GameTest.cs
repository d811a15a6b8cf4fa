using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Client.Serializers;

/// Base class for tests that start the client services as the game does.
public abstract class GameTest : ServicesTest
{
    readonly List<string> output = [];
    string address = "";

    protected GameTest()
    {
        var report = Output.Handler;
        Output.Handler = (kind, text, exception) =>
        {
            lock (output) output.Add($"{text} {exception}");
            report(kind, text, exception);
        };
    }

    protected string Log
    {
        get { lock (output) return string.Join('\n', output); }
    }

    protected static UserService Users => UserService.Instance;

    protected void Begin(string server)
    {
        address = server;
        var runner = new SceneObject("Game").Add<Runner>();
        var settings = new KinloftServicesConfiguration
        {
            ServerUrl = server, ProtobufSerializer = Serializers.Model, CoroutineRunner = runner, OfflineIsError = true, IsDLCEnabled = false,
        };
        Configure(settings);
        KinloftServices.Initialize(() => new() { Version = "2.5.0", Platform = Platform.Android, Bundle = "garden" }, settings);
        Until(() => KinloftServices.IsInitialized);
    }

    /// Switches on services that this game leaves off.
    protected virtual void Configure(KinloftServicesConfiguration settings) { }

    protected static void End() => KinloftServices.ShutDown();

    protected void StartAgain()
    {
        End();
        Begin(address);
    }

    protected override void Start() { }

    protected override void Stop()
    {
        End();
        KinloftServices.IsShuttingDown = false;
    }
}
