namespace Aldervane.FrequencyCapping;

/// SDK package for frequency capping, with which other packages limit how often something is shown.
public sealed class FrequencyCappingPackage() : GenericSdkPackageSetup(PackageInfo)
{
    static readonly AldervaneSdkPackage PackageInfo = new(90, "com.aldervane.sdk.frequencycapping", "frequencycapping", "1.2.0");

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new FrequencyCappingPackage());

    public override void Init() => AldervaneServiceFactory.Register(new FrequencyService(ProvidersApi.SetupProvider<IClockProvider>()));
}
