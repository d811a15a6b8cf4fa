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
        // No package provides "User:" attributes, so they are null until another package replaces this resolver.
        predicates.AddNamespaceProcessor("User", static _ => null);
        predicates.AddNamespaceProcessor("Device", new DeviceAttributesProvider(AldervaneServiceFactory.GetService<TelephonyStatusProvider>()).Get);
    }
}
