namespace Aldervane.Attribution.Adjust;

/// Registers the version of the attribution service, which the publisher wants to know. The attribution package does the work.
public sealed class AttributionAdjustPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(110, "com.aldervane.sdk.attribution.adjust", "attributionadjust", "4.32.1-2.2.0");

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new AttributionAdjustPackage());

    public override void Init() { }
}
