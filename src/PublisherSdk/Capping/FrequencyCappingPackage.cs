namespace Aldervane.FrequencyCapping;

/// Lets other packages say how often something may be shown.
public sealed class FrequencyCappingPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(90, "com.aldervane.sdk.frequencycapping", "frequencycapping", "1.2.0");

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new FrequencyCappingPackage());

    public override void Init() => AldervaneServiceFactory.Register(new FrequencyService(ProvidersApi.SetupProvider<IClockProvider>()));
}
