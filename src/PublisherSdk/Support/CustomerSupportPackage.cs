using Aldervane.Notification.Api.Public;
using Corrowin.CustomerSupport.Api.Internal;
using Corrowin.CustomerSupport.Services;

namespace Corrowin.CustomerSupport;

/// Leads players to those who help them.
public sealed class CustomerSupportPackage() : GenericSdkPackageSetup(PackageInfo)
{
    internal static readonly AldervaneSdkPackage PackageInfo = new(150, "com.corrowin.sdk.customersupport", "customersupport", "2.2.0");

    public static CustomerSupportApi? CustomerSupportApi => AldervaneServiceFactory.GetServiceIfExists<CustomerSupportApi>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new CustomerSupportPackage());

    public override void Init()
    {
        var engineFacade = AldervaneServiceFactory.GetService<IEngineFacade>();
        var api = AldervaneServiceFactory.Register(new CustomerSupportApi(engineFacade));
        ServiceBehaviourRegister.Add(new CustomerSupportServiceBehaviour(
            engineFacade, api, AldervaneServiceFactory.GetService<INotificationApi>(), AldervaneServiceFactory.GetService<UserIdProvider>()));
    }
}
