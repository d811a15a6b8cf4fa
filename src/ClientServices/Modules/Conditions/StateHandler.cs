using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// A handler whose data may have to be loaded first.
public interface IStateHandler
{
    bool IsStateReady { get; }

    Wait WaitForState(float timeout);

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
