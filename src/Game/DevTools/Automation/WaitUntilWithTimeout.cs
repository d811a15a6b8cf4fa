namespace Aldervane.Torvane;

public sealed class WaitUntilWithTimeout(Func<bool> predicate, float maxSeconds) : Wait
{
    readonly double deadline = Loop.UnscaledNow + maxSeconds;

    public override bool IsOver => predicate() || Loop.UnscaledNow >= deadline;
    public bool TimedOut => !predicate() && Loop.UnscaledNow > deadline;
}
