using Aldervane.RemoteConfig;
using Corrowin.Bugsnag.Api.Internal;
using Corrowin.Bugsnag.Config;
using Corrowin.ErrorReporter.Services;

namespace Corrowin.Bugsnag;

/// Starts error reporting, but only on the percentage of installations that the publisher samples.
public sealed class BugsnagPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(91, "com.corrowin.sdk.bugsnag", "bugsnag", "7.7.5-1.0.0");

    /// Registers the notifier, which collects errors from here on: failures during the start of other packages are reported too.
    public static void Register()
    {
        AldervaneServiceFactory.Register(IErrorNotifier.Current ?? new ServerErrorNotifier());
        AldervaneSdkPackageSetupRepository.RegisterPackage(new BugsnagPackage());
    }

    public override void Init()
    {
        var notifier = AldervaneServiceFactory.GetService<IErrorNotifier>();
        var (common, config) = (CommonConfig.GetConfig(), BugsnagConfig.GetConfig());
        string key = config.GetApiKey(BugsnagConfig.Platform, common.IsProductionMode);
        // Only an external error service needs an API key.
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

    /// The notifier's settings, or null if this installation isn't sampled.
    static ErrorNotifierSettings? FindSettings(BugsnagConfig config)
    {
        var remote = new BugsnagRemoteConfig(config, AldervaneServiceFactory.GetService<RemoteConfigProvider>(), RemoteConfigPackage.DynamicRemoteConfigApi);
        return AldervaneServiceFactory.GetService<FeatureFlag>().ShouldEnableFeature("Bugsnag", remote.GetConfigSamplingRate()) ? remote.Settings : null;
    }
}
