using Aldervane.Common.Backend;
using Aldervane.Common.Providers;
using Aldervane.Core.Api.Internal;
using Aldervane.Core.Models;
using Corrowin.Core.Api.Package;

namespace Aldervane.Core;

/// The first SDK package, with the services on which all others depend.
public sealed class CorePackage() : GenericSdkPackageSetup(PackageInfo)
{
    public static readonly AldervaneSdkPackage PackageInfo = new(1, "com.aldervane.sdk.core", "core", "6.3.3");

    public static CoreApi? CoreApi => AldervaneServiceFactory.GetServiceIfExists<CoreApi>();
    public static ConsentApi? ConsentApi => AldervaneServiceFactory.GetServiceIfExists<ConsentApi>();

    public static IPlatformDataApi? PlatformDataApi => AldervaneServiceFactory.GetServiceIfExists<IPlatformDataApi>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new CorePackage());

    /// Starts every registered package.
    public static void Initialization()
    {
        AldervaneSdkPackageSetupRepository.BeforeInit();
        AldervaneSdkPackageSetupRepository.Init();
        AldervaneSdkPackageSetupRepository.AfterInit();
    }

    public override void Init()
    {
        AldervaneServiceFactory.Register<IIdGenerator>(new IdGenerator());
        var playerPrefs = AldervaneServiceFactory.Register<ICorrowinPlayerPrefs>(new EnginePlayerPrefs());
        AldervaneServiceFactory.Register(new FeatureFlag(playerPrefs));
        var engineFacade = AldervaneServiceFactory.Register<IEngineFacade>(new EngineFacade(AldervanePlatform.Instance));

        var users = AldervaneServiceFactory.Register(new UserIdProvider(playerPrefs));
        var telephony = AldervaneServiceFactory.GetService<TelephonyStatusProvider>();
        var reachability = AldervaneServiceFactory.Register(new NetworkReachabilityProvider(engineFacade, telephony));
        var worker = new BackgroundWork(engineFacade);
        AldervaneServiceFactory.Register<IBackgroundWork>(worker);
        AldervaneServiceFactory.Register(new DeviceTokenProvider(playerPrefs));
        AldervaneServiceFactory.Register<IPlatformDataApi>(new PlatformDataApi());
        var userData = AldervaneServiceFactory.Register(new UserDataProvider());
        var advertisingIds = AldervaneServiceFactory.Register(new AdvertisingIdProvider(playerPrefs));
        var api = AldervaneServiceFactory.Register(new CoreApi(users, userData, advertisingIds, AldervaneServiceFactory.GetService<GameLocaleProvider>()));

        var dataSharing = AldervaneServiceFactory.Register(new DataSharingConsentProvider(playerPrefs, new PrivacyBackendApi(engineFacade, users)));
        AldervaneServiceFactory.Register<IDataSharingConsentProvider>(dataSharing);
        PlayerConsentData.DataSharing.Provider = dataSharing;
        PlayerConsentData.Coppa.Provider = new(PlayerConsentData.Coppa, playerPrefs);
        PlayerConsentData.Gdpr.Provider = new(PlayerConsentData.Gdpr, playerPrefs);
        AldervaneServiceFactory.Register(new ConsentApi(ProvidersApi.SetupProvider<IConsentManagementPlatformService>(), playerPrefs));

        var core = new CoreServiceBehaviour(engineFacade, api, advertisingIds, AldervaneServiceFactory.GetService<AttributedInstallProvider>(), dataSharing);
        users.OnUserIdChanged += _ => core.RefreshConsent();
        reachability.OnNetworkReachabilityChanged += now => { if (now != Reachability.None) core.RefreshConsent(); };
        PlayerConsentData.Gdpr.Provider.OnConsentStatusChanged += _ => core.RefreshConsent();
        ServiceBehaviourRegister.Add(worker);
        ServiceBehaviourRegister.Add(reachability);
        ServiceBehaviourRegister.Add(core);
    }

    /// Runs after Init of all packages, so that a consent platform from another package is already registered.
    public override void AfterInit() => ConsentApi?.RegisterCmpConsentUpdatedCallback();
}
