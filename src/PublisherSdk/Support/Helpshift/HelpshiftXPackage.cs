using Corrowin.CustomerSupport.Services;
using Corrowin.HelpshiftX.Config;
using Corrowin.HelpshiftX.HelpshiftPlatform;
using Corrowin.HelpshiftX.Services;

namespace Corrowin.HelpshiftX;

/// Selects the help desk: the device's own, else the publisher's web pages if they are configured, else the game's own server.
public sealed class HelpshiftXPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(140, "com.corrowin.sdk.helpshiftx", "helpshiftx", "10.3.0-1.0.1");

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new HelpshiftXPackage());

    public override void Init()
    {
        var (config, engineFacade) = (HelpshiftConfig.GetConfig(), AldervaneServiceFactory.GetService<IEngineFacade>());
        bool hasPages = (config.HelpshiftProductName.Length > 0 ? config.HelpCentreSite : config.CustomerSupportSite).Length > 0;
        AldervaneServiceFactory.Register<ICustomerSupportService>(new HelpshiftService(
            config, openPage => IHelpDesk.Current ?? (hasPages ? new BrowserHelpDesk(config, openPage) : new ServerHelpDesk(engineFacade, openPage))));
    }
}
