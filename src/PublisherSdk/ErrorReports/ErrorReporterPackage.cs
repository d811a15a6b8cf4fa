using Aldervane.Common.Providers;
using Corrowin.ErrorReporter.Api.Internal;
using Corrowin.ErrorReporter.Services;

namespace Corrowin.ErrorReporter;

/// One place for whoever has an error to report, whoever takes it. Those who take them come later, and register themselves.
public sealed class ErrorReporterPackage() : GenericSdkPackageSetup(PackageInfo)
{
    internal static readonly AldervaneSdkPackage PackageInfo = new(2, "com.corrowin.sdk.errorreporter", "errorreporter", "1.1.0");

    public static ErrorReporterApi? ErrorReporterApi => AldervaneServiceFactory.GetServiceIfExists<ErrorReporterApi>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new ErrorReporterPackage());

    public override void Init()
    {
        var registry = AldervaneServiceFactory.Register(new ErrorReporterServiceRegistry(
            AldervaneServiceFactory.GetService<UserIdProvider>(), AldervaneServiceFactory.GetService<DeviceTokenProvider>()));
        AldervaneServiceFactory.Register(new ErrorReporterApi(registry));
        ServiceBehaviourRegister.Add(new ErrorReporterServiceBehaviour(AldervaneServiceFactory.GetService<IEngineFacade>(), registry));
    }
}
