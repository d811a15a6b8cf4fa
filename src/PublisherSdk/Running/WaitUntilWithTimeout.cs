namespace Aldervane;

/// Lets a routine wait for a condition, with a timeout in seconds of game time. On timeout it throws if there is a message, and continues otherwise.
public sealed class WaitUntilWithTimeout(Func<bool> predicate, double maxSeconds, string? throwExceptionMessage = null) : Wait
{
    readonly double timeout = Loop.Now + maxSeconds;

    public override bool IsOver
    {
        get
        {
            if (predicate()) return true;
            if (Loop.Now < timeout) return false;
            return string.IsNullOrEmpty(throwExceptionMessage) ? true : throw new TimeoutException($"Expectation failed: {throwExceptionMessage}");
        }
    }
}
