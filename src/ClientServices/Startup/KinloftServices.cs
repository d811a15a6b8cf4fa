using System.Collections;
using Kinloft.Client.Services.Networking;
using Kinloft.Common.Infrastructure.Serialization;
using Stage;

namespace Kinloft.Client.Services;

/// Starts and ends the services that connect the game to its server.
public static partial class KinloftServices
{
    const float MaxDrainSeconds = 5;

    /// Shutdown race: threads hold this lock while they queue data to be saved. Data is either queued before the shutdown, and then saved, or dropped.
    internal static readonly Lock PersistenceLock = new();

    public static event Action? OnShutdownComplete;

    /// Returns at once; <see cref="IsInitialized"/> and <see cref="KinloftServicesInitializedEvent"/> tell when everything is there.
    public static async void Initialize(Func<DeviceInfo> getDeviceInfo, KinloftServicesConfiguration config)
    {
        try
        {
            if (IsInitialized) throw new InvalidOperationException("Initialize should only be called once");

            ApplyConfiguration(config);
            KinloftServicesConfiguration.RaiseGlobalPreregisterServices();
            ClientIdentifier.Init();
            RegisterSerializers(config);
            LocalStorage.Initialize();
            DomainEvents.RegisterDomainEventHandlers(typeof(KinloftServices).Assembly);

            CommonServiceFactory.Register(new InAppMessagesService());
            CommonServiceFactory.Register(new FeatureService());
            CommonServiceFactory.Register(new UserService());

            var userIsLoaded = new TaskCompletionSource();
            UserService.Instance.Initialize(config.InitialUser, userIsLoaded.SetResult);
            var device = getDeviceInfo();
            GameSpecific.Game = device.Game;
            DeviceInfo.Initialize(device);
            StartFeatures(config);
            StartNetwork(config);
            StartOptionalServices(config);
            StartCachedValues(config);
            KinloftServicesConfiguration.RaiseGlobalRegisterServices();
            config.RegisterServices?.Invoke();
            RegisterModules();
            APIAuditor.Instance.Initialize();

            await userIsLoaded.Task;
            // Before the first frame there is no synchronisation context, so that the code after the previous await may run on another thread.
            await Scheduler.SwitchToMainThread();
            bool wasClosedMeanwhile = CoroutineRunner != config.CoroutineRunner;
            if (wasClosedMeanwhile) return;

            IsInitialized = true;
            DomainEvents.Raise(new KinloftServicesInitializedEvent());
            CoroutineRunner!.Run(LoadCachedValues());
        }
        catch (Exception exception)
        {
            Output.Exception(exception, $"The client services can't start: {exception.Message}");
        }
    }

    static void ApplyConfiguration(KinloftServicesConfiguration config)
    {
        if (config.SerializerSettings is null) ArgumentNullException.ThrowIfNull(config.ProtobufSerializer, nameof(config.ProtobufSerializer));
        ArgumentNullException.ThrowIfNull(config.CoroutineRunner, nameof(config.CoroutineRunner));
        (Configuration, CoroutineRunner, IsShuttingDown) = (config, config.CoroutineRunner, false);
        IOUtility.Environment = Environment = CorrowinEnvironment.From(config);
        // GetService creates missing services itself. A BackgroundWork that was created in this way belongs to no object and never runs, so it is replaced.
        if (CommonServiceFactory.GetServiceIfExists<BackgroundWork>() is not { IsActiveAndEnabled: true })
            CommonServiceFactory.Register(CoroutineRunner.Add<BackgroundWork>());
        (IsFilePersistenceEnabled, FilePersistenceMaximumBytesSize) = (config.IsFilePersistenceEnabled, config.FilePersistenceMaximumBytesSize);
    }

    static void RegisterSerializers(KinloftServicesConfiguration config)
    {
        var protobuf = new ClientProtobufSerializer(config.SerializerSettings?.LoadModel() ?? config.ProtobufSerializer!);
        var json = CommonServiceFactory.GetServiceIfExists<IJsonSerializer>() ?? config.JsonSerializer ?? new MiniJsonSerializer();
        CommonServiceFactory.Register(protobuf);
        CommonServiceFactory.Register(json);
        CommonServiceFactory.Register<ISerializer>(config.UseJsonForDefaultSerialization ? json : protobuf);
        CommonServiceFactory.Register<IServerEventsSerializer>(protobuf);
    }

    static void StartFeatures(KinloftServicesConfiguration config)
    {
        var features = FeatureService.Instance;
        features.Initialize();
        ClientFeatureOverrider.Initialize();
        if (!config.IsOfflineEnabled) return;
        features.SetFeatureVersions(new Dictionary<string, ClientVersion> { [CommonFeatures.Offline] = new() });
        features.SetFeature(CommonFeatures.Offline);
    }

