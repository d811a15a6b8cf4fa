using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Judges by data that may have to be loaded first.
public interface IStateHandler
{
    bool IsStateReady { get; }

    /// Over as soon as the data is there, or after so many seconds.
    Wait WaitForState(float timeout);

    /// Tries to get the data; run it to its end.
    IEnumerator TryLoadState();
}

public abstract class StateHandler : IStateHandler
{
    public abstract bool IsStateReady { get; }

    public virtual Wait WaitForState(float timeout) => new WaitUntilWithTimeout(() => IsStateReady, timeout);

    public virtual IEnumerator TryLoadState()
    {
        yield break;
    }
}
