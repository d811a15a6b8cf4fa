using System.Collections.Concurrent;
using Stage;

namespace Kinloft.Client.Services;

/// Keeps one realtime connection for the player who is logged in, and raises what arrives on it as domain events, one a frame.
public sealed partial class PusherService : Component, IPusherService,
    IDomainEventHandler<AppOpenEvent>, IDomainEventHandler<UserLoggedOutEvent>, IDomainEventHandler<BannedEvent>, IDomainEventHandler<SessionLostEvent>,
    IDomainEventHandler<ShutDownEvent>
{
    const string ObjectName = "Kinloft.PusherService";

    static readonly Lock syncRoot = new();
    static PusherService? instance;
    static BackgroundWork? backgroundWork;

    readonly ConcurrentQueue<Action> events = new();

    PusherConfig config = null!;
    IJsonSerializer serializer = null!;
    PusherAuthorizer pusherAuthorizer = null!;

    public static PusherLogLevel LogLevel { get; set; } = PusherLogLevel.Info;

    public static bool VerboseLogging
    {
        get => LogLevel == PusherLogLevel.Debug;
        set => LogLevel = value ? PusherLogLevel.Debug : VerboseLogging ? PusherLogLevel.Info : LogLevel;
    }

    /// The player's own channel; every connection joins it.
    public string UserChannelName => ServerEventUtils.GetUserChannelName(UserService.Instance.User?.Id ?? 0);

    public static void Initialize(PusherConfig config)
    {
        if (instance.Exists()) return;
        config.Serializer ??= CommonServiceFactory.GetServiceIfExists<IJsonSerializer>();
        if (!KinloftServices.IsInitialized)
            throw new InvalidOperationException("KinloftServices must be fully initialized before PusherService can be initialized. "
                + "If you tried to initialize during bootstrap, please move this call to your KinloftServicesInitializedEvent domain event handler.");
        lock (syncRoot)
        {
            if (instance.Exists()) return;
            var home = new SceneObject(ObjectName) { Persistent = true };
            var service = home.Add<PusherService>();
            backgroundWork = home.Add<BackgroundWork>();
            service.Configure(config);
            CommonServiceFactory.Register(service);
            CommonServiceFactory.Register<IPusherService>(service);
            instance = service;
        }
    }

    void Configure(PusherConfig config)
    {
        this.config = config;
        serializer = config.Serializer ?? new PusherSerializer();
        pusherAuthorizer = new(this, serializer);
    }

    public static void Kill()
    {
        lock (syncRoot)
        {
            if (instance is not { } service) return;
            service.Shutdown();
            backgroundWork?.ShutDown();
            service.Object.Destroy();
            CommonServiceFactory.Unregister<PusherService>();
            CommonServiceFactory.Unregister<IPusherService>();
            (backgroundWork, instance) = (null, null);
        }
    }

    public static void EnsureInitialized()
    {
        if (!instance.Exists()) throw new InvalidOperationException("PusherService has not been initialized");
    }

    public static void Log(string message)
    {
        if (LogLevel != PusherLogLevel.None) Output.Info($"[{Environment.CurrentManagedThreadId}] Pusher: {message}");
    }

    public static void DiagnosticLog(string message)
    {
        if (VerboseLogging) Output.Info($"[{Environment.CurrentManagedThreadId}] Diagnostic Pusher: {message}");
    }

    public override void OnStart()
    {
        DomainEvents.RegisterDomainEventHandler(this);
        Loop.PauseChanged += OnPause;
        Run(PumpEvents());
        Run(EnsureConnection());
        Run(RetryAndRemoveStaleChannels());
    }

    public override void OnDestroy()
    {
        DomainEvents.UnregisterDomainEventHandler(this);
        Loop.PauseChanged -= OnPause;
    }

    public void Shutdown()
    {
        StopRoutines();
        Reset();
    }

    public void Handle(AppOpenEvent opened) => UpdateConfig(opened.Response.PusherKey, opened.Response.PusherCluster);

    public void Handle(UserLoggedOutEvent _) => Reset();

    public void Handle(BannedEvent _) => DisconnectUntilNextSession();

    /// Ends the connection. The next one is authorised with the player's current session, which may be a new one.
    public void Handle(SessionLostEvent _) => Disconnect(clearChannels: false);

    public void Handle(ShutDownEvent _) => Kill();

    /// Runs asynchronous work on the worker thread, which is free again at the first await.
    static void RunInBackground(Func<Task> work) => backgroundWork.OrNull()?.ScheduleBackgroundWork(async () =>
    {
        try { await work(); }
        catch (Exception exception) { Log($"Exception in the background: {exception}"); }
    });
}
