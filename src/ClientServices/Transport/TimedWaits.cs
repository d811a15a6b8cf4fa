using Stage;

namespace Kinloft.Client.Services;

/// Waits until the condition holds, but no longer than the time-out.
public sealed class WaitUntilWithTimeout(Func<bool> predicate, float timeoutSeconds) : Wait
{
    readonly double end = Loop.UnscaledNow + timeoutSeconds;

    public override bool IsOver => predicate() || Loop.UnscaledNow >= end;
}

/// Waits as long as the condition holds, but no longer than the time-out.
public sealed class WaitWhileWithTimeout(Func<bool> predicate, float timeoutSeconds) : Wait
{
    readonly double end = Loop.UnscaledNow + timeoutSeconds;

    public override bool IsOver => !predicate() || Loop.UnscaledNow >= end;
}
