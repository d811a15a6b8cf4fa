using Aldervane.Common.PlayerConsent;
using Aldervane.Common.Providers;
using Aldervane.Core.Api.Internal;
using Aldervane.Core.Models;

namespace Aldervane.Core;

/// The first package: what all others build on.
public sealed class CorePackage() : GenericSdkPackageSetup(PackageInfo)
{
    public static readonly AldervaneSdkPackage PackageInfo = new(1, "com.aldervane.sdk.core", "core", "6.3.3");

    public static ConsentApi? ConsentApi => AldervaneServiceFactory.GetServiceIfExists<ConsentApi>();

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
        var engineFacade = AldervaneServiceFactory.Register<IEngineFacade>(new EngineFacade(AldervanePlatform.Instance));

        AldervaneServiceFactory.Register(new UserIdProvider(playerPrefs));
        var worker = new BackgroundWork(engineFacade);
        AldervaneServiceFactory.Register<IBackgroundWork>(worker);
        AldervaneServiceFactory.Register(new DeviceTokenProvider(playerPrefs));
        AldervaneServiceFactory.Register(new UserDataProvider());

        var dataSharing = new DataSharingConsentProvider(playerPrefs);
        AldervaneServiceFactory.Register<IDataSharingConsentProvider>(dataSharing);
        AldervaneServiceFactory.Register(dataSharing);
        PlayerConsentData.DataSharing.Provider = dataSharing;
        PlayerConsentData.Coppa.Provider = new(PlayerConsentData.Coppa, playerPrefs);
        PlayerConsentData.Gdpr.Provider = new(PlayerConsentData.Gdpr, playerPrefs);
        AldervaneServiceFactory.Register(new ConsentApi());

        ServiceBehaviourRegister.Add(worker);
    }
}
