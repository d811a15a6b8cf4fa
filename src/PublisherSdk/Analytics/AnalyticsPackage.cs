using Aldervane.Analytics.Api.Internal;
using Aldervane.Analytics.Models;
using Aldervane.Analytics.Performance;
using Aldervane.Analytics.Providers;
using Aldervane.Analytics.RemoteConfig;
using Aldervane.Analytics.Repositories.Batch;
using Aldervane.Analytics.Services;
using Aldervane.Analytics.Services.Funnel;
using Aldervane.Common.Providers;
using Aldervane.Core.Api.Internal;
using Aldervane.Core.Models;
using Aldervane.RemoteConfig;
using Aldervane.RuleEngine;

namespace Aldervane.Analytics;

/// SDK package that sends analytics events to the publisher.
public sealed class AnalyticsPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(20, "com.aldervane.sdk.analytics", "analytics", "2.4.4");

    /// Priority of the rule engine among the event processors. Those with a smaller one run before it.
    const int RulesPriority = 100000;

    AnalyticsRemoteConfig? config;
    BatchBuilderService? batchBuilder;

    public static AnalyticsApi? AnalyticsApi => AldervaneServiceFactory.GetServiceIfExists<AnalyticsApi>();
    public static AnalyticsEventApi? AnalyticsEventApi => AldervaneServiceFactory.GetServiceIfExists<AnalyticsEventApi>();
    public static PerformanceReportServiceBehaviour? AnalyticsPerformanceApi => AldervaneServiceFactory.GetServiceIfExists<PerformanceReportServiceBehaviour>();

    /// Lets other packages process every event.
    public static EventProcessorService? EventPipelineProcessorApi => AldervaneServiceFactory.GetServiceIfExists<EventProcessorService>();

    public static FunnelTrackingService? FunnelTrackingApi => AldervaneServiceFactory.GetServiceIfExists<FunnelTrackingService>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new AnalyticsPackage());

    public override void Init()
    {
        var engineFacade = AldervaneServiceFactory.GetService<IEngineFacade>();
        var backgroundWork = AldervaneServiceFactory.GetService<IBackgroundWork>();
        var idGenerator = AldervaneServiceFactory.GetService<IIdGenerator>();
        var playerPrefs = AldervaneServiceFactory.GetService<ICorrowinPlayerPrefs>();
        var users = AldervaneServiceFactory.GetService<UserIdProvider>();
        var deviceTokens = AldervaneServiceFactory.GetService<DeviceTokenProvider>();
        var reachability = AldervaneServiceFactory.GetService<NetworkReachabilityProvider>();
        var remoteConfig = AldervaneServiceFactory.GetService<RemoteConfigProvider>();

        config = new AnalyticsRemoteConfig(playerPrefs);
        remoteConfig.AddRemoteConfigProcessor(config);
        var clientIds = new ClientIdProvider(idGenerator, playerPrefs);
        MountPointService.AddLegacyPathForPersistentStorageIdentifier(FileBasedEventBatchRepository.Identifier, "./");
        var repository = new FileBasedEventBatchRepository(config);
        var sender = new BatchSenderService(engineFacade, backgroundWork, reachability, deviceTokens, repository, config);
        batchBuilder = new BatchBuilderService(backgroundWork, idGenerator, users, clientIds, new(config), repository, sender);
        sender.Stuck = batchBuilder.ReportStuckSender;
        var processors = AldervaneServiceFactory.Register(new EventProcessorService(backgroundWork, AnalyticsConfig.GetConfig()));
        if (RuleEnginePackage.PredicateApi is { } rules) processors.RegisterEventProcessor(RulesPriority, rules.EvalAllPredicates);
        var funnels = AldervaneServiceFactory.Register(new FunnelTrackingService());
        var events = AldervaneServiceFactory.Register(new AnalyticsEventApi(batchBuilder, processors, funnels, users, playerPrefs, backgroundWork));
        AldervaneServiceFactory.Register(new AnalyticsApi(batchBuilder, deviceTokens));
        var registration = new RegisterService(engineFacade, deviceTokens, clientIds, config);

        var lifecycle = new AnalyticsServiceBehaviour(engineFacade, events, batchBuilder, sender, config);
        var heartbeat = new HearBeatServiceBehaviour(engineFacade, events, config);
        var frameRate = new FpsRecorderServiceBehaviour(engineFacade, events, config);
        ServiceBehaviourRegister.Add(AldervaneServiceFactory.Register(lifecycle));
        ServiceBehaviourRegister.Add(heartbeat);
        ServiceBehaviourRegister.Add(frameRate);
        ServiceBehaviourRegister.Add(AldervaneServiceFactory.Register(new PerformanceReportServiceBehaviour(engineFacade, events, playerPrefs)));

        reachability.OnNetworkReachabilityChanged += registration.OnNetworkReachabilityChanged;
        reachability.OnNetworkReachabilityChanged += lifecycle.OnNetworkReachabilityChanged;
        AldervaneServiceFactory.GetService<TelephonyStatusProvider>().OnTelephonyStatusChanged +=
            status => events.TrackDeviceProperty("sys.network_type", status);
        deviceTokens.OnDeviceTokenChanged += _ => sender.SendBatches();
        remoteConfig.OnRemoteConfigLoaded += heartbeat.StartHeartbeat;
        remoteConfig.OnRemoteConfigLoaded += frameRate.StartRecording;
        AldervaneServiceFactory.GetService<AttributedInstallProvider>().OnAttributedInstall += events.TrackInstall;
        AldervaneServiceFactory.GetService<AdvertisingIdProvider>().OnAdvertisingIdChanged += events.TrackAdvertisingTracking;
        users.OnUserIdChanged += userId =>
        {
            events.TrackDeviceProperty("sys.user_id", userId);
            batchBuilder.Flush();
        };
        TrackConsents(events, batchBuilder);
        AldervaneServiceFactory.GetService<ConsentApi>().OnConsentStatusChanged += _ =>
        {
            if (AldervaneWebRequest.IsAllowed == false)
            {
                batchBuilder.Forget();
                return;
            }
            registration.OnNetworkReachabilityChanged(reachability.NetworkReachability);
            sender.SendBatches();
        };
        // Consent: pending events of a player who never answered are discarded, since the next player's answer doesn't cover them. Before the first sign-in
        // there are only events of the device, which are kept.
        PlayerConsentData.Gdpr.Provider!.OnConsentReset += before =>
        {
            if (before is null && AldervaneWebRequest.IsAllowed is null && !string.IsNullOrEmpty(users.UserId)) batchBuilder.Forget();
        };
    }

    /// The remote setting of the watchdog is read here, so a later change applies from the next start.
    public override void AfterInit()
    {
        batchBuilder!.HasWatchdog = AldervaneServiceFactory.GetService<FeatureFlag>().ShouldEnableFeature("Analytics.Watchdog", config!.WatchdogPercentage);
        AnalyticsEventApi?.NotifyAnalyticsPackageInitialized();
    }

    /// Sends changed consents as events. Data-sharing consent is only sent when the player changes it in the game, since the publisher already knows answers
    /// from elsewhere.
    static void TrackConsents(AnalyticsEventApi events, BatchBuilderService batchBuilder)
    {
        AldervaneServiceFactory.GetService<DataSharingConsentProvider>().OnConsentGrantedChangedLocally += isGranted =>
        {
            Track(new(PlayerConsentData.DataSharing, isGranted));
            batchBuilder.Flush();
        };
        AldervaneServiceFactory.GetService<ConsentApi>().OnConsentStatusChanged += consent =>
        {
            // A consent that was reset for another player isn't a revocation.
            if (consent.Data != PlayerConsentData.DataSharing && consent.Data.Provider?.Status.IsGranted is not null) Track(consent);
        };

        void Track(Consent consent) => events.TrackCustomEvent("core.player_consent", new Dictionary<string, object?>
        {
            ["consent"] = consent.Data.Name,
            ["status"] = (consent.IsGranted ? PlayerConsentStatus.Granted : PlayerConsentStatus.Revoked).Status,
        }, EventPriority.High);
    }
}
