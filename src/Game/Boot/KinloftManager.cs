using System.Collections;
using Aldervane.Analytics;
using Kinloft.Client.Config;
using Kinloft.Client.Services;
using Kinloft.Client.Services.Networking;
using Kinloft.Common;
using Verrow.Client.Serializers;

namespace Hollyrest;

/// Starts the client services as this game wants them. It stands beside the managers but outlives their restarts.
public class KinloftManager : Component
{
    const int GameId = 320;
    const string BundleName = "Verrow";

    /// Calls that take longer count as lost.
    const float NetworkTimeoutSeconds = 6;

    public static KinloftManager? Instance { get; private set; }

    public bool IsInitialized { get; private set; }
    public KinloftServicesConfiguration? ConfigSettings { get; private set; }

    /// Whether a developer has chosen another environment since the services were started.
    public bool EnvironmentChanged =>
        BuildSettings.IsDebugBuild && ConfigSettings?.Environment is { } begun && begun.EnvironmentName != EnvironmentSettings.Environment.ToString();

    static BuildType BuildType =>
        !BuildSettings.IsDebugBuild ? BuildType.Production
        : Product.Name.Contains("internal", StringComparison.OrdinalIgnoreCase) ? BuildType.Internal
        : BuildType.Debug;

    public override void OnCreate()
    {
        if (Instance.Exists())
        {
            Output.Error("2 instances of KinloftManager have been created!");
            return;
        }
        Instance = this;
        LogManager.Instance.Factory = new ConsoleLoggerFactory();
        LogManager.Instance.LogLevel = LogLevel.Info;
        Add<NetworkServiceFlusher>();
        Loop.Quitting += ShutDown;
    }

    static void ConnectRealtime(KinloftServicesInitializedEvent _) =>
        PusherService.Initialize(new() { StaleAuthTimeout = TimeSpan.FromSeconds(30), Serializer = new PusherSerializer() });

    /// Starts the services and waits until they are ready. After a restart of the game they are still running.
    public IEnumerator Init(DeviceUserDto? deviceUser = null)
    {
        if (IsInitialized) yield break;
        string player = GetPlayerEnvironment();
        // These have to be registered again for each start, because ShutDown removes them.
        CommonServiceFactory.Register<IRandom>(new SharedRandomImpl());
        DomainEvents.RegisterDomainEventHandler<KinloftServicesInitializedEvent>(ConnectRealtime);
        NetworkService.AlwaysOnline = NetworkService.OfflineIsError = true;
        var configuration = new KinloftServicesConfiguration
        {
            NetworkTimeoutSeconds = NetworkTimeoutSeconds,
            MaxConcurrentApiRequests = 5,
            OfflineIsError = true,
            IsDLCEnabled = false,
            CoroutineRunner = this,
            ProtobufSerializer = Serializers.Model,
            ServerUrl = EnvironmentSettings.Server,
            // Its name keeps the players of different servers apart.
            Environment = player.Length > 0 ? new() { EnvironmentName = player } : null,
            InitialUser = deviceUser,
        };
        KinloftServices.Initialize(static () => new AppDeviceInfo(GameId, BundleName, BuildType), configuration);
        ConfigService.Initialize();
        while (!KinloftServices.IsInitialized) yield return null;
        (ConfigSettings, IsInitialized) = (configuration, true);
        Run(LogDeviceToken());
    }

    /// Returns the name of the environment that holds the player's local files. Release builds and the Dev environment share one player; every other
    /// environment has its own.
    static string GetPlayerEnvironment()
    {
        const string Developers = nameof(EnvironmentSettings.Environments.Dev), Players = "";
        if (!BuildSettings.IsDebugBuild) return PlayerMigration.Migrate(from: Developers, to: Players);
        string environment = EnvironmentSettings.Environment.ToString();
        return environment == Developers ? PlayerMigration.Migrate(from: Players, to: Developers) : environment;
    }

    /// Fire-and-forget: the analytics token may take a while, and the player needn't wait for it.
    static IEnumerator LogDeviceToken()
    {
        yield return Wait.Until(static () => !string.IsNullOrEmpty(AnalyticsPackage.AnalyticsApi?.GetDeviceToken()));
        KinloftServices.SetCrandleToken(AnalyticsPackage.AnalyticsApi?.GetDeviceToken());
    }

    /// Shuts the services down, which writes all pending data to disk.
    public void ShutDown()
    {
        if (IsInitialized) KinloftServices.ShutDown(() => IsInitialized = false);
    }
}
