namespace Hollyrest;

/// A manager that has to finish loading before the game starts.
public interface ILoadable
{
    /// The loading task, or null if there is nothing to wait for.
    Task? Loadable { get; }
}
