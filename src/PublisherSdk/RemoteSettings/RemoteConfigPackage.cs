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
        AldervaneServiceFactory.Register(new DynamicRemoteConfigService(
            engineFacade, AldervaneServiceFactory.GetService<UserIdProvider>(), AldervaneServiceFactory.GetService<DeviceTokenProvider>()));
    }

    /// By now every package has named the settings that it needs.
    public override void AfterInit() => DynamicRemoteConfigApi?.Fetch();
}
