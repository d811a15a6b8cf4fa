using System.Collections;

namespace Aldervane;

public interface IEngineFacade
{
    string AppVersion();
    Reachability InternetReachability();

    /// Starts a routine that survives scene changes and ends with the packages.
    Routine StartRoutine(IEnumerator routine);
    void StopRoutine(Routine handle);
}

public sealed class EngineFacade(AldervanePlatform platform) : IEngineFacade
{
    public string AppVersion() => Product.Version;
    public Reachability InternetReachability() => Machine.Network;
    public Routine StartRoutine(IEnumerator routine) => platform.Run(routine);
    public void StopRoutine(Routine handle) => handle.Stop();
}
