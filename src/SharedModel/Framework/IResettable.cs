namespace Kinloft.Common;

/// An object that is reset for reuse when it returns to its object pool.
public interface IResettable
{
    void Reset();
}
