using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Public;
using Aldervane.Ads.Config;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Services;
using Aldervane.Core.Api.Internal;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads;

/// Videos for a reward, and other ads. Nobody is asked for any before the game starts them.
public sealed class AdsPackage() : GenericSdkPackageSetup(PackageInfo)
{
    public static readonly AldervaneSdkPackage PackageInfo = new(140, "com.aldervane.sdk.ads", "ads", "10.3.2");

    public static IAdsApi? AdsApi => AldervaneServiceFactory.GetServiceIfExists<IAdsApi>();
    public static IAdsExperimentalApi? AdsExperimentalApi => AdsApi as IAdsExperimentalApi;

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new AdsPackage());

    public override void Init()
    {
        var engineFacade = AldervaneServiceFactory.GetService<IEngineFacade>();
        var dispatcher = new AdsEventsDispatcher(engineFacade);
        AldervaneServiceFactory.Register<IAdsEventsDispatcher>(dispatcher);
        ServiceBehaviourRegister.Add(dispatcher);
        AldervaneServiceFactory.Register(new AdsPrivacyFlagsService(AldervaneServiceFactory.GetService<ConsentApi>()));
        AldervaneServiceFactory.Register(new AdsAdapterRepository());
        AldervaneServiceFactory.Register(new AdsServiceRepository());

        var staticConfig = new AdsStaticRemoteConfig(AdsConfig.GetConfig());
        AldervaneServiceFactory.GetService<RemoteConfigProvider>().AddRemoteConfigProcessor(staticConfig);
        foreach (string configType in AdsDynamicRemoteConfig.ConfigTypeNames)
            RemoteConfigPackage.DynamicRemoteConfigApi?.RegisterConfigType(configType, staticConfig.DynamicConfigCacheMinutes);
    }
}
