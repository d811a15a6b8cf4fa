namespace Aldervane;

/// How a package starts. Every package has made a step before any takes the next.
public interface IAldervaneSdkPackageSetup
{
    AldervaneSdkPackage GetPackage();
    void BeforeInit();
    void Init();
    void AfterInit();
}
