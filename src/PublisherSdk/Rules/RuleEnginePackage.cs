namespace Aldervane.RuleEngine;

/// Lets the other packages ask whether a predicate holds.
public sealed class RuleEnginePackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(10, "com.aldervane.sdk.ruleengine", "ruleengine", "2.2.0");

    public static PredicateService? PredicateApi => AldervaneServiceFactory.GetServiceIfExists<PredicateService>();

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new RuleEnginePackage());

    public override void Init()
    {
        var predicates = AldervaneServiceFactory.Register(new PredicateService(AldervaneServiceFactory.GetService<IBackgroundWork>()));
        // Others may know more of the player.
        predicates.AddNamespaceProcessor("User", static _ => null);
        predicates.AddNamespaceProcessor("Device", new DeviceAttributesProvider(AldervaneServiceFactory.GetService<TelephonyStatusProvider>()).Get);
    }
}
