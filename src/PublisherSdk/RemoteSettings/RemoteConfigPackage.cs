using Aldervane.Core.Api.Internal;

namespace Aldervane.RemoteConfig;

/// Lets the publisher change settings from afar.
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
        // Whoever wants nothing to do with the publisher plays with the settings that come with the game.
        AldervaneServiceFactory.GetService<ConsentApi>().OnConsentStatusChanged += _ =>
        {
            if (AldervaneWebRequest.IsAllowed != false) return;
            download.Forget();
            dynamic.Forget();
        };
    }

    /// By now every package has named the settings that it needs.
    public override void AfterInit() => DynamicRemoteConfigApi?.Fetch();
}
