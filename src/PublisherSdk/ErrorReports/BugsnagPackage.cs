using Aldervane.RemoteConfig;
using Corrowin.Bugsnag.Api.Internal;
using Corrowin.Bugsnag.Config;
using Corrowin.ErrorReporter.Services;

namespace Corrowin.Bugsnag;

/// Brings errors to those who mend them, from as many installations as they want to hear of.
public sealed class BugsnagPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(91, "com.corrowin.sdk.bugsnag", "bugsnag", "7.7.5-1.0.0");

    /// From here on the notifier hears what goes wrong, in other packages too.
    public static void Register()
    {
        AldervaneServiceFactory.Register(IErrorNotifier.Current ?? new ServerNotifier());
        AldervaneSdkPackageSetupRepository.RegisterPackage(new BugsnagPackage());
    }

    public override void Init()
    {
        var notifier = AldervaneServiceFactory.GetService<IErrorNotifier>();
        var (common, config) = (CommonConfig.GetConfig(), BugsnagConfig.GetConfig());
        string key = config.GetApiKey(BugsnagConfig.Platform, common.IsProductionMode);
        // The game's own server asks for none.
        if (key.Length == 0 && common.Services is not null || FindSettings(config) is not { } settings)
        {
            notifier.Stop();
            return;
        }
        var service = new BugsnagErrorReporterService(notifier);
        AldervaneServiceFactory.GetService<ErrorReporterServiceRegistry>().RegisterErrorReporterService(service);
        service.Initialize(settings with
        {
            ApiKey = key,
            ReleaseStage = config.EnvironmentOverride.Length > 0 ? config.EnvironmentOverride : common.IsProductionMode ? "production" : "development",
        });
    }

    /// Null where this installation reports nothing.
    static ErrorNotifierSettings? FindSettings(BugsnagConfig config)
    {
        var remote = new BugsnagRemoteConfig(config, AldervaneServiceFactory.GetService<RemoteConfigProvider>(), RemoteConfigPackage.DynamicRemoteConfigApi);
        return AldervaneServiceFactory.GetService<FeatureFlag>().ShouldEnableFeature("Bugsnag", remote.GetConfigSamplingRate()) ? remote.Settings : null;
    }
}
