using Aldervane.Ads;
using Aldervane.Analytics;
using Aldervane.Attribution;
using Aldervane.Attribution.Adjust;
using Aldervane.Core;
using Aldervane.FrequencyCapping;
using Aldervane.Notification;
using Aldervane.RemoteConfig;
using Aldervane.RuleEngine;
using Corrowin.Ads.Max;
using Corrowin.Bugsnag;
using Corrowin.CustomerSupport;
using Corrowin.ErrorReporter;
using Corrowin.HelpshiftX;

namespace Aldervane;

/// Starts and stops all of the publisher's SDK packages. Their components are attached to one scene object, the carrier.
public static class CorrowinSdk
{
    const string CarrierObjectName = "AldervanePlatform";

    static SceneObject? carrierObject;

    /// Scene object with the SDK's components. It persists when the scene changes.
    public static SceneObject CarrierObject
    {
        get
        {
            if (carrierObject.Exists()) return carrierObject;
            if (Scene.All<AldervanePlatform>(inactive: true).FirstOrDefault() is { } existing)
            {
                carrierObject = existing.Object;
                carrierObject.Name = CarrierObjectName;
                XKWLogger.LogWarning("Found an existing AldervanePlatform component in the scene. "
                    + "To get rid of this warning, please remove it and let the SDK create it.");
            }
            else carrierObject = new(CarrierObjectName);
            carrierObject.Persistent = true;
            return carrierObject;
        }
    }

    /// Starts all packages, after ending a previous run. Must be called before anything else in the game.
    public static void Start()
    {
        End();
        ErrorReporterPackage.Register();
        BugsnagPackage.Register();
        CorePackage.Register();
        RuleEnginePackage.Register();
        AnalyticsPackage.Register();
        RemoteConfigPackage.Register();
        NotificationPackage.Register();
        AttributionPackage.Register();
        AttributionAdjustPackage.Register();
        FrequencyCappingPackage.Register();
        HelpshiftXPackage.Register();
        CustomerSupportPackage.Register();
        AdsPackage.Register();
        AdsMaxPackage.Register();
        VersionOnlyPackage.Register();
        CorePackage.Initialization();
    }

    /// Gives the packages some seconds to finish their background work, and then removes them.
    public static void End()
    {
        carrierObject.OrNull()?.Get<AldervanePlatform>()?.OnQuit();
        AldervaneServiceFactory.GetServiceIfExists<IBackgroundWork>()?.GracefulShutdown();
        carrierObject.OrNull()?.DestroyNow();
        AldervaneServiceFactory.GetServiceIfExists<IErrorNotifier>()?.Stop();
        ServiceBehaviourRegister.UnRegisterAll();
        AldervaneSdkPackageSetupRepository.Clear();
        AldervaneServiceFactoryRegistry.ShutDownAll();
    }

    /// Returns the component from the scene, or adds one to the carrier.
    public static T InitializeSingletonComponent<T>() where T : Component, new() => Scene.All<T>().FirstOrDefault() ?? CarrierObject.Add<T>();

    public static void SingletonComponentCheck<T>(T component) where T : Component
    {
        if (component.Object != CarrierObject) XKWLogger.LogError($"{typeof(T).Name} is not inside the carrier object.");
        if (component.Name != CarrierObjectName)
            XKWLogger.LogError($"{typeof(T).Name} game object's name is {component.Name}, it should be named {CarrierObjectName}.");
    }
}
