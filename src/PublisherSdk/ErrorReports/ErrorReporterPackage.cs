using Aldervane.Common.Providers;
using Corrowin.ErrorReporter.Api.Internal;
using Corrowin.ErrorReporter.Services;

namespace Corrowin.ErrorReporter;

/// Distributes errors and breadcrumbs to the registered error reporter services. The packages that provide such a service start later.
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
