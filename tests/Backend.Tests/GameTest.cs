using Kinloft.Client.Purchasing;
using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using Verrow.Client.Serializers;

/// Base class for tests that run the game's client services against a local server.
public abstract class GameTest : ServerTest
{
    protected GameTest()
    {
        Folders.Data = Path.Combine(Folder, "data");
        Folders.Cache = Path.Combine(Folder, "cache");
        StartGame();
    }

    protected static UserService Users => UserService.Instance;

    protected static void Open(Action<Error?> done) => Users.Open(null, null, (_, error) => done(error), includeDetailedError: true);

    protected void StartGame()
    {
        var runner = new SceneObject("Game").Add<Runner>();
        KinloftServices.Initialize(static () => new() { Version = "2.5.0", Platform = Platform.Android, Bundle = "Verrow", Game = 320 }, new()
        {
            ServerUrl = Server.Address,
            ProtobufSerializer = Serializers.Model,
            CoroutineRunner = runner,
            OfflineIsError = true,
            IsDLCEnabled = false,
            Brindlewisp = static values => values.RegisterCommodityManifest<CommodityDto>("commodities"),
        });
        KinloftPurchasingService.Initialize(runner);
        Until(static () => KinloftServices.IsInitialized);
    }

    protected static void StopGame() => KinloftServices.ShutDown();

    protected static void UntilJoined() => Until(static () => CommonServiceFactory.GetService<PusherService>().Channels.Values is var channels
        && channels.Any() && channels.All(static entry => entry.Channel is { IsSubscribed: true }), secondsAFrame: 0.1);

    public override void Dispose()
    {
        StopGame();
        base.Dispose();
    }

    sealed class Runner : Component;
}
