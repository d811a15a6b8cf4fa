namespace Aldervane.Attribution.Adjust;

/// The service by which players are attributed. The publisher wants to know its version; the attribution package does the work.
public sealed class AttributionAdjustPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(110, "com.aldervane.sdk.attribution.adjust", "attributionadjust", "4.32.1-2.2.0");

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new AttributionAdjustPackage());

    public override void Init() { }
}
