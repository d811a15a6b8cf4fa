using Aldervane.Attribution.Adjust.Api.Internal;
using Aldervane.Attribution.Adjust.Scripts.Config;
using Aldervane.Attribution.Services;
using Aldervane.Common.Providers;
using Aldervane.Core.Api.Internal;
using Aldervane.Notification.Api.Public;

namespace Aldervane.Attribution;

/// SDK package for install attribution, which finds out which players came through an advertisement. Inactive without tokens.
public sealed class AttributionPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(80, "com.aldervane.sdk.attribution", "attribution", "2.2.1");

    /// Null if attribution isn't configured.
    public static AdjustAttributionApi? AttributionApi => AldervaneServiceFactory.GetServiceIfExists<AdjustAttributionApi>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new AttributionPackage());

    public override void Init()
    {
        if (AdjustConfig.GetConfig().Find(NativeInfo.GetPlatform()) is { } tokens) ServiceBehaviourRegister.Add(new AttributionServiceBehaviour(
            AldervaneServiceFactory.GetService<IEngineFacade>(), AldervaneServiceFactory.Register(new AdjustAttributionApi(tokens)),
            AldervaneServiceFactory.GetService<DeviceTokenProvider>(), AldervaneServiceFactory.GetService<UserIdProvider>(),
            AldervaneServiceFactory.GetService<ConsentApi>(), AldervaneServiceFactory.GetService<IDataSharingConsentProvider>(),
            AldervaneServiceFactory.GetService<INotificationApi>(), AldervaneServiceFactory.GetService<ICorrowinPlayerPrefs>()));
    }
}
