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
    const float LongestConnectionSeconds = 6;

    public static KinloftManager? Instance { get; private set; }

    public bool IsInitialized { get; private set; }
    public KinloftServicesConfiguration? ConfigSettings { get; private set; }

    /// A developer has chosen another one since the services began.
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

    /// Ends once the services are there. After a restart of the game they still are.
    public IEnumerator Init(DeviceUserDto? deviceUser = null)
    {
        if (IsInitialized) yield break;
        string player = FindPlayer();
        // Shutting down forgets them.
        CommonServiceFactory.Register<IRandom>(new SharedRandomImpl());
        DomainEvents.RegisterDomainEventHandler<KinloftServicesInitializedEvent>(ConnectRealtime);
        NetworkService.AlwaysOnline = NetworkService.OfflineIsError = true;
        var configuration = new KinloftServicesConfiguration
        {
            NetworkTimeoutSeconds = LongestConnectionSeconds,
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

    /// Release builds and the players' game know no environment. Other servers have players of their own.
    static string FindPlayer()
    {
        const string Developers = nameof(EnvironmentSettings.Environments.Dev), Players = "";
        if (!BuildSettings.IsDebugBuild) return OnePlayer.TakeOver(from: Developers, to: Players);
        string environment = EnvironmentSettings.Environment.ToString();
        return environment == Developers ? OnePlayer.TakeOver(from: Players, to: Developers) : environment;
    }

    /// The publisher's collector may take its time, and the player needn't wait for it.
    static IEnumerator LogDeviceToken()
    {
        yield return Wait.Until(static () => !string.IsNullOrEmpty(AnalyticsPackage.AnalyticsApi?.GetDeviceToken()));
        KinloftServices.SetCrandleToken(AnalyticsPackage.AnalyticsApi?.GetDeviceToken());
    }

    /// What was to be kept is on the disk afterwards.
    public void ShutDown()
    {
        if (IsInitialized) KinloftServices.ShutDown(() => IsInitialized = false);
    }
}
