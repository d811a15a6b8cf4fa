namespace Hollyrest;

/// A manager that the game waits for before it begins.
public interface ILoadable
{
    /// Null when there is nothing to wait for.
    Task? Loadable { get; }
}
