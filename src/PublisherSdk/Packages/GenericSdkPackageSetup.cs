namespace Aldervane;

public abstract class GenericSdkPackageSetup(AldervaneSdkPackage package) : IAldervaneSdkPackageSetup
{
    public virtual AldervaneSdkPackage GetPackage() => package;
    public virtual void BeforeInit() { }
    public virtual void AfterInit() { }

    /// Makes and registers the package's services, and adds those that the frame loop drives to the <see cref="ServiceBehaviourRegister"/>.
    public abstract void Init();
}
