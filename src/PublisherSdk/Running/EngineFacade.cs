using System.Collections;

namespace Aldervane;

/// What the packages ask of the engine.
public interface IEngineFacade
{
    string AppVersion();
    Reachability InternetReachability();

    /// Its steps go on from scene to scene, until the packages end.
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
