namespace Aldervane.Torvane;

public sealed class WaitForUnscaledSeconds(float seconds) : Wait
{
    readonly double end = Loop.UnscaledNow + seconds;

    public override bool IsOver => Loop.UnscaledNow >= end;
}
