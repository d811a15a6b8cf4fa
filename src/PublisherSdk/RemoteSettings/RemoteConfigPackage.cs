using Aldervane.Core.Api.Internal;

namespace Aldervane.RemoteConfig;

/// Lets the publisher change settings remotely, for everybody or for single players.
public sealed class RemoteConfigPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(60, "com.aldervane.sdk.remoteconfig", "remoteconfig", "3.0.2");

    public static DynamicRemoteConfigService? DynamicRemoteConfigApi => AldervaneServiceFactory.GetServiceIfExists<DynamicRemoteConfigService>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new RemoteConfigPackage());

    public override void Init()
    {
        var engineFacade = AldervaneServiceFactory.GetService<IEngineFacade>();
        var provider = AldervaneServiceFactory.GetService<RemoteConfigProvider>();
        var download = new RemoteConfigServiceBehaviour(engineFacade, provider, AldervaneServiceFactory.GetService<ICorrowinPlayerPrefs>());
        provider.AddRemoteConfigProcessor(download);
        ServiceBehaviourRegister.Add(download);
        var dynamic = AldervaneServiceFactory.Register(new DynamicRemoteConfigService(
            engineFacade, AldervaneServiceFactory.GetService<UserIdProvider>(), AldervaneServiceFactory.GetService<DeviceTokenProvider>()));
        // A player who refuses consent plays with the settings that come with the game.
        AldervaneServiceFactory.GetService<ConsentApi>().OnConsentStatusChanged += _ =>
        {
            if (AldervaneWebRequest.IsAllowed != false) return;
            download.Forget();
            dynamic.Forget();
        };
    }

    /// Fetches the settings of single players, whose types every package has registered in Init.
    public override void AfterInit() => DynamicRemoteConfigApi?.Fetch();
}
