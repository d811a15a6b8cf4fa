namespace Aldervane;

/// The start of a package in three phases. Each phase runs for all packages before the next one begins.
public interface IAldervaneSdkPackageSetup
{
    AldervaneSdkPackage GetPackage();
    void BeforeInit();
    void Init();
    void AfterInit();
}
