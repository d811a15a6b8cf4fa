namespace Kinloft.Common;

/// The random source that everybody shares; the application registers one at its start.
public interface IRandom
{
    Random Random { get; }
}