    static void StartNetwork(KinloftServicesConfiguration config)
    {
        string apiUrl = Environment?.EnvironmentApiUrl ?? throw new ArgumentNullException(nameof(config.ServerUrl));
        MaintenanceModeHelper.Initialize(apiUrl, CoroutineRunner!, config.NetworkTimeoutSeconds);
        NetworkService.Initialize(
            apiUrl, CoroutineRunner!, config.ApiRoutes ?? NetworkingRoutes.DefaultRoutes, config.NetworkTimeoutSeconds, config.MaxConcurrentApiRequests,
            config.OfflineIsError, config.AllowNetworkRequestBatching, config.TrackApiRequestAnalytics, config.Treat503AsOffline);
    }

    static void StartOptionalServices(KinloftServicesConfiguration config)
    {
        var runner = CoroutineRunner!;
        if (config.IsDLCEnabled) CommonServiceFactory.Register(new DownloadableContentService(runner, config));
        if (config.IsBuffsServiceEnabled) CommonServiceFactory.Register(new BuffsService(runner, config.StackTimeBasedBuffsByType));
        if (config.IsOfflineEnabled)
        {
            var responses = new OfflineResponseProvider();
            CommonServiceFactory.Register(responses);
            CommonServiceFactory.Register<IOfflineResponseProvider>(responses);
            CommonServiceFactory.Register<IClientActionLog>(new ClientActionLog(runner, config.RecordClientActionsAfterSuccess));
        }
        if (config.IsGiftingServiceEnabled) CommonServiceFactory.Register(new GiftingService(runner));
    }

    static void StartCachedValues(KinloftServicesConfiguration config)
    {
        if (!config.UseBrindlewisp) return;
        var builder = Services.Brindlewisp.Build(CoroutineRunner!);
        config.Brindlewisp?.Invoke(builder);
        var values = builder.Create();
        CommonServiceFactory.Register(values);
        CommonServiceFactory.Register<IBrindlewisp>(values);
    }

    /// Registers the services for commodities, inventory and prerequisites. The game may already have its own for commodities and prerequisites.
    static void RegisterModules()
    {
        CommonServiceFactory.Register(CommodityServiceRegistry.AllServices.FirstOrDefault() ?? new CommodityService<CommodityDto>());
        var inventory = new InventoryService(CoroutineRunner!);
        CommonServiceFactory.Register<IInventoryService>(inventory);
        CommonServiceFactory.Register(inventory);
        CommonServiceFactory.GetService<CommonStateProviderRegistry>().RegisterClientServicesProviders();
        var prerequisites = CommonServiceFactory.GetServiceIfExists<PrerequisiteService>() ?? new();
        CommonServiceFactory.Register(prerequisites);
        prerequisites.RegisterKinloftHandlers();
    }

    static IEnumerator LoadCachedValues()
    {
        yield return Wait.Until(static () => UserService.Instance.IsLoggedIn);
        Brindlewisp?.Initialize();
        EnsureRequiredServices();
    }

    /// Throws an exception if no inventory service is registered. The game may replace it by its own.
    public static void EnsureRequiredServices()
    {
        if (!CommonServiceFactory.ServiceExists<IInventoryService>())
            throw new InvalidOperationException("An implementation of IInventoryService must be registered; "
                + "did you forget to register one in your KinloftServicesInitializedEvent handler?");
    }

    /// Shuts down all services. When the callback is called, all data has been written to disk.
    public static void ShutDown(Action? onShutdownComplete = null)
    {
        lock (PersistenceLock) IsShuttingDown = true;
        DomainEvents.Raise(new ShutDownEvent());
        LocalStorage.ShutDown(() =>
        {
            IsInitialized = false;
            CommodityServiceRegistry.ShutDownAll();
            CommonServiceFactory.GetServiceIfExists<BackgroundWork>().OrNull()?.ShutDown();
            CoroutineRunner.OrNull()?.StopRoutines();
            CoroutineRunner = null;
            DomainEvents.ShutDown();
            CommonServiceFactoryRegistry.ShutDownAll();
            DiskBasedCache.ShutDown();
            NetworkService.Shutdown();
            onShutdownComplete?.Invoke();
            OnShutdownComplete?.Invoke();
        });
    }

    /// Waits a few seconds for files to be written, and then drops all pending requests.
    public static void DrainAllPendingWork(Action? onComplete = null)
    {
        CoroutineRunner.OrNull()?.Run(Drain());

        IEnumerator Drain()
        {
            double end = Loop.UnscaledNow + MaxDrainSeconds;
            var work = CommonServiceFactory.GetServiceIfExists<BackgroundWork>();
            yield return Wait.Until(() => Loop.UnscaledNow >= end || work is not { HasWorkRemaining: true } && !LocalStorage.IsWriting);
            NetworkService.Reset();
            yield return null;
            yield return null;
            onComplete?.Invoke();
        }
    }
}
