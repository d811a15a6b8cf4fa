using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Internal;
using Aldervane.Ads.Api.Public;
using Aldervane.Ads.Capping;
using Aldervane.Ads.Config;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Services;
using Aldervane.Core.Api.Internal;
using Aldervane.FrequencyCapping;
using Aldervane.RemoteConfig;
using Aldervane.RuleEngine;
using Platform = Kinloft.Common.Platform;

namespace Aldervane.Ads;

/// SDK package for rewarded videos and other ads. No ad network is contacted before the game initialises the API.
public sealed class AdsPackage() : GenericSdkPackageSetup(PackageInfo)
{
    public static readonly AldervaneSdkPackage PackageInfo = new(140, "com.aldervane.sdk.ads", "ads", "10.3.2");

    public static IAdsApi? AdsApi => AldervaneServiceFactory.GetServiceIfExists<IAdsApi>();
    public static IAdsExperimentalApi? AdsExperimentalApi => AdsApi as IAdsExperimentalApi;
    public static AdsDebuggerApi? DebuggerApi => AldervaneServiceFactory.GetServiceIfExists<AdsDebuggerApi>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new AdsPackage());

    public override void Init()
    {
        var engineFacade = AldervaneServiceFactory.GetService<IEngineFacade>();
        var dispatcher = AldervaneServiceFactory.Register<IAdsEventsDispatcher>(new AdsEventsDispatcher());
        var listeners = AldervaneServiceFactory.Register<IEventsListenerProvider>(new EventsListenerProvider());
        listeners.SetEventsListenerFactory(ProviderType.TAPJOY, new TapjoyEventsListenerFactory(Platform.Android, dispatcher));
        listeners.SetEventsListenerFactory(ProviderType.NIMBUS, new NimbusEventsListenerFactory(Platform.Android, dispatcher));
        listeners.SetEventsListenerFactory(ProviderType.SOOMLA, new SoomlaEventsListenerFactory(Platform.Android, dispatcher));
        var privacy = AldervaneServiceFactory.Register(new AdsPrivacyFlagsService(AldervaneServiceFactory.GetService<ConsentApi>()));
        var adapters = AldervaneServiceFactory.Register(new AdsAdapterRepository());
        var services = AldervaneServiceFactory.Register(new AdsServiceRepository());
        services.AddMediatorService(new DefaultAdsMediatorService(adapters, new(privacy, listeners), privacy));

        AldervaneServiceFactory.GetService<DevicePropertiesStorage>().Add("sys.ads_sdk_version", PackageInfo.Version);
        var debugger = AldervaneServiceFactory.GetServiceIfExists<IDebuggerToolService>() ?? new DummyDebuggerToolService();
        AldervaneServiceFactory.Register(new AdsDebuggerApi(debugger));
        AldervaneServiceFactory.Register(INativeCode.Current is NoNativeCode ? new AdsApiStub() : MakeApi(engineFacade, privacy, adapters, services));
    }

    static IAdsApi MakeApi(IEngineFacade engineFacade, AdsPrivacyFlagsService privacy, AdsAdapterRepository adapters, AdsServiceRepository services)
    {
        var config = AdsConfig.GetConfig();
        var staticConfig = new AdsStaticRemoteConfig(config);
        AldervaneServiceFactory.GetService<RemoteConfigProvider>().AddRemoteConfigProcessor(staticConfig);
        var dynamicConfig = RemoteConfigPackage.DynamicRemoteConfigApi;
        foreach (string configType in AdsDynamicRemoteConfig.ConfigTypeNames)
            dynamicConfig?.RegisterConfigType(configType, staticConfig.DynamicConfigCacheMinutes);

        var users = AldervaneServiceFactory.GetService<UserIdProvider>();
        var capping = new CappingService(engineFacade, AldervaneServiceFactory.GetService<FrequencyService>(), new(), users);
        ServiceBehaviourRegister.Add(capping);
        return new AdsApi(
            engineFacade, users, AldervaneServiceFactory.GetService<DeviceTokenProvider>(), privacy, config, adapters, services,
            AldervaneServiceFactory.GetService<ICorrowinPlayerPrefs>(), dynamicConfig, new(RuleEnginePackage.PredicateApi), new(capping));
    }
}
