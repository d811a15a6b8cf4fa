namespace Aldervane;

/// Waits in a routine, but not for ever. Who names what he expects fails when it doesn't come, the others just go on.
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
