namespace Kinloft.Common;

/// Can be cleared for its next use.
public interface IResettable
{
    void Reset();
}
