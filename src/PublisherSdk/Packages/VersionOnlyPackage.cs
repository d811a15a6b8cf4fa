namespace Aldervane;

/// A package without services, registered only so that its version is reported to the publisher.
public sealed class VersionOnlyPackage(AldervaneSdkPackage package) : GenericSdkPackageSetup(package)
{
    static readonly AldervaneSdkPackage[] all =
    [
        new(85, "com.corrowin.sdk.swizzler", "swizzler", "1.0.2"),
        new(110, "com.aldervane.sdk.facebook", "facebook", "16.0.2-1.0.1"),
        new(120, "com.aldervane.sdk.firebase.analytics", "firebaseanalytics", "11.8.1-1.0.1"),
        new(140, "com.aldervane.sdk.gpgs", "gpgs", "0.10.10-2.2.0"),
        new(140, "com.aldervane.sdk.msgpack", "msgpack", "2.4.59-1.0.2"),
        new(180, "com.aldervane.sdk.signinwithapple", "siwa", "1.1.0"),
    ];

    public static void Register()
    {
        foreach (var package in all) AldervaneSdkPackageSetupRepository.RegisterPackage(new VersionOnlyPackage(package));
    }

    public override void Init() { }
}
