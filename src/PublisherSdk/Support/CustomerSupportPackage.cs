using Aldervane.Notification.Api.Public;
using Corrowin.CustomerSupport.Services;

namespace Corrowin.CustomerSupport;

/// Starts customer support, with a stub if no package provides a help desk.
public sealed class CustomerSupportPackage() : GenericSdkPackageSetup(PackageInfo)
{
    internal static readonly AldervaneSdkPackage PackageInfo = new(150, "com.corrowin.sdk.customersupport", "customersupport", "2.2.0");

    public static ICustomerSupportService? CustomerSupportApi => AldervaneServiceFactory.GetServiceIfExists<ICustomerSupportService>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new CustomerSupportPackage());

    public override void Init()
    {
        var engineFacade = AldervaneServiceFactory.GetService<IEngineFacade>();
        if (CustomerSupportApi is not { } api)
        {
            XKWLogger.LogError("[CustomerSupport] No provider found for Customer Support.");
            api = AldervaneServiceFactory.Register<ICustomerSupportService>(new StubCustomerSupportService());
        }
        ServiceBehaviourRegister.Add(new CustomerSupportServiceBehaviour(
            engineFacade, api, AldervaneServiceFactory.GetService<INotificationApi>(), AldervaneServiceFactory.GetService<UserIdProvider>()));
    }
}
